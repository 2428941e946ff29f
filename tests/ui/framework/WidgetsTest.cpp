/*
 * Checks the static helpers that screens use to fill labels, attach and place objects, turn a
 * world position into one on the screen, and encode the names of settings. Each test builds the
 * few objects it needs in the stage, and the helpers change them directly or return a value.
 */
#include "ui/framework/Widgets.h"
#include "engine/scene/Stage.h"
#include "engine/space/Camera.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/Scenes.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

struct WidgetsTest : testing::Test {
    // A quarter turn about the y axis: an object turned this way looks along x instead of z.
    const Quat aside = FromAngles({0, 90, 0});
};

// There are no expectations on most calls, since returning at all is the result. The two empty
// references are typed to choose between the overloads.
TEST_F(WidgetsTest, WhatATemplateLacksIsPassedOver) {
    UtilitySetting::SET_SPRITE(nullptr, "button");
    UtilitySetting::SET_SPRITE(nullptr, nullptr, "button");
    UtilitySetting::SET_SPRITE_COLOR(nullptr, {});
    UtilitySetting::SET_LABEL(nullptr, "text");
    UtilitySetting::SET_LABEL_FIXCOLOR(nullptr, "text");
    UtilitySetting::SetSkillOptionData(nullptr, "text", true, {});
    UtilitySetting::SetSkillOptionData_FixColor(nullptr, "text", true, {});
    UtilitySetting::SET_ENABLE_BOXCOLLIDER(true, nullptr);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(true, Ref<SceneObject>());
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(true, Ref<Label>());
    UtilitySetting::AttachObj(nullptr, nullptr);
    UtilitySetting::AttachObj(nullptr, nullptr, {}, {}, {});
    UtilitySetting::SetTransformPosObj(nullptr, {}, {});
    EXPECT_FALSE(UtilitySetting::FindChildByName("name", nullptr));
}

TEST_F(WidgetsTest, LabelsTakeColoursInWholeBytes) {
    Label& label = Create("label").Add<Label>();
    // Half of 255 is 127.5 and becomes 128; 1.5 is held at 255 and -1 at 0.
    UtilitySetting::SetSkillOptionData(label, "strong", false, {0.5f, 1.5f, -1, 1});
    EXPECT_EQ(label.Text(), "strong");
    EXPECT_EQ(label.Tint(), Color::Bytes(128, 255, 0));
    EXPECT_FALSE(label.Object().Active());
    // This form ignores the colour it is given and keeps the tint from before, whereas SET_LABEL
    // further down goes back to the default tint.
    UtilitySetting::SetSkillOptionData_FixColor(label, "weak", true, {});
    EXPECT_EQ(label.Tint(), Color::Bytes(128, 255, 0));
    EXPECT_TRUE(label.Object().Active());
    UtilitySetting::SET_LABEL(label, "plain");
    EXPECT_EQ(label.Tint(), Color());
}

TEST_F(WidgetsTest, OnlyAnObjectWithoutParentIsAttached) {
    Ref<SceneObject> first = Create("first"), second = Create("second"), child = Create("child");
    child->SetPosition({1, 2, 3});
    UtilitySetting::AttachObj(child, first);
    EXPECT_EQ(child->Position(), Vec3(0));
    // The child already has a parent, so this short form does nothing. The form with position,
    // rotation and scale moves it regardless.
    UtilitySetting::AttachObj(child, second);
    EXPECT_EQ(child->Parent(), first);
    UtilitySetting::AttachObj(child, second, {1, 0, 0}, aside, {2, 2, 2});
    EXPECT_EQ(child->Parent(), second);
    EXPECT_EQ(child->Scale(), Vec3(2));
}

TEST_F(WidgetsTest, AnObjectInItsPlaceDoesNotTurn) {
    Ref<SceneObject> parent = Create("parent"), object = Create("object", parent);
    parent->SetPosition({5, 0, 0});
    object->SetScale(3);
    // The object sits at its parent's origin and is therefore already at {5, 0, 0} in the world.
    // Being in place, it keeps its rotation and its scale of 3.
    UtilitySetting::SetPosObj(object, {5, 0, 0}, aside);
    EXPECT_EQ(object->Scale(), Vec3(3));
    // Takes the object away from its parent, but still does not turn it, as the position is
    // unchanged.
    UtilitySetting::SetTransformPosObj(object, {5, 0, 0}, aside);
    EXPECT_FALSE(object->Parent());
    EXPECT_NEAR(object->Forward().z, 1, 1e-6f);
    // One unit further along z is a real move, so now the rotation is applied and the scale
    // becomes 1.
    UtilitySetting::SetPosObj(object, {5, 0, 1}, aside);
    EXPECT_NEAR(object->Forward().x, 1, 1e-6f);
    EXPECT_EQ(object->Scale(), Vec3(1));
}

TEST_F(WidgetsTest, ThingsInTheWorldHaveAPlaceOnTheScreen) {
    Camera& world = Create("world").Add<Camera>();
    world.layers = 1;
    Camera& screens = Create("screens").Add<Camera>();
    // The helper is given no camera and has to find both by itself; the two differ in their layers
    // and in being flat. A point straight ahead of the world camera must land in the middle of the
    // other one, at x = 100.
    screens.layers = 1 << 8;
    screens.flat = true;
    screens.Object().SetPosition({100, 0, 0});
    const Vec3 middle = UtilitySetting::Get2DUIPos({0, 0, 20});
    EXPECT_NEAR(middle.x, 100, 1e-4f);
    EXPECT_GT(UtilitySetting::Get2DUIPos({0, 5, 20}).y, 0.1f);
}

TEST_F(WidgetsTest, AnyTextNamesASetting) {
    EXPECT_EQ(UtilitySetting::EncodingPlayerPrefs_Hangeul(""), "");
    // The syllable is three bytes in UTF-8, ED 95 9C, which Base64 turns into four characters.
    EXPECT_EQ(UtilitySetting::EncodingPlayerPrefs_Hangeul("한"), "7ZWc");
    EXPECT_EQ(UtilitySetting::DecodingPlayerPrefs_Hangeul("7ZWc"), "한");
    // A space is not part of the Base64 alphabet, and such text gives an empty string instead of
    // an error.
    EXPECT_EQ(UtilitySetting::DecodingPlayerPrefs_Hangeul("no setting"), "");
    EXPECT_EQ(UtilitySetting::GetUIPath(UtilitySetting::E_SCENE_TYPE::TITLE, "Login"), "TITLE/LoginPanel");
}

} // namespace
