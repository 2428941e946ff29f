/*
 * Sets up the state shared by the whole client, hands it out through one instance and keeps its
 * character arrays, automatic move, menu marks and time events consistent. The constructor binds
 * the record references; Created then fills in what depends on the device, the tables and the
 * stored settings. ExplicitInit resets only the textures, the two sale records and the time
 * events, so account and characters are left alone. The setters for the shop and the menu marks
 * store first and broadcast afterwards, so a listener that calls the getter reads the new value.
 */
#include "core/S01_GLOBAL_OBJECT.h"

#include "core/BroadCastMessenger.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "data/DIALOG_INFO.h"
#include "data/ZONE_DATA.h"
#include "engine/device/Device.h"
#include "engine/scene/Stage.h"
#include "engine/sound/AudioSource.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/FIXED_TERM_BUFF_DATA.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_BATTLE_ROYAL_WINNER.h"
#include "records/G_PARTY_INFO.h"
#include "records/G_SHOP_GUERILLA_BUY.h"
#include "records/G_SHOP_GUERILLA_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "records/RANK_AVATAR_INFO_FACTOR.h"

using namespace engine;

// Members are initialised in the order of their declaration, so kept has to stay ahead of the
// references that it makes records for. A reference cannot be bound again: assigning to one later
// copies into the same record.
S01_GLOBAL_OBJECT::S01_GLOBAL_OBJECT()
    : mG_WORLD_INFO(kept.Make<G_WORLD_INFO>()), mG_CASTLE_INFO(kept.Make<G_CASTLE_INFO>()),
      mG_PARTY_INFO(kept.Make<G_PARTY_INFO>()), mG_GUILD_INFO(kept.Make<G_GUILD_INFO>()),
      mG_OBJECT_FOR_AVATAR(kept.Make<G_OBJECT_FOR_AVATAR>()), mZONE_DATA(kept.Make<ZONE_DATA>()),
      mG_SHOP_GUERILLA_INFO(kept.Make<G_SHOP_GUERILLA_INFO>()), mG_SHOP_GUERILLA_BUY(kept.Make<G_SHOP_GUERILLA_BUY>()),
      Queue_Icon_Msg(kept.Make<std::deque<DIALOG_INFO>>()) {}

// Defined here because the header only declares several record types, and destroying the vectors
// of them needs the full types.
S01_GLOBAL_OBJECT::~S01_GLOBAL_OBJECT() = default;

S01_GLOBAL_OBJECT& S01_GLOBAL_OBJECT::Instance() {
    return Lasting<S01_GLOBAL_OBJECT>("GLOBAL_OBJECT");
}

void S01_GLOBAL_OBJECT::Created() {
    ClientVersion = ApplicationVersion();
    if (DevicePlatform() != Platform::Other)
        mPRESENT_DEVICE_STATE = 1;
    FitToCharacterSlots(mG_AVATAR_INFO);
    MakeSoundSources();
    ResumeGuerillaPurchase();
}

void S01_GLOBAL_OBJECT::ExplicitInit() {
    S01_GLOBAL_OBJECT& global = Instance();
    global.mMap_Textures.clear();
    global.mG_SHOP_GUERILLA_INFO.Initialize();
    global.mG_SHOP_GUERILLA_BUY.Initialize();
    global.TimeEventInit();
}

void S01_GLOBAL_OBJECT::QUIT() {
    Quit();
}

int32_t S01_GLOBAL_OBJECT::MAX_CHARACTER_SLOT_SIZE() {
    constexpr int32_t MostInAMessage = 15;
    // The clamp keeps the result usable as an array length: a table value of 20 gives 15, and -1
    // gives 0.
    return std::clamp(Contents().GET_COMMON_INFO_DATA(24).GetMaxCharacter(), 0, MostInAMessage);
}

int32_t S01_GLOBAL_OBJECT::MAX_SHOW_CHARACTER_SLOT_SIZE() {
    return Contents().GET_CONTENTS_DATA(30).GetMaxShowCharacter();
}

// With 6 records and 8 slots, records 0 to 5 are carried over and 6 and 7 are initialised; with 4
// slots, records 4 and 5 are dropped. An array that already fits is not touched.
void S01_GLOBAL_OBJECT::FitToCharacterSlots(Array<G_AVATAR_INFO>& characters) {
    const int slots = MAX_CHARACTER_SLOT_SIZE();
    if (characters.Length() == slots)
        return;
    Array<G_AVATAR_INFO> fitting(slots);
    for (int i = 0; i < slots; ++i)
        if (i < characters.Length())
            fitting[i] = characters[i];
        else
            fitting[i].Initialize();
    characters = fitting;
}

void S01_GLOBAL_OBJECT::ResizeCharacterSlots() {
    FitToCharacterSlots(mG_AVATAR_INFO);
    FitToCharacterSlots(Network().mG_AVATAR_INFO_FOR_PACKET);
}

void S01_GLOBAL_OBJECT::SET_AUTO_MOVE_INFO(bool tAUTO_MOVE_STATE, int32_t tAUTO_MOVE_DEST_SORT,
                                           int32_t tAUTO_MOVE_DEST_ZONE_NUMBER, int32_t tAUTO_MOVE_DEST_NPC_INDEX,
                                           float tAUTO_MOVE_DEST_COORD_X, float tAUTO_MOVE_DEST_COORD_Y,
                                           float tAUTO_MOVE_DEST_COORD_Z) {
    mAUTO_MOVE_STATE = tAUTO_MOVE_STATE;
    mAUTO_MOVE_DEST_SORT = tAUTO_MOVE_DEST_SORT;
    mAUTO_MOVE_DEST_ZONE_NUMBER = tAUTO_MOVE_DEST_ZONE_NUMBER;
    mAUTO_MOVE_DEST_NPC_INDEX = tAUTO_MOVE_DEST_NPC_INDEX;
    mAUTO_MOVE_DEST_COORD_INFO = {tAUTO_MOVE_DEST_COORD_X, tAUTO_MOVE_DEST_COORD_Y, tAUTO_MOVE_DEST_COORD_Z};
    // Points that belong to an earlier destination must not be followed to the new one.
    mAUTO_MOVE_POINTS.clear();
}

void S01_GLOBAL_OBJECT::InitAutoMoveCoord() {
    // Values that were set together with a false state are therefore kept, not zeroed.
    if (!mAUTO_MOVE_STATE)
        return;
    mAUTO_MOVE_STATE = false;
    mAUTO_MOVE_DEST_SORT = mAUTO_MOVE_DEST_ZONE_NUMBER = mAUTO_MOVE_DEST_NPC_INDEX = 0;
    mAUTO_MOVE_DEST_COORD_INFO = {0, 0, 0};
}

void S01_GLOBAL_OBJECT::SetGuerillaShopActive(bool on) {
    guerillaShopActive = on;
    // Sent even when the value has not changed.
    BroadCastMessenger::Broadcast(BCMsgID::UI_REFRESH_GuerillaShopActive);
}

void S01_GLOBAL_OBJECT::SetMainMenuTwinkle(bool on) {
    mainMenuTwinkle = on;
    BroadCastMessenger::Broadcast(BCMsgID::UI_REFRESH_MainMenuTwinkle);
}

void S01_GLOBAL_OBJECT::SetGuerillaShopMenuTwinkle(bool on) {
    guerillaShopMenuTwinkle = on;
    BroadCastMessenger::Broadcast(BCMsgID::UI_REFRESH_GuerillaShopMenuTwinkle);
}

void S01_GLOBAL_OBJECT::TimeEventInit() {
    // This drops only the map's share. Whoever still holds a pointer from GetEventInfo keeps the
    // old record and has to ask again.
    dicEventInfo.clear();
    dicEventInfo[TIME_EVENT_INFO::TRIBE_CHANGE] = std::make_shared<TIME_EVENT_INFO>();
}

std::shared_ptr<TIME_EVENT_INFO> S01_GLOBAL_OBJECT::GetEventInfo(TIME_EVENT_INFO::TIME_EVENT_TYPE type) const {
    const auto found = dicEventInfo.find(type);
    // The result is never null. Looking up with find keeps the map unchanged, where operator[]
    // would add an entry.
    return found == dicEventInfo.end() ? std::make_shared<TIME_EVENT_INFO>() : found->second;
}
