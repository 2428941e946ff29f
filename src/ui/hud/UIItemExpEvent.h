#pragma once

#include "engine/Engine.h"

/// Tells of events that give more experience and items.
class UIItemExpEvent : public Component {
public:
    void SetEvent();
};
