/*
 * Turns a JSON text into a light map record, or into nothing when it parses to null.
 */
#include "world/services/LightMapData.h"

#include "engine/base/Json.h"

#include <nlohmann/json.hpp>

std::optional<LightMapData> LightMapData::Read(std::string_view json) {
    const engine::Json record = engine::ParseJson(json);
    if (record.is_null())
        return {};
    // Missing keys get defaults: 0 for these four, -1 for mapIndex, an empty objName.
    const auto number = [&](const char* key) { return record.value(key, 0.f); };
    return LightMapData(record.value("objName", ""), record.value("mapIndex", -1),
                        {number("uvX"), number("uvY"), number("uvW"), number("uvH")});
}
