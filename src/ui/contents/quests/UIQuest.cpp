/*
 * Mirrors the left menu's quest tracker on a page of the main menu. ShowTask has the tracker
 * refresh itself and then copies its title and description; it runs when the page is activated and
 * on each mission update while it is shown. The button opens the left menu at its quests and sets
 * off the tracker's action if that leads somewhere.
 */
#include "ui/contents/quests/UIQuest.h"

#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "ui/contents/quests/UIQuestInfo.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIMission.h"
#include "ui/hud/UI_LEFT_MENU.h"

using namespace UtilitySetting;

DESCRIBE(UIQuest, UIObj, title, task, go, goLabel, OnClickGo);

namespace {

// A missing label and an empty one are treated alike: both give the substitute text.
std::string TextOr(const Ref<Label>& label, int32_t otherwise) {
    return label && !label->Text().empty() ? label->Text() : VDStringTable::Get(otherwise);
}

} // namespace

void UIQuest::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    UIObj::Initialize(depth);
}

/// They change with the level, too.
void UIQuest::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_DAILY_MISSION_UPDATE, this, &UIQuest::FollowMissions);
}

void UIQuest::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIQuest::ActivateUI() {
    UIObj::ActivateUI();
    ShowTask();
}

void UIQuest::ShowTask() {
    const Ref<UIInGame> play = UIInGame::Instance();
    const Ref<UIQuestInfo> tracker = play && play->LeftTopMenu ? play->LeftTopMenu->questInfo : nullptr;
    if (!tracker)
        return;
    // Passing the tracker its own active state refreshes its content without showing or hiding it.
    // This must precede the questions below, since the refresh can change the followed quest and
    // switch the mission panel.
    tracker->SetActiveVisible(tracker->Object().Active()); // behind another tab its texts may be old
    const bool leads = tracker->LeadsSomewhere();
    // A quest that leads somewhere goes before the mission; without either, the button is hidden.
    const bool isMission = !leads && tracker->missionUI && tracker->missionUI->Object().Active();
    SET_LABEL_FIXCOLOR(title, TextOr(tracker->TitleLabel, isMission ? 990464_text : 990300_text));
    SET_LABEL_FIXCOLOR(task, TextOr(tracker->DescriptionLabel, 990470_text));
    SET_LABEL_FIXCOLOR(goLabel, VDStringTable::Get(leads ? 12488_text : 990472_text));
    SET_ACTIVE_GAMEOBJECT(leads || isMission, go);
}

void UIQuest::OnClickGo() {
    const Ref<UI_LEFT_MENU> drawer = UI_LEFT_MENU::OpenAt(UI_LEFT_MENU::Quests);
    // For a mission the opened drawer is all that happens, as the player goes on from there.
    if (drawer && drawer->questInfo && drawer->questInfo->LeadsSomewhere())
        drawer->questInfo->OnClickQuestAction();
}
