/*
 * Puts pets, walking animals and mounts through their lives beside a player: called, following,
 * hidden, dismissed. The tests fill `avatar`, let Insert place a player, and then feed messages
 * straight into the network object or set an action on the player's record by hand. Run and Pass
 * let frames go by, after which the actors, the heads-up display, the requests heard and two sets
 * of records are looked at. Those two sets are the player's AvatarInfo and the global `character`,
 * and several tests are about which of them a message may change. Models come from small bundles
 * made up here, so a companion appears just for the items that have one.
 */
#include "actors/companions/AnimalActor.h"
#include "actors/companions/PetActor.h"
#include "actors/companions/VehicleActor.h"
#include "actors/companions/VehicleEffect.h"
#include "actors/player/PlayerAction.h"
#include "actors/world/ItemActor.h"
#include "core/BroadCastMessenger.h"
#include "core/E_ITEM_TYPE.h"
#include "data/ITEM_DATA.h"
#include "engine/content/Resources.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "engine/space/ClipPlayer.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_ITEM.h"
#include "tests/actors/player/PlayerActorTest.h"
#include "testworld/Message.h"
#include "ui/hud/UIInGame.h"

using namespace engine;

namespace {

// Both are indexes into mEquipInfo: the pet is worn at 0, the walking animal or the mount at 7.
enum Slot : int32_t { PetSlot, AnimalSlot = 7 };
// Walker comes as an AnimalActor, which follows on foot, and Horse as a VehicleActor, which is
// ridden; both are worn in AnimalSlot.
enum Item : int32_t { Pet = 1002, Walker = 2601, Horse = 2611 };
// Walks is the action that players are inserted with, Silver the item that Drop lays down, and
// Pick the kind of request that an animal's fetching sends.
constexpr int32_t Walks = 2, Silver = 1, Pick = 90;

/// Players with companions whose motions take half a second each.
class CompanionActorsTest : public PlayerActorTest {
protected:
    CompanionActorsTest() {
        const std::string motion = R"({"length": 0.5})";
        std::map<std::string, std::string> walker{{"B_001_G_001.prefab", R"({"AnimalActor": {}, "ClipPlayer": {}})"}},
            horse{{"B_001_G_002.prefab", R"({"VehicleActor": {}, "ClipPlayer": {}})"}};
        // Both animals get the same seven clips, A_001.anim to A_007.anim; at half a second each,
        // the waits in the tests can be counted in frames.
        for (const int32_t number : {1, 2, 3, 4, 5, 6, 7})
            walker[Format("A_{0:D3}.anim", number)] = horse[Format("A_{0:D3}.anim", number)] = motion;
        // The two prefabs differ in the actor they carry, so whether mAnimalActor or mVehicleActor
        // is set afterwards tells which kind has come.
        OpenBundle("b01", std::make_unique<MadeFiles>(walker));
        OpenBundle("b11", std::make_unique<MadeFiles>(horse));
        OpenBundle("spiritualbeing", std::make_unique<MadeFiles>(std::map<std::string, std::string>{
                                         {"P_002_G_001.prefab", R"({"PetActor": {}, "ClipPlayer": {}})"}}));
        // Model number 2 is what leads from item 1002 to the prefab P_002_G_001.
        Data().mITEM_INFO[Pet].m3DDataNumber = 2;
        // The network object has a player list of its own; without the world's players in it,
        // messages would not find `own` and `other`.
        net.PlayerActors = InGameManager::Instance()->Players;
        // The record is global, and tests compare parts of it with 0 that they have never set, so
        // it has to begin initialized.
        character.Initialize();
    }

    // Packs the fields behind the id and hands the bytes over as if they had just arrived. Each
    // use also checks that the message was not taken for an error, which is all that some tests
    // want of a bad slot or an unknown player. ASSERT leaves just this helper; the test itself
    // goes on.
    template <class... Fields> void Receive(int32_t id, const Fields&... fields) {
        const std::string message = testworld::Message(id, fields...);
        net.Receive({reinterpret_cast<const uint8_t*>(message.data()), message.size()});
        ASSERT_FALSE(net.mNetworkErrorState) << id;
    }
    // State 1 calls the animal, 2 calls it as a war horse, and 0 dismisses it.
    void Summon(PlayerActor& player, int32_t state) { Receive(148, 0, player.ObjectIndex, player.UniqueNumber, state); }
    /// The driver's part in a frame.
    void Run(float seconds) {
        // Thirty frames make a second: 0.3 gives 9 frames and 1 / 30.f gives one. Rounding keeps a
        // product that falls slightly short of a whole number from losing a frame.
        for (int left = RoundHalfEven(seconds * 30); left > 0; --left) {
            // Objects are moved to where the records say before the frame runs, so that companions
            // see this frame's place of their owner and not the last one.
            for (const Ref<PlayerActor>& player : {own, other})
                if (player->mValidState)
                    player->Object().SetPosition(player->GetCoord1());
            RunFrame(1 / 30.f);
        }
    }
    // Makes the item by hand and puts it alone into the world's list, in place of what was there.
    // Index 7 is the number by which the request is recognized later.
    void Drop(const Vec3& place) {
        ItemActor& thing = Create("thing").Add<ItemActor>();
        thing.Initialize();
        thing.mValidState = true;
        thing.ObjectIndex = 7;
        thing.UniqueNumber = 70;
        thing.ItemInfo.mITEM_FACTOR.mIndex = Silver;
        thing.ItemInfo.mITEM_FACTOR.mDuplication = 5;
        thing.ItemInfo.mG_ACTION_INFO.SetPlace(place);
        InGameManager::Instance()->Items = {thing};
    }
    // The actor gives the square of the distance; the root lets the limits in the tests be plain
    // lengths.
    float DistanceTo(const Ref<AnimalActor>& animal) const { return std::sqrt(animal->DistSqToTargetPos()); }

    // What the global state holds about the own character, apart from own->AvatarInfo: a message
    // may change one, the other or both.
    G_AVATAR_INFO& character = Global().mG_AVATAR_INFO[0];
};

// The item lies there throughout, so the phases differ just in whose animal is out.
TEST_F(CompanionActorsTest, TheOwnAnimalFetchesWhatLiesNear) {
    Connect();
    avatar.mEquipInfo[AnimalSlot].mIndex = Walker;
    Insert(*own, Walks);
    Insert(*other, Walks, {5, 0, 5});
    Drop({4, 0, 0});
    // Gives an animal 75 frames to find something and drops requests of other kinds, which would
    // make an idle animal look busy.
    const auto picks = [&] {
        Run(2.5f);
        auto heard = Heard();
        std::erase_if(heard, [](const auto& request) { return request.kind.id != Pick; });
        return heard;
    };
    // The other player's animal has to come first: with the own one out already, silence could no
    // longer be expected.
    Summon(*other, 1);
    ASSERT_TRUE(other->mAnimalActor);
    EXPECT_TRUE(picks().empty()) << "that of others fetches nothing";
    Summon(*own, 1);
    ASSERT_TRUE(own->mAnimalActor);
    // No frame has run since the message, so the animal must be put beside its owner at once and
    // not walk there.
    EXPECT_LT(DistanceTo(own->mAnimalActor), 1.2f);
    const auto heard = picks();
    ASSERT_FALSE(heard.empty());
    // The request names what is fetched: its sort at byte 4, and at byte 8 its index, the 7 from
    // Drop.
    EXPECT_EQ(heard[0].bytes.size(), 16u);
    EXPECT_EQ(heard[0].At<int32_t>(4), InGameManager::ItemSort);
    EXPECT_EQ(heard[0].At<int32_t>(8), 7);

    Summon(*own, 0);
    // Leaving takes 0.5 seconds. The two waits make 0.6 together, but if the second call began the
    // motion anew, just 0.3 of it would have passed and the animal would still be there.
    Run(0.3f);
    own->VanishAnimal(); // asked again, it does not begin anew
    Run(0.3f);
    EXPECT_FALSE(own->mAnimalActor) << "dismissed, it goes, whatever lies there";
}

// During a long jump the animal is put far away and not removed, so mAnimalActor stays set and
// landing can bring the same one back.
TEST_F(CompanionActorsTest, AnAnimalStaysOutOfLongJumps) {
    avatar.mEquipInfo[AnimalSlot].mIndex = Walker;
    Insert(*own, Walks);
    Summon(*own, 1);
    Run(1);
    // The action is written straight into the record; six frames then let the animal notice it.
    const auto jump = [&](int32_t action) {
        own->AvatarInfo.mG_ACTION_INFO.mIndex = action;
        Run(0.2f);
    };
    jump(52);
    EXPECT_GT(DistanceTo(own->mAnimalActor), 1000);
    jump(PlayerAction::LandFromLongJump);
    EXPECT_LT(DistanceTo(own->mAnimalActor), 1.2f);
    jump(52);
    // A second is twice as long as the leaving motion, so an animal still there has not begun to
    // leave. Landing must bring it back first, and the dismissal takes effect after that.
    Summon(*own, 0);
    Run(1);
    EXPECT_TRUE(own->mAnimalActor) << "dismissed in a jump, it still hides";
    jump(PlayerAction::LandFromLongJump);
    Run(1);
    EXPECT_FALSE(own->mAnimalActor);
}

TEST_F(CompanionActorsTest, ARiderSitsOnHisMount) {
    avatar.mEquipInfo[AnimalSlot].mIndex = Horse;
    // The action after dismounting depends on the level: 112 and 113 lie on both sides of a step,
    // from 2 to 100, and 146 is past another one, with 101.
    const struct { int32_t level, standsThen; } cases[] = {{112, 2}, {113, 100}, {146, 101}};
    for (const auto& [level, standsThen] : cases) {
        avatar.mLevel = level;
        Insert(*own, Walks);
        EXPECT_EQ(own->mMODEL->Position().y, 0);
        Summon(*own, 1);
        ASSERT_TRUE(own->mVehicleActor);
        EXPECT_EQ(Action(*own), PlayerAction::StandRiding);
        // The seat is a lift of the model by 1.68, which has to be taken back whenever the mount
        // is hidden or gone, or the rider would hang in the air.
        EXPECT_FLOAT_EQ(own->mMODEL->Position().y, 1.68f);
        own->ShowVehicle(PlayerActor::VSF_ACTION, false);
        EXPECT_EQ(own->mMODEL->Position().y, 0);
        // Shown again, the mount lifts the rider once more; otherwise the height of 0 after the
        // dismissal would prove nothing.
        own->ShowVehicle(PlayerActor::VSF_ACTION, true);
        Summon(*own, 0);
        EXPECT_FALSE(own->mVehicleActor);
        EXPECT_EQ(own->mMODEL->Position().y, 0);
        EXPECT_EQ(Action(*own), standsThen);
        // Takes the player out, so that the next level is met by a fresh insertion.
        own->Off();
    }
    Insert(*own, Walks);
    Summon(*own, 1);
    // Dismissal put a standing action in place of StandRiding above; this action is the exception
    // and must be left as it is.
    own->AvatarInfo.mG_ACTION_INFO.mIndex = PlayerAction::SpecialStrikeRiding;
    Summon(*own, 0);
    EXPECT_EQ(Action(*own), PlayerAction::SpecialStrikeRiding) << "that blow goes on";
}

TEST_F(CompanionActorsTest, AHorseNeitherHoldsARiderInTheAirNorWakesTheDead) {
    constexpr int32_t rises = 97;
    avatar.mEquipInfo[AnimalSlot].mIndex = Horse;
    Insert(*own, Walks);
    const float ground = own->GetCoord1().y;
    // First mounting, then dismounting, each begun 3 above the ground in a rising action. Both
    // must set the player down and end that action, since a change of seat would otherwise leave
    // him up there.
    for (const int32_t state : {1, 0}) {
        own->AvatarInfo.mG_ACTION_INFO.SetPlace(own->GetCoord1() + Vec3(0, 3, 0));
        own->AvatarInfo.mG_ACTION_INFO.mIndex = rises;
        Summon(*own, state);
        EXPECT_NEAR(own->GetCoord1().y, ground, 0.1f) << state;
        EXPECT_NE(Action(*own), rises);
    }
    Summon(*own, 1);
    // Death has one action on foot and one in the saddle. A change of seat must swap one for the
    // other and never choose a standing action, which would show the dead alive.
    own->AvatarInfo.mG_ACTION_INFO.mIndex = PlayerAction::DieRiding;
    Summon(*own, 0);
    EXPECT_EQ(Action(*own), PlayerAction::Die);
    Summon(*own, 1);
    EXPECT_EQ(Action(*own), PlayerAction::DieRiding);
}

TEST_F(CompanionActorsTest, ARiderRunsAndFightsFromHisMount) {
    constexpr int32_t blow = 8, blowRiding = 123;
    Connect();
    avatar.mEquipInfo[AnimalSlot].mIndex = Horse;
    avatar.mEquipInfo[AnimalSlot].mImproveSafeDate = 50000; // it is fed
    // The tests that steer a mounted player with the stick give the horse its type and food
    // beforehand; those that merely call and dismiss it do without.
    Data().mITEM_INFO[Horse].mTypeInfo[1] = int32_t(E_ITEM_TYPE::E_SOUL_ANIMAL);
    Insert(*own, Walks);
    Summon(*own, 1);
    Push(90);
    Pass(*own, 0.2f);
    EXPECT_EQ(Action(*own), PlayerAction::RunRiding);
    stick->mMOVE_TOUCH_STATE = false;
    // No answer to the action arrives in this test, so the waiting for it is ended by hand before
    // the next step.
    net.mWaitForActionPacket = false;
    Pass(*own, 0.2f);
    EXPECT_EQ(Action(*own), PlayerAction::StandRiding);
    // In the saddle a skill has a motion of its own: 8 is shown as 123.
    EXPECT_EQ(own->GetSkillMotionIndex(blow), blowRiding);
    // Once with a skill and once as a plain attack, which carries skill 0; both must find back to
    // StandRiding by themselves.
    for (const int32_t action : {blowRiding, int32_t(PlayerAction::AttackRiding)}) {
        Tell(*own, action, 0, action == blowRiding ? blow : 0);
        net.mWaitForActionPacket = false;
        Pass(*own, 1.2f);
        EXPECT_EQ(Action(*own), PlayerAction::StandRiding) << "after " << action;
    }
    EXPECT_TRUE(own->mVehicleActor);
}

// The mount is switched off during the strike but kept, so each way out of that action has to
// switch it on again: being locked, dying or simply standing. Hiding is given 0.2 seconds, while
// showing is checked right after the message.
TEST_F(CompanionActorsTest, AStrikeHidesTheMountUntilAnythingEndsIt) {
    avatar.mEquipInfo[AnimalSlot].mIndex = Horse;
    Insert(*own, Walks);
    Summon(*own, 1);
    for (const int32_t ends : {PlayerAction::LockedRiding, PlayerAction::DieRiding, PlayerAction::StandRiding}) {
        Tell(*own, PlayerAction::SpecialStrikeRiding);
        Pass(*own, 0.2f);
        EXPECT_FALSE(own->mVehicleActor->Object().Active()) << ends;
        Tell(*own, ends);
        EXPECT_TRUE(own->mVehicleActor->Object().Active()) << ends;
    }
}

TEST_F(CompanionActorsTest, WhoAppearsInTheSaddleCanRide) {
    Connect();
    avatar.mEquipInfo[AnimalSlot].mIndex = Horse;
    avatar.mEquipInfo[AnimalSlot].mImproveSafeDate = 50000; // it is fed
    // With the state set beforehand, Insert itself brings the mount; no summoning message is sent
    // in this test.
    avatar.mAnimalSummonState = 1;
    Data().mITEM_INFO[Horse].mTypeInfo[1] = int32_t(E_ITEM_TYPE::E_SOUL_ANIMAL);
    // Whatever action the player appears with, he must settle into StandRiding within 1.2 seconds
    // and then obey the stick.
    for (const int32_t appears : {1, 112, 122}) {
        Insert(*own, appears);
        Pass(*own, 1.2f);
        EXPECT_EQ(Action(*own), PlayerAction::StandRiding) << appears;
        net.mWaitForActionPacket = false;
        Push(90);
        Pass(*own, 0.2f);
        EXPECT_EQ(Action(*own), PlayerAction::RunRiding) << appears;
        // Stick and waiting are reset because the next pass inserts the same player again without
        // taking him out.
        stick->mMOVE_TOUCH_STATE = false;
        net.mWaitForActionPacket = false;
    }
}

TEST_F(CompanionActorsTest, ScreensKnowHowTheAnimalComes) {
    UIInGame& hud = Create("hud").Add<UIInGame>();
    avatar.mEquipInfo[AnimalSlot].mIndex = Walker;
    Insert(*own, Walks);
    Insert(*other, Walks);
    Summon(*other, 2);
    Summon(*own, 1);
    EXPECT_FALSE(hud.isWarHorse);
    // Sent again because the own summons in between would have covered up a flag wrongly set by
    // the first one.
    Summon(*other, 2);
    EXPECT_FALSE(hud.isWarHorse) << "that is not his";
    // State 2 raises the flag and 0 leaves it up, whereas the record follows both.
    for (const int32_t state : {2, 0}) {
        Summon(*own, state);
        EXPECT_TRUE(hud.isWarHorse) << "dismissed, it stays what it was";
        EXPECT_EQ(character.mAnimalSummonState, state);
    }

    // Writes down the calls as one text, which shows their order and number together.
    struct Listener : Component {
        void Toggled() { heard += "toggled "; }
        void Changed() { heard += "changed "; }
        std::string heard;
    };
    Listener& screen = Create("screen").Add<Listener>();
    // Changed is registered before Toggled and yet expected after it, so the order comes from the
    // handling of the message and not from the registration.
    BroadCastMessenger::AddListener(BCMsgID::UI_SOUL_ANIMAL_CHANGED_OK, &screen, &Listener::Changed);
    BroadCastMessenger::AddListener(BCMsgID::UI_TOGGLE_SPAWN_SOUL_ANIMAL, &screen, &Listener::Toggled);
    // A first field other than 0 is a refusal, and no screen may hear of it.
    Receive(149, 1, 0);
    EXPECT_EQ(screen.heard, "") << "refused";
    Receive(149, 0, 0);
    EXPECT_EQ(screen.heard, "toggled changed ");
}

// None of these numbers leads to a prefab in the bundles, not even 2602 and 2612, the neighbours
// of Walker and Horse. Then no actor may be set, and the rider must not be lifted onto a mount
// that never came.
TEST_F(CompanionActorsTest, WhoHasNoModelGoesWithout) {
    for (const int32_t item : {2602, 2612, 2625, 99999, 0}) {
        avatar.mEquipInfo[AnimalSlot].mIndex = avatar.mEquipInfo[PetSlot].mIndex = item;
        Insert(*own, Walks);
        Summon(*own, 1);
        EXPECT_FALSE(own->mPetActor || own->mAnimalActor || own->mVehicleActor) << item;
        EXPECT_EQ(own->mMODEL->Position().y, 0);
        own->Off();
    }
    Receive(148, 0, 999, 999, 1); // of nobody here
}

TEST_F(CompanionActorsTest, AMountWaitsWithItsRider) {
    avatar.mEquipInfo[AnimalSlot].mIndex = Horse;
    avatar.mAnimalSummonState = 1;
    Insert(*own, PlayerAction::StandRiding);
    // Held beyond Off, so that the mount found after the second insertion can be compared with it.
    const Ref<VehicleActor> mount = own->mVehicleActor;
    ASSERT_TRUE(mount);
    own->Off();
    // Without its rider the mount stays in being but belongs to nobody; a new insertion takes it
    // up again instead of making another.
    EXPECT_FALSE(mount->IsOwnerValid());
    Insert(*own, PlayerAction::StandRiding);
    EXPECT_EQ(own->mVehicleActor, mount);
    EXPECT_TRUE(mount->Object().Visible());
    EXPECT_FLOAT_EQ(own->mMODEL->Position().y, 1.68f);
}

TEST_F(CompanionActorsTest, APetGlidesAfterItsOwner) {
    avatar.mEquipInfo[PetSlot].mIndex = Pet;
    Insert(*own, Walks);
    Run(0.1f);
    const Ref<PetActor> pet = own->mPetActor;
    ASSERT_TRUE(pet);
    // How far the pet is from a given offset to its owner; 0 means exactly there.
    const auto apart = [&](const Vec3& place) {
        return glm::distance(pet->Object().Position() - own->Object().Position(), place);
    };
    EXPECT_LT(apart({0.45f, 1.8f, 0}), 0.01f) << "over the right shoulder";
    own->AvatarInfo.mG_ACTION_INFO.SetPlace({0, 0, 5});
    Run(0.4f); // it looks up now and then
    const float before = pet->DistSqToTargetPos();
    Run(1 / 30.f);
    // A tenth of the way leaves 0.9 of the distance, and these are squares: 0.9 * 0.9 = 0.81.
    EXPECT_NEAR(pet->DistSqToTargetPos() / before, 0.81f, 0.001f) << "a tenth of the way in each frame";
    own->AvatarInfo.mG_ACTION_INFO.SetPlace({0, 0, 50});
    // Gliding for nine frames would leave 0.9 to the ninth, some 39 percent of about 45, so a pet
    // that has arrived must have been set there.
    Run(0.3f);
    EXPECT_LT(pet->DistSqToTargetPos(), 0.01f) << "too far to glide";
}

TEST_F(CompanionActorsTest, APetFollowsAgainAfterATrick) {
    // Replaces the fixture's pet, which names no clips, and has to happen before Insert loads the
    // model.
    OpenBundle("spiritualbeing", std::make_unique<MadeFiles>(std::map<std::string, std::string>{
                                     {"P_002_G_001.prefab", R"({"PetActor": {}, "ClipPlayer": {"clips": [
                                          {"name": "rest", "length": 1}, {"name": "trick", "length": 2}]}})"}}));
    avatar.mEquipInfo[PetSlot].mIndex = Pet;
    Insert(*own, Walks);
    Run(0.1f);
    ASSERT_TRUE(own->mPetActor);
    const Ref<ClipPlayer> clips = own->mPetActor->Object().Get<ClipPlayer>();
    // Goes frame by frame and stops as soon as the clip plays, so what follows begins within a
    // frame of its start. A clip that plays already costs no frame.
    const auto playsWithin = [&](const char* clip, int seconds) {
        for (int frame = 0; frame < 30 * seconds && !clips->Playing(clip); ++frame)
            Run(1 / 30.f);
        return clips->Playing(clip);
    };
    ASSERT_TRUE(playsWithin("trick", 7));
    EXPECT_TRUE(playsWithin("rest", 3)) << "it ends";
    ASSERT_TRUE(playsWithin("trick", 7)) << "and comes again";
    // The trick has just begun and lasts 2 seconds; a pet that is close after 1.5 has broken it
    // off.
    own->AvatarInfo.mG_ACTION_INFO.SetPlace({0, 0, 5});
    Run(1.5f);
    EXPECT_LT(own->mPetActor->DistSqToTargetPos(), 0.2f) << "it leaves the trick to follow";
}

TEST_F(CompanionActorsTest, AMountWearsWhatItHas) {
    // The number of a piece is the first one plus its improvement: a helmet at 6 is 3506.
    enum Gear : int32_t { Helmet = 3501, Saddle = 3601, Gloves = 3701, Necklace = 300 };
    constexpr int32_t bestSet = 101;
    for (int32_t improve = 5; improve <= 7; ++improve)
        for (const auto& [first, type] : {std::pair(Helmet, 40), {Saddle, 41}, {Gloves, 42}})
            Data().mITEM_INFO[first + improve].mTypeInfo = {3, type};
    Data().mITEM_INFO[Necklace].mSetUsed = bestSet;
    // Of a harness just the skinned child is to be taken over; "rest" is there to show that others
    // are left behind.
    const std::string harness = R"({"children": [{"name": "skin", "SkinnedRenderer": {}}, {"name": "rest"}]})";
    OpenBundle("b11", std::make_unique<MadeFiles>(std::map<std::string, std::string>{
                          {"A_001.anim", R"({"length": 1})"},
                          {"02_01_01.prefab", harness},
                          {"B_001_G_002_02.prefab", harness},
                          {"B_001_G_002.prefab",
                           R"({"VehicleActor": {}, "ClipPlayer": {}, "children": [{"name": "6", "active": false},
                               {"name": "7", "active": false}, {"name": "line", "active": false}, {"name": "body", "SkinnedRenderer": {}}],
                               "VehicleHorseEffect": {"skinMesh": "body", "horseEffect": ["line"], "materials": [null, null]},
                               "VehicleEffect": {"Effects": ["6", "7"], "vehicleHorseEffect": "."}})"}}));
    avatar.mEquipInfo[AnimalSlot].mIndex = Horse;
    Insert(*own, Walks);
    Summon(*own, 1);
    // Names the active children in their order, each with a space behind it. The body is left out
    // since it is there in any case.
    const auto look = [&] {
        std::string all;
        for (const Ref<SceneObject>& child : own->mVehicleActor->Object().Children())
            if (child->Active() && child->Name() != "body")
                all += child->Name() + " ";
        return all;
    };
    // Sends the whole horse with its sockets filled; 10 and 20 are the index and the unique number
    // of the own player.
    const auto wear = [&](int32_t helmet, int32_t saddle, int32_t gloves) {
        ITEM_FACTOR horse;
        horse.Initialize();
        horse.mIndex = Horse;
        horse.mSocketInfo = {helmet, saddle, gloves, 0, 0};
        Receive(185, 0, 10, 20, horse);
        return look();
    };
    // A bare horse wears the harness of its own model. The other one takes all three pieces, and
    // then, with saddle and gloves at 7, a helmet at 5, 6 or 7 lights nothing, "6" or "7".
    EXPECT_EQ(look(), "B_001_G_002_02 ");
    EXPECT_EQ(wear(Helmet + 6, Saddle + 7, 0), "B_001_G_002_02 ") << "not all of it";
    EXPECT_EQ(wear(Helmet + 5, Saddle + 7, Gloves + 7), "02_01_01 ");
    EXPECT_EQ(wear(Helmet + 6, Saddle + 7, Gloves + 7), "6 02_01_01 ");
    EXPECT_EQ(wear(Helmet + 7, Saddle + 7, Gloves + 7), "7 02_01_01 ");
    const Ref<SceneObject> saddle = own->mVehicleActor->Object().Child("02_01_01");
    EXPECT_TRUE(saddle->Child("skin") && !saddle->Child("rest"));
    // Back to a helmet at 5, the glow must go out while the harness held above stays, neither
    // destroyed nor made again.
    EXPECT_EQ(wear(Helmet + 5, Saddle + 7, Gloves + 7), "02_01_01 ");
    EXPECT_TRUE(saddle) << "the same one";

    ITEM_FACTOR& necklace = own->AvatarInfo.mEquipInfo[3];
    necklace.mIndex = Necklace;
    // The line appears at 30 and not at 29. The 0 comes last to show that it is also switched off
    // again.
    for (const int32_t improve : {29, 30, 0}) {
        necklace.mImprove = improve;
        own->ResetForceEquipment(3);
        EXPECT_EQ(look(), improve == 30 ? "line 02_01_01 " : "02_01_01 ") << improve;
    }
}

TEST_F(CompanionActorsTest, AMountGlowsByItsEquipment) {
    const auto horse = Template::Read(
        "horse", R"({"children": [{"name": "6"}, {"name": "7"}, {"name": "16"}, {"name": "one"}, {"name": "two"}],
        "VehicleEffect": {"Effects": ["6", "7", null, null, null, null, null, null, null, null, "16"], "EffectsForLimit": ["one", "two"]}})",
        Resources());
    SceneObject& mount = Copy(horse->Root());
    const Ref<VehicleEffect> glow = mount.Get<VehicleEffect>();
    // Effects begin at improvement 6, so 16 finds entry 10, and 99 is held at the last one. Below
    // 6 nothing shows, not even for -3. At 15 the tribe chooses from the other list: 1 takes
    // "one", 2 takes "two", and 9 has no entry.
    const struct {
        int32_t improve, tribe;
        std::string shows;
    } cases[] = {{6, 1, "6"}, {7, 1, "7"},   {5, 1, ""},    {15, 2, "two"}, {15, 1, "one"},
                 {15, 9, ""}, {16, 1, "16"}, {99, 1, "16"}, {-3, 1, ""}};
    for (const auto& [improve, tribe, shows] : cases) {
        glow->ActiveEffect(improve, tribe, true);
        // One mount serves all the cases, so an effect left on from the case before would turn up
        // in this text.
        std::string shown;
        for (const Ref<SceneObject>& effect : mount.Children())
            shown += effect->Active() ? effect->Name() : "";
        EXPECT_EQ(shown, shows) << improve << ", " << tribe;
    }
}

TEST_F(CompanionActorsTest, CompanionsGrowByMessage) {
    avatar.mEquipInfo[AnimalSlot].mIndex = Walker;
    Insert(*own, Walks);
    Insert(*other, Walks);
    character.mEquipInfo[PetSlot].mIndex = Pet;
    // Just the global record has the pet so far, not the player's own; the message must pass
    // without an error and without effect.
    Receive(23, 1, 10, 20, 555); // no pet is with him
    // Numbers 11 and 21 are the other player: his record grows, and the own character's stays at
    // 0.
    Receive(146, 1, 11, 21, 3, 40, 500);
    EXPECT_EQ(other->AvatarInfo.mEquipInfo[AnimalSlot].mExperience, 500);
    EXPECT_EQ(character.mEquipInfo[AnimalSlot].mExperience, 0);
    Receive(146, 1, 10, 20, 3, 40, 600);
    EXPECT_EQ(character.mEquipInfo[AnimalSlot].mExperience, 600);
    EXPECT_EQ(character.mEquipInfo[AnimalSlot].mImproveSafeDate, 40);
    own->AvatarInfo.mEquipInfo[PetSlot].mIndex = Pet;
    Receive(23, 1, 10, 20, 555);
    EXPECT_EQ(own->AvatarInfo.mEquipInfo[PetSlot].mExperience, 555);
    EXPECT_EQ(character.mEquipInfo[PetSlot].mExperience, 0) << "another message tells that";
}

TEST_F(CompanionActorsTest, AnswersAboutCompanionsKeepToTheirPlaces) {
    Insert(*own, Walks);
    // The good slot comes first, so the bad ones after it could still spoil it. The table is read
    // in full below to show that nothing else was written.
    for (const int32_t slot : {3, -1, 10, 2000000000})
        Receive(150, 4, slot, 2601, 3600);
    EXPECT_EQ(character.mEggInfoSize, 4);
    for (int32_t slot = 0; slot < 10; ++slot)
        EXPECT_EQ(character.mEggInfo(slot, 1), slot == 3 ? 3600 : 0);
    ITEM_FACTOR fed;
    fed.Initialize();
    fed.mIndex = Walker;
    // Here the good slot comes last: the three before it must be passed over without an error.
    for (const int32_t slot : {-1, 16, 2000000000, int32_t(AnimalSlot)})
        Receive(179, 1, slot, 0, 77, fed);
    EXPECT_EQ(character.mEquipInfo[AnimalSlot].mIndex, Walker);
    EXPECT_EQ(character.mInventorySilverMoney, 77);
    fed.mIndex = Horse;
    // With 0 in front the horse sent along is ignored; with -1 it replaces the animal in both
    // records.
    Receive(177, 0, fed);
    EXPECT_EQ(character.mEquipInfo[AnimalSlot].mIndex, Walker) << "it did not evolve";
    Receive(177, -1, fed);
    EXPECT_EQ(character.mEquipInfo[AnimalSlot].mIndex, Horse);
    EXPECT_EQ(own->AvatarInfo.mEquipInfo[AnimalSlot].mIndex, Horse);
    // The first number chooses which time is meant, so the 8 sent for 4 must not overwrite the 9.
    Receive(147, 2, 9);
    Receive(147, 4, 8);
    EXPECT_EQ(character.mAnimalDoubleTime_2, 9);
}

} // namespace
