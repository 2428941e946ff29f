#pragma once

#include <cstdint>

/// What kind of line the chat sends and receives. Kinds that have no name here are not shown.
namespace ChatKind {

enum : int32_t {
    System = 0,
    Talk = 1, // the same as Normal
    Normal = 2,
    Whisper = 3,
    Party = 4,
    Guild = 5,
    Alarm = 6,
    Broadcast = 7, // a popup
    Refused = 9,   // the answer to a whisper that its receiver does not want
    Trade = 10,
    Tribe = 11,
    Alliance = 12,
    Firework = 100, // over its sender; the text is its number
};

} // namespace ChatKind
