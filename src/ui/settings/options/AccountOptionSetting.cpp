/*
 * Fills the account page and answers its buttons. All of the filling goes through initialize(),
 * which runs when the page is built, on a reset and, while the page is shown, when a finished
 * social link is broadcast, so that labels, guest button and language boxes follow the global
 * state of that moment. Logging out and deleting the account first open a question popup, whose
 * two answers call back into the page. Coupons and account deletion go out as network requests
 * whose replies are not handled here. The listener added in Shown is removed in Hidden, and the
 * two must stay paired.
 */
#include "ui/settings/options/AccountOptionSetting.h"

#include "core/BroadCastMessenger.h"
#include "core/OptionData.h"
#include "core/ReturnToTitle.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Contents.h"
#include "engine/scene/Description.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/TextLayout.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "ui/economy/store/IAPManager.h"
#include "ui/framework/MakePopup.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/menu/hub/UILanguageCheckBox.h"
#include "ui/settings/options/UIAccountLinkPopup.h"

DESCRIBE(AccountOptionSetting, UIObjContents, CharacterNameLabel, CharacterNameValueLabel, UserMemeberNumberLabel,
         UserMemeberNumberValueLabel, UserAccountLabel, UserAccountValueLabel, VersionInfoLabel, VersionInfoValueLabel,
         CupponInputBTNLabel, QuestionBtnLabel, LogOutBtnLabel, cupponFieldObj, AccountLinkButtonObj, CupponInput,
         languageGrid, btnsGrid, LanguageCheckBoxs, GradeInfoImg, unpaidItemRequestBtn, vdmTWBtns, OnClickLogout,
         OnClickDeleteAccount, OnClickCupponInputConfirm, OnClickUnpaidItemRequest, OnClickAccountLinkButton,
         OnClickGradeInfo, OnCloseGradeInfo, OnClickQuestionRequest, OnClickOpenCafe, OnClickProbabilityInfo,
         OnClickManagePolicy, OnClickEventPolicy, OnClickTermsConditions, OnClickPersnalInfoRemedy,
         OnClickOpenServiceCenter, OnClickGameGuide);

using namespace UtilitySetting;

void AccountOptionSetting::InitializeContents() {
    initialize();
    setActive(false);
}

void AccountOptionSetting::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::SERVER_SOCIAL_LINK_FINISH, this, &AccountOptionSetting::initialize);
}

// The grade picture is closed along with the page, so that it does not still stand open when the
// page is shown again.
void AccountOptionSetting::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
    OnCloseGradeInfo();
}

void AccountOptionSetting::initialize() {
    ShowTexts();
    SET_ACTIVE_GAMEOBJECT(true, cupponFieldObj);
    // Only a guest is offered the link. The broadcast after a finished link runs this again, and
    // the button goes away if mGuest has been cleared by then.
    SET_ACTIVE_GAMEOBJECT(Global().mGuest, AccountLinkButtonObj);
    ShowLanguages();
    // Counted from 0, so this is the sixth button. With eight in the layout, 0 to 4 and 6 to 7 are
    // switched off, and the sixth is left as the layout has it rather than switched on.
    constexpr int32_t kept = 5;
    for (int32_t button = 0; button < vdmTWBtns.Length(); ++button)
        if (button != kept)
            SET_ACTIVE_GAMEOBJECT(false, vdmTWBtns[button]);
    SET_ACTIVE_GAMEOBJECT(true, unpaidItemRequestBtn);
    // Comes after the switching, so that the grid is laid out with the final state of the buttons.
    if (btnsGrid)
        btnsGrid->Layout();
}

void AccountOptionSetting::ShowTexts() {
    const S01_GLOBAL_OBJECT& global = Global();
    const std::pair<const Ref<Label>&, int32_t> captions[] = {
        {CharacterNameLabel, 100234_text}, {UserMemeberNumberLabel, 100235_text}, {UserAccountLabel, 100236_text},
        {VersionInfoLabel, 100433_text},   {CupponInputBTNLabel, 100086_text},    {QuestionBtnLabel, 100237_text},
        {LogOutBtnLabel, 100238_text},
    };
    // The pairs refer to the strings and do not copy them, so the table is only good within this
    // call.
    const std::pair<const Ref<Label>&, const std::string&> values[] = {
        {CharacterNameValueLabel, GET_CURRENT_AVATAR().mAvatarName},
        {UserMemeberNumberValueLabel, global.UserEmailAdress},
        {UserAccountValueLabel, global.SocialID},
        {VersionInfoValueLabel, global.ClientVersion},
    };
    for (const auto& [label, text] : captions)
        SET_LABEL(label, VDStringTable::Get(text));
    // A value that is still empty, such as the SocialID of a player without one, shows a dash
    // instead of a blank line.
    for (const auto& [label, value] : values)
        SET_LABEL(label, value.empty() ? "-" : engine::AsWritten(value), Colours::Yellow);
}

void AccountOptionSetting::ShowLanguages() {
    // Box and contents are paired by position: box 0 follows contents 16, box 3 contents 28.
    // Changing the order of one list without the other would switch the wrong language. The loop
    // ends with the shorter list, so a sixth box would be left untouched.
    constexpr int32_t contents[] = {16, 17, 18, 28, 29};
    for (int32_t box = 0; box < std::min(LanguageCheckBoxs.Length(), int32_t(std::size(contents))); ++box) {
        if (!LanguageCheckBoxs[box])
            continue;
        LanguageCheckBoxs[box]->UpdateUI(OptionData::Instance().OptionSetting.Language);
        LanguageCheckBoxs[box]->Object().SetActive(Contents().GET_CONTENTS_ACTIVE_DATA(contents[box]));
    }
    if (languageGrid)
        languageGrid->Layout();
}

// Leaving

void AccountOptionSetting::OnClickLogout() {
    PlayPressSound();
    // Nothing is logged out yet: UserLogout runs only as the popup's callback. Without a
    // UIController the press does no more than play its sound.
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActiveQAPopup(QA_POPUP_TYPE::LOG_OUT, "", Callback(this, &AccountOptionSetting::UserLogout),
                                  Callback(this, &AccountOptionSetting::OnClick_LogoutCancel));
}

void AccountOptionSetting::OnClickDeleteAccount() {
    PlayPressSound();
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActiveQAPopup(QA_POPUP_TYPE::MEMBERSHIP_CANCEL, "",
                                  Callback(this, &AccountOptionSetting::DeleteAccount),
                                  Callback(this, &AccountOptionSetting::OnClick_LogoutCancel));
}

// Shared by the logout and the deletion popup, since refusing either only closes the question.
void AccountOptionSetting::OnClick_LogoutCancel() {
    UIController::ClosePopup();
}

void AccountOptionSetting::UserLogout() {
    LogOut();
}

// The popup closes as soon as the request is sent, without waiting for an answer.
void AccountOptionSetting::DeleteAccount() {
    Network().T_UNSIGN_ACCOUNT(Global().mG_ID);
    UIController::ClosePopup();
}

// What the account can do

void AccountOptionSetting::OnClickCupponInputConfirm() {
    // The limit counts bytes, not letters, so a letter that takes several bytes uses up several of
    // the 23. Together with the closing zero that makes 24.
    constexpr size_t longest = 23; // bytes, before the zero that ends it
    // A missing input field counts as empty text and so ends in the same message as an empty one.
    const std::string coupon = CupponInput ? CupponInput->Value() : "";
    if (coupon.empty())
        return Global().SHOW_MESSAGE_1(990580);
    if (coupon.size() <= longest)
        Network().T_COUPON(coupon);
}

void AccountOptionSetting::OnClickUnpaidItemRequest() {
    IAPManager::Instance().AskForMissing();
}

void AccountOptionSetting::OnClickAccountLinkButton() {
    // The popup is made on the first press and kept; later presses only switch it on again,
    // without another Init. If making it gives null, accountLink stays null and the next press
    // tries once more.
    if (accountLink)
        accountLink->Object().SetActive(true);
    else if ((accountLink = MakePopup<UIAccountLinkPopup>("UIAccountLinkPopup")))
        accountLink->Init();
}

void AccountOptionSetting::OnClickGradeInfo() {
    SET_ACTIVE_GAMEOBJECT(true, GradeInfoImg);
}

void AccountOptionSetting::OnCloseGradeInfo() {
    SET_ACTIVE_GAMEOBJECT(false, GradeInfoImg);
}

void AccountOptionSetting::OnClickQuestionRequest() {
    PlayPressSound();
}
