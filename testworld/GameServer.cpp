#include "testworld/GameServer.h"

#include "engine/base/Failure.h"

namespace testworld {

GameServer::GameServer(Role role, int port)
    : role(role), listener(port, [this](Connection& connection) { Serve(connection); }) {}

void GameServer::SetAnswer(int32_t id, std::function<std::string(const Request& request)> answer) {
    std::lock_guard lock(guard);
    answers[id] = std::move(answer);
}

void GameServer::Send(std::string_view bytes) {
    std::lock_guard lock(guard);
    for (Connection* client : clients)
        client->Write(bytes);
}

void GameServer::Disconnect() {
    std::lock_guard lock(guard);
    for (Connection* client : clients)
        client->Close();
}

int GameServer::Clients() {
    std::lock_guard lock(guard);
    return int(clients.size());
}

std::vector<GameServer::Request> GameServer::TakeRequests(size_t count) {
    std::unique_lock lock(guard);
    heard.wait_for(lock, std::chrono::seconds(5), [&] { return requests.size() >= count; });
    return std::exchange(requests, {});
}

void GameServer::Serve(Connection& connection) {
    const auto keep = [&](bool on) {
        std::lock_guard lock(guard);
        on ? void(clients.insert(&connection)) : void(clients.erase(&connection));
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
            Answer(connection, {*kind, came.substr(0, kind->size)});
            came.erase(0, kind->size);
        }
    }
}

void GameServer::Answer(Connection& connection, const Request& request) {
    std::lock_guard lock(guard); // also while writing, so that nothing unasked comes between
    requests.push_back(request);
    heard.notify_all();
    if (const auto answer = answers.find(request.kind.id); answer != answers.end())
        connection.Write(answer->second(request));
}

} // namespace testworld
