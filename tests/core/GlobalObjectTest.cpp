/*
 * Checks the state that the whole program shares: purchases kept in the device settings, the
 * number of character slots, the tests on the current zone, timed events and automatic movement.
 * The tests write straight into the data tables and then ask the global object. Zone checks depend
 * on both mZONE_NUMBER and mZONE_DATA, so the two are set together for each case. Values that
 * would outlast a test, such as the settings and the current slot, are put back at its end.
 */
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/device/Settings.h"
#include "engine/scene/Stage.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class GlobalObjectTest : public testing::Test {
protected:
    S01_GLOBAL_OBJECT& global = Global();
    S03_DATA_OBJECT& data = Data();
};

TEST_F(GlobalObjectTest, PendingPurchaseOutlivesACrash) {
    // The buyer's name comes from the current slot, so the name has to go into slot 2 as well.
    UtilitySetting::CURR_AVATAR_INDEX = 2;
    global.mG_AVATAR_INFO[2].mAvatarName = "Buyer";
    global.Set_mBUY_GOLD_MONEY_SIZE(550);
    EXPECT_EQ(Settings().Text("IAP_BUYER_AVATAR_NAME"), "Buyer");
    EXPECT_EQ(Settings().Int("IAP_BUY_GOLD_SIZE"), 550);
    global.Set_mBUY_GOLD_MONEY_SIZE(-1);
    // The fallback "none" does not come back, so the key is still stored, with an empty text.
    EXPECT_EQ(Settings().Text("IAP_BUYER_AVATAR_NAME", "none"), "");
    EXPECT_EQ(Settings().Int("IAP_BUY_GOLD_SIZE"), -1);
    UtilitySetting::CURR_AVATAR_INDEX = 0;

    global.Set_mGuerillaIAP_SeqNo(17);
    global.Set_mGuerillaIAP_ShopID(4);
    global.Set_mGuerillaIAP_PurchaseToken("paid");
    // These three clearing values must not reach the settings: after the restart below, the
    // getters still give 17, 4 and "paid".
    global.Set_mGuerillaIAP_SeqNo(-1); // reported, but the server may not have heard of it
    global.Set_mGuerillaIAP_ShopID(-1);
    global.Set_mGuerillaIAP_PurchaseToken("");
    CloseStage();
    // Asked for again after the stage has closed, as at a new start, so the values can only come
    // from the settings.
    S01_GLOBAL_OBJECT& next = Global();
    EXPECT_EQ(next.mGuerillaIAP_SeqNo(), 17);
    EXPECT_EQ(next.mGuerillaIAP_ShopID(), 4);
    EXPECT_EQ(next.mGuerillaIAP_PurchaseToken(), "paid");
    // These outlive the stage on purpose, so they are deleted here or later tests would find them.
    for (const char* key : {"GUERILLA_SEQNO", "GUERILLA_SHOP_ID", "GEURILLA_PURCHASE_TOKEN"})
        Settings().Delete(key);
}

TEST_F(GlobalObjectTest, CharacterSlotsFollowTheTables) {
    S02_NETWORK_OBJECT& net = Network();
    EXPECT_EQ(global.mG_AVATAR_INFO.Length(), 6);
    EXPECT_EQ(net.mG_AVATAR_INFO_FOR_PACKET.Length(), 6);
    global.mG_AVATAR_INFO[0].mAvatarName = "First";
    // The first scale of entry 24 sets the number of slots. With 8, both the slots and the
    // packet's copy of them grow from 6, and the characters already there stay.
    data.mCOMMON_INFO[24] = {.mIndex = 24, .mScales = {8}};
    global.ResizeCharacterSlots();
    ASSERT_EQ(global.mG_AVATAR_INFO.Length(), 8);
    EXPECT_EQ(net.mG_AVATAR_INFO_FOR_PACKET.Length(), 8);
    EXPECT_EQ(global.mG_AVATAR_INFO[0].mAvatarName, "First");
    EXPECT_EQ(global.mG_AVATAR_INFO[7].mInventoryInfo.Length(), 300) << "new ones are ready to be decoded into";
    data.mCOMMON_INFO[24].mScales = {1'000'000};
    global.ResizeCharacterSlots();
    // A million is cut down to 15 slots.
    EXPECT_EQ(global.mG_AVATAR_INFO.Length(), 15) << "more fit into no message";
}

TEST_F(GlobalObjectTest, SafePlaces) {
    // Zone 65 is tested as a siege zone, so its type is set here before the cases run.
    data.mZONE_INFO[65].mZoneType = E_ZONT_TYPE::Siege_Warfare;
    const struct {
        int32_t zone;
        float x, z;
        // Expected when entry 25 of the contents table is off. In these cases only the places in
        // zone 65 stay safe then.
        bool safe, safeWithoutSwitch;
    } cases[] = {
        {1, 262.5f, -95, true, false}, // the corner of the last box
        {1, 262.6f, -95, false, false},
        {1, 0, 0, true, false},
        {3, 12, 170, true, false},
        {100, -150, 295, true, false},
        {100, -151, 0, false, false},
        {65, -75.3f, -376.5f + 46.4f, true, true}, // a round camp that this circle bounds
        {65, -75.3f - 46.5f, -376.5f, false, false},
        {65, -15.5f, -417.1f, true, true},
        {7, 0, 0, false, false},
    };
    for (const auto& [zone, x, z, safe, safeWithoutSwitch] : cases)
        for (bool on : {true, false}) {
            data.mCONTENTS_ACTIVE_INFO[25].mActive = on;
            global.mZONE_NUMBER = zone;
            global.mZONE_DATA = data.GetZoneData(zone);
            EXPECT_EQ(global.CHECK_SAFE_REGION(x, z), on ? safe : safeWithoutSwitch) << zone << ": " << x << ", " << z;
        }
}

TEST_F(GlobalObjectTest, KindsOfZones) {
    using enum E_ZONT_TYPE;
    // Joins one word for each check that holds, in this fixed order and each with a blank after
    // it, so the expected texts below need the same order and the last blank.
    const auto tests = [&] {
        return std::string(global.Check_Paid_Dungeon() ? "paid " : "") +
               (global.Check_Low_Level_Zone_Battle() ? "low " : "") +
               (global.Check_High_Level_Zone_Battle() ? "high " : "") +
               (global.Check_Tribe_Town_Zone() ? "town " : "") + (global.Check_MinLv81_Field_Zone() ? "81 " : "") +
               (global.Check_MinLv113_Field_Zone() ? "113 " : "") + (global.Check_StoneWarZone() ? "stones " : "") +
               (global.CheckTribeWarZone() ? "war " : "") + (global.CheckIsUseSummonZone() ? "summons " : "");
    };
    // The levels sit on the borders: a field of level 81 is still low, 82 is neither low nor high,
    // and 113 is high. The type counts too, since the paid dungeon and the war zone are not low at
    // level 1.
    const struct {
        int32_t zone;
        E_ZONT_TYPE type;
        int32_t level;
        const char* kinds;
    } cases[] = {
        {1, Field, 1, "low town "},
        {4, Field, 81, "low 81 stones "},
        {5, Dungeon, 20, "low stones "},
        {6, Field, 82, ""},
        {7, Field, 113, "high 113 "},
        {8, Dungeon, 135, "high "},
        {9, Paid_Dungeon, 1, "paid summons "},
        {10, Forces_War, 1, "war summons "},
        {100, Event, 0, "town "},
        {11, Yong_Pog_Jin, 1, ""},
    };
    for (const auto& [zone, type, level, kinds] : cases) {
        data.mZONE_INFO[zone].mZoneType = type;
        data.mZONE_INFO[zone].mMinLevel = level;
        global.mZONE_NUMBER = zone;
        global.mZONE_DATA = data.GetZoneData(zone);
        EXPECT_EQ(tests(), kinds) << zone;
    }
}

TEST_F(GlobalObjectTest, TimeEventsAndAutomaticMoves) {
    S01_GLOBAL_OBJECT::ExplicitInit();
    // NONE gives an object that can be written to but is not kept: the dictionary ends with one
    // entry, and asking for NONE again gives one that is not running.
    global.GetEventInfo(TIME_EVENT_INFO::NONE)->mEventStatus = 1;
    global.GetEventInfo(TIME_EVENT_INFO::TRIBE_CHANGE)->mEventStatus = 1;
    EXPECT_EQ(global.dicEventInfo.size(), 1u);
    EXPECT_FALSE(global.GetEventInfo(TIME_EVENT_INFO::NONE)->IsIng());
    EXPECT_TRUE(global.GetEventInfo(TIME_EVENT_INFO::TRIBE_CHANGE)->IsIng());

    global.mAUTO_MOVE_POINTS = {Vec3(1)};
    global.SET_AUTO_MOVE_INFO(false, 2, 5, 17, 1, 2, 3);
    EXPECT_TRUE(global.mAUTO_MOVE_POINTS.empty());
    // Ends a move only while mAUTO_MOVE_STATE is set, so the target 17 survives this call and is
    // cleared by the second one.
    global.InitAutoMoveCoord();
    EXPECT_EQ(global.mAUTO_MOVE_DEST_NPC_INDEX, 17) << "nothing moves, so nothing ends";
    global.mAUTO_MOVE_STATE = true;
    global.InitAutoMoveCoord();
    EXPECT_EQ(global.mAUTO_MOVE_DEST_NPC_INDEX, 0);
}

} // namespace
