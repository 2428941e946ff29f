#include "assets/AssetLoad.h"
#include "core/E_ITEM_TYPE.h"
#include "core/E_STAT_TYPE.h"
#include "core/N_Equip.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDLocalization.h"
#include "data/ITEM_COMPOSE_INFO.h"
#include "data/ITEM_DATA.h"
#include "data/RECIPE_INFO.h"
#include "engine/scene/Template.h"
#include "engine/ui/Label.h"
#include "rules/AbilitiesByKind.h"
#include "rules/CastleSiege.h"
#include "rules/EquipmentSlots.h"
#include "rules/ItemKinds.h"
#include "rules/ItemUse.h"
#include "rules/RidingAnimals.h"
#include "rules/SiegeFlags.h"
#include "rules/UpgradeCosts.h"
#include "rules/UpgradeEligibility.h"
#include "rules/UpgradeMaterials.h"
#include "rules/Wearing.h"
#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Wearing.h"
#include "ui/items/info/UIEquipmentInfo_new.h"

using namespace testworld;
using namespace UtilitySetting;
using enum E_STAT_TYPE;

namespace {

/// Tries each item of the sample world, and compares what comes of it with what its page says.
class ItemPromisesTest : public ZoneGuest {
protected:
    static constexpr int32_t Slot = 0; // of the bag, where it lies

    ItemPromisesTest() {
        VDLocalization::RESetup();
        Data().LoadCommonCsvData();
    }

    G_AVATAR_INFO& own = zone.character;
    ITEM_FACTOR& Held() { return own.mInventoryInfo[Slot]; }

    /// It belongs to somebody who may do everything with it, in plain clothes and with all that crafts take.
    void Hold(const ITEM_DATA& item, int32_t improve = 0, int32_t melt = 0) {
        constexpr int32_t highest = 158, tribes = 3;
        constexpr int32_t materials[] = {1019, 1020, 1021, 1025, 1048, 1052, 1115, 1145, 1515, 2060};
        const int32_t tribe = std::clamp(item.mEquipInfo[0] - 1, 1, tribes);
        Come(tribe - 1);
        own.mLevel = highest;
        own.mSkillPoint = 1000;
        own.mInventorySilverMoney = 1000000000;
        own.mInventoryInfoSize = own.mInventoryInfo.Length();
        for (engine::Array<ITEM_FACTOR>* items : {&own.mInventoryInfo, &own.mEquipInfo, &own.mEquipInfo_2})
            for (ITEM_FACTOR& slot : *items)
                slot.Initialize();
        for (int32_t row = 0; row < own.mSkillInfo.Length(0); ++row)
            own.mSkillInfo(row, 0) = own.mSkillInfo(row, 1) = 0;
        const int32_t ofTribe = 23000 + 100 * tribe;
        for (const auto& [slot, worn] : {std::pair(0, 1002),
                                         {2, ofTribe + 17},
                                         {3, 20402},
                                         {4, ofTribe + 27},
                                         {6, ofTribe + 37},
                                         {7, 2601},
                                         {8, 20502}})
            own.mEquipInfo[slot] = Item(worn);
        own.mEquipInfo[5] = Item(10102 + 1000 * tribe);
        own.mWeapon = std::max(WeaponKind(item.mIndex), 1);
        own.mEquipInfo_2[3] = Item(6500);
        int32_t place = Slot;
        for (const int32_t material : materials)
            own.mInventoryInfo[++place] = Item(material, 100);
        Held() = Item(item.mIndex, HowWorn(item.mIndex) == WornAs::NotWorn ? 10 : 1);
        Held().mImprove = improve;
        Held().mMelt = melt;
        if (IsKind(item.mIndex, E_ITEM_TYPE::E_SOUL_ANIMAL)) {
            Held().mImprove = 1;
            Held().mImproveSafeDate = SOUL_ANIMAL_MAX_HUNGRY;
        }
        Held().mExperience = 102001000; // grown; a costume has its options there
        Global().mG_AVATAR_INFO[0] = own;
        Steer("chance 100");
        Hear(0);
    }

    int32_t Answer(int32_t message) {
        const std::vector<std::string> heard = Hear(message);
        return heard.empty() ? -1000 : Number(heard.back(), 0);
    }

    static std::map<E_STAT_TYPE, std::string> Promised(const ITEM_FACTOR& item) {
        Abilities kinds;
        ListAbilities(kinds, item, false);
        std::map<E_STAT_TYPE, std::string> rows;
        for (int32_t i = 0; i < int32_t(kinds.size()); ++i)
            rows[kinds[i]] += " " + AbilityValue(item, kinds, i); // a costume may have an option twice
        return rows;
    }
};

// Wearing

using Stat = int32_t (S03_DATA_OBJECT::*)(const G_AVATAR_INFO&, const G_OBJECT_FOR_AVATAR&) const;
constexpr struct {
    E_STAT_TYPE kinds[2]; // as pages name it
    Stat value;
    int32_t unit = 1;
} Stats[] = {
    {{E5_AttackPower, E5_AttackPower}, &S03_DATA_OBJECT::GET_ATTACK_POWER_WITH_MY_CHARACTER},
    {{E6_Defense, E6_Defense}, &S03_DATA_OBJECT::GET_DEFENSE_POWER_WITH_MY_CHARACTER},
    {{E7_AttackSuccess, E14_A_C_AttackSuccess}, &S03_DATA_OBJECT::GET_ATTACK_SUCCESS_WITH_MY_CHARACTER},
    {{E8_Evasion, E15_A_C_Evasion}, &S03_DATA_OBJECT::GET_ATTACK_BLOCK_WITH_MY_CHARACTER},
    {{E9_ElementalPower, E16_A_C_ElementalPower}, &S03_DATA_OBJECT::GET_ELEMENT_ATTACK_POWER_WITH_MY_CHARACTER},
    {{E10_ElementalDefense, E17_A_C_ElementalDefense}, &S03_DATA_OBJECT::GET_ELEMENT_DEFENSE_POWER_WITH_MY_CHARACTER},
    {{E11_Critical, E18_C_Critical}, &S03_DATA_OBJECT::GET_CRITICAL_WITH_MY_CHARACTER, 10},
    {{E21_C_Stamina, E12_A_C_Stamina}, &S03_DATA_OBJECT::GET_LIFE_WITH_MY_CHARACTER},
    {{E22_C_Mana, E13_A_C_Mana}, &S03_DATA_OBJECT::GET_MANA_WITH_MY_CHARACTER}};

/// "2,400 (+300)" is 2700.
double Total(const std::string& value) {
    double total = 0;
    std::string digits;
    for (const char letter : value + " ")
        if (std::isdigit(letter) || letter == '.')
            digits += letter;
        else if (letter != ',' && !digits.empty())
            total += std::stod(std::exchange(digits, ""));
    return total;
}

/// Pages reckon upgrades a little otherwise than stats. Soul animals give a part of what there is; points raise several
/// stats besides, and the better a pet, the more comes of its jewel.
bool Keeps(const std::string& promise, E_STAT_TYPE kind, double gain, bool orMore) {
    constexpr double rounded = 3, part = 0.1;
    const double total = Total(promise), tolerance = rounded + total * part;
    if (promise.ends_with('%') && kind != E11_Critical)
        return gain > 0;
    return gain >= total - tolerance && (orMore || gain <= total + tolerance);
}

TEST_F(ItemPromisesTest, WhatIsWornGivesWhatItsPageSays) {
    constexpr int32_t clasp = 19, pet = 0, jewelled = 1012, animal = 7, horse = 2611, helmets = 40;
    const auto wear = [&](int32_t item) {
        const int32_t slot = GetItemEquipmentSlotIndex(item), kind = Data().GET_TYPE_INFO_2_WITH_ITEM_DATA(item);
        if (Check_Jewel(item)) {
            for (const int32_t piece : {2, 3, 4, 5, 6, 8})
                if (Ask(34, piece, -1, Slot); Answer(Smelted) == 0)
                    return 0;
            return -1;
        }
        if (Check_CanPetJewelEquipableItem(item)) {
            Ask(123, -1, Slot, 0, true);
            return Answer(PetJewelAnswered);
        }
        if (HowWorn(item) == WornAs::WeaponCostume) {
            Ask(144, clasp, -1, Slot, 0);
            return Answer(CostumeFitted);
        }
        if (IsValidSoulAnimalEquip(item)) {
            Ask(118, -1, Slot, kind - helmets, true);
            return Answer(AnimalDressed);
        }
        Ask(23, Slot, N_Equip::Utility::ConvertToEquipIndexForServer(slot));
        return Answer(PutOn);
    };
    for (const auto& [number, item] : Data().mITEM_INFO) {
        const bool goesIntoOthers =
            IsValidSoulAnimalEquip(number) || Check_Jewel(number) || Check_CanPetJewelEquipableItem(number);
        if (HowWorn(number) == WornAs::NotWorn && !goesIntoOthers)
            continue;
        const bool improves = CanImprove(Item(number));
        for (const auto& [improve, melt] : {std::pair(0, 0), {1, 0}, {9, 6}, {33, 24}}) {
            if (improve > 0 && (!improves || goesIntoOthers))
                break;
            const bool melts = IsPossibleMelt(number, std::max(melt - 1, 0));
            Hold(item, improve, melts ? melt : 0);
            if (const int32_t slot = GetItemEquipmentSlotIndex(number); slot >= 0)
                WornIn(own, slot).Initialize();
            if (goesIntoOthers) {
                own.mEquipInfo[animal] = Item(horse);
                own.mEquipInfo[pet] = Item(jewelled);
            }
            const std::map<E_STAT_TYPE, std::string> promised = Promised(Held());
            const bool orMore = promised.contains(E1_Stat_Helth) || Check_CanPetJewelEquipableItem(number);
            std::vector<int32_t> before;
            for (const auto& stat : Stats)
                before.push_back((Data().*stat.value)(own, zone.own));
            EXPECT_EQ(wear(number), 0) << number;
            for (size_t i = 0; i < std::size(Stats); ++i) {
                const double gain = double((Data().*Stats[i].value)(own, zone.own) - before[i]) / Stats[i].unit;
                for (const auto& [kind, value] : promised)
                    if (std::ranges::count(Stats[i].kinds, kind) > 0)
                        EXPECT_TRUE(Keeps(value, kind, gain, orMore))
                            << number << " +" << improve << " smelted " << melt << ", " << int(kind) << ": " << value
                            << ", and gives " << gain;
            }
        }
    }
}

// Buttons

using Page = UIEquipmentInfo_new;

bool Offers(const Page& page, int32_t button) {
    constexpr int32_t locks[] = {Page::LOCK_INDEX_ENHANCE, Page::LOCK_INDEX_UPWARD,    Page::LOCK_INDEX_SMELT,
                                 Page::LOCK_INDEX_USE,     Page::LOCK_INDEX_DOWNGRADE, Page::LOCK_INDEX_IMPROVE_RESET};
    return page.BtnRoot->Active() && page.BtnsLabel[button]->Object().Parent()->Active() &&
           !page.BtnLock[locks[button]]->Active();
}

/// The first recipe that begins with it, with its second material beside it.
const ITEM_COMPOSE_INFO* RecipeOf(int32_t item) {
    for (const auto& [number, recipe] : Data().GetItemComposeInfo())
        if (recipe.mRes_1 == item)
            return &recipe;
    return nullptr;
}

Page& MakePage() {
    Page& page = *engine::Copy(AssetLoad::CreateUIPrefabLoad_NEW("ItemInfo"))->Get<Page>();
    page.Initialize(-1);
    return page;
}

TEST_F(ItemPromisesTest, WhatItsPageOffersIsDone) {
    constexpr int32_t iron = 1019, steel = 1021, jade = 1025, smelting = 1048, sand = 1052, descent = 1115, ball = 1515,
                      whetstone = 2060;
    Page& page = MakePage();
    const auto first = [&](int32_t item) { return SlotOf(zone, item); };
    const auto enhance = [&](int32_t item) {
        if (IsValidSoulAnimalEquip(item)) {
            Ask(119, -2, Slot, first(whetstone));
            return Answer(AnimalGearReinforced) == 1;
        }
        if (IsEnchantable(item)) {
            Ask(21, -11, Slot, first(ball));
            return Answer(ItemUsed) == 0;
        }
        const int32_t stone = first(get_RequireStoneAmount(Held(), iron) > 0 ? iron : steel);
        Ask(32, -1, Slot, stone, stone, stone, stone, stone, stone, stone, stone, stone, stone);
        return Answer(Enhanced) == 0;
    };
    const auto raise = [&](int32_t item) {
        if (EnableEnhance(item)) {
            Ask(126, Slot, first(ball));
            return Answer(ItemReinforced) == 1;
        }
        if (const ITEM_COMPOSE_INFO* recipe = IsComposed(item) ? RecipeOf(item) : nullptr) {
            own.mInventoryInfo[50] = Item(recipe->mRes_2, recipe->mRes_2Count);
            Ask(21, -10, Slot, 50);
            return Answer(ItemUsed) == 0;
        }
        const int32_t stone = first(jade);
        Ask(33, -1, Slot, stone, stone, stone, stone);
        return Answer(LevelRaised) == 1;
    };
    const auto use = [&](int32_t item) {
        if (!Check_JewelType(Data().GET_TYPE_INFO_2_WITH_ITEM_DATA(item))) {
            Ask(21, Slot, -1, -1);
            return Answer(ItemUsed) == 0;
        }
        Ask(33, -1, Slot, first(RisesWithScales(item) ? ball : sand), -1, -1, -1);
        return Answer(LevelRaised) == 1;
    };
    const auto smelt = [&](int32_t) {
        Ask(34, -1, Slot, first(smelting));
        return Answer(Smelted) == 0;
    };
    const auto lower = [&](int32_t) {
        Ask(85, -1, Slot, first(descent), -1, -1, -1);
        return Answer(LevelLowered) == 1;
    };
    const std::pair<int32_t, std::function<bool(int32_t)>> buttons[] = {{Page::BTN_INDEX_ENHANCE, enhance},
                                                                        {Page::BTN_INDEX_UPWARD, raise},
                                                                        {Page::BTN_INDEX_SMELT, smelt},
                                                                        {Page::BTN_INDEX_USE, use},
                                                                        {Page::BTN_INDEX_DOWNGRADE, lower}};
    const auto hasItsOwnWay = [](int32_t item) { // opens a window, or asks for a siege
        constexpr int32_t ofTheAccount[] = {1116, 1117};
        return std::ranges::count(ofTheAccount, item) + std::ranges::count(SiegeFlags, item) > 0 ||
               Is_SiegeCostumeItemIndex(item) || Data().mRECIPE_INFO.Has(item);
    };
    for (const auto& [number, item] : Data().mITEM_INFO)
        for (const auto& [button, press] : buttons) {
            if (hasItsOwnWay(number))
                continue;
            Hold(item);
            page.SetActivate(true, Page::UI_1_TYPE_INVENTORY, -1, Slot, nullptr, false);
            if (!Offers(page, button))
                continue;
            const std::string what = std::to_string(number) + " " + page.BtnsLabel[button]->Text();
            EXPECT_TRUE(press(number)) << what;
            if (HowWorn(number) == WornAs::NotWorn)
                continue;
            const ITEM_DATA& now = Data().GET_ITEM_DATA(Held().mIndex);
            EXPECT_EQ(now.mTypeInfo[1], item.mTypeInfo[1]) << what << " makes " << now.mIndex;
            EXPECT_TRUE(IsForOwnTribe(now.mIndex)) << what << " makes " << now.mIndex;
        }
}

TEST_F(ItemPromisesTest, WhatCanBeUsedIsOffered) {
    constexpr int32_t withButtonsOfTheirOwn[] = {1030, 1145, 2079}; // the way home, oats, the box of the four winds
    constexpr int32_t forLowerLevels[] = {1119};
    Page& page = MakePage();
    for (const auto& [number, item] : Data().mITEM_INFO) {
        const bool liesOnKeys = IsKind(number, E_ITEM_TYPE::E_POTION), goesUp = CanGoUpATier(Item(number));
        if (HowWorn(number) != WornAs::NotWorn || liesOnKeys || goesUp ||
            std::ranges::count(forLowerLevels, number) > 0 || std::ranges::count(withButtonsOfTheirOwn, number) > 0)
            continue;
        Hold(item);
        page.SetActivate(true, Page::UI_1_TYPE_INVENTORY, -1, Slot, nullptr, false);
        if (Offers(page, Page::BTN_INDEX_USE))
            continue;
        Ask(21, Slot, -1, -1);
        EXPECT_NE(Answer(ItemUsed), 0) << number << " does something, and nobody gets at it";
    }
}

} // namespace
