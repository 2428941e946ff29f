#pragma once

#include "ui/framework/popups/FadingNotice.h"

/// The plain notice: a new text takes the place of the present one at once, then fades.
class UIPopUpCommonMsg : public FadingNotice {
public:
    // The colour changes nothing.
    void SetMessage(const std::string& message);
    void SetMessage(const std::string& message, const Color& colr);
    void SetMessage(const std::string& message, const Color& colr, float yPosition);

    static void Describe(Description& d);

private:
    void Shown() override;
    void ShowAt(const std::string& message, const Vec3& place);
};
