/*
 * Turns comma-separated text into rows of trimmed fields. The loaders for resources and bundles
 * find an asset and hand its text to the text overload, which skips the first line and sends each
 * further line through Fields. Rows may differ in length, so a reader must check before indexing.
 */
#include "core/VDCSV.h"

#include "assets/AssetLoad.h"
#include "core/Debug.h"
#include "core/TextLines.h"
#include "engine/content/Resources.h"
#include "engine/content/TextAsset.h"

using namespace engine;

static std::string WithoutSpaces(const std::string& field) {
    const size_t first = field.find_first_not_of(' ');
    return first == field.npos ? "" : field.substr(first, field.find_last_not_of(' ') + 1 - first);
}

static std::vector<std::string> Fields(std::string_view line) {
    std::vector<std::string> fields;
    std::string field;
    bool quoted = false;
    for (char letter : line) {
        if (letter == ',' && !quoted) {
            fields.push_back(WithoutSpaces(std::exchange(field, {})));
            continue;
        }
        // The quote becomes a space, which trimming removes at the field's ends. Thus a,"b,c"
        // gives the fields a and b,c, and spaces just inside quotes are lost too.
        if (letter == '"')
            quoted = !quoted;
        field += letter == '"' ? ' ' : letter;
    }
    // The last field has no comma behind it. An empty line therefore gives one empty field.
    fields.push_back(WithoutSpaces(field));
    return fields;
}

void VDCSV::Load(std::string_view text) {
    Rows.clear();
    const std::vector<std::string_view> lines = TextLines(text);
    for (size_t i = 1; i < lines.size(); ++i)
        Rows.push_back(Fields(lines[i]));
}

void VDCSV::Load(const TextAsset& asset) {
    Load(asset.Text());
}

void VDCSV::LoadFromResource(const std::string& path) {
    if (Ref<TextAsset> asset = Resources().Load<TextAsset>(path))
        return Load(*asset);
    Debug::LogErrorFormat("VDMCSV.LoadFromResource> Failed to Load({0})!!", path);
}

void VDCSV::LoadFromBundle(const std::string& name) {
    if (Ref<TextAsset> asset = AssetLoad::CSVLoad(name))
        return Load(*asset);
    Debug::LogErrorFormat("VDMCSV.LoadFromBundle> Failed to Load({0})!!", name);
}
