/*
 * Prepares the tables and the player's record for tests about items: the bundles are opened first,
 * then texts and tables are loaded, and the record is reset before it gets a bag of 60 slots,
 * tribe 1 and level 30.
 */
#pragma once

#include "assets/AssetLoad.h"
#include "core/VDLocalization.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "records/G_AVATAR_INFO.h"
#include "tests/Bundles.h"

#include <gtest/gtest.h>

/// The own character, with things of the sample tables in its bag.
class SampleBag : public testing::Test {
protected:
    SampleBag() {
        OpenSampleBundles();
        VDLocalization::RESetup();
        Data().LoadCommonCsvData();
        Data().LoadCsvData();
        own.Initialize();
        own.mInventoryInfoSize = 60;
        own.mTribe[0] = 1;
        own.mLevel = 30;
    }

    static ITEM_FACTOR Thing(int32_t item, int32_t amount = 1) {
        ITEM_FACTOR thing;
        thing.Initialize();
        thing.mIndex = item;
        thing.mDuplication = amount;
        return thing;
    }
    // Overwrites whatever the slot held and returns the slot itself, so a test can go on to change
    // the thing in place.
    ITEM_FACTOR& Put(int32_t slot, int32_t item, int32_t amount = 1) {
        return own.mInventoryInfo[slot] = Thing(item, amount);
    }

    /// From a template of the sample content.
    template <class Class> static Class& Make(const std::string& name) {
        return *engine::Copy(AssetLoad::CreateUIPrefabLoad_NEW(name))->template Get<Class>();
    }

    G_AVATAR_INFO& own = Global().mG_AVATAR_INFO[0];
};
