/*
 * Checks a table of requests against a test server in two passes. The first answers each request
 * with a refusal and demands that no lock remains. The second sends each request freely and then
 * under every single lock, and compares locks, refusals and the bytes heard with the table.
 * TakeLocks reports the locks and clears them in one step, which keeps one case from blocking the
 * next.
 */
#include "tests/net/RequestCases.h"

#include "engine/base/Text.h"
#include "engine/scene/Stage.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "testworld/GameServer.h"
#include "testworld/Message.h"

#include <gtest/gtest.h>

namespace {

// This order is also the order of letters in `sets` and `refusesWhile`: a case must say "PI", not
// "IP".
constexpr std::pair<char, bool S02_NETWORK_OBJECT::*> Locks[] = {
    {'P', &S02_NETWORK_OBJECT::mWaitForPacketResult}, {'A', &S02_NETWORK_OBJECT::mWaitForActionPacket},
    {'I', &S02_NETWORK_OBJECT::mWaitForItemPacket},   {'G', &S02_NETWORK_OBJECT::mWaitForGoldPacket},
    {'C', &S02_NETWORK_OBJECT::mWaitForMyCardInfo},   {'S', &S02_NETWORK_OBJECT::mWaitForAnimalSummonPacket},
};

/// Leaves none set.
std::string TakeLocks(S02_NETWORK_OBJECT& net) {
    std::string set;
    for (const auto& [letter, lock] : Locks)
        if (std::exchange(net.*lock, false))
            set += letter;
    return set;
}

/// Long enough for every reply; none counts as granted, and nothing follows.
std::string Refusal(int32_t reply) {
    // With the head this makes 299016 bytes, just under the 300000 that the client accepts.
    return testworld::Message(reply, -1, 1, wire::Put("", 299000));
}

void CheckRefusals(testworld::Role role, const std::vector<RequestCase>& cases) {
    testworld::GameServer server(role);
    S02_NETWORK_OBJECT& net = Network();
    net.Close();
    const auto check = [&](const RequestCase& request, int32_t reply) {
        SCOPED_TRACE(testing::Message() << request.name << ", answered with " << reply);
        if (!net.Connected()) // some refusals end it
            net.Connect_2("127.0.0.1", server.Port());
        EXPECT_EQ(request.send(), 1);
        const std::string refusal = Refusal(reply);
        net.Receive({reinterpret_cast<const uint8_t*>(refusal.data()), refusal.size()});
        EXPECT_EQ(TakeLocks(net), "");
        EXPECT_FALSE(net.mWaitIsShown);
        EXPECT_FALSE(net.mNetworkErrorState);
    };
    for (const RequestCase& request : cases) {
        if (request.reply)
            check(request, request.reply);
        for (const int32_t reply : request.otherReplies)
            check(request, reply);
    }
}

/// The values behind the id: small numbers, whole or not, and "text".
std::string ValuesOf(const testworld::GameServer::Request& request) {
    const std::string& bytes = request.bytes;
    std::string values;
    for (size_t at = 4; at < bytes.size();) {
        // A text is filled up with zeros, which are skipped, so the value behind it has to begin
        // with a byte other than zero, as small whole numbers do.
        if (bytes.compare(at, 4, "text") == 0) {
            values += " text";
            at = std::min(bytes.find_first_not_of('\0', at + 4), bytes.size());
            continue;
        }
        const bool whole = at + 4 <= bytes.size(); // else a single byte
        const int32_t number = whole ? request.At<int32_t>(int(at)) : bytes[at];
        // A float betrays itself by its size as a whole number: 3.0f reads as 1077936128, which is
        // outside 0 to 99, and is therefore read again as a float.
        values += " " + std::to_string(number >= 0 && number < 100 ? number : int32_t(request.At<float>(int(at))));
        at += whole ? 4 : 1;
    }
    return values;
}

/// As the cases are written: the first value is 1, the second 2 ...
std::string InOrder(const std::string& values) {
    std::string expected;
    int place = 0;
    // A text takes up a place too: " 5 text 9" becomes " 1 text 3".
    for (const std::string& value : engine::Split(values, ' '))
        if (!value.empty())
            expected += " " + (++place, value == "text" ? value : std::to_string(place));
    return expected;
}

} // namespace

void CheckRequests(testworld::Role role, const std::vector<RequestCase>& cases) {
    CheckRefusals(role, cases);
    testworld::GameServer server(role);
    S02_NETWORK_OBJECT& net = Network();
    ASSERT_EQ(net.Connect_2("127.0.0.1", server.Port()), 0);
    size_t sent = 0;
    for (const RequestCase& request : cases) {
        EXPECT_EQ(request.send(), 1) << request.name;
        EXPECT_EQ(TakeLocks(net), request.sets) << request.name;
        ++sent;
        std::string refusesWhile;
        for (const auto& [letter, lock] : Locks) {
            net.*lock = true;
            // Only 0 counts as a refusal; otherwise the request leaves now or in the frame below,
            // and the server will hear it.
            request.send() == 0 ? void(refusesWhile += letter) : void(++sent);
            // Cleared before the frame so that a waiting request can go, and again after it
            // because that request may set locks itself.
            TakeLocks(net);
            engine::RunFrame(0); // what has waited goes
            TakeLocks(net);
        }
        EXPECT_EQ(refusesWhile, request.refusesWhile) << request.name;
    }
    const std::vector<testworld::GameServer::Request> heard = server.TakeRequests(sent);
    ASSERT_EQ(heard.size(), sent) << "the server lost its step";
    size_t at = 0;
    for (const RequestCase& request : cases) {
        const std::string values = ValuesOf(heard[at]);
        EXPECT_EQ(values, request.values.empty() ? InOrder(values) : request.values) << request.name;
        // One free sending plus one per lock that did not refuse: "PI" leaves 1 + 6 - 2 = 5.
        // Skipping the wrong number would compare all later cases with the wrong requests.
        for (size_t i = 0; i < 1 + std::size(Locks) - request.refusesWhile.size(); ++i)
            // Two requests share an id; the server knows the shorter name.
            EXPECT_TRUE(std::string(request.name).starts_with(heard[at++].kind.name)) << request.name;
    }
}
