#pragma once

#include "engine/Engine.h"

/// Tells about the target.
class UIInGameActorInfo : public Component {
public:
    void reset();
    void SetUpdate_ActorNameInfo(const std::string& name, const Color& color, const Color& outline);
};
