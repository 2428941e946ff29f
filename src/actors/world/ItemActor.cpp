#include "actors/world/ItemActor.h"

#include "actors/player/PlayerActor.h"
#include "engine/base/Log.h"
#include "engine/scene/Description.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_ITEM.h"
#include "world/InGameManager.h"

using namespace engine;

namespace {

enum Owner : int32_t { Anyone, OnePlayer, OneParty };
enum Action : int32_t { Falls = 1, IsFree = 3 };

} // namespace

ItemActor::ItemActor() : ItemInfo(kept.Make<G_OBJECT_FOR_ITEM>()) {}

DESCRIBE(ItemActor, Component);

bool ItemActor::Initialize() {
    mValidState = false;
    ClientIndex = ObjectIndex = UniqueNumber = -1;
    ItemInfo.Initialize();
    return true;
}

void ItemActor::Set(int32_t tClientIndex, int32_t tObjectIndex, int32_t tUniqueNumber, const G_OBJECT_FOR_ITEM& item) {
    ClientIndex = tClientIndex;
    ObjectIndex = tObjectIndex;
    UniqueNumber = tUniqueNumber;
    mValidState = true;
    ItemInfo.Assign(item);
    LoadModel();
    PLAY_MOTION();
}

void ItemActor::R_G_ACTION_INFO_OK(const G_ACTION_INFO& action) {
    ItemInfo.mG_ACTION_INFO.Assign(action);
    if (action.mIndex == IsFree) {
        ItemInfo.mOwnerType = Anyone;
        ItemInfo.mOwnerName.clear();
    }
    PLAY_MOTION();
}

void ItemActor::Off() {
    mValidState = false;
    ClientIndex = ObjectIndex = UniqueNumber = -1;
}

Vec3 ItemActor::GetCoord1() const {
    return ItemInfo.mG_ACTION_INFO.Place();
}

bool ItemActor::CHECK_PICK_POSSIBLE() const {
    if (ItemInfo.mG_ACTION_INFO.mIndex == Falls)
        return false;
    if (ItemInfo.mOwnerType == Anyone)
        return true;
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    if (!own)
        return false;
    return (ItemInfo.mOwnerType == OnePlayer && ItemInfo.mOwnerName == own->AvatarInfo.mAvatarName) ||
           (ItemInfo.mOwnerType == OneParty && ItemInfo.mOwnerName == own->AvatarInfo.mPartyName);
}

void ItemActor::LoadModel() {
    NOT_BUILT();
}

void ItemActor::PLAY_MOTION() {
    NOT_BUILT();
}
