#pragma once

#include "engine/scene/Component.h"
#include "engine/space/Clip.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// How one clip of a player stands. Every value may be written at any time.
class ClipState : public Tracked {
public:
    const std::string& Name() const { return name; }
    const engine::Clip& Clip() const { return *clip; }
    float Length() const { return clip ? clip->length : 0; } // 0 once the clip is gone

    double time = 0; // seconds; runs on past the end, except when it plays once
    float speed = 1; // negative plays backward
    engine::Clip::Wrap wrap = engine::Clip::Once;
    bool enabled = false; // takes part in the pose
    float weight = 1;     // over what was played before it

    /// Time in lengths of the clip: 1 is its end.
    float NormalisedTime() const;
    void SetNormalisedTime(float time) { this->time = double(time) * Length(); }

private:
    friend class ClipPlayer;
    std::string name;
    Ref<engine::Clip> clip;
    std::shared_ptr<engine::Clip> own; // one that came with a template
    float weightPerSecond = 0;
    bool replaces = false; // ends the others when it has its full weight
    int turn = 0;          // the later played lies over the earlier
    int playedIn = -1;     // the frame; its time runs from the next
};

/// Plays the named clips of an object tree. Missing names do nothing. Switched off, it keeps the pose.
class ClipPlayer : public Component {
public:
    /// Under the clip's own name when none is given; takes the place of one with the same name.
    void Add(const Ref<Clip>& clip, std::string name = {});
    bool Has(std::string_view name) const;
    std::vector<std::string> Names() const; // in order
    int Count() const { return int(states.size()); }

    /// The default clip: what the calls without a name mean. Setting a name that is missing sets none.
    std::string Current() const;
    void SetCurrent(std::string_view name);

    /// Missing when there is no such clip.
    Ref<ClipState> State(std::string_view name) const;
    Ref<ClipState> State() const;
    float Length(std::string_view name) const; // 0 when missing
    float Length() const;

    /// Plays it alone. One that plays already goes on as it is; one that has ended starts over, from its
    /// end at a negative speed. False when there is no such clip.
    bool Play(std::string_view name);
    bool Play();
    /// Moves into it from whatever plays.
    bool CrossFade(std::string_view name, float seconds = 0.3f);
    /// Brings one clip to full weight over the others, which go on.
    bool Blend(std::string_view name, float seconds = 0.3f);

    void Stop(); // all, and rewinds them
    void Stop(std::string_view name);
    void Rewind();
    void Rewind(std::string_view name);
    bool Playing() const; // any
    bool Playing(std::string_view name) const;

    /// Poses the objects by the enabled clips, now.
    void Sample();
    /// Shows one moment of a clip without playing it: 0 its start, 1 its end.
    void Show(std::string_view name, float normalisedTime);

    static void Describe(Description<ClipPlayer>& d);

private:
    void Shown() override;
    void LateFrame() override;
    void CopyState(const Component& from) override;

    struct Binding;
    std::vector<std::unique_ptr<ClipState>> states;
    std::string current;
    bool automatic = false; // plays the default clip from its start each time it is shown
    int turns = 0;
};

} // namespace engine
