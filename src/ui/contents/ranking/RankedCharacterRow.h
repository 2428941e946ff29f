#pragma once

#include "engine/Engine.h"

struct RANK_AVATAR_INFO_FACTOR;

/// A ranked character. A row says which label takes what he is ranked by.
class RankedCharacterRow : public Component {
public:
    Ref<Label> Lb_ItemName, Lb_Lv, Lb_Rank;
    Ref<Sprite> Sp_Rank, Sp_Amblem, Sp_GuildMark;

    static void Describe(Description& d);

protected:
    void Show(const RANK_AVATAR_INFO_FACTOR& entry, int32_t rank, const Ref<Label>& value);

private:
    void ShowCrest(const RANK_AVATAR_INFO_FACTOR& entry, int32_t tribe);
};
