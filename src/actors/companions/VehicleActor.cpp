/*
 * Lends a player a mount: On takes over rider, type and level, picks the seat offset and starts
 * the idle motion, and Off clears these again. Motions go through PlayAnimalMotion, which loads
 * clips by VehicleType and VehicleLevel, so both must be set before PlayAnim. Saddles are added to
 * the skeleton as limbs.
 */
#include "actors/companions/VehicleActor.h"

#include "actors/companions/AnimalMotions.h"
#include "actors/player/PlayerActor.h"
#include "engine/scene/Description.h"
#include "engine/space/ClipPlayer.h"
#include "records/G_OBJECT_FOR_AVATAR.h"

using namespace engine;

namespace {

// How high and how far ahead a rider sits, for the vehicle numbers from first to last inclusive; a
// negative ahead lies behind the middle.
struct Seat {
    int32_t first, last; // vehicles
    float height, ahead;
};
constexpr Seat Seats[] = {
    {1, 1, 1.68f, 0},     {2, 2, 1.6f, -0.08f},   {3, 3, 1.7f, 0},       {4, 4, 1.7f, -0.09f},
    {5, 5, 1.6f, -0.09f}, {6, 6, 1.75f, 0},       {7, 7, 1.67f, -0.08f}, {8, 8, 1.55f, -0.08f},
    {9, 9, 1.68f, 0},     {10, 10, 1.7f, -0.09f}, {19, 22, 2.05f, 0},    {33, 37, 2.05f, 0},
};

Vec3 SeatOn(int32_t vehicle, const PlayerActor& rider) {
    constexpr int32_t man = 1;
    const Seat* seat =
        std::ranges::find_if(Seats, [&](const Seat& s) { return vehicle >= s.first && vehicle <= s.last; });
    if (seat == std::end(Seats))
        return {0, 0, 0};
    // On vehicles 19 to 22 a man sits at 2.15 instead of 2.05; 33 to 37 share that height but not
    // the exception.
    const bool higher = seat->first == 19 && rider.AvatarInfo.mGender == man;
    return {0, higher ? 2.15f : seat->height, seat->ahead};
}

} // namespace

void VehicleActor::Created() {
    Skeleton::Created();
    _Anim = Object().Get<ClipPlayer>();
}

void VehicleActor::Shown() {
    // Only a clip that repeats is started again when the vehicle is shown; one that ends by itself
    // is not played anew.
    const Ref<ClipState> clip = _Anim && IsOwnerValid() ? _Anim->State() : nullptr;
    if (clip && (clip->wrap == Clip::Loop || clip->wrap == Clip::PingPong))
        _Anim->Play();
}

void VehicleActor::On(PlayerActor& ownerPlayer, int32_t vehicleType, int32_t vehicleLevel) {
    Object().SetActive(true);
    _OwnerPlayer = ownerPlayer;
    VehicleType = vehicleType;
    VehicleLevel = vehicleLevel;
    OwnerCharOffset = SeatOn(vehicleType, ownerPlayer);
    PlayAnim(Idle, -1);
}

void VehicleActor::Off() {
    Object().SetActive(false);
    _OwnerPlayer = nullptr;
    VehicleType = VehicleLevel = 0;
    OwnerCharOffset = {0, 0, 0};
}

bool VehicleActor::IsOwnerValid() const {
    return _OwnerPlayer && _OwnerPlayer->mValidState;
}

float VehicleActor::PlayAnim(int32_t animIndex, float syncTime) {
    const float length = PlayAnimalMotion("VehicleActor", _Anim, VehicleType, VehicleLevel, animIndex);
    // A length above 0 means that there is a player and that the clip is its current one, so
    // State() can be used.
    if (length > 0 && syncTime >= 0)
        _Anim->State()->time = syncTime;
    return length;
}

void VehicleActor::EnableAnim(bool val) {
    if (_Anim && _Anim->Enabled() != val)
        _Anim->SetEnabled(val);
}

bool VehicleActor::CheckVehicleShowChange(bool show) {
    if (Object().Active() == show)
        return false;
    Object().SetActive(show);
    return true;
}

void VehicleActor::AddLimb(const Ref<SceneObject>& srcObj, const Ref<SceneObject>& parentObj) const {
    if (!srcObj)
        return;
    Skeleton::AddLimb(*srcObj);
    srcObj->SetParent(parentObj);
    srcObj->SetPosition({0, 0, 0});
    srcObj->SetAngles({0, 0, 0});
}

void VehicleActor::RemoveLimb(const Ref<SceneObject>& srcObj) const {
    Destroy(srcObj);
}

DESCRIBE(VehicleActor, Skeleton);
