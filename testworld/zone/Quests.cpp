/*
 * Leads the player through a story, one quest at a time. Hear maps a request to Accept, Speak or
 * Complete, and CountDefeat moves a quest along when a monster falls. All of them work on
 * mQuestInfo, whose Step is the running quest or, between quests, the last one done; the next is
 * therefore Step + 1. Each change is told to the client through TellProgress, and the goods of a
 * reward follow after that.
 */
#include "testworld/zone/Quests.h"

#include "data/QUEST_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Dealings.h"
#include "testworld/zone/Growth.h"
#include "testworld/zone/People.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

enum Type : int32_t { Defeat = 1, Seize, Bring, Fetch, DefeatLeader, Exchange, Visit };
// The places within mQuestInfo.
enum Progress { Step, Running, Kind, Unused, Count };
/// What becomes of a request; each refusal comes before its success.
enum News : int32_t { NotAccepted = 1, Accepted, NotTold, Told, NotDone, Done, Advanced };

// The story depends on the tribe as well as the step. Null when it has no such quest, as after its
// end.
const QUEST_DATA* QuestAt(const Zone& zone, int32_t step) {
    return Data().mQUEST_INFO.Find(Data().GET_INDEX_WITH_QUEST_DATA(zone.character.mTribe[0], step));
}
const QUEST_DATA* RunningQuest(const Zone& zone) {
    const engine::Array<int32_t>& progress = zone.character.mQuestInfo;
    return progress[Running] != 0 ? QuestAt(zone, progress[Step]) : nullptr;
}

bool LeadsTo(const QUEST_DATA& quest, int32_t person) {
    return quest.mStartNPCNumber == person || quest.mProcessNPCNumber == person || quest.mEndNPCNumber == person;
}

void TellProgress(Zone& zone, News news) {
    constexpr int32_t success = 0;
    if (zone.character.mTribe[1] == 1 && (news == Accepted || news == Done))
        People.greet(zone); // whom a vagabond meets depends on his story
    zone.Tell(QuestIs, success, news, zone.character.mQuestInfo);
}

/// Triples of a kind, a value and an amount.
using Rewards = engine::Fixed<int32_t, 15>;
enum RewardKind : int32_t { Experience = 4, Silver, Thing };

/// The story has a sum in the one place, missions in the other.
int32_t SumOf(const Rewards& rewards, int32_t reward) {
    // The unused place holds 0, so 0 and 500 or 500 and 0 both give 500.
    return rewards[reward + 1] + rewards[reward + 2];
}

int32_t ExperienceIn(const Rewards& rewards) {
    int32_t sum = 0;
    for (int32_t i = 0; i < 15; i += 3)
        sum += rewards[i] == Experience ? SumOf(rewards, i) : 0;
    return sum;
}

void GiveThings(Zone& zone, const Rewards& rewards) {
    constexpr int32_t coins = 1;
    // Experience is passed over here; callers give it through ExperienceIn. Silver goes into the
    // bag as an item, and a thing with an amount of 0 counts as one.
    for (int32_t i = 0; i < 15; i += 3)
        if (rewards[i] == Silver)
            Give(zone, Item(coins, SumOf(rewards, i)));
        else if (rewards[i] == Thing)
            Give(zone, Item(rewards[i + 1], std::max(rewards[i + 2], 1)));
}

bool Holds(const Zone& zone, int32_t item) {
    return SlotOf(zone, item) >= 0;
}

void Begin(Zone& zone, const QUEST_DATA& quest) {
    engine::Array<int32_t>& progress = zone.character.mQuestInfo;
    progress[Step] = quest.mStep;
    progress[Running] = 1;
    progress[Kind] = quest.mType;
    progress[Count] = 0;
}

bool Accept(Zone& zone) {
    // A quest that is still running refuses another.
    const QUEST_DATA* next = RunningQuest(zone) ? nullptr : QuestAt(zone, zone.character.mQuestInfo[Step] + 1);
    if (!next || zone.character.mLevel < next->mLevel)
        return false;
    Begin(zone, *next);
    return true;
}

bool ExchangeFor(Zone& zone, int32_t item, const ITEM_FACTOR& other) {
    // The other item is given only once the first has really been taken.
    const bool takes = Take(zone, item);
    if (takes)
        Give(zone, other);
    return takes;
}

/// Whoever is asked on the way hands something over.
bool Speak(Zone& zone) {
    const QUEST_DATA* quest = RunningQuest(zone);
    if (!quest)
        return false;
    // Asking again hands out no second one, but still succeeds while the first is in the bag.
    if (quest->mType == Fetch)
        return Holds(zone, quest->mSolution[0]) || PutIntoBag(zone, Item(quest->mSolution[0]));
    // For an exchange, mSolution[0] is what the player gives and mSolution[1] what he gets. Quests
    // of the remaining kinds need nothing here.
    return quest->mType != Exchange || Holds(zone, quest->mSolution[1]) ||
           ExchangeFor(zone, quest->mSolution[0], Item(quest->mSolution[1]));
}

/// What was asked for is handed over.
bool Fulfil(Zone& zone, const QUEST_DATA& quest) {
    // The meaning of mSolution depends on the kind: [1] is the number of defeats, or the item for
    // Seize and Exchange; [0] is the item for Bring and Fetch. Take both tests and removes, so a
    // success here changes the bag.
    switch (quest.mType) {
    case Defeat:
    case DefeatLeader:
        return zone.character.mQuestInfo[Count] >= quest.mSolution[1];
    case Seize:
    case Exchange:
        return Take(zone, quest.mSolution[1]);
    case Bring:
    case Fetch:
        return Take(zone, quest.mSolution[0]);
    default:
        return true;
    }
}

/// Word gets round, and compatriots come: one to measure himself, one to go along to the fox.
constexpr struct {
    int32_t step;
    DealingSort wants;
    const char* name;
} Admirers[] = {{6, AskForDuel, "Sohee"}, {10, Invite, "Yeonhwa"}};

void LetAdmirersCome(Zone& zone, int32_t step) {
    constexpr double onTheWay = 8; // seconds
    // Whether the player is in a party is decided now, not when the visitor arrives eight seconds
    // later.
    for (const auto& [deed, wants, name] : Admirers)
        if (deed == step && (wants != Invite || zone.party.mPartyName.empty()))
            zone.In(onTheWay, [wants, name](Zone& later) { AskPlayer(later, wants, name); });
}

bool Complete(Zone& zone) {
    const QUEST_DATA* quest = RunningQuest(zone);
    if (!quest || !Fulfil(zone, *quest))
        return false;
    // Step stays, which is how the quest counts as done and Accept finds the one after it. The
    // quest pointer leads into the table and remains usable.
    zone.character.mQuestInfo[Running] = zone.character.mQuestInfo[Kind] = zone.character.mQuestInfo[Count] = 0;
    GainExperience(zone, ExperienceIn(quest->mReward)); // before the next quest is looked for
    LetAdmirersCome(zone, quest->mStep);
    return true;
}

void Hear(Zone& zone, const Request& request) {
    constexpr std::pair<bool (*)(Zone&), News> deeds[] = {{Accept, Accepted}, {Speak, Told}, {Complete, Done}};
    // Requests count deeds from 1, the list from 0.
    const int32_t deed = request.At<int32_t>(4) - 1;
    const bool known = deed >= 0 && deed < int32_t(std::size(deeds));
    // An unknown deed borrows the first row and is answered as NotAccepted.
    const auto& [run, success] = deeds[known ? deed : 0];
    // Fetched before the deed runs, because Complete clears Running and the reward could not be
    // found afterwards.
    const QUEST_DATA* quest = RunningQuest(zone);
    // A refusal is numbered one below its success: a failed Complete turns Done, 6, into NotDone,
    // 5.
    const News news = known && run(zone) ? success : News(success - 1);
    TellProgress(zone, news);
    if (news == Done)
        GiveThings(zone, quest->mReward); // so that its notices come last, and stay
}

void SetStep(Zone& zone, const app::Arguments& with) {
    // A running quest is dropped as well. With 6, six quests are done and the seventh can be
    // accepted.
    std::ranges::fill(zone.character.mQuestInfo, 0);
    zone.character.mQuestInfo[Step] = int32_t(with.Number(0));
    TellProgress(zone, Done);
}

} // namespace

bool StoryLeadsTo(const Zone& zone, int32_t person) {
    const QUEST_DATA* running = RunningQuest(zone);
    // Between quests, whoever matters to the next one counts already, so that the player can meet
    // him to accept it.
    const QUEST_DATA* quest = running ? running : QuestAt(zone, zone.character.mQuestInfo[Step] + 1);
    return quest && LeadsTo(*quest, person);
}

// Looks through the quests of all tribes, whatever the player's own progress.
bool IsInAStory(int32_t person) {
    return std::ranges::any_of(Data().mQUEST_INFO, [&](const auto& quest) { return LeadsTo(quest.second, person); });
}

const Topic Questing{.answers = {{37, Hear}},
                     .commands = {{"quest DONE", SetStep, "so many quests of the story are done"}}};

void Reward(Zone& zone, const engine::Fixed<int32_t, 15>& rewards) {
    GainExperience(zone, ExperienceIn(rewards));
    GiveThings(zone, rewards);
}

void CountDefeat(Zone& zone, int32_t monster) {
    const QUEST_DATA* quest = RunningQuest(zone);
    // For some kinds mSolution[0] is an item and not a monster, so a match means nothing until the
    // kind is checked below.
    if (!quest || quest->mSolution[0] != monster)
        return;
    int32_t& count = zone.character.mQuestInfo[Count];
    // The count stops at the number asked for, and further defeats are not reported.
    if ((quest->mType == Defeat || quest->mType == DefeatLeader) && count < quest->mSolution[1]) {
        ++count;
        TellProgress(zone, Advanced);
    } else if (quest->mType == Seize && !Holds(zone, quest->mSolution[1])) {
        // By mail, one would come of each further monster
        static_cast<void>(PutIntoBag(zone, Item(quest->mSolution[1])));
        TellProgress(zone, Advanced); // also without room for it, which the player has to hear
    }
}

} // namespace testworld
