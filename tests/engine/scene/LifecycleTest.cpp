/*
 * Drives the stage through small scripted scenes and checks which component hooks run, in which
 * order, by comparing text. Witness writes each hook as a word into the shared string `record` and
 * may then run an action that the test has stored for that hook. Nothing moves by itself: hooks
 * come from inside calls such as Add, SetActive and Destroy, or from RunFrame, so the order of the
 * calls in a test is what it measures. Further tests cover timed destruction, scene changes, frame
 * work, routines, searches by path and places in the world.
 */
#include "engine/scene/Description.h"
#include "engine/scene/Stage.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

std::string record; // what happened, in order

// The first word gets no space before it and later words get one, so an expected text has single
// spaces and none at its ends: "a.created", then "|", gives "a.created |".
void Note(const std::string& what) {
    record += record.empty() ? what : " " + what;
}

/// Writes down its hooks, and does in each what the situation asks.
class Witness : public Component {
public:
    // Keyed by the words that the hooks below pass to Say, so "late" and not "LateFrame". An
    // action under another key is never found and the test simply sees no effect.
    std::map<std::string, std::function<void(Witness&)>> does;
    // No hook: it is noted only when a test hands it to CallLater or CallEvery.
    void Later() { Note(Object().Name() + ".later"); }

private:
    // The word is written before the action runs. A hook that throws, or destroys its own object,
    // is therefore still in the record, and whatever the action causes stands after it.
    void Say(const std::string& hook) {
        Note(Object().Name() + "." + hook);
        if (auto found = does.find(hook); found != does.end())
            found->second(*this);
    }
    void Created() override { Say("created"); }
    void Shown() override { Say("shown"); }
    void Started() override { Say("started"); }
    void Frame() override { Say("frame"); }
    void LateFrame() override { Say("late"); }
    void Hidden() override { Say("hidden"); }
    void Destroyed() override { Say("destroyed"); }
};
REGISTER_COMPONENT(Witness);

class StageTest : public testing::Test {
protected:
    // The record is a global that outlives each test, so words left by the one before would
    // otherwise head the next comparison.
    void SetUp() override { record.clear(); }

    // On a visible parent, Created and Shown have already run inside Add when the component is
    // handed back. An action set on the result is thus too late for the first of either, but in
    // time for Started and all that follows.
    static Witness& Make(const std::string& name, const Ref<SceneObject>& parent = {}) {
        return Create(name, parent).Add<Witness>();
    }
};

// `hooks` must equal the whole record, not a part of it. Situations clear the record themselves
// where their preparation has left words that do not matter.
struct Situation {
    const char* name;
    std::function<void()> happens;
    const char* hooks;
};

TEST_F(StageTest, HooksComeInTheirOrder) {
    // The parent is switched off before either Witness is added, so no hook has run when this
    // returns and the caller chooses the moment. It returns a Ref, which can be asked afterwards
    // whether the object still exists.
    const auto parentAndChild = [] {
        SceneObject& a = Create("a");
        a.SetActive(false);
        a.Add<Witness>();
        Create("b", a).Add<Witness>();
        return Ref<SceneObject>(a);
    };
    const Situation situations[] = {
        {"adding creates and shows inside the call, and starts with the next frame",
         [] {
             // Both hooks of the call stand before the bar. The first frame then brings Started
             // ahead of Frame, and the second brings no further Started.
             Create("a").Add<Witness>();
             Note("|");
             RunFrame(0.1f);
             RunFrame(0.1f);
         },
         "a.created a.shown | a.started a.frame a.late a.frame a.late"},
        {"nothing runs on what starts hidden, then all Created come before the first Shown",
         [&] {
             auto a = parentAndChild();
             RunFrame(0.1f);
             Note("|");
             a->SetActive(true);
             // The second call changes nothing, so the record must not show another Shown.
             a->SetActive(true);
         },
         "| a.created b.created a.shown b.shown"},
        {"hiding reaches the whole subtree, and only what was visible",
         [&] {
             auto a = parentAndChild();
             a->SetActive(true);
             record.clear();
             // With b hidden first, hiding a is news to a alone. Switching b on again below a
             // hidden parent notes nothing either; b.shown has to wait for the last line, after
             // the bar.
             a->Child("b")->SetActive(false);
             a->SetActive(false);
             a->Child("b")->SetActive(true);
             Note("|");
             a->SetActive(true);
         },
         "b.hidden a.hidden | a.shown b.shown"},
        {"copies made below a hidden object wait for it",
         [&] {
             SceneObject& hidden = Create("hidden");
             hidden.SetActive(false);
             auto a = parentAndChild();
             a->SetActive(true);
             record.clear();
             // The source is visible and running at this moment, yet its copy gets no hook,
             // because visibility comes from the new parent.
             Copy(*a, hidden);
             RunFrame(0.1f);
             record.clear(); // what the original does
             // The copies bear the same names as the originals, so the originals must be gone
             // before the part that is compared. The expected words then belong to the copies
             // alone, grouped by hook and not by object: both Started, both Frame, both LateFrame.
             Destroy(a);
             RunFrame(0.1f);
             record.clear();
             hidden.SetActive(true);
             RunFrame(0.1f);
         },
         "a.created b.created a.shown b.shown a.started b.started a.frame b.frame a.late b.late"},
        {"the component's own switch counts like its object's",
         [] {
             auto& a = Create("a").Add<Witness>();
             // Switched off before its first frame, the component has been shown and hidden but
             // not started. The frame in between leaves no word, and Started comes only with the
             // first frame that finds it on.
             a.SetEnabled(false);
             RunFrame(0.1f);
             a.SetEnabled(true);
             RunFrame(0.1f);
         },
         "a.created a.shown a.hidden a.shown a.started a.frame a.late"},
        {"destroying hides, then ends, children too",
         [&] {
             auto a = parentAndChild();
             a->SetActive(true);
             record.clear();
             Destroy(a);
             // A second Destroy of the same Ref is harmless and notes nothing. All hooks ran
             // inside the first call, since "missing" comes after them, and the Ref already tests
             // as empty before the next frame.
             Destroy(a);
             Note(a ? "still there" : "missing");
             RunFrame(0.1f);
         },
         "a.hidden b.hidden a.destroyed b.destroyed missing"},
        {"what was never shown ends in silence", [&] { Destroy(parentAndChild()); }, ""},
        {"a component that hides itself when shown is told of both",
         [] {
             auto& a = Create("a").Add<Witness>();
             // Set after Add, so the first Shown passes without the action. Switching off and on
             // brings the second one, and the Hidden it causes comes right behind it.
             a.does["shown"] = [](Witness& self) { self.Object().SetActive(false); };
             a.Object().SetActive(false);
             a.Object().SetActive(true);
         },
         "a.created a.shown a.hidden a.shown a.hidden"},
        {"what is made during a frame steps from the next, older ones first",
         [] {
             auto& a = Create("a").Add<Witness>();
             // In its first frame a makes b, which is created and shown at once but gets neither
             // Frame nor LateFrame in that frame. In the next one b.started precedes every Frame,
             // and a steps before b.
             a.does["frame"] = [](Witness& self) {
                 if (!FindObject("b"))
                     Create("b").Add<Witness>();
                 self.does.clear();
             };
             RunFrame(0.1f);
             Note("|");
             RunFrame(0.1f);
         },
         "a.created a.shown a.started a.frame b.created b.shown a.late | b.started a.frame b.frame a.late b.late"},
        {"a failure ends its own hook alone",
         [] {
             // The throw ends only this call of Frame. The other object's Frame still runs, and a
             // itself still gets its LateFrame.
             Create("a").Add<Witness>().does["frame"] = [](Witness&) { throw Failure("on purpose"); };
             Create("b").Add<Witness>();
             RunFrame(0.1f);
         },
         "a.created a.shown b.created b.shown a.started b.started a.frame b.frame a.late b.late"},
        {"a frame step may destroy its own object and finish",
         [] {
             // Hidden and Destroyed run inside Destroy, before "a.finishes". The object can still
             // be asked for its name until the hook returns, but it gets no LateFrame and no
             // second frame.
             Create("a").Add<Witness>().does["frame"] = [](Witness& self) {
                 Destroy(self.Object());
                 Note(self.Object().Name() + ".finishes");
             };
             RunFrame(0.1f);
             RunFrame(0.1f);
         },
         "a.created a.shown a.started a.frame a.hidden a.destroyed a.finishes"},
        {"a component that ends inside its first hook leaves the others alone",
         [] {
             SceneObject& a = Create("a");
             // Keeps Created back until both components are in place and the action is set;
             // otherwise it would run inside Add.
             a.SetActive(false);
             // Ending in Created means that it was never shown, so a.destroyed follows with no
             // Shown or Hidden between. The second pair of words comes from the other component,
             // which has the same name because names belong to the object.
             a.Add<Witness>().does["created"] = [](Witness& self) { Destroy(Ref<Component>(self)); };
             a.Add<Witness>();
             a.SetActive(true);
         },
         "a.created a.destroyed a.created a.shown"},
        {"a component that ends inside its Hidden hook ends once",
         [] {
             auto& a = Create("a").Add<Witness>();
             // Destroy calls Hidden, and Hidden calls Destroy on the same component. The inner
             // call must not bring a second a.destroyed.
             a.does["hidden"] = [](Witness& self) { Destroy(Ref<Component>(self)); };
             Destroy(Ref<Component>(a));
             RunFrame(0.1f);
         },
         "a.created a.shown a.hidden a.destroyed"},
        {"all are told that they are hidden, though the first destroys them there",
         [&] {
             auto a = parentAndChild();
             // Hiding a destroys the whole subtree while its components are still being told. b
             // must get its Hidden all the same, and both Destroyed hooks wait until that round is
             // over.
             a->Get<Witness>()->does["hidden"] = [](Witness& self) { Destroy(self.Object()); };
             a->SetActive(true);
             record.clear();
             a->SetActive(false);
         },
         "a.hidden b.hidden a.destroyed b.destroyed"},
        {"an object that shows itself again while it is destroyed is hidden again",
         [] {
             auto& a = Create("a").Add<Witness>();
             // The action would run at every Hidden. The second Hidden of the ending must not lead
             // to yet another Shown, or Destroy would never come to its end.
             a.does["hidden"] = [](Witness& self) { self.Object().SetActive(true); };
             Destroy(a.Object());
             Note(a.Object().Visible() ? "visible" : "gone");
             RunFrame(0.1f);
         },
         "a.created a.shown a.hidden a.shown a.hidden a.destroyed gone"},
        {"a Destroyed hook may end a neighbour and take another away",
         [] {
             SceneObject& parent = Create("parent");
             for (const char* name : {"a", "b", "c", "d"})
                 Make(name, parent);
             // While the children are being ended, a ends b, which was next, and moves c to the
             // root. c is no longer below something that ends, so it is shown again and survives
             // as the one root object; d, behind both, must not be skipped.
             parent.Child("a")->Get<Witness>()->does["destroyed"] = [](Witness& self) {
                 Destroy(self.Object().Parent()->Child("b"));
                 self.Object().Parent()->Child("c")->SetParent(nullptr);
             };
             record.clear();
             Destroy(parent);
             Note(std::to_string(RootObjects().size()));
         },
         "a.hidden b.hidden c.hidden d.hidden a.destroyed b.destroyed c.shown d.destroyed 1"},
        {"what is added to an object after its end goes with it",
         [] {
             SceneObject& a = Create("a");
             Destroy(a);
             // The new component gets no hooks at all, and its delayed call, due at once, does not
             // come in either frame.
             a.Add<Witness>().CallLater(&Witness::Later, 0);
             RunFrame(0.1f);
             RunFrame(0.1f);
         },
         ""},
        {"what is put under an ended object ends too, in place of standing at the scene's root",
         [] {
             Ref<SceneObject> a = Create("a"), moved = Create("moved");
             // Taken before Destroy, because the Ref is empty afterwards and could no longer lead
             // to the object.
             SceneObject& ended = *a;
             Destroy(a);
             // No word of this Witness appears: a child made under an ended object is never
             // created in the sense of the hooks. The 0 shows that neither it nor `moved` has
             // stayed at the root.
             Create("child", ended).Add<Witness>();
             moved->Attach(ended);
             Note(std::to_string(RootObjects().size()));
             RunFrame(0.1f);
         },
         "0"},
        {"moving under a hidden parent hides",
         [] {
             auto& a = Create("a").Add<Witness>();
             SceneObject& hidden = Create("hidden");
             hidden.SetActive(false);
             a.Object().SetParent(hidden);
         },
         "a.created a.shown a.hidden"},
        {"delayed calls go on while hidden, catch up, and end with the component",
         [] {
             auto& a = Create("a").Add<Witness>();
             a.Object().SetActive(false);
             record.clear();
             // Due at once and then every 0.1 s. The short frame brings one call, while the single
             // frame of 0.25 s brings two, so calls missed within a frame are made up for.
             a.CallEvery(&Witness::Later, 0, 0.1f);
             RunFrame(0.05f);
             Note("|");
             RunFrame(0.25f);
             a.CancelCalls(&Witness::Later);
             RunFrame(0.3f);
             a.CallLater(&Witness::Later, 0.1f);
             // The pending call is dropped with its component. There is no a.hidden, since the
             // object was hidden before the record was cleared.
             Destroy(a.Object());
             RunFrame(0.3f);
         },
         "a.later | a.later a.later a.destroyed"},
    };
    for (const Situation& situation : situations) {
        record.clear();
        situation.happens();
        // Compared before the stage is closed, so whatever closing still notes cannot spoil the
        // result; the next round clears it. Closing gives each situation an empty stage, which
        // matters because they reuse the same names.
        EXPECT_EQ(record, situation.hooks) << situation.name;
        CloseStage();
    }
}

TEST_F(StageTest, TimedDestructionKeepsItsWord) {
    Ref<SceneObject> parent = Create("parent"), later = Create("later", parent), safe = Create("safe", parent);
    Destroy(later, 0.2f);
    // Unlike Destroy with a delay, this takes the object out of its parent at once and leaves it
    // visible for the time given. At 0.1 s both still exist; at 0.25 s, past 0.2, both are gone.
    SafeDestroy(safe, 0.2f);
    EXPECT_EQ(parent->ChildCount(), 1) << "one is detached at once";
    EXPECT_TRUE(safe->Visible());
    RunFrame(0.1f);
    EXPECT_TRUE(later && safe);
    RunFrame(0.15f);
    EXPECT_FALSE(later || safe);

    parent->SetActive(false);
    Ref<SceneObject> hidden = Create("hidden", parent);
    // Detached from its hidden parent, the object would be free to appear. It must stay hidden
    // although it still exists.
    SafeDestroy(hidden, 0.2f);
    EXPECT_TRUE(hidden && !hidden->Visible()) << "it does not appear for its last moments";

    Ref<SceneObject> now = Create("now");
    DestroyNow(now);
    // Using an emptied Ref throws a Failure instead of touching what is gone.
    EXPECT_THROW(now->Name(), Failure);
}

TEST_F(StageTest, SceneChangesAreRequests) {
    auto& a = Make("a");
    Make("kept").Object();
    KeepAcrossScenes(*FindObject("kept"));
    // LoadScene only leaves a request: the hook goes on, the rest of the frame runs, and a ends
    // after the last LateFrame. Of two requests in one frame the later one wins, so the scene is
    // "second".
    a.does["frame"] = [](Witness& self) {
        LoadScene("first");
        LoadScene("second");
        Note(self.Object().Name() + ".goes on");
    };
    record.clear();
    RunFrame(0.1f);
    EXPECT_EQ(record, "a.started kept.started a.frame a.goes on kept.frame a.late kept.late a.hidden a.destroyed");
    EXPECT_EQ(SceneName(), "second");
    EXPECT_TRUE(FindObject("kept") && !FindObject("a"));

    // With false the finished scene is held back. Progress stands at 0.9 however many frames pass,
    // and the change comes in the frame after Allow.
    auto held = LoadSceneInBackground("third", false);
    for (int i = 0; i < 3; ++i)
        RunFrame(0.1f);
    EXPECT_EQ(SceneName(), "second");
    EXPECT_FLOAT_EQ(held->Progress(), 0.9f);
    held->Allow();
    RunFrame(0.1f);
    EXPECT_TRUE(held->Done() && SceneName() == "third");
}

TEST_F(StageTest, WhatLastHooksMakeEndsWithTheScene) {
    // A chain of late arrivals: hiding a makes b, and destroying b makes c. All of them belong to
    // the scene that is ending, so none may turn up in the next.
    Make("a").does["hidden"] = [](Witness&) { Make("b").does["destroyed"] = [](Witness&) { Create("c"); }; };
    LoadScene("next");
    RunFrame(0.1f);
    EXPECT_TRUE(RootObjects().empty());
}

/// A service that asks for itself while it is made.
class Service : public Component {
    // Asks for the service while the service is still being made. The lookup must find this very
    // object; a second one would note "made" again, and its hook would ask once more.
    void Created() override {
        Note("made");
        OfScene<Service>("service").asked = true;
    }

public:
    bool asked = false;
};

TEST_F(StageTest, AServiceMayAskForItselfWhileItIsMade) {
    EXPECT_TRUE(OfScene<Service>("service").asked);
    EXPECT_EQ(record, "made");
}

TEST_F(StageTest, FrameWorkMayAddFrameWork) {
    const auto runs = std::make_shared<int>(0); // which outlives the test, as frame work does
    // Frame work stays and runs in every frame. The first run adds 100 more, which wait: the first
    // frame counts 1, the second 1 + 100 more, together 102.
    AddFrameWork(FramePart::End, [runs, kept = std::string(100, 'a')] {
        if ((*runs)++ == 0)
            for (int i = 0; i < 100; ++i)
                AddFrameWork(FramePart::End, [runs] { ++*runs; });
        // Reads its capture after 100 additions from within the call. The work must still be
        // intact then, even if the list that holds it had to grow.
        EXPECT_EQ(kept.size(), 100u);
    });
    RunFrame(0.1f);
    EXPECT_EQ(*runs, 1) << "the new work's turn comes with the next frame";
    RunFrame(0.1f);
    EXPECT_EQ(*runs, 102);
}

/// Timed work of every kind.
class Worker : public Component {
public:
    // The first number is noted before the first wait, and each wait separates two words: Count(2)
    // gives "2", then "1", then "zero".
    Routine Count(int from) {
        for (; from > 0; --from) {
            Note(std::to_string(from));
            co_await Seconds(0.1);
        }
        Note("zero");
    }
    // Passes through each way of waiting in turn: a nested routine, one that fails and whose
    // Failure arrives at the co_await, the end of the frame, and a condition that the test fulfils
    // from outside.
    Routine Outer() {
        co_await Count(1);
        try {
            co_await Fails();
        } catch (const Failure& failure) {
            Note(failure.what());
        }
        co_await EndOfFrame();
        Note("end");
        co_await Until([this] { return ready; });
        Note("ready");
    }
    // Waits first, so that the Failure is thrown when the routine is resumed and not while it is
    // being called.
    Routine Fails() {
        co_await NextFrame();
        throw Failure("caught");
    }
    Routine ReplacesItself(int left) {
        co_await NextFrame();
        Note("step" + std::to_string(left));
        // Stopping the routine that is just running does not cut it off here. It goes on to its
        // next co_await and is not resumed from there, hence "finishes" but not "never".
        running.Stop();
        if (left > 0)
            running = Run(ReplacesItself(left - 1));
        Note("finishes");
        co_await NextFrame();
        Note("never");
    }
    // The Ref is taken by value because the routine outlives the call that starts it; a reference
    // to the caller's temporary would be dead after the first wait.
    Routine Awaits(Ref<Worker> other) {
        try {
            co_await other->Count(5);
        } catch (const Failure&) {
            Note("missed");
        }
        co_await Seconds(0.1);
        Note("goes on");
    }
    bool ready = false;
    RunningRoutine running;
};
// A view does not own its characters, which may be gone when the routine resumes, so it is refused
// as something to keep while a string is accepted.
static_assert(!KeptByRoutine<std::string_view> && KeptByRoutine<std::string>);

TEST_F(StageTest, RoutinesThatAreAwaitedEndWithTheirOwnComponent) {
    auto& worker = Create("worker").Add<Worker>();
    Ref<SceneObject> others[] = {Create("hidden"), Create("destroyed")};
    for (const Ref<SceneObject>& other : others)
        worker.Run(worker.Awaits(other->Add<Worker>()));
    // Run by `worker`, but its body belongs to another component. When that one is destroyed the
    // count stops, though its starter lives on.
    worker.Run(Create("started elsewhere").Add<Worker>().Count(5));
    others[0]->SetActive(false);
    Destroy(others[1]);
    Destroy(FindObject("started elsewhere"));
    record.clear();
    RunFrame(0.11f);
    // The 4 comes from the hidden object, whose count was started by `worker` and so goes on.
    // "missed" comes from the destroyed one, whose end reaches the waiting routine as a Failure.
    EXPECT_EQ(record, "4 missed") << "hiding ends only what the hidden component has started";
    RunFrame(0.11f);
    EXPECT_EQ(record, "4 missed 3 goes on");
}

TEST_F(StageTest, RoutinesWaitNestStopAndReplaceThemselves) {
    auto& worker = Create("worker").Add<Worker>();
    worker.Run(worker.Count(2));
    EXPECT_EQ(record, "2") << "the first stretch runs inside the call";
    RunFrame(0.05f);
    // 0.05 + 0.06 makes 0.11 s, just past the wait of 0.1 s, so "1" comes in this frame and not in
    // the one before.
    RunFrame(0.06f);
    RunFrame(0.11f);
    EXPECT_EQ(record, "2 1 zero");

    record.clear();
    RunningRoutine outer = worker.Run(worker.Outer());
    for (int i = 0; i < 5; ++i)
        RunFrame(0.11f);
    EXPECT_EQ(record, "1 zero caught end");
    EXPECT_TRUE(outer);
    worker.ready = true;
    RunFrame(0.1f);
    EXPECT_EQ(record, "1 zero caught end ready");
    EXPECT_FALSE(outer);

    record.clear();
    // The handle is stored before the routine first resumes, because its body begins with a wait.
    // The Stop inside thus meets the routine's own handle.
    worker.running = worker.Run(worker.ReplacesItself(1));
    for (int i = 0; i < 5; ++i)
        RunFrame(0.1f);
    EXPECT_EQ(record, "step1 finishes step0 finishes");

    record.clear();
    RunningRoutine counting = worker.Run(worker.Count(5));
    worker.SetEnabled(false);
    RunFrame(0.11f);
    EXPECT_EQ(record, "5 4") << "switching the component off ends no routine";
    worker.Object().SetActive(false);
    EXPECT_FALSE(counting);
    // Not even the first stretch runs: the record stays at "5 4" with no "3".
    EXPECT_FALSE(worker.Run(worker.Count(3))) << "nothing starts on a hidden object";
    worker.Object().SetActive(true);
    RunFrame(0.2f);
    EXPECT_EQ(record, "5 4") << "and nothing comes back";
}

TEST_F(StageTest, TreesAreSearchedInOrder) {
    SceneObject& root = Create("root");
    SceneObject& a = Create("a", root);
    SceneObject& b = Create("b", root);
    // Switched off, and still found below: searches do not pass over inactive objects.
    Create("leaf", a).SetActive(false);
    Ref<SceneObject> leaf = Create("leaf", b);
    EXPECT_EQ(root.Find("leaf")->Parent(), Ref<SceneObject>(a));
    EXPECT_EQ(FindPath("root/b/leaf"), leaf);
    EXPECT_EQ(FindPath("**/b/leaf"), leaf);
    EXPECT_EQ(FindPath("root/**/leaf")->Path(), "root/a/leaf");
    EXPECT_FALSE(FindPath("root/leaf") || FindPath(""));
    // Makes b the first child, so that the same search now meets the leaf of b before the leaf of
    // a.
    b.SetIndex(0);
    EXPECT_EQ(root.Find("leaf"), leaf);
    // The leaf lies below root, so this would close a ring; it is refused with a Failure.
    EXPECT_THROW(root.SetParent(leaf), Failure);

    // Detaching and ending act at once, so a loop over the first child ends.
    while (root.ChildCount())
        Destroy(root.Child(0));
    EXPECT_FALSE(leaf);
}

TEST_F(StageTest, PlacesFollowTheirParents) {
    SceneObject& parent = Create("parent");
    SceneObject& child = Create("child", parent);
    parent.SetAngles({0, 90, 0}); // faces right
    parent.SetPosition({1, 0, 0});
    parent.SetScale(2);
    child.SetPosition({0, 0, 3});
    // The child's 3 along z is scaled by 2 to 6, turned by 90 degrees about y onto x, and moved by
    // the parent's 1: 7, 0, 0.
    EXPECT_LT(glm::distance(child.WorldPosition(), Vec3(7, 0, 0)), 1e-5f);
    EXPECT_LT(glm::distance(parent.Forward(), Vec3(1, 0, 0)), 1e-5f);
    // With true the object keeps its place in the world, so what it had from its parent goes into
    // its own values: position 7, scale 2, angle 90.
    child.SetParent(nullptr, true);
    EXPECT_LT(glm::distance(child.Position(), Vec3(7, 0, 0)), 1e-5f);
    EXPECT_LT(glm::distance(child.Scale(), Vec3(2)), 1e-5f);
    EXPECT_NEAR(child.Angles().y, 90, 1e-3f);
}

} // namespace
