/*
 * Fits one kind of upgrade into UpgradePanel, which calls the private overrides for the list of
 * stones, the amounts, the refusal and the request. OnRaised is not an override: Shown registers
 * it as a listener.
 */
#pragma once

#include "ui/character/upgrade/UpgradePanel.h"

/// Raises an item to the next of its line, which is for a higher level.
class UIChar_Upward : public UpgradePanel {
public:
    void OnClickUpGrade() { OnClickEnchanceBtn(); }

    static void Describe(Description& d);

private:
    void Shown() override;

    int32_t ListType() const override { return 1; }
    void ListMaterials() override;
    int32_t Need(int32_t material) const override;
    int32_t Cost() const override;
    int32_t Refusal() const override;
    int32_t Ask(std::vector<int32_t> material) override;
    void FillCard(bool isSuccess) override;

    std::string Regret() const override;
    std::string WhyTooFew(int32_t need) const override;
    void ChangeShown(int32_t material, int32_t by) override;
    std::string LevelText(int32_t level) const override;
    void OnRaised(int32_t result);
};
