#pragma once

#include <cstdint>

/// The scenes as S01_GLOBAL_OBJECT::mPRESENT_SCENE_NUMBER counts them.
enum SceneNumber : int32_t {
    TitleScene = 1, // the patch scene, too
    CreationScene = 4,
    CharacterScene = 5, // selection and its changes
    LoadingScene = 6,
    PlayScene = 7
};
