#pragma once

#include <cstdint>
#include <string>

/// Something said during a raid, shown with the speaker's picture.
struct DIALOG_INFO {
    int32_t mIndex = 0;
    int32_t mName = 0, mDescription = 0; // text ids
    std::string m2DData;                 // the picture's name
    int32_t mLifeTime = 0;               // seconds
    float mDelay = 0;                    // seconds before it shows
};
