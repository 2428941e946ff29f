/*
 * Adds, removes and orders the entries of UIManager's stack, whose last entry is the top. Each
 * access goes through Stack, which first drops screens that are gone, so the rest of the code uses
 * an entry's screen without testing it.
 */
#include "ui/framework/UI_Prefab_Pool_Manager.h"

#include "core/Debug.h"
#include "ui/framework/UIManager.h"
#include "ui/framework/UI_Utils.h"
#include "ui/framework/popups/UIPrefabInfo.h"

using namespace engine;

namespace {

/// The stack outlives scenes, and their screens do not.
std::vector<UIManager::Entry>& Stack() {
    auto& stack = UIManager::Instance().DicUIStack;
    std::erase_if(stack, [](const UIManager::Entry& entry) { return !entry.screen; });
    return stack;
}

} // namespace

void UI_Prefab_Pool_Manager::Add(UI_TYPE eType, const Ref<SceneObject>& go) {
    auto& stack = Stack();
    // An entry whose screen is gone has just been dropped, so it does not keep its type from being
    // added again.
    if (std::ranges::count(stack, eType, &UIManager::Entry::type))
        return Debug::Log("Already UI Type");
    // The depth is left as it is; the caller sets it, for instance from AsSignDepth.
    stack.push_back({eType, go});
}

void UI_Prefab_Pool_Manager::Remove(UI_TYPE eType) {
    auto& stack = Stack();
    if (std::erase_if(stack, [&](const UIManager::Entry& entry) { return entry.type == eType; }) == 0)
        return Debug::Log("Not Found UI Type");
    // Closes the gap: when the middle one of 2, 4, 8 goes, the other two get 2 and 4.
    DepthSort();
}

void UI_Prefab_Pool_Manager::DepthSort() {
    // Doubled before each use, so the first screen gets 2. With 30 types, each once, the last
    // depth is at most 2^30, which fits an int32_t.
    int32_t depth = 1;
    for (const UIManager::Entry& entry : Stack())
        entry.screen->Get<UIPrefabInfo>()->SetDepth(depth *= 2);
}

int32_t UI_Prefab_Pool_Manager::AsSignDepth() {
    const auto& stack = Stack();
    // Goes by the top entry, not by the greatest depth: over 2, 4, 8 it gives 10.
    return stack.empty() ? 2 : stack.back().screen->Get<UIPrefabInfo>()->Depth() + 2;
}

void UI_Prefab_Pool_Manager::CreateUI(const std::string& basePath, const std::string& name) {
    UI_Utils::CreateUI(basePath, name);
}
