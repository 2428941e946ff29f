/*
 * Tries the ways of changing, combining or exchanging a piece of gear, and reports those that
 * leave its owner with less than before although nothing had named the loss. For each grade of a
 * piece, WaysFor collects what every way takes and the request that sets it off. WhatGetsWorse
 * then fills the bag, measures a Worth, sends the request and compares the alike pieces that are
 * left. All of it works on the one character of the zone, so BeOf must dress him before anything
 * is measured, and Lay renews bag and money before every attempt. The last test looks only at the
 * data of the sets.
 */
#include "core/E_STAT_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDLocalization.h"
#include "data/EXCHANGE_DATA.h"
#include "data/ITEM_COMPOSE_INFO.h"
#include "data/ITEM_DATA.h"
#include "data/ITEM_ENCHANT_DATA.h"
#include "data/ITEM_ENHANCED_INFO.h"
#include "data/ITEM_IMPROVE_TRANS_DATA.h"
#include "data/ITEM_PRODUCT_INFO_RES.h"
#include "data/ITEM_SET_DATA.h"
#include "data/RECIPE_INFO.h"
#include "engine/base/Text.h"
#include "rules/EquipmentSlots.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemAbilities.h"
#include "rules/ItemKinds.h"
#include "rules/ItemUse.h"
#include "rules/ItemWorth.h"
#include "rules/RidingAnimals.h"
#include "rules/SinItems.h"
#include "rules/UpgradeCosts.h"
#include "rules/UpgradeEligibility.h"
#include "rules/UpgradeMaterials.h"
#include "rules/Wearing.h"
#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Wearing.h"

#include <functional>

using namespace testworld;
using namespace UtilitySetting;

namespace {

/// What somebody has of a piece. What a way may cost is named from one of these on.
enum Fact { Itself, Enhancement, Mark, Jewels, Smelting, Abilities, Count = 14 };
// In the order of the places in Worth. From Abilities, 5, on they run in step with Stats: "attack"
// belongs to Stats[0] and "mana", at 13, to Stats[8].
constexpr const char* Facts[Count] = {"piece",
                                      "enhancement",
                                      "mark of transcendence",
                                      "jewels",
                                      "smelting",
                                      "attack",
                                      "defence",
                                      "accuracy",
                                      "evasion",
                                      "elemental power",
                                      "elemental defence",
                                      "critical blows",
                                      "life",
                                      "mana"};
using Worth = std::array<int32_t, Count>;

using Stat = int32_t (S03_DATA_OBJECT::*)(const G_AVATAR_INFO&, const G_OBJECT_FOR_AVATAR&) const;
// The size is fixed at 14 - 5 = 9. With an entry too few this would still compile, but leave a
// null member pointer for WorthOf to call.
constexpr Stat Stats[Count - Abilities] = {&S03_DATA_OBJECT::GET_ATTACK_POWER_WITH_MY_CHARACTER,
                                           &S03_DATA_OBJECT::GET_DEFENSE_POWER_WITH_MY_CHARACTER,
                                           &S03_DATA_OBJECT::GET_ATTACK_SUCCESS_WITH_MY_CHARACTER,
                                           &S03_DATA_OBJECT::GET_ATTACK_BLOCK_WITH_MY_CHARACTER,
                                           &S03_DATA_OBJECT::GET_ELEMENT_ATTACK_POWER_WITH_MY_CHARACTER,
                                           &S03_DATA_OBJECT::GET_ELEMENT_DEFENSE_POWER_WITH_MY_CHARACTER,
                                           &S03_DATA_OBJECT::GET_CRITICAL_WITH_MY_CHARACTER,
                                           &S03_DATA_OBJECT::GET_LIFE_WITH_MY_CHARACTER,
                                           &S03_DATA_OBJECT::GET_MANA_WITH_MY_CHARACTER};

/// A way to make something of the piece that lies in the first place of the bag.
struct Way {
    // Also the key under which successes are tallied. Ways that share a name, such as all that
    // enchant, need to work only once between them.
    std::string name;
    std::vector<std::pair<int32_t, int32_t>> takes; // besides: items, and how many
    // Looks for its materials when it is called, not when it is made, because Lay fills the bag
    // only in between.
    std::function<void()> press;
    // Losses compares just the facts below this one. Count, 14, names nothing, so all must be
    // kept; Smelting, 4, lets smelting and abilities fall, but neither enhancement nor jewels;
    // Itself, 0, allows even the piece to vanish.
    int32_t names = Count; // from this fact on its page, or a question, says before what may become less
    int32_t place = 1;     // of the first thing that it takes
};

/// Tries every way with every piece, however much was put into it.
class NothingGetsWorseTest : public ZoneGuest {
protected:
    // Slot is where the piece lies. Purse is what both kinds of money are set to before an
    // attempt, so HasPaid takes anything below it for a payment.
    static constexpr int32_t Slot = 0, Purse = 100000000;
    using Ways = std::vector<Way>;

    NothingGetsWorseTest() {
        VDLocalization::RESetup();
        Data().LoadCommonCsvData();
        Data().LOAD_ITEM_PRODUCT_INFO_RES_FROM_CSV();
        Data().LOAD_ITEM_PRODUCT_INFO_RATE_FROM_CSV();
    }

    /// All that he wears besides is of the highest set.
    void BeOf(int32_t tribe) {
        // Place and item. Only the one in place 5 depends on the tribe: for tribe 2 it is 10103 +
        // 2000 = 12103.
        const std::pair<int32_t, int32_t> worn[] = {
            {0, 1012},  {2, 20103}, {3, 20403}, {4, 20203}, {5, 10103 + 1000 * tribe},
            {6, 20303}, {7, 2611},  {8, 20503}};
        Come(tribe - 1);
        own.mLevel = 169;
        own.mInventoryInfoSize = own.mInventoryInfo.Length();
        // Whatever the character brought along is cleared, so that his abilities come from the
        // list above and the piece being measured.
        for (engine::Array<ITEM_FACTOR>* items : {&own.mInventoryInfo, &own.mEquipInfo, &own.mEquipInfo_2})
            for (ITEM_FACTOR& slot : *items)
                slot.Initialize();
        for (const auto& [slot, item] : worn)
            own.mEquipInfo[slot] = Item(item);
        Global().mG_AVATAR_INFO[0] = own;
    }

    // What somebody has

    /// Where it gives what it gives: a piece of gear in its animal, a pet's jewel in its pet.
    std::pair<ITEM_FACTOR*, ITEM_FACTOR> Worn(const ITEM_FACTOR& item) {
        // Returns the place to fill and what to put there. Gear goes into its own slot as it is.
        // Anything else changes a copy of its bearer, so the pet or animal that is worn stays
        // untouched until WorthOf swaps the two.
        constexpr int32_t pet = 0, animal = 7, helmets = 40;
        if (const int32_t slot = GetItemEquipmentSlotIndex(item.mIndex); slot >= 0)
            return {&WornIn(own, slot), item};
        ITEM_FACTOR* const bearer = &own.mEquipInfo[IsValidSoulAnimalEquip(item.mIndex) ? animal : pet];
        ITEM_FACTOR with = CopyOf(*bearer);
        // An animal's gear goes into the socket given by its type less 40, so 41 means socket 1. A
        // pet's jewel puts its own number into socket 0 and brings its sockets 1 to 4 along.
        if (IsValidSoulAnimalEquip(item.mIndex))
            with.mSocketInfo[ITEM_EXTENSIONS::Get_TypeInfo2(item) - helmets] = item.mIndex;
        else
            with.mSocketInfo = {item.mIndex, item.mSocketInfo[1], item.mSocketInfo[2], item.mSocketInfo[3],
                                item.mSocketInfo[4]};
        return {bearer, with};
    }
    Worth WorthOf(const ITEM_FACTOR& item) {
        // The first fact is 1 for any piece, so Losses can't report it; a missing piece shows as "
        // gone" instead. Socket 4 counts as a mark only on what is worn itself.
        Worth worth = {1, item.mImprove, HowWorn(item.mIndex) != WornAs::NotWorn && item.mSocketInfo[4] != 0,
                       CountJewels(), item.mMelt};
        const auto [place, worn] = Worn(item);
        // The piece is worn just while the nine abilities are read. What was there has to come
        // back, or the next piece would be measured with the wrong gear around it.
        const ITEM_FACTOR before = std::exchange(*place, worn);
        for (int32_t stat = Abilities; stat < Count; ++stat)
            worth[size_t(stat)] = (Data().*Stats[stat - Abilities])(own, zone.own);
        *place = before;
        return worth;
    }
    // Counts loose jewels and fitted ones alike, over the whole bag. Fitting one of 3 loose jewels
    // leaves 2 + 1 = 3, so moving a jewel is no loss, but destroying it is.
    int32_t CountJewels() const {
        int32_t jewels = 0;
        for (const ITEM_FACTOR& item : own.mInventoryInfo) {
            jewels += Check_Jewel(item.mIndex) ? item.mDuplication : 0;
            for (int32_t socket = 0; socket < GET_JEWEL_INSTALL_LIMIT(item.mIndex); ++socket)
                jewels += Check_Jewel(item.mSocketInfo[socket]);
        }
        return jewels;
    }

    // The ways

    int32_t SlotWith(int32_t item) const {
        // Begins behind Slot, so that a material with the same number as the piece is found and
        // not the piece itself. Gives -1 if there is none.
        const auto& bag = own.mInventoryInfo;
        const auto found = std::ranges::find(bag.begin() + Slot + 1, bag.end(), item, &ITEM_FACTOR::mIndex);
        return found == bag.end() ? -1 : int32_t(found - bag.begin());
    }
    /// One of it in each place of the request.
    void AskWith(int32_t id, int32_t item, int32_t places) {
        engine::Array<int32_t> slots(places);
        // Every place names the same slot: ten stones are asked for by repeating the slot of their
        // stack ten times.
        std::ranges::fill(slots, SlotWith(item));
        Ask(id, -1, Slot, slots);
    }
    void Use(int32_t first, int32_t second, int32_t third = -1) { Ask(21, first, second, third); }

    // Has to be called anew for each grade, since what a way takes can depend on the state of the
    // piece, as the stone for enhancing does.
    Ways WaysFor(const ITEM_FACTOR& thing) {
        Ways ways;
        AddUpgrades(ways, thing);
        AddTransfers(ways, thing);
        AddRecipes(ways, thing);
        AddProducts(ways, thing);
        AddExchanges(ways, thing);
        return ways;
    }
    void AddUpgrades(Ways& ways, const ITEM_FACTOR& thing);
    void AddTransfers(Ways& ways, const ITEM_FACTOR& thing);
    using Materials = std::vector<std::pair<std::vector<int32_t>, int32_t>>; // what serves, and how much it takes
    static void AddMaking(Ways& ways, const ITEM_FACTOR& thing, const std::string& name, const Materials& materials,
                          const std::function<void()>& press);
    void AddRecipes(Ways& ways, const ITEM_FACTOR& thing);
    void AddProducts(Ways& ways, const ITEM_FACTOR& thing);
    void AddExchanges(Ways& ways, const ITEM_FACTOR& thing);

    // Trying them

    static bool IsGear(int32_t item) {
        // The same three sorts that Worn tells apart. Another sort let in here would be treated
        // there as a pet's jewel.
        return HowWorn(item) != WornAs::NotWorn || IsValidSoulAnimalEquip(item) || Check_CanPetJewelEquipableItem(item);
    }
    static std::vector<ITEM_FACTOR> Grades(int32_t item);
    void Lay(const ITEM_FACTOR& thing, const Way& way);
    /// Whether it has taken anything.
    bool HasPaid(const Way& way) const {
        return own.mInventorySilverMoney < Purse || own.mGoldMoney < Purse ||
               std::ranges::any_of(way.takes, [&](const auto& taken) { return CountOf(taken.first) < taken.second; });
    }
    int32_t CountOf(int32_t item) const {
        int32_t count = 0;
        for (const ITEM_FACTOR& held : own.mInventoryInfo)
            count += held.mIndex == item ? held.mDuplication : 0;
        return count;
    }
    std::string WhatGetsWorse(const ITEM_FACTOR& thing, const Way& way);

    G_AVATAR_INFO& own = zone.character;
    bool hasWorked = false; // the last one: something was used up
};

void NothingGetsWorseTest::AddUpgrades(Ways& ways, const ITEM_FACTOR& thing) {
    constexpr int32_t iron = 1019, steel = 1021, jade = 1025, smeltingStone = 1048, descent = 1115, charm = 1127,
                      ball = 1515, whetstone = 2060, beyond = 2109, coat = 6001, inBag = -2, enchant = -11;
    // Iron as long as the piece, enhanced as it is, asks for any of it; otherwise steel.
    const int32_t stone = get_RequireStoneAmount(thing, iron) > 0 ? iron : steel;
    // Offered to every piece, whether it suits or not; HasPaid tells afterwards if anything was
    // used up. Whetting names everything, lowering names smelting and abilities, and combining
    // costumes or taking out a jewel names only abilities. A jewel taken out must therefore turn
    // up in the bag. The others name nothing.
    ways.insert(ways.end(),
                {{"enhance", {{stone, 10}}, [=, this] { AskWith(32, stone, 10); }},
                 {"raise", {{jade, 4}}, [=, this] { AskWith(33, jade, 4); }},
                 {"lower", {{descent, 1}}, [=, this] { AskWith(85, descent, 4); }, Smelting},
                 {"smelt", {{smeltingStone, 1}}, [=, this] { AskWith(34, smeltingStone, 1); }},
                 {"new attempts", {{charm, 1}}, [=, this] { Use(SlotWith(charm), Slot); }},
                 {"next tier", {{ball, 2}}, [this] { Use(Slot, -1); }},
                 {"transcend", {{beyond, 1}, {ball, 1}}, [=, this] { Use(SlotWith(beyond), SlotWith(ball), Slot); }},
                 {"whet", {{whetstone, 1}}, [=, this] { Ask(119, inBag, Slot, SlotWith(whetstone)); }, Itself},
                 {"combine costumes",
                  {{coat, 1}},
                  [=, this] {
                      // Lay puts down a plain coat, so its option has to be written here, just
                      // before the request.
                      own.mInventoryInfo[SlotWith(coat)].mExperience = 10000; // one option
                      Use(Slot, SlotWith(coat));
                  },
                  Abilities},
                 {"take a jewel out", {}, [this] { Ask(35, -1, Slot, 0); }, Abilities}});
    for (const int32_t jewel : {40102, 40302, 40802})
        ways.push_back({"fit a jewel", {{jewel, 1}}, [=, this] { AskWith(34, jewel, 1); }});
    // Not every piece has a row, hence the pointer. Where a material's mFailItem1 is -1, the loss
    // of the piece counts as named; with any other value nothing may get worse.
    if (const ITEM_ENCHANT_DATA* const row = Data().mITEM_ENCHANT_DATA.Find(thing.mIndex))
        for (const int32_t material : row->GetMaterials())
            ways.push_back({"enchant",
                            {{material, 1}},
                            [=, this] { Use(enchant, Slot, SlotWith(material)); },
                            row->enchantMaterialData.Get(material).mFailItem1 == -1 ? Itself : Count});
    // Each material of a matching recipe is a way of its own. Only one without isProteced counts
    // as naming the loss of the piece.
    for (const auto& [number, recipe] : Data().mITEM_ENHANCED_INFO)
        if (recipe.mEnchantItemIndex == thing.mIndex)
            for (const auto& [material, row] : recipe.dicResourceItemInfo)
                ways.push_back({"reinforce",
                                {{material, row.resourceItemCost}},
                                [=, this, with = material] { Ask(126, Slot, SlotWith(with)); },
                                row.isProteced ? Count : Itself});
}

/// Wherever the heir lies. Dragon balls lie beside it, which are not offered.
void NothingGetsWorseTest::AddTransfers(Ways& ways, const ITEM_FACTOR& thing) {
    constexpr int32_t ball = 1515;
    // One way for every place from 2 to the end of the bag. Lay starts at place - 1, where the
    // three balls share a single place, and so the heir comes to lie exactly at place: for 2, the
    // balls lie in 1 and the heir in 2. Place 0 holds the piece. An heir of 0 is an empty entry.
    for (const int32_t heir : Data().mIMPROVE_TRANS_INFO.Get(thing.mIndex).mTransitem)
        for (int32_t place = 2; heir != 0 && place < own.mInventoryInfo.Length(); ++place)
            ways.push_back({"transfer", {{ball, 3}, {heir, 1}}, [=, this] { Use(Slot, place); }, Count, place - 1});
}

/// Whatever else goes in is plain.
void NothingGetsWorseTest::AddMaking(Ways& ways, const ITEM_FACTOR& thing, const std::string& name,
                                     const Materials& materials, const std::function<void()>& press) {
    // The piece counts as one of the materials that it can serve as: where 3 are needed, 2 more
    // are laid, and where 1 is needed, none. Of several accepted items the first is laid, so no
    // list may be empty. A making that has no use for the piece is dropped.
    Way way{name, {}, press};
    bool serves = false;
    for (const auto& [accepted, amount] : materials) {
        const bool isThing = std::ranges::count(accepted, thing.mIndex) > 0;
        way.takes.emplace_back(accepted[0], amount - isThing);
        serves = serves || isThing;
    }
    if (serves)
        ways.push_back(way);
}

void NothingGetsWorseTest::AddRecipes(Ways& ways, const ITEM_FACTOR& thing) {
    constexpr int32_t compose = -10;
    for (const auto& [number, recipe] : Data().GetItemComposeInfo())
        if (recipe.mRes_1 == thing.mIndex)
            ways.push_back({"compose", {{recipe.mRes_2, recipe.mRes_2Count}}, [=, this, with = recipe.mRes_2] {
                                Use(compose, Slot, SlotWith(with));
                            }});
    for (const auto& [number, recipe] : Data().mRECIPE_INFO) {
        // The recipe's number is also that of the item that has to lie in the bag, so it goes
        // first among the materials. Places holding 0 are unused.
        Materials materials = {{{number}, 1}};
        for (int32_t place = 0; place < recipe.mRecipeRes.Length(); ++place)
            if (recipe.mRecipeRes[place] != 0)
                materials.emplace_back(AcceptedItems(recipe, place), recipe.mRecipeResCount[place]);
        AddMaking(ways, thing, "recipe " + std::to_string(number), materials,
                  [=, this, plan = number] { Use(SlotWith(plan), Slot); });
    }
}

void NothingGetsWorseTest::AddProducts(Ways& ways, const ITEM_FACTOR& thing) {
    // The table has one row for each material, so the rows are first gathered by product.
    // Otherwise each would look like a product made of a single thing.
    std::map<int32_t, Materials> products;
    for (const ITEM_PRODUCT_INFO_RES& material : Data().GetItemProductInfoRes())
        products[material.mProduct_Index].push_back({{material.mRes_Index}, material.mRes_Count});
    for (const auto& [number, materials] : products)
        AddMaking(ways, thing, "product " + std::to_string(number), materials,
                  [=, this, product = number] { Ask(131, product, 1); });
}

/// Those that give something else for a thing name what they take.
void NothingGetsWorseTest::AddExchanges(Ways& ways, const ITEM_FACTOR& thing) {
    for (const auto& [number, exchange] : Data().mEXCHANGE_DATA) {
        // An exchange for something worn elsewhere leaves no alike piece behind and would be
        // reported as gone.
        if (HowWorn(exchange.mResultItemIndex) != HowWorn(thing.mIndex) || IsCompanion(thing.mIndex))
            continue;
        Materials materials;
        for (const EXCHANGE_MATERIAL_INFO& material : exchange.mMaterialInfo)
            materials.emplace_back(material.mMaterial_Duplicate_Index, material.mMaterialNeedAmount);
        AddMaking(ways, thing, "exchange " + std::to_string(number), materials, [this, &exchange = exchange] {
            // The slots are looked up when the request is sent, with the bag filled. The exchange
            // is held by reference, which refers to the loaded data and not to the loop.
            Use(SlotsToGive(exchange.mMaterialInfo[0], own)[0], exchange.mExchangeIndex);
        });
    }
}

/// As bought, as somebody has it who keeps it up, and with as much as anybody can have: with jewels and without.
std::vector<ITEM_FACTOR> NothingGetsWorseTest::Grades(int32_t item) {
    std::vector<ITEM_FACTOR> grades = {Item(item)};
    // The grade of 33 goes without jewels and gets the mark if Check_3SinItem allows it; the other
    // three carry jewels but no mark. Pieces that can't be enhanced keep 0, yet get the rest.
    for (const int32_t improve : {9, 33, 45, MAX_LIMIT_IMPROVE}) {
        // The reference holds only until the next emplace_back, which may move the grades, so each
        // is finished within its round.
        ITEM_FACTOR& grade = grades.emplace_back(Item(item));
        if (CanImprove(grade) && HowWorn(item) != WornAs::NotWorn)
            grade.mImprove = improve;
        grade.mMelt = Get_MeltLimit(item, improve);
        grade.mExperience = ITEM_EXTENSIONS::Check_IsCostume(item) ? 100000000 : 0; // another option
        // Of the jewels that fit a socket, the last one tried stays.
        for (int32_t socket = 0; socket < GET_JEWEL_INSTALL_LIMIT(item); ++socket)
            for (const int32_t jewel : {40102, 40302, 40802})
                if (improve != 33 && FitsSocket(jewel, item, socket))
                    grade.mSocketInfo[socket] = jewel;
        // Written after the jewels, so that socket 4 holds 1 or 0 whatever the loop has put there.
        grade.mSocketInfo[4] = improve == 33 && Check_3SinItem(grade);
        grade.mImproveSafeNum = improve == 45 ? 9 : 0; // he has used up all attempts
    }
    return grades;
}

void NothingGetsWorseTest::Lay(const ITEM_FACTOR& thing, const Way& way) {
    for (ITEM_FACTOR& place : own.mInventoryInfo)
        if (place.mIndex != 0)
            place.Initialize();
    // A copy, because the same grade is laid again for the next way and mustn't carry changes from
    // this one.
    own.mInventoryInfo[Slot] = CopyOf(thing);
    // What can be stacked takes one place with the whole amount, anything else one place for each:
    // 3 of the latter fill three places in a row. An amount of 0 lays nothing. The loop counts
    // down by mDuplication, so what Item returns must have at least 1.
    int32_t slot = way.place;
    for (const auto& [item, amount] : way.takes)
        for (int32_t left = amount; left > 0; left -= own.mInventoryInfo[slot++].mDuplication)
            own.mInventoryInfo[slot] = Item(item, isDuplication(item) ? amount : 1);
    own.mInventorySilverMoney = own.mGoldMoney = Purse;
}

// Compares where they are worn and not their numbers, since a way may turn the piece into another
// one that serves the same purpose. Things not worn themselves must agree in their second type.
bool AreAlike(const ITEM_FACTOR& one, const ITEM_FACTOR& other) {
    const WornAs worn = HowWorn(one.mIndex);
    return worn == HowWorn(other.mIndex) &&
           (worn != WornAs::NotWorn || ITEM_EXTENSIONS::Get_TypeInfo2(one) == ITEM_EXTENSIONS::Get_TypeInfo2(other));
}

// Empty if nothing fell. Each loss begins with a space, so the text can be put right behind a
// piece's name.
std::string Losses(const Worth& before, const Worth& now, int32_t named) {
    std::string losses;
    for (int32_t fact = 0; fact < named; ++fact)
        if (now[size_t(fact)] < before[size_t(fact)])
            losses += engine::Format(" {0} {1} to {2}", Facts[fact], before[size_t(fact)], now[size_t(fact)]);
    return losses;
}

/// Nothing, if he has one afterwards that is as good in all that was not named.
std::string NothingGetsWorseTest::WhatGetsWorse(const ITEM_FACTOR& thing, const Way& way) {
    Lay(thing, way);
    // Measured after Lay, because jewels among the materials count as his too; fitting one would
    // otherwise look like a gain.
    const Worth before = WorthOf(thing);
    way.press();
    hasWorked = HasPaid(way);
    zone.news.clear();
    // Stays as it is if no alike piece is left. Otherwise one piece without losses settles it,
    // wherever it lies, so after a transfer the heir may make up for the old piece. If all have
    // lost something, the last one is reported.
    std::string worse = way.names == Itself ? "" : " gone";
    for (const ITEM_FACTOR& now : own.mInventoryInfo)
        if (now.mIndex != 0 && AreAlike(now, thing))
            if (worse = Losses(before, WorthOf(now), way.names); worse.empty())
                return "";
    return worse;
}

TEST_F(NothingGetsWorseTest, UnlessSomebodyIsAsked) {
    std::map<std::string, std::string> cells; // those that break the rule, with the plainest grade that does
    std::map<std::string, int> worked;
    for (const auto& [number, item] : Data().mITEM_INFO) {
        if (!IsGear(number))
            continue;
        // Turns the item's entry into a tribe: 2, 3 and 4 become 1, 2 and 3, and a 1 is raised
        // from 0 to 1.
        BeOf(std::clamp(item.mEquipInfo[0] - 1, 1, 3));
        for (const ITEM_FACTOR& thing : Grades(number))
            for (const Way& way : WaysFor(thing))
                for (const int32_t luck : {0, 100}) {
                    // Both ends of luck are tried, so that failures are examined as well as
                    // successes.
                    zone.luck = luck;
                    const std::string worse = WhatGetsWorse(thing, way);
                    // Adds 0 or 1, but makes the entry in either case. A way that used nothing up
                    // thus remains with 0 and fails in the last loop.
                    worked[way.name] += hasWorked;
                    // Only the first finding for a cell is kept. As Grades begins with the piece
                    // as bought, that is the plainest.
                    if (!worse.empty())
                        cells.try_emplace(std::to_string(number) + ", " + way.name + (luck > 0 ? "" : " in vain"),
                                          NameWithAllInIt(thing) + worse);
                }
    }
    for (const auto& [cell, worse] : cells)
        ADD_FAILURE() << cell << ": " << worse;
    for (const auto& [way, times] : worked)
        EXPECT_GT(times, 0) << way << " was never tried in earnest";
}

TEST_F(NothingGetsWorseTest, WhenAnotherPieceOfASetIsWorn) {
    // A level or a bonus that is missing counts as 0, so a positive bonus that vanishes at the
    // next level fails like one that shrinks.
    const auto valueOf = [](const ITEM_SET_DATA& set, int32_t level, E_STAT_TYPE stat) {
        const auto bonuses = set.setEffectRealStat.find(level);
        if (bonuses == set.setEffectRealStat.end())
            return 0;
        const auto found = std::ranges::find(bonuses->second, stat, &SStatContainer::statType);
        return found == bonuses->second.end() ? 0 : found->value;
    };
    // Level 0 stands for two pieces. A bonus of 10 there must be at least 10 at level 1, with
    // three. The last level has nothing to be compared with, and one whose successor has no count
    // is passed over; testing for the last level first keeps the index below Levels.
    for (const auto& [number, set] : Data().mITEM_SET_INFO)
        for (const auto& [level, bonuses] : set.setEffectRealStat)
            for (const SStatContainer& bonus : bonuses)
                EXPECT_TRUE(level + 1 == set.Levels || !set.mSetCount[level + 1] ||
                            valueOf(set, level + 1, bonus.statType) >= bonus.value)
                    << "set " << number << " with " << level + 2 << " pieces";
}

} // namespace
