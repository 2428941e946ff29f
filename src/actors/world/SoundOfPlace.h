#pragma once

#include "engine/Engine.h"

/// Lets a place be heard, such as a fire or a pond: the source beside it is as loud as the own character hears it
/// there.
class SoundOfPlace : public Component {
public:
    static void Describe(Description& d);

private:
    void Frame() override;
    float Loudness() const;

    float reach = 20; // from there on it is silent
    float volume = 1; // of who stands in it
};
