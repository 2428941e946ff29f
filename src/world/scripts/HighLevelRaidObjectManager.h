#pragma once

#include "engine/Engine.h"

/// The gates of the highest tribes' raid, and the signs of its riddle.
class HighLevelRaidObjectManager : public Component {
public:
    static constexpr int Doors = 5, Sets = 3, Signs = 8;

    Array<Ref<ClipPlayer>> HLRaidDoorAnims{Doors};
    Array<Ref<SceneObject>> HighRaidMapGimmickObjs{Sets}; // the roots of the sets of signs
    Array<Ref<SceneObject>> HighRaid1MapGimmicks{Signs}, HighRaid2MapGimmicks{Signs}, HighRaid3MapGimmicks{Signs};

    static void Describe(Description& d);

private:
    void Created() override;
    void Shown() override;
    void Hidden() override;
    void OnServerOpenDoor(int32_t index);
    void OnServerHighRaidMapGimmicks(Array<int32_t> gimmicks);
    std::array<Array<Ref<SceneObject>>*, Sets> SignSets();
};
