#pragma once

#include "engine/base/Text.h"

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

// What the makers want to know of their players. This platform sends nothing, and keeps nothing, unless the start
// option analytics.state is "there": then each event is a line of the journal, "analytics: NAME
// {"PARAMETER":"VALUE"}" or the same after "attribution: ".

void StartAnalytics(std::string_view signUpMethod, int sessionMinutes);
void RecordEvent(std::string_view name, std::string_view parameter, const TextValue& value);

/// The service that learns which advertisement brought a player.
void StartAttribution(std::string_view developerKey, std::string_view customer);
void RecordMilestone(std::string_view name, const std::vector<std::pair<std::string, std::string>>& values);

} // namespace engine
