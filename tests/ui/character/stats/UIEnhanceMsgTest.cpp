/*
 * Checks the text of one line about a changed value, and how a list brings its lines one after
 * another.
 */
#include "ui/character/stats/UIEnhanceMsg.h"

#include "core/VDStringTable.h"
#include "engine/ui/Label.h"
#include "tests/ui/items/SampleBag.h"
#include "ui/character/stats/UIEnhanceStatMsg.h"

using namespace engine;

namespace {

class UIEnhanceMsgTest : public SampleBag {};

TEST_F(UIEnhanceMsgTest, TellsRiseAndFall) {
    const struct {
        int32_t before, after, text, difference;
    } cases[] = {{50, 80, 10530, 30}, {80, 50, 10529, 30}, {50, 50, 10531, 0}};
    // The direction picks the text and the difference goes in without a sign: 80 to 50 gives text
    // 10529 with 30.
    for (const auto& [before, after, text, difference] : cases) {
        UIEnhanceMsg& line = Make<UIEnhanceMsg>("EnhanceMsg");
        line.SetMsg(100, before, after);
        EXPECT_EQ(line.LbText->Text(), VDStringTable::Get(text, 100, difference));
    }
}

/// Each line that rises brings the next; one below the middle brings none, and goes all the same.
TEST_F(UIEnhanceMsgTest, ALineLeadsToTheNext) {
    SceneObject& list = Create("list");
    const UIEnhanceStatMsg& lines = list.Add<UIEnhanceStatMsg>();
    EXPECT_EQ(list.Children().size(), 1u);
    for (int i = 0; i < 12; ++i)
        RunFrame(0.1f);
    // After 1.2 seconds the second line has come, and index counts from 0.
    EXPECT_EQ(lines.index, 1);
    // Moves the list far down, so the line there goes without a successor: index stays at 1.
    list.SetPosition({0, -500, 0});
    for (int i = 0; i < 40; ++i)
        RunFrame(0.1f);
    EXPECT_EQ(lines.index, 1);
    EXPECT_TRUE(list.Children().empty());
}

} // namespace
