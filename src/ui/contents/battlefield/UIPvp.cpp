/*
 * Shows the banners of a duel: the count, the start, the result and the end. Each setter picks the
 * sprites of its banner by Layer and hides the rest. A result also arms Frame, which then moves on
 * by itself: the result gives way to the end banner after one delay, and Reset hides everything
 * after a second.
 */
#include "ui/contents/battlefield/UIPvp.h"

#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Clock.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "rules/Fights.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"

using namespace UtilitySetting;

DESCRIBE(UIPvp, Component, PvpSpr, CountSpr, localTextSpr);

Ref<UIPvp> UIPvp::Instance() {
    const Ref<UIInGame> hud = UIInGame::Instance();
    return hud ? hud->UIpvpInfo : nullptr;
}

void UIPvp::Initialize() {
    Reset();
    for (const Ref<Sprite>& word : localTextSpr)
        if (word)
            word->SetAtlas(Data().GetTextAtlas());
}

void UIPvp::Reset() {
    // Frame uses both delays up, so they have to be refilled before the next result.
    pvpEndDelayT = 3;
    pvpCompleteEndDelayT = 1;
    isActiveEndtPvp = false;
    ShowParts({});
    ShowCount(false, 0);
    Object().SetActive(false);
}

void UIPvp::ShowParts(std::initializer_list<Layer> shown) {
    // The smaller of the two numbers is the bound: a layout with fewer sprites is not overrun, and
    // sprites beyond the known layers are left alone.
    for (int32_t part = 0; part < std::min(PvpSpr.Length(), int32_t(LayerCount)); ++part)
        SET_ACTIVE_GAMEOBJECT(std::ranges::count(shown, Layer(part)) > 0, PvpSpr[part]);
}

void UIPvp::ShowCount(bool isActive, int32_t count) {
    // A count of 3 picks UI_IMG_COUNT3. The other sprites of the array only appear and vanish with
    // it.
    if (CountSpr.Length() > 0)
        SET_SPRITE(CountSpr[0], engine::Format("UI_IMG_COUNT{0}", count));
    for (const Ref<Sprite>& part : CountSpr)
        SET_ACTIVE_GAMEOBJECT(isActive, part);
}

void UIPvp::ShowGround(std::string_view sprite) {
    if (PvpSpr.Length() > Ground)
        SET_SPRITE(PvpSpr[Ground], sprite);
}

void UIPvp::SetActiveCount(bool isActive, int32_t count) {
    ShowParts({});
    ShowCount(isActive, count);
    Object().SetActive(isActive);
}

void UIPvp::SetActivateSTART(bool isActive) {
    Reset();
    ShowGround("UI_IMG_PVP_START_BG");
    ShowParts({Ground, Border, Start});
    Object().SetActive(isActive);
}

void UIPvp::SetActivateVICTORY(bool isActive) {
    ShowResult(isActive, Victory, {0, 54 / 255.f, 154 / 255.f});
}

void UIPvp::SetActivateLOSE(bool isActive) {
    ShowResult(isActive, Defeat, {143 / 255.f, 0, 0});
}

void UIPvp::ShowResult(bool isActive, Layer word, const Color& plate) {
    ShowCount(false, 0);
    ShowParts({Plate, Border, word});
    if (PvpSpr.Length() > Plate)
        SET_SPRITE_COLOR(PvpSpr[Plate], plate);
    isActiveEndtPvp = true;
    Object().SetActive(isActive);
}

void UIPvp::SetActivateEND(bool isActive) {
    ShowCount(false, 0);
    ShowGround("UI_IMG_PVP_END_BG");
    ShowParts({Ground, Border, End});
    // The partner is dropped here and not in Reset, which also runs when a duel starts.
    partner.reset();
    Object().SetActive(isActive);
}

void UIPvp::Frame() {
    if (!isActiveEndtPvp)
        return;
    const float time = engine::FrameTime() * GLOBAL_DELTA_T;
    pvpEndDelayT -= time;
    if (pvpEndDelayT > 0)
        return;
    // Held at 0, the first delay lets each later frame through to this point, so the end banner
    // stays while the second delay runs down from 1.
    pvpEndDelayT = 0;
    SetActivateEND(true);
    pvpCompleteEndDelayT -= time;
    if (pvpCompleteEndDelayT <= 0)
        Reset();
}
