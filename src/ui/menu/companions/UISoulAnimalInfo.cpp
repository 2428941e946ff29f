/*
 * Fills the labels about an egg with the same texts whatever the egg, then hides the whole object.
 * It appears when SetData is called and goes away again on exit.
 */
#include "ui/menu/companions/UISoulAnimalInfo.h"

#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "ui/framework/Widgets.h"

#include <algorithm>

using namespace UtilitySetting;

DESCRIBE(UISoulAnimalInfo, Component, _soulAnimalEggNameVLabel, _soulAnimalEggInfoLabel, _soulAnimalEggInfoValueLabel,
         OnClickExit, OnClick_HatchingReady);

namespace {

/// What has no label of its own stands in the last one.
void Write(const Array<Ref<Label>>& labels, std::initializer_list<std::string> texts) {
    // The place moves on with each text but is held to the last label: four texts on two labels go
    // to places 0, 1, 1 and 1, so the fourth is what remains in the second label.
    for (int32_t place = 0; const std::string& text : texts)
        if (labels.Length() > 0)
            SET_LABEL(labels[std::min(place++, labels.Length() - 1)], text);
}

} // namespace

void UISoulAnimalInfo::initialize() {
    SET_LABEL(_soulAnimalEggNameVLabel, "영란이라네~");
    Write(_soulAnimalEggInfoLabel, {" 영수의 알~ ", VDStringTable::Get(11177), " 요구세력~ ", " 요구레벨~ "});
    Write(_soulAnimalEggInfoValueLabel, {"공통일까요~?", "만렙일까요~?"});
    reset();
}

void UISoulAnimalInfo::Show(bool on) {
    Object().SetActive(on);
}
