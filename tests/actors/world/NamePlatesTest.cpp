/*
 * Puts players and monsters into a zone and checks the plates over their heads: name, colours,
 * marks, crowns, time bars and whether the plate shows at all. Player tests fill the shared record
 * somebody, Arrive hands it to an actor through Set, and Step runs a frame and then the two
 * updates that refresh the plate. Once a player has arrived, tests change him through his own
 * AvatarInfo. The tests of crowns and time bars need no actor and take a bare plate from
 * MonsterUIInfo::Make.
 */
#include "actors/world/MonsterUIInfo.h"

#include "actors/monster/EnemyActor.h"
#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "data/Contents.h"
#include "data/MONSTER_DATA.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Sprite.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_OBJECT_FOR_BATTLE_ROYAL_WINNER.h"
#include "records/G_WORLD_INFO.h"
#include "rules/Colours.h"
#include "tests/actors/world/OverHeads.h"
#include "ui/contents/battlefield/UIBattleFieldIngame.h"
#include "ui/hud/UIInGame.h"

#include <ctime>

using namespace engine;

namespace {

class NamePlatesTest : public OverHeads {
protected:
    // The defaults describe a living player of tribe 1 without a guild, so that a test needs to
    // set only what it is about. mLifeInfo[1] has to be above 0, or he counts as dead and loses
    // his plate in a battle field.
    NamePlatesTest() {
        somebody.Initialize();
        somebody.mAvatarName = "Sora";
        somebody.mTribe[0] = somebody.mLifeInfo[1] = 1;
        somebody.mG_ACTION_INFO.mIndex = 2;
    }
    // Place 0 is the own character, who already exists; other places get a new actor. The numbers
    // follow from the place: place 1 is handed to Set as 1, 11 and 101.
    PlayerActor& Arrive(int32_t place = 1) {
        PlayerActor& player = place == 0 ? me : Put(play.Players, 10 + place);
        player.Set(place, 10 + place, 100 + place, somebody, true);
        return player;
    }
    /// What the play scene does for everybody.
    static void Step(PlayerActor& player, float seconds = 0) {
        // The frame comes first so that both updates work with the new time. With 0 s the plate is
        // refreshed without the clock moving on.
        RunFrame(seconds);
        player.updateForOutLawStateForNameLabel();
        player.updateForHeadHudFollowing();
    }
    static std::string Name(const PlayerActor& player) { return player.mUIInfo->NameLabel->Text(); }
    static bool Shows(const Ref<SceneObject>& mark) { return mark->Visible(); }
    static bool Shows(const Ref<MonsterUIInfo>& plate) { return plate->Object().Visible(); }

    G_OBJECT_FOR_AVATAR somebody;
};

TEST_F(NamePlatesTest, NamesTellWhoSomebodyIs) {
    // The tribe pair {1, 1} makes a vagabond, where the plain case has {1, 0}. His name gives way
    // to text 12192 in black.
    const auto vagabond = [](auto& avatar) { avatar.mTribe = {1, 1}; };
    const std::string hidden = "[000000]" + VDStringTable::Get(12192) + "[-]";
    const struct {
        const char* who;
        std::function<void(G_OBJECT_FOR_AVATAR&)> is;
        std::string name;
        Color outline = UtilitySetting::NameOutlineColor;
        bool shown = true;
    } cases[] = {
        {"of the own tribe", [](auto&) {}, "[ffffff]Sora[-]"},
        {"of the second", [](auto& avatar) { avatar.mTribe[0] = 2; }, "[b79bff]Sora[-]"},
        {"of the third", [](auto& avatar) { avatar.mTribe[0] = 3; }, "[ff8c7e]Sora[-]"},
        {"a vagabond, whom only others know", vagabond, hidden, UtilitySetting::NameOutlineVagabondColor},
        {"an outlaw about to become one", [](auto& avatar) { avatar.mOutlawPoint = avatar.mOutlawReadyState = 1; },
         "[ff0000]Sora[-]"},
        {"a hidden game master", [](auto& avatar) { avatar.mGMState = 2; }, "[ffffff]Sora[-]", {0, 0, 0}, false},
    };
    for (const auto& [who, is, name, outline, shown] : cases) {
        SCOPED_TRACE(who);
        // The cases share one record, so the fields that they change are put back first. mGMState
        // is not among these, which is why the game master has to stay the last case.
        somebody.mTribe = {1, 0};
        somebody.mOutlawPoint = somebody.mOutlawReadyState = 0;
        is(somebody);
        PlayerActor& player = Arrive(play.Players.Length());
        Step(player);
        EXPECT_EQ(Name(player), name);
        EXPECT_EQ(player.mUIInfo->NameLabel->EffectColor(), outline);
        EXPECT_EQ(Shows(player.mUIInfo), shown);
        // The object keeps the plain name even where the label hides it, as for the vagabond.
        EXPECT_EQ(player.mUIInfo->Object().Name(), "Sora");
    }
}

TEST_F(NamePlatesTest, ANameBlinksBeforeItsBearerIsAnOutlaw) {
    somebody.mOutlawReadyState = 1;
    somebody.mOutlawReadyTime = 20;
    PlayerActor& player = Arrive();
    const auto pass = [&](float seconds) {
        // Time passes in steps of 0.05 s, 298 of them for 14.9 s. The product is rounded because a
        // float just below 298 would lose a step if it were cut off.
        for (int left = RoundHalfEven(seconds * 20); left > 0; --left)
            Step(player, 0.05f);
    };
    RunFrame(0.025f); // between two changes of colour
    player.updateForOutLawStateForNameLabel();
    pass(14.9f);
    EXPECT_EQ(Name(player), "[ff00ff]Sora[-]");
    // This makes 15 s of the 20 in mOutlawReadyTime. From here on, looks 0.1 s apart find the two
    // colours in turn.
    pass(0.1f);
    EXPECT_EQ(Name(player), "[ffffff]Sora[-]") << "5 s before it comes true";
    pass(0.1f);
    EXPECT_EQ(Name(player), "[ff00ff]Sora[-]");
    // One step outside the ready state is enough to drop the clock. Had it run on, about 30 s
    // would have passed by the last check, well beyond the 20.
    player.AvatarInfo.mOutlawReadyState = 0;
    Step(player);
    player.AvatarInfo.mOutlawReadyState = 1;
    pass(14.8f);
    EXPECT_EQ(Name(player), "[ff00ff]Sora[-]") << "the clock has started anew";
}

TEST_F(NamePlatesTest, PlatesStandOverHeadsThatCanBeSeen) {
    PlayerActor& player = Arrive();
    // The spot is written into the action record, and the plate follows only with the next Step.
    const auto place = [&](const Vec3& spot) {
        player.AvatarInfo.mG_ACTION_INFO.SetPlace(spot);
        Step(player);
        return Shows(player.mUIInfo);
    };
    ASSERT_TRUE(place({0, 0, 0}));
    // The player stands straight before the camera at x 0, so -0.15 is the plate's own shift to
    // the left.
    const Vec3 near = player.mUIInfo->Object().WorldPosition();
    EXPECT_NEAR(near.x, -0.15f, 1e-4f);
    EXPECT_GT(near.y, -0.3f) << "the head is above the camera";
    EXPECT_TRUE(place({5, 0, 0}));
    EXPECT_GT(player.mUIInfo->Object().WorldPosition().x, near.x);
    // The camera stands at z -10 and looks north. A z of -20 is therefore 10 behind it, 10 is 20
    // ahead and still readable, and 50 is 60 ahead and too far.
    EXPECT_FALSE(place({0, 0, -20})) << "behind the camera";
    EXPECT_TRUE(place({0, 0, 10}));
    EXPECT_FALSE(place({0, 0, 50})) << "too far to be read";
    EXPECT_TRUE(place({0, 0, 10}));
    // The plate was visible at this distance a moment ago, so only the request can be what hides
    // it. The further step to 11 makes sure that following the head does not show it again.
    player.VisibleUIInfo(false);
    EXPECT_FALSE(place({0, 0, 11})) << "it stays as it was told";
}

TEST_F(NamePlatesTest, AReturningPlayerGetsHisPlateBack) {
    PlayerActor& player = Arrive();
    const Ref<MonsterUIInfo> plate = player.mUIInfo;
    // Off hides a player's plate but keeps it for his return, whereas a monster's plate goes away
    // with Off.
    player.Off();
    EXPECT_FALSE(Shows(plate));
    PlayerActor& again = Put(play.Players, 30);
    // The actor and the first number are new, but 11, 101 and the name are those of the player who
    // left. That is enough for him to be given the same plate.
    again.Set(2, 11, 101, somebody, true);
    EXPECT_EQ(again.mUIInfo, plate);
    EXPECT_TRUE(Shows(plate));
}

TEST_F(NamePlatesTest, GuildsShowTheirMarkTitleAndWars) {
    somebody.mGuildName = "Nine Peaks";
    somebody.mGuildMemberCallName = "Warden";
    somebody.mGuildMarkSort = 7;
    // The colour is packed in decimal, three digits each for red, green and blue: 255128000 is
    // 255, 128 and 0.
    somebody.mGuildMarkColor = 255128000;
    PlayerActor& player = Arrive();
    const MonsterUIInfo& plate = *player.mUIInfo;
    G_GUILD_INFO& guild = world.mG_GUILD_INFO;
    guild.Initialize();
    Step(player);
    EXPECT_EQ(plate.CallLabel->Text(), "[FFDBCA]Warden[-]");
    EXPECT_EQ(plate.Sp_GuildIcon->SpriteName(), "SIMBOL_07_W100X100");
    EXPECT_EQ(plate.Sp_GuildIcon->Tint(), Color::Bytes(255, 128, 0));
    EXPECT_TRUE(Shows(plate.Obj_GuildIcon));
    EXPECT_EQ(plate.GuildWarIcon->Parent(), plate.pos1);

    // Wars are matched by guild name. The player's guild has to appear in a list of the world's
    // guild record, mWarName for the war icon and mRecvWarName for the declared one.
    guild.mGuildName = "Black River";
    guild.mWarName[0] = "Nine Peaks";
    Step(player);
    EXPECT_TRUE(Shows(plate.GuildWarIcon));
    // The name moves from one list to the other in a single step, so that only one of the two
    // icons has a reason to show.
    guild.mRecvWarName[0] = std::exchange(guild.mWarName[0], "");
    Step(player);
    EXPECT_FALSE(Shows(plate.GuildWarIcon));
    EXPECT_TRUE(Shows(plate.GuildDeclareIcon));
    Enter(22, E_ZONT_TYPE::None);
    // The name still stands in mRecvWarName; the battle state in this zone alone takes the icon
    // away.
    world.mG_WORLD_INFO.mTribeOccupationBattleState = 2;
    Step(player);
    EXPECT_FALSE(Shows(plate.GuildDeclareIcon)) << "tribes fight here";

    player.SetActiveLockOnIcon(true);
    EXPECT_TRUE(player.IsActiveLockOnIcon() && Shows(plate.LockOnIcon2) && !Shows(plate.LockOnIcon->Child(1)));
    player.SetActiveLockOnIcon(false);
    EXPECT_FALSE(player.IsActiveLockOnIcon() || Shows(plate.LockOnIcon2));
}

TEST_F(NamePlatesTest, BattleFieldsShowOnlyTheOwnParty) {
    UIInGame& hud = Create("hud").Add<UIInGame>();
    hud.UIBattleFieldInGameUI = hud.Object().Add<UIBattleFieldIngame>();
    // Party members are known by name only, so this has to match the name given to the second
    // player below.
    hud.UIBattleFieldInGameUI->battleFieldPartyData.listMemberData.emplace_back().userName = "Friend";
    Enter(60, E_ZONT_TYPE::Battle_Field);
    somebody.mTribe[0] = 3;
    somebody.mGuildName = "Nine Peaks";
    const auto arrive = [&](int32_t place, const char* name) -> PlayerActor& {
        somebody.mAvatarName = name;
        return Arrive(place);
    };
    PlayerActor &mine = arrive(0, "Haneul"), &friendly = arrive(1, "Friend"), &stranger = arrive(2, "Stranger");
    const auto shown = [&] {
        // Visibility is settled in Step, so all three take one before any plate is read.
        for (PlayerActor* player : {&mine, &friendly, &stranger})
            Step(*player);
        return std::array{Shows(mine.mUIInfo), Shows(friendly.mUIInfo), Shows(stranger.mUIInfo)};
    };
    EXPECT_EQ(shown(), (std::array{true, false, false}));

    // Until both the mode and the battle type are set, even a friend's plate stays hidden.
    Contents().OpenBattleFieldPartyMode = true;
    world.mG_WORLD_INFO.mBattleRoyalType = 1;
    EXPECT_EQ(shown(), (std::array{true, true, false}));
    // Tribe 3 would give ff8c7e elsewhere; a party member is white whatever his tribe.
    EXPECT_EQ(Name(friendly), "[ffffff]Friend[-]");
    EXPECT_TRUE(Shows(friendly.mUIInfo->Obj_PartyIcon));
    EXPECT_FALSE(Shows(mine.mUIInfo->Obj_PartyIcon) || Shows(friendly.mUIInfo->Obj_GuildIcon));
    PlayerActor& late = arrive(3, "Friend");
    EXPECT_FALSE(Shows(late.mUIInfo)) << "nobody knows yet who sees him";
    Step(late);
    EXPECT_TRUE(Shows(late.mUIInfo));
    friendly.AvatarInfo.mLifeInfo[1] = 0;
    EXPECT_EQ(shown(), (std::array{true, false, false})) << "the dead have none";
}

TEST_F(NamePlatesTest, CrownsArePaidForInTens) {
    const Ref<MonsterUIInfo> plate = MonsterUIInfo::Make();
    // With the war badge lit, its place is taken and the crown has to move aside to x -37.
    plate->GuildWarIcon->SetActive(true);
    // Only full tens earn a crown, and its number falls as the points rise: 10 gives 05 and 50
    // gives 01. The 25 lies between them and gives none, like 0.
    for (const auto& [points, sprite] : std::map<int32_t, const char*>{
             {0, nullptr}, {10, "UI_IMG_BATTLE_CROWN_05"}, {25, nullptr}, {50, "UI_IMG_BATTLE_CROWN_01"}}) {
        auto winner = G_OBJECT_FOR_BATTLE_ROYAL_WINNER();
        winner.mAvatarName = "Sora";
        winner.mPoint = points;
        // The list is replaced in each round, so the winner is found by name with the present
        // points only.
        world.mBATTLE_ROYAL_WINNER_LIST = {winner};
        plate->SetBattleFieldWinnerIcon("Sora", false);
        const Ref<Sprite> crown = plate->battlePointIcon;
        EXPECT_EQ(crown->Object().Visible(), sprite != nullptr) << points;
        if (sprite) {
            EXPECT_EQ(crown->SpriteName(), sprite);
            EXPECT_EQ(crown->Object().Position().x, -37) << "beside the badge";
        }
    }
}

TEST_F(NamePlatesTest, OwnSummonsShowTheTimeThatTheyHave) {
    G_OBJECT_FOR_MONSTER summoned;
    summoned.Initialize();
    summoned.mIndex = 1;
    Data().mMONSTER_INFO[1].mTime = 100;
    // The time is taken once, so that all starts count back from the same second.
    const auto now = int32_t(std::time(nullptr));
    const Ref<MonsterUIInfo> plate = MonsterUIInfo::Make();
    const auto bar = [&](const char* summoner, int32_t start) -> float {
        summoned.mInvincibilityState[0] = start;
        plate->SetMonsterNameHUD(summoner, summoned);
        EXPECT_EQ(plate->NameLabel->Text(), VDStringTable::Get(12243, summoner, plate->targetName));
        // A hidden bar is told as -1, which cannot be mixed up with an empty one at 0.
        return plate->progressSlider->Object().Visible() ? plate->progressSlider->Value() : -1;
    };
    // The own character is Haneul, so a summon of Sora's shows no bar although its time has just
    // begun.
    EXPECT_EQ(bar("Sora", now), -1);
    // Of 100 s, 25 are gone and 75 are left, which makes 0.75. The tolerance of 0.05 forgives 5 s
    // of slow running. After 110 s nothing is left and the bar disappears.
    EXPECT_NEAR(bar("Haneul", now - 25), 0.75f, 0.05f);
    EXPECT_EQ(bar("Haneul", now - 110), -1);
}

TEST_F(NamePlatesTest, SummonedMonstersWearOneWhereItCanBeSeen) {
    EnemyActor& monster = Put(play.Enemys, 31);
    G_OBJECT_FOR_MONSTER summoned;
    summoned.Initialize();
    summoned.mIndex = 1;
    summoned.mG_ACTION_INFO.mIndex = 2;
    monster.Set(0, 31, 131, summoned);
    EXPECT_FALSE(monster.mUIInfo) << "a wild one";
    // Whether a monster gets a plate is decided in Set, so it has to leave and come again once the
    // summoner's name is filled in.
    monster.Off();
    summoned.mItemSummonAvatarName = "Sora";
    monster.Set(0, 31, 131, summoned);
    const Ref<MonsterUIInfo> plate = monster.mUIInfo;
    const auto shown = [&](int32_t action, float z) {
        monster.MonsterInfo.mG_ACTION_INFO.mIndex = action;
        monster.MonsterInfo.mG_ACTION_INFO.SetPlace({0, 0, z});
        monster.Logic(0.1f);
        return Shows(plate);
    };
    EXPECT_TRUE(shown(2, 5));
    EXPECT_FALSE(shown(2, -20)) << "behind the camera";
    EXPECT_FALSE(shown(7, 5)) << "dead";
    EXPECT_FALSE(shown(99, 5)) << "sent away";
    // Being dead or sent away hides the plate without destroying it, so another action brings it
    // back.
    EXPECT_TRUE(shown(4, 5));
    monster.Off();
    EXPECT_FALSE(plate);
}

} // namespace
