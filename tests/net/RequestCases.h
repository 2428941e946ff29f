#pragma once

#include "testworld/RequestKinds.h"

#include <functional>
#include <string>
#include <vector>

/// A request, and the letters of its locks (P, A, I, G, C, S): each of the first refuses it, the second it sets. One
/// that may wait is never refused.
struct RequestCase {
    const char* name;
    std::function<int32_t()> send;
    std::string refusesWhile, sets;
    int32_t reply = 0;                      // the message that ends it, if one does
    std::string values;                     // what arrives, unless the first value is 1, the second 2, and so on
    std::vector<int32_t> otherReplies = {}; // that come in place of the usual one
};

/// Sends all to a server that knows nothing but the size of each id. It stays in step, the locks are as told, and a
/// refusal leaves nothing locked and nothing covered.
void CheckRequests(testworld::Role role, const std::vector<RequestCase>& cases);
