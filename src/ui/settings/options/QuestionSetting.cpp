/*
 * Fills in the captions of the help page and folds its panel on how the game is played in and out.
 * InitializeContents puts the texts in through Reset and then leaves the page inactive. The
 * buttons for web pages have their code in the header and are only listed in DESCRIBE here.
 */
#include "ui/settings/options/QuestionSetting.h"

#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "ui/framework/Widgets.h"

DESCRIBE(QuestionSetting, UIObjContents, WorldMessageBTNLabel, GameUseGradeBTNLabel, QuestionUsBTNLabel,
         UseDescBTNLabel, CommunityBTNLabel, FAQBTNLabel, CompanyBTNLabel, EntoryMobileServiceGuideBTNLabel,
         GameUseManageGuideBTNLabel, UserInfoProcessBTNLabel, GameGoldBuyItemPercentBTNLabel, GameUseDescRoot,
         OnClickWorldMessage, OnClickGameUseGrade, OnClickQuestionUs, OnClickGameUseDesc, OnClickCommunity, OnClicFAQ,
         OnClicCOMPANYIntroduce, OnClickMobileServiceGameUseDesc, OnClickUseManageGuide, OnClicUserInfoProcess,
         OnClicGoldBuyItemPercent, OnClickExit);

void QuestionSetting::InitializeContents() {
    Reset(0);
    setActive(false);
}

void QuestionSetting::Reset(int32_t) {
    // The numbers skip 100428, which UIOption puts on the tab of this page. The pairs refer to the
    // label members themselves, so the table must not outlive this call.
    const std::pair<const Ref<Label>&, int32_t> captions[] = {
        {WorldMessageBTNLabel, 100421_text},
        {GameUseGradeBTNLabel, 100422_text},
        {QuestionUsBTNLabel, 100423_text},
        {UseDescBTNLabel, 100424_text},
        {CommunityBTNLabel, 100425_text},
        {FAQBTNLabel, 100426_text},
        {CompanyBTNLabel, 100427_text},
        {EntoryMobileServiceGuideBTNLabel, 100429_text},
        {GameUseManageGuideBTNLabel, 100430_text},
        {UserInfoProcessBTNLabel, 100431_text},
        {GameGoldBuyItemPercentBTNLabel, 100432_text},
    };
    for (const auto& [label, text] : captions)
        UtilitySetting::SET_LABEL(label, VDStringTable::Get(text));
    // Each reset folds the panel, so the next OnClickGameUseDesc opens it.
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, GameUseDescRoot);
}

void QuestionSetting::OnClickGameUseDesc() {
    // OnClickExit calls this too and relies on the panel being open at that moment.
    if (GameUseDescRoot)
        GameUseDescRoot->SetActive(!GameUseDescRoot->Active());
}
