/*
 * Handles the server's answers to requests about things and options. Most answers begin with a
 * result, where 0 is success; the handler tells the player through Tell, TellMove or TellUse, then
 * refreshes the windows concerned and broadcasts to other listeners. R_USE_INVENTORY_ITEM_OK also
 * takes over LastItemUse(), which holds the used item and what it gave. SetOption does the common
 * work for the two option pages: it writes the record first and then the page, if that is shown.
 */
#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "messages/Objects.h"
#include "messages/Windows.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/Colours.h"
#include "rules/ItemGain.h"
#include "rules/ItemNews.h"
#include "rules/LastItemUse.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/character/panel/UIItemThrowAway.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInGameUseItem.h"
#include "ui/hud/UISecondaryWeaponSet.h"
#include "ui/items/inventory/UIInven.h"
#include "ui/settings/options/AutoHuntingOptionSetting.h"
#include "ui/settings/options/GameOptionSetting.h"
#include "ui/settings/options/OptionPage.h"
#include "world/InGameManager.h"

using namespace engine;

// What came of using, wearing, selling and buying things, and of setting options. The things themselves come in
// messages of their own.

namespace {

enum Result : int32_t { Done = 0 };

void Tell(int32_t result, int32_t done, int32_t refused) {
    if (result == Done)
        Global().SHOW_MESSAGE_1(done);
    else
        Global().SHOW_MESSAGE_2(refused, Colours::Red);
}

/// The same with the sound of things that are moved.
void TellMove(int32_t result, int32_t done, int32_t refused) {
    Global().PLAY_UI_EFFECT_SOUND(10);
    Tell(result, done, refused);
}

void ResetSecondWeapon() {
    const Ref<UIInGame> hud = UIInGame::Instance();
    if (hud && hud->UIUseItem && hud->UIUseItem->uiSecondaryWeaponSet)
        hud->UIUseItem->uiSecondaryWeaponSet->Reset();
}

void TellUse(int32_t result, int32_t item) {
    // Results 3 and 4 have messages of their own. Any other refusal is told, but a success only
    // for items that CheckShowItemUseLabel lets through.
    if (result == 3 || result == 4)
        Global().SHOW_MESSAGE_1(result == 3 ? 10231 : 10232);
    else if (result != Done || UtilitySetting::CheckShowItemUseLabel(item))
        Tell(result, 100419_text, 100420_text);
}

/// An option's place and value, kept in the character's record and shown on its page.
template <class Page> void SetOption(wire::WireReader& message, Array<int32_t>& options, UIOption::Page page) {
    // A refusal ends here, before place and value are read, and leaves record and page as they
    // were.
    if (message.Read<int32_t>() != Done)
        return;
    const auto place = message.Read<int32_t>(), value = message.Read<int32_t>();
    options[place] = value;
    Guard("the options", [&] {
        if (const Ref<Page> shown = OptionPage<Page>(page))
            shown->UpdataOptionData(place, value);
    });
}

} // namespace

void S02_NETWORK_OBJECT::R_USE_INVENTORY_ITEM_OK(wire::WireReader& message) {
    constexpr int32_t upgrade = 2;
    // Taken before the result is known, so a refused use empties it too and its gains cannot turn
    // up in the next one.
    const ItemUse used = std::exchange(LastItemUse(), {}); // whoever hears of it may use the next one at once
    const auto result = message.Read<int32_t>();
    // Fields are read strictly in turn, so these 8 bytes must be passed over to reach the kind of
    // use.
    message.Skip(8);
    const auto use = message.Read<int32_t>();
    // The page for enhancing shows its own results, but waits for an answer when there is none.
    if (const Ref<UIEquiment_new> tab = EquipmentTab(); tab && tab->IsEnhancing() && result == Done)
        return;
    const Ref<UICharacterPanel> window = CharacterWindow();
    const bool shows = window && window->Object().Visible();
    const bool hatches = result == Done && used.slot == HatchedEgg && // the player sees what comes out of the egg
                         BroadCastMessenger::HaveKey(BCMsgID::SERVER_R_OBTAIN_ANIMAL);
    // The order of the tests matters, as TellGains is itself what tells the gains. It is called
    // only when nothing hatches and the window is hidden; if it returns false, the plain message
    // about the use follows. With the window open, that message comes at once and ShowUse shows
    // the rest.
    if (!hatches && (shows || !UtilitySetting::TellGains(used.gave)))
        TellUse(result, used.item);
    if (shows)
        Guard("what was used", [&] { window->ShowUse(result, used); });
    BroadCastMessenger::Broadcast(BCMsgID::UI_USE_INVEN_ITEM, result);
    Global().PLAY_UI_EFFECT_SOUND(297);
    if (use == upgrade)
        BroadCastMessenger::Broadcast(BCMsgID::UI_SIN_UPGRADE_FAIL_RESULT);
}

void S02_NETWORK_OBJECT::R_INVENTORY_TO_EQUIP_OK(wire::WireReader& message) {
    const auto result = message.Read<int32_t>();
    message.Skip(4);
    // This field is the slot the thing went to. The second weapon's display is reset for its slot
    // whatever the result was.
    if (message.Read<int32_t>() == S15_GAME_DEF::EQUIP_SLOT_12_SUB_WEAPON)
        ResetSecondWeapon();
    TellMove(result, 100392_text, 100393_text);
    // The options and the character's window are different screens; the options are refreshed only
    // if something was really put on.
    if (result == Done)
        RefreshScreen<UIOption>("UIOption", &UIOption::UpdateData);
    RefreshScreen<UICharacterPanel>("UICharacter", &UICharacterPanel::UpdateEquipmentInfo);
    ShowBag();
    Data().RefreshEquipmentMoveSpeed();
}

void S02_NETWORK_OBJECT::R_EQUIP_TO_INVENTORY_OK(wire::WireReader& message) {
    constexpr int32_t otherWeapon = 300; // in place of a slot: the two weapons have changed places
    const auto result = message.Read<int32_t>();
    message.Skip(4);
    TellMove(result, 100392_text, 100393_text);
    // The slot stands on the left of && so that it is read even without a HUD.
    if (message.Read<int32_t>() == otherWeapon && UIInGame::Instance()) {
        ResetSecondWeapon();
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_EQUIPMENT_JEWEL_CHANGE);
    }
    ShowEquipment();
    ShowBag();
    Data().RefreshEquipmentMoveSpeed();
}

void S02_NETWORK_OBJECT::R_INVENTORY_TO_TRADE_OK(wire::WireReader& message) {
    const auto result = message.Read<int32_t>();
    const bool trades = Global().TradePartner.has_value(); // who has left before it came gets none of it
    TellMove(result, trades ? 100399_text : 994201_text, 100400_text);
    // Goes out even if the partner has left; the last field of the message is read right here.
    BroadCastMessenger::Broadcast(BCMsgID::UI_INVENTORY_TO_TRADE_OK, result, message.Read<int32_t>());
}

void S02_NETWORK_OBJECT::R_TRADE_TO_INVENTORY_OK(wire::WireReader& message) {
    TellMove(message.Read<int32_t>(), 100401_text, 100402_text);
}

void S02_NETWORK_OBJECT::R_INVENTORY_TO_SHOP_OK(wire::WireReader& message) {
    TellMove(message.Read<int32_t>(), 100394_text, 100395_text);
    // Done after a refusal too, which then shows the same money again.
    ShowMoney();
    Guard("the sale", [] {
        const Ref<UICharacterPanel> window = UICharacterPanel::Instance();
        if (window && window->equipMentContents && window->equipMentContents->ItemThrowAwayInfo)
            window->equipMentContents->ItemThrowAwayInfo->UpdateSellItem();
    });
}

void S02_NETWORK_OBJECT::R_SHOP_TO_INVENTORY_OK(wire::WireReader& message) {
    enum { Refused = 1, Silent = 2 };
    constexpr int32_t levelEvent = 4;
    const auto result = message.Read<int32_t>(), shop = message.Read<int32_t>(), item = message.Read<int32_t>();
    // Any result but 1 and 2 counts as bought. Silent leaves out message, sound and money, but
    // like a refusal it still reaches the listeners of the broadcast below.
    if (result == Refused)
        Global().SHOW_MESSAGE_2(100380_text, Colours::Red);
    else if (result != Silent) {
        Global().PLAY_UI_EFFECT_SOUND(10);
        Global().SHOW_MESSAGE_1(shop == levelEvent ? 10233 : 100381);
        // A purchase changes how often things of this shop were bought, so the list of counts is
        // called for again.
        if (shop == levelEvent)
            T_LEVEL_EVENT_SHOP_BUY_COUNT_LIST(false);
        ShowMoney();
    }
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SHOP_ITEM_BUY_SUCCESS, result, item);
}

void S02_NETWORK_OBJECT::R_SET_COMMUNITY_OPTION_INFO_OK(wire::WireReader& message) {
    SetOption<GameOptionSetting>(message, OwnCharacter().mCommunityOptionInfo, UIOption::Game);
    // The leading :: is needed because inside this class the plain name InGameManager means its
    // member, not the type.
    if (const Ref<PlayerActor> own = ::InGameManager::OwnPlayer())
        own->Set_GuildIcon(); // he may have switched it off
}

void S02_NETWORK_OBJECT::R_SET_AUTO_HUNT_INFO_OK(wire::WireReader& message) {
    SetOption<AutoHuntingOptionSetting>(message, OwnCharacter().mAutoHuntInfo, UIOption::AutoHunting);
}

void S02_NETWORK_OBJECT::R_POTION_STAT_INFO(wire::WireReader& message) {
    // Pointers to members, in the order of the kinds from 1: kind 3 takes kinds[2], the strength
    // potions.
    constexpr int32_t G_AVATAR_INFO::*kinds[] = {&G_AVATAR_INFO::mLifePotion, &G_AVATAR_INFO::mManaPotion,
                                                 &G_AVATAR_INFO::mStrengthPotion, &G_AVATAR_INFO::mWisdomPotion};
    const auto kind = message.Read<int32_t>();
    // Keeps the index within the four entries; for another kind the value is left unread and
    // nothing changes.
    if (kind >= 1 && kind <= 4)
        message(OwnCharacter().*kinds[kind - 1]);
}
