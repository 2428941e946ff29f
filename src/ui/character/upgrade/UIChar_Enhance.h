#pragma once

#include "ui/character/upgrade/UpgradePanel.h"

/// Enhances an item by one step, with stones. A few items it enchants instead: together with one material, such an item
/// becomes another, stays, or breaks.
class UIChar_Enhance : public UpgradePanel {
public:
    static constexpr int32_t EQUIP2_ENHANCE = 5;
    // What has come of an enchantment: broken, the better item, the usual one, nothing
    static constexpr int32_t R_139_HF = 139, R_140_HS = 140, R_141_NS = 141, R_143_NF = 143;

    // From the layout

    Ref<Label> LbAmount;   // of what stacks
    Ref<SceneObject> step; // what each attempt can add
    Ref<SceneObject> superImproveObj;
    Ref<Label> superImproveLabel, superImproveEventLabel;
    Ref<Sprite> EnhanceCostTypeIcon;
    Ref<Sprite> sprEnhanceBook_Cover, sprEnhanceBook_LeftPage, sprEnhanceBook_RightPage, sprEnhanceBook_MatElementBG;
    Ref<SceneObject> grpEnchant; // what an enchantment has changed
    Array<Ref<Label>> BeforeOptions, AfterOptions;
    Ref<Label> lbEnchant_Warning; // the item may break
    Ref<SceneObject> objEnchantItemFragment;

    static void Describe(Description& d);

private:
    void Shown() override;

    int32_t ListType() const override { return 0; }
    void ListMaterials() override;
    int32_t Need(int32_t material) const override;
    int32_t Cost() const override;
    int32_t Refusal() const override;
    int32_t Ask(std::vector<int32_t> material) override;
    void FillCard(bool isSuccess) override;

    std::string WhyTooFew(int32_t need) const override;
    void ChangeShown(int32_t material, int32_t by) override;
    void ShowItem() override;
    void ShowMaterial() override;
    void CheckActiveEnhanceBtn() override;
    void CloseReseut() override;

    bool IsEnchanted() const;
    int32_t ReasonNotToEnchant() const;
    void SuperImproveEventLabelVisible();
    void ShowOptions(const Array<Ref<Label>>& labels, const ITEM_FACTOR& item) const;
    void OnServer_EnchantResult(int32_t result, ITEM_FACTOR item);
    Routine Direction_Result_Enchant(int32_t result, ITEM_FACTOR item);
};
