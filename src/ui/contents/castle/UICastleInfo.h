#pragma once

#include "engine/Engine.h"

class UICastleShop;

/// The pages of the castle's window, each with a tab.
class UICastleInfo : public Component {
public:
    // From the layout

    Array<Ref<SceneObject>> m_Views;
    Array<Ref<SceneObject>> m_FrontTaps; // the marks of their tabs

    Ref<UICastleShop> mShop;
    int32_t mTapIndex = -1; // of the open page

    void ActivateUI(int32_t tapIndex);
    void SelectTab(int32_t tapIndex);
    void OnClick_Tap(Ref<SceneObject> tab);
    void _Update();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
};
