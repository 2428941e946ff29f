/*
 * Keeps the plate over a player's head up to date: its text and colours, its guild and siege
 * marks, its place and whether it shows. MakeNamePlate takes a plate over or makes one and gives
 * it a first look; the functions called each frame then recolour, mark and move it. Reasons to
 * hide are collected as bits in mUIInfoHideFlag, which ActivateUIInfo turns into one visible
 * state, while VisibleUIInfo switches the same object directly. Methods that touch the plate
 * return early without mUIInfo or are reached only once it exists.
 */
#include "actors/model/PlayerCharSkeleton.h"
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/MonsterUIInfo.h"
#include "core/GUILD_EXTENSIONS.h"
#include "core/OptionData.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_WORLD_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/BattleFields.h"
#include "rules/CastleSiege.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/Fights.h"
#include "rules/GuildMembers.h"
#include "rules/TribesAndMaps.h"
#include "ui/contents/battlefield/BattleFieldParty.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInGameCharacterInfo.h"
#include "world/services/PCCacheInfo.h"

using namespace engine;
using namespace UtilitySetting;

// What a player's name plate tells, and where it hangs. The plate is named after him: on battle fields that decides
// who sees it.

namespace {

// The square of 30, compared with a squared distance so that no root is needed. The comparison is
// strict: a plate 29 away (841) shows, one exactly 30 away does not.
constexpr float ReadableSquared = 900; // from the own character
constexpr float BlinkSeconds = 5;      // before somebody becomes an outlaw
constexpr const char *White = "[ffffff]", *Black = "[000000]", *Red = "[ff0000]", *Magenta = "[ff00ff]";

/// What its head display hangs on.
enum Display : int32_t {
    // The first and last kinds take the height from the skeleton's Bip01, because the body then
    // leaves the place where the actor stands; StaysAbove uses the actor's own coordinates.
    FollowsBody, // while the own character flies
    StaysAbove,
    OnThrone, // while the own character takes a castle
};

// Ownership is read from the scene object's name, so it holds only after MakeNamePlate has called
// SetName.
bool IsOwnPlate(const MonsterUIInfo& plate) {
    return plate.Object().Name() == GET_CURRENT_AVATAR().mAvatarName;
}

/// The tribes' colours; vagabonds are black in a white outline.
const char* TribeColour(int32_t lookTribe) {
    // The position in this array is the look number, so the order matters. Look 4 gives Black; -1
    // or 5 falls outside and gives White.
    constexpr const char* colours[] = {White, "[6fb1ff]", "[b79bff]", "[ff8c7e]", Black};
    return lookTribe >= 0 && lookTribe < int32_t(std::size(colours)) ? colours[lookTribe] : White;
}

void ShowName(MonsterUIInfo& plate, const PlayerActor& player, const char* colour, const Color& outline) {
    const G_OBJECT_FOR_AVATAR& avatar = player.AvatarInfo;
    // If the viewer may not know this player, a text from the string table replaces the name. The
    // guild title is passed on in either case.
    const bool known = AVATAR_EXTENSIONS::CanViewVagabondUserInfo(player);
    plate.SetNameHUD(GetName(colour, known ? avatar.mAvatarName : VDStringTable::Get(12192)),
                     GetTitle("[FFDBCA]", avatar.mGuildName, avatar.mGuildMemberCallName));
    if (plate.NameLabel)
        plate.NameLabel->SetEffectColor(outline);
}

/// Marks those whose guild is at war with the own one.
void ShowGuildRelation(const MonsterUIInfo& plate, const G_OBJECT_FOR_AVATAR& avatar, bool own) {
    const S01_GLOBAL_OBJECT& global = Global();
    // These lists belong to the own guild; the name looked up in them is that of the plate's
    // player. A player without a guild never matches, even if a list held an empty entry.
    const G_GUILD_INFO& guild = global.mG_GUILD_INFO;
    const auto fights = [&](const Array<std::string>& guilds) {
        return !avatar.mGuildName.empty() && std::ranges::find(guilds, avatar.mGuildName) != guilds.end();
    };
    // Where tribes or castles are fought for, guilds do not count.
    const bool truce =
        (global.mZONE_NUMBER == SpecialZone::DragonPlain && global.mG_WORLD_INFO.mTribeOccupationBattleState == 2) ||
        global.CheckTribeWarZone() || (Check_SiegeAttack() && !AVATAR_EXTENSIONS::Check_isGM(avatar));
    // War outranks a mere declaration, so at most one of the two icons is lit. In a truce both are
    // false, and the calls at the end switch both icons off.
    const bool war = !truce && fights(guild.mWarName);
    const bool declared = !truce && !war && (fights(guild.mRecvWarName) || fights(guild.mSendWarName));
    if (own && (war || declared))
        return;
    // Without an own guild neither icon shows, whatever the lists still hold.
    const bool concerned = !guild.mGuildName.empty();
    SET_ACTIVE_GAMEOBJECT(war && concerned, plate.GuildWarIcon);
    SET_ACTIVE_GAMEOBJECT(declared && concerned, plate.GuildDeclareIcon);
}

} // namespace

bool AVATAR_EXTENSIONS::CanViewVagabondUserInfo(const PlayerActor& targetActor) {
    const G_OBJECT_FOR_AVATAR& target = targetActor.AvatarInfo;
    const G_AVATAR_INFO& own = UtilitySetting::GET_CURRENT_AVATAR();
    // These three cases lift the restriction whatever the tribes are: the extension server, an
    // allied guild and the own character, recognised by name.
    if (Data().OnExtensionServer() || GUILD_EXTENSIONS::Check_IsAlliance(Global().mG_GUILD_INFO, target.mGuildName) ||
        target.mAvatarName == own.mAvatarName)
        return true;
    // An own tribe of 1 sees everybody, and 0 sees all but tribe 1. With 2 or more the answer is
    // false even for a target of the same tribe, unless a case above applied.
    return GetTribe1(own) == 1 || (GetTribe1(own) == 0 && GetTribe1(target) != 1);
}

void PlayerActor::MakeNamePlate(bool isActive) {
    if (!mUIInfo && mPCCacheInfo)
        mUIInfo = mPCCacheInfo->UIInfo; // of his last visit
    if (!mUIInfo)
        mUIInfo = MonsterUIInfo::Make();
    if (!mUIInfo)
        return;
    SceneObject& plate = mUIInfo->Object();
    // The name has to be set before IsOwnPlate is asked further down, above all for a plate from
    // the cache.
    plate.SetName(AvatarInfo.mAvatarName);
    const bool known = AVATAR_EXTENSIONS::CanViewVagabondUserInfo(*this);
    // A first colour only: tribe colours and the blinking come with
    // updateForOutLawStateForNameLabel. An unknown outlaw is red but keeps the vagabond outline.
    ShowName(*mUIInfo, *this,
             AvatarInfo.mOutlawPoint >= 1 ? Red
             : known                      ? White
                                          : Black,
             known ? NameOutlineColor : NameOutlineVagabondColor);
    Set_GuildIcon();
    RefreshSiegeHUDUI();
    SetActiveLockOnIcon(false);
    plate.SetActive(isActive || IsBattleFieldZone());
    ActivateUIInfo(UIHF_CAMERA, !IsBattleFieldZone() || IsOwnPlate(*mUIInfo)); // until a frame has seen whose it is
    // An invisible model hides the plate through a bit of its own, so the camera bit, which
    // changes from frame to frame, cannot bring the plate back.
    ActivateUIInfo(UIHF_YOUNGJA, CheckModelVisible());
}

// Each frame

void PlayerActor::updateForOutLawStateForNameLabel() {
    if (!mUIInfo)
        return;
    // Has to come before RefreshSiegeHUDUI, which during a siege switches off the war icons that
    // may be lit here.
    ShowGuildRelation(*mUIInfo, AvatarInfo, IsOwn());
    // Call this once per frame only: it also advances the outlaw countdown, and a second call
    // would make that run twice as fast.
    const char* colour = NameColour();
    const bool vagabond = std::string_view(colour) == Black;
    RefreshSiegeHUDUI();
    nameLabelColor.a = 1;
    if (mUIInfo->NameLabel)
        mUIInfo->NameLabel->SetTint(nameLabelColor);
    // In party mode the text turns white, but the outline still follows the colour worked out
    // above.
    ShowName(*mUIInfo, *this, IsBattleFieldPartyMode() ? White : colour,
             vagabond ? NameOutlineVagabondColor : NameOutlineColor);
}

// An outlaw's red comes first, then the countdown to becoming one, then the tribe. The countdown
// is kept in outLawReadyStateDeltaT between calls.
const char* PlayerActor::NameColour() {
    if (AvatarInfo.mOutlawPoint >= 1)
        return Red;
    if (AvatarInfo.mOutlawReadyState != 0) {
        outLawReadyStateDeltaT += FrameTime() * GLOBAL_DELTA_T;
        // With a ready time of 30 the blinking starts at 25. The tenths then decide: 25.04 gives
        // 250, even and white; 25.13 gives 251, odd and magenta.
        const bool blinks = outLawReadyStateDeltaT >= float(AvatarInfo.mOutlawReadyTime) - BlinkSeconds;
        return blinks && int32_t(outLawReadyStateDeltaT * 10) % 2 == 0 ? White : Magenta;
    }
    // Cleared whenever no countdown runs, so that the next one starts from zero.
    outLawReadyStateDeltaT = 0;
    const int32_t look = AVATAR_EXTENSIONS::GetTribe_Look(AvatarInfo);
    return IsOwn() || look == AVATAR_EXTENSIONS::GetTribe_Look() ? White : TribeColour(look);
}

void PlayerActor::updateForHeadHudFollowing() {
    if (!IsOwn())
        return updateForHeadHudFollowingSub(StaysAbove);
    const int32_t action = AvatarInfo.mG_ACTION_INFO.mIndex, tribe = AvatarInfo.mTribe[0], weapon = AvatarInfo.mWeapon;
    // An action of 0 is ruled out first, because GetSkillMotionIndex can give 0 for a skill
    // without a motion, and that would count as a match.
    const auto performs = [&](int32_t skill) { return action != 0 && action == GetSkillMotionIndex(skill); };
    const bool flies = (action >= 51 && action <= 54) || (action >= 96 && action <= 99) ||
                       performs(Data().GetAttack03SkillIndex(tribe, weapon)) ||
                       performs(Data().GetAttack08SkillIndex(tribe, weapon));
    // Flying is tested first and wins over taking a castle. Other players never get here, so for
    // them the plate stays above the actor's coordinates.
    updateForHeadHudFollowingSub(flies ? FollowsBody : PlayerAction::TakesCastle(action) ? OnThrone : StaysAbove);
}

void PlayerActor::updateForHeadHudFollowingSub(int32_t type) {
    if (!mUIInfo)
        return;
    Vec3 head = GetCoord1();
    // Without a skeleton or its Bip01 the height falls back to the actor's coordinates, as for
    // StaysAbove.
    const Ref<SceneObject> body = type != StaysAbove && mSKELETON ? mSKELETON->Bip01 : nullptr;
    // Half the height is added above Bip01, the whole height above the actor's position. With a
    // height of 2, a Bip01 at 5 gives 6, and so does an actor standing at 4.
    head.y = body ? body->WorldPosition().y + 0.5f * GetObjectHeight() : head.y + GetObjectHeight();
    head.y += mVehicleActor ? 0.6f : 0;
    head.z += type == OnThrone ? 1.f : 0.f;
    if (!mUIInfo->Follow(head, type == StaysAbove ? 0.3f : 0.25f))
        return ActivateUIInfo(UIHF_CAMERA, false);
    // On a throne the rule of distance holds even on a battle field. OnThrone is only passed for
    // the own character, so that plate stays visible here.
    if (type == OnThrone || !IsBattleFieldZone())
        return ActivateUIInfo(UIHF_CAMERA, IsOwn() || ToOwnPlayerSquared() < ReadableSquared);

    const bool own = IsOwnPlate(*mUIInfo);
    if (IsBattleFieldPartyMode()) {
        // The dead lose their plate in party mode, the own character included. The party icon is
        // then left as it was, since it is hidden along with the plate.
        const bool lives = AvatarInfo.mLifeInfo[1] >= 1;
        ActivateUIInfo(UIHF_CAMERA, lives && (own || IsPartyMember(mUIInfo->Object().Name())));
        if (lives)
            SET_ACTIVE_GAMEOBJECT(!own, mUIInfo->Obj_PartyIcon);
    } else {
        ActivateUIInfo(UIHF_CAMERA, own);
    }
    mUIInfo->BattleFieldModeOffUI();
}

// Whether it shows

void PlayerActor::ActivateUIInfo(int32_t flag, bool val) {
    // A set bit is a reason to hide, so true clears it. If the camera and the model both hide the
    // plate, clearing one bit leaves the other and the plate stays hidden.
    const int32_t flags = val ? mUIInfoHideFlag & ~flag : mUIInfoHideFlag | flag;
    if (std::exchange(mUIInfoHideFlag, flags) != flags) // otherwise VisibleUIInfo has the last word
        SET_ACTIVE_GAMEOBJECT(flags == 0, mUIInfo);
}

// Goes past mUIInfoHideFlag, so what it sets lasts until a flag really changes. On battle fields
// isVisible is ignored, and party membership or ownership decides.
void PlayerActor::VisibleUIInfo(bool isVisible) {
    if (!mUIInfo)
        return;
    SceneObject& plate = mUIInfo->Object();
    if (!IsBattleFieldZone())
        return plate.SetActive(isVisible);
    const bool inParty = IsPartyMember(plate.Name());
    if (IsBattleFieldPartyMode())
        SET_ACTIVE_GAMEOBJECT(inParty, mUIInfo->Obj_PartyIcon);
    plate.SetActive(IsBattleFieldPartyMode() ? inParty : IsOwnPlate(*mUIInfo));
    mUIInfo->BattleFieldModeOffUI();
}

// Marks

void PlayerActor::SetBattleFieldIcon() {
    if (mUIInfo)
        mUIInfo->SetBattleFieldWinnerIcon(AvatarInfo.mAvatarName, !AvatarInfo.mGuildName.empty());
}

void PlayerActor::Set_GuildIcon() {
    if (!mUIInfo)
        return;
    SetBattleFieldIcon();
    const bool inGuild = !AvatarInfo.mGuildName.empty();
    // Sprites are set only for guild members; for the others the whole icon is switched off below,
    // so old sprites stay unseen.
    if (inGuild) {
        SET_SPRITE(mUIInfo->Sp_TribeBG, Get_TribeAmblemSpriteName(AVATAR_EXTENSIONS::GetTribe_Look(AvatarInfo)));
        SET_SPRITE(mUIInfo->Sp_GuildIcon, Get_GuildIconSpriteName(AvatarInfo.mGuildMarkSort));
        SET_SPRITE_COLOR(mUIInfo->Sp_GuildIcon, Get_GuildColor(AvatarInfo.mGuildMarkColor));
    }
    // The option concerns the own flag only; those of other players show regardless of it.
    const bool shows = !IsOwn() || OptionData::Instance().OptionSetting.GetEnableGuildFlagVisible();
    SET_ACTIVE_GAMEOBJECT(inGuild && shows, mUIInfo->Obj_GuildIcon);
    if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && hud->UICharacterInfo)
        hud->UICharacterInfo->SetTribeSymbol();
}

void PlayerActor::RefreshSiegeHUDUI() {
    // A game master's plate is left untouched, with its siege icons neither set nor cleared.
    if (!mUIInfo || AVATAR_EXTENSIONS::Check_isGM(AvatarInfo))
        return;
    const bool siege = Check_SiegeAttack();
    if (siege) {
        const int32_t role = Get_OtherAvatarSiegeRelated(AvatarInfo);
        SET_SPRITE(mUIInfo->siegeBgIcon, Get_SiegeHUD_BG(role));
        SET_SPRITE(mUIInfo->siegeRelatedIcon, Get_SiegeHUD_Icon(role));
        SET_ACTIVE_GAMEOBJECT(false, mUIInfo->GuildWarIcon);
        SET_ACTIVE_GAMEOBJECT(false, mUIInfo->GuildDeclareIcon);
    }
    SET_ACTIVE_GAMEOBJECT(siege, mUIInfo->siegeBgIcon);
    mUIInfo->SerBattlePointIconPos();
}

void PlayerActor::SetActiveLockOnIcon(bool isActive) {
    if (!mUIInfo || !mUIInfo->LockOnIcon)
        return;
    const bool inGuild = !AvatarInfo.mGuildName.empty();
    mUIInfo->LockOnIcon->SetActive(isActive);
    // The second child marks players without a guild and LockOnIcon2 those with one. On switching
    // off, the child keeps its state, because its parent hides it.
    if (isActive)
        SET_ACTIVE_GAMEOBJECT(!inGuild, mUIInfo->LockOnIcon->Child(1));
    SET_ACTIVE_GAMEOBJECT(isActive && inGuild, mUIInfo->LockOnIcon2);
}

bool PlayerActor::IsActiveLockOnIcon() const {
    return mUIInfo && mUIInfo->LockOnIcon && mUIInfo->LockOnIcon->Active();
}

// Auras

void PlayerActor::updateForRootEffectFollowing() {
    // The same step of 1 along z that the head display takes on a throne, so both stay with the
    // body.
    const Vec3 place(0, 0, PlayerAction::TakesCastle(AvatarInfo.mG_ACTION_INFO.mIndex) ? 1 : 0);
    for (const Ref<SceneObject>& aura : {mSuperPowerEffectObj, mSuperWeaponEffectObj})
        if (aura)
            aura->SetPosition(place);
}
