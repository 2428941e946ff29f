#pragma once

/// What an item's page tells whoever shows it. Most of it the player has asked for with a button, and somebody else
/// does it.
enum class ItemDeed {
    Closed, // by its ×, or since the item is used up
    Gained, // the box that it opened gave what lies in that slot

    // For the item as it was chosen

    Enhance,
    Raise, // to its next tier; a pet merges
    Smelt,
    Lower,
    ResetImprove,
    Merge,
    Feed,

    // For the item in that slot of the bag, or of that number

    FitPetJewel,
    OpenAnimalGear,
    WearAnimalGear, // or take it off: then there is no slot
    EnhanceAnimalGear,
    Reinforce,
    Compose,
    Combine, // by the recipe
    RefineJewel,
    ChangeLook,
};
