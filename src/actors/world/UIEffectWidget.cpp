/*
 * Copies tint, alpha and depth of the widget onto the Visual of the same object each frame;
 * without one it does nothing.
 */
#include "actors/world/UIEffectWidget.h"

#include "engine/scene/Description.h"
#include "engine/space/Visual.h"

using namespace engine;

void UIEffectWidget::Created() {
    Widget::Created();
    mRenderer = Object().Get<Visual>();
}

void UIEffectWidget::LateFrame() {
    if (!mRenderer)
        return;
    mRenderer->color = {Tint().r, Tint().g, Tint().b, FinalAlpha()};
    mRenderer->order = Depth();
}

DESCRIBE(UIEffectWidget, Widget);
