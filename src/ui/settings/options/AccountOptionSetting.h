#pragma once

#include "engine/device/Browser.h"
#include "ui/framework/UIObjContents.h"

class UIAccountLinkPopup;
class UILanguageCheckBox;

/// The options' page about the account: who plays, in which language, coupons, pages of the service, and the ways out.
class AccountOptionSetting : public UIObjContents {
public:
    // From the layout

    Ref<Label> CharacterNameLabel, CharacterNameValueLabel, UserMemeberNumberLabel, UserMemeberNumberValueLabel;
    Ref<Label> UserAccountLabel, UserAccountValueLabel, VersionInfoLabel, VersionInfoValueLabel;
    Ref<Label> CupponInputBTNLabel, QuestionBtnLabel, LogOutBtnLabel;
    Ref<SceneObject> cupponFieldObj, AccountLinkButtonObj;
    Ref<TextInput> CupponInput;
    Ref<Grid> languageGrid, btnsGrid;
    Array<Ref<UILanguageCheckBox>> LanguageCheckBoxs; // in the order of the contents that switch them on
    Ref<SceneObject> GradeInfoImg, unpaidItemRequestBtn;
    Array<Ref<SceneObject>> vdmTWBtns; // of another service, all but the sixth

    Ref<UIAccountLinkPopup> accountLink; // made when it is first needed

    void InitializeContents() override;
    void Reset(int32_t) override { initialize(); }

    void OnClickLogout();
    void OnClickDeleteAccount();
    void OnClick_LogoutCancel();
    void UserLogout();
    void DeleteAccount();
    void OnClickCupponInputConfirm();
    void OnClickUnpaidItemRequest();
    void OnClickAccountLinkButton();
    void OnClickGradeInfo();
    void OnCloseGradeInfo();
    void OnClickQuestionRequest();

    // Pages of the service; their addresses are start options.

    void OnClickOpenCafe() { engine::OpenWebPage("page.community"); }
    void OnClickProbabilityInfo() { engine::OpenWebPage("page.probability"); }
    void OnClickManagePolicy() { engine::OpenWebPage("page.rules"); }
    void OnClickEventPolicy() { engine::OpenWebPage("page.events"); }
    void OnClickTermsConditions() { engine::OpenWebPage("page.terms"); }
    void OnClickPersnalInfoRemedy() { engine::OpenWebPage("page.data"); }
    void OnClickOpenServiceCenter() { engine::OpenWebPage("page.service"); }
    void OnClickGameGuide() { engine::OpenWebPage("page.guide"); }

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void initialize();
    void ShowTexts();
    void ShowLanguages();
};
