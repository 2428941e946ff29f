/*
 * Checks a scrolling list that shows many entries with a few reused rows. A small component
 * supplies whole numbers through the list's two callbacks, one for the count and one to fill a
 * row, and the fixture places it in a view of known size. After a scroll, drag, focus or change of
 * the count, ExpectWhole compares the rows in view with what the count and the position of the
 * view call for.
 */
#include "ui/framework/lists/UIListView.h"

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollBar.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Sprite.h"
#include "tests/engine/ui/ScreenTest.h"

#include <gmock/gmock.h>

using namespace engine;

namespace {

/// Shows whole numbers.
class Numbers : public Component {
public:
    UIListView list;
    int32_t count = 0;

    void Init(int32_t type = 0) {
        // Both callbacks are in place before Init hands over to the list. They refer to this
        // component, which also owns the list.
        list.OnGetItemCount = [this] { return count; };
        list.OnUpdateItem = std::bind_front(&Numbers::Fill, this);
        list.Init(type);
    }
    void Fill(int32_t index, const Ref<SceneObject>& row) {
        // The list must not ask for an entry that the data does not have, even while the view
        // still stands beyond the end of shortened data.
        ASSERT_LT(index, count);
        row->Get<Label>()->SetText("number " + std::to_string(index));
    }
    static void Describe(Description& d);
};
DESCRIBE(Numbers, Component, list);

/// A view of 400 × 600 with rows of 80 × 90, 10 apart from each other.
class UIListViewTest : public ScreenTest {
protected:
    // With the padding a row takes 90 × 100, so four columns and six lines fit into the view. The
    // count is set before Init, which needs it.
    void Make(int32_t count, ScrollView::Axis axis = ScrollView::Axis::Vertical) {
        SceneObject& container = Create("list", screen);
        container.Add<Panel>().SetBaseClip({0, 0, 400, 600});
        container.Add<ScrollView>().axis = axis;
        SceneObject& item = Create("item", screen);
        item.Add<Label>().SetSize(80, 90);
        numbers = screen->Add<Numbers>();
        numbers->list.m_ItemList = container;
        numbers->list.m_Item = item;
        numbers->list.m_ItemPadding = {10, 10};
        numbers->list.m_Scrollbar = Create("bar", screen).Add<ScrollBar>();
        numbers->count = count;
        numbers->Init();
        Frames(1);
    }
    Panel& View() const { return *numbers->list.m_ItemList->Get<Panel>(); }

    /// Whatever is in view shows its own number in its own place, and nothing else is there.
    void ExpectWhole() const {
        const Vec4 view = View().ClipRegion();
        std::vector<int> shown, wanted;
        for (const ListViewItem& row : numbers->list.GetList()) {
            const Vec3 place = row.m_RowObject->Position();
            EXPECT_EQ(row.m_RowObject->Name(), std::to_string(row.m_Index));
            // The rows count as in view as long as their edge touches it: (600 + 90) / 2 = 345 is
            // the largest distance between the two middles. Rows kept in reserve beyond that may
            // hold anything.
            if (!row.m_RowObject->Visible() || std::abs(place.y - view.y) > (view.w + 90) / 2)
                continue;
            shown.push_back(row.m_Index);
            EXPECT_EQ(row.m_RowObject->Get<Label>()->Text(), "number " + std::to_string(row.m_Index));
            EXPECT_EQ(place, Vec3(-135 + 90 * (row.m_Index % 4), 250 - 100 * (row.m_Index / 4), 0));
        }
        // Worked out from the count alone, with the same limit as above, so both a missing row and
        // a leftover one break the comparison.
        for (int i = 0; i < numbers->count; ++i)
            if (std::abs(250 - 100 * (i / 4) - view.y) <= (view.w + 90) / 2)
                wanted.push_back(i);
        EXPECT_EQ(shown, wanted);
    }

    Ref<Numbers> numbers;
};

TEST_F(UIListViewTest, AFewRowsShowAThousand) {
    Make(1000);
    // Six lines fit and two are kept in reserve, which makes 8 × 4 rows.
    ASSERT_EQ(numbers->list.GetList().size(), 32u);
    EXPECT_FALSE(numbers->list.m_Item->Active());
    ExpectWhole();
    for (int i = 0; i < 100; ++i) { // of all lengths, past both ends
        // The longest of these jumps passes 35 lines, far more than the 8 that exist, so rows have
        // to be able to skip lines when they are reused.
        View().Scroll({0, RandomFloat(-3000, 3500)});
        numbers->list.m_ItemList->Get<ScrollView>()->HoldWithinBounds();
        ExpectWhole();
    }
    numbers->list.Reset();
    ExpectWhole();
    EXPECT_TRUE(numbers->list.GetItem(0)->Visible());
}

TEST_F(UIListViewTest, AFingerScrollsIt) {
    Make(1000);
    Drag({0, -200}, {0, 400});
    ExpectWhole();
    EXPECT_GT(numbers->list.m_Scrollbar->Value(), 0);
    // Drags on until the bar is nearly at its end; the frames afterwards let the movement settle.
    while (numbers->list.m_Scrollbar->Value() < 0.999f)
        Drag({0, -250}, {0, 500}, 1);
    Frames(60);
    ExpectWhole();
    EXPECT_TRUE(numbers->list.GetItem(999)->Visible());
}

TEST_F(UIListViewTest, ItsBarLeadsAnywhere) {
    Make(1000);
    ScrollBar& bar = *numbers->list.m_Scrollbar;
    // A thousand entries make 250 lines of 100 each, of which 600 are visible.
    EXPECT_NEAR(bar.BarSize(), 600 / 25000.f, 0.01f);
    for (const auto& [value, index] : {std::pair(1.f, 999), {0.5f, 500}, {0.f, 0}}) {
        bar.SetValue(value);
        EXPECT_TRUE(numbers->list.GetItem(index)) << value;
        // Moving the view must not write a slightly different value back into the bar.
        EXPECT_FLOAT_EQ(bar.Value(), value);
        ExpectWhole();
    }
}

TEST_F(UIListViewTest, HidesTheRowsThatItHasNoDataFor) {
    Make(0);
    // 24 entries fill the six lines exactly and need no scrolling. 27 leave a line incomplete, 32
    // use all the rows there are, and 40 need more than that.
    for (int count : {0, 3, 24, 27, 32, 40}) {
        numbers->count = count;
        numbers->list.Reset();
        ExpectWhole();
        EXPECT_EQ(numbers->list.m_ItemList->Get<ScrollView>()->Enabled(), count > 24) << count;
    }
}

TEST_F(UIListViewTest, LeadsBackToWhatIsLeft) {
    Make(1000);
    for (int count : {30, 5}) {
        numbers->count = 1000;
        numbers->list.Refresh();
        numbers->list.SetFocusWithoutSpring(900);
        numbers->count = count;
        // The view still stands at entry 900, far beyond the shortened data, and has to find its
        // way back within the 90 frames.
        numbers->list.Refresh();
        Frames(90);
        ExpectWhole();
        EXPECT_TRUE(numbers->list.GetItem(count - 1)->Visible());
    }
}

/// The data may become less before the screen says so.
TEST_F(UIListViewTest, ScrollsBackOverDataThatIsGone) {
    Make(1000);
    numbers->list.SetFocusWithoutSpring(999);
    numbers->count = 5;
    // Goes back seven lines at a time. On the way the rows are moved over numbers that no longer
    // exist, which Fill would report.
    while (View().ClipRegion().y < 0)
        View().Scroll({0, -700});
    ExpectWhole();
    EXPECT_TRUE(numbers->list.GetItem(4)->Visible());
}

TEST_F(UIListViewTest, LeadsARowIntoView) {
    Make(100); // 25 lines
    const struct {
        int index;
        float middle; // of the view
    } cases[] = {{0, -5}, {20, -205}, {99, -1895}, {100, -1895}};
    for (const auto& [index, middle] : cases) {
        numbers->list.SetFocusWithoutSpring(index);
        EXPECT_EQ(View().ClipRegion().y, middle) << index;
        numbers->list.SetFocusWithoutSpring(0);
        numbers->list.SetFocus(index);
        Frames(90);
        // The spring has to arrive where the jump did. Entry 100 does not exist: the jump goes to
        // the end for it, while the spring does not start.
        EXPECT_NEAR(View().ClipRegion().y, index < 100 ? middle : -5, 0.5f) << index;
        numbers->list.SetFocusWithoutSpring(99);
    }
    numbers->count = 4;
    numbers->list.Reset();
    const Vec4 before = View().ClipRegion();
    numbers->list.SetFocusLeft(3);
    Frames(30);
    EXPECT_EQ(View().ClipRegion(), before) << "all of it is in view";
}

TEST_F(UIListViewTest, LevelListsFillColumnByColumn) {
    Make(100, ScrollView::Axis::Horizontal);
    ASSERT_EQ(numbers->list.GetList().size(), 36u); // 6 rows, 4 columns and 2 more
    // Six rows to a column: entry 7 is row 1 of column 1, and 99 is row 3 of column 16.
    EXPECT_EQ(numbers->list.GetItem(7)->Position(), Vec3(-155 + 90, 250 - 100, 0));
    numbers->list.SetFocusWithoutSpring(99);
    const Ref<SceneObject> last = numbers->list.GetItem(99);
    ASSERT_TRUE(last);
    EXPECT_EQ(last->Position(), Vec3(-155 + 90 * 16, 250 - 100 * 3, 0));
    EXPECT_TRUE(View().ShowsPoint(last->WorldPosition()));
}

/// What a template may lack must not end the screen.
TEST_F(UIListViewTest, WorksWithoutItsParts) {
    numbers = screen->Add<Numbers>();
    numbers->count = 10;
    // Calls everything the list offers. It runs again as the parts are added one by one: no
    // container, no template, a template without size, and one that is too large.
    const auto useAll = [&] {
        numbers->Init();
        numbers->list.Reset();
        numbers->list.Refresh();
        numbers->list.SetFocus(3);
        numbers->list.SetFocusLeft(3);
        numbers->list.SetFocusWithoutSpring(3);
        numbers->list.UpdateScrollBars();
        numbers->list.Reset_Test();
        numbers->list.PanelReset_Test();
        numbers->list.GetItem(3);
        Frames(2);
    };
    useAll();
    numbers->list.m_ItemList = Create("list", screen);
    std::string log;
    SetLogListener([&](std::string_view line) { log = line; });
    useAll();
    EXPECT_THAT(log, testing::HasSubstr("/list: the list has no template for its rows"));
    // The listener refers to the local log and must not outlast it.
    SetLogListener({});
    numbers->list.m_Item = Create("an item without size", screen);
    useAll();
    EXPECT_TRUE(numbers->list.GetList().empty());
    numbers->list.m_Item->Add<Label>().SetSize(1000, 1000); // larger than the view
    useAll();
    // Even when not one row fits, the list keeps one line and its two in reserve.
    EXPECT_EQ(numbers->list.GetList().size(), 3u);
    // The drag afterwards would reach the destroyed list if the panel still called it on
    // scrolling.
    Destroy(numbers);
    Frames(1);
    Drag({0, 0}, {0, 100}); // the panel outlives the list
}

} // namespace
