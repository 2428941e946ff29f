#include "ui/contents/ranking/UIRank_New.h"

#include "engine/base/Log.h"

void UIRank_New::ActivateUI(const G_RANK_INFO&) {
    NOT_BUILT();
}
