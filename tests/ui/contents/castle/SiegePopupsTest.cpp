/*
 * Tests two popups of the siege: one through which gates are moved and guards called, and one that
 * names the castles' masters in turn. The fixture fills the list of monsters with four gates and
 * two others, and sets castle, guild and role. Tests then place the character, open a popup and
 * press its buttons, with frames in between because the popups follow monsters and time.
 */
#include "actors/monster/EnemyActor.h"
#include "core/BroadCastMessenger.h"
#include "data/ZONE_DATA.h"
#include "engine/ui/Label.h"
#include "records/CopyOf.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "tests/ui/hud/PlayScreenTest.h"
#include "ui/contents/castle/UISiegePopup.h"
#include "ui/contents/castle/UISiegeResultPopup.h"

using namespace engine;

namespace {

constexpr int32_t Use = 21, MoveGate = 103;

/// The master of the Cranes in their castle, whose gates stand. Texts show as their numbers.
class SiegePopupsTest : public PlayScreenTest {
protected:
    SiegePopupsTest() {
        Enter();
        Global().mZONE_NUMBER = 65;
        Global().mZONE_DATA.mZoneType = E_ZONT_TYPE::Siege_Warfare;
        castles.Initialize();
        castles.mCastle_1_Master_GuildName = guild.mGuildName = character.mGuildName = "Cranes";
        character.mGuildMemberRole = 1;
        InGameManager& play = *InGameManager::Instance();
        play.Enemys = Array<Ref<EnemyActor>>(6);
        for (int32_t i = 0; i < 6; ++i) {
            EnemyActor& monster = Create("monster").Add<EnemyActor>();
            monster.mValidState = true;
            monster.MonsterInfo.Initialize();
            monster.MonsterInfo.mIndex = i < 4 ? 382 + i : 376;
            monster.MonsterInfo.mG_ACTION_INFO.mIndex = Closed;
            play.Enemys[i] = monster;
        }
        Notices();
    }
    template <class Screen> Screen& Make(const char* name) {
        const Ref<SceneObject> made = AssetLoad::CreateUIPrefabLoad(name);
        made->Attach(root);
        Screen& screen = *made->Get<Screen>();
        screen.Initialize(0);
        return screen;
    }
    void Stand(float x, float z) { own->AvatarInfo.mG_ACTION_INFO.mCoord_1 = {x, 0, z}; }
    std::string Told() {
        const std::vector<std::string> notices = Notices();
        // A text begins with its number and an underscore, so the part before that is kept; no
        // notice gives an empty text.
        return notices.empty() ? "" : notices.front().substr(0, notices.front().find('_'));
    }

    enum Motion : int32_t { Closed = 1, Open, Broken = 7 };
    G_CASTLE_INFO& castles = Global().mG_CASTLE_INFO;
    G_GUILD_INFO& guild = Global().mG_GUILD_INFO;
};

/// Rows, doors and the server's codes have an order each.
TEST_F(SiegePopupsTest, WhoStandsAtAGateCommandsIt) {
    UISiegePopup& popup = Make<UISiegePopup>("UISiegPopup");
    // At (-9, 50), for instance, stands door 1, which has row 2 and is 4 to the server. The 1
    // behind it asks to open.
    struct Case {
        float x, z;
        int32_t row, door;
        std::string asked;
    } const cases[] = {{0, -80, 4, 0, "1 1 "}, {-9, 50, 2, 1, "4 1 "}, {9, 50, 3, 2, "2 1 "}, {0, 120, 0, 3, "0 1 "}};
    for (const auto& [x, z, row, door, asked] : cases) {
        Stand(x, z);
        popup.ActivateUI(UISiegePopup::Gates, 0, 0);
        popup.OnClick_OpenGate(
            popup.Object().FindPath("gates/row " + std::to_string(row) + "/buttons/open " + std::to_string(row)));
        EXPECT_EQ(Asked(MoveGate), "") << "while one moves";
        Frames(0.05f);
        EXPECT_TRUE(popup.openingObj->Active());
        // Starts each motion again and runs it for four seconds, so that no gate counts as moving
        // any more when the button is pressed next.
        for (const Ref<EnemyActor>& gate : InGameManager::Instance()->Enemys)
            gate->CHANGE_ACTION(gate->MonsterInfo.mG_ACTION_INFO.mIndex, false, false, false), gate->Logic(4);
        Frames(0.05f);
        EXPECT_FALSE(popup.gateAuthorizationObjs[row]->Active());
        EXPECT_TRUE(popup.gateAuthorizationObjs[row == 1 ? 2 : 1]->Active());
        popup.OnClick_OpenGate(
            popup.Object().FindPath("gates/row " + std::to_string(row) + "/buttons/open " + std::to_string(row)));
        EXPECT_EQ(Asked(MoveGate), asked) << row;
        // Marks come in pairs, 2 * row for open and the next for closed: row 3 has 6 and 7.
        EXPECT_TRUE(popup.checks[2 * row]->Active()) << row;
        // Row 0 commands all gates and has no picture of its own, so row 1 is watched, which
        // follows door 3.
        const int32_t seen = row == 0 ? 1 : row; // for all together, the inmost
        const auto shows = [&] {
            Frames(0.05f);
            std::string look = popup.checks[2 * seen]->Active() ? "open" : "";
            look += popup.checks[2 * seen + 1]->Active() ? "closed" : "";
            for (const Ref<SceneObject>& picture : popup.mapGates[seen - 1]->Children())
                look += picture->Active() ? " " + picture->Name() : "";
            return look;
        };
        // The press marked the row as open, but the next frame shows it closed again until the
        // monster itself opens.
        EXPECT_EQ(shows(), "closed shut and near") << row;
        InGameManager::Instance()->Enemys[door]->CHANGE_ACTION(Open, false, false, false);
        EXPECT_EQ(shows(), "open open and near") << row;
        for (const Ref<EnemyActor>& gate : InGameManager::Instance()->Enemys)
            gate->CHANGE_ACTION(Closed, false, false, false);
    }
    InGameManager::Instance()->Enemys[0]->mValidState = false; // the place of one that has fallen
    Stand(0, -80);
    popup.ActivateUI(UISiegePopup::Gates, 0, 0);
    EXPECT_EQ(Told(), "100652");
    Stand(0, 0);
    popup.ActivateUI(UISiegePopup::Gates, 0, 0);
    EXPECT_FALSE(popup.Object().Active()) << "far from all gates";
}

TEST_F(SiegePopupsTest, GuardsAreCalledBeforeTheSiegeByTheirCaptain) {
    constexpr int32_t swords = 466, bows = 467, call = 1526, captain = 88;
    UISiegePopup& popup = Make<UISiegePopup>("UISiegPopup");
    popup.ActivateUI(UISiegePopup::Guards, bows, captain);
    // Two of the fixture's six monsters carry index 376, and these are the 2 that are counted.
    EXPECT_EQ(popup.lbMeleeCount->Text(), "02/20");
    popup.OnClick_SummonMelee();
    EXPECT_EQ(Told(), "11163");
    // The item alone isn't enough: the refusal becomes another one. The request goes out once the
    // popup was opened for the swords and the war state is 4, and it names the captain, 88.
    Give(3, call, 1);
    popup.OnClick_SummonMelee();
    EXPECT_EQ(Told(), "11164");
    popup.ActivateUI(UISiegePopup::Guards, swords, captain);
    castles.mCastleWarState = 4;
    popup.OnClick_SummonMelee();
    EXPECT_EQ(Asked(Use), "3 88 -1 ");
    EXPECT_FALSE(popup.Object().Active());
}

/// Answers may come late.
TEST_F(SiegePopupsTest, TheResultGoesFromCastleToCastle) {
    castles.mCastle_2_Master_GuildName = "Foxes";
    UISiegeResultPopup& popup = Make<UISiegeResultPopup>("UISiegeResultPopup");
    popup.ActivateUI();
    const auto found = [&](const std::string& name) {
        auto record = CopyOf(guild);
        record.mGuildName = name;
        record.mMaster = "Of " + name;
        FindGuilds({record}, 1);
        return popup.lbCastleMasterGuild->Text();
    };
    // Each castle gets three seconds, and 1.5 of them leave 2 on the count.
    Frames(1.5f);
    EXPECT_EQ(popup.lbCountTimer->Text(), "(2)");
    popup.OnClick_OK();
    // OK went on to the second castle before the answer came. The late one for Cranes must not be
    // taken for that castle's, so the dots stay until Foxes are found.
    EXPECT_EQ(found("Cranes"), "...") << "the answer for the castle before";
    EXPECT_EQ(found("Foxes"), "Foxes");
    EXPECT_EQ(popup.lbCountTimer->Text(), "(3)");
    Frames(3.2f);
    EXPECT_EQ(popup.lbCastleMasterGuild->Text().substr(0, 5), "11170") << "nobody holds the third";
    // The third castle is the last, so after its own three seconds the popup closes by itself.
    Frames(3.2f);
    EXPECT_FALSE(popup.Object().Active());
}

} // namespace
