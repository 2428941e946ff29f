#pragma once

#include "engine/Engine.h"

/// Writes a text of the string table into the label on the same object, or into the input as its hint: for captions
/// that no code fills.
class LabelText : public Component {
public:
    int32_t id = 0;

    static void Describe(Description& d);

private:
    void Created() override;
};
