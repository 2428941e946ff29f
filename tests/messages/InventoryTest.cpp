/*
 * Checks how messages about the bag, worn things, money and upgrades change the character's
 * records and whom they inform. Receive delivers a message, Change does so for one bag slot and
 * returns the broadcasts, which the Ear component has written down as text. The same message means
 * different things by its reason and slot: slot -1 stands for money in many cases, and the amount
 * sent is the new total rather than a difference. Tests therefore set the earlier contents first,
 * as gains are worked out against them.
 */
#include "core/BroadCastMessenger.h"
#include "core/Shared.h"
#include "core/VDStringTable.h"
#include "data/ITEM_DATA.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/LastItemUse.h"
#include "tests/Notices.h"
#include "tests/world/ActorsInZone.h"
#include "testworld/GameServer.h"
#include "testworld/Message.h"

#include <gmock/gmock.h>

using namespace engine;
using testworld::GameServer;
using Id = BCMsgID;

namespace {

constexpr int32_t Potion = 36, Sword = 11103, Box = 2003;

// Initialize comes first, so fields that a test does not set hold their initial values rather than
// leftovers.
ITEM_FACTOR Item(int32_t number, int32_t amount = 1) {
    ITEM_FACTOR item;
    item.Initialize();
    item.mIndex = number;
    item.mDuplication = amount;
    return item;
}

/// Notes what it hears.
class Ear : public Component {
public:
    // Events are parted by blanks and their values by colons, so "6003:2:36" is event 6003 with
    // the values 2 and 36.
    std::string heard;

    // The event's number is a template argument because a listener receives just the broadcast's
    // values. Each registration thus gets a function of its own that knows what to write.
    template <int32_t number> void Plain() { Note(number); }
    template <int32_t number> void Number(int32_t value) { Note(number, value); }
    template <int32_t number> void Two(int32_t first, int32_t second) { Note(number, first, second); }
    template <int32_t number> void Thing(ITEM_FACTOR item) { Note(number, item.mIndex, item.mDuplication); }
    template <int32_t number> void NumberAndThing(int32_t value, ITEM_FACTOR item) {
        Note(number, value, item.mIndex, item.mDuplication);
    }
    // Leaves the item's number out: "6005:3:3:2003" is an amount of 3 in slot 3 from box 2003.
    template <int32_t number> void Box(ITEM_FACTOR item, int32_t slot, int32_t box) {
        Note(number, item.mDuplication, slot, box);
    }
    void Reinforced(int32_t a, int32_t b, int32_t c, int32_t d) { Note(104, a, b, c, d); }

private:
    // The blank is put in front of later entries only, so the text neither starts nor ends with
    // one. The fold then adds the values in the order they were passed.
    template <class... Values> void Note(int32_t event, Values... values) {
        heard += (heard.empty() ? "" : " ") + std::to_string(event);
        ((heard += ":" + std::to_string(values)), ...);
    }
    void Shown() override {
        using Bus = BroadCastMessenger;
        Bus::AddListener(Id::SEND_USED_ITEM_INDEX, this, &Ear::Number<46>);
        Bus::AddListener(Id::UI_PET_JEWEL, this, &Ear::Number<47>);
        // Registered twice, with and without a value, as an update is told both ways: "62 62:36".
        Bus::AddListener(Id::UI_INVENTORY_UPDATE, this, &Ear::Plain<62>);
        Bus::AddListener(Id::UI_INVENTORY_UPDATE, this, &Ear::Number<62>);
        Bus::AddListener(Id::UI_SIN_UPGRADE_RESULT, this, &Ear::NumberAndThing<66>);
        Bus::AddListener(Id::SERVER_R_JEWEL_LEVELUP_RESULT, this, &Ear::NumberAndThing<81>);
        Bus::AddListener(Id::SERVER_R_JEWEL_LEVELUP_RESULT, this, &Ear::Number<81>);
        Bus::AddListener(Id::SERVER_R_GET_GACHA_ITEM, this, &Ear::Thing<2201>);
        Bus::AddListener(Id::SERVER_R_UPDATEITEMHOTKEY, this, &Ear::Number<6001>);
        Bus::AddListener(Id::SERVER_R_UPDATE_POTION_DATA, this, &Ear::Two<6003>);
        Bus::AddListener(Id::SERVER_R_ADDED_GACHA_ITEM_NOTICE_INVEN_INFO, this, &Ear::Box<6005>);
        Bus::AddListener(Id::UI_USE_INVEN_ITEM, this, &Ear::Number<22>);
        Bus::AddListener(Id::UI_UPDOWN_ITEM, this, &Ear::Number<7>);
        Bus::AddListener(Id::UI_ENHANCE_EQUIP_RESULT, this, &Ear::Reinforced);
    }
    // The registrations hold a pointer to this component, so they must go when it does.
    void Hidden() override { BroadCastMessenger::RemoveListeners(this); }
};

class InventoryTest : public ActorsInZone {
protected:
    InventoryTest() {
        net.PlayerActors = play.Players;
        net.InGameManager = play;
        // Messages name a player by this pair, so 10 and 100 mean the own character in the weapon
        // test below.
        world.mMY_OBJECT_INDEX = 10;
        world.mMY_UNIQUE_NUMEBR = 100;
        character.Initialize();
        // Slots run from 0 to 299, which makes 300 the first one that must be refused.
        character.mInventoryInfoSize = 300;
        // Grade 4 for the sword, 2079 and 5008 makes them candidates for news to everybody; the
        // potion and Box stay at grade 1.
        for (const auto& [item, grade, type, worn] :
             {std::array{Potion, 1, 2, 1}, {Sword, 4, 13, 9}, {Box, 1, 31, 1}, {2079, 4, 31, 1}, {5008, 4, 5, 1}}) {
            Data().mITEM_INFO[item].mTypeInfo = {grade, type};
            Data().mITEM_INFO[item].mEquipInfo = {1, worn};
        }
        Data().mITEM_INFO[Potion].mPotionType = {2, 100};
    }
    template <class... Fields> void Receive(int32_t id, const Fields&... fields) {
        const std::string message = testworld::Message(id, fields...);
        net.Receive({reinterpret_cast<const uint8_t*>(message.data()), message.size()});
    }
    /// What is heard of a change of the bag.
    std::string Change(int32_t reason, int32_t slot, const ITEM_FACTOR& item) {
        // Forgets earlier broadcasts, so the answer belongs to this change alone.
        ear.heard.clear();
        Receive(34, reason, slot, item);
        return ear.heard;
    }
    ITEM_FACTOR& Bag(int32_t slot) { return character.mInventoryInfo[slot]; }

    S02_NETWORK_OBJECT& net = Network();
    G_AVATAR_INFO& character = world.mG_AVATAR_INFO[0];
    Ear& ear = Create("ear").Add<Ear>();
};

TEST_F(InventoryTest, EachReasonIsToldInItsOwnWay) {
    LastItemUse().item = Box;
    Bag(3).Assign(Item(Potion, 5));
    // The cases build on each other. Slot 3 goes from 5 potions to 9, then to 12, and the box
    // notice tells the difference of 3. Event 46 names the old item and then the new one:
    // replacing potions by item 38 gives "46:36 46:38", and the empty slot 4 starts with "46:0".
    const struct {
        int32_t reason, slot;
        ITEM_FACTOR item;
        std::string heard;
    } cases[] = {
        {3, 3, Item(Potion, 9), "46:36 46:36 6003:2:36 6001:36 62 62:36"},
        {48, 3, Item(Potion, 12), "6005:3:3:2003 46:36 46:36 2201:36:3 62 62:36"},
        {7, 3, Item(Potion, 11), "46:36 46:36 62 62:36"},
        {5, 3, Item(38, 11), "46:36 46:38 6001:38 62 62:38"},
        {102, 4, Item(Sword), "46:0 46:11103 66:4:11103:1 62 62:11103"},
        {89, 4, Item(40102, 2), "46:11103 46:40102 62 62:40102 81:89:40102:2"},
        {112, -1, Item(0, 77), "62 62:0"},
        {123, -1, Item(0, 77), "62 47:0 62:0"},
    };
    for (const auto& [reason, slot, item, heard] : cases) {
        EXPECT_EQ(Change(reason, slot, item), heard) << reason;
        // The slot is tested first because -1 must not be used as an index into the bag.
        EXPECT_TRUE(slot < 0 || Bag(slot).mDuplication == item.mDuplication) << reason;
    }
    EXPECT_EQ(character.mInventorySilverMoney, 0);
    EXPECT_EQ(character.mGoldMoney, 0);
    // An amount of 0 empties the slot even though the message still names item 40102.
    Change(109, 4, Item(40102, 0));
    EXPECT_EQ(Bag(4).mIndex, 0);
}

TEST_F(InventoryTest, MoneyIsGoldOrSilver) {
    ShowNotices();
    VDStringTable::Set(10229, "{0} silver");
    VDStringTable::Set(10230, "{0} gold");
    character.mInventorySilverMoney = 100;
    character.mGoldMoney = 10;
    Notices();
    // The amounts are totals: 150 after 100 is told as 50 silver, and 15 after 10 as 5 gold.
    Change(1, -1, Item(0, 150));
    Change(67, -1, Item(0, 15));
    EXPECT_EQ(Notices(), (std::vector<std::string>{"50 silver", "5 gold"}));
    Change(2, -1, Item(0, 175));
    EXPECT_EQ(character.mInventorySilverMoney, 175);
    // The reason doubles as the amount, so a value left by the round before cannot pass.
    for (const int32_t reason : {37, 98, 100}) {
        Change(reason, -1, Item(0, reason));
        EXPECT_EQ(character.mGoldMoney, reason);
    }
    EXPECT_EQ(character.mInventorySilverMoney, 175) << "gold is no silver";
    for (const int32_t reason : {109, 133}) {
        character.mInventorySilverMoney = 175;
        Change(reason, -1, Item(0, 0));
        EXPECT_EQ(character.mInventorySilverMoney, 0) << reason;
        EXPECT_FALSE(net.mNetworkErrorState) << "the last coin may be spent";
    }
}

TEST_F(InventoryTest, PreciousFindsAreNewsForEverybody) {
    GameServer zone(testworld::Role::Zone);
    ASSERT_EQ(net.Connect_2("127.0.0.1", zone.Port()), 0);
    ITEM_FACTOR sword = Item(Sword), box = Item(2079);
    sword.mImprove = box.mImprove = 7;
    sword.mMelt = 8;
    sword.mExperience = 9;
    // Two of the five changes stay quiet: the potion is of low grade, and reason 6 makes no news
    // even for the sword. That leaves the three requests taken below.
    Change(3, 1, Item(Potion));
    Change(6, 1, sword);
    Change(3, 2, sword);
    Change(52, 3, box);
    Change(49, 4, Item(5008));
    const auto news = zone.TakeRequests(3);
    ASSERT_EQ(news.size(), 3u);
    const auto fields = [&](size_t i) {
        std::vector<int32_t> fields;
        // Five numbers stand at the offsets 4, 8, 12, 16 and 20. The sword sends its own 7, 8 and
        // 9, while 2079 sends 1, 0, 0 although its mImprove is 7.
        for (int at = 4; at <= 20; at += 4)
            fields.push_back(news[i].At<int32_t>(at));
        return fields;
    };
    EXPECT_EQ(news[0].kind.id, 79);
    EXPECT_EQ(fields(0), (std::vector{3, Sword, 7, 8, 9}));
    EXPECT_EQ(fields(1), (std::vector{2, 2079, 1, 0, 0}));
    EXPECT_EQ(fields(2)[1], 5008);
}

TEST_F(InventoryTest, LostThingsAreRememberedAsTheyWere) {
    ITEM_FACTOR sword = Item(Sword);
    sword.mSocketInfo[0] = 40101;
    Bag(5).Assign(sword);
    character.mEquipInfo[15].Assign(Item(21001));
    // The message itself carries an empty item, so the old one with its socket has to be saved
    // before the slot is overwritten.
    Receive(34, 35, 5, Item(0, 0));
    Receive(35, 10, 38, Item(0, 0)); // the server's number of the bracelet's slot
    ASSERT_EQ(net.LoseItemFactors.size(), 2u);
    EXPECT_EQ(net.LoseItemFactors[0].mSocketInfo[0], 40101);
    EXPECT_EQ(net.LoseItemFactors[1].mIndex, 21001);
    EXPECT_EQ(character.mEquipInfo[15].mIndex, 0);
}

TEST_F(InventoryTest, WornThingsGoToTheirSlots) {
    const struct {
        int32_t reason, place;
        // A reference into the character's record, so that reading it after the message shows the
        // new value.
        const int32_t& kept;
    } cases[] = {
        {1, 0, character.mEquipInfo[0].mIndex},      {1, 12, character.mWeaponInfo.mIndex},
        {1, 13, character.mMaskDecoState},           {1, 38, character.mOtherDecoState2},
        {1, 17, character.mEquipInfo_2[1].mIndex},   {1, 19, character.mEquipInfo_2[3].mIndex},
        {98, 10, character.mEquipInfo_2[10].mIndex},
    };
    int32_t item = 100;
    for (const auto& [reason, place, kept] : cases) {
        // Each round sends another item number, so an old value is not mistaken for the new one.
        // Places from 17 on are counted from 16: 17 goes to slot 1 and 19 to slot 3 of
        // mEquipInfo_2.
        Receive(35, reason, place, Item(++item));
        EXPECT_EQ(kept, item) << place;
    }
    Receive(35, 1, 18, Item(999));
    EXPECT_EQ(character.mEquipInfo_2[2].mIndex, 0);
    EXPECT_FALSE(net.mNetworkErrorState);
}

TEST_F(InventoryTest, EverybodySeesANewWeapon) {
    PlayerActor& other = PutPlayer(11, {0, 0, 0});
    // Handed over again because the second player joined after the fixture had set the list.
    net.PlayerActors = play.Players;
    for (PlayerActor* player : {&me, &other})
        player->AvatarInfo.mEquipInfo[5].Assign(Item(11101));
    // Somebody else's weapon changes his record alone; the own one must reach both own and
    // character.
    Receive(48, 1, 11, 110, 5, Item(Sword));
    EXPECT_EQ(other.AvatarInfo.mEquipInfo[5].mIndex, Sword);
    EXPECT_EQ(other.AvatarInfo.mWeapon, 1);
    EXPECT_EQ(character.mEquipInfo[5].mIndex, 0);
    Receive(48, 1, 10, 100, 5, Item(Sword));
    EXPECT_EQ(own.mEquipInfo[5].mIndex, Sword);
    EXPECT_EQ(character.mEquipInfo[5].mIndex, Sword);
    EXPECT_EQ(character.mWeapon, 1);
    EXPECT_EQ(UtilitySetting::PREV_CHANGE_EQUIP_ITEM.mIndex, 0);
    Receive(48, 1, 77, 770, 5, Item(1)); // out of view
    EXPECT_FALSE(net.mNetworkErrorState);
}

TEST_F(InventoryTest, WhatLiesOutsideTheRecordsEndsTheConnection) {
    // Slot -1 is fine for money but not for reason 107, and 300 is one past the bag. Such a
    // message must set the error state instead of writing beside the record.
    for (const auto& [id, reason, slot] :
         {std::array{34, 7, 300}, {34, 107, -1}, {35, 1, -1}, {35, 98, 22}, {36, 4, 5}}) {
        net.mNetworkErrorState = false;
        Receive(id, reason, slot, Item(0, 0));
        EXPECT_TRUE(net.mNetworkErrorState) << id << ", " << slot;
    }
}

TEST_F(InventoryTest, WhatABoxGaveIsToldWithoutAWindowToo) {
    ShowNotices();
    VDStringTable::Set(1, "Pill");
    VDStringTable::Set(2, "Sword");
    VDStringTable::Set(10440, "You received {0}.");
    VDStringTable::Set(100419, "Used.");
    Data().mITEM_INFO[Potion].mName = "1";
    Data().mITEM_INFO[Sword].mName = "2";
    const auto use = [&] {
        Receive(46, 0, 0, 0, 0);
        return Notices();
    };
    // Two pills are there before, so the 5 that arrive count as 3. The single sword is listed
    // without a number.
    Bag(3).Assign(Item(Potion, 2));
    Receive(34, 48, 3, Item(Potion, 5));
    Receive(34, 48, 4, Item(Sword, 1));
    EXPECT_THAT(use(), testing::ElementsAre("You received Pill × 3, Sword."));
    // The first answer has used up the list of finds, so a second one has nothing to name.
    EXPECT_THAT(use(), testing::ElementsAre("Used."));
}

TEST_F(InventoryTest, UpgradesAreAnsweredToWhoeverAsked) {
    Receive(59, 4, 0, 0, 0, 0, 0, 0);
    Receive(202, 1, 2, 3, 4);
    Receive(242, 0, 0, 1, 6501);
    // The last two values of message 202 arrive in swapped order: 3, 4 is told as 4:3.
    EXPECT_EQ(ear.heard, "7:4 81:4 104:1:2:4:3");
    EXPECT_EQ(own.mWeaponCostumeState, 6501);
    Receive(46, 1, 0, 0, 0);
    EXPECT_TRUE(ear.heard.ends_with("22:1"));
    // With the own actor gone, the same costume message must be passed over without ending the
    // connection.
    play.Players[0] = nullptr;
    engine::Destroy(play.Object());
    RunFrame(0.1f);
    Receive(242, 0, 0, 1, 6501); // outside the zone
    EXPECT_FALSE(net.mNetworkErrorState);
}

} // namespace
