#pragma once

#include "ui/framework/lists/UIListView.h"
#include "ui/items/lists/ItemSlots.h"

#include "engine/scene/EnumNames.h"
#include "records/ITEM_FACTOR.h"

/// What a small list of things shows.
enum class E_LIST_VIEW_TYPE : int32_t { None, TranscendenceStone };
template <> inline constexpr std::string_view engine::EnumNames<E_LIST_VIEW_TYPE>[] = {"none", "transcendenceStone"};

/// Offers the things of one kind that the bag holds, the most precious first.
class UIInvenList : public Component {
public:
    struct TempInvenItemData {
        int32_t slotIndex = -1;
        bool isEquip = false, isSelect = false;
        ITEM_FACTOR GET_ITEM_FACTOR() const;
    };

    SlotTapped tapped; // what a tap on a row does
    E_LIST_VIEW_TYPE listViewType = E_LIST_VIEW_TYPE::None;
    UIListView ListView;
    std::vector<TempInvenItemData> sortItemList;

    void Initialize();
    void FindItem();
    void refresh_ListView(); // without marks
    int32_t OnGetItemCount() const { return int32_t(sortItemList.size()); }
    void OnUpdateItem(int32_t index, const Ref<SceneObject>& go);

    static void Describe(Description& d);

private:
    void FindItemFromType();

    ListStart start;
};
