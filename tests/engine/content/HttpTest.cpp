/*
 * Fetches from small servers in the same process and checks bodies, errors and progress. Transfers
 * run on their own once started, and the tests poll them until they are done. Problems are
 * reported through the transfer's error text, which is empty on success. The server can be told to
 * misbehave per path, and raw listeners stand in where the answer itself has to be odd.
 */
#include "engine/content/Http.h"
#include "testworld/ContentServer.h"

#include <chrono>
#include <filesystem>
#include <fstream>
#include <gmock/gmock.h>
#include <thread>

using namespace engine;
using testing::HasSubstr;

namespace {

class HttpTest : public testing::Test {
protected:
    HttpTest() {
        std::filesystem::create_directories(folder / "served");
        // This lies beside the served folder, so no request may reach it.
        std::ofstream(folder / "secret") << "secret";
        std::ofstream(folder / "served" / "text") << "hello";
        std::ofstream(folder / "served" / "large") << large;
    }

    static void Finish(const std::shared_ptr<Transfer>& transfer) {
        // There is no time limit here: the wait relies on every transfer ending by itself.
        while (!transfer->Done())
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    std::string Failing(const std::string& path, TransferLimits limits = {}) {
        auto transfer = Get(server.Url() + path, limits);
        Finish(transfer);
        return transfer->Error();
    }

    std::string large = std::string(3'000'000, 'x');
    std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "http";
    // Members are built in the order they are declared, so folder has to come before the server
    // that uses it.
    testworld::ContentServer server{folder / "served"};
};

TEST_F(HttpTest, FetchesSeveralAtOnceAndPostsForms) {
    // The answer wraps the posted body, which lets the test see how the form was encoded.
    server.SetAnswer("pay", [](const std::string& body) { return "<" + body + ">"; });
    auto text = Get(server.Url() + "text"), big = Get(server.Url() + "large");
    auto paid = PostForm(server.Url() + "pay", {{"_data", "{\"a\": \"1&2\"}"}, {"b", "ü"}});
    for (const auto& transfer : {text, big, paid}) {
        Finish(transfer);
        EXPECT_EQ(transfer->Error(), "");
        EXPECT_EQ(transfer->Progress(), 1);
    }
    EXPECT_EQ(text->Body(), "hello");
    EXPECT_EQ(big->Body(), large);
    EXPECT_EQ(paid->Body(), "<_data=%7B%22a%22%3A%20%221%262%22%7D&b=%C3%BC>");
}

TEST_F(HttpTest, SaysWhyThereIsNoAnswer) {
    server.SetTrouble("text", {.status = 503});
    EXPECT_THAT(Failing("text"), HasSubstr("503"));
    EXPECT_THAT(Failing("none"), HasSubstr("404"));
    // %2f is an encoded slash, so this asks for ../secret.
    EXPECT_THAT(Failing("..%2fsecret"), HasSubstr("404"));
    // Joining an absolute path to a folder with std::filesystem would drop the folder.
    EXPECT_THAT(Failing("/etc/passwd"), HasSubstr("404"));

    server.SetTrouble("large", {.stopAfter = 1000});
    EXPECT_NE(Failing("large"), "") << "cut off";
    server.SetTrouble("large", {.stopAfter = 1000, .silent = true});
    EXPECT_THAT(Failing("large", {.silence = 0.1}), HasSubstr("silent"));
    server.SetTrouble("large", {});
    EXPECT_THAT(Failing("large", {.size = 2'000'000}), HasSubstr("too large"));

    // Even an address that cannot be used gives a transfer that ends with an error, not an
    // exception or a null.
    for (const char* url : {"http://127.0.0.1:1/", "file:///etc/passwd", "", "no address"}) {
        auto transfer = Get(url);
        Finish(transfer);
        EXPECT_NE(transfer->Error(), "") << url;
        EXPECT_EQ(transfer->Body(), "") << url;
    }
}

TEST_F(HttpTest, WaitsForTheSlowButNotForWhoOnlyDrips) {
    const auto serve = [](size_t piece) {
        return [piece](testworld::Connection& client) {
            // 200 pieces 0.02 s apart take about 4 s: some 50,000 bytes a second for pieces of
            // 1000, but 50 for single bytes. Neither server is ever silent for 0.5 s, so only the
            // speed tells them apart.
            constexpr int pieces = 200;
            client.Read();
            client.Write("HTTP/1.1 200 OK\r\nContent-Length: " + std::to_string(pieces * piece) + "\r\n\r\n");
            for (int i = 0; i < pieces && client.Pause(0.02); ++i)
                client.Write(std::string(piece, 'x'));
        };
    };
    // Port 0 lets the system pick a free one, which Port() then tells.
    testworld::Listener slow(0, serve(1000)), dripping(0, serve(1));
    const auto fetch = [](const testworld::Listener& server) { // patient enough for a machine that halts for a moment
        return Get("http://127.0.0.1:" + std::to_string(server.Port()) + "/", {.silence = 0.5});
    };
    const auto most = fetch(slow), little = fetch(dripping);
    Finish(little), Finish(most);
    EXPECT_EQ(most->Error(), "");
    EXPECT_THAT(little->Error(), HasSubstr("slow"));
}

TEST_F(HttpTest, RefusesAtOnceWhatIsLargerThanTheDisk) {
    testworld::Listener vast(0, [](testworld::Connection& client) {
        client.Read();
        client.Write("HTTP/1.1 200 OK\r\nContent-Length: 1000000000000000000\r\n\r\nstart");
        // Waiting for more input keeps the connection open, so the error cannot come from a body
        // that was cut off.
        client.Read();
    });
    // The size limit is lifted to the maximum, which leaves the room on the disk as the only
    // bound.
    const auto transfer =
        Download("http://127.0.0.1:" + std::to_string(vast.Port()) + "/", folder / "file", {.size = UINT64_MAX});
    Finish(transfer);
    EXPECT_THAT(transfer->Error(), HasSubstr("no room"));
}

TEST_F(HttpTest, ReportsProgressOfASlowTransferAndMayBeGivenUp) {
    server.SetTrouble("large", {.pause = 0.1}); // longer than the silence in all
    auto slow = Get(server.Url() + "large", {.silence = 1}), dropped = Get(server.Url() + "large");
    for (bool part = false; !part; std::this_thread::sleep_for(std::chrono::milliseconds(5))) {
        ASSERT_FALSE(slow->Done()) << "nothing was heard of it on the way";
        part = slow->Progress() > 0 && slow->Progress() < 1;
    }
    // Dropping the last pointer gives up a transfer that is still running; the other one must not
    // suffer from it.
    dropped = nullptr;
    Finish(slow);
    EXPECT_EQ(slow->Error(), "") << "slow is not silent";
}

} // namespace
