#pragma once

#include "engine/Engine.h"
#include "records/ITEM_FACTOR.h"

#include <functional>

/// Draws one item of a list: its icon in the frame of its grade, how many there are or how far it is improved, its
/// sockets and marks. Lists fill it again and again; each fill shows all anew.
class UIInvenItem : public Component {
public:
    /// What a tap on the item does: whoever fills the slot says it. An empty slot takes none.
    std::function<void(UIInvenItem&)> tapped;
    bool isForTrade = false; // bars what others can't take, too

    // From the layout

    Ref<Sprite> Icon, SelectIcon, GradeSpr, CheckerIcon;
    Ref<Label> AmountLabel, EquipMentingLabel, EnhanceLabel, NeedLevelLabel;
    Ref<TouchArea> Col;
    Ref<Label> IsEquipAble; // shown when it can NOT be used
    Ref<Label> dimmedObj;   // the same one where the layout has none
    Ref<Sprite> ShopIcon, LockIcon, CostumeCombinedIcon, jewelSkillSpr;
    Ref<SceneObject> BetterIcon; // it would make the own character stronger
    Ref<SceneObject> jewelGrid;
    Array<Ref<Sprite>> jewelsIcons, jewelSlots; // one a socket

    // What it shows

    int32_t currentIndex = 0; // its place in the list
    int32_t currItemIndex = 0;
    int32_t currItemInvenInfoIndex = 0; // the own character's slot, in the bag or, with currIsEquip, worn; or -1
    bool currIsEquip = false;
    Array<int32_t> currSocketInfo;
    bool isActivate = false; // it holds an item

    int32_t GetCurrItemIndex() const { return currItemIndex; }
    int32_t GetCurrInvenInventoryInfoIndex() const { return currItemInvenInfoIndex; }
    int32_t GetCurrIndex() const { return currentIndex; }
    Ref<TouchArea> Collider();
    Ref<Atlas> ItemAtlas() const;

    // Without an atlas it becomes empty.

    /// The item in a slot of the own character.
    void SetItemData(int32_t index, int32_t itemIndex, int32_t itemInventoryInfoIndex, int32_t itemAmount,
                     const Ref<Atlas>& atlas, bool isequip = false, bool isSelectCheck = false,
                     bool isSellCheck = false);

    /// Any item of a kind, with a text as its amount.
    void SetItemData(int32_t itemIndex, const std::string& itemAmount, int32_t improve, int32_t melt, bool bLock,
                     const Ref<Atlas>& atlas);
    /// An item that the caller has. It tells its own amount when given -1.
    void SetItemData_New(int32_t index, int32_t slotidx, const ITEM_FACTOR& factor, const Ref<Atlas>& atlas,
                         int32_t amount = -1, bool isSelectCheck = false);
    /// A costume of the bag that is to be combined.
    void SetCostumeCombineItemData(int32_t index, int32_t itemIndex, int32_t slotidx, const Ref<Atlas>& atlas);

    void SetActiveSelectSpr(bool isActive);
    void SetActiveCheckerSpr(bool isActive);
    void SetEquipMentSpr(bool isActive);
    void SetDimmed(bool active);
    void SetBetter(bool isBetter); // until the next fill

    bool IsTicked() const;
    bool IsDimmed() const;
    void OnSelectItem();

    static void Describe(Description& d);

private:
    ITEM_FACTOR SlotItem() const;
    /// Whether the player can't do with the item what the list is for.
    bool IsBarred(const ITEM_FACTOR& item) const;

    void ShowChoice(bool isequip, bool isSelectCheck, bool isSellCheck);
    void Place(int32_t index, int32_t slot, bool isequip);
    void ShowEmpty();
    void ShowItem(const ITEM_FACTOR& item, const Ref<Atlas>& atlas, const std::string& amount);
    /// Improvement and needed level of what is worn; how far companions have grown; the amount of all else.
    void ShowLabels(const ITEM_FACTOR& item, const std::string& amount);
    void ShowSockets(const Array<int32_t>& sockets);
};

std::string ImproveText(const ITEM_FACTOR& item);   // "+45"; empty without any
std::string GrowthOf(const ITEM_FACTOR& companion); // "12.5%"

/// Shows the skill that a jewel gives, for those that have one.
void ShowJewelSkill(const Ref<Sprite>& sprite, int32_t itemIndex);
