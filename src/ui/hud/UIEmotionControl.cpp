/*
 * Fits the emotion bar to the zone once, at its start: it hides the jump where the zone has none
 * and shortens the background by the hidden icons.
 */
#include "ui/hud/UIEmotionControl.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/scene/Description.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/Widgets.h"

#include <algorithm>

DESCRIBE(UIEmotionControl, Component, uiGrid, bgSprite, listEmotionIcon);

void UIEmotionControl::Started() {
    // Has to come before the count below, which must include this icon if it is hidden.
    if (listEmotionIcon.Length() > SJUMP)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(Global().mZONE_DATA.mActiveJamp, listEmotionIcon[SJUMP]);
    if (!uiGrid || !bgSprite)
        return;
    // Empty entries do not count as hidden, so they take nothing off the length.
    const auto hidden =
        std::ranges::count_if(listEmotionIcon, [](const auto& icon) { return icon && !icon->Active(); });
    // With cells 70 wide and one icon hidden, 500 - 70 leaves 430. It starts from the full length
    // and not from the present one.
    bgSprite->SetSize(int(float(bgX) - uiGrid->cellWidth * float(hidden)), bgSprite->Height());
    uiGrid->LayoutSoon();
}
