/*
 * Shows one line of a dialogue with its speaker and picture, and fades it out when its time is up.
 * SetMessage fills the widgets and starts FadeOut; m_bIsExcuteMsg stays true until that routine
 * ends or Hidden cuts it short.
 */
#include "ui/framework/popups/UIPopUpCommonIconMsg.h"

#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/space/ClipPlayer.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/Tween.h"
#include "ui/framework/Widgets.h"

using namespace engine;

DESCRIBE(UIPopUpCommonIconMsg, Component, m_LbMessage, m_LblName, m_SprIcon, m_PanelMain, m_animation, m_tweenAlpha);

void UIPopUpCommonIconMsg::SetMessage(const DIALOG_INFO& _msgData) {
    line = _msgData;
    // A name number of 0 or less means no speaker, and hides the label.
    const std::string speaker = _msgData.mName > 0 ? VDStringTable::Get(_msgData.mName) : "";
    UtilitySetting::SET_LABEL_FIXCOLOR(m_LblName, speaker);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(!speaker.empty(), m_LblName);
    UtilitySetting::SET_LABEL_FIXCOLOR(m_LbMessage, VDStringTable::Get(_msgData.mDescription));
    UtilitySetting::SET_SPRITE(m_SprIcon, _msgData.m2DData);
    m_bIsExcuteMsg = true;
    // Hidden leaves the panel at 0.
    if (m_PanelMain)
        m_PanelMain->SetAlpha(1);
    if (m_animation)
        m_animation->Play();
    // Otherwise the countdown of the line before would end this one early.
    FadeOutCoroutine.Stop();
    FadeOutCoroutine = Run(FadeOut(float(_msgData.mLifeTime)));
    SetEnabled(true); // last: it comes switched off, and switching it off ends the line
}

Routine UIPopUpCommonIconMsg::FadeOut(float _fTime) {
    co_await Seconds(_fTime);
    if (m_tweenAlpha)
        m_tweenAlpha->PlayForward();
    // Leaves the fade a second: a life of 3 ends after 4.
    co_await Seconds(1);
    m_bIsExcuteMsg = false;
}

void UIPopUpCommonIconMsg::Hidden() {
    FadeOutCoroutine.Stop();
    m_bIsExcuteMsg = false;
    if (m_PanelMain)
        m_PanelMain->SetAlpha(0); // nothing would end the line when the screens come back
}
