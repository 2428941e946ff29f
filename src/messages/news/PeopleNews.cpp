/*
 * Turns news about players into a chat removal event, a ranking on the combat screen or a coloured
 * popup. Each handler gets the reader just behind the news number and has to read its fields in
 * the order of the message, since nothing marks where a field begins.
 */
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/ui/TextLayout.h"
#include "messages/news/NewsKind.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "ui/framework/UIController.h"
#include "ui/hud/UICombat.h"

// What players do, and how they stand.

namespace {

void TellRemovedFromChat(wire::WireReader& message) {
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_USER_KICK, ReadName(message));
}

/// The best three of a level's battle, and what the own character has.
void ShowRanking(wire::WireReader& message) {
    // Without the screen the rest of the message stays unread, as nothing else here needs it.
    const Ref<UICombat> screen = UIController::Find<UICombat>("UICombat");
    if (!screen)
        return;
    for (int place = 0; place < 3; ++place) {
        const Person person = ReadPerson(message);
        screen->LevelCombatRankInfo[place] = {person.tribe, person.vagabond, person.guild, person.name,
                                              message.Read<int32_t>()};
    }
    screen->Set_LevelCombat_Rank(message.Read<int32_t>());
}

template <int32_t notice> void TellTribes(wire::WireReader& message) {
    // The popup leaves out the guild, but it has to be read to get to the name behind it.
    const Person person = ReadPerson(message);
    Global().SHOW_BROADCAST_MESSAGE_POPUP(
        notice, AVATAR_EXTENSIONS::GetTribeHexColorCode(person.tribe, person.vagabond), engine::AsWritten(person.name));
}

constexpr NewsKind Kinds[] = {{12, TellRemovedFromChat},
                              {13, ShowRanking},
                              {40, TellTribes<67_notice>},
                              {41, TellTribes<68_notice>},
                              {42, TellTribes<69_notice>}};

} // namespace

std::span<const NewsKind> PeopleNews() {
    return Kinds;
}
