#pragma once

#include "ui/framework/popups/FadingNotice.h"

/// A line that shows one text after the other.
class UIPopUpCommonMsg3 : public FadingNotice {
public:
    // The colour changes nothing.
    void SetMessage(const std::string& message);
    void SetMessage(const std::string& message, const Color& colr);
    /// Whether a text has yet to fade.
    bool IsExcuteMsg() const { return isExcuteMsg; }

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;

    bool isExcuteMsg = false;
};
