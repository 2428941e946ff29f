/*
 * Shows one party member as an icon and his name while a finger is on it. A tap hands the name to
 * the in-game screen, but only if the icon says he can be watched and the effect of being watched
 * is off.
 */
#include "ui/contents/battlefield/UIBattleFieldPartySlot.h"

#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextLayout.h"
#include "ui/contents/battlefield/UIBattleFieldIngame.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIBattleFieldPartySlot, Component, partyIcon, userNameObj, userNameLabel, watchEffect, PressIcon, ReleaseIcon,
         ClickIcon);

namespace {

constexpr const char* Watchable = "UI_IMG_BATTLE_GO_WITH_CAMERA";
// E_ICON_TYPE values index this table, so the order of both must change together.
constexpr const char* Icons[] = {"UI_IMG_BATTLE_GO_WITH_LIVE", "UI_IMG_BATTLE_GO_WITH_DIE", Watchable};

} // namespace

void UIBattleFieldPartySlot::SetSlot(const std::string& name, int32_t iconType) {
    userName = name;
    const bool known = iconType >= 0 && iconType < int32_t(std::size(Icons));
    // A type outside the table, such as 3, gets an empty sprite name.
    SET_SPRITE(partyIcon, known ? Icons[iconType] : "");
}

void UIBattleFieldPartySlot::ActiveWatchEffect(bool isActive) {
    SET_ACTIVE_GAMEOBJECT(isActive, watchEffect);
}

void UIBattleFieldPartySlot::PressIcon() {
    SET_LABEL_FIXCOLOR(userNameLabel, engine::AsWritten(userName));
    SET_ACTIVE_GAMEOBJECT(true, userNameObj);
}

void UIBattleFieldPartySlot::ReleaseIcon() {
    SET_ACTIVE_GAMEOBJECT(false, userNameObj);
}

void UIBattleFieldPartySlot::ClickIcon() {
    const Ref<UIBattleFieldIngame> screen = Object().GetAbove<UIBattleFieldIngame>();
    const bool isWatched = watchEffect && watchEffect->Active();
    // The icon type is not stored, so the sprite's name is what tells whether he can be watched.
    if (screen && !isWatched && partyIcon && partyIcon->SpriteName() == Watchable)
        screen->AskToWatch(userName);
}
