/*
 * Shows one broadcast in up to four places, each switched by its own flag, so several may show it
 * at once. Both titles take the broadcast's own colour, while the chat and the common message may
 * take theirs from a contents row.
 */
#include "core/S01_GLOBAL_OBJECT.h"

#include "data/BROADCAST_MESSAGE_DATA.h"
#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/chat/UIInGameChat.h"

namespace {

std::string Colored(const std::string& color, const std::string& message) {
    // Colour FF0000 and message Hi give [FF0000]Hi[-], where the last part ends the colour.
    return "[" + color + "]" + message + "[-]";
}

/// The colour that a contents switch gives all broadcasts in one place, or else the broadcast's own.
const std::string& ColorBySwitch(int32_t contents, const BROADCAST_MESSAGE_DATA& broadcast) {
    const CONTENTS_DATA& row = Data().GET_CONTENTS_DATA(contents);
    // The result refers to a string inside the row or the broadcast, so it must be used while
    // those still exist.
    return row.mActive ? row.mDetailType : broadcast.baseColor;
}

} // namespace

void S01_GLOBAL_OBJECT::SHOW_BROADCAST_MESSAGE(const BROADCAST_MESSAGE_DATA& data, const std::string& message) {
    if (data.showTitle)
        SHOW_MESSAGE_3(Colored(data.baseColor, message));
    if (data.showLowTitle)
        SHOW_LOW_MESSAGE(Colored(data.baseColor, message));
    if (const Ref<UIInGame> play = UIInGame::Instance(); data.showChat && play && play->UIIngameChat)
        play->UIIngameChat->AddTextList(Colored(ColorBySwitch(321, data), message));
    if (data.showCommon)
        SHOW_MESSAGE_1(Colored(ColorBySwitch(320, data), message));
}
