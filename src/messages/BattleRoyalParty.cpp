/*
 * Keeps the party of a battle field up to date and lets a dead player watch those who still live.
 * The party's data belongs to the battle field's screen: one message builds it anew, later ones
 * change the state and position of single members by their name. When the player himself dies, the
 * living are marked with a camera. When the one he watches is reported, the client asks the server
 * for the living members, and the answer places the watched fighter in the scene and turns the
 * camera to him.
 */
#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "messages/Objects.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "ui/contents/battlefield/UIBattleFieldIngame.h"
#include "ui/contents/battlefield/UIBattleFieldPartySlot.h"
#include "ui/contents/battlefield/UIBattleFieldResult.h"
#include "ui/hud/UIInGame.h"
#include "world/InGameManager.h"
#include "world/camera/S12_CAMERA_OBJECT.h"

// The party that a battle field puts the player into. Once he is dead, he can watch the others.

namespace {

using enum E_BATTLE_ROYAL_MEMBER_STATE;
using Member = BattleFieldPartyData::MemberData;

/// Missing outside a battle field.
Ref<UIBattleFieldIngame> Screen() {
    const Ref<UIInGame> hud = UIInGame::Instance();
    return hud ? hud->UIBattleFieldInGameUI : nullptr;
}

// The result points into the party's own list, so it holds only until that list changes. It is
// null for a name that the party does not have.
Member* Find(BattleFieldPartyData& party, const std::string& name) {
    const auto member = std::ranges::find(party.listMemberData, name, &Member::userName);
    return member != party.listMemberData.end() ? &*member : nullptr;
}

void ShowIcon(Member& member, E_ICON_TYPE icon) {
    member.UpdateUserIconSlot(int32_t(icon));
}

// Compares with Live alone, so members in any other state are passed over.
template <class Deed> void ForEachLiving(BattleFieldPartyData& party, Deed deed) {
    for (Member& member : party.listMemberData)
        if (member.userState == Live)
            deed(member);
}

void OfferToWatch(UIBattleFieldIngame& screen) {
    ForEachLiving(screen.battleFieldPartyData, [](Member& member) { ShowIcon(member, E_ICON_TYPE::Cam); });
    if (screen.resultUI)
        screen.resultUI->ActiveWaitUI();
}

void Follow(const PlayerActor& player, const Ref<S12_CAMERA_OBJECT>& camera) {
    if (!camera)
        return;
    camera->FollowAsBefore(player.Object(), player.AvatarInfo.mG_ACTION_INFO.mFront);
    // Updates the camera at once after it has been given its new target.
    camera->UPDATE_FOR_LOGIC();
}

} // namespace

void S02_NETWORK_OBJECT::R_BATTLE_ROYAL_PARTY_INFO(wire::WireReader& message) {
    const Ref<UIBattleFieldIngame> screen = Screen();
    if (!screen)
        return;
    // The party is built aside and handed over whole, so the screen does not hold a half-read one.
    BattleFieldPartyData party;
    party.partyName = message.Read(wire::Text(21));
    const auto members = message.Read<int32_t>();
    // The member count is also the loop's counter, so it is right at the end without another step.
    // If the player's name comes third, myIndex becomes 2.
    for (; party.memberCount < members; ++party.memberCount) {
        party.listMemberData.push_back({.userName = message.Read(wire::Text(21))});
        if (party.listMemberData.back().userName == OwnCharacter().mAvatarName)
            party.myIndex = party.memberCount;
    }
    // Nobody of the former party counts as watched any more; otherwise a status for that name
    // would send off requests to watch.
    screen->CurrentWatchUserName.clear();
    screen->battleFieldPartyData = party;
    screen->InitBattleFieldPartyMode();
}

void S02_NETWORK_OBJECT::R_BATTLE_ROYAL_TEMP_PARTY_MEMBER_STATUS(wire::WireReader& message) {
    const std::string name = message.Read(wire::Text(21));
    const auto state = message.Read<E_BATTLE_ROYAL_MEMBER_STATE>();
    const Ref<UIBattleFieldIngame> screen = Screen();
    if (!screen)
        return;
    BattleFieldPartyData& party = screen->battleFieldPartyData;
    if (Member* member = Find(party, name)) {
        // The new state has to be stored before anything below goes through the living: the player
        // who has just died must not be offered to himself, nor a dead member be asked for.
        member->userState = state;
        // Every state other than Live gets the icon of the dead, but only Dead itself opens the
        // choice of whom to watch.
        ShowIcon(*member, state == Live ? E_ICON_TYPE::Live : E_ICON_TYPE::Die);
        if (state == Dead && name == OwnCharacter().mAvatarName)
            OfferToWatch(*screen);
    }
    if (name == screen->CurrentWatchUserName) // one of the others is watched next: the last to answer
        ForEachLiving(party, [this](const Member& member) { T_BATTLE_ROYAL_PARTY_WATCH(member.userName); });
}

void S02_NETWORK_OBJECT::R_BATTLE_ROYAL_TEMP_PARTY_MEMBER_LOC(wire::WireReader& message) {
    const std::string name = message.Read(wire::Text(21));
    const auto x = message.Read<float>(), y = message.Read<float>(), z = message.Read<float>();
    if (const Ref<UIBattleFieldIngame> screen = Screen())
        if (Member* member = Find(screen->battleFieldPartyData, name))
            member->userPos = {x, y, z};
    // Goes out even if the screen or the member is missing, so listeners must cope with names that
    // the party does not know.
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_BATTLE_ROYLE_MEMPER_POS, name, Vec3(x, y, z));
}

/// Alone with the own character, who is watched takes the first place among the others.
void S02_NETWORK_OBJECT::R_BATTLE_ROYAL_PARTY_WATCH(wire::WireReader& message) {
    constexpr int32_t watched = 1;
    const auto result = message.Read<int32_t>();
    const ObjectId id = ReadId(message);
    // An answer that comes after the player has left the scene is dropped here, before it can
    // touch the players.
    if (result != 0 || !InGameManager || Global().mPRESENT_SCENE_NUMBER != PlayScene)
        return;
    G_OBJECT_FOR_AVATAR& player = PACKET_TO_G_OBJECT_FOR_AVATAR(message);
    // Done before the fighter is inserted, so that he enters the scene already on the ground.
    PutOnGround(player.mG_ACTION_INFO);
    const Array<Ref<PlayerActor>>& players = InGameManager->Players;
    // Begins at 1 and so spares place 0, the player's own. The others are turned off before the
    // insertion below, so that the watched fighter can take place 1, where the camera looks for
    // him at the end.
    for (int32_t place = watched; place < players.Length(); ++place)
        if (players[place]->mValidState)
            players[place]->Off();
    InGameManager->R_INSERT_AVATAR_OBJECT(id.index, id.unique, player);
    if (const Ref<UIBattleFieldIngame> screen = Screen()) {
        screen->CurrentWatchUserName = player.mAvatarName;
        // Each slot is set, not just the new one, which also takes the effect from whoever was
        // watched before.
        for (const Ref<UIBattleFieldPartySlot>& slot : screen->partyList)
            if (slot)
                slot->ActiveWatchEffect(slot->userName == player.mAvatarName);
        screen->playerIndex = watched;
    }
    Follow(*players[watched], InGameManager->MainCamObj);
}
