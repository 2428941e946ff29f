/*
 * Holds a player's list of clips and makes the state of one when it is first looked up. Copies
 * share the list until Add changes one of them, while states belong to a single copy. Find can
 * insert into made although it is const, so it must not be called while iterating over the states;
 * the states themselves keep their addresses.
 */
#include "engine/space/ClipState.h"

#include "engine/scene/Template.h"

#include <nlohmann/json.hpp>

namespace engine {

ClipStates& ClipStates::operator=(const ClipStates& other) {
    if (this == &other)
        return *this;
    known = other.known;
    made.clear();
    for (const auto& state : other.made) {
        // The moves are not copied, because they index the targets of the other player.
        ClipState& copy = Make(state->place);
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

void ClipStates::Add(std::string name, const Ref<Clip>& clip, std::shared_ptr<Clip> own) {
    if (known.use_count() > 1) // copies keep theirs
        known = std::make_shared<std::vector<Known>>(*known);
    const size_t place = PlaceOf(name);
    if (place == known->size())
        known->emplace_back();
    // The clip keeps its place in the list, but its old state goes, as it holds the former clip
    // and its moves. Raw pointers to that state end here.
    std::erase_if(made, [&](const auto& state) { return state->place == place; });
    (*known)[place] = {std::move(name), clip, std::move(own)};
}

size_t ClipStates::PlaceOf(std::string_view name) const {
    return size_t(std::ranges::find(*known, name, &Known::name) - known->begin());
}

ClipState* ClipStates::Find(std::string_view name) const {
    for (const auto& state : made)
        if (state->name == name)
            return state.get();
    const size_t place = PlaceOf(name);
    return place < known->size() ? &Make(place) : nullptr;
}

ClipState& ClipStates::Make(size_t place) const {
    const Known& clip = (*known)[place];
    auto state = std::make_unique<ClipState>();
    state->place = place;
    state->name = clip.name;
    state->clip = clip.clip;
    state->wrap = clip.clip ? clip.clip->wrap : Clip::Once;
    // Keeps the states in list order: with places 1 and 5 made, 3 goes between them.
    const auto next = std::ranges::find_if(made, [&](const auto& other) { return other->place > place; });
    return **made.insert(next, std::move(state));
}

std::vector<std::string> ClipStates::Names() const {
    std::vector<std::string> names;
    for (const Known& clip : *known)
        names.push_back(clip.name);
    return names;
}

void ReadValue(ClipStates& states, const Json& value, TemplateReader& reader) {
    for (size_t i = 0; i < ListSize(value, reader); ++i) {
        const Json& item = value[i];
        if (item.is_object()) {
            std::string name;
            ReadValue(name, item.value("name", Json()), reader);
            std::shared_ptr<Clip> own = Clip::Read(item, reader);
            // The shared pointer goes along so that the list keeps the clip alive.
            states.Add(name, own.get(), own);
        } else {
            std::string file;
            ReadValue(file, item, reader);
            // A file that gives no clip is left out of the list.
            if (Ref<Clip> clip = reader.Assets().Load<Clip>(file))
                states.Add(clip->AssetName(), clip);
        }
    }
}

} // namespace engine
