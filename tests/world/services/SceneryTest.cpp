/*
 * Checks what S13_MAP_OBJECT does to the light, the sky and the renderers of a zone, and how
 * BakedLightmapData changes that. Where Init is to find renderers, they are hung under the map's
 * object before Enter. The map and the baked data work on the same sun, whose Light holds the sky
 * and the list of light maps.
 */
#include "world/services/S13_MAP_OBJECT.h"

#include "actors/player/PlayerActor.h"
#include "core/OptionData.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Files.h"
#include "engine/scene/Stage.h"
#include "engine/space/Light.h"
#include "engine/space/MeshRenderer.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "tests/Bundles.h"
#include "world/InGameManager.h"
#include "world/services/BakedLightmapData.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

/// A zone with a sky and one of two light maps, under a sun that looks another way.
class SceneryTest : public testing::Test {
protected:
    SceneryTest() {
        const std::string picture = *ReadFile(SampleBundles() / "../resources/TITLE/white.png");
        // The 009 is the resource index that Enter sets. The one picture is numbered 1, so slot 0
        // of the two light maps stays empty.
        OpenBundle("z009", std::make_unique<MadeFiles>(std::map<std::string, std::string>{
                               {"Z009-Sky.mat", "{}"}, {"Lightmap-1_comp_light.png", picture}}));
        sun.SetAngles({40, 150, 0});
        light->lightMaps.resize(2);
        here = std::filesystem::current_path();
        // The lines of light are read from a path relative to the working directory, so they are
        // written in a temporary one; the destructor goes back.
        std::filesystem::current_path(testing::TempDir());
    }
    ~SceneryTest() override { std::filesystem::current_path(here); }

    // Sun and sky are put back first, so what is seen afterwards comes from this Init and not from
    // the zone before.
    void Enter(E_ZONT_TYPE type, int32_t zone = 9) {
        ZONE_DATA& row = Data().mZONE_INFO[zone];
        row.mZoneType = type;
        row.mResourceIndex = 9;
        sun.SetAngles({40, 150, 0});
        light->sky = nullptr;
        map.Init(zone);
    }
    MeshRenderer& Part(const std::string& name, const Vec3& place = {0, 0, 0}, int layer = 0) {
        SceneObject& object = Create(name, map.Object());
        object.SetLayer(layer);
        object.SetPosition(place);
        return object.Add<MeshRenderer>();
    }

    // Members are made in this order: light is taken from the sun, which must exist by then.
    SceneObject& sun = Create("Directional light");
    Ref<Light> light = sun.GetOrAdd<Light>();
    S13_MAP_OBJECT& map = Create("zone").Add<S13_MAP_OBJECT>();
    std::filesystem::path here;
};

TEST_F(SceneryTest, EachKindOfZoneHasItsLightAndSky) {
    const struct {
        E_ZONT_TYPE type;
        Vec3 sun;
        bool sky;
    } cases[] = {{E_ZONT_TYPE::None, {40, 150, 0}, false},
                 {E_ZONT_TYPE::Field, {40, 150, 0}, true},
                 {E_ZONT_TYPE::Dungeon, {90, 0, 0}, false},
                 {E_ZONT_TYPE::Siege_Warfare, {40, 150, 0}, true},
                 {E_ZONT_TYPE::Battle_Field, {39.5f, 176.01f, 0}, true}};
    for (const auto& [type, angles, sky] : cases) {
        SCOPED_TRACE(int(type));
        Enter(type);
        // Directions are compared, not angles, since different angles can give one direction.
        // 0.99999 allows about a quarter of a degree.
        EXPECT_GT(glm::dot(sun.Forward(), FromAngles(angles) * Vec3(0, 0, 1)), 0.99999f);
        EXPECT_EQ(bool(light->sky), sky);
    }
    EXPECT_FALSE(light->lightMaps[0]);
    EXPECT_TRUE(light->lightMaps[1]);

    // With the slots emptied and baked data on the zone's own object, Init must leave slot 1
    // empty.
    light->lightMaps.assign(2, nullptr);
    map.Object().Add<BakedLightmapData>();
    Enter(E_ZONT_TYPE::Field);
    EXPECT_FALSE(light->lightMaps[1]) << "it has its own";
}

TEST_F(SceneryTest, LinesOfLightBelongToRenderersByOrder) {
    const std::string folder = "Assets/Resources/05_WORLD/ZoneLightMapData";
    std::filesystem::create_directories(folder);
    WriteFile(folder + "/Z009.json", R"({"objName":"x","mapIndex":1,"uvX":0.5,"uvH":0.25}
null
{"mapIndex":2}
[
{"mapIndex":3})");
    // Water and layer 14 take no line: house has the first, hall the null, gate the third and wall
    // the broken one. If lake and mist used up lines, gate would get the fifth.
    const MeshRenderer &house = Part("house"), &lake = Part("Water 1"), &mist = Part("mist", {}, 14),
                       &hall = Part("hall"), &gate = Part("gate"), &wall = Part("wall"), &tower = Part("tower");
    Enter(E_ZONT_TYPE::Field);
    EXPECT_EQ((std::array{house.lightMap, lake.lightMap, mist.lightMap, hall.lightMap, gate.lightMap, wall.lightMap,
                          tower.lightMap}),
              (std::array{1, -1, -1, -1, 2, -1, -1}));
    // What a line leaves out is 0: uvX and uvH fill the first and last number.
    EXPECT_EQ(house.onLightMap, Vec4(0.5f, 0, 0, 0.25f));
}

TEST_F(SceneryTest, TreesShowNearThePlayer) {
    InGameManager& play = Create("play").Add<InGameManager>();
    play.Players = {Create("own").Add<PlayerActor>()};
    OptionData::Instance().OptionSetting.SetEnableShadow(false);
    // near is exactly 100 away, from 60 and 80, and still shows; far is 0.1 beyond. The house is
    // no tree, so its distance of 200 does not hide it.
    const MeshRenderer &near = Part("pine Tree", {0, 60, 80}), &far = Part("treetop", {0, 0, 100.1f}),
                       &house = Part("house", {0, 0, 200});
    Enter(E_ZONT_TYPE::Field);
    EXPECT_FALSE(near.castsShadow);
    EXPECT_TRUE(house.castsShadow);
    map.Logic(0);
    EXPECT_EQ((std::array{near.Enabled(), far.Enabled(), house.Enabled()}), (std::array{true, false, true}));
    play.Players[0]->AvatarInfo.mG_ACTION_INFO.SetPlace({0, 0, 1});
    map.Logic(0);
    EXPECT_TRUE(far.Enabled());
    map.ResetTreeShadowCastState(true);
    EXPECT_TRUE(near.castsShadow);

    // The same parts hang here, yet zone 45 gathers no trees.
    S13_MAP_OBJECT& forest = map.Object().Add<S13_MAP_OBJECT>();
    forest.Init(45);
    EXPECT_TRUE(forest.trees.empty());
}

TEST_F(SceneryTest, ZonesCanBringTheirOwnLightMaps) {
    MeshRenderer &house = Part("house"), &lake = Part("lake", {}, 11);
    SceneObject& baked = Create("baked");
    // Inactive while it is filled, so that it comes on with its maps and renderers in place.
    baked.SetActive(false);
    auto& data = baked.Add<BakedLightmapData>();
    data.lightMaps.resize(1);
    data.renderers = {{house, 0, {1, 1, 0.5f, 0.5f}}, {lake, 0, {}}, {nullptr, 0, {}}};
    sun.SetActive(false);
    baked.SetActive(true);
    sun.SetActive(true); // a part of the same model, it shows after its root
    RunFrame(0);
    // The baked map goes behind the two there were, so its index 0 becomes 2. Layer 11 gets none,
    // and the missing renderer is passed over.
    EXPECT_EQ(light->lightMaps.size(), 3u);
    EXPECT_EQ(house.lightMap, 2);
    EXPECT_EQ(house.onLightMap, Vec4(1, 1, 0.5f, 0.5f));
    EXPECT_FALSE(house.castsShadow);
    EXPECT_EQ(lake.lightMap, -1);
}

} // namespace
