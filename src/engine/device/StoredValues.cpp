/*
 * Keeps named values in memory and in a file that other programs may write too. A change goes into
 * the values at once and into a list of unsaved changes; saving reads the file again, lays that
 * list over it and writes the result. The list is what lets changes from both sides survive.
 */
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

bool StoredValues::Change(std::string_view key, std::optional<Value> value) {
    if (value)
        values.insert_or_assign(std::string(key), *value);
    else if (auto found = values.find(key); found != values.end())
        values.erase(found);
    // A removal is noted as an empty optional; without it, the next reading would bring the value
    // back.
    unsaved.insert_or_assign(std::string(key), std::move(value));
    // While held is above zero the change stays in memory, and that counts as success.
    return held > 0 || Save();
}

/// Another program may have changed other values since: they are read again first.
bool StoredValues::Save() {
    if (unsaved.empty())
        return true;
    // Held from reading to writing, so that a program that takes the same lock cannot save in
    // between and have its change overwritten.
    const FolderLock lock(path);
    if (!Read())
        return false;
    // When the file already says what the changes ask for, nothing is written.
    const Values stored = values;
    TakeUnsaved();
    if (values != stored && !Write())
        return false;
    // Only after success: a failed save keeps the changes for the next one.
    unsaved.clear();
    return true;
}

void StoredValues::Refresh() {
    // Reading replaces all values, so the unsaved changes must be laid over them again.
    if (Read())
        TakeUnsaved();
}

void StoredValues::TakeUnsaved() {
    for (const auto& [key, value] : unsaved)
        if (value)
            values.insert_or_assign(key, *value);
        else
            values.erase(key);
}

// A line for each value, [name, value] as JSON: damage costs no more than the lines that it hits.
bool StoredValues::Read() {
    std::optional<std::string> text;
    // A failed reading returns before the values are cleared, so those in memory stay.
    if (!Guard("settings", [&] { text = ReadFile(path); }))
        return false;
    values.clear();
    for (const std::string& line : Split(text.value_or(""), '\n')) {
        if (line.empty())
            continue;
        // Without exceptions, a line that is no JSON gives a discarded value, which is no array
        // and so counts as damaged.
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
    return true;
}

bool StoredValues::Write() const {
    std::string text;
    for (const auto& [key, value] : values) {
        // Each value keeps its kind in the text: the float 2 is written as 2.0 and so read back as
        // a float, not as an integer.
        json stored = std::visit([](const auto& plain) { return json(plain); }, value);
        text += json::array({key, stored}).dump(-1, ' ', false, json::error_handler_t::replace) + "\n";
    }
    return Guard("settings", [&] { WriteFile(path, text); });
}

} // namespace engine
