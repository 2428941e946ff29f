/*
 * Cuts the bytes into pieces of at least four and makes a message of each; up to three bytes at
 * the end are left out.
 */
#include "tests/fuzz/AnyMessages.h"

#include "net/MessageBuffer.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "testworld/Message.h"

std::string AnyMessages(std::string_view chance) {
    constexpr size_t LargestPayload = S02_NETWORK_OBJECT::LongestMessage - MessageBuffer::HeadSize;
    std::string messages;
    while (chance.size() >= 4) {
        const auto byte = [&](int i) { return size_t(uint8_t(chance[i])); };
        const int32_t id = int32_t(byte(0));
        // Three bytes reach 16,777,215; the remainder keeps the payload within what one message
        // can carry.
        const size_t size = (byte(1) | byte(2) << 8 | byte(3) << 16) % (LargestPayload + 1);
        const std::string_view filling = chance.substr(4, 64);
        std::string payload;
        // With just four bytes left the filling is empty, and without the second test this loop
        // would not end.
        while (payload.size() < size && !filling.empty())
            payload += filling.substr(0, size - payload.size());
        messages += testworld::Message(id, wire::Put(payload, int(size)));
        chance.remove_prefix(4 + filling.size());
    }
    return messages;
}
