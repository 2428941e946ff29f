#pragma once

#include "testworld/Latency.h"
#include "testworld/Listener.h"

#include <vector>

struct LOCATE_INFO;

namespace testworld {

/// Tells clients where the game servers are.
class LocateServer {
public:
    explicit LocateServer(int port = 0);

    int Port() const { return listener.Port(); }
    void Delay(double least, double most) { latency.Set(least, most); }
    void Silence(double seconds) { latency.Silence(seconds); }

    void SetServers(const std::vector<LOCATE_INFO>& servers);

    struct Answer {
        std::string bytes;
        bool inDrops = false; // of a few bytes, so that no part comes in one piece
        bool closes = false;  // afterwards; else it keeps silent until the client closes
    };
    /// Any other answer to the next questions.
    void SetAnswer(const Answer& answer);

    /// The bytes of the last question.
    std::string Question();

private:
    void Serve(Connection& connection);

    Latency latency;
    std::mutex guard; // for what follows
    Answer answer;
    std::string question;
    Listener listener; // last, so that it ends first
};

} // namespace testworld
