#pragma once

#include "engine/scene/Component.h"

struct G_ACTION_INFO;

/// Something that was shot, on its way.
class BulletObject : public engine::Component {
public:
    static void Describe(engine::Description& d);

    bool mValidState = false; // it flies, or its end still shows

    bool Initialize();
    void Set(int32_t tMasterClientIndex, int32_t tMasterObjectSort, int32_t tMasterObjectServerIndex,
             int32_t tMasterObjectUniqueNumber, const G_ACTION_INFO& tG_ACTION_INFO);
    void Logic(float tTime);
    void Off();
};
