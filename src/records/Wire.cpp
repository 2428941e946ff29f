/*
 * Holds the throwing and text-decoding parts of the record reader; Take steps over a text's full
 * width, so the next field is found however short the text is.
 */
#include "records/Wire.h"

#include "engine/base/Encoding.h"

namespace wire {

void ThrowEnd() {
    throw engine::Failure("a read past the end of a message");
}

void ThrowUnequal() {
    throw engine::Failure("records with arrays of unequal length");
}

std::string WireReader::Read(Text text) {
    return engine::FromCodePage950({Take(text.width), size_t(text.width)});
}

std::string WireReader::Read(Utf16Text text) {
    return engine::FromUtf16({Take(text.bytes), size_t(text.bytes)});
}

} // namespace wire
