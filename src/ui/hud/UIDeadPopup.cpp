/*
 * Runs the window that covers play while the own character is dead. SetActiveDeadCommonPopup takes
 * the penalty, the lost items and the seconds left, stores what later steps read, fills the labels
 * and decides which of the three buttons work. Frame has work only in a war zone of the tribes
 * once the seconds are over: it then counts down and revives by itself. Taps and that countdown
 * both end in Revive, which resets the view before it sends the request. The killer is picked up
 * from the global object, so it has to be there before the first news of the death is handled.
 */
#include "ui/hud/UIDeadPopup.h"

#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/KillerInfo.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/base/Clock.h"
#include "engine/draw/Atlas.h"
#include "engine/scene/Description.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextLayout.h"
#include "engine/ui/TouchArea.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_WORLD_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/BattleFields.h"
#include "rules/CastleSiege.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/EquipmentSlots.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemLook.h"
#include "ui/framework/Widgets.h"
#include "world/InGameManager.h"
#include "world/camera/S12_CAMERA_OBJECT.h"

using namespace engine;

DESCRIBE(UIDeadPopup, Component, TitleLabel, DeadDelayTimerLabel, autoReviveTimerLabel, Obj_Timer, timerLabel,
         ContextExpLabel, ContextExpValueLabel, Obj_Killer, KillerLabel, ContextItemRoot, ContextItemLabel, ItemIconSpr,
         ItemBgIconSpr, normalReviveBtnLabel, expertReviveBtnLabel, perfectReviveBtnLabel, normalReviveBtnCollider,
         expertReviveBtnCollider, perfectReviveBtnCollider, expertReviveAmount, perfectReviveAmount,
         OnClick_NORMAL_REVIVE, OnClick_EXPERT_REVIVE, OnClick_PERFECT_REVIVE, OnClick_OPEN_CHAT);

namespace {

// The value itself is handed to T_REVIVE, so the order of the names is part of the request.
enum Revival : int32_t { Normal, Expert, Perfect };
// One item of a row is enough for its way of reviving. The buttons are named after 1106 and 1107
// only, whichever item is owned.
constexpr int32_t ExpertItems[] = {1036, 1106, 1045}, PerfectItems[] = {1107, 1037, 1043};

// Compared for equality, so the work done once for each death depends on a call with exactly this
// count. Frame also borrows it as a value above 0 that stops its countdown.
constexpr int32_t FirstNews = 5; // seconds left when the server first tells of a death
constexpr float SecondsToChoose = 20;

const Color Gold = Color::Bytes(255, 235, 4), Amber = Color::Bytes(255, 198, 2), Loss = Color::Bytes(254, 130, 22),
            NoPlayer = Color::Bytes(182, 182, 182);

// Stops at the first item found; an empty row would give false.
bool HasAny(std::span<const int32_t> items) {
    return std::ranges::any_of(items, [](int32_t item) { return UtilitySetting::IsContainInventoryInfo(item, 0); });
}

/// The part of the way to the next level that is lost; the server never takes more than a tenth.
float LostPart(int32_t experience) {
    // Without a loss neither the level nor the table is needed.
    if (experience <= 0)
        return 0;
    const int32_t level = UtilitySetting::GET_CURRENT_AVATAR().mLevel;
    const int32_t needed = Data().GET_LEVEL_UP_EXPERIENCE_WITH_LEVEL_DATA(level);
    // A loss of 300 where 10000 are needed gives 0.03, while 5000 would give 0.5 and is cut to
    // 0.1. Where the table has no positive number the result is 0.1 at once, which also avoids a
    // division by zero. The casts matter, as whole numbers would divide to 0.
    return needed <= 0 ? 0.1f : std::min(float(experience) / float(needed), 0.1f);
}

// The amount is the sum over the whole row: two of one item and one of another read as 3.
void ShowAmount(const Ref<Label>& label, std::span<const int32_t> items) {
    UtilitySetting::SET_LABEL_FIXCOLOR(label, Format("{0}", UtilitySetting::Get_inventoryItemTotalAmount(items)));
}

// The touch area and the button are switched together, so that a button that looks disabled takes
// no touches either. The button is looked up on the same object and may be absent.
void SetButton(const Ref<TouchArea>& area, bool on) {
    UtilitySetting::SET_ENABLE_BOXCOLLIDER(on, area);
    if (const Ref<Button> button = area ? area->Object().Get<Button>() : nullptr)
        button->SetEnabled(on);
}

// The zone alone is not enough: outside state 2 the plain does not count as a fight here.
bool TribesFight() {
    const S01_GLOBAL_OBJECT& global = Global();
    return global.mZONE_NUMBER == SpecialZone::DragonPlain && global.mG_WORLD_INFO.mTribeOccupationBattleState == 2;
}

// The one place that sends a revival. The view is reset first, for a tap as well as for the
// countdown.
void Revive(Revival revival) {
    UIDeadPopup::ResetCameraAngle();
    Network().T_REVIVE(revival);
}

void Refuse(int32_t text) {
    Global().SHOW_MESSAGE_1(text);
}

// The colour stays grey unless the killer is a player, who gets the colour of the tribe.
struct KillerName {
    std::string text;
    Color color = NoPlayer;
};

// Whatever is not one of the three named tribes takes the last colour, unknown numbers included.
Color ColorOfTribe(int32_t tribe) {
    switch (tribe) {
    case S15_GAME_DEF::JeongPa:
        return UtilitySetting::NameColor_Jung;
    case S15_GAME_DEF::Sapa:
        return UtilitySetting::NameColor_Sa;
    case S15_GAME_DEF::Vagabond:
        return UtilitySetting::NameColor_Vagabond;
    default:
        return UtilitySetting::NameColor_Ma;
    }
}

/// Vagabonds stay unnamed to others, except where servers meet.
bool IsNameless(const KillerInfo& killer) {
    return killer.Tribe == S15_GAME_DEF::Vagabond && AVATAR_EXTENSIONS::GetTribe_Look() != S15_GAME_DEF::Vagabond &&
           !Data().OnExtensionServer();
}

// A monster gives its bare name, a player a name in the tribe's colour, and any other sort the
// fixed text 10943.
KillerName NameOf(const KillerInfo& killer) {
    constexpr int32_t Player = 1, Monster = 3;
    if (killer.HitSort == Monster)
        return {killer.AvatarName};
    if (killer.HitSort != Player)
        return {VDStringTable::Get(10943)};
    // A guild "Moon" and a name "Ryu" give "[Moon]Ryu"; without a guild the brackets are left out
    // too. For a nameless killer the text replaces both guild and name, but the tribe's colour
    // remains.
    const std::string guild = killer.GuildName.empty() ? "" : "[" + AsWritten(killer.GuildName) + "]";
    return {IsNameless(killer) ? VDStringTable::Get(12192) : guild + AsWritten(killer.AvatarName),
            ColorOfTribe(killer.Tribe)};
}

} // namespace

// Sets the texts that stay the same and puts zeros where numbers will come, then leaves the window
// hidden until a death is reported.
void UIDeadPopup::Initialize() {
    setTitleLabel();
    setDeadDelayLabel(0);
    setContextExpLabel();
    setContextExpValueLabel(0);
    setContextItemLabel();
    setNormalReviveBtnLabel();
    setExpertReviveBtnLabel();
    setPerpectReviveBtnLabel();
    // No way of reviving is open before SetReviveButtons has seen a count below 1.
    for (const auto& button : {normalReviveBtnCollider, expertReviveBtnCollider, perfectReviveBtnCollider})
        SetButton(button, false);
    setActivate(false);
}

// Called again as the count goes down: each call refreshes numbers and buttons, while killer, time
// of death and countdown are set at the first news only.
void UIDeadPopup::SetActiveDeadCommonPopup(int32_t mExperiencePenalty, int32_t outlawPoint,
                                           std::vector<ITEM_FACTOR>& loseItems, int32_t cnt) {
    // Leaves before anything is stored, so the fields keep what an earlier call gave them.
    if (UtilitySetting::IsBattleFieldZone())
        return setActivate(false);
    // These two come first because SetReviveButtons reads the penalty from the field, and Frame
    // reads both.
    leftTimer = cnt;
    experiencePenalty = mExperiencePenalty;
    setDeadDelayLabel(cnt);
    setContextExpValueLabel(mExperiencePenalty);
    // Items are listed only for a character with at least one outlaw point. Otherwise the icons
    // are left as they are, and hiding their root is enough.
    const bool lostItems = outlawPoint >= 1 && !loseItems.empty();
    if (lostItems)
        setLoseItem(loseItems);
    setContextItemRoot(lostItems);
    SetReviveButtons(cnt);
    // On the later counts the killer has already been taken from the global object, so asking
    // again would hide the name.
    if (cnt == FirstNews) {
        Set_Killer();
        const DateTime now = LocalNow();
        UtilitySetting::SET_LABEL_FIXCOLOR(timerLabel,
                                           Format("{0:D2}:{1:D2}:{2:D2}", now.Hour(), now.Minute(), now.Second()));
        // Starts the countdown afresh, so that nothing is left over from an earlier death. Its
        // label stays hidden until Frame begins to count.
        autoReviveTime = SecondsToChoose;
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, autoReviveTimerLabel);
    }
    setActivate(true);
}

// With 3 seconds left all three are off. At 0 without a penalty only the normal one works, as
// there is nothing an item could save; at 0 with a penalty of 200 and item 1037 in the inventory,
// the normal and the perfect one work.
void UIDeadPopup::SetReviveButtons(int32_t cnt) {
    const bool allowed = cnt < 1, worthAnItem = allowed && experiencePenalty >= 1;
    SetButton(normalReviveBtnCollider, allowed);
    SetButton(expertReviveBtnCollider, worthAnItem && HasAny(ExpertItems));
    SetButton(perfectReviveBtnCollider, worthAnItem && HasAny(PerfectItems));
    ShowAmount(expertReviveAmount, ExpertItems);
    ShowAmount(perfectReviveAmount, PerfectItems);
}

void UIDeadPopup::setLoseItem(std::vector<ITEM_FACTOR>& loseItems) {
    // Closes the gaps in the caller's own list: indexes 0, 501, 0, 77 become 501, 77 and fill the
    // first two slots.
    std::erase_if(loseItems, [](const ITEM_FACTOR& item) { return item.mIndex == 0; });
    const S03_DATA_OBJECT& data = Data();
    // Picture and background are set in pairs, so the shorter array sets the limit. Items beyond
    // it are not shown.
    for (int slot = 0; slot < std::min(ItemIconSpr.Length(), ItemBgIconSpr.Length()); ++slot) {
        // Slots past the end of the list are switched off below, or icons of an earlier death
        // would remain.
        const bool used = slot < std::ssize(loseItems) && loseItems[slot].mIndex > 0;
        if (used) {
            const ITEM_FACTOR& item = loseItems[slot];
            const int32_t picture = data.GET_2D_DATA_NUMBERE_WITH_ITEM_DATA(item.mIndex);
            UtilitySetting::SET_SPRITE(ItemBgIconSpr[slot], ITEM_EXTENSIONS::Get_ItemGradeSpriteName(item));
            UtilitySetting::SET_SPRITE(ItemIconSpr[slot], data.GetItemAtlas(item.mIndex),
                                       UtilitySetting::GET_ITEM_2DSPR_NAME(picture));
        }
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(used, ItemBgIconSpr[slot]);
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(used, ItemIconSpr[slot]);
    }
}

void UIDeadPopup::Set_Killer() {
    // Takes the killer out of the global object, so that it is shown for one death and not again
    // for a later one that has no killer.
    const std::optional<KillerInfo> killer = std::exchange(Global().Killer, {});
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(killer.has_value(), Obj_Killer);
    if (!killer || !KillerLabel)
        return;
    const KillerName name = NameOf(*killer);
    UtilitySetting::SET_LABEL(KillerLabel, name.text, name.color);
}

// Waits until the server's count has reached 0. The label is a condition too: without it there is
// no revival by itself.
void UIDeadPopup::Frame() {
    if (leftTimer > 0 || !autoReviveTimerLabel || !Global().CheckTribeWarZone())
        return;
    autoReviveTime -= FrameTime();
    UtilitySetting::SET_LABEL(autoReviveTimerLabel, VDStringTable::Get(12007, autoReviveTime));
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(true, autoReviveTimerLabel);
    if (autoReviveTime > 0)
        return;
    // A value above 0 makes the test at the top leave from the next frame on, so the request is
    // not sent again. The next count from the server overwrites it.
    leftTimer = FirstNews; // once is enough
    // The perfect way is taken only if there is a loss to save and an item for it; the expert way
    // is not considered.
    Revive(experiencePenalty > 0 && HasAny(PerfectItems) ? Perfect : Normal);
}

void UIDeadPopup::OnClick_NORMAL_REVIVE() {
    Revive(Normal);
}

// The first reason that applies gives the message. The items are looked up last and anew, since
// the buttons were set from the inventory as it was at the last count.
void UIDeadPopup::OnClick_EXPERT_REVIVE() {
    if (TribesFight())
        return Refuse(10936_text);
    if (Global().CheckTribeWarZone())
        return Refuse(10937_text);
    if (UtilitySetting::Check_SiegeZone())
        return Refuse(10938_text);
    if (!HasAny(ExpertItems))
        return Refuse(100513_text);
    Revive(Expert);
}

// Differs from the expert way in the places that refuse it: in a siege it asks for
// Check_SiegeAttack instead of Check_SiegeZone, and DragonShore is closed to it as well.
void UIDeadPopup::OnClick_PERFECT_REVIVE() {
    if (TribesFight())
        return Refuse(10939_text);
    if (Global().CheckTribeWarZone() || UtilitySetting::Check_SiegeAttack() ||
        Global().mZONE_NUMBER == SpecialZone::DragonShore)
        return Refuse(10940_text);
    if (!HasAny(PerfectItems))
        return Refuse(100513_text);
    Revive(Perfect);
}

// Only sends the message; opening the chat is up to whoever listens.
void UIDeadPopup::OnClick_OPEN_CHAT() {
    BroadCastMessenger::Broadcast(BCMsgID::UI_AUCTION_CHAT_CLICK);
}

// Does nothing in other zones. The camera's angle and the character's front are both set to 0,
// each only if its object exists, so a missing one does not stop the other.
void UIDeadPopup::ResetCameraAngle() {
    if (Global().mZONE_NUMBER != SpecialZone::BrothersFortress || !InGameManager::Instance())
        return;
    if (const Ref<S12_CAMERA_OBJECT> camera = InGameManager::Instance()->MainCamObj)
        camera->_angle.x = 0;
    if (const Ref<PlayerActor> own = InGameManager::OwnPlayer())
        own->AvatarInfo.mG_ACTION_INFO.mFront = 0;
}

// What the labels say

void UIDeadPopup::setTitleLabel() {
    UtilitySetting::SET_LABEL(TitleLabel, VDStringTable::Get(100508), Gold);
}

void UIDeadPopup::setDeadDelayLabel(int32_t cnt) {
    UtilitySetting::SET_LABEL(DeadDelayTimerLabel, VDStringTable::Get(10941, cnt));
}

void UIDeadPopup::setContextExpLabel() {
    UtilitySetting::SET_LABEL(ContextExpLabel, VDStringTable::Get(100509));
}

// A loss of 12345 whose part is 0.1 reads "12,345 (10%)": the first number is grouped, the second
// rounded to a whole one.
void UIDeadPopup::setContextExpValueLabel(int32_t exp) {
    UtilitySetting::SET_LABEL(ContextExpValueLabel, Format("{0:n0} ({1:F0}%)", exp, LostPart(exp) * 100), Loss);
}

void UIDeadPopup::setContextItemLabel() {
    UtilitySetting::SET_LABEL(ContextItemLabel, VDStringTable::Get(10942), Amber);
}

void UIDeadPopup::setNormalReviveBtnLabel() {
    UtilitySetting::SET_LABEL_FIXCOLOR(normalReviveBtnLabel, VDStringTable::Get(100511));
}

// The name comes from the item data, so it follows the item's name there and needs no text of its
// own.
void UIDeadPopup::setExpertReviveBtnLabel() {
    UtilitySetting::SET_LABEL_FIXCOLOR(expertReviveBtnLabel, Data().GET_NAME_WITH_ITEM_DATA(1106));
}

void UIDeadPopup::setPerpectReviveBtnLabel() {
    UtilitySetting::SET_LABEL_FIXCOLOR(perfectReviveBtnLabel, Data().GET_NAME_WITH_ITEM_DATA(1107));
}

void UIDeadPopup::setContextItemRoot(bool isActive) {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(isActive, ContextItemRoot);
}

void UIDeadPopup::setActivate(bool isActive) {
    Object().SetActive(isActive);
}
