/*
 * Wraps libvorbisfile around a string in memory. The constructor opens it and checks the limits
 * that players rely on, Next decodes forward, and Rewind returns to the start. Once a read or seek
 * fails, broken stays set and both leave the library alone.
 */
#include "engine/sound/VorbisReader.h"

#include "engine/base/Failure.h"

#define OV_EXCLUDE_STATIC_CALLBACKS
#include <vorbis/vorbisfile.h>

#include <cstdio>

namespace engine {

VorbisReader::VorbisReader(std::shared_ptr<const std::string> packed)
    : packed(std::move(packed)), file(std::make_unique<OggVorbis_File>()) {
    FILE* bytes = fmemopen(const_cast<char*>(this->packed->data()), this->packed->size(), "rb");
    if (!bytes)
        throw Failure("an empty sound");
    // After success the library owns the stream and ov_clear closes it; after failure it is still
    // ours to close.
    if (ov_open(bytes, file.get(), nullptr, 0) != 0) {
        fclose(bytes);
        throw Failure("not Ogg Vorbis");
    }
    const vorbis_info& info = *ov_info(file.get(), 0);
    rate = int(info.rate);
    channels = info.channels;
    samples = ov_pcm_total(file.get(), -1);
    if (ov_streams(file.get()) == 1 && channels <= 2 && rate >= 4000 && rate <= 192000 && samples > 0)
        return;
    // The destructor does not run when the constructor throws.
    ov_clear(file.get());
    throw Failure("a sound has one or two channels in one piece, and some length");
}

VorbisReader::~VorbisReader() {
    ov_clear(file.get());
}

int VorbisReader::Next(float**& stretch) {
    // A hole is only a gap in the data, so reading goes on; other negative results end the sound.
    long length = broken ? 0 : OV_HOLE;
    while (length == OV_HOLE)
        length = ov_read_float(file.get(), &stretch, 4096, nullptr);
    broken |= length < 0;
    return int(std::max(length, 0L));
}

void VorbisReader::Rewind() {
    broken = broken || ov_pcm_seek(file.get(), 0) != 0;
}

} // namespace engine
