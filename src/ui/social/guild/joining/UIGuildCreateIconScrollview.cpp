/*
 * Lists the guild marks and keeps the chosen one in selectIconIndex. Rows count from 0 and marks
 * from 1, so row 0 holds mark 1 and row 49 holds mark 50. A click goes from the row's IconIndex to
 * OnCurrSelectItem, which stores the mark, broadcasts it and moves the highlight.
 */
#include "ui/social/guild/joining/UIGuildCreateIconScrollview.h"

#include "core/BroadCastMessenger.h"
#include "engine/draw/Atlas.h"
#include "engine/scene/Description.h"
#include "ui/framework/lists/Rows.h"
#include "ui/social/guild/joining/UIGuildIconItem.h"

DESCRIBE(UIGuildCreateIconScrollview, Component, ListView, Guild_Atlas, OnClickIcon);

void UIGuildCreateIconScrollview::Initialize() {
    StartList<UIGuildIconItem>(
        ListView, [] { return ICON_AMOUNT; },
        [this](UIGuildIconItem& row, int32_t index) { row.SetActivate(index + 1, selectIconIndex, Guild_Atlas); });
}

void UIGuildCreateIconScrollview::Reset(int32_t startIndex) {
    // Set before the refresh, because the rows compare themselves with it when they are filled.
    selectIconIndex = startIndex;
    ListView.Refresh();
    ListView.SetFocusWithoutSpring(startIndex - 1);
}

void UIGuildCreateIconScrollview::SelectIconItem(int32_t iconIndex) {
    // Changes only the highlight on the rows and leaves selectIconIndex alone.
    ForEachRow<UIGuildIconItem>(
        ListView, [&](UIGuildIconItem& row, int32_t place) { row.SetActivate_SelectSpr(place + 1 == iconIndex); });
}

void UIGuildCreateIconScrollview::OnCurrSelectItem(int32_t index) {
    selectIconIndex = index;
    BroadCastMessenger::Broadcast(BCMsgID::UI_GUILD_CREATE_CLICK_ICON, index);
    SelectIconItem(index);
}

void UIGuildCreateIconScrollview::OnClickIcon(Ref<SceneObject> row) {
    if (const Ref<UIGuildIconItem> icon = row->Get<UIGuildIconItem>())
        OnCurrSelectItem(icon->IconIndex());
}
