#pragma once

#include "ui/contents/ranking/RankList.h"

class UIRank_New;
struct G_RANK_INFO;
struct RANK_GUILD_INFO_FACTOR;

/// The best guilds of all tribes, or of one.
class UIRank_Guild : public RankList {
public:
    Ref<UIRank_New> owner;
    Array<RANK_GUILD_INFO_FACTOR> rank_info; // of the chosen tribe

    UIRank_Guild();
    ~UIRank_Guild() override;

    /// Missing for a tribe that there is not.
    static const Array<RANK_GUILD_INFO_FACTOR>* ListOf(const G_RANK_INFO& ranks, int32_t tribe);

    void Init(const Ref<UIRank_New>& owner);
    void ActivateUI();
    void Set_RankGuildInfo(int32_t type);
    void Set_RankUI();
    void Set_GuildDetail(int32_t type);

    void Sever_JoinPermit(int32_t permit);
    void Sever_JoinPermitCancel();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void FillRow(SceneObject& row, int32_t place) override;
};
