// The icons and buttons that follow the state of the world and the zone, and what they do.

#include "actors/companions/VehicleLook.h"
#include "actors/player/OwnCharacter.h"
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "core/ZoneMove.h"
#include "data/Contents.h"
#include "data/Items.h"
#include "data/PlacesAndPeople.h"
#include "data/S15_GAME_DEF.h"
#include "engine/device/Settings.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_WORLD_INFO.h"
#include "rules/BattleFields.h"
#include "rules/CastleSiege.h"
#include "rules/CurrentCharacter.h"
#include "rules/EquipmentSlots.h"
#include "rules/GuildRoles.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/RaidEntry.h"
#include "rules/RaidZones.h"
#include "rules/RidingAnimals.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UI_EVENT_MENU.h"
#include "ui/hud/UI_LEFT_MENU.h"
#include "ui/menu/hub/UIBottomQuick.h"
#include "world/InGameManager.h"
#include "world/camera/S12_CAMERA_OBJECT.h"

using namespace UtilitySetting;

namespace {

// Item numbers that count together as one stock for the warp button. RefreshButtonItemAmount tests
// against the same list, so a number added here is both counted and watched for changes.
constexpr int32_t ReturnScrolls[] = {1050, 1030, 1041};

// Null outside the play scene, so callers check the result before they use it.
Ref<S12_CAMERA_OBJECT> PlayCamera() {
    const Ref<InGameManager> play = InGameManager::Instance();
    return play ? play->MainCamObj : nullptr;
}

// Decided by the second entry of mKillPlayerPoint, from 1 upwards, and not by mOutlawState.
bool IsOutlaw() {
    return GET_CURRENT_AVATAR().mKillPlayerPoint[1] >= 1;
}

// The ridden animal

/// Nobody mounts while it fights, jumps, swims or is held.
bool IsTooBusyToMount(int32_t action) {
    // Both ends of a range belong to it: 52 and 60 refuse, while 50 and 51 lie between two ranges
    // and pass.
    constexpr struct { int32_t first, last; } Busy[] = {{32, 33}, {48, 49}, {52, 60}, {96, 99}, {107, 107}, {109, 112}};
    return std::ranges::any_of(Busy, [&](const auto& range) { return action >= range.first && action <= range.last; });
}

// Gives the number of the message that explains the refusal, or 0 when nothing stands in the way.
int32_t MountRefusal(const PlayerActor& own, bool rides) {
    constexpr int32_t JumpRiding = 106;
    const int32_t action = own.AvatarInfo.mG_ACTION_INFO.mIndex;
    const Vec3 place = own.Object().WorldPosition();
    // Getting off is refused only during these two actions. The busy ranges and the siege castle
    // matter only for getting on.
    if (rides)
        return action == PlayerAction::LockedRiding ? 11988_text : action == JumpRiding ? 100653_text : 0;
    if (IsTooBusyToMount(action))
        return 10718_text;
    return Check_InSiegeCastle(place.x, place.y, place.z) ? 10719_text : 0;
}

/// Why the animal neither comes nor goes now; 0 when it does.
int32_t SummonRefusal(const PlayerActor& own, const ITEM_FACTOR& animal, bool rides) {
    // An empty slot is ruled out first, since the later checks read the animal in it. Animals that
    // cannot be ridden skip the mounting rules and need only be fed.
    if (animal.mIndex == 0)
        return 100612_text;
    if (ITEM_EXTENSIONS::Get_AnimalHungryParameter(animal) <= 0)
        return 100613_text;
    return IsRidingAnimal(animal.mIndex) ? MountRefusal(own, rides) : 0;
}

} // namespace

void UIInGame::CheckBattleIcon() {
    icons.Check(Object());
}

void UIInGame::Check_Premium() {
    icons.CheckPremium();
}

void UIInGame::Check_SuperImproveEvent() {
    icons.CheckSuperImprove();
}

void UIInGame::OnClickLevelCombatIcon() {
    constexpr int32_t LivingOnly = 329;
    PlayPressSound();
    if (IsOutlaw())
        return Global().SHOW_MESSAGE_1(10717);
    if (Get_LevelCombatIndex() < 0)
        return;
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    // The life count matters only while this content is active; then a count below 1 refuses the
    // entry.
    if (Contents().GET_CONTENTS_ACTIVE_DATA(LivingOnly) && own && own->AvatarInfo.mLifeInfo[1] < 1)
        return Global().SHOW_MESSAGE_1(12555);
    if (!IsLevelBattleOpen())
        return Global().SHOW_MESSAGE_1(10275);
    Network().T_ZONE_1(ZoneMove::ToLevelBattle, 0, 0);
}

void UIInGame::OnclickRaidButton() {
    constexpr int32_t HighRaid = 2;
    PlayPressSound();
    const int32_t zone = GetZoneIndexRaidEnterDungeonIcon();
    int32_t refusal = GetRaidRefusal(zone);
    // The BrothersFortress zone has to pass a second check as well, made only if the first found
    // nothing, so the first refusal is the one shown.
    if (refusal == 0 && zone == SpecialZone::BrothersFortress)
        refusal = GetSharedRaidRefusal(HighRaid);
    if (refusal != 0)
        return Global().SHOW_MESSAGE_1(refusal);
    Network().T_ZONE_1(zone == SpecialZone::BrothersFortress ? ZoneMove::ToHighRaid : ZoneMove::Led, zone, 0);
}

// Buttons at the bottom

void UIInGame::IsShowWarpBtnActive() {
    constexpr int32_t Without[] = {
        SpecialZone::DragonPlain, SpecialZone::DragonShore, 42, 43, SpecialZone::VagabondTown, 198, 199};
    if (!BtnWarp)
        return;
    const S01_GLOBAL_OBJECT& global = Global();
    const int32_t zone = global.mZONE_NUMBER, count = Get_inventoryItemTotalAmount(ReturnScrolls);
    // The button shows only outside all these zones and with at least one scroll. Two scrolls of
    // 1050 and one of 1030 give the label 3, and the label is set even while the button is hidden.
    const bool isBarred = std::ranges::count(Without, zone) > 0 || global.CheckTribeWarZone() || IsRaidZone(zone) ||
                          Check_SiegeZone() || IsBattleFieldZone();
    SET_ACTIVE_GAMEOBJECT(!isBarred && count > 0, BtnWarp);
    SET_LABEL_FIXCOLOR(warpAmountLabel, std::to_string(count));
    if (bottomGrid)
        bottomGrid->Layout();
}

void UIInGame::RefreshButtonItemAmount(int32_t _nIndex) {
    constexpr int32_t Summoning[] = {62, 48}; // kinds of items
    // The two tests are independent: the first goes by the item's number, the second by its kind.
    // Other items leave the buttons as they are.
    if (std::ranges::count(ReturnScrolls, _nIndex) > 0)
        IsShowWarpBtnActive();
    if (std::ranges::count(Summoning, ItemTable().GET_TYPE_INFO_2_WITH_ITEM_DATA(_nIndex)) > 0)
        IsShowSummonBtn();
}

void UIInGame::OnClickSummonVehicle() {
    constexpr int32_t Dismiss = 0, Plain = 1, WarHorse = 2;
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    if (!own)
        return;
    PlayPressSound();
    const G_AVATAR_INFO& character = GET_CURRENT_AVATAR();
    const bool rides = character.mAnimalSummonState != 0;
    if (const int32_t refusal =
            SummonRefusal(*own, character.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_07_SOUL_ANIMAL], rides))
        return Global().SHOW_MESSAGE_1(refusal);
    // A summoned animal is sent away whatever the player prefers. Otherwise 2 needs both the
    // player's wish and the effect on the character; if either is missing, the animal comes as 1.
    const int32_t state = rides ? Dismiss : isWarHorse && HasWarHorseEffect(*own) ? WarHorse : Plain;
    // The lambda keeps its own copy of the state, so it does not depend on this call's locals when
    // it runs.
    OnceAtRest(100676_text, [state] { return Network().T_ANIMAL_SUMMON_STATE(state); });
}

void UIInGame::SetIsWarHorse(bool wanted) {
    // Settings are written only when the wish really changes.
    if (isWarHorse != wanted)
        engine::Settings().Set(WarHorseStateSave, int32_t(wanted));
    isWarHorse = wanted;
}

void UIInGame::refresh_SoulAnimal() {
    const ITEM_FACTOR animal = Get_VehicleModelITEM_FACTOR();
    // No animal counts as hungry too, so that the character's animal vanishes below in both cases.
    // The order of the test keeps the food value from being read for an empty item.
    const bool any = animal.mIndex != 0, isHungry = !any || ITEM_EXTENSIONS::Get_AnimalHungryParameter(animal) < 1;
    if (any)
        SET_SPRITE(soulAnimalSprite, ITEM_EXTENSIONS::Get_ItemSpriteName(animal));
    if (const Ref<PlayerActor> own = isHungry ? InGameManager::OwnPlayer() : nullptr)
        own->VanishAnimal();
    // With no animal only the empty sprite shows. With food 0 the animal and the hungry sprite
    // show together, with food 5 the animal alone.
    SET_ACTIVE_GAMEOBJECT(!any, soulAnimalEmpySprite);
    SET_ACTIVE_GAMEOBJECT(any, soulAnimalSprite);
    SET_ACTIVE_GAMEOBJECT(any && isHungry, soulAnimalHungrySprite);
    BroadCastMessenger::Broadcast(BCMsgID::UI_TOGGLE_SPAWN_SOUL_ANIMAL);
}

void UIInGame::Init_BottomQuick() {
    constexpr int32_t OfMaster = 1533, OfSubMaster[] = {1536, 1537};
    // The guild role is looked up only in a siege zone. A deputy must also belong to the attacking
    // guild to get items.
    const int32_t role = Check_SiegeZone() ? GET_CURRENT_AVATAR().mGuildMemberRole : 0;
    std::vector<int32_t> items;
    if (role == GuildMaster)
        items = {OfMaster};
    else if (role == GuildDeputy && Check_SiegeAttackGuild())
        items.assign(std::begin(OfSubMaster), std::end(OfSubMaster));
    for (int32_t i = 0; i < bottomQuicks.Length(); ++i) {
        const Ref<UIBottomQuick> button = bottomQuicks[i];
        // Buttons beyond the list are hidden. A deputy's two items fill the first two of four
        // buttons with 1536 and 1537, and the other two disappear.
        const bool isUsed = size_t(i) < items.size();
        if (button && isUsed)
            button->InitInfo(items[i]);
        SET_ACTIVE_GAMEOBJECT(isUsed, button);
    }
}

// The camera

void UIInGame::OnClickCamFixRotBtn() {
    const Ref<S12_CAMERA_OBJECT> camera = PlayCamera();
    if (!camera)
        return;
    PlayPressSound();
    camera->SetFixCameraMode();
    // Read back after the switch, so that the marker, the remembered view and the setting all
    // follow the camera's actual state.
    const bool fixed = camera->IsFixedRotateY();
    SET_ACTIVE_GAMEOBJECT(fixed, Obj_CameraFixOff);
    if (fixed)
        camera->RememberView();
    // Stored choices hang on this exact spelling of the key; another spelling would no longer find
    // them.
    engine::Settings().Set("CAM_FIX_ENALBE", int32_t(fixed));
}

void UIInGame::OnClickCamFixRotBtn2() {
    const Ref<S12_CAMERA_OBJECT> camera = PlayCamera();
    if (!camera)
        return;
    PlayPressSound();
    // Switches the same camera mode as OnClickCamFixRotBtn, but has its own marker and neither
    // remembers the view nor saves the choice.
    camera->SetFixCameraMode();
    SET_ACTIVE_GAMEOBJECT(camera->IsFixedRotateY(), Obj_CameraFixOff_2);
}

// Zones with a layout of their own

void UIInGame::CheckActiveMiniMap() {
    const int32_t zone = Global().mZONE_NUMBER;
    if (IsFieldRaidBossZone(zone))
        SET_ACTIVE_GAMEOBJECT(false, BtnWarp);
    // A field raid boss zone loses only its warp button; the rest is for zones of the tribes' war.
    if (!Global().CheckTribeWarZone())
        return;
    const Ref<S12_CAMERA_OBJECT> camera = PlayCamera();
    ActiveTopRightMenu(false);
    SET_ACTIVE_GAMEOBJECT(false, BtnWarp);
    SET_ACTIVE_GAMEOBJECT(true, Btn_CameraFix2);
    // The marker takes up the mode the camera already has. Without a camera it stays hidden.
    SET_ACTIVE_GAMEOBJECT(camera && camera->IsFixedRotateY(), Obj_CameraFixOff_2);
    SET_ACTIVE_GAMEOBJECT(false, LeftTopMenu);
    SET_ACTIVE_GAMEOBJECT(false, LeftEventMenu);
    SET_ACTIVE_GAMEOBJECT(true, Obj_LevelBattleMenu);
}

void UIInGame::CheckStartLevelBattle() {
    // Undoes what CheckActiveMiniMap showed, so it has to come after it; the other way round the
    // menu would be back.
    SET_ACTIVE_GAMEOBJECT(false, Obj_LevelBattleMenu);
    SET_ACTIVE_GAMEOBJECT(false, BtnWarp);
    SET_ACTIVE_GAMEOBJECT(true, TribeWarCharacterButton);
}

void UIInGame::ServerGMStateChanged() {
    if (const Ref<InGameManager> play = InGameManager::Instance())
        play->YJ_OnYoungJaVisibleChange();
}
