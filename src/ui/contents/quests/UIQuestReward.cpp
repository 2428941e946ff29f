#include "ui/contents/quests/UIQuestReward.h"

#include "engine/base/Log.h"

void UIQuestReward::Initialize(int32_t, int32_t, int32_t) {
    NOT_BUILT();
}
