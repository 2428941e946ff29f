#pragma once

#include "engine/scene/Component.h"

namespace engine {

/// Enlarges the widget on its object where the picture is taller than the design, which leaves everything
/// small there: until the widget fills the width, on tablets a part of it, at most as far as the picture grew.
class WindowScale : public Component {
public:
    /// Happens by itself while the object runs; whoever measures it earlier asks for it.
    void Fit();

private:
    void Created() override { Fit(); }
    void Frame() override { Fit(); }
};

} // namespace engine
