/*
 * Turns the data of an item into one block of text. ResetData chooses by kind what to list, the
 * fill for that kind gathers rows, Lay or LayRows sizes the block for them, and Write puts them
 * into the labels. Jewels come in through Set_SocketAbilities instead. Sizing also sets
 * DeltaOffset, which whoever stacks the blocks needs, so a block has to be filled before it is
 * placed.
 */
#include "ui/items/slots/ItemInfoSlot.h"

#include "core/E_ITEM_TYPE.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TouchArea.h"
#include "rules/AbilitiesByKind.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "rules/ItemAbilityNames.h"
#include "rules/ItemKinds.h"
#include "rules/ItemLook.h"
#include "rules/ItemUse.h"
#include "rules/LevelTexts.h"
#include "rules/Skills.h"
#include "rules/Wearing.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/items/jewels/UIJewelSlotItemData.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(ItemInfoSlot, Component, InfoSlotName, InfoSlotBG, Bcollider, SprRoot, LabelRoot, itemInfoButton,
         jewelSlotData, InfoSlotsLabel, InfoSlotValueLabel, infoDecoObj, OnClickItemInfoButton);

namespace {

/// The kinds of blocks.
enum Block { Basics, SkillExperts = 2, FixedPair, Use = 5, Events, Words, CostumeExtras };
// The background grows by a whole row, while its center moves by about half of one, 12 of 25,
// which keeps the upper edge nearly in place.
constexpr int32_t RowHeight = 25, CenterShift = 12;

/// A companion's own experience, where it is.
int32_t ExperienceOf(int32_t item, int32_t owner, int32_t slot) {
    // For a worn companion the slot that was passed does not matter: its kind decides between the
    // pet's and the soul animal's place. In the bag the slot is needed, and for other owners the
    // experience is 0.
    const bool pet = HowWorn(item) == WornAs::Pet;
    if (owner == 0)
        return GET_SELECT_ITEM_FACTOR(pet ? S15_GAME_DEF::EQUIP_SLOT_00_PET : S15_GAME_DEF::EQUIP_SLOT_07_SOUL_ANIMAL,
                                      true)
            .mExperience;
    return owner == 1 || owner == 8 ? GET_SELECT_ITEM_FACTOR(slot, false).mExperience : 0;
}

// Critical gets a percent sign, the two added skill options of pet jewels a plus sign, and the
// other stats stand bare.
std::string JewelText(const G_ITEM_JEWEL_STAT& stat) {
    using enum E_STAT_TYPE;
    if (stat.key == E11_Critical)
        return Format("{0:0.##}%", stat.value);
    const bool option =
        stat.key == E44_Skill_First_Add_Option_Pet_Jwel || stat.key == E45_Skill_Second_Add_Option_Pet_Jwel;
    return Format(option ? "+{0}" : "{0:n0}", stat.value);
}

} // namespace

// Which kind is filled how

void ItemInfoSlot::SetData(int32_t type) {
    // FixedPair is written here alone, since ResetData has no case for it. The other kinds go
    // through ResetData with no item, the basics with -1 and the rest with 0.
    infoSlotType = type;
    if (type == FixedPair) {
        Lay(10400_text, 150, 80, 191, 80);
        return Write(
            {{VDStringTable::Get(10401), Format("{0:n0}", 272)}, {VDStringTable::Get(100102), Format("{0:n0}", 1807)}});
    }
    ResetData(type, type == Basics ? -1 : 0, 0, 0, 0, 0, 0, 0, -1, true, {});
}

// A type without a case leaves the block as it was. That holds for CostumeExtras too, which need
// the overload that takes the whole item.
void ItemInfoSlot::ResetData(int32_t type, int32_t itemIndex, int32_t improve, int32_t improveSafeData, int32_t melt,
                             int32_t itemExp, int32_t curType, int32_t slotIdx, int32_t petExp, bool sin3Option,
                             const Array<int32_t>& socketInfo) {
    ITEM_FACTOR item;
    switch (type) {
    case Basics:
        item.mIndex = itemIndex;
        item.mImprove = improve;
        item.mMelt = melt;
        item.mImproveSafeDate = improveSafeData;
        // Only a negative petExp means that the experience must be looked up. A petExp of 0 is
        // used as it is, and for items that are no companions petExp is ignored in favor of
        // itemExp.
        item.mExperience = !IsCompanion(itemIndex) ? itemExp
                           : petExp < 0            ? ExperienceOf(itemIndex, curType, slotIdx)
                                                   : petExp;
        item.mSocketInfo = socketInfo;
        return setAbilitys(item, sin3Option);
    case SkillExperts:
        Lay(100302_text, 140, 95, 188, 95);
        return Write({{VDStringTable::Get(10399), Format("+ {0:n0}", 3)}});
    case Use:
        return ShowUse(itemIndex);
    case Events:
        return ShowEvents(itemIndex);
    case Words:
        return ShowDescription(itemIndex);
    }
}

// Other kinds are ignored here and keep what they show.
void ItemInfoSlot::ResetData(int32_t uiType, const ITEM_FACTOR& item) {
    if (uiType != CostumeExtras)
        return;
    ListCostumeExtras(validAbilitiesIndex, item);
    AbilityRows rows;
    for (const E_STAT_TYPE ability : validAbilitiesIndex)
        rows.push_back(
            {FindValidAbilitiesName(ability, item.mIndex, item.mImprove, int32_t(rows.size()), item.mSocketInfo),
             CostumeExtraValue(item, ability)});
    LayRows(100301_text, rows.size());
    Write(rows);
}

// How it looks

void ItemInfoSlot::Lay(int32_t title, int32_t labels, int32_t background, int32_t center, int32_t height) {
    // The sockets are hidden for all kinds. A block that shows them has to switch SprRoot on again
    // after this call.
    SET_LABEL_FIXCOLOR(InfoSlotName, VDStringTable::Get(title));
    SET_ACTIVE_GAMEOBJECT(false, SprRoot);
    if (LabelRoot)
        LabelRoot->SetPosition({0, InfoSlotBG ? float(labels) : 0, 0});
    if (InfoSlotBG)
        InfoSlotBG->SetSize(InfoSlotBG->Width(), background);
    // The touch area follows only where there is a background; DeltaOffset is set in either case,
    // so that stacking works without one.
    if (InfoSlotBG && Bcollider) {
        Bcollider->SetCenter({Bcollider->Center().x, float(center)});
        Bcollider->SetSize({Bcollider->Size().x, float(height)});
    }
    DeltaOffset = float(height);
}

void ItemInfoSlot::LayRows(int32_t title, size_t rows) {
    // Three rows give a height of 25 * 4 + 45 = 145 and a center of 12 * 2 + 140 = 164. With more
    // than five rows the shift turns negative: seven give 245 and 116.
    const int32_t count = int32_t(rows), height = RowHeight * (count + 1) + 45;
    Lay(title, 140, height, CenterShift * (5 - count) + 140, height);
}

void ItemInfoSlot::Write(const AbilityRows& rows) {
    ShowRows(rows, InfoSlotsLabel, InfoSlotValueLabel);
    // Each decoration is set on every write, so one left from the item before goes out when its
    // row is no longer decorated or no longer there.
    for (int i = 0; i < infoDecoObj.Length(); ++i)
        SET_ACTIVE_GAMEOBJECT(i < int(rows.size()) && rows[i].decorated, infoDecoObj[i]);
}

// What stands in it

void ItemInfoSlot::setAbilitys(const ITEM_FACTOR& item, bool sin3Option) {
    ListAbilities(validAbilitiesIndex, item, sin3Option);
    AbilityRows rows;
    // The value is asked for with the whole list and the place in it, so the list must be complete
    // before the rows are made.
    for (int32_t i = 0; i < int32_t(validAbilitiesIndex.size()); ++i)
        rows.push_back({FindValidAbilitiesName(validAbilitiesIndex[i], item.mIndex, item.mImprove, i, item.mSocketInfo),
                        AbilityValue(item, validAbilitiesIndex, i), HasNoValue(item, validAbilitiesIndex[i])});
    LayRows(100122_text, rows.size());
    Write(rows);
}

void ItemInfoSlot::ShowUse(int32_t itemIndex) {
    const int32_t kind = Data().GET_POTION_TYPE_1_WITH_ITEM_DATA(itemIndex);
    Lay(100297_text, 140, 95, 188, 95);
    // Kind 4 has its own name text. The amount is the second potion value, marked as a percentage
    // where Check_IsPosition says so for the kind.
    Write({{VDStringTable::Get(kind == 4 ? 100299 : 100298),
            Format(Check_IsPosition(kind) ? "{0:n0} (%)" : "{0:n0}",
                   Data().GET_POTION_TYPE_2_WITH_ITEM_DATA(itemIndex))}});
}

/// More experience for characters of some levels: the lowest one, the highest one, and how much more.
void ItemInfoSlot::ShowEvents(int32_t itemIndex) {
    const auto& bonuses = Data().GET_EXP_WITH_ITEM_DATA(itemIndex);
    validAbilitiesIndex.clear();
    AbilityRows rows;
    // The numbers come in threes, and a lowest level of 0 ends them. From 10, 20, 50, 0, 0, 0
    // comes one row with +50%. An incomplete three at the end is not read.
    for (int i = 0; i + 2 < bonuses.Length() && bonuses[i] != 0; i += 3) {
        const int32_t lowest = bonuses[i], highest = bonuses[i + 1], percent = bonuses[i + 2];
        // A level or percentage of nothing leaves its own column blank, but the row still counts
        // toward the height.
        rows.push_back({GetObjectLv(lowest) == 0 ? ""
                                                 : Format("{0}~{1} {2}", GET_LEVEL_STRING(lowest),
                                                          GET_LEVEL_STRING(highest), VDStringTable::Get(10457)),
                        percent == 0 ? "" : Format("+{0}%", percent)});
    }
    LayRows(12269_text, rows.size());
    Write(rows);
}

void ItemInfoSlot::ShowDescription(int32_t itemIndex) {
    constexpr int32_t lines = 5, margin = 24;
    const int32_t width = InfoSlotBG ? InfoSlotBG->Width() - margin : 200; // nothing stands beside them
    // Kept for OnClickItemInfoButton, which is called without an item.
    infoItemIndex = itemIndex;
    SET_ACTIVE_GAMEOBJECT(Data().GET_CONTENTS_ACTIVE_DATA(323) && Data().ShowGachaRewardListItem(itemIndex),
                          itemInfoButton);
    Lay(100300_text, 140, 195, 140, 195);
    AbilityRows rows;
    // The lines are numbered from 1. Empty ones are kept as rows, so the fixed height of 195 fits
    // every description.
    for (int32_t line = 1; line <= lines; ++line)
        rows.push_back({Data().GET_DESCRIPTION_WITH_ITEM_DATA(itemIndex, line), ""});
    Write(rows);
    for (int i = 0; i < std::min(InfoSlotsLabel.Length(), lines); ++i)
        if (InfoSlotsLabel[i])
            InfoSlotsLabel[i]->SetSize(width, InfoSlotsLabel[i]->Height());
}

void ItemInfoSlot::Set_SocketAbilities(int32_t itemIndex, const Array<int32_t>& itemSocket) {
    const bool companion = CHECK_CAN_PET_JEWEL_INSTALL(itemIndex) || IsKind(itemIndex, E_ITEM_TYPE::E_SOUL_ANIMAL);
    // Without sockets an array of five takes their place, so the code below can count and index
    // them without further checks.
    const Array<int32_t> sockets = itemSocket ? itemSocket : Array<int32_t>(5);
    validAbilitiesIndex.clear();
    AbilityRows rows;
    for (const G_ITEM_JEWEL_STAT& stat : ListJewels(itemIndex, sockets)) {
        validAbilitiesIndex.push_back(stat.key);
        rows.push_back({FindValidAbilitiesName(stat.key, -1, -1, -1, sockets), JewelText(stat)});
    }
    // The skills of jewels follow the stats as rows without a value. They are not added to
    // validAbilitiesIndex, which can therefore be shorter than the rows. The smaller of limit and
    // length keeps the index inside the array.
    for (int32_t i = 0; i < std::min(GET_JEWEL_INSTALL_LIMIT(itemIndex), sockets.Length()); ++i)
        if (Data().GET_SOCKETSKILL_WITH_ITEM_DATA(sockets[i]) > 0)
            rows.push_back({GetSpecialOptionText(sockets[i]), ""});

    // Two rows give a background of 25 * 3 + 60 = 135 and a center of 12 * 3 + 130 = 166. The
    // touch area and DeltaOffset get 20 more, 155.
    const int32_t count = int32_t(rows.size()), height = RowHeight * (count + 1) + 60;
    Lay(companion ? 11369_text : 10393_text, 95, height, CenterShift * (5 - count) + 130, height + 20);
    // This has to come after Lay, which puts the labels at 0 when there is no background.
    if (LabelRoot && !InfoSlotBG)
        LabelRoot->SetPosition({0, -65, 0});
    Write(rows);
    // Lay has just hidden the sockets, so they are shown only now.
    SET_ACTIVE_GAMEOBJECT(true, SprRoot);
    ShowSockets(itemIndex, sockets, !companion);
}

// The flag chooses between two looks: sockets drawn for the item with their jewel's info, or a
// frame by grade with the jewel's own picture. Set_SocketAbilities passes false for companions.
void ItemInfoSlot::ShowSockets(int32_t itemIndex, const Array<int32_t>& sockets, bool worn) {
    const int32_t limit = std::min(GET_JEWEL_INSTALL_LIMIT(itemIndex), sockets.Length());
    // The loop goes over the widgets and not the sockets, so that those beyond the item's limit
    // are hidden.
    for (int32_t i = 0; i < jewelSlotData.Length(); ++i) {
        const Ref<UIJewelSlotItemData>& socket = jewelSlotData[i];
        SET_ACTIVE_GAMEOBJECT(i < limit, socket);
        if (i >= limit || !socket)
            continue;
        const int32_t jewel = sockets[i], grade = GetItemGrade(jewel);
        if (worn) {
            SET_JEWEL_SLOT_SPRITE(socket->jewelSlotSpr, i, itemIndex);
            jewel == 0 ? socket->Set_JewelInfo("") : socket->Set_JewelInfo(jewel);
            continue;
        }
        // The grade picks the frame: grade 3 gives UI_SLOT_JEWELRY_4, and a grade outside 2 to 4
        // gives UI_SLOT_JEWELRY_10.
        socket->Set_SlotInfo(Format(STR_FORMAT_JEWEL_SLOT, grade == 2 ? 3 : grade == 3 ? 4 : grade == 4 ? 8 : 10));
        socket->SetItemSprite(jewel == 0 ? "" : GET_ITEM_2DSPR_NAME(Data().GET_2D_DATA_NUMBERE_WITH_ITEM_DATA(jewel)),
                              jewel == 0 ? nullptr : Data().GetItemAtlas(jewel), false, false);
    }
}

void ItemInfoSlot::OnClickItemInfoButton() {
    if (const Ref<UIController> screens = UIController::Instance())
        screens->OpenGachaListPopup(infoItemIndex);
}
