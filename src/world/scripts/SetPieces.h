#pragma once

#include "engine/Engine.h"

#include <string>

/// Monsters' models as parts of a scene: nobody fights them.
namespace SetPieces {

std::string ClipName(int32_t number);
/// A model at a place below its scene; missing when there is no such model.
Ref<ClipPlayer> Put(SceneObject& scene, int32_t model, int32_t skin, const Vec3& place, const Vec3& angles);
/// Whether the model's player has the clip, which is loaded when it is first asked for.
bool Learn(ClipPlayer& player, int32_t model, int32_t clip);
/// Shows an effect that lies somewhere in the world, and makes it when it is first asked for.
void ShowAt(Ref<SceneObject>& effect, const std::string& name, const Vec3& place, bool visible);

} // namespace SetPieces
