/*
 * Turns incoming chat lines into marked-up text and adds them to the small chat and to the window
 * that it loads. A line enters through ReceieveChat, which filters it in party mode; setTextChat
 * finds its channel and AddTextList builds the markup, which AddLine hands to both places. The
 * IsCheck members decide whether a channel's line also goes among all lines. Keep and Resume carry
 * the lines from one chat object to the next through LastChat.
 */
#include "ui/hud/chat/UIInGameChat.h"

#include "assets/AssetLoad.h"
#include "core/BroadCastMessenger.h"
#include "core/ChatKind.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/PlacesAndPeople.h"
#include "engine/base/Clock.h"
#include "engine/base/Text.h"
#include "engine/device/Settings.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/TextLayout.h"
#include "engine/ui/TextList.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/BattleFields.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/RaidZones.h"
#include "ui/contents/battlefield/BattleFieldParty.h"
#include "ui/framework/Tabs.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/chat/Blanks.h"
#include "ui/hud/chat/ChatSoFar.h"
#include "ui/hud/chat/UIChat.h"

#include <algorithm>
#include <functional>

using namespace engine;

DESCRIBE(UIInGameChat, Component, ChatCategoryRoot, EmotionRoot, EmotionVisibleBtn, SmallChatTextList,
         OnClickChatDetaile, OnClickEmotionIcon, OnClickEmotionClose, OnClickVisibleEmotion);

namespace {

constexpr int32_t AllLines = 0, GuildLines = 3;

/// Where the lines of a kind go. Those of players may show among all lines, too.
struct Channel {
    // The list is an index into both SmallChatTextList and the window's ChatTextList, and equals
    // the tab numbers in UIChat: 2 for the party, 4 for whispers, 5 for trade. A null copied marks
    // a kind that does not come from players.
    int32_t kind, list;
    const char* color;
    bool UIInGameChat::*copied = nullptr;
};
constexpr Channel Channels[] = {
    {ChatKind::System, AllLines, UtilitySetting::CHAT_SYSTEN_CLOLOR},
    {ChatKind::Alarm, AllLines, UtilitySetting::CHAT_ALARM_CLOLOR},
    {ChatKind::Talk, 1, UtilitySetting::CHAT_NORMAL_CLOLOR, &UIInGameChat::IsCheckNormal},
    {ChatKind::Normal, 1, UtilitySetting::CHAT_NORMAL_CLOLOR, &UIInGameChat::IsCheckNormal},
    {ChatKind::Party, 2, UtilitySetting::CHAT_PARTY_CLOLOR, &UIInGameChat::IsCheckParty},
    {ChatKind::Guild, GuildLines, UtilitySetting::CHAT_GUILD_CLOLOR, &UIInGameChat::IsCheckGuild},
    {ChatKind::Whisper, 4, UtilitySetting::CHAT_WISPER_CLOLOR, &UIInGameChat::IsCheckWhisper},
    {ChatKind::Refused, 4, UtilitySetting::CHAT_WISPER_CLOLOR, &UIInGameChat::IsCheckWhisper},
    {ChatKind::Trade, 5, UtilitySetting::CHAT_TRADE_CLOLOR, &UIInGameChat::IsCheckTrade},
    {ChatKind::Tribe, 6, UtilitySetting::CHAT_TRIBE_CLOLOR, &UIInGameChat::IsCheckTribe},
    {ChatKind::Alliance, 7, UtilitySetting::CHAT_ALLIENCE_CLOLOR, &UIInGameChat::isCheckAllience},
};

// The position matters: UIChatOption finds an option by the digit in a button's name and its check
// mark by the same index. This order differs from that of the lists: trade is 1 here but list 5.
constexpr UIInGameChat::Option ChannelOptions[] = {
    {"CHAT_OPTION_NORMAL", &UIInGameChat::IsCheckNormal},     {"CHAT_OPTION_TRADE", &UIInGameChat::IsCheckTrade},
    {"CHAT_OPTION_PARTY", &UIInGameChat::IsCheckParty},       {"CHAT_OPTION_GUILD", &UIInGameChat::IsCheckGuild},
    {"CHAT_OPTION_WHISPER", &UIInGameChat::IsCheckWhisper},   {"CHAT_OPTION_TRIBE", &UIInGameChat::IsCheckTribe},
    {"CHAT_OPTION_ALLIENCE", &UIInGameChat::isCheckAllience},
};

std::string NameLink(const std::string& shown) {
    return "[url=" + shown + "]" + shown + "[/url]";
}

/// What a line of this kind says in the end.
std::string Spoken(const Channel& channel, const std::string& text) {
    // A refusal shows a fixed text, and what came with it is ignored.
    if (channel.kind == ChatKind::Refused)
        return VDStringTable::Get(10736);
    // Nobody makes a line that looks like another's.
    const std::string said = channel.copied ? AsWritten(CollapseBlanks(text)) : text;
    // Only whispers get the local time, as in " [09:05]" at five past nine. It is added after
    // AsWritten, so its brackets are not treated as the player's text.
    const DateTime now = LocalNow();
    return channel.kind == ChatKind::Whisper ? said + Format(" [{0:D2}:{1:D2}]", now.Hour(), now.Minute()) : said;
}

// The work may be a lambda or a member function such as TextList::Clear, hence std::invoke.
// Missing lists are skipped.
template <class Work> void ForEach(const Array<Ref<TextList>>& lists, Work work) {
    for (const Ref<TextList>& list : lists)
        if (list)
            std::invoke(work, *list);
}

/// With what was there in the zone before.
void Fill(const Array<Ref<TextList>>& lists) {
    // The small chat and the window are filled from the same stored lines, as Keep stores only
    // those of the small chat.
    for (int32_t i = 0; i < lists.Length(); ++i)
        if (lists[i]) {
            lists[i]->Paragraphs() = LastChat().lines[i];
            lists[i]->Rebuild();
        }
}

} // namespace

std::span<const UIInGameChat::Option> UIInGameChat::Options() {
    return ChannelOptions;
}

// An option that was never stored counts as on.
bool UIInGameChat::Option::IsOn() const {
    return Settings().Int(setting, 1) == 1;
}

void UIInGameChat::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_ClickChatTap, this, &UIInGameChat::OnClickChatTap);
    BroadCastMessenger::AddListener(BCMsgID::UI_Send_Chat_Whisper, this, &UIInGameChat::ReceieveChat);
    BroadCastMessenger::AddListener(BCMsgID::UI_AUCTION_CHAT_CLICK, this, &UIInGameChat::OpenInFront);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_USER_KICK, this, &UIInGameChat::OnServer_User_Kick);
}

// Takes back the registrations made in Shown, so that broadcasts do not reach a hidden chat.
void UIInGameChat::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIInGameChat::Initialize(bool isPass) {
    if (isPass && UtilitySetting::IsBattleFieldZone())
        Object().SetActive(false);
    // Only a newly made window resumes the stored lines; a later call leaves the present ones
    // alone. Reset follows because it must empty what Resume has just filled in.
    if (!uiChat) {
        loadChtUI();
        Resume();
    }
    Reset();
    OnClickEmotionClose();
    // setTextChat looks at these copies for each line, not at the settings, so they have to be
    // loaded here.
    for (const Option& option : ChannelOptions)
        this->*option.copies = option.IsOn();
}

// If the window cannot be made, uiChat stays null and the small chat works alone, which is why the
// other methods check it.
void UIInGameChat::loadChtUI() {
    const Ref<SceneObject> window = AssetLoad::CreateUIPrefabLoad("UIChatting");
    const Ref<UIController> screens = UIController::Instance();
    uiChat = window ? window->Get<UIChat>() : nullptr;
    if (!uiChat || !screens)
        return;
    window->Attach(screens->Object(), {0, 0, 0});
    const Ref<Panel> panel = window->Get<Panel>();
    uiChat->Initialize(panel ? panel->Depth() : 0);
    screens->AddCurrentSceneUIPrefabs(uiChat);
}

// Lives as long as the program, so it outlasts the chat objects of the zones.
ChatSoFar& LastChat() {
    static ChatSoFar chat;
    return chat;
}

void UIInGameChat::Keep() const {
    for (int32_t i = 0; i < SmallChatTextList.Length(); ++i)
        if (SmallChatTextList[i])
            LastChat().lines[i] = SmallChatTextList[i]->Paragraphs();
    if (uiChat)
        uiChat->Keep(LastChat());
}

void UIInGameChat::Resume() {
    Fill(SmallChatTextList);
    if (!uiChat)
        return;
    Fill(uiChat->ChatTextList);
    uiChat->Resume(LastChat());
}

// Does something only in party mode, and there it empties the labels without touching the lists'
// paragraphs.
void UIInGameChat::Reset() {
    if (!UtilitySetting::IsBattleFieldPartyMode())
        return;
    const auto empty = [](TextList& list) {
        if (const Ref<Label>& label = list.OwnLabel())
            label->SetText("");
    };
    ForEach(SmallChatTextList, empty);
    if (uiChat)
        ForEach(uiChat->ChatTextList, empty);
}

// Lines

void UIInGameChat::ReceieveChat(int32_t chatType, const std::string& userNickName, const std::string& message) {
    // In party mode a line of whatever kind from a member becomes a party line, so it gets that
    // colour and list. Lines under other names are dropped.
    if (!UtilitySetting::IsBattleFieldPartyMode())
        setTextChat(chatType, userNickName, message);
    else if (UtilitySetting::IsPartyChatMember(userNickName))
        setTextChat(ChatKind::Party, userNickName, message);
}

void UIInGameChat::setTextChat(int32_t chatType, const std::string& userNickName, const std::string& userChat) {
    // Kinds that are not in the table show nowhere.
    const auto channel = std::ranges::find(Channels, chatType, &Channel::kind);
    if (channel == std::end(Channels))
        return;
    std::string text = Spoken(*channel, userChat);
    // An own whisper comes under the player's own name, so the text has to say whom it went to.
    // Only the partner's name still needs AsWritten here; Spoken has already treated the text.
    if (uiChat && chatType == ChatKind::Whisper && userNickName == UtilitySetting::GET_CURRENT_AVATAR().mAvatarName)
        text = VDStringTable::Get(990471, AsWritten(uiChat->Partner()), text);
    // With IsCheckParty on, a party line goes to list 0 and then to list 2; with it off, only to
    // list 2. System and alarm lines have no such switch, as their own list is already 0 and they
    // would show twice.
    if (channel->copied && this->*channel->copied)
        AddTextList(AllLines, channel->color, userNickName, text);
    AddTextList(channel->list, channel->color, userNickName, text);
}

// The window gets the line even when the small chat has no list for this index.
void UIInGameChat::AddLine(int32_t textIndex, const std::string& line) {
    if (textIndex >= 0 && textIndex < SmallChatTextList.Length() && SmallChatTextList[textIndex])
        SmallChatTextList[textIndex]->Add(line);
    if (uiChat)
        uiChat->AddTextList(textIndex, line);
}

void UIInGameChat::AddTextList(int32_t textIndex, const std::string& color, const std::string& nickName,
                               const std::string& text) {
    // For the name Nick and the text hi this gives the colour tag, then "[url=Nick]Nick[/url]>
    // hi[-]". RemoveChat_UserKick searches for the end of the link with its ">", so a change here
    // must be made there too.
    AddLine(textIndex, "[" + color + "]" + NameLink(AsWritten(nickName)) + ">  " + text + "[-]");
}

void UIInGameChat::AddTextList(const std::string& color, const std::string& nickName, const std::string& text) {
    // The black tag is replaced by another opening tag instead of being removed, so that a closing
    // tag behind it still has its partner.
    const std::string start = "[" + color + "]";
    AddLine(AllLines, start + NameLink(AsWritten(nickName)) + Replace(text, "[000000]", start) + "[-]");
}

void UIInGameChat::AddLoginMessage(int32_t textIndex, const std::string& color, const std::string& nickName,
                                   const std::string&) {
    AddLine(textIndex, "[" + color + "]" + nickName + "[-]"); // nobody's name
}

void UIInGameChat::Chat_GuildWar(const std::string& killGuild, const std::string& killNick,
                                 const std::string& deathGuild, const std::string& deathNick) {
    const std::string& own = Global().mG_GUILD_INFO.mGuildName;
    if (killGuild != own && deathGuild != own)
        return;
    const char* color = UtilitySetting::CHAT_GUILD_CLOLOR;
    // The own guild's member is named first in both texts. If both guilds are the own one, the
    // text for a kill is taken.
    const std::string news =
        killGuild == own
            ? VDStringTable::Get(10734, color, AsWritten(killNick), AsWritten(deathGuild), AsWritten(deathNick))
            : VDStringTable::Get(10735, color, AsWritten(deathNick), AsWritten(killGuild), AsWritten(killNick));
    // Guild news follows the same switch as guild chat, but does not pass through setTextChat.
    if (IsCheckGuild)
        AddLine(AllLines, news);
    AddLine(GuildLines, news);
}

void UIInGameChat::InitTextList() {
    ForEach(SmallChatTextList, &TextList::Clear);
    if (uiChat)
        uiChat->InitTextList();
}

void UIInGameChat::OnServer_User_Kick(const std::string& nickName) {
    const auto remove = [&](TextList& list) { RemoveChat_UserKick(list, nickName); };
    ForEach(SmallChatTextList, remove);
    if (uiChat)
        ForEach(uiChat->ChatTextList, remove);
}

void RemoveChat_UserKick(TextList& list, const std::string& nickName) {
    // Lines added without a name contain "][/url]>", so an empty name would match them and wipe
    // their text.
    if (nickName.empty())
        return;
    // The leading bracket makes the whole name count: "]Bob[/url]>" is not found in a line by
    // BigBob. The name needs AsWritten because it was written that way into the line.
    const std::string sender = "]" + AsWritten(nickName) + "[/url]>";
    for (std::string& line : list.Paragraphs())
        if (const size_t at = line.find(sender); at != line.npos)
            line = line.substr(0, at + sender.size()) + VDStringTable::Get(11218);
    // The paragraphs were changed in place, so the list has to be built anew to show it.
    list.Rebuild();
}

// The window

void UIInGameChat::OnClickChatTap(int32_t index) {
    // An index without a list leaves the present tab open.
    if (index < 0 || index >= SmallChatTextList.Length())
        return;
    ShowOnly(SmallChatTextList, index);
}

void UIInGameChat::OnClickChatDetaile() {
    OpenWindow(0);
}

void UIInGameChat::OpenInFront() {
    constexpr int32_t overPopups = 80;
    OpenWindow(overPopups);
}

void UIInGameChat::OpenWindow(int32_t depth) {
    if (!uiChat)
        return;
    // The depth added last time is taken off again, so that repeated opening does not pile up. A
    // panel at 5 goes to 85 in front of popups, stays at 85 when opened so again, and returns to 5
    // with depth 0. addedDepth may therefore change only after the loop.
    for (const Ref<Panel>& panel : uiChat->Object().All<Panel>())
        panel->SetDepth(panel->Depth() + depth - addedDepth);
    addedDepth = depth;
    uiChat->ActivateUI();
}

void UIInGameChat::OnChatWisper(const std::string& targetUserName) {
    if (uiChat)
        uiChat->SetWisper(targetUserName);
}

void UIInGameChat::SetActiveUIChat(bool active) {
    if (uiChat)
        uiChat->Setactivate(active);
}

bool UIInGameChat::IsOpenUIChat() const {
    return uiChat && uiChat->Object().Active();
}

// Emotions

void UIInGameChat::OnClickEmotionIcon() {
    // Works as a switch. Closing comes before the checks of the zone, so an open row can be closed
    // anywhere.
    if (EmotionRoot && EmotionRoot->Active())
        return OnClickEmotionClose();
    const S01_GLOBAL_OBJECT& global = Global();
    if (UtilitySetting::IsRaidZone(global.mZONE_NUMBER))
        return Global().SHOW_MESSAGE_1(10037);
    // The emotions are barred on this plain only while the state of the tribes' battle is not 0.
    if (global.mZONE_NUMBER == SpecialZone::DragonPlain && global.mG_WORLD_INFO.mTribeOccupationBattleState != 0)
        return Global().SHOW_MESSAGE_1(990561);
    if (const Ref<UIInGame> hud = UIInGame::Instance())
        hud->CloseAllMinimapMenu();
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(true, EmotionRoot);
}

void UIInGameChat::OnClickEmotionClose() {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, EmotionRoot);
}
