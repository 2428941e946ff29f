/*
 * Each late frame it moves the strip to the current NoticePlace, then sets the answer and the news
 * on their lines by shifting the holders around the notices. A piece of news keeps its line from
 * frame to frame until it hides, which the vector of lines remembers. HasRoom makes the same
 * calculation in advance for one more piece.
 */
#include "ui/framework/popups/NoticeStrip.h"

#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/ScreenRoot.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/popups/NoticePlace.h"

#include <algorithm>

using namespace engine;

DESCRIBE(NoticeStrip, Component, answer, news);

namespace {

constexpr float LineHeight = 40, BandHeight = 36;
constexpr float Spare = 22;          // in strips of one line, before it reaches what lies below
constexpr float Overhang = 30;       // of the uppermost line, before it reaches what is pressed above
// News that doesn't fit stays active and keeps its line, but stands 1000 * 40 units away.
constexpr int32_t OutOfSight = 1000; // lines

Ref<SceneObject> NoticeIn(const Ref<SceneObject>& holder) {
    return holder ? holder->Child(0) : nullptr;
}

bool Shows(const Ref<SceneObject>& holder) {
    const Ref<SceneObject> notice = NoticeIn(holder);
    return notice && notice->Active();
}

} // namespace

void NoticeStrip::LateFrame() {
    const Ref<NoticePlace> place = NoticePlace::Current();
    if (!place)
        return;
    // Goes first: the placing below reads the position and scale that are set here.
    StandAt(place->Object());
    PlaceAnswer(place->lines);
    PlaceNews(place->lines);
}

void NoticeStrip::StandAt(const SceneObject& place) {
    const Vec3 at = Object().Parent()->ToLocal(place.WorldPosition());
    Object().SetPosition({at.x, at.y, Object().Position().z});
    // The ratio of both world scales is the local scale: 0.5 for the place and 0.25 for the parent
    // give 2.
    Object().SetScale(glm::length(Vec3(place.World()[0])) / glm::length(Vec3(Object().Parent()->World()[0])));
}

/// One that was asked for at a height of its own keeps that: it counts from the middle of the picture.
void NoticeStrip::PlaceAnswer(int32_t room) {
    const Ref<SceneObject> notice = NoticeIn(answer);
    // The first branch cancels the strip's own offset: at y = -200 and scale 2 the holder goes to
    // 100, which is 200 after scaling. In the second, half the excess keeps the lower edge in
    // place; with one line and a band of 76 it is (40 - 22) / 2 = 9.
    if (notice && notice->Position().y > 0)
        answer->SetPosition(Object().Position() / -Object().Scale().x);
    else
        Put(answer, 0, std::max(0.f, MoreThanALine() - (room > 1 ? 0 : Spare)) / 2); // it grows upward
}

// Zero without a visible answer or its sprite, and below zero for a band lower than 36, which is
// why PlaceAnswer limits it.
float NoticeStrip::MoreThanALine() const {
    const Ref<Sprite> band = Shows(answer) ? NoticeIn(answer)->GetBelow<Sprite>() : nullptr;
    return band ? float(band->Height()) - BandHeight : 0;
}

void NoticeStrip::PlaceNews(int32_t room) {
    GiveLines();
    for (int i = 0; i < news.Length(); ++i)
        Put(news[i], HeightOf(lines[i], room), MoreThanALine());
}

// Only news without a line gets one, so nothing drops down when a lower piece disappears.
void NoticeStrip::GiveLines() {
    lines.resize(news.Length());
    for (int i = 0; i < news.Length(); ++i)
        if (!Shows(news[i]))
            lines[i] = 0;
        else if (lines[i] == 0)
            lines[i] = FreeLine();
}

int32_t NoticeStrip::FreeLine() const {
    // The smallest number not in use: 2 when the lines are 1, 3 and 0.
    int32_t line = 1;
    while (std::ranges::count(lines, line) > 0)
        ++line;
    return line;
}

int32_t NoticeStrip::HeightOf(int32_t line, int32_t room) const {
    const int32_t height = line - (room > 1 || Shows(answer) ? 0 : 1); // the answer's line is free for them
    // With room for 3 and a plain answer the limit is 2 * 40 + 30 = 110, so height 2 (80) fits and
    // 3 (120) doesn't. With room for 1 it is 30, which leaves height 0 only.
    const bool fits = float(height) * LineHeight + MoreThanALine() <= float(room - 1) * LineHeight + Overhang;
    return fits ? height : OutOfSight;
}

bool NoticeStrip::HasRoom() {
    const Ref<NoticePlace> place = NoticePlace::Current();
    // Lines may have changed since the last late frame; this frees those of news hidden meanwhile.
    GiveLines();
    return !place || HeightOf(FreeLine(), place->lines) != OutOfSight;
}

void NoticeStrip::Put(const Ref<SceneObject>& holder, int32_t line, float above) {
    // The notice's own height is taken off, so that the notice and not its holder lands on the
    // line.
    if (const Ref<SceneObject> notice = NoticeIn(holder))
        holder->SetPosition({0, Upward() * (float(line) * LineHeight + above) - notice->Position().y, 0});
}

float NoticeStrip::Upward() const {
    constexpr float Uppermost = 0.4f; // of the picture's height, from its middle
    // At a visible height of 720, a strip above 288 lets its lines go down.
    return Object().Position().y > Uppermost * ScreenRoot::VisibleSize().y ? -1 : 1;
}
