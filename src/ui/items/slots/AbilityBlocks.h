#pragma once

#include "engine/Engine.h"

#include <functional>

class ItemInfoSlot;

/// What is told about an item: a block of each kind, stacked in a list whose parent clips and scrolls it.
using AbilityBlocks = Array<Ref<ItemInfoSlot>>;

/// Copies of a template, which stays hidden; none without one.
AbilityBlocks MakeAbilityBlocks(const Ref<SceneObject>& preset, const Ref<SceneObject>& list, int32_t kinds);
/// `fill` tells of each kind whether it is shown, and fills its block if so.
void StackAbilityBlocks(const AbilityBlocks& blocks, const Ref<SceneObject>& list,
                        const std::function<bool(int32_t kind, ItemInfoSlot& block)>& fill);
void ScrollAbilitiesToStart(const Ref<SceneObject>& list);
