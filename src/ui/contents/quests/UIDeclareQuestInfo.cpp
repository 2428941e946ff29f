#include "ui/contents/quests/UIDeclareQuestInfo.h"

#include "engine/base/Log.h"

void UIDeclareQuestInfo::Initialize() {
    NOT_BUILT();
}

void UIDeclareQuestInfo::SetActiveVisible(bool) {
    NOT_BUILT();
}
