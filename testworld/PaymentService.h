#pragma once

#include <limits>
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
    /// The screen opens: what it will say when the player leaves it, after ScreenSeconds.
    std::string Pay(const std::string& form);
    double ScreenSeconds();
    /// He gets his money back, since nobody would remember it. What the screen says then.
    std::string TakeBack(const std::string& form);

    /// How payments end. The money is taken in three of them; the last two then keep the player from learning it.
    enum Outcome { Paid, Cancelled, Refused, Silent, Nonsense };
    /// The player takes so long at the screen, and then the bank until it has the money.
    void Set(Outcome outcome, double screenSeconds = 0, double bankSeconds = 0);
    /// So long can be paid with a code, in seconds.
    void SetCodesLast(double seconds);

    /// Who buys from now on, by his place in the account. What others have paid for waits for them.
    void Serve(int32_t buyer);
    /// The products that he has paid for with this code, or with any for an empty one. Each is handed out once.
    std::vector<std::string> HandOut(std::string_view code);
    /// The buyer does not want to pay any more. If he has all the same, he gets it.
    void GiveUp(std::string_view code);
    /// Whether he has paid for something that has not been handed out.
    bool Owes();
    /// Whether his money may still come, or has come for what was not handed out.
    bool IsAnyOpen();

    static constexpr int32_t Anybody = 0;
    static constexpr double Never = std::numeric_limits<double>::infinity();
    struct Payment {
        std::string product;
        double expires = 0;     // in seconds since 1970, as the next
        double settled = Never; // when the bank has the money
        int32_t buyer = Anybody;

        template <class Json> friend void to_json(Json& json, const Payment& payment) {
            json = {payment.product, payment.expires, payment.settled, payment.buyer};
        }
        template <class Json> friend void from_json(const Json& json, Payment& payment) {
            payment = {json.at(0), json.at(1), json.at(2)};
            if (json.size() > 3) // earlier versions did not know him
                payment.buyer = json.at(3);
        }
    };
    using Payments = std::map<std::string, Payment, std::less<>>; // by their codes
    /// All with which money may still come, or has come. Accounts keep them.
    Payments Open();
    void Reopen(Payments kept);
    /// While this lives, other threads wait: nothing begins between the two.
    std::unique_lock<std::recursive_mutex> Pause() { return std::unique_lock(guard); }

private:
    bool IsHis(const Payment& payment) const { return payment.buyer == Anybody || payment.buyer == buyer; }
    bool IsOpen(const Payments::value_type& payment) const {
        return payment.second.settled != Never || Now() < payment.second.expires;
    }
    double Now() const;

    const std::string key;
    std::recursive_mutex guard; // for what follows
    int32_t buyer = Anybody;
    Outcome outcome = Paid;
    double screenSeconds = 0, bankSeconds = 0, codesLast = 15 * 60;
    int trades = 0;
    double ahead;      // of true time
    Payments payments; // until they are handed out
};

} // namespace testworld
