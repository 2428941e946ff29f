/*
 * Appends a model's light maps to those of the main light and points the model's renderers at
 * them. Without a main light nothing changes.
 */
#include "world/services/BakedLightmapData.h"

#include "engine/scene/Description.h"
#include "engine/space/Light.h"
#include "engine/space/MeshRenderer.h"

using namespace engine;

DESCRIBE_RECORD(BakedLightmapData::Piece, renderer, lightMap, onLightMap);
DESCRIBE(BakedLightmapData, Component, renderers, lightMaps);

/// Once the sun stands, which may come with the same model.
void BakedLightmapData::Started() {
    constexpr int32_t water = 11;
    const Ref<Light> sun = Light::Main();
    if (!sun)
        return;
    // The number of maps already there shifts each piece's own index: with 3 before, map 1 becomes
    // 4.
    const int32_t before = int32_t(sun->lightMaps.size());
    sun->lightMaps.insert(sun->lightMaps.end(), lightMaps.begin(), lightMaps.end());
    for (const Piece& piece : renderers) {
        // Renderers on the water layer keep their light map and shadow settings.
        if (!piece.renderer || piece.renderer->Object().Layer() == water)
            continue;
        piece.renderer->lightMap = before + piece.lightMap;
        piece.renderer->onLightMap = piece.onLightMap;
        piece.renderer->castsShadow = false;
    }
}
