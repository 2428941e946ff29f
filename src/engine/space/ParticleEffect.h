#pragma once

#include "engine/base/Json.h"
#include "engine/space/Visual.h"

#include <memory>
#include <vector>

namespace engine {

class TemplateReader;

/// Any value between two; templates write one number or both.
struct Range {
    float low = 0, high = 0;
};
void ReadValue(Range& field, const Json& value, TemplateReader& reader);

/// Many small pictures that are born, fly and fade: fire, sparks, smoke, glows, hits. All of it is data;
/// they fly along the object's y, and Visual's colour tints them.
///
///     "ParticleEffect": { "texture": "effects/flame", "glows": true, "rate": 40, "life": [0.4, 0.9],
///                         "speed": [1, 2], "spread": 15, "size": [0.3, 0.5], "sizes": [0.5, 1, 0],
///                         "colors": ["#FFE080", "#FF6010", "#40000000"] }
class ParticleEffect : public Visual {
public:
    ~ParticleEffect() override;

    /// From the start, with all effects below its object.
    void Play(bool children = true);
    /// Ends the births; what lives ends in its time.
    void Stop(bool children = true);
    /// Until the last one is gone.
    bool Playing() const { return births || !particles.empty(); }
    /// Seconds of births; looping ones start over after them.
    float Duration() const { return duration; }

    static void Describe(Description& d);

private:
    struct Particle {
        Vec3 place, speed; // in the object's space, or in the world for loose ones
        float age, life, size, angle, spin;
    };

    void Shown() override;
    void Hidden() override;
    void Frame() override;
    Vec4 Ball() const override;
    void Draw(Renderer& renderer, const View& view) override;

    void Advance(float seconds);
    void Bear(int count);
    void Fly(float seconds);
    float Any(const Range& range);

    // When they come
    bool automatic = true; // plays each time it is shown
    bool loops = true;
    float duration = 1, delay = 0;
    float rate = 0; // births a second
    int burst = 0;  // births at the start
    Range life{1, 1};
    // Where from, and where to
    Vec3 area{0};       // the half sizes of a round room in which they are born
    bool rim = false;   // only on its surface
    Range speed;        // along y
    float spread = 0;   // degrees away from y; 180 is every way
    Range outward;      // speed away from the middle
    float gravity = 0;  // units a second, each second, downward
    float drag = 0;     // the part of its speed that one loses in a second
    float swirl = 0;    // degrees a second about y
    bool loose = false; // stay behind when the object moves on
    // How they look
    Ref<Texture> texture; // a soft dot without one
    bool glows = false;
    bool flat = false;             // lie across y in place of facing the camera
    float stretch = 0;             // longer along their way, by this part of their speed
    Range size{1, 1}, angle, spin; // degrees, and degrees a second
    std::vector<float> sizes;      // times the size, over a life
    std::vector<Color> colors;     // over a life

    bool births = false;
    float clock = 0, due = 0; // since the start, and births that wait
    Vec3 before{0};           // where the last frame left it: loose ones are born all along its way
    uint32_t chance = 0;
    std::vector<Particle> particles;
    Vec3 lowest{0}, highest{0};
};

} // namespace engine
