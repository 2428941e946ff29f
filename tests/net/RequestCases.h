#pragma once

#include "testworld/RequestKinds.h"

#include <functional>
#include <string>
#include <vector>

/// A request, and the letters of its locks (P, A, I, G, C, S): each of the first refuses it, the second it sets.
struct RequestCase {
    const char* name;
    std::function<int32_t()> send;
    std::string refusesWhile, sets;
};

/// Sends all to a server that knows nothing but the size of each id. It stays in step, and the locks are as told.
void CheckRequests(testworld::Role role, const std::vector<RequestCase>& cases);
