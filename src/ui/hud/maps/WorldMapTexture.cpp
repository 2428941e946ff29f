/*
 * Chooses between two pairs of textures for a page of the world map, by one content switch, and
 * shows or hides the matching extra objects with it. It runs once, on creation.
 */
#include "ui/hud/maps/WorldMapTexture.h"

#include "data/Contents.h"
#include "engine/draw/Texture.h"
#include "engine/scene/Description.h"
#include "engine/ui/Picture.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(WorldMapTexture, Component, m_mainWorldMap, m_lineWorldMap, m_worldmap2Texture, m_worldmap2LineTexture,
         m_worldmap2Texture_Vagabond, m_worldmap2LineTexture_Vagabond, m_CoverObject, m_vagabondZone);

void WorldMapTexture::Created() {
    constexpr int32_t Vagabonds = 404;
    const bool shown = Contents().GET_CONTENTS_ACTIVE_DATA(Vagabonds);
    if (m_mainWorldMap)
        m_mainWorldMap->SetTexture(shown ? m_worldmap2Texture_Vagabond : m_worldmap2Texture);
    if (m_lineWorldMap)
        m_lineWorldMap->SetTexture(shown ? m_worldmap2LineTexture_Vagabond : m_worldmap2LineTexture);
    SET_ACTIVE_GAMEOBJECT(shown, m_vagabondZone);
    SET_ACTIVE_GAMEOBJECT(shown, m_CoverObject);
    // Nothing is left to do after the choice, so the component removes itself.
    Destroy(this);
}
