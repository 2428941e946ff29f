/*
 * Simulates particles on the CPU and draws them as four-cornered pictures, sent to the renderer in
 * one call. A frame first moves the living particles, then lets the clock bear new ones, and last
 * notes where the object stands. Playing turns births on; when they end, frames go on until the
 * list is empty. Bear stores places and speeds in the object's space, or in the world when loose,
 * and Fly, Ball and Draw must read them the same way.
 */
#include "engine/space/ParticleEffect.h"

#include "engine/base/Clock.h"
#include "engine/scene/Template.h"

#include <glm/gtc/constants.hpp>
#include <nlohmann/json.hpp>

namespace engine {

namespace {

constexpr int Most = 1000; // particles of one effect
constexpr float Farthest = 1e5f;

const Ref<Texture>& SoftDot() {
    // Allocated and not freed, so no destructor runs for the texture at program exit.
    static const std::unique_ptr<Texture>& dot = *new std::unique_ptr<Texture>([] {
        constexpr int size = 64;
        std::vector<uint8_t> pixels;
        for (int i = 0; i < size * size; ++i) {
            const Vec2 place = (Vec2(i % size, i / size) + 0.5f) / float(size) * 2.f - 1.f;
            const float near = Clamp01(1 - glm::length(place));
            // A smooth falloff: 0 at the circle's edge and beyond it, 127 halfway in, close to 255
            // in the middle.
            pixels.push_back(uint8_t(255 * near * near * (3 - 2 * near)));
        }
        return Texture::FromPixels(size, size, 1, pixels);
    }());
    static const Ref<Texture>& reference = *new Ref<Texture>(dot.get());
    return reference;
}

/// A value that runs through the list during a life.
template <class T> T During(const std::vector<T>& list, float part, T otherwise) {
    if (list.empty())
        return otherwise;
    // The list is spread evenly over the life: with [0.5, 1, 0] at part 0.75, place is 1.5, which
    // gives 0.5, midway between 1 and 0.
    const float place = Clamp01(part) * float(list.size() - 1);
    const size_t index = std::min(size_t(place), list.size() - 1);
    return index + 1 < list.size() ? Lerp(list[index], list[index + 1], place - float(index)) : list[index];
}

} // namespace

void ReadValue(Range& field, const Json& value, TemplateReader& reader) {
    if (value.is_number()) {
        ReadValue(field.low, value, reader);
        field.high = field.low;
        return;
    }
    Vec2 both(0);
    ReadValue(both, value, reader);
    field = {both.x, both.y};
}

ParticleEffect::~ParticleEffect() = default;

DESCRIBE(ParticleEffect, Visual, automatic, loops, duration, delay, rate, burst, life, area, rim, speed, spread,
         outward, gravity, drag, swirl, loose, texture, glows, flat, stretch, size, angle, spin, sizes, colors);

void ParticleEffect::Play(bool children) {
    if (children) {
        // This effect starts as a member of that list too; passing false keeps the others from
        // walking their own subtrees again.
        for (const Ref<ParticleEffect>& effect : Object().All<ParticleEffect>())
            effect->Play(false);
        return;
    }
    particles.clear();
    births = true;
    // A negative clock is the delay still to wait; births begin once it reaches 0.
    clock = -delay;
    due = 0;
    before = Object().WorldPosition();
    // Without a delay, this step of no time bears the burst at once, before any frame has run.
    Advance(0);
}

void ParticleEffect::Stop(bool children) {
    if (!children)
        births = false;
    else
        for (const Ref<ParticleEffect>& effect : Object().All<ParticleEffect>())
            effect->births = false;
}

void ParticleEffect::Shown() {
    Visual::Shown();
    if (automatic)
        Play(false);
}

void ParticleEffect::Hidden() {
    Visual::Hidden();
    births = false;
    particles.clear();
}

void ParticleEffect::Frame() {
    if (!Playing())
        return;
    // Flying comes first, so that newborns are not moved by time that passed before their birth.
    Fly(FrameTime());
    if (births)
        Advance(FrameTime());
    // Must come after Advance, since Bear needs the old position to spread loose births along the
    // way.
    before = Object().WorldPosition();
}

/// Chance of its own: what a picture shows must not change what happens in the game.
float ParticleEffect::Any(const Range& range) {
    static uint32_t seeds = 0;
    if (chance == 0)
        chance = ++seeds * 2654435761u | 1;
    // Xorshift would stay at 0 forever, hence the odd seed above; from any other value it does not
    // reach 0, so seeding happens once.
    chance ^= chance << 13;
    chance ^= chance >> 17;
    chance ^= chance << 5;
    return range.low + (range.high - range.low) * (float(chance >> 8) / float(1 << 24));
}

void ParticleEffect::Advance(float seconds) {
    // True on the step that crosses 0, such as from -0.01 by 0.016, or for Play's step of no time
    // at clock 0.
    const bool began = clock + seconds >= 0 && (clock < 0 || (clock == 0 && seconds == 0));
    clock += seconds;
    if (clock < 0)
        return;
    if (began)
        Bear(burst);
    // Tested after the burst, so an effect with duration 0 that does not loop still gets its
    // burst.
    if (clock >= duration && !loops) {
        births = false;
        return;
    }
    if (clock >= duration && duration > 0) {
        // Keeps the overshoot: with duration 1, a clock of 1.25 goes on from 0.25.
        clock = std::fmod(clock, duration);
        Bear(burst);
    }
    // Carries fractions over: rate 40 at 0.016 seconds adds 0.64, so the first frame bears none,
    // and the second reaches 1.28, bears one and keeps 0.28.
    due += std::clamp(rate, 0.f, 1e5f) * seconds;
    Bear(int(due));
    due -= std::floor(due);
}

void ParticleEffect::Bear(int count) {
    const Mat4& world = Object().World();
    // Births beyond the limit are dropped, not postponed. When the list is full this is 0 and the
    // loop is skipped, so the division by it below is not reached.
    const int all = std::min(count, Most - int(particles.size()));
    for (count = all; count > 0; --count) {
        const float turn = Any({0, glm::two_pi<float>()}), height = Any({-1, 1});
        const float round = std::sqrt(std::max(0.f, 1 - height * height));
        // A flat area has its rim where it is widest.
        const Vec3 out = area.y == 0 ? Vec3(std::cos(turn), 0, std::sin(turn))
                                     : Vec3(std::cos(turn) * round, height, std::sin(turn) * round);
        // The roots spread births evenly: half the radius of a disc holds a quarter of its
        // surface, and a random 0.25 gives depth 0.5.
        const float depth = rim ? 1 : area.y == 0 ? std::sqrt(Any({0, 1})) : std::cbrt(Any({0, 1}));

        const float lean = glm::radians(std::clamp(spread, 0.f, 180.f)) * std::sqrt(Any({0, 1}));
        const float side = Any({0, glm::two_pi<float>()});
        const Vec3 way(std::sin(lean) * std::cos(side), std::cos(lean), std::sin(lean) * std::sin(side));

        Particle born;
        born.place = out * area * depth;
        born.speed = way * Any(speed) + out * Any(outward);
        if (loose) {
            // Slides births back towards the last frame's position: of four, the first lands in
            // the quarter nearest to it, the last in the quarter nearest to the present one.
            born.place = Vec3(world * Vec4(born.place, 1)) +
                         (before - Vec3(world[3])) * ((float(count) - Any({0, 1})) / float(all));
            born.speed = glm::mat3(world) * born.speed;
        }
        born.age = 0;
        // Draw divides by life, so it must stay above 0.
        born.life = std::max(Any(life), 0.001f);
        born.size = Any(size);
        born.angle = glm::radians(Any(angle));
        born.spin = glm::radians(Any(spin));
        particles.push_back(born);
    }
}

void ParticleEffect::Fly(float seconds) {
    const Vec3 fall = Vec3(0, -gravity * seconds, 0);
    // Gravity points down in the world, so it is turned into the object's space for particles that
    // live there.
    const Vec3 pull = loose ? fall : glm::inverse(Object().WorldRotation()) * fall;
    // A power of time makes drag independent of frame rate: at 0.5, two half seconds keep 0.707
    // each, together the same 0.5 as one whole second.
    const float kept = std::pow(Clamp01(1 - drag), seconds);
    const Quat swirled = glm::angleAxis(glm::radians(swirl) * seconds, Vec3(0, 1, 0));
    const Vec3 axis = loose ? Object().WorldPosition() : Vec3(0);
    // Starts inside out, so that the first particle sets both corners.
    lowest = Vec3(Farthest);
    highest = Vec3(-Farthest);
    for (Particle& particle : particles) {
        particle.age += seconds;
        particle.speed = (particle.speed + pull) * kept;
        particle.place += particle.speed * seconds;
        particle.angle += particle.spin * seconds;
        if (swirl != 0) {
            particle.place = axis + swirled * (particle.place - axis);
            particle.speed = swirled * particle.speed;
        }
        lowest = glm::min(lowest, particle.place);
        highest = glm::max(highest, particle.place);
    }
    // The negated comparisons also remove particles whose age or place has become NaN.
    std::erase_if(particles, [](const Particle& particle) {
        return !(particle.age < particle.life) || !(glm::length(particle.place) < Farthest);
    });
}

Vec4 ParticleEffect::Ball() const {
    const float scale = LargestScale(Object().World());
    const Vec3 middle = (lowest + highest) * 0.5f;
    // Loose bounds are already in world units, so scaling them again would be wrong.
    const float reach = glm::length(highest - lowest) * 0.5f * (loose ? 1 : scale);
    return {loose ? middle : Object().ToWorld(middle), reach + std::max(size.low, size.high) * 2 * scale};
}

void ParticleEffect::Draw(Renderer& renderer, const View& view) {
    if (particles.empty())
        return;
    const Mat4& world = Object().World();
    const float scale = LargestScale(Object().World());
    // The transpose undoes the view's rotation; its first two columns are the camera's right and
    // up in the world.
    const glm::mat3 toEye = glm::transpose(glm::mat3(view.view));
    const glm::mat3 turned = glm::mat3_cast(Object().WorldRotation());

    static std::vector<MeshVertex> corners; // reused from draw to draw
    corners.clear();
    for (const Particle& particle : particles) {
        const float part = particle.age / particle.life;
        const Vec3 place = loose ? particle.place : Vec3(world * Vec4(particle.place, 1));
        const float half = particle.size * During(sizes, part, 1.f) * scale * 0.5f;
        Vec3 right = flat ? turned[0] : toEye[0], up = flat ? turned[2] : toEye[1];
        float length = 1;
        if (stretch > 0) {
            const Vec3 speed = loose ? particle.speed : glm::mat3(world) * particle.speed;
            // A particle at rest has no direction and keeps its unstretched axes.
            if (const Vec3 along = Direction(speed); along != Vec3(0)) {
                up = along;
                right = Direction(glm::cross(up, view.position - place));
                length += stretch * glm::length(speed);
            }
        } else {
            const float sine = std::sin(particle.angle), cosine = std::cos(particle.angle);
            // The old right is needed for up after right has been overwritten.
            const Vec3 before = right;
            right = right * cosine + up * sine;
            up = up * cosine - before * sine;
        }
        right *= half;
        up *= half * length;
        const uint32_t paint = VertexColor(During(colors, part, Color()));
        corners.push_back({place - right - up, {0, 1, 0}, {0, 1}, paint});
        corners.push_back({place - right + up, {0, 1, 0}, {0, 0}, paint});
        corners.push_back({place + right + up, {0, 1, 0}, {1, 0}, paint});
        corners.push_back({place + right - up, {0, 1, 0}, {1, 1}, paint});
    }
    Surface surface;
    surface.texture = texture ? texture : SoftDot();
    surface.color = color;
    surface.blend = glows ? Surface::Glowing : Surface::Transparent;
    surface.lit = surface.castsShadow = false;
    surface.bothSides = true;
    surface.softness = flat ? 0 : std::max(size.low, size.high) * scale * 0.5f;
    surface.order = order;
    renderer.DrawLoose(corners, surface);
}

} // namespace engine
