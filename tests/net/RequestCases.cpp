#include "tests/net/RequestCases.h"

#include "net/S02_NETWORK_OBJECT.h"
#include "testworld/GameServer.h"
#include "testworld/Message.h"

#include <gtest/gtest.h>

namespace {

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
    return testworld::Message(reply, -1, 1, wire::Put("", 299000));
}

void CheckRefusals(testworld::Role role, const std::vector<RequestCase>& cases) {
    testworld::GameServer server(role);
    S02_NETWORK_OBJECT& net = Network();
    net.Close();
    for (const RequestCase& request : cases) {
        if (!request.reply)
            continue;
        if (!net.Connected()) // some refusals end it
            net.Connect_2("127.0.0.1", server.Port());
        EXPECT_EQ(request.send(), 1) << request.name;
        const std::string reply = Refusal(request.reply);
        net.Receive({reinterpret_cast<const uint8_t*>(reply.data()), reply.size()});
        EXPECT_EQ(TakeLocks(net), "") << request.name;
        EXPECT_FALSE(net.mWaitIsShown) << request.name;
        EXPECT_FALSE(net.mNetworkErrorState) << request.name;
    }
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
            request.send() == 0 ? void(refusesWhile += letter) : void(++sent);
            TakeLocks(net);
        }
        EXPECT_EQ(refusesWhile, request.refusesWhile) << request.name;
    }
    const std::vector<testworld::GameServer::Request> heard = server.TakeRequests(sent);
    ASSERT_EQ(heard.size(), sent) << "the server lost its step";
    size_t at = 0;
    for (const RequestCase& request : cases)
        for (size_t i = 0; i < 1 + std::size(Locks) - request.refusesWhile.size(); ++i)
            // Two requests share an id; the server knows the shorter name.
            EXPECT_TRUE(std::string(request.name).starts_with(heard[at++].kind.name)) << request.name;
}
