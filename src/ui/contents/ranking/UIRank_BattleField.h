#pragma once

#include "ui/contents/ranking/RankedCharacters.h"

/// The best on battle fields, as the server has last told them.
class UIRank_BattleField : public RankedCharacters {
public:
    Ref<Label> Lb_MyPoint;

    void Init() { Wrap(); }
    void ActivateUI();
    void Set_RankInfo(int32_t type) override; // the same for every tribe

    static void Describe(Description& d);

private:
    std::span<const RANK_AVATAR_INFO_FACTOR> Ranked() const override;
    void ShowCharacter(SceneObject& row, const RANK_AVATAR_INFO_FACTOR& entry, int32_t rank) override;
};
