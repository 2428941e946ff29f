#pragma once

#include "ui/framework/popups/UIPopUpBase.h"

/// What a guild may do with a member.
class UIPopUpGuildMemberManagement : public UIPopUpBase {
public:
    Ref<Label> LBTitleSetting, LBGradeChange, LBMaster, LBOfficer, LBUnit, LBUse, LBUnUse, LBLevel, LBName, LBTribe,
        LBJopPotion;

    static void Describe(Description& d);
};
