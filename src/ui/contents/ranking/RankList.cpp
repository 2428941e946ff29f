/*
 * Feeds a wrapping list that reuses its row objects. Wrap hooks up the callback, ShowRows sets the
 * range and refills, and each row is then filled by the derived list or hidden.
 */
#include "ui/contents/ranking/RankList.h"

#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/WrappingRows.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

void RankList::Describe(Description& d) {
    ADD_MEMBERS(d, RankList, wrapcontent, scrollview, Obj_EmptyList);
}

void RankList::Wrap() {
    if (wrapcontent)
        wrapcontent->fill = std::bind_front(&RankList::Update_ItemInfo, this);
}

void RankList::Update_ItemInfo(SceneObject& row, int32_t /*any row object will do*/, int32_t realIndex) {
    // Indices run 0, -1, -2 and so on: with lowest at -99, index -99 is place 99 and -100 is
    // hidden.
    const bool has = datacount > 0 && wrapcontent && realIndex <= 0 && realIndex >= wrapcontent->lowest;
    if (has)
        FillRow(row, -realIndex);
    row.SetActive(has);
}

void RankList::ShowRows(int32_t count) {
    if (wrapcontent) {
        // Must be set before the refill, which reads it. A count of 100 gives -99; 0 gives 1,
        // which no index can meet, so all rows hide.
        wrapcontent->lowest = 1 - count;
        wrapcontent->SortByName(); // fills them
    }
    if (scrollview)
        scrollview->ResetToStart();
}

void RankList::ShowWhetherEmpty() const {
    SET_ACTIVE_GAMEOBJECT(datacount == 0, Obj_EmptyList);
}

void ShowRank(int32_t rank, const Ref<Sprite>& medal, const Ref<Label>& number) {
    static constexpr const char* medals[] = {"UI_ICON_1ST", "UI_ICON_2ND", "UI_ICON_3RD"};
    const bool hasMedal = rank >= 1 && rank <= int32_t(std::size(medals));
    SET_ACTIVE_GAMEOBJECT(hasMedal, medal);
    SET_ACTIVE_GAMEOBJECT(!hasMedal, number);
    if (hasMedal)
        SET_SPRITE(medal, medals[rank - 1]);
    else
        SET_LABEL_FIXCOLOR(number, std::to_string(rank));
}
