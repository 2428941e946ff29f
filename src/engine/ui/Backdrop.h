#pragma once

#include "engine/scene/Component.h"

namespace engine {

class Widget;

/// Keeps the widget on its object as large as the whole picture, whatever the window's shape. The widget's own
/// proportions stay, so that some of it may lie outside.
class Backdrop : public Component {
public:
    static void Describe(Description&) {}

private:
    void Started() override;
    void Frame() override;

    Ref<Widget> widget;
    float proportion = 1;
};

} // namespace engine
