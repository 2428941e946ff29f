#pragma once

#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/base/Limited.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "world/Pools.h"

class PlayerActor;
struct G_ACTION_INFO;
struct G_OBJECT_FOR_AVATAR;

// How messages name the objects of the zone.

inline ObjectId ReadId(wire::WireReader& message) {
    const auto index = message.Read<int32_t>();
    return {index, message.Read<int32_t>()};
}

/// Whether it is the player's own character.
inline bool IsOwn(ObjectId id) {
    return id.index == Global().mMY_OBJECT_INDEX && id.unique == Global().mMY_UNIQUE_NUMEBR;
}

template <size_t count> std::array<int32_t, count> ReadNumbers(wire::WireReader& message) {
    std::array<int32_t, count> numbers;
    for (int32_t& number : numbers)
        message(number);
    return numbers;
}

/// Whether the numbers can be amounts or times. Others are logged, and show nowhere.
inline bool AreCounts(std::initializer_list<int32_t> numbers, std::string_view of) {
    if (std::ranges::all_of(numbers, [](int32_t number) { return number >= 0; }))
        return true;
    engine::Log(engine::Format("less than none, of {0}", of));
    return false;
}

/// One whole item, with sockets of its own.
inline ITEM_FACTOR ReadItem(wire::WireReader& message) {
    auto item = Fresh<ITEM_FACTOR>();
    message(item);
    return item;
}

/// The own character has lost it in death. A list of as much as anybody carries is enough.
inline void NoteLoss(std::vector<ITEM_FACTOR>& losses, const ITEM_FACTOR& item) {
    constexpr size_t most = 300;
    engine::AddLimited(losses, CopyOf(item), most);
}

void PutOnGround(G_ACTION_INFO& action);

/// A player has changed how he shows himself. The own character's record follows. Missing when he is not there.
Ref<PlayerActor> SetLook(wire::WireReader& message, const Array<Ref<PlayerActor>>& players,
                         int32_t G_OBJECT_FOR_AVATAR::*look, int32_t G_AVATAR_INFO::*own);

/// The record of the character in play.
inline G_AVATAR_INFO& OwnCharacter() {
    return Global().mG_AVATAR_INFO[UtilitySetting::CURR_AVATAR_INDEX];
}
