/*
 * Keeps a table of named handlers and runs them by a piece of their name or by the values they
 * take.
 */
#include "world/input/InputManager.h"

#include "engine/base/Log.h"

using namespace engine;

namespace {

Ref<InputManager> latest;

// The form must match exactly, so a handler is called only with the values it expects.
template <class... Values> bool Takes(const Listener& handler) {
    return handler.Alive() && handler.Form() == typeid(void(Values...));
}

} // namespace

InputManager::InputManager() {
    latest = this;
}

Ref<InputManager> InputManager::Instance() {
    return latest;
}

void InputManager::Add(const Entry& entry) {
    // The same handler is never entered twice, even under another name.
    if (std::ranges::find(OnACT, entry.act, &Entry::act) == OnACT.end())
        OnACT.push_back(entry);
}

void InputManager::Act(std::string_view word) const {
    const auto found = std::ranges::find_if(
        OnACT, [&](const Entry& entry) { return Takes<>(entry.act) && entry.name.find(word) != entry.name.npos; });
    if (found == OnACT.end())
        return;
    const Entry entry = *found; // the handler may enter another zone, which ends this table
    Guard(entry.name, [&] { entry.act.Call(); });
}

void InputManager::ACT_SKILL(int32_t skillIndex) {
    // Walks a copy, as a handler may change the table.
    for (const Entry& entry : std::vector(OnACT))
        if (Takes<int32_t>(entry.act))
            Guard(entry.name, [&] { entry.act.Call(skillIndex); });
}
