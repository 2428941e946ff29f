/*
 * Checks that a list of items fills its grid with one row for each item and uses the same rows
 * again when it is given a shorter list.
 */
#include "ui/character/panel/UIRecipe_EquipItemList.h"

#include "engine/ui/Grid.h"
#include "engine/ui/Sprite.h"
#include "tests/ui/items/SampleBag.h"
#include "ui/character/panel/UIRecipe_EquipItemInfo.h"

using namespace engine;

namespace {

class UIRecipe_EquipItemListTest : public SampleBag {};

TEST_F(UIRecipe_EquipItemListTest, KeepsItsEntriesForTheNextList) {
    UIRecipe_EquipItemList& list = Create("list").Add<UIRecipe_EquipItemList>();
    UIRecipe_EquipItemInfo& entry = Create("entry").Add<UIRecipe_EquipItemInfo>();
    entry.itemSprite = entry.Object().Add<Sprite>();
    list.equipItem = entry.Object();
    // The flag tells where the index points: false into the bag, true into the worn items, so {5,
    // true} shows the picture of mEquipInfo[5].
    const std::vector<SELECT_ITEM_DATA> items = {{0, false}, {1, false}, {5, true}};
    Put(0, 11101);
    Put(1, 11102);
    own.mEquipInfo[5] = Thing(11102);
    // Without a grid the call has to return without harm and leave the list usable.
    list.Reset(items); // nowhere to put them
    Grid& grid = Create("grid").Add<Grid>();
    list.grid = grid;
    const auto shown = [&] {
        std::vector<std::string> pictures;
        for (int i = 0; i < grid.Object().ChildCount(); ++i)
            if (const Ref<SceneObject> row = grid.Object().Child(i); row->Active())
                pictures.push_back(row->Get<Sprite>()->SpriteName());
        return pictures;
    };
    list.Reset(items);
    EXPECT_EQ(shown(), (std::vector<std::string>{"002_11101.IMG", "002_11102.IMG", "002_11102.IMG"}));
    list.Reset({{1, false}});
    EXPECT_EQ(shown(), std::vector<std::string>{"002_11102.IMG"});
    // Two rows are switched off but not removed: three children remain while one is shown.
    EXPECT_EQ(grid.Object().ChildCount(), 3);
}

} // namespace
