/*
 * Checks how broadcasts find their listeners: by event number, by the exact argument types, and in
 * the order in which the listeners were added. Listeners write into one shared list, which Raise
 * empties after a broadcast, while log lines go to a list in the fixture. The harder cases change
 * the listeners, destroy an owner or throw while a broadcast is still under way.
 */
#include "core/BroadCastMessenger.h"

#include "core/BroadCastEnum.h"
#include "core/Debug.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Stage.h"
#include "records/ITEM_FACTOR.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// Shared by the listeners of all tests here, so SetUp has to empty it before each one.
std::vector<std::string> heard;

/// A screen as most are: it listens while it is shown.
class MailScreen : public Component {
    void Shown() override {
        BroadCastMessenger::AddListener(BCMsgID::SERVER_R_MAILINFO_OK, this, &MailScreen::ShowMails);
        BroadCastMessenger::AddListener(BCMsgID::SERVER_R_USER_KICK, this, &MailScreen::ShowReason);
    }
    void Hidden() override { BroadCastMessenger::RemoveListeners(this); }

    void ShowMails() { heard.push_back("mails"); }
    void ShowReason(const std::string& reason) { heard.push_back(reason); }
};

/// Says its name when it is called, then does what it is told.
struct Ear : Tracked {
    explicit Ear(
        std::string name, std::function<void()> then = [] {})
        : name(std::move(name)), then(std::move(then)) {}
    void Hear() {
        // Recorded before the action runs, so a listener that throws or removes itself still shows
        // up.
        heard.push_back(name);
        then();
    }
    void HearNumber(int32_t number) { heard.push_back(name + std::to_string(number)); }
    void HearItem(ITEM_FACTOR item) {
        // The item is this listener's own copy. The old index is recorded first and then raised,
        // so a copy shared between listeners would show up as a higher number at the next one.
        heard.push_back(name + std::to_string(item.mIndex++));
        then();
    }

    std::string name;
    std::function<void()> then;
};

struct BroadCastMessengerTest : testing::Test {
    void SetUp() override {
        heard.clear();
        Debug::developerConsoleVisible() = true;
        // Lines are copied into strings because a string_view does not own its text.
        SetLogListener([this](std::string_view line) { logged.emplace_back(line); });
    }
    /// What is heard of an event that carries nothing.
    std::vector<std::string> Raise(int32_t event) {
        BroadCastMessenger::Broadcast(event);
        // Hands over the list and leaves an empty one. If Broadcast throws, this line is not
        // reached and the names stay in the shared list.
        return std::exchange(heard, {});
    }

    std::vector<std::string> logged;
};

TEST_F(BroadCastMessengerTest, ScreensListenWhileShown) {
    SceneObject& object = Create("mail");
    object.Add<MailScreen>();
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_MAILINFO_OK);
    // A string literal reaches the listener that takes a const std::string&, although other
    // argument types have to match exactly.
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_USER_KICK, "too late");
    EXPECT_THAT(heard, ElementsAre("mails", "too late"));

    object.SetActive(false);
    EXPECT_FALSE(BroadCastMessenger::HaveKey(BCMsgID::SERVER_R_USER_KICK));
    // The two earlier entries were never taken out, so getting just these two back means that the
    // hidden screen added nothing.
    EXPECT_THAT(Raise(BCMsgID::SERVER_R_MAILINFO_OK), ElementsAre("mails", "too late")) << "nothing new";
}

TEST_F(BroadCastMessengerTest, OnlyTheExactFormIsHeard) {
    const auto& event = BCMsgID::UI_INVENTORY_UPDATE;
    Ear a("a"), b("b");
    BroadCastMessenger::AddListener(event, &a, &Ear::Hear);
    EXPECT_THAT(logged, IsEmpty());
    // A second form under the same event is reported in the log but still added, as "b5" shows
    // below.
    BroadCastMessenger::AddListener(event, &b, &Ear::HearNumber);
    EXPECT_THAT(std::exchange(logged, {}), ElementsAre(HasSubstr("event type 62. Current listeners have type void () "
                                                                 "and")));

    BroadCastMessenger::Broadcast(event);
    BroadCastMessenger::Broadcast(event, 5);
    EXPECT_THAT(heard, ElementsAre("a", "b5"));
    // Each of the two broadcasts suits one listener and not the other, which makes two lines.
    EXPECT_THAT(std::exchange(logged, {}), testing::SizeIs(2)) << "one mismatch each";

    enum class Kind : int32_t { First };
    // The enumeration is stored as an int32_t but is a type of its own, so HearNumber is not
    // called and the list stays at two.
    BroadCastMessenger::Broadcast(int32_t(event), Kind::First);
    EXPECT_THAT(heard, testing::SizeIs(2)) << "an enumeration is no number";
}

TEST_F(BroadCastMessengerTest, TellsDevelopersThatNobodyListens) {
    BroadCastMessenger::Broadcast(BCMsgID::UI_INVENTORY_UPDATE);
    BroadCastMessenger::Broadcast(BCMsgID::UI_INVENTORY_UPDATE, 5);
    // For these two events a missing listener is not worth a log line, with or without an
    // argument. UI_EVENT_SIGN below does get one.
    BroadCastMessenger::Broadcast(BCMsgID::SEND_USED_ITEM_INDEX, 5);
    EXPECT_THAT(logged, IsEmpty());
    BroadCastMessenger::Broadcast(BCMsgID::UI_EVENT_SIGN, 5);
    EXPECT_THAT(logged, ElementsAre("Broadcasting message 3 but no listener found."));
}

TEST_F(BroadCastMessengerTest, AListenerIsThereOnceAndGoesOnce) {
    Ear a("a"), b("b");
    // The same owner and method twice make one entry, and the empty callback after the loop adds
    // none.
    for (int i = 0; i < 2; ++i)
        BroadCastMessenger::AddListener(BCMsgID::UI_EQUIPMENT_UPDATE, PCallback(&a, &Ear::Hear));
    BroadCastMessenger::AddListener(BCMsgID::UI_EQUIPMENT_UPDATE, PCallback<>());
    EXPECT_THAT(Raise(BCMsgID::UI_EQUIPMENT_UPDATE), ElementsAre("a"));

    // The other owner was never added, so taking it out must not touch the first one, even though
    // the method is the same.
    BroadCastMessenger::RemoveListener(BCMsgID::UI_EQUIPMENT_UPDATE, PCallback(&b, &Ear::Hear));
    EXPECT_TRUE(BroadCastMessenger::HaveKey(BCMsgID::UI_EQUIPMENT_UPDATE));
    // An owner with a method names the same listener as a PCallback made from them. The key goes
    // with its last listener.
    BroadCastMessenger::RemoveListener(BCMsgID::UI_EQUIPMENT_UPDATE, &a, &Ear::Hear);
    EXPECT_FALSE(BroadCastMessenger::HaveKey(BCMsgID::UI_EQUIPMENT_UPDATE));
}

TEST_F(BroadCastMessengerTest, ListenersMayComeAndGoMeanwhile) {
    const int32_t event = BCMsgID::UI_DEAD;
    auto add = [&](Ear& ear) { BroadCastMessenger::AddListener(event, &ear, &Ear::Hear); };
    auto remove = [&](Ear& ear) { BroadCastMessenger::RemoveListener(event, &ear, &Ear::Hear); };

    Ear late("late"), gone("gone");
    // Runs first and changes the list in the middle of the broadcast. The one it removes must not
    // be called any more, and the one it adds has to wait for the next broadcast, where it comes
    // after "last".
    Ear once("once", [&] {
        remove(once);
        remove(gone);
        add(late);
    });
    Ear last("last");
    for (Ear* ear : {&once, &gone, &last})
        add(*ear);
    EXPECT_THAT(Raise(event), ElementsAre("once", "last"));
    EXPECT_THAT(Raise(event), ElementsAre("last", "late"));

    // All leave and one comes back: it hears the next one.
    Ear restart("restart", [&] {
        for (Ear* ear : {&restart, &last, &late})
            remove(*ear);
        add(last);
    });
    // Both are still listening from the first half. They leave and join again so that "restart" is
    // called before them.
    remove(last), remove(late);
    add(restart), add(last), add(late);
    // "last" was in the list at the start and is back in it by the end of the first call, but
    // having left once it counts as new and is heard only in the next broadcast.
    EXPECT_THAT(Raise(event), ElementsAre("restart"));
    EXPECT_THAT(Raise(event), ElementsAre("last"));
}

TEST_F(BroadCastMessengerTest, ADestroyedOwnerIsNeverCalled) {
    const int32_t event = BCMsgID::UI_DEAD;
    auto ended = std::make_unique<Ear>("ended");
    // Destroys the second listener's owner while that listener is still due to be called in the
    // same broadcast.
    Ear ending("ending", [&] { ended.reset(); });
    BroadCastMessenger::AddListener(event, &ending, &Ear::Hear);
    BroadCastMessenger::AddListener(event, ended.get(), &Ear::Hear);
    EXPECT_THAT(Raise(event), ElementsAre("ending"));
    BroadCastMessenger::RemoveListeners(&ending);
    // The destroyed owner was never removed by hand, yet its entry does not keep the key alive.
    EXPECT_FALSE(BroadCastMessenger::HaveKey(event));
}

TEST_F(BroadCastMessengerTest, EachListenerHasItsOwnCopyOfARecord) {
    Array<ITEM_FACTOR> inventory{{.mIndex = 7}};
    // The first listener empties the array that the broadcast record came from. The second must
    // still hear 7: not a dead element, and not the 8 that the first one's increment would leave
    // in a shared copy.
    Ear a("a", [&] { inventory = {}; }), b("b");
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_OBTAIN_ANIMAL, &a, &Ear::HearItem);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_OBTAIN_ANIMAL, &b, &Ear::HearItem);
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_OBTAIN_ANIMAL, inventory[0]);
    EXPECT_THAT(heard, ElementsAre("a7", "b7"));
}

TEST_F(BroadCastMessengerTest, AFailureEndsTheBroadcastAndReachesItsCaller) {
    Ear a("a", [] { throw Failure("no"); }), b("b");
    BroadCastMessenger::AddListener(BCMsgID::UI_DEAD, &a, &Ear::Hear);
    BroadCastMessenger::AddListener(BCMsgID::UI_DEAD, &b, &Ear::Hear);
    EXPECT_THROW(Raise(BCMsgID::UI_DEAD), Failure);
    // The exception left Raise before it could empty the list, so the first name is still there
    // and shows that the second listener was not reached.
    EXPECT_THAT(heard, ElementsAre("a"));
}

TEST_F(BroadCastMessengerTest, HeldButtonsHaveABusOfTheirOwn) {
    Ear held("held"), other("other");
    BroadCastMessenger_Enum::AddListener(EBroadCastingType::AutoTargetPress, PCallback(&held, &Ear::Hear));
    BroadCastMessenger::AddListener(BCMsgID::UI_Enhance_Sign, &other, &Ear::Hear); // the same number
    BroadCastMessenger_Enum::Broadcast(EBroadCastingType::AutoTargetPress);
    EXPECT_THAT(heard, ElementsAre("held"));
    // A newly made callback is enough to remove the listener, since it names the same owner and
    // method. The broadcast after it adds nothing.
    BroadCastMessenger_Enum::RemoveListener(EBroadCastingType::AutoTargetPress, PCallback(&held, &Ear::Hear));
    BroadCastMessenger_Enum::Broadcast(EBroadCastingType::AutoTargetPress);
    EXPECT_THAT(heard, testing::SizeIs(1));
}

} // namespace
