#pragma once

#include "ui/framework/lists/UIListView.h"

class UIOptionSkillList;

/// The skills that automatic hunting can use, a row each, under the list that offers them.
class UIOptionSkillScrollView : public Component {
public:
    UIListView ListView;
    int32_t currSkillItemMaxCnt = 0;
    Ref<UIOptionSkillList> optionSkillListPanel;

    void Initialize(int32_t scrollViewItemType, int32_t scrollViewItemTypeMaxCnt);
    /// Fills the rows again, without marks.
    void Reset();
    void OnCurrSelectItem(int32_t index);

    static void Describe(Description& d);

private:
    void OnUpdateItem(int32_t index, const Ref<SceneObject>& row);
    void Mark(int32_t index);

    int32_t marked = -1; // a row keeps its mark when it is scrolled out and back
};
