/*
 * Keeps one place for an NPC, with its record, model, name plate and motion. Set fills it in a
 * needed order: the record gives the number of the model, the model gives the renderers without
 * which it cannot be hidden, and the motion needs the model's ClipPlayer. Later actions come
 * through R_G_ACTION_INFO_OK or CHANGE_ACTION and end in PLAY_MOTION, while Logic counts the time
 * and returns from an action done once to standing. The model shows only when IsRendererActive and
 * IsForceRendererActive both hold. Off empties the place.
 */
#include "actors/world/NPCActor.h"

#include "actors/effects/Body.h"
#include "actors/effects/EffectKind.h"
#include "actors/world/MonsterUIInfo.h"
#include "assets/AssetLoad.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "engine/space/Visual.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CastleSiege.h"
#include "ui/framework/Widgets.h"
#include "world/InGameManager.h"

using namespace engine;

namespace {

constexpr int32_t Stands = 1, ActsOnce = 2;

/// A title before a dash stands above the name.
std::string ShownName(const std::string& name) {
    // "Smith-Ona" puts Smith in one colour above Ona in another, and the line break is where the
    // plate cuts the text when it is far away. Parts after a second dash are not shown.
    const std::vector<std::string> parts = Split(name, '-');
    return parts.size() < 2 ? Format("[FF9A74]{0}[-]", name)
                            : Format("[FFDBCA]{0}[-]\n[FF9A74]{1}[-]", parts[0], parts[1]);
}

} // namespace

NPCActor::NPCActor() : NpcInfo(kept.Make<G_OBJECT_FOR_NPC>()) {}

DESCRIBE(NPCActor, Component);

bool NPCActor::Initialize() {
    mValidState = false;
    ClientIndex = ObjectIndex = UniqueNumber = -1;
    ObjectRadius = ObjectHeight = 0;
    IsRendererActive = true;
    NpcInfo.Initialize();
    return true;
}

void NPCActor::Set(int32_t tClientIndex, int32_t tObjectIndex, int32_t tUniqueNumber, const G_OBJECT_FOR_NPC& npc) {
    ClientIndex = tClientIndex;
    ObjectIndex = tObjectIndex;
    UniqueNumber = tUniqueNumber;
    mValidState = IsRendererActive = IsForceRendererActive = true; // whatever stood here before
    SetNPCInfo(npc);
    InitShadowFlag();
    Guard("an NPC's model", [&] { LoadModel(); });
    Guard("an NPC's name", [&] { MakeNamePlate(); });
    PLAY_MOTION(false);
    // SetNPCInfo has asked this already, but ActivateRenderer does nothing until LoadModel has
    // filled mRenderers.
    if (SpecialPerson::IsCaptain(npc.mIndex) && !Check_ShowRenderer())
        ActivateRenderer(false);
}

void NPCActor::SetNPCInfo(const G_OBJECT_FOR_NPC& npc) {
    NpcInfo.Assign(npc);
    const int32_t number = npc.mIndex;
    // The table holds tenths, and for the radius a full width: a first size of 20 gives a radius
    // of 1, a second size of 20 a height of 2.
    ObjectRadius = float(Data().GET_SIZE_1_WITH_NPC_DATA(number)) * 0.1f * 0.5f;
    ObjectHeight = float(Data().GET_SIZE_2_WITH_NPC_DATA(number)) * 0.1f;
    // The new record may have changed mState, so a captain is switched when the answer differs
    // from what shows now.
    if (SpecialPerson::IsCaptain(number) && Check_ShowRenderer() != IsRendererActive)
        ActivateRenderer(!IsRendererActive);
    if (!IsRendererActive)
        return;
    if (number >= 5 && number <= 7)
        if (const Ref<InGameManager> play = InGameManager::Instance())
            play->CREATE_NPC_STATE_EFFECT_OBJECT(EffectKind::NpcState, 0, ClientIndex, InGameManager::NpcSort,
                                                 ObjectIndex, UniqueNumber, NpcInfo, 3);
    if (SpecialPerson::IsBoard(number))
        ForceActivateRenderer(AVATAR_EXTENSIONS::IsVagobondQuestEnable());
}

void NPCActor::Off() {
    mValidState = IsRendererActive = false;
    ClientIndex = ObjectIndex = UniqueNumber = -1;
    // Without renderers ActivateRenderer ignores calls for the empty place.
    mRenderers.clear();
    ObjectRadius = ObjectHeight = mTimeForMotion = mTotalMotionTimeLength = 0;
    Destroy(mObject);
    // The plate hangs under the screens and not under this actor, so it has to be destroyed by
    // itself.
    if (mUIInfo)
        Destroy(Ref<SceneObject>(mUIInfo->Object()));
}

Vec3 NPCActor::GetCoord1() const {
    return NpcInfo.mG_ACTION_INFO.Place();
}

// Its look

void NPCActor::LoadModel() {
    mObject = AssetLoad::CreateNPCSkinLoad(Data().GET_3D_DATA_NUMBER_WITH_NPC_DATA(NpcInfo.mIndex));
    if (!mObject)
        return;
    mObject->SetName(Format("NPC {0}", NpcInfo.mIndex));
    mObject->Attach(Object());
    mAnim = mObject->GetBelow<ClipPlayer>();
    mRenderers = mObject->All<Visual>();
    if (SpecialPerson::IsBoard(NpcInfo.mIndex))
        ForceActivateRenderer(AVATAR_EXTENSIONS::IsVagobondQuestEnable());
    InitShadowMode();
}

void NPCActor::ActivateRenderer(bool val) {
    // Without a model the call leaves IsRendererActive as it was.
    if (mRenderers.empty())
        return;
    IsRendererActive = val;
    mObject->SetActive(IsRendererActive && IsForceRendererActive); // as a whole: its distance decides which parts show
}

void NPCActor::ForceActivateRenderer(bool val) {
    IsForceRendererActive = val;
    const bool drawn = val && IsRendererActive;
    ShowNpcName(drawn);
    ActivateRenderer(drawn);
}

bool NPCActor::Check_ShowRenderer() const {
    // Asked for captains only. All three conditions must hold, so a mState of 1 hides one even
    // while the siege is being prepared.
    return NpcInfo.mState != 1 && UtilitySetting::Get_SiegeWarState() == UtilitySetting::SiegePreparation &&
           UtilitySetting::Check_SiegeDefenseMaster();
}

// Its motions

void NPCActor::R_G_ACTION_INFO_OK(const G_ACTION_INFO& action) {
    NpcInfo.mG_ACTION_INFO.Assign(action);
    PLAY_MOTION(true);
}

// Changes only the number of the action; its place and the rest of the record stay as the last
// message left them.
void NPCActor::CHANGE_ACTION(int32_t tActionIndex, bool tCheckCrossFadeAnimation) {
    NpcInfo.mG_ACTION_INFO.mIndex = tActionIndex;
    PLAY_MOTION(tCheckCrossFadeAnimation);
}

void NPCActor::Logic(float tTime) {
    mTimeForMotion += tTime;
    // Only ActsOnce ends by itself. When its clip was missing the length is 0, and the next call
    // already goes back to standing.
    if (mObject && mAnim && NpcInfo.mG_ACTION_INFO.mIndex == ActsOnce && mTimeForMotion >= mTotalMotionTimeLength)
        CHANGE_ACTION(Stands, true);
}

void NPCActor::PLAY_MOTION(bool tCheckCrossFadeAnimation) {
    // Cleared before the early returns, so that a motion that cannot play does not keep the length
    // of the last one.
    mTimeForMotion = mTotalMotionTimeLength = 0;
    if (!mAnim)
        return;
    const int32_t action = NpcInfo.mG_ACTION_INFO.mIndex;
    const std::string name = MotionToString(action);
    if (!FindClip(name))
        return;
    tCheckCrossFadeAnimation ? mAnim->CrossFade(name) : mAnim->Play(name);
    mTotalMotionTimeLength = mAnim->Length(name);
    // The motion plays at any distance; only the effect and the sound are kept for an NPC near the
    // own player.
    if (!NearOwnPlayer(GetCoord1()))
        return;
    CreateEffect(EffectKind::NpcState, 0);
    const Vec3 place = GetCoord1();
    Global().PLAY_3D_NPC_MOTION_SOUND(place.x, place.y, place.z,
                                      Data().GET_3D_DATA_NUMBER_WITH_NPC_DATA(NpcInfo.mIndex), action);
}

std::string NPCActor::MotionToString(int32_t MotionIndex) {
    // Action 1 gives A_001 and action 12 gives A_012.
    return Format("A_{0:D3}", MotionIndex);
}

bool NPCActor::FindClip(const std::string& name) {
    if (mAnim->Has(name))
        return true;
    // Loads by the current action and not by the name, so the name must have been made from that
    // same action.
    const Ref<Clip> clip = AssetLoad::NPCAnimationLoad(Data().GET_3D_DATA_NUMBER_WITH_NPC_DATA(NpcInfo.mIndex),
                                                       NpcInfo.mG_ACTION_INFO.mIndex);
    if (!clip) {
        Log(Format("NPC {0} has no motion {1}", NpcInfo.mIndex, name));
        return false;
    }
    // Stored under its name, so that the next call finds it without loading.
    mAnim->Add(clip, name);
    return true;
}

// Effects

void NPCActor::CreateEffect(int32_t kind, int32_t variant) {
    if (const Ref<InGameManager> play = InGameManager::Instance())
        play->CREATE_EFFECT_OBJECT(kind, variant, ClientIndex, InGameManager::NpcSort, ObjectIndex, UniqueNumber,
                                   NpcInfo.mG_ACTION_INFO, 0, true);
}

void NPCActor::HitEffect() {
    if (NearOwnPlayer(GetCoord1()))
        CreateEffect(EffectKind::NpcHit, 3);
}

// Passes the sort of what was hit as the variant, where HitEffect passes a fixed 3.
void NPCActor::BulletHitEffect() {
    if (NearOwnPlayer(GetCoord1()))
        CreateEffect(EffectKind::ShotHit, InGameManager::NpcSort);
}

// Its name

bool NPCActor::Check_ShowName() const {
    const int32_t number = NpcInfo.mIndex;
    // MakeNamePlate makes no plate for these, and without one ShowNpcName returns at once.
    return !SpecialPerson::IsThrone(number) && !SpecialPerson::IsCaptain(number) && !SpecialPerson::IsBoard(number);
}

void NPCActor::MakeNamePlate() {
    if (!Check_ShowName())
        return;
    mUIInfo = MonsterUIInfo::Make();
    if (!mUIInfo)
        return;
    // The title is already part of this text, so the title label stays off and the badges stand at
    // pos2.
    mUIInfo->SetNameHUD(ShownName(Data().GET_NAME_WITH_NPC_DATA(NpcInfo.mIndex)), "");
    mUIInfo->SetNPCIndex(NpcInfo.mIndex);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, mUIInfo->Obj_GuildIcon);
    mUIInfo->Object().SetActive(true);
}

void NPCActor::ShowNpcName(bool val) {
    if (!mUIInfo)
        return;
    SceneObject& plate = mUIInfo->Object();
    // Follow also moves the plate, so it runs before the test for a change, even when the plate is
    // already up. It is not called when the plate is unwanted, and its false hides a plate whose
    // point lies behind the camera. The height puts that point at the top of the NPC.
    const bool shown = val && IsForceRendererActive && mUIInfo->Follow(GetCoord1() + Vec3(0, ObjectHeight, 0));
    if (shown == plate.Active())
        return;
    plate.SetActive(shown);
    // Hiding the plate dropped its prison listener; this adds it again and brings the time up to
    // date.
    if (shown)
        mUIInfo->SetNPCIndex(NpcInfo.mIndex);
}
