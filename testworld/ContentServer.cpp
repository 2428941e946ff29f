/*
 * Serve runs for one connection: it gathers bytes until a head and its body are whole, cuts that
 * request off and hands it to Reply, which takes the reply from a function set for the path or
 * from a file below the folder. Troubles set by path change the status, slow the body, cut it
 * short or leave the client hanging. These settings and the list of paths are shared under guard,
 * and a false from Reply ends the connection.
 */
#include "testworld/ContentServer.h"

#include "engine/base/Text.h"
#include "engine/content/MappedFile.h"

#include <filesystem>

namespace testworld {
namespace {

namespace fs = std::filesystem;

constexpr size_t LargestRequest = 1 << 20;

size_t BodyLength(std::string_view head) {
    std::string lower = engine::ToLower(head);
    // The head is in lower case by now, so any spelling of the header is found. 17 is the length
    // of the text searched for; strtoul skips the blanks before the number. Without the header the
    // body counts as empty.
    size_t place = lower.find("\r\ncontent-length:");
    return place == std::string::npos ? 0 : std::strtoul(lower.c_str() + place + 17, nullptr, 10);
}

} // namespace

std::string Unescape(std::string_view text) {
    std::string plain;
    for (size_t i = 0; i < text.size(); ++i)
        if (text[i] == '%' && i + 2 < text.size()) {
            plain += char(std::strtol(std::string(text.substr(i + 1, 2)).c_str(), nullptr, 16));
            i += 2;
        } else
            plain += text[i];
    return plain;
}

ContentServer::ContentServer(std::string folder, int port)
    : folder(std::move(folder)), listener(port, [this](Connection& connection) { Serve(connection); }) {}

void ContentServer::SetTrouble(const std::string& path, const Trouble& trouble) {
    std::lock_guard lock(guard);
    troubles[path] = trouble;
}

void ContentServer::SetAnswer(const std::string& path, std::function<std::string(const std::string& body)> answer,
                              std::function<double()> delay) {
    std::lock_guard lock(guard);
    answers[path] = {std::move(answer), std::move(delay)};
}

std::vector<std::string> ContentServer::TakeRequests() {
    std::lock_guard lock(guard);
    return std::exchange(requests, {});
}

void ContentServer::Serve(Connection& connection) {
    std::string came;
    for (;;) {
        size_t end;
        while ((end = came.find("\r\n\r\n")) == std::string::npos ||
               came.size() < end + 4 + BodyLength(came.substr(0, end))) {
            std::string more = connection.Read();
            if (more.empty() || came.size() > LargestRequest)
                return;
            came += more;
        }
        size_t length = BodyLength(came.substr(0, end));
        std::vector<std::string> line = engine::Split(came.substr(0, came.find("\r\n")), ' ');
        if (line.size() != 3 || !line[1].starts_with('/'))
            return;
        // For "/a/b?x=1" the '?' is at 4, so three characters from 1 on give "a/b". Without a '?'
        // the count is huge and substr takes the rest.
        Request request{line[0], Unescape(line[1].substr(1, line[1].find('?') - 1)), came.substr(end + 4, length)};
        // What came beyond this request stays as the beginning of the next.
        came.erase(0, end + 4 + length);
        if (!Reply(connection, request))
            return;
    }
}

bool ContentServer::Reply(Connection& connection, const Request& request) {
    Trouble trouble;
    Answer answer;
    {
        // Both are copied, so that the answer and the pauses below run without the lock and others
        // can change the settings meanwhile.
        std::lock_guard lock(guard);
        requests.push_back(request.path);
        if (auto found = troubles.find(request.path); found != troubles.end())
            trouble = found->second;
        if (auto found = answers.find(request.path); found != answers.end() && request.method == "POST")
            answer = found->second;
    }
    int status = trouble.status;
    std::string body;
    if (status == 200)
        body = answer.give ? answer.give(request.body) : ReadFile(request.path, status);
    if (status != 200)
        body = "<html>Status " + std::to_string(status) + "</html>";

    if (answer.give && !connection.Pause(answer.delay()))
        return false;

    std::string head =
        "HTTP/1.1 " + std::to_string(status) + " -\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n";
    if (!connection.Write(head))
        return false;
    // The head has announced the whole body, so a client can tell that one cut here is incomplete.
    std::string_view left = std::string_view(body).substr(0, trouble.stopAfter);
    // A body of 100 bytes goes in pieces of 11, the tenth having one byte. The 1 keeps a piece
    // from being empty when the body is shorter than ten bytes.
    size_t piece = trouble.pause > 0 ? body.size() / 10 + 1 : body.size();
    while (!left.empty()) {
        if (trouble.pause > 0 && !connection.Pause(trouble.pause))
            return false;
        if (!connection.Write(left.substr(0, piece)))
            return false;
        left.remove_prefix(std::min(piece, left.size()));
    }
    while (trouble.silent)
        if (!connection.Pause(60))
            return false;
    return trouble.stopAfter >= body.size();
}

std::string ContentServer::ReadFile(const std::string& path, int& status) const {
    std::error_code missing;
    fs::path root = fs::canonical(folder, missing), file = fs::canonical(root / path, missing);
    // Canonical paths have no ".." or links left, and they are compared part by part: a folder
    // "data" does not contain "data2/x".
    bool inside = !missing && std::mismatch(root.begin(), root.end(), file.begin(), file.end()).first == root.end();
    if (!inside || !fs::is_regular_file(file)) {
        status = 404;
        return {};
    }
    return std::string(engine::MappedFile(file).Bytes());
}

} // namespace testworld
