#pragma once

#include "ui/character/upgrade/ItemChangeWindow.h"

/// Takes an item back to the one before it in its line, with a stone.
class UIChar_DownGrade : public ItemChangeWindow {
public:
    Ref<Label> panelTitleLabelLabel, toolTipLabel;
    Ref<Label> currentLimitLVLabel, currentMeltLVLabel; // level and smelting as they are
    Ref<Label> modiLimitLVLabel, modiMelLabel;          // and as they would be

    void Reset();
    void RegistItem(const SELECT_ITEM_DATA& item);
    void OnClick_MeltDown();

    static void Describe(Description& d);

private:
    void Shown() override;
    void onLevelDown(int32_t result);
};
