#pragma once

#include "engine/scene/SceneObject.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Template;

// What is on: the present scene, the objects that outlive it, and the frame.

/// Asks for a scene: the caller runs on, the switch comes when the frame's work is done. Asking again
/// for the one that is pending changes nothing; asking for another replaces it.
void LoadScene(std::string name);
/// The scene that plays now.
const std::string& SceneName();

/// A scene on its way in while the present one plays on.
class SceneLoad {
public:
    float Progress() const { return progress; } // stands at 0.9 while the scene is ready but held back
    /// From now on the scene may take over, at the end of a frame.
    void Allow() { allowed = true; }
    bool Done() const { return done; }

private:
    friend struct Scenes;
    std::string name;
    Ref<Template> scene;
    float progress = 0;
    bool allowed = false;
    bool done = false;
};
std::shared_ptr<SceneLoad> LoadSceneInBackground(std::string name, bool allowed = true);

/// The object survives scene changes, with all below it.
void KeepAcrossScenes(SceneObject& object);
/// Behind the two below.
template <class T> T& OnlyOne(const char* name, bool kept) {
    static Ref<T> one;
    if (!one) {
        SceneObject& object = Create(name);
        if (kept)
            KeepAcrossScenes(object);
        object.SetActive(false); // so that Created may already ask for it
        one = object.Add<T>();
        object.SetActive(true);
    }
    return *one;
}
/// The one component of its class that outlives all scenes; made on first use, on an object of this name.
template <class T> T& Lasting(const char* name) {
    return OnlyOne<T>(name, true);
}

/// The one component of its class in the present scene; made on first use, on an object of this name.
template <class T> T& OfScene(const char* name) {
    return OnlyOne<T>(name, false);
}

/// The first object of this name, hidden ones included.
Ref<SceneObject> FindObject(std::string_view name);
/// As SceneObject::FindPath, from the roots on.
Ref<SceneObject> FindPath(std::string_view path);
std::vector<Ref<SceneObject>> RootObjects();
template <class T> Ref<T> FindInScenes() {
    for (const Ref<SceneObject>& root : RootObjects())
        if (Ref<T> found = root->GetBelow<T>())
            return found;
    return {};
}

/// Where scenes come from: the objects below the template's root become the scene's roots. A scene
/// that nobody knows starts empty, and is logged.
void SetSceneSource(std::function<Ref<Template>(const std::string& name)> source);

/// The parts of a frame, in order. Started hooks, frame steps, routines and late steps have their
/// places between Widgets and Draw.
enum class FramePart { Input, Widgets, Sound, Draw, End };
/// Work of the engine's own that belongs to every frame.
void AddFrameWork(FramePart part, std::function<void()> work);

/// One whole frame that lasts this long.
void RunFrame(float seconds);
/// Draws what is on, without a frame.
void DrawPicture();
/// Started hooks that wait for their turn, run now; before each received message, for example.
void RunPendingStarts();

void NotifyFocus(bool gained);
void NotifyPause(bool paused);
/// Quitting hooks, then the end of every object. The stage is empty afterwards, as at the start.
void CloseStage();
/// Asks the program to end after this frame.
void Quit();
bool QuitAsked();

} // namespace engine
