#pragma once

#include "engine/base/Maths.h"
#include "engine/draw/Renderer.h"

#include <functional>

namespace engine {

/// One camera's look at the scene while it is being drawn.
struct View {
    Mat4 view{1}, projection{1};
    Vec3 position{0};
    uint32_t layers = 0;
};

/// Draws its own kind of thing into every view. What hides what is the renderer's business: a model on a
/// screen stands in front of the screen's background because it is nearer.
enum class PaintOrder { Panels, Models };
void AddPainter(PaintOrder order, std::function<void(Renderer&, const View&)> paint);

/// Asks every painter in turn; cameras call it.
void PaintView(Renderer& renderer, const View& view);

} // namespace engine
