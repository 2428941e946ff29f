/*
 * Checks which model parts a player actor shows for a given set of equipment, roles and view
 * states, by comparing the sorted names of its parts. The fixture fills the item table and
 * describes one dressed player; a test alters that description, hands it to the actor through Look
 * or Arrive, and reads the outcome with Parts. Later changes come in as server messages through
 * Tell, or by writing to the actor's own AvatarInfo and calling ResetForceEquipment. Frames are
 * run by Pass, and real time is tied to them, so long waits are simulated.
 */
#include "actors/model/PlayerCharSkeleton.h"
#include "actors/player/PlayerActor.h"
#include "core/E_ITEM_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/ITEM_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Clock.h"
#include "engine/scene/Stage.h"
#include "engine/space/SkinnedRenderer.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "tests/Bundles.h"
#include "testworld/Message.h"
#include "world/services/InGameObjPool.h"
#include "world/services/PCCacheManager.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

using Slot = S15_GAME_DEF;

/// Another player, made of the sample content's parts.
class OutfitTest : public testing::Test {
protected:
    // The player wears a cloak, a robe, a sword and boots unless a test changes that. Item numbers
    // and model numbers differ: the Robe is item 1 with model 2 and shows as 003_002, the Cloak is
    // item 6 with model 1 and shows as 010_001.
    OutfitTest() {
        TieRealTimeToFrames(true);
        OpenSampleBundles();
        Data().Init();
        Item(Robe, E_ITEM_TYPE::E_CLOTH, 2);
        Item(Boots, E_ITEM_TYPE::E_BOOTS, 1);
        Item(Sword, E_ITEM_TYPE::E_JUNG_SWORD, 1);
        Item(Blade, E_ITEM_TYPE::E_JUNG_SWORD, 3);
        Item(Cap, E_ITEM_TYPE::E_DECORATION, 51);
        Item(Coat, E_ITEM_TYPE::E_COSTUME, 4);
        Item(Cloak, E_ITEM_TYPE::E_CLOAK, 1);
        Item(Shroud, E_ITEM_TYPE::E_47_EVENT_COSTUME, 5);
        Item(Bracelet, E_ITEM_TYPE::E_49_RIGHT_BRACELET, 6);
        Item(StrawHat, E_ITEM_TYPE::E_DECORATION, 999);
        player = Create("player").Add<PlayerActor>();
        player->Initialize();
        who.Initialize();
        who.mTribe[0] = who.mGender = who.mHead = who.mFace = who.mWeapon = 1;
        // In action 2 the weapon is in view, unlike in 109 and 40, so the weapon part can be
        // expected in the names.
        who.mG_ACTION_INFO.mIndex = 2;
        Wear(Slot::EQUIP_SLOT_01_CLOAK, Cloak);
        Wear(Slot::EQUIP_SLOT_02_CLOTH, Robe);
        Wear(Slot::EQUIP_SLOT_05_WEAPON, Sword);
        Wear(Slot::EQUIP_SLOT_06_SHOES, Boots);
    }

    // Item numbers, except ShowsCostume, which is the id of a message. Removing gets the same type
    // and model as Coat, so its number alone tells the two apart. No test puts StrawHat into a
    // slot, yet vagabonds show its model 999.
    static constexpr int32_t Robe = 1, Boots = 2, Sword = 3, Cap = 4, Coat = 5, Cloak = 6, Shroud = 7, Blade = 8,
                             Bracelet = 9, Removing = 6191, StrawHat = 4027, ShowsCostume = 137;

    // Writes just the second type entry and the model. A test that depends on mTypeInfo[0] or
    // mStep has to set them itself afterwards.
    static void Item(int32_t number, E_ITEM_TYPE type, int32_t model) {
        ITEM_DATA& item = Data().mITEM_INFO[number];
        item.mTypeInfo[1] = int32_t(type);
        item.m3DDataNumber = model;
    }
    // Changes the description that the next Set hands over. To change somebody who is already
    // there, tests write to player->AvatarInfo instead.
    void Wear(int32_t slot, int32_t item) { who.mEquipInfo[slot].mIndex = item; }

    // Uses the same numbers at each call, so a second Arrive after Off is the return of the same
    // player, who may get back what was kept for him. Look is the one to use when nothing may be
    // left over.
    void Arrive() {
        player->Set(1, 10, 20, who, true);
        Pass(1);
    }
    /// The server says how he shows himself now.
    void Tell(int32_t message, int32_t state) {
        constexpr int32_t anySort = 1;
        Network().PlayerActors = {nullptr, player}; // somebody else is the own character
        // The message names its player by ObjectIndex and UniqueNumber, so it has to be built
        // after Set.
        const std::string bytes =
            testworld::Message(message, anySort, player->ObjectIndex, player->UniqueNumber, state);
        Network().Receive({reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()});
    }
    // Runs 30 frames for a second: Pass(200) is 6000 frames of 1/30 s.
    static void Pass(int seconds) {
        for (int frame = 0; frame < 30 * seconds; ++frame)
            RunFrame(1 / 30.f);
    }
    static constexpr std::string_view Beginning = "C_001_001_";
    /// What the parts that show are made of, sorted, without the beginning of their names.
    std::string Parts() const {
        // Hidden parts are left out. A name with the usual beginning is shortened,
        // C_001_001_003_002 to 003_002, while one that begins otherwise stays whole, so a body of
        // another kind is noticed.
        std::vector<std::string> parts;
        for (const Ref<SceneObject>& part : player->mPartsBase->Children())
            if (part->Active())
                parts.push_back(part->Name().substr(part->Name().starts_with(Beginning) ? Beginning.size() : 0));
        // Sorting keeps the expected strings independent of the order in which the parts were
        // attached.
        std::ranges::sort(parts);
        std::string all;
        for (const std::string& part : parts)
            all += (all.empty() ? "" : " ") + part;
        return all;
    }
    /// Arrives as somebody whom nobody has seen before.
    std::string Look() {
        // The raised number makes the actor take him for another player, so the outfit is built
        // from the description and not from parts kept for an earlier one.
        player->Off();
        player->Set(1, 10, ++stranger, who, true);
        Pass(1);
        return Parts();
    }

    Ref<PlayerActor> player;
    G_OBJECT_FOR_AVATAR who;
    // Counts up from 100, well away from the 20 that Arrive uses, so the two cannot be mistaken
    // for each other.
    int32_t stranger = 100;
};

// The states are left switched on from step to step, so the order of precedence is tested too: the
// event costume beats the costume, the castle costume beats both, the best fighter's beats that,
// and the game master's look replaces everything.
TEST_F(OutfitTest, EveryCostumeLeavesWhatItShould) {
    EXPECT_EQ(Look(), "001_001 002_001 003_002 004_001 005_001 010_001");
    Wear(Slot::EQUIP_SLOT_10_DECO_1, Cap);
    EXPECT_EQ(Look(), "002_001 003_002 004_001 005_001 010_001 015_051") << "a hat covers the hair";
    Wear(Slot::EQUIP_SLOT_10_DECO_1, 0);

    Wear(Slot::EQUIP_SLOT_09_COSTUME, Coat);
    EXPECT_EQ(Look(), "001_001 002_001 003_002 004_001 005_001 010_001") << "switched off";
    who.mCostumeViewState = 1;
    // The costume, 016, stands in for robe, boots and cloak (003, 004 and 010), while hair, face
    // and weapon stay.
    EXPECT_EQ(Look(), "001_001 002_001 005_001 016_004");
    Wear(Slot::EQUIP_SLOT_14_EVENT_COSTUME, Bracelet);
    EXPECT_EQ(Look(), "001_001 002_001 005_001 016_004") << "no costume, although it is worn in the place of one";
    Wear(Slot::EQUIP_SLOT_14_EVENT_COSTUME, Shroud);
    EXPECT_EQ(Look(), "001_001 002_001 005_001 016_005");

    who.mCastleCostumeState = 1;
    EXPECT_EQ(Look(), "002_001 005_001 016_007");
    who.mGuildMemberRole = 1;
    EXPECT_EQ(Look(), "002_001 005_001 016_006");
    who.mBattleRoyalRankRewardEffectViewState = 1;
    EXPECT_EQ(Look(), "005_001 016_010");
    // The headgear hangs on the head bone and not below mPartsBase, so Parts cannot list it and
    // the bone's last child is looked at instead.
    EXPECT_EQ(player->mSKELETON->FindBone("Bip01 Head")->Children().back()->Name(), "C_001_001_015_021");

    who.mGMState = 1;
    EXPECT_EQ(Look(), "C_woonyoung_001") << "all of a game master is his face";
}

TEST_F(OutfitTest, AChangeOfClothesLeavesOneBody) {
    constexpr int32_t other = 31, mask = 32;
    Item(other, E_ITEM_TYPE::E_CLOTH, 3);
    Item(mask, E_ITEM_TYPE::E_DECORATION, 23);
    Arrive();
    // Changes the clothes of a player who is present: the slot is written first, then
    // ResetForceEquipment is told which slot to look at again, and a second of frames follows
    // before the parts are read.
    const auto change = [&](int32_t slot, int32_t item) {
        player->AvatarInfo.mEquipInfo[slot].mIndex = item;
        player->ResetForceEquipment(slot);
        Pass(1);
        return Parts();
    };
    EXPECT_EQ(change(Slot::EQUIP_SLOT_02_CLOTH, other), "001_001 002_001 003_003 004_001 005_001 010_001");
    EXPECT_EQ(change(Slot::EQUIP_SLOT_02_CLOTH, Robe), "001_001 002_001 003_002 004_001 005_001 010_001");
    // Parts skips inactive children, so the total is counted as well. A robe that was hidden
    // instead of removed would make it seven or more.
    EXPECT_EQ(player->mPartsBase->ChildCount(), 6) << "nothing is merely hidden";
}

TEST_F(OutfitTest, OthersAreSeenToChangeTheirClothes) {
    Wear(Slot::EQUIP_SLOT_09_COSTUME, Coat);
    Arrive();
    const std::string plain = Parts();
    // Each message is sent with 1 and then with 0, and the second has to bring back exactly the
    // look from before, so that no choice leaks into the next one.
    const std::tuple<const char*, int32_t, const char*> choices[] = {
        {"a costume", ShowsCostume, "001_001 002_001 005_001 016_004"},
        {"no cape", 143, "001_001 002_001 003_002 004_001 005_001"},
        {"what those wear who hold a castle", 165, "002_001 005_001 016_007"},
        {"the costume of the best fighter", 222, "005_001 016_010"}};
    for (const auto& [what, message, parts] : choices) {
        // No frames run between the message and the reading, so the change has to be complete when
        // Receive returns.
        Tell(message, 1);
        EXPECT_EQ(Parts(), parts) << what;
        Tell(message, 0);
        EXPECT_EQ(Parts(), plain) << what;
    }
}

TEST_F(OutfitTest, SixMatchingPiecesShineOnce) {
    constexpr int32_t matching = 31, grade = 4, step = 1, improve = 50;
    // One item serves for all six places, as what counts here is that the grade, the step and the
    // improvement agree, not that the type suits the slot.
    Item(matching, E_ITEM_TYPE::E_CLOTH, 3);
    Data().mITEM_INFO[matching].mTypeInfo[0] = grade;
    Data().mITEM_INFO[matching].mStep = step;
    OpenBundle("common_effect",
               std::make_unique<MadeFiles>(std::map<std::string, std::string>{{"PC_hi_Buff_A_01.prefab", "{}"}}));
    Arrive();
    // Taken after the arrival, so that the difference counts the shine alone and not what the
    // model has anyway.
    const int before = player->mMODEL->ChildCount();
    const auto shineWith = [&](int32_t cloth) {
        player->AvatarInfo.mEquipInfo[Slot::EQUIP_SLOT_02_CLOTH].mIndex = cloth;
        player->ResetForceEquipment(Slot::EQUIP_SLOT_02_CLOTH);
        Pass(1);
        return player->mMODEL->ChildCount() - before;
    };
    // Slot 7 is not among the six. The slots are merely written here; the reset of the cloth slot
    // in shineWith is what makes the actor look at them.
    for (const int32_t slot : {2, 3, 4, 5, 6, 8}) {
        player->AvatarInfo.mEquipInfo[slot].mIndex = matching;
        player->AvatarInfo.mEquipInfo[slot].mImprove = improve;
    }
    EXPECT_EQ(shineWith(matching), 1);
    EXPECT_EQ(shineWith(matching), 1) << "the former goes";
    // Five pieces still match, so a single other one is enough to end the shine.
    EXPECT_EQ(shineWith(Robe), 0);
}

TEST_F(OutfitTest, WhoSwimsOrDrinksHasNothingInHisHands) {
    for (const int32_t action : {109, 40}) {
        who.mG_ACTION_INFO.mIndex = action;
        EXPECT_EQ(Look(), "001_001 002_001 003_002 004_001 010_001") << action;
        // The weapon, 005_001, has to be back as soon as the action changes, without a frame in
        // between.
        player->CHANGE_ACTION(2, true, false, true, true, 0);
        EXPECT_EQ(Parts(), "001_001 002_001 003_002 004_001 005_001 010_001") << "afterwards";
    }
}

TEST_F(OutfitTest, VagabondsKeepTheirStrawHat) {
    who.mTribe[1] = 1;
    // Clothes, boots and hat take the longer vagabond names, while face, weapon and cloak keep the
    // usual ones. The hat is there although no slot holds one.
    EXPECT_EQ(Look(), "001_003_002 001_004_001 001_015_999 002_001 005_001 010_001");
    who.mCastleCostumeState = 1;
    EXPECT_EQ(Look(), "001_015_999 002_001 005_001 016_007");
    who.mCastleCostumeState = 0;
    who.mCostumeViewState = 1;
    Wear(Slot::EQUIP_SLOT_14_EVENT_COSTUME, Shroud);
    EXPECT_EQ(Look(), "002_001 005_001 016_005") << "most event costumes cover it";
}

TEST_F(OutfitTest, ACostumeThatTakesTheHatLeavesTheHair) {
    Item(Removing, E_ITEM_TYPE::E_COSTUME, 4);
    Wear(Slot::EQUIP_SLOT_10_DECO_1, Cap);
    Wear(Slot::EQUIP_SLOT_09_COSTUME, Removing);
    who.mCostumeViewState = 1;
    // This costume takes off the worn hat, 015_051, and so the hair, 001_001, must come back.
    // Switching the costume off and on again has to swap the two each time.
    EXPECT_EQ(Look(), "001_001 002_001 005_001 016_004");
    Tell(ShowsCostume, 0);
    EXPECT_EQ(Parts(), "002_001 003_002 004_001 005_001 010_001 015_051");
    Tell(ShowsCostume, 1);
    EXPECT_EQ(Parts(), "001_001 002_001 005_001 016_004");
}

TEST_F(OutfitTest, OnABattleFieldAllLookAlike) {
    // Nobody wears these two items; they are what the battle field puts on everybody. Model 4 of
    // the costume shows as 016_004 and model 2 of the sabre as 005_002.
    Item(4101, E_ITEM_TYPE::E_COSTUME, 4);
    Item(12, E_ITEM_TYPE::E_SAPA_SABER, 2);
    ZONE_DATA& zone = Global().mZONE_DATA;
    zone.mZoneType = E_ZONT_TYPE::Battle_Field;
    who.mTribe[1] = 1;
    EXPECT_EQ(Look(), "C_002_001_002_001 C_002_001_005_002 C_002_001_016_004");
    EXPECT_EQ(player->AvatarInfo.mTribe[0], 1) << "but stay who they are";
    EXPECT_EQ(player->AvatarInfo.mTribe[1], 1);
    // A change of the real weapon must not show through the uniform look.
    player->AvatarInfo.mEquipInfo[Slot::EQUIP_SLOT_05_WEAPON].mIndex = Sword;
    player->ResetForceEquipment(Slot::EQUIP_SLOT_05_WEAPON);
    EXPECT_EQ(Parts(), "C_002_001_002_001 C_002_001_005_002 C_002_001_016_004");
    // The zone belongs to Global() and not to the fixture, so the test puts it back itself.
    zone = {};
}

TEST_F(OutfitTest, HairBelowAHatHasTheWearersColour) {
    who.mTribe[1] = 1;
    // Pairs of a hair number and whether the castle helmet is on. With 3 and no helmet only "Hair
    // 3" may be active; with 1 and the helmet none may be. The last pair checks that the hair
    // returns after the helmet.
    for (const auto& [head, helmet] : {std::pair(3, 0), {1, 0}, {1, 1}, {1, 0}}) {
        who.mHead = head;
        who.mCastleCostumeState = helmet;
        Arrive(); // the second time, as somebody known whose hair has changed
        for (const int32_t colour : {1, 2, 3, 4})
            EXPECT_EQ(player->mPartsBase->Find("Hair " + std::to_string(colour))->Active(), colour == head && !helmet);
        player->Off();
    }
}

TEST_F(OutfitTest, AMaskGlowsOnTheSkeletonAsLongAsItIsWorn) {
    constexpr int32_t Mask = 20, Other = 21;
    Item(Mask, E_ITEM_TYPE::E_DECORATION, 23);
    Item(Other, E_ITEM_TYPE::E_DECORATION, 24);
    // The prefab brings a small bone tree of its own, and Glow names its parent by a path in it.
    // The glow is expected below the bone of that name in the player's skeleton.
    const std::string mask = R"({"children": [{"name": "Face", "SkinnedRenderer": {}},
        {"name": "LongHair", "SkinnedRenderer": {}}, {"name": "Glow", "PCPartsFx": {"ParentBone": "/Bones/Bip01 Head"}},
        {"name": "Bones", "children": [{"name": "Bip01 Head"}]}]})";
    OpenBundle("c_001_001_001_skin", std::make_unique<MadeFiles>(std::map<std::string, std::string>{
                                         {"C_001_001_001_015_023.prefab", mask},
                                         {"C_001_001_001_015_024.prefab", mask},
                                         {"C_001_001_001_015_999.prefab", R"({"name": "Hat"})"}}));
    who.mTribe[1] = 1;
    Wear(Slot::EQUIP_SLOT_13_MASK, Mask);
    Arrive();
    const Ref<SceneObject> glow = player->mSKELETON->FindBone("Bip01 Head")->Child("Glow");
    ASSERT_TRUE(glow);
    // Looked up anew at each call, because the mask may have been loaded again since the last one.
    const auto hair = [&] { return player->mPartsBase->Find("LongHair"); };
    EXPECT_FALSE(hair()->Active()) << "below a hat";
    player->FreeDeco1();
    EXPECT_TRUE(hair()->Active());

    player->Off();
    Arrive();
    // A Ref turns false once its object is gone. The same mask keeps its glow over a return,
    // whereas the other mask below must have the old glow destroyed, not just hidden.
    EXPECT_TRUE(glow);
    EXPECT_FALSE(hair()->Active()) << "the hat is on again";
    player->Off();
    Wear(Slot::EQUIP_SLOT_13_MASK, Other);
    Arrive();
    EXPECT_TRUE(hair());
    EXPECT_FALSE(glow);
}

TEST_F(OutfitTest, WhoReturnsLoadsOnlyWhatHasChanged) {
    Arrive();
    const std::vector<Ref<SceneObject>> before = player->mPartsBase->Children();
    const Ref<PlayerCharSkeleton> skeleton = player->mSKELETON;
    ASSERT_EQ(before.size(), 6u);
    player->UpdateShadowCastingMode(PlayerActor::SHF_DIST, false);
    player->Off();
    // Shorter than the time for which a player's things are kept; the 311 seconds further down are
    // longer.
    Pass(200);
    Wear(Slot::EQUIP_SLOT_05_WEAPON, Blade);
    Wear(Slot::EQUIP_SLOT_01_CLOAK, 0);
    Arrive();
    EXPECT_EQ(Parts(), "001_001 002_001 003_002 004_001 005_003");
    EXPECT_EQ(player->mSKELETON, skeleton);
    int same = 0;
    for (const Ref<SceneObject>& part : player->mPartsBase->Children())
        same += int(std::ranges::count(before, part));
    // Parts are compared by identity, not by name. Of the six, the weapon was exchanged and the
    // cloak taken off, so hair, face, robe and boots are the four that must be the very same
    // objects.
    EXPECT_EQ(same, 4);
    for (const Ref<SkinnedRenderer>& skin : player->mPartsBase->All<SkinnedRenderer>())
        EXPECT_TRUE(skin->castsShadow) << "it is near again";

    player->Off();
    Pass(311);
    EXPECT_FALSE(skeleton) << "nobody waits for ever";
    Arrive();
    EXPECT_EQ(Parts(), "001_001 002_001 003_002 004_001 005_003");
}

TEST_F(OutfitTest, AWeaponKeepsItsLightToItself) {
    OpenBundle("common_effect", std::make_unique<MadeFiles>(
                                    std::map<std::string, std::string>{{"Weapon_FX_C001_001_001.prefab", "{}"}}));
    InGameObjPool::ExplicitInit();
    ITEM_FACTOR& weapon = who.mEquipInfo[Slot::EQUIP_SLOT_05_WEAPON];
    const auto light = [&] { return player->mSKELETON->FindBone("Light 0"); };
    weapon.mImprove = 10;
    Arrive();
    EXPECT_EQ(light()->ChildCount(), 1);
    player->Off();
    // The unimproved sword must come back without the light that the improved one had, although
    // the player is a known one.
    weapon.mImprove = 0;
    Arrive();
    EXPECT_EQ(light()->ChildCount(), 0) << "another one has come back with him";
    player->Off();

    weapon.mImprove = 10;
    Arrive();
    // The bone is held over the long wait. It must still exist, active and with nothing below it,
    // or the next user of the skeleton would inherit the light.
    const Ref<SceneObject> place = light();
    player->Off();
    Pass(311);
    ASSERT_TRUE(place) << "somebody else gets the skeleton";
    EXPECT_EQ(place->ChildCount(), 0);
    EXPECT_TRUE(place->Active());
}

TEST_F(OutfitTest, TheBestBraceletsShineOnceOnEachWrist) {
    constexpr int32_t Left = 30, Best = 10;
    Item(Left, E_ITEM_TYPE(50), 6);
    // The numbers in the names are those of the items, 9 for Bracelet and 30 for Left. The made
    // objects are named so that shine can tell which effect hangs where.
    OpenBundle("common_effect", std::make_unique<MadeFiles>(std::map<std::string, std::string>{
                                    {"WRIST_FX_C001_001_9.prefab", R"({"name": "right"})"},
                                    {"WRIST_FX_C001_001_9_T.prefab", R"({"name": "turned"})"},
                                    {"WRIST_FX_C001_001_30.prefab", R"({"name": "left"})"}}));
    // Lists the active effects of the right arm first and then of the left, so an effect that was
    // added twice would appear twice in the text.
    const auto shine = [&] {
        std::string all;
        for (const char* bone : {"Bip01 R ForeArm", "Bip01 L ForeArm"})
            for (const Ref<SceneObject>& below : player->mSKELETON->FindBone(bone)->Children())
                if (below->Name().ends_with(" Wrist"))
                    for (const Ref<SceneObject>& effect : below->Children())
                        all += effect->Active() ? effect->Name() + " " : "";
        return all;
    };
    Wear(Slot::EQUIP_SLOT_14_EVENT_COSTUME, Bracelet);
    Wear(Slot::EQUIP_SLOT_15_BRACELET, Left);
    Arrive();
    player->ResetForceEquipment(Slot::EQUIP_SLOT_15_BRACELET);
    EXPECT_EQ(shine(), "") << "they can become better";
    Data().mITEM_INFO[Bracelet].mStep = Data().mITEM_INFO[Left].mStep = Best;
    // The second round comes after a return, when an effect left from the first would show as a
    // double.
    for (int times = 0; times < 2; ++times) {
        player->ResetForceEquipment(Slot::EQUIP_SLOT_15_BRACELET);
        EXPECT_EQ(shine(), "right left ");
        player->Off();
        Arrive();
    }
    Global().mG_AVATAR_INFO[0].mWeapon = 3;
    player->ResetForceEquipment(Slot::EQUIP_SLOT_15_BRACELET);
    EXPECT_EQ(shine(), "turned left ");
    // The reset names the slot of the left bracelet, yet the right wrist has to be brought up to
    // date with it.
    player->AvatarInfo.mEquipInfo[Slot::EQUIP_SLOT_14_EVENT_COSTUME].mIndex = 0;
    player->ResetForceEquipment(Slot::EQUIP_SLOT_15_BRACELET);
    EXPECT_EQ(shine(), "left ");
}

TEST_F(OutfitTest, EachChangeOfTheBulletsFlashes) {
    OpenBundle("common_effect", std::make_unique<MadeFiles>(std::map<std::string, std::string>{
                                    {"Bullet_On_Weapon_fx.prefab", "{}"}, {"Bullet_Off_Weapon_fx.prefab", "{}"}}));
    Arrive();
    const Ref<SceneObject> hand = player->mSKELETON->FindBone("Bip01 R Hand");
    const int before = hand->ChildCount();
    player->LoadBulletEffect(true);
    Pass(1);
    player->LoadBulletEffect(false);
    // The first flash is a second old here and still there; a second later it is gone while the
    // other one remains. Each therefore lasts between one and two seconds.
    EXPECT_EQ(hand->ChildCount(), before + 2);
    Pass(1);
    EXPECT_EQ(hand->ChildCount(), before + 1) << "each has its own time";
    Pass(1);
    EXPECT_EQ(hand->ChildCount(), before);
}

TEST_F(OutfitTest, AllPartsMoveWithTheSkeleton) {
    Look();
    const std::vector<Ref<SkinnedRenderer>> skins = player->mPartsBase->All<SkinnedRenderer>();
    EXPECT_GE(skins.size(), 4u) << "hair, face, body and legs";
    for (const Ref<SkinnedRenderer>& skin : skins) {
        EXPECT_FALSE(skin->Bones().empty());
        for (const Ref<SceneObject>& bone : skin->Bones()) {
            ASSERT_TRUE(bone);
            // A part must follow the bones of the player's skeleton; bones of the same name from
            // another tree would leave it standing still.
            EXPECT_EQ(bone, player->mSKELETON->FindBone(bone->Name()));
        }
        EXPECT_TRUE(skin->castsShadow);
        player->UpdateShadowCastingMode(PlayerActor::SHF_DIST, false);
        EXPECT_FALSE(skin->castsShadow);
        // Shadows are switched off for separate reasons. Lifting the distance reason leaves the
        // option reason in force, so the shadow returns after both are lifted. The last call does
        // that, which the next skin in the loop relies on.
        player->UpdateShadowCastingMode(PlayerActor::SHF_OPTION, false);
        player->UpdateShadowCastingMode(PlayerActor::SHF_DIST, true);
        EXPECT_FALSE(skin->castsShadow) << "there is still a reason";
        player->UpdateShadowCastingMode(PlayerActor::SHF_OPTION, true);
    }
}

} // namespace
