/*
 * Feeds guild messages into the network object and checks what becomes of the guild record, the
 * player's own records and those of two others, along with the events and notices that follow. The
 * large message 92 goes through Change, the smaller ones straight through Receive. The fixture
 * starts in a guild called Cranes while the prepared record says Tigers, so a name shows whether a
 * kind of message has taken the record over. Told hands out what has gathered, so leftovers must
 * be taken before the next expectation.
 */
#include "actors/world/MonsterUIInfo.h"
#include "engine/ui/Sprite.h"
#include "records/G_GUILD_INFO.h"
#include "tests/messages/Told.h"

namespace {

using Id = BCMsgID;

constexpr int32_t GuildInfo = 92;

/// The player, a member of the Cranes, and two others of whom one is a Crane too.
class GuildMessagesTest : public ToldInZone {
protected:
    // The player is kept in two records, own and character, which start alike so that a handler
    // updating just one of them is noticed. Row 3 of the sent lists is the player, and nobody else
    // is entered there.
    GuildMessagesTest() {
        Network().PlayerActors = play.Players;
        character.mAvatarName = own.mAvatarName = "Baekho";
        character.mGuildName = own.mGuildName = friendly.mGuildName = guild.mGuildName = "Cranes";
        friendly.mAvatarName = "Sohee";
        guild.mNotice = "Tonight";
        sent.mGuildName = "Tigers";
        sent.mMarkSort = 7;
        sent.mMarkColor = 255000000;
        sent.mMemberName[3] = "Baekho";
        sent.mMemberRole[3] = 2;
        sent.mMemberCallName[3] = "Archer";
        // Each text carries its own number, so an expected "#10313 Cranes" tells both which text
        // was picked and what was put into it.
        for (int32_t text : {7, 100662, 10046, 10313, 10314, 10315, 10316, 10317, 10318, 10319, 10320, 993570})
            VDStringTable::Set(text, "[" + std::to_string(text) + "]{0}[-]");
        witness.Listen<Id::UI_GUILD_LOCK, Id::SERVER_R_GUILD_SEARCH_RESULT_ITEM, Id::SERVER_R_GUILD_CREATE_SUCCESS,
                       Id::SERVER_R_GUILD_JOINPERMIT, Id::SERVER_R_GUILD_EXPEL_SUCCESS, Id::SERVER_R_GUILD_EXPEL,
                       Id::SERVER_R_GUILD_CONTRIBUTION_SUCCESS, Id::SERVER_R_GUILD_MEMBER_CALLNAME_SUCCESS,
                       Id::SERVER_R_GUILD_MEMBER_CALLNAME_FAIL, Id::SERVER_R_GUILD_MARK_CHANGE,
                       Id::SERVER_R_GUILD_MONEY_SAFE_INFO, Id::SERVER_R_CHANGE_NOTICE_INFO,
                       Id::SERVER_R_GUILD_GUILD_SUMMON_ASK, Id::SERVER_R_GUILD_EXTEND_SUCCESS,
                       Id::SERVER_R_GUILD_CHANGE_WAR_POINT>();
    }
    // The values behind the record differ so that their destinations can be told apart: where a
    // kind stores them, Foxes ends in mGuildNameForPermit, 3 in mGuildEnterTime and 4 in
    // mGuildLeaveTime.
    std::string Change(int32_t kind, int32_t number = 10, int32_t row = 3) {
        Receive(GuildInfo, number, number * 10, kind, row, sent, 1, 2, wire::Put{"Foxes", 21}, 3, 4);
        return Told();
    }
    // Without a guild this gives " 0 0 0 ", with a blank at both ends where the empty names stand.
    static std::string Member(const auto& record) {
        return engine::Format("{0} {1} {2} {3} {4}", record.mGuildName, record.mGuildMarkSort, record.mGuildMarkColor,
                              record.mGuildMemberRole, record.mGuildMemberCallName);
    }

    // These initialisers run before the constructor body, so both players are in the zone when the
    // body hands play.Players to the network object.
    G_OBJECT_FOR_AVATAR& friendly = PutPlayer(11, {}).AvatarInfo;
    G_OBJECT_FOR_AVATAR& other = PutPlayer(12, {}).AvatarInfo;
    G_GUILD_INFO& guild = Global().mG_GUILD_INFO;
    G_GUILD_INFO sent = Fresh<G_GUILD_INFO>();
};

TEST_F(GuildMessagesTest, JoiningMakesAMember) {
    EXPECT_EQ(Change(1, 12), "");
    EXPECT_EQ(Member(other), "Tigers 7 255000000 2 Archer");
    EXPECT_EQ(guild.mGuildName, "Cranes") << "another player's guild is none of ours";
    Change(1, 10, 50);
    EXPECT_EQ(Member(own), "Cranes 0 0 0 ") << "there is no such member";
    Change(1);
    EXPECT_EQ(Member(own), "Tigers 7 255000000 2 Archer");
    EXPECT_EQ(Member(character), Member(own));
    EXPECT_EQ(guild.mMemberName[3], "Baekho");
    EXPECT_EQ(character.mGuildNameForPermit, "Foxes");
    EXPECT_EQ(character.mGuildLeaveTime, 4);
    EXPECT_EQ(Change(8, 12), "") << "somebody else is taken in";
    EXPECT_EQ(Change(8), "8002; #993570 Tigers");
}

TEST_F(GuildMessagesTest, ARenewedGuildFindsItsMembersByName) {
    // The row sent is 0, yet role and call name come from row 3, where Baekho's name stands.
    // Unlike kind 1, this kind keeps the name Cranes.
    Change(11, 10, 0);
    EXPECT_EQ(Member(own), "Cranes 7 255000000 2 Archer");
    EXPECT_EQ(Member(character), Member(own));
    EXPECT_EQ(character.mGuildLeaveTime, 0);
    Change(11, 11, 3);
    EXPECT_EQ(Member(friendly), " 0 0 0 ") << "he is not among them any more";
}

TEST_F(GuildMessagesTest, WhoIsExpelledLosesNothingButHisPlace) {
    EXPECT_EQ(Change(14, 11), "");
    EXPECT_EQ(friendly.mGuildName, "");
    // The notice still says Cranes although the name is empty afterwards, so it has to be read
    // before it is cleared.
    EXPECT_EQ(Change(14), "8009; #10313 Cranes");
    EXPECT_EQ(Member(character), " 0 0 0 ");
    EXPECT_EQ(guild.mGuildName, "");
    EXPECT_EQ(guild.mNotice, "Tonight");
}

TEST_F(GuildMessagesTest, ANewMarkShowsOnEveryMember) {
    MonsterUIInfo& plate = engine::Create("plate").Add<MonsterUIInfo>();
    plate.Sp_GuildIcon = engine::Create("mark").Add<Sprite>();
    play.Players[1]->mUIInfo = plate;
    sent.mGuildName = "Cranes";
    // Number 99 is nobody here. The mark reaches players by the name of their guild, which is why
    // the sent record is renamed to Cranes first.
    EXPECT_EQ(Change(44, 99), "8042; 8042");
    EXPECT_EQ(friendly.mGuildMarkSort, 7);
    EXPECT_EQ(plate.Sp_GuildIcon->SpriteName(), "SIMBOL_07_W100X100") << "as it is seen over his head";
    EXPECT_EQ(character.mGuildMarkColor, 255000000);
    EXPECT_EQ(other.mGuildMarkSort, 0);
}

TEST_F(GuildMessagesTest, WhatWasFoundAndTimesLeaveTheGuildAlone) {
    BroadCastMessenger::Broadcast(Id::UI_GUILD_LOCK, true);
    // Takes the lock's own event away, so that the next expectation holds just the answer to kind
    // 2.
    Told();
    EXPECT_EQ(Change(2, 99, -1), "8001 Tigers");
    EXPECT_EQ(character.mGuildEnterTime, 0);
    EXPECT_EQ(Change(10, 99), "");
    EXPECT_EQ(character.mGuildEnterTime, 3);
    for (const int32_t kind : {0, 45, -1})
        Change(kind);
    EXPECT_EQ(guild.mGuildName, "Cranes");
    Change(43, 99);
    EXPECT_EQ(guild.mGuildName, "Tigers");
}

TEST_F(GuildMessagesTest, SingleFieldsChangeAlone) {
    guild.mScore[0] = 5;
    // The 100 lands in mScore[1] and must leave the 5 beside it alone. The last two fields are a
    // member's row and his bid.
    Receive(126, 100, 1, 2, 3, 4, 49, 6);
    EXPECT_EQ(Told(), "8022");
    EXPECT_EQ(guild.mScore[0], 5);
    EXPECT_EQ(guild.mScore[1], 100);
    EXPECT_EQ(guild.mMemberBidMoney[49], 6);
    Receive(120, 2, 1, 70);
    EXPECT_EQ(guild.mWarPoint(2, 1), 70);
    EXPECT_EQ(Told(), "8017");
    for (const int32_t id : {118, 119, 120}) // places that there are not
        Receive(id, 50, 2, 1);
    EXPECT_EQ(Told(), "");
}

TEST_F(GuildMessagesTest, NoticesEndWithTheirText) {
    const wire::Put notice{"Siege at 9", 241};
    for (const int32_t id : {127, 192}) {
        // Emptied so that message 192 cannot pass on what 127 left behind.
        guild.mNotice.clear();
        Receive(id, notice);
        EXPECT_EQ(Told(), "9006") << id;
        EXPECT_EQ(guild.mNotice, "Siege at 9") << id;
    }
}

TEST_F(GuildMessagesTest, RepliesFreeTheWayAndTellWhatCameOfIt) {
    // The order counts, as the whole string is compared: 98 with result 0 gives its event, then
    // text 10314, then the release of the lock as "34 False", while 95 releases first.
    const struct {
        int32_t id, result;
        const char* told;
    } cases[] = {{93, 0, "8002"},
                 {93, 2, "#7"},
                 {93, 4, "#100662"},
                 {93, 5, ""},
                 {95, 3, "34 False; 8003 3"},
                 {98, 0, "8002; #10314; 34 False"},
                 {98, 3, "#10315; 34 False"},
                 {99, 0, "8008; 34 False"},
                 {99, 1, "34 False"},
                 {100, 0, "8007"},
                 {100, 1, "#10316"},
                 {103, 9, "#10317"},
                 {105, 1, ""},
                 {105, 2, "#10318"},
                 {107, 0, "8020"},
                 {107, 1, ""},
                 {111, 0, "8025"},
                 {111, 1, "8026"},
                 {111, 2, ""},
                 {113, 2, "#10319"},
                 {116, 1, "#10320"},
                 {156, 0, ""},
                 {224, 1, "#10046"},
                 {224, 0, ""}};
    for (const auto& [id, result, told] : cases) {
        Receive(id, result, 0);
        EXPECT_EQ(Told(), told) << id << ", " << result;
    }
    Receive(154, 65);
    EXPECT_EQ(Told(), "8036 65");
}

} // namespace
