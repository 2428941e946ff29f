/*
 * Plays a small populated zone for the server's clients: a background thread lets strollers rest,
 * greet, jump or run between fixed spots, while request handlers answer what clients ask. The
 * thread sleeps until the earliest stroller is due, lets Decide choose what it does next, and
 * sends the news. Enter describes the same strollers to a newcomer through AsSeenNow, so both
 * sides take guard. The constructor fills the zone and registers the answers before it starts the
 * thread; the destructor stops the thread first, then replaces the answers, which hold a pointer
 * to this object.
 */
#include "testworld/Zone.h"

#include "records/G_AVATAR_INFO.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_MEMBER_INFO.h"
#include "records/G_PARTY_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "testworld/Accounts.h"
#include "testworld/Message.h"

#include <chrono>
#include <cmath>
#include <ctime>

namespace testworld {

namespace {

// Ids of messages that go out. Requests have numbers of their own, in Answers: 7 coming in is an
// action and is answered with 16, while 7 going out shows a player.
enum Received : int32_t {
    ZoneEntered = 6,
    PlayerComes = 7,
    Acts = 16,
    ZoneChanged = 5,
    Mailbox = 128,
    ServerTime = 214
};
enum Action : int32_t {
    Stands = 2,
    StandsHigh = 100,
    StandsHighest = 101,
    Runs = 6,
    Greets = 45,
    Cheers = 47,
    Jumps = 96
};

constexpr int32_t Player = 1; // the sort of object
// Strollers count from 2 upwards and add the same 1000, so neither number collides with the
// player's.
constexpr int32_t OwnIndex = 1, OwnNumber = 1001;
constexpr float RunSpeed = 5;

struct Spot {
    float x, z;
};
constexpr Spot Arrival{0, 9}; // before the great hall
constexpr Spot Spots[] = {{-7, -3}, {-4, 5}, {-2, -8}, {5, 4}, {8, 0}, {5, -5}, {-5, -6}, {2, 2}};

template <class Record> Record Fresh() {
    Record record;
    record.Initialize();
    return record;
}

double Now() {
    using namespace std::chrono;
    return duration<double>(steady_clock::now().time_since_epoch()).count();
}

// Levels up to 112 stand with 2, 113 to 145 with 100, higher ones with 101.
int32_t StandingOf(int32_t level) {
    return level <= 112 ? Stands : level <= 145 ? StandsHigh : StandsHighest;
}

// Writes into the array that the action holds, so an action that shares its array needs one of its
// own first, as in AsSeenNow. Spots have no height, hence the 0.
void Put(G_ACTION_INFO& action, Spot spot, float front) {
    action.mFront = front;
    action.mCoord_1[0] = spot.x;
    action.mCoord_1[1] = 0;
    action.mCoord_1[2] = spot.z;
}

/// The character as everybody sees it.
G_OBJECT_FOR_AVATAR Seen(const G_AVATAR_INFO& character) {
    auto seen = Fresh<G_OBJECT_FOR_AVATAR>();
    seen.mAvatarName = character.mAvatarName;
    seen.mTribe[0] = character.mTribe[0];
    seen.mTribe[1] = character.mTribe[1];
    seen.mGender = character.mGender;
    seen.mHead = character.mHead;
    seen.mFace = character.mFace;
    seen.mWeapon = character.mWeapon;
    seen.mLevel = character.mLevel;
    seen.mGuildName = character.mGuildName;
    seen.mCostumeViewState = character.mCostumeViewState;
    seen.mCapeViewState = character.mCapeViewState;
    for (int32_t slot = 0; slot < seen.mEquipInfo.Length() && slot < character.mEquipInfo.Length(); ++slot)
        seen.mEquipInfo[slot].Assign(character.mEquipInfo[slot]);
    seen.mLifeInfo[0] = seen.mLifeInfo[1] = seen.mManaInfo[0] = seen.mManaInfo[1] = 1000;
    seen.mG_ACTION_INFO.mIndex = StandingOf(character.mLevel);
    return seen;
}

} // namespace

// Constructor and destructor both walk this table, so a request added here is registered and
// released alike.
const std::pair<int32_t, std::string (Zone::*)(const Zone::Request&)> Zone::Answers[] = {
    {5, &Zone::GoOn}, {6, &Zone::Enter}, {7, &Zone::Act}, {80, &Zone::ShowMail}, {130, &Zone::TellTime}};

Zone::Zone(GameServer& server, const Accounts& accounts) : server(server), accounts(accounts) {
    AddStrollers();
    for (const auto& [id, operation] : Answers)
        server.SetAnswer(id, [this, operation](const Request& request) { return (this->*operation)(request); });
    // Comes last because Live reads the strollers without waiting for anything, and takes the
    // earliest of them, which needs at least one.
    life = std::thread([this] { Live(); });
}

Zone::~Zone() {
    {
        // Under the lock, or the change could fall between Live's look at ended and its falling
        // asleep; the notice would then be lost until the next stroller is due.
        std::lock_guard lock(guard);
        ended = true;
    }
    ending.notify_all();
    life.join();
    for (const auto& [id, operation] : Answers)
        server.SetAnswer(id, [](const Request&) { return ""; });
}

void Zone::AddStrollers() {
    int32_t index = OwnIndex;
    for (const G_AVATAR_INFO& character : Accounts::SampleCharacters()) {
        Stroller stroller;
        // The first gets index 2, and so spot 2. Indices follow one another, so up to eight
        // strollers start on different spots.
        stroller.index = ++index;
        stroller.look = Seen(character);
        stroller.spot = size_t(index) % std::size(Spots);
        Put(stroller.look.mG_ACTION_INFO, Spots[stroller.spot], float(chance() % 360));
        strollers.push_back(stroller);
    }
    // These fixed positions need at least three sample characters.
    strollers[1].look.mCastleCostumeState = 1;                   // holds a castle
    strollers[2].look.mBattleRoyalRankRewardEffectViewState = 1; // was the best of a battle field
}

void Zone::Live() {
    for (std::string news;; news.clear()) {
        {
            // Since next starts as 0, the strollers are overdue in the first round and act at
            // once.
            std::unique_lock lock(guard);
            // In time, or runners would pass where they stop and be put back.
            const double left = std::ranges::min(strollers, {}, &Stroller::next).next - Now();
            if (ending.wait_for(lock, std::chrono::duration<double>(std::max(left, 0.)), [&] { return ended; }))
                return;
            for (Stroller& stroller : strollers)
                if (stroller.next <= Now())
                    news += Decide(stroller, Now());
        }
        // Unlocked: a request may wait for the lock while the server waits for its answer.
        if (!news.empty() && server.Clients() > 0)
            server.Send(news);
    }
}

// Call it with guard held. A runner whose time is up has arrived, so it gets choice 0 and stands.
// Otherwise a draw from 0 to 2 picks an entry of actions, and 3 to 5 make it run.
std::string Zone::Decide(Stroller& stroller, double now) {
    G_ACTION_INFO& action = stroller.look.mG_ACTION_INFO;
    const Spot here = Spots[stroller.spot];
    const int chosen = stroller.runs ? 0 : int(chance() % 6);
    stroller.runs = chosen >= 3;
    action.mSpeed = 0;
    if (stroller.runs) {
        // Its present spot still counts as taken, so the goal is a different one and the way has
        // some length.
        stroller.spot = FreeSpot();
        const Spot there = Spots[stroller.spot];
        const float x = there.x - here.x, z = there.z - here.z;
        // Front is in degrees, 0 along z and 90 along x. From (-4, 5) to (5, 4) the way is (9,
        // -1): front about 96, length about 9.06, so the runner is due again after 1.8 seconds.
        Put(action, here, std::atan2(x, z) * 180 / float(M_PI));
        action.mIndex = Runs;
        action.mSpeed = RunSpeed;
        stroller.next = now + std::hypot(x, z) / RunSpeed;
    } else {
        Put(action, here, action.mFront);
        const int32_t actions[] = {StandingOf(stroller.look.mLevel), chance() % 2 ? Greets : Cheers, Jumps};
        action.mIndex = actions[chosen];
        stroller.next = now + 2 + chance() % 4;
    }
    return Message(Acts, Player, stroller.index, stroller.index + 1000, action);
}

/// Where nobody is or goes.
size_t Zone::FreeSpot() {
    // Draws until it hits a spot that no stroller holds. That needs fewer taken spots than the
    // eight there are, or the loop would not end.
    size_t spot;
    do
        spot = chance() % std::size(Spots);
    while (std::ranges::find(strollers, spot, &Stroller::spot) != strollers.end());
    return spot;
}

/// Its last action tells where it began to run, not how far it has come.
G_OBJECT_FOR_AVATAR Zone::AsSeenNow(const Stroller& stroller) {
    G_OBJECT_FOR_AVATAR look = stroller.look;
    if (!stroller.runs)
        return look;
    look.mG_ACTION_INFO.mCoord_1 = look.mG_ACTION_INFO.mCoord_1.Clone(); // the copy shares it
    // Reckoned back from the goal: time left times speed is the way left. With front 90, goal (8,
    // 0) and one second to go, the runner is at (3, 0). Whoever is overdue counts as arrived,
    // since the time is kept from falling below 0.
    const float front = look.mG_ACTION_INFO.mFront, left = RunSpeed * std::max(float(stroller.next - Now()), 0.f);
    const auto [x, z] = Spots[stroller.spot];
    const float angle = front * float(M_PI) / 180;
    Put(look.mG_ACTION_INFO, {x - std::sin(angle) * left, z - std::cos(angle) * left}, front);
    return look;
}

std::string Zone::Enter(const Request&) {
    const G_AVATAR_INFO& character = accounts.Traveller();
    G_OBJECT_FOR_AVATAR own = Seen(character);
    Put(own.mG_ACTION_INFO, Arrival, 180);
    constexpr int32_t mostPlayers = 100, channel = 1, none = 0;
    // Held until the reply is complete, so that Live changes nobody between the count and the
    // descriptions.
    std::lock_guard lock(guard);
    std::string reply =
        Message(ZoneEntered, mostPlayers, int32_t(strollers.size()) + 1, Fresh<G_WORLD_INFO>(), Fresh<G_CASTLE_INFO>(),
                channel, character, Fresh<G_PARTY_INFO>(), Fresh<G_GUILD_INFO>(), OwnIndex, OwnNumber, own, none, none);
    for (const Stroller& stroller : strollers)
        if (stroller.look.mAvatarName != character.mAvatarName) // nobody meets himself
            reply += Message(PlayerComes, stroller.index, stroller.index + 1000, AsSeenNow(stroller));
    return reply;
}

std::string Zone::ShowMail(const Request&) {
    return Message(Mailbox, int32_t(0), Fresh<G_MEMBER_INFO>());
}

std::string Zone::TellTime(const Request&) {
    return Message(ServerTime, int32_t(std::time(nullptr)));
}

/// Whatever the character wants to do, it may.
std::string Zone::Act(const Request& request) {
    // The fresh action just makes room at the message's end. What follows the request's first four
    // bytes is the wanted action, and it overwrites as many bytes there, so the length stays the
    // same.
    std::string message = Message(Acts, Player, OwnIndex, OwnNumber, Fresh<G_ACTION_INFO>());
    const std::string asked = request.bytes.substr(4);
    return message.replace(message.size() - asked.size(), asked.size(), asked);
}

std::string Zone::GoOn(const Request& request) {
    constexpr int32_t granted = 0;
    // Sends the client back to this same server, and repeats the value that it named at byte 8.
    return Message(ZoneChanged, granted, request.At<int32_t>(8), wire::Put("127.0.0.1", 16), int32_t(server.Port()));
}

} // namespace testworld
