/*
 * Answers sign-in requests from start options and remembers for each service whether the last
 * attempt succeeded. The outcome is worked out in the next frame, not when SignIn is called.
 */
#include "engine/device/SignIn.h"

#include "engine/base/Encoding.h"
#include "engine/base/Text.h"
#include "engine/device/Answers.h"
#include "engine/device/StartOptions.h"

#include <nlohmann/json.hpp>

namespace engine {
namespace {

// In the order of SocialAccount, whose values index both arrays.
constexpr const char* names[] = {"google", "facebook", "apple"};
bool signedIn[std::size(names)];

// Base64 as JSON web tokens need it: "-" and "_" for "+" and "/", and no "=" at the end. For an
// empty text npos + 1 is 0, so it stays empty.
std::string ForWeb(std::string_view bytes) {
    std::string text = Replace(Replace(ToBase64(bytes), "+", "-"), "/", "_");
    text.resize(text.find_last_not_of('=') + 1);
    return text;
}

SignInAnswer AnswerOf(const std::string& service) {
    const std::string given = StartOption("signin." + service);
    for (auto [name, outcome] : {std::pair("cancelled", SignInAnswer::Cancelled),
                                 {"failed", SignInAnswer::Failed},
                                 {"", SignInAnswer::Unsupported}})
        if (given == name)
            return {.outcome = outcome};

    // "7,x" gives the id "7" and the email "x"; "7" alone has no comma, and the bounds keep substr
    // inside the text, so the email is empty.
    const size_t end = std::min(given.find(','), given.size());
    SignInAnswer answer{.id = given.substr(0, end), .email = given.substr(std::min(end + 1, given.size()))};
    nlohmann::json player = {{"iss", service}, {"sub", answer.id}, {"email", answer.email}};
    // Header, content and signature are joined by dots; with the algorithm "none" the signature is
    // empty, hence the dot at the end.
    answer.token = ForWeb(R"({"alg":"none"})") + "." + ForWeb(player.dump()) + ".";
    return answer;
}

} // namespace

void SignIn(SocialAccount account, std::function<void(const SignInAnswer&)> answer) {
    AnswerNextFrame([account, answer = std::move(answer)] {
        SignInAnswer given = AnswerOf(names[int(account)]);
        // Set before the callback, which may already ask SignedIn. A failed or cancelled attempt
        // also ends an earlier sign-in.
        signedIn[int(account)] = given.outcome == SignInAnswer::Done;
        answer(given);
    });
}

void SignOut(SocialAccount account) {
    signedIn[int(account)] = false;
}

bool SignedIn(SocialAccount account) {
    return signedIn[int(account)];
}

} // namespace engine
