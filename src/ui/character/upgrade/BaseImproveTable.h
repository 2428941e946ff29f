#pragma once

#include "core/E_ENHANCE_TYPE.h"
#include "data/ITEM_COMPOSE_INFO.h"
#include "data/ITEM_ENHANCED_INFO.h"

#include <vector>

struct ITEM_FACTOR;

/// What makes an item better, by one of the ways of the popup for equipment.
struct BaseImproveTable {
    E_ENHANCE_TYPE enhanceType = E_ENHANCE_TYPE::Enhance_Default;

    virtual ~BaseImproveTable() = default;
    /// How many pieces of a slot of the bag are there to choose, once for each recipe that takes them.
    virtual std::vector<int32_t> Offers(int32_t slot, const ITEM_FACTOR& item) const = 0;
};

struct EnhanceTable : BaseImproveTable {
    ITEM_ENHANCED_INFO enhancedData;

    std::vector<int32_t> Offers(int32_t slot, const ITEM_FACTOR& item) const override;
};

struct ItemComposeTable : BaseImproveTable {
    std::vector<ITEM_COMPOSE_INFO> itemComposeInfo; // all that begin with the main item
    ITEM_COMPOSE_INFO selectedComposeInfo;          // that of the chosen material; empty without one
    int32_t mainInvenIndex = -1, materialInvenIndex = -1;

    /// What is set aside for the chosen recipe does not count.
    std::vector<int32_t> Offers(int32_t slot, const ITEM_FACTOR& item) const override;

    /// The first with this material; null when there is none.
    const ITEM_COMPOSE_INFO* RecipeWith(int32_t material) const;
    // Whether the whole bag holds what the chosen recipe takes
    bool HasEnoughMaterial() const;
    bool HasEnough() const;

private:
    int32_t SetAside(int32_t slot, int32_t item, const ITEM_COMPOSE_INFO& recipe) const;
};
