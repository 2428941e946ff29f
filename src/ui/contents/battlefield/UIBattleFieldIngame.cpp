/*
 * Runs the display of a battle. Server broadcasts, heard between Shown and Hidden, update the
 * counters, kill log, buffs and result, while Frame advances what needs time. Kill lines wait in a
 * queue for a free row, buff seconds are counted down here and broadcast to the rows, and a
 * request to watch a member blocks the next one for five seconds. The party list and the move
 * speed flag are also read from outside this class, so they must stay right even when parts of the
 * display are absent.
 */
#include "ui/contents/battlefield/UIBattleFieldIngame.h"

#include "actors/player/OwnCharacter.h"
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/BarrierManager.h"
#include "assets/AssetLoad.h"
#include "core/BroadCastMessenger.h"
#include "core/E_BATTLE_FIELD_STATE.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "core/ZoneMove.h"
#include "engine/base/Clock.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Picture.h"
#include "engine/ui/TextLayout.h"
#include "engine/ui/Tween.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_WORLD_INFO.h"
#include "rules/BattleFields.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/TribesAndMaps.h"
#include "ui/contents/battlefield/BattleFieldUserBuffData.h"
#include "ui/contents/battlefield/UIBattleFieldBuffePopup.h"
#include "ui/contents/battlefield/UIBattleFieldPartySlot.h"
#include "ui/contents/battlefield/UIBattleFieldResult.h"
#include "ui/contents/battlefield/UIKillLogSlot.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/maps/UIInGameMiniMap.h"
#include "world/InGameManager.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIBattleFieldIngame, Component, timeLabel, totalKillLabel, totalUserLabel, listKillLogSlots, slotFadeoutValue,
         slotMoveSpeed, resultUI, buffeUI, WarningImageTween, listWarningImage, exitbutton, partyUI, partyGrid,
         partyList, OnClickExit);

void UIBattleFieldIngame::Shown() {
    const auto listen = [this](auto event, auto operation) { BroadCastMessenger::AddListener(event, this, operation); };
    using Id = BCMsgID;
    using Screen = UIBattleFieldIngame;
    listen(Id::SERVER_R_BATTLE_ROYAL_DEAD_BY, &Screen::UpdateKillLog);
    listen(Id::SERVER_R_BATTLE_ROYAL_DEAD, &Screen::ResultUserDead);
    listen(Id::SERVER_R_BATTLE_ROYAL_BUFF_LIST, &Screen::UpdateBuffList);
    listen(Id::SERVER_R_BATTLE_ROYAL_REMAIN_COUNT, &Screen::UpdateTimeLabel);
    listen(Id::SERVER_R_BATTLE_ROYAL_KILL_COUNT, &Screen::UpdateKillCount);
    listen(Id::SERVER_R_BATTLE_ROYAL_USER_COUNT, &Screen::UpdateUserCount);
    listen(Id::SERVER_R_BATTLE_ROYAL_WIN, &Screen::ResultUserWin);
    listen(Id::SERVER_R_BATTLE_ROYAL_BARRIER_USER_HIT, &Screen::UpdateBarrierDamageEffecf);
    listen(Id::BATTLE_ROYLE_BARRIER_INFO_DATA_READY, &Screen::UpdateIsServerBarrierSetting);
}

void UIBattleFieldIngame::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

/// The server may have told of the party and of the beginning by now.
void UIBattleFieldIngame::Started() {
    UpdateTimeLabel();
    UpdateKillCount(killCount);
    UpdateUserCount(Global().mG_WORLD_INFO.mBattleRoyalNowPerson);
    // The panel is only ever hidden here, because InitBattleFieldPartyMode may already have filled
    // and shown it.
    if (battleFieldPartyData.memberCount < 2)
        SET_ACTIVE_GAMEOBJECT(false, partyUI);
    SET_ACTIVE_GAMEOBJECT(false, WarningImageTween);
    if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && !isWorkSortNumber98)
        SET_ACTIVE_GAMEOBJECT(false, hud->UIMiniMap);
    LoadBattleFieldBarrierCameraEffect();
}

void UIBattleFieldIngame::Frame() {
    KillLogUpdate();
    BuffDataUpdate();
    CamButtonCoolTimeUpdate();
}

void UIBattleFieldIngame::FocusChanged(bool gained) {
    // When the focus returns, the buff list and battle info are requested again, but only in a
    // running battle whose circle is known.
    if (!gained || !isServerBarrierSetting || GetBattleFieldState() != E_BATTLE_FIELD_STATE::START)
        return;
    Network().T_BATTLE_ROYAL_BUFF_LIST(true);
    Network().T_BATTLE_ROYAL_INFO(true);
}

void UIBattleFieldIngame::Destroyed() {
    // This class keeps no reference to the circle, so it is searched for. Its whole object goes
    // with the screen, not just the component.
    if (const Ref<BarrierManager> circle = FindInScenes<BarrierManager>())
        Destroy(circle->Object());
}

// The board

void UIBattleFieldIngame::UpdateTimeLabel() {
    // 125 seconds show as 02 : 05, and a negative remainder shows as 00 : 00.
    const int32_t seconds = std::max(Global().mG_WORLD_INFO.mBattleRoyalRemainTime, 0);
    SET_LABEL_FIXCOLOR(timeLabel, Format("{0:D2} : {1:D2}", seconds / 60, seconds % 60));
}

void UIBattleFieldIngame::UpdateKillCount(int32_t count) {
    killCount = count;
    SET_LABEL_FIXCOLOR(totalKillLabel, std::to_string(count));
}

void UIBattleFieldIngame::UpdateUserCount(int32_t count) {
    SET_LABEL_FIXCOLOR(totalUserLabel, Format("{0:D2} / {1:D2}", count, Global().mG_WORLD_INFO.mBattleRoyalMaxPerson));
}

void UIBattleFieldIngame::UpdateKillLog(std::string from, std::string to, int32_t type) {
    // Types 0 to 2 pick a sentence. Any other type is logged as a bare number instead of reading
    // past the table.
    constexpr int32_t lines[] = {12369_text, 12402_text, 12444_text};
    killLogs.push(type >= 0 && type < int32_t(std::size(lines))
                      ? VDStringTable::Get(lines[type], AsWritten(from), AsWritten(to))
                      : Format("TYPE = {0}", type));
}

/// One line a frame, so that each pushes the ones before it down.
void UIBattleFieldIngame::KillLogUpdate() {
    if (killLogs.empty())
        return;
    // The first ready row takes the line. If none is ready, it stays at the front of the queue for
    // a later frame, so a burst of kills is delayed but not lost.
    for (const Ref<UIKillLogSlot>& row : listKillLogSlots)
        if (row && row->IsReady()) {
            row->SetLog(killLogs.front(), slotFadeoutValue, slotMoveSpeed);
            return killLogs.pop();
        }
}

// The circle

void UIBattleFieldIngame::LoadBattleFieldBarrierCameraEffect() {
    const std::string name = "Camera_Barrier_Effect_01";
    Destroy(barrierCameraEffect);
    barrierCameraEffect = AssetLoad::CreateCommonEffect(S00_APP_DEF::ASSET_BUNDLE_MODE ? name : "BattleGround/" + name);
    if (!barrierCameraEffect)
        return;
    barrierCameraEffect->SetName(name);
    barrierCameraEffect->Attach(Object());
    barrierCameraEffect->SetScale({1300, 1300, 1});
    barrierCameraEffect->SetActive(false);
}

void UIBattleFieldIngame::UpdateBarrierDamageEffecf(int32_t damage) {
    const Ref<InGameManager> play = InGameManager::Instance();
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    // The damage number appears over the player whom the camera follows, who need not be the own
    // character. His action also decides between the land and water pictures.
    const Ref<PlayerActor> hurt = play && playerIndex < play->Players.Length() ? play->Players[playerIndex] : nullptr;
    if (!own || own->IsYoungJa() || !hurt)
        return;
    const int32_t action = hurt->AvatarInfo.mG_ACTION_INFO.mIndex;
    Flash(action == PlayerAction::FloatOnWater || action == PlayerAction::Swim ? InWater : OnLand);
    play->SetBattleHudsObject(damage, hurt->Object(), 0, 2);
}

void UIBattleFieldIngame::Flash(Warning look) {
    if (!WarningImageTween)
        return;
    SceneObject& warning = WarningImageTween->Object();
    warning.SetActive(true);
    if (const Ref<Picture> picture = warning.Get<Picture>(); picture && look < listWarningImage.Length())
        picture->SetTexture(listWarningImage[look]);
    WarningImageTween->PlayForward();
}

// What the own character was given

void UIBattleFieldIngame::UpdateBuffList(BattleFieldUserBuffData data) {
    // For a dead character in party mode the incoming list is not taken up, so buffData keeps
    // pointing where it did.
    if (IsBattleFieldPartyMode() && !IsCharacterAlive())
        return SET_ACTIVE_GAMEOBJECT(false, buffeUI);
    // This shares the entry of the global list, so the seconds that BuffDataUpdate takes off are
    // seen by its other readers too. The panel is filled from the copy that came with the event.
    buffData = Global().dicUserBuffList[data.nickName];
    if (buffeUI)
        buffeUI->SettingUI(data);
}

void UIBattleFieldIngame::BuffDataUpdate() {
    constexpr int32_t faster = 205;
    buffCoolTime += FrameTime();
    if (buffCoolTime < 1)
        return;
    buffCoolTime = 0;
    if (!buffData)
        return;
    OnMoveSpeedBuff = false; // the last list may lack it
    // Bound by reference, so the countdown lands in the stored list. A buff with 1 second left is
    // broadcast as 0, which hides its row; the entry stays in the list but sends nothing more.
    for (auto& [skill, left] : buffData->listActiveBuffDatas) {
        if (left != 0)
            BroadCastMessenger::Broadcast(BCMsgID::UI_BUFF_SLOT_REMAIN_TIME_UPDATE, skill, --left);
        // Tested after the countdown, so the flag drops in the same second in which skill 205 runs
        // out.
        if (skill == faster && left != 0)
            OnMoveSpeedBuff = true;
    }
}

// The party

void UIBattleFieldIngame::InitBattleFieldPartyMode() {
    if (battleFieldPartyData.memberCount < 2)
        return;
    SET_ACTIVE_GAMEOBJECT(true, partyUI);
    for (const Ref<UIBattleFieldPartySlot>& slot : partyList)
        SET_ACTIVE_GAMEOBJECT(false, slot);
    int32_t next = 0;
    for (BattleFieldPartyData::MemberData& member : battleFieldPartyData.listMemberData) {
        // The own character takes no slot, and members beyond the last slot go without one. In a
        // party of four with enough slots, the three others fill slots 0 to 2 in list order.
        if (member.userName == GET_CURRENT_AVATAR().mAvatarName || next >= partyList.Length())
            continue;
        member.userIconSlot = partyList[next++];
        SET_ACTIVE_GAMEOBJECT(true, member.userIconSlot);
        member.UpdateUserIconSlot(int32_t(E_ICON_TYPE::Live));
    }
    if (partyGrid)
        partyGrid->Layout();
}

void UIBattleFieldIngame::AskToWatch(const std::string& name) {
    if (!battleFieldPartyData.isReady)
        return Global().SHOW_MESSAGE_1(12047);
    Network().T_BATTLE_ROYAL_PARTY_WATCH(name);
    battleFieldPartyData.isReady = false;
}

void UIBattleFieldIngame::CamButtonCoolTimeUpdate() {
    constexpr float pause = 5;
    // The clock advances only while requests are blocked, and goes back to 0 when the pause ends.
    if (battleFieldPartyData.isReady)
        return;
    camBtnCoolTime += FrameTime();
    if (camBtnCoolTime < pause)
        return;
    camBtnCoolTime = 0;
    battleFieldPartyData.isReady = true;
}

// The end

void UIBattleFieldIngame::ResultUserWin(std::string name) {
    // In party mode the winner's name is compared with the party's name, so the win shows for a
    // member whoever of them survived.
    const std::string& own =
        IsBattleFieldPartyMode() ? battleFieldPartyData.partyName : GET_CURRENT_AVATAR().mAvatarName;
    if (resultUI && name == own)
        resultUI->ActiveWinUI();
}

void UIBattleFieldIngame::ResultUserDead(int32_t rank) {
    if (resultUI)
        resultUI->ActiveLostUI(rank);
}

void UIBattleFieldIngame::OnClickExit() {
    // Only the wording of the question depends on this; confirming leads to the same Leave in both
    // cases.
    const bool leavesFriends = GetBattleFieldState() > E_BATTLE_FIELD_STATE{4} && IsBattleFieldPartyMode();
    if (const Ref<UIController> screens = UIController::Instance())
        screens->OpenCommonPopup(11834, leavesFriends ? 12557_text : 12434_text, Colours::White,
                                 {this, &UIBattleFieldIngame::ConfirmExit}, {screens.Get(), &UIController::ClearPopup});
}

void UIBattleFieldIngame::ConfirmExit() {
    UIController::ClosePopup();
    Leave();
}

void UIBattleFieldIngame::Leave() {
    G_WORLD_INFO& world = Global().mG_WORLD_INFO;
    // Both indexes are cleared before the move is requested, so this battle's circle is not
    // carried beyond it.
    world.mBattleRoyalBarrierIndex = world.mBattleRoyalBarrierNextIndex = 0;
    Network().T_ZONE_1(ZoneMove::FromBattleField, GetHomeTownZoneNumber(), 0);
}
