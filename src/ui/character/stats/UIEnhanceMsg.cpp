/*
 * SetMsg writes the line and starts a chain of timed calls: MovePosition after the slide and the
 * stay, then Destroy after the fade. The call for the next line goes out from MovePosition, so
 * lines follow one another without a shared timer.
 */
#include "ui/character/stats/UIEnhanceMsg.h"

#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "ui/framework/Widgets.h"

using namespace engine;

DESCRIBE(UIEnhanceMsg, Component, LbText, USBG, TweenA, TweenP);

void UIEnhanceMsg::SetMsg(int32_t value, int32_t prevalue, int32_t afftervalue) {
    constexpr float stay = 0.7f;
    // A change from 100 to 200 picks 10530 and shows 100 as the amount. The amount goes in without
    // a sign, so the text must tell the direction.
    const int32_t text = afftervalue < prevalue ? 10529_text : afftervalue > prevalue ? 10530_text : 10531_text;
    UtilitySetting::SET_LABEL_FIXCOLOR(LbText, VDStringTable::Get(text, value, std::abs(prevalue - afftervalue)));
    CallLater(&UIEnhanceMsg::MovePosition, (TweenP ? TweenP->duration : 0) + stay);
}

void UIEnhanceMsg::MovePosition() {
    const float fading = TweenA.Length() > 0 && TweenA[0] ? TweenA[0]->duration : 0;
    CallLater(&UIEnhanceMsg::Destroy, fading);
    if (Object().WorldPosition().y < 0) { // below the middle it makes no room for others
        if (TweenP)
            TweenP->PlayForward();
        return;
    }
    BroadCastMessenger::Broadcast(BCMsgID::UI_Enhance_Create);
    if (TweenP) {
        TweenP->from = {0, 0, 0};
        TweenP->to = {0, 85, 0};
        TweenP->Reset();
        TweenP->PlayForward();
    }
    for (const Ref<TweenAlpha>& fade : TweenA)
        if (fade)
            fade->PlayForward();
}

void UIEnhanceMsg::Destroy() {
    engine::Destroy(Object());
}
