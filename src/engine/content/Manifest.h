#pragma once

#include "engine/content/Asset.h"
#include "engine/content/Hash128.h"

#include <vector>

namespace engine {

/// Every bundle that a content server offers, in its order; "bundles" in a bundle of its own. A text with one bundle a
/// line: the hash of its file, a blank and its name.
class Manifest : public Asset {
public:
    static constexpr std::string_view Endings = ".manifest";
    static std::unique_ptr<Manifest> Read(const std::string& name, std::string_view bytes, AssetSource& home);

    struct Entry {
        std::string name;
        Hash128 hash;
    };
    const std::vector<Entry>& Entries() const { return entries; }

private:
    std::vector<Entry> entries;
};

} // namespace engine
