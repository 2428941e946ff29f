#include "ui/contents/quests/UIQuest.h"

#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"

DESCRIBE(UIQuest, UIObj);

void UIQuest::Initialize(int32_t depth) {
    setData(UtilitySetting::E_SCENE_TYPE::PLAY, Ref<SceneObject>(&Object()));
    UIObj::Initialize(depth);
}
