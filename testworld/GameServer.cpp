/*
 * Plays the server's side of a binary protocol for several clients at once. Each connection has
 * its own loop in HearRequests, which cuts the incoming bytes into requests, holds each until its
 * time and sends what the function set for its id returns. Whatever goes out passes TakeDue, which
 * can hold messages back by id or during a silence, and the loop sends the late ones. Where both
 * locks are needed, writing is taken before guard: guard covers the shared state, writing keeps
 * the bytes for the clients in order.
 */
#include "testworld/GameServer.h"

#include "engine/base/Failure.h"
#include "engine/base/Limited.h"

#include <algorithm>
#include <deque>
#include <limits>
#include <optional>

namespace testworld {
namespace {

/// What one client asks: whole requests, each with the time of its answer.
class Asked {
public:
    Asked(Role role, const Latency& latency) : role(role), latency(latency) {}

    /// False at the end, which is an empty text.
    bool Hear(std::string_view bytes) {
        came += bytes;
        while (const std::optional<GameServer::Request> request = TakeWhole()) {
            // A request heard at 10.0 with a delay of 0.3 is due at 10.3; one heard at 10.1 with a
            // delay of 0.1 would be due at 10.2 but waits until 10.3 as well.
            last = std::max(last, TrueTime() + latency.Draw());
            waiting.emplace_back(last, *request);
        }
        return !bytes.empty();
    }
    bool Waits() const { return !waiting.empty(); }
    double NextIn() const { return Waits() ? waiting.front().first - TrueTime() : std::numeric_limits<double>::max(); }
    GameServer::Request Take() {
        const GameServer::Request next = std::move(waiting.front().second);
        waiting.pop_front();
        return next;
    }

private:
    std::optional<GameServer::Request> TakeWhole() {
        int32_t id;
        if (came.size() < sizeof id)
            return std::nullopt;
        std::memcpy(&id, came.data(), sizeof id);
        const RequestKind* kind = FindRequestKind(role, id);
        // The size is known only from the kind, so after an unknown id the start of the next
        // request cannot be found. The failure ends the connection in Serve.
        if (!kind)
            throw engine::Failure("nobody knows request " + std::to_string(id));
        if (came.size() < size_t(kind->size))
            return std::nullopt;
        const GameServer::Request whole{*kind, came.substr(0, kind->size)};
        came.erase(0, kind->size);
        return whole;
    }

    const Role role;
    const Latency& latency;
    std::string came;
    std::deque<std::pair<double, GameServer::Request>> waiting;
    double last = 0; // nobody overtakes anybody
};

} // namespace

GameServer::GameServer(Role role, int port)
    : role(role), listener(port, [this](Connection& connection) { Serve(connection); }) {}

void GameServer::SetAnswer(int32_t id, std::function<std::string(const Request& request)> answer) {
    std::lock_guard lock(guard);
    answers[id] = std::move(answer);
}

void GameServer::ForgetAnswers() {
    std::lock_guard lock(guard);
    answers.clear();
}

void GameServer::Send(std::string_view bytes) {
    {
        // This lock has to be gone before Speak, which takes writing first and then guard itself.
        std::unique_lock lock(guard);
        AwaitClient(lock);
    }
    Speak([&](int) { return std::string(bytes); });
}

void GameServer::Speak(const std::function<std::string(int)>& words) {
    std::lock_guard whole(writing);
    std::lock_guard lock(guard);
    // Made once for everybody, while guard is held: the function must not call anything here that
    // locks it.
    const std::string bytes = words(int(clients.size()));
    for (auto& [client, waiting] : clients)
        client->Write(TakeDue(waiting, bytes));
}

void GameServer::DelayMessage(int32_t id, double seconds) {
    std::lock_guard lock(guard);
    // Messages already waiting keep the time they were given.
    if (seconds > 0)
        delays[id] = seconds;
    else
        delays.erase(id);
}

/// What leaves now, once there are more.
std::string GameServer::TakeDue(Messages& waiting, const std::string& more) const {
    const double now = TrueTime();
    for (size_t at = 0; at < more.size();) {
        int32_t head[2] = {}; // length and id
        std::memcpy(head, more.data() + at, std::min(sizeof head, more.size() - at));
        // The length includes the eight bytes of length and id. Taking at least 8 keeps the loop
        // moving when the length is smaller, and substr stops at the end of the text.
        const std::string message = more.substr(at, std::max(head[0], 8));
        const auto delay = delays.find(head[1]);
        waiting.emplace(delay == delays.end() ? now : now + delay->second, message);
        at += message.size();
    }
    std::string due;
    // The earliest stands first, so the loop may stop at the first that is not due. With a delay
    // of 2 seconds on one id, a message of another id sent after it leaves at once and overtakes
    // it. During a silence everything stays for a later call.
    if (latency.SecondsOfSilence() == 0)
        for (; !waiting.empty() && waiting.begin()->first <= now; waiting.erase(waiting.begin()))
            due += waiting.begin()->second;
    return due;
}

void GameServer::SendLateOnes(Connection& connection) {
    std::lock_guard whole(writing);
    std::lock_guard lock(guard);
    connection.Write(TakeDue(clients[&connection], ""));
}

void GameServer::Disconnect() {
    std::unique_lock lock(guard);
    AwaitClient(lock);
    for (const auto& [client, waiting] : clients)
        client->Close();
}

void GameServer::AwaitClient(std::unique_lock<std::mutex>& lock) {
    // Waiting releases the lock, so that Serve can enter a client. After five seconds the caller
    // goes on without one.
    changed.wait_for(lock, std::chrono::seconds(5), [&] { return !clients.empty(); });
}

int GameServer::Clients() {
    std::lock_guard lock(guard);
    return Present();
}

void GameServer::AwaitRest() {
    std::unique_lock lock(guard);
    changed.wait(lock, [&] { return clients.empty(); });
}

/// Whoever has left is not counted, even if that has not been noticed yet.
int GameServer::Present() const {
    return int(std::ranges::count_if(clients, [](const auto& client) { return client.first->Pause(0); }));
}

std::vector<GameServer::Request> GameServer::TakeRequests(size_t count) {
    std::unique_lock lock(guard);
    // Gives up after five seconds, so the caller may get fewer than it asked for; it gets more if
    // more have come.
    changed.wait_for(lock, std::chrono::seconds(5), [&] { return requests.size() >= count; });
    return std::exchange(requests, {});
}

void GameServer::Serve(Connection& connection) {
    const auto keep = [&](bool on) {
        std::lock_guard lock(guard);
        on ? void(clients[&connection]) : void(clients.erase(&connection));
        changed.notify_all();
    };
    keep(true);
    try {
        HearRequests(connection);
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "%s server: %s\n", role == Role::Game ? "game" : "zone", failure.what());
    }
    // Reached after a failure too; otherwise clients would keep a pointer to a connection that is
    // gone.
    keep(false);
}

void GameServer::HearRequests(Connection& connection) {
    constexpr double tick = 0.01; // late messages leave whether the client speaks or not
    Asked asked(role, latency);
    // Once the client has stopped sending, what it asked before is still answered, then without
    // waiting for its time.
    for (bool open = true; open || asked.Waits();) {
        const bool speaks = open && connection.Speaks(std::clamp(asked.NextIn(), 0.0, tick));
        // Short steps, so that a change to the silence is noticed soon. Nothing is read meanwhile,
        // so the delay of a request is drawn only after the silence.
        while (const double silence = latency.SecondsOfSilence())
            std::this_thread::sleep_for(std::chrono::duration<double>(std::min(silence, tick)));
        if (speaks)
            open = asked.Hear(connection.Read());
        while (asked.Waits() && (!open || asked.NextIn() <= 0)) {
            // Held from making the answer until it is written, so that no words of Speak get
            // between the two.
            std::lock_guard whole(writing);
            connection.Write(Answer(connection, asked.Take()));
        }
        SendLateOnes(connection);
    }
}

std::string GameServer::Answer(Connection& connection, Request request) {
    constexpr size_t remembered = 1000; // for tests; the world runs for days
    std::lock_guard lock(guard);
    request.others = Present() - 1;
    engine::AddLimited(requests, request, remembered);
    changed.notify_all();
    const auto answer = answers.find(request.kind.id);
    // The function runs under guard and must not call Send, SetAnswer or others that lock it.
    // Without a function nothing is sent, yet the request has been recorded.
    return answer == answers.end() ? "" : TakeDue(clients[&connection], answer->second(request));
}

} // namespace testworld
