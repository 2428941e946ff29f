#pragma once

#include "engine/base/Maths.h"

namespace engine {

class SceneObject;

// Change how an object looks, whatever it shows: a widget, a panel, a model, an effect. Tweens and clips
// move these. An object that has no such value stays as it is.

void ShowAlpha(SceneObject& object, float alpha);
void ShowColor(SceneObject& object, const Color& color);
void ShowFill(SceneObject& object, float amount);
void ShowSize(SceneObject& object, const Vec2& size);

} // namespace engine
