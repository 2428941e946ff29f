// Who the character is.

#include "core/VDStringTable.h"

#include "engine/ui/Label.h"
#include "engine/ui/TextLayout.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/LevelTexts.h"
#include "rules/TribesAndMaps.h"
#include "ui/character/stats/UIStat.h"
#include "ui/framework/Money.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

// Fills the fixed captions from a table of labels and text numbers, so a new caption needs a row
// and no further code. LBStatPointText and LBStatDrugPointText share text 100146.
void UIStat::ShowTitles() {
    struct Title {
        Ref<Label> UIStat::*label;
        int32_t text;
    };
    static constexpr Title titles[] = {
        {&UIStat::LBStatDivisionText, 100141_text},
        {&UIStat::LBVitalityText, 100142_text},
        {&UIStat::LBManaText, 100143_text},
        {&UIStat::LBStreghText, 100144_text},
        {&UIStat::LBDexText, 100145_text},
        {&UIStat::LBStatPointText, 100146_text},
        {&UIStat::LBStatDrugPointText, 100146_text},
        {&UIStat::LBStatSaveText, 100147_text},
        {&UIStat::LBTribeText, 100148_text},
        {&UIStat::LBGuildText, 100104_text},
        {&UIStat::LBTitleText, 100149_text},
        {&UIStat::LBStaminaText, 100102_text},
        {&UIStat::LBEffortText, 100103_text},
        {&UIStat::LBAttackText, 100150_text},
        {&UIStat::LBDefenceText, 100151_text},
        {&UIStat::LBAttackSuccessText, 100124_text},
        {&UIStat::LBAttackDodgeText, 100152_text},
        {&UIStat::LBElementAtkPowerText, 100153_text},
        {&UIStat::LBElementDefenceText, 100154_text},
        {&UIStat::LBCriticalText, 100155_text},
        {&UIStat::LBCowText, 10504_text},
    };
    for (const Title& title : titles)
        SET_LABEL(this->*title.label, VDStringTable::Get(title.text));
}

void UIStat::ShowLevel() {
    // Read from the saved character and not from tempInfo, as spreading points does not change the
    // level.
    SET_LABEL(LBLevel, GET_LEVEL_STRING(GET_CURRENT_AVATAR().mLevel), Colours::Yellow);
}

void UIStat::ShowTribe() {
    struct Look {
        int32_t name;
        const char* flag;
    };
    static constexpr Look looks[] = {{100053_text, "UI_IMG_FLAG_BLUE"},
                                     {100055_text, "UI_IMG_FLAG_PURPLE"},
                                     {100057_text, "UI_IMG_FLAG_RED"},
                                     {12192_text, "UI_IMG_FLAG_GREEN"}};
    const int32_t tribe = AVATAR_EXTENSIONS::GetTribe_Look();
    // Tribes 2, 3 and 4 take rows 1, 2 and 3; any other number, 1 among them, falls to row 0, so
    // the index can't leave the table.
    const Look& look = looks[tribe >= 2 && tribe <= 4 ? tribe - 1 : 0];
    SET_LABEL(LBTribeName, VDStringTable::Get(look.name));
    SET_SPRITE(TribeBG, look.flag);
}

// Runs on each Refresh, so joining or leaving a guild shows at the next one without setting up the
// tab again. An empty guild name is what counts as having no guild.
void UIStat::ShowGuild() {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    const bool hasGuild = !own.mGuildName.empty();
    SET_SPRITE(Symbol, hasGuild ? Get_GuildIconSpriteName(own.mGuildMarkSort)
                                : Get_TribeSpriteName(AVATAR_EXTENSIONS::GetTribe_Look(own)));
    // Without a guild the same sprite shows the sign of the tribe; setting white keeps the colour
    // of an earlier guild mark from staying on it.
    SET_SPRITE_COLOR(Symbol, hasGuild ? Get_GuildColor(own.mGuildMarkColor) : Colours::White);
    SET_LABEL(LBGuildName, engine::AsWritten(own.mGuildName));
    SET_ACTIVE_GAMEOBJECT(hasGuild, LBGuildName);
    SET_LABEL_FIXCOLOR(LBTitle, engine::AsWritten(own.mGuildMemberCallName));
    // Hangs on its own text and not on hasGuild: a member without a title shows the guild name
    // alone.
    SET_ACTIVE_GAMEOBJECT(!own.mGuildMemberCallName.empty(), LBTitle);
}

void UIStat::ShowDeeds() {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    ShowAmount(LBGuildPoint, own.mContributionPoint);
    // The two counters are shown side by side as they stand, so 3 and 5 read 3/5.
    SET_LABEL_FIXCOLOR(PvPValue, Format("{0}/{1}", own.mKillPlayerPoint[0], own.mKillPlayerPoint[1]));
}
