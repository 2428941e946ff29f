/*
 * Scrolls lists by finger, wheel, bar, spring and code, and checks where the content comes to
 * rest. The view sits on a panel: scrolling moves the panel's object and shifts its clip region
 * the other way, so the window stays still while the content passes through it. The tests change
 * something, let frames run until the movement has died down, and then compare rounded heights.
 * Wrapping rows and grids are tested here too, as they place the children that are scrolled.
 */
#include "ScreenTest.h"

#include "engine/content/Resources.h"
#include "engine/scene/Template.h"
#include "engine/ui/DragScroll.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollBar.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Spring.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TouchArea.h"
#include "engine/ui/WrappingRows.h"

using namespace engine;

namespace {

/// A view of 400 × 300 in the middle of the screen, for rows of 400 × 50.
class ScrollViewTest : public ScreenTest {
protected:
    // The panel and the view share one object, and the rows hang below a child of it. That child
    // can carry a grid or wrapping rows without mixing them with the view.
    void SetUp() override {
        ScreenTest::SetUp();
        SceneObject& list = Create("List", screen);
        panel = list.Add<Panel>();
        panel->SetBaseClip({0, 0, 400, 300});
        view = list.Add<ScrollView>();
        content = Create("Content", list);
    }

    // The rows get no place of their own here and lie on top of each other until a grid, wrapping
    // rows or the test spreads them out.
    SceneObject& AddRow(const std::string& name = "Row") {
        SceneObject& row = Create(name, content);
        row.Add<Sprite>().SetSize(400, 50);
        row.Add<Label>();
        // Counts real clicks, so a test can tell whether a drag was taken for one.
        row.Add<TouchArea>().clicked.Add([this] { ++clicks; });
        return row;
    }
    /// In the view's own measure: 150 is its upper edge.
    float Height(const SceneObject& row) const { return row.WorldPosition().y * 360; }

    Ref<Panel> panel;
    Ref<ScrollView> view;
    Ref<SceneObject> content;
    int clicks = 0;
};

// Eight objects stand in for a thousand rows: six fill the view of 300 and two are spare. One that
// leaves at an edge is filled again with the row that is due at the other.
TEST_F(ScrollViewTest, AThousandRowsAreDraggedToTheEndAndBack) {
    WrappingRows& rows = content->Add<WrappingRows>();
    rows.rowHeight = 50;
    // Indices run downward from 0, so -999 is the thousandth row, and the text shows the index
    // without its sign.
    rows.lowest = -999;
    int filled = 0;
    rows.fill = [&](SceneObject& row, int, int index) {
        ++filled;
        row.Get<Label>()->SetText(std::to_string(-index));
        row.SetActive(true);
    };
    for (int i = 0; i < 8; ++i)
        AddRow();
    rows.SortByName();
    view->ResetToStart();

    const auto shown = [&] { // from the top down, as far as it lies in the view
        // The map sorts by key, so the negated height puts the highest row first. The first row's
        // middle is at 125, half a row below the upper edge.
        std::map<float, std::string> texts;
        for (const Ref<SceneObject>& row : content->Children())
            if (row->Active() && std::abs(Height(*row)) < 150)
                texts[-std::round(Height(*row))] = row->Get<Label>()->Text();
        std::string all;
        for (const auto& [height, text] : texts)
            all += std::to_string(int(-height)) + ":" + text + " ";
        return all;
    };
    const std::string start = "125:0 75:1 25:2 -25:3 -75:4 -125:5 ";
    EXPECT_EQ(shown(), start);
    EXPECT_EQ(filled, 8);

    const auto dragUntil = [&](const std::string& row, float way) {
        // The colon and the space make the number match as a whole: looking for "0" must not find
        // "10". The bound of 500 keeps a list that does not move from looping forever; at 280 a
        // drag, some 180 would cover all the rows.
        for (int drags = 0; drags < 500 && shown().find(":" + row + " ") == std::string::npos; ++drags)
            Drag({0, -way / 2}, {0, way});
        Drag({0, -way / 2}, {0, way}); // past the end, from where it comes back
        Frames(60);
        return shown();
    };
    EXPECT_EQ(dragUntil("999", 280), "125:994 75:995 25:996 -25:997 -75:998 -125:999 ");
    EXPECT_EQ(dragUntil("0", -280), start);
    // No objects were added on the way, and none of the many drags counted as a click.
    EXPECT_EQ(content->ChildCount(), 8);
    EXPECT_EQ(clicks, 0);
    Tap({0, 0});
    EXPECT_EQ(clicks, 1);
}

// The place is the position after sorting, and the index is its negative here. Of two rows with
// the same name the earlier child comes first.
TEST_F(ScrollViewTest, RowsBeyondTheRangeAreHidden) {
    WrappingRows& rows = content->Add<WrappingRows>();
    rows.rowHeight = 50;
    std::string filled;
    rows.fill = [&](SceneObject& row, int place, int index) {
        filled += row.Name() + std::to_string(place) + ":" + std::to_string(index) + " ";
        row.SetActive(true);
    };
    SceneObject& b = AddRow("b");
    SceneObject& a = AddRow("a");
    SceneObject& secondB = AddRow("b");
    // Index -2 lies beyond this. The row is still handed to fill, which switches it on, so it has
    // to be hidden after that call.
    rows.lowest = -1;
    rows.SortByName();
    EXPECT_EQ(filled, "a0:0 b1:-1 b2:-2 ");
    EXPECT_TRUE(a.Active() && b.Active() && !secondB.Active());
    // Even index 0 is now below the lowest, so nothing is left to show.
    rows.lowest = 1; // an empty list
    rows.WrapAgain();
    EXPECT_FALSE(a.Active() || b.Active() || secondB.Active());
}

// Ten rows of 50 make 500 in a view of 300, so there are 200 to scroll and the first row goes from
// 125 to 325.
TEST_F(ScrollViewTest, ContentMovesOnlyAsFarAsItShould) {
    Grid& grid = content->Add<Grid>();
    grid.perLine = 1;
    grid.cellHeight = 50;
    std::vector<SceneObject*> rows;
    for (int i = 0; i < 10; ++i)
        rows.push_back(&AddRow());
    const auto top = [&] { return std::round(Height(*rows[0])); };
    // The grid has to place the rows first, because the start depends on how large the content is.
    const auto reset = [&] {
        grid.Layout();
        view->ResetToStart();
    };

    struct Case {
        const char* name;
        std::function<void()> happens;
        float top; // of the first row, in the end; 125 is the start, 325 the end
    };
    const Case cases[] = {
        {"the start", [] {}, 125},
        {"the end by code",
         [&] {
             view->SetAmount({0, 1});
         },
         325},
        {"code may go past the end, and is held back at once",
         [&] {
             // Code moves it by the full 1000 with no limit. Holding it back reports whether
             // anything had to be corrected, hence true and then false.
             view->Move({0, 1000});
             EXPECT_EQ(top(), 1125);
             EXPECT_TRUE(view->HoldWithinBounds());
             EXPECT_FALSE(view->HoldWithinBounds());
         },
         325},
        {"a finger past the start lets go",
         [&] {
             Drag({0, 0}, {0, -100});
         },
         125},
        {"the wheel goes a step",
         [&] {
             // The wheel works on what lies under the mouse, so its place is set first. One step
             // moves the content by 60.
             PutMouse({640, 360});
             PutWheel(-1);
         },
         185},
        {"the wheel elsewhere does nothing",
         [&] {
             PutMouse({10, 10});
             PutWheel(-1);
         },
         125},
        {"a spring leads to a place",
         [&] { panel->Object().GetOrAdd<Spring>().Start(panel->Object().Position() + Vec3(0, 70, 0)); }, 195},
        {"a spring toward the present position stops what moves",
         [&] {
             PutMouse({640, 360});
             PutWheel(-1);
             Frames(1);
             // Half of the 200 gives 225. The wheel's movement is still running here, and the
             // spring has to end it, or the content would drift on from there.
             view->SetAmount({0, 0.5f});
             panel->Object().GetOrAdd<Spring>().Start(panel->Object().Position());
         },
         225},
        {"a row that may not drag",
         [&] {
             // The switch on the touched row decides, though the view itself may scroll. It is
             // turned on again for the cases that follow.
             for (SceneObject* row : rows)
                 row->GetOrAdd<DragScroll>().SetEnabled(false);
             Drag({0, 0}, {0, 100});
             for (SceneObject* row : rows)
                 row->Get<DragScroll>()->SetEnabled(true);
         },
         125},
        {"content that fits stays",
         [&] {
             // Four rows take 200 of the 300. They stay hidden for the next case as well, so these
             // two have to remain the last.
             for (int i = 4; i < 10; ++i)
                 rows[i]->SetActive(false);
             reset();
             Drag({0, 0}, {0, 100});
         },
         125},
        {"content that fits lies where its pivot says",
         [&] {
             // The 200 of content now stand on the lower edge at -150, so the top is at 50 and the
             // first row's middle at 25.
             view->contentPivot = Pivot::Bottom;
             reset();
         },
         25},
    };
    for (const Case& each : cases) {
        reset();
        each.happens();
        Frames(90);
        EXPECT_EQ(top(), each.top) << each.name;
        // The region's own shift and the object's place cancel out: the window has not moved on
        // the screen.
        EXPECT_NEAR(panel->ClipRegion().y + panel->Object().Position().y, 0, 0.01f) << each.name;
    }
}

// The bar is no child of the view but its neighbour, named by a path, so the wheel over it has to
// be passed on.
TEST_F(ScrollViewTest, TheWheelOverItsBarMovesItAsWell) {
    const auto page = Template::Read("page", R"({ "name": "page", "children": [
        { "name": "list", "Panel": { "clips": true, "clip": [0, 0, 400, 300] }, "ScrollView": { "verticalBar": "../bar" },
          "children": [ { "name": "content", "Sprite": { "width": 400, "height": 900 } } ] },
        { "name": "bar", "at": [220, 0], "ScrollBar": {}, "TouchArea": { "size": [28, 300] }, "children": [
          { "name": "background", "Sprite": { "width": 12, "height": 300 } },
          { "name": "foreground", "Sprite": { "width": 12, "height": 300 } } ] } ] })",
                                     Resources());
    const Ref<SceneObject> made = Copy(*page, screen), list = made->Find("list");
    list->Get<ScrollView>()->ResetToStart();
    Frames(30);
    const float start = list->Position().y;
    // Returns how far the list is from its start, not how far this turn moved it, so a step back
    // gives 0.
    const auto turn = [&](const Vec2& mouse, float steps) {
        PutMouse(mouse);
        PutWheel(steps);
        Frames(30);
        return std::round(list->Position().y - start);
    };
    // The bar's middle is at 640 + 220 = 860 and its touch area 28 wide, so 900 is outside.
    EXPECT_EQ(turn({860, 360}, -1), 36);
    EXPECT_EQ(turn({860, 360}, 1), 0);
    EXPECT_EQ(turn({900, 360}, -1), 0) << "beside it";
    // The content is 900 high and the view 300, which leaves 600 however far the wheel is turned.
    EXPECT_EQ(turn({860, 360}, -100), 600) << "its end";
}

TEST_F(ScrollViewTest, ATouchHoldsWhatRunsOn) {
    for (int i = 0; i < 100; ++i)
        AddRow().SetPosition({0, -50 * i, 0});
    view->ResetToStart();
    // A short, quick drag, so that the content is still running when the finger lifts.
    Drag({0, -50}, {0, 100}, 2);
    const float left = panel->Object().Position().y;
    Frames(3);
    EXPECT_GT(panel->Object().Position().y, left + 20);
    // This touch stops the run and is used up by that, so the row under it is not clicked. The
    // next one finds the content at rest and clicks.
    Tap({0, 0});
    const float held = panel->Object().Position().y;
    Frames(10);
    EXPECT_EQ(panel->Object().Position().y, held);
    EXPECT_EQ(clicks, 0);
    Tap({0, 0});
    EXPECT_EQ(clicks, 1);
    Drag({0, -50}, {0, 100}, 2);
    // By now the run is so slow that a tap is meant for the row and counts as a click.
    Frames(35);
    Tap({0, 0});
    EXPECT_EQ(clicks, 2) << "nobody sees the last of it run";
}

TEST_F(ScrollViewTest, GridsLayOutWhatIsShown) {
    Grid& grid = content->Add<Grid>();
    grid.cellWidth = 100;
    grid.cellHeight = 50;
    for (const char* name : {"c", "hidden", "a", "b", "a"})
        Create(name, content);
    // A hidden child gets no cell: the four others close up as if it were not there.
    content->Child("hidden")->SetActive(false);

    struct Case {
        Grid::Arrangement arrangement;
        int perLine;
        Pivot pivot;
        bool sorted;
        const char* places; // of the children in their order
    };
    // Rows go to the right first, columns downward; 0 per line means no limit. The pivot says
    // which point of the whole block lies at the origin: two by two around the centre gives 50 and
    // 25 to each side. Sorting changes the cells and not the order of the children: "c" comes
    // first in the list but gets the last cell, at 0, and the two "a" keep their order.
    const Case cases[] = {
        {Grid::Arrangement::Rows, 0, Pivot::TopLeft, false, "0,0 100,0 200,0 300,0"},
        {Grid::Arrangement::Rows, 3, Pivot::TopLeft, false, "0,0 100,0 200,0 0,-50"},
        {Grid::Arrangement::Columns, 3, Pivot::TopLeft, false, "0,0 0,-50 0,-100 100,0"},
        {Grid::Arrangement::Rows, 2, Pivot::Center, false, "-50,25 50,25 -50,-25 50,-25"},
        {Grid::Arrangement::Rows, 0, Pivot::Right, true, "0,0 -300,0 -100,0 -200,0"},
    };
    for (const Case& each : cases) {
        grid.arrangement = each.arrangement;
        grid.perLine = each.perLine;
        grid.pivot = each.pivot;
        grid.sorted = each.sorted;
        grid.Layout();
        std::string places;
        for (const Ref<SceneObject>& child : content->Children())
            if (child->Active())
                places += (places.empty() ? "" : " ") + std::to_string(int(child->Position().x)) + "," +
                          std::to_string(int(child->Position().y));
        EXPECT_EQ(places, each.places);
    }
}

} // namespace
