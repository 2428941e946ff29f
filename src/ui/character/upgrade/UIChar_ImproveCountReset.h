/*
 * A window that shows the safe improvements left and asks for their reset with a charm.
 */
#pragma once

#include "ui/character/upgrade/ItemChangeWindow.h"

#include <string>

/// Gives an item its safe improvements back.
class UIChar_ImproveCountReset : public ItemChangeWindow {
public:
    Ref<Label> panelTitleLabel, currentLeftLabel, progressLabel;

    void Reset(const std::string& count);
    void RegistItem(const SELECT_ITEM_DATA& item);
    void OnClick_Reset();

    static void Describe(Description& d);

private:
    void Shown() override;
    // The message carries no outcome, so there is no branch for a failure.
    void result() { Reveal(&UIChar_ImproveCountReset::ShowChange); }
};
