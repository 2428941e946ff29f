#include "testworld/GameServer.h"

#include "engine/base/Failure.h"
#include "engine/base/Limited.h"

namespace testworld {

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
        std::unique_lock lock(guard);
        AwaitClient(lock);
    }
    Speak([&](int) { return std::string(bytes); });
}

void GameServer::Speak(const std::function<std::string(int)>& words) {
    std::lock_guard whole(writing);
    std::lock_guard lock(guard);
    const std::string bytes = words(int(clients.size()));
    for (Connection* client : clients)
        if (!bytes.empty())
            client->Write(bytes);
}

void GameServer::Disconnect() {
    std::unique_lock lock(guard);
    AwaitClient(lock);
    for (Connection* client : clients)
        client->Close();
}

void GameServer::AwaitClient(std::unique_lock<std::mutex>& lock) {
    changed.wait_for(lock, std::chrono::seconds(5), [&] { return !clients.empty(); });
}

int GameServer::Clients() {
    std::lock_guard lock(guard);
    return int(clients.size());
}

std::vector<GameServer::Request> GameServer::TakeRequests(size_t count) {
    std::unique_lock lock(guard);
    changed.wait_for(lock, std::chrono::seconds(5), [&] { return requests.size() >= count; });
    return std::exchange(requests, {});
}

void GameServer::Serve(Connection& connection) {
    const auto keep = [&](bool on) {
        std::lock_guard lock(guard);
        on ? void(clients.insert(&connection)) : void(clients.erase(&connection));
        changed.notify_all();
    };
    keep(true);
    try {
        HearRequests(connection);
    } catch (const engine::Failure& failure) {
        std::fprintf(stderr, "%s server: %s\n", role == Role::Game ? "game" : "zone", failure.what());
    }
    keep(false);
}

void GameServer::HearRequests(Connection& connection) {
    std::string came;
    for (std::string more; !(more = connection.Read()).empty();) {
        came += more;
        while (came.size() >= 4) {
            int32_t id;
            std::memcpy(&id, came.data(), 4);
            const RequestKind* kind = FindRequestKind(role, id);
            if (!kind)
                throw engine::Failure("nobody knows request " + std::to_string(id));
            if (came.size() < size_t(kind->size))
                break;
            std::lock_guard whole(writing);
            connection.Write(Answer({*kind, came.substr(0, kind->size)}));
            came.erase(0, kind->size);
        }
    }
}

std::string GameServer::Answer(const Request& request) {
    constexpr size_t remembered = 1000; // for tests; the world runs for days
    std::lock_guard lock(guard);
    engine::AddLimited(requests, request, remembered);
    changed.notify_all();
    const auto answer = answers.find(request.kind.id);
    return answer == answers.end() ? "" : answer->second(request);
}

} // namespace testworld
