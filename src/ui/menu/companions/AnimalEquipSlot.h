#pragma once

#include "engine/Engine.h"
#include "ui/menu/companions/SoulAnimalTypes.h"

#include <functional>

/// A place for one of the three pieces that a soul animal wears.
class AnimalEquipSlot : public Component {
public:
    using OnSelctEquipmentDelegate = std::function<void(ANIMAL_EQUIP_TYPE equipType, const Ref<AnimalEquipSlot>& slot)>;

    // From the layout

    ANIMAL_EQUIP_TYPE _SlotType = ANIMAL_EQUIP_TYPE::HELMET;
    Ref<Sprite> _BackgroundIcon; // in place of a piece
    Ref<Sprite> _Background, _SelectBox, _ItemIcon;
    Ref<Label> _ImproveLabel;
    Ref<SceneObject> _Imp10Effect, _Imp15Effect; // of a whole set

    OnSelctEquipmentDelegate OnSelectEquipment;

    int32_t ItemIndex() const { return _ItemIndex; }
    bool IsEquiped() const { return _ItemIndex != 0; }
    Ref<engine::Atlas> Atlas() const;

    void Initialize(OnSelctEquipmentDelegate onSelect);
    void SetActive(bool isActive);
    void SetActive(int32_t itemIndex); // 0 for none
    void SetImproveEffect(int32_t improve) const;
    void SetSelectBox(bool isActive) const;
    void OnClickButton();

    static void Describe(Description& d);

private:
    bool SetIcon(int32_t itemIndex);
    void SetImproveLabel(int32_t itemIndex) const;

    int32_t _ItemIndex = 0;
};
