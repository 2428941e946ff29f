#pragma once

#include "engine/Engine.h"
#include "engine/ui/Widget.h"

namespace engine {
class Visual;
}

/// Lets an effect on a screen fade and be tinted as if it were a widget.
class UIEffectWidget : public Widget {
public:
    static void Describe(Description& d);

private:
    void Created() override;
    void LateFrame() override;
    void Fill(std::vector<engine::QuadVertex>&) override {} // the effect draws itself
    Ref<Texture> Wears() const override { return {}; }

    Ref<engine::Visual> mRenderer;
};
