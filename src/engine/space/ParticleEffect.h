#pragma once

#include "engine/space/Visual.h"

#include <memory>
#include <vector>

namespace engine {

/// From ... to; a particle gets any value between.
struct Span {
    float low = 0, high = 0;
};

/// Many small pictures that are born, move and fade: fire, sparks, smoke, glows, hits. All of it is
/// data; Visual's colour tints it.
///
///     "ParticleEffect": { "look": "glow", "rate": 40, "life": [0.4, 0.9], "speed": [1, 2], "spread": 15,
///                         "size": [0.5, 0], "colors": ["#ffe080", "#ff6010", "#40000000"], "glows": true }
class ParticleEffect : public Visual {
public:
    /// With all effects below its object. One that plays already starts over.
    void Play(bool children = true);
    /// No new particles; those that live end in their time.
    void Stop(bool children = true);
    /// Until the last particle has gone.
    bool Playing() const;
    /// Seconds in which particles are born; a looping one starts over after them.
    float Duration() const { return duration; }

    const Color& StartColor() const { return color; }
    void SetStartColor(const Color& color) { this->color = color; }

    static void Describe(Description<ParticleEffect>& d);

private:
    void Shown() override;
    void Hidden() override;
    void Frame() override;
    bool SeesThrough() const override { return true; }
    Vec4 Ball() const override;
    void Draw(Renderer& renderer, const View& view) override;

    float duration = 1;
};

} // namespace engine
