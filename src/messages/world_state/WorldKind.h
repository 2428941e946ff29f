#pragma once

#include "core/BroadCastMessenger.h"
#include "core/Notices.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "records/G_WORLD_INFO.h"

#include <algorithm>
#include <span>

/// A change of the world's state as it is sent: its kind, and the whole record as it is now.
struct WorldChange {
    int32_t kind = 0, index = 0, value = 0;   // the last two say something in a few kinds only
    int32_t tribe = 0, channel = 0, step = 0; // which raid, each counted from 0
    const G_WORLD_INFO& sent;
};

/// What a kind of change does. The state is taken over first, by everybody and wherever the character is; a place
/// outside the tables ends the change there. Then those whom it concerns are told.
struct WorldKind {
    using Take = void (*)(G_WORLD_INFO& world, const WorldChange& change);
    using Concerns = bool (*)(const WorldChange& change);
    using Tell = void (*)(const WorldChange& change);

    int32_t first, last; // kinds that are alike
    Take take;
    Concerns concerns = nullptr; // everybody
    Tell tell = nullptr;
};

// By topic, each in a file of its own

std::span<const WorldKind> TribeBattleKinds();
std::span<const WorldKind> DungeonRaidKinds();
std::span<const WorldKind> StoneWarKinds();
std::span<const WorldKind> HighRaidKinds();
std::span<const WorldKind> SixthRaidKinds();
std::span<const WorldKind> BattleFieldKinds();

// Steps of telling, for the tables

constexpr WorldKind::Concerns Everybody = nullptr;

template <WorldKind::Tell... steps> void InOrder(const WorldChange& change) {
    (steps(change), ...);
}
template <auto event, auto... arguments> void Raise(const WorldChange&) {
    BroadCastMessenger::Broadcast(event, arguments...);
}
template <auto event> void RaiseIndex(const WorldChange& change) {
    BroadCastMessenger::Broadcast(event, change.index);
}
template <auto event> void RaiseValue(const WorldChange& change) {
    BroadCastMessenger::Broadcast(event, change.value);
}
/// A row of the table of notices.
template <int32_t row> void Notify(const WorldChange&) {
    Global().SHOW_BROADCAST_MESSAGE_POPUP(row);
}
template <int32_t row> void NotifyValue(const WorldChange& change) {
    Global().SHOW_BROADCAST_MESSAGE_POPUP(row, change.value);
}

/// From now on, who does nothing for too long is sent home; or no longer.
void StartIdleTimer(const WorldChange&);
void StopIdleTimer(const WorldChange&);

template <class T> void CopyField(T& to, const T& from) {
    to = from;
}
/// Element by element: the live arrays stay the same for all who hold them.
template <class T> void CopyField(engine::Array<T>& to, const engine::Array<T>& from) {
    std::ranges::copy(from, to.begin());
}
template <class... Fields> void CopyFields(G_WORLD_INFO& to, const G_WORLD_INFO& from, Fields... fields) {
    (CopyField(to.*fields, from.*fields), ...);
}
