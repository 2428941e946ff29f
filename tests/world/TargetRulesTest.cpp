/*
 * Checks who may fight whom by asking CHECK_ATTACK_TARGET_POSSIBLE and CHECK_STUN_TARGET_POSSIBLE
 * about a player, a monster and an NPC. Each row of the tables starts from the neutral scene that
 * Reset makes, arranges what is special about it and compares the answers as one string of
 * letters. Rows therefore do not depend on their order. The tests run no frame between arranging
 * and asking, so the answers come straight from the records and the tables of data.
 */
#include "tests/world/ActorsInZone.h"

#include "data/CONTENTS_DATA.h"
#include "data/MONSTER_DATA.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_WORLD_INFO.h"

using namespace engine;
using enum E_ZONT_TYPE;

namespace {

/// The own character among a player, a monster and an NPC, in a zone without battles.
class TargetRulesTest : public ActorsInZone {
protected:
    // The actors are put in place by the initialisers of the members below, which run before this
    // body, so Reset already finds their records.
    TargetRulesTest() { Reset(); }

    // Assigning into the existing record keeps the references other and monster bound to the data
    // that the actors use.
    template <class Record> static void Empty(Record& record) {
        Record empty;
        empty.Initialize();
        record.Assign(empty);
    }
    void Reset() {
        for (G_OBJECT_FOR_AVATAR* player : {&own, &other}) {
            Empty(*player);
            // Both belong to tribe 1 and have life left. At 0 they would count as dead, and every
            // answer about them would be no.
            player->mTribe[0] = player->mLifeInfo[1] = 1;
        }
        Empty(monster);
        monster.mLifeInfo[1] = 1;
        Empty(world.mG_WORLD_INFO);
        Empty(world.mG_GUILD_INFO);
        Empty(world.mG_CASTLE_INFO);
        // Channel, automatic combat, contents and server type lie outside the records emptied
        // above and would otherwise carry over into the next row.
        world.mCHANNEL_NUMBER = 1;
        play.mAUTO_COMBAT_STATE = false;
        Data().mCONTENTS_ACTIVE_INFO = {};
        Data().SetServerType(E_SERVER_TYPE::NORMAL_SERVER);
        Enter(1, None);
    }
    void Guilds(const std::string& mine, const std::string& his) {
        own.mGuildName = world.mG_GUILD_INFO.mGuildName = mine;
        other.mGuildName = his;
    }
    void Open(int32_t content) { Data().mCONTENTS_ACTIVE_INFO[content].mActive = true; }
    // State 2 is a battle under way. The index goes with the zone: 1 with zone 81, 7 with 43 and
    // 10 with 198.
    void Fight(int32_t battle) { world.mG_WORLD_INFO.mTribeLevelBattleState[battle] = 2; }

    /// Whether an attack may begin (B), may strike (S), and whether it may stun (Z).
    std::string Allowed(int32_t sort, int32_t number) const {
        // The last argument is 0 for beginning an attack and 1 for the blow itself. The letters
        // keep their order, so BZ means that an attack may begin and a stun is allowed, but the
        // blow is not.
        return std::string(play.CHECK_ATTACK_TARGET_POSSIBLE(sort, number, number * 10, 0) ? "B" : "") +
               (play.CHECK_ATTACK_TARGET_POSSIBLE(sort, number, number * 10, 1) ? "S" : "") +
               (play.CHECK_STUN_TARGET_POSSIBLE(sort, number, number * 10) ? "Z" : "");
    }

    PlayerActor& him = PutPlayer(11, {0, 0, 0});
    EnemyActor& beast = PutMonster(12, {0, 0, 0});
    NPCActor& npc = Put(play.Npcs, 13);
    G_OBJECT_FOR_AVATAR& other = him.AvatarInfo;
    G_OBJECT_FOR_MONSTER& monster = beast.MonsterInfo;
};

// A reason to fight can be overruled. Party, alliance and the peace channel hold back outlaws or
// guilds at war, but in a battle of tribes a shared party no longer protects, and on the occupied
// plain the peace channel does not either. A match outranks an outlaw's state: with 999 in place
// of 110 the partner is somebody else, and even an outlaw is left alone.
TEST_F(TargetRulesTest, WhoMayFightWhom) {
    constexpr int32_t ZoneWithTown = 1, Occupied = 22;
    const auto foreign = [&] { other.mTribe[0] = 2; };
    const struct {
        const char* why;
        std::function<void()> arrange;
        const char* allowed;
    } cases[] = {
        {"nobody has a reason", [] {}, ""},
        {"an outlaw attacks anybody", [&] { own.mOutlawState = 1; }, "BS"},
        {"outlaws are hunted", [&] { other.mOutlawPoint = 1; }, "BSZ"},
        {"one who is about to become an outlaw", [&] { other.mOutlawReadyState = 1; }, "BZ"},
        {"automatic combat begins no fight with players",
         [&] {
             // S without B: a blow is still allowed, but automatic combat does not begin the
             // attack.
             other.mOutlawPoint = 1;
             play.mAUTO_COMBAT_STATE = true;
         },
         "S"},
        {"a game master",
         [&] {
             other.mOutlawPoint = 1;
             other.mGMState = 1;
         },
         ""},
        {"the dead", [&] { other.mOutlawPoint = 1, other.mLifeInfo[1] = 0; }, ""},
        {"the own death", [&] { other.mOutlawPoint = 1, own.mLifeInfo[1] = 0; }, ""},
        {"the partner of a match, whatever he is",
         [&] {
             own.mCommunityObjectInfo = {3, 0, 11, 110};
         },
         "BSZ"},
        {"a match with somebody else",
         [&] {
             own.mCommunityObjectInfo = {3, 0, 11, 999};
             other.mOutlawPoint = 1;
         },
         ""},
        {"a party does not fight",
         [&] {
             own.mOutlawState = 1;
             own.mPartyName = other.mPartyName = "Cranes";
         },
         ""},
        {"nor does an alliance",
         [&] {
             own.mOutlawState = 1;
             Guilds("Cranes", "Herons");
             world.mG_GUILD_INFO.mAllianceName[1] = "Herons";
         },
         ""},
        {"guilds at war",
         [&] {
             Guilds("Cranes", "Crows");
             world.mG_GUILD_INFO.mWarName[2] = "Crows";
         },
         "BSZ"},
        {"but not in the peace channel",
         [&] {
             Guilds("Cranes", "Crows");
             world.mG_GUILD_INFO.mWarName[2] = "Crows";
             world.mCHANNEL_NUMBER = 6;
         },
         ""},
        {"guilds at war meet in a raid",
         [&] {
             // The same war gives BSZ in the open; in a raid only the stun is left of it.
             Enter(76, Raid);
             Guilds("Cranes", "Crows");
             world.mG_GUILD_INFO.mWarName[0] = "Crows";
         },
         "Z"},
        {"a battle of tribes, though they share a party",
         [&] {
             Enter(81, None);
             Fight(1);
             foreign();
             own.mPartyName = other.mPartyName = "Cranes";
         },
         "BSZ"},
        {"the same before it begins", [&] { Enter(81, None), foreign(); }, ""},
        {"another one", [&] { Enter(43, None), Fight(7), foreign(); }, "BSZ"},
        {"and the last one", [&] { Enter(198, None), Fight(10), foreign(); }, "BSZ"},
        {"vagabonds of different tribes",
         [&] {
             // A 1 at index 1 of mTribe marks a vagabond, whatever tribe index 0 names. Two
             // vagabonds are no enemies, but one against a member of a tribe is, as the next row
             // shows with both at tribe 1.
             Enter(81, None), Fight(1), foreign();
             own.mTribe[1] = other.mTribe[1] = 1;
         },
         ""},
        {"a vagabond and the tribe that he has left", [&] { Enter(81, None), Fight(1), other.mTribe[1] = 1; }, "BSZ"},
        {"enemies on the plain that they fight for, in peace, too",
         [&] { Enter(Occupied, None), foreign(), world.mCHANNEL_NUMBER = 6; }, "BSZ"},
        {"outlaws there while the battle runs",
         [&] {
             // Both are of tribe 1, so the outlaw point is the only reason for a fight, and the
             // running battle for the plain sets it aside.
             Enter(Occupied, None);
             world.mG_WORLD_INFO.mTribeOccupationBattleState = 2;
             other.mOutlawPoint = 1;
         },
         ""},
        {"enemies on a battleground", [&] { Enter(163, None), foreign(); }, "BSZ"},
        {"the same in peace", [&] { Enter(163, None), foreign(), world.mCHANNEL_NUMBER = 6; }, ""},
        {"enemies of high level", [&] { Enter(999, Field, 113), foreign(); }, "BSZ"},
        {"enemies of low level", [&] { Enter(999, Dungeon, 81), foreign(); }, "BSZ"},
        {"the safe part of a town", [&] { Enter(ZoneWithTown, Field, 1), Open(25), foreign(); }, ""},
        {"unless nowhere is safe", [&] { Enter(ZoneWithTown, Field, 1), Open(25), Open(27), foreign(); }, "BSZ"},
        {"a siege", [&] { Enter(65, Siege_Warfare), foreign(); }, "BSZ"},
        {"the camp of the besiegers",
         [&] {
             // The foreign tribe in a siege would be reason enough, and he is an outlaw besides;
             // the place of the other at -75, -376 forbids the fight.
             Enter(65, Siege_Warfare), foreign();
             own.mOutlawState = 1;
             other.mG_ACTION_INFO.SetPlace({-75, 0, -376});
         },
         ""},
        {"a battle field", [&] { Enter(78, Battle_Field), world.mG_WORLD_INFO.mBattleRoyalState = 5; }, "BSZ"},
        {"before it starts",
         [&] {
             Enter(78, Battle_Field), world.mG_WORLD_INFO.mBattleRoyalState = 1;
             other.mOutlawPoint = 1;
         },
         "Z"},
        {"a paid dungeon", [&] { Enter(999, Paid_Dungeon), foreign(), other.mOutlawPoint = 1; }, ""},
    };
    for (const auto& [why, arrange, allowed] : cases) {
        Reset();
        arrange();
        EXPECT_EQ(Allowed(1, 11), allowed) << why;
        EXPECT_EQ(Allowed(1, 10), "") << "the own character: " << why;
    }
}

// The answer for the NPC changes only with automatic combat and with a match; what is arranged for
// the monster, its castle or its tribe leaves it at BSZ.
TEST_F(TargetRulesTest, MonstersAndNpcs) {
    // Reset leaves the monster table as it is, so each row has to enter its own kind: number 7 has
    // main type 6 in some rows and 7 in others.
    const auto kind = [&](int32_t number, int32_t mainType) {
        monster.mIndex = number;
        Data().mMONSTER_INFO[number].mTypeInfo[0] = mainType;
    };
    // State 7 is the war and 0 peace. The Cranes hold the castle and the Crows besiege it; a
    // character without a guild is on neither side.
    const auto siege = [&](int32_t state) {
        Enter(65, Siege_Warfare);
        world.mG_CASTLE_INFO.mCastleWarState = state;
        world.mG_CASTLE_INFO.mCastle_1_Master_GuildName = "Cranes";
        world.mG_CASTLE_INFO.mCastle_1_Attack_GuildName = "Crows";
    };
    // Every siege row allows the stun, but the blow depends on more. Number 373 can be struck in
    // war by those who do not hold the castle, and door 383 by the besiegers while its action
    // index is 1, closed, but not at 2.
    const struct {
        const char* why;
        std::function<void()> arrange;
        const char *monster, *npc;
    } cases[] = {
        {"any", [&] { kind(5, 1); }, "BSZ", "BSZ"},
        {"automatic combat", [&] { kind(5, 1), play.mAUTO_COMBAT_STATE = true; }, "BSZ", ""},
        {"a match", [&] { kind(5, 1), own.mCommunityObjectInfo[0] = 3; }, "", ""},
        {"a dead monster", [&] { kind(5, 1), monster.mLifeInfo[1] = 0; }, "", "BSZ"},
        {"a guard of the own tribe", [&] { kind(7, 6); }, "", "BSZ"},
        {"whom only outlaws stun", [&] { kind(7, 6), own.mOutlawState = 1; }, "Z", "BSZ"},
        {"of another tribe", [&] { kind(7, 7); }, "BSZ", "BSZ"},
        {"of tribes, for a vagabond", [&] { kind(7, 7), own.mTribe[1] = 1; }, "", "BSZ"},
        {"the same on other servers",
         [&] { kind(7, 7), own.mTribe[1] = 1, Data().SetServerType(E_SERVER_TYPE::EXTENSION_SERVER); }, "BSZ", "BSZ"},
        {"a stone that only stuns reach", [&] { kind(620, 12); }, "Z", "BSZ"},
        {"a castle in peace", [&] { siege(0), kind(373, 1); }, "Z", "BSZ"},
        {"in war", [&] { siege(7), kind(373, 1); }, "BSZ", "BSZ"},
        {"for its defenders", [&] { siege(7), kind(373, 1), Guilds("Cranes", ""); }, "Z", "BSZ"},
        {"the fourth's, for them", [&] { siege(7), kind(414, 1), Guilds("Cranes", ""); }, "Z", "BSZ"},
        {"a wall of the fourth", [&] { siege(7), kind(419, 1); }, "Z", "BSZ"},
        {"a closed door for the attackers",
         [&] { siege(7), kind(383, 1), Guilds("Crows", ""), monster.mG_ACTION_INFO.mIndex = 1; }, "BSZ", "BSZ"},
        {"an open one", [&] { siege(7), kind(383, 1), Guilds("Crows", ""), monster.mG_ACTION_INFO.mIndex = 2; }, "Z",
         "BSZ"},
        {"a tribe's machine", [&] { siege(0), kind(409, 7); }, "BSZ", "BSZ"},
    };
    for (const auto& [why, arrange, ofMonster, ofNpc] : cases) {
        Reset();
        arrange();
        EXPECT_EQ(Allowed(3, 12), ofMonster) << why;
        EXPECT_EQ(Allowed(2, 13), ofNpc) << why;
    }
}

TEST_F(TargetRulesTest, NothingIsAllowedWithWhatIsGone) {
    own.mOutlawState = 1;
    // All three may be fought at first, with BS, BSZ and BSZ joined without a gap. Otherwise the
    // empty answers below would prove nothing.
    ASSERT_EQ(Allowed(1, 11) + Allowed(2, 13) + Allowed(3, 12), "BSBSZBSZ");
    for (const int32_t sort : {-1, 0, 4, 5, 99})
        EXPECT_EQ(Allowed(sort, 11), "");
    EXPECT_EQ(Allowed(1, 12), "") << "the number of a monster";
    him.mValidState = beast.mValidState = npc.mValidState = false;
    EXPECT_EQ(Allowed(1, 11) + Allowed(2, 13) + Allowed(3, 12), "");
    // The other player is valid again, so the refusal that follows is due to the own character.
    him.mValidState = true;
    me.mValidState = false;
    EXPECT_EQ(Allowed(1, 11), "");
    // With no players in the list the answer must be a plain no, without reaching for an entry.
    play.Players = {};
    EXPECT_EQ(Allowed(1, 11), "");
}

} // namespace
