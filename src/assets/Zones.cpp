/*
 * Loads a zone's model, sky and light maps from the bundle of its resource number, such as z005
 * for 5.
 */
#include "assets/Creating.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/draw/Texture.h"
#include "engine/space/Material.h"

using namespace engine;

static std::string Zone(int32_t resources) {
    return Format("z{0:D3}", resources);
}

Ref<Template> AssetLoad::ZoneLoad(int32_t resources) {
    // Bundle and model have the same name.
    return Model(Zone(resources), Zone(resources));
}

Ref<SceneObject> AssetLoad::CreateZoneLoad(int32_t ZoneIndex) {
    // The loader needs only the resource number; the zone number comes along for the message.
    // GetZoneData runs first, even with bundle mode off.
    return Create([](int32_t, int32_t resources) { return ZoneLoad(resources); },
                  "<color=red>ZONE </color> Not Found zone Index: {0} || Resource Index : {1}", ZoneIndex,
                  Data().GetZoneData(ZoneIndex).mResourceIndex);
}

Ref<Material> AssetLoad::ZoneSkyMatLoad(int32_t ZoneNumber) {
    return FromBundle<Material>(Zone(ZoneNumber), Format("Z{0:D3}-Sky.mat", ZoneNumber));
}

Ref<Texture> AssetLoad::ZoneLightTexture2DLoad(int32_t ZoneNumber, int32_t number) {
    return FromBundle<Texture>(Zone(ZoneNumber), Format("Lightmap-{0}_comp_light", number));
}

// Only builds the path; nothing is loaded or checked.
std::string AssetLoad::ZoneLightJSONDataLoadToPath(int32_t ZoneNumber) {
    return Format("Assets/Resources/05_WORLD/ZoneLightMapData/Z{0:D3}.json", ZoneNumber);
}
