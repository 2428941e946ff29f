/*
 * Sets up a list whose length follows m_ItemList and whose rows get no content.
 */
#include "ui/menu/events/UIInfinityScrollView.h"

#include "engine/scene/Description.h"

DESCRIBE(UIInfinityScrollView, Component, ListView);

void UIInfinityScrollView::Started() {
    ListView.OnUpdateItem = [](int32_t, const Ref<SceneObject>&) {};
    ListView.OnGetItemCount = [this] { return int32_t(m_ItemList.size()); };
    ListView.Init(0);
}
