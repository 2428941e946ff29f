/*
 * Holds one mark's number beside its widgets, so that a click on the row can be turned back into
 * the mark.
 */
#pragma once

#include "engine/Engine.h"

/// A mark to choose.
class UIGuildIconItem : public Component {
public:
    // Counts from 1 once SetActivate has filled the row; 0 until then.
    int32_t iconIndex = 0;
    Ref<Sprite> Sp_GuildIcon;
    Ref<Label> Lb_MarkName;
    Ref<SceneObject> Obj_Select;

    int32_t IconIndex() const { return iconIndex; }
    /// Number -1 hides it.
    void SetActivate(int32_t iconIndex, int32_t selectIndex, const Ref<Atlas>& unused);
    void SetActivate_SelectSpr(bool isActive);

    static void Describe(Description& d);
};
