#pragma once

#include "data/DIALOG_INFO.h"
#include "engine/Engine.h"

/// What somebody says, with name and picture, one line after the other.
class UIPopUpCommonIconMsg : public Component {
public:
    Ref<Label> m_LbMessage, m_LblName;
    Ref<Sprite> m_SprIcon;
    Ref<Panel> m_PanelMain;
    Ref<ClipPlayer> m_animation; // lets it appear
    Ref<Tween> m_tweenAlpha;     // and vanish

    void SetMessage(const DIALOG_INFO& _msgData);
    /// Whether a line has yet to vanish.
    bool IsExcuteMsg() const { return m_bIsExcuteMsg; }
    const DIALOG_INFO& Line() const { return line; } // the last one

    static void Describe(Description& d);

private:
    void Hidden() override;
    Routine FadeOut(float _fTime);

    DIALOG_INFO line;
    bool m_bIsExcuteMsg = false;
    engine::RunningRoutine FadeOutCoroutine;
};
