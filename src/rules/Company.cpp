/*
 * Decides whether the current character may approach other players, join or found a guild, follow
 * a guild master or enter a new alliance. The functions that return a text number check one
 * condition after another and give the first that fails, so the order of the checks decides what
 * the player reads. The two forms of WhyNotAsk complement each other: one looks at the own state,
 * the other at the player who is asked. The last two functions return a bool and show their
 * message themselves.
 */
#include "rules/Company.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "data/Contents.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_PARTY_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "rules/Parties.h"
#include "rules/Times.h"

using namespace UtilitySetting;

namespace {

/// With a question, a duel or a trade.
bool IsBusy(const G_OBJECT_FOR_AVATAR& player) {
    return player.mCommunityObjectInfo[0] != 0;
}

bool HasLeftGuildWithin(double days) {
    const int32_t left = GET_CURRENT_AVATAR().mGuildLeaveTime;
    // A leave time of 0 or less counts as never having left. Once exactly the given days have
    // passed, the wait is over.
    return left > 0 && Get_PastTime(left) < TimeSpan::Days(days);
}

/// Where no guild master can call his people.
bool RefusesSummons(int32_t zone) {
    static constexpr std::pair<int32_t, int32_t> Zones[] = {{42, 43}, {45, 85}, {110, 112}, {203, 204}};
    // Both ends of a range belong to it: 45 and 85 are refused, 86 is not.
    return std::ranges::any_of(Zones, [&](const auto& range) { return zone >= range.first && zone <= range.second; });
}

} // namespace

int32_t UtilitySetting::WhyNotAsk(const G_OBJECT_FOR_AVATAR& own, int32_t wish) {
    if (IsBusy(own))
        return 100460_text;
    if (wish == AskDuel && !Data().GetZoneData(Global().mZONE_NUMBER).mActiveBimu)
        return 12602_text;
    if (wish != AskParty)
        return 0;
    const G_PARTY_INFO& party = Global().mG_PARTY_INFO;
    // Asking into a party takes a party of one's own with a place left in it.
    return !HasParty() ? 10724_text : CountMembers(party) >= party.mMemberNum ? 990479_text : 0;
}

int32_t UtilitySetting::WhyNotAsk(const G_OBJECT_FOR_AVATAR& own, const G_OBJECT_FOR_AVATAR& other, int32_t wish) {
    constexpr float duelDistance = 10;
    if (IsBusy(other))
        return 100494_text;
    if (wish != AskWord && other.mLifeInfo[1] < 1)
        return 100461_text;
    const float distance = engine::DistanceSquared(own.mG_ACTION_INFO.Place(), other.mG_ACTION_INFO.Place());
    // Squares are compared to spare the root: at a distance of 12, 144 exceeds 100 and the duel is
    // refused, while exactly 10 still passes.
    return wish == AskDuel && distance > duelDistance * duelDistance ? 100494_text : 0;
}

int32_t UtilitySetting::WhyNotJoin(const std::string& guild, int32_t tribe, bool isFull) {
    constexpr double daysBetween = 4;
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    const std::string& asked = own.mGuildNameForPermit;
    if (tribe != AVATAR_EXTENSIONS::GetTribe_Look(own))
        return 11113_text;
    if (!own.mGuildName.empty())
        return HasGuildAlready;
    // A guild that was already asked passes even when full, because the same check serves for
    // taking the request back. For that reason the waiting time below also counts only while no
    // request is open.
    if (isFull && asked != guild)
        return 11115_text;
    return asked.empty() && HasLeftGuildWithin(daysBetween) ? 11116_text : 0;
}

int32_t UtilitySetting::WhyNotFoundGuild() {
    constexpr double daysBetween = 1;
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    if (own.mLevel < GUILD_CREATE_LV)
        return 10618_text;
    if (!own.mGuildNameForPermit.empty())
        return 10619_text;
    if (HasLeftGuildWithin(daysBetween))
        return 10620_text;
    return own.mGuildName.empty() ? 0 : 10621_text;
}

bool UtilitySetting::MayFollowMasterTo(int32_t zone) {
    S01_GLOBAL_OBJECT& global = Global();
    // These refusals are silent; only a level that is too low brings a message.
    if (RefusesSummons(zone) ||
        (zone == SpecialZone::DragonPlain && global.mG_WORLD_INFO.mTribeOccupationBattleState != 0))
        return false;
    if (GET_CURRENT_AVATAR().mLevel >= Data().GetZoneData(zone).mMinLevel)
        return true;
    global.SHOW_MESSAGE_1(12594);
    return false;
}

bool UtilitySetting::IsTooSoonForAlliance() {
    constexpr int32_t newAlliances = 314, days = 4;
    // The wait applies only while this content is active; otherwise the broken alliance isn't
    // looked at.
    const bool tooSoon = Contents().GET_CONTENTS_ACTIVE_DATA(newAlliances) &&
                         Get_PastTime(OwnGuild().mBrokenAllianceTime[0]) < TimeSpan::Days(days);
    if (tooSoon)
        Global().SHOW_MESSAGE_1(12303);
    return tooSoon;
}
