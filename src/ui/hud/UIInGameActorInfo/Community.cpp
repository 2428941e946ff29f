#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "ui/contents/battlefield/UIPvp.h"
#include "ui/framework/UIController.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInGameActorInfo.h"
#include "ui/hud/chat/UIInGameChat.h"
#include "world/InGameManager.h"
#include "world/Pools.h"

using engine::Format;

namespace {

constexpr int32_t Duel = 1; // of what can be asked

bool IsBusy(const PlayerActor& player) {
    return player.AvatarInfo.mCommunityObjectInfo[0] != 0;
}

/// Why it can't be asked now: a text, or 0.
int32_t Obstacle(const PlayerActor& own, int32_t asks) {
    constexpr int32_t Party = 15;
    if (IsBusy(own))
        return 100460_text;
    if (asks == Duel && !Data().GetZoneData(Global().mZONE_NUMBER).mActiveBimu)
        return 12602_text;
    return asks == Party && UtilitySetting::GET_CURRENT_AVATAR().mPartyName.empty() ? 10724_text : 0;
}

/// Why this player can't be asked.
int32_t Obstacle(const PlayerActor& own, const PlayerActor& player, int32_t asks) {
    constexpr float DuelDistance = 10;
    if (IsBusy(player))
        return 100494_text;
    if (player.AvatarInfo.mLifeInfo[1] < 1)
        return 100461_text;
    const bool isFar = engine::DistanceSquared(own.GetCoord1(), player.GetCoord1()) > DuelDistance * DuelDistance;
    return asks == Duel && isFar ? 100494_text : 0;
}

/// Whether nothing speaks against it; otherwise the player reads what.
bool IsFree(int32_t obstacle) {
    if (obstacle != 0)
        Global().SHOW_MESSAGE_2(obstacle, Colours::Red);
    return obstacle == 0;
}

} // namespace

void UIInGameActorInfo::OnClickPVP() {
    Ask({.popup = 0, .asks = Duel, .cancels = 2});
}

void UIInGameActorInfo::OnClickTrade() {
    Ask({.popup = 1, .asks = 4, .cancels = 5});
}

void UIInGameActorInfo::OnClickFriend() {
    Ask({.popup = 2, .asks = 10, .cancels = 11});
}

void UIInGameActorInfo::OnClickParty() {
    Ask({.popup = 3, .asks = 15, .cancels = 16});
}

void UIInGameActorInfo::Ask(const Wish& wish) {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    if (own && !IsFree(Obstacle(*own, wish.asks)))
        return;
    const Ref<PlayerActor> player = FindPicked();
    if (!own || !player)
        return reset();
    if (!IsFree(Obstacle(*own, *player, wish.asks)))
        return;
    present = wish;
    present.player = *picked;
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActiveCommunityRequestPopup(wish.popup, player->AvatarInfo.mAvatarName,
                                                Callback(this, &UIInGameActorInfo::Confirm),
                                                Callback(this, &UIInGameActorInfo::Cancel));
    reset();
}

void UIInGameActorInfo::Confirm() {
    const Ref<UIPvp> duel = present.asks == Duel ? UIPvp::Instance() : nullptr;
    present.isKnown = Network().T_COMMUNITY(present.asks, present.player.index, present.player.unique) == 1;
    if (present.isKnown && duel)
        duel->partner = present.player;
}

void UIInGameActorInfo::Cancel() {
    if (present.isKnown)
        Network().T_COMMUNITY(present.cancels, present.player.index, present.player.unique);
    UIController::ClosePopup();
}

void UIInGameActorInfo::OnClickWisper() {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    if (own && !IsFree(IsBusy(*own) ? 100460_text : 0))
        return;
    const Ref<PlayerActor> player = FindPicked();
    if (!player)
        return reset();
    if (!IsFree(IsBusy(*player) ? 100494_text : 0))
        return;
    if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && hud->UIIngameChat)
        hud->UIIngameChat->OnChatWisper(player->AvatarInfo.mAvatarName);
    reset();
}

void UIInGameActorInfo::OnClickReleaseAttackTarget() {
    if (const Ref<InGameManager> play = InGameManager::Instance())
        play->INITIALIZE_CURR_SET_TARGET();
}

Ref<PlayerActor> UIInGameActorInfo::FindPicked() const {
    const Ref<InGameManager> play = InGameManager::Instance();
    return play && picked ? Find(play->Players, *picked) : nullptr;
}
