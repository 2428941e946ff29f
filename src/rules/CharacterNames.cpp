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
    return txt.find_first_of("~!@#$%^&*()[]=+|\\/:;?\"<>' ") != txt.npos;
}

bool UtilitySetting::CheckOnlyEngNum(const std::string& letter) {
    return std::ranges::any_of(
        letter, [](char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9'); });
}

int32_t UtilitySetting::FaultOfName(const std::string& name) {
    const int32_t length = GetNameLength(name);
    if (length == 0)
        return 100109_text;
    if (length == 1 || name.size() > NameField) // some letters take more room than others
        return 100110_text;
    if (CheckSpecialText(name))
        return 100108_text;
    return Data().CheckBadLANGUAGE(name) ? 100091_text : 0;
}

int32_t UtilitySetting::TieOf(const G_AVATAR_INFO& character, const Ties& texts) {
    if (std::ranges::any_of(character.mFriendInfo, [](const std::string& name) { return !name.empty(); }))
        return texts.friends;
    if (!character.mPartyName.empty())
        return texts.party;
    if (!character.mGuildName.empty())
        return texts.guild;
    return character.mGuildNameForPermit.empty() ? 0 : texts.application;
}

bool UtilitySetting::CheckCanRename() {
    const int32_t tie = TieOf(GET_CURRENT_AVATAR(), {100591_text, 100592_text, 100593_text, 100594_text});
    if (tie != 0)
        Global().SHOW_MESSAGE_2(tie, Colours::Red);
    return tie == 0;
}
