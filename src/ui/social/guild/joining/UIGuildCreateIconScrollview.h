#pragma once

#include "ui/framework/lists/UIListView.h"

/// The marks that a guild can bear, counted from 1. Who chooses one raises UI_GUILD_CREATE_CLICK_ICON.
class UIGuildCreateIconScrollview : public Component {
public:
    static constexpr int32_t ICON_AMOUNT = 50;

    UIListView ListView;
    Ref<Atlas> Guild_Atlas; // for rows that bring none
    int32_t selectIconIndex = 1;

    UIGuildCreateIconScrollview() { ListView.E_UI_DetilType = E_UI_DETAIL_TYPE::E_GUILD_CREATE_ICON; }

    void Initialize();
    /// Chooses a mark and brings it into view.
    void Reset(int32_t startIndex);
    void SelectIconItem(int32_t iconIndex);
    void OnCurrSelectItem(int32_t index);
    void OnClickIcon(Ref<SceneObject> row);

    static void Describe(Description& d);

private:
    void Shown() override { Initialize(); }
};
