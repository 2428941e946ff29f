#pragma once

#include "ui/character/upgrade/UpgradePanel.h"

/// Smelts an item together with a stone, or with another item.
class UIChar_Melt : public UpgradePanel {
public:
    Ref<Label> MaterialNeedLevel;
    Ref<Sprite> ShopIcon_Material;

    void OnClickMaterialIcon() override {} // the item stays in view

    static void Describe(Description& d);

private:
    void Shown() override;

    int32_t ListType() const override { return 2; }
    void ListMaterials() override;
    int32_t Need(int32_t) const override { return 1; }
    int32_t Cost() const override;
    int32_t Refusal() const override;
    int32_t Ask(std::vector<int32_t> material) override;
    void FillCard(bool isSuccess) override;

    std::vector<int32_t> MaterialSlots() const override;
    bool StaysChosen() const override;
    void ShowMaterial() override;
    void CloseReseut() override;
};
