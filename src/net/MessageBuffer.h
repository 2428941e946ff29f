#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <vector>

/// What a server sends, cut into its messages: a 32-bit length that counts the whole message, a 32-bit id,
/// the payload.
class MessageBuffer {
public:
    static constexpr int HeadSize = 8;

    /// No message can be longer than the buffer.
    explicit MessageBuffer(int size) : bytes(size) {}

    /// Where the next bytes go. Ends the life of the messages that were taken.
    std::span<uint8_t> Room();
    /// So many have come there.
    void Add(int count) { end += count; }

    struct Message {
        int32_t id;
        std::span<const uint8_t> bytes; // with the head; empty when the length is impossible
    };
    /// Takes the next complete message.
    std::optional<Message> Next();

    int Size() const { return end - begin; }
    void Clear() { begin = end = 0; }

private:
    std::vector<uint8_t> bytes;
    int begin = 0, end = 0; // of what is held
};
