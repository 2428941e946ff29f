/*
 * Moves an object toward a target by a share of the remaining way each frame, then disables itself
 * and calls finished.
 */
#include "engine/ui/Spring.h"

#include "engine/base/Clock.h"
#include "engine/scene/Description.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScrollView.h"

namespace engine {

void Spring::Start(const Vec3& position, float strength) {
    // Comes before enabling, as stopping the view also ends a spring.
    if (Ref<ScrollView> view = Object().Get<ScrollView>())
        view->Stop();
    target = position;
    this->strength = strength;
    SetEnabled(position != Object().Position());
}

void Spring::Frame() {
    constexpr float Near = 0.1f; // less than anyone sees
    const Vec3 way = target - Object().Position();
    // The exponential makes the pace independent of the frame rate: at strength 8, 0.1 s leaves
    // exp(-0.8), about 45 of 100 units.
    const Vec3 rest = way * std::exp(-strength * FrameTime());
    const bool there = glm::length(rest) < Near;
    const Vec3 step = there ? way : way - rest;
    // Done before finished is called, so that a handler can start the spring again.
    if (there)
        SetEnabled(false);

    if (Ref<Panel> panel = Object().Get<Panel>())
        panel->Scroll(Vec2(step));
    else
        Object().SetPosition(Object().Position() + step);
    if (there)
        finished();
}

DESCRIBE(Spring, Component, finished);

} // namespace engine
