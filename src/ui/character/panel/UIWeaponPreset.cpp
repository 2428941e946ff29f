/*
 * Marks the character's current way of fighting and shows the worn weapon at its place. The
 * default icons depend on the tribe and are set once in initialize, while SelectWeaponPresetData
 * can be called again after a change and reads everything from the avatar record, not from its
 * argument.
 */
#include "ui/character/panel/UIWeaponPreset.h"

#include "data/S15_GAME_DEF.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/Tabs.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIWeaponPreset, Component, CheckMarkSpr, WeaponSpr, SelectWeaponSpr, defaultWeaponSpr, OnClickWeaponPreset_1,
         OnClickWeaponPreset_2, OnClickWeaponPreset_3);

namespace {} // namespace

void UIWeaponPreset::initialize() {
    setDefaultWeaponSprSet();
    SelectWeaponPresetData(0);
}

void UIWeaponPreset::SelectWeaponPresetData(int32_t) {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    // mWeapon counts from 1, so 2 gives index 1. Both 0 and an empty WeaponSpr give -1, which
    // matches no place.
    const int32_t chosen = WeaponSpr.Length() > 0 ? own.mWeapon - 1 : -1;
    const int32_t weapon = own.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_05_WEAPON].mIndex;
    for (int32_t i = 0; i < WeaponSpr.Length(); ++i)
        ShowItemIcon(WeaponSpr[i], i == chosen ? weapon : 0);
    ShowOnly(CheckMarkSpr, chosen);
    ShowOnly(SelectWeaponSpr, chosen);
}

void UIWeaponPreset::setDefaultWeaponSprSet() {
    static constexpr const char* icons[3][3] = {
        {"UI_ICON_WEAPON_JUNGPA_GUM", "UI_ICON_WEAPON_JUNGPA_DO", "UI_ICON_WEAPON_JUNGPA_KWON"},
        {"UI_ICON_WEAPON_SAPA_SSANGKEUK", "UI_ICON_WEAPON_SAPA_TAEDO", "UI_ICON_WEAPON_SAPA_BEEPA"},
        {"UI_ICON_WEAPON_MAGYO_BAKDO", "UI_ICON_WEAPON_MAGYO_JANGCHANG", "UI_ICON_WEAPON_MAGYO_GUMKANGJU"}};
    const int32_t tribe = GET_CURRENT_AVATAR().mTribe[0];
    // Tribes 2 and 3 use rows 1 and 2; any other value falls back to row 0, so the index stays
    // within the table.
    const auto& own = icons[tribe == 2 || tribe == 3 ? tribe - 1 : 0];
    for (int32_t i = 0; i < std::min(defaultWeaponSpr.Length(), 3); ++i)
        SET_SPRITE(defaultWeaponSpr[i], own[i]);
}
