/*
 * Keeps one place for an item on the ground. Set stores the numbers and the record, builds the
 * model with its sound and glow, and plays the motion; R_G_ACTION_INFO_OK takes over a new action
 * and plays that; Off frees the place. The tables turn an item's kind or its own number into a
 * look. A filled place needs Off before the next Set, because LoadModel overwrites mObject without
 * destroying the model before.
 */
#include "actors/world/ItemActor.h"

#include "actors/effects/Body.h"
#include "actors/effects/EffectKind.h"
#include "actors/player/PlayerActor.h"
#include "assets/AssetLoad.h"
#include "core/E_ITEM_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/Items.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_ITEM.h"
#include "ui/framework/Widgets.h"
#include "world/InGameManager.h"

using namespace engine;

namespace {

enum Owner : int32_t { Anyone, OnePlayer, OneParty };
enum Action : int32_t { Falls = 1, IsFree = 3 };

constexpr int32_t Silent = 0;

/// How an item lies on the ground, and the sound of its fall.
struct DropLook {
    int32_t number; // the item's kind, or its own number
    const char* model;
    int32_t sound;
};
// Stands for whatever the tables do not list; its -1 lets LookOf see that a kind was not found.
constexpr DropLook Box{-1, "D-Box", 214};
constexpr DropLook Kinds[] = {
    {2, "D-potion", 6},   {4, "D-Box2", 14},       {5, "D-Book", 14},   {7, "D-Neck", Silent}, {8, "D-Mang", 14},
    {9, "D-top", 11},     {10, "D-Hand", 15},      {11, "D-Ring", 214}, {12, "D-Sho", 214},    {13, "D-Gum", 16},
    {14, "D-Do", 17},     {15, "D-Tuok", 18},      {16, "D-Teado", 19}, {17, "D-Twin", 20},    {18, "D-Bifa", 21},
    {19, "D-Backdo", 22}, {20, "D-Jangchang", 23}, {21, "D-Kum", 24},
};
constexpr DropLook SubItems[] = {
    {1017, "D-potion", 96}, {1018, "D-potion", 97}, {1019, "D-Jusek", 92},
    {1021, "D-MukMok", 93}, {1092, "D-potion", 96}, {1093, "D-potion", 97},
};
constexpr DropLook Others[] = {
    {2503, "D-Egg03", 214}, {2502, "D-Egg02", 214}, {2501, "D-Egg", 214}, {2094, "D-watermelon_box", 214}};

DropLook Find(std::span<const DropLook> looks, int32_t number) {
    const auto found = std::ranges::find(looks, number, &DropLook::number);
    return found == looks.end() ? Box : *found;
}

DropLook LookOf(const ITEM_FACTOR& item) {
    const int32_t kind = ItemTable().GET_TYPE_INFO_2_WITH_ITEM_DATA(item.mIndex), amount = item.mDuplication;
    // An amount of 499 lies as 500-Coin, 500 as 2500-Coin and 2500 as 2600-Coin.
    if (kind == int32_t(E_ITEM_TYPE::E_GAME_MONEY))
        return {kind, amount < 500 ? "500-Coin" : amount < 2500 ? "2500-Coin" : "2600-Coin", 4};
    // These share one kind, so only their own number can tell them apart.
    if (kind == int32_t(E_ITEM_TYPE::E_SUB_ITEM))
        return Find(SubItems, item.mIndex);
    const DropLook ofKind = Find(Kinds, kind);
    // An unlisted kind comes back as Box, whose -1 fails this test, and the item's own number is
    // tried: 2501 then gives D-Egg, and an unlisted number gives Box.
    return ofKind.number == kind ? ofKind : Find(Others, item.mIndex);
}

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
    Guard("an item's model", [&] { LoadModel(); });
    PLAY_MOTION();
}

void ItemActor::R_G_ACTION_INFO_OK(const G_ACTION_INFO& action) {
    ItemInfo.mG_ACTION_INFO.Assign(action);
    if (action.mIndex == IsFree) {
        ItemInfo.mOwnerType = Anyone;
        // With the type set to Anyone, CHECK_PICK_POSSIBLE no longer compares names.
        ItemInfo.mOwnerName.clear();
    }
    PLAY_MOTION();
}

// ItemInfo keeps its last values; mValidState and the numbers of -1 tell that the place is empty.
void ItemActor::Off() {
    mValidState = false;
    ClientIndex = ObjectIndex = UniqueNumber = -1;
    Destroy(mObject);
}

Vec3 ItemActor::GetCoord1() const {
    return ItemInfo.mG_ACTION_INFO.Place();
}

bool ItemActor::CHECK_PICK_POSSIBLE() const {
    // While it falls nobody may take it, not even its owner.
    if (ItemInfo.mG_ACTION_INFO.mIndex == Falls)
        return false;
    if (ItemInfo.mOwnerType == Anyone)
        return true;
    // An owned item needs the own character's name or party to compare with, so without a player
    // the answer is no.
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    if (!own)
        return false;
    return (ItemInfo.mOwnerType == OnePlayer && ItemInfo.mOwnerName == own->AvatarInfo.mAvatarName) ||
           (ItemInfo.mOwnerType == OneParty && ItemInfo.mOwnerName == own->AvatarInfo.mPartyName);
}

void ItemActor::LoadModel() {
    const DropLook look = LookOf(ItemInfo.mITEM_FACTOR);
    // Comes before the model, so that the fall is heard even when no model can be made.
    if (look.sound != Silent)
        Global().PLAY_UI_EFFECT_SOUND(look.sound);
    mObject = AssetLoad::CreateDropItem(look.model);
    if (!mObject)
        return;
    mObject->SetName("OBJECT");
    mObject->Attach(Object());
    Glow();
}

void ItemActor::Glow() {
    mGrade = ItemTable().GET_TYPE_INFO_1_WITH_ITEM_DATA(ItemInfo.mITEM_FACTOR.mIndex);
    // Grades below 2 have no glow; grade 3 asks for DropItem_fx_3.
    if (mGrade < 2)
        return;
    mEffect = AssetLoad::CreateCommonNameEffect(Format("DropItem_fx_{0}", mGrade));
    UtilitySetting::AttachObj(mEffect, mObject);
}

void ItemActor::PLAY_MOTION() {
    // Far from the own player no effect is made, though the action has been stored.
    if (NearOwnPlayer(GetCoord1()))
        InGameManager::Instance()->CREATE_EFFECT_OBJECT(EffectKind::ItemMotion, 0, ClientIndex, InGameManager::ItemSort,
                                                        ObjectIndex, UniqueNumber, ItemInfo.mG_ACTION_INFO, 0, true);
}
