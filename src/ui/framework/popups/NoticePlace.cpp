#include "ui/framework/popups/NoticePlace.h"

#include "engine/scene/Description.h"

#include <vector>

DESCRIBE(NoticePlace, Component, lines);

namespace {

/// Those that are shown, in this order.
std::vector<Ref<NoticePlace>>& Places() {
    static std::vector<Ref<NoticePlace>> places;
    return places;
}

} // namespace

Ref<NoticePlace> NoticePlace::Current() {
    return Places().empty() ? nullptr : Places().back();
}

void NoticePlace::Shown() {
    Places().push_back(this);
}

void NoticePlace::Hidden() {
    std::erase(Places(), this);
}
