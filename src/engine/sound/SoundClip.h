#pragma once

#include "engine/content/Asset.h"

#include <memory>
#include <string>
#include <string_view>

namespace engine {

/// A recorded sound, Ogg Vorbis with one or two channels. It stays packed; whoever plays it unpacks it
/// on the way.
class SoundClip : public Asset {
public:
    static constexpr std::string_view Endings = ".ogg";
    static std::unique_ptr<SoundClip> Read(const std::string& name, std::string_view bytes, AssetSource& home);

    float Length() const { return length; } // in seconds
    const std::shared_ptr<const std::string>& Packed() const { return packed; }

private:
    std::shared_ptr<const std::string> packed;
    float length = 0;
};

} // namespace engine
