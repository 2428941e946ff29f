#pragma once

#include "engine/base/Maths.h"
#include "engine/content/Asset.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {

/// A named motion: values of objects over time. As a file of its own, or inside a template:
///
///     { "length": 1.2, "wrap": "loop",
///       "curves": [ { "on": "cover/lid", "angles": [[0, 0, 0, 0], [0.8, -110, 0, 0]] },
///                   { "on": "shine", "alpha": [[0, 0], [0.3, 1]], "active": [[0, 0], [0.2, 1]] } ],
///       "events": [ { "at": 1.2, "call": "AnimFinish" } ] }
///
/// Each key is its time followed by the values. "on" is a path or a name below the player's object;
/// left out, it is that object. What can move stands in ClipValue.h. { "model": "hero", "clip": "run" }
/// takes the motion from a model file.
class Clip : public Asset {
public:
    static constexpr std::string_view Endings = ".anim";
    static std::unique_ptr<Clip> Read(const std::string& name, std::string_view json, AssetSource& home);

    /// Once stops at the end; Hold keeps the last pose while its time runs on.
    enum Wrap : uint8_t { Once, Loop, PingPong, Hold };

    struct Curve {
        enum Way : uint8_t { Straight, Step, Smooth };
        std::string on;
        const struct ClipValue* value = nullptr;
        std::string field; // of a component, for values that have no name of their own
        Way way = Straight;
        std::vector<float> times;
        std::vector<Vec4> keys;
        std::vector<Vec4> tangents; // two a key, for a smooth one

        Vec4 At(float time) const;
    };
    struct Event {
        float at = 0;
        std::string call; // an operation that a component beside the player describes
    };

    float length = 0;
    Wrap wrap = Once;
    std::vector<Curve> curves;
    std::vector<Event> events; // by time
};

} // namespace engine
