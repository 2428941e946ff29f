#pragma once

#include "engine/Engine.h"

/// Puts the right drawing into a page of the world map: with the vagabonds' land, where the server has it, or without.
class WorldMapTexture : public Component {
public:
    static void Describe(Description& d);

private:
    void Created() override;

    Ref<Picture> m_mainWorldMap, m_lineWorldMap;
    Ref<Texture> m_worldmap2Texture, m_worldmap2LineTexture, m_worldmap2Texture_Vagabond,
        m_worldmap2LineTexture_Vagabond;
    Ref<SceneObject> m_CoverObject, m_vagabondZone;
};
