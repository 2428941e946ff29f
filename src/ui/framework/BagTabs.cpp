/*
 * Chooses between the two button groups by a contents switch, and turns a button's name into an
 * index.
 */
#include "ui/framework/BagTabs.h"

#include "data/Contents.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Stage.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

bool KeepBagTabs(const Ref<SceneObject>& four, const Ref<SceneObject>& five) {
    constexpr int32_t protectors = 200001;
    const bool hasFive = Contents().GET_CONTENTS_ACTIVE_DATA(protectors);
    if (const Ref<SceneObject> other = hasFive ? four : five)
        Destroy(other);
    SET_ACTIVE_GAMEOBJECT(true, hasFive ? five : four);
    return hasFive;
}

int32_t BagTabInName(const std::string& name) {
    // The first digit from 1 to 5 anywhere in the name counts: "Tab3" gives '3' - '1' = 2.
    const size_t digit = name.find_first_of("12345");
    return digit == name.npos ? 0 : name[digit] - '1';
}
