/*
 * Reads templates written as JSON, copies them into the scene and checks what the copies hold. The
 * small components describe their fields and actions so that the texts can name them, and Shelf
 * supplies the texts by name, also when one template uses another. SampleScreen appends a word to
 * `log` in its handlers, which shows what a click has called. The tests cover filling, references
 * by name, laying one template over another, callbacks, layers and the messages for broken texts.
 */
#include "engine/scene/Template.h"
#include "engine/scene/Stage.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

enum class Mood { Calm, Angry };

} // namespace
// Stands outside the unnamed namespace because a specialization must be declared in a namespace
// that encloses `engine`. The names follow the order of the enumerators, so "angry" at index 1 is
// Mood::Angry; a new mood needs its name at the same position.
template <> inline constexpr std::string_view engine::EnumNames<Mood>[] = {"calm", "angry"};
namespace {

struct Slot {
    Ref<SceneObject> icon;
    int count = 1;
    static void Describe(Description& d);
};
DESCRIBE_RECORD(Slot, icon, count);

// Deliberately no component: its `mark` reaches the description of Knob only through C++
// inheritance.
struct Marked {
    virtual ~Marked() = default;
    int mark = 0;
};
class Knob : public Component, public Marked {
public:
    Callbacks click;
    int presses = 0;
    static void Describe(Description& d);
};
DESCRIBE(Knob, Component, click, mark);

class BaseScreen : public Component {
public:
    // The sample text never mentions this field; it is filled from the child that bears the same
    // name.
    Ref<Knob> close;
    static void Describe(Description& d);
};
DESCRIBE(BaseScreen, Component, close);

class SampleScreen : public BaseScreen {
public:
    static void Describe(Description& d);
    void OnClose() { log += "close "; }
    void OnTab(int tab) { log += "tab" + std::to_string(tab) + " "; }
    void OnRow(const Ref<SceneObject>& row) { log += row->Name() + " "; }
    void OnKnob(const Ref<Knob>& knob) { ++knob->presses; }
    // Adds the title to the log as soon as the component is created, which is why the tests clear
    // the log before they click.
    void Created() override { log += title + " "; }

    std::string title = "from code", log;
    Mood mood = Mood::Calm;
    Array<int> rows;
    // When a text leaves this out, the children named tabs0, tabs1 and so on fill it in order.
    std::vector<Ref<Knob>> tabs;
    Array<Slot> slots;
    Slot best;
    // Stays empty without a failure when no object has its name.
    Ref<SceneObject> left;
};
DESCRIBE(SampleScreen, BaseScreen, title, mood, rows, tabs, slots, best, left, OnClose, OnTab, OnRow, OnKnob);

/// Templates from texts.
class Shelf : public AssetSource {
public:
    std::map<std::string, std::string, std::less<>> texts;

private:
    // Gives nullptr for an unknown name. A known text is read anew at each call, and the source
    // itself goes to the reader, so that a template can ask for others in turn.
    Asset* Find(std::string_view name, std::string_view, Reader reader) override {
        auto text = texts.find(name);
        if (text == texts.end())
            return nullptr;
        // The reader is done before its result is appended, so anything it has loaded through this
        // source stands earlier and back() is the asset asked for. The vector may move its
        // elements as it grows, but the assets stay where they are behind their pointers.
        made.push_back(reader(text->first, text->second, *this));
        return made.back().get();
    }
    std::vector<std::unique_ptr<Asset>> made;
};

// Shows the forms that an action can take: an object with a fixed value, a list of bare names, and
// one that names its receiver. On "close", ".." is the Sample object above it and "." is the
// object itself. `tabs`, `close` and `left` are left out on purpose.
const char* const sample = R"({
    "name": "Sample", "layer": 8, "at": [1, 2],
    "SampleScreen": { "title": "hello", "mood": "angry", "rows": [3, 4],
                      "slots": [ { "icon": "bar/tabs1" }, { "count": 5 } ] },
    "children": [
        { "name": "bar", "children": [
            { "name": "tabs0", "Knob": { "mark": 3, "click": { "call": "OnTab", "with": 7 } } },
            { "name": "tabs1", "Knob": { "click": ["OnClose", "OnRow"] } } ] },
        { "name": "close", "active": false,
          "Knob": { "click": { "call": "OnKnob", "on": "..", "with": "." } } } ]
})";

class TemplateTest : public testing::Test {
protected:
    Shelf shelf;
};

TEST_F(TemplateTest, FillsFieldsAndBindsActionsIntoTheCopy) {
    shelf.texts["Sample"] = sample;
    const Ref<Template> stored = shelf.Load<Template>("Sample");
    Ref<SceneObject> first = Copy(stored);
    // Both copies are made before the first is changed below, so a shared value would show up in
    // the second.
    Ref<SceneObject> copies[] = {first, Copy(*first)}; // a live object is copied as well as a stored one
    first->Get<SampleScreen>()->title = "changed";
    copies[1]->Get<SampleScreen>()->log.clear();
    first->Get<SampleScreen>()->log.clear();

    for (const Ref<SceneObject>& object : copies) {
        auto screen = object->Get<SampleScreen>();
        EXPECT_EQ(object->Name(), "Sample");
        EXPECT_EQ(object->Child(0)->Layer(), 8);
        EXPECT_EQ(screen->mood, Mood::Angry);
        EXPECT_EQ(screen->rows[1], 4);
        ASSERT_EQ(screen->tabs.size(), 2u) << "left out, so filled by name";
        EXPECT_EQ(screen->tabs[1]->Object().Parent()->Parent(), object);
        // The path is resolved within each copy, so the icon is the copy's own child and not that
        // of the stored template.
        EXPECT_EQ(screen->slots[0].icon, object->FindPath("bar/tabs1"));
        EXPECT_EQ(screen->slots[1].count, 5);
        EXPECT_FALSE(screen->left);

        EXPECT_EQ(screen->tabs[0]->mark, 3) << "inherited from what is no component";
        screen->tabs[0]->click();
        {
            // For the length of this block the object counts as the sender, and OnRow, bound
            // without a value, receives it: the log gets "close " from OnClose and then "tabs1 ".
            Sending sending(object->FindPath("bar/tabs1"));
            screen->tabs[1]->click();
        }
        screen->close->click();
        EXPECT_EQ(screen->log, "tab7 close tabs1 ");
        // OnKnob counts up on the Knob that it is given. Were it shared between the copies, the
        // second round would find 2.
        EXPECT_EQ(screen->close->presses, 1) << "a component passed as value is the copy's own";
    }
    first->Get<SampleScreen>()->rows[0] = 99;
    EXPECT_EQ(copies[1]->Get<SampleScreen>()->rows[0], 3) << "copies share no lists";
}

TEST_F(TemplateTest, IsLaidOverAnother) {
    shelf.texts["Sample"] = sample;
    shelf.texts["Other"] = R"({ "use": "Sample", "name": "Other", "SampleScreen": { "title": "other" },
        "children": [ { "name": "close", "active": true }, { "name": "left" }, { "name": "icon" } ] })";
    Ref<SceneObject> other = Copy(shelf.Load<Template>("Other"));
    auto screen = other->Get<SampleScreen>();
    EXPECT_EQ(screen->title, "other");
    EXPECT_EQ(screen->mood, Mood::Angry);
    // "close" exists below and is merged by its name, while "left" and "icon" are new: bar, close,
    // left and icon make four.
    EXPECT_EQ(other->ChildCount(), 4);
    EXPECT_TRUE(screen->close->Object().Active());
    EXPECT_EQ(screen->left, other->Child("left"));
    // Filling by name reaches into records too: `best` has a field called icon.
    EXPECT_EQ(screen->best.icon, other->Child("icon"));
}

TEST_F(TemplateTest, KeepsTheReferencesThatTheTemplateBelowItNames) {
    shelf.texts["Base"] = R"({ "SampleScreen": { "close": "x", "left": "x", "tabs": ["x"] },
        "children": [ { "name": "x", "Knob": {} } ] })";
    // Brings in objects called close and tabs0, which would match the fields by name. The
    // references that Base has spelled out to x must win over them, while `left`, spelled out
    // again here, changes.
    shelf.texts["Over"] = R"({ "use": "Base", "SampleScreen": { "title": "over", "left": "close" },
        "children": [ { "name": "close", "Knob": {} }, { "name": "tabs0", "Knob": {} } ] })";
    Ref<SceneObject> over = Copy(shelf.Load<Template>("Over"));
    auto screen = over->Get<SampleScreen>();
    EXPECT_EQ(screen->close->Object().Name(), "x");
    EXPECT_EQ(screen->tabs[0]->Object().Name(), "x");
    EXPECT_EQ(screen->left->Name(), "close");
}

TEST_F(TemplateTest, CallbacksOfEqualValuesAreEqual) {
    shelf.texts["Sample"] = sample;
    Ref<SceneObject> copy = Copy(shelf.Load<Template>("Sample"));
    auto screen = copy->Get<SampleScreen>();
    Callbacks& clicked = screen->tabs[0]->click; // the template has bound OnTab with 7
    // Equal in receiver, method and value to the action from the template, so it is not added
    // again. Of the two with 8 only one is kept, and a click gives "tab7 tab8 ".
    clicked.Add({screen.Get(), &SampleScreen::OnTab, 7});
    clicked.Add({screen.Get(), &SampleScreen::OnTab, 8});
    clicked.Add({screen.Get(), &SampleScreen::OnTab, 8});
    screen->log.clear();
    clicked();
    EXPECT_EQ(screen->log, "tab7 tab8 ");
    clicked.Remove({screen.Get(), &SampleScreen::OnTab, 7});
    clicked();
    EXPECT_EQ(screen->log, "tab7 tab8 tab8 ");
}

TEST_F(TemplateTest, TakesItsParentsLayerUnlessItNamesOne) {
    shelf.texts["Row"] = R"({ "children": [ { "name": "label" } ] })";
    shelf.texts["Screen"] = R"({ "layer": 8 })";
    SceneObject& ground = Create("ground");
    ground.SetLayer(9);
    // The text names no layer, so the copy takes 9 from the parent it is put under, and hands it
    // down to its own child. The template "Screen" names 8 and keeps it under the same parent.
    EXPECT_EQ(Copy(shelf.Load<Template>("Row"), ground)->Child("label")->Layer(), 9);
    EXPECT_EQ(CopyInactive(shelf.Load<Template>("Row")->Root(), ground).Child("label")->Layer(), 9);
    EXPECT_EQ(Copy(shelf.Load<Template>("Screen"), ground)->Layer(), 8);
    shelf.texts["Scene"] =
        R"({ "children": [ { "use": "Screen", "name": "screen", "children": [ { "name": "row" } ] } ] })";
    // The row is added by the outer text and has no layer; it gets 8 from the template that its
    // parent uses.
    EXPECT_EQ(Copy(shelf.Load<Template>("Scene"))->FindPath("screen/row")->Layer(), 8);
}

TEST_F(TemplateTest, SaysWhereItIsBroken) {
    // Each text is paired with a piece that its message must contain, so the wording around it may
    // change.
    const std::pair<const char*, const char*> broken[] = {
        {"{", "line 1, column 2"},
        {"[]", "braces"},
        {R"({"name":"a","NoSuch":{}})", "a: there is no component NoSuch"},
        {R"({"name":"a","nonsense":1})", "nonsense"},
        {R"({"name":"a","layer":32})", "no layer 32"},
        {R"({"name":"a","SampleScreen":{"rows":[1,"x"]}})", "a, SampleScreen.rows: a number"},
        {R"({"name":"a","SampleScreen":{"rows":[1e99]}})", "does not fit"},
        {R"({"name":"a","SampleScreen":{"mood":"merry"}})", "merry"},
        {R"({"name":"a","SampleScreen":{"close":"nowhere"}})", "no object \"nowhere\""},
        {R"({"name":"a","SampleScreen":{"close":"."}})", "has no Knob"},
        {R"({"name":"a","Knob":{"click":"OnNothing"}})", "OnNothing"},
        {R"({"use":"itself"})", "itself"},
    };
    for (const auto& [text, reason] : broken) {
        // The text also goes onto the shelf under the name it is read by, so the last case really
        // finds itself when it follows "use".
        shelf.texts["itself"] = text;
        try {
            Template::Read("itself", text, shelf);
            // Reached only if reading did not throw, which is an error for every text in the
            // table.
            ADD_FAILURE() << text;
        } catch (const Failure& failure) {
            EXPECT_NE(std::string(failure.what()).find(reason), std::string::npos) << failure.what();
        }
    }
}

} // namespace
