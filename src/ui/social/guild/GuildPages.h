#pragma once

#include "engine/ui/Sprite.h"
#include "rules/Colours.h"
#include "rules/GuildMembers.h"

#include <algorithm>

/// Lists of guilds have five on a page, and at least one page.
inline int32_t PagesOf(int32_t guilds) {
    constexpr int32_t each = UtilitySetting::GUILD_SEARCH_COUNT;
    return std::max((guilds + each - 1) / each, 1);
}

/// The place of its first guild. Pages count from 1 on, and so do the guilds.
inline int32_t FirstOnPage(int32_t page) {
    return (page - 1) * UtilitySetting::GUILD_SEARCH_COUNT + 1;
}

/// The sign of a button that turns pages. It is grey where there are no more.
inline void MarkEnd(const Ref<Sprite>& arrow, bool atEnd) {
    constexpr Color grey{0.61960787f, 0.61960787f, 0.61960787f};
    if (arrow)
        arrow->SetTint(atEnd ? grey : Colours::White);
}
