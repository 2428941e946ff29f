#include "tests/fuzz/Readers.h"

#include "engine/draw/Renderer.h"

#include <cstdio>
#include <cstdlib>

/// With PICTURES set, everything is drawn as well.
extern "C" int LLVMFuzzerInitialize(int*, char***) {
    if (std::getenv("PICTURES"))
        engine::Renderer::Open("fuzz", 320, 180, false);
    return 0;
}

/// Looks for content files that bring the program down; see tests/fuzz/README.md.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* bytes, size_t size) {
    static const auto reader = [] {
        const char* kind = std::getenv("KIND");
        auto found = Readers().find(kind ? kind : "");
        if (found != Readers().end())
            return found->second;
        std::fprintf(stderr, "KIND must be one of:");
        for (const auto& [name, read] : Readers())
            std::fprintf(stderr, " %s", name.c_str());
        std::fprintf(stderr, "\n");
        std::exit(2);
    }();
    reader({reinterpret_cast<const char*>(bytes), size});
    return 0;
}
