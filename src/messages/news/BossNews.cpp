/*
 * Announces defeated bosses to the tribe that a boss belongs to. One template does the work for
 * all kinds of this news: its parameters fix the range of bosses, the pair of texts and the
 * notice, and the table ties each kind's number to one such version. News about a boss outside the
 * range or of another tribe is read and then dropped.
 */
#include "core/MONSTER_EXTENSIONS.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/ui/TextLayout.h"
#include "messages/news/NewsKind.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/TribesAndMaps.h"

// Who has defeated the bosses that fight for a tribe. Only that tribe hears of it.

namespace {

/// The text for those who are in a guild, and for all others.
struct Texts {
    int32_t withGuild, withoutGuild;
};
constexpr Texts Defeated{10285_text, 10286_text}, StruckHardest{10287_text, 10288_text};

// Puts the colour of a tribe in square brackets, the form in which the texts take it.
std::string Tag(int32_t tribe, int32_t vagabond) {
    return engine::Format("[{0}]", AVATAR_EXTENSIONS::GetTribeHexColorCode(tribe, vagabond));
}

template <int32_t first, int32_t last, Texts texts, int32_t notice> void Tell(wire::WireReader& message) {
    const Person person = ReadPerson(message);
    const ZoneOnChannel place = ReadPlace(message);
    const auto boss = message.Read<int32_t>();
    const int32_t tribe = MONSTER_EXTENSIONS::GetMonsterTribe(boss);
    // Both ends of the range belong to it: kind 25 takes bosses 670 to 685, so 669 stays silent
    // there though kind 14 would tell of it.
    if (boss < first || boss > last || tribe != AVATAR_EXTENSIONS::GetTribe_Look())
        return;
    // Every text takes the same first five values; only the names at the end differ, one without a
    // guild and two with it.
    const auto line = [&](int32_t text, const auto&... names) {
        return VDStringTable::Get(text, place.channel, UtilitySetting::FindMapName(place.zone), Tag(tribe, 0),
                                  Data().GetMonsterName(boss), Tag(person.tribe, person.vagabond),
                                  engine::AsWritten(names)...);
    };
    // With a guild, its name comes before the person's, as the text expects.
    Global().SHOW_BROADCAST_MESSAGE_BY_STRING_POPUP(notice, person.guild.empty()
                                                                ? line(texts.withoutGuild, person.name)
                                                                : line(texts.withGuild, person.guild, person.name));
}

// Ranges overlap between kinds, so the kind decides the notice: boss 675 shows in 53 for kind 14
// and in 55 for kind 25.
constexpr NewsKind Kinds[] = {{10, Tell<653, 668, Defeated, 52_notice>},      {14, Tell<653, 685, Defeated, 53_notice>},
                              {15, Tell<653, 685, StruckHardest, 54_notice>}, {25, Tell<670, 685, Defeated, 55_notice>},
                              {26, Tell<670, 685, StruckHardest, 56_notice>}, {27, Tell<804, 807, Defeated, 57_notice>},
                              {28, Tell<804, 807, StruckHardest, 58_notice>}};

} // namespace

// The table has static storage, so the span stays valid after the call.
std::span<const NewsKind> BossNews() {
    return Kinds;
}
