/*
 * Changes a map point's icon to tell the chosen destination from the others; it works without
 * SetData.
 */
#include "ui/contents/server_field/UIServerFieldSelectMapPoint.h"

#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/Widgets.h"

DESCRIBE(UIServerFieldSelectMapPoint, Component, m_Icon);

void UIServerFieldSelectMapPoint::SetSelected(bool bSelect) {
    UtilitySetting::SET_SPRITE(m_Icon, bSelect ? "UI_IMG_SERVER_FIELD_SELECT" : "UI_IMG_SERVER_FIELD_NON_SELECT");
}
