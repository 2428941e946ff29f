#include "testworld/zone/ZoneLife.h"

#include "engine/base/Failure.h"
#include "testworld/Accounts.h"

#include <chrono>

namespace testworld {
namespace {

constexpr int32_t Enters = 6; // the first request

double Now() {
    using namespace std::chrono;
    return duration<double>(steady_clock::now().time_since_epoch()).count();
}

} // namespace

ZoneLife::ZoneLife(GameServer& server, Accounts& accounts) : server(server), accounts(accounts), last(Now()) {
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
    constexpr std::string_view lates = "late ";
    std::string answer;
    server.Speak([&](int listeners) {
        if (line.starts_with(lates)) {
            answer = SetLate(line.substr(lates.size()));
            return std::string();
        }
        const bool possible = listeners > 0 || line == "help";
        return Tell([&] { answer = possible ? testworld::Steer(zone, line) : "nobody is in the world"; });
    });
    return answer;
}

std::string ZoneLife::Tell(const std::function<void()>& deed) {
    deed();
    if (!zone.news.empty())
        accounts.Remember(zone.character);
    return std::exchange(zone.news, {});
}

std::string ZoneLife::SetLate(std::string_view words) try {
    const app::Arguments with("REQUEST SECONDS", words);
    if (with[0] == "any")
        return latest = with.Number(1), "ok";
    const std::span<const RequestKind> kinds = RequestKinds(Role::Zone);
    const auto kind = std::ranges::find_if(kinds, [&](const RequestKind& kind) { return with[0] == kind.name; });
    if (kind == kinds.end())
        return "there is no such request";
    late[kind->id] = with.Number(1);
    return "ok";
} catch (const engine::Failure& failure) {
    return failure.what();
}

void ZoneLife::Hear(const Request& request) {
    const auto own = late.find(request.kind.id);
    const double seconds = own != late.end() ? own->second : std::uniform_real_distribution(0., latest)(chance);
    if (seconds > 0 && request.kind.id != Enters)
        zone.In(seconds, [this, request](Zone&) { Respond(request); });
    else
        Respond(request);
}

void ZoneLife::Respond(const Request& request) {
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
            const double now = Now(), passed = now - std::exchange(last, now);
            if (listeners == 0)
                zone.plans.clear();
            return Tell([&] { Pass(zone, passed); });
        });
}

} // namespace testworld
