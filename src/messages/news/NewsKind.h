#pragma once

#include "core/Notices.h"
#include "records/Wire.h"

#include <span>

/// A kind of news, and what tells the player of it: the rest of the message is its own.
struct NewsKind {
    int32_t number;
    void (*tell)(wire::WireReader& message);
};

// By topic, each in a file of its own

std::span<const NewsKind> ItemNews();
std::span<const NewsKind> PeopleNews();
std::span<const NewsKind> GuildNews();
std::span<const NewsKind> BossNews();
std::span<const NewsKind> RaidNews();
std::span<const NewsKind> PlaceNews();

/// Whom news are about.
struct Person {
    int32_t tribe = 0, vagabond = 0;
    std::string guild, name; // without a guild, empty
};

inline std::string ReadName(wire::WireReader& message) {
    return message.Read(wire::Text(21));
}
Person ReadPerson(wire::WireReader& message);

/// A zone on a channel, as one number.
struct ZoneOnChannel {
    int32_t channel, zone;

    bool IsHere() const; // on any channel
};
ZoneOnChannel ReadPlace(wire::WireReader& message);
