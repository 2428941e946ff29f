/*
 * Copies the bytes into a shared string and opens them once to work out the length, so data that
 * VorbisReader rejects never becomes a clip.
 */
#include "engine/sound/SoundClip.h"

#include "engine/sound/VorbisReader.h"

namespace engine {

std::unique_ptr<SoundClip> SoundClip::Read(const std::string&, std::string_view bytes, AssetSource&) {
    auto clip = std::make_unique<SoundClip>();
    clip->packed = std::make_shared<const std::string>(bytes);
    VorbisReader reader(clip->packed);
    clip->length = float(double(reader.Samples()) / reader.Rate());
    return clip;
}

} // namespace engine
