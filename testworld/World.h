#pragma once

#include "testworld/ContentServer.h"

#include <string>
#include <vector>

namespace testworld {

/// The other side on one machine: every server that the client needs, on loopback.
class World {
public:
    /// Offers packed content. The address stays the same as long as the port does, and with it what
    /// clients have in their caches; port 0 takes any that is free.
    explicit World(const std::string& packedContent, int port = 0) : content(packedContent, port) {}

    /// What a client must be started with to come here, each as KEY=VALUE.
    std::vector<std::string> StartOptions() const { return {"content.url=" + content.Url()}; }

    ContentServer content;
};

} // namespace testworld
