/*
 * Common base for views of a result; it keeps the window and leaves Reset empty for derived
 * classes.
 */
#pragma once

#include "engine/Engine.h"

class UIProduction;

/// Shows what was produced.
class UIProductionResultBase : public Component {
public:
    Ref<UIProduction> m_uiProduction;

    virtual void Initialize(const Ref<UIProduction>& uiProduction) { m_uiProduction = uiProduction; }
    virtual void Reset() {}
};
