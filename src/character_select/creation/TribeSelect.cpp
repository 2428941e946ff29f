/*
 * Runs the choice of a tribe, and for a vagabond the choice of whose looks to take. When shown, it
 * reads the limits, picks the first open tribe and treats it like a click. ClickTribe refuses
 * closed tribes, and otherwise updates the scenery, the buttons and texts, the character and the
 * description. LimitList has to be read before buttons are marked, because it decides how each one
 * looks. currSelectTribeIndex is the actual choice, while tempTribeIndex is the tribe to pick at
 * the next showing.
 */
#include "character_select/creation/TribeSelect.h"

#include "character_select/creation/CHARCREATEPanelUI.h"
#include "character_select/creation/CharPreset.h"
#include "character_select/creation/CharacterCreate_Camera.h"
#include "character_select/creation/TribeInfo.h"
#include "character_select/creation/TribeUI.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "rules/Colours.h"
#include "ui/framework/Widgets.h"

DESCRIBE(TribeSelect, Component, MiddleDescLabel, TribeDescLabel, TribeBtnUI, TribeInfoUI, CharPreset, OwnerPanel,
         VagabondTribeSelectObj, VagabondTribeSelectUI, OnClickJUNGPABtn, OnclickSAPABtn, OnClickMAGYOBtn,
         OnClickVagabondBtn, OnClickVagabondJUNGPABtn, OnClickVagabondSAPABtn, OnClickVagabondMAGYOBtn);

namespace {

std::string ShortDescription(int32_t tribe) {
    // There are entries for three tribes only, so the vagabonds are sorted out before the table is
    // read.
    constexpr int32_t texts[] = {100054_text, 100056_text, 100058_text};
    return tribe == TribeInfo::Vagabond ? "낭인_" : VDStringTable::Get(texts[tribe]);
}

void ShowMiddle(const Ref<Label>& label, const std::string& text, int size) {
    UtilitySetting::SET_LABEL(label, text);
    if (label)
        label->SetFontSize(size);
}

} // namespace

void TribeSelect::reset() {
    // With no tribe chosen, the next ClickTribe starts its scenery even for the same tribe as
    // before.
    currSelectTribeIndex = -1;
    for (const Ref<TribeUI>& button : TribeBtnUI)
        if (button)
            button->Reset();
    ShowMiddle(MiddleDescLabel, VDStringTable::Get(100052), 30);
    UtilitySetting::SET_LABEL(TribeDescLabel, "", Colours::Black);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, VagabondTribeSelectObj);
}

void TribeSelect::Reset() {
    reset();
    // This follows reset, which has just cleared the marks on all buttons.
    MarkFirstOpen();
    if (CharPreset)
        CharPreset->ClearChar3DModel();
}

void TribeSelect::SetActive(bool isActive) {
    Object().SetActive(isActive);
}

void TribeSelect::Shown() {
    ReadLimits();
    MarkFirstOpen();
    ClickTribe(tempTribeIndex);
}

void TribeSelect::ReadLimits() {
    const S01_GLOBAL_OBJECT& global = Global();
    LimitList = {global.LimiTribe1_CreateState, global.LimiTribe2_CreateState, global.LimiTribe3_CreateState,
                 global.LimiTribe4_CreateState};
}

void TribeSelect::MarkButtons(int32_t chosen) {
    // The button array may be longer or shorter than the four limits, so the smaller count holds.
    // A closed tribe never looks chosen, even when it is the one asked for.
    for (int i = 0; i < std::min(TribeBtnUI.Length(), TribeInfo::Tribes); ++i)
        if (TribeBtnUI[i])
            TribeBtnUI[i]->OnTribeSelect(i == chosen && LimitList[size_t(i)] == 0, LimitList[size_t(i)] == 1);
}

void TribeSelect::MarkFirstOpen() {
    const auto open = std::ranges::find(LimitList, 0);
    // With limits 1, 0, 0, 1 this finds tribe 1. If none is open, tempTribeIndex keeps its value,
    // and the click in Shown ends in the message.
    if (open != LimitList.end())
        tempTribeIndex = int32_t(open - LimitList.begin());
    MarkButtons(tempTribeIndex);
}

void TribeSelect::ClickTribe(int32_t tribe) {
    // A closed tribe is turned away before anything has changed, so the former choice stands.
    if (LimitList[size_t(tribe)] == 1)
        return Global().SHOW_MESSAGE_2(10355, {1, 0, 0});
    const Ref<CharacterCreate_Camera> camera = OwnerPanel ? OwnerPanel->CharacterCam : nullptr;
    // The scenery counts from 1: tribe 0 asks for 1, and the vagabonds' 4 is cut to 3. The test
    // needs the former choice, so it stands before setSelectTribeUI, and a second click on the
    // same tribe does not restart the scenery.
    if (currSelectTribeIndex != tribe && camera)
        camera->PlayTribeBGAnimation(std::min(tribe + 1, 3)); // vagabonds have no scenery of their own
    setSelectTribeUI(tribe);
    // The marks go back to the first looks, matching the 0 passed to CharPreset as the vagabond's
    // tribe.
    if (tribe == TribeInfo::Vagabond)
        MarkLooks(0);
    if (CharPreset)
        CharPreset->SetPreset_TribeSelect(tribe, 0, 0);
    if (TribeInfoUI)
        TribeInfoUI->SetSelectTribeInfo(tribe);
}

void TribeSelect::setSelectTribeUI(int32_t tribe) {
    MarkButtons(tribe);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(tribe == TribeInfo::Vagabond, VagabondTribeSelectObj);
    // Both are set, so that the next showing starts from this tribe if no limit is 0.
    tempTribeIndex = currSelectTribeIndex = tribe;
    ShowMiddle(MiddleDescLabel, TribeInfo::Name(tribe), 50);
    UtilitySetting::SET_LABEL(TribeDescLabel, ShortDescription(tribe), Colours::Black);
}

void TribeSelect::MarkLooks(int32_t tribe) {
    for (int i = 0; i < VagabondTribeSelectUI.Length(); ++i)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(i == tribe, VagabondTribeSelectUI[i]);
    currSelectVagabondTribeIndex = tribe;
}

// The tribe stays that of the vagabonds; only the looks change, and the character is built again
// with the first of everything.
void TribeSelect::ChooseLooks(int32_t tribe) {
    MarkLooks(tribe);
    if (CharPreset)
        CharPreset->SetPreset_TribeSelect(TribeInfo::Vagabond, 0, tribe);
}
