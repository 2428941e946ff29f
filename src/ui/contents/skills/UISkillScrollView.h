#pragma once

#include "ui/framework/lists/UIListView.h"

class UISkill;

/// A skill as a list keeps it.
struct SKILLDATA {
    int32_t Index = 0;
};

/// The skills of the open tab of the skill window, which stands above it.
class UISkillScrollView : public Component {
public:
    UIListView ListView;
    int32_t currSkillItemMaxCnt = 0;
    int32_t currSeleted = -1; // the marked row; it keeps its mark when it is scrolled out and back

    void Initialize(int32_t scrollViewItemType, int32_t scrollViewItemTypeMaxCnt);
    /// Back to its beginning.
    void SetScrollPosition();
    /// Reads the rows again, without marks.
    void Reset();
    void OnCurrSelectItem(int32_t index);
    int32_t OnGetItemCount() const { return currSkillItemMaxCnt; }

    static void Describe(Description& d);

private:
    void OnUpdateItem(int32_t index, const Ref<SceneObject>& go);
    void PlaceAtStart();
    void Mark(int32_t index);

    Ref<UISkill> skillPanel;
};
