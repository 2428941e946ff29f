/*
 * Decides what happens when the player picks an NPC: each method recognises its own by number,
 * checks level, tribe, guild role or whether the content is open, and then opens a page or popup
 * or shows a message. The result tells the caller whether anything came of it. Conditions are
 * chained so that the opening call comes last and runs only when all before it hold. Small helpers
 * for messages, menu pages and siege pages return true on success, which lets a service return
 * their result directly.
 */
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/NPCActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/EXCHANGE_DATA.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "records/G_WORLD_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CastleSiege.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildRoles.h"
#include "rules/Quests.h"
#include "rules/TribeZones.h"
#include "ui/contents/castle/UISiegePopup.h"
#include "ui/framework/Scenes.h"
#include "ui/framework/UIController.h"
#include "ui/hud/UIInGame.h"
#include "ui/menu/hub/UIMainMenu.h"
#include "world/InGameManager.h"

using namespace engine;
using namespace Colours;
using namespace UtilitySetting;
using enum UtilitySetting::eMainMenu_TYPE;

// What NPCs do for the player who talks to them. Each service knows its own by their numbers. It gives false when he
// has neither seen nor heard anything.

namespace {

// Each rank begins one level above the highest level of the rank before it.
constexpr int32_t GapLevel = S15_GAME_DEF::MAX_SEONG_LV + 1, KyungLevel = S15_GAME_DEF::MAX_GAP_LV + 1;

/// Those who offer the same, one to each tribe and to the vagabonds.
using OnePerTribe = std::array<int32_t, 4>;
// The place in the list matters: tribes 1 to 3 come first, in order, and the vagabonds are fourth.
constexpr OnePerTribe Merchants{111, 211, 311, 61}, Tailors{107, 207, 307, 57}, Tamers{53, 54, 55, 71},
    Smiths{106, 206, 306, 56}, Transferrers{110, 210, 310, 60};

const G_AVATAR_INFO& Character() {
    return GET_CURRENT_AVATAR();
}
bool IsOpen(int32_t content) {
    return Data().GET_CONTENTS_ACTIVE_DATA(content);
}
bool Say(int32_t text, const Color& color = White) {
    Global().SHOW_MESSAGE_2(text, color);
    return true;
}
bool Tell(int32_t text) {
    Global().SHOW_MESSAGE_1(text);
    return true;
}

// With look 2 only the second number fits, so among the merchants 211 serves and 111 does not. A
// look outside 1 to 4 is served by all four.
bool ServesOwnTribe(int32_t npc, const OnePerTribe& npcs) {
    const int32_t look = AVATAR_EXTENSIONS::GetTribe_Look(Character());
    return look >= 1 && look <= 4 ? npcs[look - 1] == npc : std::ranges::count(npcs, npc) > 0;
}

// Gives null when there is no HUD, so callers test one reference instead of two.
Ref<UIMainMenu> Menu() {
    const Ref<UIInGame> hud = UIInGame::Instance();
    return hud ? hud->Mainmenu : nullptr;
}
// Without a menu nothing can be shown, and the result is false.
bool OpenPage(eMainMenu_TYPE page) {
    const Ref<UIMainMenu> menu = Menu();
    if (menu)
        menu->SetNPC_UI(int32_t(page));
    return bool(menu);
}
// Needs an existing HUD; only the menu may be missing.
void CloseChatAndMenu() {
    UIInGame::Instance()->CloseChatPopupUI();
    if (const Ref<UIMainMenu> menu = Menu())
        menu->SetMenuClose();
}

/// Some contents are open on some servers only. A scale of 0 closes one for the server in the same place.
bool IsOpenOnServer(const CONTENTS_DATA& content) {
    // Take options 3 and 5 with scales 1 and 0. Server 3 is named and open, server 5 is closed,
    // and server 7, named nowhere, goes by the first scale and is open. If a server is listed
    // twice, a single 0 closes it.
    bool named = false;
    for (int32_t place = 0; place < int32_t(content.mOptions.size()); ++place) {
        if (content.mOptions[place] != Global().SelectRealServerNumber)
            continue;
        if (content.GetScale(place) == 0)
            return false;
        named = true;
    }
    return named || content.GetScale(0) != 0;
}

/// For those of a level; others hear why not.
bool OpenDungeon(int32_t kind, int32_t level, int32_t refusal) {
    if (Character().mLevel < level)
        return Tell(refusal);
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActiveDragonWarDungeonPopup(kind);
    return true;
}

// In sieges

bool OpenSiegePage(UISiegePopup::Page page, int32_t npc = 0, int32_t objectIndex = 0) {
    // Closing comes first because the siege popup is opened through the same menu that is closed
    // here.
    CloseChatAndMenu();
    if (const Ref<UIMainMenu> menu = Menu())
        menu->OpenSiegePopup(page, npc, objectIndex);
    return true;
}

// Serves those who pass the check; the others hear the refusal, so the player gets an answer
// either way.
bool OpenSiegePageIf(bool served, UISiegePopup::Page page, int32_t refusal) {
    return served ? OpenSiegePage(page) : Say(refusal);
}

bool AskHerald() {
    constexpr int32_t byNpc = 1;
    // Level 124 is the first to be admitted; 123 hears the refusal.
    if (Character().mLevel < 124)
        return Say(10192_text);
    CloseChatAndMenu();
    UIInGame::Instance()->SiegeUIOpen(byNpc);
    return true;
}

bool TouchThrone() {
    const int32_t action = InGameManager::OwnPlayer()->AvatarInfo.mG_ACTION_INFO.mIndex;
    // Stays silent for a player already taking the castle. Whoever passes the attack entry check
    // must also pass the attack master check; whoever does not pass the first may open the page.
    return !PlayerAction::TakesCastle(action) && (!Check_SiegeAttackEnter() || Check_SiegeAttackMaster()) &&
           OpenSiegePage(UISiegePopup::Throne);
}

bool AskCaptain(const NPCActor& npc) {
    // Captains respond only during preparation and in state 0; otherwise the pick counts as
    // unanswered.
    if (Get_SiegeWarState() != SiegePreparation || npc.NpcInfo.mState != 0)
        return false;
    // The page receives both the captain's number and his object index, so it knows which one was
    // picked.
    return Check_SiegeDefenseMaster() ? OpenSiegePage(UISiegePopup::Guards, npc.NpcInfo.mIndex, npc.ObjectIndex)
                                      : Say(10194_text);
}

} // namespace

// Merchants of other tribes trade as well, but on a different page: look 1 gets page 2 from
// merchant 111 and page 3 from 211.
bool InGameManager::MarketNpcPicking(int32_t npcIndex) {
    constexpr int32_t ownMarket = 2, foreignMarket = 3;
    const Ref<UIMainMenu> menu = std::ranges::count(Merchants, npcIndex) > 0 ? Menu() : nullptr;
    if (menu)
        menu->OpenMarketPage(ServesOwnTribe(npcIndex, Merchants) ? ownMarket : foreignMarket);
    return bool(menu);
}

bool InGameManager::RaidNpcPicking(int32_t npcIndex) {
    // The barterer has nothing to offer while the exchange table is empty.
    return npcIndex == SpecialPerson::Barterer && !Data().mEXCHANGE_DATA.Empty() && OpenPage(EMenuType_17_eRaidCombine);
}

bool InGameManager::TowerNpcPicking(int32_t npcIndex) {
    constexpr int32_t gapDungeon = 0, kyungDungeon = 1;
    const S01_GLOBAL_OBJECT& global = Global();
    // If content 308 is closed here, the keeper falls through to the next test, which he fails,
    // and the result is false.
    if (npcIndex == SpecialPerson::BladeKeeper && IsOpenOnServer(Data().GET_CONTENTS_DATA(308)))
        return OpenDungeon(kyungDungeon, KyungLevel, 100657_text);
    if (npcIndex != SpecialPerson::HollowGuide || !IsOpenOnServer(Data().GET_CONTENTS_DATA(307)))
        return false;
    const int32_t zone = global.mZONE_NUMBER;
    // State 0 leaves the dungeon open. In any other state the guide can only give a message, which
    // depends on the zone.
    if (global.mG_WORLD_INFO.mTribeOccupationBattleState == 0)
        return OpenDungeon(gapDungeon, GapLevel, 100570_text);
    if (zone == SpecialZone::DragonPlain || global.Check_Tribe_Town_Zone())
        return Tell(100571_text);
    // Both limits are exclusive, so the two zones that mark the row do not count as part of it.
    // Elsewhere the guide stays silent.
    return (zone == SpecialZone::TopOfHollow ||
            (zone > SpecialZone::LanternHollow && zone < SpecialZone::LastHollowInRow)) &&
           Tell(10195_text);
}

bool InGameManager::NpcPicking_EventZone(int32_t npcIndex) {
    if (npcIndex != SpecialPerson::WinterFerryman)
        return false;
    if (Character().mLevel < GapLevel)
        return Tell(12033_text);
    // Only asks the question; entering or giving up is left to the two callbacks.
    if (const Ref<UIController> screens = UIController::Instance())
        screens->CommonPopup(2, "", 0, Callback(this, &InGameManager::OnEventZoneEnterOK),
                             Callback(this, &InGameManager::OnEventZoneEnterCancel));
    return true;
}

bool InGameManager::CostumeNpcPicking(int32_t npcIndex) {
    return ServesOwnTribe(npcIndex, Tailors) && IsOpen(309) && OpenPage(EMenuType_19_eCombineCostume);
}

bool InGameManager::SoulAnimalNpcPicking(int32_t npcIndex) {
    return ServesOwnTribe(npcIndex, Tamers) && IsOpen(303) && OpenPage(EMenuType_20_eSoulAnimalTrainer);
}

bool InGameManager::BlackSmithNpcPicking(int32_t npcIndex) {
    return ServesOwnTribe(npcIndex, Smiths) && IsOpen(305) && OpenPage(EMenuType_26_eBlackSmithPopup);
}

bool InGameManager::NPCPicking_ImproveTrans(int32_t npcIndex) {
    const CONTENTS_DATA& content = Data().GET_CONTENTS_DATA(313);
    // Here the scales are a list of world numbers in which this world must appear, not switches
    // set beside server numbers as in IsOpenOnServer.
    const bool open = content.mActive && std::ranges::count(content.mScales, Global().mG_WORLD_INFO.mWorldNumber) > 0;
    return open && ServesOwnTribe(npcIndex, Transferrers) && OpenPage(EMenuType_28_eImproveTrans);
}

bool InGameManager::GuildRaidNpcPicking(const G_OBJECT_FOR_NPC& npc) {
    constexpr int32_t first = 5, last = 7;
    // Everyone but a guild master is passed over without a message, as is an NPC whose state is
    // not 0.
    if (npc.mIndex < first || npc.mIndex > last || Character().mGuildMemberRole != GuildMaster || npc.mState != 0)
        return false;
    // A raid under way is reported before the content is checked, so the message appears even if
    // content 15 is closed.
    return Global().IsGuildRaidPlaying ? Say(10191_text) : IsOpen(15) && OpenPage(EMenuType_22_eGuildRaidSummoner);
}

bool InGameManager::SiegeNpcPicking(const Ref<NPCActor>& npc, float distanceSquared) {
    // Compared with a squared distance, so it means 5 units; exactly 5 is still near enough.
    constexpr float reach = 25;
    const int32_t number = npc->NpcInfo.mIndex;
    const auto isAmong = [&](int32_t first, int32_t last) { return number >= first && number <= last; };
    // The herald can be asked in any zone, the others only in a siege zone.
    if (!IsOpen(304) || (number != SpecialPerson::SiegeHerald && !Check_SiegeZone()))
        return false;
    // Distance is tested before the separate roles, so none of the cases below needs its own test.
    if (distanceSquared > reach)
        return Tell(10188_text);
    if (number == SpecialPerson::SiegeHerald)
        return AskHerald();
    if (isAmong(451, 453)) {
        CloseChatAndMenu();
        if (const Ref<UIMainMenu> menu = Menu())
            menu->OpenCaslteShop();
        return true;
    }
    // While content 311 is open this case is left out, and the number goes on to the cases below.
    if (Check_SiegePrisonNPC(number) && !IsOpen(311))
        return OpenSiegePageIf(Check_SiegeMasterGuild(), UISiegePopup::Prison, 10193_text);
    if (isAmong(457, 459))
        return OpenSiegePageIf(Check_SiegeDefenseRelatedGuild(), UISiegePopup::WayOut, 10194_text);
    if (isAmong(460, 462))
        return OpenSiegePageIf(Check_SiegeMasterGuild(), UISiegePopup::Gates, 10193_text);
    // A number that is neither throne nor captain gives false, leaving the pick unanswered.
    return SpecialPerson::IsThrone(number) ? TouchThrone() : SpecialPerson::IsCaptain(number) && AskCaptain(*npc);
}

bool InGameManager::DeclareBoardPicking(int32_t npcIndex) {
    const G_AVATAR_INFO& own = Character();
    const int32_t tribe = own.mTribe[0], stage = own.mDeclareQuestInfo[1];
    // The boards are numbered in a row, so the first gives 1 and the third gives 3; anything
    // outside is no board.
    const int32_t board = npcIndex - SpecialPerson::FirstBoard + 1; // its tribe
    // Tribes 1 to 3 may read only their own board, while a player of any other tribe number may
    // read all three.
    const bool foreign = tribe >= 1 && tribe <= 3 && tribe != board;
    // Once the quest is begun or done the board stays silent, without a refusal.
    if (board < 1 || board > 3 || foreign || !IsOpen(404) || stage == QuestStage::Begun || stage == QuestStage::Done)
        return false;
    // The first refusal that fits is the only one heard: a player whose level is too low and whose
    // last quest is unfinished hears only about the level.
    if (own.mTribe[1] == 1)
        return Say(12205_text, Red);
    if (own.mLevel < KyungLevel)
        return Say(12188_text, Red);
    if (!IsLastQuestComplete(S15_GAME_DEF::MAX_SEONG_LV))
        return Say(12232_text, Red);
    // This check matters only at the open stage; other stages that got this far go straight to the
    // popup.
    if (!AVATAR_EXTENSIONS::IsVagobondQuestEnable() && stage == QuestStage::Open)
        return Say(12186_text, Red);
    UIInGame::Instance()->VagabondQuestPopupUIOpen();
    return true;
}

bool InGameManager::DeclareNpcPicking(int32_t npcIndex) {
    const G_AVATAR_INFO& own = Character();
    const int32_t stage = own.mDeclareQuestInfo[1];
    if (npcIndex != SpecialPerson::VagabondSpeaker || !IsOpen(404))
        return false;
    if (own.mTribe[1] == 1)
        return Say(12205_text, Red);
    // Unlike the boards, the speaker answers at the begun stage too. A finished quest passes on to
    // the level and quest checks.
    if (stage == QuestStage::Open || stage == QuestStage::Begun)
        return Say(12197_text, Red);
    if (own.mLevel < KyungLevel)
        return Say(12189_text, Red);
    if (!IsLastQuestComplete(S15_GAME_DEF::MAX_SEONG_LV))
        return Say(12232_text, Red);
    UIInGame::Instance()->VagabondPopupUIOpen();
    return true;
}

bool InGameManager::ServerFieldPortalNpcPicking(int32_t npcIndex) {
    // The controller is fetched only for the right NPC, so null covers both a wrong number and
    // missing screens, and one test is enough.
    const Ref<UIController> screens = npcIndex == SpecialPerson::FieldFerrywoman ? UIController::Instance() : nullptr;
    if (screens)
        screens->SetActiveServerFieldSelectPopup();
    return bool(screens);
}

bool InGameManager::ServerFieldlExpRestoreNpcPicking(int32_t npcIndex) {
    // Works like the field portal above: a wrong number or a missing controller both end in false.
    const Ref<UIController> screens = npcIndex == SpecialPerson::MemoryKeeper ? UIController::Instance() : nullptr;
    if (screens)
        screens->SetActiveServerFieldExpRestorePopup();
    return bool(screens);
}
