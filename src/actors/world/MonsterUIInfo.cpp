/*
 * Writes and places one name plate. Make hangs it under the screens, SetNameHUD or
 * SetMonsterNameHUD fills it, and Follow turns a point of the world into a place on the UI and
 * lets ShowFrom shrink, fade or shorten the plate. The methods share targetName and npcIndex: the
 * setters write them, and ShowFrom and the prison timer make the text of NameLabel from them.
 * SetNameHUD puts npcIndex back to 0, which is why SetNPCIndex has to come after it.
 */
#include "actors/world/MonsterUIInfo.h"

#include "assets/AssetLoad.h"
#include "core/BroadCastMessenger.h"
#include "core/MONSTER_EXTENSIONS.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/Camera.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextLayout.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "rules/BattleFields.h"
#include "rules/CastleSiege.h"
#include "rules/CurrentCharacter.h"
#include "rules/Times.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "world/InGameManager.h"
#include "world/services/CastleGround.h"

using namespace engine;
using namespace UtilitySetting;

namespace {

constexpr int32_t PrisonTimeIsShown = 311; // a switch of the game's contents
constexpr float ToTheLeft = 0.15f;
constexpr float BesideBadge = -37;

} // namespace

DESCRIBE(MonsterUIInfo, Component, whole, CallLabel, NameLabel, Obj_GuildIcon, Sp_TribeBG, Sp_GuildIcon, Obj_PartyIcon,
         LockOnIcon, LockOnIcon2, GuildWarIcon, GuildDeclareIcon, progressSlider, siegeBgIcon, siegeRelatedIcon,
         battlePointIcon, pos1, pos2);

Ref<MonsterUIInfo> MonsterUIInfo::Make() {
    const Ref<UIController> screens = UIController::Instance();
    if (!screens || !screens->MonsterUIInfo)
        return {};
    const Ref<SceneObject> plate = AssetLoad::CreateUIPrefabLoad("MonsterHP");
    if (!plate)
        return {};
    plate->Attach(screens->MonsterUIInfo);
    return plate->Get<MonsterUIInfo>();
}

bool MonsterUIInfo::Follow(const Vec3& point, float below) {
    const Ref<InGameManager> play = InGameManager::Instance();
    if (!play || !play->WorldCam || !play->UICam)
        return false;
    const Vec3 seen = play->WorldCam->WorldToScreen(point);
    // The plate keeps its old place here, and the caller has to hide it.
    if (seen.z <= 0)
        return false;
    const Vec3 place = play->UICam->ScreenToWorld(seen);
    Object().SetWorldPosition({place.x - ToTheLeft, place.y - below, 0});
    ShowFrom(seen.z);
    return true;
}

/// In steps: each costs new letters.
void MonsterUIInfo::ShowFrom(float distance) {
    constexpr float Near = 10, Gone = 30, Steps = 8, TradeOnly = 0.3f, Smallest = 0.65f;
    // Eight steps over 20 units make one for every 2.5: a distance of 20 gives 0.5 and a scale of
    // 0.825, and 25 gives 0.75 and a scale of 0.7375.
    const float now = std::round(Clamp01((distance - Near) / (Gone - Near)) * Steps) / Steps;
    // Nothing is touched while the step stays the same; the -1 that farness starts with lets the
    // first call through.
    if (!whole || now == std::exchange(farness, now))
        return;
    whole->Object().SetScale(Lerp(1, Smallest, now));
    // Full for the first two thirds: 0.625 still gives 1, then 0.75 gives 0.75 and 0.875 gives
    // 0.375.
    whole->SetAlpha(std::min(1.f, 3 * (1 - now)));
    // Rounding reaches 1 at a distance of 28.75, so the plate goes a little before Gone.
    whole->Object().SetActive(now < 1);
    // From step 0.375 on, the text is cut at the line break, which leaves the title above it; a
    // name without a break stays whole. Prison guards are left out, because their label carries
    // the time.
    if (npcIndex != 0 && !TellsPrisonTime())
        SET_LABEL_FIXCOLOR(NameLabel, now > TradeOnly ? targetName.substr(0, targetName.find('\n')) : targetName);
}

void MonsterUIInfo::SetNameHUD(const std::string& name, const std::string& callName) {
    SET_ACTIVE_GAMEOBJECT(false, progressSlider);
    targetName = name;
    targetCallName = callName;
    npcIndex = 0;
    SET_LABEL_FIXCOLOR(NameLabel, name);
    if (!callName.empty())
        SET_LABEL_FIXCOLOR(CallLabel, callName);
    SET_ACTIVE_GAMEOBJECT(!callName.empty(), CallLabel);
    // Comes after targetCallName is set, which decides between the two anchors.
    PlaceBadges();
}

void MonsterUIInfo::PlaceBadges() {
    const Ref<SceneObject>& anchor = targetCallName.empty() ? pos2 : pos1;
    const auto put = [&](const Ref<SceneObject>& badge) {
        if (badge && anchor && badge->Parent() != anchor)
            badge->SetParent(anchor, true);
    };
    const auto onObject = [](const Ref<Component>& widget) { return widget ? Ref(widget->Object()) : nullptr; };
    for (const Ref<SceneObject>& badge : {onObject(siegeBgIcon), GuildWarIcon, GuildDeclareIcon}) {
        put(badge);
        if (badge)
            badge->SetPosition({0, 0, 0});
    }
    // Gets only its parent here; its offset depends on which badges show and is set by
    // SerBattlePointIconPos.
    put(onObject(battlePointIcon));
}

void MonsterUIInfo::SetMonsterNameHUD(const std::string& pSummonerName, const G_OBJECT_FOR_MONSTER& pMonsterInfo) {
    SET_ACTIVE_GAMEOBJECT(false, CallLabel);
    SET_ACTIVE_GAMEOBJECT(false, battlePointIcon);
    monsterIndex = pMonsterInfo.mIndex;
    targetName = Data().GetMonsterName(monsterIndex);
    summonerName = pSummonerName;
    SET_LABEL_FIXCOLOR(NameLabel, VDStringTable::Get(12243, AsWritten(summonerName), targetName));

    const bool own = summonerName == GET_CURRENT_AVATAR().mAvatarName;
    // For a monster that somebody else summoned this is 0, which hides the bar. For the own one, a
    // quarter of the time gone leaves 0.75.
    const float left = own ? 1 - GetTimeProcessPercent(pMonsterInfo.mInvincibilityState[0],
                                                       MONSTER_EXTENSIONS::GetSummonMonsterFinishTime(pMonsterInfo))
                           : 0;
    SET_ACTIVE_GAMEOBJECT(left > 0, progressSlider);
    if (left > 0 && progressSlider)
        progressSlider->SetValue(left);
}

// Prison guards

bool MonsterUIInfo::TellsPrisonTime() const {
    return Check_SiegePrisonNPC(npcIndex) && Data().GET_CONTENTS_ACTIVE_DATA(PrisonTimeIsShown);
}

void MonsterUIInfo::SetNPCIndex(int32_t index) {
    npcIndex = index;
    SET_ACTIVE_GAMEOBJECT(false, battlePointIcon);
    if (!TellsPrisonTime())
        return;
    // Hidden removes this listener, so the index has to be told again when the plate comes back.
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_SIEGE_PRISON_STATE, this, &MonsterUIInfo::Refresh_PrisonTimer);
    // Fills the label from the stored time without waiting for a message; the 0 for the state is
    // not read.
    Refresh_PrisonTimer(0, Global().mCASTLE_PRISON_TIME);
}

void MonsterUIInfo::Refresh_PrisonTimer(int32_t, int32_t tTime) {
    // Made anew from targetName, so that the new time replaces the one before; outside the prison
    // the name stands alone.
    SET_LABEL_FIXCOLOR(NameLabel, Check_InPrison() ? Format("{0}\n{1}", targetName, VDStringTable::Get(11160, tTime))
                                                   : targetName);
}

void MonsterUIInfo::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
    SET_ACTIVE_GAMEOBJECT(false, progressSlider);
}

// Battle fields

void MonsterUIInfo::SetBattleFieldWinnerIcon(const std::string& name, bool) {
    const int32_t points = BattleFieldWinnerPoint(name);
    // Only 10, 20, 30, 40 and 50 have a crown: 50 gives number 01 and 10 gives 05.
    const bool wins = points >= 10 && points <= 50 && points % 10 == 0;
    SET_ACTIVE_GAMEOBJECT(wins, battlePointIcon);
    if (!wins)
        return;
    SET_SPRITE(battlePointIcon, Format("UI_IMG_BATTLE_CROWN_{0:D2}", 6 - points / 10));
    SerBattlePointIconPos();
}

void MonsterUIInfo::SerBattlePointIconPos() {
    const auto shows = [](const Ref<SceneObject>& badge) { return badge && badge->Active(); };
    // Reads which badges show at this moment, so it has to be called again after one of them is
    // switched.
    const bool beside =
        shows(GuildWarIcon) || shows(GuildDeclareIcon) || (siegeBgIcon && siegeBgIcon->Object().Active());
    if (battlePointIcon)
        battlePointIcon->Object().SetPosition({beside ? BesideBadge : 0, 0, 0});
}

// targetCallName is kept; the title shows again with the next SetNameHUD that has one.
void MonsterUIInfo::BattleFieldModeOffUI() {
    SET_ACTIVE_GAMEOBJECT(false, CallLabel);
    SET_ACTIVE_GAMEOBJECT(false, Obj_GuildIcon);
    SET_ACTIVE_GAMEOBJECT(false, battlePointIcon);
}
