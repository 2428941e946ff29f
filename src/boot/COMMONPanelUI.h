#pragma once

#include "ui/framework/UIObj.h"

/// What lies over the title's screens: the cover that fades away when they change, and a line for messages. Until the
/// cover has gone, it takes all touches, so that a double tap does not press what comes next.
class COMMONPanelUI : public UIObj {
public:
    void Initialize(int32_t depth) override;

    void SetLabelText(const std::string& text, const Color& color);
    /// In red on the present scene's line, if it has one.
    static void ShowError(const std::string& text);
    static void ShowError(int32_t text);
    /// The step has changed: the messages of the last one go, too.
    void FADE_OUT();

    static void Describe(Description& d);

private:
    void Frame() override;
    void Show(const std::string& text, const Color& color);
    void Cover(float alpha);

    Ref<Picture> CoverTex;
    Ref<Label> ExceptionLabel;
    float labelLimitShowTime = 1;
    float deltaTime = 0; // that the line has shown something
    bool isNew = false;  // since the last frame
};
