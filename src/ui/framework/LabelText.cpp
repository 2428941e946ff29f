/*
 * Looks the string up once, on creation, so a later change of id shows nothing.
 */
#include "ui/framework/LabelText.h"

#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextInput.h"
#include "ui/framework/Widgets.h"

DESCRIBE(LabelText, Component, id);

void LabelText::Created() {
    const std::string text = VDStringTable::Get(id);
    UtilitySetting::SET_LABEL_FIXCOLOR(Object().Get<Label>(), text);
    // An object with both a label and an input gets the text in both.
    if (const Ref<TextInput> input = Object().Get<TextInput>())
        input->SetHint(text);
}
