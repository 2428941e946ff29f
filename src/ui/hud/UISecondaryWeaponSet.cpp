/*
 * Shows the weapon in hand on a button and, on a click, asks the server to exchange it for the
 * other one. The click itself changes neither the record nor the icon. Once the current avatar's
 * record holds the new weapon, Reset has to be called, which renews the skill buttons and then the
 * icon.
 */
#include "ui/hud/UISecondaryWeaponSet.h"

#include "actors/player/OwnCharacter.h"
#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Items.h"
#include "data/S15_GAME_DEF.h"
#include "engine/draw/Atlas.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/BattleFields.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/ItemKinds.h"
#include "rules/ItemLook.h"
#include "rules/Wearing.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInGameSkill.h"
#include "world/InGameManager.h"

using namespace UtilitySetting;

DESCRIBE(UISecondaryWeaponSet, Component, itemIconSpr, weaponAtlas, OnClickSecondaryWeaponSet);

namespace {

/// In a battle field all weapons of a kind look the same.
int32_t ShownWeapon() {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    if (!IsBattleFieldZone())
        return own.mWeaponInfo.mIndex;
    // The first two weapon types swap their icons between the tribes: type 1 gives 11 for Sapa and
    // 12 for the others, type 2 the reverse. Whatever remains gives 13.
    const bool second = own.mTribe[0] == S15_GAME_DEF::Sapa;
    switch (GET_WEAPON_TYPE(own.mWeaponInfo.mIndex)) {
    case 1:
        return second ? 11 : 12;
    case 2:
        return second ? 12 : 11;
    default:
        return 13;
    }
}

} // namespace

void UISecondaryWeaponSet::UpdateSlot() {
    // With no weapon in hand the icon is hidden, whatever ShownWeapon picked for it.
    setItemIconSpr(GET_CURRENT_AVATAR().mWeaponInfo.mIndex > 0);
}

void UISecondaryWeaponSet::setItemIconSpr(bool isActive) {
    SET_SPRITE(itemIconSpr, weaponAtlas, ItemIcon(ShownWeapon()));
    SET_ACTIVE_GAMEOBJECT(isActive, itemIconSpr);
}

void UISecondaryWeaponSet::Reset() {
    if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && hud->UISkillBtns)
        hud->UISkillBtns->Reset();
    UpdateSlot();
}

void UISecondaryWeaponSet::OnClickSecondaryWeaponSet() {
    constexpr int32_t OtherWeapon = 300; // its place among those of the bag
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    const int32_t weapon = own.mWeaponInfo.mIndex;
    // The first two refusals tell the player why; a character that is missing or not in a valid
    // state ends the click silently.
    if (weapon <= 0)
        return Global().SHOW_MESSAGE_2(10742, Colours::Red);
    if (IsLevelTooLow(weapon))
        return Global().SHOW_MESSAGE_2(100389, Colours::Red);
    const Ref<PlayerActor> player = InGameManager::OwnPlayer();
    if (!player || !player->mValidState)
        return;
    // The request captures nothing, so it does not depend on the locals of this click whenever it
    // runs.
    OnceAtRest(100568_text,
               [] { return Network().T_EQUIP_TO_INVENTORY(S15_GAME_DEF::EQUIP_SLOT_05_WEAPON, OtherWeapon); });
}
