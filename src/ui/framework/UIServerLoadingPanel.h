#pragma once

#include "engine/Engine.h"

/// The wait-for-server cover: a turning arrow over everything, which takes every touch.
class UIServerLoadingPanel : public Component {
public:
    Ref<Sprite> ArrowSpr;
    Ref<Label> LoadingLabel;
    float delayT = 0; // how long it has been shown, all times together

    void Initialize() { reset(); }
    void reset();
    void resetArrowRot();
    void setLoadingLabel(const std::string& message);
    void ActiveInitiateLoading(bool isActive);
    /// Its own switch, whatever its parents do.
    bool GetActiveLoading() const;

    static void Describe(Description& d);

private:
    void Shown() override;
    void Frame() override;
};
