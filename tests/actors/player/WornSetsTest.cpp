/*
 * Follows one player through changes of equipment and checks the set records kept for it.
 * Init_AvatarSetEffect counts what is worn at the start; afterwards UnEquipItem and EquipItem
 * adjust the records piece by piece, and a listener counts the broadcasts that a gained or lost
 * option sets off.
 */
#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "data/ITEM_DATA.h"
#include "data/ITEM_SET_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Stage.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/G_AVATAR_SET_INFO.h"
#include "world/InGameManager.h"

#include <gmock/gmock.h>

using namespace engine;
using enum E_STAT_TYPE;
using testing::ElementsAre;

namespace {

constexpr int32_t Tiger = 7, Crane = 3; // sets
constexpr int32_t WarHorse = 12264;

struct HorseWatcher : Component {
    void Hear() { ++heard; }
    int heard = 0;
};

TEST(WornSetsTest, SpecialOptionsComeAndGoWithThePieces) {
    S03_DATA_OBJECT& data = Data();
    // The Tiger pieces are items 109 to 114 and the Crane pieces 209 to 214.
    for (int32_t type = 9; type <= 14; ++type) // a piece of each set for each slot
        for (const auto& [first, set] : {std::pair(100, Tiger), {200, Crane}}) {
            data.mITEM_INFO[first + type].mTypeInfo = {4, type};
            data.mITEM_INFO[first + type].mSetUsed = set;
        }
    // The lists are indexed by the number of pieces less one. Three Tiger pieces give WarHorse and
    // the move speed, and the 1 for four pieces is merely shown. Crane gives WarHorse for a single
    // piece.
    data.mITEM_SET_INFO[Tiger].mHiddenSetCount = {0, 0, WarHorse, 1};
    data.mITEM_SET_INFO[Tiger].setEffectRealStat[2] = {{E23_C_MoveSpeed, 5}};
    data.mITEM_SET_INFO[Crane].mHiddenSetCount = {WarHorse};
    InGameManager& play = Create("play").Add<InGameManager>();
    PlayerActor& actor = Create("own").Add<PlayerActor>();
    play.Players = {actor};
    HorseWatcher& watcher = Create("watcher").Add<HorseWatcher>();
    BroadCastMessenger::AddListener(BCMsgID::UI_REFRESH_ANIMALINFO, &watcher, &HorseWatcher::Hear);

    Array<ITEM_FACTOR>& worn = actor.AvatarInfo.mEquipInfo;
    worn[2].mIndex = 109;
    worn[4].mIndex = 110;
    actor.Init_AvatarSetEffect();
    G_AVATAR_SET_INFO& tiger = actor.avatarSetInfoList[0];
    EXPECT_EQ(tiger.mSetAmount, 2);
    EXPECT_EQ(tiger.mSetEffect, 0);

    // Both methods get only the slot and look up the item there, so the old piece must still lie
    // in it when it is taken off, and the new one before it is put on.
    const auto change = [&](int32_t slot, int32_t item) {
        actor.UnEquipItem(slot, true);
        worn[slot].mIndex = item;
        actor.EquipItem(slot, true);
    };
    change(6, 112);
    EXPECT_EQ(tiger.mSetEffect, WarHorse);
    EXPECT_THAT(tiger.Get_SetStatList(), ElementsAre(SStatContainer(E23_C_MoveSpeed, 5)));
    EXPECT_EQ(watcher.heard, 1);
    change(8, 111);
    EXPECT_EQ(tiger.mSetEffect, WarHorse) << "what is only shown does not replace it";
    EXPECT_EQ(watcher.heard, 1);
    // Going from four pieces to three changes nothing; the option is lost with the step from three
    // to two, which is the second broadcast.
    change(8, 0);
    change(6, 0);
    EXPECT_EQ(tiger.mSetEffect, 0);
    EXPECT_EQ(watcher.heard, 2);
    change(8, 211);
    change(8, 0);
    EXPECT_EQ(watcher.heard, 4) << "a set's only piece takes its option along";
    EXPECT_EQ(actor.avatarSetInfoList[1].mSetKey, 0);

    actor.Reset_AvatarSetInfo();
    // Reset clears the record in place, so the reference taken earlier can still be read.
    EXPECT_EQ(tiger.mSetKey, 0);
    EXPECT_TRUE(tiger.Get_SetStatList().empty());
    // Emptying the actor's list must not empty the shared table it was filled from.
    EXPECT_EQ(data.mITEM_SET_INFO[Tiger].setEffectRealStat[2].size(), 1u);
}

} // namespace
