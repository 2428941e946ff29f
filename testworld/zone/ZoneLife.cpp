#include "testworld/zone/ZoneLife.h"

#include "testworld/Accounts.h"

#include <chrono>

namespace testworld {
namespace {

constexpr int32_t Enters = 6; // the first request

} // namespace

ZoneLife::ZoneLife(GameServer& server, Accounts& accounts) : server(server), accounts(accounts), last(TrueTime()) {
    zone.port = server.Port();
    for (const RequestKind& kind : RequestKinds(Role::Zone))
        server.SetAnswer(kind.id, [this](const Request& request) { return Tell([&] { Hear(request); }); });
    life = std::thread([this] { Live(); });
}

ZoneLife::~ZoneLife() {
    {
        std::lock_guard lock(guard);
        ended = true;
    }
    ending.notify_all();
    life.join();
    server.ForgetAnswers();
}

std::string ZoneLife::Steer(std::string_view line) {
    std::string answer;
    server.Speak([&](int listeners) {
        return Tell([&] { answer = listeners > 0 ? testworld::Steer(zone, line) : "nobody is in the world"; });
    });
    return answer;
}

std::string ZoneLife::Tell(const std::function<void()>& deed) {
    deed();
    if (!zone.news.empty())
        accounts.Remember(zone.character);
    return std::exchange(zone.news, {});
}

void ZoneLife::Hear(const Request& request) {
    if (request.kind.id == Enters) {
        zone.character = accounts.Traveller();
        Enter(zone);
    } else if (const std::string answer = accounts.AnswerInWorld(request); !answer.empty()) {
        zone.news += answer;
    } else if (!Answer(zone, request) && unknown.insert(request.kind.id).second) {
        std::fprintf(stderr, "world: nobody answers %s\n", request.kind.name);
    }
}

void ZoneLife::Live() {
    constexpr std::chrono::milliseconds pause(10); // with a longer one, runners would pass where they stop
    for (std::unique_lock lock(guard); !ending.wait_for(lock, pause, [&] { return ended; });)
        server.Speak([this](int listeners) {
            const double now = TrueTime(), passed = now - std::exchange(last, now);
            if (listeners == 0)
                zone.plans.clear();
            return Tell([&] { Pass(zone, passed); });
        });
}

} // namespace testworld
