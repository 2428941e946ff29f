/*
 * Carries out what the player and others ask of each other: duels, trades, friendship and parties.
 * Hear takes the player's requests and looks up the action in WithOthers. Two lists hold open
 * questions as pairs of a stroller's index and the sort of the answer: zone.asked those of the
 * player, which AcceptLater settles after a moment, and zone.askers those of strollers, which
 * HearAnswer settles. TellTogether notes in mCommunityObjectInfo[0] whether a deal is going on,
 * and HasTime reads it to keep two from overlapping.
 */
#include "testworld/zone/Dealings.h"

#include "testworld/zone/Duels.h"
#include "testworld/zone/Parties.h"
#include "testworld/zone/Trades.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

constexpr int32_t Done = 0, Away = 1, Busy = 2, KnownAlready = 5, Accepted = 5, PartyAccepted = 6, NoPlace = 4,
                  Declined = 1;
constexpr double Thinks = 2; // seconds

/// Whoever trades or fights a duel has no time for another trade or duel.
bool HasTime(const Zone& zone, int32_t answer) {
    return zone.own.mCommunityObjectInfo[0] == 0 || (answer != DuelAnswer && answer != TradeAnswer);
}

/// They say yes after a moment, unless they have gone or the player has thought better of it.
void AcceptLater(Zone& zone, int32_t index, int32_t result, DealingSort sort, void (*then)(Zone&, Stroller&)) {
    zone.asked.emplace_back(index, sort);
    zone.In(Thinks, [=](Zone& later) {
        Stroller* other = FindStroller(later, index);
        // The entry is erased even when the stroller has gone. None left means that the player
        // withdrew; if he asked twice, the first timer erases both entries, so only one answer
        // comes.
        if (std::erase(later.asked, std::pair(index, int32_t(sort))) == 0 || !other)
            return;
        // Checked again, as another deal may have begun in these two seconds.
        const bool accepts = HasTime(later, sort);
        TellDealing(later, accepts ? result : Declined, sort, index);
        if (accepts)
            then(later, *other);
    });
}

// The deal is fixed in the template's arguments, so that each version fits into WithOthers as a
// plain function.
template <DealingSort asks, DealingSort answer, void (*begin)(Zone&, Stroller&)>
void MeetLater(Zone& zone, Stroller& other) {
    TellDealing(zone, HasTime(zone, answer) ? Done : Busy, asks, other.index);
    if (HasTime(zone, answer))
        AcceptLater(zone, other.index, Accepted, answer, begin);
}

/// The friend in a slot, seen from where he is.
void TellFriend(Zone& zone, int32_t news, int32_t slot) {
    const std::string& name = zone.character.mFriendInfo[slot];
    const Stroller* person = FindStrollerAnywhere(zone, name);
    const G_OBJECT_FOR_AVATAR look = person ? person->look : Fresh<G_OBJECT_FOR_AVATAR>();
    zone.Tell(FriendIs, news, slot, Name{name}, person ? WhereIs(zone, *person) : 0, look.mTribe, look.mLevel,
              Name{look.mGuildName}, look.mGuildMarkSort, look.mGuildMarkColor);
}

int32_t FriendSlot(const Zone& zone, const std::string& name) {
    const engine::Array<std::string>& friends = zone.character.mFriendInfo;
    // The first match counts: an empty name finds the first free slot, and -1 means there is none.
    const auto found = std::ranges::find(friends, name);
    return found == friends.end() ? -1 : int32_t(found - friends.begin());
}

void Befriend(Zone& zone, Stroller& other) {
    constexpr int32_t added = 1;
    const int32_t slot = FriendSlot(zone, "");
    // Looked up again, since the name may have come onto the list, or the list filled up, while
    // the answer was awaited.
    if (slot >= 0 && FriendSlot(zone, other.look.mAvatarName) < 0) {
        zone.character.mFriendInfo[slot] = other.look.mAvatarName;
        TellFriend(zone, added, slot);
    }
}

void BefriendLater(Zone& zone, Stroller& other) {
    if (FriendSlot(zone, other.look.mAvatarName) >= 0)
        return TellDealing(zone, KnownAlready, AskForFriendship, other.index);
    TellDealing(zone, Done, AskForFriendship, other.index);
    AcceptLater(zone, other.index, Accepted, FriendAnswer, Befriend);
}

void InviteLater(Zone& zone, Stroller& other) {
    const bool joins = other.look.mPartyName.empty() && HasRoom(zone);
    TellDealing(zone, joins ? Done : NoPlace, Invite, other.index);
    if (joins)
        AcceptLater(zone, other.index, PartyAccepted, InviteAnswer, Join);
}

const std::map<int32_t, void (*)(Zone&, Stroller&)> WithOthers = {
    {AskForDuel, MeetLater<AskForDuel, DuelAnswer, BeginDuel>},
    {AskForTrade, MeetLater<AskForTrade, TradeAnswer, BeginTrade>},
    {StopTrading, LeaveTrade},
    {LockGoods, LockOffer},
    {Approval, AgreeToTrade},
    {AskForFriendship, BefriendLater},
    {Invite, InviteLater}};

void Forget(Zone& zone, int32_t slot) {
    constexpr int32_t removed = 3, unknown = 1;
    const bool known =
        slot >= 0 && slot < zone.character.mFriendInfo.Length() && !zone.character.mFriendInfo[slot].empty();
    if (known) {
        // Told before the name is cleared, because TellFriend reads it from the slot.
        TellFriend(zone, removed, slot);
        zone.character.mFriendInfo[slot].clear();
    }
    TellDealing(zone, known ? Done : unknown, DropFriend, 0);
}

void ShowFriends(Zone& zone) {
    constexpr int32_t present = 5;
    for (int32_t slot = 0; slot < zone.character.mFriendInfo.Length(); ++slot)
        if (FindStrollerAnywhere(zone, zone.character.mFriendInfo[slot]))
            TellFriend(zone, present, slot);
    TellDealing(zone, Done, SeeFriends, 0);
}

// Strollers ask the player, when a script wants it

struct Question {
    int32_t option; // the place of the player's choice whether he wants to be asked
    const char* about;
    DealingSort sort;
    int32_t asks; // as a result of its sort
    DealingSort answer;
    int32_t accepted, refused; // as results of the answer
    void (*then)(Zone&, Stroller&);
};
// The rows stand in the order of the words in the ask command, as Choice picks by place. Each
// answer has to be two after its question, with the withdrawal between, because SendAway subtracts
// 1 and Hear adds 1.
constexpr Question Questions[] = {{1, "duel", AskForDuel, 4, DuelAnswer, 6, 2, BeginDuel},
                                  {2, "trade", AskForTrade, 4, TradeAnswer, 6, 2, BeginTrade},
                                  {3, "friendship", AskForFriendship, 4, FriendAnswer, 6, 2, Befriend},
                                  {4, "party", Invite, 5, InviteAnswer, 7, 2,
                                   [](Zone& zone, Stroller& other) { Enter(zone, other.look.mPartyName); }}};

/// Who wants no such questions hears of none.
bool Ask(Zone& zone, const Question& question, const std::string& name) {
    const Stroller* other = FindStroller(zone, name);
    // True for somebody who is here, though the player hears nothing, so the script fails at this
    // point only when nobody has that name.
    if (!other || zone.character.mCommunityOptionInfo[question.option] == 0)
        return other;
    const std::pair waits(other->index, int32_t(question.answer));
    if (std::ranges::find(zone.askers, waits) == zone.askers.end())
        zone.askers.push_back(waits);
    TellDealing(zone, question.asks, question.sort, other->index);
    return true;
}

void AskByScript(Zone& zone, const app::Arguments& with) {
    if (!HasTime(zone, Questions[with.Choice(0)].answer))
        throw engine::Failure("the player is busy");
    if (!Ask(zone, Questions[with.Choice(0)], with[1]))
        throw engine::Failure("nobody here is called " + with[1]);
}

/// The answer is for whoever asked first. False when nobody has asked, or he has gone.
bool HearAnswer(Zone& zone, int32_t sort, bool accepts) {
    // New askers are added at the end, so the first of this sort is the earliest.
    const auto asker = std::ranges::find(zone.askers, sort, &std::pair<int32_t, int32_t>::second);
    if (asker == zone.askers.end())
        return false;
    Stroller* other = FindStroller(zone, asker->first);
    // The entry goes before anything begins, because a deal that calls TellTogether changes the
    // list through SendAway. It goes as well when the person has left, so that the next answer is
    // for the next asker.
    zone.askers.erase(asker);
    if (!other)
        return false;
    const auto question = std::ranges::find(Questions, sort, &Question::answer);
    TellDealing(zone, accepts ? question->accepted : question->refused, question->answer, other->index);
    if (accepts)
        question->then(zone, *other);
    return true;
}

/// Who waits for an answer that a busy player cannot give any more goes.
void SendAway(Zone& zone) {
    constexpr int32_t withdrawn = 2;
    // Only those who want a duel or a trade can go here; friendship and parties do not need his
    // time.
    std::erase_if(zone.askers, [&](const auto& asker) {
        const bool goes = !HasTime(zone, asker.second);
        if (goes) // a withdrawal comes between question and answer
            TellDealing(zone, withdrawn, DealingSort(asker.second - 1), asker.first);
        return goes;
    });
}

void Hear(Zone& zone, const Request& request) {
    // The second number depends on the sort: a stroller's index, a friend's slot, or 1 for yes.
    const int32_t sort = request.At<int32_t>(4), with = request.At<int32_t>(8);
    const auto deal = WithOthers.find(sort);
    if (Stroller* other = deal == WithOthers.end() ? nullptr : FindStroller(zone, with))
        return deal->second(zone, *other);
    if (sort == DropFriend)
        return Forget(zone, with);
    if (sort == SeeFriends)
        return ShowFriends(zone);
    constexpr int32_t yes = 1;
    if (HearAnswer(zone, sort, with == yes))
        return;
    // Were a question 10, its withdrawal would be 11 and its answer 12, so 11 + 1 finds the entry.
    // AcceptLater then finds none and stays silent.
    std::erase(zone.asked, std::pair(with, sort + 1)); // a withdrawal comes between question and answer
    // Withdrawing succeeds; whoever is asked for and not here cannot answer
    TellDealing(zone, deal == WithOthers.end() ? Done : Away, DealingSort(sort), with);
}

} // namespace

const Topic Dealing{
    .answers = {{38, Hear}},
    .commands = {{"ask duel|trade|friendship|party NAME", AskByScript, "somebody asks the player for this"}}};

void AskPlayer(Zone& zone, DealingSort sort, const std::string& name) {
    constexpr double looksAgain = 5; // seconds
    // The sort has to be one of those in Questions, as its row is used at once.
    const Question& question = *std::ranges::find(Questions, sort, &Question::sort);
    // A busy player is tried again every 5 seconds until he has time, and the name is looked up
    // only then.
    if (HasTime(zone, question.answer))
        Ask(zone, question, name);
    else
        zone.In(looksAgain, [=](Zone& later) { AskPlayer(later, sort, name); });
}

void TellDealing(Zone& zone, int32_t result, DealingSort sort, int32_t index) {
    zone.Tell(DealingAnswered, result, sort, index, NumberOf(index));
}

void TellTogether(Zone& zone, const Stroller& other, int32_t deal, Progress progress) {
    // Both sides are told, each with the other as partner; a deal of 0 goes out without a partner.
    const auto tell = [&](int32_t index, int32_t reached, int32_t partner, const std::string& name) {
        const bool together = deal != 0;
        zone.Tell(DealingIs, index, NumberOf(index), deal, reached, together ? partner : 0,
                  together ? NumberOf(partner) : 0, Name{together ? name : ""}, engine::Array<float>(3));
    };
    tell(Zone::OwnIndex, progress.own, other.index, other.look.mAvatarName);
    tell(other.index, progress.other, Zone::OwnIndex, zone.own.mAvatarName);
    // Set before SendAway, which reads it through HasTime. With a deal of 0 nobody is sent away.
    zone.own.mCommunityObjectInfo[0] = deal;
    SendAway(zone);
}

} // namespace testworld
