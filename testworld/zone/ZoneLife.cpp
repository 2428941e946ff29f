#include "testworld/zone/ZoneLife.h"

#include "core/ChatKind.h"
#include "engine/base/Log.h"
#include "testworld/Accounts.h"
#include "testworld/zone/Chat.h"
#include "testworld/zone/Keeping.h"
#include "testworld/zone/Travel.h"

#include <chrono>

namespace testworld {
namespace {

constexpr int32_t Enters = 6, Links = 112; // requests

} // namespace

ZoneLife::ZoneLife(GameServer& server, Accounts& accounts) : server(server), accounts(accounts), last(TrueTime()) {
    zone.port = server.Port();
    for (const RequestKind& kind : RequestKinds(Role::Zone))
        server.SetAnswer(kind.id, [this](const Request& request) { return Tell([&] { Hear(request); }); });
    life = Repeat(std::chrono::milliseconds(10), [this] { Live(); }); // more, and runners would pass where they stop
    keeper = Repeat(std::chrono::seconds(2), [this] { Keep(); });
}

ZoneLife::~ZoneLife() {
    {
        std::lock_guard lock(guard);
        ended = true;
    }
    ending.notify_all();
    life.join();
    keeper.join();
    server.ForgetAnswers();
    Keep();
}

std::string ZoneLife::Steer(std::string_view line) {
    std::string answer;
    server.Speak([&](int listeners) {
        return Tell([&] { answer = listeners > 0 ? testworld::Steer(zone, line) : "nobody is in the world"; });
    });
    return answer;
}

/// What passed over long ago needs no telling, and would block the line: whoever missed so much comes anew.
std::string ZoneLife::Tell(const std::function<void()>& deed) {
    constexpr size_t most = 1 << 20;
    deed();
    if (zone.news.size() > most) {
        zone.news.clear();
        ComeAnew(zone);
    }
    if (!zone.news.empty())
        accounts.Remember(zone.character);
    return std::exchange(zone.news, {});
}

void ZoneLife::Hear(const Request& request) {
    if (request.kind.id == Enters) {
        const auto pause = zone.payments->Pause(); // what began meanwhile would be forgotten
        accounts.RememberWorld(Kept(zone));
        zone.character = accounts.Traveller();
        zone.slot = accounts.SlotOfTraveller();
        Restore(zone, accounts.World());
        Enter(zone);
        if (told == false)
            told.reset(); // whatever holds by now, he hears it
        TellWhetherAllIsKept();
        return;
    }
    if (request.kind.id == Links) // it is written down at once, and the hero and his world are of one moment
        accounts.RememberWorld(Kept(zone));
    if (const std::string answer = accounts.AnswerInWorld(request); !answer.empty()) {
        zone.news += answer;
    } else if (!Answer(zone, request) && unknown.insert(request.kind.id).second) {
        std::fprintf(stderr, "world: nobody answers %s\n", request.kind.name);
    }
}

std::thread ZoneLife::Repeat(std::chrono::milliseconds pause, const std::function<void()>& deed) {
    return std::thread([=, this] {
        const auto hasEnded = [&] {
            std::unique_lock lock(guard);
            return ending.wait_for(lock, pause, [&] { return ended; });
        };
        while (!hasEnded())
            deed();
    });
}

void ZoneLife::Live() {
    server.Speak([this](int listeners) {
        const double now = TrueTime(), passed = now - std::exchange(last, now);
        if (listeners == 0)
            zone.plans.clear();
        return Tell([&] { engine::Guard("the world", [&] { Pass(zone, passed); }); }); // the next deeds have their turn
    });
}

/// The character and his world are of one moment, so that a thing is never in the bag and on the market. The disk has
/// its time: nobody waits for it.
bool ZoneLife::Keep() {
    if (!accounts.AreKept())
        return true;
    std::lock_guard one(keeping);
    try {
        Accounts::Files changes;
        server.Speak([&](int) {
            accounts.RememberWorld(Kept(zone));
            changes = accounts.Changes();
            return std::string();
        });
        accounts.Write(changes);
        if (!std::exchange(trouble, {}).empty())
            NoteWhetherAllIsKept(true);
        return true;
    } catch (const std::exception& failure) {
        if (std::exchange(trouble, failure.what()) != failure.what())
            std::fprintf(stderr, "world: %s\n", failure.what());
        NoteWhetherAllIsKept(false);
        return false;
    }
}

void ZoneLife::NoteWhetherAllIsKept(bool isKept) {
    server.Speak([&](int) {
        if (std::exchange(allIsKept, isKept) != isKept)
            TellWhetherAllIsKept();
        return std::string();
    });
}

/// Whoever has just come has other things to see first.
void ZoneLife::TellWhetherAllIsKept() {
    constexpr double comesIn = 5; // seconds
    zone.In(comesIn, [this](Zone& later) {
        if (std::exchange(told, allIsKept) != allIsKept)
            Say(later, ChatKind::Broadcast, "",
                allIsKept
                    ? "다시 저장됩니다. · All is kept again."
                    : "디스크에 쓸 수 없어 저장되지 않습니다! · Nothing is kept now: the disk cannot be written.");
    });
}

} // namespace testworld
