// The base stats, and the points that raise them.

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/Refusals.h"
#include "ui/character/stats/UIStat.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Widgets.h"

#include <numeric>

using namespace engine;
using namespace UtilitySetting;
using Own = G_AVATAR_INFO;

// Ties one base stat to its fields in the record and its widgets on the tab, by pointers to
// members, so that one set of methods serves the four stats.
struct UIStat::Base {
    int32_t Own::*ordinary, Own::*elixir, Own::*potions;
    Ref<Label> UIStat::*value, UIStat::*pending, UIStat::*drunk;
    Ref<SceneObject> UIStat::*minus, UIStat::*plus;

    int32_t Own::*Part(bool fromElixirs) const { return fromElixirs ? elixir : ordinary; }
    int32_t Sum(const G_AVATAR_INFO& character) const { return character.*ordinary + character.*elixir; }
};

// The place of a row is the number that the buttons pass to Add and TakeBack, the index into added
// and the place in the request, so a row can't be moved alone. mKi stands behind the mana labels
// and mWisdom behind the dexterity ones.
const UIStat::Base UIStat::Bases[] = {
    {&Own::mVitality, &Own::mDrugStatVitality, &Own::mLifePotion, &UIStat::LBVitality, &UIStat::LBTempVitality,
     &UIStat::Vitality_Drug, &UIStat::Btn_Minus_Vitality, &UIStat::Icon_Plus_Vitality},
    {&Own::mKi, &Own::mDrugStatKi, &Own::mManaPotion, &UIStat::LBMana, &UIStat::LBTempMana, &UIStat::Mana_Drug,
     &UIStat::Btn_Minus_Mana, &UIStat::Icon_Plus_Mana},
    {&Own::mStrength, &Own::mDrugStatStrength, &Own::mStrengthPotion, &UIStat::LBStregh, &UIStat::LBTempStregh,
     &UIStat::Strengh_Drug, &UIStat::Btn_Minus_Stregh, &UIStat::Icon_Plus_Stregh},
    {&Own::mWisdom, &Own::mDrugStatWisdom, &Own::mWisdomPotion, &UIStat::LBDex, &UIStat::LBTempDex, &UIStat::Dex_Drug,
     &UIStat::Btn_Minus_Dex, &UIStat::Icon_Plus_Dex},
};

namespace {

constexpr int32_t Steps[] = {1, 10, 50, 100};

} // namespace

int32_t UIStat::GetMaxDefaultStatPoint(int32_t tLevel) {
    struct Tier {
        int32_t last, perLevel, less;
    };
    // Each tier goes on where the one before ends: level 99 gives 5 * 99 - 4 = 491, level 100
    // gives 15 * 100 - 994 = 506. Below 1 or above 169 the limit is 0, which leaves no room in
    // Add.
    constexpr Tier tiers[] = {{99, 5, 4}, {112, 15, 994}, {145, 30, 2674}, {157, 50, 5574}, {169, 70, 8714}};
    for (const Tier& tier : tiers)
        if (tLevel >= 1 && tLevel <= tier.last)
            return tier.perLevel * tLevel - tier.less;
    return 0;
}

// Choosing

void UIStat::OnClickPlusStatPoint() {
    if (currStatPoint <= 0 && currDrugPoint <= 0)
        return;
    PlayPressSound();
    SetStep((currStatPointIndex + 1) % int32_t(std::size(Steps)));
}

void UIStat::SetStep(int32_t index) {
    currStatPointIndex = index;
    defaultPlusStatPoint = Steps[index];
    SET_LABEL(LBStatAddPoint, Format(" +{0}", defaultPlusStatPoint));
}

void UIStat::Add(int32_t stat) {
    if (Pool() <= 0)
        return Refuse(100382_text);
    PlayPressSound();
    // tempInfo holds the pending points already, so they count against the limit. At level 10 the
    // limit is 46; a stat at 40 has room for 6, and a step of 10 adds 6 if that many are left.
    const int32_t room = GetMaxDefaultStatPoint(GET_CURRENT_AVATAR().mLevel) - Bases[stat].Sum(tempInfo);
    if (room <= 0)
        return Refuse(bUseDrugPoint ? 12507_text : 12518_text);
    Change(stat, std::min({defaultPlusStatPoint, Pool(), room}));
}

void UIStat::TakeBack(int32_t stat) {
    if (added[stat] <= 0)
        return;
    PlayPressSound();
    // A step of 50 with 12 pending takes back 12, so a stat can't fall below its saved value.
    Change(stat, -std::min(defaultPlusStatPoint, added[stat]));
}

void UIStat::Change(int32_t stat, int32_t by) {
    // Comes before LoadPoints, which may switch bUseDrugPoint once the last point is taken back:
    // points must leave the part they were added to.
    tempInfo.*Bases[stat].Part(bUseDrugPoint) += by;
    added[stat] += by;
    LoadPoints();
    ShowStat(stat);
    updateAvatarAbilibyInfo();
}

void UIStat::SpreadOver(const G_AVATAR_INFO& saved) {
    // Starts over from the saved record, so pending points are added once, however often the tab
    // is refreshed.
    tempInfo.Initialize();
    tempInfo.Assign(saved);
    for (int32_t stat = 0; stat < int32_t(std::size(Bases)); ++stat)
        tempInfo.*Bases[stat].Part(bUseDrugPoint) += added[stat];
}

int32_t UIStat::Spread() const {
    return std::accumulate(added.begin(), added.end(), 0);
}

int32_t UIStat::Unspent() const {
    // Read from the saved record, so points being spread still count here, unlike in Pool.
    const G_AVATAR_INFO& saved = GET_CURRENT_AVATAR();
    return bUseDrugPoint ? saved.mDrugStatPoint : saved.mStatPoint;
}

// Spending

void UIStat::OnClickSaveStatPoint() {
    if (Unspent() < 1)
        return Refuse(100382_text);
    PlayPressSound();
    if (Spread() == 0)
        return;
    const auto request =
        bUseDrugPoint ? &S02_NETWORK_OBJECT::T_USE_DRUG_STAT_POINT : &S02_NETWORK_OBJECT::T_USE_STAT_POINT;
    // added stays as it is until UpDataStatData finds the flag and resets. With |= a later call
    // that does not return 1 leaves an earlier request marked as waiting.
    isSpending |= (Network().*request)(added[0], added[1], added[2], added[3]) == 1;
}

// Showing

void UIStat::ShowStats() {
    for (int32_t stat = 0; stat < int32_t(std::size(Bases)); ++stat)
        ShowStat(stat);
    setDrugStat();
}

void UIStat::ShowStat(int32_t stat) {
    const Color fromElixirs{1, 0.776f, 0.008f};
    // An elixir point that is still pending colours the number too, since tempInfo holds it.
    const Base& base = Bases[stat];
    SET_LABEL(this->*base.value, Format("{0:n0}", base.Sum(tempInfo)),
              tempInfo.*base.elixir >= 1 ? fromElixirs : Colours::White);
    ShowPending(stat);
}

void UIStat::ShowPending(int32_t stat) {
    const Base& base = Bases[stat];
    const bool pending = added[stat] >= 1;
    SET_LABEL_FIXCOLOR(this->*base.pending, Format("{0:n0}", added[stat]));
    SET_ACTIVE_GAMEOBJECT(pending, this->*base.pending);
    SET_ACTIVE_GAMEOBJECT(pending, this->*base.minus);
    SET_ACTIVE_GAMEOBJECT(!pending, this->*base.plus);
}

void UIStat::setDrugStat() {
    for (const Base& base : Bases) {
        const int32_t potions = GET_CURRENT_AVATAR().*base.potions;
        SET_LABEL_FIXCOLOR(this->*base.drunk, VDStringTable::Get(12114, potions));
        SET_ACTIVE_GAMEOBJECT(potions >= 1, this->*base.drunk);
    }
}

void UIStat::setCurrStatPointLabel() {
    SET_LABEL(LBStatPoint, Format("{0:n0}", currStatPoint));
    SET_LABEL(LBStatDrugPoint, Format("{0:n0} / [FFC602FF]{1:n0}[-]", currStatPoint, currDrugPoint));
    // The step button works while either kind is left, though one kind is spread at a time.
    SET_ENABLE_BOXCOLLIDER(currStatPoint > 0 || currDrugPoint > 0, step);
    for (const Ref<Button>& button : {undo, save})
        SET_ENABLE_BOXCOLLIDER(Spread() > 0, button);
}
