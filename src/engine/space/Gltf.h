#pragma once

#include "engine/base/Json.h"
#include "engine/content/Asset.h"

#include <nlohmann/json.hpp>

#include <list>
#include <string>
#include <vector>

namespace engine {

/// The raw contents of a glTF file: its JSON, and the numbers and bytes that it points to. Everything
/// that the file claims is checked before it is believed.
class Gltf {
public:
    /// The bytes must outlast it.
    Gltf(std::string_view bytes, AssetSource& home);

    const Json& Root() const { return root; }
    /// One item of a top-level list: "nodes", "meshes" ...
    const Json& Item(const char* list, const Json& index) const;
    int Count(const char* list) const;
    /// The whole number under a key, never negative.
    static size_t Size(const Json& from, const char* key, size_t otherwise = 0);
    /// The number under a key, which must name an item of the list; -1 when the key is not there.
    int Index(const Json& from, const char* key, const char* list) const;

    /// All numbers of an accessor, `width` for each element. Whole numbers that stand for parts of 1 are
    /// given as such parts.
    template <class T> std::vector<T> Numbers(int accessor, int width);
    std::string_view View(int bufferView) const;
    std::string Data(const std::string& uri) const;

private:
    Json root;
    std::vector<std::string_view> buffers;
    std::list<std::string> besides; // those that do not lie in the file itself
    AssetSource& home;
    size_t read = 0; // numbers so far: a small file may ask for the same ones without end
};

} // namespace engine
