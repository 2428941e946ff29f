/*
 * Checks how a character's record is turned into the parts of its model. The fixture fills a small
 * item table and one record, and Parts loads that record through the shared CHARMODELManager and
 * lists the children of "CharModel". The first test changes the record step by step, and each
 * expectation builds on the changes before it, so its steps can't be reordered. The second test
 * looks at the skeleton that the loaded parts share and at what is left when no model can be
 * built.
 */
#include "actors/model/PlayerCharSkeleton.h"
#include "character_select/models/CHARMODELManager.h"
#include "core/E_ITEM_TYPE.h"
#include "data/ITEM_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Stage.h"
#include "engine/space/SkinnedRenderer.h"
#include "records/G_AVATAR_INFO.h"
#include "tests/Bundles.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

/// Characters made of the sample content's parts.
class CharacterModelTest : public testing::Test {
protected:
    CharacterModelTest() {
        OpenSampleBundles();
        Data().Init();
        Item(Robe, E_ITEM_TYPE::E_CLOTH, 2);
        Item(Boots, E_ITEM_TYPE::E_BOOTS, 1);
        Item(Sword, E_ITEM_TYPE::E_JUNG_SWORD, 1);
        Item(Cap, E_ITEM_TYPE::E_DECORATION, 51);
        Item(Coat, E_ITEM_TYPE::E_COSTUME, 4);
        Item(Cloak, E_ITEM_TYPE::E_CLOAK, 1);
        who.Initialize();
        who.mTribe[0] = 1;
        who.mGender = 1;
        who.mHead = who.mFace = who.mWeapon = 1;
    }

    // These are item numbers of the test's own table. Unknown is never entered there, so it stands
    // for an item without data.
    static constexpr int32_t Robe = 1, Boots = 2, Sword = 3, Cap = 4, Coat = 5, Cloak = 6, Festive = 7, Unknown = 99;

    // The type decides the kind of the part and the model its number: Robe, a cloth of model 2,
    // appears as 003_002.
    static void Item(int32_t number, E_ITEM_TYPE type, int32_t model) {
        ITEM_DATA& item = Data().mITEM_INFO[number];
        item.mTypeInfo[1] = int32_t(type);
        item.m3DDataNumber = model;
    }
    void Wear(int32_t slot, int32_t item) { who.mEquipInfo[slot].mIndex = item; }

    /// The kind and number of each part but the skeleton, sorted.
    std::string Parts() {
        const Ref<CHARMODELManager> model = CHARMODELManager::Instance();
        model->LoadCharModel(who);
        std::vector<std::string> parts;
        for (const Ref<SceneObject>& part : FindObject("CharModel")->Children())
            if (!part->Get<PlayerCharSkeleton>())
                parts.push_back(part->Name().substr(part->Name().size() - 7));
        // Sorting makes the result independent of the order in which parts are attached.
        // Duplicates are kept.
        std::ranges::sort(parts);
        std::string all;
        for (const std::string& part : parts)
            all += (all.empty() ? "" : " ") + part;
        return all;
    }

    G_AVATAR_INFO who;
};

TEST_F(CharacterModelTest, WearsWhatItsRecordSays) {
    using Def = S15_GAME_DEF;
    EXPECT_EQ(Parts(), "001_001 002_001 003_000 004_000") << "nobody goes bare; no weapon without an item";

    Wear(Def::EQUIP_SLOT_02_CLOTH, Robe);
    Wear(Def::EQUIP_SLOT_06_SHOES, Boots);
    Wear(Def::EQUIP_SLOT_05_WEAPON, Sword);
    Wear(Def::EQUIP_SLOT_01_CLOAK, Cloak);
    EXPECT_EQ(Parts(), "001_001 002_001 003_002 004_001 005_001 010_001");
    // The cape stays hidden from here to the end of the test, which is why 010_001 doesn't return
    // although the cloak is still worn.
    who.mCapeViewState = 1;
    who.mWeapon = 4;
    EXPECT_EQ(Parts(), "001_001 002_001 003_002 004_001") << "a hidden cape, a kind of weapon that does not exist";
    who.mWeapon = 1;

    Wear(Def::EQUIP_SLOT_13_MASK, Unknown);
    // The mask has no entry in the table, so no part appears for it, yet the hair is still taken
    // away.
    EXPECT_EQ(Parts(), "002_001 003_002 004_001 005_001") << "a mask brings its own hair";
    Wear(Def::EQUIP_SLOT_10_DECO_1, Cap);
    Wear(Def::EQUIP_SLOT_09_COSTUME, Coat);
    EXPECT_EQ(Parts(), "002_001 003_002 004_001 005_001 015_051") << "a costume that is switched off";
    who.mCostumeViewState = 1;
    // The costume 016_004 replaces both clothes and shoes, while the cap and the weapon remain.
    EXPECT_EQ(Parts(), "002_001 005_001 015_051 016_004");

    // The model number is the same as that of Coat, so the two costumes are told apart by the
    // rest: hair is back, and the cap is gone.
    Item(Festive, E_ITEM_TYPE::E_47_EVENT_COSTUME, 4);
    Wear(Def::EQUIP_SLOT_14_EVENT_COSTUME, Festive);
    EXPECT_EQ(Parts(), "001_001 002_001 005_001 016_004") << "an event's costume goes before, without hat and mask";
    who.mBattleRoyalRankRewardEffectViewState = 1;
    // Only the weapon is left beside the covering, so even the face is dropped.
    EXPECT_EQ(Parts(), "005_001 016_010") << "the best of a battle field is covered from head to foot";
    who.mBattleRoyalRankRewardEffectViewState = 0;
    Wear(Def::EQUIP_SLOT_14_EVENT_COSTUME, 0);

    who.mCostumeViewState = 0;
    who.mTribe[1] = 1;
    // The cap is still worn, but the hat takes its place. Its two parts have the same ending and
    // so appear twice.
    EXPECT_EQ(Parts(), "002_001 003_002 004_001 005_001 015_000 015_000")
        << "vagabonds show their straw hat, never hair";

    who.mGMState = 1;
    EXPECT_EQ(Parts(), "ung_001") << "game masters look like nobody else";
}

TEST_F(CharacterModelTest, AllPartsMoveWithOneSkeleton) {
    // Called only to load the model; the text is not needed.
    Parts();
    const Ref<CHARMODELManager> model = CHARMODELManager::Instance();
    const Ref<PlayerCharSkeleton> skeleton = model->mCharSkeleton;
    ASSERT_TRUE(skeleton);
    const Ref<SceneObject> root = FindObject("CharModel");
    const auto skins = root->All<SkinnedRenderer>();
    // Robe, boots and weapon are not worn here, so the four are hair, face and the two default
    // pieces of clothing, each with two skins.
    EXPECT_EQ(skins.size(), 8u) << "four parts, and each more simply for afar";
    for (const Ref<SkinnedRenderer>& skin : skins)
        for (const Ref<SceneObject>& bone : skin->Bones()) {
            ASSERT_TRUE(bone);
            // Every skin must refer to the bones of this one skeleton. A skin with bones of its
            // own would stand still while the others move.
            EXPECT_EQ(bone, skeleton->FindBone(bone->Name()));
        }

    const Ref<SceneObject> chest = skeleton->FindBone("Bip01 Spine1");
    const Quat before = chest->Rotation();
    // Half a second of frames is enough for the breathing to turn the chest.
    for (int i = 0; i < 15; ++i)
        RunFrame(1.0f / 30);
    EXPECT_NE(before, chest->Rotation()) << "it breathes";

    // There is no such tribe, so loading fails. The earlier skeleton and parts must be gone
    // instead of staying on display.
    who.mTribe[0] = 9;
    Parts();
    EXPECT_FALSE(model->mCharSkeleton);
    EXPECT_EQ(root->ChildCount(), 0) << "nothing of the former one stays";
}

} // namespace
