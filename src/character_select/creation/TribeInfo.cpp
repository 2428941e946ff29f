/*
 * Fills the labels that tell of a tribe from one table of text numbers and colours.
 * SetSelectTribeInfo writes both name and lines, while Name and ShowName are static, so other
 * screens can show a tribe's name without this component.
 */
#include "character_select/creation/TribeInfo.h"

#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "ui/framework/Widgets.h"

DESCRIBE(TribeInfo, Component, TribeNameLabel, TribeDescLabel, TribeUISpr, TribeEffectBlurSpr);

namespace {

// The lines have consecutive text numbers from firstLine on, except the fifth, which has a number
// of its own.
struct Tribe {
    int32_t name;
    Color nameColor;
    int32_t firstLine, fifthLine;
    Color lineColor;
};
// The order is that of the tribe index, with the vagabonds last.
const Tribe tribes[TribeInfo::Tribes] = {
    {100053_text, Color::Bytes(194, 236, 255), 100062_text, 100514_text, Color::Bytes(154, 237, 255)},
    {100055_text, Color::Bytes(231, 202, 255), 100068_text, 100515_text, Color::Bytes(211, 148, 255)},
    {100057_text, Color::Bytes(255, 172, 172), 100074_text, 100516_text, Color::Bytes(255, 140, 126)},
    {12192_text, Color::Bytes(201, 210, 228), 12560_text, 12564_text, Color()},
};

} // namespace

void TribeInfo::Initialize() {
    SetSelectTribeInfo(0);
    for (int i = 0; i < std::min(TribeUISpr.Length(), Tribes); ++i)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, TribeUISpr[i]);
}

void TribeInfo::SetActive(bool isActive) {
    Object().SetActive(isActive);
}

void TribeInfo::SetSelectTribeInfo(int32_t currSelectTribeIndex) {
    constexpr int fifth = 4;
    if (currSelectTribeIndex < 0 || currSelectTribeIndex >= Tribes)
        return;
    ShowName(TribeNameLabel, currSelectTribeIndex);
    // With fewer than five labels only the name is shown.
    if (TribeDescLabel.Length() <= fifth)
        return;
    const Tribe& tribe = tribes[currSelectTribeIndex];
    // An empty text with the colour comes first, because the loop then sets the text without
    // giving one. Only the first label gets the tribe's colour.
    UtilitySetting::SET_LABEL(TribeDescLabel[0], "", tribe.lineColor);
    // The fifth label is skipped but still counted: label 3 gets firstLine + 3, and a label 5
    // would get firstLine + 5.
    for (int i = 0; i < TribeDescLabel.Length(); ++i)
        if (i != fifth)
            UtilitySetting::SET_LABEL_FIXCOLOR(TribeDescLabel[i], VDStringTable::Get(tribe.firstLine + i));
    UtilitySetting::SET_LABEL(TribeDescLabel[fifth], VDStringTable::Get(tribe.fifthLine));
}

// The index is not checked here, so callers must pass 0 to 3.
std::string TribeInfo::Name(int32_t tribe) {
    return VDStringTable::Get(tribes[tribe].name);
}

void TribeInfo::ShowName(const Ref<Label>& label, int32_t tribe) {
    if (!label)
        return;
    label->SetGradient(Color(), tribes[tribe].nameColor);
    UtilitySetting::SET_LABEL_FIXCOLOR(label, Name(tribe));
}
