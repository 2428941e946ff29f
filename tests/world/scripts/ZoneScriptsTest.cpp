/*
 * Builds small zones from JSON and checks how their scripts move doors, signs and gates. Two tests
 * send messages through BroadCastMessenger, as the server's news would arrive, and the third
 * changes the state of monsters. A script finds its parts by the names in the JSON, and the tests
 * read the outcome from clips and from active children, mostly after letting time pass.
 */
#include "core/BroadCastMessenger.h"
#include "engine/content/Resources.h"
#include "engine/scene/Template.h"
#include "engine/space/ClipPlayer.h"
#include "tests/world/ActorsInZone.h"
#include "world/scripts/DungeonObjectManager.h"
#include "world/scripts/HighLevelRaidObjectManager.h"
#include "world/scripts/VegabondTownGuardDoorManager.h"

using namespace engine;

namespace {

class ZoneScriptsTest : public ActorsInZone {
protected:
    static SceneObject& Make(const std::string& json) {
        return Copy(Template::Read("zone", json, Resources())->Root());
    }
    static std::string Door(const std::string& name) {
        return R"({"name": ")" + name +
               R"(", "ClipPlayer": {"clips": [{"name": "swing", "length": 1}], "current": "swing"}})";
    }
    static void Pass(float seconds) {
        for (float passed = 0; passed < seconds; passed += 0.05f)
            RunFrame(0.05f);
    }
    // One digit for each direct child, in the order of the JSON, so "10" means that the first is
    // shown and the second hidden.
    static std::string ShownOf(const SceneObject& parent) {
        std::string shown;
        for (const Ref<SceneObject>& child : parent.Children())
            shown += child->Active() ? '1' : '0';
        return shown;
    }
};

TEST_F(ZoneScriptsTest, TheInnerGateFollowsTheGreatOnes) {
    SceneObject& hall =
        Make(R"({"children": [)" + Door("inner") + "," + Door("left") + "," + Door("right") + R"(, {"name": "wall"}],
        "DungeonObjectManager": {"AnimDoor": "inner", "AnimBigDoorLeft": "left", "AnimBigDoorRight": "right", "ObjWallCollider": "wall"}})");
    const auto part = [&](const char* door) { return hall.Child(door)->Get<ClipPlayer>()->State()->NormalisedTime(); };
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_NOTI_START_RAIDENTER);
    Pass(0.5f);
    // The clip lasts 1 second, so half a second is half of it. The tolerance allows for about two
    // frames of 0.05.
    EXPECT_NEAR(part("right"), 0.5f, 0.11f);
    EXPECT_FALSE(hall.Child("inner")->Get<ClipPlayer>()->Playing());
    // Now 1.3 seconds after the start: the great doors are through, the inner one has begun, and
    // the wall has given way.
    Pass(0.8f);
    EXPECT_TRUE(hall.Child("inner")->Get<ClipPlayer>()->Playing());
    EXPECT_FALSE(hall.Child("wall")->Active());

    BroadCastMessenger::Broadcast(BCMsgID::SERVER_NOTI_END_RAIDENTER);
    Pass(0.5f);
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_NOTI_START_RAIDENTER); // the closing that waited is cancelled
    // 1.2 seconds after the first end message the wall is still away. The last end message is left
    // alone for 2.2 seconds, after which the wall is back and the inner door is at its beginning.
    Pass(0.7f);
    EXPECT_FALSE(hall.Child("wall")->Active());
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_NOTI_END_RAIDENTER);
    Pass(2.2f);
    EXPECT_TRUE(hall.Child("wall")->Active());
    EXPECT_EQ(part("inner"), 0);
}

TEST_F(ZoneScriptsTest, EventsOpenDoorsAndShowSigns) {
    std::string doors, signs;
    for (int i = 0; i < 5; ++i)
        doors += Door("door " + std::to_string(i)) + ",";
    for (int i = 0; i < 8; ++i)
        signs +=
            std::string(i ? "," : "") + R"({"name": ")" + std::to_string(i) + R"(", "children": [{"name": "sign"}]})";
    // The null among the sets is deliberate: the script has to pass over an empty entry.
    SceneObject& raid = Make(R"({"children": [)" + doors + R"({"name": "a", "children": [)" + signs +
                             R"(]}, {"name": "b", "children": [)" + signs +
                             R"(]}], "HighLevelRaidObjectManager": {"HighRaidMapGimmickObjs": ["a", "b", null],
             "HLRaidDoorAnims": ["door 0", "door 1", "door 2", "door 3", "door 4"]}})");
    // Lists the eight places of "a" and then the eight of "b". A place has a single child, so it
    // gives one digit.
    const auto seen = [&] {
        std::string seen;
        for (const char* set : {"a", "b"})
            for (const Ref<SceneObject>& place : raid.Child(set)->Children())
                seen += ShownOf(*place);
        return seen;
    };
    const auto moving = [&] {
        std::string moving;
        for (int i = 0; i < 5; ++i)
            moving += raid.Child(i)->Get<ClipPlayer>()->Playing() ? '1' : '0';
        return moving;
    };
    EXPECT_EQ(seen(), "0000000000000000");
    // Both sets follow the same eight states, and 2 shows a sign just as 1 does: first and last
    // are lit in either half.
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_HIGH_RAID_MAP_GIMMICK_STATE,
                                  Array<int32_t>{1, 0, 0, 0, 0, 0, 0, 2});
    EXPECT_EQ(seen(), "1000000110000001");
    // An array of the wrong length is dropped as a whole. Had its nine zeros been applied, the
    // signs would have gone out.
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_HIGH_RAID_MAP_GIMMICK_STATE, Array<int32_t>(9));
    EXPECT_EQ(seen(), "1000000110000001") << "there are no nine signs";

    // The number is the index of the door, so 2 moves the third. Indexes just outside the five, -1
    // and 5, must start nothing.
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_HIGH_RAID_STEP2_START, 2);
    EXPECT_EQ(moving(), "00100");
    for (const int32_t beyond : {-1, 5})
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_HIGH_RAID_STEP1_START, beyond);
    EXPECT_EQ(moving(), "00100");
}

TEST_F(ZoneScriptsTest, AGateStandsWhileATowerDoes) {
    constexpr int32_t stands = 2, dies = 7;
    EnemyActor& near = PutMonster(20, {-461.5f + 70, 0, 9.99f}); // at a squared distance of 4999.8
    // This one keeps standing to the end. When the near tower dies the left gate breaks all the
    // same, which shows that a squared distance of 5000 is already too far.
    EnemyActor& far = PutMonster(21, {-461.5f + 50, 0, 50});     // at 5000
    near.MonsterInfo.mG_ACTION_INFO.mIndex = far.MonsterInfo.mG_ACTION_INFO.mIndex = stands;
    const std::string gate = R"("children": [{"name": "whole"}, {"name": "broken"}])";
    SceneObject& town = Make(R"({"children": [{"name": "left", )" + gate + R"(}, {"name": "right", )" + gate +
                             R"(}], "VegabondTownGuardDoorManager": {}})");
    const auto gates = [&] { return ShownOf(*town.Child(0)) + " " + ShownOf(*town.Child(1)); };
    // The first look comes between 0.9 and 1.2 seconds. Until then the gates stay as they were
    // built, with both parts set by hand to the state expected here.
    Pass(0.9f);
    EXPECT_EQ(gates(), "10 10") << "nobody has looked yet";
    Pass(0.3f);
    // The left gate has its tower and stays whole; the right one has none in reach and breaks.
    EXPECT_EQ(gates(), "10 01");
    near.MonsterInfo.mG_ACTION_INFO.mIndex = dies;
    // Half a second is enough for the script to look again and notice the change.
    Pass(0.5f);
    EXPECT_EQ(gates(), "01 01");
}

} // namespace
