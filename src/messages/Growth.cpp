/*
 * Experience, levels, death, points and outlaw states from the server are written into the own
 * character's record and, where a message can concern anybody in sight, into that player's actor.
 * Only then are windows, HUD and listeners told, because they read the records. Fields are read
 * even when there is nowhere to put them, as long as others follow in the same message. The
 * waiting time until revival is the one value parked between calls: ReviveSeconds is filled by
 * R_REVIVE_TIME and emptied by TellDeath.
 */
#include "actors/player/Hunting.h"
#include "actors/player/OwnCharacter.h"
#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/base/Log.h"
#include "messages/Objects.h"
#include "messages/Windows.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/LevelTexts.h"
#include "rules/RidingAnimals.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/contents/skills/UISkill.h"
#include "ui/economy/store/AppsFlyerManager.h"
#include "ui/framework/UIController.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInGameActorInfo.h"
#include "ui/hud/UIInGameCharacterInfo.h"
#include "ui/hud/UIInGameExp.h"
#include "world/InGameManager.h"

using namespace engine;

// How the character grows, and what it is taken for.

namespace {

void ShowCharacter() {
    Guard("the character window", [] {
        if (const Ref<UICharacterPanel> window = CharacterWindow())
            window->UpdateCharacterData();
    });
}

void ShowCharacterOnHud() {
    const Ref<UIInGame> hud = UIInGame::Instance();
    if (hud && hud->UICharacterInfo)
        hud->UICharacterInfo->UpdateCharacterInfo();
}

/// Whoever spends points sees at once what is left of them, also when the server refused.
void AnswerSpending(wire::WireReader& message) {
    // Only a result of 0 brings the text; the window is refreshed for any result.
    if (message.Read<int32_t>() == 0)
        Global().SHOW_MESSAGE_1(100383);
    ShowCharacter();
}

/// The soul animal may be full grown now: then it goes, unless it is ridden.
void GrowSoulAnimal(ITEM_FACTOR animal, wire::WireReader& message) {
    constexpr float FullGrown = 100;
    message(animal.mImprove);
    message(animal.mImproveSafeDate);
    message(animal.mExperience);
    // An empty slot is noticed only after its three values have been read, because
    // R_EXPERIENCE_INFO still has to read the penalty that lies behind them.
    if (animal.mIndex == 0)
        return;
    if (ITEM_EXTENSIONS::Get_AnimalEXP(animal) >= FullGrown && !UtilitySetting::IsRidingAnimal(animal.mIndex))
        Network().T_ANIMAL_SUMMON_STATE(0);
}

void ShowGain(int32_t gain, int32_t level) {
    // A gain of 7 is shown as 7 up to MAX_GAP_LV, and as 42 above it. Only the display is
    // multiplied, not the stored experience.
    constexpr int32_t SlowLevel = S15_GAME_DEF::MAX_GAP_LV + 1; // from here on, a point counts for six
    if (const Ref<InGameManager> play = InGameManager::Instance())
        play->SetBattleExpHudObject(level < SlowLevel ? gain : 6 * gain);
}

void ReachLevel(int32_t level, bool rises) {
    G_AVATAR_INFO& own = OwnCharacter();
    own.mExperience = rises ? 0 : Data().GET_LEVEL_UP_EXPERIENCE_WITH_LEVEL_DATA(own.mLevel);
    own.mLevel = level;
    // Only these two levels are logged as events of their own, the first as LEVEL_UP_ACHIEVE_20.
    if (level == 20 || level == 51)
        Global().SetFirebaseLogEvent(1, Format("LEVEL_UP_ACHIEVE_{0}", level));
    if (const Ref<UIInGame> hud = UIInGame::Instance())
        hud->SetLeftEventMenu();
    AppsFlyerManager::Instance().TrackLevelAchieved(level);
    // From here on the character's new level is in place for whatever reads it, the portal check
    // and both displays included.
    if (const Ref<InGameManager> play = InGameManager::Instance())
        play->CheckExitPortalLevel();
    ShowCharacter();
    ShowCharacterOnHud();
}

/// Whoever hunts on doesn't notice that the monsters beside him bring less and less.
void TellNewLevel(int32_t level) {
    Global().SHOW_MESSAGE_1(990476, UtilitySetting::GetLevelText(level));
    if (HasOutgrownItsPrey())
        Global().SHOW_MESSAGE_1(993590, WhereToHunt());
}

} // namespace

void S02_NETWORK_OBJECT::R_EXPERIENCE_INFO(wire::WireReader& message) {
    G_AVATAR_INFO& own = OwnCharacter();
    // The server sends the new total and not the gain, so the old total must be saved before it is
    // overwritten: from 1200 to 1350, the HUD shows a gain of 150.
    const int32_t before = own.mExperience;
    message(own.mExperience);
    ShowGain(own.mExperience - before, own.mLevel);
    ITEM_FACTOR& pet = own.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_00_PET];
    // This number is in the message even when no pet is worn. Reading it only for a pet would
    // shift everything behind it.
    const auto petExperience = message.Read<int32_t>();
    if (pet.mIndex != 0)
        pet.mExperience = petExperience;
    GrowSoulAnimal(own.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_07_SOUL_ANIMAL], message);
    BroadCastMessenger::Broadcast(BCMsgID::UI_REFRESH_ANIMALINFO); // the pet has grown, too
    message(own.mExperiencePenalty);
    if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && hud->UIExp)
        hud->UIExp->UpdateExpData();
}

void S02_NETWORK_OBJECT::R_OBJECT_LEVEL_INFO(wire::WireReader& message) {
    const auto sort = message.Read<int32_t>();
    const ObjectId id = ReadId(message);
    const auto level = message.Read<int32_t>();
    // Other sorts of objects get no player and end at the check below, as does a player who is not
    // in the list.
    const Ref<PlayerActor> player = sort == ::InGameManager::PlayerSort ? Find(PlayerActors, id) : nullptr;
    if (!player)
        return;
    Global().PLAY_UI_EFFECT_SOUND(28);
    // This has to be settled before the actor's level is overwritten two lines on, for afterwards
    // both would be equal. From 34 to 35 the actor is given 0, from 34 to 33 it is given 1.
    const bool rises = player->AvatarInfo.mLevel < level;
    player->LevelUpAndDown(rises ? 0 : 1);
    player->AvatarInfo.mLevel = level;
    // The first place among the actors is the own player's. Only for him does the separate record
    // of the own character change as well.
    if (player == PlayerActors[0])
        ReachLevel(level, rises);
    // This comes after ReachLevel, so the own record already holds the new level when the hunting
    // advice is worked out.
    if (player == PlayerActors[0] && rises)
        TellNewLevel(level);
    BroadCastMessenger::Broadcast(BCMsgID::UI_LEVEL_UP_DOWN);
    BroadCastMessenger::Broadcast(BCMsgID::UI_DAILY_MISSION_UPDATE, true);
    BroadCastMessenger::Broadcast(BCMsgID::UI_VAGABOND_QUEST_UPDATE, true);
}

void S02_NETWORK_OBJECT::R_REVIVE_TIME(wire::WireReader& message) {
    // If the character isn't dead yet, the seconds wait here until TellDeath is called for the
    // death itself.
    ReviveSeconds = message.Read<int32_t>();
    if (UtilitySetting::IsCharacterDead())
        TellDeath();
}

/// Once both are known, in whichever order: that the character is dead, and when he may revive.
void S02_NETWORK_OBJECT::TellDeath() {
    // Taking the seconds also empties the field. A second call for the same death therefore finds
    // nothing and returns, and the popup isn't opened twice; each new death needs a new time.
    const std::optional<int32_t> seconds = std::exchange(ReviveSeconds, std::nullopt);
    if (!seconds)
        return;
    const G_AVATAR_INFO& own = OwnCharacter();
    BroadCastMessenger::Broadcast(BCMsgID::UI_DEAD);
    if (const Ref<UIController> screens = UIController::Instance())
        screens->DeadPopupOpen(own.mExperiencePenalty, own.mOutlawPoint, LoseItemFactors, *seconds);
    if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && hud->UIActorInfo)
        hud->UIActorInfo->reset();
    // Automatic combat is switched off before UI_AUTO_COMBAT goes out, so that listeners find it
    // off.
    if (const Ref<::InGameManager> play = ::InGameManager::Instance())
        play->SetAutoCombat(false);
    BroadCastMessenger::Broadcast(BCMsgID::UI_AUTO_COMBAT);
}

// Points, and what they are spent on

void S02_NETWORK_OBJECT::R_STAT_POINT(wire::WireReader& message) {
    G_AVATAR_INFO& own = OwnCharacter();
    // The order of this list is the order in the message. Swapping two fields would still compile,
    // but would give each the other's points.
    for (int32_t* field : {&own.mStatPoint, &own.mVitality, &own.mKi, &own.mStrength, &own.mWisdom})
        message(*field);
    ShowCharacter();
    ShowCharacterOnHud();
}

void S02_NETWORK_OBJECT::R_DRUG_STAT_POINT(wire::WireReader& message) {
    G_AVATAR_INFO& own = OwnCharacter();
    // The same layout as in R_STAT_POINT, free points first, but for the fields of the drugs.
    for (int32_t* field :
         {&own.mDrugStatPoint, &own.mDrugStatVitality, &own.mDrugStatKi, &own.mDrugStatStrength, &own.mDrugStatWisdom})
        message(*field);
    ShowCharacter();
    ShowCharacterOnHud();
}

void S02_NETWORK_OBJECT::R_USE_STAT_POINT_OK(wire::WireReader& message) {
    AnswerSpending(message);
}

void S02_NETWORK_OBJECT::R_USE_DRUG_STAT_POINT_OK(wire::WireReader& message) {
    AnswerSpending(message);
}

void S02_NETWORK_OBJECT::R_USE_INVENTORY_ITEM_DRUG_STAT(wire::WireReader& message) {
    G_AVATAR_INFO& own = OwnCharacter();
    const auto result = message.Read<int32_t>();
    message(own.mDrugStatPotionUseCount);
    message(own.mDrugStatPoint);
    // The two counts above are stored in any case. While the tab is enhancing, only the text, the
    // broadcast and the sound are left out.
    if (const Ref<UIEquiment_new> tab = EquipmentTab(); tab && tab->IsEnhancing())
        return;
    if (result == 0)
        Global().SHOW_MESSAGE_1(100419);
    else
        Global().SHOW_MESSAGE_2(100420_text, {1, 0, 0, 1});
    BroadCastMessenger::Broadcast(BCMsgID::UI_USE_INVEN_ITEM, result);
    Global().PLAY_UI_EFFECT_SOUND(297);
}

void S02_NETWORK_OBJECT::R_SKILL_POINT(wire::WireReader& message) {
    message(OwnCharacter().mSkillPoint);
    BroadCastMessenger::Broadcast(BCMsgID::UI_SKILL_POINT_CHANGE);
}

void S02_NETWORK_OBJECT::R_SKILL_INFO(wire::WireReader& message) {
    G_AVATAR_INFO& own = OwnCharacter();
    message(own.mSkillPoint);
    const auto row = message.Read<int32_t>(), skill = message.Read<int32_t>(), grade = message.Read<int32_t>();
    // The row comes from the message and is checked before it is used as an index. The skill
    // points stored above stay, even if the row is refused.
    if (row < 0 || row >= own.mSkillInfo.Length(0))
        return;
    // Each row is a pair: column 0 holds the skill, column 1 its grade.
    own.mSkillInfo(row, 0) = skill;
    own.mSkillInfo(row, 1) = grade;
}

void S02_NETWORK_OBJECT::R_USE_SKILL_POINT_OK(wire::WireReader& message) {
    // Here 0 means that it worked. Every other result is passed over without a text.
    if (message.Read<int32_t>() != 0 || !UIController::Instance())
        return;
    Guard("the list of skills", [] {
        if (const Ref<UICharacterPanel> window = CharacterWindow(); window && window->skillContents)
            window->skillContents->UpdateSkillInfoList();
    });
    Global().SHOW_MESSAGE_1(100385);
    ShowMoney();
}

void S02_NETWORK_OBJECT::R_AUTO_RECOVERY_RATIO_OK(wire::WireReader& message) {
    if (message.Read<int32_t>() != 0)
        return;
    // The ratios are taken over only on success; after a failure the character keeps those that it
    // had.
    message(OwnCharacter().mAutoRecoveryLifeRatio);
    message(OwnCharacter().mAutoRecoveryManaRatio);
}

// Outlaws

void S02_NETWORK_OBJECT::R_OBJECT_OUTLAW_INFO(wire::WireReader& message) {
    message.Skip(4);
    const Ref<PlayerActor> player = Find(PlayerActors, ReadId(message));
    if (!player)
        return;
    const auto values = ReadNumbers<6>(message);
    // One lambda serves two types of record whose fields merely have the same names. The six
    // values are read once beforehand, because for the own player they are written twice.
    const auto keep = [&](auto& record) {
        record.mKillPlayerPoint[0] = values[0];
        record.mKillPlayerPoint[1] = values[1];
        record.mOutlawState = values[2];
        record.mOutlawPoint = values[3];
        record.mOutlawReadyState = values[4];
        record.mOutlawReadyTime = values[5];
    };
    if (player == PlayerActors[0])
        keep(OwnCharacter());
    keep(player->AvatarInfo);
}

void S02_NETWORK_OBJECT::R_OUTLAW_STATE_OK(wire::WireReader& message) {
    // The message brings only a result. The state for the button is the one that the character's
    // record holds already, as R_OBJECT_OUTLAW_INFO writes it.
    if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && message.Read<int32_t>() == 0)
        hud->SetActivateOutLawBtn(OwnCharacter().mOutlawState);
}
