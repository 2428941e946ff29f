#pragma once

#include "ui/framework/popups/FadingNotice.h"
#include "ui/framework/popups/NoticePlace.h"

/// The plain notice: a new text takes the place of the present one at once, then fades. Those of one moment, such as
/// the rewards of a quest, stand together: the first in a line of its own, the others below it.
class UIPopUpCommonMsg : public FadingNotice {
public:
    // The colour changes nothing.
    void SetMessage(const std::string& message);
    void SetMessage(const std::string& message, const Color& colr);
    void SetMessage(const std::string& message, const Color& colr, float yPosition);

    static void Describe(Description& d);

private:
    void Shown() override;
    void Frame() override;
    void ShowAt(const std::string& message, const Vec3& place);
    bool HasOneLine() const;
    void FitText();
    void DropWhatFindsNoRoom();
    std::string Together() const;
    void FitBand();

    Ref<NoticePlace> strip;         // for whose width it is laid out
    std::vector<std::string> texts; // that it shows
    double changed = 0;             // when the last of them came
};
