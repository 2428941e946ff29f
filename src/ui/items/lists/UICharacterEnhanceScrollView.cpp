/*
 * Gathers the upgrade materials of the bag into three lists and shows the one that belongs to the
 * layout. Reset chooses by type which list to rebuild, while ShownNow chooses by E_UI_DetilType
 * which to show, so the two must agree or the rebuilt list is not the one on view. List joins
 * stacks of one item into a row, and ListForSmelting keeps the stacks apart and sorts them. The
 * TempChange methods alter the rows and not the bag, so rebuilding a list drops what was set aside
 * in it.
 */
#include "ui/items/lists/UICharacterEnhanceScrollView.h"

#include "core/E_ITEM_TYPE.h"
#include "data/ITEM_ENCHANT_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "rules/ItemKinds.h"
#include "rules/Wearing.h"
#include "ui/items/slots/UIInvenItem.h"

using namespace UtilitySetting;

DESCRIBE(UICharacterEnhanceScrollView, Component, ListView);

namespace {

using Stack = TempInvenItemFactor_Material;
using Materials = UICharacterEnhanceScrollView::Materials;

// These are the type numbers that Reset is called with, so their order must stay: Enhance is 0 and
// Enchant is 5.
enum Category { Enhance, Upward, Smelt, EnhanceStrong, EnhanceWeak, Enchant };

int32_t OpenSlots() {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    return std::min(own.mInventoryInfoSize, own.mInventoryInfo.Length());
}

bool IsStone(int32_t item, int32_t firstKind, int32_t lastKind) {
    // Both ends are tried: 2 and 3 for the strong stones, 0 and 1 for the weak ones.
    for (int32_t kind = firstKind; kind <= lastKind; ++kind)
        if (Check_EnhanceStoneType(item, kind))
            return true;
    return false;
}

bool Serves(int32_t category, int32_t item) {
    if (Data().GET_TYPE_INFO_2_WITH_ITEM_DATA(item) != int32_t(E_ITEM_TYPE::E_SUB_ITEM))
        return false;
    switch (category) {
    case Enhance:
        return IsStone(item, 0, 3);
    case Upward:
        return item == 1025 || item == 1035;
    case EnhanceStrong:
        return IsStone(item, 2, 3);
    case EnhanceWeak:
        return IsStone(item, 0, 1);
    }
    // Smelt and Enchant would end here; their lists are made by other rules.
    return false;
}

std::vector<int32_t> EnchantMaterials(int32_t slot, bool isEquip) {
    const ITEM_ENCHANT_DATA* enchant = Data().mITEM_ENCHANT_DATA.Find(GET_SELECT_ITEM_FACTOR(slot, isEquip).mIndex);
    // An item without an enchant entry has no materials, and the list then stays empty.
    return enchant ? enchant->GetMaterials() : std::vector<int32_t>();
}

bool Smelts(const ITEM_FACTOR& item) {
    constexpr WornAs worn[] = {WornAs::Necklace, WornAs::Clothes, WornAs::Gloves,
                               WornAs::Ring,     WornAs::Boots,   WornAs::Weapon};
    const S03_DATA_OBJECT& data = Data();
    // The item number is tested first, so an empty slot is turned away before its type is looked
    // up. The remaining tests hold for stones and worn items alike: type info 1 of 3 or more, and
    // neither improved nor melted.
    if (item.mIndex < 1 || data.GET_TYPE_INFO_1_WITH_ITEM_DATA(item.mIndex) < 3 || item.mImprove > 0 || item.mMelt > 0)
        return false;
    // A melt stone passes whatever GET_ITEM_CHECK_LOCK says. Other items need 0 there and one of
    // the six ways of wearing above, so a Cloak or a Cap is left out.
    return Check_MeltStoneType(item.mIndex) ||
           (data.GET_ITEM_CHECK_LOCK(item.mIndex) == 0 && std::ranges::count(worn, HowWorn(item.mIndex)) > 0);
}

Stack* Find(Materials& rows, int32_t item) {
    const auto found = std::ranges::find(rows, item, &Stack::InvenItemSlotItemIndex_Material);
    // This points into the vector, so it is good only until a row is added or removed.
    return found == rows.end() ? nullptr : &*found;
}

void AddTo(Materials& rows, int32_t item, int32_t amount) {
    // An item that is not listed is ignored. A row brought down to 0 stays, so its amount can come
    // back, and AmountOf then gives 0 and not -1.
    if (Stack* row = Find(rows, item))
        row->Amount += amount;
}

int32_t AmountOf(const Materials& rows, int32_t item) {
    // The cast only lets a const list share Find with AddTo; nothing is written through the
    // pointer here.
    const Stack* row = Find(const_cast<Materials&>(rows), item);
    return row ? row->Amount : -1;
}

template <class Rule> void List(Materials& kinds, const Rule& serves) {
    kinds.clear();
    for (int32_t slot = 0; slot < OpenSlots(); ++slot) {
        const ITEM_FACTOR& item = GET_CURRENT_AVATAR().mInventoryInfo[slot];
        if (item.mIndex <= 0 || !serves(item.mIndex))
            continue;
        // With 10 of item 1025 in slot 3 and 5 in slot 7, there is one row: slot 3, amount 15.
        if (Find(kinds, item.mIndex))
            AddTo(kinds, item.mIndex, item.mDuplication);
        else
            kinds.push_back({slot, item.mIndex, item.mDuplication});
    }
}

} // namespace

void UICharacterEnhanceScrollView::Initialize(int32_t /*the layout knows it*/) {
    ListView.OnUpdateItem = std::bind_front(&UICharacterEnhanceScrollView::OnUpdateItem, this);
    // Asked of ShownNow each time, so the count follows the layout just as the rows do.
    ListView.OnGetItemCount = [this] { return int32_t(ShownNow().size()); };
    ListView.Init(0);
}

void UICharacterEnhanceScrollView::Reset(int32_t type, int32_t invenIndex, bool isEquip) {
    // The rows are filled from these lists, so they must be rebuilt before the refresh.
    resetInvenItemDatas(type, invenIndex, isEquip);
    ClearMarks(ListView);
    ListView.Refresh();
}

void UICharacterEnhanceScrollView::resetInvenItemDatas(int32_t type, int32_t invenIndex, bool isEquip) {
    if (type == Smelt)
        return ListForSmelting(invenIndex);
    // Types 0, 3, 4 and 5 share the enhance list, so each of them replaces what another has left
    // there, amounts set aside included.
    Materials& kinds = type == Upward ? displayMaterialList_Upward : displayMaterialList_Enhance;
    if (type != Enchant)
        return List(kinds, std::bind_front(Serves, type));
    const std::vector<int32_t> materials = EnchantMaterials(invenIndex, isEquip);
    List(kinds, [&](int32_t item) { return std::ranges::count(materials, item) > 0; });
}

void UICharacterEnhanceScrollView::ListForSmelting(int32_t smelted) {
    Materials& rows = invenItemList_Melt_Material;
    rows.clear();
    for (int32_t slot = 0; slot < OpenSlots(); ++slot) {
        const ITEM_FACTOR& item = GET_CURRENT_AVATAR().mInventoryInfo[slot];
        if (slot != smelted && Smelts(item))
            rows.push_back({slot, item.mIndex, item.mDuplication, Data().GET_TYPE_INFO_1_WITH_ITEM_DATA(item.mIndex)});
    }
    // True counts as greater than false, so within a rank item 1051 leads, 1048 follows, and the
    // rest keep the order of the bag: (3, true, false), (3, false, true), (3, false, false).
    std::ranges::stable_sort(rows, std::greater(), [](const Stack& row) {
        const int32_t item = row.InvenItemSlotItemIndex_Material;
        return std::tuple(row.rank, item == 1051, item == 1048);
    });
}

const Materials& UICharacterEnhanceScrollView::ShownNow() const {
    // Static, because a reference to it is returned; a layout without materials thus has no rows.
    static const Materials none;
    switch (ListView.E_UI_DetilType) {
    case E_UI_DETAIL_TYPE::E_INVEN_ENHANCE_MATERIAL:
        return displayMaterialList_Enhance;
    case E_UI_DETAIL_TYPE::E_INVEN_UP_DOWN_MATERIAL:
        return displayMaterialList_Upward;
    case E_UI_DETAIL_TYPE::E_INVEN_MELT_MATERIAL:
        return invenItemList_Melt_Material;
    default:
        return none;
    }
}

int32_t UICharacterEnhanceScrollView::RowOf(int32_t itemIndex) const {
    const Materials& rows = ShownNow();
    const auto found = std::ranges::find(rows, itemIndex, &Stack::InvenItemSlotItemIndex_Material);
    return found == rows.end() ? -1 : int32_t(found - rows.begin());
}

int32_t UICharacterEnhanceScrollView::RowAt(int32_t slot) const {
    const Materials& rows = ShownNow();
    // A joined row knows only its first slot: with one item in slots 3 and 7, slot 3 is found, but
    // 7 gives -1.
    const auto found = std::ranges::find(rows, slot, &Stack::invenItemSlotIndex_Material);
    return found == rows.end() ? -1 : int32_t(found - rows.begin());
}

void UICharacterEnhanceScrollView::OnUpdateItem(int32_t index, const Ref<SceneObject>& row) {
    const Ref<UIInvenItem> cell = row->Get<UIInvenItem>();
    const Materials& rows = ShownNow();
    if (!cell)
        return;
    cell->tapped = tapped;
    // A place beyond the data is shown as an empty slot, since reading the row would go past the
    // end.
    if (index >= int32_t(rows.size()))
        return cell->SetItemData(index, -1, -1, -1, nullptr);
    const Stack& material = rows[size_t(index)];
    const int32_t item = material.InvenItemSlotItemIndex_Material;
    cell->SetItemData(index, item, material.invenItemSlotIndex_Material, material.Amount, Data().GetItemAtlas(item));
}

void UICharacterEnhanceScrollView::TempChange_Enhance_Material_Amount(int32_t itemIndex, int32_t amount) {
    AddTo(displayMaterialList_Enhance, itemIndex, amount);
}

void UICharacterEnhanceScrollView::TempChange_UpDown_Material_Amount(int32_t itemIndex, int32_t amount) {
    AddTo(displayMaterialList_Upward, itemIndex, amount);
}

int32_t UICharacterEnhanceScrollView::GetEhanceMaterialAmount(int32_t itemIndex) const {
    return AmountOf(displayMaterialList_Enhance, itemIndex);
}

int32_t UICharacterEnhanceScrollView::GetUpwardMaterialAmount(int32_t itemIndex) const {
    return AmountOf(displayMaterialList_Upward, itemIndex);
}
