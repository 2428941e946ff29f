#pragma once

#include "engine/Engine.h"

/// A name and a level.
class UIMapSignMemberItem : public Component {
public:
    void Set(const std::string& name, int32_t level);

    static void Describe(Description& d);

private:
    Ref<Label> LBName, LBLevel;
};
