/*
 * Draws one entry of the channel list and sends the player to that channel when it is tapped.
 * SetChannelData fixes which channel the entry stands for and draws it; after that a check in each
 * frame redraws only the peace channel's entry, whose time changes and which turns into an
 * ordinary number inside paid dungeons. A tap first asks Refusal for a reason to stay, and only
 * then asks the player's actor to change channel.
 */
#include "ui/hud/UIChannelState.h"

#include "actors/player/OwnCharacter.h"
#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TouchArea.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/Fights.h"
#include "rules/Sides.h"
#include "rules/Times.h"
#include "rules/TribeZones.h"
#include "rules/TribesAndMaps.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/chat/UIInGameChat.h"
#include "ui/hud/maps/UIInGameMiniMap.h"
#include "world/InGameManager.h"

using namespace UtilitySetting;
using namespace Colours;

DESCRIBE(UIChannelState, Component, ChannelNameLabel, ChannelStateLabel, ChannelSelectSpr, ChannelActiveCollider,
         present, OnClickCurrChannel);

namespace {

std::string TimeLeft() {
    return "(" + Get_ClockString(GET_CURRENT_AVATAR().mPeaceChannelTime) + ")";
}

} // namespace

bool UIChannelState::IsPeaceChannel() const {
    return currChannelIndex == PeaceChannel && !Global().Check_Paid_Dungeon();
}

void UIChannelState::SetChannelData(int32_t index, bool isActive) {
    // The index counts from 0 and channel numbers from 1, so index 0 is channel 1. This must be
    // stored first, as both calls below read it.
    currChannelIndex = index + 1;
    setChannelName(index, isActive);
    setSelectable(isActive);
}

void UIChannelState::setSelectable(bool isActive) {
    SET_ACTIVE_GAMEOBJECT(Global().mCHANNEL_NUMBER == currChannelIndex, present);
    SET_ENABLE_BOXCOLLIDER(isActive, ChannelActiveCollider);
    SET_ACTIVE_GAMEOBJECT(isActive, ChannelSelectSpr);
}

void UIChannelState::setChannelName(int32_t, bool isActive) {
    if (!IsPeaceChannel())
        return ShowNumber(isActive ? White : Grey);
    ShowPeaceName(isActive ? Cyan : Grey);
    setChannelState(isActive);
}

void UIChannelState::ShowNumber(const Color& color) {
    SET_LABEL(ChannelNameLabel, VDStringTable::Get(100293) + engine::Format("{0:D2}", currChannelIndex), color);
    // ShowPeaceName is reached only with this channel number, so only here must its second line
    // and raised position be undone.
    if (currChannelIndex != PeaceChannel)
        return;
    SET_ACTIVE_GAMEOBJECT(false, ChannelStateLabel);
    if (ChannelNameLabel)
        ChannelNameLabel->Object().SetPosition({0, 0, 0});
}

void UIChannelState::ShowPeaceName(const Color& color) {
    constexpr Vec3 OverTime{0, 15, 0};
    SET_LABEL(ChannelNameLabel, VDStringTable::Get(10928), color);
    SET_ACTIVE_GAMEOBJECT(true, ChannelStateLabel);
    if (ChannelNameLabel)
        ChannelNameLabel->Object().SetPosition(OverTime);
}

void UIChannelState::setChannelState(bool isActive) {
    if (isActive)
        SET_LABEL(ChannelStateLabel, TimeLeft(), Cyan);
    else
        SET_LABEL(ChannelStateLabel, VDStringTable::Get(100311), Grey);
}

void UIChannelState::UpdateChannelState() {
    if (currChannelIndex != PeaceChannel)
        return;
    if (!IsPeaceChannel()) {
        ShowNumber(White);
        return setSelectable(true);
    }
    const int32_t left = GET_CURRENT_AVATAR().mPeaceChannelTime;
    // The labels are written again only when the time differs from the last one seen, which is
    // replaced in the same step.
    if (std::exchange(peaceChannelEnterTime, left) == left)
        return;
    ShowPeaceName(Cyan);
    setChannelState(true);
}

/// Why the character cannot go there, 0 when it can.
int32_t UIChannelState::Refusal() const {
    const S01_GLOBAL_OBJECT& global = Global();
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    // The first reason that holds is the one shown, so the order of these checks decides the
    // message when several apply.
    if (own.mOutlawPoint >= 1)
        return 100545_text;
    if (global.mCHANNEL_NUMBER == currChannelIndex)
        return 10920_text;
    if (IsPeaceChannel() && own.mPeaceChannelTime < 1)
        return 10923_text;
    if (IsPeaceChannel() && TribeByZoneNumber(global.mZONE_NUMBER) != HomeTribe(own))
        return 10924_text;
    // Concerns leaving channel 1, whichever channel was tapped.
    if (global.mCHANNEL_NUMBER == 1 && IsEnemyLowLevelZoneInTribeStoneWar())
        return 10925_text;
    if (IsHeldInPlace())
        return 100565_text;
    if (AVATAR_IS_BATTLE_STATE)
        return 100566_text;
    return DELTA_CHANNEL_CHANGE_T > 0 ? 100544_text : 0;
}

void UIChannelState::OnClickCurrChannel() {
    // Happens before Refusal is asked, so even a refused tap resets the small map and the chat.
    if (const Ref<UIInGame> screen = UIInGame::Instance()) {
        if (screen->UIMiniMap)
            screen->UIMiniMap->Reset();
        if (screen->UIIngameChat)
            screen->UIIngameChat->Reset();
    }
    if (const int32_t refusal = Refusal())
        return Global().SHOW_MESSAGE_1(refusal);
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    // A change that did not go through returns before the wait below is set; that wait is what
    // makes Refusal turn down the next taps.
    if (!own || !own->ChangeChannel(currChannelIndex))
        return;
    DELTA_CHANNEL_CHANGE_T = LIMIT_CHANNEL_CHNANGE_DELTAY_T;
    SET_ACTIVE_GAMEOBJECT(false, ChannelSelectSpr);
}
