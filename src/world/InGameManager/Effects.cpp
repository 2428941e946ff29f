/*
 * Runs the effects of the zone from three stores. Effects is a pool of fixed places, where a new
 * effect may push out one of equal or lower priority; mPartySkillEffects holds marks that are
 * built on demand and destroyed at their end; mSingleEffectObjects grows to a limit and reuses
 * what has finished. The CREATE and Load methods fill them, and Update_Effects steps all three and
 * clears away what has ended. In the first two stores mValidState tells whether an entry is alive.
 * The same update also counts the wait between firecrackers.
 */
#include "actors/effects/EffectObject.h"
#include "actors/effects/PartySkillEffectObject.h"
#include "actors/effects/SingleEffectObject.h"
#include "actors/player/PlayerActor.h"
#include "assets/AssetLoad.h"
#include "core/OptionData.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/scene/SceneObject.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "world/InGameManager.h"
#include "world/services/S04_UTILITY_OBJECT.h"

using namespace engine;

namespace {

// The wait that IsFirecrackerReady starts and Update_Effects counts.
constexpr float FirecrackerSeconds = 5;
// Limits the length of mSingleEffectObjects, finished ones included, since those stay in the list
// to be used again.
constexpr size_t MostFireworks = 30; // at once

/// Whether two effects or marks belong to the same actor and are of the same kind.
bool SameEffect(const auto& effect, int32_t kind, int32_t variant, int32_t sort, int32_t serverIndex,
                int32_t uniqueNumber) {
    // mValidState comes first because a finished effect may still carry the values of its last
    // actor. The parameter is auto so that pool effects and party marks, which name these fields
    // alike, share the test.
    return effect.mValidState && effect.mSortValue_1 == kind && effect.mSortValue_2 == variant &&
           effect.mMasterObjectSort == sort && effect.mMasterObjectServerIndex == serverIndex &&
           effect.mMasterObjectUniqueNumber == uniqueNumber;
}

/// The skills that strike everybody around show even to players who want few effects.
bool StrikesAround(const PlayerActor& player, int32_t action) {
    // The action is a motion number, so the two skills are turned into their motions for this
    // tribe and weapon before they are compared.
    const int32_t tribe = AVATAR_EXTENSIONS::GetTribe0(player.AvatarInfo), weapon = player.AvatarInfo.mWeapon;
    return action == 51 || action == player.GetSkillMotionIndex(Data().GetAttack03SkillIndex(tribe, weapon)) ||
           action == player.GetSkillMotionIndex(Data().GetAttack08SkillIndex(tribe, weapon));
}

} // namespace

// The pool

int32_t InGameManager::GetAvailableIndexInEffectArray(int32_t tPriority) const {
    // Gives the first free place, or else the one of lowest priority, and among equals the oldest.
    // Say priority 2 is asked for and the full places hold priority 3, priority 1 made at 8, and
    // priority 1 made at 5: the first is too high, the second becomes best, the third is older and
    // wins, so 2 is returned.
    int32_t best = -1;
    for (int32_t place = 0; place < Effects.Length(); ++place) {
        const Ref<EffectObject>& effect = Effects[place];
        if (!effect)
            continue;
        // A free place wins at once, even if an effect that could give way was found before it.
        if (!effect->mValidState)
            return place;
        // Pairs compare by priority first and by time only when priorities are equal.
        const auto rank = [&](int32_t place) {
            return std::pair(Effects[place]->mPriority, Effects[place]->mCreateTime);
        };
        // Equal priority gives way too, so a new effect replaces an old one of its own rank. If
        // all rank higher, best stays -1 and the new effect is dropped.
        if (effect->mPriority <= tPriority && (best == -1 || rank(place) < rank(best)))
            best = place;
    }
    return best;
}

// This only picks the place and does not reserve it: the caller has to fill it before asking
// again, or it may get the same one.
Ref<EffectObject> InGameManager::TakeEffect(int32_t priority) const {
    const int32_t place = GetAvailableIndexInEffectArray(priority);
    return place == -1 ? Ref<EffectObject>() : Effects[place];
}

/// By the player's option, most effects of others stay away.
bool InGameManager::ShowsEffect(int32_t kind, int32_t clientIndex, int32_t sort, int32_t serverIndex,
                                int32_t uniqueNumber, int32_t action) const {
    // Stays missing for other sorts and for an index outside the pool, so what follows has to
    // allow for that.
    const Ref<PlayerActor> player =
        sort == PlayerSort && clientIndex >= 0 && clientIndex < Players.Length() ? Players[clientIndex] : nullptr;
    // Asked before the option, because an invisible one must not be given away by his effects,
    // whatever the player has chosen.
    if (player && player->IsYoungJaButIsInvisible())
        return false;
    if (OptionData::Instance().OptionSetting.GetEnableEffect())
        return true;
    // Place 0 has to hold the own character by now. His present action names his target by server
    // index and unique number.
    const G_ACTION_INFO& own = Players[0]->AvatarInfo.mG_ACTION_INFO;
    const bool targeted = own.mTargetObjectServerIndex == serverIndex && own.mTargetObjectUniqueNumber == uniqueNumber;
    // With the option off, a monster's hit shows only on the own target, and a player's hit there
    // or on the own character. Motions show for the own character, for a master who is not a known
    // player, and for strikes all around. Other kinds always show.
    switch (kind) {
    case EffectKind::MonsterHit:
        return targeted;
    case EffectKind::PlayerHit:
        return targeted || clientIndex == 0;
    case EffectKind::PlayerMotion:
        return clientIndex == 0 || !player || StrikesAround(*player, action);
    default:
        return true;
    }
}

void InGameManager::CREATE_EFFECT_OBJECT(int32_t tSortValue_1, int32_t tSortValue_2, int32_t tMasterClientIndex,
                                         int32_t tMasterObjectSort, int32_t tMasterObjectServerIndex,
                                         int32_t tMasterObjectUniqueNumber, const G_ACTION_INFO& tG_ACTION_INFO,
                                         int32_t tPriority, bool tAllowDuplicate) {
    if (!ShowsEffect(tSortValue_1, tMasterClientIndex, tMasterObjectSort, tMasterObjectServerIndex,
                     tMasterObjectUniqueNumber, tG_ACTION_INFO.mIndex))
        return;
    // The action belongs to the comparison, so one actor may run the same kind of effect twice for
    // two different actions.
    const auto runsAlready = [&](const Ref<EffectObject>& effect) {
        return effect && effect->mG_ACTION_INFO.mIndex == tG_ACTION_INFO.mIndex &&
               SameEffect(*effect, tSortValue_1, tSortValue_2, tMasterObjectSort, tMasterObjectServerIndex,
                          tMasterObjectUniqueNumber);
    };
    // Without this test a repeated call would take a second place in the pool, perhaps from
    // another effect.
    if (!tAllowDuplicate && std::ranges::any_of(Effects, runsAlready))
        return;
    if (const Ref<EffectObject> effect = TakeEffect(tPriority))
        effect->Set(tSortValue_1, tSortValue_2, tMasterObjectSort, tMasterObjectServerIndex, tMasterObjectUniqueNumber,
                    tG_ACTION_INFO, tPriority);
}

// Unlike CREATE_EFFECT_OBJECT, this asks neither the player's option nor whether the same effect
// runs already. The client index is not used.
void InGameManager::CREATE_NPC_STATE_EFFECT_OBJECT(int32_t tSortValue_1, int32_t tSortValue_2, int32_t,
                                                   int32_t tMasterObjectSort, int32_t tMasterObjectServerIndex,
                                                   int32_t tMasterObjectUniqueNumber,
                                                   const G_OBJECT_FOR_NPC& tG_NPC_INFO, int32_t tPriority) {
    if (const Ref<EffectObject> effect = TakeEffect(tPriority))
        effect->SetNPCEffect(tSortValue_1, tSortValue_2, tMasterObjectSort, tMasterObjectServerIndex,
                             tMasterObjectUniqueNumber, tG_NPC_INFO, tPriority);
}

void InGameManager::CREATE_EFFECT_OBJECT_FOR_ANIMAL(int32_t tSortValue_1, int32_t tSortValue_2, int32_t,
                                                    int32_t tMasterObjectSort, int32_t tMasterObjectServerIndex,
                                                    int32_t tMasterObjectUniqueNumber, int32_t tPriority) {
    // Here too, neither the option nor a running twin is looked at; with no place to be had,
    // nothing happens.
    if (const Ref<EffectObject> effect = TakeEffect(tPriority))
        effect->SetAnimalEffect(tSortValue_1, tSortValue_2, tMasterObjectSort, tMasterObjectServerIndex,
                                tMasterObjectUniqueNumber, tPriority);
}

// Other kinds than Boss are ignored. It stops at the first match, so one call ends at most one
// effect.
void InGameManager::DELETE_EFFECT_OBJECT_RAIDBOSS_EFFECT(int32_t tSortValue_1, int32_t tSortValue_2,
                                                         int32_t tMasterObjectSort, int32_t tMasterObjectServerIndex,
                                                         int32_t tMasterObjectUniqueNumber) {
    if (tSortValue_1 != EffectKind::Boss)
        return;
    for (const Ref<EffectObject>& effect : Effects)
        if (effect && SameEffect(*effect, tSortValue_1, tSortValue_2, tMasterObjectSort, tMasterObjectServerIndex,
                                 tMasterObjectUniqueNumber))
            return effect->Off();
}

void InGameManager::Update_Effects(float deltaTime) {
    for (const Ref<EffectObject>& effect : Effects)
        if (effect && effect->mValidState)
            Guard("an effect's step", [&] {
                // Logic may end the effect by clearing mValidState. Off then follows in the same
                // step, since the loop passes over such an effect in the next frame.
                effect->Logic(deltaTime);
                if (!effect->mValidState)
                    effect->Off();
            });
    for (const Ref<PartySkillEffectObject>& mark : mPartySkillEffects)
        if (mark)
            Guard("the step of a party's mark", [&] {
                mark->Logic(deltaTime);
                if (!mark->mValidState)
                    mark->DestroySelf();
            });
    // Marks that were destroyed above compare equal to null by now. They are swept out only here,
    // as erasing inside the loop would upset its iterators.
    std::erase(mPartySkillEffects, nullptr);
    // Finished ones are stepped as well; they stay in the list until LoadSingleEffectObject takes
    // them again.
    for (const std::shared_ptr<SingleEffectObject>& effect : mSingleEffectObjects)
        effect->Logic(deltaTime);
    // Time counts only during a wait. With frames of half a second the tenth reaches 5 and ends
    // it; whatever goes beyond 5 is dropped and the next wait begins at 0.
    if (!isFirecrackerReady)
        firecrackerCoolTime += deltaTime;
    if (firecrackerCoolTime >= FirecrackerSeconds) {
        isFirecrackerReady = true;
        firecrackerCoolTime = 0;
    }
}

// The marks of a party's skill

static std::string NameOfFormation(int32_t kind, int32_t variant, int32_t skill) {
    // The order of the tests matters: kinds 2 and 1 have their names whatever the variant, so 59
    // picks the standing look only for the remaining kinds. Names without a placeholder are the
    // same for every skill.
    const char* name = kind == 2       ? "FORMATION_80_ACT2_FX"
                       : kind == 1     ? "FORMATION_{0:D2}_ACT_FX"
                       : variant == 59 ? "FORMATION_STAND_FX"
                       : kind == 0     ? "FORMATION_{0:D2}_CIRCLE_FX"
                                       : "FORMATION_{0:D2}_1_CIRCLE_FX";
    // Bundles know the look by its bare name, otherwise it lies in a folder. The brackets are
    // needed, as + binds more tightly than the choice.
    return (S00_APP_DEF::ASSET_BUNDLE_MODE ? "" : "FORMATION/") + Format(name, skill);
}

// Builds the look of a mark and puts it in its place; false when there is no such look.
// tMasterClientIndex must be the place of an existing player, and the caller has ruled out
// negative values.
bool InGameManager::LoadPartySkillEffectObject(int32_t tSortValue_1, int32_t tSortValue_2, int32_t tMasterClientIndex,
                                               const G_ACTION_INFO& tG_ACTION_INFO, Ref<SceneObject>& effect) const {
    const PlayerActor& player = *Players[tMasterClientIndex];
    // The skill comes from the player's present action, while place and facing below come from the
    // action handed in.
    effect = AssetLoad::CreateCommonNameEffect(
        NameOfFormation(tSortValue_1, tSortValue_2, player.AvatarInfo.mG_ACTION_INFO.mSkillIndex));
    if (!effect)
        return false;
    effect->SetLayerOfAll(S04_UTILITY_OBJECT::EFFECT_LAYER);
    const bool stance =
        tSortValue_1 == PartySkillEffectObject::Stance || tSortValue_1 == PartySkillEffectObject::StanceOfOthers;
    // A stance with a member's number is put at that member's spot in the world and stays there.
    // Variant 59 and the kinds that are no stance are attached to the player instead and go where
    // he goes.
    if (stance && tSortValue_2 != 59) {
        effect->SetName("PARTY_SKILL_LOCATION_EFFECT");
        effect->SetPosition(
            S04_UTILITY_OBJECT::Instance().GET_PARTY_SKILL_MEMBER_LOCATION(tSortValue_2, tG_ACTION_INFO));
    } else {
        effect->SetName(stance              ? "PARTY_MEMEBER_SKILL_READY_EFFECT"
                        : tSortValue_2 == 1 ? "PARTY_SKILL_BUFF_ACT_EFFECT"
                                            : "PARTY_SKILL_LOCK_ACT_EFFECT");
        effect->Attach(player.Object());
    }
    effect->SetAngles({0, tG_ACTION_INFO.mFront, 0});
    effect->SetScale(1);
    return true;
}

void InGameManager::CREATE_PARTY_SKILL_EFFECT_OBJECT(int32_t tSortValue_1, int32_t tSortValue_2,
                                                     int32_t tMasterClientIndex, int32_t tMasterObjectSort,
                                                     int32_t tMasterObjectServerIndex,
                                                     int32_t tMasterObjectUniqueNumber,
                                                     const G_ACTION_INFO& tG_ACTION_INFO) {
    // The action is not compared here, unlike in CREATE_EFFECT_OBJECT: a second mark of the same
    // kind and variant is refused even if the action differs.
    const auto runsAlready = [&](const Ref<PartySkillEffectObject>& mark) {
        return mark && SameEffect(*mark, tSortValue_1, tSortValue_2, tMasterObjectSort, tMasterObjectServerIndex,
                                  tMasterObjectUniqueNumber);
    };
    // Asked before the look is loaded, so a repeated call builds nothing that would have to be
    // thrown away.
    if (tMasterClientIndex < 0 || std::ranges::any_of(mPartySkillEffects, runsAlready))
        return;
    Ref<SceneObject> effect;
    if (!LoadPartySkillEffectObject(tSortValue_1, tSortValue_2, tMasterClientIndex, tG_ACTION_INFO, effect))
        return;
    // The mark is a component of its own look. The list only refers to it, and Update_Effects
    // steps it from there.
    PartySkillEffectObject& mark = effect->Add<PartySkillEffectObject>();
    mark.Set(tSortValue_1, tSortValue_2, tMasterClientIndex, tMasterObjectSort, tMasterObjectServerIndex,
             tMasterObjectUniqueNumber);
    mPartySkillEffects.push_back(mark);
}

// Fireworks

bool InGameManager::IsFirecrackerReady() {
    if (!isFirecrackerReady)
        Global().SHOW_MESSAGE_2(12077_text, {1, 1, 1});
    // Returns the old state and leaves false behind, so a yes is used up by asking. Asking too
    // early does not prolong the wait, since firecrackerCoolTime is left alone.
    return std::exchange(isFirecrackerReady, false);
}

void InGameManager::LoadSingleEffectFirecracker(const std::string& userName, const std::string& index) {
    // Outside towns the request is dropped without a word.
    if (!SpecialZone::IsTown(Global().mZONE_NUMBER))
        return;
    // The player is looked up by name among those in use, because free places may still hold the
    // name of someone who has left. If nobody matches, nothing is shown.
    const auto player = std::ranges::find_if(Players, [&](const Ref<PlayerActor>& each) {
        return each && each->mValidState && !each->IsYoungJa() && each->AvatarInfo.mAvatarName == userName;
    });
    if (player != Players.end())
        LoadSingleEffectObject(int32_t(SingleEffectObject::E_EFFECT_TYPE::Firecracker), ParseInt(index, 0), 0, 5,
                               (*player)->Object());
}

void InGameManager::LoadSingleEffectObject(int32_t type, int32_t index, float startTime, float playingTime,
                                           const Ref<SceneObject>& tr) {
    // Made at the first use and kept for all that follow.
    if (!mSingleEffectObject)
        mSingleEffectObject = Create("SINGLE_EFFECT_OBJECT");
    auto usable = std::ranges::find_if(mSingleEffectObjects, &SingleEffectObject::IsuUsable,
                                       [](const auto& effect) -> SingleEffectObject& { return *effect; });
    // The request is dropped only when nothing can be reused and the list is full: with 29 entries
    // in use a thirtieth is added, with 30 nothing happens.
    if (usable == mSingleEffectObjects.end() && mSingleEffectObjects.size() >= MostFireworks)
        return;
    // Growing the vector may move its entries, so usable has to take the iterator that insert
    // returns; the old one may no longer be valid.
    if (usable == mSingleEffectObjects.end())
        usable = mSingleEffectObjects.insert(usable, std::make_shared<SingleEffectObject>());
    (*usable)->Set(SingleEffectObject::E_EFFECT_TYPE(type), index, startTime, playingTime, tr);
}
