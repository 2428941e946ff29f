#pragma once

#include <map>
#include <mutex>
#include <string>
#include <string_view>
#include <vector>

namespace testworld {

/// Takes the money for what the shops sell, without any. It plays the payment's screen, too. Everything may be called
/// from any thread.
class PaymentService {
public:
    PaymentService();

    /// What payments must be signed with.
    const std::string& Key() const { return key; }
    /// The reply to a signed form.
    std::string Authorise(const std::string& form);
    /// What the screen says once the player has done there what was set. Empty when it never says anything.
    std::string Pay(const std::string& form);

    /// The money is taken in three of them; the last two then keep the player from learning it.
    enum Outcome { Paid, Cancelled, Refused, Never, Nonsense };
    void Set(Outcome outcome);

    /// The products that were paid with this code, or with any for an empty one. Each is handed out once.
    std::vector<std::string> HandOut(std::string_view code);
    /// The buyer does not want to pay any more. If he has all the same, he gets it.
    void GiveUp(std::string_view code);
    /// Whether something was paid for that has not been handed out.
    bool Owes();
    /// Whether money may still come, or has come for what was not handed out.
    bool IsAnyOpen();

private:
    struct Payment {
        std::string product;
        bool paid = false, handedOut = false, givenUp = false;
    };

    const std::string key;
    std::mutex guard; // for what follows
    Outcome outcome = Paid;
    std::map<std::string, Payment, std::less<>> payments; // by their codes
};

} // namespace testworld
