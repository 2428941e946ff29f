/*
 * Checks which light a set of layers gets: one that is limited to the screen layer serves that
 * layer alone and is never the main light, and once it is switched off the main light takes its
 * place.
 */
#include "engine/space/Light.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Stage.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

TEST(LightTest, ScreensMayHaveALightOfTheirOwn) {
    constexpr uint32_t screens = 1 << 8, world = ~screens;
    Light& lamp = Create("lamp").Add<Light>();
    lamp.layers = screens;
    lamp.light = {1, 0, 0};
    EXPECT_FALSE(Light::Main());
    Light& sun = Create("sun").Add<Light>();
    sun.light = {0, 1, 0};
    EXPECT_EQ(Light::Main(), Ref<Light>(sun));
    EXPECT_EQ(Light::Present(world).light.g, 1);
    EXPECT_EQ(Light::Present(screens).light.r, 1);
    lamp.Object().SetActive(false);
    EXPECT_EQ(Light::Present(screens).light.g, 1);
}

} // namespace
