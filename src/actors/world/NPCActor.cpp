#include "actors/world/NPCActor.h"

#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Log.h"
#include "engine/scene/Description.h"
#include "records/G_OBJECT_FOR_NPC.h"

using namespace engine;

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
    mValidState = IsRendererActive = true;
    SetNPCInfo(npc);
    LoadModel();
    PLAY_MOTION(false);
}

void NPCActor::SetNPCInfo(const G_OBJECT_FOR_NPC& npc) {
    NpcInfo.Assign(npc);
    const S03_DATA_OBJECT& data = Data();
    ObjectRadius = float(data.GET_SIZE_1_WITH_NPC_DATA(npc.mIndex)) * 0.1f * 0.5f;
    ObjectHeight = float(data.GET_SIZE_2_WITH_NPC_DATA(npc.mIndex)) * 0.1f;
}

void NPCActor::R_G_ACTION_INFO_OK(const G_ACTION_INFO& action) {
    NpcInfo.mG_ACTION_INFO.Assign(action);
    PLAY_MOTION(true);
}

void NPCActor::Off() {
    mValidState = IsRendererActive = false;
    ClientIndex = ObjectIndex = UniqueNumber = -1;
    ObjectRadius = ObjectHeight = 0;
}

Vec3 NPCActor::GetCoord1() const {
    return NpcInfo.mG_ACTION_INFO.Place();
}

void NPCActor::LoadModel() {
    NOT_BUILT();
}

void NPCActor::PLAY_MOTION(bool) {
    NOT_BUILT();
}

void NPCActor::Logic(float) {
    NOT_BUILT();
}

void NPCActor::ActivateRenderer(bool) {
    NOT_BUILT();
}

void NPCActor::ForceActivateRenderer(bool) {
    NOT_BUILT();
}

bool NPCActor::Check_ShowRenderer() const {
    NOT_BUILT();
}

void NPCActor::ShowNpcName(bool) {
    NOT_BUILT();
}

void NPCActor::UpdateShadowCastingMode(int32_t, bool) {
    NOT_BUILT();
}

void NPCActor::ResetShadowCastingMode() {
    NOT_BUILT();
}
