#pragma once

#include <cstdint>
#include <memory>
#include <string>

struct OggVorbis_File;

namespace engine {

/// Unpacks Ogg Vorbis from memory, from the start on. Whatever plays has one of its own.
class VorbisReader {
public:
    /// Throws Failure with the reason when there is nothing in it that can be played.
    explicit VorbisReader(std::shared_ptr<const std::string> packed);
    ~VorbisReader();

    int Rate() const { return rate; }
    int Channels() const { return channels; }
    int64_t Samples() const { return samples; } // of each channel

    /// The next stretch: one pointer for each channel, good until the next call. Gives its length, 0 at
    /// the end; damaged places are passed over.
    int Next(float**& stretch);
    void Rewind();

private:
    std::shared_ptr<const std::string> packed;
    std::unique_ptr<OggVorbis_File> file;
    int rate = 0, channels = 0;
    int64_t samples = 0;
    bool broken = false; // the library must not be asked again after a failure: it may crash
};

} // namespace engine
