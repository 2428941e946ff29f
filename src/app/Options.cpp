/*
 * Keeps one table of the start options that can be set by hand and serves two uses from it.
 * SetOption splits KEY=VALUE, looks the key up among those in the table and passes the pair on to
 * the engine; DescribeOptions turns the same table into help text. A key is thus accepted exactly
 * when the help names it, and a new one needs only its entry here.
 */
#include "app/Options.h"

#include "engine/base/Failure.h"
#include "engine/base/Text.h"
#include "engine/device/StartOptions.h"

#include <algorithm>
#include <numeric>

namespace app {
namespace {

// One entry can hold several keys with a shared meaning. Exactly one blank parts them, since Keys
// splits there and DescribeOptions puts a comma in its place.
const struct {
    const char *keys, *meaning;
} Options[] = {
    {"locate.address locate.name locate.port", "the server that knows the game servers"},
    {"content.url content.url.korea content.url.global", "the content servers, for each edition"},
    {"content.test.url content.test.url.korea content.test.url.global", "the same while it is being tested"},
    {"review.address review.name test.address test.name", "the servers for whoever looks at a new version first"},
    {"signin.social", "false lets players sign in with an ID and a password"},
    {"signin.password", "what guests and accounts of other services send as theirs"},
    {"signin.google signin.facebook signin.apple", "stand-ins: ID,EMAIL or ID, cancelled, failed"},
    {"payment.live payment.test payment.merchant payment.key", "the card payment's service"},
    {"payment.screen payment.answer", "stand-ins for its screen: an address that answers, or the answer"},
    {"push.state", "a stand-in for messages from outside: there, silent"},
    {"analytics.state attribution.key", "\"there\" notes what the makers want to know, for the command \"log\""},
    {"page.forum page.publisher page.company page.community page.service page.guide page.help", "web pages"},
    {"page.probability page.rules page.events page.rating page.terms page.data page.download", "web pages"},
    {"page.reservation community.url", "web pages"},
    {"language", "of the device: en, ko, ru, tr, zh_TW"},
    {"device.display", "its screen, such as 1920x1080"},
    {"device.state", "1 for a phone, 2 for a computer"},
    {"device.platform device.network", "android, iphone, other; none, carrier, local"},
    {"device.battery device.id device.model device.system", "what else it says of itself"},
    {"application.version", "what the program says of itself"},
    {"scene content.scene", "the first scene, and the one after the download"},
    {"developer.console", "1 shows the log in the game"},
};

std::vector<std::string> Keys() {
    std::vector<std::string> keys;
    for (const auto& option : Options)
        std::ranges::copy(engine::Split(option.keys, ' '), std::back_inserter(keys));
    return keys;
}

/// How many letters must change, come or go to make one of the other.
size_t Distance(const std::string& one, const std::string& other) {
    // row[j] is the distance from the letters of one taken so far to the first j letters of other,
    // and the same row is overwritten for each letter. "cat" against "at" goes from 0 1 2 through
    // 1 1 2 and 2 1 2 to 3 2 1, which gives 1.
    std::vector<size_t> row(other.size() + 1);
    std::iota(row.begin(), row.end(), 0);
    for (size_t i = 0; i < one.size(); ++i) {
        size_t corner = std::exchange(row[0], i + 1);
        for (size_t j = 0; j < other.size(); ++j) {
            const size_t changed = corner + (one[i] != other[j]);
            // The old value must be kept before it is overwritten: it is the diagonal neighbour
            // for the next j.
            corner = row[j + 1];
            row[j + 1] = std::min({changed, corner + 1, row[j] + 1});
        }
    }
    return row.back();
}

} // namespace

void SetOption(const std::string& assignment) {
    const size_t equals = assignment.find('=');
    if (equals == assignment.npos)
        throw engine::Failure("--set wants KEY=VALUE, not " + assignment);
    // Only the first '=' parts key from value, so a value may hold more of them, or be empty.
    const std::string key = assignment.substr(0, equals);
    const std::vector<std::string> keys = Keys();
    // A known key has distance 0 to itself, so one search both checks the key and finds the
    // suggestion. On a tie the key that stands earlier in the table wins.
    const auto nearest =
        std::ranges::min_element(keys, {}, [&](const std::string& known) { return Distance(key, known); });
    if (*nearest != key)
        throw engine::Failure("there is no option " + key + "; did you mean " + *nearest + "?");
    engine::SetStartOption(key, assignment.substr(equals + 1));
}

std::string DescribeOptions() {
    std::string lines;
    for (const auto& [keys, meaning] : Options)
        lines += "  " + engine::Replace(keys, " ", ", ") + ": " + meaning + "\n";
    return lines;
}

} // namespace app
