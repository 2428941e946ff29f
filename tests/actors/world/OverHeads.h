/*
 * Prepares what tests of plates and floating texts share: the sample bundles, a tree of screens
 * with the two roots that UIController needs, a world camera, a flat UI camera and the own
 * character. All of it is built in the constructor, so a derived test can make plates at once.
 */
#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/space/Camera.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScreenRoot.h"
#include "records/G_AVATAR_INFO.h"
#include "tests/Bundles.h"
#include "tests/world/ActorsInZone.h"
#include "ui/framework/UIController.h"

/// The sample content's plates and texts over those in a zone. The camera looks north from ten steps behind the own
/// character.
class OverHeads : public ActorsInZone {
protected:
    OverHeads() {
        OpenSampleBundles();
        engine::SceneObject& root = engine::Create("screens");
        root.SetLayer(8);
        root.Add<engine::ScreenRoot>();
        UIController& screens = root.Add<UIController>();
        for (Ref<engine::SceneObject>* place : {&screens.MonsterUIInfo, &screens.ActorHudRoot}) {
            *place = engine::Create("over heads", root);
            (*place)->Add<Panel>();
        }
        play.WorldCam = MakeCamera({0, 1.5f, -10}, 1);
        // The mask 1 << 8 fits the layer 8 of the screens above; the world camera takes layer 0
        // alone. Layer and mask have to change together.
        play.UICam = MakeCamera({0, 0, -10}, 1 << 8);
        play.UICam->flat = true;
        me.ClientIndex = 0;
        character.Initialize();
        character.mTribe[0] = 1;
        // The name has to be the same in both records, since tests tell own things from others by
        // it.
        own.mAvatarName = character.mAvatarName = "Haneul";
    }

    static Camera& MakeCamera(const Vec3& place, uint32_t layers) {
        Camera& camera = engine::Create("camera").Add<Camera>();
        camera.Object().SetPosition(place);
        camera.layers = layers;
        return camera;
    }

    G_AVATAR_INFO& character = world.mG_AVATAR_INFO[0]; // the own one
};
