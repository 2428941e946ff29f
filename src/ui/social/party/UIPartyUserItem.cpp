/*
 * Draws one place of the own party, free or held, and lets its holder be sent away. Both cases go
 * through Show, which sets the name and then switches the held or free part on. The held part,
 * existPartyMember, starts and stops the sync as it shows and hides; the sync then reads level and
 * life from the player's actor, found by memberName. Sending away runs through a question popup
 * before the server is asked.
 */
#include "ui/social/party/UIPartyUserItem.h"

#include "actors/player/PlayerActor.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "engine/ui/ProgressBar.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextLayout.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/CurrentCharacter.h"
#include "rules/LevelTexts.h"
#include "rules/Parties.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/social/party/C_PartyInfo.h"
#include "ui/social/party/UIPartyExistMember.h"
#include "world/InGameManager.h"

using namespace UtilitySetting;

DESCRIBE(UIPartyUserItem, Component, iconSpr, lvLabel, nameLabel, existPartyMember, emptyPartyMember, memberkickOffBtn,
         hpProgressBar, OnClickPartyMemeberKickOFF);

void UIPartyUserItem::Initialize() {
    if (existPartyMember)
        existPartyMember->Initialize(this);
    // Show ends by activating the object, so hiding it has to come after this.
    ShowFreePlace();
    Object().SetActive(false);
}

void UIPartyUserItem::ShowFreePlace() {
    Show({.tLifeInfo_1 = 1, .tLifeInfo_2 = 1});
}

void UIPartyUserItem::ShowMember(const C_PartyMemberInfo& member) {
    Show(member);
}

void UIPartyUserItem::Show(const C_PartyMemberInfo& member) {
    const bool isFree = member.tMemberName.empty();
    memberName = member.tMemberName;
    SET_LABEL(nameLabel, engine::AsWritten(memberName));
    SET_ACTIVE_GAMEOBJECT(!isFree, nameLabel);
    SET_SPRITE(iconSpr, member.IsPartyOwner ? "UI_ICON_GROUP_KING" : "UI_ICON_PARTY");
    if (iconSpr)
        iconSpr->Object().SetScale({member.IsPartyOwner ? 1 : 0.75f, 1, 1});
    ShowLevel(member.tLevel);
    ShowLife(member.tLifeInfo_1, member.tLifeInfo_2);
    SET_ACTIVE_GAMEOBJECT(IsPartyLeader(), memberkickOffBtn);
    // Switching this on can start the sync, which searches by memberName; that is why the name is
    // set at the top.
    SET_ACTIVE_GAMEOBJECT(!isFree, existPartyMember);
    SET_ACTIVE_GAMEOBJECT(isFree, emptyPartyMember);
    Object().SetActive(true);
}

void UIPartyUserItem::ShowLevel(int32_t level) {
    SET_LABEL(lvLabel, level == 0 ? "-" : GET_LEVEL_STRING(level));
}

void UIPartyUserItem::ShowLife(int32_t most, int32_t left) {
    // A maximum of 0 gives an empty bar instead of a division by zero. The casts keep the
    // fraction: 30 left of 120 gives 0.25, where whole numbers would give 0.
    if (hpProgressBar)
        hpProgressBar->SetValue(most > 0 ? float(left) / float(most) : 0);
}

// While he is near

void UIPartyUserItem::StartSyncMemberInfo() {
    constexpr float Interval = 1;
    CallEvery(&UIPartyUserItem::GetAroundPartyPlayerIndex, 0, Interval);
}

void UIPartyUserItem::GetAroundPartyPlayerIndex() {
    const Ref<InGameManager> play = InGameManager::Instance();
    if (!play || memberName.empty())
        return;
    // Pool places stay allocated when unused, so mValidState has to be checked before the name: an
    // unused actor may still carry an old one.
    const auto member = std::ranges::find_if(play->Players, [&](const Ref<PlayerActor>& player) {
        return player && player->mValidState && player->AvatarInfo.mAvatarName == memberName;
    });
    // When he is not near, the bar and level keep the last values, from the server or from an
    // earlier sync.
    if (member == play->Players.end())
        return;
    const G_OBJECT_FOR_AVATAR& look = (*member)->AvatarInfo;
    ShowLevel(look.mLevel);
    ShowLife(look.mLifeInfo[0], look.mLifeInfo[1]);
}

// Sending him away

void UIPartyUserItem::OnClickPartyMemeberKickOFF() {
    const Ref<UIController> screens = UIController::Instance();
    // The answer to the question acts on this copy, as memberName may change while the popup is
    // open.
    askedAbout = memberName;
    if (screens && !memberName.empty())
        screens->SetActiveQAPopup(QA_POPUP_TYPE::PARTY_BAN, engine::AsWritten(memberName),
                                  Callback(this, &UIPartyUserItem::onConfirmPartyMemberKickOff),
                                  Callback(this, &UIPartyUserItem::onCancelPartyMemberKickOff));
}

void UIPartyUserItem::onConfirmPartyMemberKickOff() {
    Network().T_PARTY_BANISH(askedAbout);
    // Closing the popup is the same for both answers, so the confirmation ends in the cancel path.
    onCancelPartyMemberKickOff();
}

void UIPartyUserItem::onCancelPartyMemberKickOff() {
    UIController::ClosePopup();
}
