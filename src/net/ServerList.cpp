/*
 * Fetches the server list from the locate server in one short conversation: connect, send the
 * version, then read frames until one of them settles the result. Heard runs all of that through
 * InBackground and keeps the outcome, failures included, as plain values. GetLocateInfo_2 blocks
 * for that outcome while AskForServers suspends as a coroutine; both pass it to TakeOver, which
 * logs a failure and stores a list that came complete.
 */
#include "net/S02_NETWORK_OBJECT.h"

#include "core/IPAddressExtensions.h"
#include "core/S00_APP_DEF.h"
#include "engine/base/Background.h"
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
        // An End frame counts only when nothing is left in the buffer behind it; an End with bytes
        // after it, or an unknown id, is NoAnswer.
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
        // The frame has been read either way. With room for 100, the 100th server goes to index 99
        // and a 101st is dropped, which keeps count within the array.
        if (count < servers.Length())
            servers[count++] = server;
    }
};

/// Connects, asks and listens until there is a result. Throws Failure when the conversation breaks off or all of
/// it takes too long.
Result Ask(Socket& socket, ServerList& list) {
    const auto begin = std::chrono::steady_clock::now();
    socket.Connect();

    std::string question;
    wire::WireWriter writer(question);
    writer(int32_t(1));
    writer(S00_APP_DEF::mVERSION_VALUE);
    socket.Send(question);

    MessageBuffer frames(1 << 16);
    for (;;) {
        const std::chrono::duration<double> passed = std::chrono::steady_clock::now() - begin;
        // All rounds share one budget that starts before Connect: with Patience at 10 and 4
        // seconds gone, Readable waits 6 at most. Testing passed first keeps that remainder from
        // being negative.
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

struct S02_NETWORK_OBJECT::Heard {
    Result result = NoAnswer;
    std::string problem = "the locate server takes too long";
    std::optional<IPAddress> address;
    ServerList list;

    Heard() = default;
    Heard(const std::string& domain, const std::string& defaultAddress, int32_t port) {
        try {
            // Set ahead of the steps that may throw, so that the catch needs only the text: a
            // failed lookup or socket leaves NoAddress, a failure within Ask leaves NoAnswer.
            result = NoAddress;
            address = S00_APP_DEF::GetIPAddress(domain, defaultAddress);
            if (!address)
                throw Failure("there is no locate server");
            Socket socket(*address, port);
            result = NoAnswer;
            result = Ask(socket, list);
            // Reached whenever Ask returns, so TakeOver does not log a refusal as a problem.
            problem.clear();
        } catch (const Failure& failure) {
            problem = failure.what();
        }
    }

    static auto Begin() {
        return InBackground([domain = S00_APP_DEF::mLOCATE_DOMAIN(), address = S00_APP_DEF::DefaultLocateAddress(),
                             port = S00_APP_DEF::mLOCATE_PORT()] { return Heard(domain, address, port); });
    }
};

int32_t S02_NETWORK_OBJECT::GetLocateInfo_2() {
    const auto question = Heard::Begin();
    // A default Heard stands for the timeout: NoAnswer with its message and no address, so
    // TakeOver reports no address and keeps the old list.
    return TakeOver(question->Wait(Socket::Patience) ? question->Take() : Heard());
}

Routine S02_NETWORK_OBJECT::AskForServers(bool playerWaits) {
    struct Sign { // which goes even if nobody waits any more
        explicit Sign(bool shows) : shows(shows) { Show(true); }
        ~Sign() { Show(false); }
        void Show(bool on) const {
            if (shows)
                ShowWait(on);
        }
        bool shows;
    };
    const auto question = Heard::Begin();
    // An answer within AtOnce skips the block, so the wait display does not flash up for it.
    if (!question->Wait(Socket::AtOnce)) {
        const Sign sign(playerWaits);
        co_await Until(question);
    }
    mLocateResult = TakeOver(question->Take());
}

int32_t S02_NETWORK_OBJECT::TakeOver(Heard heard) {
    if (heard.address)
        IPAddressExtensions::Report(*heard.address);
    if (!heard.problem.empty())
        Log("no server list: " + heard.problem);
    if (heard.result == ListHasCome) { // else the last one still leads back to the title
        mTOTAL_LOCATE_INFO_NUM = heard.list.count;
        mLOCATE_INFO = heard.list.servers;
    }
    return heard.result;
}
