/*
 * Puts NPCs and dropped items into a zone and checks their names, motions, models and visibility,
 * with small made bundles for the looks. Stand enters model 999 for an NPC in the data table and
 * goes on to Meet, which makes the actor and lets Take fill a fresh record and call Set. Meet
 * alone serves for an NPC whom the table lacks, and Take alone for putting somebody else into an
 * existing actor. Log lines gather in log, where a missing motion can be found.
 */
#include "actors/model/VDAutomaticLOD.h"
#include "actors/world/MonsterUIInfo.h"
#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/ITEM_DATA.h"
#include "data/NPC_DATA.h"
#include "engine/base/Log.h"
#include "engine/ui/Label.h"
#include "rules/Quests.h"
#include "tests/actors/world/OverHeads.h"

using namespace engine;

namespace {

class PeopleAndThingsTest : public OverHeads {
protected:
    PeopleAndThingsTest() {
        // Action numbers name the clips, so 2 plays A_002 and lasts 2 s, while 77 asks for an
        // A_077 that is not here.
        OpenBundle("n999", std::make_unique<MadeFiles>(std::map<std::string, std::string>{
                               {"N_999_000_OBJECT.prefab", R"({"name": "body", "MeshRenderer": {}, "ClipPlayer": {}})"},
                               {"A_001.anim", R"({"length": 4})"},
                               {"A_002.anim", R"({"length": 2})"}}));
        SetLogListener([this](std::string_view line) { log += line; });
    }
    NPCActor& Stand(int32_t number, const Vec3& place = {0, 0, 0}, int32_t action = 1) {
        Data().mNPC_INFO[number].m3DDataNumber = 999;
        return Meet(number, place, action);
    }
    NPCActor& Meet(int32_t number, const Vec3& place, int32_t action) {
        NPCActor& npc = Put(play.Npcs, 20);
        Take(npc, number, place, action);
        return npc;
    }
    static void Take(NPCActor& npc, int32_t number, const Vec3& place, int32_t action) {
        G_OBJECT_FOR_NPC seen;
        seen.Initialize();
        seen.mIndex = number;
        seen.mG_ACTION_INFO.mIndex = action;
        seen.mG_ACTION_INFO.SetPlace(place);
        npc.Set(npc.ClientIndex, 1, 1, seen);
    }
    static bool Drawn(const NPCActor& npc) {
        return npc.mObject->Visible() && npc.mObject->Components().at(0)->Enabled();
    }

    std::string log;
};

TEST_F(PeopleAndThingsTest, TheTradeStandsAboveTheName) {
    for (const auto& [name, shown] : std::map<std::string, std::string>{
             {"Sora", "[FF9A74]Sora[-]"}, {"Smith-Baek-third", "[FFDBCA]Smith[-]\n[FF9A74]Baek[-]"}}) {
        VDStringTable::Set(5, name);
        // The table holds the number of a text, not the name itself, so changing text 5 renames
        // the NPC.
        Data().mNPC_INFO[900].mName = "5";
        EXPECT_EQ(Stand(900).mUIInfo->NameLabel->Text(), shown);
    }
    VDStringTable::Set(5, "Smith-Baek");
    // In running text the trade and the name stand on one line, with a space for the dash.
    EXPECT_EQ(UtilitySetting::NameInText(900), "Smith Baek");
    EXPECT_FALSE(Stand(463).mUIInfo);
    EXPECT_FALSE(Stand(470).mUIInfo);
}

TEST_F(PeopleAndThingsTest, AnNpcActsOnceAndStandsAgain) {
    NPCActor& npc = Stand(900, {}, 2);
    // At 1.9 s the clip of 2 s is still running; 0.2 s more passes its end and the NPC goes back
    // to action 1.
    npc.Logic(1.9f);
    EXPECT_EQ(npc.NpcInfo.mG_ACTION_INFO.mIndex, 2);
    npc.Logic(0.2f);
    EXPECT_EQ(npc.NpcInfo.mG_ACTION_INFO.mIndex, 1);
    npc.CHANGE_ACTION(77, true);
    EXPECT_TRUE(log.find("A_077") != log.npos) << "a motion that it lacks";
    EXPECT_TRUE(npc.mValidState);
    EXPECT_TRUE(Meet(12345, {}, 1).mValidState) << "one whom no table knows";
}

TEST_F(PeopleAndThingsTest, BoardsShowOnlyToThoseWhoMayLeaveTheirTribe) {
    world.mEnableVagabond = {0, 0, 0};
    NPCActor& npc = Stand(470);
    npc.ActivateRenderer(true);
    // The detail levels are set up after the renderer was asked to show, to make sure that the
    // nearest level does not bring the hidden board back.
    VDAutomaticLOD& details = npc.mObject->Add<VDAutomaticLOD>();
    details.ThisRenderer = npc.mObject->Get<MeshRenderer>();
    details.InitLOD(0);
    EXPECT_FALSE(Drawn(npc)) << "from near, too";
    // For an own character of tribe 1 the first entry is enough.
    world.mEnableVagabond = {1, 0, 0};
    npc.ForceActivateRenderer(true);
    EXPECT_TRUE(Drawn(npc));

    // The actor is used again for another NPC, who must not inherit that his forerunner was
    // switched off.
    npc.ForceActivateRenderer(false);
    npc.Off();
    Data().mNPC_INFO[900].m3DDataNumber = 999;
    Take(npc, 900, {}, 1);
    EXPECT_TRUE(Drawn(npc)) << "somebody else stands here now";
}

TEST_F(PeopleAndThingsTest, PrisonGuardsTellTheTimeToThoseInside) {
    Data().mCONTENTS_ACTIVE_INFO[311].mActive = 1;
    Enter(101, E_ZONT_TYPE::Siege_Warfare);
    // This spot lies inside the prison, and only there does the guard add the time to his name.
    // The origin, used further down, lies outside.
    own.mG_ACTION_INFO.SetPlace({30, 0, 140});
    NPCActor& guard = Stand(454);
    const auto name = [&] { return guard.mUIInfo->NameLabel->Text(); };
    const auto hear = [](int32_t seconds) {
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SIEGE_PRISON_STATE, 1, seconds);
    };
    hear(55);
    EXPECT_EQ(name(), guard.mUIInfo->targetName + "\n" + VDStringTable::Get(11160, 55));
    guard.ShowNpcName(false);
    // The name still shows 55 afterwards, because the message with 54 passes a hidden guard by.
    hear(54);
    EXPECT_TRUE(name().ends_with(VDStringTable::Get(11160, 55))) << "a hidden one hears nothing";
    own.mG_ACTION_INFO.SetPlace({0, 0, 0});
    guard.ShowNpcName(true);
    EXPECT_EQ(name(), guard.mUIInfo->targetName);
}

TEST_F(PeopleAndThingsTest, ThingsLieThereAsTheirKind) {
    // Coins go by amount, with changes at 500 and 2500, so 499 and 500 differ. For other things
    // the number can outweigh the kind: 1019 and 1020 share kind 3 but not the model, and 2501 is
    // an egg under both kinds.
    const struct {
        int32_t item, kind, amount;
        const char* model;
    } cases[] = {{1, 1, 499, "500-Coin"},   {1, 1, 500, "2500-Coin"}, {1, 1, 2499, "2500-Coin"},
                 {1, 1, 2500, "2600-Coin"}, {1019, 3, 1, "D-Jusek"},  {1020, 3, 1, "D-Box"},
                 {2501, 30, 1, "D-Egg"},    {2501, 0, 1, "D-Egg"},    {50, 21, 1, "D-Kum"},
                 {50, 22, 1, "D-Box"},      {50, 6, 1, "D-Box"}};
    std::map<std::string, std::string> models;
    // Each prefab gets a child named after its model, by which the test can tell which one was
    // loaded.
    for (const auto& look : cases)
        models[look.model + std::string(".prefab")] =
            Format(R"({"name": "any", "children": [{{"name": "{0}"}}]})", look.model);
    OpenBundle("dropitems", std::make_unique<MadeFiles>(models));
    for (const auto& [number, kind, amount, model] : cases) {
        Data().mITEM_INFO[number].mTypeInfo = {1, kind};
        G_OBJECT_FOR_ITEM seen;
        seen.Initialize();
        seen.mITEM_FACTOR.mIndex = number;
        seen.mITEM_FACTOR.mDuplication = amount;
        ItemActor& item = Put(play.Items, 30);
        item.Set(0, 1, 1, seen);
        ASSERT_TRUE(item.mObject) << number;
        EXPECT_TRUE(item.mObject->Child(model)) << number << " " << amount;
        EXPECT_FALSE(item.mEffect);
    }
}

TEST_F(PeopleAndThingsTest, BetterThingsGlowAndMissingOnesStay) {
    // A first type value of 3 brings the glow; the things of the test above have 1 and get none.
    Data().mITEM_INFO[50].mTypeInfo = {3, 7};
    G_OBJECT_FOR_ITEM seen;
    seen.Initialize();
    seen.mITEM_FACTOR.mIndex = 50;
    ItemActor& item = Put(play.Items, 30);
    item.Set(0, 1, 1, seen);
    ASSERT_TRUE(item.mEffect);
    // The glow hangs on the model and so goes away with it.
    EXPECT_EQ(item.mEffect->Parent(), item.mObject);
    const Ref<SceneObject> model = item.mObject;
    item.Off();
    EXPECT_FALSE(model);

    // Without the bundle no model can be loaded, yet the item has to stay valid and possible to
    // pick up.
    Global().New_AssetBundles.erase("dropitems");
    item.Set(0, 1, 1, seen);
    EXPECT_FALSE(item.mObject);
    EXPECT_TRUE(item.mValidState && item.CHECK_PICK_POSSIBLE());
}

} // namespace
