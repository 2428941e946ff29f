#pragma once

#include "engine/Engine.h"
#include "records/ITEM_FACTOR.h"

class VehicleActor;

/// Shows a soul animal in a window, as it stands in the world: a mount with its saddle and the glow of its equipment.
/// The layout says from which side, how large, and brings the light.
class AnimalCam : public Component {
public:
    struct CachedData {
        int32_t animalIndex = 0; // whose model is loaded; 0 for none
        bool isVehicle = false;  // it is ridden
        Ref<VehicleActor> actor; // missing for those that walk
        Ref<SceneObject> saddle;
        int32_t modelType = 0, animalLv = 0;
    };

    Vec3 ModelCenter{0, 0, -200}, ModelAngle{0};
    CachedData Cache;

    void Initialize() { SetActive(false, 0); }
    /// By its slot of the bag; -1 stands for the animal that is worn. One without a model stays hidden.
    void SetActive(bool isActive, int32_t slotIndex);
    void SetActive(bool isActive, const ITEM_FACTOR& item);

    // False when there is no model

    bool LoadModel(int32_t slotIndex);
    bool LoadModel(const ITEM_FACTOR& item);

    void PlayAnim() const;
    void PauseAnim() const;
    void ClearModel();

    static void Describe(Description& d);

private:
    void ShowLoaded(bool isLoaded);
    bool MakeModel(int32_t item);
    void Place(SceneObject& model, int32_t item) const;
    void SetSaddleModel(const ITEM_FACTOR& item, int32_t userTribe);
    void SetImproveEffect(const ITEM_FACTOR& item, int32_t userTribe) const;

    Ref<SceneObject> model;
    Ref<ClipPlayer> ModelAnim;
};
