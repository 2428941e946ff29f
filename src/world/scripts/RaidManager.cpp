/*
 * Loads the tables a raid needs, starts the script of the present zone and passes actions to it.
 * Each action asks m_raid's object for the kind of script it is meant for; if the zone has another
 * script or none, the action is dropped. Initialize must come first, or there is no raid to ask.
 */
#include "world/scripts/RaidManager.h"

#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "world/scripts/Raid6thObjectManager.h"
#include "world/scripts/RaidFieldObjectManager.h"
#include "world/scripts/RaidObjectManager_Xmas.h"
#include "world/scripts/Zone192ObjectManager.h"

namespace {

template <class Script> Ref<Script> As(const Ref<RaidObjectBase>& raid) {
    return raid ? raid->Object().Get<Script>() : nullptr;
}

} // namespace

void RaidManager::Initialize(const Ref<RaidObjectBase>& _zoneObject) {
    // Without its tables, a raid is quieter, but can be entered.
    engine::Guard("the skills of a raid's bosses", [] { Data().LOAD_BOSS_SKILL_INFO_FROM_CSV(); });
    // Guarded apart from the skills, so a failure in one table leaves the other to load.
    engine::Guard("what is said in a raid", [] { Data().LOAD_DIALOG_INFO_FROM_CSV(); });
    m_raid = _zoneObject;
    if (m_raid)
        m_raid->Initialize();
}

void RaidManager::Run6thRaidAction(E6thRaidAction _action) {
    if (const auto hall = As<Raid6thObjectManager>(m_raid))
        hall->RunRaidAction(_action);
}

void RaidManager::RunZone192Action(EZone192Action _action) {
    if (const auto wall = As<Zone192ObjectManager>(m_raid))
        wall->RunMapAction(_action);
}

void RaidManager::FieldRaidAreaEffect(int32_t _nIndex, bool _bVisible) {
    if (const auto field = As<RaidFieldObjectManager>(m_raid))
        field->SpawnEffects(_nIndex, _bVisible);
}

void RaidManager::XmasRaidAreaEffect(int32_t _nIndex, bool _bVisible) {
    if (const auto winter = As<RaidObjectManager_Xmas>(m_raid))
        winter->SpawnEffects(_nIndex, _bVisible);
}
