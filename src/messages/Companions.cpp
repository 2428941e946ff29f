/*
 * Keeps pets and soul animals up to date as they grow, are summoned and are equipped, along with
 * the player's eggs. Companions live in two records: the AvatarInfo of each player's actor, from
 * which models are built, and OwnCharacter(), which the own screens use. Place 0 of PlayerActors
 * is the own player, and most changes to him must reach both records before broadcasts tell the
 * screens to redraw. Messages are read strictly in sequence, so a handler that stops early leaves
 * the rest unread.
 */
#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/Notices.h"
#include "data/S15_GAME_DEF.h"
#include "engine/base/Log.h"
#include "messages/Objects.h"
#include "messages/Windows.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/framework/UIController.h"
#include "ui/hud/UIInGame.h"
#include "ui/menu/companions/UISoulAnimalEquipEnhance.h"
#include "ui/menu/companions/UISoulAnimalEquipPanel.h"
#include "world/InGameManager.h"

using namespace engine;

// Pets and soul animals: those of all players show on them, the own ones also on the screens.

namespace {

// Places in mEquipInfo, and also the slot numbers that R_PET_ANIMAL_EXTRA_ADD_EXP receives.
constexpr int32_t Pet = S15_GAME_DEF::EQUIP_SLOT_00_PET, Animal = S15_GAME_DEF::EQUIP_SLOT_07_SOUL_ANIMAL;

/// The place of the player who has a companion in the slot; -1 when he is not there.
int32_t FindOwner(const Array<Ref<PlayerActor>>& players, ObjectId id, int32_t slot) {
    for (int32_t place = 0; place < players.Length(); ++place) {
        const Ref<PlayerActor>& player = players[place];
        // Both halves of the id have to fit, and the slot must hold something: an index of 0 means
        // no companion, and then the player counts as not found. Places without a valid player are
        // passed over.
        if (player && player->mValidState && player->ObjectIndex == id.index && player->UniqueNumber == id.unique &&
            player->AvatarInfo.mEquipInfo[slot].mIndex != 0)
            return place;
    }
    return -1;
}

void ShowOwnStats(const UICharacterPanel& window) {
    if (window.equipMentContents)
        window.equipMentContents->RefreshBottomStatUpdate();
}

// The model is rebuilt only when the experience calls for another one, so ordinary gains cost
// nothing. The place was found in PlayerActors but is used in the manager's Players, hence the
// check against that length.
void GrowPet(int32_t place, int32_t experience) {
    const Ref<InGameManager> play = InGameManager::Instance();
    if (play && place < play->Players.Length() && play->IsChangeMysticModel(place, experience))
        play->Players[place]->ResetForceEquipment(Pet);
}

/// A companion as it is now, with all that it wears. Missing when its owner is not there.
Ref<PlayerActor> TakeCompanion(const Array<Ref<PlayerActor>>& players, wire::WireReader& message, int32_t slot) {
    // The first value is passed over; the owner's id and then the companion follow it.
    message.Skip(4);
    const Ref<PlayerActor> player = Find(players, ReadId(message));
    // The item is not read for a missing owner, and the empty result tells the caller to leave the
    // models alone.
    if (!player)
        return {};
    const ITEM_FACTOR companion = ReadItem(message);
    // Place 0 can be read here because a player has been found, so the list is not empty. For the
    // own player the companion goes into both records, for others only into the actor's.
    if (player == players[0])
        OwnCharacter().mEquipInfo[slot].Assign(companion);
    player->AvatarInfo.mEquipInfo[slot].Assign(companion);
    return player;
}

/// The own animal carries its owner now, or no longer: then he can do other things.
void ShowSummoned() {
    BroadCastMessenger::Broadcast(BCMsgID::UI_TOGGLE_SPAWN_SOUL_ANIMAL);
    BroadCastMessenger::Broadcast(BCMsgID::UI_SOUL_ANIMAL_CHANGED_OK);
}

// Accepts an empty rider, so callers can pass on the result of TakeCompanion without a check of
// their own.
void ShowMountEquipment(const Ref<PlayerActor>& rider) {
    if (!rider)
        return;
    rider->LoadVehicle();
    rider->LoadVehicle_Saddle();
    rider->LoadVehicle_EquipImproveEffect();
}

} // namespace

// How they grow

void S02_NETWORK_OBJECT::R_OBJECT_PET_EXPERIENCE_INFO(wire::WireReader& message) {
    // The first number says what kind of object the message is about, and only players are
    // handled.
    if (message.Read<int32_t>() != ::InGameManager::PlayerSort)
        return;
    // The pet slot must be filled, so news about a pet already put away is ignored.
    const int32_t place = FindOwner(PlayerActors, ReadId(message), Pet);
    if (place != -1)
        GrowPet(place, message.Read<int32_t>());
}

void S02_NETWORK_OBJECT::R_OBJECT_ANIMAL_EXPERIENCE_INFO(wire::WireReader& message) {
    if (message.Read<int32_t>() != ::InGameManager::PlayerSort)
        return;
    const int32_t place = FindOwner(PlayerActors, ReadId(message), Animal);
    if (place == -1)
        return;
    // Three numbers in the order of the message. Separate declarators are evaluated from left to
    // right, which a list of call arguments would not promise.
    const auto improve = message.Read<int32_t>(), satiety = message.Read<int32_t>(),
               experience = message.Read<int32_t>();
    // Used for the actor's record and, for the own player, for the own one too, so the two cannot
    // drift apart. For an animal, mImproveSafeDate holds how well fed it is.
    const auto keep = [&](ITEM_FACTOR& animal) {
        animal.mImprove = improve;
        animal.mImproveSafeDate = satiety;
        animal.mExperience = experience;
    };
    keep(PlayerActors[place]->AvatarInfo.mEquipInfo[Animal]);
    // For other players the actor's record is enough; message and screens concern only the own
    // animal.
    if (place != 0)
        return;
    ITEM_FACTOR& own = OwnCharacter().mEquipInfo[Animal];
    // Compares the old value with the new one, so it has to stand before keep(own), which
    // overwrites the old. Going from 5 to 0 gives the message once; a further 0 after that finds 0
    // already stored and stays silent.
    if (own.mImproveSafeDate > 0 && satiety <= 0)
        Global().SHOW_MESSAGE_1(100613); // it leaves
    keep(own);
    BroadCastMessenger::Broadcast(BCMsgID::UI_REFRESH_ANIMALINFO);
}

void S02_NETWORK_OBJECT::R_PET_DOUBLE_TIME_INFO(wire::WireReader& message) {
    G_AVATAR_INFO& own = OwnCharacter();
    // The message counts the times from 1, the array from 0: a 2 fills mPetDoubleTime_2. Any
    // number outside 1 to 3 changes nothing.
    int32_t* const times[] = {&own.mPetDoubleTime, &own.mPetDoubleTime_2, &own.mPetDoubleTime_3};
    if (const auto which = message.Read<int32_t>(); which >= 1 && which <= 3)
        message(*times[which - 1]);
}

void S02_NETWORK_OBJECT::R_ANIMAL_DOUBLE_TIME_INFO(wire::WireReader& message) {
    G_AVATAR_INFO& own = OwnCharacter();
    // The same numbering as for the pet's times.
    int32_t* const times[] = {&own.mAnimalDoubleTime_1, &own.mAnimalDoubleTime_2, &own.mAnimalDoubleTime_3};
    if (const auto which = message.Read<int32_t>(); which >= 1 && which <= 3)
        message(*times[which - 1]);
}

void S02_NETWORK_OBJECT::R_PET_ANIMAL_EXTRA_ADD_EXP(wire::WireReader& message) {
    constexpr int32_t fed = 1;
    if (message.Read<int32_t>() != fed)
        return;
    G_AVATAR_INFO& own = OwnCharacter();
    // The order is slot, a value passed over, the silver left and the companion as it is after
    // feeding.
    const auto slot = message.Read<int32_t>();
    message.Skip(4);
    message(own.mInventorySilverMoney);
    const ITEM_FACTOR companion = ReadItem(message);
    // The item has been read by now, so a slot out of range loses only the companion; the silver
    // is kept and the screens are still told.
    if (slot >= 0 && slot < own.mEquipInfo.Length())
        own.mEquipInfo[slot].Assign(companion);
    BroadCastMessenger::Broadcast(BCMsgID::UI_CONSUME_PET_OR_ANIMAL_OK);
    // Only pets change their model with experience. Place 0 is the own player, whom this message
    // is always about.
    if (slot == Pet)
        GrowPet(0, companion.mExperience);
}

void S02_NETWORK_OBJECT::R_ANIMAL_EVO_OK(wire::WireReader& message) {
    constexpr int32_t evolved = -1, news = 78_notice;
    // Here -1 means success, unlike the 0 that R_ANIMAL_SUMMON_STATE_OK and R_ANIMAL_ITEM_EQUIP
    // wait for.
    if (message.Read<int32_t>() != evolved)
        return;
    const ITEM_FACTOR animal = ReadItem(message);
    // The own record is updated even while the player has no actor; the actor's follows if there
    // is one. Both come before the screens are refreshed.
    OwnCharacter().mEquipInfo[Animal].Assign(animal);
    if (const Ref<PlayerActor> own = ::InGameManager::OwnPlayer())
        own->AvatarInfo.mEquipInfo[Animal].Assign(animal);
    ShowEquipment();
    BroadCastMessenger::Broadcast(BCMsgID::UI_REFRESH_ANIMALINFO);
    Global().SHOW_BROADCAST_MESSAGE_POPUP(news);
}

// Eggs

void S02_NETWORK_OBJECT::R_EGG_INFO(wire::WireReader& message) {
    G_AVATAR_INFO& own = OwnCharacter();
    message(own.mEggInfoSize);
    // A slot outside the table leaves the eggs as they were, but the size read before it is kept
    // and the screens refresh all the same.
    if (const auto slot = message.Read<int32_t>(); slot >= 0 && slot < own.mEggInfo.Length(0)) {
        message(own.mEggInfo(slot, 0));
        message(own.mEggInfo(slot, 1));
    }
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_REFRESH_EGGINFO);
}

void S02_NETWORK_OBJECT::R_EGG_INFO_SIZE_OK(wire::WireReader& message) {
    if (message.Read<int32_t>() == 0)
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_OPEN_NEW_EGG_SLOT);
}

// Coming and going

void S02_NETWORK_OBJECT::R_OBJECT_ANIMAL_SUMMON_STATE(wire::WireReader& message) {
    enum State : int32_t { Dismissed, Follows, WarHorse };
    message.Skip(4);
    const Ref<PlayerActor> player = Find(PlayerActors, ReadId(message));
    // Read before the player is checked, and stored for others as well as for the own player.
    const auto state = message.Read<int32_t>();
    if (!player)
        return;
    // Has to come before CheckRidingAnimal below, which judges by this record whether the animal
    // is shown.
    player->AvatarInfo.mAnimalSummonState = state;
    if (player == PlayerActors[0]) {
        OwnCharacter().mAnimalSummonState = state;
        // A dismissal does not touch the war horse flag, so it keeps its last value; only the two
        // summoned states set it.
        if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && (state == Follows || state == WarHorse))
            hud->SetIsWarHorse(state == WarHorse);
        ShowSummoned(); // it may go by itself, also while the player reads
        BroadCastMessenger::Broadcast(BCMsgID::UI_EQUIPMENT_UPDATE);
        ShowBag();
    }
    // Applies to all players, the own one included, after his screens have been told.
    if (AVATAR_EXTENSIONS::CheckRidingAnimal(player->AvatarInfo))
        player->ConditionalSummonAnimal();
    else
        player->VanishAnimal();
}

// Only announces the success to the screens. The new state itself comes with
// R_OBJECT_ANIMAL_SUMMON_STATE.
void S02_NETWORK_OBJECT::R_ANIMAL_SUMMON_STATE_OK(wire::WireReader& message) {
    if (message.Read<int32_t>() != 0)
        return;
    if (::InGameManager::OwnPlayer())
        ShowSummoned();
}

// What they wear

void S02_NETWORK_OBJECT::R_ANIMAL_ITEM_EQUIP(wire::WireReader& message) {
    const Ref<UICharacterPanel> window = UICharacterPanel::Instance();
    // Anything but 0 is passed over without a word, as is a result that arrives while there is no
    // character panel.
    if (message.Read<int32_t>() != 0 || !window)
        return;
    if (window->AnimalEquipPanel)
        window->AnimalEquipPanel->OnEquipEnd(0);
    ShowOwnStats(*window);
}

void S02_NETWORK_OBJECT::R_ANIMAL_ITEM_REINFORCE(wire::WireReader& message) {
    const auto result = message.Read<int32_t>();
    const Ref<UICharacterPanel> window = UICharacterPanel::Instance();
    // Negative results are refusals and carry nothing more that is read, so money and equipment
    // stay as they are.
    if (result < 0) {
        if (window && window->AnimalEquipEnhance)
            window->AnimalEquipEnhance->OnEnhanceRefused();
        return;
    }
    const auto animal = message.Read<int32_t>(), equipment = message.Read<int32_t>();
    // The silver stands between the equipment and the enhanced value in the message, which is why
    // the reads are split around it.
    message(OwnCharacter().mInventorySilverMoney);
    const auto enhanced = message.Read<int32_t>();
    // The panel may have been closed meanwhile. The silver is stored and shown either way.
    if (window) {
        ShowOwnStats(*window);
        if (window->AnimalEquipEnhance)
            window->AnimalEquipEnhance->OnEnhanceResult(result, animal, equipment, enhanced);
    }
    ShowMoney();
}

void S02_NETWORK_OBJECT::R_OBJECT_ANIMAL_ITEM_EQUIP(wire::WireReader& message) {
    // TakeCompanion stores the animal with what it wears before the vehicle, saddle and effect are
    // loaded.
    ShowMountEquipment(TakeCompanion(PlayerActors, message, Animal));
}

void S02_NETWORK_OBJECT::R_OBJECT_ANIMAL_ITEM_REINFORCE(wire::WireReader& message) {
    ShowMountEquipment(TakeCompanion(PlayerActors, message, Animal));
}

/// The pet itself comes by other messages; when it is refused, none does.
void S02_NETWORK_OBJECT::R_PET_ITEM_EQUIP(wire::WireReader&) {
    BroadCastMessenger::Broadcast(BCMsgID::UI_PET_JEWEL, 0);
}

// A pet has no vehicle to load; its slot is rebuilt instead, and only when the owner is there.
void S02_NETWORK_OBJECT::R_OBJECT_PET_ITEM_EQUIP(wire::WireReader& message) {
    if (const Ref<PlayerActor> owner = TakeCompanion(PlayerActors, message, Pet))
        owner->ResetForceEquipment(Pet);
}
