#pragma once

#include "engine/Engine.h"

/// The widgets of a guild in the former ranking, in layouts.
class UIRankingItem : public Component {
public:
    Ref<Label> LBRanking, LBGuildName, LBRankingPoint;
    Ref<Sprite> USGuildIcon;

    static void Describe(Description& d);
};
