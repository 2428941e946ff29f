#pragma once

#include "rules/ChatRepetition.h"
#include "ui/framework/UIObj.h"

class UIChatOption;
struct ChatSoFar;

/// The whole chat, in a window of its own: a tab for all lines and one for each channel, and the place to write.
/// What it shows comes from UIInGameChat, which also makes it.
class UIChat : public UIObj {
public:
    Array<Ref<Label>> ChatMenu;
    Array<Ref<Sprite>> ChatMenuSelectBgSpr; // of the tabs
    Array<Ref<TextList>> ChatTextList;      // of each tab; their objects' names contain its number
    Ref<TextInput> InputNickName;           // whom to whisper to
    Ref<TextInput> InputChat;
    Ref<Label> ChatTitleLabel, ChatNickNameLabel, ChatBtnLabel;
    Ref<SceneObject> ChatOptionBtn;
    Ref<UIChatOption> ChatOptionObj;
    Array<Ref<SceneObject>> BattleFieldUIOff; // what a battle field's party cannot use

    int32_t currChattingType = 0; // the tab
    int32_t currChatNetType = 0;  // the kind of the next line

    void Initialize(int32_t depth) override;

    void OnClickAllChatting() { ChooseTab(0); }
    void OnClickNormalChatting() { ChooseTab(1); }
    void OnClickPartyChatting() { ChooseTab(2); }
    void OnClickGuildChatting() { ChooseTab(3); }
    void OnClickWisperChatting() { ChooseTab(4); }
    void OnClickTradeChatting() { ChooseTab(5); }
    void OnClickTribeChatting() { ChooseTab(6); }
    void OnClickAllienceChatting() { ChooseTab(7); }

    /// Tells the player why not. What has been sent leaves the input.
    void OnClickSendChatting();
    /// Whispers to the player whose name is touched in this list.
    void OnClickNickName(const Ref<SceneObject>& obj);
    void SetWisper(const std::string& userNickName);
    std::string Partner() const; // whom the player whispers to
    void OnOpenFromTrade(const std::string& nickName) { SetWisper(nickName); }
    void OnChangeNickName();
    void OnClickBtnOption();
    void OnClickBtnExit();
    void InitTextList();
    void AddTextList(int32_t textIndex, const std::string& msg);
    void decidecanChatCurrType(int32_t chatType);
    /// What the player was about to write, and to whom.
    void Keep(ChatSoFar& chat) const;
    void Resume(const ChatSoFar& chat);

    static void Describe(Description& d);

private:
    void reset();
    void ChooseTab(int32_t tab);
    void ShowPartner(bool isShown);
    void setMenuSelectBgActive(int32_t tab);
    void setActiveTextList(int32_t tab);
    void LimitToBattleField();

    bool HasReceiver() const;
    bool IsHighEnough(const std::string& text);
    static bool IsDecent(std::string& text);
    bool IsNews(const std::string& text);
    std::string tempNickName;   // the last that was short enough
    std::string begunToPartner; // while another tab is open
    ChatRepetition repetition;
};
