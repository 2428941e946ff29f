#pragma once

#include "engine/Engine.h"

struct GuildTaxPaymentInfo;

/// A member to be paid. What he gets is kept by the popup, whose record this row changes.
class UiGuildTaxPaymentInfoItem : public Component {
public:
    Ref<Label> NickNameLabel, LevelLabel, MemberGradeLabel, ContributionLabel, TaxPaymentLabel;
    Ref<Sprite> BossObj, CheckIcon;

    void SetItemInfo(GuildTaxPaymentInfo& info);
    void UpdateUI();

    void OnClickChecked();
    void OnClickAddGolds();
    void OnClickReduceGold();

    static void Describe(Description& d);

private:
    GuildTaxPaymentInfo* paid = nullptr; // in the popup's list, which fills all rows anew when it changes
};
