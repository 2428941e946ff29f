#pragma once

#include "ui/framework/UIObj.h"

struct G_RANK_INFO;

/// The best characters and guilds.
class UIRank_New : public UIObj {
public:
    using UIObj::ActivateUI;
    void ActivateUI(const G_RANK_INFO& info);
};
