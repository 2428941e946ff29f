/*
 * These tests talk to a GameServer of the zone role over a real local connection and check when
 * and in which order its messages arrive. Each test sets how the server answers or holds messages
 * back, sends something, and then compares the ids that Hear collects from the stream. Order is
 * the whole point, so expected lists are compared element by element.
 */
#include "net/Socket.h"
#include "testworld/GameServer.h"
#include "testworld/Message.h"

#include <gmock/gmock.h>

using namespace testworld;

namespace {

/// Asks a server by a plain connection.
class LatencyTest : public testing::Test {
protected:
    LatencyTest() { client.Connect(); }

    /// The ids of the next messages; fewer when they do not come.
    std::vector<int32_t> Hear(size_t count) {
        // A message takes eight bytes here and its id is read from the byte at offset 4 alone, so
        // ids must stay below 256. The stream may deliver several messages at once or one in
        // pieces, hence the loop that goes on at the offset reached.
        std::vector<int32_t> ids;
        std::vector<uint8_t> came(count * 8);
        for (size_t got = 0; got < came.size() && client.Readable(5);)
            got += client.Receive(std::span(came).subspan(got));
        for (size_t at = 4; at < came.size(); at += 8)
            ids.push_back(came[at]);
        return ids;
    }

    GameServer zone{Role::Zone};
    Socket client{IPAddress::Parse("127.0.0.1"), zone.Port()};
};

TEST_F(LatencyTest, AnswersComeLaterEachInItsTurn) {
    const RequestKind& kind = *FindRequestKind(Role::Zone, 6);
    std::string requests;
    std::vector<int32_t> numbers;
    for (int32_t number = 1; number <= 20; ++number) {
        numbers.push_back(number);
        std::string request(kind.size, '\0');
        request[0] = char(kind.id);
        request[4] = char(number);
        requests += request;
    }
    // The answer carries the request's own number back as its id, so the list heard shows the
    // order in which requests were answered.
    zone.SetAnswer(kind.id, [](const GameServer::Request& request) { return Message(request.bytes[4]); });
    zone.Delay(0.05, 0.1);
    // Taken before sending, so that the measured time cannot come out shorter than the delay.
    const double start = TrueTime();
    client.Send(requests);
    EXPECT_EQ(Hear(20), numbers);
    EXPECT_GE(TrueTime() - start, 0.05);
}

TEST_F(LatencyTest, ALateMessageIsOvertaken) {
    zone.DelayMessage(7, 0.05);
    zone.Send(Message(5) + Message(7) + Message(8));
    // Even a message from a later Send passes the 7 that is held back.
    zone.Send(Message(9));
    EXPECT_THAT(Hear(4), testing::ElementsAre(5, 8, 9, 7));
}

TEST_F(LatencyTest, AfterASilenceEverythingArrivesInItsOrder) {
    std::string purchase(FindRequestKind(Role::Zone, 46)->size, '\0');
    purchase[0] = 46;
    zone.SetAnswer(46, [](const GameServer::Request&) { return Message(8); });
    zone.Send(Message(4)); // which waits until one client at least has been noticed
    EXPECT_THAT(Hear(1), testing::ElementsAre(4));
    {
        // This second client sends a purchase and is closed at the end of the block, while the
        // silence still lasts. Its answer has nowhere to go, so the other client hears a single 8.
        Socket gone(IPAddress::Parse("127.0.0.1"), zone.Port());
        gone.Connect();
        zone.Silence(60);
        gone.Send(purchase);
        client.Send(purchase);
        zone.Send(Message(5) + Message(6));
    }
    zone.Send(Message(7));
    EXPECT_FALSE(client.Readable(0.05));
    zone.Silence(0);
    EXPECT_THAT(Hear(4), testing::ElementsAre(5, 6, 7, 8));
    EXPECT_EQ(zone.TakeRequests(2).size(), 2u) << "one of somebody who is not there any more";
}

} // namespace
