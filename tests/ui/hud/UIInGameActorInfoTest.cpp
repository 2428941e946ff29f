/*
 * Checks the panel that describes the actor a player has picked or struck: monster, player or
 * quest character. Tests put actors into a zone, call the panel's pick, target or update methods
 * and read its labels and bars. The panel remembers whom it shows, so the same call can have
 * another effect after another pick, and the order of calls in a test matters. The menu for party,
 * duel and trade works on the last picked player even after a monster has been picked.
 */
#include "ui/hud/UIInGameActorInfo.h"

#include "core/VDStringTable.h"
#include "data/MONSTER_DATA.h"
#include "engine/ui/Label.h"
#include "engine/ui/ProgressBar.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_PARTY_INFO.h"
#include "rules/Colours.h"
#include "tests/Notices.h"
#include "tests/world/ActorsInZone.h"

#include <functional>

using namespace engine;

namespace {

class ActorInfoTest : public ActorsInZone {
protected:
    ActorInfoTest() {
        ShowNotices();
        panel.Obj_Hp = Create("body", panel.Object());
        panel.PickingTopMenu = Create("community", *panel.Obj_Hp);
        panel.LBName = Create("name", *panel.Obj_Hp).Add<Label>();
        panel.LBLv = Create("level", *panel.Obj_Hp).Add<Label>();
        panel.LBHP = Create("numbers", *panel.Obj_Hp).Add<Label>();
        panel.ProgressHP = Create("life", *panel.Obj_Hp).Add<ProgressBar>();
        me.ClientIndex = 0;
        me.mValidState = true;
        // These texts carry their own number in front, so an expected string such as "10179:1"
        // proves both which text was chosen and which level went into it.
        for (int32_t text : {10179, 10180, 12121, 12122})
            VDStringTable::Set(text, std::to_string(text) + ":{0}");
    }
    // The level belongs to the kind and not to the single monster, so two monsters of different
    // levels need different kinds. The first life value is the most it can have and the second
    // what is left: 50 of 200 fills a quarter of the bar.
    EnemyActor& PutMonsterOfLevel(int32_t kind, int32_t level) {
        Data().mMONSTER_INFO[kind].mItemLevel = level;
        EnemyActor& monster = PutMonster(kind, {0, 0, 0});
        monster.MonsterInfo.mIndex = kind;
        monster.MonsterInfo.mLifeInfo[0] = 200;
        monster.MonsterInfo.mLifeInfo[1] = 50;
        return monster;
    }

    UIInGameActorInfo& panel = Create("panel").Add<UIInGameActorInfo>();
};

TEST_F(ActorInfoTest, TellsHowStrongAMonsterIs) {
    const Color grey{0.5f, 0.5f, 0.5f}, yellow{1, 0.92156863f, 0.015686275f};
    const struct {
        int32_t ownLevel, level;
        Color color;
        // Up to 112 the level is written as it is. Above that the count starts again under another
        // text: 113 - 112 = 1, 146 - 145 = 1 and 158 - 157 = 1, so 145 reads 33 and 157 reads 12.
        const char* text;
    } cases[] = {{118, 112, grey, "10180:112"},          {118, 113, Colours::White, "10179:1"},
                 {145, 145, Colours::White, "10179:33"}, {145, 146, yellow, "12121:1"},
                 {152, 157, yellow, "12121:12"},         {152, 158, Colours::Red, "12122:1"}};
    int32_t kind = 100;
    for (const auto& [ownLevel, level, color, text] : cases) {
        world.mG_AVATAR_INFO[0].mLevel = ownLevel;
        panel.SetActive_PICK_EnemyActor(PutMonsterOfLevel(++kind, level));
        EXPECT_EQ(ToBytes(panel.LBName->Tint()), ToBytes(color)) << level;
        EXPECT_EQ(panel.LBLv->Text(), text);
        EXPECT_EQ(panel.LBHP->Text(), "50/200");
        EXPECT_FLOAT_EQ(panel.ProgressHP->Value(), 0.25f);
        EXPECT_TRUE(panel.LBHP->Object().Active());
    }
    // A stone shows how full its life is, but no numbers.
    panel.SetActive_PICK_EnemyActor(PutMonsterOfLevel(675, 10)); // a tribe's stone
    EXPECT_TRUE(panel.ProgressHP->Object().Active());
    EXPECT_FALSE(panel.LBHP->Object().Active());
}

TEST_F(ActorInfoTest, TellsOnlyOfWhoWasPickedLast) {
    EnemyActor& monster = PutMonsterOfLevel(101, 10);
    PlayerActor& other = PutPlayer(12, {8, 0, 6});
    const auto pickSmith = [&] { panel.SetActive_PICK_QuestNPCActor(1, "Smith", {}); };
    panel.SetActive_PICK_EnemyActor(monster);
    pickSmith();
    // The monster is no longer the one shown, so news of its life must leave the panel alone.
    panel.SetUpdate_EnemeyHpInfo(monster.ObjectIndex, monster.UniqueNumber, monster);
    EXPECT_EQ(panel.LBHP->Text(), "1/1") << "the smith's";
    panel.SetActive_TargetActorInfo(0, monster.Object(), 10);
    EXPECT_NE(panel.LBName->Text(), "Smith") << "the own character fights again";

    panel.SetActive_PICK_PlayerActor(other, false);
    pickSmith();
    // The player is the same as before the smith, yet the panel has to be set up for him again,
    // without the level line.
    panel.SetActive_PICK_PlayerActor(other, false);
    EXPECT_FALSE(panel.LBLv->Object().Active()) << "nobody sees a player's level";

    // A dead monster can still be picked and is shown with no life left.
    monster.MonsterInfo.mLifeInfo[1] = 0;
    panel.SetActive_PICK_EnemyActor(monster);
    EXPECT_EQ(panel.LBLv->Text(), "10180:10");
    EXPECT_EQ(panel.LBHP->Text(), "0/200");
}

TEST_F(ActorInfoTest, TellsWhoseAPersonIs) {
    constexpr int32_t nobodys = 0, vagabonds = 5;
    Global().mZONE_NUMBER = 1;
    // For a quest character the level line tells whose he is, by his mark.
    for (const auto& [mark, name] : {std::pair(nobodys, 10149), {vagabonds, 12224}}) {
        panel.SetActive_PICK_QuestNPCActor(mark, "Smith", {});
        EXPECT_EQ(panel.LBLv->Text(), VDStringTable::Get(name)) << mark;
    }
}

TEST_F(ActorInfoTest, ABlowAtSomebodyElseShowsHimAsHeIs) {
    EnemyActor &first = PutMonsterOfLevel(101, 10), &second = PutMonsterOfLevel(102, 20);
    PlayerActor& other = PutPlayer(12, {8, 0, 6});
    other.AvatarInfo.mAvatarName = "Sohee";
    other.AvatarInfo.mLifeInfo[0] = other.AvatarInfo.mLifeInfo[1] = 100;
    panel.SetActive_PICK_EnemyActor(first);
    // Both monsters have 50 life left, so a blow of 50 kills the second. A blow that kills does
    // not move the panel to its victim.
    panel.SetActive_TargetActorInfo(0, second.Object(), 50);
    EXPECT_EQ(panel.LBHP->Text(), "50/200") << "it fell at once, and the first one stays";

    panel.SetActive_PICK_PlayerActor(other, false);
    // This blow leaves the monster alive, so the panel turns to it and has to put away the menu
    // that belonged to the player.
    panel.SetActive_TargetActorInfo(0, second.Object(), 10);
    EXPECT_FALSE(panel.PickingTopMenu->Active()) << "nobody trades with a monster";
    panel.SetActive_TargetActorInfo(1, other.Object(), 10);
    EXPECT_EQ(panel.LBName->Text(), "Sohee");

    // With nobody on the panel, a deadly blow must not open it.
    panel.reset();
    panel.SetActive_TargetActorInfo(0, second.Object(), 50);
    EXPECT_FALSE(panel.Obj_Hp->Active());

    VDStringTable::Set(12192, "somebody");
    other.AvatarInfo.mTribe[1] = 1; // a vagabond
    other.AvatarInfo.mLifeInfo[1] = 0;
    panel.SetActive_PICK_PlayerActor(other, false);
    EXPECT_EQ(panel.LBName->Text(), "somebody") << "in death too";
}

// A player's life stays hidden from others until the two fight a duel, which the own character's
// community record tells by state, index and unique number.
TEST_F(ActorInfoTest, ShowsTheLifeOfADuelPartnerAlone) {
    constexpr int32_t fights = 3;
    PlayerActor& partner = PutPlayer(12, {8, 0, 6});
    partner.AvatarInfo.mLifeInfo = {200, 150};
    panel.SetActive_PICK_PlayerActor(partner, false);
    EXPECT_FALSE(panel.ProgressHP->Object().Active());

    // Both index and unique number name the partner. The record is written before the blow, since
    // the panel decides on the life bar when it turns to him.
    me.AvatarInfo.mCommunityObjectInfo = {fights, 0, partner.ObjectIndex, partner.UniqueNumber};
    panel.SetActive_TargetActorInfo(1, partner.Object(), 10);
    EXPECT_TRUE(panel.ProgressHP->Object().Active());
    partner.AvatarInfo.mLifeInfo[1] = 50;
    panel.UpdateDuelPartner(partner);
    EXPECT_EQ(panel.LBHP->Text(), "50/200");
    EXPECT_FLOAT_EQ(panel.ProgressHP->Value(), 0.25f);
}

TEST_F(ActorInfoTest, AsksThePlayerPickedLast) {
    PlayerActor& other = PutPlayer(12, {8, 0, 6});
    other.AvatarInfo.mLifeInfo[0] = 1;
    world.mG_AVATAR_INFO[0].mPartyName.clear();
    panel.SetActive_PICK_PlayerActor(other, false);
    EXPECT_TRUE(panel.PickingTopMenu->Active()) << "of the same tribe";
    // The menu closes for the monster, but the clicks below still concern the player picked before
    // it, whose place and life each case changes.
    panel.SetActive_PICK_EnemyActor(PutMonsterOfLevel(101, 10));
    EXPECT_FALSE(panel.PickingTopMenu->Active());

    const struct {
        void (UIInGameActorInfo::*click)();
        Vec3 place;
        // Seen from the origin, {8, 0, 6} is exactly 10 away and still near enough for a duel,
        // while {8, 0, 6.1} is about 10.06 away and too far. A notice of 0 means that none is
        // expected: a trade from afar is passed over in silence, whereas a dead partner is
        // reported.
        int32_t life, notice;
    } cases[] = {{&UIInGameActorInfo::OnClickParty, {8, 0, 6}, 1, 10724},
                 {&UIInGameActorInfo::OnClickPVP, {8, 0, 6.1f}, 1, 100494},
                 {&UIInGameActorInfo::OnClickPVP, {8, 0, 6}, 1, 0},
                 {&UIInGameActorInfo::OnClickTrade, {80, 0, 6}, 1, 0},
                 {&UIInGameActorInfo::OnClickTrade, {8, 0, 6}, 0, 100461}};
    for (const auto& [click, place, life, notice] : cases) {
        other.AvatarInfo.mG_ACTION_INFO.SetPlace(place);
        other.AvatarInfo.mLifeInfo[1] = life;
        std::invoke(click, panel);
        const std::vector<std::string> told = Notices();
        EXPECT_EQ(told.empty() ? "" : told[0], notice ? VDStringTable::Get(notice) : "");
    }

    world.mG_AVATAR_INFO[0].mPartyName = "Baekho";
    world.mG_PARTY_INFO.mMemberName[0] = "Baekho";
    world.mG_PARTY_INFO.mMemberName[1] = "Sohee";
    for (const bool isFull : {false, true}) {
        // Two names are in the list, so a party of 2 is full and one of 3 still has a place. The
        // notice is expected for the full one alone.
        world.mG_PARTY_INFO.mMemberNum = isFull ? 2 : 3;
        panel.OnClickParty();
        EXPECT_EQ(Notices() == std::vector{VDStringTable::Get(990479)}, isFull);
    }
}

} // namespace
