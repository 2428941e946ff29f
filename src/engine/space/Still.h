#pragma once

#include "engine/scene/Component.h"

#include <vector>

namespace engine {

/// Marks a part of the scene that never moves.
class Still : public Component {
public:
    static void Describe(Description& d);
};

/// Draws such parts together under a root, one for each look and layer: a scene of many small ones is drawn much
/// faster. Their own renderers are switched off. Skinned and see-through ones stay as they are.
void CombineStill(const std::vector<Ref<SceneObject>>& parts, SceneObject& root);

} // namespace engine
