/*
 * Takes the items of mITEM_INFO one by one through the sample world and holds two things against
 * each other: what the item's page promises, and what the zone answers. Hold first gives a
 * prepared player the item in a known bag slot. The worn tests then put it on and compare the
 * stats before and after with the rows of its page; the button tests open the page, send the
 * request that belongs to an offered button and read the reply with Answer. All of them work on
 * the one character in the zone, so Hold has to come before each trial, and a trial may leave that
 * character changed.
 */
#include "assets/AssetLoad.h"
#include "core/E_ITEM_TYPE.h"
#include "core/E_STAT_TYPE.h"
#include "core/N_Equip.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDLocalization.h"
#include "core/VDStringTable.h"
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

    // Texts and tables are loaded before a test body runs, since the tests walk the item table and
    // compare the wording of pages.
    ItemPromisesTest() {
        VDLocalization::RESetup();
        Data().LoadCommonCsvData();
    }

    // A reference into the zone: what Hold writes here is what the zone works with, and what a
    // request changes is seen here without asking again.
    G_AVATAR_INFO& own = zone.character;
    // Looked up anew at each call, so after a press it shows what lies in the slot then, which may
    // have another index than the item put there.
    ITEM_FACTOR& Held() { return own.mInventoryInfo[Slot]; }

    /// It belongs to somebody who may do everything with it, in plain clothes and with all that crafts take.
    void Hold(const ITEM_DATA& item, int32_t improve = 0, int32_t melt = 0) {
        constexpr int32_t highest = 158, tribes = 3;
        constexpr int32_t materials[] = {1019, 1020, 1021, 1025, 1048, 1052, 1115, 1145, 1515, 2060};
        // The first number of mEquipInfo less one is the tribe, held within 1 to 3: 3 gives tribe
        // 2, and 1 or less gives tribe 1. Come counts from 0, so tribe 2 comes as player 1.
        const int32_t tribe = std::clamp(item.mEquipInfo[0] - 1, 1, tribes);
        Come(tribe - 1);
        own.mLevel = highest;
        own.mSkillPoint = 1000;
        own.mInventorySilverMoney = 1000000000;
        own.mInventoryInfoSize = own.mInventoryInfo.Length();
        // Bag and both sets of equipment are emptied, so that nothing the sample player brought
        // along adds to his stats or is found by SlotOf in place of the materials below.
        for (engine::Array<ITEM_FACTOR>* items : {&own.mInventoryInfo, &own.mEquipInfo, &own.mEquipInfo_2})
            for (ITEM_FACTOR& slot : *items)
                slot.Initialize();
        for (int32_t row = 0; row < own.mSkillInfo.Length(0); ++row)
            own.mSkillInfo(row, 0) = own.mSkillInfo(row, 1) = 0;
        // For tribe 2 this is 23200, so slots 2, 4 and 6 get 23217, 23227 and 23237. The other
        // pieces are the same for all tribes.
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
        // Follows the item that is tried and not the piece in slot 5; whatever has no kind above 0
        // counts as 1.
        own.mWeapon = std::max(WeaponKind(item.mIndex), 1);
        own.mEquipInfo_2[3] = Item(6500);
        // Raised before each write, so the ten materials lie in slots 1 to 10, a hundred of each,
        // and slot 0 stays free for the item itself.
        int32_t place = Slot;
        for (const int32_t material : materials)
            own.mInventoryInfo[++place] = Item(material, 100);
        // What is worn comes singly, anything else as ten, so that one use does not empty the
        // slot.
        Held() = Item(item.mIndex, HowWorn(item.mIndex) == WornAs::NotWorn ? 10 : 1);
        Held().mImprove = improve;
        Held().mMelt = melt;
        // For soul animals the improve asked for is replaced by 1, and mImproveSafeDate holds
        // their hunger instead of a date. It starts at the maximum.
        if (IsKind(item.mIndex, E_ITEM_TYPE::E_SOUL_ANIMAL)) {
            Held().mImprove = 1;
            Held().mImproveSafeDate = SOUL_ANIMAL_MAX_HUNGRY;
        }
        Held().mExperience = 102001000; // grown; a costume has its options there
        Global().mG_AVATAR_INFO[0] = own;
        // The tests take any refusal for a failure, so luck must not decide.
        Steer("chance 100");
        Hear(0);
    }

    // Gives the first number of the latest message of this kind. Silence becomes -1000, which
    // differs from both codes of success the callers look for, 0 and 1.
    int32_t Answer(int32_t message) {
        const std::vector<std::string> heard = Hear(message);
        return heard.empty() ? -1000 : Number(heard.back(), 0);
    }

    // Collects the rows of the page by kind. Two rows of one kind are joined with a space, so "50"
    // and "30" become " 50 30", which Total later adds up to 80.
    static std::map<E_STAT_TYPE, std::string> Promised(const ITEM_FACTOR& item) {
        Abilities kinds;
        ListAbilities(kinds, item, false);
        std::map<E_STAT_TYPE, std::string> rows;
        for (int32_t i = 0; i < int32_t(kinds.size()); ++i)
            rows[kinds[i]] += " " + AbilityValue(item, kinds, i); // a costume may have an option twice
        return rows;
    }
};

// What they give

using Stat = int32_t (S03_DATA_OBJECT::*)(const G_AVATAR_INFO&, const G_OBJECT_FOR_AVATAR&) const;
// Ties the kinds that a page row may have to the function that reckons that stat. A stat with a
// single kind names it twice, so that both places are filled. OwnStats returns its values in the
// order of these rows, and TryOn finds them by the row's position.
constexpr struct {
    E_STAT_TYPE kinds[2]; // as pages name it
    Stat value;
    // How much of the stat makes one on the page: with 10, a gain of 50 counts as a promise of 5.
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
    // The space added at the end closes a number that stands last. A comma is passed over without
    // closing it, so "2,400" stays one number, while any other letter, such as "(" or "+", adds
    // what was gathered and begins afresh.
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
    // A promise of 2700 has a tolerance of 3 + 270, so gains from 2427 to 2973 keep it. The fixed
    // 3 is there for small values, where a tenth would be less than the rounding.
    constexpr double rounded = 3, part = 0.1;
    const double total = Total(promise), tolerance = rounded + total * part;
    // A percentage cannot be measured against a gain in points, so the stat merely has to rise.
    // Critical is left out of this, as its gain has been divided by its unit and can be compared
    // as a number.
    if (promise.ends_with('%') && kind != E11_Critical)
        return gain > 0;
    // The lower bound holds in either case; orMore lifts the upper one alone.
    return gain >= total - tolerance && (orMore || gain <= total + tolerance);
}

// Puts an item on by the request that its kind needs, and measures the wearer before and after.
class WornItemsTest : public ItemPromisesTest {
protected:
    // These are set into an animal, a pet or another piece and have no slot of their own. TryOn
    // therefore provides something to take them, and the test tries them without upgrades.
    static bool GoesIntoOthers(int32_t item) {
        return IsValidSoulAnimalEquip(item) || Check_Jewel(item) || Check_CanPetJewelEquipableItem(item);
    }

    /// Into the first piece that takes it.
    bool FitJewel() {
        // The request runs before its answer is looked at, and the first success ends the loop, so
        // the jewel goes into one piece. Smelt sends the same request 34 for a thing in the bag:
        // there the first number is -1, here the second.
        for (const int32_t piece : {2, 3, 4, 5, 6, 8})
            if (Ask(34, piece, -1, Slot); Answer(Smelted) == 0)
                return true;
        return false;
    }
    bool Wear(int32_t item) {
        // Special kinds are sorted out first, each with its own request and reply; what is left
        // over goes into an ordinary slot with request 23.
        constexpr int32_t clasp = 19, wornAnimal = -1, helmets = 40;
        if (Check_Jewel(item))
            return FitJewel();
        if (Check_CanPetJewelEquipableItem(item)) {
            Ask(123, -1, Slot, 0, true);
            return Answer(PetJewelAnswered) == 0;
        }
        if (HowWorn(item) == WornAs::WeaponCostume) {
            Ask(144, clasp, -1, Slot, 0);
            return Answer(CostumeFitted) == 0;
        }
        if (IsValidSoulAnimalEquip(item)) {
            // Types of animal gear are counted from 40, its places from 0, so type 41 goes to
            // place 1.
            Ask(118, wornAnimal, Slot, Data().GET_TYPE_INFO_2_WITH_ITEM_DATA(item) - helmets, true);
            return Answer(AnimalDressed) == 0;
        }
        // Pages and requests number the slots differently, hence the conversion.
        Ask(23, Slot, N_Equip::Utility::ConvertToEquipIndexForServer(GetItemEquipmentSlotIndex(item)));
        return Answer(PutOn) == 0;
    }

    // Both the character and his appearance in the zone go into the reckoning, so it has to be
    // called again after anything is put on.
    std::vector<int32_t> OwnStats() const {
        std::vector<int32_t> values;
        for (const auto& stat : Stats)
            values.push_back((Data().*stat.value)(own, zone.own));
        return values;
    }

    void TryOn(const ITEM_DATA& item, int32_t improve, int32_t melt) {
        constexpr int32_t pet = 0, animal = 7;
        Hold(item, improve, melt);
        // The slot is emptied before the first measurement. Otherwise the gain would be smaller by
        // what the old piece gave.
        if (const int32_t slot = GetItemEquipmentSlotIndex(item.mIndex); slot >= 0)
            WornIn(own, slot).Initialize();
        // An animal and a pet that can take things replace those from Hold, again before
        // measuring, so that what they give themselves is not counted as gain.
        if (GoesIntoOthers(item.mIndex)) {
            own.mEquipInfo[animal] = Item(2611);
            own.mEquipInfo[pet] = Item(1012);
        }
        // Read while the item still lies in the bag, since Held() looks at that slot and wearing
        // takes it away.
        const std::map<E_STAT_TYPE, std::string> promised = Promised(Held());
        const bool orMore = promised.contains(E1_Stat_Helth) || Check_CanPetJewelEquipableItem(item.mIndex);
        const std::vector<int32_t> before = OwnStats();
        EXPECT_TRUE(Wear(item.mIndex));
        const std::vector<int32_t> now = OwnStats();
        for (const auto& [kind, value] : promised) {
            const auto* stat =
                std::ranges::find_if(Stats, [&](const auto& row) { return std::ranges::count(row.kinds, kind) > 0; });
            const auto place = size_t(stat - Stats);
            // Rows whose kind is not among Stats have nothing here to be measured by and are
            // passed over. The position reckoned above is used after this check alone.
            if (stat == std::end(Stats))
                continue;
            EXPECT_PRED4(Keeps, value, kind, double(now[place] - before[place]) / stat->unit, orMore);
        }
    }
};

TEST_F(WornItemsTest, GiveWhatTheirPagesSay) {
    for (const auto& [number, item] : Data().mITEM_INFO) {
        // Upgrades are tried on what has a slot of its own; things set into others are tried at 0.
        const bool improves = CanImprove(Item(number)) && !GoesIntoOthers(number);
        if (HowWorn(number) == WornAs::NotWorn && !GoesIntoOthers(number))
            continue;
        // Upgrade and melt rise together, the melt cut to what the item allows. What cannot be
        // improved goes through the first pair and skips the other three.
        for (const auto& [improve, melt] : {std::pair(0, 0), {1, 0}, {9, 6}, {33, 24}}) {
            SCOPED_TRACE(std::to_string(number) + " +" + std::to_string(improve));
            if (improve == 0 || improves)
                TryOn(item, improve, Get_MeltLimit(number, melt));
        }
    }
}

// Buttons

using Page = UIEquipmentInfo_new;

// A button is offered when the root of all buttons is active, the object around its label is
// active, and its lock is not.
bool Offers(const Page& page, int32_t button) {
    // Found by the number of the button, so the order has to be that of the BTN_INDEX values.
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
    // Without a recipe Raise goes on to the common way with Jade.
    return nullptr;
}

// Works on a copy of the prefab, and initializes it before ShowsWith activates it for the first
// time.
Page& MakePage() {
    Page& page = *engine::Copy(AssetLoad::CreateUIPrefabLoad_NEW("ItemInfo"))->Get<Page>();
    page.Initialize(-1);
    return page;
}

/// Each press is answered with whether it has done what its button says.
class ItemButtonsTest : public ItemPromisesTest {
protected:
    // Item numbers, all among the materials that Hold lays into the bag, so SlotOf finds a stack
    // for them.
    enum Material : int32_t {
        Iron = 1019,
        Steel = 1021,
        Jade = 1025,
        SmeltingStone = 1048,
        Sand = 1052,
        Descent = 1115,
        DragonBall = 1515,
        Whetstone = 2060
    };

    // Three requests stand behind one button, chosen by the kind of item. Their codes of success
    // differ: animal gear answers 1, the other two 0.
    bool Enhance(int32_t item) {
        if (IsValidSoulAnimalEquip(item)) {
            Ask(119, -2, Slot, SlotOf(zone, Whetstone));
            return Answer(AnimalGearReinforced) == 1;
        }
        if (IsEnchantable(item)) {
            Ask(21, -11, Slot, SlotOf(zone, DragonBall));
            return Answer(ItemUsed) == 0;
        }
        // All ten places name the same stack. It is iron if the item asks for any amount of iron,
        // and steel if it asks for none.
        engine::Array<int32_t> stones(10);
        std::ranges::fill(stones, SlotOf(zone, get_RequireStoneAmount(Held(), Iron) > 0 ? Iron : Steel));
        Ask(32, -1, Slot, stones);
        return Answer(Enhanced) == 0;
    }
    // Tried in order: reinforcing, then composing by a recipe, then raising with Jade.
    bool Raise(int32_t item) {
        constexpr int32_t free = 50;
        if (EnableEnhance(item)) {
            Ask(126, Slot, SlotOf(zone, DragonBall));
            return Answer(ItemReinforced) == 1;
        }
        if (const ITEM_COMPOSE_INFO* recipe = IsComposed(item) ? RecipeOf(item) : nullptr) {
            // Hold leaves slot 50 empty, so the second material cannot land on another thing. It
            // comes in just the amount that the recipe takes.
            own.mInventoryInfo[free] = Item(recipe->mRes_2, recipe->mRes_2Count);
            Ask(21, -10, Slot, free);
            return Answer(ItemUsed) == 0;
        }
        return RaiseWith(Jade);
    }
    // The four places name one stack, which holds a hundred after Hold.
    bool RaiseWith(int32_t material) {
        const int32_t slot = SlotOf(zone, material);
        Ask(33, -1, Slot, slot, slot, slot, slot);
        return Answer(LevelRaised) == 1;
    }
    // The item number is not needed, but all presses share one signature so that they fit into the
    // table of buttons.
    bool Smelt(int32_t) {
        Ask(34, -1, Slot, SlotOf(zone, SmeltingStone));
        return Answer(Smelted) == 0;
    }
    bool Use(int32_t item) {
        // The Use button of a jewel raises it and goes by LevelRaised; it is not used up like
        // other things.
        if (Check_Jewel(item))
            return RaiseWith(RisesWithScales(item) ? DragonBall : Sand);
        Ask(21, Slot, -1, -1);
        return Answer(ItemUsed) == 0;
    }
    bool Lower(int32_t) {
        Ask(85, -1, Slot, SlotOf(zone, Descent), -1, -1, -1);
        return Answer(LevelLowered) == 1;
    }

    /// A window opens, or it takes a siege.
    static bool HasItsOwnWay(int32_t item) {
        constexpr int32_t newLook = 1116, newName = 1117;
        return item == newLook || item == newName || std::ranges::count(SiegeFlags, item) > 0 ||
               Is_SiegeCostumeItemIndex(item) || Data().mRECIPE_INFO.Has(item);
    }
    // Prepares the player anew and opens the page before it looks at the button. A press may rely
    // on that, and some callers want the preparation more than the answer.
    bool ShowsWith(int32_t button, const ITEM_DATA& item) {
        Hold(item);
        page.SetActivate(true, Page::UI_1_TYPE_INVENTORY, -1, Slot, nullptr, false);
        return Offers(page, button);
    }

    Page& page = MakePage();
    // Goes from the number of a button to its press. The sixth lock in Offers, that of the improve
    // reset, has no press here.
    const std::map<int32_t, bool (ItemButtonsTest::*)(int32_t)> buttons{
        {Page::BTN_INDEX_ENHANCE, &ItemButtonsTest::Enhance},
        {Page::BTN_INDEX_UPWARD, &ItemButtonsTest::Raise},
        {Page::BTN_INDEX_SMELT, &ItemButtonsTest::Smelt},
        {Page::BTN_INDEX_USE, &ItemButtonsTest::Use},
        {Page::BTN_INDEX_DOWNGRADE, &ItemButtonsTest::Lower}};
};

TEST_F(ItemButtonsTest, DoWhatTheySay) {
    for (const auto& [number, item] : Data().mITEM_INFO)
        for (const auto& [button, press] : buttons) {
            // Items with their own way are left out first. ShowsWith then lays the item into the
            // bag afresh for each button, so no press meets what the one before it has left.
            if (HasItsOwnWay(number) || !ShowsWith(button, item))
                continue;
            SCOPED_TRACE(std::to_string(number) + " " + page.BtnsLabel[button]->Text());
            EXPECT_TRUE((this->*press)(number));
            if (HowWorn(number) == WornAs::NotWorn)
                continue;
            // A press may turn a worn item into another one. The outcome must keep its type and
            // still suit the tribe of the player.
            const ITEM_DATA& now = Data().GET_ITEM_DATA(Held().mIndex);
            EXPECT_EQ(now.mTypeInfo[1], item.mTypeInfo[1]) << "it has become " << now.mIndex;
            EXPECT_TRUE(IsForOwnTribe(now.mIndex)) << now.mIndex;
        }
}

TEST_F(ItemButtonsTest, BelongToPagesThatCallThingsByTheirNames) {
    for (const auto& [number, item] : Data().mITEM_INFO) {
        // Called to fill the page; whether the button shows does not matter here.
        ShowsWith(Page::BTN_INDEX_USE, item);
        // Compares two truths, so it fails both when another kind bears this name and when a
        // JUNG_SWORD does not.
        EXPECT_EQ(page.ItemTypeInfo->Text() == VDStringTable::Get(100181), IsKind(number, E_ITEM_TYPE::E_JUNG_SWORD))
            << number << " is called " << page.ItemTypeInfo->Text();
        const bool hasUpgrades = page.ItemEnchantLvValueLabel->Object().Visible();
        EXPECT_TRUE(!hasUpgrades || HowWorn(number) != WornAs::NotWorn || IsValidSoulAnimalEquip(number)) << number;
        EXPECT_FALSE(hasUpgrades && IsKind(number, E_ITEM_TYPE::E_DECORATION)) << number;
    }
}

// Goes the other way round: whatever has no Use button must also do nothing when it is used.
TEST_F(ItemButtonsTest, OfferAllThatCanBeUsed) {
    constexpr int32_t elsewhere[] = {1030, 1145, 2079}; // the way home, oats, the box of the four winds
    // Hold brings a player of the highest level, who is no measure for this item.
    constexpr int32_t forLowerLevels = 1119;
    for (const auto& [number, item] : Data().mITEM_INFO) {
        const bool liesOnKeys = IsKind(number, E_ITEM_TYPE::E_POTION), goesUp = CanGoUpATier(Item(number));
        // ShowsWith stands last for a reason: when it says no, the item lies ready in the bag for
        // the request below.
        if (HowWorn(number) != WornAs::NotWorn || liesOnKeys || goesUp || number == forLowerLevels ||
            std::ranges::count(elsewhere, number) > 0 || ShowsWith(Page::BTN_INDEX_USE, item))
            continue;
        Ask(21, Slot, -1, -1);
        // Silence gives -1000 and passes as well as a refusal does.
        EXPECT_NE(Answer(ItemUsed), 0) << number << " does something, and nobody gets at it";
    }
}

} // namespace
