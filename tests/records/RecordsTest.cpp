/*
 * Checks how records are read from the server's bytes, how they are copied, and how a long message
 * arrives in pieces. PlaceMessage builds messages in which a field's value is its own offset, so a
 * wrong value tells directly where the reader stood. WireSize measures a record by reading it from
 * zeros. The zone entry test then reads the large records in a row with one reader, where a single
 * wrong width would shift all that follows. Open switches the contents on which some optional
 * trailing fields depend.
 */
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/BATTLE_ROYAL_RANK_RESULT_DATA.h"
#include "records/FIXED_TERM_BUFF_DATA.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_MEMBER_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_BATTLE_ROYAL_BUFF_INFO_DATA.h"
#include "records/G_OBJECT_FOR_BATTLE_ROYAL_WINNER.h"
#include "records/G_OBJECT_FOR_ITEM.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "records/G_PARTY_INFO.h"
#include "records/G_RANK_INFO.h"
#include "records/G_SHOP_GOLD_INFO.h"
#include "records/G_SHOP_GUERILLA_BUY.h"
#include "records/G_SHOP_GUERILLA_INFO.h"
#include "records/G_SHOP_SILVER_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "records/LEVEL_EVENT_INFO_SHOP.h"
#include "records/LOCATE_INFO.h"
#include "records/MARKET_ITEMINFO.h"

#include <gtest/gtest.h>

namespace {

/// A message that says in every field where the field stands, written without a look at the records.
struct PlaceMessage {
    PlaceMessage& Number(int32_t value) { return Append(&value, 4); }
    // Place() grows with each number, so three numbers in an empty message are 0, 4 and 8.
    PlaceMessage& Numbers(int count) {
        while (count-- > 0)
            Number(Place());
        return *this;
    }
    // The value is set in the body and appended in the loop's step, before the next count is
    // tested. Offsets this small are exact as floats.
    PlaceMessage& Reals(int count) {
        for (float value; count-- > 0; Append(&value, 4))
            value = float(Place());
        return *this;
    }
    PlaceMessage& Texts(int width, int count = 1) {
        for (; count > 0; --count) {
            // The text is made before the message grows, so it names its own first byte; resize
            // pads it with zeros to the full width.
            std::string text = At(Place());
            text.resize(width);
            Append(text.data(), width);
        }
        return *this;
    }
    PlaceMessage& WideText(int bytes) {
        // The end is fixed before letters are added, because the size changes with each of them.
        // Every letter takes two bytes, low byte first, and the rest of the field becomes zeros.
        const size_t end = message.size() + bytes;
        for (char letter : At(Place()))
            message.insert(message.end(), {uint8_t(letter), 0});
        message.resize(end);
        return *this;
    }

    int Place() const { return int(message.size()); }
    static std::string At(int place) { return "at " + std::to_string(place); }

    std::vector<uint8_t> message;

private:
    PlaceMessage& Append(const void* bytes, int count) {
        message.insert(message.end(), static_cast<const uint8_t*>(bytes), static_cast<const uint8_t*>(bytes) + count);
        return *this;
    }
};
std::string At(int place) {
    return PlaceMessage::At(place);
}

class RecordsTest : public testing::Test {
protected:
    // Each switch must move together with the others: when on, the world and guild records are
    // read with one more number at their end, which makes 8 bytes in a zone entry.
    void Open(bool on) {
        Contents().OpenBattleFieldPartyMode = Contents().OpenWeaponCostumeSlot = on;
        Data().mCONTENTS_ACTIVE_INFO[324].mActive = on;
    }

    S01_GLOBAL_OBJECT& global = Global();
    S02_NETWORK_OBJECT& net = Network();
};

template <class Record> int WireSize() {
    // Has to be larger than the largest record measured, which takes 130004 bytes.
    static const std::vector<uint8_t> message(200000);
    Record record;
    // Initialized before reading, so that the record's lists have their lengths when the reader
    // walks through them.
    record.Initialize();
    wire::WireReader reader(message);
    reader(record);
    return reader.Place();
}

TEST_F(RecordsTest, TakeAsManyBytesAsTheServerSends) {
    EXPECT_EQ(WireSize<ITEM_FACTOR>(), 48);
    EXPECT_EQ(WireSize<MAILBOX_FACTOR>(), 129);
    EXPECT_EQ(WireSize<G_MEMBER_INFO>(), 6792);
    EXPECT_EQ(WireSize<G_AVATAR_INFO>(), 19105);
    EXPECT_EQ(WireSize<G_ACTION_INFO>(), 52);
    EXPECT_EQ(WireSize<G_OBJECT_FOR_AVATAR>(), 1018);
    EXPECT_EQ(WireSize<G_OBJECT_FOR_NPC>(), 60);
    EXPECT_EQ(WireSize<G_OBJECT_FOR_MONSTER>(), 97);
    EXPECT_EQ(WireSize<G_OBJECT_FOR_ITEM>(), 125);
    EXPECT_EQ(WireSize<G_WORLD_INFO>(), 3184);
    EXPECT_EQ(WireSize<G_CASTLE_INFO>(), 5972);
    EXPECT_EQ(WireSize<G_PARTY_INFO>(), 159);
    EXPECT_EQ(WireSize<G_GUILD_INFO>(), 7571);
    EXPECT_EQ(WireSize<RANK_GUILD_INFO_FACTOR>(), 62);
    EXPECT_EQ(WireSize<RANK_AVATAR_INFO_FACTOR>(), 66);
    // 4 bytes, then 500 guilds of 62 and 1500 characters of 66: 4 + 31000 + 99000.
    EXPECT_EQ(WireSize<G_RANK_INFO>(), 130004);
    EXPECT_EQ(WireSize<G_OBJECT_FOR_BATTLE_ROYAL_WINNER>(), 138);
    EXPECT_EQ(WireSize<G_OBJECT_FOR_BATTLE_ROYAL_BUFF_INFO_DATA>(), 8);
    EXPECT_EQ(WireSize<BATTLE_ROYAL_RANK_RESULT_DATA>(), 86);
    EXPECT_EQ(WireSize<FIXED_TERM_BUFF_DATA>(), 45);
    EXPECT_EQ(WireSize<MARKET_ITEMINFO>(), 110);
    EXPECT_EQ(WireSize<LOCATE_INFO>(), 36);
    EXPECT_EQ(WireSize<G_SHOP_GOLD_INFO>(), 44700);
    EXPECT_EQ(WireSize<G_SHOP_SILVER_INFO>(), 3600);
    EXPECT_EQ(WireSize<LEVEL_EVENT_INFO_SHOP>(), 12);
    EXPECT_EQ(WireSize<G_SHOP_GUERILLA_INFO>(), 7296);
    EXPECT_EQ(WireSize<G_SHOP_GUERILLA_BUY>(), 2808);
    // The sizes above hold for closed contents; open ones add a number of 4 bytes to each of these
    // two records.
    Open(true);
    EXPECT_EQ(WireSize<G_WORLD_INFO>(), 3188);
    EXPECT_EQ(WireSize<G_GUILD_INFO>(), 7575);
}

/// What a player gets on entering a zone: nearly every large record, one behind the other.
PlaceMessage ZoneEntry(bool open) {
    PlaceMessage m;
    // These 16 bytes are passed over by starting the reader at 16.
    m.Numbers(4);
    m.Numbers(1).Reals(12).Numbers(250).Texts(21, 2).Numbers(3).Texts(21, 2).Numbers(505).Reals(4).Numbers(
        open);                 // world
    m.Numbers(1).Texts(21, 4); // castle
    for (int castle = 0; castle < 4; ++castle)
        m.Texts(21, 50).Numbers(100);
    m.Texts(21, 4);
    // A number between two records that belongs to neither; the test skips 4 bytes for it.
    m.Numbers(1);
    m.Numbers(1).Texts(101).Texts(21).Numbers(3).Reals(7).Numbers(4519).Texts(21, 32); // character
    m.Numbers(2).Texts(21).Numbers(2).Texts(21).Numbers(3).Texts(21).Numbers(25);
    m.Texts(21, 2).Numbers(3).Texts(21, 5);                                      // party
    m.Texts(21).Numbers(4).Texts(21).Numbers(10).Texts(241);                     // guild
    m.Numbers(30).Texts(21, 30).Numbers(40).Texts(21, 10).Numbers(10);           // its donations and applications
    m.Texts(21, 50).Numbers(600).Texts(21, 50).Numbers(101).Texts(21);           // its members
    m.Numbers(2).Texts(21, 2).Numbers(2).Texts(21, 4).Numbers(10).Texts(21, 10); // its alliances
    m.Numbers(6).Texts(21, 3).Numbers(6).Texts(21, 3).Numbers(3).Texts(21, 3).Numbers(6); // its wars
    m.WideText(482).Numbers(open);
    // Again outside any record, and skipped as 8 bytes before the own object.
    m.Numbers(2);
    m.Texts(21).Numbers(166).Texts(21, 3).Numbers(3).Texts(21).Numbers(31).Texts(21).Reals(3); // own object
    m.Numbers(1).Reals(8).Numbers(11);
    return m;
}

TEST_F(RecordsTest, EveryRecordOfAZoneEntryIsFoundBehindTheOneBefore) {
    for (bool open : {false, true}) {
        SCOPED_TRACE(open ? "all contents open" : "contents closed");
        Open(open);
        const PlaceMessage entry = ZoneEntry(open);
        wire::WireReader message(entry.message, 16);

        // Taken before each record, since reading moves the reader on; the offsets below count
        // from the record's own start.
        int at = message.Place();
        const G_WORLD_INFO& world = net.PACKET_TO_G_WORLD_INFO(message);
        // The last of the twelve reals behind the first number: 4 + 11 * 4.
        EXPECT_EQ(world.mEventTribeItemDropUpRatioInfo[3], at + 48);
        EXPECT_EQ(world.mTribeLevelBattlePoint(13, 3), at + 888);
        EXPECT_EQ(world.mTribeOccupationBattleWinAvatarName, At(at + 1127));
        EXPECT_EQ(world.mDungeonRaidState(1, 0, 3), at + 1152 + 4 * 23);
        EXPECT_EQ(world.mBattleRoyalBarrierRadius, at + 3180);
        EXPECT_EQ(world.mBattleRoyalType, open ? at + 3184 : 0);

        at = message.Place();
        const G_CASTLE_INFO& castle = net.PACKET_TO_G_CASTLE_INFO(message);
        // Castles take 50 * 21 + 100 * 4 = 1450 bytes each and begin at 88, so the third begins at
        // 2988.
        EXPECT_EQ(castle.mCastle_3_Bid_GuildName[49], At(at + 2988 + 49 * 21));
        EXPECT_EQ(castle.mCastle_4_Bid_Giveup[49], at + 5884);
        EXPECT_EQ(castle.mCastle_4_Attack_GuildName, At(at + 5951));
        message.Skip(4);

        at = message.Place();
        const G_AVATAR_INFO& avatar = net.PACKET_TO_G_AVATAR_INFO(message, 0);
        EXPECT_EQ(avatar.mLogoutInfo[6], at + 162);
        EXPECT_EQ(avatar.mSkillInfo(99, 1), at + 1342);
        EXPECT_EQ(avatar.mEquipInfo[11].mSocketInfo[4], at + 1918);
        EXPECT_EQ(avatar.mWeaponInfo.mIndex, at + 1922);
        EXPECT_EQ(avatar.mEquipInfo_2[21].mSocketInfo[4], at + 3022);
        // Items of 48 bytes, the first at 3034; the experience lies 24 bytes into its item.
        EXPECT_EQ(avatar.mInventoryInfo[299].mExperience, at + 3034 + 299 * 48 + 24);
        EXPECT_EQ(avatar.mBuyCashItemInfo(29, 2), at + 18234);
        EXPECT_EQ(avatar.mFriendInfo[29], At(at + 18851));
        EXPECT_EQ(avatar.mGuildMemberCallName, At(at + 18984));
        // Unlike slots 0 to 11, which lie together as whole items, this slot is a lone number near
        // the end of the record.
        EXPECT_EQ(avatar.mEquipInfo[15].mIndex, at + 19093);
        EXPECT_EQ(avatar.mLowLevelDoubleTime_6, at + 19101);

        at = message.Place();
        const G_PARTY_INFO& party = net.PACKET_TO_G_PARTY_INFO(message);
        EXPECT_EQ(party.mSearchRule, at + 50);
        EXPECT_EQ(party.mMemberName[4], At(at + 138));

        at = message.Place();
        const G_GUILD_INFO& guild = net.PACKET_TO_G_GUILD_INFO(message);
        EXPECT_EQ(guild.GetNoticeInfo(), At(at + 98));
        EXPECT_EQ(guild.mMemberPower(49, 9), at + 4945);
        EXPECT_EQ(guild.mAllianceName[1], At(at + 6545));
        EXPECT_EQ(guild.mWarPoint(2, 1), at + 7085);
        EXPECT_EQ(guild.mNoticeUnicode, At(at + 7089));
        EXPECT_EQ(guild.mMarkChangeTime, open ? at + 7571 : 0);
        message.Skip(8);

        at = message.Place();
        // 16 + 3184 + 5972 + 4 + 19105 + 159 + 7571 + 8 = 36019, and 8 more with the contents
        // open.
        EXPECT_EQ(at, open ? 36027 : 36019);
        const G_OBJECT_FOR_AVATAR& own = net.PACKET_TO_G_OBJECT_FOR_AVATAR(message);
        EXPECT_EQ(own.mEquipInfo[13].mIndex, at + 49);
        EXPECT_EQ(own.mEquipInfo[14].mIndex, at + 53);
        EXPECT_EQ(own.mSkillBuffInfo(10, 1), at + 885);
        EXPECT_EQ(own.mCommunityCoordInfo[2], at + 934);
        EXPECT_EQ(own.mG_ACTION_INFO.mSpeed, at + 970);
        EXPECT_EQ(own.mManaInfo[1], at + 1002);
        EXPECT_EQ(own.mEquipInfo[15].mIndex, at + 1014);
        // The last record must end exactly with the message, with nothing left over.
        EXPECT_EQ(message.Place(), entry.Place());
    }
}

TEST_F(RecordsTest, SlotsThatTravelAsNumbersResetACharacterAndOnlyRenumberAnObject) {
    // Long enough for the character; the object uses only the first 1018 bytes, through a reader
    // of its own.
    const std::vector<uint8_t> zeros(19105);
    wire::WireReader first(zeros), second(zeros);
    G_AVATAR_INFO& avatar = net.mG_AVATAR_INFO_FOR_PACKET[0];
    G_OBJECT_FOR_AVATAR& object = net.mG_OBJECT_FOR_AVATAR_FOR_PACKET;
    for (engine::Array<ITEM_FACTOR>* slots : {&avatar.mEquipInfo, &object.mEquipInfo})
        for (ITEM_FACTOR& item : *slots)
            item.mIndex = item.mImprove = item.mSocketInfo[0] = 7;
    // Copied before the packet is read, to show that resetting the slot does not reach sockets
    // held by a copy.
    const ITEM_FACTOR worn = avatar.mEquipInfo[13];
    // Neither this nor row 11 of the buffs is part of its packet, so both must keep their values.
    avatar.mBulletState = 5;
    object.mSkillBuffInfo(11, 0) = 6;

    net.PACKET_TO_G_AVATAR_INFO(first, 0);
    net.PACKET_TO_G_OBJECT_FOR_AVATAR(second);
    for (int slot : {13, 14, 15}) {
        EXPECT_EQ(avatar.mEquipInfo[slot].mIndex, 0);
        EXPECT_EQ(avatar.mEquipInfo[slot].mImprove, 0);
        EXPECT_EQ(avatar.mEquipInfo[slot].mSocketInfo[0], 0);
        EXPECT_EQ(object.mEquipInfo[slot].mIndex, 0);
        EXPECT_EQ(object.mEquipInfo[slot].mImprove, 7);
    }
    EXPECT_EQ(worn.mSocketInfo[0], 7) << "a copy made before keeps its sockets";
    EXPECT_EQ(avatar.mEquipInfo[12].mIndex, 7) << "slot 12 lies elsewhere";
    EXPECT_EQ(avatar.mBulletState, 5);
    EXPECT_EQ(object.mSkillBuffInfo(11, 0), 6);
}

TEST_F(RecordsTest, ActionsHappenInTheWorld) {
    const struct { float sent, taken; } cases[] = {{-1234.5f, -1234.5f}, {NAN, 0}, {-INFINITY, 0}, {1e38f, 0}};
    for (const auto& [sent, taken] : cases) {
        // The leading 0 has the same bytes as a whole number and as a float, so it can share the
        // array. The speed is the ninth entry, at byte 32.
        const float numbers[] = {0, sent, 1, sent, 2, 3, 4, 5, sent}; // heading, places and speed behind the number
        std::array<uint8_t, 52> bytes{};
        std::memcpy(bytes.data(), numbers, sizeof numbers);
        G_ACTION_INFO action;
        action.Initialize();
        wire::WireReader{bytes}(action);
        EXPECT_EQ(action.mFront, taken);
        // Only the coordinate that can't be used becomes 0; the others keep their values.
        EXPECT_EQ(action.Place(), engine::Vec3(1, taken, 2));
        EXPECT_EQ(action.mSpeed, taken);
    }
}

TEST_F(RecordsTest, AssignedRecordsStandAlone) {
    G_AVATAR_INFO from, to;
    from.Initialize();
    to.Initialize();
    from.mInventoryInfo[299].mSocketInfo[4] = 1;
    from.mEquipInfo[12].mIndex = 2;
    from.mFriendInfo[29] = "friend";
    from.mWeaponCostumeState = 3;
    from.mBulletState = 4;
    // Assign depends on the contents as reading does: the costume state stays 0 while they are
    // closed and becomes 3 once they are open.
    Open(false);
    to.Assign(from);
    EXPECT_EQ(to.mWeaponCostumeState, 0);
    Open(true);
    to.Assign(from);
    EXPECT_EQ(to.mWeaponCostumeState, 3);
    // Changing the source afterwards would show through in the copy if the two shared their lists
    // or items.
    from.mInventoryInfo[299].mSocketInfo[4] = from.mEquipInfo[12].mIndex = 9;
    from.mFriendInfo[29] = "nobody";
    EXPECT_EQ(to.mInventoryInfo[299].mSocketInfo[4], 1);
    EXPECT_EQ(to.mEquipInfo[12].mIndex, 2);
    EXPECT_EQ(to.mFriendInfo[29], "friend");
    EXPECT_EQ(to.mBulletState, 4);

    G_OBJECT_FOR_AVATAR seen, kept;
    seen.Initialize();
    kept.Initialize();
    // Fills all rows, so that a 0 in the copy can only mean the row was left out.
    for (int32_t& value : seen.mSkillBuffInfo)
        value = 1;
    kept.Assign(seen);
    EXPECT_EQ(kept.mSkillBuffInfo(10, 1), 1);
    EXPECT_EQ(kept.mSkillBuffInfo(11, 0), 0) << "the last two rows belong to messages of their own";
}

class RankingPage : public engine::Tracked {
public:
    // Takes the ranking by value and keeps one entry for each notice, so the test can count them.
    void Show(G_RANK_INFO ranking) { lists.push_back(ranking); }
    std::vector<G_RANK_INFO> lists;
};

TEST_F(RecordsTest, ARankingInManyPiecesReachesItsPageOnceItIsWhole) {
    RankingPage page;
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_RANK_INFO_OK, &page, &RankingPage::Show);
    // A result of 1 is the refusal and comes first; 0 is the success that must then bring the only
    // list.
    for (int32_t result : {1, 0}) {
        PlaceMessage reply;
        // Total length, message number and result take 12 bytes, and the record of 130004 bytes
        // begins right behind them.
        reply.Number(130016).Number(57).Number(result).Numbers(1);
        for (int guild = 0; guild < 500; ++guild)
            reply.Texts(21).Numbers(3).Texts(21).Numbers(2);
        for (int character = 0; character < 1500; ++character)
            reply.Numbers(2).Texts(21).Numbers(2).Texts(21).Numbers(2);
        ASSERT_EQ(reply.Place(), 130016);

        std::span<const uint8_t> left = reply.message;
        // 31 pieces of 4097 bytes go in here and 3009 bytes remain for the last call. The odd size
        // makes cuts fall inside fields, so pieces have to be joined before they are read.
        for (; left.size() > 4097; left = left.subspan(4097))
            net.Receive(left.first(4097));
        EXPECT_TRUE(page.lists.empty());
        net.Receive(left);
    }
    ASSERT_EQ(page.lists.size(), 1u) << "a refusal shows nothing";
    EXPECT_EQ(page.lists[0].mRANK_TRIBE_4_GUILD_INFO[99].mPerson, 12 + 31000);
    // The last character begins at 4 + 31000 + 1499 * 66 = 129938 in the record, and its name 8 +
    // 21 + 8 = 37 bytes further on.
    EXPECT_EQ(page.lists[0].mRANK_TRIBE_4_AVATAR_INFO[299].mAvatarName, At(12 + 129938 + 37));
    EXPECT_EQ(page.lists[0].mRANK_TRIBE_4_AVATAR_INFO[299].mFightingPower, 12 + 130000);
}

} // namespace
