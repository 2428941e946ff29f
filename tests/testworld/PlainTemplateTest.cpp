/*
 * Checks that a layout made from nothing but the description of a class can be read, copied and
 * used. PlainScreen and its parts hold one field of each kind under test, and the first test looks
 * at what each became. The other tests open the described classes and the prefab files, press
 * their buttons and run a frame before and after.
 */
#include "testworld/PlainTemplate.h"

#include "engine/content/Resources.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/ProgressBar.h"
#include "tests/Bundles.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class PlainPart : public Component {
public:
    Ref<ProgressBar> bar;
    static void Describe(Description& d);
};
DESCRIBE(PlainPart, Component, bar);

struct PlainRow {
    Ref<Label> name;
    static void Describe(Description& d);
};
DESCRIBE_RECORD(PlainRow, name);

class PlainScreen : public Component {
public:
    static void Describe(Description& d) {
        ADD_MEMBERS(d, PlainScreen, title, part, tabs, rows, speed, OnClose);
        // `tabs` starts without items, so these two names decide its length and what its buttons
        // are called.
        d.NameItems("tabs", {"1", "2"});
    }
    void OnClose() { Destroy(Object()); }

    Ref<Label> title;
    Ref<PlainPart> part;
    Array<Ref<Button>> tabs;
    // The length given here is what the layout has to provide rows for.
    Array<PlainRow> rows{4};
    float speed = 2.5f;
};
REGISTER_COMPONENT(PlainScreen);

class PlainTemplateTest : public testing::Test {
protected:
    std::unique_ptr<Template> Make(const ClassInfo& info) {
        return Template::Read(info.name, testworld::PlainTemplate(info), Resources());
    }
};

TEST_F(PlainTemplateTest, GivesEveryFieldAWidgetAndEveryOperationAButton) {
    const auto stored = Make(ClassOf<PlainScreen>());
    Ref<SceneObject> object = Copy(stored->Root());
    auto screen = object->Get<PlainScreen>();
    EXPECT_EQ(screen->title->Text(), "title");
    EXPECT_TRUE(screen->part && screen->part->bar);
    ASSERT_EQ(screen->tabs.Length(), 2);
    EXPECT_EQ(screen->tabs[1]->Object().Name(), "2");
    ASSERT_EQ(screen->rows.Length(), 4);
    EXPECT_TRUE(screen->rows[3].name);
    EXPECT_EQ(screen->speed, 2.5f);
    // The press runs OnClose, which destroys the object; a Ref to something destroyed turns false.
    object->Find("OnClose")->Get<Button>()->clicked();
    EXPECT_FALSE(object);
}

void OpenAndPress(const Template& screen) {
    Ref<SceneObject> object = Copy(screen.Root());
    RunFrame(0.03f);
    if (!object)
        return; // some end by themselves
    // The list is made before the first press, and a press may destroy buttons further on, so each
    // is checked again.
    for (const Ref<Button>& button : object->All<Button>())
        if (button)
            button->clicked();
    RunFrame(0.03f);
}

/// Every screen of the game can be opened and read, and survives any press.
TEST_F(PlainTemplateTest, EveryClassOpensAndTakesPresses) {
    for (const ClassInfo* info : testworld::DescribedClasses()) {
        SCOPED_TRACE(info->name);
        // The template is a temporary that lives until the call returns, long enough for the copy
        // made of its root.
        OpenAndPress(*Make(*info));
    }
}

/// Layouts by hand name what there is.
TEST_F(PlainTemplateTest, SoDoesEveryLayoutByHand) {
    // Has to come first: the loop below takes a bundle from what it opens.
    OpenSampleBundles();
    for (auto& [folder, home] : {std::pair<const char*, Bundle&>{"uiprefab", *Global().New_AssetBundles["uiprefab"]},
                                 {"../resources/uiprefab", Resources()}})
        for (const auto& file : std::filesystem::recursive_directory_iterator(SampleBundles() / folder))
            if (file.path().extension() == ".prefab") {
                SCOPED_TRACE(file.path());
                // Loaded by bare name, without its folder: a file a/b/Shop.prefab is asked for as
                // "Shop".
                const Ref<Template> layout = home.Load<Template>(file.path().stem().string());
                ASSERT_TRUE(layout);
                OpenAndPress(*layout);
            }
}

} // namespace
