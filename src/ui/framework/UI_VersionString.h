#pragma once

#include "engine/Engine.h"

/// The line on the title screens that says which program this is.
class UI_VersionString : public Component {
public:
    Ref<Label> versionString;

    static void Describe(Description& d);

private:
    void Started() override;
};
