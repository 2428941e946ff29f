/*
 * Supplies what the interface shows of an item: the words, colours and frames of its grade, the
 * word for its type, its icon, and the materials that make an improved weapon glow. Whatever
 * depends on the grade goes through LookOf, after GetItemGrade has found the grade. Both weapon
 * materials go through GlowOf, so they change at the same steps of improvement. The tables are
 * constant and nothing is remembered between calls.
 */
#include "rules/ItemLook.h"

#include "assets/AssetLoad.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/space/Material.h"
#include "records/ITEM_FACTOR.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/SinItems.h"
#include "rules/UpgradeEligibility.h"

using namespace engine;

namespace {

// Both ends belong to the range.
struct TypeWord {
    int32_t first, last; // types
    int32_t word;
};
// The ranges do not overlap, so their order does not matter. Types in the gaps, such as 24 to 26
// or 44, get the fallback of GetItemTypeLocalMessage.
constexpr TypeWord TypeWords[] = {
    {1, 1, 100190_text},   {2, 3, 100191_text},   {4, 4, 100192_text},    {5, 5, 100193_text},   {6, 6, 100139_text},
    {7, 7, 100132_text},   {8, 8, 100130_text},   {9, 9, 100131_text},    {10, 10, 100133_text}, {11, 11, 100137_text},
    {12, 12, 100135_text}, {13, 13, 100181_text}, {14, 14, 100182_text},  {15, 15, 100183_text}, {16, 16, 100185_text},
    {17, 17, 100184_text}, {18, 18, 100186_text}, {19, 19, 100187_text},  {20, 20, 100188_text}, {21, 21, 100189_text},
    {22, 22, 100129_text}, {23, 23, 994202_text}, {27, 27, 100136_text},  {28, 28, 100655_text}, {29, 29, 100575_text},
    {30, 30, 10056_text},  {31, 31, 10057_text},  {32, 39, 10058_text},   {40, 40, 12043_text},  {41, 41, 12044_text},
    {42, 42, 12045_text},  {43, 43, 100654_text}, {45, 45, 302000_text},  {46, 46, 10058_text},  {47, 47, 12268_text},
    {48, 48, 100191_text}, {49, 51, 12268_text},  {52, 52, 12404_text},   {53, 53, 12405_text},  {54, 54, 12406_text},
    {55, 55, 12407_text},  {56, 56, 12408_text},  {57, 57, 12409_text},   {58, 58, 12410_text},  {59, 59, 12411_text},
    {60, 61, 12412_text},  {62, 62, 12603_text},  {100, 100, 11818_text},
};

// The number is part of the material's name and need not equal the step: the glow from 92 on uses
// 90, the one from 86 on uses 84.
struct Glow {
    int32_t shown; // the improvement from which it holds, as players see it
    const char* color;
    int32_t number;
};
// Must stay sorted from high to low, because GlowOf takes the first entry that is reached; a low
// one placed early would hide those after it.
constexpr Glow Glows[] = {
    {150, UtilitySetting::MAX_ENHANCE_EF_NAME, 120},    {118, UtilitySetting::HIGH_ENHANCE_EF_NAME, 120},
    {114, UtilitySetting::MEDIUM_ENHANCE_EF_NAME, 114}, {108, UtilitySetting::MEDIUM_ENHANCE_EF_NAME, 108},
    {102, UtilitySetting::MEDIUM_ENHANCE_EF_NAME, 102}, {97, UtilitySetting::MEDIUM_ENHANCE_EF_NAME, 97},
    {92, UtilitySetting::MEDIUM_ENHANCE_EF_NAME, 90},   {86, UtilitySetting::MEDIUM_ENHANCE_EF_NAME, 84},
    {78, UtilitySetting::LOW_ENHANCE_EF_NAME, 78},      {73, UtilitySetting::LOW_ENHANCE_EF_NAME, 73},
    {67, UtilitySetting::LOW_ENHANCE_EF_NAME, 67},      {61, UtilitySetting::LOW_ENHANCE_EF_NAME, 61},
    {54, UtilitySetting::LOW_ENHANCE_EF_NAME, 54},      {48, UtilitySetting::LOW_ENHANCE_EF_NAME, 48},
    {42, UtilitySetting::LOW_ENHANCE_EF_NAME, 42},      {36, UtilitySetting::LOW_ENHANCE_EF_NAME, 36},
    {30, UtilitySetting::LOW_ENHANCE_EF_NAME, 30},
};

/// Null for a weapon that does not glow yet.
const Glow* GlowOf(int32_t improve) {
    // The stored improvement is multiplied to what players see before it is compared. If that
    // comes to 95, the entries down to 97 fail and 92 holds; at 29 none does.
    const auto* found = std::ranges::find_if(
        Glows, [&](const Glow& glow) { return improve * UtilitySetting::EHANCE_MULTIPLE_VALUE >= glow.shown; });
    return found == std::end(Glows) ? nullptr : found;
}

} // namespace

const UtilitySetting::GradeLook& UtilitySetting::LookOf(int32_t grade) {
    // The grade is the index, so the order must not change. Entry 0 catches a grade outside 1 to
    // 4.
    static const GradeLook looks[] = {
        {100176_text, {1, 1, 1}, {1, 1, 1}, "[747474]", false}, // unknown
        {100176_text, {1, 1, 1}, Color::Bytes(116, 116, 116), "[747474]", false},
        {100177_text, {1, 0, 1}, Color::Bytes(75, 181, 0), "[4BB500]", false},
        {100178_text, Color::Bytes(255, 235, 4), Color::Bytes(181, 121, 0), "[B57900]", true},
        {100179_text, Color::Bytes(176, 162, 199), Color::Bytes(227, 0, 197), "[E300C5]", true},
    };
    return looks[grade >= 1 && grade <= 4 ? grade : 0];
}

int32_t UtilitySetting::CostumeGrade(int32_t options) {
    // No options or one give grade 1, two give 3, three or more give 4; a costume does not get
    // grade 2.
    return options < 2 ? 1 : options == 2 ? 3 : 4;
}
int32_t UtilitySetting::CostumeGrade(const ITEM_FACTOR& costume) {
    return CostumeGrade(Data().GET_MAX_COSTUME_OptionCount(costume));
}

std::string UtilitySetting::FrameName(int32_t grade) {
    // The zero is part of the text, so grade 3 gives UI_SLOT_ITEM03 and the name suits grades of
    // one digit.
    return Format("UI_SLOT_ITEM0{0}", grade);
}

std::string UtilitySetting::GET_ITEM_2DSPR_NAME(int32_t sprIndex) {
    // The number is filled up to five digits: 42 gives 002_00042.IMG.
    return Format("002_{0:D5}.IMG", sprIndex);
}

std::string UtilitySetting::ItemIcon(int32_t itemIndex) {
    return GET_ITEM_2DSPR_NAME(ItemTable().GET_2D_DATA_NUMBERE_WITH_ITEM_DATA(itemIndex));
}

// Knows the index alone and so gives the grade in the table, even for a costume. Where the item
// itself is at hand, the other overload takes a costume's options into account.
int32_t UtilitySetting::GetItemGrade(int32_t itemIndex) {
    return Data().GET_TYPE_INFO_1_WITH_ITEM_DATA(itemIndex);
}

int32_t UtilitySetting::GetItemGrade(const ITEM_FACTOR& item) {
    return ITEM_EXTENSIONS::Check_IsCostume(item) ? CostumeGrade(item) : GetItemGrade(item.mIndex);
}

std::string UtilitySetting::GetItemGradeBGName(int32_t itemIndex) {
    return FrameName(GetItemGrade(itemIndex));
}

std::string UtilitySetting::GetItemGradeLocalMessage(int32_t itemIndex) {
    return VDStringTable::Get(LookOf(GetItemGrade(itemIndex)).word);
}

std::string UtilitySetting::GetItemGradeLocalMessage(const ITEM_FACTOR& item) {
    return VDStringTable::Get(LookOf(GetItemGrade(item)).word);
}

std::string UtilitySetting::GetItemTypeLocalMessage(int32_t itemIndex) {
    const int32_t type = Data().GET_TYPE_INFO_2_WITH_ITEM_DATA(itemIndex);
    for (const TypeWord& types : TypeWords)
        if (type >= types.first && type <= types.last)
            return VDStringTable::Get(types.word);
    // A type without an entry gets the same word as type 13.
    return VDStringTable::Get(100181);
}

std::string UtilitySetting::GetItemTribeLocalMessage(int32_t itemIndex) {
    constexpr int32_t texts[] = {100053_text, 100055_text, 100057_text, 12192_text};
    const int32_t users = ItemTable().GET_EQUIP_INFO_1_WITH_ITEM_DATA(itemIndex);
    // Values 2 to 5 pick the four texts in order; any other, such as the 1 of items for everybody,
    // gets the general text.
    return VDStringTable::Get(users >= 2 && users <= 5 ? texts[users - 2] : 100165_text);
}

Color UtilitySetting::GetItemGradeColor(int32_t itemIndex) {
    return LookOf(GetItemGrade(itemIndex)).name;
}

std::string UtilitySetting::GetItemGradeColor_Hex(int32_t itemIndex) {
    return LookOf(GetItemGrade(itemIndex)).tag;
}

bool UtilitySetting::IsChangedCapItem(const ITEM_FACTOR& item) {
    // The kind is tested first because in other items the sockets hold jewels, which would look
    // like a change.
    return Check_CanCapUpgradeItem(item) && (item.mSocketInfo[0] != 0 || item.mSocketInfo[1] != 0);
}

Ref<Material> UtilitySetting::WeaponEnhanceMaterial(int32_t improve) {
    const Glow* glow = GlowOf(improve);
    // With improvement shown as 95 the name is that of the medium glow followed by 1_090. A weapon
    // below the first step gets null, so callers have to expect no material.
    return glow ? AssetLoad::GetEnhanceMaterialLoad(Format("{0}1_{1:D3}", glow->color, glow->number)) : nullptr;
}

Ref<Material> UtilitySetting::WeaponEnhanceMaterial_New(int32_t improve) {
    return WeaponEnhanceMaterial(improve);
}

Ref<Material> UtilitySetting::WeaponSpiritMaterial(int32_t improve) {
    const Glow* glow = GlowOf(improve);
    // Only the colour follows the improvement here; the number is always 000. As above, null means
    // no glow yet.
    return glow ? AssetLoad::GetEnhanceMaterialLoad(Format("{0}2_000", glow->color)) : nullptr;
}

Ref<Material> UtilitySetting::WeaponSpiritMaterial_New(int32_t improve) {
    return WeaponSpiritMaterial(improve);
}
