#pragma once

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

    void OnClickWorldMessage();
    void OnClickGameUseGrade();
    void OnClickQuestionUs();
    void OnClickCommunity();
    void OnClicFAQ();
    void OnClicCOMPANYIntroduce();
    void OnClickMobileServiceGameUseDesc();
    void OnClickUseManageGuide();
    void OnClicUserInfoProcess();
    void OnClicGoldBuyItemPercent();

    static void Describe(Description& d);
};
