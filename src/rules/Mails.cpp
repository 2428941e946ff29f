/*
 * Tells how long a mail still counts for the current character, and turns the tag of its sender
 * into a readable title. Titles are found through two small tables: one for known senders, one
 * that widens a prize title into a range of places.
 */
#include "rules/Mails.h"

#include "core/VDStringTable.h"
#include "records/G_AVATAR_INFO.h"
#include "records/MAILBOX_FACTOR.h"
#include "rules/CurrentCharacter.h"
#include "rules/Times.h"

#include <algorithm>

namespace {

struct Meaning {
    const char* tag;
    int32_t text;
};
constexpr Meaning Senders[] = {
    {"[GUILD_RAID]", 10799_text},     {"[ANIMAL_BOSS]", 10800_text},     {"[EVENT_001]", 10801_text},
    {"[GUILD_GOLD_BOX]", 10802_text}, {"[EVENT_002]", 12359_text},       {"[EVENT_003]", 12228_text},
    {"[EVENT_004]", 12267_text},      {"[FIELD_RAID_BOSS]", 12317_text}, {"[ZONE_44_REWARD]", 12570_text},
    {"[BR_RANK_1]", 12389_text},      {"[BR_RANK_2]", 12390_text},       {"[BR_RANK_3]", 12391_text},
    {"[BR_RANK_BASIC]", 12440_text},  {"[BR_RANK_KILL]", 12456_text},    {"[BRP_RANK_1]", 12548_text},
    {"[BRP_RANK_2]", 12549_text},     {"[BRP_RANK_3]", 12550_text},      {"[BRP_RANK_BASIC]", 12551_text},
    {"[BRP_RANK_KILL]", 12552_text}};

// The title as sent, then the places shown for it. A title of "1" has no row, since it stands for
// itself.
constexpr const char* Places[][2] = {{"2", "2~5"}, {"3", "6~20"}, {"4", "21~50"}, {"5", "51~100"}};

} // namespace

int32_t UtilitySetting::SecondsLeftOfMyMail(const MAILBOX_FACTOR& mail) {
    // An empty receiver must be refused on its own, or it would match a character whose name is
    // empty.
    if (mail.mSender.empty() || mail.mReceiver.empty() || mail.mReceiver != GET_CURRENT_AVATAR().mAvatarName)
        return 0;
    // A mail past its time would give a negative rest, which becomes 0. Parts of a second are cut
    // off, so 0.9 also counts as 0.
    return int32_t(std::max(SetRemainTime(mail.mSendTime + mail.mLimitTime).TotalSeconds(), 0.0));
}

std::string UtilitySetting::MailTitle(const std::string& title, const std::string& sender) {
    if (sender == "[GM_REWARD]")
        return "[GM]";
    const auto known = std::ranges::find(Senders, sender, [](const Meaning& meaning) { return meaning.tag; });
    if (known != std::end(Senders))
        return VDStringTable::Get(known->text);
    const auto places = std::ranges::find(Places, title, [](const auto& place) { return place[0]; });
    // Any other sender ends here: title "3" is shown as "6~20", and one that isn't listed goes
    // into the text unchanged.
    return VDStringTable::Get(10803, places != std::end(Places) ? (*places)[1] : title);
}
