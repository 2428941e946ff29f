#pragma once

#include "engine/Engine.h"

/// Chooses which channels show among all lines too.
class UIChatOption : public Component {
public:
    Array<Ref<Sprite>> Img_Checker;

    void SetChecker();
    /// The object's name contains the channel's number.
    void ClickOptionBtn(const Ref<SceneObject>& obj);

    static void Describe(Description& d);

private:
    void Shown() override { SetChecker(); }
};

/// The lowest digit in an object's name, below a limit; -1 when there is none.
int32_t DigitInName(const Ref<SceneObject>& object, int32_t limit);
