/*
 * Fills one cell of an item list and turns a tap on it into a call to `tapped`. Every fill first
 * sets the choice marks anew, then either empties the cell when it gets no atlas, or draws the
 * item through ShowItem and after it ShowSockets. That order matters, because ShowItem sets
 * isActivate and currItemIndex, which ShowSockets reads. Fills that start from a slot call Place
 * before SlotItem, since the record is looked up by the slot number and worn flag stored there.
 */
#include "ui/items/slots/UIInvenItem.h"

#include "core/E_ITEM_TYPE.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TouchArea.h"
#include "rules/Colours.h"
#include "rules/CompanionRules.h"
#include "rules/CurrentCharacter.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemAbilities.h"
#include "rules/ItemKinds.h"
#include "rules/ItemUse.h"
#include "rules/LevelTexts.h"
#include "rules/RidingAnimals.h"
#include "rules/Wearing.h"
#include "ui/framework/ItemSockets.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIInvenItem, Component, Icon, SelectIcon, GradeSpr, CheckerIcon, AmountLabel, EquipMentingLabel, EnhanceLabel,
         NeedLevelLabel, Col, IsEquipAble, ShopIcon, LockIcon, CostumeCombinedIcon, dimmedObj, jewelSkillSpr,
         BetterIcon, jewelGrid, jewelsIcons, jewelSlots, currentIndex, currItemIndex, currItemInvenInfoIndex,
         currIsEquip, currSocketInfo, isActivate, OnSelectItem);

namespace {

bool IsPet(int32_t item) {
    return HowWorn(item) == WornAs::Pet;
}

// Levels up to and including MAX_SEONG_LV go as a number into a string of the table;
// GET_LEVEL_STRING words the higher ones.
std::string NeededLevelText(int32_t item) {
    const int32_t level = Data().GET_LEVEL_WITH_ITEM_DATA(item);
    if (level <= S15_GAME_DEF::MAX_SEONG_LV)
        return VDStringTable::Get(10422, level);
    return GET_LEVEL_STRING(level);
}

// An empty text also hides the label, so callers pass "" to remove it and need no second call.
void ShowText(const Ref<Label>& label, std::string_view text) {
    SET_LABEL(label, text);
    SET_ACTIVE_GAMEOBJECT(!text.empty(), label);
}

} // namespace

// Equipment takes its label from the whole record, all else only from its index. Five steps give
// "+5"; zero or fewer give an empty text, which ShowText then hides.
std::string ImproveText(const ITEM_FACTOR& item) {
    if (CHECK_IS_EQUIP_ITEM(item.mIndex))
        return ITEM_EXTENSIONS::Get_ImproveLabel(item);
    const int32_t steps = GetSoulAnimalEquipImprove(item.mIndex);
    return steps > 0 ? Format("+{0}", steps) : "";
}

// Riding animals give an empty text, so their amount label disappears. A pet's percentage is
// worked out from its index and experience, that of other companions from the whole record.
std::string GrowthOf(const ITEM_FACTOR& companion) {
    if (IsRidingAnimal(companion.mIndex))
        return "";
    const float percent = IsPet(companion.mIndex) ? GetPetExpPer(companion.mIndex, companion.mExperience)
                                                  : ITEM_EXTENSIONS::Get_AnimalEXP(companion);
    return GrowthText(percent);
}

// Looked up on the cell's own object at the first call, unless the layout has set it, and kept
// from then on.
Ref<TouchArea> UIInvenItem::Collider() {
    if (!Col)
        Col = Object().Get<TouchArea>();
    return Col;
}

Ref<Atlas> UIInvenItem::ItemAtlas() const {
    return Icon ? Icon->Atlas() : nullptr;
}

// Reads what Place has stored, so calling it before Place would fetch the record of the previous
// fill.
ITEM_FACTOR UIInvenItem::SlotItem() const {
    return GET_SELECT_ITEM_FACTOR(currItemInvenInfoIndex, currIsEquip);
}

// Filling

void UIInvenItem::SetItemData(int32_t index, int32_t itemIndex, int32_t itemInventoryInfoIndex, int32_t itemAmount,
                              const Ref<Atlas>& atlas, bool isequip, bool isSelectCheck, bool isSellCheck) {
    ShowChoice(isequip, isSelectCheck, isSellCheck);
    if (!atlas)
        return ShowEmpty();
    Place(index, itemInventoryInfoIndex, isequip);
    ITEM_FACTOR item = SlotItem();
    // The caller's index replaces that of the slot's record: picture and kind follow the argument,
    // while improvement and sockets still come from the slot.
    item.mIndex = itemIndex;
    // The atlas passed in only decides whether the cell is empty; the icon is drawn from the atlas
    // that belongs to the item.
    ShowItem(item, Data().GetItemAtlas(itemIndex), std::to_string(itemAmount));
    ShowSockets(item.mSocketInfo);
    // For a mystic item in a trade list the first socket alone decides; IsBarred is asked in all
    // other cases.
    const bool barred =
        isForTrade && IsKind(itemIndex, E_ITEM_TYPE::E_MYSTIC) ? item.mSocketInfo[0] != 0 : IsBarred(item);
    SET_ACTIVE_GAMEOBJECT(barred, IsEquipAble);
}

void UIInvenItem::SetItemData(int32_t itemIndex, const std::string& itemAmount, int32_t improve, int32_t melt,
                              bool bLock, const Ref<Atlas>& atlas) {
    ShowChoice(false, false, false);
    if (!atlas)
        return ShowEmpty();
    // No slot is read here: the record is built from the arguments alone, and bLock decides by
    // itself whether the cell is barred.
    ITEM_FACTOR item;
    item.Initialize();
    item.mIndex = itemIndex;
    item.mImprove = improve;
    item.mMelt = melt;
    ShowItem(item, atlas, itemAmount);
    ShowSockets({});
    SET_ACTIVE_GAMEOBJECT(bLock, IsEquipAble);
}

void UIInvenItem::SetItemData_New(int32_t index, int32_t slotidx, const ITEM_FACTOR& factor, const Ref<Atlas>& atlas,
                                  int32_t amount, bool isSelectCheck) {
    ShowChoice(false, isSelectCheck, false);
    if (!atlas)
        return ShowEmpty();
    Place(index, slotidx, false);
    // With -1 a record whose mDuplication is 7 passes on "7"; an amount of 3 passes on "3", and 0
    // is a real amount. ShowLabels may still put something else in its place.
    ShowItem(factor, atlas, std::to_string(amount == -1 ? factor.mDuplication : amount));
    // Overwrites the improvement that ShowItem has just written from `factor` with that of the
    // record in the bag, so it must stay after ShowItem.
    if (amount == -1 && slotidx != -1 && CHECK_IS_EQUIP_ITEM(factor.mIndex))
        ShowText(EnhanceLabel, ITEM_EXTENSIONS::Get_ImproveLabel(SlotItem()));
    ShowSockets(factor.mSocketInfo);
    const bool jewelled = isForTrade && IsKind(factor.mIndex, E_ITEM_TYPE::E_MYSTIC) && factor.mSocketInfo[0] != 0;
    SET_ACTIVE_GAMEOBJECT(jewelled || IsBarred(factor), IsEquipAble);
}

void UIInvenItem::SetCostumeCombineItemData(int32_t index, int32_t itemIndex, int32_t slotidx,
                                            const Ref<Atlas>& atlas) {
    ShowChoice(false, false, false);
    if (!atlas)
        return ShowEmpty();
    Place(index, slotidx, false);
    ITEM_FACTOR item = SlotItem();
    item.mIndex = itemIndex;
    ShowItem(item, atlas, "");
    ShowSockets({});
    // A true result of IsAvailableItem shows the bar, the same sense in which IsBarred uses it.
    SET_ACTIVE_GAMEOBJECT(IsAvailableItem(itemIndex), IsEquipAble);
}

// Runs before the atlas is checked, so that a cell which becomes empty loses its old marks as
// well. It also clears the "better" mark, so SetBetter has to be called after a fill.
void UIInvenItem::ShowChoice(bool isequip, bool isSelectCheck, bool isSellCheck) {
    SET_LABEL(EquipMentingLabel, VDStringTable::Get(100175), Color::Bytes(251, 255, 0));
    SetEquipMentSpr(isequip);
    SetActiveSelectSpr(isSelectCheck);
    SetActiveCheckerSpr(isSellCheck);
    SetBetter(false);
}

void UIInvenItem::Place(int32_t index, int32_t slot, bool isequip) {
    currentIndex = index;
    currItemInvenInfoIndex = slot;
    currIsEquip = isequip;
}

// isActivate goes first, because ShowSockets then passes 0 as the item, and OnSelectItem ignores
// taps. currItemIndex and the stored place keep their old values, so isActivate is what tells an
// empty cell from a filled one.
void UIInvenItem::ShowEmpty() {
    isActivate = false;
    for (const Ref<Sprite>& sprite : {Icon, GradeSpr}) {
        SET_SPRITE(sprite, "");
        SET_ACTIVE_GAMEOBJECT(false, sprite);
    }
    for (const Ref<Label>& label : {AmountLabel, EnhanceLabel, NeedLevelLabel})
        ShowText(label, "");
    for (const Ref<Sprite>& mark : {ShopIcon, LockIcon, CostumeCombinedIcon, jewelSkillSpr})
        SET_ACTIVE_GAMEOBJECT(false, mark);
    SET_ACTIVE_GAMEOBJECT(false, IsEquipAble);
    ShowSockets({});
}

void UIInvenItem::ShowItem(const ITEM_FACTOR& item, const Ref<Atlas>& atlas, const std::string& amount) {
    isActivate = true;
    currItemIndex = item.mIndex;
    SET_SPRITE(Icon, atlas, ITEM_EXTENSIONS::Get_ItemSpriteName(item));
    SET_ACTIVE_GAMEOBJECT(true, Icon);
    ShowLabels(item, amount);
    ShowGradeFrame(GradeSpr, item);
    SetActiveItemMarkIcon(CostumeCombinedIcon, item);
    SET_ACTIVE_GAMEOBJECT(Data().GET_MONSTER_DROP_WITH_ITEM_DATA(currItemIndex) == 3, ShopIcon);
    SET_ACTIVE_GAMEOBJECT(ITEM_EXTENSIONS::Check_ActiveLockIcon(item), LockIcon);
    ShowJewelSkill(jewelSkillSpr, currItemIndex);
}

// The amount label holds one of three things: nothing for equipment with a needed level above 0,
// the growth of a companion, or else the given amount. Equipment whose level is 0 therefore shows
// its amount.
void UIInvenItem::ShowLabels(const ITEM_FACTOR& item, const std::string& amount) {
    const bool grows = IsCompanion(item.mIndex);
    const bool needsLevel = CHECK_IS_EQUIP_ITEM(item.mIndex) && Data().GET_LEVEL_WITH_ITEM_DATA(item.mIndex) > 0;
    ShowText(EnhanceLabel, ImproveText(item));
    SET_LABEL_FIXCOLOR(NeedLevelLabel, needsLevel ? NeededLevelText(item.mIndex) : "");
    SET_ACTIVE_GAMEOBJECT(needsLevel, NeedLevelLabel);
    ShowText(AmountLabel, needsLevel ? "" : grows ? GrowthOf(item) : amount);
    // Set on every fill, since a cell that held a companion would otherwise keep the smaller size
    // for its next item.
    if (AmountLabel)
        AmountLabel->SetFontSize(grows ? 16 : 20);
}

// Keeps the sockets for later readers, then draws them with the free function of the same name.
// The leading `::` is needed there, because the member hides that function.
void UIInvenItem::ShowSockets(const Array<int32_t>& sockets) {
    currSocketInfo = sockets;
    ::ShowSockets(jewelGrid, jewelSlots, jewelsIcons, isActivate ? currItemIndex : 0, sockets, 0.4f);
}

// In a trade list any reason against trading bars the item at once. Soul animals that pass this
// skip the check on the own character; everything else, and every item outside trade, is decided
// by IsAvailableItem.
bool UIInvenItem::IsBarred(const ITEM_FACTOR& item) const {
    if (isForTrade && ReasonNotToTrade(item) != 0)
        return true;
    const bool isForAnybody = isForTrade && IsKind(item.mIndex, E_ITEM_TYPE::E_SOUL_ANIMAL);
    return !isForAnybody && IsAvailableItem(item.mIndex);
}

// Whatever is no jewel counts as skill 0 and hides the sprite. The pictures are numbered 7 higher
// than the skills: skill 3 shows UI_ICON_10.
void ShowJewelSkill(const Ref<Sprite>& sprite, int32_t itemIndex) {
    const int32_t skill = Check_Jewel(itemIndex) ? Data().GET_JEWEL_SKILL_WITH_ITEM_DATA(itemIndex) : 0;
    if (skill > 0)
        SET_SPRITE(sprite, Format("UI_ICON_{0}", skill + 7));
    SET_ACTIVE_GAMEOBJECT(skill > 0, sprite);
}

// Marks

void UIInvenItem::SetActiveSelectSpr(bool isActive) {
    SET_ACTIVE_GAMEOBJECT(isActive, SelectIcon);
}

void UIInvenItem::SetActiveCheckerSpr(bool isActive) {
    SET_ACTIVE_GAMEOBJECT(isActive, CheckerIcon);
}

void UIInvenItem::SetEquipMentSpr(bool isActive) {
    SET_ACTIVE_GAMEOBJECT(isActive, EquipMentingLabel);
}

void UIInvenItem::SetBetter(bool isBetter) {
    SET_ACTIVE_GAMEOBJECT(isBetter, BetterIcon);
}

// Does nothing without IsEquipAble. Where the layout has no dimmedObj, both names mean one object
// from the first call on, and the last call wins: dim after a fill, as the fill sets that object
// too.
void UIInvenItem::SetDimmed(bool active) {
    if (!IsEquipAble)
        return;
    if (!dimmedObj)
        dimmedObj = IsEquipAble;
    SET_ACTIVE_GAMEOBJECT(active, dimmedObj);
}

// The tick is kept nowhere but in the icon's active state, so hiding the icon also unticks the
// item.
bool UIInvenItem::IsTicked() const {
    return CheckerIcon && CheckerIcon->Object().Active();
}

bool UIInvenItem::IsDimmed() const {
    return dimmedObj && dimmedObj->Object().Active();
}

// Calling an empty std::function throws, so a cell that nobody has given a handler must be caught
// here.
void UIInvenItem::OnSelectItem() {
    if (isActivate && tapped)
        tapped(*this);
}
