/*
 * Lists the popup's labels for the scene description, on top of those of UIPopUpBase.
 */
#include "ui/social/guild/members/UIPopUpGuildMemberManagement.h"

#include "engine/scene/Description.h"

DESCRIBE(UIPopUpGuildMemberManagement, UIPopUpBase, LBTitleSetting, LBGradeChange, LBMaster, LBOfficer, LBUnit, LBUse,
         LBUnUse, LBLevel, LBName, LBTribe, LBJopPotion);
