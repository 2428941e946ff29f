#pragma once

#include "engine/Engine.h"

#include <memory>
#include <optional>

namespace engine {
struct SignInAnswer;
struct TopicChange;
} // namespace engine

/// Signs players in with accounts of other services, and lets messages reach them outside the game. There is
/// one for the whole run.
class SocialManager : public Component {
public:
    static inline Ref<SocialManager> instance;

    // Signing in. Success goes on to the list of servers.

    void GPGS_Login();
    void GPGS_LogOut();
    void FacebookSignIn();
    void FaceBookSignOut();
    void AppleSignIn();

    // Tying the account that plays to another one; the server decides.

    void FacebookSignInLink();
    void AppleSignInLink();

    /// What an identity token says, as JSON text; nothing when it is none.
    static std::optional<std::string> GetInfo(const std::string& token);

    static constexpr const char* FB_MSG_KEY_DAYTIME = "Advertise.Daytime";
    static constexpr const char* FB_MSG_KEY_NIGHT = "Advertise.Night";
    /// Changes whether advertisements may reach the player by day or by night; gives up after 30 seconds.
    static Routine PushEnableCoroutine(bool isDayTime, bool pushEnable);

    static void Describe(Description&) {}

private:
    void Created() override;
    void initializeFireBase();
    void LoginCallbackGPGS(const engine::SignInAnswer& answer);
    Routine GoogleLOGOUT_SEQUIENCE();
    void GetFacebookInfo(const engine::SignInAnswer& answer);
    void AppleSignedIn(const engine::SignInAnswer& answer);
    static std::shared_ptr<const engine::TopicChange> SubscribeMessagingTopic(const char* key, bool subscribe);
};
