/*
 * Turns a text of lines, each a hash, a blank and a name, into entries in the same order.
 */
#include "engine/content/Manifest.h"

#include "engine/base/Text.h"

namespace engine {

std::unique_ptr<Manifest> Manifest::Read(const std::string&, std::string_view bytes, AssetSource&) {
    auto manifest = std::make_unique<Manifest>();
    // The name starts at 33, behind 32 characters of hash and the blank. A shorter line gets an
    // empty name, where substr alone would throw.
    for (const std::string& line : Split(bytes, '\n'))
        if (!line.empty())
            manifest->entries.push_back(
                {line.substr(std::min<size_t>(33, line.size())), Hash128::Parse(line.substr(0, line.find(' ')))});
    return manifest;
}

} // namespace engine
