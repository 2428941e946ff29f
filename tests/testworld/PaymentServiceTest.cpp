/*
 * Checks that a settled payment is owed at once, even if its stored times lie an hour ahead of the
 * clock.
 */
#include "testworld/PaymentService.h"

#include <gtest/gtest.h>

#include <ctime>

using namespace testworld;

namespace {

TEST(PaymentServiceTest, NobodyWaitsForAClockThatWasSetBack) {
    const double paid = double(std::time(nullptr)) + 3600, expires = paid + 15 * 60;
    PaymentService payments;
    payments.Reopen({{"a code", {.product = "vardelm_1014", .expires = expires, .settled = paid}}});
    EXPECT_TRUE(payments.Owes());
}

} // namespace
