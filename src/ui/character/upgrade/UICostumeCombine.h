#pragma once

#include "rules/Colours.h"
#include "ui/framework/Crafting.h"
#include "ui/framework/UIObj.h"
#include "ui/items/lists/UICostumeCombineScrollView.h"

#include <array>
#include <vector>

class UICostumeInfoPopup;
class UIInvenItem;
class UIStatisticsSet;
enum class E_STAT_TYPE : int32_t;

/// Gives a costume the options of another, for gold. The other one is used up. There are two looks, each with a layout
/// of its own; a switch of the contents chooses.
class UICostumeCombine : public Crafting<UIObj> {
public:
    // Options: the same, lost, gained
    static constexpr Color ColorDefault{1, 218 / 255.f, 88 / 255.f}, ColorRemove = Colours::Red, ColorAdded{0, 1, 0};

    // From the layout

    Ref<ClipPlayer> _effectAnim;
    Ref<Label> _combineCostLabel;
    Ref<Sprite> _combineBtnSpr;
    Ref<TouchArea> _combineBtnCollider;
    Ref<UICostumeCombineScrollView> _scrollView;
    Ref<UICostumeInfoPopup> _detailInfoPopup;
    Ref<Sprite> _blockBG;
    Array<Ref<UIInvenItem>> _costumeSlotItem; // the main costume, and the other
    Array<Ref<UIStatisticsSet>> _beforCostumeOptions, _resultCostumeOptions;
    Ref<SceneObject> saleObj;
    Ref<Label> saleLabel;
    Ref<UIInvenItem> resultItem;
    Ref<Label> resultItemName;
    // Only the old look has these
    Array<Ref<Sprite>> _costumeSprBg, _costumeSprIcon; // behind and in the slots
    Array<Ref<Sprite>> _resultCostumeOptionArrowSpr;

    /// The main costume and the other. No slot at first.
    std::array<tempInvenItemData, 2> _registerdCombineItemInfoIndexs{{{0, -1, -1}, {0, -1, -1}}};
    int32_t MainCostumeInvenIndex() const { return _registerdCombineItemInfoIndexs[0].inventoryInfoIndex; }
    int32_t MainCostumeItemIndex() const { return _registerdCombineItemInfoIndexs[0].inventoryInfoItemIndex; }
    int32_t MaterialCostumeInvenIndex() const { return _registerdCombineItemInfoIndexs[1].inventoryInfoIndex; }
    int32_t MaterialCostumeItemIndex() const { return _registerdCombineItemInfoIndexs[1].inventoryInfoItemIndex; }

    void Initialize(int32_t depth) override;
    void ActivateUI() override;

    void SetSelectItem(int32_t currSelectScrollviewItemIndex, int32_t currSelectItemIndex,
                       int32_t currSelectItemInvenInfoIndex);
    void SetRegisterMainCostumeItemData() { Register(Main); }
    void SetRegisterMaterialCostumeItemData() { Register(Material); }
    void SetClearSelectItem(int32_t costumeItemSlotIndex);
    void OnClickCostumeCombineGo();
    void OnClickResultCombine();
    /// A slot of the bag has changed.
    void UpdateCostumeDataInfo(const ITEM_FACTOR& resultCostumeItem);

    static void Describe(Description& d);

private:
    enum Place { Main, Material };
    enum Step { S1_MAIN_NOT_REGIST = 1, S2_MATERIAL_NOT_REGIST, S3_ALL_REGIST }; // of the choice
    enum ButtonState { BTN_S0_NOT_ALL_REGIST, BTN_S1_ALL_REGIST, BTN_S2_COMBINE_STAT };
    using Options = std::vector<E_STAT_TYPE>;
    using Rows = Array<Ref<UIStatisticsSet>>;

    void Cover(bool isBusy) override;
    void reset();
    void ShowSale();
    void setCombineBtnState(ButtonState state);

    ITEM_FACTOR Registered(Place place) const { return _registerdCombineItemInfoIndexs[place].Get_ITEM_FACTOR(); }
    bool Has(Place place) const { return _registerdCombineItemInfoIndexs[place].inventoryInfoIndex >= 0; }
    bool IsUnchanged(Place place) const;
    bool isPossibleToCombine() const { return Has(Main) && Has(Material); }
    void Register(Place place);
    void Empty(Place place);
    void ShowPlace(Place place);
    void ShowChosen();

    static Options GetOptionTypes(const ITEM_FACTOR& item);
    static std::string ValueOf(const ITEM_FACTOR& item, E_STAT_TYPE option, bool isHalf);
    static void ShowOptions(const Rows& rows, const ITEM_FACTOR& item, Options others, const Color& different);
    static void HideOptions(const Rows& rows);
    void ShowResult(const ITEM_FACTOR& result);
    void HideResult();

    Routine ShowCombined(ITEM_FACTOR result);
    Routine ClearThenReset();

    std::array<ITEM_FACTOR, 2> chosen; // as they were then
    int32_t _currSelectCostumeItemIndex = -1, _currSelectCostumeInvenInfoIndex = -1;
    Step _currCombineStep = S1_MAIN_NOT_REGIST;
    bool showsResult = false; // and the player may put it away
};
