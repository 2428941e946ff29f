// The page of a castle's gates. They are monsters; what one does tells whether it is open.

#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "rules/CastleSiege.h"
#include "rules/Colours.h"
#include "ui/contents/castle/UISiegePopup.h"
#include "ui/contents/castle/eGateState.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Widgets.h"
#include "world/InGameManager.h"

using namespace UtilitySetting;

namespace {

/// The rows from the inmost gate on; the first stands for all.
enum Row : int32_t { All, Inner, West, East, Great };
constexpr struct {
    int32_t door; // of the castle, from 0 on
    int32_t code; // as the server calls it
} Rows[] = {{3, 0}, {3, 3}, {1, 4}, {2, 2}, {0, 1}};

/// Missing for one that is broken, and where a castle's gates cannot be commanded.
Ref<EnemyActor> FindGate(int32_t row) {
    const Castle* castle = CastleAt(Global().mZONE_NUMBER);
    const Ref<InGameManager> play = InGameManager::Instance();
    if (!castle || !play || Global().mZONE_NUMBER == LastCastle)
        return {};
    const auto gate = std::ranges::find_if(play->Enemys, [&](const Ref<EnemyActor>& enemy) {
        return enemy && enemy->mValidState && enemy->MonsterInfo.mIndex == castle->firstDoor + Rows[row].door;
    });
    return gate == play->Enemys.end() ? nullptr : *gate;
}

eGateState StateOf(int32_t row) {
    constexpr int32_t closed = 1, open = 2;
    const Ref<EnemyActor> gate = FindGate(row);
    const int32_t action = gate ? gate->MonsterInfo.mG_ACTION_INFO.mIndex : 0;
    return action == open ? eGateState::Open : action == closed ? eGateState::Close : eGateState::Broken;
}

bool Moves(int32_t row) {
    constexpr float duration = 3.2f;
    const Ref<EnemyActor> gate = StateOf(row) == eGateState::Broken ? nullptr : FindGate(row);
    return gate && gate->GetMotionTime() < duration;
}

bool AnyMoves() {
    return Moves(Inner) || Moves(West) || Moves(East) || Moves(Great);
}

/// The one that a place is near enough to; -1 for none.
int32_t RowNear(const Vec3& place) {
    if (place.z >= -110 && place.z <= -70)
        return Great;
    if (place.z >= 30 && place.z <= 70)
        return place.x < 0 ? West : East;
    return place.z >= 110 && place.z <= 140 ? All : -1;
}

/// The number in a button's name; -1 for none.
int32_t RowOf(const Ref<SceneObject>& button) {
    for (int32_t row = All; button && row <= Great; ++row)
        if (button->Name().find(std::to_string(row)) != std::string::npos)
            return row;
    return -1;
}

void SetShown(const Array<Ref<SceneObject>>& objects, int32_t index, bool shown) {
    if (index < objects.Length())
        SET_ACTIVE_GAMEOBJECT(shown, objects[index]);
}

/// Marks one button of a row, or none.
void Tick(const Array<Ref<SceneObject>>& checks, int32_t row, eGateState state) {
    SetShown(checks, 2 * row, state == eGateState::Open);
    SetShown(checks, 2 * row + 1, state == eGateState::Close);
}

} // namespace

void UISiegePopup::ChooseGate() {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    curGateType = own ? RowNear(own->GetCoord1()) : -1;
    Tick(checks, All, eGateState::None);
    if (curGateType >= 0 && StateOf(curGateType) == eGateState::Broken)
        Global().SHOW_MESSAGE_1(100652);
}

void UISiegePopup::Frame() {
    if (popupType != Gates)
        return;
    SET_ACTIVE_GAMEOBJECT(AnyMoves(), openingObj);
    UpdateGate();
    UpdateMap();
}

/// Whoever stands in the middle commands all gates together, and only sees how each of them is.
void UISiegePopup::UpdateGate() {
    const bool commandsAll = curGateType == All;
    SetShown(onObjs, All, commandsAll);
    SetShown(gateAuthorizationObjs, All, !commandsAll);
    for (int32_t row = Inner; row <= Great; ++row) {
        const eGateState state = commandsAll || row == curGateType ? StateOf(row) : eGateState::Broken;
        SetShown(onObjs, row, state != eGateState::Broken);
        SetShown(gateAuthorizationObjs, row, row != curGateType || state == eGateState::Broken);
        Tick(checks, row, state);
    }
}

void UISiegePopup::UpdateMap() {
    enum Image : size_t { open, closed, nearAndOpen, nearAndClosed };
    const int32_t nearest = curGateType == All ? int32_t(Inner) : curGateType;
    for (const auto& [row, images] : mGateStateImages) {
        const eGateState state = StateOf(row);
        const bool isClosed = state == eGateState::Close;
        const size_t shown = row == nearest ? isClosed ? nearAndClosed : nearAndOpen : isClosed ? closed : open;
        for (size_t image = 0; image < images.size(); ++image) {
            SET_ACTIVE_GAMEOBJECT(image == shown, images[image]);
            SET_SPRITE_COLOR(images[image], state == eGateState::Broken ? Colours::Grey : Colours::White);
        }
    }
}

// Opening is for those who hold the castle, closing for their allies, too.

void UISiegePopup::OnClick_OpenGate(Ref<SceneObject> button) {
    if (const int32_t row = RowOf(button); row >= 0)
        MoveGate(row, true);
}

void UISiegePopup::OnClick_CloseGate(Ref<SceneObject> button) {
    if (const int32_t row = RowOf(button); row >= 0)
        MoveGate(row, false);
}

void UISiegePopup::MoveGate(int32_t row, bool opens) {
    PlayPressSound();
    if (!(opens ? Check_SiegeMasterGuild() : Check_SiegeDefenseRelatedGuild())) {
        Global().SHOW_MESSAGE_2(opens ? 10193_text : 10194_text, Colours::White);
        return OnClick_Close();
    }
    if (AnyMoves())
        return;
    Tick(checks, row, opens ? eGateState::Open : eGateState::Close); // all gates together show what was asked last
    Network().T_CASTLE_OPEN_GATE(Rows[row].code, opens);
}
