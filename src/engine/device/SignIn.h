#pragma once

#include <functional>
#include <string>

namespace engine {

// Signing in with an account of another service. None of them has a part for this platform: each is unsupported, unless
// a start option answers in its place. signin.google, signin.facebook and signin.apple are "ID,EMAIL", "ID",
// "cancelled" or "failed".

enum class SocialAccount { Google, Facebook, Apple };

struct SignInAnswer {
    enum Outcome { Done, Cancelled, Failed, Unsupported };
    Outcome outcome = Done;
    std::string id, email; // the service may give either without the other
    std::string token;     // what the service states of the player: a JSON web token
};

/// The answer comes in a later frame, so it should hold what it speaks to by Ref.
void SignIn(SocialAccount account, std::function<void(const SignInAnswer&)> answer);
void SignOut(SocialAccount account);
bool SignedIn(SocialAccount account);

} // namespace engine
