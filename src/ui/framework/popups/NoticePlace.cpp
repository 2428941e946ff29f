/*
 * Keeps one shared list of the places that are shown: Shown appends, Hidden removes. The list
 * itself stays in order of showing, and depth is looked up anew with each question.
 */
#include "ui/framework/popups/NoticePlace.h"

#include "engine/scene/Description.h"
#include "engine/ui/Panel.h"

#include <algorithm>
#include <vector>

DESCRIBE(NoticePlace, Component, lines, small);

namespace {

/// Those that are shown, in this order.
std::vector<Ref<NoticePlace>>& Places() {
    static std::vector<Ref<NoticePlace>> places;
    return places;
}

int32_t DepthOf(const Ref<NoticePlace>& place) {
    const Ref<Panel> panel = place->Object().GetAbove<Panel>();
    return panel ? panel->Depth() : 0;
}

} // namespace

/// That of the window in front, though another may have opened behind it since.
Ref<NoticePlace> NoticePlace::Current() {
    constexpr int32_t ofPages = 1; // lines
    // Reversed before a stable sort, so that of two places at the same depth the one shown later
    // comes first.
    std::vector<Ref<NoticePlace>> places(Places().rbegin(), Places().rend());
    std::ranges::stable_sort(places, std::greater(), DepthOf);
    // With a small place at depth 30 and a place of one line at 20 behind it, the second is
    // returned; if that had 3 lines, the first would be.
    if (places.size() > 1 && places[0]->small && places[1]->lines == ofPages)
        return places[1];
    return places.empty() ? nullptr : places[0];
}

bool NoticePlace::InWindow() {
    constexpr int32_t lowestWindow = 20;
    return std::ranges::any_of(Places(), [](const auto& place) { return DepthOf(place) >= lowestWindow; });
}

void NoticePlace::Shown() {
    Places().push_back(this);
}

void NoticePlace::Hidden() {
    std::erase(Places(), this);
}
