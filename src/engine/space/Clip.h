#pragma once

#include "engine/base/Json.h"
#include "engine/base/Maths.h"
#include "engine/content/Asset.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {

struct ClipValue;
class TemplateReader;

/// A named motion: values of objects over time. As a file of its own, or inside a template:
///
///     { "length": 1.2, "wrap": "loop",
///       "curves": [ { "on": "cover/lid", "angles": [[0, 0, 0, 0], [0.8, -110, 0, 0]], "smooth": true },
///                   { "on": "shine", "alpha": [[0, 0], [0.3, 1]], "active": [[0, 0], [0.2, 1]] } ],
///       "events": [ { "at": 1.2, "call": "AnimFinish" } ] }
///
/// A key is its time and the values; at, angles, scale, active, alpha, color, fill, size and number fields
/// of components ("Class.field") can move. "on" is a path or a name below the player's object; left out, it
/// is that object itself. { "model": "hero", "clip": "run" } starts from the motion in a model file.
class Clip : public Asset {
public:
    static constexpr std::string_view Endings = ".anim";
    static std::unique_ptr<Clip> Read(const std::string& name, std::string_view json, AssetSource& home);
    static std::unique_ptr<Clip> Read(const Json& json, TemplateReader& reader);

    /// Once stops at the end; Hold keeps the last pose while its time runs on.
    enum Wrap : uint8_t { Once, Loop, PingPong, Hold };

    struct Curve {
        enum Way : uint8_t { Straight, Smooth, Step };
        std::string on;
        std::string name; // of the value
        const ClipValue* value = nullptr;
        Way way = Straight;
        std::vector<float> times; // at least one
        std::vector<Vec4> keys;

        Vec4 At(float time) const;
    };
    struct Event {
        float at = 0;
        std::string call; // an operation of the player's object, or of one above it
    };

    float length = 0;
    Wrap wrap = Once;
    std::vector<std::shared_ptr<const Curve>> curves; // shared with the model that they come from
    std::vector<Event> events;
};

} // namespace engine
