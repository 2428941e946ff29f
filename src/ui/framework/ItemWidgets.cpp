/*
 * Fills sprites and labels from an item or its grade. Costumes go a way of their own: CostumeGrade
 * supplies their grade, and SetCostumeFrame puts their frame on after switching the sprite to the
 * screen atlas. LookOf turns a grade into the colour, the smoke and the word that the shop, smoke
 * and label functions share. Some functions also decide whether the widget shows and others leave
 * that to the caller, which matters when one replaces another.
 */
#include "ui/framework/ItemWidgets.h"

#include "core/Debug.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/draw/Atlas.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "records/ITEM_FACTOR.h"
#include "rules/Costumes.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/ItemKinds.h"
#include "rules/ItemLook.h"
#include "ui/framework/ScreenAtlas.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

namespace {

void SetCostumeFrame(const Ref<Sprite>& frame, int32_t grade) {
    if (!frame)
        return;
    // The sprite may still wear the atlas of another kind of item, so it is switched before the
    // frame's name is set.
    WearScreenAtlas(frame);
    frame->SetSprite(FrameName(grade));
}

} // namespace

Color UtilitySetting::GetShopItemGradeColor_New(int32_t itemIndex, const Ref<Sprite>& sp_smoke) {
    return GetShopItemGradeColor_ForCostume(GetItemGrade(itemIndex), sp_smoke);
}

Color UtilitySetting::GetShopItemGradeColor_ForCostume(int32_t grade, const Ref<Sprite>& sp_smoke) {
    const GradeLook& look = LookOf(grade);
    // The colour is set even where the smoke is then hidden, and is returned as well, so a caller
    // can use it without any smoke sprite.
    SET_SPRITE_COLOR(sp_smoke, look.slot);
    SET_ACTIVE_GAMEOBJECT(look.smokes, sp_smoke);
    return look.slot;
}

void UtilitySetting::ShowItemFace(const ITEM_FACTOR& item, const Ref<Sprite>& icon, const Ref<Sprite>& frame,
                                  const Ref<Label>& name, const Ref<Label>& amount) {
    SET_SPRITE(icon, ITEM_EXTENSIONS::Get_Atlas(item), ITEM_EXTENSIONS::Get_ItemSpriteName(item));
    SET_SPRITE(frame, ITEM_EXTENSIONS::Get_ItemGradeSpriteName(item));
    SET_LABEL(name, ITEM_EXTENSIONS::GetName(item), GetItemGradeColor(item.mIndex));
    // A count of 1250 is written 1,250; for 1 or less the label is emptied, so a reused slot does
    // not keep an old amount.
    SET_LABEL_FIXCOLOR(amount, item.mDuplication > 1 ? Format("{0:n0}", item.mDuplication) : "");
}

void UtilitySetting::ShowItemIcon(const Ref<Sprite>& icon, int32_t itemIndex) {
    // Item data is looked up for real items only. For 0 or less the icon keeps its old sprite, but
    // is hidden below.
    if (itemIndex > 0)
        SET_SPRITE(icon, Data().GetItemAtlas(itemIndex),
                   GET_ITEM_2DSPR_NAME(Data().GET_2D_DATA_NUMBERE_WITH_ITEM_DATA(itemIndex)));
    SET_ACTIVE_GAMEOBJECT(itemIndex > 0, icon);
}

void UtilitySetting::ShowGradeFrame(const Ref<Sprite>& frame, const ITEM_FACTOR& item) {
    if (ITEM_EXTENSIONS::Check_IsCostume(item))
        SetCostumeGradeBgSpr(frame, item);
    else
        SET_SPRITE(frame, ITEM_EXTENSIONS::Get_ItemGradeSpriteName(item));
    // The overload for an item does not touch visibility, unlike the one for a grade number, so it
    // is settled here for both branches.
    SET_ACTIVE_GAMEOBJECT(item.mIndex > 0, frame);
}

void UtilitySetting::SetActiveItemMarkIcon(const Ref<Sprite>& iconSprite, const ITEM_FACTOR& item) {
    // The costume test goes first: a costume gets the combined mark or none, and is not tested as
    // a cap.
    if (ITEM_EXTENSIONS::Check_IsCostume(item))
        SetActiveItemMarkIcon(iconSprite, IsCombineCostume(item), ITEM_MARK::COMBINED);
    else if (CHECK_IS_DECO1_ITEM(item.mIndex))
        SetActiveItemMarkIcon(iconSprite, IsChangedCapItem(item), ITEM_MARK::CAP_CHANGED);
    else
        SetActiveItemMarkIcon(iconSprite, false, ITEM_MARK::NONE);
}

void UtilitySetting::SetActiveItemMarkIcon(const Ref<Sprite>& iconSprite, bool isActive, ITEM_MARK itemMark) {
    // Indexed by ITEM_MARK, so the order must match: COMBINED is 1 and takes "UI_hap". A new mark
    // needs an entry here.
    static constexpr const char* marks[] = {"", "UI_hap", "UI_change"};
    if (!iconSprite)
        return Debug::Log("SetActiveItemMarkIcon gameobject is null!");
    if (const Ref<Atlas> texts = Data().GetTextAtlas())
        iconSprite->SetAtlas(texts);
    // The cast turns a negative mark into a huge number, so one comparison refuses both ends. The
    // sprite then keeps its name, but is still shown or hidden by isActive.
    if (size_t(itemMark) < std::size(marks))
        iconSprite->SetSprite(marks[size_t(itemMark)]);
    else
        Debug::LogFormat("no sprite.spriteName:{0}", int32_t(itemMark));
    iconSprite->Object().SetActive(isActive);
}

void UtilitySetting::SetCostumeGradeBgSpr(const Ref<Sprite>& spr, const ITEM_FACTOR& itemdata) {
    SetCostumeFrame(spr, CostumeGrade(itemdata));
}

void UtilitySetting::SetCostumeGradeBgSpr(const Ref<Sprite>& spr, int32_t costumeGrade) {
    // A negative grade goes to the frame as 4 directly; others pass through CostumeGrade first.
    SetCostumeFrame(spr, costumeGrade < 0 ? 4 : CostumeGrade(costumeGrade));
    SET_ACTIVE_GAMEOBJECT(true, spr);
}

void UtilitySetting::SetCostumeGradeLabel(const Ref<Label>& label, const ITEM_FACTOR& itemdata) {
    SET_LABEL_FIXCOLOR(label,
                       VDStringTable::Get(LookOf(CostumeGrade(itemdata)).word) + " " + VDStringTable::Get(100304));
    SET_ACTIVE_GAMEOBJECT(true, label);
}

void UtilitySetting::SetCostumeGradeSmokeBgColor(const Ref<Sprite>& spr, const ITEM_FACTOR& itemdata) {
    SET_SPRITE_COLOR(spr, LookOf(CostumeGrade(itemdata)).slot);
    SET_ACTIVE_GAMEOBJECT(true, spr);
}
