#include "actors/player/PlayerActor.h"
#include "actors/world/HudObject.h"
#include "assets/AssetLoad.h"
#include "core/OptionData.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "rules/Fights.h"
#include "ui/framework/UIController.h"
#include "world/InGameManager.h"

using namespace engine;

namespace {

/// A template that is missing leaves its places empty.
Array<Ref<HudObject>> MakeTexts(int32_t places, const char* look) {
    Array<Ref<HudObject>> texts(places);
    const Ref<UIController> screens = UIController::Instance();
    for (Ref<HudObject>& text : texts) {
        const Ref<SceneObject> made = AssetLoad::CreateUIPrefabLoad(look);
        if (!made)
            continue;
        if (screens)
            made->Attach(screens->ActorHudRoot);
        text = made->Get<HudObject>();
        if (text)
            text->Initialize();
    }
    return texts;
}

/// Missing when all are in use.
Ref<HudObject> FreeText(const Array<Ref<HudObject>>& texts) {
    const auto free = std::ranges::find_if(texts, [](const Ref<HudObject>& text) { return text && !text->isActive; });
    return free != texts.end() ? *free : Ref<HudObject>();
}

/// So that numbers of one moment can all be read: three go up to the right, away from the drawer at the left, and the
/// next three begin above them.
Vec3 LaneOf(int32_t place) {
    constexpr Vec2 Next{66, 14};
    constexpr float NextThree = 44;
    return Vec3(Next * float(place % 3) + Vec2(0, NextThree * float(place / 3)), 0);
}

const Options& Chosen() {
    return OptionData::Instance().OptionSetting;
}

} // namespace

void InGameManager::loadBattleEffects() {
    BattleEffectHuds = MakeTexts(UtilitySetting::MAX_BATTLE_HUD_CNT, "BattleHUD");
}

void InGameManager::loadBattleHuds() {
    BattleDmgHuds = MakeTexts(2 * UtilitySetting::MAX_BATTLE_HUD_CNT, "BattleHUD_Damage");
}

void InGameManager::loadBattleHitHuds() {
    BattleHitHuds = MakeTexts(2 * UtilitySetting::MAX_BATTLE_HUD_CNT, "BattleHUD_Damage");
    for (const Ref<HudObject>& text : BattleHitHuds)
        if (text)
            text->Object().SetName("BattleHUD_Hit");
}

void InGameManager::loadBattleExpHuds() {
    BattleExpHuds = MakeTexts(UtilitySetting::MAX_BATTLE_HUD_CNT, "BattleHUD_Exp");
}

void InGameManager::SetBattleHudsObject(int32_t dmg, const Ref<SceneObject>& TartObject, int32_t type,
                                        int32_t isCritical) {
    if (!TartObject || !Chosen().GetEnableBattleHudEffect())
        return;
    const Array<Ref<HudObject>>& texts = type == 0 ? BattleDmgHuds : BattleHitHuds;
    const Ref<HudObject> text = FreeText(texts);
    if (!text)
        return;
    text->SetActiveHudAction(dmg, TartObject, type, isCritical);
    if (text->HudAnimation) // it grows with the number in tall pictures, and so do lanes that count from there
        text->HudAnimation->Object().SetPosition(LaneOf(int32_t(std::ranges::find(texts, text) - texts.begin())));
}

void InGameManager::SetBattleExpHudObject(int32_t exp) {
    if (exp == 0 || !Chosen().GetEnableBattleExpEffect())
        return;
    const Ref<HudObject> text = FreeText(BattleExpHuds);
    if (!text)
        return;
    constexpr float Line = 34; // they climb, so what comes later begins below
    const auto place = std::ranges::find(BattleExpHuds, text) - BattleExpHuds.begin();
    text->SetActiveHudExpAction(exp, OwnPlayer()->Object());
    text->Object().SetPosition(text->Object().Position() - Vec3(0, Line * float(place % 4), 0));
}

void InGameManager::SetBattleEffectHudObject(int32_t type, const Ref<SceneObject>& targetObject) {
    if (!Chosen().GetEnableBattleHudEffect())
        return;
    if (const Ref<HudObject> text = FreeText(BattleEffectHuds))
        text->SetActiveBattleEffectAction(type, targetObject);
}
