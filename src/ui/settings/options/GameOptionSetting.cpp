/*
 * Shows which requests the player accepts and whether costume and cape are seen, with one table
 * row for each option. Options with a number on the server are not changed by a press: the press
 * sends the wish, and UpdataOptionData shows, stores and saves the value that comes back. The
 * general request option has no such number and is changed and saved at once. Costume and cape are
 * read from the avatar instead of the stored options, and their buttons are redrawn when the
 * network call returns 1. Whispers have three choices instead of two and so go through functions
 * of their own.
 */
#include "ui/settings/options/GameOptionSetting.h"

#include "core/OptionData.h"
#include "engine/scene/Description.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "ui/framework/PressSound.h"
#include "ui/settings/options/OptionRow.h"

DESCRIBE(GameOptionSetting, UIObjContents, FriendJoinRequestLabel, FriendJoinRequestDescLabel, FriendJoinBtnBGSpr,
         FriendJoinRequestBtnLabel, GuildJoinRequestLabel, GuildJoinRequestDescLabel, GuildJoinBtnBGSpr,
         GuildJoinRequestBtnLabel, GuildFlagVisibleLabel, GuildFlagVisibleDescLabel, GuildFlagVisibleBtnBGSpr,
         GuildFlagVisibleBtnLabel, PartyJoinRequestLabel, PartyJoinRequestDescLabel, PartyJoinBtnBGSpr,
         PartyJoinRequestBtnLabel, JoinRequestLabel, JoinRequestDescLabel, JoinRequestBtnBgSpr, JoinRequestBtnLabel,
         WisperJoinRequestLabel, WisperJoinRequestDescLabel, WisperJoinBtnBGSpr, WisperJoinRequestBtnLabel,
         TradeJoinRequestLabel, TradeJoinRequestDescLabel, TradeJoinBtnBGSpr, TradeJoinRequestBtnLabel,
         PvpJoinRequestLabel, PvpJoinRequestDescLabel, PvpJoinBtnBGSpr, PvpJoinRequestBtnLabel, CostumeRequestLabel,
         CostumeRequestDescLabel, CostumeJoinBtnBGSpr, CostumeRequestBtnLabel, CapeRequestLabel, CapeRequestDescLabel,
         CapeJoinBtnBGSpr, CapeRequestBtnLabel, OnClickFriendJoinRequestEnable, OnClickGuildJoinRequestEnable,
         OnClickGuildFlagVisibleEnable, OnClickPartyJoinRequestEnable, OnClickJoinRequestEnable,
         OnClickWisperJoinRequestEnable, OnClickTradeJoinRequestEnable, OnClickPvpJoinRequestEnable,
         OnClickCostumeEnable, OnClickCapeEnable);

namespace {

constexpr int32_t Nobody = 2; // may whisper
// How the server has costumes and capes
constexpr int32_t CostumeShown = 1, CostumeHidden = 0, CapeShown = 0, CapeHidden = 1;

Options& Stored() {
    return OptionData::Instance().OptionSetting;
}

} // namespace

struct GameOptionSetting::Row : OptionRow<GameOptionSetting> {
    // Stays -1 for rows without such a number: the general request option, costume and cape.
    int32_t onServer = -1; // its number there
};

using Page = GameOptionSetting;

// Rows are picked by Option value, so the two must keep the same order. The server's numbers
// follow an order of their own, which is why they are written out in each row. Whispers, costume
// and cape have no getter or setter here, so Take and AskToFlip, which call through those pointers
// unchecked, must not be given these rows.
constexpr Page::Row Page::Rows[] = {
    {{&Page::FriendJoinRequestLabel, &Page::FriendJoinRequestDescLabel, 100222_text, 100228_text,
      &Page::FriendJoinBtnBGSpr, &Page::FriendJoinRequestBtnLabel, &Options::GetEnableJoinFriendRequest,
      &Options::SetEnableJoinFriendRequest},
     3},
    {{&Page::GuildJoinRequestLabel, &Page::GuildJoinRequestDescLabel, 100223_text, 100229_text,
      &Page::GuildJoinBtnBGSpr, &Page::GuildJoinRequestBtnLabel, &Options::GetEnableJoinGuildRequest,
      &Options::SetEnableJoinGuildRequest},
     5},
    {{&Page::GuildFlagVisibleLabel, &Page::GuildFlagVisibleDescLabel, 100252_text, 100254_text,
      &Page::GuildFlagVisibleBtnBGSpr, &Page::GuildFlagVisibleBtnLabel, &Options::GetEnableGuildFlagVisible,
      &Options::SetEnableGuildFlagVisible},
     6},
    {{&Page::PartyJoinRequestLabel, &Page::PartyJoinRequestDescLabel, 100224_text, 100230_text,
      &Page::PartyJoinBtnBGSpr, &Page::PartyJoinRequestBtnLabel, &Options::GetEnableJoinPartyRequest,
      &Options::SetEnableJoinPartyRequest},
     4},
    {{&Page::WisperJoinRequestLabel, &Page::WisperJoinRequestDescLabel, 100225_text, 100231_text,
      &Page::WisperJoinBtnBGSpr, &Page::WisperJoinRequestBtnLabel},
     0},
    {{&Page::TradeJoinRequestLabel, &Page::TradeJoinRequestDescLabel, 100226_text, 100232_text,
      &Page::TradeJoinBtnBGSpr, &Page::TradeJoinRequestBtnLabel, &Options::GetEnableTradeRequest,
      &Options::SetEnableTradeRequest},
     2},
    {{&Page::PvpJoinRequestLabel, &Page::PvpJoinRequestDescLabel, 100227_text, 100233_text, &Page::PvpJoinBtnBGSpr,
      &Page::PvpJoinRequestBtnLabel, &Options::GetEnablePvpRequest, &Options::SetEnablePvpRequest},
     1},
    {{&Page::JoinRequestLabel, &Page::JoinRequestDescLabel, 100253_text, 100255_text, &Page::JoinRequestBtnBgSpr,
      &Page::JoinRequestBtnLabel, &Options::GetEnableJoinRequest, &Options::SetEnableJoinRequest}},
    {{&Page::CostumeRequestLabel, &Page::CostumeRequestDescLabel, 10914_text, 10915_text, &Page::CostumeJoinBtnBGSpr,
      &Page::CostumeRequestBtnLabel}},
    {{&Page::CapeRequestLabel, &Page::CapeRequestDescLabel, 10916_text, 10917_text, &Page::CapeJoinBtnBGSpr,
      &Page::CapeRequestBtnLabel}},
};

void GameOptionSetting::InitializeContents() {
    for (const Row& row : Rows) {
        row.ShowTexts(*this);
        // Rows without a getter get only their texts here; TakeWhispers and ShowLooks below fill
        // in their state.
        if (row.isOn)
            Take(row, (Stored().*row.isOn)());
    }
    TakeWhispers(Stored().GetEnableWisperRequest());
    ShowLooks();
    OptionData::Instance().SaveOptionSettingData();
    setActive(false);
}

// Only draws. Take also stores the value, and saving is left to the callers of Take, so that
// building the page saves once for all rows.
void GameOptionSetting::Show(const Row& row, bool on) {
    row.ShowState(*this, on, VDStringTable::Get(on ? 100219_text : 100221_text));
}

void GameOptionSetting::Take(const Row& row, bool on) {
    Show(row, on);
    (Stored().*row.turn)(on);
}

void GameOptionSetting::TakeWhispers(int32_t choice) {
    // Indexed by the choice: 0 and 1 show the button as on with different texts, 2 shows it as
    // off.
    constexpr int32_t texts[] = {100219_text, 100256_text, 100221_text};
    // Keeps the index inside the three texts: 5 is shown like 2, and -1 like 0. The choice is
    // stored below as it came.
    const int32_t known = std::clamp(choice, 0, Nobody);
    Rows[Whispers].ShowState(*this, known < Nobody, VDStringTable::Get(texts[known]));
    Stored().SetEnableWisperRequest(choice);
}

/// Costume and cape are what others see by now.
void GameOptionSetting::ShowLooks() {
    const G_AVATAR_INFO& own = UtilitySetting::GET_CURRENT_AVATAR();
    // The two states count in opposite ways: 0 means a hidden costume but a visible cape.
    // Comparing with the named constants keeps them from being mixed up.
    Show(Rows[Costume], own.mCostumeViewState == CostumeShown);
    Show(Rows[Cape], own.mCapeViewState == CapeShown);
}

void GameOptionSetting::UpdataOptionData(int32_t optionSlotIndex, int32_t optionSlotValue) {
    // The server's number is searched for, not used as an index: 3 finds the friend row, which is
    // the first, and 0 finds the whispers.
    const auto row = std::ranges::find(Rows, optionSlotIndex, &Row::onServer);
    // The test for negative numbers is needed because a search for -1 would find a row that has no
    // number on the server. Unknown numbers are ignored without saving.
    if (optionSlotIndex < 0 || row == std::end(Rows))
        return;
    // Whispers need the number itself, while the other rows are on for exactly 1 and off for
    // anything else.
    if (row == &Rows[Whispers])
        TakeWhispers(optionSlotValue);
    else
        Take(*row, optionSlotValue == 1);
    OptionData::Instance().SaveOptionSettingData();
}

// Its buttons

void GameOptionSetting::AskToFlip(Option option) {
    PlayPressSound();
    const Row& row = Rows[option];
    // Sends the opposite of the stored value and leaves the button as it is until UpdataOptionData
    // brings the answer. The row needs both a getter and a server number.
    Network().T_SET_COMMUNITY_OPTION_INFO(row.onServer, !(Stored().*row.isOn)());
}

void GameOptionSetting::OnClickWisperJoinRequestEnable() {
    PlayPressSound();
    const int32_t choice = Stored().GetEnableWisperRequest();
    // Goes round the choices, 0 to 1, 1 to 2 and 2 back to 0. A stored value above 2 also starts
    // again at 0.
    Network().T_SET_COMMUNITY_OPTION_INFO(Rows[Whispers].onServer, choice < Nobody ? choice + 1 : 0);
}

void GameOptionSetting::OnClickJoinRequestEnable() {
    PlayPressSound();
    // No answer will come for this row, so the value is taken and saved right here.
    Take(Rows[AnyRequest], !Stored().GetEnableJoinRequest());
    OptionData::Instance().SaveOptionSettingData();
}

void GameOptionSetting::OnClickCostumeEnable() {
    PlayPressSound();
    const bool shows = UtilitySetting::GET_CURRENT_AVATAR().mCostumeViewState != CostumeShown;
    // Any result other than 1 leaves the button as it was. Only the button is redrawn here; the
    // next press reads the avatar's state anew, so that state must have changed by then for the
    // press to switch back.
    if (Network().T_COSTUME_VIEW_STATE(shows ? CostumeShown : CostumeHidden) == 1)
        Show(Rows[Costume], shows);
}

void GameOptionSetting::OnClickCapeEnable() {
    PlayPressSound();
    // With the cape visible the state is 0, so shows becomes false and CapeHidden, 1, is sent.
    const bool shows = UtilitySetting::GET_CURRENT_AVATAR().mCapeViewState != CapeShown;
    if (Network().T_CAPE_VIEW_STATE(shows ? CapeShown : CapeHidden) == 1)
        Show(Rows[Cape], shows);
}
