/*
 * Turns what outlasts a visit in a zone into one CBOR text and back. Three lists pair a name with
 * a way to reach its field, and Kept, Undamaged and Restore walk the same lists, so an entry added
 * there takes part in writing, checking and restoring. Records go in as byte strings in their wire
 * layout, other values as plain JSON, and moments of the zone's clock as dates. Restore converts
 * those dates with zone.now, so the clock must already be right when it runs.
 */
#include "testworld/zone/Keeping.h"

#include "engine/base/Clock.h"
#include "engine/base/Json.h"
#include "records/WireWriter.h"
#include "testworld/zone/Zone.h"

#include <cmath>
#include <nlohmann/json.hpp>
#include <sstream>

namespace testworld {
namespace {

using engine::Json;

// The overloads constrained by this win over the plain templates below, so records take the byte
// form and all else the JSON form.
template <class T>
concept Record = std::derived_from<T, WireRecord<T>>;

/// Records lie there as on the wire, with those of their own fields, too, that are there only while something holds:
/// it may be switched off when they are kept, and on when they are read.
struct Keeper : wire::WireWriter {
    using WireWriter::WireWriter, WireWriter::operator();
    // Leaves the condition aside and writes the field through the plain overload, so the layout
    // doesn't depend on the state at the time of writing.
    void operator()(const int32_t& field, wire::OnWireIf) { (*this)(field); }
};
/// Earlier versions kept them only while that held.
class KeptReader : public wire::WireReader {
public:
    explicit KeptReader(std::span<const uint8_t> kept) : WireReader(kept), end(int(kept.size())) {}
    using WireReader::operator();
    // Each record has a byte string to itself, so its end tells whether the field was written. If
    // nothing is left, the field keeps what Initialize gave it.
    void operator()(int32_t& field, wire::OnWireIf) {
        if (Place() < end)
            (*this)(field);
    }

private:
    int end;
};

template <Record T> Json Packed(const T& record) {
    std::string bytes;
    Keeper keep(bytes);
    T::Wire(keep, record);
    return Json::binary({bytes.begin(), bytes.end()});
}
template <Record T> Json Packed(const std::vector<T>& records) {
    Json packed = Json::array();
    for (const T& record : records)
        packed.push_back(Packed(record));
    return packed;
}
template <class T> Json Packed(const T& value) {
    return value;
}

template <Record T> void Unpack(const Json& packed, T& record) {
    // Must come before reading: fields that the bytes lack would otherwise keep their former
    // values.
    record.Initialize();
    KeptReader read(packed.get_binary());
    T::Wire(read, record);
}
template <Record T> void Unpack(const Json& packed, std::vector<T>& records) {
    // Replaces the old contents at once. If a later record throws, the vector stays half filled,
    // and the caller of Find has to discard it.
    records = std::vector<T>(packed.size());
    for (size_t i = 0; i < packed.size(); ++i)
        Unpack(packed[i], records[i]);
}
template <class T> void Unpack(const Json& packed, T& value) {
    packed.get_to(value);
}

/// All that is kept, each thing under a name that never changes. Not how much of limited goods is left: they would
/// stay sold out.
template <class Visit> void ForAll(const Visit& visit) {
    // The accessors take the zone as auto& so that the same list yields const fields for Kept and
    // writable ones for Restore.
    visit(
        "account", [](auto& zone) -> auto& { return zone.mail.account; });
    visit(
        "heroes", [](auto& zone) -> auto& { return zone.heroes; });
    visit(
        "mails", [](auto& zone) -> auto& { return zone.mail.waiting; });
    visit(
        "greeted", [](auto& zone) -> auto& { return zone.mail.greeted; });
    visit(
        "guilds", [](auto& zone) -> auto& { return zone.guilds; });
    visit(
        "rivals", [](auto& zone) -> auto& { return zone.rivals; });
    visit(
        "castles", [](auto& zone) -> auto& { return zone.castles; });
    visit(
        "offers", [](auto& zone) -> auto& { return zone.market.offers; });
    visit(
        "lastOffer", [](auto& zone) -> auto& { return zone.market.last; });
    visit(
        "savings", [](auto& zone) -> auto& { return zone.market.savings; });
    visit(
        "marketLooked", [](auto& zone) -> auto& { return zone.market.looked; });
    visit(
        "setAside", [](auto& zone) -> auto& { return zone.setAside; });
    visit(
        "trader", [](auto& zone) -> auto& { return zone.trade.trader; });
    visit(
        "coupons", [](auto& zone) -> auto& { return zone.options.coupons; });
    visit(
        "takenForPoints", [](auto& zone) -> auto& { return zone.shops.takenForPoints; });
    visit(
        "fame", [](auto& zone) -> auto& { return zone.royal.fame; });
    visit(
        "winners", [](auto& zone) -> auto& { return zone.royal.lastWinners; });
    visit(
        "defeats", [](auto& zone) -> auto& { return zone.tribeEvent.defeats; });
    visit(
        "visits", [](auto& zone) -> auto& { return zone.tribeEvent.visits; });
    visit(
        "eventRewarded", [](auto& zone) -> auto& { return zone.tribeEvent.rewarded; });
    visit(
        "raidTokens", [](auto& zone) -> auto& { return zone.raidTokens; });
    visit(
        "given", [](auto& zone) -> auto& { return zone.given; });
    visit(
        "darts", [](auto& zone) -> auto& { return zone.darts; });
    visit(
        "guildBossIn", [](auto& zone) -> auto& { return zone.guildRaid.zone; });
    visit(
        "guildBossOf", [](auto& zone) -> auto& { return zone.guildRaid.guild; });
    visit(
        "sale", [](auto& zone) -> auto& { return zone.shops.sale; });
    visit(
        "saleLasts", [](auto& zone) -> auto& { return zone.shops.saleLasts; });
    visit(
        "boughtInSale", [](auto& zone) -> auto& { return zone.shops.boughtInSale; });
    visit(
        "stoneTribe", [](auto& zone) -> auto& { return zone.world.mTribeOccupationBattleWinTribe; });
    visit(
        "stoneGuild", [](auto& zone) -> auto& { return zone.world.mTribeOccupationBattleWinGuildName; });
    visit(
        "stoneHero", [](auto& zone) -> auto& { return zone.world.mTribeOccupationBattleWinAvatarName; });
    visit(
        "stoneReward", [](auto& zone) -> auto& { return zone.world.mTribeOccupationBattleRewardTime; });
}

/// Since when something lasts, by the zone's clock, which ends with the program: kept as dates.
template <class Visit> void ForAllBeginnings(const Visit& visit) {
    visit(
        "bidsOpened", [](auto& zone) -> auto& { return zone.siege.since; });
    visit(
        "guildBossCalled", [](auto& zone) -> auto& { return zone.guildRaid.called; });
    visit(
        "guildDay", [](auto& zone) -> auto& { return zone.guildDay; });
    visit(
        "saleBegan", [](auto& zone) -> auto& { return zone.shops.saleBegins; });
}

/// The same for many, each under a name of its own.
template <class Visit> void ForAllDiaries(const Visit& visit) {
    visit(
        "buffs", [](auto& zone) -> auto& { return zone.buffs; });
    visit(
        "plunder", [](auto& zone) -> auto& { return zone.plunder; });
}

/// In seconds since 1970, when the zone's clock stood at 0.
double StartOfClock(const Zone& zone) {
    // At 1,000,000 seconds since 1970 and zone.now 400, the clock stood at 0 at 999,600.
    return engine::UtcNow().Unix() - zone.now;
}

/// Nothing lasts longer because a clock was set back.
double Since(const Zone& zone, int64_t date) {
    // With that start, the date 999,000 becomes -600, a moment before the program began. The date
    // 1,000,500 would become 900, which lies ahead of the clock, and is cut to 400.
    return std::min(double(date) - StartOfClock(zone), zone.now);
}

/// Beside them: what other threads use, too.
constexpr const char* Paid = "payments";
using Dates = std::map<std::string, int64_t>;

// An empty text counts as a whole one with nothing in it. Damage gives a discarded value instead
// of an exception, and bytes left over after the object count as damage, too.
Json ReadWhole(const std::string& kept) {
    return kept.empty() ? Json::object() : Json::from_cbor(kept, true, false);
}

/// Each thing before the place where the text was cut off.
Json ReadBeginning(const std::string& kept) {
    // CBOR puts up to 23 pairs into the first byte itself, 0xa0 to 0xb7; from 24 on, 0xb8 and a
    // byte with the number come first. Kept writes 37 to 39 things, depending on whether the two
    // diaries are empty, and so uses the second form.
    constexpr int few = 0xa0, most = 23, many = 0xb8; // things follow; of many first their number
    std::istringstream rest(kept);
    const int count = rest.get();
    if (count == many)
        rest.get();
    else if (count < few || count > few + most)
        return {};
    Json all = Json::object();
    for (;;) {
        // Name and value are read in this order from the same stream, and being not strict leaves
        // what follows for the next round. At the end of the text the name is discarded, hence no
        // string, and the loop ends.
        const Json name = Json::from_cbor(rest, false, false), value = Json::from_cbor(rest, false, false);
        if (!name.is_string() || value.is_discarded())
            return all;
        all[name.get<std::string>()] = value;
    }
}

Json Read(const std::string& kept) {
    Json all = ReadWhole(kept);
    return all.is_discarded() ? ReadBeginning(kept) : all;
}

std::string Written(const Json& all) {
    std::string kept;
    Json::to_cbor(all, kept);
    return kept;
}

/// False when it is missing, or damaged.
template <class T> bool Find(const Json& all, const char* name, T& value) try {
    // On anything but an object this finds nothing, so a text without a readable beginning counts
    // as one where everything is missing.
    const auto found = all.find(name);
    if (found == all.end())
        return false;
    // May throw after it has changed part of the value. Whoever gets false must not go on using
    // what is in there.
    Unpack(*found, value);
    return true;
} catch (const std::exception& failure) {
    std::fprintf(stderr, "world: what was kept as %s cannot be read: %s\n", name, failure.what());
    return false;
}

} // namespace

std::string Kept(const Zone& zone) {
    Json all;
    ForAll([&](const char* name, auto field) { all[name] = Packed(field(zone)); });
    // Whole seconds are enough here, and Undamaged and Restore expect an integer of 64 bits.
    ForAllBeginnings([&](const char* name, auto field) { all[name] = std::lround(StartOfClock(zone) + field(zone)); });
    ForAllDiaries([&](const char* name, auto field) {
        // The object under the name comes into being with its first entry. An empty diary
        // therefore leaves no trace, which Restore reads as empty again.
        for (const auto& [what, since] : field(zone))
            all[name][what] = std::lround(StartOfClock(zone) + since);
    });
    all[Paid] = zone.payments->Open();
    return Written(all);
}

// Tries out each known name on a zone of its own and drops those that fail. Names that are in none
// of the lists stay as they are.
std::string Undamaged(const std::string& kept) {
    Json all = Read(kept);
    if (!all.is_object())
        return {};
    // Things are only removed below, so an equal number at the end means that nothing was damaged.
    const size_t count = all.size();
    const auto check = [&](const char* name, auto&& value) {
        if (all.contains(name) && !Find(all, name, value))
            all.erase(name);
    };
    Zone fresh;
    ForAll([&](const char* name, auto field) { check(name, field(fresh)); });
    // Checked in the form in which they are kept, as dates, not in that of the field.
    ForAllBeginnings([&](const char* name, auto) { check(name, int64_t()); });
    ForAllDiaries([&](const char* name, auto) { check(name, Dates()); });
    check(Paid, PaymentService::Payments());
    // Both tests are needed: a text cut off after five good things still has five at the end, but
    // must be written anew to be whole. An intact one is returned byte for byte.
    return all.size() == count && !ReadWhole(kept).is_discarded() ? kept : Written(all);
}

void Restore(Zone& zone, const std::string& kept) {
    const Json all = Read(kept);
    Zone fresh;
    ForAll([&](const char* name, auto field) {
        auto& value = field(zone);
        // Also replaces what a failed reading has left half done.
        if (!Find(all, name, value))
            value = field(fresh);
    });
    ForAllBeginnings([&](const char* name, auto field) {
        int64_t date = 0;
        // The beginning in a new zone is taken as a distance from the present: -100 at zone.now 30
        // becomes -70, and a positive one becomes the present.
        field(zone) = Find(all, name, date) ? Since(zone, date) : zone.now + std::min(field(fresh), 0.);
    });
    ForAllDiaries([&](const char* name, auto field) {
        Dates dates;
        Find(all, name, dates);
        // Entries that the zone had before must not mix with those that were kept. When none are
        // found, the diary ends up empty.
        field(zone).clear();
        for (const auto& [what, date] : dates)
            field(zone)[what] = Since(zone, date);
    });
    PaymentService::Payments paid;
    Find(all, Paid, paid);
    // Happens even if nothing was found; the service then starts with no payments.
    zone.payments->Reopen(std::move(paid));
    // Has to follow the first list, which brings the guilds back.
    for (G_GUILD_INFO& guild : zone.guilds)
        guild.mNotice = guild.mNoticeUnicode; // in all letters
}

// Needs no zone. A failed reading may have filled part of the account, so a second fresh one is
// returned then.
G_MEMBER_INFO AccountIn(const std::string& kept) {
    auto account = Fresh<G_MEMBER_INFO>();
    return Find(Read(kept), "account", account) ? account : Fresh<G_MEMBER_INFO>();
}

} // namespace testworld
