#pragma once

#include "engine/scene/Component.h"
#include "engine/space/ClipState.h"

#include <deque>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// Plays the named clips of an object and all below it. Missing names do nothing. Switched off, it
/// keeps the pose.
class ClipPlayer : public Component {
public:
    /// Under the clip's own name when none is given; takes the place of one with the same name.
    void Add(const Ref<Clip>& clip, std::string name = {});
    bool Has(std::string_view name) const { return clips.Has(name); }
    std::vector<std::string> Names() const { return clips.Names(); } // in order
    int Count() const { return clips.Count(); }

    /// The clip that calls without a name mean; empty for none.
    const std::string& Current() const { return current; }
    void SetCurrent(std::string name) { current = std::move(name); }

    /// Missing when there is no such clip.
    Ref<ClipState> State(std::string_view name) const { return clips.Find(name); }
    Ref<ClipState> State() const { return State(current); }
    float Length(std::string_view name) const; // 0 when missing
    float Length() const { return Length(current); }

    /// Plays it alone. One that plays already goes on as it is; one that has ended starts over, from its
    /// end at a negative speed. False when there is no such clip.
    bool Play(std::string_view name);
    bool Play() { return Play(current); }
    /// Moves into it from whatever plays.
    bool CrossFade(std::string_view name, float seconds = 0.3f);
    /// Brings it to full weight over the others, which go on below.
    bool Blend(std::string_view name, float seconds = 0.3f);

    /// Ends and rewinds; the pose stays.
    void Stop();
    void Stop(std::string_view name);
    void Rewind();
    void Rewind(std::string_view name);
    bool Playing() const; // any
    bool Playing(std::string_view name) const;

    /// Poses the objects by the enabled clips, now.
    void Sample();
    /// Shows one moment of a clip without playing it: 0 is its start, 1 its end.
    void Show(std::string_view name, float normalisedTime);

    static void Describe(Description& d);

private:
    /// One value of one object that any of the clips moves.
    struct Target {
        Ref<SceneObject> object;
        const ClipValue* value;
        std::string name;
        Vec4 pose{0};
        bool posed = false;
    };

    void Shown() override;
    void LateFrame() override;

    void Begin(ClipState& state);
    void End(ClipState& state);
    bool Fade(std::string_view name, float seconds, bool replaces);
    float Share(const ClipState& state) const;
    const std::vector<ClipState*>& InPose() const;
    std::vector<ClipState*> Layers() const;
    void Advance(ClipState& state, std::vector<std::string>& calls);
    void Call(const std::string& operation);
    void FindTargets(ClipState& state);
    bool Finds(const ClipState& state) const;

    ClipStates clips;
    std::string current;
    mutable std::vector<ClipState*> inPose; // a few of a hundred, as long as nothing begins or ends
    mutable bool poseKnown = false;
    bool automatic = false;     // plays the current clip from its start each time it is shown
    std::deque<Target> targets; // keeps its places while hooks make others play
};

} // namespace engine
