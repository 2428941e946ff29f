/*
 * Connects the readers with libFuzzer, which calls the three extern functions defined here: one at
 * the start, one for each input and one to make new inputs from old. The environment variable KIND
 * chooses the reader for the whole process.
 */
#include "tests/fuzz/Readers.h"

#include "engine/draw/Renderer.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <random>

/// With PICTURES set, everything is drawn as well.
extern "C" int LLVMFuzzerInitialize(int*, char***) {
    if (std::getenv("PICTURES"))
        engine::Renderer::Open("fuzz", 320, 180, false);
    return 0;
}

/// Looks for content files that bring the program down; see tests/fuzz/README.md.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* bytes, size_t size) {
    // Worked out at the first input and then kept. An unknown KIND lists the names and ends with
    // status 2; exit does not return, so the lambda needs no second return.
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

extern "C" size_t LLVMFuzzerMutate(uint8_t* data, size_t size, size_t most);

namespace {

using Json = nlohmann::ordered_json;
using Random = std::minstd_rand;

// The root comes first, so the list is never empty. The pointers hold until the tree changes,
// which is why Change gathers anew.
void Gather(Json& from, std::vector<Json*>& places) {
    places.push_back(&from);
    if (from.is_structured())
        for (Json& item : from)
            Gather(item, places);
}

/// One change that leaves it JSON: another number, another value's place, one more or one less.
void Change(Json& tree, Random& random) {
    static const double numbers[] = {0, 1, 2, 3, -1, 0.5, 255, 65536, 1e6, 2147483648., 1e9, -1e9, 1e30, 1e300};
    std::vector<Json*> places;
    Gather(tree, places);
    Json& place = *places[random() % places.size()];
    // A copy, since place may be the same value, lie within it or hold it.
    const Json other = *places[random() % places.size()];
    if (place.is_number() && random() % 4) {
        const double number = numbers[random() % std::size(numbers)];
        // Whole numbers below 1e10 are written without a fraction: 65536 stays whole, 1e30 stays a
        // double. The size is tested first, as the cast cannot hold 1e30.
        place = std::abs(number) < 1e10 && number == int64_t(number) ? Json(int64_t(number)) : Json(number);
    } else if (place.is_array() && random() % 2) {
        place.push_back(place.empty() ? other : place[random() % place.size()]);
    } else if (place.is_structured() && !place.empty() && random() % 2) {
        place.erase(std::next(place.begin(), random() % place.size()));
    } else {
        place = other;
    }
}

} // namespace

/// Files that are JSON stay JSON as a rule, or the fuzzer would hardly get past the parser.
extern "C" size_t LLVMFuzzerCustomMutator(uint8_t* data, size_t size, size_t most, unsigned seed) {
    Random random(seed);
    // One time in eight the bytes go to the plain mutation even when they are JSON.
    Json tree = random() % 8 ? Json::parse(data, data + size, nullptr, false) : Json(Json::value_t::discarded);
    if (!tree.is_structured())
        return LLVMFuzzerMutate(data, size, most);
    for (int changes = 1 + random() % 4; changes > 0; --changes)
        Change(tree, random);
    // Bytes that are not UTF-8 are replaced, as the strict handler would throw.
    const std::string text = tree.dump(-1, ' ', false, Json::error_handler_t::replace);
    // The buffer has room for no more than this, and data is still unchanged here for the plain
    // mutation.
    if (text.size() > most)
        return LLVMFuzzerMutate(data, size, most);
    std::copy(text.begin(), text.end(), data);
    return text.size();
}
