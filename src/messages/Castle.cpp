/*
 * Follows the siege of the castles and the prisons of castle and raid. A castle message carries a
 * kind, a value and the whole record: the record is stored first, then the kind picks a function
 * from a table, which tells the player, opens a page or raises an event. Whatever the kind, the
 * state of the war and the bids are broadcast at the end. What the player gets to see depends on
 * two things, whether he stands in the siege zone and whether his guild takes part.
 */
#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/Notices.h"
#include "engine/base/Log.h"
#include "engine/ui/TextLayout.h"
#include "messages/Objects.h"
#include "messages/world_state/Raids.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_RANK_INFO.h"
#include "rules/CastleSiege.h"
#include "rules/Colours.h"
#include "ui/contents/castle/UISiegePopup.h"
#include "ui/framework/UIController.h"
#include "ui/menu/hub/ContestPage.h"
#include "ui/menu/hub/UIMainMenu.h"
#include "world/InGameManager.h"
#include "world/scripts/RaidManager.h"

namespace {

using namespace UtilitySetting;
using Id = BCMsgID;

constexpr int32_t ToldCastles = 3; // of the last, nobody is told

// The number goes unused, here and in others below, because all functions in the table must have
// the same signature.
void ForgetBids(int32_t) {
    std::ranges::fill(Global().mG_GUILD_INFO.mMemberBidMoney, 0);
}

// As a template on the event, each broadcast becomes a plain function whose address fits into the
// table.
template <auto event> void Raise(int32_t) {
    BroadCastMessenger::Broadcast(event);
}

template <int32_t notice> void TellDefenders(int32_t) {
    // Asks castle by castle, so a guild that is concerned with two of them gets the notice twice.
    for (int32_t castle = 0; castle < ToldCastles; ++castle)
        if (Check_SiegeDefenseRelatedGuild(FirstCastle + castle))
            Global().SHOW_BROADCAST_MESSAGE_POPUP(notice);
}

void ShowOwnSide() {
    if (const Ref<PlayerActor> own = InGameManager::OwnPlayer())
        own->RefreshSiegeHUDUI();
}

void TellTime(int32_t minutes) {
    // The two conditions are independent: the display may be refreshed without a notice, and the
    // notice may come without a refresh. The minutes are the value that came with the message.
    if (Check_SiegeAttack())
        ShowOwnSide();
    if (SiegeGuildIsMyGuild())
        Global().SHOW_BROADCAST_MESSAGE_POPUP(73, minutes);
}

void Begin(int32_t) {
    // The notice reaches the guild wherever the player is; the page and the refreshed display are
    // only for those in the zone.
    if (SiegeGuildIsMyGuild())
        Global().SHOW_BROADCAST_MESSAGE_POPUP(74);
    if (!Check_SiegeZone())
        return;
    OpenContestPage(E_COMBAT_TYPE::SIEGE_COMBAT);
    ShowOwnSide();
}

// The end

/// In the colour of the tribe that the guild has come far in; as vagabonds for all others.
std::string ColourOf(const std::string& guild) {
    const G_RANK_INFO& ranking = Network().mG_RANK_INFO_FOR_PACKET;
    const auto in = [](const char* colour) { return engine::Format("[{0}]", colour); };
    // The pairs hold references, so no ranking is copied. The order counts as well: the first
    // tribe that lists the guild gives the colour.
    const std::pair<const Array<RANK_GUILD_INFO_FACTOR>&, const char*> tribes[] = {
        {ranking.mRANK_TRIBE_1_GUILD_INFO, TRIBE_HEX_COLOR_J},
        {ranking.mRANK_TRIBE_2_GUILD_INFO, TRIBE_HEX_COLOR_S},
        {ranking.mRANK_TRIBE_3_GUILD_INFO, TRIBE_HEX_COLOR_M}};
    for (const auto& [guilds, colour] : tribes)
        if (std::ranges::count(guilds, guild, &RANK_GUILD_INFO_FACTOR::mGuildName) > 0)
            return in(colour);
    return in(TRIBE_HEX_COLOR_V);
}

void TellHolders() {
    const G_CASTLE_INFO& castles = Global().mG_CASTLE_INFO;
    // Counts up with the castles: the first holder is told with notice 75, the second with 76, the
    // third with 77. The notices have to stay in that order.
    int32_t notice = 75_notice;
    for (const std::string* holder : {&castles.mCastle_1_Master_GuildName, &castles.mCastle_2_Master_GuildName,
                                      &castles.mCastle_3_Master_GuildName})
        Global().SHOW_BROADCAST_MESSAGE_POPUP(notice++, ColourOf(*holder), engine::AsWritten(*holder));
}

/// Who fights there sees his result; elsewhere, whose guild has to do with it the holder of each castle.
void ShowEnd(UIMainMenu& menu) {
    if (Check_SiegeZone())
        menu.OpenSiegePopup(Check_SiegeDefenseRelatedGuild() ? UISiegePopup::Won : UISiegePopup::Lost, 0, 0);
    else if (SiegeGuildIsMyGuild())
        menu.SetMenuPage(int32_t(UtilitySetting::eMainMenu_TYPE::EMenuType_25_eSiegeResultPopup), 0, 0, 0, 0);
}

/// Who is at a page of the menu stays there, and hears the news that everybody outside hears.
void End(int32_t) {
    const Ref<UIMainMenu> menu = UIController::Find<UIMainMenu>("MainMenu");
    // A missing menu counts as not free, so the pointer is used below only when there is one.
    const bool isFree = menu && menu->IsClosed();
    // With a closed menu, a player in the zone sees only his result, and one elsewhere hears of
    // the holders and may get the page as well. With an open menu he just hears of the holders.
    if (!isFree || !Check_SiegeZone())
        TellHolders();
    if (isFree)
        ShowEnd(*menu);
    BroadCastMessenger::Broadcast(Id::SERVER_R_SIEGE_CAPTURE_STATE, 0);
}

/// By kind, from the first on. Each of them brings the whole record.
constexpr void (*Changes[])(int32_t value) = {ForgetBids,
                                              Raise<Id::SERVER_SIEGE_BIDDING_SUCCESS>,
                                              Raise<Id::SERVER_SIEGE_BIDDING_CANCEL_SUCCESS>,
                                              nullptr,
                                              nullptr,
                                              TellDefenders<71_notice>,
                                              TellDefenders<72_notice>,
                                              TellTime,
                                              Begin,
                                              End,
                                              nullptr,
                                              nullptr};

} // namespace

void S02_NETWORK_OBJECT::R_CASTLE_INFO(wire::WireReader& message) {
    // The third number is read only to get past it to the record.
    const auto [kind, value, unused] = ReadNumbers<3>(message);
    const G_CASTLE_INFO& sent = PACKET_TO_G_CASTLE_INFO(message);
    G_CASTLE_INFO& castles = Global().mG_CASTLE_INFO;
    // Kinds count from 1 and the table from 0, so kind 8 calls TellTime at index 7. For a kind
    // outside 1 to 12 the record is not stored, and the broadcasts below repeat the state known
    // before.
    if (kind >= 1 && kind <= int32_t(std::size(Changes))) {
        // Must come before the call, since the functions read the new state from the global
        // record: the end of a siege names the holders that this message brought.
        castles.Assign(sent);
        // Kinds with an empty entry change the record without telling anything of their own.
        if (const auto tell = Changes[kind - 1])
            tell(value);
    }
    BroadCastMessenger::Broadcast(Id::SERVER_R_SIEGE_WAR_STATE, castles.mCastleWarState);
    BroadCastMessenger::Broadcast(Id::SERVER_SIEGE_BIDDING_UPDATE);
}

// Prisons

void S02_NETWORK_OBJECT::R_CASTLE_PRISON_INFO(wire::WireReader& message) {
    S01_GLOBAL_OBJECT& global = Global();
    message(global.mCASTLE_PRISON_STATE);
    message(global.mCASTLE_PRISON_TIME);
    BroadCastMessenger::Broadcast(Id::SERVER_R_SIEGE_PRISON_STATE, global.mCASTLE_PRISON_STATE,
                                  global.mCASTLE_PRISON_TIME);
}

/// Of the sixth raid. Two levers open a pair of doors.
void S02_NETWORK_OBJECT::R_OPEN_PRISON_DOOR(wire::WireReader& message) {
    using enum E6thRaidAction;
    static constexpr E6thRaidAction doors[] = {NONE, OPEN_PRISION_DOOR_01, OPEN_PRISION_DOOR_02, OPEN_PRISION_DOOR_03};
    const auto levers = ReadNumbers<4>(message);
    // Both levers of a pair must stand at 1; one alone opens nothing.
    const int first = levers[0] == 1 && levers[1] == 1, second = levers[2] == 1 && levers[3] == 1;
    const Ref<RaidManager> script = IsInSixthRaid() ? RaidScript() : nullptr;
    // The sum picks the action: only the first pair gives 1, only the second 2, both together 3.
    // The order of the doors array depends on this.
    if (script && first + second > 0)
        script->Run6thRaidAction(doors[first + 2 * second]);
}

// Replies. What comes of these shows in the castle's state.

void S02_NETWORK_OBJECT::R_CASTLE_OPEN_PRISON_OK(wire::WireReader&) {}

void S02_NETWORK_OBJECT::R_CASTLE_OPEN_GATE_OK(wire::WireReader&) {}

void S02_NETWORK_OBJECT::R_CASTLE_OUTSIDE_OK(wire::WireReader&) {}

void S02_NETWORK_OBJECT::R_CASTLE_OCCUPY_OK(wire::WireReader&) {}

void S02_NETWORK_OBJECT::R_CASTLE_FIX_OK(wire::WireReader& message) {
    // Only success is told; a failed repair passes in silence.
    if (message.Read<int32_t>() == 0)
        Global().SHOW_MESSAGE_1(10311);
}
