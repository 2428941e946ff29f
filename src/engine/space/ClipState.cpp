#include "engine/space/ClipState.h"

#include "engine/scene/Template.h"

#include <nlohmann/json.hpp>

namespace engine {

ClipStates& ClipStates::operator=(const ClipStates& other) {
    if (this == &other)
        return *this;
    list.clear();
    for (const auto& state : other.list) {
        ClipState& copy = Add(state->name, state->clip, state->own);
        copy.time = state->time;
        copy.speed = state->speed;
        copy.wrap = state->wrap;
        copy.enabled = state->enabled;
        copy.weight = state->weight;
        copy.turn = state->turn;
        copy.weightPerSecond = state->weightPerSecond;
        copy.replaces = state->replaces;
        copy.rests = state->rests;
    }
    return *this;
}

ClipState& ClipStates::Add(std::string name, const Ref<Clip>& clip, std::shared_ptr<Clip> own) {
    auto state = std::make_unique<ClipState>();
    state->name = std::move(name);
    state->clip = clip;
    state->own = std::move(own);
    state->wrap = clip ? clip->wrap : Clip::Once;
    for (auto& there : list)
        if (there->name == state->name) {
            there = std::move(state);
            return *there;
        }
    return *list.emplace_back(std::move(state));
}

ClipState* ClipStates::Find(std::string_view name) const {
    for (const auto& state : list)
        if (state->name == name)
            return state.get();
    return nullptr;
}

void ReadValue(ClipStates& states, const Json& value, TemplateReader& reader) {
    for (size_t i = 0; i < ListSize(value, reader); ++i) {
        const Json& item = value[i];
        if (item.is_object()) {
            std::string name;
            ReadValue(name, item.value("name", Json()), reader);
            std::shared_ptr<Clip> own = Clip::Read(item, reader);
            states.Add(name, own.get(), own);
        } else {
            std::string file;
            ReadValue(file, item, reader);
            if (Ref<Clip> clip = reader.Assets().Load<Clip>(file))
                states.Add(clip->AssetName(), clip);
        }
    }
}

} // namespace engine
