/*
 * Writes what happens in the game as journal lines, a name and a JSON object. The four public
 * functions only bring their arguments into pairs of names and values; Record decides whether
 * anything is written.
 */
#include "engine/device/Analytics.h"

#include "engine/base/Journal.h"
#include "engine/device/StartOptions.h"

#include <nlohmann/json.hpp>

namespace engine {
namespace {

using Values = std::vector<std::pair<std::string, std::string>>;

void Record(std::string_view service, std::string_view name, const Values& values) {
    // Any value of analytics.state that is not empty turns the records on.
    if (StartOption("analytics.state").empty())
        return;
    // The ordered kind keeps the parameters in the caller's order. A name given twice keeps its
    // first place and takes the last value.
    nlohmann::ordered_json listed = nlohmann::ordered_json::object();
    for (const auto& [key, value] : values)
        listed[key] = value;
    // Text that is not valid UTF-8 gets replacement characters; by default dump would throw.
    Journal(service, std::string(name) + " " + listed.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace));
}

} // namespace

void StartAnalytics(std::string_view signUpMethod, int sessionMinutes) {
    Record("analytics", "start", {{"method", std::string(signUpMethod)}, {"session", Format("{0}", sessionMinutes)}});
}

void RecordEvent(std::string_view name, std::string_view parameter, const TextValue& value) {
    Record("analytics", name, {{std::string(parameter), value.Show()}});
}

void StartAttribution(std::string_view, std::string_view customer) { // the key is a secret and stays out of the log
    Record("attribution", "start", {{"customer", std::string(customer)}});
}

void RecordMilestone(std::string_view name, const Values& values) {
    Record("attribution", name, values);
}

} // namespace engine
