/*
 * Checks a call name and asks the server to give it to the chosen members one by one. Init brings
 * the names; the button reads and checks the input, copies the names into waiting and starts the
 * run. AskNext then takes the front name on each turn and drops it once sent. Success and failure
 * come back as broadcasts: the first goes to Confirm, the second ends the popup with a message.
 */
#include "ui/social/guild/members/UIGuildSubTitleInputPopup.h"

#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Encoding.h"
#include "engine/scene/Description.h"
#include "engine/ui/TextInput.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/CharacterNames.h"

#include <algorithm>

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIGuildSubTitleInputPopup, UISubPopupBase, Input, BlockObj, OnClickInputButton, OnClickCloseButton);

namespace {

/// English letters, digits, Korean and Chinese letters.
bool IsAllowed(char32_t letter) {
    // Both ends of each range belong to it. Blanks and signs fall outside, and so do single Korean
    // letters such as ㄱ, which lies before 가: only whole syllables pass.
    constexpr std::pair<char32_t, char32_t> allowed[] = {
        {U'a', U'z'}, {U'A', U'Z'}, {U'0', U'9'}, {U'가', U'힣'}, {U'一', U'龥'}};
    return std::ranges::any_of(allowed,
                               [&](const auto& range) { return letter >= range.first && letter <= range.second; });
}

/// The text that says why this is no call name; 0 when it is one.
int32_t FaultOf(const std::string& name) {
    // This one text is accepted before any rule is applied to it.
    if (name == VDStringTable::Get(10674))
        return 0;
    if (IsNameTooLong(name))
        return CheckContainHangul(name) ? 10675_text : 10679_text;
    if (!std::ranges::all_of(Codepoints(name), IsAllowed))
        return 10677_text;
    if (const int32_t fault = FaultOfLetters(name))
        return fault;
    return Data().CheckBadLANGUAGE(name) ? 10676_text : 0;
}

} // namespace

void UIGuildSubTitleInputPopup::Shown() {
    using Popup = UIGuildSubTitleInputPopup;
    AsksInTurn::Shown();
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_GUILD_MEMBER_CALLNAME_SUCCESS, this, &Popup::Confirm);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_GUILD_MEMBER_CALLNAME_FAIL, this, &Popup::FailChangeSubTitle);
}

void UIGuildSubTitleInputPopup::Hidden() {
    AsksInTurn::Hidden();
    BroadCastMessenger::RemoveListeners(this);
}

void UIGuildSubTitleInputPopup::Init(const std::vector<std::string>& selectedList) {
    SelectedList = selectedList;
}

void UIGuildSubTitleInputPopup::OnClickInputButton() {
    // A second press during a run would replace callName and waiting, and the members still to
    // come would get another name than the first ones.
    if (IsAsking())
        return;
    callName = Input ? Input->Value() : "";
    if (const int32_t fault = FaultOf(callName))
        return Global().SHOW_MESSAGE_1(fault);
    // Filled only after the name has passed, and as a copy, so SelectedList stays whole while
    // waiting shrinks.
    waiting = SelectedList;
    AskAll(0);
}

int32_t UIGuildSubTitleInputPopup::AskNext() {
    const int32_t sent = Network().T_GUILD_MEMBER_CALLNAME(waiting.front(), callName);
    // Only a sent request takes the name off; otherwise it stays in front and Left still reports
    // it.
    if (sent == 1)
        waiting.erase(waiting.begin());
    return sent;
}

/// Names over heads follow by themselves.
void UIGuildSubTitleInputPopup::AllConfirmed() {
    Global().SHOW_MESSAGE_1(10671);
    if (const Ref<PlayerActor> own = Network().PlayerActors[0])
        own->Set_GuildIcon();
    Close();
}

void UIGuildSubTitleInputPopup::FailChangeSubTitle() {
    Global().SHOW_MESSAGE_1(10673);
    Close();
}
