#include "testworld/zone/ZoneLife.h"

#include "testworld/Accounts.h"
#include "testworld/zone/Actions.h"
#include "testworld/zone/Mail.h"
#include "testworld/zone/Travel.h"

#include <chrono>

namespace testworld {
namespace {

/// In the order in which they greet the player.
const Topic* const Topics[] = {&Travelling, &Acting, &Strolling, &Mailing};

double Now() {
    using namespace std::chrono;
    return duration<double>(steady_clock::now().time_since_epoch()).count();
}

std::string_view NameOf(const Topic::Command& command) {
    const std::string_view usage = command.usage;
    return usage.substr(0, usage.find(' '));
}

} // namespace

ZoneLife::ZoneLife(GameServer& server, Accounts& accounts) : server(server), accounts(accounts) {
    constexpr int32_t enters = 6;
    zone.port = server.Port();
    server.SetAnswer(enters, [this](const Request&) { return Do([this] { Enter(); }); });
    for (const Topic* topic : Topics)
        for (const auto& [request, give] : topic->answers)
            server.SetAnswer(request, [this, give](const Request& asked) { return Do([&] { give(zone, asked); }); });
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

std::string ZoneLife::Do(const std::function<void()>& deed) {
    deed();
    if (!zone.news.empty())
        accounts.Remember(zone.character);
    return std::exchange(zone.news, {});
}

void ZoneLife::Enter() {
    zone.now = Now() + ahead;
    zone.plans.clear();
    zone.character = accounts.Traveller();
    zone.number = ZoneOf(zone.character);
    for (const Topic* topic : Topics)
        if (topic->enter)
            topic->enter(zone);
}

void ZoneLife::Live() {
    constexpr std::chrono::milliseconds pause(10); // with a longer one, runners would pass where they stop
    for (std::unique_lock lock(guard); !ending.wait_for(lock, pause, [&] { return ended; });)
        server.Speak([this](int listeners) {
            if (listeners == 0)
                zone.plans.clear();
            return Do([this] { Pass(Now() + ahead - zone.now); });
        });
}

void ZoneLife::Pass(double seconds) {
    const double end = zone.now + seconds;
    while (!zone.plans.empty() && zone.plans.begin()->first <= end) {
        const auto plan = zone.plans.extract(zone.plans.begin());
        zone.now = plan.key();
        plan.mapped()(zone);
    }
    zone.now = end;
}

std::string ZoneLife::Steer(std::string_view line) {
    std::string answer;
    server.Speak([&](int listeners) {
        return Do([&] { answer = listeners > 0 ? Run(line) : "nobody is in the world"; });
    });
    return answer;
}

std::string ZoneLife::Run(std::string_view line) try {
    const std::string_view name = line.substr(0, line.find(' '));
    line.remove_prefix(name.size());
    if (name == "help")
        return Help();
    if (name == "pass") {
        const double seconds = app::Arguments("SECONDS", line).Number(0);
        ahead += seconds;
        Pass(seconds);
        return "ok";
    }
    for (const Topic* topic : Topics)
        for (const Topic::Command& command : topic->commands)
            if (NameOf(command) == name) {
                command.run(zone, app::Arguments(std::string_view(command.usage).substr(name.size()), line));
                return "ok";
            }
    return "there is no command \"" + std::string(name) + "\": help lists them";
} catch (const engine::Failure& failure) {
    return failure.what();
}

std::string ZoneLife::Help() const {
    std::string usages = "pass SECONDS";
    for (const Topic* topic : Topics)
        for (const Topic::Command& command : topic->commands)
            usages += std::string("; ") + command.usage;
    return usages;
}

} // namespace testworld
