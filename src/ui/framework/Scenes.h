/*
 * Numbers the scenes, the play states, the title panels and the menu pages. No value is written
 * out, so each follows from its place in the list, and inserting or moving an entry changes the
 * numbers of those after it.
 */
#pragma once

#include <cstdint>

/// The scenes, and what they show.
namespace UtilitySetting {

// Counted from 0: PLAY is 4, and MAX is 5, one past the last scene.
enum class E_SCENE_TYPE : int32_t { NONE, CI, PATCH, TITLE, PLAY, MAX };
enum class E_PLAYSCENE_STATE : int32_t { NONE, PLAY, RESUME, MAX };

/// The panels of the title scene.
enum class E_TITLESCENE_UI_TYPE : int32_t {
    NONE,
    BG,
    LOGIN,
    TITLE,
    CHAR_SELECT,
    CHAR_CREATE,
    COMMON,
    CHAR_RENAME,
    CHAR_LOOKCHANGE,
    TRIBE_CHANGE,
    // It is 10 here, the bound for a loop over the panels.
    MAX,
};

/// The pages of the main menu.
enum class eMainMenu_TYPE : int32_t {
    EMenuType_0_eNONE,
    EMenuType_1_eCharacter,
    EMenuType_2_eInven,
    EMenuType_3_eSkill,
    EMenuType_4_eFriends,
    EMenuType_5_eParty,
    EMenuType_6_eRanking,
    EMenuType_7_eGuild,
    EMenuType_8_eShop,
    EMenuType_9_eMarket,
    EMenuType_10_eSystemOption,
    EMenuType_11_eQuestList,
    EMenuType_12_eMiniMap,
    EMenuType_13_eTradeInven,
    EMenuType_14_eCombat,
    EMenuType_15_eEventPage,
    EMenuType_16_eMailBox,
    EMenuType_17_eRaidCombine,
    EMenuType_18_eRaidAuction,
    EMenuType_19_eCombineCostume,
    EMenuType_20_eSoulAnimalTrainer,
    EMenuType_21_eLevelAchieveEvent,
    EMenuType_22_eGuildRaidSummoner,
    EMenuType_23_eCastleShop,
    EMenuType_24_eSiegeInfoPopup,
    EMenuType_25_eSiegeResultPopup,
    EMenuType_26_eBlackSmithPopup,
    EMenuType_27_eSoulAnimalEquip,
    EMenuType_28_eImproveTrans,
    EMenuType_29_eProduction,
    EMenuType_30_eGuerillaPopup,
    // The number within each name above equals its value, so this is 31; a new page belongs
    // directly before it, with the next number in its name.
    _MAX,
};

} // namespace UtilitySetting
