/*
 * Steps the enabled clip states each frame, mixes their curves layer by layer into shared targets,
 * and writes the result to the objects. Play, CrossFade and Blend lead to Begin, which poses at
 * once; End takes a state out of the pose. LateFrame advances time, ends what is fully covered,
 * samples, retires finished clips and makes the event calls last. InPose is cached, so code that
 * changes which states are enabled or resting must clear poseKnown.
 */
#include "engine/space/ClipPlayer.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/scene/Template.h"
#include "engine/space/ClipValue.h"

namespace engine {

namespace {

bool Ends(const ClipState& state) {
    return state.wrap == Clip::Once || state.wrap == Clip::Hold;
}

// Speed 0 counts as forward. Loop and PingPong have no end here.
bool AtEnd(const ClipState& state) {
    return Ends(state) && (state.speed < 0 ? state.time <= 0 : state.time >= state.Length());
}

/// Where in the clip a running time lies.
float Moment(const ClipState& state) {
    // With length 2, a PingPong time of 3 lies at 1 on the way back, and a Loop time of -0.5 lies
    // at 1.5. A clip without length stays at 0, which avoids dividing by a zero period.
    const double length = state.Length();
    if (Ends(state) || !(length > 0))
        return float(std::clamp(state.time, 0., length));
    const double period = state.wrap == Clip::PingPong ? 2 * length : length;
    const double time = state.time - std::floor(state.time / period) * period;
    return float(time > length ? period - time : time);
}

/// Whether something at a moment of the clip comes while its time runs from `from` (left out) to `to`.
bool Passes(const ClipState& state, double at, double from, double to) {
    const double length = std::max<double>(state.Length(), 1e-6);
    // The huge period lets a moment of an ending clip come just once.
    const double period = state.wrap == Clip::PingPong ? 2 * length : state.wrap == Clip::Loop ? length : 1e12;
    // Counts the periods completed since the moment. In a loop of length 1, a moment at 0.25 comes
    // between 0.9 and 1.3, as floor(1.05) exceeds floor(0.65).
    const auto comes = [&](double at) {
        return from <= to ? std::floor((to - at) / period) > std::floor((from - at) / period)
                          : std::ceil((from - at) / period) > std::ceil((to - at) / period);
    };
    // PingPong meets a moment again on its way back: with length 2, one at 0.5 also comes at 3.5,
    // which is -0.5 plus the period of 4.
    return comes(at) || (state.wrap == Clip::PingPong && comes(-at));
}

/// For operations that are called without a value, which need nothing read.
struct NoAssets : AssetSource {
    Asset* Find(std::string_view, std::string_view, Reader) override { return nullptr; }
};

void NameObjects(SceneObject& object, std::unordered_map<std::string_view, SceneObject*>& byName) {
    // The first object of a name wins, parents before their children.
    byName.emplace(object.Name(), &object);
    for (int i = 0; i < object.ChildCount(); ++i)
        NameObjects(*object.Child(i), byName);
}

} // namespace

DESCRIBE(ClipPlayer, Component, clips, current, automatic);
void ClipPlayer::Add(const Ref<Clip>& clip, std::string name) {
    if (!clip)
        return;
    clips.Add(name.empty() ? clip->AssetName() : std::move(name), clip);
    // Replacing a clip destroys its state, and the cached list may still point to it.
    poseKnown = false;
}

float ClipPlayer::Length(std::string_view name) const {
    const ClipState* state = clips.Find(name);
    return state ? state->Length() : 0;
}

// Starting and ending

void ClipPlayer::Begin(ClipState& state) {
    // A running clip is left alone, even a Hold clip at its end; a Once clip that has reached its
    // end starts over.
    if (state.enabled && !(state.wrap == Clip::Once && AtEnd(state)))
        return;
    if (AtEnd(state))
        state.time = state.speed < 0 ? state.Length() : 0;
    state.enabled = state.fresh = true;
    state.rests = poseKnown = false;
    state.playedIn = FrameNumber();
    // Moves are indices into targets, so clearing the targets must clear the moves of every state.
    // Sample then looks the objects up again, which also gives a curve whose object was missing
    // another chance.
    if (!Finds(state)) {
        targets.clear();
        for (const auto& each : clips)
            each->moves.clear();
    }
    Sample();
}

void ClipPlayer::End(ClipState& state) {
    // A time written on a stopped state survives, and Begin starts from there unless it lies at
    // the end.
    if (state.enabled)
        state.time = 0;
    if (state.enabled || state.rests)
        poseKnown = false;
    state.enabled = state.rests = state.replaces = false;
    state.weightPerSecond = 0;
    state.weight = 1;
}

bool ClipPlayer::Play(std::string_view name) {
    ClipState* played = clips.Find(name);
    if (!played)
        return false;
    // The others end before Begin samples, so this clip alone makes the pose.
    for (const auto& state : clips)
        if (state.get() != played)
            End(*state);
    played->weight = 1;
    played->weightPerSecond = 0;
    Begin(*played);
    return true;
}

bool ClipPlayer::CrossFade(std::string_view name, float seconds) {
    // With nothing to fade from, or no positive duration, the clip plays at full weight at once.
    return Layers().empty() || !(seconds > 0) ? Play(name) : Fade(name, seconds, true);
}

bool ClipPlayer::Blend(std::string_view name, float seconds) {
    // The minimum keeps Fade from dividing by zero.
    return Fade(name, std::max(seconds, 0.001f), false);
}

/// Puts a clip over the others with the weight that it has in the pose already, and lets it grow.
bool ClipPlayer::Fade(std::string_view name, float seconds, bool replaces) {
    ClipState* state = clips.Find(name);
    if (!state)
        return false;
    const std::vector<ClipState*> layers = Layers();
    // Share must be read before the turn changes. If the clip lies under another of weight 0.25,
    // it shows at 0.75; it moves to the top with that weight, so the pose does not jump, and a
    // fade of 0.3 seconds is full after 0.075.
    state->weight = layers.empty() ? 1 : Share(*state);
    state->weightPerSecond = 1 / seconds;
    state->replaces = replaces;
    // The layers are sorted by turn, so the last has the highest.
    state->turn = layers.empty() ? 0 : layers.back()->turn + 1;
    Begin(*state);
    return true;
}

float ClipPlayer::Share(const ClipState& wanted) const {
    const std::vector<ClipState*> layers = Layers();
    float share = 0;
    // The lowest layer counts as 1 whatever its weight, and each one above it leaves 1 minus its
    // own weight.
    for (const ClipState* state : layers)
        if (state == &wanted)
            share = state == layers.front() ? 1 : state->weight;
        else
            share *= 1 - state->weight;
    return share;
}

void ClipPlayer::Stop() {
    for (const auto& state : clips)
        End(*state);
    // End resets the time of enabled states only; this rewinds the rest.
    Rewind();
}

void ClipPlayer::Stop(std::string_view name) {
    if (ClipState* state = clips.Find(name))
        End(*state);
    Rewind(name);
}

void ClipPlayer::Rewind() {
    for (const auto& state : clips)
        state->time = 0;
}

void ClipPlayer::Rewind(std::string_view name) {
    if (ClipState* state = clips.Find(name))
        state->time = 0;
}

bool ClipPlayer::Playing() const {
    return std::any_of(clips.begin(), clips.end(), [](const auto& state) { return state->enabled; });
}

bool ClipPlayer::Playing(std::string_view name) const {
    const ClipState* state = clips.Find(name);
    return state && state->enabled;
}

void ClipPlayer::Show(std::string_view name, float normalisedTime) {
    ClipState* state = clips.Find(name);
    if (!state)
        return;
    // Must come before the time is set, because it rewinds. It also leaves the shown clip as the
    // only one in the pose.
    Stop();
    state->SetNormalisedTime(normalisedTime);
    state->enabled = true;
    poseKnown = false;
    Sample();
    // Enabled just for the one Sample, so time does not run on from here.
    state->enabled = poseKnown = false;
}

// The frame

void ClipPlayer::Shown() {
    if (!automatic)
        return;
    Stop();
    Play();
}

void ClipPlayer::LateFrame() {
    // A copy, since Sample and its hooks can rebuild the cached list.
    const std::vector<ClipState*> shown = InPose();
    if (std::ranges::none_of(shown, &ClipState::enabled))
        return;
    std::vector<std::string> calls;
    for (ClipState* state : shown)
        if (state->enabled)
            Advance(*state, calls);
    // A replacing clip at full weight ends those below before sampling. Values that only they
    // moved keep what was last set.
    for (const ClipState* state : shown)
        if (state->enabled && state->replaces && state->weight >= 1)
            for (ClipState* other : shown)
                if (other->turn < state->turn)
                    End(*other);
    Sample(); // whose hooks may change the clips
    // A clip played in this frame is spared, so it is not retired before it has had a step. The
    // others go from enabled to resting, which keeps them in the pose, so the cached list stays
    // right.
    for (ClipState* state : InPose())
        if (state->enabled && state->wrap == Clip::Once && state->playedIn != FrameNumber() && AtEnd(*state)) {
            state->enabled = false;
            state->rests = true;
        }
    // The calls come last because they may change the clips or end this component, hence the check
    // before each one.
    for (const std::string& operation : calls)
        if (Alive())
            Call(operation);
}

void ClipPlayer::Advance(ClipState& state, std::vector<std::string>& calls) {
    // Played in this very frame, it shows its first moment.
    const double seconds = state.playedIn == FrameNumber() ? 0 : FrameTime();
    const double length = state.Length();
    // A Hold clip of length 2 whose time ran on to 7 starts back from 2 when its speed turns
    // negative.
    if (Ends(state) && state.speed != 0) // a holding one that turns round comes back from its end at once
        state.time = state.speed < 0 ? std::min(state.time, length) : std::max(state.time, 0.);
    double from = state.time;
    state.time += seconds * state.speed;
    // Other clips keep a running time that is not wrapped, because Passes compares whole periods
    // between two times.
    if (state.wrap == Clip::Once)
        state.time = std::clamp(state.time, 0., length);
    // Passes leaves out its start, so an event at 0 would be missed without this small step back.
    if (std::exchange(state.fresh, false))
        from -= state.speed < 0 ? -1e-6 : 1e-6; // what lies at the start comes too
    if (state.clip)
        for (const Clip::Event& event : state.clip->events)
            if (Passes(state, event.at, from, state.time))
                calls.push_back(event.call);

    state.weight = std::min(state.weight + float(seconds) * state.weightPerSecond, 1.f);
}

void ClipPlayer::Call(const std::string& operation) {
    static NoAssets nothing;
    TemplateReader reader(operation, nothing);
    const Sending sending(Object());
    // Searches this object first, then its parents, and stops at the first component that has the
    // operation. If none has it, nothing happens.
    for (Ref<SceneObject> object = Object(); object; object = object->Parent())
        for (const Ref<Component>& component : object->Components())
            if (const auto* found = component->Class().Record().FindOperation(operation)) {
                Guard(operation, [&] { found->bind(*component, *found, nullptr, reader)(); });
                return;
            }
}

// The pose

const std::vector<ClipState*>& ClipPlayer::InPose() const {
    if (std::exchange(poseKnown, true))
        return inPose;
    inPose.clear();
    for (const auto& state : clips)
        if (state->enabled || state->rests)
            inPose.push_back(state.get());
    return inPose;
}

/// All that take part in the pose, the lowest first.
std::vector<ClipState*> ClipPlayer::Layers() const {
    std::vector<ClipState*> layers = InPose();
    // States of equal turn keep the order of the clip list. Turns are not part of the cache, so a
    // change of turn needs no reset.
    if (layers.size() > 1)
        std::ranges::stable_sort(layers, {}, &ClipState::turn);
    return layers;
}

void ClipPlayer::Sample() {
    const std::vector<ClipState*> layers = Layers();
    if (std::ranges::none_of(layers, &ClipState::enabled))
        return;
    for (Target& target : targets)
        target.posed = false;
    for (ClipState* state : layers) {
        if (!state->clip)
            continue;
        // Differs when the targets were cleared or the clip has not been sampled yet.
        if (state->moves.size() != state->clip->curves.size())
            FindTargets(*state);
        const float moment = Moment(*state);
        for (size_t i = 0; i < state->moves.size(); ++i) {
            if (state->moves[i] < 0)
                continue;
            Target& target = targets[state->moves[i]];
            const Vec4 value = state->clip->curves[i]->At(moment);
            // The first layer to move a target sets it whole; later ones mix in by weight. For a
            // value that mixes linearly, 10 below 20 at weight 0.25 gives 12.5.
            target.pose = target.posed ? target.value->Mix(target.pose, value, state->weight) : value;
            target.posed = true;
        }
    }
    // Writing waits until all layers are mixed, so objects do not receive the steps in between.
    // The size is read anew each round because the list can change.
    for (size_t i = 0; i < targets.size(); ++i) // hooks of what appears may add others
        if (Target& target = targets[i]; target.posed && target.object)
            target.value->set(*target.object, target.name, target.pose);
}

/// Whether everything that the clip moves is known and still there.
bool ClipPlayer::Finds(const ClipState& state) const {
    return state.clip && state.moves.size() == state.clip->curves.size() &&
           std::ranges::all_of(state.moves, [&](int move) { return move >= 0 && targets[move].object; });
}

void ClipPlayer::FindTargets(ClipState& state) {
    state.moves.clear();
    if (!state.clip)
        return;
    std::unordered_map<std::string_view, SceneObject*> objects;
    NameObjects(Object(), objects);
    // Clips that move the same value of the same object get one target, which is what lets Sample
    // mix them.
    std::map<std::tuple<SceneObject*, const ClipValue*, std::string_view>, int> known;
    for (int i = 0; i < int(targets.size()); ++i)
        known.emplace(std::tuple(targets[i].object.Get(), targets[i].value, std::string_view(targets[i].name)), i);

    for (const auto& each : state.clip->curves) {
        const Clip::Curve& curve = *each;
        SceneObject* object = &Object();
        // A slash makes it a path from this object; a bare name is looked for at any depth, this
        // object included.
        if (curve.on.find('/') != curve.on.npos) {
            object = Object().FindPath(curve.on).Get();
        } else if (!curve.on.empty()) {
            auto found = objects.find(curve.on);
            object = found == objects.end() ? nullptr : found->second;
        }
        if (!object) {
            // Keeps moves in step with the clip's curves; Sample skips the entry.
            state.moves.push_back(-1);
            continue;
        }
        // The index offered for a new target is the place where push_back puts it just below.
        const auto [place, fresh] =
            known.emplace(std::tuple(object, curve.value, std::string_view(curve.name)), int(targets.size()));
        if (fresh)
            targets.push_back({object, curve.value, curve.name});
        state.moves.push_back(place->second);
    }
}

} // namespace engine
