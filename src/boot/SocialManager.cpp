/*
 * Signs the player in through Google, Facebook or Apple and turns each answer into the global
 * identity. A sign-in passes through For to its own handler, which calls SetIdentity and then GoOn
 * to ask for the servers. The link variants leave that identity alone and only tell the game
 * server about the second account. Apple's answer also carries a token, whose middle part GetInfo
 * decodes and JWTApple::Read parses. The push topics are handled here too, as the manager outlives
 * the scenes.
 */
#include "boot/SocialManager.h"

#include "boot/COMMONPanelUI.h"
#include "boot/JWTApple.h"
#include "boot/LOGINPanelUI.h"
#include "core/Debug.h"
#include "core/ReturnToTitle.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/base/Clock.h"
#include "engine/base/Encoding.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "engine/device/Analytics.h"
#include "engine/device/Push.h"
#include "engine/device/SignIn.h"
#include "engine/scene/Description.h"
#include "engine/scene/Stage.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "ui/framework/UIController.h"

#include <algorithm>
#include <nlohmann/json.hpp>

using namespace engine;

namespace {

// Replaces the whole identity at once, including the guest flag, so nothing of an earlier guest
// login remains.
void SetIdentity(E_LOGIN_TYPE type, const std::string& id, const std::string& email) {
    S01_GLOBAL_OBJECT& global = Global();
    global.mLoginType = type;
    global.SocialID = id;
    global.UserEmailAdress = email;
    global.mGuest = false;
}

constexpr int32_t NotAvailable = 990211;

/// Without an identity the title starts again.
void GoOn() {
    // An empty identifier cannot be used for a login, so the connection is closed and the title
    // loaded afresh.
    if (Global().SocialID.empty()) {
        Network().Close();
        ReturnToTitle();
    } else if (const Ref<LOGINPanelUI> panel = UIController::Find<LOGINPanelUI>("LOGIN")) {
        panel->ChangeStep(LOGINPanelUI::AskForServers);
    }
}

void Link(E_LOGIN_TYPE type, const std::string& email, const std::string& id) {
    // Only a result of 0 is confirmed with a message. For other results this function shows
    // nothing itself.
    if (Network().T_LINK(int32_t(type), email, id) == 0)
        Global().SHOW_MESSAGE_1(994204);
}

/// Takes the answer while the manager is there.
auto For(SocialManager& manager, void (SocialManager::*answered)(const SignInAnswer&)) {
    // The answer may come much later, so a Ref is captured and tested. If the manager is gone by
    // then, the answer is dropped.
    return [self = Ref<SocialManager>(&manager), answered](const SignInAnswer& answer) {
        if (self)
            ((*self).*answered)(answer);
    };
}

std::optional<JWTApple> ReadToken(const std::string& token) {
    // Both a token that cannot be taken apart and a payload that cannot be parsed end as nullopt,
    // so callers test only once.
    const std::optional<std::string> payload = SocialManager::GetInfo(token);
    return payload ? JWTApple::Read(*payload) : std::nullopt;
}

} // namespace

void SocialManager::Created() {
    // PlatformLogin and LogOut reach the manager through this, and PlatformLogin creates one only
    // while it is unset.
    instance = this;
    KeepAcrossScenes(Object());
    CheckPush([self = Ref<SocialManager>(this)](bool there) {
        if (there && self)
            self->initializeFireBase();
        else
            Debug::LogError("the push service is not there");
    });
}

void SocialManager::initializeFireBase() {
    StartAnalytics("Google", 30);
    ListenToPush([](const std::string&) { Debug::Log("the push service knows this device"); },
                 [](const std::string& message) { Debug::LogFormat("push message: {0}", message); });
}

void SocialManager::GPGS_Login() {
    SignIn(SocialAccount::Google, For(*this, &SocialManager::LoginCallbackGPGS));
}

void SocialManager::LoginCallbackGPGS(const SignInAnswer& answer) {
    if (answer.outcome != SignInAnswer::Done)
        return COMMONPanelUI::ShowError(answer.outcome == SignInAnswer::Unsupported ? NotAvailable : 10181);
    SetIdentity(E_LOGIN_TYPE::E_GOOGLE, answer.id, answer.email);
    // Google must give both an id and an address. If either is missing, the player is signed out
    // again and told so on the title.
    if (answer.id.empty() || answer.email.empty())
        Run(GoogleLOGOUT_SEQUIENCE());
    else
        GoOn();
}

// The routine waits across a scene change, which works because its object is kept across scenes.
Routine SocialManager::GoogleLOGOUT_SEQUIENCE() {
    S01_GLOBAL_OBJECT& global = Global();
    Network().Close();
    GPGS_LogOut();
    global.STOP_BGM_SOUND();
    ReturnToTitle();
    co_await NextFrame(); // a message would go with the old scene
    global.SHOW_MESSAGE_2(100542, {1, 0, 0});
}

void SocialManager::GPGS_LogOut() {
    SignOut(SocialAccount::Google);
}

void SocialManager::FacebookSignIn() {
    SignIn(SocialAccount::Facebook, For(*this, &SocialManager::GetFacebookInfo));
}

void SocialManager::GetFacebookInfo(const SignInAnswer& answer) {
    if (answer.outcome == SignInAnswer::Unsupported)
        return COMMONPanelUI::ShowError(NotAvailable);
    if (answer.outcome != SignInAnswer::Done)
        return; // cancelled: the player knows
    // For Facebook the id also stands in for the address, so UserEmailAdress is not an address
    // here.
    SetIdentity(E_LOGIN_TYPE::E_FACEBOOK, answer.id, answer.id);
    GoOn();
}

// Asks SignedIn itself, so callers need not check first.
void SocialManager::FaceBookSignOut() {
    if (SignedIn(SocialAccount::Facebook))
        SignOut(SocialAccount::Facebook);
}

void SocialManager::AppleSignIn() {
    SignIn(SocialAccount::Apple, For(*this, &SocialManager::AppleSignedIn));
}

void SocialManager::AppleSignedIn(const SignInAnswer& answer) {
    // Tested before the token is read, so that a device without this sign-in gets its own message,
    // 11981, and not the general 11982.
    if (answer.outcome == SignInAnswer::Unsupported)
        return COMMONPanelUI::ShowError(11981);
    const std::optional<JWTApple> player = ReadToken(answer.token);
    if (answer.outcome != SignInAnswer::Done || !player)
        return COMMONPanelUI::ShowError(11982);
    // The sub value from the token fills the address field, while the answer's id becomes the
    // SocialID.
    SetIdentity(E_LOGIN_TYPE::E_APPLE, answer.id, player->sub);
    GoOn();
}

// Success links the account and a missing service gives a message, but a cancelled or failed
// sign-in stays silent.
void SocialManager::FacebookSignInLink() {
    SignIn(SocialAccount::Facebook, [](const SignInAnswer& answer) {
        if (answer.outcome == SignInAnswer::Done)
            Link(E_LOGIN_TYPE::E_FACEBOOK, answer.id, answer.id);
        else if (answer.outcome == SignInAnswer::Unsupported)
            Global().SHOW_MESSAGE_1(VDStringTable::Get(NotAvailable));
    });
}

void SocialManager::AppleSignInLink() {
    SignIn(SocialAccount::Apple, [](const SignInAnswer& answer) {
        // The token must be readable for the link to go ahead, yet nothing from it is sent: the
        // address goes out empty.
        if (answer.outcome == SignInAnswer::Done && ReadToken(answer.token))
            Link(E_LOGIN_TYPE::E_APPLE, answer.id, "");
        else
            Global().SHOW_MESSAGE_1(994205);
    });
}

std::optional<std::string> SocialManager::GetInfo(const std::string& token) {
    const std::vector<std::string> parts = Split(token, '.');
    // The token is three parts joined by dots, and the payload is the second. With fewer parts
    // there is nothing to decode.
    if (parts.size() < 3)
        return std::nullopt;
    std::string payload = parts[1]; // with two signs that an address may hold, and without an end
    std::ranges::replace(payload, '-', '+');
    std::ranges::replace(payload, '_', '/');
    // Base64 text needs a length divisible by 4. A length of 10 gets two signs and 11 gets one.
    // For 12 the inner result is 4, which the outer remainder turns into 0.
    payload.append((4 - payload.size() % 4) % 4, '=');
    return FromBase64(payload);
}

std::optional<JWTApple> JWTApple::Read(std::string_view json) {
    try {
        // Missing fields become empty texts or 0. Text that is not JSON, or a field of the wrong
        // type, throws, and the catch below turns that into nullopt.
        const Json values = ParseJson(json);
        const auto text = [&](const char* name) { return values.value(name, std::string()); };
        const auto number = [&](const char* name) { return values.value(name, 0); };
        // Services write this one as a text or as a truth value.
        const bool verified = values.contains("email_verified") && values["email_verified"].is_boolean();
        // A truth value is written out as "true" or "false", so email_verified is a text in either
        // case.
        return JWTApple{text("iss"),        text("aud"),
                        number("exp"),      number("iat"),
                        text("sub"),        text("c_hash"),
                        text("email"),      verified ? values["email_verified"].dump() : text("email_verified"),
                        number("auth_time")};
    } catch (const std::exception& failure) {
        Debug::LogException(failure);
        return std::nullopt;
    }
}

// Waits until the topic change is done, but no longer than 30 seconds. Running out of time only
// ends the waiting and does not undo the change. A null change ends the routine at once.
Routine SocialManager::PushEnableCoroutine(bool isDayTime, bool pushEnable) {
    constexpr double patience = 30;
    const double began = RealTime();
    const auto change = SubscribeMessagingTopic(isDayTime ? FB_MSG_KEY_DAYTIME : FB_MSG_KEY_NIGHT, pushEnable);
    while (change && !change->Done() && RealTime() - began <= patience)
        co_await NextFrame();
}

// Returns null in the editor and outside bundle mode, where no topic is changed, so callers must
// test the result.
std::shared_ptr<const TopicChange> SocialManager::SubscribeMessagingTopic(const char* key, bool subscribe) {
    return S00_APP_DEF::IsEditor() || !S00_APP_DEF::ASSET_BUNDLE_MODE ? nullptr : ChangeTopic(key, subscribe);
}

REGISTER_COMPONENT(SocialManager);
