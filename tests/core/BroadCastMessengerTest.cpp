#include "core/BroadCastMessenger.h"

#include "core/BroadCastEnum.h"
#include "core/Debug.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Stage.h"
#include "net/records/ITEM_FACTOR.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

std::vector<std::string> heard;

/// A screen as most are: it listens while it is shown.
class MailScreen : public Component {
public:
    void ShowMails() { heard.push_back("mails"); }
    void ShowGold(const int32_t& amount) { heard.push_back("gold " + std::to_string(amount)); }

private:
    void Shown() override {
        BroadCastMessenger::AddListener(BCMsgID::SERVER_R_MAILINFO_OK, this, &MailScreen::ShowMails);
        BroadCastMessenger::AddListener(BCMsgID::UI_EVENT_SIGN, this, &MailScreen::ShowGold);
    }
    void Hidden() override { BroadCastMessenger::RemoveListeners(this); }
};

struct BroadCastMessengerTest : testing::Test {
    void TearDown() override {
        CloseStage();
        heard.clear();
    }
};

TEST_F(BroadCastMessengerTest, ScreensListenWhileShown) {
    SceneObject& object = Create("mail");
    object.Add<MailScreen>();
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_MAILINFO_OK);
    BroadCastMessenger::Broadcast(BCMsgID::UI_EVENT_SIGN, 5);
    EXPECT_THAT(heard, ElementsAre("mails", "gold 5"));

    object.SetActive(false);
    EXPECT_FALSE(BroadCastMessenger::HaveKey(BCMsgID::UI_EVENT_SIGN));
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_MAILINFO_OK);
    EXPECT_EQ(heard.size(), 2);
}

} // namespace
