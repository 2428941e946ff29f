/*
 * Drives the device services, whose answers are set by start options instead of real accounts,
 * shops or networks. A test sets an option, makes the call and runs a frame, because answers
 * arrive in a later frame and not inside the call. Events and opened pages go to a journal that
 * can be read back as text. What has no option set counts as unsupported or takes a default.
 */
#include "engine/base/Encoding.h"
#include "engine/base/Journal.h"
#include "engine/base/Text.h"
#include "engine/device/Analytics.h"
#include "engine/device/Browser.h"
#include "engine/device/Device.h"
#include "engine/device/Payment.h"
#include "engine/device/Push.h"
#include "engine/device/SignIn.h"
#include "engine/device/StartOptions.h"
#include "engine/scene/Stage.h"

#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

using namespace engine;
using testing::ElementsAre;

namespace {

TEST(ServicesTest, SignsInAsTheOptionsSay) {
    struct Case {
        const char* option;
        SignInAnswer::Outcome outcome;
        const char *id, *email;
    };
    // The option holds "id,email", a bare id, or the word "cancelled" or "failed"; empty means
    // that there is no such sign-in.
    for (const Case& c : {Case{"", SignInAnswer::Unsupported, "", ""},
                          Case{"77,aria@example.com", SignInAnswer::Done, "77", "aria@example.com"},
                          Case{"77", SignInAnswer::Done, "77", ""}, Case{"cancelled", SignInAnswer::Cancelled, "", ""},
                          Case{"failed", SignInAnswer::Failed, "", ""}}) {
        SetStartOption("signin.apple", c.option);
        // The callback writes to this local, so the frame below has to deliver the answer before
        // the loop goes round.
        std::optional<SignInAnswer> answer;
        SignIn(SocialAccount::Apple, [&](const SignInAnswer& given) { answer = given; });
        EXPECT_FALSE(answer) << "never inside the call";
        RunFrame(0.1f);
        ASSERT_TRUE(answer) << c.option;
        EXPECT_EQ(answer->outcome, c.outcome) << c.option;
        EXPECT_EQ(answer->id, c.id);
        EXPECT_EQ(answer->email, c.email);
        // The cancelled case follows a successful one, so this also shows that a later refusal
        // ends the earlier sign-in.
        EXPECT_EQ(SignedIn(SocialAccount::Apple), c.outcome == SignInAnswer::Done);
        if (c.outcome == SignInAnswer::Done) {
            // The token has three parts joined by dots, as a JSON Web Token has; the middle one is
            // Base64 of the JSON that carries the id.
            std::vector<std::string> token = Split(answer->token, '.');
            ASSERT_EQ(token.size(), 3);
            EXPECT_EQ(nlohmann::json::parse(FromBase64(token[1]))["sub"], c.id);
        }
    }
    SetStartOption("signin.google", "77");
    SignIn(SocialAccount::Google, [](const SignInAnswer&) {});
    RunFrame(0.1f);
    SignOut(SocialAccount::Google);
    EXPECT_FALSE(SignedIn(SocialAccount::Google));
}

TEST(ServicesTest, AnswersPaymentsAndPushesInALaterFrame) {
    std::vector<std::string> heard;
    auto note = [&](const std::string& text) { heard.push_back(text); };
    auto pay = [&] {
        // A payment that fails is noted as "-", whatever text came with it.
        StartPayment(false, "code", [&](bool paid, const std::string& text) { note(paid ? text : "-"); });
    };
    EXPECT_FALSE(TakesPayments());
    // With no payment service the callback still comes, as unpaid, so a caller is not left
    // waiting.
    pay();
    RunFrame(0.1f);
    SetStartOption("payment.answer", R"({"returnCode":"1","payResult":"2"})");
    EXPECT_TRUE(TakesPayments());
    pay();
    RunFrame(0.1f);
    SetStartOption("payment.answer", "cancelled");
    pay();
    RunFrame(0.1f);
    EXPECT_THAT(heard, ElementsAre("-", R"({"returnCode":"1","payResult":"2"})", "-"));

    heard.clear();
    EXPECT_FALSE(ChangeTopic("Advertise.Night", true)) << "there is no service";
    SetStartOption("push.state", "there");
    SetStartOption("device.id", "this one");
    // The first listener gets the device's id, the second the messages, which is why "this one" is
    // heard before "hello".
    ListenToPush(note, note);
    PutPushMessage("hello");
    auto change = ChangeTopic("Advertise.Night", true);
    // From here on requests get no answer, so the second change stays open while the one made
    // before still finishes.
    SetStartOption("push.state", "silent");
    auto never = ChangeTopic("Advertise.Night", false);
    EXPECT_FALSE(change->Done());
    RunFrame(0.1f);
    EXPECT_THAT(heard, ElementsAre("this one", "hello"));
    EXPECT_TRUE(change->Done());
    EXPECT_FALSE(never->Done());
}

TEST(ServicesTest, NotesEventsForScriptsToRead) {
    // The analytics are not switched on yet, so this event must not show up in the journal below.
    RecordEvent("Error", "nobody asked for it", 1);
    SetStartOption("analytics.state", "there");
    RecordEvent("Error", "T_LOAD Error", "connection \"lost\"");
    RecordEvent("DAY_2", "RE_VISIT", 1);
    RecordMilestone("af_login", {{"af_level", "12"}});
    OpenBrowser("https://example.com/a?b=c");
    // Only the refusal is noted: a file address must not reach the browser.
    OpenBrowser("file:///etc/passwd");
    std::vector<std::string> events;
    for (const JournalLine& line : TakeJournal())
        events.push_back(line.kind + ": " + line.text);
    // Numbers are written as texts, 1 as "1", and quotes inside a value are escaped.
    EXPECT_THAT(events,
                ElementsAre(R"(analytics: Error {"T_LOAD Error":"connection \"lost\""})",
                            R"(analytics: DAY_2 {"RE_VISIT":"1"})", R"(attribution: af_login {"af_level":"12"})",
                            "browser: https://example.com/a?b=c", "browser: refused file:///etc/passwd"));
}

TEST(ServicesTest, DescribesTheDeviceAsTheOptionsSay) {
    EXPECT_EQ(DevicePlatform(), Platform::Other);
    SetStartOption("device.state", "1");
    EXPECT_EQ(DevicePlatform(), Platform::Android);
    // A platform that is named outweighs the one that device.state alone implies.
    SetStartOption("device.platform", "iphone");
    EXPECT_EQ(DevicePlatform(), Platform::Iphone);

    EXPECT_EQ(NetworkReachability(), Reachability::Local);
    SetStartOption("device.network", "carrier");
    EXPECT_EQ(NetworkReachability(), Reachability::Carrier);
    SetStartOption("device.battery", "0.29");
    EXPECT_EQ(BatteryLevel(), 0.29f);
    SetStartOption("device.display", "1920x1080");
    EXPECT_EQ(DisplaySize(), Vec2(1920, 1080));
    // Codes may carry a region and an encoding, as en_GB.UTF-8 does.
    for (auto [language, number] : {std::pair("ko", 23), {"en_GB.UTF-8", 10}, {"zh_TW", 41}, {"fr", 0}}) {
        SetStartOption("language", language);
        EXPECT_EQ(SystemLanguage(), number) << language;
    }

    std::string id = DeviceId();
    // 36 characters is the length of a UUID written with its dashes.
    EXPECT_EQ(id.size(), 36);
    EXPECT_EQ(DeviceId(), id);
}

} // namespace
