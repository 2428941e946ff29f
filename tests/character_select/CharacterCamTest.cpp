/*
 * Checks the model of the player's own character in its window: the parts it is built from, the
 * costume of those who hold a castle, and how a finger turns it. The preview reads the avatar of
 * the player whom InGameManager lists, so tests change that record and then ask for an update or
 * show the window. Parts are compared by the end of their names. Turning is tested apart, with a
 * holder, a camera and a box to touch.
 */
#include "character_select/models/CharacterCam.h"
#include "actors/player/PlayerActor.h"
#include "character_select/models/CharacterRotator.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/ITEM_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Stage.h"
#include "engine/space/BoxCollider.h"
#include "engine/space/Camera.h"
#include "engine/ui/Input.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/CurrentCharacter.h"
#include "tests/Bundles.h"
#include "world/InGameManager.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

namespace {

/// The model in the character window, of a player who is on the road.
class CharacterCamTest : public testing::Test {
protected:
    // The fields above are made first, so both objects exist here. The player must be listed and
    // his record filled before Initialize1 builds the model from it, and the layer is set before
    // that, as the parts are expected on it too.
    CharacterCamTest() {
        OpenSampleBundles();
        Data().Init();
        Create("play").Add<InGameManager>().Players = {own};
        G_OBJECT_FOR_AVATAR& who = own.AvatarInfo;
        who.Initialize();
        who.mTribe[0] = who.mGender = who.mHead = who.mFace = who.mWeapon = 1;
        preview.Object().SetLayer(8);
        preview.Initialize1();
    }

    /// The kind and number of each part but the skeleton.
    std::vector<std::string> Parts() const {
        // The last seven characters are kind and number: a name that ends in 001_003 is head 3.
        std::vector<std::string> parts;
        for (const Ref<SceneObject>& part : preview.Object().Children())
            if (part->Name().find("_000_000") == std::string::npos)
                parts.push_back(part->Name().substr(part->Name().size() - 7));
        return parts;
    }

    PlayerActor& own = Create("own").Add<PlayerActor>();
    CharacterCam& preview = Create("preview").Add<CharacterCam>();
};

TEST_F(CharacterCamTest, FollowsThePlayerWhileItShows) {
    EXPECT_THAT(Parts(), ElementsAre("001_001", "002_001", "003_000", "004_000"));
    own.AvatarInfo.mHead = 3;
    // While the window is hidden the update builds nothing, so head 3 appears when it is shown.
    preview.UpdateCharModel();
    EXPECT_THAT(Parts(), ElementsAre("001_001", "002_001", "003_000", "004_000")) << "hidden";
    preview.SetActiveCharacterCamera1(true);
    EXPECT_THAT(Parts(), ElementsAre("001_003", "002_001", "003_000", "004_000"));
    for (const Ref<SceneObject>& part : preview.Object().Children()) {
        EXPECT_EQ(part->Layer(), 8) << part->Name();
        EXPECT_EQ(part->Scale(), Vec3(10));
        EXPECT_LT(part->Forward().z, -0.99f) << "it looks at the player";
    }
}

TEST_F(CharacterCamTest, WhoHoldsACastleShowsIt) {
    S01_GLOBAL_OBJECT& global = Global();
    global.mG_AVATAR_INFO = Array<G_AVATAR_INFO>(1);
    // The index is set within the brackets, so the character chosen and the one filled here are
    // the same.
    G_AVATAR_INFO& character = global.mG_AVATAR_INFO[UtilitySetting::CURR_AVATAR_INDEX = 0];
    character.Initialize();
    character.mGuildMemberRole = character.mCastleCostumeState = 1;
    // Equal names make the player's guild the holder of the castle.
    global.mG_GUILD_INFO.mGuildName = global.mG_CASTLE_INFO.mCastle_1_Master_GuildName = "Nine Peaks";
    G_OBJECT_FOR_AVATAR& who = own.AvatarInfo;
    who.mCastleCostumeState = 1;
    // The role in the player's own record picks the costume, 1 gives 006 and 2 gives 007, while
    // the one in the character list stays 1. The costume replaces head, clothes and weapon; the
    // face 002_001 remains.
    for (const auto& [role, costume] : {std::pair(1, "016_006"), {2, "016_007"}}) {
        who.mGuildMemberRole = role;
        preview.SetActiveCharacterCamera1(true);
        EXPECT_THAT(Parts(), ElementsAre("002_001", costume));
    }
    who.mTribe[1] = 1;
    preview.UpdateCharModel();
    EXPECT_THAT(Parts(), UnorderedElementsAre("002_001", "015_000", "016_007")) << "vagabonds keep their hat";
    // With this state set the costume gives way to the usual parts, and the hat 015_000 still
    // stands in for the head.
    character.mCastleCostumeViewState = 1;
    preview.UpdateCharModel();
    EXPECT_THAT(Parts(), UnorderedElementsAre("002_001", "003_000", "004_000", "015_000"));
    // These records belong to Global() and not to the fixture, so they are emptied for whoever
    // uses them next.
    global.mG_GUILD_INFO.Initialize();
    global.mG_CASTLE_INFO.Initialize();
}

TEST_F(CharacterCamTest, TurnsWithAFingerThatBeganOnIt) {
    SetScreenSize({1000, 500});
    SceneObject& holder = Create("holder");
    holder.SetLayer(8);
    holder.Add<CharacterRotator>();
    Camera& camera = Create("camera").Add<Camera>();
    camera.layers = 1 << 8;
    camera.flat = true;
    camera.Object().SetPosition({0, 0, -10});
    // On a screen of 1000 by 500 the box takes 250 pixels each way, so it reaches from 375 to 625
    // across, and a finger at 900 misses it.
    SceneObject& target = Create("CharTouchObject", holder); // half as high as the picture, and as wide
    target.SetLayer(8);
    target.Add<BoxCollider>().SetSize(Vec3(1));

    const auto touch = [](float x, Touch::Phase phase) {
        // Each touch gets a frame of its own, or the rotator would not see the phases one after
        // another.
        PutTouch(0, {x, 250}, phase);
        RunFrame(0.1f);
    };
    touch(900, Touch::Began);
    touch(500, Touch::Moved);
    touch(500, Touch::Lifted);
    EXPECT_GT(holder.Forward().z, 0.99f);
    touch(500, Touch::Began);
    // 250 of 1000 pixels make 90 degrees. At 750 the finger has left the box, but what counts is
    // where it began.
    touch(750, Touch::Moved);
    EXPECT_LT(holder.Forward().x, -0.99f) << "a quarter of the picture turns it by a quarter";
    touch(750, Touch::Lifted);
    touch(450, Touch::Began);
    // Another 250 pixels add to the 90 degrees that were left, which makes 180.
    touch(700, Touch::Moved);
    EXPECT_LT(holder.Forward().z, -0.99f) << "from where it was left";
    touch(700, Touch::Lifted);
    holder.SetActive(false);
    // Switching the holder off and on takes the turning back.
    holder.SetActive(true);
    EXPECT_GT(holder.Forward().z, 0.99f);
}

} // namespace
