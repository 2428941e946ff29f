#pragma once

#include "engine/Engine.h"

class UIProduction;

/// A view of the production window.
class UIProductionBase : public Component {
public:
    Ref<UIProduction> m_productionParent;

    virtual void Initialize(const Ref<UIProduction>& production) { m_productionParent = production; }
};
