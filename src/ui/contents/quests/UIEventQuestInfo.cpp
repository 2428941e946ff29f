/*
 * Tracks a mission of entries and kills in the tribes' battle and lets the player ask for its
 * reward. When shown, it reads the reward list of the current server and gives it to the mission
 * panel. UpdateEventInfo then sets the cleared and given flags from the server's figures, and the
 * click depends on the first of them. Once the reward is given, the whole event menu is hidden.
 */
#include "ui/contents/quests/UIEventQuestInfo.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/Colours.h"
#include "rules/Quests.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIEventMission.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UI_EVENT_MENU.h"

namespace {

constexpr int32_t MostRewards = 5;

void HideMenu() {
    if (const Ref<UIInGame> hud = UIInGame::Instance())
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, hud->LeftEventMenu);
}

/// What this server gives: items, each with its amount after it.
std::vector<std::string> RewardsOfServer() {
    constexpr int32_t TribeEvents = 720;
    const CONTENTS_DATA& events = Contents().GET_CONTENTS_DATA(TribeEvents);
    const auto server = std::ranges::find(events.mOptions, Global().SelectRealServerNumber);
    const std::vector<std::string> lists = engine::Split(events.mDetailType, '|');
    // Servers and reward lists run in parallel: the second server takes the second part between
    // the bars. An unlisted server gives a place equal to the size of mOptions, which fails the
    // test below and yields no rewards.
    const auto place = size_t(server - events.mOptions.begin());
    return place < std::min(events.mOptions.size(), lists.size()) ? engine::Split(lists[place], '.')
                                                                  : std::vector<std::string>();
}

} // namespace

DESCRIBE(UIEventQuestInfo, Component, missionUI, OnClickQuestAction);

void UIEventQuestInfo::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_EVENT_MISSION_CHECK, this, &UIEventQuestInfo::CheckDayMissionUpdated);
    ReadRewards();
    if (missionUI)
        missionUI->SetReward(rewardItemIndex, rewardItemCount);
}

void UIEventQuestInfo::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIEventQuestInfo::ReadRewards() {
    const std::vector<std::string> parts = RewardsOfServer();
    // Two parts make one reward, so a leftover part is dropped: five parts give two rewards, and
    // twelve give five because of the limit.
    const int32_t rewards = std::min(int32_t(parts.size()) / 2, MostRewards);
    rewardItemIndex = rewardItemCount = {};
    rewardItemIndex = Array<int32_t>(rewards);
    rewardItemCount = Array<int32_t>(rewards);
    for (int32_t i = 0; i < rewards; ++i) {
        rewardItemIndex[i] = engine::ParseInt(parts[size_t(2 * i)], 0);
        rewardItemCount[i] = engine::ParseInt(parts[size_t(2 * i + 1)], 0);
    }
}

void UIEventQuestInfo::UpdateEventInfo(int32_t, int32_t killCount, int32_t enterCount, int32_t giveItem) {
    bGivedItem = giveItem == 1;
    if (bGivedItem)
        return HideMenu();
    // Once set, it stays set, even if later figures are lower. Both goals count: 100 kills with 13
    // entries are not enough.
    bCleared |= giveItem == 0 && enterCount >= EnterMaxCount && killCount >= KillMaxCount;
    if (!missionUI)
        return;
    // The panel gets 1 when the reward can be fetched and 2 while the mission still runs.
    missionUI->UpdateUI(bCleared ? 1 : 2, killCount, enterCount);
    missionUI->Object().SetActive(true);
}

void UIEventQuestInfo::OnClickQuestAction() {
    if (!bCleared)
        return;
    // Room is checked before the request, so with a full bag the player gets a message and can
    // click again later.
    if (UtilitySetting::HasRoomFor({rewardItemIndex.begin(), rewardItemIndex.end()}))
        Network().T_EVENT_TRIBE_BATTLE_ITEM_REQUEST();
    else
        Global().SHOW_MESSAGE_2(11080_text, Colours::Red);
}

void UIEventQuestInfo::CheckDayMissionUpdated() {
    Global().SHOW_MESSAGE_1(11097);
    // Sets the same flag as a giveItem of 1, without waiting for the next UpdateEventInfo.
    bGivedItem = true;
    HideMenu();
}
