/*
 * Tests the popup in which a player picks a destination from a list or a map and pays to go there,
 * and briefly the one for lost experience. List and map share one choice, so a pick in either must
 * show in both. Moving first checks level and gold, then asks in a second popup, and only its OK
 * sends the request. Table swaps in a small table of destinations and has to run before Open.
 */
#include "core/VDStringTable.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/WrappingRows.h"
#include "rules/LevelTexts.h"
#include "tests/ui/hud/PlayScreenTest.h"
#include "ui/contents/server_field/UIServerFieldExpRestorePopup.h"
#include "ui/contents/server_field/UIServerFieldSelectItem.h"
#include "ui/contents/server_field/UIServerFieldSelectMapPoint.h"
#include "ui/contents/server_field/UIServerFieldSelectPopup.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/popups/UIPopUpResourceCommon.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

class ServerFieldTest : public PlayScreenTest {
protected:
    Ref<UIServerFieldSelectPopup> Open() {
        const Ref<UIServerFieldSelectPopup> popup =
            MakeScreen<UIServerFieldSelectPopup>("UIServerFieldSelectPopup", root);
        popup->Init();
        return popup;
    }
    // Gives an empty reference for a point that has no row, which is also the case when it is
    // scrolled out of sight.
    static Ref<UIServerFieldSelectItem> Row(const UIServerFieldSelectPopup& popup, int32_t point) {
        for (const auto& row : popup.m_WrapContent->Object().All<UIServerFieldSelectItem>(false))
            if (row->GetIndex() == point)
                return row;
        return {};
    }
    /// The points on the map, the chosen one in brackets.
    static std::string Map(const UIServerFieldSelectPopup& popup) {
        std::string points;
        for (const Ref<UIServerFieldSelectMapPoint>& point : popup.m_arrMapPoint)
            if (point->Object().Active()) {
                const bool chosen = point->m_Icon->SpriteName() == "UI_IMG_SERVER_FIELD_SELECT";
                points += engine::Format(chosen ? "({0}) " : "{0} ", point->GetIndex());
            }
        return points;
    }
    // The columns named n stay empty in the tests: "2,4,0,,0,,5,780011" is point 2 in zone 4 at x
    // 0 and z 0, for 5 gold, with text 780011.
    static void Table(const std::string& rows) {
        OpenBundle("data_csv", std::make_unique<MadeFiles>(std::map<std::string, std::string>{
                                   {"N_474_INFO.CSV", "index,zone,x,n,z,n,gold,text\r\n" + rows}}));
    }
};

TEST_F(ServerFieldTest, ListAndMapSayTheSame) {
    const Ref<UIServerFieldSelectPopup> popup = Open();
    const float start = popup->m_Scrollview->Object().Position().y;
    EXPECT_EQ(Map(*popup), "(1) 2 3 ");
    EXPECT_FALSE(popup->m_objLeftButton->Active());
    // There is nothing to the left of the first page, so this does nothing and one step right
    // leads to 4 5 6.
    popup->OnClickMapLeft();
    popup->OnClickMapRight();
    EXPECT_EQ(Map(*popup), "4 5 6 ");
    EXPECT_FALSE(popup->m_objRightButton->Active());
    // The array starts at 0, so entry 5 is point 6. Choosing it also scrolls the list to its row.
    popup->OnClickMapPoint(popup->m_arrMapPoint[5]);
    EXPECT_EQ(Map(*popup), "4 5 (6) ");
    ASSERT_TRUE(Row(*popup, 6));
    EXPECT_TRUE(Row(*popup, 6)->m_objSelectedLine->Active());
    EXPECT_NEAR(popup->m_Scrollview->Object().Position().y - start, 89, 1) << "as far as the list goes";
    // Choosing in the list turns the map back to the page that holds the point.
    popup->OnClickScrollItem(Row(*popup, 2));
    EXPECT_EQ(Map(*popup), "1 (2) 3 ");
    // Zone 191 scales by 1.59: 50 gives 79.5 and -100 gives -159, with z becoming the height on
    // the map. A zone without a map gives zero.
    EXPECT_EQ(popup->GetMapPointPosition(191, 50, -100), Vec3(79.5f, -159, 0));
    EXPECT_EQ(popup->GetMapPointPosition(0, 50, -100), Vec3(0));
}

TEST_F(ServerFieldTest, ScrollingKeepsWhatWasChosen) {
    std::string rows;
    // Whole division puts three points in each zone: 1 to 3 in 191, 4 to 6 in 192, up to 194.
    // Point 2 costs 20.
    for (int32_t point = 1; point <= 12; ++point)
        rows += engine::Format("{0},{1},0,,0,,{2},780011\r\n", point, 191 + (point - 1) / 3, point * 10);
    Table(rows);
    const Ref<UIServerFieldSelectPopup> popup = Open();
    popup->OnClickScrollItem(Row(*popup, 2));
    popup->m_Scrollview->Move({0, 450});
    EXPECT_FALSE(Row(*popup, 2)) << "out of sight";
    // One short of the price is refused and exactly 20 is enough, though the chosen row is no
    // longer there to be asked.
    character.mGoldMoney = 19;
    Notices();
    popup->OnClickedMove();
    EXPECT_THAT(Notices(), ElementsAre(VDStringTable::Get(10633)));
    character.mGoldMoney = 20;
    popup->OnClickedMove();
    ASSERT_TRUE(screens.PopUpResourceCommon);
    EXPECT_EQ(screens.PopUpResourceCommon->rightBtn->Text(), "20");
    Enter();
    screens.PopUpResourceCommon->OnClickOK();
    EXPECT_FALSE(screens.PopUpResourceCommon);
    EXPECT_EQ(Asked(5), "2 191 2 ") << "where to, and by which point";
}

TEST_F(ServerFieldTest, WhoeverIsTooYoungReadsFromWhichLevelOnHeMayGo) {
    Data().LoadCsvData();
    character.mLevel = 112;
    // More than enough gold, so that only the level can stand in the way of the point chosen at
    // the start.
    character.mGoldMoney = 100;
    const Ref<UIServerFieldSelectPopup> popup = Open();
    Notices();
    popup->OnClickedMove();
    EXPECT_THAT(Notices(), ElementsAre(VDStringTable::Get(12520, UtilitySetting::GetLevelText(113))));
    EXPECT_FALSE(screens.PopUpResourceCommon);
    character.mLevel = 113;
    popup->OnClickedMove();
    EXPECT_TRUE(screens.PopUpResourceCommon);
}

TEST_F(ServerFieldTest, BadTablesLeaveNothingToChoose) {
    Table("");
    Ref<UIServerFieldSelectPopup> popup = Open();
    popup->OnClickMapRight();
    popup->OnClickedMove();
    EXPECT_FALSE(screens.PopUpResourceCommon);
    popup->OnClickedCloseBtn();
    EXPECT_FALSE(popup);

    Table("2,4,0,,0,,5,780011\r\n7,4,0,,0,,5,780011\r\n"); // the first is missing, and one is out of order
    popup = Open();
    // Exactly the price, so the refusal of the first point below is not about money.
    character.mGoldMoney = 5;
    popup->OnClickMapPoint(popup->m_arrMapPoint[0]);
    popup->OnClickedMove();
    EXPECT_FALSE(screens.PopUpResourceCommon);
    // Entry 1 still leads to point 2, although the table has no point 1.
    popup->OnClickMapPoint(popup->m_arrMapPoint[1]);
    popup->OnClickedMove();
    EXPECT_TRUE(screens.PopUpResourceCommon);
    // The question belongs to this popup and has to go with it.
    popup->Close();
    EXPECT_FALSE(screens.PopUpResourceCommon) << "nobody could answer it";
}

TEST_F(ServerFieldTest, LossesHaveFourRows) {
    // The screen's name differs from that of its class, unlike in Open.
    const Ref<UIServerFieldExpRestorePopup> popup =
        MakeScreen<UIServerFieldExpRestorePopup>("UIServerFieldExpPopup", root);
    popup->Init();
    EXPECT_EQ(popup->m_WrapContent->Object().ChildCount(), 4);
    EXPECT_EQ(popup->m_WrapContent->lowest, -4);
}

} // namespace
