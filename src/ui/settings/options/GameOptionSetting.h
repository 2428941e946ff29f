/*
 * Declares a page of switches, each made of a name label, a description label, a button background
 * and a label on the button. Six of the click handlers only pass their Option to AskToFlip;
 * whispers, the joint request switch, the costume and the cape have handlers of their own. What
 * the server sets comes in by a separate way, through UpdataOptionData.
 */
#pragma once

#include "ui/framework/UIObjContents.h"

/// The options' page about other players. The server keeps nearly all of it, and a switch turns when it agrees.
class GameOptionSetting : public UIObjContents {
public:
    // From the layout

    Ref<Label> FriendJoinRequestLabel, FriendJoinRequestDescLabel, GuildJoinRequestLabel, GuildJoinRequestDescLabel;
    Ref<Label> GuildFlagVisibleLabel, GuildFlagVisibleDescLabel, PartyJoinRequestLabel, PartyJoinRequestDescLabel;
    Ref<Label> JoinRequestLabel, JoinRequestDescLabel, WisperJoinRequestLabel, WisperJoinRequestDescLabel;
    Ref<Label> TradeJoinRequestLabel, TradeJoinRequestDescLabel, PvpJoinRequestLabel, PvpJoinRequestDescLabel;
    Ref<Label> CostumeRequestLabel, CostumeRequestDescLabel, CapeRequestLabel, CapeRequestDescLabel;
    Ref<Sprite> FriendJoinBtnBGSpr, GuildJoinBtnBGSpr, GuildFlagVisibleBtnBGSpr, PartyJoinBtnBGSpr, JoinRequestBtnBgSpr;
    Ref<Sprite> WisperJoinBtnBGSpr, TradeJoinBtnBGSpr, PvpJoinBtnBGSpr, CostumeJoinBtnBGSpr, CapeJoinBtnBGSpr;
    Ref<Label> FriendJoinRequestBtnLabel, GuildJoinRequestBtnLabel, GuildFlagVisibleBtnLabel, PartyJoinRequestBtnLabel;
    Ref<Label> JoinRequestBtnLabel, WisperJoinRequestBtnLabel, TradeJoinRequestBtnLabel, PvpJoinRequestBtnLabel;
    Ref<Label> CostumeRequestBtnLabel, CapeRequestBtnLabel;

    void InitializeContents() override;
    /// The server has set one of its options, by its own numbers.
    void UpdataOptionData(int32_t optionSlotIndex, int32_t optionSlotValue);

    void OnClickFriendJoinRequestEnable() { AskToFlip(Friends); }
    void OnClickGuildJoinRequestEnable() { AskToFlip(Guilds); }
    void OnClickGuildFlagVisibleEnable() { AskToFlip(GuildFlag); }
    void OnClickPartyJoinRequestEnable() { AskToFlip(Parties); }
    void OnClickTradeJoinRequestEnable() { AskToFlip(Trades); }
    void OnClickPvpJoinRequestEnable() { AskToFlip(Duels); }
    void OnClickWisperJoinRequestEnable(); // everybody, friends, nobody, and again
    void OnClickJoinRequestEnable();
    void OnClickCostumeEnable();
    void OnClickCapeEnable();

    static void Describe(Description& d);

private:
    // Whispers has three choices where a switch has two, hence TakeWhispers with a number beside
    // Take with a bool.
    enum Option { Friends, Guilds, GuildFlag, Parties, Whispers, Trades, Duels, AnyRequest, Costume, Cape };
    // Only declared here: a static member array may have an incomplete type and no length until it
    // is defined, so users of this header do not depend on the layout of a row.
    struct Row;
    static const Row Rows[];

    void AskToFlip(Option option);
    void Show(const Row& row, bool on);
    void Take(const Row& row, bool on);
    void TakeWhispers(int32_t choice);
    void Shown() override { ShowLooks(); }
    void ShowLooks();
};
