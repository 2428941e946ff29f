#pragma once

#include "core/ChatKind.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/TextList.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "tests/Bundles.h"
#include "tests/Notices.h"
#include "testworld/GameServer.h"
#include "testworld/Message.h"
#include "ui/framework/UIController.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/chat/UIChat.h"
#include "ui/hud/chat/UIInGameChat.h"

#include <gmock/gmock.h>

/// The chat over the play scene with its window, as the sample world has it, and a server that hears it.
class ChatTest : public testing::Test {
protected:
    ChatTest() {
        OpenSampleBundles();
        VDStringTable::RESetup();
        ShowNotices();
        own.mAvatarName = "Baekho";
        own.mLevel = 50;
        Open(strip);
        net.UI_InGame = hud;
        net.Connect_2("127.0.0.1", server.Port());
    }

    /// It takes the place of the one before.
    void Open(UIInGameChat& chat) {
        chat.SmallChatTextList = Array<Ref<TextList>>(8);
        for (Ref<TextList>& list : chat.SmallChatTextList)
            list = engine::Create("lines", chat.Object()).Add<TextList>();
        hud.UIIngameChat = chat;
        chat.Initialize(true);
        window = chat.uiChat;
    }
    template <class... Fields> void Receive(int32_t id, const Fields&... fields) {
        const std::string message = testworld::Message(id, fields...);
        net.Receive({reinterpret_cast<const uint8_t*>(message.data()), message.size()});
        ASSERT_FALSE(net.mNetworkErrorState) << id;
    }
    void Write(const std::string& text) {
        window->InputChat->SetValue(text);
        window->OnClickSendChatting();
    }
    const std::string& Left() const { return window->InputChat->Value(); }

    /// What has been heard since the last call: kind, text and addressee of each line.
    std::vector<std::string> Heard(size_t count = 0) {
        std::vector<std::string> lines;
        for (const testworld::GameServer::Request& line : server.TakeRequests(count))
            lines.push_back(std::to_string(line.At<int32_t>(4)) + " " + line.TextAt(8, 101) + " > " +
                            line.TextAt(109, 21));
        return lines;
    }
    /// The numbers of the lists that show such a text, of the strip and of the window, which must be the same.
    std::string Lists(const std::string& text) const {
        std::string lists[2];
        for (int i = 0; i < 8; ++i)
            for (const bool ofWindow : {false, true})
                for (const std::string& line :
                     (ofWindow ? window->ChatTextList : strip.SmallChatTextList)[i]->Paragraphs())
                    if (line.find(text) != line.npos)
                        lists[ofWindow] += char('0' + i);
        EXPECT_EQ(lists[0], lists[1]) << text;
        return lists[0];
    }

    S02_NETWORK_OBJECT& net = Network();
    testworld::GameServer server{testworld::Role::Zone};
    G_AVATAR_INFO& own = Global().mG_AVATAR_INFO[0];
    UIInGame& hud = engine::Create("hud").Add<UIInGame>();
    UIInGameChat& strip = engine::Create("strip").Add<UIInGameChat>();
    Ref<UIChat> window;
};
