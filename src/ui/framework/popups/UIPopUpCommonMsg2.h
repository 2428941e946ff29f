#pragma once

#include "engine/Engine.h"

/// A banner that unrolls with one text after the other, each for 7 seconds.
class UIPopUpCommonMsg2 : public Component {
public:
    Ref<Panel> panel; // its own object's, unless set
    Ref<Label> LBMsg, LBMsg2;
    Ref<Sprite> USBG;
    float FadeoutValue = 0;                 // part of the template; banners do not fade
    Ref<Tween> TPScrollLeft, TPScrollRight; // lead the ends of the scroll outward
    Ref<Sprite> spbg_1, spgb_2;             // the halves between them
    Ref<Sprite> scroll_Left, scroll_Right;  // the ends themselves
    Vec3 Vec3_LeftStartPos{-6, 0, 0}, Vec3_RightStartPos{6, 0, 0};
    Vec3 Vec3_LeftEndPos{-264.4f, 0, 0}, Vec3_RightEndtPos{264.4f, 0, 0};

    /// A backslash with an n begins a new line.
    void SetMessage(const std::string& message);
    void InActiveObject();
    void Refresh_UIOption() {}
    /// Whether it shows a text.
    bool IsExcuteMsg() const { return isExcuteMsg; }

    static void Describe(Description& d);

private:
    void Created() override;
    void Shown() override;
    void Hidden() override;
    void RollUp();

    bool isExcuteMsg = false;
};
