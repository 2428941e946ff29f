/*
 * Carries a click on the duel, trade, friend or party button from the info panel to the server.
 * Each of them hands a Wish to Ask, which checks it and opens a popup, and the popup's callbacks
 * are Confirm and Cancel. Both take the player from present, not from picked, because somebody
 * else may be picked while the popup is open. A whisper passes the same kind of checks but goes
 * straight to the chat, with no popup and no Wish.
 */
#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/Colours.h"
#include "rules/Company.h"
#include "ui/contents/battlefield/UIPvp.h"
#include "ui/framework/UIController.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInGameActorInfo.h"
#include "ui/hud/chat/UIInGameChat.h"
#include "world/InGameManager.h"
#include "world/Pools.h"

using namespace UtilitySetting;

namespace {

/// Whether nothing speaks against it; otherwise the player reads what.
bool IsFree(int32_t obstacle) {
    // Any value but 0 is used as the number of a message, so asking has a visible effect besides
    // the answer.
    if (obstacle != 0)
        Global().SHOW_MESSAGE_2(obstacle, Colours::Red);
    return obstacle == 0;
}

} // namespace

void UIInGameActorInfo::OnClickPVP() {
    Ask({.popup = 0, .asks = AskDuel, .cancels = 2});
}

void UIInGameActorInfo::OnClickTrade() {
    Ask({.popup = 1, .asks = AskTrade, .cancels = 5});
}

void UIInGameActorInfo::OnClickFriend() {
    Ask({.popup = 2, .asks = AskFriendship, .cancels = 11});
}

void UIInGameActorInfo::OnClickParty() {
    Ask({.popup = 3, .asks = AskParty, .cancels = 16});
}

void UIInGameActorInfo::Ask(const Wish& wish) {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    // The own state is tested before the target is looked up, so a character who may not ask at
    // all reads the reason even when the picked player is gone.
    if (own && !IsFree(WhyNotAsk(own->AvatarInfo, wish.asks)))
        return;
    const Ref<PlayerActor> player = FindPicked();
    if (!own || !player)
        return reset();
    if (!IsFree(WhyNotAsk(own->AvatarInfo, player->AvatarInfo, wish.asks)))
        return;
    present = wish;
    // FindPicked has just returned a player, so picked holds a value and can be read without a
    // further test.
    present.player = *picked;
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActiveCommunityRequestPopup(wish.popup, player->AvatarInfo.mAvatarName,
                                                Callback(this, &UIInGameActorInfo::Confirm),
                                                Callback(this, &UIInGameActorInfo::Cancel));
    reset();
}

void UIInGameActorInfo::Confirm() {
    const Ref<UIPvp> duel = present.asks == AskDuel ? UIPvp::Instance() : nullptr;
    // Whatever the outcome, isKnown records it: with a result other than 1 no duel partner is set,
    // and a later Cancel sends nothing.
    present.isKnown = Network().T_COMMUNITY(present.asks, present.player.index, present.player.unique) == 1;
    if (present.isKnown && duel)
        duel->partner = present.player;
}

void UIInGameActorInfo::Cancel() {
    // A wish that was not confirmed, or whose sending failed, needs no withdrawal; the popup
    // closes in either case.
    if (present.isKnown)
        Network().T_COMMUNITY(present.cancels, present.player.index, present.player.unique);
    UIController::ClosePopup();
}

void UIInGameActorInfo::OnClickWisper() {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    if (own && !IsFree(WhyNotAsk(own->AvatarInfo, AskWord)))
        return;
    const Ref<PlayerActor> player = FindPicked();
    if (!own || !player)
        return reset();
    if (!IsFree(WhyNotAsk(own->AvatarInfo, player->AvatarInfo, AskWord)))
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
