/*
 * Forms the outer window of the castle and hands opening and updating on to UICastleInfo. The
 * inner part is made at the first opening and kept, so _Update does nothing before that. While
 * shown, the window closes itself on UI_DEAD.
 */
#include "ui/contents/castle/UICastle.h"

#include "core/BroadCastMessenger.h"
#include "engine/scene/Description.h"
#include "ui/contents/castle/UICastleInfo.h"
#include "ui/framework/MakePopup.h"
#include "ui/framework/Widgets.h"

DESCRIBE(UICastle, UIObj, m_Block);

void UICastle::Initialize(int32_t depth) {
    setData(UtilitySetting::E_SCENE_TYPE::PLAY, Object());
    UIObj::Initialize(depth);
}

void UICastle::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_DEAD, this, &UICastle::DeActivateUI);
}

void UICastle::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UICastle::ActivateUI() {
    constexpr int32_t shop = 0;
    UIObj::ActivateUI();
    if (!mCastleInfo)
        mCastleInfo = MakeScreen<UICastleInfo>(TemplateName("Castle/UICastleInfo"), Object());
    // Each opening asks for the shop page, whichever page was open before.
    if (mCastleInfo)
        mCastleInfo->ActivateUI(shop);
}

void UICastle::_Update() {
    if (mCastleInfo)
        mCastleInfo->_Update();
}

void UICastle::BlockCastle(bool blocked) {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(blocked, m_Block);
}
