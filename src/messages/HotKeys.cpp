/*
 * Keeps the own character's record of hot keys in step with the server and passes on the answers
 * to using and setting them. The INFO messages write one entry each into the record. The OK
 * messages begin with a result, and anything but 0 ends them at once. A used item key looks its
 * potion up in that record, so the entry must have come before the use.
 */
#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "data/Items.h"
#include "data/PotionKind.h"
#include "engine/base/Log.h"
#include "messages/Objects.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/Colours.h"
#include "rules/ShopProducts.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInGameSkill.h"
#include "ui/hud/UIInGameUseItem.h"

using namespace engine;

// What lies on the character's hot keys, and what came of using them.

namespace {

/// One entry: its place, which it gives, and then its value.
int32_t ReadEntry(wire::WireReader& message, Array<int32_t>& keys) {
    // Two statements, so that the place is surely read before the value.
    const auto place = message.Read<int32_t>();
    keys[place] = message.Read<int32_t>();
    return place;
}

Ref<UIInGameUseItem> ItemKeys() {
    const Ref<UIInGame> hud = UIInGame::Instance();
    return hud ? hud->UIUseItem : nullptr;
}

void CoolDownLifePotions(PlayerActor& own) {
    constexpr float Seconds = 3;
    own.mPostTimeForLifeCoolTime = own.mTargetTimeForLifeCoolTime = Seconds;
    own.isCoolTime = true;
}

/// Who drinks by himself would fight on without: what costs gold follows on no key.
void TellIfThatWasTheLast(int32_t used) {
    const auto kindOf = [](int32_t potion) { return ItemTable().GET_POTION_TYPE_1_WITH_ITEM_DATA(potion); };
    const bool life = PotionKind::GivesLife(kindOf(used));
    const auto gives = life ? PotionKind::GivesLife : PotionKind::GivesMana;
    // A potion follows if some are left and it gives the same, life or mana. Another kind that is
    // sold for gold does not count: with 20 of those in the bag and none of the used one, the
    // player is still told.
    const auto follows = [&](const ITEM_FACTOR& item) {
        return item.mDuplication > 0 && gives(kindOf(item.mIndex)) &&
               (item.mIndex == used || !UtilitySetting::IsSoldForGold(item.mIndex));
    };
    // An item that gives neither life nor mana fails the first test, so nothing is said about it.
    if (gives(kindOf(used)) && std::ranges::none_of(OwnCharacter().mInventoryInfo, follows))
        Global().SHOW_MESSAGE_2(life ? 990855_text : 993680_text, Colours::Red);
}

} // namespace

void S02_NETWORK_OBJECT::R_ITEM_HOTKEY_INFO(wire::WireReader& message) {
    const int32_t key = ReadEntry(message, OwnCharacter().mItemHotkeyInfo);
    if (const Ref<UIInGameUseItem> keys = ItemKeys())
        keys->ShowKey(key);
}

void S02_NETWORK_OBJECT::R_SKILL_HOTKEY_INFO(wire::WireReader& message) {
    ReadEntry(message, OwnCharacter().mSkillHotkeyInfo);
}

void S02_NETWORK_OBJECT::R_USE_ITEM_HOTKEY_OK(wire::WireReader& message) {
    if (message.Read<int32_t>() != 0)
        return;
    const auto key = message.Read<int32_t>();
    // Keys count from 1 here and entries from 0: key 3 is entry 2. The broadcast below passes the
    // key on as it came.
    const int32_t used = OwnCharacter().mItemHotkeyInfo[key - 1];
    const int32_t kind = ItemTable().GET_POTION_TYPE_1_WITH_ITEM_DATA(used);
    // GreatLife is left out: it resets its key like the other two but starts no cool-down.
    const bool waits = kind == PotionKind::SmallLife || kind == PotionKind::Life;
    if (waits && InGameManager && PlayerActors[0])
        CoolDownLifePotions(*PlayerActors[0]);
    TellIfThatWasTheLast(used);
    if (const Ref<UIInGameUseItem> keys = ItemKeys()) {
        if (kind == 0)
            keys->InitializeSetData();
        else if (kind == PotionKind::Mana)
            keys->Reset(2);
        else if (waits || kind == PotionKind::GreatLife)
            keys->Reset(1);
    }
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_USEITEMHOTKEY, key);
}

void S02_NETWORK_OBJECT::R_SET_ITEM_HOTKEY_OK(wire::WireReader& message) {
    if (message.Read<int32_t>() != 0)
        return;
    // Goes to the listeners only; the record is written by R_ITEM_HOTKEY_INFO.
    const auto key = message.Read<int32_t>(), item = message.Read<int32_t>();
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SETITEMHOTKEY, key, item);
}

void S02_NETWORK_OBJECT::R_SET_SKILL_HOTKEY_OK(wire::WireReader& message) {
    if (message.Read<int32_t>() != 0)
        return;
    if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && hud->UISkillBtns)
        hud->UISkillBtns->Reset();
    Guard("the list of skills", [] { BroadCastMessenger::Broadcast(BCMsgID::UI_UPDATE_SKILL_LIST); });
}
