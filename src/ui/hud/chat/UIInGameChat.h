#pragma once

#include "engine/Engine.h"

#include <span>
#include <string>

class UIChat;

/// The latest lines of the chat, over the play scene. It receives every line, for the chat's window too, and
/// makes that window. Both have a list for all lines and one for each channel, in the same order.
class UIInGameChat : public Component {
public:
    Ref<SceneObject> ChatCategoryRoot, EmotionVisibleBtn;
    Ref<SceneObject> EmotionRoot; // the row of emotions
    Array<Ref<TextList>> SmallChatTextList;
    Ref<UIChat> uiChat; // missing until Initialize

    /// Whether the lines of a channel show among all lines too.
    bool IsCheckNormal = true, IsCheckWhisper = true, IsCheckParty = true, IsCheckGuild = true, IsCheckTrade = true,
         IsCheckTribe = true, isCheckAllience = true;
    /// The player's choice of that, as it is stored.
    struct Option {
        const char* setting;
        bool UIInGameChat::*copies;

        bool IsOn() const;
    };
    /// In the order in which the player finds them.
    static std::span<const Option> Options();

    void Initialize(bool isPass);
    void Reset();
    /// The player leaves the zone: the next chat goes on with what is there.
    void Keep() const;

    /// Shows what somebody says. In a battle field's party mode only the own party is heard.
    void ReceieveChat(int32_t chatType, const std::string& userNickName, const std::string& message);
    void setTextChat(int32_t chatType, const std::string& userNickName, const std::string& userChat);
    void AddTextList(int32_t textIndex, const std::string& color, const std::string& nickName, const std::string& text);
    /// Black words of the text take the colour.
    void AddTextList(const std::string& color, const std::string& nickName, const std::string& text);
    /// Adds a line as it is.
    void AddTextList(const std::string& text) { AddLine(0, text); }
    void AddLoginMessage(int32_t textIndex, const std::string& color, const std::string& nickName, const std::string&);
    /// Only news of the own guild shows.
    void Chat_GuildWar(const std::string& killGuild, const std::string& killNick, const std::string& deathGuild,
                       const std::string& deathNick);
    void InitTextList();
    /// Takes away what this player has said.
    void OnServer_User_Kick(const std::string& nickName);

    void OnClickChatTap(int32_t index);
    void OnClickChatDetaile();
    void OpenInFront(); // of the popup that asks for the chat
    /// Opens the window to whisper to this player.
    void OnChatWisper(const std::string& targetUserName);
    void SetActiveUIChat(bool active);
    bool IsOpenUIChat() const;
    Ref<UIChat> GetChat() const { return uiChat; }

    void OnClickEmotionIcon();
    void OnClickEmotionClose();
    void OnClickVisibleEmotion() {}

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void loadChtUI();
    void Resume();
    void OpenWindow(int32_t depth);
    void AddLine(int32_t textIndex, const std::string& line);

    int32_t addedDepth = 0; // to the window's panels
};

/// Leaves of all that a player said in a list only that he did.
void RemoveChat_UserKick(TextList& list, const std::string& nickName);
