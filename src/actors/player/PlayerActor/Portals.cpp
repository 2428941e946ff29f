/*
 * Lets the own character change zones, by walking into a portal or by a direct request.
 * CheckZoneMove hands the first portal that answers to WalkInto, and portalVisit remembers what
 * has been asked and told there until no portal answers. The requests end in ChangeZone, which
 * returns true only when the network call gives 1.
 */
#include "rules/Portals.h"
#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/ZoneMove.h"
#include "data/PORTAL_DATA.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/ItemKinds.h"
#include "rules/LevelTexts.h"
#include "world/InGameManager.h"
#include "world/camera/S12_CAMERA_OBJECT.h"

using namespace engine;

void PlayerActor::CheckZoneMove() {
    const Ref<InGameManager> manager = InGameManager::Instance();
    // Reading IsChangeZoneNumber also clears it, so a set flag skips one check only. It is read
    // after the tests for own and living, and a character who fails those leaves it as it is.
    if (!IsOwn() || AvatarInfo.mLifeInfo[1] < 1 || std::exchange(Global().IsChangeZoneNumber, false) || !manager ||
        !manager->PORTAL)
        return;
    if (Global().mAUTO_MOVE_STATE)
        return; // who is led passes gates by: he asks for another zone himself
    const int32_t look = AVATAR_EXTENSIONS::GetTribe_Look(AvatarInfo);
    for (const PORTAL_DATA& portal : manager->PORTAL) {
        const float distance = DistanceSquared(GetCoord1(), {portal.mPos_X, portal.mPos_Y, portal.mPos_Z});
        if (const auto answer =
                UtilitySetting::AskPortal(portal, distance, look, manager->CheckSoulAnimalPotalPreCondition))
            return WalkInto(portal, *answer);
    }
    portalVisit = {};
}

void PlayerActor::WalkInto(const PORTAL_DATA& portal, const UtilitySetting::PortalAnswer& answer) {
    if (portalVisit.portal != portal.mIndex) {
        portalVisit = {.portal = portal.mIndex};
        SaveCamera();
    }
    // A refused request is made again at the next check; an accepted one is not repeated during
    // the visit.
    if (answer.zone != 0 && !portalVisit.asked)
        portalVisit.asked = MovePortalZone(answer.zone, answer.way);
    // Stores the text and compares it with the former one: 500 twice in a row is shown once, and
    // 501 after it is shown.
    if (answer.text == 0 || std::exchange(portalVisit.told, answer.text) == answer.text)
        return;
    if (answer.level != 0)
        Global().SHOW_MESSAGE_1(answer.text, UtilitySetting::GET_LEVEL_STRING(answer.level));
    else
        Global().SHOW_MESSAGE_1(answer.text);
}

void PlayerActor::SaveCamera() {
    const Ref<InGameManager> manager = InGameManager::Instance();
    if (manager && manager->MainCamObj)
        manager->MainCamObj->RememberView();
}

bool PlayerActor::MovePortalZone(int32_t toZoneIndex, int32_t slotNumber) {
    return ChangeZone(slotNumber != 0 ? slotNumber : ZoneMove::ThroughPortal, toZoneIndex);
}

bool PlayerActor::ChangeChannel(int32_t toZoneIndex) {
    return ChangeZone(ZoneMove::ToChannel, toZoneIndex);
}

bool PlayerActor::ArriveAnew() {
    return ChangeZone(ZoneMove::Led, Global().mZONE_NUMBER);
}

bool PlayerActor::ChangeZone(int32_t way, int32_t zone) {
    if (!IsOwn() || Network().T_ZONE_1(way, zone, 0) != 1)
        return false;
    if (const Ref<InGameManager> manager = InGameManager::Instance(); manager && IsLJumping())
        manager->OnLJumpCoolTime(ClientIndex);
    return true;
}
