#pragma once

#include "records/RANK_AVATAR_INFO_FACTOR.h"
#include "ui/contents/ranking/RankList.h"

#include <span>

/// Ranked characters, a hundred on a page. A list says whom it ranks.
class RankedCharacters : public RankList {
public:
    int32_t currPage = 1, totalPage = 1;
    Ref<Label> Lb_Page;
    Ref<Sprite> Sp_PrevPage, Sp_NextPage;

    void Set_RankUI();
    void Set_PlayerDetail(int32_t type);
    void Set_PlayerDetailData(int32_t type) { Set_PlayerDetail(type); }
    void Reset_1Page();
    void Onclick_PrevPage() { TurnTo(currPage - 1); }
    void Onclick_NextPage() { TurnTo(currPage + 1); }
    virtual void Set_RankInfo(int32_t type) = 0; // takes the list of a tribe's tab

    static void Describe(Description& d);

protected:
    virtual std::span<const RANK_AVATAR_INFO_FACTOR> Ranked() const = 0;
    virtual void ShowCharacter(SceneObject& row, const RANK_AVATAR_INFO_FACTOR& entry, int32_t rank) = 0;

    void Open(const Ref<Label>& ownLabel, int32_t ownValue); // with all tribes together

private:
    void FillRow(SceneObject& row, int32_t place) override;
    void TurnTo(int32_t page);
    void ShowPage();
};
