#include "net/S02_NETWORK_OBJECT.h"

#include "core/S00_APP_DEF.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "records/LOCATE_INFO.h"
#include "records/WireWriter.h"

#include <chrono>

using namespace engine;

namespace {

enum Result : int32_t { ListHasCome, NoAddress, NoAnswer, Refused, TooOld, RefusedOtherwise, NoServer };
enum Frame : int32_t { Version = 1, Server = 2, End = 3 };

/// The list as far as it has come.
struct ServerList {
    Array<LOCATE_INFO> servers = Array<LOCATE_INFO>(100);
    int count = 0;

    ServerList() {
        for (LOCATE_INFO& server : servers)
            server.Initialize();
    }

    /// The query's result, once there is one.
    std::optional<Result> Hear(const MessageBuffer::Message& frame, bool last) {
        if (frame.bytes.empty())
            return NoAnswer;
        wire::WireReader reader(frame.bytes, MessageBuffer::HeadSize);
        if (frame.id == Version)
            return HearVersion(reader.Read<int32_t>());
        if (frame.id == Server) {
            AddServer(reader);
            return {};
        }
        if (frame.id != End || !last)
            return NoAnswer;
        return count > 0 ? ListHasCome : NoServer;
    }

private:
    static std::optional<Result> HearVersion(int32_t answer) {
        if (answer == 0)
            return {};
        return answer == 1 ? Refused : answer == 2 ? TooOld : RefusedOtherwise;
    }
    void AddServer(wire::WireReader& reader) {
        LOCATE_INFO server;
        reader(server);
        if (count < servers.Length())
            servers[count++] = server;
    }
};

/// Connects, asks and listens until there is a result. Throws Failure when the conversation breaks off or all of
/// it takes too long.
Result AskForServers(Socket& socket, ServerList& list) {
    const auto begin = std::chrono::steady_clock::now();
    socket.Connect(S00_APP_DEF::mLOCATE_PORT());

    std::string question;
    wire::WireWriter writer(question);
    writer(int32_t(1));
    writer(S00_APP_DEF::mVERSION_VALUE);
    socket.Send(question);

    MessageBuffer frames(1 << 16);
    for (;;) {
        const std::chrono::duration<double> passed = std::chrono::steady_clock::now() - begin;
        if (passed.count() > Socket::Patience || !socket.Readable(Socket::Patience - passed.count()))
            throw Failure("the locate server takes too long");
        const int count = socket.Receive(frames.Room());
        if (count < 1)
            throw Failure("the locate server has closed");
        frames.Add(count);
        while (const std::optional<MessageBuffer::Message> frame = frames.Next())
            if (const std::optional<Result> result = list.Hear(*frame, frames.Size() == 0))
                return *result;
    }
}

} // namespace

int32_t S02_NETWORK_OBJECT::GetLocateInfo_2() {
    mTOTAL_LOCATE_INFO_NUM = 0;
    Socket socket;
    try {
        const std::optional<IPAddress> address = S00_APP_DEF::FindLocateServer();
        if (!address)
            return NoAddress;
        socket = Socket(*address);
    } catch (const Failure& failure) {
        Log(std::string("no locate server: ") + failure.what());
        return NoAddress;
    }
    try {
        ServerList list;
        const Result result = AskForServers(socket, list);
        if (result == ListHasCome || result == NoServer) {
            mTOTAL_LOCATE_INFO_NUM = list.count;
            mLOCATE_INFO = list.servers;
        }
        return result;
    } catch (const Failure& failure) {
        Log(std::string("no server list: ") + failure.what());
        return NoAnswer;
    }
}
