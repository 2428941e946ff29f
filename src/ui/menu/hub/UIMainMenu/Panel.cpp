// The menu itself: what its buttons show and do.

#include "actors/player/OwnCharacter.h"
#include "core/BroadCastMessenger.h"
#include "core/Notices.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/Shared.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "engine/base/Log.h"
#include "engine/device/Settings.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/Toggle.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_RANK_INFO.h"
#include "records/TIME_EVENT_INFO.h"
#include "rules/CharacterNames.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/GoldPackage.h"
#include "rules/Quests.h"
#include "rules/TribeZones.h"
#include "rules/TribesAndMaps.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/Obstacles.h"
#include "ui/hud/UIInGame.h"
#include "ui/menu/events/UIDay7AttendancePopup.h"
#include "ui/menu/events/UIDayAttendance.h"
#include "ui/menu/hub/UIMail.h"
#include "ui/menu/hub/UIMainMenu.h"
#include "ui/menu/hub/UITopMenu.h"

using namespace UtilitySetting;

namespace {

/// Makes a popup beside the menu, and sets it up. False without its template.
template <class Popup> bool OpenPopup(const UIMainMenu& menu, const std::string& folder, const std::string& name) {
    // Made under the menu's parent, because callers close the menu right afterwards and a child
    // would disappear with it.
    const Ref<Popup> popup =
        MakeScreen<Popup>((S00_APP_DEF::ASSET_BUNDLE_MODE ? "" : folder) + name, menu.Object().Parent());
    if (popup)
        popup->Init();
    return bool(popup);
}

/// All that keeps the current character from asking for another tribe.
std::vector<int32_t> ObstaclesToTribeChange() {
    // Collects every reason instead of stopping at the first, so that the player can be told all
    // of them together. An empty list means that the request may be sent.
    std::vector<int32_t> obstacles = TiesOf(GET_CURRENT_AVATAR(), {12580_text, 12578_text, 12579_text, 12581_text});
    if (!IsLastQuestComplete(0))
        obstacles.push_back(12584_text);
    if (Global().mZONE_NUMBER != GetHomeTownZoneNumber())
        obstacles.push_back(12593_text);
    return obstacles;
}

/// Tells once that the change of tribes has begun, and once that it has ended: those who have come so far that they
/// may take part.
void AnnounceTribeChange(TIME_EVENT_INFO& event) {
    constexpr int32_t Begins = 97_notice, Ends = 98_notice;
    S01_GLOBAL_OBJECT& global = Global();
    const bool concerned = IsLastQuestComplete(0);
    // At the first look during the event OpenMessage is false, so the beginning is told; the flags
    // set below keep the next look silent. Once it is over, OpenMessage is still true from before
    // and the end is told. An event first seen while it isn't running tells nothing.
    if (concerned && event.IsIng() && !event.OpenMessage)
        global.SHOW_BROADCAST_MESSAGE_POPUP(Begins);
    if (concerned && !event.IsIng() && !event.CloseMessage && event.OpenMessage)
        global.SHOW_BROADCAST_MESSAGE_POPUP(Ends);
    // Set for characters who aren't concerned, too. Whoever finishes the quest while the event
    // runs hears nothing of its beginning, but does hear of its end.
    event.OpenMessage = event.IsIng();
    event.CloseMessage = !event.IsIng();
}

void ShowDay(const Ref<SceneObject>& button, int32_t day) {
    const Ref<SceneObject> first = button ? button->Child(0) : nullptr;
    if (first)
        SET_LABEL(first->Get<Label>(), VDStringTable::Get(990495, day));
}

// Shows one of two buttons that stand in the same group: the one to take today's gold, or the one
// for gold already taken. The group is found as the parent of the first.
void ShowGold(const GoldPackage& package, const Ref<SceneObject>& ready, const Ref<SceneObject>& taken) {
    const Ref<SceneObject> group = ready ? ready->Parent() : nullptr;
    SET_ACTIVE_GAMEOBJECT(!package.IsOver(), group);
    if (package.IsOver())
        return;
    const int32_t today = package.Today();
    if (today == -1)
        engine::Log("UIMainMenu -> goldAttendanceArr error.");
    // The test for -1 comes first, so that IsTaken is never asked about a day that doesn't exist.
    // Such a day counts as taken.
    const bool isTaken = today == -1 || package.IsTaken(today);
    for (const Ref<SceneObject>& button : {ready, taken}) {
        // The comparison is true for exactly the button that fits: the taken one when isTaken is
        // true, the other one when it is false.
        SET_ACTIVE_GAMEOBJECT(isTaken == (button == taken), button);
        // Days count from 0 in the package and from 1 for the player, so day 6 is labelled 7.
        ShowDay(button, today + 1);
    }
    // After the last day's gold nothing is left to wait for, so the group goes although the
    // package isn't over yet. In a package of 7 days that is day 6, once taken.
    if (isTaken && today == package.Days() - 1)
        SET_ACTIVE_GAMEOBJECT(false, group);
}

} // namespace

// These listeners last as long as the menu exists, hidden or not: a death must close a page while
// the menu itself is hidden behind it. The three refreshes then fetch the state from before the
// listeners were there.
void UIMainMenu::Created() {
    BroadCastMessenger::AddListener(BCMsgID::UI_REFRESH_GuerillaShopActive, this,
                                    &UIMainMenu::Refresh_GuerillaShopActive);
    BroadCastMessenger::AddListener(BCMsgID::UI_REFRESH_GuerillaShopMenuTwinkle, this,
                                    &UIMainMenu::Refresh_GuerillaShopMenuTwinkle);
    BroadCastMessenger::AddListener(BCMsgID::UI_REFRESH_TimeEventCheck, this, &UIMainMenu::Refresh_TimeEventActive);
    BroadCastMessenger::AddListener(BCMsgID::UI_Open_Dead_Popup, this, &UIMainMenu::LeavePage);
    Refresh_GuerillaShopActive();
    Refresh_GuerillaShopMenuTwinkle();
    Refresh_TimeEventActive();
}

void UIMainMenu::Destroyed() {
    // Takes away whatever is still registered for this object, so that no message is sent to a
    // destroyed menu.
    BroadCastMessenger::RemoveListeners(this);
}

void UIMainMenu::Shown() {
    using Id = BCMsgID;
    BroadCastMessenger::AddListener(Id::SERVER_R_MAILINFO_OK, this, &UIMainMenu::SetNewMark);
    BroadCastMessenger::AddListener(Id::SERVER_R_SHOP_DAYGOLD_CHECK_SUCCESS, this, &UIMainMenu::CheckDayAttenDanceGold);
    BroadCastMessenger::AddListener(Id::SERVER_R_SHOP_DAYGOLD_7_CHECK_SUCCESS, this,
                                    &UIMainMenu::CheckDayAttenDanceGold);
    BroadCastMessenger::AddListener(Id::SERVER_SOCIAL_LINK_FINISH, this, &UIMainMenu::Refresh_GuestAlpha);
    // While the menu was hidden these messages weren't heard, so both displays are brought up to
    // date on each showing.
    SetNewMark();
    CheckDayAttenDanceGold();
}

void UIMainMenu::Hidden() {
    using Id = BCMsgID;
    // Added by OpenRankingPage, not by Shown. Once it is gone, a late answer no longer opens the
    // ranking over what the player is doing.
    BroadCastMessenger::RemoveListener(Id::SERVER_R_RANK_INFO_OK, this, &UIMainMenu::Server_R_RankInfoOK);
    BroadCastMessenger::RemoveListener(Id::SERVER_R_MAILINFO_OK, this, &UIMainMenu::SetNewMark);
    for (const int32_t event : {Id::SERVER_R_SHOP_DAYGOLD_CHECK_SUCCESS, Id::SERVER_R_SHOP_DAYGOLD_7_CHECK_SUCCESS})
        BroadCastMessenger::RemoveListener(event, this, &UIMainMenu::CheckDayAttenDanceGold);
    BroadCastMessenger::RemoveListener(Id::SERVER_SOCIAL_LINK_FINISH, this, &UIMainMenu::Refresh_GuestAlpha);
}

// To be called after buttons were switched on or off, so that their arrangement follows.
void UIMainMenu::LayOut() {
    if (Grid)
        Grid->Layout();
}

void UIMainMenu::ShowButtonsOfServer() {
    constexpr int32_t WithoutProduction = 3001, LevelAchievements = 10, SoulAnimals = 303;
    const std::vector<int32_t>& servers = Contents().GET_CONTENTS_DATA(WithoutProduction).mOptions;
    // The content's options list the servers that lack production; the button shows when the
    // chosen server isn't among them.
    SET_ACTIVE_GAMEOBJECT(std::ranges::count(servers, Global().SelectRealServerNumber) == 0, ItemProduction);
    SET_ACTIVE_GAMEOBJECT(Contents().GET_COMMON_INFO_DATA(LevelAchievements).CheckIsLevelAchieve() &&
                              CHECK_CURRENT_IS_LEADER_AVATAR(),
                          ObjLevelEvent);
    // Only ever hides the icon. When the content is active, the icon keeps the state it already
    // has.
    if (!Contents().GET_CONTENTS_ACTIVE_DATA(SoulAnimals))
        SET_ACTIVE_GAMEOBJECT(false, SoulAnimalIconObj);
    LayOut();
}

void UIMainMenu::Refresh_GuerillaShopActive() {
    SET_ACTIVE_GAMEOBJECT(Global().GuerillaShopActive(), eventShopObj);
    LayOut();
}

void UIMainMenu::Refresh_GuerillaShopMenuTwinkle() {
    SET_ACTIVE_GAMEOBJECT(Global().GuerillaShopMenuTwinkle(), eventShopTwinkle);
}

void UIMainMenu::Refresh_TimeEventActive() {
    S01_GLOBAL_OBJECT& global = Global();
    bool anyRuns = false;
    // Off to begin with, because the events may hold no change of tribes at all, and then the loop
    // wouldn't touch the button.
    SET_ACTIVE_GAMEOBJECT(false, tribeChangeObj);
    for (const auto& [type, event] : global.dicEventInfo) {
        // Counted before the type is checked, so that any running event sets the common flag, even
        // one without a button here.
        anyRuns |= event->IsIng();
        if (type != TIME_EVENT_INFO::TRIBE_CHANGE) {
            engine::Log("No Event:" + std::to_string(type));
            continue;
        }
        AnnounceTribeChange(*event);
        SET_ACTIVE_GAMEOBJECT(event->IsIng(), tribeChangeObj);
    }
    // Stores the new state and compares it with the old one in a single step. If the flag was
    // false and one event now runs, it becomes true and is broadcast; the next refresh with the
    // same result stays silent.
    if (std::exchange(global.ActiveTimeEvent, anyRuns) != anyRuns)
        BroadCastMessenger::Broadcast(BCMsgID::UI_REFRESH_MainMenuTwinkle);
    LayOut();
}

void UIMainMenu::SetNewMark() {
    const engine::StoredValues& settings = engine::Settings();
    SET_ACTIVE_GAMEOBJECT(HasMyMail(), ObjMailNewMark);
    // Without a stored version there is no mark. The value is first written when the shop is
    // opened.
    SET_ACTIVE_GAMEOBJECT(settings.Has(UPDATE_FIRST_CONNENT_NEWMARK) &&
                              settings.Int(UPDATE_FIRST_CONNENT_NEWMARK) < S00_APP_DEF::mVERSION_VALUE,
                          ObjShopNewMark);
}

void UIMainMenu::Refresh_GuestAlpha() {
    for (const Ref<Widget>& widget : guestAlphaSpr)
        if (widget)
            widget->SetAlpha(Global().mGuest ? 0.5f : 1);
}

void UIMainMenu::CheckDayAttenDanceGold() {
    // Each package decides for itself whether its group shows, so the grid is laid out once, after
    // both.
    ShowGold(GoldPackage::Of20Days(), DayGold_Obj, OffDayGold_Obj);
    ShowGold(GoldPackage::Of7Days(), Day7Gold_Obj, OffDay7Gold_Obj);
    LayOut();
}

void UIMainMenu::OnClickDayGoldButton() {
    // The menu closes only if the popup was really made; without its template the player stays in
    // the menu.
    if (!GoldPackage::Of20Days().IsOver() &&
        OpenPopup<UIDayAttendance>(*this, "AttendanceItems/", "UI_DayAttendancePopup"))
        SetMenuClose();
}

void UIMainMenu::OnClickDayGold7DaysButton() {
    if (!GoldPackage::Of7Days().IsOver() &&
        OpenPopup<UIDay7AttendancePopup>(*this, "AttendanceItems/", "UI_Day7AttendancePopup"))
        SetMenuClose();
}

void UIMainMenu::OnClickTribeChange() {
    constexpr int32_t TribeChangeCheck = 1;
    const std::vector<int32_t> obstacles = ObstaclesToTribeChange();
    TellObstacles(12585_text, obstacles);
    if (obstacles.empty())
        Network().T_CHECK_TRADE_AND_MAIL(TribeChangeCheck); // refused while another answer is awaited
}

void UIMainMenu::OpenMailPopup() {
    // Mail isn't a page, so ShowAround doesn't run for it and the title bar has to be hidden by
    // hand. The current page stays what it was.
    if (topMenu)
        topMenu->setactivate(false);
    OpenPopup<UIMail>(*this, "Mail/", "UIMail");
}

void UIMainMenu::OnClickCharacterChange() {
    if (const Ref<UIInGame> play = UIInGame::Instance())
        play->OnClickCharacterChange();
}

void UIMainMenu::OnClickLogOut() {
    if (const Ref<UIInGame> play = UIInGame::Instance())
        play->OnClickLogOut();
}

void UIMainMenu::OnValueChange(const Ref<SceneObject>& sprite) {
    // Colour parts run from 0 to 1, so 137 of 255 becomes about 0.54. A sprite for which no toggle
    // is found gets this colour too.
    constexpr Color Off{137 / 255.f, 130 / 255.f, 122 / 255.f};
    const Ref<Toggle> toggle = sprite->GetAbove<Toggle>();
    SET_SPRITE_COLOR(sprite->Get<Sprite>(), toggle && toggle->On() ? Colours::White : Off);
}
