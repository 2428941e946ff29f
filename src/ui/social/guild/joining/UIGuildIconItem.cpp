/*
 * Fills one row of the mark list with the name and sprite of its mark, and highlights it when it
 * is the chosen one.
 */
#include "ui/social/guild/joining/UIGuildIconItem.h"

#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "rules/TribesAndMaps.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIGuildIconItem, Component, Sp_GuildIcon, Lb_MarkName, Obj_Select);

void UIGuildIconItem::SetActivate(int32_t icon, int32_t selectIndex, const Ref<Atlas>&) {
    Object().SetActive(icon != -1);
    // A hidden row keeps its former iconIndex and labels, since nothing below runs for it.
    if (icon == -1)
        return;
    iconIndex = icon;
    SET_LABEL_FIXCOLOR(Lb_MarkName, VDStringTable::Get(10589, icon));
    SET_SPRITE(Sp_GuildIcon, Get_GuildIconSpriteName(icon));
    SetActivate_SelectSpr(icon == selectIndex);
}

void UIGuildIconItem::SetActivate_SelectSpr(bool isActive) {
    SET_ACTIVE_GAMEOBJECT(isActive, Obj_Select);
}
