/*
 * Brings the party records, the party's tab and the chat into line with what messages tell about
 * parties. R_OBJECT_PARTY_INFO is the main path: Follow stores what the kind of news changes, and
 * only if it concerns the own party does Show choose the call for the tab. Replies to the player's
 * requests mostly go through Tell, which shows a text and says whether to carry on. The party's
 * names live in the actor, in the own character's record and in mG_PARTY_INFO, so a change for the
 * own character has to reach all three.
 */
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/ChatKind.h"
#include "core/VDStringTable.h"
#include "engine/base/Log.h"
#include "messages/Objects.h"
#include "messages/Windows.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_PARTY_INFO.h"
#include "rules/Colours.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/chat/UIInGameChat.h"
#include "ui/social/party/UIExistPartyState.h"
#include "ui/social/party/UIParty.h"
#include "ui/social/party/UIPartyMatching.h"
#include "world/InGameManager.h"

using namespace engine;

namespace {

/// Does something on the party's tab, if it is there.
template <class Change> void ChangeTab(const Change& change) {
    Guard("the party", [&] {
        // Without a tab the change is dropped and not kept for later. Whatever has to last must be
        // stored in the records beforehand.
        if (const Ref<UIPartyMatching> tab = UIPartyMatching::Instance())
            change(*tab);
    });
}

/// What has become of a party, for whoever is concerned.
enum News : int32_t {
    // These are the numbers on the wire, counting up from 1 to 10 for IsBanished. A new entry in
    // the middle would shift the meaning of those after it.
    Founded = 1,
    Changed,
    Speaks,
    Found,
    Grows,
    Enters,
    Shrinks,
    Leaves,
    Banishes,
    IsBanished,
};

// Founding and changing fill in the party's details before their own update. Joining, leaving and
// banishing each use one call, whether it happened to the player or to another member. Speaks has
// no case because the handler returns before it gets here, and an unknown number does nothing.
void Show(UIPartyMatching& tab, int32_t news, const G_PARTY_INFO& party) {
    switch (news) {
    case Founded:
        tab.UpdatePartyInfo(party);
        return tab.UpdatePartyCreate(party);
    case Changed:
        tab.UpdatePartyInfo(party);
        return tab.UpdatePartyOption(party);
    case Found:
        return tab.UpdatePartyInfo(party);
    case Grows:
    case Enters:
        return tab.UpdatePartyMemberJoin(party);
    case Shrinks:
    case Leaves:
        return tab.UpdatePartyMemberLeave();
    case Banishes:
    case IsBanished:
        return tab.UpdatePartyMemberKickOff();
    }
}

// Serves both the actor's record and the own character's, which are different types that share
// these two names.
template <class Record> void SetParty(Record& record, const G_PARTY_INFO& party) {
    record.mPartyName = party.mPartyName;
    record.mUniteName = party.mUniteName;
}

/// A player is in a party now, or in none. False when it is not the own character.
bool Follow(const Ref<PlayerActor>& player, const G_PARTY_INFO& party, bool isIn) {
    // An untouched party stands for having none, so leaving overwrites the names by the same route
    // as entering.
    const G_PARTY_INFO none;
    if (player)
        SetParty(player->AvatarInfo, isIn ? party : none);
    // For anybody else the work ends here: his actor has the new names, and the own records must
    // not take them. Place 0 holds the own character.
    if (!player || player != Network().PlayerActors[0])
        return false;
    SetParty(OwnCharacter(), isIn ? party : none);
    // Entering copies the whole party, while leaving clears only its name. The other fields of
    // mG_PARTY_INFO keep their last values until the next Assign or Initialize.
    if (isIn)
        Global().mG_PARTY_INFO.Assign(party);
    else
        Global().mG_PARTY_INFO.mPartyName.clear();
    return true;
}

/// What the kind of news changes. False when it does not concern the own party's tab.
bool Follow(int32_t news, const Ref<PlayerActor>& player, const G_PARTY_INFO& party) {
    switch (news) {
    case Founded:
    case Enters:
    // The party has shrunk, but the player named here counts as still being in it, so his names
    // are written and not cleared.
    case Shrinks:
        return Follow(player, party, true);
    case Leaves:
    case IsBanished:
        return Follow(player, party, false);
    // These three replace the stored party whoever is named, and the player's own membership stays
    // as it is.
    case Changed:
    case Grows:
    case Banishes:
        Global().mG_PARTY_INFO.Assign(party);
        return true;
    }
    // Found changes no record but still has to reach the tab. An unknown number gives false, which
    // stops the handler.
    return news == Found;
}

void Say(const G_PARTY_INFO& party) {
    const Ref<UIInGame> hud = UIInGame::Instance();
    if (hud && hud->UIIngameChat)
        hud->UIIngameChat->ReceieveChat(ChatKind::Normal, party.mPartyName, VDStringTable::Get(10236));
}

/// Tells the player what his request has come to. True when it succeeded.
bool Tell(wire::WireReader& message, int32_t success, int32_t failure) {
    // A result of 0 is success. It must be the next number in the message, so a caller may not
    // read it beforehand; R_PARTY_INSERT_OK hands its message on untouched for the same reason.
    const bool succeeded = message.Read<int32_t>() == 0;
    if (succeeded)
        Global().SHOW_MESSAGE_1(success);
    else
        Global().SHOW_MESSAGE_2(failure, Colours::Red);
    return succeeded;
}

} // namespace

void S02_NETWORK_OBJECT::R_OBJECT_PARTY_INFO(wire::WireReader& message) {
    const ObjectId id = ReadId(message);
    const auto news = message.Read<int32_t>();
    G_PARTY_INFO party; // of its own, for whoever keeps it
    party.Initialize();
    message(party);
    // Speech changes no record and no tab, so it leaves before Follow.
    if (news == Speaks)
        return Say(party);
    // The records are written before the tab and the UIParty screen are touched, and news about
    // somebody else's party ends here.
    if (!Follow(news, Find(PlayerActors, id), party))
        return;
    ChangeTab([&](UIPartyMatching& tab) { Show(tab, news, party); });
    RefreshScreen<UIParty>("UIParty", &UIParty::reset);
}

void S02_NETWORK_OBJECT::R_PARTY_MEMBER_INFO(wire::WireReader& message) {
    C_PartyMemberInfo member;
    member.tPartyName = message.Read(wire::Text(21));
    member.tMemberName = message.Read(wire::Text(21));
    // The order of the addresses is the order on the wire. Swapping two of them would put each
    // number into the other's field without any error.
    for (int32_t* value : {&member.tTribe_1, &member.tTribe_2, &member.tLevel, &member.tZoneNumber})
        message(*value);
    for (float* value : {&member.Pos.x, &member.Pos.y, &member.Pos.z})
        message(*value);
    message(member.tLifeInfo_1);
    message(member.tLifeInfo_2);
    // A party bears the name of its owner, so equal names mark him: in the party Ana, the member
    // Ana is the owner and the member Bo is not.
    member.IsPartyOwner = member.tPartyName == member.tMemberName;
    ChangeTab([&](UIPartyMatching& tab) { tab.UpdatePartyMemberInfo(member); });
    // The own character is left out of the broadcast to the map.
    if (member.tMemberName != OwnCharacter().mAvatarName)
        Guard("the map", [&] {
            // Tribes and level travel packed as one vector: 1, 2 and 90 become (1.0, 2.0, 90.0).
            const Vec3 info(float(member.tTribe_1), float(member.tTribe_2), float(member.tLevel));
            BroadCastMessenger::Broadcast(BCMsgID::UI_MAP_PARTY_POSITION, member.tPartyName, member.tMemberName, info,
                                          member.tZoneNumber, member.Pos);
        });
}

void S02_NETWORK_OBJECT::R_GATHER_TIME_INFO(wire::WireReader& message) {
    message(OwnCharacter().mPartyGatherTime);
    // The time is read straight into the record and then judged there. At 0 or below the tab is
    // told; at 1 or more it is left alone.
    if (OwnCharacter().mPartyGatherTime < 1)
        ChangeTab([](UIPartyMatching& tab) {
            if (tab.uiExistPartyState)
                tab.uiExistPartyState->SetActiveGatherPartyMember();
        });
}

// Replies

void S02_NETWORK_OBJECT::R_PARTY_CREATE_OK(wire::WireReader& message) {
    if (Tell(message, 10237_text, 10238_text))
        ChangeTab([](UIPartyMatching& tab) { tab.OnConfirmPartyCreate(); });
}

void S02_NETWORK_OBJECT::R_PARTY_OPTION_OK(wire::WireReader& message) {
    if (Tell(message, 10239_text, 10240_text))
        ChangeTab([](UIPartyMatching& tab) { tab.OnConfirmPartyOptionChange(); });
}

void S02_NETWORK_OBJECT::R_PARTY_SEARCH_OK(wire::WireReader& message) {
    Tell(message, 10241_text, 10242_text);
}

void S02_NETWORK_OBJECT::R_PARTY_ENTER_OK(wire::WireReader& message) {
    if (Tell(message, 10243_text, 10244_text))
        T_PARTY_MEMBER();
}

void S02_NETWORK_OBJECT::R_PARTY_INSERT_OK(wire::WireReader& message) {
    R_PARTY_ENTER_OK(message);
}

void S02_NETWORK_OBJECT::R_PARTY_MEMBER_OK(wire::WireReader& message) {
    // Only a failure is told; success passes in silence.
    if (message.Read<int32_t>() != 0)
        Global().SHOW_MESSAGE_2(10246_text, Colours::Red);
}

void S02_NETWORK_OBJECT::R_PARTY_LEAVE_OK(wire::WireReader& message) {
    if (!Tell(message, 10247_text, 10248_text))
        return;
    // Here the whole party record is reset, not just its name as in Follow.
    Global().mG_PARTY_INFO.Initialize();
    ChangeTab([](UIPartyMatching& tab) { tab.OnConfirmPartyOptionChange(); });
    const Ref<PlayerActor> own = ::InGameManager::OwnPlayer();
    // A character still in the gathering action is put back to idle with its weapon. Any other
    // action goes on undisturbed.
    if (own && own->AvatarInfo.mG_ACTION_INFO.mIndex == PlayerAction::GatherParty)
        own->SetChangeWEAPONIDLE();
}

void S02_NETWORK_OBJECT::R_PARTY_BANISH_OK(wire::WireReader& message) {
    Tell(message, 10249_text, 10250_text);
}

// The server acts by itself

void S02_NETWORK_OBJECT::R_PARTY_GATHER_OK(wire::WireReader&) {}
void S02_NETWORK_OBJECT::R_PARTY_SUMMON_OK(wire::WireReader&) {}
void S02_NETWORK_OBJECT::R_PARTY_SUMMON_ASK(wire::WireReader&) {}
