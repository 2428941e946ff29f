#pragma once

namespace testworld {

struct Topic;

/// What is bought for real money: the server delivers it once the payment service has been paid.
extern const Topic Paying;

} // namespace testworld
