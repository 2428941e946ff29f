/*
 * Converts the options to JSON and back. Both directions walk the same list in Fields, so a name
 * cannot differ between writing and reading. Reading starts from the defaults and replaces only
 * the values that fit.
 */
#include "core/Options.h"

#include "core/VDLocalization.h"
#include "engine/base/Failure.h"
#include "engine/base/Json.h"
#include "engine/device/Device.h"

#include <nlohmann/json.hpp>

using namespace engine;

/// The names are those in the file, and the order too.
template <class Visit, class Self> void Options::Fields(Visit&& visit, Self& self) {
    // Self is constant for ToJson and changeable for FromJson. A field left out of this list is
    // neither saved nor loaded. Changing a name here makes the value stored under the old one go
    // unread.
    visit("EnableShadow", self.EnableShadow);
    visit("EnableEffect", self.EnableEffect);
    visit("EnableEnviroment", self.EnableEnviroment);
    visit("BattleHudEffect", self.BattleHudEffect);
    visit("BattleExpEffect", self.BattleExpEffect);
    visit("EnableEffectSound", self.EnableEffectSound);
    visit("EnableBgmSound", self.EnableBgmSound);
    visit("EnablePush", self.EnablePush);
    visit("EnableNightPush", self.EnableNightPush);
    visit("ReceiveJoinFriendRequest", self.ReceiveJoinFriendRequest);
    visit("ReceiveJoinGuildRequest", self.ReceiveJoinGuildRequest);
    visit("VisibleGuildFlag", self.VisibleGuildFlag);
    visit("ReceiveJoinPartyRequest", self.ReceiveJoinPartyRequest);
    visit("ReceiveJoinRequestEnable", self.ReceiveJoinRequestEnable);
    visit("ReceiveJoinWisperRequest", self.ReceiveJoinWisperRequest);
    visit("ReceiveJoinTradeRequest", self.ReceiveJoinTradeRequest);
    visit("ReceiveJoinPvpRequest", self.ReceiveJoinPvpRequest);
    visit("OneTargetAttackSkillIndex", self.OneTargetAttackSkillIndex);
    visit("MultiTargetAttackSkillIndex", self.MultiTargetAttackSkillIndex);
    visit("BuffSkillIndex", self.BuffSkillIndex);
    visit("AttackPlaneIdx", self.AttackPlaneIdx);
    visit("MultiTargetSkillActiveConditionIndex", self.MultiTargetSkillActiveConditionIndex);
    visit("ItemLootingConditionIndex", self.ItemLootingConditionIndex);
    visit("Language", self.Language);
}

int32_t Options::DefaultLanguage() {
    const int32_t device = SystemLanguage();
    // Without texts in the device's language the code falls back to 41.
    return VDLocalization::IsSupportLanguage(device) ? device : 41;
}

std::string Options::ToJson() const {
    Json json;
    Fields([&](const char* name, const auto& field) { json[name] = field; }, *this);
    return json.dump();
}

static void Read(const Json& value, int32_t& field) {
    // A JSON true or 1.0 is no integer, and 3000000000 does not fit into int32_t: each leaves the
    // field as it was.
    if (value.is_number_integer() && value >= INT32_MIN && value <= INT32_MAX)
        field = value;
}

static void Read(const Json& value, std::array<int32_t, 4>& field) {
    // Entries beyond the fourth are ignored, and missing ones keep their default. A bad entry
    // keeps its own place: [5, "x", 7] sets the first and third only. A value that is no array
    // changes nothing.
    for (size_t i = 0; value.is_array() && i < std::min(value.size(), field.size()); ++i)
        Read(value[i], field[i]);
}

Options Options::FromJson(std::string_view text) {
    const Json json = ParseJson(text);
    if (!json.is_object())
        throw Failure("the options are no object");
    Options options;
    Fields(
        [&](const char* name, auto& field) {
            // The type of the field picks the overload of Read, for a single number or for four.
            if (auto found = json.find(name); found != json.end())
                Read(*found, field);
        },
        options);
    return options;
}
