#pragma once

#include "engine/Engine.h"
#include "records/RANK_GUILD_INFO_FACTOR.h"

/// A guild that the own one could ask for an alliance, or has asked.
class UIAllianceSearchItem : public Component {
public:
    Ref<Sprite> ItemTribe, ItemSymbol;
    Ref<Label> ItemNameLabel, ItemMasterNameLabel, ItemRankLabell;
    Ref<Sprite> ItemRankIcon;
    Ref<Label> ItemMemberCountLebel;
    Array<Ref<SceneObject>> ButtonObjs; // to ask, and to take it back
    RANK_GUILD_INFO_FACTOR GuildInfo;
    int32_t Rank = 0;

    void Init(int32_t rank, const RANK_GUILD_INFO_FACTOR& info);
    void UpdateUI();
    void OnClickSearchItemAllianceAsk();
    void OnClickSearchItemAllianceCancel();

    static void Describe(Description& d);
};
