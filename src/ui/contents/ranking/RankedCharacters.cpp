/*
 * Splits a ranking into pages of 100 rows. Set_PlayerDetail loads the entries and then resets to
 * page 1; turning a page only refills the rows from entries already there.
 */
#include "ui/contents/ranking/RankedCharacters.h"

#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "rules/Colours.h"
#include "ui/framework/Money.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

namespace {

constexpr int32_t PageSize = 100;

} // namespace

void RankedCharacters::Describe(Description& d) {
    RankList::Describe(d);
    ADD_MEMBERS(d, RankedCharacters, Lb_Page, Sp_PrevPage, Sp_NextPage, Onclick_PrevPage, Onclick_NextPage);
}

void RankedCharacters::Open(const Ref<Label>& ownLabel, int32_t ownValue) {
    constexpr int32_t all = 0;
    Object().SetActive(true);
    Set_PlayerDetail(all);
    ShowAmount(ownLabel, ownValue);
}

void RankedCharacters::Set_PlayerDetail(int32_t type) {
    // The data comes first, because the page count and the empty notice are worked out from
    // datacount.
    Set_RankInfo(type);
    Set_RankUI();
}

void RankedCharacters::Set_RankUI() {
    Reset_1Page();
    ShowWhetherEmpty();
    ShowPage();
}

/// An empty list has a page, too.
void RankedCharacters::Reset_1Page() {
    currPage = 1;
    // Rounds up: 250 entries make 3 pages, 100 make 1.
    totalPage = std::max((datacount + PageSize - 1) / PageSize, 1);
}

void RankedCharacters::TurnTo(int32_t page) {
    if (page < 1 || page > totalPage)
        return;
    currPage = page;
    ShowPage();
}

void RankedCharacters::ShowPage() {
    SET_SPRITE_COLOR(Sp_PrevPage, currPage == 1 ? Colours::Grey : Colours::White);
    SET_SPRITE_COLOR(Sp_NextPage, currPage == totalPage ? Colours::Grey : Colours::White);
    SET_LABEL_FIXCOLOR(Lb_Page, engine::Format("{0}/{1}", currPage, totalPage));
    // The last page may be short: page 3 of 250 entries shows min(250 - 200, 100) = 50 rows.
    ShowRows(std::min(datacount - (currPage - 1) * PageSize, PageSize));
}

void RankedCharacters::FillRow(SceneObject& row, int32_t place) {
    // Place 5 on page 3 is entry 205, shown as rank 206.
    const int32_t entry = (currPage - 1) * PageSize + place;
    ShowCharacter(row, Ranked()[size_t(entry)], entry + 1);
}
