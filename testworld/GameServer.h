#pragma once

#include "testworld/Latency.h"
#include "testworld/Listener.h"
#include "testworld/RequestKinds.h"

#include <condition_variable>
#include <cstring>
#include <map>
#include <vector>

namespace testworld {

/// Plays the game server or a zone server: keeps what clients ask, in order, and answers by script.
/// Everything may be called while it serves; scripts run one at a time.
class GameServer {
public:
    explicit GameServer(Role role, int port = 0);
    ~GameServer() { Silence(0); }

    int Port() const { return listener.Port(); }

    /// Each request is answered after a time between these, from now on, and in its turn: like a slow network, or a
    /// busy server.
    void Delay(double least, double most) { latency.Set(least, most); }
    /// For so long nothing is heard and nothing leaves, as on a dead line. Then all of it is carried out, also what
    /// clients had asked who have gone.
    void Silence(double seconds) { latency.Silence(seconds); }
    /// Messages with this id leave so much later than all others, which overtake them.
    void DelayMessage(int32_t id, double seconds);

    struct Request {
        RequestKind kind;
        std::string bytes; // with the id
        int others = 0;    // clients beside the one who asks

        template <class T> T At(int place) const {
            T value;
            std::memcpy(&value, bytes.data() + place, sizeof value);
            return value;
        }
        std::string TextAt(int place, int width) const { return bytes.substr(place, width).c_str(); }
    };

    /// What to send back for each request with this id from now on; an empty text for nothing.
    void SetAnswer(int32_t id, std::function<std::string(const Request& request)> answer);
    /// Keeps silent again to everybody.
    void ForgetAnswers();
    /// Sends unasked, to every client; waits for the first one.
    void Send(std::string_view bytes);
    /// Sends what it gives, made between two answers: clients hear everything in the order in which it was made.
    void Speak(const std::function<std::string(int listeners)>& words);
    /// Closes every client's connection; waits for the first one.
    void Disconnect();
    /// How many are connected.
    int Clients();
    /// Returns once all have left, and what they had asked is carried out.
    void AwaitRest();

    /// What has come since the last call, the last thousand at most, as soon as there are so many; fewer after five
    /// seconds.
    std::vector<Request> TakeRequests(size_t count = 0);

private:
    using Messages = std::multimap<double, std::string>; // by the time when they leave

    void Serve(Connection& connection);
    void HearRequests(Connection& connection);
    std::string Answer(Connection& connection, Request request);
    int Present() const;
    std::string TakeDue(Messages& waiting, const std::string& more) const;
    void SendLateOnes(Connection& connection);
    void AwaitClient(std::unique_lock<std::mutex>& lock);

    const Role role;
    Latency latency;
    std::mutex writing; // before the other one: messages stay whole, and leave in their order
    std::mutex guard;   // for what follows
    std::condition_variable changed;
    std::map<int32_t, std::function<std::string(const Request&)>> answers;
    std::vector<Request> requests;
    std::map<int32_t, double> delays;        // of messages, by their ids
    std::map<Connection*, Messages> clients; // each with what it is to be told yet
    Listener listener;                       // last, so that it ends first
};

} // namespace testworld
