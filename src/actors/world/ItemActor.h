#pragma once

#include "engine/Engine.h"
#include "engine/base/Keeper.h"

struct G_ACTION_INFO;
struct G_OBJECT_FOR_ITEM;

/// An item that lies in the zone.
class ItemActor : public Component {
    engine::Keeper kept; // of everything that is a reference below

public:
    ItemActor();
    static void Describe(Description& d);

    bool mValidState = false; // an item has this place
    int32_t ClientIndex = -1;
    int32_t ObjectIndex = -1, UniqueNumber = -1; // what the server calls it
    G_OBJECT_FOR_ITEM& ItemInfo;                 // as the server last told
    int32_t mPathTestValue = 0;                  // 1 once the search for the nearest item has given it up
    Ref<SceneObject> mObject;                    // the model, if it has one
    Ref<SceneObject> mEffect;                    // the glow on it that tells a better grade
    int32_t mGrade = 0;

    bool Initialize();
    void Set(int32_t tClientIndex, int32_t tObjectIndex, int32_t tUniqueNumber, const G_OBJECT_FOR_ITEM& item);
    void R_G_ACTION_INFO_OK(const G_ACTION_INFO& action);
    void Off();
    Vec3 GetCoord1() const;
    static float GetObjectRadius() { return 0.25f; }
    /// Whether the own character may take it.
    bool CHECK_PICK_POSSIBLE() const;

private:
    void LoadModel();
    void Glow();
    void PLAY_MOTION();
};
