/*
 * Lets the player set consent marks, read the pages behind them and go on to the download. The
 * marks have no variables of their own: one is set while its sprite is switched on, so Flip and
 * Ticked work on the sprites. OnClickGameStart checks the required marks, saves and sends the push
 * choices, then removes the panel and calls AssetBundleManager.
 */
#include "boot/GameUseServicePanel.h"

#include "actors/world/MessageClear.h"
#include "boot/AssetBundleManager.h"
#include "boot/SocialManager.h"
#include "core/OptionData.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/device/Browser.h"
#include "engine/device/StartOptions.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/Widgets.h"

using namespace engine;

void GameUseServicePanel::Created() {
    // The first five labels take texts 10373 to 10377. Index 5 would reach 10378, which is the
    // description's text, so it takes 14 instead.
    for (int i = 0; i < L_BTN_LABELS.Length(); ++i)
        UtilitySetting::SET_LABEL_FIXCOLOR(L_BTN_LABELS[i], VDStringTable::Get(i == 5 ? 14 : 10373 + i));
    UtilitySetting::SET_LABEL(descLabel, VDStringTable::Get(10378));
    for (int i = 0; i < B_BTN_LABELS.Length(); ++i)
        UtilitySetting::SET_LABEL_FIXCOLOR(B_BTN_LABELS[i], VDStringTable::Get(10379 + i));
    // The first button depends on the forum's address and the others on the publisher's, so their
    // order in the array matters.
    for (int i = 0; i < PageBtns.Length(); ++i)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(!StartOption(i == 0 ? "page.forum" : "page.publisher").empty(),
                                              PageBtns[i]);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(true, UseAgree);
}

void GameUseServicePanel::OnClickServiceUserBtn() {
    OpenWebPage("page.forum");
}

void GameUseServicePanel::OnClickUserDataInfoBtn() {
    OpenBrowser(StartOption("page.publisher") + "/Index/Service/Declaration");
}

void GameUseServicePanel::OnClickUserGameUseInfoBtn() {
    OpenBrowser(StartOption("page.publisher") + "/Index/Service/Rule");
}

// The two tips exclude each other: opening one closes the other, and a second click closes the
// same one again.
void GameUseServicePanel::OnClickPushServiceBtn() {
    PushTip->SetActive(!PushTip->Active());
    NightPushTip->SetActive(false);
}

void GameUseServicePanel::OnClickNightPushServiceBtn() {
    NightPushTip->SetActive(!NightPushTip->Active());
    PushTip->SetActive(false);
}

// Switches on the push marks too, then takes the same way as the start button, with the same
// checks.
void GameUseServicePanel::OnClickAllAgree() {
    for (const Ref<Sprite>& mark : SelectCheckerSprs)
        mark->Object().SetActive(true);
    OnClickGameStart();
}

void GameUseServicePanel::OnClickGameStart() {
    // Only these two are required. ServiceNotice is not checked here, and the push marks are free
    // choices that are merely saved.
    if (!Ticked(PersonalData) || !Ticked(TermsOfUse)) {
        MessageLb->SetLabel(VDStringTable::Get(10381));
        return;
    }
    OptionData& options = OptionData::Instance();
    options.OptionSetting.EnablePush = Ticked(DayPush);
    options.OptionSetting.EnableNightPush = Ticked(NightPush);
    options.SaveOptionSettingData();
    S01_GLOBAL_OBJECT& global = Global(); // outlives this panel
    global.Run(SocialManager::PushEnableCoroutine(true, Ticked(DayPush)));
    global.Run(SocialManager::PushEnableCoroutine(false, Ticked(NightPush)));
    StartDownLoad();
}

// The mark's value is the index, so the sprites have to be assigned in the order of the enum, from
// ServiceNotice at 0 to NightPush at 4.
void GameUseServicePanel::Flip(Mark mark) {
    SceneObject& shown = SelectCheckerSprs[mark]->Object();
    shown.SetActive(!shown.Active());
}

bool GameUseServicePanel::Ticked(Mark mark) const {
    return SelectCheckerSprs[mark]->Object().Visible(); // nobody agrees to what isn't offered
}

// The manager is reached through its static pointer, so nothing of this panel is needed once it
// has been given up for destruction.
void GameUseServicePanel::StartDownLoad() {
    Destroy(Object());
    if (AssetBundleManager::instance)
        AssetBundleManager::instance->StartBundleDownload();
}

DESCRIBE(GameUseServicePanel, Component, L_BTN_LABELS, descLabel, B_BTN_LABELS, SelectCheckerSprs, PageBtns, PushTip,
         NightPushTip, MessageLb, UseAgree, OnClickServiceUserBtn, OnClickUserDataInfoBtn, OnClickUserGameUseInfoBtn,
         OnClickPushServiceBtn, OnClickNightPushServiceBtn, OnClickServiceCheck, OnClickUserDataCheck,
         OnClickGameUseCheck, OnClickDayPushEnableCheck, OnClickNightEnableCheck, OnClickAllAgree, OnClickGameStart);
