#pragma once

#include "records/ITEM_FACTOR.h"
#include "ui/framework/UIObj.h"
#include "ui/menu/companions/UISoulAnimalHatchingManager.h"

class UIController;
class UISoulAnimalEffect;
class UISoulAnimalSelectionPop;
class UISoulAnimalTapMenu;

/// The menu's page where soul animals hatch. The player buys nests, lays eggs into them, and opens what has hatched:
/// each time he is asked first, and the server decides.
class UISoulAnimalTrainer : public UIObj {
public:
    Ref<UISoulAnimalTapMenu> _tapMenu;
    Ref<UISoulAnimalHatchingManager> _hatchingManager;
    Ref<UISoulAnimalSelectionPop> _selectionPop;
    int32_t _currSelectSlotState = -1, _currSelectSlotIndex = -1; // of the nest that was tapped, as it was then
    int32_t _currEggItemIndex = 2501;                             // the kind that is to be laid
    Ref<UISoulAnimalEffect> _soulAnimalEffect;                    // while a result shows

    void Initialize(int32_t depth) override;
    void ActivateUI() override;

    void OnClickAnimalSlot(int32_t currSelectSlotIndex);
    void onConfirmCallback();
    void onCancelCallback();
    void SetEggItemIndex(int32_t kind);
    void OnClickHatchingSoulAnimalEggTab() {}
    /// The player has seen the result, and goes on to the character's page (1) or stays (0).
    void DoneUISoulAnimalHachingEffect(int32_t type);

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void reset();

    void AskToOpen();
    void Ask(int32_t popupType, int32_t costGold);
    void BuyNest() const;
    void LayEgg() const;
    void OpenEgg() const;
    bool check_CanBuySlot() const;
    bool check_CanRegistEgg() const;

    void refresh_OpenNewSlot();
    void refresh_EggInfo();
    void refresh_EggCount();
    void refresh_OpenEgg(ITEM_FACTOR animal);
    void OnGetExtraItem(ITEM_FACTOR item);
    void loadSoulAnimaEffectPrefab(const ITEM_FACTOR& animal, int32_t eggNumber);
    bool MakeEffect();

    Ref<UIController> uiController;
};
