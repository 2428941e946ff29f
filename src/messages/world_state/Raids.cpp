/*
 * Holds what the raids have in common: storing a change, testing where the player is and what they
 * have earned, and reaching the raid's bar, script and popups. The raid tables combine these as
 * tellers and tests. The screens and the script may be missing, so the functions that fetch them
 * return null and their callers do nothing then.
 */
#include "messages/world_state/Raids.h"

#include "core/S00_APP_DEF.h"
#include "messages/Objects.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/RaidZones.h"
#include "rules/TribeZones.h"
#include "ui/contents/raids/UIRaidStepClearNoticePopup.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/UIController.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIRaidBossStausBar.h"
#include "world/InGameManager.h"
#include "world/scripts/RaidManager.h"

// Copies one cell in each grid, picked by tribe, channel and step. The other raids keep what the
// world had, even if the sent grids differ there.
void TakeRaid(G_WORLD_INFO& world, const WorldChange& change) {
    for (const auto grid : {&G_WORLD_INFO::mDungeonRaidState, &G_WORLD_INFO::mDungeonRaidTime,
                            &G_WORLD_INFO::mDungeonRaidMaxPerson, &G_WORLD_INFO::mDungeonRaidNowPerson,
                            &G_WORLD_INFO::mDungeonRaidRemainTime, &G_WORLD_INFO::mDungeonRaidAuctionMoveTimeSec})
        OfRaid(world.*grid, change) = OfRaid(change.sent.*grid, change);
}

bool IsInside(const WorldChange& change) {
    // The raid's tribe is passed counted from 1, as TribeOf gives it, while the change counts from
    // 0.
    return UtilitySetting::IsZoneIndexRaid(AVATAR_EXTENSIONS::GetTribe_Look(), change.step, TribeOf(change),
                                           Global().mZONE_NUMBER);
}

bool IsInSixthRaid() {
    constexpr int32_t lowest = 146;
    return UtilitySetting::Is6thRaidZone(Global().mZONE_NUMBER) && OwnCharacter().mLevel >= lowest;
}

Ref<RaidManager> RaidScript() {
    const Ref<InGameManager> play = Network().InGameManager;
    // The manager is checked first, as it would otherwise be read through null.
    return play ? play->raidManager : nullptr;
}

bool HasEarnedBids(const WorldChange& change) {
    // Reaching the standard exactly is enough, and the standard depends on the step.
    return UtilitySetting::GetWarDamagePoint() >= UtilitySetting::GetRaidAuctionProceedStandardDmg(change.step);
}

void SendHome(const WorldChange&) {
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActiveKickRaidPopup();
}

Ref<UIRaidBossStausBar> RaidBar() {
    const Ref<UIInGame> hud = UIInGame::Instance();
    return hud ? hud->UIRaidBossStatus : nullptr;
}

// The time comes from the change itself, not from the world's record, so it does not depend on
// TakeRaid having run.
void ShowTimeLeft(const WorldChange& change) {
    if (const Ref<UIRaidBossStausBar> bar = RaidBar())
        bar->SetActiveRaidRemainTimer(true, OfRaid(change.sent.mDungeonRaidRemainTime, change));
}

void EndFight(const WorldChange& change) {
    if (const Ref<UIRaidBossStausBar> bar = RaidBar()) {
        StopIdleTimer(change);
        bar->Reset();
    }
}

Ref<UIRaidStepClearNoticePopup> MakeStepNotice() {
    const Ref<UIController> screens = UIController::Instance();
    if (!screens)
        return {};
    // Closes an earlier notice before making the new one, so that two steps do not lie on top of
    // each other.
    if (const Ref<UIRaidStepClearNoticePopup> last = screens->Object().GetBelow<UIRaidStepClearNoticePopup>())
        last->ClosePopup(); // a quick raid is a step further before it has gone
    // Outside bundle mode the template is looked for as Raid/UIRaidStepClearNoticePopup.
    const std::string folder = S00_APP_DEF::ASSET_BUNDLE_MODE ? "" : "Raid/";
    return MakeScreen<UIRaidStepClearNoticePopup>(folder + "UIRaidStepClearNoticePopup", screens->Object(),
                                                  {0, 0, -1500});
}
