/*
 * Asks to move the character to the battle field on a click, once a chain of checks has found
 * nothing against it. The glow depends on the number of players: it starts from the stored count
 * and then follows broadcasts heard while the button is shown.
 */
#include "ui/contents/battlefield/UIBattleFieldEnterButton.h"

#include "actors/player/OwnCharacter.h"
#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/E_BATTLE_FIELD_STATE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/Tween.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_WORLD_INFO.h"
#include "rules/BattleFields.h"
#include "rules/CurrentCharacter.h"
#include "rules/RidingAnimals.h"
#include "ui/framework/Widgets.h"
#include "world/InGameManager.h"

using namespace UtilitySetting;

DESCRIBE(UIBattleFieldEnterButton, Component, effectObject, tweenAlpha, localizeSpr, localizeSprPartyMode,
         OnClickBattleFieldButton);

namespace {

const G_WORLD_INFO& World() {
    return Global().mG_WORLD_INFO;
}

// With a maximum of 50, 49 players leave room and 50 do not. A maximum of 0 or less never counts
// as full.
bool IsFull(int32_t players) {
    return World().mBattleRoyalMaxPerson > 0 && players >= World().mBattleRoyalMaxPerson;
}

/// Why the character cannot go there now; 0 when it can.
int32_t EntryRefusal(const G_OBJECT_FOR_AVATAR& own) {
    // The first reason found wins, so a character who is both in a party and riding is told 12413
    // and not 12358.
    if (own.mLifeInfo[1] < 1)
        return 10184_text;
    if (!EntryBattleFieldMinLevel())
        return 10022_text;
    if (GET_CURRENT_AVATAR().mKillPlayerPoint[1] >= 1)
        return 10717_text;
    if (!own.mPartyName.empty())
        return 12413_text;
    if (IsHeldInPlace())
        return 10712_text;
    if (IsRidingAnimal())
        return 12358_text;
    // A maximum of 0 refuses here, although IsFull then reports room, so the glow alone doesn't
    // promise entry.
    return World().mBattleRoyalNowPerson < World().mBattleRoyalMaxPerson ? 0 : 12364_text;
}

} // namespace

void UIBattleFieldEnterButton::Created() {
    for (const Ref<Sprite>& words : {localizeSpr, localizeSprPartyMode})
        if (words)
            words->SetAtlas(Data().GetTextAtlas());
    UpdateTweenOption(World().mBattleRoyalNowPerson);
}

void UIBattleFieldEnterButton::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_BATTLE_ROYAL_USER_COUNT, this,
                                    &UIBattleFieldEnterButton::UpdateTweenOption);
    // The party words need both the content switch and a battle type other than 0. They are chosen
    // on showing, so a later change of type appears the next time.
    SET_ACTIVE_GAMEOBJECT(Contents().OpenBattleFieldPartyMode && World().mBattleRoyalType != 0, localizeSprPartyMode);
}

void UIBattleFieldEnterButton::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

/// It pulses slowly until it is full.
void UIBattleFieldEnterButton::UpdateTweenOption(int32_t userCount) {
    const bool full = IsFull(userCount);
    SET_ACTIVE_GAMEOBJECT(!full, effectObject);
    if (tweenAlpha && !full)
        tweenAlpha->duration = 3;
}

void UIBattleFieldEnterButton::OnClickBattleFieldButton() {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    if (!own)
        return;
    if (const int32_t refusal = EntryRefusal(own->AvatarInfo))
        return Global().SHOW_MESSAGE_1(refusal);
    // In any other state the click ends here without a message.
    if (GetBattleFieldState() == E_BATTLE_FIELD_STATE::ENTER_POSSIBLE)
        MoveZoneBattleField();
}
