#pragma once

#include "engine/Engine.h"

/// What is told of a tribe: its name and a few lines. Tribes count from 0; the fourth are the vagabonds.
class TribeInfo : public Component {
public:
    static constexpr int32_t Vagabond = 3, Tribes = 4;

    void Initialize();
    /// Other indexes change nothing.
    void SetSelectTribeInfo(int32_t currSelectTribeIndex);
    void SetActive(bool isActive);

    static std::string Name(int32_t tribe);
    /// The name in the tribe's colour.
    static void ShowName(const Ref<Label>& label, int32_t tribe);

    static void Describe(Description& d);

private:
    Ref<Label> TribeNameLabel;
    Array<Ref<Label>> TribeDescLabel; // at least five
    Array<Ref<SceneObject>> TribeUISpr;
    Ref<Sprite> TribeEffectBlurSpr;
};
