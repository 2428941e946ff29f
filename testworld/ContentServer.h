#pragma once

#include "testworld/Listener.h"

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <vector>

namespace testworld {

/// What stands in an address or a posted form.
std::string Unescape(std::string_view text);

/// Serves the files of a folder over HTTP on loopback, and nothing outside it. Everything may be called
/// while it serves.
class ContentServer {
public:
    explicit ContentServer(std::string folder, int port = 0);

    /// Its address, with a '/' at the end.
    std::string Url() const { return "http://127.0.0.1:" + std::to_string(listener.Port()) + "/"; }

    /// What goes wrong with a file.
    struct Trouble {
        int status = 200;            // anything else comes with a short page in place of the file
        double pause = 0;            // seconds before each tenth of the file
        size_t stopAfter = SIZE_MAX; // bytes; from there on the server closes ...
        bool silent = false;         // ... or keeps the connection open and says no more
    };
    /// By path without a '/' in front. A Trouble without settings ends it.
    void SetTrouble(const std::string& path, const Trouble& trouble);
    /// Answers what is posted to a path: the function gets the body and gives the reply. Another may tell after how
    /// many seconds it is to come.
    void SetAnswer(
        const std::string& path, std::function<std::string(const std::string& body)> answer,
        std::function<double()> delay = [] { return 0; });

    /// The paths that were asked for, in order, since the last call.
    std::vector<std::string> TakeRequests();

private:
    struct Request {
        std::string method, path, body;
    };
    struct Answer {
        std::function<std::string(const std::string& body)> give;
        std::function<double()> delay;
    };
    void Serve(Connection& connection);
    bool Reply(Connection& connection, const Request& request);
    std::string ReadFile(const std::string& path, int& status) const;

    std::string folder;
    std::mutex guard; // for what follows
    std::map<std::string, Trouble> troubles;
    std::map<std::string, Answer> answers;
    std::vector<std::string> requests;
    Listener listener; // last, so that it ends first
};

} // namespace testworld
