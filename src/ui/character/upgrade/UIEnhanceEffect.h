#pragma once

#include "core/E_SLOT_TYPE.h"
#include "engine/Engine.h"

/// One way to make equipment better: the item and what goes into it, the price and the press. The popup for equipment
/// has one for each way.
class UIEnhanceEffect : public Component {
public:
    /// Shows an item. A layout may leave out all but frame and icon.
    struct Slot {
        Ref<Sprite> bg, icon, lockIcon;
        Ref<Label> enhanceNumberLabel;
        Ref<SceneObject> equipmentMark;
        Ref<Label> itemCount;

        /// With as many as its slot of the bag holds. -1 empties it.
        void SetSlot(E_SLOT_TYPE slotType, int32_t itemIndex, int32_t itemInvenIndex, bool visibleItemCount) const;
        /// With as many as it takes, in red when there are too few.
        void SetSlot(E_SLOT_TYPE slotType, int32_t itemIndex, int32_t itemInvenIndex, int32_t needAmount,
                     bool bEnough) const;

        static void Describe(Description& d);

    private:
        void ShowItem(E_SLOT_TYPE slotType, int32_t itemIndex) const;
    };

    // From the layout

    Slot firstItemSlot, secondItemSlot;
    Ref<Sprite> costSprite, BGEnhanceButton;
    Ref<Label> costLabel;
    Ref<ParticleEffect> particleSystem;
    Ref<ClipPlayer> animation;

    const Slot& GetFirstItemSlot() const { return firstItemSlot; }
    const Slot& GetSecondItemSlot() const { return secondItemSlot; }

    static void Describe(Description& d);
};
