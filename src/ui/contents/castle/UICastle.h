#pragma once

#include "ui/framework/UIObj.h"

class UICastleInfo;

/// The window of the guild that holds a castle. What it shows is made when it first opens.
class UICastle : public UIObj {
public:
    Ref<SceneObject> m_Block;
    Ref<UICastleInfo> mCastleInfo;

    void Initialize(int32_t depth) override;
    void ActivateUI() override;
    void _Update();
    void BlockCastle(bool blocked);

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
};
