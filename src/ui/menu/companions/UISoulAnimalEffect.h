#pragma once

#include "engine/Engine.h"
#include "records/ITEM_FACTOR.h"
#include "ui/framework/UIObj.h"

#include <vector>

class UIInvenItem;

/// An egg opens, and the player sees who or what was in it. He can skip the opening. It ends when he leaves it, and
/// when he dies.
class UISoulAnimalEffect : public UIObj {
public:
    // From the layout

    Ref<ClipPlayer> _effectAnim;    // its own clip opens the egg
    Ref<SceneObject> _effectEggObj; // the egg and its pieces
    Ref<SceneObject> _resultObjs;   // also holds the animal
    Ref<Sprite> _egg;
    Array<Ref<Sprite>> _eggPieces;
    Ref<Label> animalNameLabel, infoLabel;
    Array<Ref<Label>> animalAbilityLabels; // or lines of what is told about an item
    Ref<UIInvenItem> invenItem;
    Ref<SceneObject> ExtraSlotRoot;
    Ref<Grid> ExtraSlotGrid;

    std::vector<Ref<UIInvenItem>> ExtraSlots; // what came with it; hidden ones are free
    int32_t modelTypeIndex = 0;

    void Initialize(int32_t depth) override;
    void ActivateUI() override;
    void DeActivateUI() override;
    void reset();

    void Set_ObtainedSoulAnimal(const ITEM_FACTOR& animal);
    void Set_ObtainedItem(const ITEM_FACTOR& item);
    void SetEgg(int32_t eggItemIndex);
    void AddExtraItem(const ITEM_FACTOR& item);
    void ClearExtraItemSlots();

    void OnClickSkip();
    void OnClickMoveToSoulAnimalTrainer() { Leave(0); }
    void OnClickMoveToInven();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;

    void Leave(int32_t type);
    void loadAnimal();
    void set_AbilityLabel(const ITEM_FACTOR& itemFactor);
    Ref<UIInvenItem> FreeSlot();

    Ref<SceneObject> model;
    std::vector<ITEM_FACTOR> obtained;
};
