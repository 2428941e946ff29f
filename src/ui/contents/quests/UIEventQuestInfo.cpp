#include "ui/contents/quests/UIEventQuestInfo.h"

#include "engine/base/Log.h"

void UIEventQuestInfo::UpdateEventInfo(int32_t, int32_t, int32_t, int32_t) {
    NOT_BUILT();
}
