/*
 * Ties one marker of the minimap to a monster through the monster's index in the Enemys pool.
 * Initialize stores the zone's mapping and frees the marker, SetActivePoints claims it and picks
 * its sprite, and MoveTo recalculates POS through the stored mapping, so Initialize has to come
 * first. POS is only kept as a value here; the object itself is not moved.
 */
#include "ui/hud/maps/UIMinimapEnemyPoint.h"

#include "actors/monster/EnemyActor.h"
#include "assets/AssetLoad.h"
#include "data/PlacesAndPeople.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "rules/Colours.h"
#include "ui/framework/Widgets.h"
#include "world/InGameManager.h"

#include <algorithm>

REGISTER_COMPONENT(UIMinimapEnemyPoint);

namespace {

struct Look {
    std::initializer_list<int32_t> monsters;
    const char *atlas, *sprite;
    int width, height;
};
constexpr Look Usual{{}, "Nimbo_UI2_Atlas", "UI_ICON_MAP_ENERMY", 10, 10};

const Look& LookOf(int32_t monster) {
    using namespace MonsterKind;
    // The function returns a reference into this table, so it has to be static. A monster that no
    // row lists gets Usual.
    static const Look raids[] = {
        {{FirstRuler, SecondRuler, LastRuler}, "Nimbo_UI_Raid_Atlas", "UI_ICON_SKILL_DUNGEON", 36, 38},
        {{FirstDoor, LastDoor}, "Nimbo_UI_Raid_Atlas", "UI_IMG_6RAID_DOOR_ICON", 26, 58}};
    const auto found = std::ranges::find_if(raids, [monster](const Look& look) {
        return std::ranges::find(look.monsters, monster) != look.monsters.end();
    });
    return found == std::end(raids) ? Usual : *found;
}

} // namespace

void UIMinimapEnemyPoint::Initialize(const ZoneMap& map) {
    this->map = map;
    Reset();
}

void UIMinimapEnemyPoint::Reset() {
    // IsFree needs both the index -1 and IsActive false, so the two are cleared together.
    EnemyIndex = -1;
    POS = {0, 0, 0};
    setActive(false);
}

void UIMinimapEnemyPoint::SetActivePoints(int32_t enemyIndex) {
    const Ref<InGameManager> play = InGameManager::Instance();
    // On a failed check the point stays as it was: a free one remains free, a taken one keeps its
    // monster.
    if (!play || enemyIndex < 0 || enemyIndex >= play->Enemys.Length())
        return;
    const Ref<EnemyActor> monster = play->Enemys[enemyIndex];
    if (!monster || !monster->mValidState)
        return;
    EnemyIndex = enemyIndex;
    MoveTo(monster->Object().Position());
    if (const Ref<Sprite> point = Object().Get<Sprite>()) {
        const Look& look = LookOf(monster->MonsterInfo.mIndex);
        UtilitySetting::SET_SPRITE(point, AssetLoad::GetAtlasPrefab(look.atlas), look.sprite);
        point->SetSize(look.width, look.height);
    }
    setActive(true);
}

void UIMinimapEnemyPoint::setActive(bool isActive) {
    IsActive = isActive;
    if (const Ref<Sprite> point = Object().Get<Sprite>())
        point->SetTint(isActive ? Colours::Red : Colours::White);
    Object().SetActive(isActive);
}
