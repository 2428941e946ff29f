#pragma once

#include "ui/framework/Widgets.h"

/// Of several things one shows: the mark of what is chosen, the page behind a tab. None for an index that there is not.
template <class Thing> void ShowOnly(const Array<Ref<Thing>>& things, int32_t index) {
    for (int32_t i = 0; i < things.Length(); ++i)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(i == index, things[i]);
}

/// Lets the chosen tab stand out from the others, whose captions are pale.
void DressTabs(const Array<Ref<Sprite>>& backgrounds, const Array<Ref<Label>>& captions, int32_t chosen,
               const Color& pale = {128 / 255.f, 121 / 255.f, 141 / 255.f});
