#include "net/S02_NETWORK_OBJECT.h"

#include "core/S00_APP_DEF.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "net/WireWriter.h"
#include "net/records/LOCATE_INFO.h"
#include "world/InGameManager.h"

#include <chrono>

using namespace engine;

namespace {

enum Result : int32_t {
    ListHasCome = 0,
    NoAddress = 1,
    NoAnswer = 2,
    Refused = 3,
    TooOld = 4,
    RefusedOtherwise = 5,
    NoServer = 6
};
enum Frame : int32_t { Version = 1, Server = 2, End = 3 };

/// What has been heard of the list so far.
struct Listening {
    Array<LOCATE_INFO> servers{100};
    int count = 0;

    Listening() {
        for (LOCATE_INFO& server : servers)
            server.Initialize();
    }

    /// The query's result, once there is one.
    std::optional<Result> Hear(const MessageBuffer::Message& frame, bool last) {
        if (frame.bytes.empty())
            return NoAnswer;
        wire::WireReader reader(frame.bytes, MessageBuffer::HeadSize);
        switch (frame.id) {
        case Version:
            return HearVersion(reader.Read<int32_t>());
        case Server:
            if (LOCATE_INFO server; count < servers.Length()) {
                reader(server);
                servers[count++] = server;
            }
            return {};
        case End:
            return !last ? NoAnswer : count == 0 ? NoServer : ListHasCome;
        default:
            return NoAnswer;
        }
    }

private:
    static std::optional<Result> HearVersion(int32_t answer) {
        if (answer == 0)
            return {};
        return answer == 1 ? Refused : answer == 2 ? TooOld : RefusedOtherwise;
    }
};

/// Asks and listens until there is a result. Throws Failure when the conversation breaks off.
Result AskForServers(Socket& socket, Listening& listening) {
    std::string question;
    wire::WireWriter writer(question);
    writer(int32_t(1));
    writer(S00_APP_DEF::mVERSION_VALUE);
    socket.Send(question);

    const auto begin = std::chrono::steady_clock::now();
    MessageBuffer frames(1 << 16);
    for (;;) {
        const std::chrono::duration<double> passed = std::chrono::steady_clock::now() - begin;
        if (!socket.Readable(Socket::Patience - passed.count()))
            throw Failure("the locate server keeps silent");
        const int count = socket.Receive(frames.Room());
        if (count < 1)
            throw Failure("the locate server has closed");
        frames.Add(count);
        while (const std::optional<MessageBuffer::Message> frame = frames.Next())
            if (const std::optional<Result> result = listening.Hear(*frame, frames.Size() == 0))
                return *result;
        if (Ref<InGameManager> play = InGameManager::Instance())
            play->EndPacketTime = UtcNow();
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
        socket.Connect(S00_APP_DEF::mLOCATE_PORT());
        Listening listening;
        const Result result = AskForServers(socket, listening);
        if (result == ListHasCome || result == NoServer) {
            mTOTAL_LOCATE_INFO_NUM = listening.count;
            mLOCATE_INFO = listening.servers;
        }
        return result;
    } catch (const Failure& failure) {
        Log(std::string("no server list: ") + failure.what());
        return NoAnswer;
    }
}
