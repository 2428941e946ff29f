#pragma once

#include "ui/contents/ranking/RankedCharacters.h"

class UIRank_New;

/// The strongest characters of all tribes, or of one.
class UIRank_Player : public RankedCharacters {
public:
    Ref<UIRank_New> owner;
    Array<RANK_AVATAR_INFO_FACTOR> rank_info; // of the chosen tribe
    Ref<Label> Lb_MyPower;

    UIRank_Player();
    ~UIRank_Player() override;

    void Init(const Ref<UIRank_New>& owner);
    void ActivateUI();
    void Set_RankInfo(int32_t type) override;

    static void Describe(Description& d);

private:
    std::span<const RANK_AVATAR_INFO_FACTOR> Ranked() const override;
    void ShowCharacter(SceneObject& row, const RANK_AVATAR_INFO_FACTOR& entry, int32_t rank) override;
};
