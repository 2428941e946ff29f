/*
 * Switches the play screen's status icons, time lines and entrances by what the world record, the
 * contents and the own character say. Check goes through battles, buffs, raids, wars and the siege
 * in one pass and lays out the row at its end. The premium dungeon and super improve icons have
 * entry points of their own and share ResetIconPosition, because the place of one depends on the
 * other. What was shown before is read back from the objects themselves, while the memory of the
 * last notice lies in the global object.
 */
#include "ui/hud/UIInGame/StatusIcons.h"

#include "assets/AssetLoad.h"
#include "core/BroadCastMessenger.h"
#include "core/Notices.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Clock.h"
#include "engine/scene/Description.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/BattleFields.h"
#include "rules/CastleSiege.h"
#include "rules/CurrentCharacter.h"
#include "rules/Parties.h"
#include "rules/RaidZones.h"
#include "rules/Sides.h"
#include "rules/Times.h"
#include "rules/TribeZones.h"
#include "rules/TribesAndMaps.h"
#include "ui/framework/Money.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame/IconLayout.h"

using namespace UtilitySetting;
using engine::DateTime;
using engine::Format;
using engine::TimeSpan;

namespace {

constexpr int32_t HighRaid = 2, SixthRaid = 3; // steps
constexpr int32_t Announced = 1, Open = 2;     // states of a raid

const G_WORLD_INFO& World() {
    return Global().mG_WORLD_INFO;
}

// An empty reference counts as hidden, so callers can compare the wished state with the present
// one without a test of their own.
bool IsShown(const Ref<SceneObject>& object) {
    return object && object->Active();
}

/// The look of a raid's icon comes from the row of the contents that belongs to it.
void Dress(const Ref<SceneObject>& icon, const char* picture, int32_t row) {
    if (!icon)
        return;
    // One row serves both children: mScales lays out the picture and mOptions the part named
    // sp_bg.
    const CONTENTS_DATA& layout = Contents().GET_CONTENTS_DATA(row);
    const Ref<SceneObject> front = icon->Child("sp_guideButton");
    SET_SPRITE(front ? front->Get<Sprite>() : nullptr, Data().GetTextAtlas(), picture);
    LayOut(front, layout.mScales);
    LayOut(icon->Child("sp_bg"), layout.mOptions);
}

/// Whoever leaves such a place gives up his part in it, with what he has paid for it, and no sign asks him.
bool IsInContest() {
    using enum E_ZONT_TYPE;
    constexpr std::array contests{Raid, Forces_War, Siege_Warfare, Battle_Field};
    return std::ranges::count(contests, Global().mZONE_DATA.mZoneType) > 0;
}

bool OffersLevelBattle() {
    return IsLevelBattleOpen() && FightsInLevelBattles();
}

bool OffersSiege() {
    // A refusal of 0 means that the castle lets the character in, and one such castle is enough.
    // They are asked only in the entry state.
    constexpr std::array castles{FirstCastle, FirstCastle + 1, FirstCastle + 2};
    return Get_SiegeWarState() == SiegeEntry &&
           std::ranges::any_of(castles, [](int32_t castle) { return GetCastleRefusal(castle, true) == 0; });
}

/// How a raid of all tribes stands for the own character: closed where it doesn't admit his level.
int32_t SharedRaid(int32_t step) {
    // The entrance is looked up with tribe 1 whoever plays, since the raid is shared. The 0 for an
    // unsuitable level is neither Announced nor Open, so callers see no raid.
    const int32_t entrance = GetZoneIndexDungeonEnterRaid(1, step);
    return SuitsRaid(GET_CURRENT_AVATAR().mLevel, entrance) ? World().mDungeonRaidState(0, 0, step) : 0;
}

std::string TimeUntilSiegeEnds() {
    constexpr double ends = 23 * 3600;
    const TimeSpan left = engine::Today() + TimeSpan::Seconds(ends) - engine::LocalNow();
    // The siege ends at 23:00 local time. At 21:30 the text gets 90 minutes, at 22:59:30 it gets
    // 30 seconds, and after the end the negative rest is held at 0.
    if (left > TimeSpan::Seconds(60))
        return VDStringTable::Get(10346, int32_t(left.TotalMinutes()));
    return VDStringTable::Get(10721, std::max(int32_t(left.TotalSeconds()), 0));
}

} // namespace

DESCRIBE_RECORD(StatusIcons, row, LevelCombatIcon, ObjRaidIcon, objSiege, DragonCombatBuffIcon, CombatBuffToolTip,
                EtcBuffCountLbl, Obj_PremiumDungeon, Obj_SuperImprove, Obj_StoneWarDamage, Lb_StoneWarDamage,
                Lb_StoneWarRemainTime, Lb_StoneWarOccupy);

// The icons of level battle and siege are switched on each call, while those of raids and
// entrances are touched only where mayLeave holds.
void StatusIcons::Check(const Ref<SceneObject>& screen) {
    const bool mayLeave = !IsInContest();
    SET_ACTIVE_GAMEOBJECT(mayLeave && OffersLevelBattle(), LevelCombatIcon);
    CheckBuffs();
    if (mayLeave) {
        CheckRaid();
        ShowEntrance(SharedRaid(SixthRaid) == Open, Obj_6thRaid, "UI_6th_Raid_Entrance", screen);
        if (IsOpenBattleField())
            ShowEntrance(IsActiveBattleFieldEntorButton() && EntryBattleFieldMinLevel(), Obj_BattleField,
                         "UI_Battle_Zone_Entrance", screen);
    }
    CheckStoneWars();
    SET_ACTIVE_GAMEOBJECT(mayLeave && OffersSiege(), objSiege);
    // This comes last, since the steps above can add icons to the row and switch them.
    if (row)
        row->Layout();
}

void StatusIcons::CheckBuffs() {
    if (IsBattleFieldZone())
        return;
    const int32_t count = HasEtcBuffCount();
    SET_ACTIVE_GAMEOBJECT(count > 0, DragonCombatBuffIcon);
    SET_LABEL_FIXCOLOR(EtcBuffCountLbl, std::to_string(count));
    // The tooltip is only closed here and never opened; without this it could stay open beside an
    // icon that is gone.
    if (count < 1)
        SET_ACTIVE_GAMEOBJECT(false, CombatBuffToolTip);
}

// The high raid goes before the gap raid, as both use one icon: announced, it hides the icon, and
// open, it takes the icon over. Only in its other states does IsGapRaidEnterIcon decide.
void StatusIcons::CheckRaid() {
    const int32_t high = SharedRaid(HighRaid);
    if (high == Announced)
        return SET_ACTIVE_GAMEOBJECT(false, ObjRaidIcon);
    if (high == Open)
        return ShowHighRaid();
    const bool open = IsGapRaidEnterIcon();
    // Only a change between hidden and shown gets past here, which spares dressing the icon again
    // on every check.
    if (open == IsShown(ObjRaidIcon))
        return;
    const int32_t entrance = open ? GetZoneIndexRaidEnterDungeonIcon() : 0, tribe = GetMyTribe();
    if (entrance == GetZoneIndexDungeonEnterRaid(tribe, 0))
        Dress(ObjRaidIcon, "UI_ICON_RAID", 507);
    if (entrance == GetZoneIndexDungeonEnterRaid(tribe, 1))
        Dress(ObjRaidIcon, "UI_ICON_RAID_Lv12", 508);
    SET_ACTIVE_GAMEOBJECT(open, ObjRaidIcon);
}

void StatusIcons::ShowHighRaid() {
    Dress(ObjRaidIcon, "UI_ICON_RAID_Lv23", 509);
    SET_ACTIVE_GAMEOBJECT(true, ObjRaidIcon);
    // Sent on every check while the high raid is open, as CheckRaid doesn't compare with the icon
    // first, so listeners keep getting a fresh count.
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_HIGH_RAID_PLAYER_COUNT, HighRaid, HowFullIsHighRaid());
}

void StatusIcons::ShowEntrance(bool on, Ref<SceneObject>& icon, const std::string& name,
                               const Ref<SceneObject>& screen) {
    // The assignment inside the condition makes the icon once, at the first opening; if loading
    // gives nothing, the next check tries again. Without a row the icon goes to the screen, which
    // must then not be empty.
    if (on && !icon && (icon = AssetLoad::CreateUIPrefabLoad(name)))
        icon->Attach(row ? row->Object() : *screen);
    SET_ACTIVE_GAMEOBJECT(on, icon);
}

void StatusIcons::CheckStoneWars() {
    constexpr int32_t MonsterStones = 13, TribeStones = 14, HighestWithoutWar = 112;
    const G_WORLD_INFO& world = World();
    // The two wars count as running in different states: 1 for the monsters' war, which also needs
    // a stone war zone, and 2 for the tribes' war, which shows in any zone.
    const bool monsters =
        world.mMonsterStoneWarState == 1 && Contents().GET_CONTENTS_ACTIVE_DATA(MonsterStones) && IsStoneWarZone();
    const bool tribes = world.mTribeStoneWarState == 2 && Contents().GET_CONTENTS_ACTIVE_DATA(TribeStones);
    const bool siege = Check_SiegeZone() && Get_SiegeWarState() == SiegeWar;

    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    // Level 113 is the lowest that takes part. Off the extension server, a character whose
    // mTribe[1] is 1 gets no damage line.
    const bool fights = own.mLevel > HighestWithoutWar && (monsters || tribes) &&
                        (Contents().OnExtensionServer() || own.mTribe[1] != 1);
    SET_ACTIVE_GAMEOBJECT(fights, Obj_StoneWarDamage);
    if (fights)
        ShowAmount(Lb_StoneWarDamage, GetWarDamagePoint());

    SET_ACTIVE_GAMEOBJECT(monsters || tribes || siege, Lb_StoneWarRemainTime);
    // Three events share one time line: the siege goes first, then the monsters' war, then the
    // tribes' war.
    if (siege)
        SET_LABEL_FIXCOLOR(Lb_StoneWarRemainTime, TimeUntilSiegeEnds());
    else if (monsters || tribes)
        SET_LABEL_FIXCOLOR(Lb_StoneWarRemainTime,
                           Get_ClockString(monsters ? world.mMonsterStoneWarTime_1 : world.mTribeStoneWarTime_2));

    const bool held = monsters && world.mMonsterStone != 0;
    SET_ACTIVE_GAMEOBJECT(held, Lb_StoneWarOccupy);
    // The time is split by 60: a value of 125 is shown as 2 and 5.
    if (held)
        SET_LABEL_FIXCOLOR(Lb_StoneWarOccupy,
                           VDStringTable::Get(10722, GetTransferMonsterStoneZoneName(world.mMonsterStone, true),
                                              world.mMonsterStoneWarTime_2 / 60, world.mMonsterStoneWarTime_2 % 60));
}

void StatusIcons::CheckPremium() {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    // Either store of time is enough, the counter or the date, but a battle field hides the icon
    // whatever is left.
    const bool runs = !IsBattleFieldZone() &&
                      (own.mPremiumDungeonTime > 0 || SetRemainTime(own.mPremiumDungeonDate) >= TimeSpan::Seconds(1));
    if (runs == IsShown(Obj_PremiumDungeon))
        return;
    SET_ACTIVE_GAMEOBJECT(runs, Obj_PremiumDungeon);
    // The super improve icon moves with this one, so it is placed again after the switch and only
    // when something changed.
    ResetIconPosition();
}

void StatusIcons::CheckSuperImprove() {
    constexpr int32_t Notice = 81_notice;
    S01_GLOBAL_OBJECT& global = Global();
    const int32_t left = global.mSuperImproveEventTime;
    const bool runs = left > 1 && !IsBattleFieldZone();
    SET_ACTIVE_GAMEOBJECT(runs, Obj_SuperImprove);
    // The end of the event clears the flag, so the next event is announced at its first check. A
    // battle field alone doesn't clear it.
    if (left <= 1)
        global.bSuperImprovePopup = false;
    if (!runs)
        return;
    ResetIconPosition();
    // After a notice at 40, a check at 30 is due, since 30 is a multiple of 10 and 40 - 30 = 10 is
    // at least 4. A second check at 30 has a difference of 0 and stays quiet.
    const bool isDue = left % 10 == 0 && global.mSuperImprovePopupTime - left >= 4;
    // The flag is set in any case and its old value decides: the first check of an event goes on
    // even when no notice is due.
    if (std::exchange(global.bSuperImprovePopup, true) && !isDue)
        return;
    global.SHOW_BROADCAST_MESSAGE_POPUP(Notice);
    global.mSuperImprovePopupTime = left;
}

void StatusIcons::ResetIconPosition() {
    constexpr Vec3 First{390, -43.5f, 0}, Second{442, -43.5f, 0};
    // Alone, the icon takes the first place; beside the premium dungeon it stands 52 further along
    // x.
    if (IsShown(Obj_SuperImprove))
        Obj_SuperImprove->SetPosition(IsShown(Obj_PremiumDungeon) ? Second : First);
}
