/*
 * Puts up lines one at a time, driven by the lines themselves. Created shows the entry at index 0
 * in place; when a line begins to rise it broadcasts, and EnhanceCreate steps index and slides in
 * the next from below. The listener is held from Shown to Hidden, so a hidden list does not go on.
 */
#include "ui/character/stats/UIEnhanceStatMsg.h"

#include "assets/AssetLoad.h"
#include "core/BroadCastMessenger.h"
#include "core/S00_APP_DEF.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Input.h"
#include "ui/character/stats/UIEnhanceMsg.h"

using namespace engine;

DESCRIBE(UIEnhanceStatMsg, Component, grid, index);

void UIEnhanceStatMsg::Created() {
    CoSetStatList();
}

void UIEnhanceStatMsg::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_Enhance_Create, this, &UIEnhanceStatMsg::EnhanceCreate);
}

void UIEnhanceStatMsg::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIEnhanceStatMsg::Frame() {
    if (KeyPressed("l"))
        CoSetStatList();
}

void UIEnhanceStatMsg::CoSetStatList() {
    ShowLine({0, 0, 0}, {0, 85, 0}, false);
}

void UIEnhanceStatMsg::EnhanceCreate() {
    // Stopping before the step keeps index on the last entry: with four entries it ends at 3, and
    // ShowLine can still show that one again.
    if (index + 1 >= int32_t(ListStr.size()))
        return;
    ++index;
    ShowLine({0, -90, 0}, {0, 0, 0}, true);
}

void UIEnhanceStatMsg::ShowLine(const Vec3& from, const Vec3& to, bool slides) {
    constexpr int32_t rise = 100;
    const char* name = S00_APP_DEF::ASSET_BUNDLE_MODE ? "EnhanceMsg" : "UIPopUp/EnhanceMsg";
    const Ref<SceneObject> made = index < int32_t(ListStr.size()) ? AssetLoad::CreateUIPrefabLoad(name) : nullptr;
    const Ref<UIEnhanceMsg> line = made ? made->Get<UIEnhanceMsg>() : nullptr;
    if (!line)
        return;
    made->Attach(Object());
    made->SetPosition(from);
    made->SetAngles(Vec3(0));
    made->SetScale(Vec3(1));
    if (line->TweenP) {
        line->TweenP->from = from;
        line->TweenP->to = to;
        if (slides)
            line->TweenP->PlayForward();
    }
    // Entry {3000, 300} becomes SetMsg(3000, 200, 300), so the line tells a rise of 100.
    const StatMsg& entry = ListStr[size_t(index)];
    line->SetMsg(entry.Stat, entry.ChangeStat - rise, entry.ChangeStat);
}

void UIEnhanceStatMsg::GridRePosition() {
    if (grid)
        grid->LayoutSoon();
}
