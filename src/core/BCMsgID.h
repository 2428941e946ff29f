/*
 * Gives the events of the messenger typed identifiers that are known at compile time. Each
 * constant couples a number with the function form, or forms, of its listeners. The forms live in
 * the type alone: a template that takes an EventId can deduce the arguments from them, while code
 * that wants a plain int32_t gets the number by conversion. The numbers are grouped by subject in
 * ranges with gaps between them. Records are only declared ahead, which is enough to name them in
 * a form.
 */
#pragma once

#include "engine/Engine.h"

#include <cstdint>
#include <string>

// An enum declared ahead must repeat the underlying type of its definition, so int32_t has to stay
// the same in both places.
enum class E_BARRIER_STATE : int32_t;
enum class E_SLOT_TYPE : int32_t;
// A function type may name an incomplete record as a by-value parameter. Code that actually raises
// or hears such an event needs the record's full definition, so it must include that header
// itself.
struct BattleFieldUserBuffData;
struct CastleShopItemInfo;
struct G_AVATAR_INFO;
struct G_GUILD_INFO;
struct G_RANK_INFO;
struct G_SHOP_GOLD_INFO;
struct ITEM_FACTOR;
struct LEVEL_EVENT_DATA;
struct LEVEL_EVENT_INFO_SHOP;
struct MARKET_ITEMINFO;

/// An event's number, with the form of the operations that hear it. A few events are raised in two forms,
/// which differ in the number of their arguments.
template <class... Forms> struct EventId {
    // At run time the number is all that tells events apart. UI_AUTO_COMBAT and UI_FAST_RUN, for
    // example, have the same C++ type and differ only in holding 4 and 5. The compiler does not
    // compare the numbers with each other, so a new event needs one that is checked by hand to be
    // free.
    int32_t number;
    // The conversion is implicit, so an event can be used directly where a number is expected, as
    // a map key or a case label. The forms are lost in that step.
    constexpr operator int32_t() const { return number; }
};

/// The events that BroadCastMessenger knows. Each has a number of its own.
struct BCMsgID {
    // Screens, items and the HUD

    static constexpr EventId<void()> UI_Enhance_Sign{1};
    // An empty form tells listeners only that something happened; whatever details they need they
    // must read from elsewhere.
    static constexpr EventId<void()> UI_Enhance_Create{2};
    static constexpr EventId<void(int32_t)> UI_EVENT_SIGN{3};
    static constexpr EventId<void()> UI_AUTO_COMBAT{4};
    static constexpr EventId<void()> UI_FAST_RUN{5};
    static constexpr EventId<void(int32_t)> UI_ENHANCE_ITEM{6};
    static constexpr EventId<void(int32_t)> UI_UPDOWN_ITEM{7};
    // The three numbers have the same type, so the compiler cannot notice if two of them change
    // places. Raiser and listener have to agree on the order.
    static constexpr EventId<void(int32_t, int32_t, int32_t)> UI_INVEN_ITEM_CLICK{8};
    static constexpr EventId<void(int32_t)> UI_INVEN_ITEM_EXIT{9};
    // Has two forms, one without arguments and one with three numbers, as UI_CLICK_UPDOWN_BUTTON
    // does. A listener of one form does not fit the other, so find out which form a raise uses
    // before adding a listener.
    static constexpr EventId<void(), void(int32_t, int32_t, int32_t)> UI_CLICK_EHANCE_BUTTON{10};
    static constexpr EventId<void(), void(int32_t, int32_t, int32_t)> UI_CLICK_UPDOWN_BUTTON{11};
    static constexpr EventId<void(int32_t, int32_t)> UI_CLICK_SKILL_INFO{12};
    static constexpr EventId<void(int32_t, int32_t)> UI_SET_REGISTRAT_SKILL{13};
    static constexpr EventId<void()> UI_UPDATE_SKILL_LIST{14};
    static constexpr EventId<void()> UI_SKILL_QUICKSLOT_CLOSE{15};
    static constexpr EventId<void(int32_t)> UI_CLICK_MELT_BUTTON{16};
    static constexpr EventId<void(int32_t)> UI_MELT_ITEM{17};
    static constexpr EventId<void()> UI_INVEN_EQUIP_SLOT_INFO_REFRESH{18};
    static constexpr EventId<void()> UI_SKILL_POINT_CHANGE{19};
    static constexpr EventId<void()> UI_CLOSE_EHANCE_RESULT{20};
    static constexpr EventId<void()> UI_SELECT_TRIBE{21};
    static constexpr EventId<void(int32_t)> UI_USE_INVEN_ITEM{22};
    static constexpr EventId<void()> UI_OnCloseQuipPopup{23};
    static constexpr EventId<void(int32_t)> UI_ClickChatTap{24};
    // The number comes first and two strings follow. Exchanged strings would still compile.
    static constexpr EventId<void(int32_t, std::string, std::string)> UI_Send_Chat_Whisper{25};
    static constexpr EventId<void()> UI_Open_Dead_Popup{26};
    static constexpr EventId<void(int32_t, int32_t)> UI_INVENTORY_TO_TRADE_OK{27};
    static constexpr EventId<void(int32_t)> UI_TRADE_REGIST_ITEM_CLICK{28};
    // Hands over the whole market record, whereas UI_MARKET_REGISTITEM_CLICK passes just a number.
    static constexpr EventId<void(MARKET_ITEMINFO)> UI_MARKET_SEARCHITEM_CLICK{29};
    static constexpr EventId<void(int32_t)> UI_MARKET_REGISTITEM_CLICK{30};
    // The state travels as a bool, so a single event number serves for both values. Listeners
    // should go by the argument and not flip a state of their own.
    static constexpr EventId<void(bool)> UI_MARKET_LOCK{31};
    static constexpr EventId<void()> UI_MARKETINVEN_UPDATE{32};
    static constexpr EventId<void(int32_t)> UI_GUILD_CREATE_CLICK_ICON{33};
    static constexpr EventId<void(bool)> UI_GUILD_LOCK{34};
    static constexpr EventId<void()> UI_GUILD_PERMITLIST_NEW{35};
    // The two strings could be exchanged unnoticed, and so could the two positions. The int32_t
    // between the positions does not help, because it keeps its place in either case.
    static constexpr EventId<void(std::string, std::string, Vec3, int32_t, Vec3)> UI_MAP_PARTY_POSITION{36};
    static constexpr EventId<void()> UI_GACHA_ITEM_OPEN{37};
    static constexpr EventId<void(G_GUILD_INFO)> UI_CLICK_OTHER_GUILD_INFO{38};
    static constexpr EventId<void()> UI_RESET_RANKING{39};
    static constexpr EventId<void()> UI_USE_RENAME_ITEM{40};
    static constexpr EventId<void()> UI_CLICK_DOWN_GRADE_BUTTON{41};
    static constexpr EventId<void()> UI_CLICK_RESET_IMPROVE{42};
    // The third argument is a Callback, so the raiser hands over code along with the texts.
    // Whatever that code refers to must still exist when it is run.
    static constexpr EventId<void(std::string, std::string, Callback, std::string)> UI_CLICK_USE_DESCRIPTION_ITEM{43};
    static constexpr EventId<void()> UI_USE_LOOKCHANGE_ITEM{44};
    static constexpr EventId<void()> UI_DEAD{45};
    static constexpr EventId<void(int32_t)> SEND_USED_ITEM_INDEX{46};
    static constexpr EventId<void(int32_t)> UI_PET_JEWEL{47};
    static constexpr EventId<void(int32_t, int32_t)> UI_IMPROVETRANS_ITEM_REGIST_POPUP{48};
    static constexpr EventId<void(int32_t, int32_t)> UI_IMPROVETRANS_ITEM_RELEASE{49};
    // Start and end carry no arguments; the item itself comes with UI_AUCTION_RECEIVE_ITEM_INFO,
    // one ITEM_FACTOR for each raise.
    static constexpr EventId<void()> UI_AUCTION_RECEIVE_START{50};
    static constexpr EventId<void(ITEM_FACTOR)> UI_AUCTION_RECEIVE_ITEM_INFO{51};
    static constexpr EventId<void()> UI_AUCTION_RECEIVE_END{52};
    // This form, an item, a string and two numbers, is shared by the timer, bid, cancel and
    // success events below, so one function type fits them all.
    static constexpr EventId<void(ITEM_FACTOR, std::string, int32_t, int32_t)> UI_AUCTION_START{53};
    static constexpr EventId<void(ITEM_FACTOR, std::string, int32_t, int32_t)> UI_AUCTION_TIMER{54};
    static constexpr EventId<void(ITEM_FACTOR, std::string, int32_t, int32_t)> UI_AUCTION_BID{55};
    // Takes one number more than its neighbours, so a listener written for UI_AUCTION_START does
    // not fit here.
    static constexpr EventId<void(ITEM_FACTOR, std::string, int32_t, int32_t, int32_t)> UI_AUCTION_RESTART{56};
    static constexpr EventId<void(ITEM_FACTOR, std::string, int32_t, int32_t)> UI_AUCTION_CANCEL{57};
    static constexpr EventId<void(ITEM_FACTOR, std::string, int32_t, int32_t)> UI_AUCTION_SUCCESS{58};
    static constexpr EventId<void()> UI_AUCTION_END{59};
    static constexpr EventId<void(ITEM_FACTOR)> UI_AUCTION_ITEM_CLICK{60};
    static constexpr EventId<void()> UI_AUCTION_CHAT_CLICK{61};
    // Can be raised bare or with one number. A listener that needs the number must use the second
    // form.
    static constexpr EventId<void(), void(int32_t)> UI_INVENTORY_UPDATE{62};
    static constexpr EventId<void()> UI_EQUIPMENT_UPDATE{63};
    static constexpr EventId<void(ITEM_FACTOR)> UI_ALL_SELECT_MODE_FIRST{64};
    static constexpr EventId<void(int32_t, int32_t)> UI_SIN_UPGRADE{65};
    // The outcome is split over two events: this one brings a number and an item, the failure
    // after it brings nothing.
    static constexpr EventId<void(int32_t, ITEM_FACTOR)> UI_SIN_UPGRADE_RESULT{66};
    static constexpr EventId<void()> UI_SIN_UPGRADE_FAIL_RESULT{67};
    static constexpr EventId<void(int32_t)> SERVER_IMPROVETRANS_FINISH{68};
    // E_SLOT_TYPE is a scoped enum, so a plain number does not convert to it implicitly. That
    // keeps the first argument from being confused with the two numbers after it.
    static constexpr EventId<void(E_SLOT_TYPE, int32_t, int32_t)> UI_CLICK_EFFECT_BRACELET_ENCHANCE{69};
    static constexpr EventId<void(int32_t)> UI_USE_RECIPE_ITEM{70};
    static constexpr EventId<void()> UI_USE_RESET_IMPROVE_SAFE{71};
    static constexpr EventId<void(bool)> UI_DAILY_MISSION_UPDATE{72};
    static constexpr EventId<void(int32_t)> UI_DAILY_MISSION_CHECK{73};
    static constexpr EventId<void()> UI_TOGGLE_SPAWN_SOUL_ANIMAL{74};
    static constexpr EventId<void()> UI_REFRESH_ANIMALINFO{75};
    static constexpr EventId<void()> UI_REFRESH_AMOUNT_EGG{76};
    static constexpr EventId<void()> UI_REFRESH_AMOUNT_SILVER{77};
    static constexpr EventId<void()> UI_REFRESH_AMOUNT_GOLD{78};
    static constexpr EventId<void()> UI_REFRESH_AMOUNT_EVENT_POINT{79};
    static constexpr EventId<void()> SERVER_R_REFRESH_JEWEL_INFO{80};
    // Both forms begin with the same type; the second adds the item.
    static constexpr EventId<void(int32_t), void(int32_t, ITEM_FACTOR)> SERVER_R_JEWEL_LEVELUP_RESULT{81};
    static constexpr EventId<void(int32_t)> UI_USE_JEWEL_LEVELUP{82};
    static constexpr EventId<void(int32_t)> UI_USE_SIEGE_RECIPE_ITEM{83};
    static constexpr EventId<void()> UI_SOUL_ANIMAL_CHANGED_OK{84};
    static constexpr EventId<void(int32_t, int32_t, bool)> UI_SELECT_CONSUME_PET_OR_ANIMAL{85};
    static constexpr EventId<void()> UI_CONSUME_PET_OR_ANIMAL_OK{86};
    static constexpr EventId<void(int32_t, int32_t)> UI_SOUL_ANIMAL_EQUIP_OPEN{87};
    static constexpr EventId<void()> UI_SOUL_ANIMAL_MERGE{88};
    static constexpr EventId<void(int32_t, int32_t)> UI_SOUL_ANIMAL_EQUIP_SELECT{89};
    static constexpr EventId<void(bool)> UI_VAGABOND_QUEST_UPDATE{90};
    // The name repeats the number, as in MSG_93_UI_ENCHANT_ITEM, so renumbering one of these means
    // renaming it too.
    static constexpr EventId<void(int32_t, int32_t, bool)> MSG_91_LIST_ITEM_CLICK{91};
    static constexpr EventId<void(E_SLOT_TYPE, int32_t, int32_t, int32_t)> UI_CLICK_EFFECT_PROTECTOR_COMPOSE{92};
    static constexpr EventId<void(int32_t, ITEM_FACTOR)> MSG_93_UI_ENCHANT_ITEM{93};
    static constexpr EventId<void()> UI_MAIL_UPDATE{94};
    // The numbering jumps here: 95 and 97 to 99 are not assigned in this table.
    static constexpr EventId<void()> UI_EVENT_MISSION_CHECK{96};
    static constexpr EventId<void()> UI_ENEMY_HP_INFO{100};
    // LEVEL_EVENT_DATA describes the click here and in the next event. The refresh with number 106
    // uses another record, LEVEL_EVENT_INFO_SHOP.
    static constexpr EventId<void(LEVEL_EVENT_DATA)> UI_CLICK_LEVEL_ACHIEVE_POINT_EXCHANGE{101};
    static constexpr EventId<void(LEVEL_EVENT_DATA)> UI_CLICK_LEVEL_ACHIEVE_SHOW_ITEM{102};
    static constexpr EventId<void(int32_t, int32_t)> UI_ENHANCE_EQUIP_MATERIAL_SLOT_SELECT{103};
    static constexpr EventId<void(int32_t, int32_t, int32_t, int32_t)> UI_ENHANCE_EQUIP_RESULT{104};
    static constexpr EventId<void(int32_t)> UI_ITEM_COMPOSE_RESULT{105};
    // Carries a whole array in one raise, so a listener must be ready for any length, including
    // none.
    static constexpr EventId<void(Array<LEVEL_EVENT_INFO_SHOP>)> UI_LEVEL_ACHIEVE_ITEM_BUY_COUNT_REFRESH{106};
    static constexpr EventId<void(ITEM_FACTOR)> UI_CLICK_SHOW_GACHA_ITEM_INFO{107};
    static constexpr EventId<void(int32_t, int32_t, bool)> UI_GOLD_SHOP_CLICK_ITEM{120};
    // Compared with UI_GOLD_SHOP_CLICK_ITEM this has a third number and also a Ref to an atlas, so
    // the two shops cannot share one listener function.
    static constexpr EventId<void(int32_t, int32_t, int32_t, bool, Ref<Atlas>)> UI_GUILD_SHOP_CLICK_ITEM{121};
    static constexpr EventId<void()> UI_LEVEL_UP_DOWN{122};
    static constexpr EventId<void()> UI_REFRESH_GuerillaShopActive{123};
    static constexpr EventId<void()> UI_REFRESH_MainMenuTwinkle{124};
    static constexpr EventId<void()> UI_REFRESH_GuerillaShopMenuTwinkle{125};
    static constexpr EventId<void()> UI_REFRESH_Guerilla_BuyLimit{126};
    static constexpr EventId<void()> UI_REFRESH_Guerilla_ProductDimmed{127};
    static constexpr EventId<void()> UI_REFRESH_TimeEventCheck{128};
    // From here to the end of the group the numbers are spread thinly: 150, 160, 200 and 300.
    static constexpr EventId<void(bool, float)> UI_ONOFF_LJUMPCOOLTIME{150};
    static constexpr EventId<void(int32_t)> UI_USE_LETTER_MIX_RECIPE_ITEM{160};
    static constexpr EventId<void()> UI_BOSS_BUFF_ICON_UPDATED{200};
    static constexpr EventId<void()> INGAME_GM_STATE_UPDATED{300};

    // Dragon combat and the soul-animal boss

    static constexpr EventId<void()> SERVER_R_DRAGON_COMBAT_REMAIN_START_TIME_MINUTE{2000};
    static constexpr EventId<void()> SERVER_R_DRAGON_COMBAT_START{2001};
    // Of the events numbered 2000 to 2007, only this one and
    // SERVER_R_DRAGON_COMBAT_OCCUPATION_PROGRESS carry a number.
    static constexpr EventId<void(int32_t)> SERVER_R_DRAGON_COMBAT_END_TIME_SECOND{2002};
    static constexpr EventId<void()> SERVER_R_DRAGON_COMBAT_OCCUPATION_START{2003};
    static constexpr EventId<void(int32_t)> SERVER_R_DRAGON_COMBAT_OCCUPATION_PROGRESS{2004};
    static constexpr EventId<void()> SERVER_R_DRAGON_COMBAT_OCCUPATION_FAIL{2005};
    static constexpr EventId<void()> SERVER_R_DRAGON_COMBAT_OCCUPATION_SUCESS{2006};
    static constexpr EventId<void()> SERVER_R_DRAGON_COMBAT_TIMEOUT_END{2007};
    static constexpr EventId<void()> SERVER_R_ANIMAL_SOUL_BOSS_IS_HERE{2030};
    static constexpr EventId<void(int32_t)> SERVER_R_ANIMAL_SOUL_BOSS_DAMAGE_CHECK{2031};
    static constexpr EventId<void()> SERVER_R_ANIMAL_SOUL_BOSS_DIE{2032};

    // Shops, stone wars, eggs and item results

    static constexpr EventId<void()> SERVER_R_SHOP_SILVERINFO_SUCCESS{2100};
    // Brings its record along, while SERVER_R_SHOP_SILVERINFO_SUCCESS before it is bare, so
    // listeners to that one must look the data up.
    static constexpr EventId<void(G_SHOP_GOLD_INFO)> SERVER_R_SHOP_GOLDINFO_SUCCESS{2101};
    static constexpr EventId<void()> SERVER_R_SHOP_GOLD_ITEM_BUY_SUCCESS{2102};
    // Differs from the gold purchase above in passing two numbers.
    static constexpr EventId<void(int32_t, int32_t)> SERVER_R_SHOP_ITEM_BUY_SUCCESS{2103};
    static constexpr EventId<void()> SERVER_R_SHOP_DUNGEON_TIME_BUY_SUCCESS{2104};
    static constexpr EventId<void()> SERVER_R_SHOP_DUNGEON_DAY_BUY_SUCCESS{2105};
    static constexpr EventId<void()> SERVER_R_SHOP_DAYGOLD_BUY_SUCCESS{2106};
    static constexpr EventId<void()> SERVER_R_SHOP_DAYGOLD_CHECK_SUCCESS{2107};
    static constexpr EventId<void()> SERVER_R_MONSTER_STONE_WAR_START{2108};
    static constexpr EventId<void()> SERVER_R_MONSTER_STONE_WAR_END{2109};
    static constexpr EventId<void()> SERVER_R_TRIBE_STONE_WAR_START{2110};
    static constexpr EventId<void()> SERVER_R_TRIBE_STONE_WAR_END{2111};
    static constexpr EventId<void()> SERVER_R_SHOP_DAYGOLD_7_BUY_SUCCESS{2112};
    static constexpr EventId<void()> SERVER_R_SHOP_DAYGOLD_7_CHECK_SUCCESS{2113};
    // The next event has exactly the same form, so a listener registered under the wrong one of
    // the two would compile all the same.
    static constexpr EventId<void(ITEM_FACTOR)> SERVER_R_OBTAIN_ANIMAL{2114};
    static constexpr EventId<void(ITEM_FACTOR)> SERVER_R_OBTAIN_ANIMAL_EXTRA{2115};
    static constexpr EventId<void()> SERVER_R_OPEN_NEW_EGG_SLOT{2116};
    static constexpr EventId<void()> SERVER_R_REFRESH_EGGINFO{2117};
    // The range jumps from 2117 to 2201 here, and again to 2210 for the item results after it.
    static constexpr EventId<void(ITEM_FACTOR)> SERVER_R_GET_GACHA_ITEM{2201};
    static constexpr EventId<void(int32_t)> SERVER_R_DOWN_GRADE_ITEM{2210};
    static constexpr EventId<void()> SERVER_R_IMPROVE_COUNT_RESET{2211};
    static constexpr EventId<void()> SERVER_R_EQUIPMENT_JEWEL_CHANGE{2212};

    // Characters

    static constexpr EventId<void(int32_t, int32_t)> SERVER_R_DELETE_AVATAR{2300};
    // Besides the two numbers it passes a complete G_AVATAR_INFO, so listeners can take the new
    // values from the argument.
    static constexpr EventId<void(int32_t, int32_t, G_AVATAR_INFO)> SERVER_R_RENAME_AVATAR{2301};
    static constexpr EventId<void(int32_t)> SERVER_R_LOOKCHANGE_AVATAR{2302};
    static constexpr EventId<void(int32_t)> SERVER_R_SELECT_LEADER_CHARACTER{2303};
    static constexpr EventId<void()> SERVER_R_REFRESH_LEADER_CHARACTER{2304};
    static constexpr EventId<void(int32_t, int32_t)> SERVER_R_TRIBE_CHANGE{2310};

    // Kicks, ranks, mail and dungeon time

    static constexpr EventId<void(std::string)> SERVER_R_USER_KICK{2400};
    // The only event of this group that hands over a record; the kick passes a string and the
    // others nothing.
    static constexpr EventId<void(G_RANK_INFO)> SERVER_R_RANK_INFO_OK{2500};
    static constexpr EventId<void()> SERVER_R_MAILINFO_OK{2550};
    static constexpr EventId<void()> SERVER_R_MAILBOX_INVENTORY_OK{2551};
    static constexpr EventId<void()> SERVER_R_PREMIUMDUNGEONTIME{2600};

    // Raids and sieges

    static constexpr EventId<void()> SERVER_NOTI_START_RAIDENTER{3000};
    static constexpr EventId<void()> SERVER_START_RAIDE{3001};
    static constexpr EventId<void()> SERVER_START_RAIDE_2{3002};
    static constexpr EventId<void()> SERVER_NOTI_END_RAIDENTER{3003};
    // Has a bare form and one with two numbers. The numbers 3004 to 3010 before it are not
    // assigned here.
    static constexpr EventId<void(), void(int32_t, int32_t)> SERVER_R_SIEGE_PRISON_STATE{3011};
    static constexpr EventId<void(int32_t)> SERVER_R_SIEGE_WAR_STATE{3012};
    static constexpr EventId<void(int32_t)> SERVER_R_SIEGE_CAPTURE_STATE{3013};
    static constexpr EventId<void(int32_t)> SERVER_R_SIEGE_CAPTURE_TIME{3014};
    static constexpr EventId<void()> SERVER_R_SIEGE_CAPTURE_FINISH{3015};
    static constexpr EventId<void()> SERVER_R_HIGH_RAID_NOTICE{3100};
    static constexpr EventId<void()> SERVER_R_HIGH_RAID_ENTER_START{3101};
    // An int32_t followed by a float: numbers convert silently between the two, so exchanged
    // arguments might not be noticed.
    static constexpr EventId<void(int32_t, float)> SERVER_R_HIGH_RAID_PLAYER_COUNT{3102};
    static constexpr EventId<void()> SERVER_R_HIGH_RAID_ENTER_END{3103};
    static constexpr EventId<void()> SERVER_R_HIGH_RAID_PLAY{3104};
    static constexpr EventId<void()> SERVER_R_HIGH_RAID_FAIL{3105};
    // The steps follow a pattern of four numbers: start, success, items and end. Step n starts at
    // 3106 + 4 * (n - 1), which gives 3110 for the second and 3114 for the third. Start and end
    // carry a number, the two between them nothing.
    static constexpr EventId<void(int32_t)> SERVER_R_HIGH_RAID_STEP1_START{3106};
    static constexpr EventId<void()> SERVER_R_HIGH_RAID_STEP1_SUCCESS{3107};
    static constexpr EventId<void()> SERVER_R_HIGH_RAID_STEP_ITEMS_SHOW{3108};
    static constexpr EventId<void(int32_t)> SERVER_R_HIGH_RAID_STEP1_END{3109};
    static constexpr EventId<void(int32_t)> SERVER_R_HIGH_RAID_STEP2_START{3110};
    static constexpr EventId<void()> SERVER_R_HIGH_RAID_STEP2_SUCCESS{3111};
    static constexpr EventId<void()> SERVER_R_HIGH_RAID_STEP2_ITEMS_SHOW{3112};
    static constexpr EventId<void(int32_t)> SERVER_R_HIGH_RAID_STEP2_END{3113};
    // The pattern is cut short for the third step: it has no end event, and 3117 already belongs
    // to the showing of the items.
    static constexpr EventId<void(int32_t)> SERVER_R_HIGH_RAID_STEP3_START{3114};
    static constexpr EventId<void()> SERVER_R_HIGH_RAID_STEP3_SUCCESS{3115};
    static constexpr EventId<void()> SERVER_R_HIGH_RAID_STEP3_ITEMS_SHOW{3116};
    static constexpr EventId<void(ITEM_FACTOR)> SERVER_R_HIGH_RAID_ITEMS_SHOW_START{3117};
    static constexpr EventId<void()> SERVER_R_HIGH_RAID_ITEMS_SHOW_END{3118};
    // All the states come in one array instead of one event for each.
    static constexpr EventId<void(Array<int32_t>)> SERVER_R_HIGH_RAID_MAP_GIMMICK_STATE{3119};
    static constexpr EventId<void(bool)> SERVER_R_HIGH_RAID_BOSS_SPECIAL_SKILL{3120};

    // Recipes, battle royal and the places of party members

    static constexpr EventId<void(int32_t, int32_t)> SERVER_R_RECIPE_COMBINE{3500};
    // Two strings and a number, whereas SERVER_R_BATTLE_ROYAL_DEAD has the number alone. They are
    // separate events and not two forms of one.
    static constexpr EventId<void(std::string, std::string, int32_t)> SERVER_R_BATTLE_ROYAL_DEAD_BY{3600};
    static constexpr EventId<void(int32_t)> SERVER_R_BATTLE_ROYAL_DEAD{3601};
    static constexpr EventId<void(BattleFieldUserBuffData)> SERVER_R_BATTLE_ROYAL_BUFF_LIST{3602};
    static constexpr EventId<void()> SERVER_R_BATTLE_ROYAL_REMAIN_COUNT{3603};
    static constexpr EventId<void(int32_t)> SERVER_R_BATTLE_ROYAL_KILL_COUNT{3604};
    static constexpr EventId<void(int32_t)> SERVER_R_BATTLE_ROYAL_USER_COUNT{3605};
    static constexpr EventId<void(std::string)> SERVER_R_BATTLE_ROYAL_WIN{3606};
    // A UI_ event in the middle of the SERVER_ ones: the prefix cannot be inferred from the range
    // of the number, nor the other way round.
    static constexpr EventId<void(int32_t, int32_t)> UI_BUFF_SLOT_REMAIN_TIME_UPDATE{3607};
    static constexpr EventId<void()> SERVER_R_BATTLE_ROYAL_SERVER_BARRIER_UPDATE{3608};
    static constexpr EventId<void()> SERVER_R_BATTLE_ROYAL_BARRIER_DATA_UPDATE{3609};
    // Passes the state as a scoped enum, so listeners get an E_BARRIER_STATE and not a bare
    // number.
    static constexpr EventId<void(E_BARRIER_STATE)> SERVER_R_BATTLE_ROYAL_BARRIER_STATE_UPDATE{3610};
    static constexpr EventId<void(int32_t)> SERVER_R_BATTLE_ROYAL_BARRIER_USER_HIT{3611};
    // This and the next event share the form of a position and a float. One function can serve
    // both, but it cannot tell from its arguments which of them was raised.
    static constexpr EventId<void(Vec3, float)> UI_MAP_NOW_BARRIER_UPDATE{3612};
    static constexpr EventId<void(Vec3, float)> UI_MAP_NEXT_BARRIER_UPDATE{3613};
    // Spelled ROYLE, like the event after it, so a text search for BATTLE_ROYAL finds neither.
    static constexpr EventId<void()> BATTLE_ROYLE_BARRIER_INFO_DATA_READY{3614};
    static constexpr EventId<void(std::string, Vec3)> SERVER_R_BATTLE_ROYLE_MEMPER_POS{3700};
    static constexpr EventId<void()> SERVER_R_SOCKET_UPDATE{3710};

    // Skill buttons, account link, guild tax and siege bidding

    static constexpr EventId<void()> SKILL_BUTTON_INDEX_RECEIVE{5000};
    // The events of this group carry no arguments, so listeners have to read the new state from
    // elsewhere.
    static constexpr EventId<void()> SERVER_SOCIAL_LINK_FINISH{5001};
    static constexpr EventId<void()> SUPER_IMPROVE_EVENT{5002};
    static constexpr EventId<void()> SERVER_GUILD_TAX_UPDATE{5500};
    static constexpr EventId<void()> SERVER_SIEGE_BIDDING_UPDATE{5501};
    static constexpr EventId<void()> SERVER_SIEGE_BIDDING_SUCCESS{5502};
    static constexpr EventId<void()> SERVER_SIEGE_BIDDING_CANCEL_SUCCESS{5503};

    // Hot keys and gacha notices

    static constexpr EventId<void(int32_t, int32_t)> SERVER_R_SETITEMHOTKEY{6000};
    static constexpr EventId<void(int32_t)> SERVER_R_UPDATEITEMHOTKEY{6001};
    // A single number, as in the update before it, while SERVER_R_SETITEMHOTKEY takes two.
    static constexpr EventId<void(int32_t)> SERVER_R_USEITEMHOTKEY{6002};
    static constexpr EventId<void(int32_t, int32_t)> SERVER_R_UPDATE_POTION_DATA{6003};
    static constexpr EventId<void(ITEM_FACTOR)> SERVER_R_ADDED_GACHA_ITEM_NOTICE{6004};
    // Takes the item of the notice above and adds two numbers, under an event number of its own.
    static constexpr EventId<void(ITEM_FACTOR, int32_t, int32_t)> SERVER_R_ADDED_GACHA_ITEM_NOTICE_INVEN_INFO{6005};

    // Market

    static constexpr EventId<void()> SERVER_R_MARKET_SEARCHRESULT{7000};
    // Numbering goes from 7000 straight to 7002; 7001 is not assigned here.
    static constexpr EventId<void(int32_t)> SERVER_R_MARKET_BUY{7002};
    static constexpr EventId<void(int32_t)> SERVER_R_MARKETCOLLECT_COMPLETE{7003};
    static constexpr EventId<void()> SERVER_R_MARKET_REGIST{7004};
    static constexpr EventId<void()> SERVER_R_MARKETCOLLECT_FAIL{7005};

    // Guild

    static constexpr EventId<void(int32_t, int32_t)> SERVER_R_GUILD_SEARCH_RESULT{8000};
    // Holds one guild record, so a search that finds several guilds takes several raises. The
    // event before it passes two numbers and no record.
    static constexpr EventId<void(G_GUILD_INFO)> SERVER_R_GUILD_SEARCH_RESULT_ITEM{8001};
    static constexpr EventId<void()> SERVER_R_GUILD_CREATE_SUCCESS{8002};
    static constexpr EventId<void(int32_t)> SERVER_R_GUILD_JOINPERMIT{8003};
    static constexpr EventId<void()> SERVER_R_GUILD_JOINPERMIT_CANCEL{8004};
    static constexpr EventId<void()> SERVER_R_GUILD_PERMIT_ANSWER{8005};
    // Two strings of the same type, so their order is a matter of agreement between raiser and
    // listener.
    static constexpr EventId<void(std::string, std::string)> SERVER_R_GUILD_CONNECT_MEMBER{8006};
    static constexpr EventId<void()> SERVER_R_GUILD_EXTEND_SUCCESS{8007};
    static constexpr EventId<void()> SERVER_R_GUILD_EXPEL_SUCCESS{8008};
    static constexpr EventId<void()> SERVER_R_GUILD_EXPEL{8009};
    static constexpr EventId<void()> SERVER_R_GUILD_SCORE{8010};
    static constexpr EventId<void()> SERVER_R_GUILD_SURRENDER{8011};
    static constexpr EventId<void()> SERVER_R_GUILD_WAR_DECLARE_SUCCESS{8012};
    static constexpr EventId<void()> SERVER_R_OTHER_GUILD_SURRENDER{8013};
    static constexpr EventId<void()> SERVER_R_GUILD_WAR_ACCEPT{8014};
    static constexpr EventId<void()> SERVER_R_OTHER_GUILD_WAR_ACCEPT{8015};
    static constexpr EventId<void()> SERVER_R_GUILD_WAR_BE_DECLARED{8016};
    static constexpr EventId<void()> SERVER_R_GUILD_CHANGE_WAR_POINT{8017};
    static constexpr EventId<void()> SERVER_R_GUILD_SHOP_INFO{8018};
    // Follows 8018 with 8020; 8019 is not assigned here.
    static constexpr EventId<void()> SERVER_R_GUILD_CONTRIBUTION_SUCCESS{8020};
    static constexpr EventId<void()> SERVER_R_GUILD_CONTRIBUTION_INFO{8021};
    static constexpr EventId<void()> SERVER_R_GUILD_MONEY_SAFE_INFO{8022};
    static constexpr EventId<void()> SERVER_R_GUILD_MEMBER_ROLE_SUCCESS{8023};
    static constexpr EventId<void()> SERVER_R_GUILD_MEMBER_POWER_SUCCESS{8024};
    static constexpr EventId<void()> SERVER_R_GUILD_MEMBER_CALLNAME_SUCCESS{8025};
    static constexpr EventId<void()> SERVER_R_GUILD_MEMBER_CALLNAME_FAIL{8026};
    // Two numbers here, but a bool in the next event, so the timer and its switch need separate
    // listeners.
    static constexpr EventId<void(int32_t, int32_t)> SERVER_R_GUILD_RAID_REFRESH_TIMER{8027};
    static constexpr EventId<void(bool)> SERVER_R_GUILD_RAID_TIME_DISABLE{8028};
    static constexpr EventId<void()> SERVER_R_GUILD_ALLIANCE_INFO_SUCCESS{8029};
    static constexpr EventId<void()> SERVER_R_GUILD_ALLIANCE_ASK_SUCCESS{8030};
    static constexpr EventId<void()> SERVER_R_GUILD_ALLIANCE_CANCEL_SUCCESS{8031};
    static constexpr EventId<void()> SERVER_R_GUILD_ALLIANCE_ACCEPT_SUCCESS{8032};
    static constexpr EventId<void()> SERVER_R_GUILD_ALLIANCE_NOT_ACCEPT_SUCCESS{8033};
    static constexpr EventId<void()> SERVER_R_GUILD_ALLIANCE_BREAK_SUCCESS{8034};
    static constexpr EventId<void()> SERVER_R_GUILD_MASTER_DELEGATION_SUCCESS{8035};
    // The only event from 8029 to 8042 that carries an argument; the others around it are bare.
    static constexpr EventId<void(int32_t)> SERVER_R_GUILD_GUILD_SUMMON_ASK{8036};
    static constexpr EventId<void()> SERVER_R_GUILD_MEMBER_SUCCESS{8037};
    static constexpr EventId<void()> SERVER_R_GUILD_SIEGE_REWARD_GOLD_SUCCESS{8038};
    static constexpr EventId<void()> SERVER_R_GUILD_SIEGE_REWARD_SELECTED_MEMBER_GOLD_ADD{8039};
    static constexpr EventId<void()> SERVER_R_GUILD_SIEGE_REWARD_SELECTED_MEMBER_GOLD_REDUCE{8040};
    static constexpr EventId<void()> SERVER_R_GUILD_SIEGE_REWARD_SELECTED_MEMBER{8041};
    static constexpr EventId<void()> SERVER_R_GUILD_MARK_CHANGE{8042};

    // Level combat

    static constexpr EventId<void()> SERVER_R_LEVEL_COMBAT_REMAIN_START_TIME_MINUTE{9000};
    // Start, end time and points each pass one number, while the end of the combat passes two.
    static constexpr EventId<void(int32_t)> SERVER_R_LEVEL_COMBAT_START{9001};
    static constexpr EventId<void(int32_t)> SERVER_R_LEVEL_COMBAT_END_TIME_SECOND{9002};
    static constexpr EventId<void(int32_t)> SERVER_R_LEVEL_COMBAT_POINT{9003};
    static constexpr EventId<void(int32_t, int32_t)> SERVER_R_LEVEL_COMBAT_END{9004};
    static constexpr EventId<void()> SERVER_T_ZONE{9005};
    static constexpr EventId<void()> SERVER_R_CHANGE_NOTICE_INFO{9006};

    // Castle

    static constexpr EventId<void(int32_t, CastleShopItemInfo, bool, Ref<Atlas>)> UI_CASTLE_SHOP_CLICK_ITEM{10000};
    static constexpr EventId<void()> UI_CASTLE_UPDATE{10001};
    // Has a number of its own instead of being a second form of UI_CASTLE_UPDATE, so whoever wants
    // to hear of both must listen to both.
    static constexpr EventId<void(bool)> UI_CASTLE_UPDATE_BY_TOGGLE{10002};

    // The connection

    /// Nothing is waited for any longer: whoever has covered itself until a reply takes input again.
    static constexpr EventId<void()> SERVER_NO_REPLY{11000};
};
