/*
 * Reads the number at the front of a news message, looks it up in the tables of the topics, and
 * hands the same reader on to the entry found, which takes the rest.
 */
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "messages/news/NewsKind.h"
#include "net/S02_NETWORK_OBJECT.h"

namespace {

constexpr std::span<const NewsKind> (*Topics[])() = {ItemNews, PeopleNews, GuildNews, BossNews, RaidNews, PlaceNews};

// Topics are asked in their order and the first match wins. A number that no table has gives null,
// and the message is dropped.
const NewsKind* Find(int32_t number) {
    for (const auto kinds : Topics)
        for (const NewsKind& kind : kinds())
            if (kind.number == number)
                return &kind;
    return nullptr;
}

} // namespace

void S02_NETWORK_OBJECT::R_NEWS_INFO(wire::WireReader& message) {
    const auto number = message.Read<int32_t>();
    if (const NewsKind* kind = Find(number))
        engine::Guard(engine::Format("News {0}", number), [&] { kind->tell(message); });
}

Person ReadPerson(wire::WireReader& message) {
    Person person;
    message(person.tribe);
    message(person.vagabond);
    person.guild = ReadName(message);
    person.name = ReadName(message);
    return person;
}

bool ZoneOnChannel::IsHere() const {
    return Global().mZONE_NUMBER == zone;
}

// Code 3012 gives channel 3 and zone 12.
ZoneOnChannel ReadPlace(wire::WireReader& message) {
    const auto code = message.Read<int32_t>();
    return {code / 1000, code % 1000};
}
