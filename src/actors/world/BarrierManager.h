#pragma once

#include "engine/Engine.h"

/// The battle field's circle, which hurts whoever stands outside.
class BarrierManager : public Component {
public:
    void Init();
    static Ref<BarrierManager> Instance();

    bool inBarrierUser = false; // the player that the camera follows stands outside

private:
    void Created() override;
};
