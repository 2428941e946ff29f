#pragma once

#include "engine/device/Browser.h"
#include "ui/framework/UIObjContents.h"

/// The options' page for who needs help: how the game is played, and pages of the service. Their addresses are start
/// options; a button without one does nothing.
class QuestionSetting : public UIObjContents {
public:
    // From the layout

    Ref<Label> WorldMessageBTNLabel, GameUseGradeBTNLabel, QuestionUsBTNLabel, UseDescBTNLabel, CommunityBTNLabel;
    Ref<Label> FAQBTNLabel, CompanyBTNLabel, EntoryMobileServiceGuideBTNLabel, GameUseManageGuideBTNLabel;
    Ref<Label> UserInfoProcessBTNLabel, GameGoldBuyItemPercentBTNLabel;
    Ref<SceneObject> GameUseDescRoot; // how the game is played

    void InitializeContents() override;
    void Reset(int32_t type) override;

    void OnClickGameUseDesc();
    void OnClickExit() { OnClickGameUseDesc(); }

    void OnClickWorldMessage() { engine::OpenWebPage("page.forum"); }
    void OnClickGameUseGrade() { engine::OpenWebPage("page.rating"); }
    void OnClickQuestionUs() { engine::OpenWebPage("page.service"); }
    void OnClickCommunity() { engine::OpenWebPage("page.community"); }
    void OnClicFAQ() { engine::OpenWebPage("page.guide"); }
    void OnClicCOMPANYIntroduce() { engine::OpenWebPage("page.company"); }
    void OnClickMobileServiceGameUseDesc() { engine::OpenWebPage("page.terms"); }
    void OnClickUseManageGuide() { engine::OpenWebPage("page.rules"); }
    void OnClicUserInfoProcess() { engine::OpenWebPage("page.data"); }
    void OnClicGoldBuyItemPercent() { engine::OpenWebPage("page.probability"); }

    static void Describe(Description& d);
};
