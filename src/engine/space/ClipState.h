#pragma once

#include "engine/base/Json.h"
#include "engine/space/Clip.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {

/// How one clip of a player stands. Every value may be written at any time.
class ClipState : public Tracked {
public:
    const std::string& Name() const { return name; }
    const Ref<engine::Clip>& Clip() const { return clip; }
    float Length() const { return clip ? clip->length : 0; }

    double time = 0; // in seconds; runs on past the end, unless it plays once
    float speed = 1; // negative plays backward
    engine::Clip::Wrap wrap = engine::Clip::Once;
    float weight = 1; // how much it covers of what was played before it

    /// Time in lengths of the clip: 1 is its end.
    float NormalisedTime() const { return Length() > 0 ? float(time / Length()) : 1; }
    void SetNormalisedTime(float part) { time = double(part) * Length(); }

private:
    friend class ClipPlayer;
    friend class ClipStates;

    size_t place = 0; // in the player's list
    std::string name;
    Ref<engine::Clip> clip;

    bool enabled = false;      // takes part in the pose
    int turn = 0;              // the later played covers the earlier
    float weightPerSecond = 0; // on its way to full weight
    bool replaces = false;     // ends the others there
    bool rests = false;        // has ended, but its last pose still lies below another
    int playedIn = -1;         // the frame; time runs from the next one on
    bool fresh = false;        // has not yet stepped since it was played
    std::vector<int> moves;    // what each of its curves moves, among the player's targets
};

/// The clips of one player, as templates list them: names of clip files, or clips in full with a "name". A character
/// knows a hundred and plays a few: copies share the list, and each state is made when somebody asks for it.
class ClipStates {
public:
    ClipStates() = default;
    ClipStates(const ClipStates& other) { *this = other; }
    ClipStates& operator=(const ClipStates& other);

    void Add(std::string name, const Ref<Clip>& clip, std::shared_ptr<Clip> own = nullptr);
    ClipState* Find(std::string_view name) const; // null when there is none
    bool Has(std::string_view name) const { return PlaceOf(name) < known->size(); }
    std::vector<std::string> Names() const;
    int Count() const { return int(known->size()); }
    // Those that somebody has asked for, in the order of the list. All others rest.
    auto begin() const { return made.begin(); }
    auto end() const { return made.end(); }

private:
    struct Known {
        std::string name;
        Ref<Clip> clip;
        std::shared_ptr<Clip> own; // the same, when it came inside a template
    };
    size_t PlaceOf(std::string_view name) const; // the list's length when there is none
    ClipState& Make(size_t place) const;

    std::shared_ptr<std::vector<Known>> known = std::make_shared<std::vector<Known>>();
    mutable std::vector<std::unique_ptr<ClipState>> made;
};

void ReadValue(ClipStates& states, const Json& value, TemplateReader& reader);

} // namespace engine
