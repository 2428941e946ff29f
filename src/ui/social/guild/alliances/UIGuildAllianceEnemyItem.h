#pragma once

#include "engine/Engine.h"

struct G_GUILD_INFO;

/// A guild that the ally is at war with, and how the war stands.
class UIGuildAllianceEnemyItem : public Component {
public:
    Ref<Sprite> TribeIcon, GuildSymbolIcon;
    Ref<Label> GuildNameLabel, KillLabel, DeathLabel;

    /// The index is the war's row among the points.
    void SetInfo(int32_t index, const Array<int32_t>& warPoint, const G_GUILD_INFO& info);

    static void Describe(Description& d);
};
