#pragma once

#include "ui/social/guild/members/GuildSubTitleInfo.h"

class UIGuildSubTitlePopup;

/// A member to be ticked for a call name. The popup keeps the ticks: this row shows another member soon.
class UIGuildSubTitleItem : public Component {
public:
    Ref<UIGuildSubTitlePopup> SubTitlePopup;
    GuildSubTitleInfo member;
    int32_t Index = 0; // in the popup's list
    Ref<Sprite> TribeBG, GuildIcon, BossObj, CheckIcon;
    Ref<Label> NickNameLabel, LevelLabel, MemberGradeLabel;

    void SetItemInfo(int32_t index, const GuildSubTitleInfo& info, const Ref<UIGuildSubTitlePopup>& popup);
    void UpdateUI();
    void OnClickChecked();

    static void Describe(Description& d);
};
