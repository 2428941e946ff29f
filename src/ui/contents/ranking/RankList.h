#pragma once

#include "engine/Engine.h"

/// What all rankings have: a row for each place, the best first. A list says how a row is filled.
class RankList : public Component {
public:
    int32_t datacount = 0; // how many are ranked; the places behind them are empty
    Ref<WrappingRows> wrapcontent;
    Ref<ScrollView> scrollview;
    Ref<SceneObject> Obj_EmptyList;

    /// For the rows of the wrapping list, which count from 0 down.
    void Update_ItemInfo(SceneObject& row, int32_t wrapIndex, int32_t realIndex);

    static void Describe(Description& d);

protected:
    virtual void FillRow(SceneObject& row, int32_t place) = 0; // place 0 is the first row

    void Wrap();                  // lets the list ask for its rows
    void ShowRows(int32_t count); // from the first on
    void ShowWhetherEmpty() const;
};

/// Places behind the last that is taken bear no name.
template <class Entries, class Entry> int32_t CountNamed(const Entries& entries, std::string Entry::*name) {
    return int32_t(std::ranges::count_if(entries, [&](const Entry& entry) { return !(entry.*name).empty(); }));
}

/// The first three have a medal, the others their number.
void ShowRank(int32_t rank, const Ref<Sprite>& medal, const Ref<Label>& number);
