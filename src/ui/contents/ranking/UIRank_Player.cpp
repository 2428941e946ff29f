/*
 * Shows the ranked characters of one tribe, taken from the window's rank_info, beside the player's
 * own fighting power. Init has to set the owner before the first ActivateUI, or there is no list
 * to take.
 */
#include "ui/contents/ranking/UIRank_Player.h"

#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "ui/character/stats/CombatValues.h"
#include "ui/contents/ranking/UIRankPlayerItem.h"
#include "ui/contents/ranking/UIRank_New.h"

DESCRIBE(UIRank_Player, RankedCharacters, Lb_MyPower);

// Until a tribe is chosen, 300 entries stand here, three pages of a hundred.
UIRank_Player::UIRank_Player() : rank_info(300) {}
UIRank_Player::~UIRank_Player() = default;

void UIRank_Player::Init(const Ref<UIRank_New>& window) {
    owner = window;
    Wrap();
}

void UIRank_Player::ActivateUI() {
    Open(Lb_MyPower,
         CombatValues::Of(UtilitySetting::GET_CURRENT_AVATAR(), &S03_DATA_OBJECT::GET_CHARACTER_FIGHTING_POWER));
}

void UIRank_Player::Set_RankInfo(int32_t type) {
    // Pointers to the lists' members, with the tribe as index: 3 reads mRANK_TRIBE_3_AVATAR_INFO
    // of the owner's ranks.
    static constexpr Array<RANK_AVATAR_INFO_FACTOR> G_RANK_INFO::*Lists[] = {
        &G_RANK_INFO::mRANK_TRIBE_0_AVATAR_INFO, &G_RANK_INFO::mRANK_TRIBE_1_AVATAR_INFO,
        &G_RANK_INFO::mRANK_TRIBE_2_AVATAR_INFO, &G_RANK_INFO::mRANK_TRIBE_3_AVATAR_INFO,
        &G_RANK_INFO::mRANK_TRIBE_4_AVATAR_INFO};
    // If this fails, the former list stays and is counted again.
    if (owner && type >= 0 && type < int32_t(std::size(Lists)))
        rank_info = owner->rank_info.*Lists[type];
    datacount = CountNamed(rank_info, &RANK_AVATAR_INFO_FACTOR::mAvatarName);
}

std::span<const RANK_AVATAR_INFO_FACTOR> UIRank_Player::Ranked() const {
    return {rank_info.begin(), rank_info.end()};
}

void UIRank_Player::ShowCharacter(SceneObject& row, const RANK_AVATAR_INFO_FACTOR& entry, int32_t rank) {
    if (const Ref<UIRankPlayerItem> item = row.Get<UIRankPlayerItem>())
        item->Set_PlayerItem(entry, rank);
}
