/*
 * Makes two marks once and moves them between targets and a far parking place, so a change of
 * target creates nothing.
 */
#include "actors/effects/PickEffect.h"

#include "assets/AssetLoad.h"
#include "engine/scene/SceneObject.h"
#include "ui/framework/Widgets.h"

using namespace engine;

// The mark stays active and is out of sight only by its distance.
static void Park(const Ref<SceneObject>& mark) {
    UtilitySetting::SetTransformPosObj(mark, {1000, 1000, 1000}, {1, 0, 0, 0});
}

void PickEffect::Init() {
    ObjectIndex = UniqueNumber = 0;
    EffPick = {AssetLoad::CreateCommonEffect("GoodPick"), AssetLoad::CreateCommonEffect("BadPick")};
    AttachPickEffect(0, 0, 0, {});
}

void PickEffect::AttachPickEffect(int32_t pickType, int32_t objIndex, int32_t uniqueNumber,
                                  const Ref<SceneObject>& target) {
    if (pickType == 0)
        std::ranges::for_each(EffPick, Park);
    if (pickType != 1 && pickType != 2)
        return;
    ObjectIndex = objIndex;
    UniqueNumber = uniqueNumber;
    // Parks the other mark: type 1 parks index 1 and attaches index 0, type 2 the reverse. So the
    // two do not show together.
    Park(EffPick[2 - pickType]);
    const Ref<SceneObject>& mark = EffPick[pickType - 1];
    if (mark && mark->Parent() != target)
        Park(mark); // from the one before
    UtilitySetting::AttachObj(mark, target);
}
