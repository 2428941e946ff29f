#include "ui/contents/quests/UIQuestInfo.h"

#include "engine/base/Log.h"

void UIQuestInfo::Initialize() {
    NOT_BUILT();
}

void UIQuestInfo::SetActiveVisible(bool) {
    NOT_BUILT();
}

void UIQuestInfo::SetActiveDetaileInfo(bool) {
    NOT_BUILT();
}

void UIQuestInfo::UpdateQuestInfoIconState() {
    NOT_BUILT();
}
