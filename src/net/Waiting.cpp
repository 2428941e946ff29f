#include "net/Waiting.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/AnswersClick.h"
#include "net/Request.h"

using namespace engine;

namespace {

constexpr std::pair<int, bool S02_NETWORK_OBJECT::*> Locks[] = {
    {S02_NETWORK_OBJECT::P, &S02_NETWORK_OBJECT::mWaitForPacketResult},
    {S02_NETWORK_OBJECT::A, &S02_NETWORK_OBJECT::mWaitForActionPacket},
    {S02_NETWORK_OBJECT::I, &S02_NETWORK_OBJECT::mWaitForItemPacket},
    {S02_NETWORK_OBJECT::G, &S02_NETWORK_OBJECT::mWaitForGoldPacket},
    {S02_NETWORK_OBJECT::C, &S02_NETWORK_OBJECT::mWaitForMyCardInfo},
    {S02_NETWORK_OBJECT::S, &S02_NETWORK_OBJECT::mWaitForAnimalSummonPacket},
    {S02_NETWORK_OBJECT::Cover, &S02_NETWORK_OBJECT::mWaitIsShown},
};

constexpr size_t LongestRequest = 10000;

// There is one connection at a time.

/// Who has taken a lock.
struct Taker {
    Request request;
    // Seconds: in all, and since the server has spoken of other things although the answer was due.
    float waited = 0, passedOver = 0;
    std::optional<Vec2> click = {}; // where its button was pressed, until the answer
    bool isPlayer = false;          // else the client has asked by itself

    bool GivesWayTo(const Request& press) const {
        return !isPlayer && request.refusesOnly != 0 && request.refusesOnly != press.id;
    }

    /// What was asked for may still be on its way, so the server must have had time to answer. And a line that comes
    /// back brings other news first: from then on the answer has some time, too.
    bool GivesUp(float seconds, bool serverSpeaks) {
        constexpr float slowAnswer = 5;
        waited += seconds;
        if (passedOver > 0 || (serverSpeaks && waited >= slowAnswer))
            passedOver += seconds;
        return waited >= S02_NETWORK_OBJECT::LongestWait && passedOver >= slowAnswer;
    }
};
std::array<Taker, std::size(Locks)> takers;
float silent = 0; // seconds since the last byte has come, while an answer is awaited

constexpr int WindowsWaitFor = S02_NETWORK_OBJECT::P | S02_NETWORK_OBJECT::I;
bool windowsWaitInVain = false; // for something that was given up

/// Requests that a lock holds up, in their order.
struct Postponed {
    Request request;
    std::string bytes;
};
std::vector<Postponed> postponed;

int LocksThatMatter(const Request& request) {
    return request.passes ? request.refusesWhile & ~S02_NETWORK_OBJECT::P : request.refusesWhile;
}

int LocksItTakes(const Request& request) {
    const int sets = request.passes ? request.sets & ~S02_NETWORK_OBJECT::P : request.sets;
    return sets | (request.showsWait ? S02_NETWORK_OBJECT::Cover : 0);
}

void Take(const Request& request) {
    const int locks = LocksItTakes(request);
    std::optional<Vec2> click;
    if (AnswersClick() && locks != 0 && request.waits == Waits::No && !request.repeats)
        EndQuickPresses(click.emplace(PlaceOfClick()));
    for (size_t i = 0; i < std::size(Locks); ++i)
        if (locks & Locks[i].first) {
            Network().*Locks[i].second = true;
            takers[i] = {.request = request, .click = click, .isPlayer = AnswersClick()};
        }
}

void EndWaitOfWindows() {
    windowsWaitInVain = false;
    BroadCastMessenger::Broadcast(BCMsgID::UI_MARKET_LOCK, false);
    BroadCastMessenger::Broadcast(BCMsgID::UI_GUILD_LOCK, false);
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_NO_REPLY);
}

/// Whether the later one makes the earlier pointless.
bool Replaces(const Postponed& later, const Postponed& earlier) {
    constexpr size_t idAndFirstValue = 8;
    const Request &a = earlier.request, &b = later.request;
    if (b.waits == Waits::InTurn || a.answer != b.answer || a.about != b.about)
        return false;
    return b.waits == Waits::Newest || later.bytes.starts_with(earlier.bytes.substr(0, idAndFirstValue));
}

/// It counts as sent.
int32_t Postpone(const Request& request, const std::string& bytes) {
    const Postponed later{request, bytes};
    std::erase_if(postponed, [&](const Postponed& earlier) { return Replaces(later, earlier); });
    postponed.push_back(later);
    postponed.back().request.showsWait = false;
    return 1;
}

/// What the client only wants to know keeps the player from nothing. Its answer frees no lock that he takes.
void GiveWayTo(const Request& press) {
    for (size_t i = 0; i < std::size(Locks); ++i)
        if (LocksThatMatter(press) & Locks[i].first && takers[i].GivesWayTo(press))
            Network().Free(Locks[i].first);
}

/// The player hears of it, if he has pressed for it; actions are asked for again and again.
int32_t Refuse(const Request& request) {
    if (request.refusesWhile == S02_NETWORK_OBJECT::A || !AnswersClick())
        return 0;
    // The button may have closed its window, and be missing by now.
    Log(Format("{0} was refused, since a reply is awaited: {1}", request.name, EventSender()->Path()));
    Global().SHOW_MESSAGE_1(990204);
    return 0;
}

} // namespace

void S02_NETWORK_OBJECT::Free(int locks) {
    if (locks & Cover && mWaitIsShown)
        ShowWait(false);
    for (size_t i = 0; i < std::size(Locks); ++i)
        if (locks & Locks[i].first) {
            this->*Locks[i].second = false;
            takers[i] = {};
        }
}

void Answered(int32_t message, int32_t about) {
    for (size_t i = 0; i < std::size(Locks); ++i)
        if (takers[i].request.answer == message && takers[i].request.about == about) {
            const std::optional<Vec2> click = takers[i].click;
            Network().Free(Locks[i].first);
            if (click)
                EndQuickPresses(*click); // what lies there may change only now
        }
}

void EndSilence() {
    silent = 0;
}

void ForgetWaitingRequests(int32_t answer) {
    std::erase_if(postponed, [=](const Postponed& each) { return answer == 0 || each.request.answer == answer; });
}

void S02_NETWORK_OBJECT::SendWaitingRequests() {
    const auto free = [&](const Postponed& each) { return !Refuses(LocksThatMatter(each.request)); };
    for (auto next = postponed.begin(); (next = std::ranges::find_if(postponed, free)) != postponed.end();) {
        const Postponed sent = std::move(*next);
        postponed.erase(next);
        mSendBuffer = sent.bytes;
        Finish(sent.request);
    }
}

void S02_NETWORK_OBJECT::GiveUpWaiting() {
    const bool serverSpeaks = silent == 0;
    silent = Refuses(~0) ? silent + FrameTime() : 0;
    if (silent >= LongestWait)
        return Fail("the server is silent");
    if (mRecvBuffer_1.Size() != 0)
        return; // it may be the answer
    for (size_t i = 0; i < std::size(Locks); ++i)
        if (this->*Locks[i].second && takers[i].GivesUp(FrameTime(), serverSpeaks))
            GiveUp(Request(takers[i].request));        // a copy: what that opens or closes may take the lock anew
    if (windowsWaitInVain && !Refuses(WindowsWaitFor)) // they don't know whose request was given up
        EndWaitOfWindows();
}

/// Frees what the answer would have freed, and nothing else.
void S02_NETWORK_OBJECT::GiveUp(const Request& request) {
    Log(Format("{0} has no answer", request.name));
    Answered(request.answer, request.about);
    windowsWaitInVain |= (LocksItTakes(request) & WindowsWaitFor) != 0;
    ReopenDeath();
    if (request.unanswered != 0)
        Global().SHOW_MESSAGE_2(request.unanswered, {1, 0, 0});
}

bool S02_NETWORK_OBJECT::Refuses(int locks) const {
    return !Connected() ||
           std::ranges::any_of(Locks, [&](const auto& each) { return (locks & each.first) && this->*each.second; });
}

bool S02_NETWORK_OBJECT::Begin(const Request&) {
    mSendBuffer.clear();
    return Connected();
}

int32_t S02_NETWORK_OBJECT::Finish(Request request) {
    if (request.unanswered == 0 && (request.showsWait || AnswersClick()))
        request.unanswered = TryAgain;
    if (AnswersClick())
        GiveWayTo(request);
    if (Refuses(LocksThatMatter(request)))
        return request.waits == Waits::No ? Refuse(request) : Postpone(request, mSendBuffer);
    if (mSendBuffer.size() > LongestRequest) {
        Log(std::string(request.name) + " is too long to be sent");
        return 0;
    }
    try {
        mSocket.Send(mSendBuffer);
    } catch (const Failure& failure) {
        Log(std::string(request.name) + ": " + failure.what());
        request.reportsFailure ? Fail(std::string(request.name) + " Error", &failure) : FailQuietly();
        return 0;
    }
    Take(request);
    if (request.showsWait)
        ShowWait(true);
    return 1;
}
