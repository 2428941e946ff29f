/*
 * Keeps the own character's quest progress as messages bring it and refreshes whatever shows it.
 * The two quest handlers read result, news and five values, drop the message when the result is
 * not 0, copy the values into the record and only then notify the menu and the listeners. The two
 * tribe handlers store no quest progress: one drives the event menu, the other keeps the flags in
 * mEnableVagabond.
 */
#include "core/BroadCastMessenger.h"
#include "messages/Objects.h"
#include "messages/Windows.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "ui/contents/quests/UIDeclareQuestInfo.h"
#include "ui/contents/quests/UIQuest.h"
#include "ui/contents/quests/UIQuestInfo.h"
#include "ui/economy/store/AppsFlyerManager.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UI_EVENT_MENU.h"
#include "ui/hud/UI_LEFT_MENU.h"
#include "world/InGameManager.h"

// How far the own character is with its quests.

namespace {

constexpr int32_t LastStep = 19;

Ref<UI_LEFT_MENU> LeftMenu() {
    const Ref<UIInGame> hud = UIInGame::Instance();
    return hud ? hud->LeftTopMenu : nullptr;
}

// Overwrites the first five places and does not resize, so the array must already have room for
// them.
void Keep(Array<int32_t>& progress, const std::array<int32_t, 5>& values) {
    std::ranges::copy(values, progress.begin());
}

} // namespace

void S02_NETWORK_OBJECT::R_QUEST_INFO(wire::WireReader& message) {
    const auto result = message.Read<int32_t>(), news = message.Read<int32_t>();
    const auto values = ReadNumbers<5>(message);
    if (result != 0)
        return;
    Array<int32_t>& story = OwnCharacter().mQuestInfo;
    // The tutorial counts as completed only on the move from step 18 to 19. The comparison needs
    // the old step, so it comes before Keep, and a repeated 19 is not tracked again.
    if (values[0] == LastStep && story[0] == LastStep - 1)
        AppsFlyerManager::Instance().TrackTutorialsCompleted();
    Keep(story, values);
    if (const Ref<UI_LEFT_MENU> menu = LeftMenu(); menu && menu->questInfo)
        menu->questInfo->UpdateData(news);
    // story refers to the record itself, so this is the step just stored. The broadcasts go out on
    // every message at step 19, not only on arrival.
    if (story[0] == LastStep) {
        BroadCastMessenger::Broadcast(BCMsgID::UI_DAILY_MISSION_UPDATE, true);
        BroadCastMessenger::Broadcast(BCMsgID::UI_VAGABOND_QUEST_UPDATE, true);
    }
    RefreshScreen<UIQuest>("UIQuest", &UIQuest::ShowTask);
}

void S02_NETWORK_OBJECT::R_DAY_QUEST_INFO(wire::WireReader& message) {
    constexpr int32_t FirstOfDeclared = 10;
    const auto result = message.Read<int32_t>(), news = message.Read<int32_t>();
    const auto values = ReadNumbers<5>(message);
    if (result != 0)
        return;
    // The news number decides which record the values belong to: 9 goes to the daily quests, 10 to
    // the declared ones.
    if (news < FirstOfDeclared) {
        Keep(OwnCharacter().mDayQuestInfo, values);
        BroadCastMessenger::Broadcast(BCMsgID::UI_DAILY_MISSION_UPDATE, true);
        BroadCastMessenger::Broadcast(BCMsgID::UI_DAILY_MISSION_CHECK, news);
        return;
    }
    Keep(OwnCharacter().mDeclareQuestInfo, values);
    if (const Ref<UI_LEFT_MENU> menu = LeftMenu(); menu && menu->declareQuestInfo)
        menu->declareQuestInfo->CheckVagabondQuestUpdate(news);
}

/// Of the tribes' battle.
void S02_NETWORK_OBJECT::R_EVENT_TRIBE_BATTLE(wire::WireReader& message) {
    enum Kind : int32_t { State = 1, Rewarded };
    const auto [result, kind, defeats, visits, given] = ReadNumbers<5>(message);
    const Ref<UIInGame> hud = UIInGame::Instance();
    // A refusal hides the event menu, and nothing further is looked at.
    if (result != 0 && hud)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, hud->LeftEventMenu);
    if (result != 0)
        return;
    if (kind == Rewarded)
        BroadCastMessenger::Broadcast(BCMsgID::UI_EVENT_MISSION_CHECK);
    if (kind == State && hud)
        hud->SetLeftEventMenu(kind, defeats, visits, given);
}

/// Whether the boards stand on which each tribe lets its people go.
void S02_NETWORK_OBJECT::R_GET_TRIBE_4_INFO_BY_ONE_USER(wire::WireReader& message) {
    const auto open = ReadNumbers<3>(message);
    Array<int32_t>& known = Global().mEnableVagabond;
    // The comparison has to come before the copy, which would make both sides equal.
    const bool changed = !std::ranges::equal(open, known);
    std::ranges::copy(open, known.begin());
    const Ref<UI_LEFT_MENU> menu = LeftMenu();
    // The same three flags again leave menu and boards alone. A change that finds no menu is
    // stored but goes no further.
    if (!changed || !menu || !menu->declareQuestInfo)
        return;
    menu->declareQuestInfo->Reset();
    if (const Ref<::InGameManager> play = ::InGameManager::Instance())
        play->ChangeDeclareBoardState();
}
