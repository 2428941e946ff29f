#include "core/E_LOGIN_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Stage.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "testworld/Listener.h"

#include <gtest/gtest.h>

#include <future>

namespace {

TEST(ConnectionTest, SignInIsOneMessageAndWaitsForItsReply) {
    std::promise<std::string> heard;
    testworld::Listener server(0, [&](testworld::Connection& client) {
        std::string bytes;
        while (bytes.size() < 319)
            bytes += client.Read();
        heard.set_value(bytes);
        client.Read();
    });
    S02_NETWORK_OBJECT& net = S02_NETWORK_OBJECT::Instance();
    EXPECT_EQ(net.T_LOAD(1109, E_LOGIN_TYPE::E_GUEST, "me", "", "secret"), 0) << "there is no connection";
    ASSERT_EQ(net.Connect_2("127.0.0.1", server.Port()), 0);
    EXPECT_EQ(net.T_LOAD(1109, E_LOGIN_TYPE::E_GUEST, "me", "", "secret"), 1);
    EXPECT_EQ(net.T_LOAD(1109, E_LOGIN_TYPE::E_GUEST, "me", "", "secret"), 0) << "the first one waits";
    EXPECT_EQ(heard.get_future().get().size(), 319u);
    engine::CloseStage();
}

} // namespace
