#include "engine/device/StoredValues.h"

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"

#include <nlohmann/json.hpp>

namespace engine {

using nlohmann::json;

StoredValues::StoredValues(std::string path) : path(std::move(path)) {
    Read();
}

void StoredValues::Delete(std::string_view key) {
    auto found = values.find(key);
    if (found == values.end())
        return;
    values.erase(found);
    Write();
}

void StoredValues::Put(std::string_view key, Value value) {
    auto found = values.find(key);
    if (found != values.end() && found->second == value)
        return;
    values.insert_or_assign(std::string(key), std::move(value));
    Write();
}

// A line for each value, [name, value] as JSON: damage costs no more than the lines that it hits.
void StoredValues::Read() {
    for (const std::string& line : Split(ReadFile(path).value_or(""), '\n')) {
        if (line.empty())
            continue;
        json entry = json::parse(line, nullptr, false);
        bool whole = entry.is_array() && entry.size() == 2 && entry[0].is_string();
        if (whole && entry[1].is_number_integer())
            values[entry[0]] = entry[1].get<int32_t>();
        else if (whole && entry[1].is_number_float())
            values[entry[0]] = entry[1].get<float>();
        else if (whole && entry[1].is_string())
            values[entry[0]] = entry[1].get<std::string>();
        else
            Log(path + ": dropped a damaged line");
    }
}

void StoredValues::Write() const {
    std::string text;
    for (const auto& [key, value] : values) {
        json stored = std::visit([](const auto& plain) { return json(plain); }, value);
        text += json::array({key, stored}).dump(-1, ' ', false, json::error_handler_t::replace) + "\n";
    }
    Guard("settings", [&] { WriteFile(path, text); });
}

} // namespace engine
