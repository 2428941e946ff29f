#include "rules/CharacterNames.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Encoding.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"

#include <algorithm>

using namespace engine;

namespace {

/// What ties other players to a character's name, as the text that says so.
int32_t TieOf(const G_AVATAR_INFO& avatar) {
    if (std::ranges::any_of(avatar.mFriendInfo, [](const std::string& name) { return !name.empty(); }))
        return 100591_text;
    if (!avatar.mPartyName.empty())
        return 100592_text;
    if (!avatar.mGuildName.empty())
        return 100593_text;
    return avatar.mGuildNameForPermit.empty() ? 0 : 100594_text;
}

} // namespace

int32_t UtilitySetting::GetNameLength(const std::string& nickName) {
    const int32_t length = EucKrLength(nickName);
    if (length < (CheckContainHangul(nickName) ? 2 : 3))
        return 0;
    return length > 12 ? 1 : 2;
}

bool UtilitySetting::CheckContainHangul(const std::string& id) {
    return std::ranges::any_of(Codepoints(id), IsOtherLetter);
}

bool UtilitySetting::CheckSpecialText(const std::string& txt) {
    return txt.find_first_of("~!@#$%^&*()=+|\\/:;?\"<>' ") != txt.npos;
}

bool UtilitySetting::CheckOnlyEngNum(const std::string& letter) {
    return std::ranges::any_of(
        letter, [](char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9'); });
}

int32_t UtilitySetting::FaultOfName(const std::string& name) {
    const int32_t length = GetNameLength(name);
    if (length != 2)
        return length == 0 ? 100109_text : 100110_text;
    if (CheckSpecialText(name))
        return 100108_text;
    return Data().CheckBadLANGUAGE(name) ? 100091_text : 0;
}

bool UtilitySetting::CheckCanRename() {
    const int32_t tie = TieOf(GET_CURRENT_AVATAR());
    if (tie != 0)
        Global().SHOW_MESSAGE_2(tie, Colours::Red);
    return tie == 0;
}
