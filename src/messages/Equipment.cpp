/*
 * Keeps what characters wear, in two steps that arrive as separate messages. R_EQUIP_INFO brings
 * the own character's items and writes them to his record, with broadcasts for the screens.
 * R_OBJECT_EQUIP_INFO brings what can be seen on a player, changes his actor's record and model,
 * and repeats the change in the own record if he is the own player. While a model changes, the
 * item taken off is held in the shared PREV_CHANGE_EQUIP_ITEM, which is emptied at the end.
 */
#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/Debug.h"
#include "core/N_Equip.h"
#include "core/Shared.h"
#include "data/Items.h"
#include "data/S15_GAME_DEF.h"
#include "messages/Objects.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemKinds.h"
#include "ui/hud/UIInGame.h"

using namespace engine;
using Slots = S15_GAME_DEF;

// What characters wear.

namespace {

constexpr int32_t Weapon = Slots::EQUIP_SLOT_05_WEAPON;
constexpr int32_t WeaponCostume = Slots::EQUIP_SLOT_19_WEAPON_COSTUME;

/// Slots 13 to 15 are also kept by the item's number alone.
int32_t* NumberOf(G_AVATAR_INFO& own, int32_t slot) {
    // Slot 14 gives numbers[1], so mOtherDecoState. Slots outside 13 to 15 give null, which Keep
    // tests for.
    constexpr int32_t G_AVATAR_INFO::*numbers[] = {&G_AVATAR_INFO::mMaskDecoState, &G_AVATAR_INFO::mOtherDecoState,
                                                   &G_AVATAR_INFO::mOtherDecoState2};
    return slot >= 13 && slot <= 15 ? &(own.*numbers[slot - 13]) : nullptr;
}

// Finds the right store for a slot. The sub weapon has a record of its own and is dealt with
// first; slots below SlotCount go to mEquipInfo, and later ones to mEquipInfo_2, counted from
// SlotCount. A later slot that is neither 17 or less nor the weapon costume is not stored.
void Keep(G_AVATAR_INFO& own, int32_t slot, const ITEM_FACTOR& item) {
    if (slot == Slots::EQUIP_SLOT_12_SUB_WEAPON)
        return own.mWeaponInfo.Assign(item);
    if (slot < Slots::SlotCount)
        own.mEquipInfo[slot].Assign(item);
    else if (slot <= 17 || slot == WeaponCostume)
        own.mEquipInfo_2[slot - Slots::SlotCount].Assign(item);
    if (int32_t* number = NumberOf(own, slot))
        *number = item.mIndex;
}

void ChangeSoulAnimal(G_AVATAR_INFO& own) {
    // An animal that was exchanged or taken off is no longer out, so the state goes back to 0
    // before the screens are told.
    own.mAnimalSummonState = 0;
    BroadCastMessenger::Broadcast(BCMsgID::UI_TOGGLE_SPAWN_SOUL_ANIMAL);
    BroadCastMessenger::Broadcast(BCMsgID::UI_SOUL_ANIMAL_CHANGED_OK);
    if (const Ref<UIInGame> hud = UIInGame::Instance())
        hud->ServerSoulAnimalStateChanged();
}

void Dress(PlayerActor& player, int32_t slot, const ITEM_FACTOR& item) {
    ITEM_FACTOR& worn = player.AvatarInfo.mEquipInfo[slot];
    // The item being replaced must be noted now, since worn refers to the record itself and is
    // overwritten below.
    UtilitySetting::PREV_CHANGE_EQUIP_ITEM = worn;
    // Compares the set data of old and new item, also before the overwrite. Both steps below get
    // the same answer.
    const bool setChanges = ItemTable().GET_M_SET_USED_WITH_ITEM_DATA(worn.mIndex) !=
                            ItemTable().GET_M_SET_USED_WITH_ITEM_DATA(item.mIndex);
    // The old item comes off while the record still names it; only then is the new one written and
    // put on. Storing it earlier would make the old one unknown here.
    player.UnEquipItem(slot, setChanges);
    if (slot == Weapon)
        player.AvatarInfo.mWeapon = UtilitySetting::WeaponKind(item.mIndex);
    worn = item;
    player.EquipItem(slot, setChanges);
    player.ResetForceEquipment(slot);
}

// The costume is kept on the actor by its number alone and shows on the weapon, so it is the
// weapon's slot that is rebuilt.
void ChangeWeaponCostume(PlayerActor& player, int32_t item) {
    player.AvatarInfo.mWeaponCostumeState = item;
    player.ResetForceEquipment(Weapon);
}

/// The own character's record follows what everybody sees.
void KeepSeen(G_AVATAR_INFO& own, int32_t slot, const ITEM_FACTOR& item) {
    // The costume's full item is stored by R_EQUIP_INFO; here only the number that everybody sees
    // is set.
    if (slot == WeaponCostume)
        own.mWeaponCostumeState = item.mIndex;
    else
        Keep(own, slot, item);
    if (slot == Weapon)
        own.mWeapon = UtilitySetting::WeaponKind(item.mIndex);
}

void Change(PlayerActor& player, int32_t slot, const ITEM_FACTOR& item) {
    if (slot == WeaponCostume)
        return ChangeWeaponCostume(player, item.mIndex);
    Dress(player, slot, item);
    // For slots up to 11 other than the weapon, a change can also affect the first decoration of
    // such a character, so that slot is rebuilt too.
    if (slot <= 11 && slot != Weapon && AVATAR_EXTENSIONS::CheckVagabond(player.AvatarInfo))
        player.ResetForceEquipment(Slots::EQUIP_SLOT_10_DECO_1);
}

} // namespace

void S02_NETWORK_OBJECT::R_EQUIP_INFO(wire::WireReader& message) {
    enum { Changed = 1, TakenOff = 2, LostInDeath = 10, ImproveCountReset = 12, JewelsChanged = 13 };
    constexpr int32_t protectors[] = {98, 99}; // the slot is a place in mEquipInfo_2
    const auto reason = message.Read<int32_t>(), place = message.Read<int32_t>();
    const int32_t slot = N_Equip::Utility::ConvertToEquipIndexForClient(place);
    const ITEM_FACTOR item = ReadItem(message);
    G_AVATAR_INFO& own = OwnCharacter();
    Debug::LogFormat("R_EQUIP_INFO:{0}", reason);
    // Uses the place as it came, not the converted slot, and ends here, so none of the steps below
    // see it.
    if (std::ranges::count(protectors, reason) > 0)
        return own.mEquipInfo_2[place].Assign(item);

    // The item is looked up before Keep puts the new content into the slot; afterwards the loss
    // could no longer be named. An empty slot, index 0, is not noted.
    if (reason == LostInDeath)
        if (const ITEM_FACTOR lost = UtilitySetting::GET_SELECT_ITEM_FACTOR(slot, true); lost.mIndex != 0)
            NoteLoss(LoseItemFactors, lost);
    if (slot == Slots::EQUIP_SLOT_07_SOUL_ANIMAL && (reason == Changed || reason == TakenOff))
        ChangeSoulAnimal(own);
    if (reason == JewelsChanged)
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_EQUIPMENT_JEWEL_CHANGE);
    if (reason == ImproveCountReset)
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_IMPROVE_COUNT_RESET);
    Keep(own, slot, item);
    // Sent after Keep, so that listeners find the new costume in the record.
    if (slot == WeaponCostume)
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SOCKET_UPDATE);
}

void S02_NETWORK_OBJECT::R_OBJECT_EQUIP_INFO(wire::WireReader& message) {
    constexpr int32_t changed = 1;
    const auto reason = message.Read<int32_t>();
    const Ref<PlayerActor> player = Find(PlayerActors, ReadId(message));
    const int32_t slot = N_Equip::Utility::ConvertToEquipIndexForClient(message.Read<int32_t>());
    const ITEM_FACTOR item = ReadItem(message);
    // Slots 0 to 15 show, except the sub weapon at 12; above them only the weapon costume at 19
    // does. So 5 and 19 are seen, 12 and 17 are not.
    const bool seen = slot <= 15 ? slot != Slots::EQUIP_SLOT_12_SUB_WEAPON : slot == WeaponCostume;
    if (!player)
        return;
    if (reason == changed && seen) {
        // A costume changes without a sound. The weapon has its own, and the other slots share
        // one.
        if (slot != WeaponCostume)
            Global().PLAY_UI_EFFECT_SOUND(slot == Weapon ? 18 : 12);
        // The own record is brought into line first, then the actor. Other players have only the
        // actor's record.
        if (player == PlayerActors[0])
            KeepSeen(OwnCharacter(), slot, item);
        Change(*player, slot, item);
    }
    // Also reached when nothing visible has changed, so the item noted by Dress never outlasts the
    // message that noted it.
    UtilitySetting::PREV_CHANGE_EQUIP_ITEM.Initialize();
}
