/*
 * Counts collected letters in the bag, shows how many whole words they make, and trades a word for
 * a reward. ResetInfo is the centre: each letter reads its stack, then the three reward covers are
 * set from those counts, then the numbers are written. It runs when the page is activated, on an
 * inventory update and after an item was used. A click only sends a request; the result comes back
 * by broadcast.
 */
#include "ui/menu/events/UIEventPage.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/SoundNumber.h"
#include "core/VDStringTable.h"
#include "data/Items.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/Description.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIEventItem, Component, index, ItemIndex, Img_Icon, Img_BlackCover);
DESCRIBE(UIEventPage, UIObj, LB_Title, LB_Desc, LB_RemainCount, Img_Btn_Black, Grp_Text_Vardel, Grp_Text_Christmas,
         OnClickReward_01, OnClickReward_02, OnClickReward_03);

namespace {

constexpr int32_t Gift = 4001, TwiceInChristmas = 3003;
constexpr int32_t FirstOfVardel = 3001, FirstOfChristmas = 3008; // using one of them gives the whole word away

/// Its first stack; -1 when the bag has none.
int32_t SlotOf(int32_t item) {
    const Array<ITEM_FACTOR>& bag = GET_CURRENT_AVATAR().mInventoryInfo;
    const auto* slot = std::ranges::find(bag, item, &ITEM_FACTOR::mIndex);
    return slot == bag.end() ? -1 : int32_t(slot - bag.begin());
}

// The scarcest letter limits the words: counts of 3, 1 and 2 give 1. An empty reference counts as
// 0, and a word without letters gives 0 instead of the largest integer that the search starts
// from.
template <class Worth> int32_t WholeWords(const Array<Ref<UIEventItem>>& letters, const Worth& worth) {
    int32_t words = letters.Length() > 0 ? std::numeric_limits<int32_t>::max() : 0;
    for (const Ref<UIEventItem>& letter : letters)
        words = std::min(words, letter ? worth(*letter) : 0);
    return words;
}

void Exchange(int32_t words, int32_t letter) {
    // The slot is looked up at the click, while words is the count from the last ResetInfo.
    // Nothing is sent unless both are there.
    if (const int32_t slot = SlotOf(letter); words > 0 && slot != -1)
        Network().T_USE_INVENTORY_ITEM(slot, -1, -1);
}

void Cover(const Array<Ref<SceneObject>>& covers, int32_t reward, bool isCovered) {
    if (reward < covers.Length())
        SET_ACTIVE_GAMEOBJECT(isCovered, covers[reward]);
}

} // namespace

// Letters

/// The word's last letter stands in it before: one alone belongs there.
int32_t UIEventItem::CheckItemCount() {
    // Concerns only the letter whose index is 8: its stack of 1 becomes 0, while a larger stack
    // keeps its full count.
    constexpr int32_t again = 8;
    const int32_t slot = SlotOf(ItemIndex);
    ItemCount = slot == -1 ? 0 : GET_CURRENT_AVATAR().mInventoryInfo[slot].mDuplication;
    if (index == again && ItemCount == 1)
        ItemCount = 0;
    return ItemCount;
}

void UIEventItem::SetInfo() {
    // CheckItemCount also stores ItemCount, which the word counts read later.
    SET_ACTIVE_GAMEOBJECT(CheckItemCount() < 1, Img_BlackCover);
}

// The page

void UIEventPage::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    SET_LABEL_FIXCOLOR(LB_Title, VDStringTable::Get(10532));
    SET_LABEL_FIXCOLOR(LB_Desc, VDStringTable::Get(10533));
    UIObj::Initialize(depth);
}

void UIEventPage::ActivateUI() {
    ResetInfo();
    UIObj::ActivateUI();
}

void UIEventPage::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_GET_GACHA_ITEM, this, &UIEventPage::GetGachaItemInfo);
    BroadCastMessenger::AddListener(BCMsgID::UI_USE_INVEN_ITEM, this, &UIEventPage::OnServer_UseItemOk);
    BroadCastMessenger::AddListener(BCMsgID::UI_INVENTORY_UPDATE, this, &UIEventPage::ResetInfo);
}

void UIEventPage::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIEventPage::ResetInfo() {
    // The letters have to come first, since the word counts below use the ItemCount that each
    // SetInfo stores.
    for (const Array<Ref<UIEventItem>>& word : {Grp_Text_Vardel, Grp_Text_Christmas})
        for (const Ref<UIEventItem>& letter : word)
            if (letter)
                letter->SetInfo();
    SetActiveButton_BasicReward();
    SetActiveButton_Vardel();
    SetActiveButton_Christmas();
    // The first entry is empty because the basic gift has no number of words left.
    const std::string left[] = {"", VDStringTable::Get(10534, remainCount_Vardel),
                                VDStringTable::Get(10534, remainCount_christmas)};
    for (int32_t reward = 0; reward < std::min(LB_RemainCount.Length(), int32_t(std::size(left))); ++reward)
        SET_LABEL_FIXCOLOR(LB_RemainCount[reward], left[reward]);
}

void UIEventPage::SetActiveButton_BasicReward() {
    // The gift leaves the bag when it is put on, so the equipment is checked too; otherwise
    // wearing it would uncover the button again.
    const bool isWorn = GET_CURRENT_AVATAR().mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_10_DECO_1].mIndex == Gift;
    Cover(Img_Btn_Black, 0, isWorn || SlotOf(Gift) != -1);
}

void UIEventPage::SetActiveButton_Vardel() {
    remainCount_Vardel = CheckRemainCount_Vardel();
    Cover(Img_Btn_Black, 1, remainCount_Vardel < 1);
}

void UIEventPage::SetActiveButton_Christmas() {
    remainCount_christmas = CheckRemainCount_Christmas();
    Cover(Img_Btn_Black, 2, remainCount_christmas < 1);
}

int32_t UIEventPage::CheckRemainCount_Vardel() {
    return WholeWords(Grp_Text_Vardel, [](const UIEventItem& letter) { return letter.ItemCount; });
}

int32_t UIEventPage::CheckRemainCount_Christmas() {
    return WholeWords(Grp_Text_Christmas, [](const UIEventItem& letter) {
        // This letter is needed twice for each word, so a stack of 5 is enough for 2 words and a
        // single one for none.
        return letter.ItemIndex == TwiceInChristmas ? letter.ItemCount / 2 : letter.ItemCount;
    });
}

void UIEventPage::OnClickReward_01() {
    constexpr int32_t gift = -1; // in place of a slot
    Network().T_USE_INVENTORY_ITEM(gift, -1, -1);
}

void UIEventPage::OnClickReward_02() {
    Exchange(remainCount_Vardel, FirstOfVardel);
}

void UIEventPage::OnClickReward_03() {
    Exchange(remainCount_christmas, FirstOfChristmas);
}

void UIEventPage::GetGachaItemInfo(ITEM_FACTOR itemInfo) {
    // Kept for OnServer_UseItemOk, whose message carries only a result and no item; the text there
    // names the index that was stored last.
    getItemIndex = itemInfo.mIndex;
}

void UIEventPage::OnServer_UseItemOk(int32_t result) {
    enum { Done = 0, NoRoom = 2 };
    constexpr int32_t rewardSound = 408_sound;
    // Having no room gets its own message and then leaves at the next check, as does any other
    // result but Done, without a refresh or sound.
    if (result == NoRoom)
        Global().SHOW_MESSAGE_2(10441, Colours::White);
    if (result != Done)
        return;
    ResetInfo();
    Global().PLAY_UI_EFFECT_SOUND(rewardSound);
    Global().SHOW_MESSAGE_1(10440, ItemTable().GET_NAME_WITH_ITEM_DATA(getItemIndex));
}
