#pragma once

#include "engine/Engine.h"

#include <vector>

/// Lets the still parts of a scene be drawn together, once the scene has begun.
class VDSBCombiner : public Component {
public:
    const std::vector<Ref<SceneObject>>& StaticObjList() const { return _StaticObjList; }
    /// Ignored unless it is marked as still.
    void AddStaticObj(const Ref<SceneObject>& go);

    static void Describe(Description& d);

private:
    void Started() override;
    Routine Combine();

    std::vector<Ref<SceneObject>> _StaticObjList;
};
