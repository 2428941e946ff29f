#pragma once

#include "engine/Engine.h"

/// Where notices stand while this is shown. The scene has one; a window that would lie under them brings another, in
/// the strip that it leaves free.
class NoticePlace : public Component {
public:
    int32_t lines = 3;  // that fit here, one above the other
    bool small = false; // its window leaves the strip of a page behind it free, where no text of that page lies

    /// The one that was shown last; missing when there is none.
    static Ref<NoticePlace> Current();
    /// Whether a window lies over the play screen, and over what stands beside that.
    static bool InWindow();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
};
