/*
 * Sets up a zone's scenery once and then hides distant trees frame by frame. Init turns the sun
 * and, in open zones, loads the sky; where there is no BakedLightmapData it also hands the
 * renderers their pieces of the light maps. After that it gathers the trees in the list on which
 * Logic and ResetTreeShadowCastState work. In zones that keep their trees the list is not filled,
 * so none is hidden.
 */
#include "world/services/S13_MAP_OBJECT.h"

#include "actors/player/PlayerActor.h"
#include "assets/AssetLoad.h"
#include "core/OptionData.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/TextLines.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Failure.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/scene/Stage.h"
#include "engine/space/Light.h"
#include "engine/space/MeshRenderer.h"
#include "world/InGameManager.h"
#include "world/services/BakedLightmapData.h"
#include "world/services/LightMapData.h"

using namespace engine;

namespace {

constexpr float TreesShow = 10000; // the square of how far

bool IsTree(const Ref<MeshRenderer>& renderer) {
    const std::string& name = renderer->Object().Name();
    return name.find("Tree") != name.npos || name.find("tree") != name.npos;
}

/// Their trees are part of the play, and always there.
bool KeepsTrees(int32_t zone) {
    return zone == SpecialZone::ForestRim || SpecialZone::IsWinterIsle(zone);
}

void TurnSun(SceneObject& sun, E_ZONT_TYPE zone) {
    switch (zone) {
    case E_ZONT_TYPE::Dungeon:
    case E_ZONT_TYPE::Paid_Dungeon:
    case E_ZONT_TYPE::Gyu_Hwan_Noe_Og:
    case E_ZONT_TYPE::Hyeol_Geom_Ma_Og:
        return sun.SetAngles({90, 0, 0});
    case E_ZONT_TYPE::Battle_Field:
        // Written in radians and converted, about 39.5 and 176 degrees.
        return sun.SetAngles({glm::degrees(0.689405f), glm::degrees(3.071954f), 0});
    default:
        return; // as the scene has it
    }
}

} // namespace

void S13_MAP_OBJECT::Init(int32_t zone) {
    ZoneSkyboxSetting(zone);
    if (KeepsTrees(zone))
        return;
    trees = Renderers();
    std::erase_if(trees, [](const Ref<MeshRenderer>& renderer) { return !IsTree(renderer); });
    ResetTreeShadowCastState(OptionData::Instance().OptionSetting.GetEnableShadow());
}

std::vector<Ref<MeshRenderer>> S13_MAP_OBJECT::Renderers() const {
    return Object().All<MeshRenderer>(false);
}

void S13_MAP_OBJECT::ZoneSkyboxSetting(int32_t zone) {
    const ZONE_DATA& data = Data().GetZoneData(zone);
    if (const Ref<SceneObject> sun = FindPath("**/Directional light"))
        TurnSun(*sun, data.mZoneType);
    const bool open =
        data.mZoneType == E_ZONT_TYPE::Battle_Field || data.mZoneType == E_ZONT_TYPE::Siege_Warfare || data.IsField();
    const Ref<Light> light = Light::Main();
    const Ref<Material> sky = open ? AssetLoad::ZoneSkyMatLoad(data.mResourceIndex) : nullptr;
    // Without a sky, the light maps are left alone as well.
    if (!light || !sky)
        return;
    light->sky = sky;
    if (!Object().Get<BakedLightmapData>())
        SetLightMaps(*light, data.mResourceIndex);
}

void S13_MAP_OBJECT::SetLightMaps(Light& sun, int32_t resources) const {
    // Replaces as many maps as the light already has; none is added.
    for (size_t place = 0; place < sun.lightMaps.size(); ++place)
        sun.lightMaps[place] = AssetLoad::ZoneLightTexture2DLoad(resources, int32_t(place));
    Guard("the light maps of the zone", [&] {
        if (const auto lines = ReadFile(AssetLoad::ZoneLightJSONDataLoadToPath(resources)))
            SetLightMapPieces(*lines);
    });
}

/// The first line that cannot be read ends it: those behind it would get the light of others.
void S13_MAP_OBJECT::SetLightMapPieces(const std::string& lines) const {
    constexpr int32_t hasNoLine = 14;
    const std::vector<std::string_view> all = TextLines(lines);
    size_t next = 0;
    for (const Ref<MeshRenderer>& renderer : Renderers()) {
        const SceneObject& object = renderer->Object();
        // These renderers use up no line. The test has to agree with how the file was written, or
        // each later renderer would get its neighbour's light.
        if (object.Name().find("Water") != std::string::npos || object.Layer() == hasNoLine)
            continue;
        // Nothing is undone here: renderers that have already had their line keep it.
        if (next == all.size())
            throw Failure("there are fewer lines than renderers");
        // The line is used up even when it is "null". With the lines A, null and B, the second
        // renderer stays as it was and the third gets B.
        if (const std::optional<LightMapData> data = LightMapData::Read(all[next++])) {
            renderer->lightMap = data->mapIndex;
            renderer->onLightMap = {data->uvX, data->uvY, data->uvW, data->uvH};
        }
    }
}

void S13_MAP_OBJECT::ResetTreeShadowCastState(bool on) {
    // Goes through the tree's object, since it may hold further renderers whose names do not say
    // that they belong to a tree.
    for (const Ref<MeshRenderer>& tree : trees)
        if (tree)
            for (const Ref<MeshRenderer>& part : tree->Object().All<MeshRenderer>(false))
                part->castsShadow = on;
}

void S13_MAP_OBJECT::Logic(float) {
    // The own player must exist before this runs.
    const Vec3 own = InGameManager::OwnPlayer()->GetCoord1();
    // Comparing squares saves the root: 10000 stands for 100 units, and a tree at exactly that
    // distance still shows. Only the renderer is switched, so the tree's object stays active.
    for (const Ref<MeshRenderer>& tree : trees)
        if (tree)
            tree->SetEnabled(DistanceSquared(own, tree->Object().WorldPosition()) <= TreesShow);
}

Vec3 S13_MAP_OBJECT::GetTerrainSize() const {
    return Global().mZONE_DATA.mTerrainSize;
}
