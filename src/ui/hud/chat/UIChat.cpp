/*
 * Runs the chat window: eight tabs, each with its own colour and kind of message, that share one
 * input line. ChooseTab keeps the tab, the kind, the visible list and the partner's field in step,
 * and sending goes by the kind left in currChatNetType. A line passes the checks in
 * OnClickSendChatting, then goes to the server, and is cleared only when that call succeeds. Keep
 * and Resume carry tab, partner and unfinished lines from one play screen to the next.
 */
#include "ui/hud/chat/UIChat.h"

#include "core/BroadCastMessenger.h"
#include "core/ChatKind.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/TextList.h"
#include "engine/ui/TouchArea.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/BattleFields.h"
#include "rules/CharacterNames.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Tabs.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/chat/Blanks.h"
#include "ui/hud/chat/ChatSoFar.h"
#include "ui/hud/chat/UIChatOption.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIChat, UIObj, ChatMenu, ChatMenuSelectBgSpr, ChatTextList, InputNickName, InputChat, ChatTitleLabel,
         ChatNickNameLabel, ChatBtnLabel, ChatOptionBtn, ChatOptionObj, BattleFieldUIOff, OnClickAllChatting,
         OnClickNormalChatting, OnClickPartyChatting, OnClickGuildChatting, OnClickWisperChatting, OnClickTradeChatting,
         OnClickTribeChatting, OnClickAllienceChatting, OnClickSendChatting, OnClickNickName, OnChangeNickName,
         OnClickBtnOption, OnClickBtnExit);

namespace {

constexpr int32_t Tabs = 8;
const Color WhisperColor = Color::Bytes(255, 84, 148);

struct Tab {
    int32_t kind; // of what is written there
    Color color;
};
// Indexed by the tab's number. The first two tabs write the same kind, so the kind alone does not
// tell which tab is in front.
const Tab TabsInOrder[Tabs] = {
    {ChatKind::Normal, Colours::White},
    {ChatKind::Normal, Colours::White},
    {ChatKind::Party, Color::Bytes(65, 226, 255)},
    {ChatKind::Guild, Color::Bytes(159, 255, 116)},
    {ChatKind::Whisper, WhisperColor},
    {ChatKind::Trade, Color::Bytes(255, 173, 49)},
    {ChatKind::Tribe, Color::Bytes(208, 101, 255)},
    {ChatKind::Alliance, Color::Bytes(47, 190, 70)},
};

void SetColor(const Ref<TextInput>& input, const Color& color) {
    if (input)
        input->SetColors(color, color);
}

} // namespace

void UIChat::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    reset();
    SET_LABEL_FIXCOLOR(ChatNickNameLabel, VDStringTable::Get(11253));
    OnClickAllChatting();
    if (IsBattleFieldPartyMode())
        LimitToBattleField();
    SetColor(InputNickName, WhisperColor);
    repetition.SetBatChatInfo();
    UIObj::Initialize(depth);
}

void UIChat::reset() {
    setMenuSelectBgActive(0);
    SET_LABEL(ChatTitleLabel, VDStringTable::Get(100262));
    setactivate(false);
}

void UIChat::LimitToBattleField() {
    // Parts are told apart by their names in the scene. The party tab and the nick part stay
    // visible but can't be pressed; a part with another name disappears, so renaming one of these
    // two would hide it.
    for (const Ref<SceneObject>& part : BattleFieldUIOff) {
        if (!part)
            continue;
        if (part->Name() == "PartyChatting")
            SET_ENABLE_BOXCOLLIDER(false, part->Get<TouchArea>());
        else if (part->Name() == "Nick")
            for (const Ref<TouchArea>& area : part->All<TouchArea>())
                area->SetEnabled(false);
        else
            part->SetActive(false);
    }
}

void UIChat::OnClickBtnExit() {
    // Otherwise the options would still be open when the chat is shown again.
    SET_ACTIVE_GAMEOBJECT(false, ChatOptionObj);
    DeActivateUI();
}

void UIChat::OnClickBtnOption() {
    if (ChatOptionObj)
        SET_ACTIVE_GAMEOBJECT(!ChatOptionObj->Object().Active(), ChatOptionObj);
}

// Tabs

void UIChat::ChooseTab(int32_t tab) {
    // The tab has to be 0 to 7, since it indexes TabsInOrder without a check, here and below.
    setMenuSelectBgActive(tab);
    setActiveTextList(tab);
    SetColor(InputChat, TabsInOrder[tab].color);
    ShowPartner(TabsInOrder[tab].kind == ChatKind::Whisper);
    SET_ACTIVE_GAMEOBJECT(tab == 0, ChatOptionBtn);
    // The button that closes the options is hidden on other tabs, so they must not stay open
    // there.
    if (tab != 0)
        SET_ACTIVE_GAMEOBJECT(false, ChatOptionObj);
    BroadCastMessenger::Broadcast(BCMsgID::UI_ClickChatTap, tab);
}

/// Beside any other line his name would say that nobody else reads it. What was begun to him waits with him, or all
/// would read that.
void UIChat::ShowPartner(bool isShown) {
    // Has to be read before the field is switched below. Only a real change swaps the text, so
    // choosing the whisper tab twice leaves the line in it alone.
    const bool changes = InputNickName && InputNickName->Object().Active() != isShown;
    SET_ACTIVE_GAMEOBJECT(isShown, ChatNickNameLabel);
    SET_ACTIVE_GAMEOBJECT(isShown, InputNickName);
    if (!changes || !InputChat)
        return;
    if (!isShown) {
        begunToPartner = InputChat->Value();
        InputChat->SetValue("");
    } else if (InputChat->Value().empty()) {
        // Put back only into an empty line: words already begun on another tab are not
        // overwritten.
        InputChat->SetValue(begunToPartner);
    }
}

void UIChat::setMenuSelectBgActive(int32_t tab) {
    currChattingType = tab;
    currChatNetType = TabsInOrder[tab].kind;
    for (int32_t i = 0; i < ChatMenuSelectBgSpr.Length(); ++i)
        SET_SPRITE(ChatMenuSelectBgSpr[i], i == tab ? "UI_BTN_CHAT_TAP_ON" : "UI_BTN_CHAT_TAP_OFF");
}

void UIChat::setActiveTextList(int32_t tab) {
    // There may be fewer lists than tabs. In that case the list shown before stays.
    if (tab >= ChatTextList.Length())
        return;
    ShowOnly(ChatTextList, tab);
    if (ChatTextList[tab])
        ChatTextList[tab]->SetScrollValue(1);
}

void UIChat::InitTextList() {
    for (const Ref<TextList>& list : ChatTextList)
        if (list)
            list->Clear();
}

void UIChat::AddTextList(int32_t textIndex, const std::string& msg) {
    // A line for a list that does not exist is dropped.
    if (textIndex >= 0 && textIndex < ChatTextList.Length() && ChatTextList[textIndex])
        ChatTextList[textIndex]->Add(msg);
}

void UIChat::decidecanChatCurrType(int32_t chatType) {
    constexpr int32_t highest = 123;
    // Type 0 opens at level 124, the first above 123. Types 1 to 6 are open at any level, and
    // other numbers are closed.
    const bool can = chatType == 0 ? GET_CURRENT_AVATAR().mLevel > highest : chatType >= 1 && chatType <= 6;
    if (InputChat)
        InputChat->SetHint(VDStringTable::Get(can ? 10516 : 10515));
    SET_ACTIVE_GAMEOBJECT(can, InputChat);
}

// Whom to whisper to

std::string UIChat::Partner() const {
    return InputNickName ? InputNickName->Value() : "";
}

void UIChat::OnChangeNickName() {
    // The size counts bytes, not letters. A name that is too long gives way to the last one that
    // fitted. The field surely exists here, since without it Partner is empty.
    if (Partner().size() >= NameField)
        return InputNickName->SetValue(tempNickName);
    tempNickName = Partner();
}

void UIChat::OnClickNickName(const Ref<SceneObject>& obj) {
    // The pressed list is known by the digit in its object's name; below 0 there is none.
    const int32_t list = DigitInName(obj, std::min(Tabs, ChatTextList.Length()));
    if (list < 0 || !ChatTextList[list] || !ChatTextList[list]->OwnLabel())
        return;
    const std::string name = ChatTextList[list]->OwnLabel()->LinkAt(LastTouch());
    if (name.empty())
        return PressSilently(); // beside all names there is nothing to press
    SetWisper(name);
}

void UIChat::SetWisper(const std::string& userNickName) {
    if (userNickName == GET_CURRENT_AVATAR().mAvatarName)
        return;
    if (!IsBattleFieldPartyMode()) { // where all speak to the party
        // Words begun to one partner must not turn up for another. The comparison comes before the
        // field is changed, because Partner reads that field.
        if (userNickName != Partner())
            begunToPartner.clear();
        if (InputNickName)
            InputNickName->SetValue(userNickName);
        OnClickWisperChatting();
    }
    // In party mode the name is ignored and only the window opens.
    Setactivate(true);
}

// Sending

void UIChat::Keep(ChatSoFar& chat) const {
    if (IsBattleFieldPartyMode()) // what is for the party there would be for all elsewhere
        return;
    chat.tab = currChattingType;
    chat.partner = Partner();
    // Holds the words to the partner while another tab is in front. On the whisper tab they are in
    // the input line and go into unsent.
    chat.begunToPartner = begunToPartner;
    chat.unsent = InputChat ? InputChat->Value() : "";
}

void UIChat::Resume(const ChatSoFar& chat) {
    if (InputNickName)
        InputNickName->SetValue(chat.partner);
    if (IsBattleFieldPartyMode()) // which would read a line that was meant for somebody else
        return;
    ChooseTab(chat.tab);
    // These two come after ChooseTab, which may save or swap the line through ShowPartner and
    // would overwrite them.
    begunToPartner = chat.begunToPartner;
    if (InputChat)
        InputChat->SetValue(chat.unsent);
}

void UIChat::OnClickSendChatting() {
    std::string text = InputChat ? InputChat->Value() : "";
    const std::string own = GET_CURRENT_AVATAR().mAvatarName, partner = Partner();
    const bool whispers = currChatNetType == ChatKind::Whisper;
    // Talk counts too, because on a battle field in party mode the kind stays Talk after the first
    // line, until a tab is chosen again.
    const bool talks = currChatNetType == ChatKind::Normal || currChatNetType == ChatKind::Talk;
    // The checks run from left to right and stop at the first that fails, so later ones give no
    // further notice. IsDecent may change the text, and IsNews then judges the changed one.
    if (text.empty() || !HasReceiver() || !IsHighEnough(text) || !IsDecent(text) || (whispers && partner == own) ||
        (talks && !IsNews(text)))
        return;
    // A text of nothing but blanks passes the check for empty above and comes out empty only here.
    const std::string words = CollapseBlanks(text);
    if (words.empty())
        return;
    // Changed only after the checks, which still had to go by the kind of the tab.
    if (IsBattleFieldZone() && IsBattleFieldPartyMode())
        currChatNetType = ChatKind::Talk;
    // Anything but 1 leaves the line in the input, so the player can try again.
    if (Network().T_CHAT(currChatNetType, words, partner) != 1)
        return;
    // Noted only after sending, so a line that was held back does not count as said. It is the
    // same text that Ask was given, not the collapsed words.
    if (talks)
        repetition.Said(text);
    if (whispers) {
        LastChat().writtenTo.insert(ToLower(InLatinLetters(Trim(partner)))); // as he is known to others
        BroadCastMessenger::Broadcast(BCMsgID::UI_Send_Chat_Whisper, ChatKind::Whisper, own, text);
    }
    // The input exists here: without it the text would have been empty and this method left long
    // before.
    InputChat->SetValue("");
}

bool UIChat::HasReceiver() const {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    // An empty name means that there is no guild, party or partner to write to, and the notice
    // says which is missing.
    const auto needs = [](const std::string& receiver, int32_t notice) {
        if (receiver.empty())
            Global().SHOW_MESSAGE_2(notice, Colours::Red);
        return !receiver.empty();
    };
    switch (currChatNetType) {
    case ChatKind::Guild:
        return needs(own.mGuildName, 10509_text);
    case ChatKind::Party:
        return needs(own.mPartyName, 10508_text);
    case ChatKind::Whisper:
        return needs(Partner(), 10507_text);
    default:
        return true;
    }
}

bool UIChat::IsHighEnough(const std::string& text) {
    // While CDN_LIVE_ADDRESS_CHECK is off, a line with a leading slash passes at any level.
    if (!S00_APP_DEF::CDN_LIVE_ADDRESS_CHECK && text.starts_with('/'))
        return true;
    const int32_t limit = Data().GetChatLevelLimit(Global().SelectRealServerNumber, currChatNetType);
    // The limit depends on the server and the kind of message, and reaching it is enough: with a
    // limit of 30, level 30 may write and level 29 may not.
    if (GET_CURRENT_AVATAR().mLevel >= limit)
        return true;
    Global().SHOW_MESSAGE_1(12486, limit);
    return false;
}

/// May replace bad words instead.
bool UIChat::IsDecent(std::string& text) {
    constexpr int32_t replacesBadWords = 331;
    if (!S00_APP_DEF::CDN_LIVE_ADDRESS_CHECK)
        return true;
    // With this switch on no line is refused. The replaced text goes back through the reference,
    // so the caller sends that one.
    if (Data().GET_CONTENTS_ACTIVE_DATA(replacesBadWords)) {
        text = Data().SwapBadLANGUAGE(text);
        return true;
    }
    if (Data().IsBadLANGUAGE(text)) {
        Global().SHOW_MESSAGE_1(100675);
        return false;
    }
    return true;
}

// Only asks and records nothing itself; the caller reports the line through Said once it is sent.
// Any answer other than MaySay holds the line back.
bool UIChat::IsNews(const std::string& text) {
    return repetition.Ask(text) == ChatRepetition::Answer::MaySay;
}
