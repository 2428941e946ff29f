/*
 * Runs the frame and changes scenes, on state kept in statics: the roots, the present and the
 * pending scene, timed ends and the work of each frame part. LoadScene and a delayed Destroy only
 * note what is wanted; RunFrame carries it out at a fixed point of its order, with the scene
 * switch as the last step. CloseStage ends the objects and clears the pending scene and the timed
 * ends, while the scene source and the added frame work stay for the next run.
 */
#include "engine/scene/Stage.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/scene/Calls.h"
#include "engine/scene/Copier.h"
#include "engine/scene/Hooks.h"
#include "engine/scene/Routines.h"
#include "engine/scene/Template.h"

#include <deque>

namespace engine {

std::vector<SceneObject*>& Roots() {
    static std::vector<SceneObject*> roots;
    return roots;
}

/// The present scene and the one on its way.
struct Scenes {
    std::string present;
    std::shared_ptr<SceneLoad> next;
    std::function<Ref<Template>(const std::string&)> source;

    std::shared_ptr<SceneLoad> Ask(std::string name, bool allowed);
    void Prepare();
    void Switch();
    static void EndRoots(bool keptToo);
};

namespace {

Scenes& Now() {
    static Scenes scenes;
    return scenes;
}

struct TimedEnd {
    Ref<SceneObject> object;
    double due;
};
std::vector<TimedEnd>& TimedEnds() {
    static std::vector<TimedEnd> ends;
    return ends;
}

std::deque<std::function<void()>>& Work(FramePart part) { // what runs stays where it is while others are added
    // Sized by End, which therefore has to stay the last of the enum.
    static std::deque<std::function<void()>> work[int(FramePart::End) + 1];
    return work[int(part)];
}

bool quitAsked = false;

void RunWork(FramePart part) {
    // The count is taken once, so work that is added by running work waits for the next pass.
    // Nothing leaves the queue: an entry runs again in every later frame.
    for (size_t i = 0, count = Work(part).size(); i < count; ++i)
        Guard("the frame", Work(part)[i]);
}

void EndWhatIsDue() {
    for (size_t i = 0; i < TimedEnds().size(); ++i)
        if (TimedEnds()[i].due <= GameTime())
            Destroy(TimedEnds()[i].object);
    // An entry goes when its reference has become empty, not when its time has come. That also
    // drops objects that ended in another way before they were due.
    std::erase_if(TimedEnds(), [](const TimedEnd& end) { return !end.object; });
}

} // namespace

std::shared_ptr<SceneLoad> Scenes::Ask(std::string name, bool allowed) {
    if (!next || next->name != name) {
        next = std::make_shared<SceneLoad>();
        next->name = std::move(name);
    }
    // Permission can be added but not taken back: after LoadSceneInBackground("A", false),
    // LoadScene("A") finds the same load and releases it.
    next->allowed |= allowed;
    return next;
}

void Scenes::Prepare() {
    if (next->progress > 0)
        return;
    // Set before the source is asked, so a scene that could not be made is not tried again at each
    // frame's end while it is held back.
    next->progress = 0.9f;
    Guard(next->name, [&] { next->scene = source ? source(next->name) : nullptr; });
    if (!next->scene)
        Log("there is no scene " + next->name + "; it starts empty");
}

void Scenes::Switch() {
    if (!next)
        return;
    // Comes before the test for permission: a scene held back is made ready all the same and waits
    // at 0.9.
    Prepare();
    if (!next->allowed)
        return;
    const auto load = std::exchange(next, nullptr); // its first hooks may ask for another
    EndRoots(false);
    Hooks::Free();
    present = load->name;
    if (load->scene)
        Copier::EnterScene(load->scene->Root());
    load->progress = 1;
    load->done = true;
}

/// With what their last hooks make: it belongs to the old scene too.
void Scenes::EndRoots(bool keptToo) {
    constexpr int MostRounds = 100; // something may make itself again and again
    for (int round = 0; round < MostRounds; ++round) {
        // A copy, as the roots change while objects end. The next round takes up what the last
        // hooks have made meanwhile.
        std::vector<SceneObject*> ending = Roots();
        if (!keptToo)
            std::erase_if(ending, [](const SceneObject* root) { return root->kept; });
        if (ending.empty())
            return;
        if (keptToo)
            std::ranges::reverse(ending); // services were made before what uses them
        for (SceneObject* root : ending)
            Hooks::End(*root);
    }
    Log("objects that are made again whenever they end have outlived their scene");
}

void LoadScene(std::string name) {
    Now().Ask(std::move(name), true);
}

std::shared_ptr<SceneLoad> LoadSceneInBackground(std::string name, bool allowed) {
    return Now().Ask(std::move(name), allowed);
}

const std::string& SceneName() {
    return Now().present;
}

void SetSceneSource(std::function<Ref<Template>(const std::string& name)> source) {
    Now().source = std::move(source);
}

void KeepAcrossScenes(SceneObject& object) {
    // EndRoots looks at the mark of roots alone; further down in a tree it would have no effect.
    object.SetParent(nullptr, true);
    object.kept = true;
}

Ref<SceneObject> FindObject(std::string_view name) {
    for (SceneObject* root : Roots())
        if (Ref<SceneObject> found = root->Find(name))
            return found;
    return {};
}

Ref<SceneObject> FindPath(std::string_view path) {
    return path.empty() ? nullptr : FindAmong(Roots(), path);
}

std::vector<Ref<SceneObject>> RootObjects() {
    return {Roots().begin(), Roots().end()};
}

void Destroy(const Ref<SceneObject>& object, float seconds) {
    // Counted in game time: asked at 10 with 0.5 seconds, the object ends in the first frame whose
    // clock has reached 10.5.
    if (object)
        TimedEnds().push_back({object, GameTime() + seconds});
}

void SafeDestroy(const Ref<SceneObject>& object, float seconds) {
    if (!object)
        return;
    if (seconds <= 0)
        return Destroy(object);
    if (!object->Visible()) // without its hidden parent it would appear
        object->SetActive(false);
    // As a root it lives out its delay even if its former parent ends first.
    object->SetParent(nullptr, true);
    Destroy(object, seconds);
}

void AddFrameWork(FramePart part, std::function<void()> work) {
    Work(part).push_back(std::move(work));
}

void RunPendingStarts() {
    Hooks::RunStarts();
}

void DrawPicture() {
    RunWork(FramePart::Draw);
}

void RunFrame(float seconds) {
    AdvanceFrameClock(seconds);
    RunWork(FramePart::Input);
    RunWork(FramePart::Widgets);
    Hooks::RunStarts();
    Hooks::RunFrames();
    Routines::Pass(false);
    Calls::Pass();
    EndWhatIsDue();
    Hooks::RunLateFrames();
    Routines::Pass(true);
    RunWork(FramePart::Sound);
    DrawPicture();
    RunWork(FramePart::End);
    Hooks::Free();
    // Last, so all steps of a frame see the same scene; the new one has its first RunFrames in the
    // next frame.
    Now().Switch();
}

void NotifyFocus(bool gained) {
    Hooks::ForAllCreated([gained](Component& component) { component.FocusChanged(gained); });
}

void NotifyPause(bool paused) {
    Hooks::ForAllCreated([paused](Component& component) { component.Paused(paused); });
}

void CloseStage() {
    // Before anything ends, so these hooks still find the other objects in place.
    Hooks::ForAllCreated([](Component& component) { component.Quitting(); });
    Scenes::EndRoots(true);
    Hooks::Free();
    Hooks::Free(); // what destructors destroyed in their turn
    // Cleared after the objects have ended, so what their last hooks scheduled goes too.
    Calls::Clear();
    Routines::Clear();
    TimedEnds().clear();
    ForgetFailures();
    Now().next = nullptr;
    Now().present.clear();
    quitAsked = false;
}

void Quit() {
    quitAsked = true;
}

bool QuitAsked() {
    return quitAsked;
}

} // namespace engine
