/*
 * Checks which item lends its model to the animal of a rider, which need not be the item he wears.
 * The item table is filled with a few animals and pieces of equipment, and one player is then
 * changed from case to case. Two lookups, one for the number and one for the whole item, must
 * agree, and the worn item must stay untouched.
 */
#include "actors/companions/VehicleLook.h"

#include "actors/player/PlayerActor.h"
#include "data/ITEM_DATA.h"
#include "data/Items.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/Stage.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/G_AVATAR_SET_INFO.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

TEST(VehicleLookTest, AnimalsShowTheirEquipmentAndTheirRider) {
    const auto add = [](int32_t item, int32_t type, int32_t upgrade = 0) {
        ITEM_DATA& row = ItemTable().mITEM_INFO[item];
        row.mTypeInfo[1] = type;
        row.mUpgradeIndex = upgrade;
    };
    add(2620, 27);
    add(2622, 27);
    add(2634, 27);
    add(2636, 27);
    add(2601, 27, 2611);
    for (const auto& [item, type] : {std::pair(3516, 40), {3616, 41}, {3715, 42}, {3716, 42}})
        add(item, type);
    PlayerActor& actor = Create("rider").Add<PlayerActor>();
    ITEM_FACTOR& animal = actor.AvatarInfo.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_07_SOUL_ANIMAL];
    // Item 2620 becomes 2622 when summon state 2 and set effect 12264 come together; in state 1 it
    // stays. Item 2634 becomes 2636 with gloves 3716, but not with 3715 or none.
    const struct {
        int32_t item, gloves, summon, setEffect, model;
    } cases[] = {
        {0, 0, 1, 0, 0},          {2601, 0, 2, 12264, 2601}, {2620, 0, 2, 12264, 2622}, {2620, 0, 1, 12264, 2620},
        {2634, 3715, 1, 0, 2634}, {2634, 3716, 1, 0, 2636},  {2634, 0, 1, 0, 2634},
    };
    actor.AvatarInfo.mTribe[0] = 2;
    for (const auto& [item, gloves, summon, setEffect, model] : cases) {
        animal.mIndex = item;
        animal.mSocketInfo = {3516, 3616, gloves, 0, 0};
        actor.AvatarInfo.mAnimalSummonState = summon;
        actor.avatarSetInfoList[15].mSetEffect = setEffect;
        EXPECT_EQ(UtilitySetting::Get_VehicleModelItemIndex(actor), model) << item;
        EXPECT_EQ(UtilitySetting::Get_VehicleModelITEM_FACTOR(actor).mIndex, model) << item;
        EXPECT_EQ(animal.mIndex, item); // what it wears stays what it is
    }
    // Everything but the tribe is as in the case that gave 2622.
    actor.AvatarInfo.mTribe[0] = 3;
    animal.mIndex = 2620;
    actor.AvatarInfo.mAnimalSummonState = 2;
    actor.avatarSetInfoList[15].mSetEffect = 12264;
    EXPECT_EQ(UtilitySetting::Get_VehicleModelItemIndex(actor), 2620) << "no table knows this tribe's war horse";
}

} // namespace
