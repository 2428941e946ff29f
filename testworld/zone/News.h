#pragma once

#include "records/WireWriter.h"

#include <string>

struct G_OBJECT_FOR_AVATAR;

namespace testworld {

struct Topic;
struct Zone;

/// What everybody is told: news, and changes of the world's state and of the castles.
extern const Topic Announcing;

/// Where something has changed, and a number that goes with it. Most kinds need only some of this.
struct ChangeOf {
    int32_t index = 0, value = 0;
    int32_t tribe = 0, channel = 0, step = 0; // a raid's
};
constexpr int32_t WholeRecord = 0; // the kind of change that is taken over without a word
/// Tells a change that the zone's record shows already. Who comes later finds it there. Whom it doesn't concern takes
/// the record over without a word.
void TellChange(Zone& zone, int32_t kind, const ChangeOf& change = {}, bool concerned = true);

/// Whether the player has the level for a place.
bool Concerns(const Zone& zone, int32_t place);

/// How news name a zone on the player's channel.
int32_t PlaceInNews(const Zone& zone, int32_t number);

/// Whom news are about.
struct NewsPerson {
    int32_t tribe = 1, vagabond = 0;
    std::string guild, name;

    template <class Visit, class Self> static void Wire(Visit& visit, Self& self) {
        visit(self.tribe);
        visit(self.vagabond);
        visit(self.guild, wire::Text(21));
        visit(self.name, wire::Text(21));
    }
};
NewsPerson About(const G_OBJECT_FOR_AVATAR& player);

} // namespace testworld
