/*
 * Checks how an item's grade, type, sockets and experience decide the mark, colours, background
 * and names shown in its slot. One sprite is passed through all the calls, so what one call leaves
 * on it is the starting state of the next.
 */
#include "ui/framework/ItemWidgets.h"

#include "core/VDStringTable.h"
#include "data/ITEM_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Sprite.h"
#include "records/ITEM_FACTOR.h"
#include "rules/ItemLook.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

// Hands the number back so that an item can be registered inside an expression.
int32_t Add(int32_t number, int32_t grade, int32_t type) {
    Data().mITEM_INFO[number].mTypeInfo = {grade, type};
    return number;
}

ITEM_FACTOR Piece(int32_t item, Array<int32_t> sockets = Array<int32_t>(5)) {
    ITEM_FACTOR piece;
    piece.mIndex = item;
    piece.mSocketInfo = sockets;
    return piece;
}

TEST(ItemWidgetsTest, SlotsShowGradeAndMark) {
    const int32_t cap = Add(4020, 3, 6), costume = Add(100001, 2, 29);
    Sprite& sprite = Create("sprite").Add<Sprite>();
    // A hidden sprite counts as no mark, since it may still carry the name from an earlier call.
    const auto mark = [&](const ITEM_FACTOR& item) {
        UtilitySetting::SetActiveItemMarkIcon(sprite, item);
        return sprite.Object().Active() ? sprite.SpriteName() : "";
    };
    ITEM_FACTOR combined = Piece(costume);
    combined.mExperience = 100010000;
    EXPECT_EQ(mark(combined), "UI_hap");
    EXPECT_EQ(mark(Piece(costume)), "");
    // For the cap a value in the second socket brings the mark and one in the third does not. Item
    // 4027 has the same grade, type and sockets but gets none, so the item's number counts too.
    EXPECT_EQ(mark(Piece(cap, {0, 5, 0, 0, 0})), "UI_change");
    EXPECT_EQ(mark(Piece(cap, {0, 0, 5, 0, 0})), "");
    EXPECT_EQ(mark(Piece(Add(4027, 3, 6), {0, 5, 0, 0, 0})), "");

    EXPECT_EQ(UtilitySetting::GetShopItemGradeColor_New(cap, sprite), Color::Bytes(181, 121, 0));
    EXPECT_TRUE(sprite.Object().Active());
    UtilitySetting::GetShopItemGradeColor_New(costume, sprite);
    EXPECT_FALSE(sprite.Object().Active());
    // The sprite was hidden by the call before, so this one has to show it again itself.
    UtilitySetting::SetCostumeGradeSmokeBgColor(sprite, Piece(costume));
    EXPECT_EQ(sprite.Tint(), Color::Bytes(116, 116, 116));
    EXPECT_TRUE(sprite.Object().Active()) << "costumes smoke in every grade";
    UtilitySetting::SetCostumeGradeBgSpr(sprite, combined);
    EXPECT_EQ(sprite.SpriteName(), "UI_SLOT_ITEM03");
    UtilitySetting::SetCostumeGradeBgSpr(sprite, 3);
    EXPECT_EQ(sprite.SpriteName(), "UI_SLOT_ITEM04");

    EXPECT_EQ(UtilitySetting::GetItemTypeLocalMessage(cap), VDStringTable::Get(100139));
    // Item 77 was not registered here and gets the fallback text.
    EXPECT_EQ(UtilitySetting::GetItemTypeLocalMessage(77), VDStringTable::Get(100181));
    EXPECT_EQ(UtilitySetting::GetItemGradeLocalMessage(combined), VDStringTable::Get(100178));
    EXPECT_EQ(UtilitySetting::GetItemGradeLocalMessage(costume), VDStringTable::Get(100177));
}

} // namespace
