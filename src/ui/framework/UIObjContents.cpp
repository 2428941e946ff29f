/*
 * Stores a tab's index and object, and switches that object on and off.
 */
#include "ui/framework/UIObjContents.h"

#include "engine/scene/Description.h"
#include "ui/framework/Widgets.h"

using namespace engine;

REGISTER_COMPONENT(UIObjContents);

void UIObjContents::Initialize(int32_t index, const Ref<SceneObject>& go) {
    CurrContentsIndex = index;
    // Without an object the earlier one stays. This comes before InitializeContents, whose default
    // hides the tab through CurrContentsObj.
    if (go)
        CurrContentsObj = go;
    InitializeContents();
}

void UIObjContents::setActive(bool isActive) {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(isActive, CurrContentsObj);
}

bool UIObjContents::IsActiveContents() const {
    // A tab without an object counts as hidden.
    return CurrContentsObj && CurrContentsObj->Active();
}
