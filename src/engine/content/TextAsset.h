#pragma once

#include "engine/content/Asset.h"

namespace engine {

/// A text file, whatever encoding its byte-order mark names.
class TextAsset : public Asset {
public:
    static constexpr std::string_view Endings = ".txt .csv .json .ini";
    static std::unique_ptr<TextAsset> Read(const std::string& name, std::string_view bytes, AssetSource& home);

    const std::string& Text() const { return text; }

private:
    std::string text;
};

} // namespace engine
