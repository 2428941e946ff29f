/*
 * Ties the owner's repeating sync to visibility: it starts when this object shows and stops when
 * it hides, so a free place asks for nothing.
 */
#include "ui/social/party/UIPartyExistMember.h"

#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "ui/social/party/UIPartyUserItem.h"

DESCRIBE(UIPartyExistMember, Component);

void UIPartyExistMember::Initialize(const Ref<UIPartyUserItem>& item) {
    owner = item;
    Hidden();
    Object().SetActive(false);
}

void UIPartyExistMember::Shown() {
    if (owner)
        owner->StartSyncMemberInfo();
}

void UIPartyExistMember::Hidden() {
    if (owner)
        owner->StopSyncMemberInfo();
}
