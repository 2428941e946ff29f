/*
 * Shows the character on the stage as a card and keeps the list of slots in step with it.
 * ShowCharacter reads the record at charAvatarSlotIndex, fills the labels and tribe sprites, then
 * has setCharListUI refill the slots and mark the one with the same index. LayOutSlots separately
 * decides which buttons are visible and whether they need one grid or two. Both take their number
 * from SlotCount, so they agree on which slots are shown.
 */
#include "character_select/CharacterListScreen.h"

#include "character_select/CharacterBtnUiInfo.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextLayout.h"
#include "engine/ui/Tween.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/LevelTexts.h"
#include "ui/framework/Widgets.h"

using namespace engine;

DESCRIBE(CharacterListScreen, CharacterScreen, CurrStepNameLabel, CharLvLabel, CharNameLabel, CharHpLabel, CharAtkLabel,
         CharGuildLabel, CharTribeSpr, SPTribeLight, slot1, slot2, CharacterBtnUiInfo);

void CharacterListScreen::ShowCharacter() {
    const S01_GLOBAL_OBJECT& global = Global();
    const S03_DATA_OBJECT& data = Data();
    // The index is not checked here: charAvatarSlotIndex has to be a slot, as IsSlot tells, before
    // this is called.
    const G_AVATAR_INFO& character = global.mG_AVATAR_INFO[charAvatarSlotIndex];
    const G_OBJECT_FOR_AVATAR& object = global.mG_OBJECT_FOR_AVATAR;
    UtilitySetting::SET_LABEL(CharLvLabel, UtilitySetting::GET_LEVEL_STRING(character.mLevel),
                              Color(1, 235 / 255.f, 4 / 255.f, 1));
    UtilitySetting::SET_LABEL(CharNameLabel, engine::AsWritten(character.mAvatarName));
    UtilitySetting::SET_LABEL(CharHpLabel, std::to_string(data.GET_LIFE_WITH_MY_CHARACTER(character, object)));
    UtilitySetting::SET_LABEL(CharAtkLabel, std::to_string(data.GET_MANA_WITH_MY_CHARACTER(character, object)));
    UtilitySetting::SET_LABEL(CharGuildLabel,
                              character.mGuildName.empty() ? "-" : engine::AsWritten(character.mGuildName));
    ShowTribe(AVATAR_EXTENSIONS::GetTribe_Look(character));
    setCharListUI(charAvatarSlotIndex);
}

void CharacterListScreen::ShowTribe(int32_t look) {
    // Look 3 gives the emblem UI_IMG_INFLUENCE03 and lights with _L added. Outside 1 to 4 the
    // emblem is cleared, but the lights keep their last sprites.
    const bool known = look >= 1 && look <= 4;
    const std::string emblem = known ? Format("UI_IMG_INFLUENCE{0:D2}", look) : "";
    UtilitySetting::SET_SPRITE(CharTribeSpr, emblem);
    if (known)
        for (const Ref<Sprite>& light : SPTribeLight)
            UtilitySetting::SET_SPRITE(light, emblem + "_L");
}

void CharacterListScreen::setCharListUI(int32_t avatarSlotIndex) {
    for (int32_t i = 0; i < SlotCount(CharacterBtnUiInfo.Length()); ++i) {
        // The member array has the same name as the class, so the type needs the leading colons
        // here.
        const Ref<::CharacterBtnUiInfo>& slot = CharacterBtnUiInfo[i];
        if (!slot)
            continue;
        const G_AVATAR_INFO& character = Global().mG_AVATAR_INFO[i];
        // A record without a name is an empty slot. Looks count from 1 and the button's tribes
        // from 0, so look 2 is passed as 1.
        if (character.mAvatarName.empty())
            slot->Initialize("", 0, CharacterBtnUiInfo::EmptySlot, i);
        else
            slot->Initialize(character.mAvatarName, UtilitySetting::GetCharLv(i),
                             AVATAR_EXTENSIONS::GetTribe_Look(character) - 1, i);
        // Has to follow Initialize, which takes the mark off.
        slot->setCharSelectSprIcon(i == avatarSlotIndex);
        if (slot->TRTribeLight)
            slot->TRTribeLight->SetEnabled(i == avatarSlotIndex);
    }
}

bool CharacterListScreen::NeedsBothLists() const {
    // With four children under slot1, four shown slots fit and a fifth calls for slot2. Without
    // slot1 the answer is false.
    return slot1 && SlotCount(CharacterBtnUiInfo.Length()) > int32_t(slot1->Object().Children().size());
}

void CharacterListScreen::LayOutSlots() {
    const int32_t shown = SlotCount(CharacterBtnUiInfo.Length());
    // Goes over every button, not only the shown ones, so that those past the limit are hidden.
    for (int32_t i = 0; i < CharacterBtnUiInfo.Length(); ++i)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(i < shown, CharacterBtnUiInfo[i]);
    const bool two = NeedsBothLists();
    const auto place = [](const Ref<Grid>& grid, const Vec3& position, float cellHeight) {
        if (!grid)
            return;
        grid->Object().SetPosition(position);
        grid->cellHeight = cellHeight;
        grid->Layout();
    };
    // With two lists slot1 moves to 188 and slot2 takes the place slot1 has when alone; the 300
    // between them equals three cells of 100.
    place(slot1, {-171, two ? 188 : -112, 0}, two ? 100 : 110);
    place(slot2, {-171, -112, 0}, 100);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(two, slot2);
}
