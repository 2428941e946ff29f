#include "ui/framework/LabelText.h"

#include "core/UtilitySetting.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"

DESCRIBE(LabelText, Component, id);

void LabelText::Created() {
    UtilitySetting::SET_LABEL_FIXCOLOR(Object().Get<Label>(), VDStringTable::Get(id));
}
