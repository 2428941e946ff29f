#pragma once

#include "engine/Engine.h"

#include <string>
#include <vector>

class UIMarketSearchFilter;

/// Chooses the goods to look for: a class, a second type in it, and one of its goods. The filter keeps the choice.
class UIMarketFilterItemType : public Component {
public:
    Ref<UIMarketSearchFilter> ownerFilter;
    // Each button has a tick, and carries its number in its name.
    Array<Ref<SceneObject>> classTabs, Obj_ClassCheck;
    Ref<Grid> gridClass;
    Array<Ref<SceneObject>> ArrObjSecondTypeItem, Obj_SkillWeaponCheck;
    Array<Ref<Label>> ArrLbSecondType;
    Ref<ScrollView> Scroll_SubClassType;
    Array<Ref<SceneObject>> Obj_ItemType, Obj_ItemTypeCheck;
    Array<Ref<Sprite>> Spr_ItemType;
    Array<Ref<Label>> Lab_ItemType;
    Ref<Label> Lb_itemType; // the whole choice in words

    void Init(const Ref<UIMarketSearchFilter>& owner);
    void OpenPopup();
    void Set_SubClassType();

    void Set_SecondType(const std::vector<std::string>& names);
    void Set_SecondType(const std::vector<int32_t>& texts) { Set_SecondType(LocaleCodeToString(texts)); }
    void Set_SprItemType(const std::vector<int32_t>& itemIndex);
    void Set_LabelItemType(const std::vector<std::string>& names);
    void Set_LabelItemType(const std::vector<int32_t>& texts) { Set_LabelItemType(LocaleCodeToString(texts)); }
    static std::vector<std::string> LocaleCodeToString(const std::vector<int32_t>& texts);

    void ActivateCheck_Class();
    void ActivateCheck_SubClass();
    void ActivateCheck_SkillWeapon();

    // Buttons

    void Onclick_ClassType(const Ref<SceneObject>& button);
    void Onclick_SkillWeapon(const Ref<SceneObject>& button); // the second type
    void Onclick_ItemType(const Ref<SceneObject>& button);
    void Onclick_Select() { OnClickClose(); }
    void OnClickClose();
    void OnClickSearch();

    static void Describe(Description& d);

private:
    void ShowGoods();
    void ShowChoice();
};
