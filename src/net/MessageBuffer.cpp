/*
 * Collects received bytes in a buffer of fixed size and hands out whole messages as views into it.
 */
#include "net/MessageBuffer.h"

#include <cstring>

std::span<uint8_t> MessageBuffer::Room() {
    if (begin > 0) {
        std::memmove(bytes.data(), bytes.data() + begin, Size());
        end -= begin;
        begin = 0;
    }
    return std::span(bytes).subspan(end);
}

std::optional<MessageBuffer::Message> MessageBuffer::Next() {
    if (Size() < HeadSize)
        return {};
    int32_t head[2]; // length, id
    std::memcpy(head, bytes.data() + begin, HeadSize);
    const auto [length, id] = head;
    // Nothing is taken here, since the start of the next message cannot be known; the caller has
    // to stop.
    if (length < HeadSize || length > int(bytes.size()))
        return Message{id, {}};
    if (Size() < length)
        return {};
    begin += length;
    return Message{id, std::span(bytes).subspan(begin - length, length)};
}
