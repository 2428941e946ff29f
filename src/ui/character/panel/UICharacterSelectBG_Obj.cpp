/*
 * Hides the scenery in Tribe_Objs on creation, so that none shows until something else switches it
 * on.
 */
#include "ui/character/panel/UICharacterSelectBG_Obj.h"

#include "engine/scene/Description.h"
#include "ui/framework/Widgets.h"

void UICharacterSelectBG_Obj::Created() {
    for (const Ref<SceneObject>& scenery : Tribe_Objs)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, scenery);
}

DESCRIBE(UICharacterSelectBG_Obj, Component, Tribe_Objs, CharacterRoot);
