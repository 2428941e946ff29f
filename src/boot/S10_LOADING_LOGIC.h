#pragma once

#include "engine/Engine.h"

/// The scene before the play scene: shows a picture and a tip while all characters' motions, and then the play
/// scene itself, are loaded.
class S10_LOADING_LOGIC : public Component {
public:
    static void Describe(Description& d);

private:
    void Created() override;
    void Started() override;
    void setBG();
    void setDesc();

    Routine AsyncLoadScene(std::string tSceneName);
    Routine UncoverScreen();
    Routine LoadMotions();

    Ref<Picture> Bg;
    Array<Ref<Texture>> BgTextures;
    Ref<Label> LoadingLabel;
    Ref<Picture> cover;
    Ref<ProgressBar> progress;
};
