#include "ui/framework/popups/NoticePlace.h"

#include "engine/scene/Description.h"
#include "engine/ui/Panel.h"

#include <algorithm>
#include <vector>

DESCRIBE(NoticePlace, Component, lines);

namespace {

/// Those that are shown, in this order.
std::vector<Ref<NoticePlace>>& Places() {
    static std::vector<Ref<NoticePlace>> places;
    return places;
}

} // namespace

/// That of the window in front, though another may have opened behind it since.
Ref<NoticePlace> NoticePlace::Current() {
    const auto depth = [](const Ref<NoticePlace>& place) {
        const Ref<Panel> panel = place->Object().GetAbove<Panel>();
        return panel ? panel->Depth() : 0;
    };
    const auto inFront = std::ranges::max_element(Places().rbegin(), Places().rend(), {}, depth);
    return inFront == Places().rend() ? nullptr : *inFront;
}

void NoticePlace::Shown() {
    Places().push_back(this);
}

void NoticePlace::Hidden() {
    std::erase(Places(), this);
}
