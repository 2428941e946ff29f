/*
 * Decides whether the guild's mark may change now, and draws marks. IsNotChangeGuildIcon looks for
 * a war or raid first, then for the waiting time since the last change, and answers true only when
 * neither stands in the way. Both forms of ShowGuildMark end in the same drawing steps, so a mark
 * looks alike wherever they are used.
 */
#include "ui/social/guild/GuildIcon.h"

#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/Times.h"
#include "rules/TribeZones.h"
#include "rules/TribesAndMaps.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"

#include <algorithm>

using namespace engine;

namespace {

// The states lie flat with the tribe as first index, and tribes count from 1. With 4 by 3 states
// per tribe, tribe 2 owns elements 12 to 23. A tribe outside the array has no raid.
bool IsRaidOf(int32_t tribe, const G_WORLD_INFO& world) {
    const Array<int32_t>& states = world.mDungeonRaidState;
    if (tribe < 1 || tribe > states.Length(0))
        return false;
    const int perTribe = states.Length(1) * states.Length(2);
    const int32_t* first = states.begin() + (tribe - 1) * perTribe;
    return std::any_of(first, first + perTribe, [](int32_t state) { return state != 0; });
}

/// Whether the guilds' marks are needed to tell friend from foe.
bool IsWarOrRaid() {
    const G_WORLD_INFO& world = Global().mG_WORLD_INFO;
    return std::ranges::any_of(world.mTribeLevelBattleState, [](int32_t state) { return state != 0; }) ||
           world.mTribeOccupationBattleState != 0 || IsRaidOf(UtilitySetting::GetMyTribe(), world) ||
           world.mMonsterStoneWarState == 1 || world.mTribeStoneWarState != 0;
}

/// How long a guild keeps its mark. Servers for tests need no patience.
int32_t SecondsBetweenMarks() {
    const bool live =
        S00_APP_DEF::SOCIAL_LOGIN_CHECK() && S00_APP_DEF::ASSET_BUNDLE_MODE && S00_APP_DEF::CDN_LIVE_ADDRESS_CHECK;
    // All three conditions must hold for the wait of 30 days, which is 2592000 seconds; otherwise
    // it is one minute.
    return live ? 30 * 86400 : 60;
}

} // namespace

bool UtilitySetting::IsNotChangeGuildIcon() {
    S01_GLOBAL_OBJECT& global = Global();
    if (IsWarOrRaid()) {
        global.SHOW_MESSAGE_2(12495, {1, 1, 1});
        return false;
    }
    // If SetRemainTime gives minus 20 days, adding 30 leaves 10 and the change is refused. Minus
    // 31 days leaves less than zero and allows it.
    const TimeSpan left =
        SetRemainTime(global.mG_GUILD_INFO.mMarkChangeTime) + TimeSpan::Seconds(SecondsBetweenMarks());
    if (left <= TimeSpan())
        return true;
    // Without a UIController there is no popup, but the change is refused all the same.
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActive_OneButtonPopup(VDStringTable::Get(12492), Length(12496_text, left), "",
                                          {screens.Get(), &UIController::ClearPopup});
    return false;
}

void UtilitySetting::ShowGuildMark(const Ref<Sprite>& mark, const Ref<Sprite>& emblem, const G_GUILD_INFO& guild) {
    ShowGuildMark(mark, emblem, guild.mTribe, guild.mMarkSort, guild.mMarkColor);
}

void UtilitySetting::ShowGuildMark(const Ref<Sprite>& mark, const Ref<Sprite>& emblem, int32_t tribe, int32_t markSort,
                                   int32_t markColor) {
    SET_SPRITE(emblem, Get_TribeAmblemSpriteName(tribe));
    SET_SPRITE(mark, Get_GuildIconSpriteName(markSort));
    SET_SPRITE_COLOR(mark, Get_GuildColor(markColor));
}
