#pragma once

#include "engine/scene/Component.h"

/// The battle field's circle, which hurts whoever stands outside.
class BarrierManager : public engine::Component {
public:
    static engine::Ref<BarrierManager> Instance();

    bool inBarrierUser = false; // the player that the camera follows stands outside

private:
    void Created() override;
};
