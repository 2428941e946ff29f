#pragma once

#include "engine/Engine.h"

/// A notice that hides itself.
class MessageClear : public Component {
public:
    void SetLabel(const std::string& text);

    static void Describe(Description& d);

private:
    void Destroy();

    Ref<Label> lb;
};
