/*
 * A component that plays one clip when shown and answers through IsPlay whether it is still
 * running.
 */
#pragma once

#include "engine/Engine.h"

class UIProduction;

/// Half of the suspense: plays while the server works.
class UIProductionProgress : public Component {
public:
    Ref<UIProduction> m_uiProduction;

    void Initialize(const Ref<UIProduction>& uiProduction) { m_uiProduction = uiProduction; }
    bool IsPlay() const { return m_bIsPlay; }

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    Routine Play();

    // True from Shown until the clip has run through or the object is hidden.
    bool m_bIsPlay = false;
};
