/*
 * Shows the state of a running battle and follows it by messages. SetType picks the level group or
 * the group shared by dragon and siege battles, and ActivateUI empties scores, ranking, result and
 * gauge. The messages carry times and indexes, while the level scores and the dragon battle's
 * holder and winner are read from the shared G_WORLD_INFO record, so that record must be up to
 * date before a message goes out. Hiding removes the listeners and destroys the object.
 */
#include "ui/hud/UICombat.h"

#include "actors/world/E_COMBAT_TYPE.h"
#include "core/BroadCastMessenger.h"
#include "core/Notices.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Contents.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/device/Settings.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/ProgressBar.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextLayout.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CastleSiege.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/Times.h"
#include "rules/TribeZones.h"
#include "rules/TribesAndMaps.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "world/InGameManager.h"

using namespace UtilitySetting;

DESCRIBE(UICombat, UIObj, Grp_LevelCombat, Grp_DragonCombat, Grp_Result, Grp_Socre, Dragon_Gauge, Gauage,
         Dragon_OccupyLabel, LB_GuageText, LB_Dragon_RemainTime, LB_Level_Tribe, LB_Level_Score, LB_Level_RemainTime,
         OBJ_VagabondScore, Img_TribeWinText, Img_TribeFlag, Img_TribeIcon, LB_Result_Desc, Grp_RankInfo, RankInfoObj,
         LB_Rank_NickName, LB_Rank_Info, IMG_Mark_Bg, IMG_Mark, Lb_myRank, Spr_LevelCombatBg);

namespace {

constexpr int32_t Vagabonds = 4; // a tribe

/// One of a list that the template may have made shorter.
template <class T> Ref<T> At(const Array<Ref<T>>& list, int32_t place) {
    // Only the upper end is tested, so place must be 0 or more.
    return place < list.Length() ? list[place] : nullptr;
}

std::string Points(int32_t points) {
    return VDStringTable::Get(10521, points);
}

std::string Bracketed(const std::string& name) {
    // An empty name yields no brackets, so a winner without a guild does not leave an empty pair
    // in the notice.
    return name.empty() ? "" : "<" + engine::AsWritten(name) + ">";
}

/// Normal servers keep from the tribes who a vagabond is.
bool IsNameless(int32_t tribe) {
    return CanViewVegabond(tribe) && !Contents().OnExtensionServer();
}

// Tribes count from 1 and the colours from 0, so tribe 2 takes Colours[1]. The colour code goes
// only before a guild name; without a guild the tribe's own name stands there and the code is
// dropped. A tribe outside 1 to 4 gets no code.
std::string Holder(const G_WORLD_INFO& world) {
    constexpr const char* Colours[] = {TRIBE_HEX_COLOR_J, TRIBE_HEX_COLOR_S, TRIBE_HEX_COLOR_M, TRIBE_HEX_COLOR_V};
    const int32_t tribe = world.mTribeOccupationBattleOccupatioTribe;
    const std::string& guild = world.mTribeOccupationBattleOccupatioGuildName;
    const std::string colour = tribe >= 1 && tribe <= Vagabonds ? engine::Format("[{0}]", Colours[tribe - 1]) : "";
    const std::string side =
        guild.empty() ? GetTribeName(tribe, true) : colour + ("[" + engine::AsWritten(guild) + "]");
    return side + " " + engine::AsWritten(world.mTribeOccupationBattleOccupatioAvatarName);
}

} // namespace

void UICombat::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    MakeRoomForVagabonds();
    UIObj::Initialize(depth);
}

void UICombat::MakeRoomForVagabonds() {
    constexpr int32_t VagabondsOpen = 404, FirstOpenTo = 80, LastOpenTo = 85; // battles of the low levels
    if (!OBJ_VagabondScore)
        return;
    const int32_t zone = Global().mZONE_NUMBER;
    // An extension server shows the vagabonds' score in every zone. Elsewhere content 404 must be
    // active and the zone must lie outside 80 to 85: zones 79 and 86 qualify, 80 and 85 do not.
    const bool shown = Contents().OnExtensionServer() || (Contents().GET_CONTENTS_ACTIVE_DATA(VagabondsOpen) &&
                                                          (zone < FirstOpenTo || zone > LastOpenTo));
    OBJ_VagabondScore->SetActive(shown);
    if (!Spr_LevelCombatBg)
        return;
    SceneObject& ground = Spr_LevelCombatBg->Object();
    // Height and y change together, 310 with -156.24 and 260 with -127.41, while width, x and z
    // stay as they are.
    Spr_LevelCombatBg->SetSize(Spr_LevelCombatBg->Width(), shown ? 310 : 260);
    ground.SetPosition({ground.Position().x, shown ? -156.24f : -127.41f, ground.Position().z});
}

void UICombat::SetType(int32_t type) {
    const auto kind = E_COMBAT_TYPE(type);
    const bool level = kind == E_COMBAT_TYPE::LEVEL_COMBAT, siege = kind == E_COMBAT_TYPE::SIEGE_COMBAT;
    if (!level && !siege && kind != E_COMBAT_TYPE::DRAGON_COMBAT)
        return;
    SET_ACTIVE_GAMEOBJECT(!level, Grp_DragonCombat);
    SET_ACTIVE_GAMEOBJECT(level, Grp_LevelCombat);
    // Starts the ranking with three fresh entries. The leading :: is needed because the member of
    // the same name hides the type inside the class.
    if (level)
        LevelCombatRankInfo = Array<::LevelCombatRankInfo>(3);
    else
        SET_LABEL_FIXCOLOR(LB_GuageText, VDStringTable::Get(10347, Dragon_MaxTime));
    if (siege)
        SET_ACTIVE_GAMEOBJECT(false, LB_Dragon_RemainTime);
}

void UICombat::ActivateUI() {
    constexpr int32_t LongestBattle = 6000;
    UIObj::ActivateUI();
    SET_ACTIVE_GAMEOBJECT(false, Grp_Result);
    EmptyScores();
    EmptyRanking();
    // Puts 6000 seconds, or 100 minutes, on the clock until the first time message replaces it.
    OnServer_LevelCombat_RemainTime(LongestBattle);
    SET_ACTIVE_GAMEOBJECT(false, Dragon_Gauge);
    SET_ACTIVE_GAMEOBJECT(false, LB_Dragon_RemainTime);
}

void UICombat::Shown() {
    using Id = BCMsgID;
    // Every listener is registered under this object, which lets Hidden drop them all with a
    // single call.
    const auto listen = [this](auto event, auto operation) { BroadCastMessenger::AddListener(event, this, operation); };
    listen(Id::SERVER_R_LEVEL_COMBAT_END_TIME_SECOND, &UICombat::OnServer_LevelCombat_RemainTime);
    listen(Id::SERVER_R_LEVEL_COMBAT_POINT, &UICombat::OnServer_LevelCombat_Refresh_Score);
    listen(Id::SERVER_R_LEVEL_COMBAT_END, &UICombat::OnServer_LevelCombat_End);
    listen(Id::SERVER_R_DRAGON_COMBAT_END_TIME_SECOND, &UICombat::OnServer_DragonCombat_RemainTime);
    listen(Id::SERVER_R_DRAGON_COMBAT_OCCUPATION_START, &UICombat::OnServer_DragonCombat_Occupation_Start);
    listen(Id::SERVER_R_DRAGON_COMBAT_OCCUPATION_PROGRESS, &UICombat::OnServer_DragonCombat_Occupation_RemainTime);
    listen(Id::SERVER_R_DRAGON_COMBAT_OCCUPATION_FAIL, &UICombat::OnServer_DragonCombat_Occupation_Fail);
    listen(Id::SERVER_R_DRAGON_COMBAT_OCCUPATION_SUCESS, &UICombat::OnServer_DragonCombat_Occupation_Sucess);
    listen(Id::SERVER_R_DRAGON_COMBAT_TIMEOUT_END, &UICombat::OnServer_DragonCombat_Occupation_Fail_GameOver);
    listen(Id::SERVER_R_SIEGE_CAPTURE_TIME, &UICombat::OnServer_R_Siege_Occupation_RemainTime);
    listen(Id::SERVER_R_SIEGE_CAPTURE_STATE, &UICombat::OnServer_R_Siege_Occuption_State_Change);
}

void UICombat::Hidden() {
    // The listeners go first, so that no message reaches the object once it is destroyed. The
    // UIController, where there is one, must let go of it before that too.
    BroadCastMessenger::RemoveListeners(this);
    if (const Ref<UIController> screens = UIController::Instance())
        screens->RemoveCurrentSceneUIPrefabs(this);
    Destroy(Object());
}

void UICombat::ShowTime(const Ref<Label>& label, int32_t seconds) {
    SET_LABEL_FIXCOLOR(label, UtilitySetting::Get_ClockString(seconds));
    SET_ACTIVE_GAMEOBJECT(true, label);
}

// The battle of a level

void UICombat::EmptyScores() {
    constexpr int32_t Names[] = {100053_text, 100055_text, 100057_text, 12192_text};
    for (int i = 0; i < int(std::size(Names)); ++i)
        SET_LABEL_FIXCOLOR(At(LB_Level_Tribe, i), VDStringTable::Get(Names[i]));
    for (const Ref<Label>& score : LB_Level_Score)
        SET_LABEL_FIXCOLOR(score, "0");
    SET_ACTIVE_GAMEOBJECT(true, Grp_Socre);
}

void UICombat::OnServer_LevelCombat_RemainTime(int32_t seconds) {
    ShowTime(LB_Level_RemainTime, seconds);
}

void UICombat::OnServer_LevelCombat_Refresh_Score(int32_t combatIndex) {
    const Array<int32_t>& points = Global().mG_WORLD_INFO.mTribeLevelBattlePoint;
    // The index comes with the message and picks the row; the columns are tribes. The loop stops
    // at the shorter of labels and columns, so three labels with four columns draw the first
    // three.
    if (combatIndex < 0 || combatIndex >= points.Length(0))
        return;
    for (int i = 0; i < std::min(LB_Level_Score.Length(), points.Length(1)); ++i)
        SET_LABEL_FIXCOLOR(LB_Level_Score[i], engine::Format("{0:n0}", points(combatIndex, i)));
}

void UICombat::OnServer_LevelCombat_End(int32_t, int32_t winTeamIndex) {
    SET_ACTIVE_GAMEOBJECT(true, Grp_Result);
    if (Img_TribeWinText)
        Img_TribeWinText->SetAtlas(Data().GetTextAtlas());
    SET_SPRITE(Img_TribeIcon, Get_TribeSpriteName(winTeamIndex));
    SET_SPRITE(Img_TribeFlag, Get_TribeFlagSpriteName(winTeamIndex));
    SET_LABEL_FIXCOLOR(LB_Result_Desc, VDStringTable::Get(10522, GetTribeName(winTeamIndex, false)));
}

// Hides the rows only: the entries in LevelCombatRankInfo stay, and the next Set_LevelCombat_Rank
// reads them again.
void UICombat::EmptyRanking() {
    for (int i = 0; i < RankInfoObj.Length(); ++i)
        HideRank(i);
    SET_LABEL_FIXCOLOR(Lb_myRank, Points(0));
    SET_ACTIVE_GAMEOBJECT(true, Grp_RankInfo);
}

void UICombat::Set_LevelCombat_Rank(int32_t myPoint) {
    // A row needs both a name and points. Places do not move up: if entry 0 is blank and entry 1
    // is filled, row 0 is hidden and row 1 shows.
    for (int i = 0; i < LevelCombatRankInfo.Length(); ++i)
        if (LevelCombatRankInfo[i].NickName.empty() || LevelCombatRankInfo[i].Point == 0)
            HideRank(i);
        else
            ShowRank(i);
    SET_LABEL_FIXCOLOR(Lb_myRank, Points(myPoint));
}

void UICombat::HideRank(int32_t place) {
    SET_ACTIVE_GAMEOBJECT(false, At(RankInfoObj, place));
}

void UICombat::ShowRank(int32_t place) {
    const ::LevelCombatRankInfo& fighter = LevelCombatRankInfo[place];
    const int32_t tribe = fighter.GetTribe_Look();
    const bool nameless = IsNameless(tribe);
    const std::string guild = fighter.GuildName.empty() ? "" : "[" + engine::AsWritten(fighter.GuildName) + "]";
    SET_ACTIVE_GAMEOBJECT(true, At(RankInfoObj, place));
    // A nameless fighter loses the guild along with the name, since it would narrow down who he
    // is; his points and tribe signs are still shown.
    SET_LABEL_FIXCOLOR(At(LB_Rank_NickName, place),
                       nameless ? VDStringTable::Get(12192) : engine::AsWritten(fighter.NickName) + guild);
    SET_LABEL_FIXCOLOR(At(LB_Rank_Info, place), Points(fighter.Point));
    SET_SPRITE(At(IMG_Mark_Bg, place), Get_TribeAmblemSpriteName(tribe));
    SET_SPRITE(At(IMG_Mark, place), Get_TribeSpriteName(tribe));
}

// The battle for the dragon's stone

void UICombat::OnServer_DragonCombat_RemainTime(int32_t seconds) {
    ShowTime(LB_Dragon_RemainTime, seconds);
}

void UICombat::OnServer_DragonCombat_Occupation_Start() {
    const G_WORLD_INFO& world = Global().mG_WORLD_INFO;
    const int32_t tribe = world.mTribeOccupationBattleOccupatioTribe;
    SET_ACTIVE_GAMEOBJECT(true, Dragon_Gauge);
    if (!Dragon_OccupyLabel)
        return;
    Dragon_OccupyLabel->SetText(
        IsNameless(tribe) ? engine::Format("[{0}][{1}]", TRIBE_HEX_COLOR_V, VDStringTable::Get(12192)) : Holder(world));
}

// The bar takes a share of Dragon_MaxTime, which must not be 0: with 180, 45 seconds give 0.25 and
// 180 seconds a full bar.
void UICombat::ShowGauge(float seconds) {
    if (Gauage)
        Gauage->SetValue(seconds / Dragon_MaxTime);
    SET_LABEL_FIXCOLOR(LB_GuageText, VDStringTable::Get(10347, seconds));
}

void UICombat::OnServer_DragonCombat_Occupation_RemainTime(int32_t seconds) {
    // Turned on here too, so the gauge appears even if no start message came first.
    SET_ACTIVE_GAMEOBJECT(true, Dragon_Gauge);
    ShowGauge(float(seconds));
}

// Ends one attempt, not the battle: the group and its clock stay, while the bar is refilled and
// the holder's line cleared for the next attempt.
void UICombat::OnServer_DragonCombat_Occupation_Fail() {
    SET_ACTIVE_GAMEOBJECT(false, Dragon_Gauge);
    ShowGauge(Dragon_MaxTime);
    SET_LABEL_FIXCOLOR(Dragon_OccupyLabel, "");
}

void UICombat::OnServer_DragonCombat_Occupation_Sucess() {
    constexpr int32_t Winner = 80_notice, SomeVagabond = 79_notice;
    constexpr int32_t Tribes[] = {10523_text, 10524_text, 10525_text, 12192_text};
    // The winner comes from the win fields, not from the occupation fields that Holder reads.
    // Tribe 4 gets a notice without names, except on an extension server, where it is announced
    // like the others. Tribe 3 takes Tribes[2].
    const G_WORLD_INFO& world = Global().mG_WORLD_INFO;
    const int32_t tribe = world.mTribeOccupationBattleWinTribe;
    if (tribe == Vagabonds && !Contents().OnExtensionServer())
        Global().SHOW_BROADCAST_MESSAGE_POPUP(SomeVagabond);
    else
        Global().SHOW_BROADCAST_MESSAGE_POPUP(
            Winner, tribe >= 1 && tribe <= Vagabonds ? VDStringTable::Get(Tribes[tribe - 1]) : "",
            Bracketed(world.mTribeOccupationBattleWinGuildName), Bracketed(world.mTribeOccupationBattleWinAvatarName));
    EndDragonCombat();
}

void UICombat::OnServer_DragonCombat_Occupation_Fail_GameOver() {
    EndDragonCombat();
}

// Hides the dragon parts but not the whole object, which goes on listening until it is hidden
// itself. The play screen then gets its button for automatic combat back.
void UICombat::EndDragonCombat() {
    SET_ACTIVE_GAMEOBJECT(false, Dragon_Gauge);
    SET_ACTIVE_GAMEOBJECT(false, LB_Dragon_RemainTime);
    SET_ACTIVE_GAMEOBJECT(false, Grp_DragonCombat);
    const Ref<UIInGame> screen = UIInGame::Instance();
    const Ref<InGameManager> play = InGameManager::Instance();
    if (!screen)
        return;
    screen->ActiveAutoButton(true);
    // The button is pressed for the player only when automatic combat is off and the saved setting
    // is 1, so a fight already on automatic is not touched.
    if (play && !play->mAUTO_COMBAT_STATE && engine::Settings().Int("IsAutoState") == 1)
        screen->OnClickAutoCombat();
}

// The siege of a castle: the gauge is for those who attack

void UICombat::OnServer_R_Siege_Occupation_RemainTime(int32_t seconds) {
    SET_ACTIVE_GAMEOBJECT(Check_SiegeAttackRelatedGuild(), Dragon_Gauge);
    // The value is kept current even for those from whom the gauge is hidden.
    ShowGauge(float(seconds));
}

void UICombat::OnServer_R_Siege_Occuption_State_Change(int32_t state) {
    // State 0 hides the gauge from everybody; any other state shows it to the attacking side only.
    SET_ACTIVE_GAMEOBJECT(state != 0 && Check_SiegeAttackRelatedGuild(), Dragon_Gauge);
}
