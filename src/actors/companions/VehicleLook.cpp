/*
 * Decides which item's model a ridden animal shows, and makes its saddle. ModelItem works the look
 * out from the worn animal, the war horse condition and the tribe; the functions for callers
 * gather these, either from an actor in the world or from the current character's own record. The
 * result is handed out as an item number, a model type, or the worn item under the number of its
 * look.
 */
#include "actors/companions/VehicleLook.h"

#include "actors/player/PlayerActor.h"
#include "assets/AssetLoad.h"
#include "data/Items.h"
#include "data/S15_GAME_DEF.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/G_AVATAR_SET_INFO.h"
#include "rules/RidingAnimals.h"
#include "ui/hud/UIInGame.h"
#include "world/InGameManager.h"

#include <algorithm>

using namespace engine;

namespace {

constexpr int32_t BestAnimal = 2634;

/// The item that the ridden animal looks like; its own one unless something changes it into another of the table.
int32_t ModelItem(const ITEM_FACTOR& animal, bool warHorse, int32_t tribe) {
    const int32_t item = animal.mIndex;
    // No animal, or one for which the table still names a next upgrade, keeps its own look; only a
    // last stage can change.
    if (item == 0 || ItemTable().GET_UPGRADE_NEXT_INDEX_WITH_ITEM_DATA(item) != 0)
        return item;
    if (tribe < 1 || tribe > 4)
        return item;
    const bool wellArmed = item == BestAnimal &&
                           UtilitySetting::GetSoulAnimalMinimumEquipImprove(animal) >= UtilitySetting::BestAnimalEquip;
    // The war horse goes before the well equipped animal. Tribe 1 gets the first war horse number;
    // in the other case tribe 3 gives 2634 + 3 = 2637. A look that the table lacks falls back to
    // the animal itself.
    const int32_t look = warHorse ? S15_GAME_DEF::HELLHORSE_JeongPa + tribe - 1 : wellArmed ? BestAnimal + tribe : item;
    return ItemTable().mITEM_INFO.Has(look) ? look : item;
}

ITEM_FACTOR WithModelItem(const ITEM_FACTOR& animal, int32_t item) {
    if (item == animal.mIndex)
        return animal;
    // The worn item has to keep its own number, so only a copy gets the new one; its other values
    // go along.
    ITEM_FACTOR shown = CopyOf(animal);
    shown.mIndex = item;
    return shown;
}

} // namespace

Ref<SceneObject> UtilitySetting::MakeSaddle(const ITEM_FACTOR& animal, int32_t tribe) {
    constexpr int32_t ridden = 2, plainHarness = 2;
    const int32_t type = GetVehicleModelType(animal.mIndex);
    return IsCanUseSaddle(animal) ? AssetLoad::CreateAnimalSaddleSkinLoad(type, ridden, tribe)
                                  : AssetLoad::CreateAnimalItemSkinLoad(type, ridden, plainHarness);
}

bool UtilitySetting::HasWarHorseEffect(const PlayerActor& rider) {
    return std::ranges::count(rider.avatarSetInfoList, S15_GAME_DEF::SETEFFECTKEY_HELLHORSE_12264,
                              &G_AVATAR_SET_INFO::mSetEffect) > 0;
}

int32_t UtilitySetting::GetVehicleModelType(const PlayerActor& actor) {
    return GetVehicleModelType(Get_VehicleModelItemIndex(actor));
}

int32_t UtilitySetting::Get_VehicleModelItemIndex(const PlayerActor& actor) {
    const G_OBJECT_FOR_AVATAR& rider = actor.AvatarInfo;
    return ModelItem(rider.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_07_SOUL_ANIMAL],
                     AVATAR_EXTENSIONS::CheckRidingWarhorse(rider) && HasWarHorseEffect(actor),
                     AVATAR_EXTENSIONS::GetTribe_Look(rider));
}

ITEM_FACTOR UtilitySetting::Get_VehicleModelITEM_FACTOR(const PlayerActor& actor) {
    return WithModelItem(actor.AvatarInfo.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_07_SOUL_ANIMAL],
                         Get_VehicleModelItemIndex(actor));
}

ITEM_FACTOR UtilitySetting::Get_VehicleModelITEM_FACTOR() {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    const Ref<UIInGame> hud = UIInGame::Instance();
    const Ref<PlayerActor> actor = InGameManager::OwnPlayer();
    // Without a HUD or an actor there is no war horse, but the animal's own or well equipped look
    // is still found.
    const bool warHorse = hud && hud->isWarHorse && actor && HasWarHorseEffect(*actor);
    const ITEM_FACTOR& animal = own.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_07_SOUL_ANIMAL];
    return WithModelItem(animal, ModelItem(animal, warHorse, AVATAR_EXTENSIONS::GetTribe_Look(own)));
}
