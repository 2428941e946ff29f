/*
 * Applies the server's changes to the own character's bag, money and trade, and tells the screens.
 * R_INVENTORY_INFO reads a reason, a slot and an item into a Change; a slot of 0 or more goes to
 * ChangeSlot, a negative one to ChangeMoney, and Conclude adds what belongs to single reasons.
 * EffectTable says what else follows from a reason. The order matters throughout: gains and losses
 * are worked out against the old content of the slot, so they come before Write, while the screens
 * are told after it. What a box gave is also collected in LastItemUse() for the answer to the use.
 */
#include "core/BroadCastMessenger.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "messages/Objects.h"
#include "messages/Windows.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/ItemGain.h"
#include "rules/ItemKinds.h"
#include "rules/ItemNews.h"
#include "rules/LastItemUse.h"
#include "rules/Wearing.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/character/upgrade/UICostumeCombine.h"
#include "ui/economy/trade/UITrade.h"
#include "ui/hud/UICommonSkill.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInGameUseItem.h"
#include "ui/items/inventory/UIInven.h"
#include "ui/items/lists/UICharacterItemScrollView_new.h"
#include "ui/menu/companions/UISoulAnimalEquipEnhance.h"

using namespace engine;
using namespace UtilitySetting;

// What the bag holds, and why that changed.

namespace {

using Id = BCMsgID;

/// The server's reason for a change; most of them only change what is there.
enum Reason : int32_t {
    SilverFound = 1,
    LostInDeath = 35,
    FromBox = 48,
    GoldFound = 67,
    ImproveCountReset = 78,
    JewelSmelted = 89,
    CastleBought = 96,
    GoldIs = 100,
    CompanionExtra = 107,
    AnimalEquipImproved = 108,
    NumberCleared = 109,
    PetJewelFitted = 123,
    ImproveTransferred = 126,
    SlotCleared = 133,
    Composed = 136,
    NotComposed = 137,
    ScreensChange = 200,
};

// What else follows from a reason
enum Effect {
    Tells = 1,     // the player reads what he has gained
    AsksNews = 2,  // everybody may hear of it
    Potions = 4,   // potions on hot keys count anew
    ShowsHud = 8,  // buttons that need a thing come and go
    Darts = 16,    // the third hot key counts anew
    Upgrades = 32, // the result of an upgrade of the highest items
    Enchants = 64,
    Quiet = 128,    // the lists of items stay as they are
    PaysGold = 256, // without a slot, this is gold and not silver
    NoMoney = 512,  // without a slot, this is no money
};
// One row for a reason, as Has stops at the first it finds. A reason without a row has no effects
// here and only changes the slot, or the silver when there is no slot; FromBox and some others are
// tested by name instead.
constexpr struct {
    int32_t reason, effects;
} EffectTable[] = {
    {3, Tells | AsksNews | Potions | ShowsHud},
    {4, Potions | Quiet},
    {5, Darts},
    {6, ShowsHud},
    {11, Potions},
    {12, Potions},
    {18, Potions | Quiet},
    {20, Potions},
    {32, Potions},
    {36, Potions},
    {37, PaysGold},
    {38, PaysGold},
    {39, PaysGold},
    {40, PaysGold},
    {42, Potions},
    {47, Potions},
    {49, Tells | AsksNews | Potions},
    {50, Tells | Potions},
    {51, Potions},
    {52, AsksNews},
    {60, PaysGold},
    {66, PaysGold},
    {GoldFound, PaysGold},
    {69, PaysGold},
    {72, PaysGold},
    {82, PaysGold},
    {83, PaysGold},
    {85, PaysGold},
    {94, PaysGold},
    {97, PaysGold},
    {98, PaysGold},
    {GoldIs, PaysGold},
    {102, Upgrades},
    {112, NoMoney},
    {114, Upgrades},
    {120, Upgrades},
    {PetJewelFitted, NoMoney},
    {129, Upgrades},
    {130, Upgrades},
    {139, Enchants},
    {140, Enchants},
    {141, Enchants},
    {143, Enchants},
};

/// One change of the bag.
struct Change {
    // A negative slot means that the change is about money, and item.mDuplication is then the new
    // total.
    int32_t reason, slot;
    ITEM_FACTOR item;

    bool Has(Effect effect) const {
        const auto row = std::ranges::find(EffectTable, reason, [](const auto& row) { return row.reason; });
        return row != std::end(EffectTable) && (row->effects & effect);
    }
    // Refers into the character's record, so even a const Change can write through it. It needs a
    // slot of 0 or more.
    ITEM_FACTOR& Held() const { return OwnCharacter().mInventoryInfo[slot]; }
    /// The item with as many as there are more now; only before it is written.
    ITEM_FACTOR Gained() const {
        // The message brings the new number, not the difference: 12 held and 15 sent make a gain
        // of 3. After Write both numbers are the same and this would give 0.
        ITEM_FACTOR gained = item;
        gained.mDuplication -= Held().mDuplication;
        return gained;
    }
};

// For what can be worn the number is not taken as a count, so TellGain speaks of one piece.
bool IsCounted(const ITEM_FACTOR& item) {
    return HowWorn(item.mIndex) == WornAs::NotWorn;
}

void TellGain(const Change& change) {
    Global().SHOW_MESSAGE_1(GetItemMsg(change.item, IsCounted(change.item) ? change.Gained().mDuplication : 1));
}

/// Of the most precious things found, everybody hears; of those that are counted only the highest manuals.
void AskNewsOfFind(const ITEM_FACTOR& item) {
    constexpr int32_t common[] = {1501, 1505, 1509}, manuals[] = {5008, 5108, 5208, 5308, 5408, 5508, 5608, 5708, 5808};
    constexpr int32_t bigBox = 2079;
    // Only type 4 makes news, and the three common things of that type do not.
    if (ITEM_EXTENSIONS::Get_TypeInfo1(item) != 4 || std::ranges::count(common, item.mIndex) > 0)
        return;
    if (item.mIndex == bigBox)
        Network().T_NEWS(2, bigBox, 1, item.mMelt, item.mExperience);
    else if (!IsCounted(item) || std::ranges::count(manuals, item.mIndex) > 0)
        Network().T_NEWS(3, item.mIndex, item.mImprove, item.mMelt, item.mExperience);
}

void TellBoxContent(const ITEM_FACTOR& gained, int32_t slot) {
    const int32_t box = LastItemUse().item;
    // R_USE_INVENTORY_ITEM_OK takes this list away with the rest of LastItemUse(), so what is
    // added before that answer can be told together with the use.
    LastItemUse().gave.push_back(gained);
    BroadCastMessenger::Broadcast(Id::SERVER_R_ADDED_GACHA_ITEM_NOTICE_INVEN_INFO, gained, slot, box);
    // Two ways to the news: a box that is not on the list needs Check_InstantBroadCast and leaves
    // the rest to Check_T_NEWS; one that is on it makes news only for certain contents, and then
    // the box is sent in place of the experience.
    if (!Data().CHECK_GACHA_NEWS_ITEM(box)) {
        if (Check_InstantBroadCast(box))
            Check_T_NEWS(2, gained);
    } else if (Data().Check_T_NEWS_GACHA_RESULT_ITEM(box, gained.mIndex)) {
        Network().T_NEWS(2, gained.mIndex, gained.mImprove, gained.mMelt, box);
    }
}

/// Takes what the change tells about the time before it, then writes it.
void Write(const Change& change) {
    // Kept because Assign overwrites it. Both the item that lay here and the one that lies here
    // now are announced, after the writing, so that listeners who count the bag find the new
    // content. If only the number changed, the same index goes out twice.
    const int32_t before = change.Held().mIndex;
    change.Held().Assign(change.item);
    BroadCastMessenger::Broadcast(Id::SEND_USED_ITEM_INDEX, before);
    BroadCastMessenger::Broadcast(Id::SEND_USED_ITEM_INDEX, change.item.mIndex);
}

void CountPotions(int32_t item) {
    const int32_t kind = Data().GET_POTION_TYPE_1_WITH_ITEM_DATA(item);
    if (!Check_IsPosition(kind))
        return;
    BroadCastMessenger::Broadcast(Id::SERVER_R_UPDATE_POTION_DATA, kind, item);
    BroadCastMessenger::Broadcast(Id::SERVER_R_UPDATEITEMHOTKEY, item);
}

void ShowOnHud(const Change& change) {
    // With 0 in the list, a change that leaves no item in the slot has the button looked at too,
    // as the item that went may have been one of the others.
    constexpr int32_t teleports[] = {0, 1030, 1041, 1050};
    if (change.Has(Potions))
        CountPotions(change.item.mIndex);
    if (change.Has(Darts))
        BroadCastMessenger::Broadcast(Id::SERVER_R_UPDATEITEMHOTKEY, change.item.mIndex);
    // The broadcasts above do not need the HUD and go out without it; from here on there is
    // nothing to do if it is missing.
    const Ref<UIInGame> hud = UIInGame::Instance();
    if (!hud)
        return;
    if (change.Has(Darts) && hud->UIUseItem)
        hud->UIUseItem->Reset(3);
    if (!change.Has(ShowsHud))
        return;
    hud->IsShowSummonBtn();
    if (std::ranges::count(teleports, change.item.mIndex) > 0)
        hud->IsShowWarpBtnActive();
    if (hud->UICommonSKills)
        hud->UICommonSKills->Reset();
}

void ShowInList(const Change& change) {
    if (const Ref<UIEquiment_new> tab = EquipmentTab(); tab && tab->ItemScrollView)
        tab->ItemScrollView->Update_ScrollView(change.item, change.slot);
    if (const Ref<UITrade> trade = UIController::Find<UITrade>("UITrade"); trade && trade->Object().Active())
        trade->UpdateSlot(change.item, change.slot);
}

void ShowInScreens(const Change& change) {
    if (!change.Has(Quiet)) {
        ShowInList(change);
        const Ref<UICostumeCombine> costumes = UIController::Find<UICostumeCombine>(S15_GAME_DEF::UICostumeCombine());
        if (costumes && costumes->Object().Active())
            costumes->UpdateCostumeDataInfo(change.item);
    }
    if (change.reason == CastleBought)
        BroadCastMessenger::Broadcast(Id::UI_CASTLE_UPDATE);
}

void ChangeSlot(const Change& change) {
    // A copy from before Write, used again below when listeners hear what came out of the box.
    const ITEM_FACTOR gained = change.Gained();
    if (change.Has(Tells))
        TellGain(change);
    if (change.Has(AsksNews))
        AskNewsOfFind(change.item);
    if (change.reason == FromBox)
        TellBoxContent(gained, change.slot);
    // Listeners get the new item in the broadcast while the bag still holds the old one.
    if (change.Has(Enchants))
        BroadCastMessenger::Broadcast(Id::MSG_93_UI_ENCHANT_ITEM, change.reason, change.item);
    // Whatever needs the old content stands above this line, and whatever shows the bag stands
    // below it.
    Write(change);
    ShowOnHud(change);
    if (change.Has(Upgrades))
        BroadCastMessenger::Broadcast(Id::UI_SIN_UPGRADE_RESULT, change.slot, change.item);
    // One of the two is sent, never both: if somebody listens for animals he gets the content,
    // otherwise it goes out as an ordinary find.
    if (change.reason == FromBox && BroadCastMessenger::HaveKey(Id::SERVER_R_OBTAIN_ANIMAL))
        BroadCastMessenger::Broadcast(Id::SERVER_R_OBTAIN_ANIMAL, gained);
    else if (change.reason == FromBox)
        BroadCastMessenger::Broadcast(Id::SERVER_R_GET_GACHA_ITEM, gained);
    if (change.reason == ImproveCountReset)
        BroadCastMessenger::Broadcast(Id::SERVER_R_IMPROVE_COUNT_RESET);
    Guard("what shows the bag", [&] { ShowInScreens(change); });
    BroadCastMessenger::Broadcast(Id::UI_INVENTORY_UPDATE);
}

void ChangeMoney(const Change& change) {
    G_AVATAR_INFO& own = OwnCharacter();
    const int32_t money = change.item.mDuplication;
    // Must come first, or the number in the message would be written over the silver.
    if (change.Has(NoMoney))
        return BroadCastMessenger::Broadcast(Id::UI_INVENTORY_UPDATE);
    // The difference is taken before the total is written: with 500 in the record and 650 sent,
    // the player reads 150. The silver below goes the same way.
    if (change.reason == GoldFound)
        Global().SHOW_MESSAGE_1(10230, money - own.mGoldMoney);
    if (change.reason == SilverFound) {
        Global().SHOW_MESSAGE_1(10229, money - own.mInventorySilverMoney);
        Global().PLAY_UI_EFFECT_SOUND(4);
    }
    (change.Has(PaysGold) ? own.mGoldMoney : own.mInventorySilverMoney) = money;
    ShowMoney();
}

/// What belongs to single reasons, with or without a slot.
void Conclude(const Change& change) {
    // Testing the slot also keeps Held() from being used with a negative index in the cases below.
    const bool usedUp = change.slot >= 0 && change.item.mDuplication <= 0; // money may well be 0
    switch (change.reason) {
    case GoldIs:
        // With a slot, ChangeSlot has written no money, so the gold is set here; without one,
        // ChangeMoney has already set the same value.
        OwnCharacter().mGoldMoney = change.item.mDuplication;
        break;
    case AnimalEquipImproved:
        if (const Ref<UICharacterPanel> window = UICharacterPanel::Instance(); window && window->AnimalEquipEnhance)
            window->AnimalEquipEnhance->SetNextEquipIndex(change.slot);
        break;
    case NumberCleared:
        if (usedUp)
            change.Held().mIndex = 0;
        break;
    case ImproveTransferred:
        BroadCastMessenger::Broadcast(Id::SERVER_IMPROVETRANS_FINISH, change.slot);
        break;
    case SlotCleared:
        if (usedUp) {
            change.Held().Initialize();
            ShowInList(change);
        }
        break;
    case Composed:
    case NotComposed:
        // Listeners get 1 for Composed (136 - 136 + 1) and 2 for NotComposed.
        BroadCastMessenger::Broadcast(Id::UI_ITEM_COMPOSE_RESULT, change.reason - Composed + 1);
        break;
    case ScreensChange:
        ShowEquipment();
        ShowBag();
        break;
    }
}

} // namespace

void S02_NETWORK_OBJECT::R_INVENTORY_INFO(wire::WireReader& message) {
    const auto reason = message.Read<int32_t>(), slot = message.Read<int32_t>();
    const Change change{reason, slot, ReadItem(message)};
    // Has to stand before the change is written, as Held() is still the thing that is lost. A slot
    // of -1 has nothing to note.
    if (reason == LostInDeath && slot != -1)
        NoteLoss(LoseItemFactors, change.Held());
    // Gained() compares with the old content, so this too comes before ChangeSlot.
    if (reason == CompanionExtra) {
        LastItemUse().gave.push_back(change.Gained());
        BroadCastMessenger::Broadcast(Id::SERVER_R_OBTAIN_ANIMAL_EXTRA, LastItemUse().gave.back());
    }
    slot >= 0 ? ChangeSlot(change) : ChangeMoney(change);

    if (reason == PetJewelFitted) {
        BroadCastMessenger::Broadcast(Id::UI_PET_JEWEL, 0);
        if (const Ref<UIEquiment_new> tab = EquipmentTab())
            tab->UpdateEquipmentItem();
    }
    BroadCastMessenger::Broadcast(Id::UI_INVENTORY_UPDATE, change.item.mIndex);
    // Here Held() is already the new jewel. Conclude has no case for this reason, so nothing is
    // left out by not calling it.
    if (reason == JewelSmelted && slot >= 0)
        BroadCastMessenger::Broadcast(Id::SERVER_R_JEWEL_LEVELUP_RESULT, reason, change.Held());
    else
        Conclude(change);
}

void S02_NETWORK_OBJECT::R_ALL_INVENTORY_INFO(wire::WireReader& message) {
    const auto work = message.Read<int32_t>();
    // Filled apart and then put into the record as a whole, so the bag in the record is never half
    // old and half new. The message has to bring exactly 300 items, empty slots included, or the
    // value read after them would come from the wrong place.
    Array<ITEM_FACTOR> bag(300);
    for (ITEM_FACTOR& item : bag)
        item = ReadItem(message);
    OwnCharacter().mInventoryInfo = bag;
    BroadCastMessenger::Broadcast(Id::UI_INVENTORY_UPDATE);
    BroadCastMessenger::Broadcast(Id::SERVER_R_RECIPE_COMBINE, work, message.Read<int32_t>());
}

void S02_NETWORK_OBJECT::R_TRADE_INFO(wire::WireReader& message) {
    // Silver comes in the number of the item, and a thing as the item itself. The own side is kept
    // in the record, while the other side is only passed to the window.
    enum { OwnSilver = 2, OwnItem = 4, OtherSilver = 6, OtherItem = 8 };
    const auto kind = message.Read<int32_t>(), slot = message.Read<int32_t>();
    const ITEM_FACTOR item = ReadItem(message);
    G_AVATAR_INFO& own = OwnCharacter();
    if (kind == OwnSilver) {
        own.mTradeSilverMoney = item.mDuplication;
        ShowMoney();
    }
    if (kind == OwnItem)
        own.mTradeInfo[slot].Assign(item);
    // The two calls for the own side are given no values, so the record is written before them.
    Guard("the trade", [&] {
        const Ref<UITrade> trade = UIController::Find<UITrade>("UITrade");
        if (trade && kind == OwnSilver)
            trade->UpdataSilverMoney();
        if (trade && kind == OwnItem)
            trade->UpdataTradeCartItem();
        if (trade && kind == OtherSilver)
            trade->UpdateTargetSilverMoney(slot, item.mDuplication);
        if (trade && kind == OtherItem)
            trade->UpdateTargetTradeCartItem(slot, item);
    });
    if (kind == OwnSilver || kind == OwnItem)
        BroadCastMessenger::Broadcast(Id::UI_INVENTORY_UPDATE);
}
