#pragma once

#include "engine/Engine.h"

#include <array>

/// The scene before the play scene: shows a picture and a tip while all characters' motions, and then the play
/// scene itself, are loaded.
class S10_LOADING_LOGIC : public Component {
public:
    /// The motions. Those whose names depend on a weapon or a mount, 102 to 108, are loaded when they are needed.
    static constexpr std::array<int32_t, 105> prevLoadAnimIndex = [] {
        std::array<int32_t, 105> motions{};
        for (int32_t i = 0; i < 105; ++i)
            motions[size_t(i)] = i < 101 ? i + 1 : i + 8;
        return motions;
    }();

    static void Describe(Description& d);

private:
    void Created() override;
    void Started() override;
    void setBG();
    void setDesc();

    Routine AsyncLoadScene(std::string tSceneName);
    Routine UncoverScreen();
    Routine LoadMotions();
    Routine LoadZone();

    Ref<Picture> Bg;
    Array<Ref<Texture>> BgTextures;
    Ref<Label> LoadingLabel;
    Ref<Picture> cover;
    Ref<ProgressBar> progress;
};
