/*
 * Collects at least eight bytes from a client, pauses, then sends a prepared answer, whole or in
 * small pieces. Scripts set the answer and read the last question under one lock. The answer is
 * copied after the pause, so a change made during the wait still counts.
 */
#include "testworld/LocateServer.h"

#include "records/LOCATE_INFO.h"
#include "testworld/Message.h"

namespace testworld {

LocateServer::LocateServer(int port) : listener(port, [this](Connection& connection) { Serve(connection); }) {}

void LocateServer::SetServers(const std::vector<LOCATE_INFO>& servers) {
    std::string list = Message(1, int32_t(0)); // the client's version is welcome
    for (const LOCATE_INFO& server : servers)
        list += Message(2, server);
    SetAnswer({list + Message(3)});
}

void LocateServer::SetAnswer(const Answer& next) {
    std::lock_guard lock(guard);
    answer = next;
}

std::string LocateServer::Question() {
    std::lock_guard lock(guard);
    return question;
}

void LocateServer::Serve(Connection& connection) {
    std::string came;
    while (came.size() < 8) {
        const std::string more = connection.Read();
        if (more.empty())
            return;
        came += more;
    }
    connection.Pause(latency.Draw() + latency.SecondsOfSilence());
    Answer now;
    {
        std::lock_guard lock(guard);
        question = came;
        now = answer;
    }
    // In drops, 30 bytes leave as 13, 13 and 4; otherwise the first piece is everything.
    const size_t drop = now.inDrops ? 13 : now.bytes.size();
    for (std::string_view rest = now.bytes; !rest.empty(); rest.remove_prefix(std::min(drop, rest.size())))
        connection.Write(rest.substr(0, drop)) && now.inDrops&& connection.Pause(0.001);
    // Blocks until the client closes or sends more; returning ends the connection.
    if (!now.closes)
        connection.Read();
}

} // namespace testworld
