/*
 * Shows the ranked guilds of the tribe chosen in UIRank_New and follows the answers to requests
 * for entry. Init must come first, as the lists are read through the owner. Set_GuildDetail takes
 * the tribe's list and its row count, then shows the rows, and FillRow hands each entry to its
 * UIRankGuildItem.
 */
#include "ui/contents/ranking/UIRank_Guild.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/WrappingRows.h"
#include "ui/contents/ranking/UIRankGuildItem.h"
#include "ui/contents/ranking/UIRank_New.h"
#include "ui/social/guild/GuildCover.h"

DESCRIBE(UIRank_Guild, RankList);

UIRank_Guild::UIRank_Guild() : rank_info(100) {}
UIRank_Guild::~UIRank_Guild() = default;

void UIRank_Guild::Shown() {
    using Id = BCMsgID;
    // The answers are heard only while the list is shown; Hidden drops both listeners again.
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_JOINPERMIT, this, &UIRank_Guild::Sever_JoinPermit);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_JOINPERMIT_CANCEL, this, &UIRank_Guild::Sever_JoinPermitCancel);
}

void UIRank_Guild::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIRank_Guild::Init(const Ref<UIRank_New>& window) {
    owner = window;
    Wrap();
}

void UIRank_Guild::ActivateUI() {
    constexpr int32_t all = 0;
    Object().SetActive(true);
    Set_GuildDetail(all);
}

// The tribe is the index, with 0 for all of them together: 2 gives mRANK_TRIBE_2_GUILD_INFO, while
// -1 and 5 give null.
const Array<RANK_GUILD_INFO_FACTOR>* UIRank_Guild::ListOf(const G_RANK_INFO& ranks, int32_t tribe) {
    const Array<RANK_GUILD_INFO_FACTOR>* lists[] = {&ranks.mRANK_TRIBE_0_GUILD_INFO, &ranks.mRANK_TRIBE_1_GUILD_INFO,
                                                    &ranks.mRANK_TRIBE_2_GUILD_INFO, &ranks.mRANK_TRIBE_3_GUILD_INFO,
                                                    &ranks.mRANK_TRIBE_4_GUILD_INFO};
    return tribe >= 0 && tribe < int32_t(std::size(lists)) ? lists[tribe] : nullptr;
}

void UIRank_Guild::Set_RankGuildInfo(int32_t type) {
    // Without an owner or for an unknown tribe the former list stays, and its rows are counted
    // again.
    if (const Array<RANK_GUILD_INFO_FACTOR>* list = owner ? ListOf(owner->rank_info, type) : nullptr)
        rank_info = *list;
    datacount = CountNamed(rank_info, &RANK_GUILD_INFO_FACTOR::mGuildName);
}

void UIRank_Guild::Set_RankUI() {
    ShowWhetherEmpty();
    ShowRows(datacount);
}

void UIRank_Guild::Set_GuildDetail(int32_t type) {
    Set_RankGuildInfo(type);
    Set_RankUI();
}

void UIRank_Guild::FillRow(SceneObject& row, int32_t place) {
    // Places count from 0 and ranks from 1, so place 0 is shown as rank 1.
    if (const Ref<UIRankGuildItem> item = row.Get<UIRankGuildItem>())
        item->Set_GuildItem(rank_info[place], place + 1);
}

/// The rows know by themselves what has come of it, and stay where the player has scrolled them.
void UIRank_Guild::Sever_JoinPermitCancel() {
    if (wrapcontent)
        wrapcontent->WrapAgain();
    UncoverGuild();
}

void UIRank_Guild::Sever_JoinPermit(int32_t permit) {
    if (permit != 0)
        Global().SHOW_MESSAGE_1(10616);
    // Both answers end alike: the rows are filled again and the cover that the click laid over the
    // guild screens is lifted.
    Sever_JoinPermitCancel();
}
