/*
 * Shows the whole zone as a still picture and moves markers over it. The own character is placed
 * each frame, the portals when Initialize runs, and party members when a message brings their
 * position. Places are worked out by map, which setPoint fits to the zone's size before it sets a
 * marker. ActivateUI turns the zone's side to the front and hides the party markers, while Shown
 * subscribes to the messages and catches up with a battle field under way. The click handlers
 * switch to the world map and back, and show the title bar only with the world map.
 */
#include "ui/hud/maps/UIMap.h"

#include "actors/player/OwnCharacter.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/BarrierManager.h"
#include "core/BroadCastMessenger.h"
#include "core/E_BATTLE_FIELD_STATE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/PORTAL_DATA.h"
#include "data/ZONE_DATA.h"
#include "engine/scene/Description.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Sprite.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_PARTY_INFO.h"
#include "rules/BattleFields.h"
#include "rules/CurrentCharacter.h"
#include "rules/Sides.h"
#include "rules/TribesAndMaps.h"
#include "ui/contents/battlefield/UIBattleFieldIngame.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/maps/WorldMapPortal.h"
#include "ui/menu/hub/UIMainMenu.h"
#include "ui/menu/hub/UITopMenu.h"
#include "world/InGameManager.h"
#include "world/camera/S12_CAMERA_OBJECT.h"
#include "world/services/CastleGround.h"

using namespace UtilitySetting;

DESCRIBE(UIMap, UIObj, MapNameLabel, MiniMapObj, MiniMapTexture, PointSpr, LookAtPoint, partyMemberPointSpr,
         WorldMapInfo, nowBarrierTexture, nextBarrierTexture, bgBarrierObject, WorldMapButton, OnClickActiveWorldMap,
         OnClickBackBtn, OnClickCloseButton);

namespace {

/// The battle field's own screen; missing elsewhere.
Ref<UIBattleFieldIngame> BattleFieldScreen() {
    const Ref<UIInGame> screen = UIInGame::Instance();
    return screen ? screen->UIBattleFieldInGameUI : nullptr;
}

// Does nothing while the main menu or its top part is missing.
void ShowTitleBar(bool on) {
    const Ref<UIMainMenu> menu = UIController::Find<UIMainMenu>("MainMenu");
    if (menu && menu->TopMenuUI())
        menu->TopMenuUI()->setactivate(on);
}

} // namespace

void UIMap::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    initialize();
    UIObj::Initialize(depth);
}

void UIMap::initialize() {
    if (MiniMapTexture)
        MiniMapTexture->SetTexture(Global().mZONE_DATA.GetMapTexture());
    // UIInGameMiniMap::Initialize reads its terrain size from this field, so it finds the new
    // zone's size only if this has run before it.
    if (const Ref<InGameManager> play = InGameManager::Instance())
        play->CurrZoneTerrainSize = Global().mZONE_DATA.mTerrainSize;
    SET_LABEL_FIXCOLOR(MapNameLabel, FindMapName(Global().mZONE_NUMBER));
    setPoint();
    if (WorldMapInfo)
        WorldMapInfo->Initialize();
}

void UIMap::ActivateUI() {
    // Comes before the base class activates this map, as closing the menus afterwards could close
    // it again.
    if (const Ref<UIInGame> screen = UIInGame::Instance())
        screen->CloseAllMinimapMenu();
    UIObj::ActivateUI();
    // Hides all party markers, so the battle field party has to be placed after it. Members of an
    // ordinary party show again with their next position message.
    reset();
    resetPos();
    ShowBattleFieldParty();
}

void UIMap::Shown() {
    using Id = BCMsgID;
    BroadCastMessenger::AddListener(Id::UI_MAP_PARTY_POSITION, this, &UIMap::OnServer_PartyMemberInfo);
    BroadCastMessenger::AddListener(Id::UI_MAP_NOW_BARRIER_UPDATE, this, &UIMap::UpdateNowBarrierSize);
    BroadCastMessenger::AddListener(Id::UI_MAP_NEXT_BARRIER_UPDATE, this, &UIMap::UpdateNextBarrierSize);
    BroadCastMessenger::AddListener(Id::SERVER_R_BATTLE_ROYLE_MEMPER_POS, this,
                                    &UIMap::OnServer_BattleFieldModePartyMemberInfo);
    // Barrier and party messages are not received while the map is hidden, so the present state is
    // read once here.
    if (IsBattleFieldZone())
        ShowBattleField();
    // Outside battle fields the button always shows; inside one it is gone while the state is
    // START.
    SET_ACTIVE_GAMEOBJECT(!IsBattleFieldZone() || GetBattleFieldState() != E_BATTLE_FIELD_STATE::START, WorldMapButton);
}

void UIMap::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIMap::reset() {
    SET_ACTIVE_GAMEOBJECT(true, MiniMapObj);
    if (WorldMapInfo)
        WorldMapInfo->Reset();
    for (int i = 0; i < partyMemberPointSpr.Length(); ++i)
        ShowMember(i, false);
}

// The own character and the ways out

void UIMap::setPoint() {
    // Has to precede UpdateMyPos and the portal loop, which both place markers by this scale.
    map.Fit(MiniMapTexture, Global().mZONE_DATA.mTerrainSize);
    for (const Ref<Sprite>& point : PointSpr)
        SET_ACTIVE_GAMEOBJECT(false, point);
    // Cleared before the early returns, so resetPos never refreshes portals of an earlier zone.
    portalPos.clear();
    if (PointSpr.Length() == 0)
        return;
    UpdateMyPos();
    SET_ACTIVE_GAMEOBJECT(true, PointSpr[0]);
    const Ref<InGameManager> play = InGameManager::Instance();
    if (!play || !play->PORTAL)
        return;
    for (const PORTAL_DATA& portal : play->PORTAL) {
        // Slot 0 is the own character, so portals start at 1: with two portals stored, the next
        // one takes slot 3.
        const int slot = int(portalPos.size()) + 1;
        // A skipped portal uses up no slot, which keeps the markers free of gaps. The last test
        // drops portals that find no sprite left, so portalPos stays shorter than PointSpr and
        // resetPos can use i + 1 without a check.
        if (portal.mIndex <= 0 || PortalIcons::IsHidden(portal.mMinimapIcon) || slot >= PointSpr.Length())
            continue;
        portalPos.push_back(portal.mMinimapIcon);
        PointSpr[slot]->Object().SetPosition(map.Place({portal.mPos_X, 0, portal.mPos_Z}));
        PortalIcons::ShowLarge(*PointSpr[slot], portal.mMinimapIcon);
        SET_ACTIVE_GAMEOBJECT(true, PointSpr[slot]);
    }
}

void UIMap::resetPos() {
    for (int i = 0; i < int(portalPos.size()); ++i)
        PortalIcons::RefreshLarge(*PointSpr[i + 1], portalPos[i]);
}

// Runs each frame and once from setPoint, so that the marker stands in the right place before it
// is switched on.
void UIMap::UpdateMyPos() {
    const Ref<InGameManager> play = InGameManager::Instance();
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    if (!own || PointSpr.Length() == 0)
        return;
    // Without a camera the yaw counts as 0 and the two markers stand at 90 and 180 degrees.
    const float yaw = play->MainCamObj ? play->MainCamObj->Object().Angles().y : 0;
    const auto place = [&](const Ref<Sprite>& point, float angle) {
        if (!point)
            return;
        // The picture stays still here, so the place is used as it is, not negated as on the small
        // map.
        point->Object().SetPosition(map.Place(own->GetCoord1()));
        point->Object().SetAngles({0, 0, angle});
    };
    place(PointSpr[0], 90 - yaw);
    place(LookAtPoint, 180 - yaw);
}

// The party

void UIMap::ShowMember(int32_t index, bool on) {
    // Checks only the upper bound; callers pass indices from 0 up.
    if (index < partyMemberPointSpr.Length())
        SET_ACTIVE_GAMEOBJECT(on, partyMemberPointSpr[index]);
}

void UIMap::PlaceMember(int32_t index, const Vec3& pos) {
    // The lookups return -1 for a member they do not find, and this check lets their result be
    // passed on directly.
    if (index < 0 || index >= partyMemberPointSpr.Length() || !partyMemberPointSpr[index])
        return;
    partyMemberPointSpr[index]->Object().SetPosition(map.Place(pos));
    ShowMember(index, true);
}

// Finds the member's place in the party, -1 when the name is missing, and tidies the markers on
// the way: empty places and the own character are hidden, because the latter has its own marker.
// Markers of other members stay as they are. A search for the own name therefore gives -1.
int32_t UIMap::SetActivePos_Icon(const std::string& name) {
    const Array<std::string>& members = Global().mG_PARTY_INFO.mMemberName;
    int32_t found = -1;
    for (int i = 0; i < members.Length(); ++i)
        if (members[i].empty() || members[i] == GET_CURRENT_AVATAR().mAvatarName) {
            ShowMember(i, false);
        } else if (members[i] == name) {
            ShowMember(i, true);
            found = i;
        }
    return found;
}

void UIMap::OnServer_PartyMemberInfo(const std::string&, const std::string& memberName, const Vec3&, int32_t zoneNumber,
                                     const Vec3& pos) {
    constexpr int32_t ZoneDigits = 1000; // before them stands the channel
    const int32_t member = SetActivePos_Icon(memberName);
    if (member < 0)
        return;
    // The remainder drops the channel: 2037 is zone 37 on channel 2. Only the zone is compared, so
    // the channel makes no difference. The lookup has already switched the marker on, which is why
    // a member in another zone must be hidden again.
    if (zoneNumber % ZoneDigits == Global().mZONE_NUMBER)
        PlaceMember(member, pos);
    else
        ShowMember(member, false);
}

// Does for the battle field party what SetActivePos_Icon does for the ordinary one, but also hides
// members who are not alive. They cannot be found either, so a late position for one of them is
// dropped.
int32_t UIMap::SetActivePos_Icon_BattleFieldPartyMode(const std::string& name) {
    const Ref<UIBattleFieldIngame> screen = BattleFieldScreen();
    int32_t found = -1, place = 0;
    if (!screen)
        return found;
    for (const BattleFieldPartyData::MemberData& member : screen->battleFieldPartyData.listMemberData) {
        if (member.userName.empty() || member.userName == GET_CURRENT_AVATAR().mAvatarName ||
            member.userState != E_BATTLE_ROYAL_MEMBER_STATE::Live) {
            ShowMember(place, false);
        } else if (member.userName == name) {
            ShowMember(place, true);
            found = place;
        }
        // Counts hidden members too, since a marker belongs to a place in the list: with the own
        // character first and a dead member second, the third is found at 2.
        ++place;
    }
    return found;
}

void UIMap::OnServer_BattleFieldModePartyMemberInfo(const std::string& name, const Vec3& pos) {
    PlaceMember(SetActivePos_Icon_BattleFieldPartyMode(name), pos);
}

// The battle field

void UIMap::ShowBattleFieldParty() {
    const Ref<UIBattleFieldIngame> screen = BattleFieldScreen();
    if (!screen || !IsBattleFieldPartyMode())
        return;
    // Uses the positions kept in the party data, so the markers need not wait for the next
    // message.
    for (const BattleFieldPartyData::MemberData& member : screen->battleFieldPartyData.listMemberData)
        OnServer_BattleFieldModePartyMemberInfo(member.userName, member.userPos);
}

void UIMap::ShowBattleField() {
    if (!BattleFieldScreen())
        return;
    // The circles and members below are placed by this scale, so it is fitted first.
    map.Fit(MiniMapTexture, Global().mZONE_DATA.mTerrainSize);
    const BarrierManager& barrier = BarrierManager::Instance();
    if (const BARRIER_DATA& next = barrier.GetBarrierEndData(); next.mIndex != 0) {
        // The data holds a radius and the method takes a diameter, so 30 becomes 60. The current
        // barrier is passed with its object's scale, which is not doubled.
        UpdateNextBarrierSize(next.mPos, 2 * next.mRadius);
        if (const Ref<SceneObject> now = barrier.GetCurrentBarrierTransform())
            UpdateNowBarrierSize(now->WorldPosition(), now->Scale().x);
    }
    // Stands outside the check above, so the party shows even before there is a next circle.
    ShowBattleFieldParty();
}

void UIMap::UpdateNowBarrierSize(const Vec3& pos, float radius) {
    map.ShowCircle(nowBarrierTexture, pos, radius);
}

void UIMap::UpdateNextBarrierSize(const Vec3& pos, float radius) {
    if (map.ShowCircle(nextBarrierTexture, pos, radius))
        SET_ACTIVE_GAMEOBJECT(true, bgBarrierObject);
}

// The world map

namespace {

/// Why the character cannot travel, 0 when it can.
int32_t TravelRefusal() {
    // The first reason that applies is the one the player reads, so the order of the checks sets
    // their priority.
    const S01_GLOBAL_OBJECT& global = Global();
    if (IsHeldInPlace())
        return 100621_text;
    if (GET_CURRENT_AVATAR().mKillPlayerPoint[1] > 0)
        return 10813_text;
    // Both conditions must hold: a character in another type of zone may travel while the plain is
    // contested.
    if (global.mZONE_DATA.mZoneType == E_ZONT_TYPE::Gyu_Hwan_Noe_Og && IsDragonPlainContested())
        return 10814_text;
    if (global.mZONE_DATA.mZoneType == E_ZONT_TYPE::Raid)
        return 10815_text;
    return Check_InPrison() ? 12000_text : 0;
}

} // namespace

void UIMap::OnClickActiveWorldMap() {
    // A text number other than 0 counts as a refusal and leaves the zone's side as it is.
    if (const int32_t refusal = TravelRefusal())
        return Global().SHOW_MESSAGE_1(refusal);
    SET_ACTIVE_GAMEOBJECT(false, MiniMapObj);
    if (WorldMapInfo)
        WorldMapInfo->SetActive(true);
    ShowTitleBar(true);
}

void UIMap::OnClickBackBtn() {
    // Undoes the three steps of OnClickActiveWorldMap.
    SET_ACTIVE_GAMEOBJECT(true, MiniMapObj);
    SET_ACTIVE_GAMEOBJECT(false, WorldMapInfo);
    ShowTitleBar(false);
}

void UIMap::OnClickCloseButton() {
    // Leaves by the main menu's way back instead of hiding itself; without that menu the press
    // does nothing.
    const Ref<UIInGame> screen = UIInGame::Instance();
    if (screen && screen->Mainmenu)
        screen->Mainmenu->SetMenuBack();
}
