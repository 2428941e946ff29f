/*
 * Scrolls a picture of the zone under a player marker and lays portal icons, monster points and
 * battle field circles over it. ResetPosition fits the scale to the zone and builds the portal
 * icons; after that Frame shifts the picture against the character's movement and places the icons
 * anew. Portal icons and monster points share mapPos, the picture's offset: what stands at a place
 * on the picture is seen at mapPos plus that place. Barrier and stone war messages come in between
 * Shown and Hidden. The channel list is a separate part, filled by setChannel and opened by a
 * press.
 */
#include "ui/hud/maps/UIInGameMiniMap.h"

#include "actors/player/OwnCharacter.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/BarrierManager.h"
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Contents.h"
#include "data/PORTAL_DATA.h"
#include "data/ZONE_DATA.h"
#include "engine/scene/Description.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TouchArea.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/BattleFields.h"
#include "rules/CastleSiege.h"
#include "rules/CurrentCharacter.h"
#include "rules/Sides.h"
#include "rules/TribeZones.h"
#include "rules/TribesAndMaps.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIChannelState.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/maps/UIMap.h"
#include "ui/hud/maps/UIMinimapEnemyPoint.h"
#include "ui/menu/hub/UIMainMenu.h"
#include "world/InGameManager.h"
#include "world/camera/S12_CAMERA_OBJECT.h"
#include "world/scripts/Raid6thObjectManager.h"

#include <cmath>

using namespace UtilitySetting;

DESCRIBE(UIInGameMiniMap, Component, MapName, ChannelInfo, channelLabel, MiniMapTexture, Point, PointLookAt,
         portalPosIcon, enemeyPoint, nowBarrierTexture, nextBarrierTexture, bgBarrier, WorldMapActiveBtnCollider,
         ChannelRootTransform, Obj_Channel, ChannelSet, channelGrid, OnClickSelectChannel, OnClickActiveWorldMap);

void UIInGameMiniMap::Shown() {
    using Id = BCMsgID;
    // Start and end of a war share one handler, because setChannel works out afresh which channels
    // may be chosen.
    for (const auto war : {Id::SERVER_R_MONSTER_STONE_WAR_START, Id::SERVER_R_MONSTER_STONE_WAR_END,
                           Id::SERVER_R_TRIBE_STONE_WAR_START, Id::SERVER_R_TRIBE_STONE_WAR_END})
        BroadCastMessenger::AddListener(war, this, &UIInGameMiniMap::ResetChannelState);
    BroadCastMessenger::AddListener(Id::UI_MAP_NOW_BARRIER_UPDATE, this, &UIInGameMiniMap::UpdateNowBarrierSize);
    BroadCastMessenger::AddListener(Id::UI_MAP_NEXT_BARRIER_UPDATE, this, &UIInGameMiniMap::UpdateNextBarrierSize);

    const Ref<UIInGame> screen = UIInGame::Instance();
    if (!IsBattleFieldZone() || !screen || !screen->UIBattleFieldInGameUI)
        return;
    // Messages sent while the map was hidden did not reach it, so the next circle is fetched here.
    // An mIndex of 0 means that there is none. The radius is doubled because the method takes a
    // diameter: 50 becomes 100.
    if (const BARRIER_DATA& next = BarrierManager::Instance().GetBarrierEndData(); next.mIndex != 0)
        UpdateNextBarrierSize(next.mPos, 2 * next.mRadius);
}

void UIInGameMiniMap::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIInGameMiniMap::Initialize() {
    // Without a manager the size stays as it was. While it is zero, resetPlayerPos and
    // setPortalIcons place nothing.
    if (const Ref<InGameManager> play = InGameManager::Instance())
        currTerrainSize = play->CurrZoneTerrainSize;
    reset();
    setChannel();
}

// Differs from Reset by more than the case of a letter: it also frees the monster points and
// writes the names, then ends with Reset, which brings back the button and closes the list.
void UIInGameMiniMap::reset() {
    tPointPos = {0, 0, 0};
    for (const Ref<UIMinimapEnemyPoint>& point : enemeyPoint)
        point->Reset();
    WriteNames();
    Reset();
}

void UIInGameMiniMap::WriteNames() {
    const S01_GLOBAL_OBJECT& global = Global();
    // The peace channel is shown under the highest number instead of its own: with a ChannelCount
    // of 6 the labels read 6. Other channels keep their number.
    const int32_t channel = global.mCHANNEL_NUMBER == PeaceChannel ? Contents().ChannelCount : global.mCHANNEL_NUMBER;
    SET_LABEL(MapName, FindMapName(global.mZONE_NUMBER));
    SET_LABEL(ChannelInfo, engine::Format("(" + VDStringTable::Get(100293) + ".{0})", channel));
    SET_LABEL(channelLabel, std::to_string(channel));
}

void UIInGameMiniMap::Reset() {
    SET_ACTIVE_GAMEOBJECT(true, ChannelRootTransform);
    SET_ENABLE_BOXCOLLIDER(true, WorldMapActiveBtnCollider);
    ResetChannel();
}

void UIInGameMiniMap::ResetPosition(const Vec3& terrainSize) {
    if (MiniMapTexture) {
        MiniMapTexture->SetTexture(Global().mZONE_DATA.GetMapTexture());
        MiniMapTexture->SetTint({});
    }
    currTerrainSize = terrainSize;
    // The size above and this fit must come before the calls below: those give up on a zero size
    // and use map.Place, which would otherwise still work with the last zone's scale.
    map.Fit(MiniMapTexture, terrainSize);
    resetPlayerPos();
    setPortalIcons();
    // The marker's own position becomes the centre of the ring that HeldInSight keeps icons in.
    if (Point)
        tPointPos = Point->Object().Position();
    for (const Ref<UIMinimapEnemyPoint>& point : enemeyPoint)
        point->Initialize(map);
}

// Each frame

void UIInGameMiniMap::Frame() {
    const Ref<InGameManager> play = InGameManager::Instance();
    if (!play || !InGameManager::OwnPlayer())
        return;
    if (play->MainCamObj) {
        const float yaw = play->MainCamObj->Object().Angles().y;
        // Both markers follow the camera's yaw and not the way the character faces. Yaw is
        // subtracted, so at 30 degrees this one stands at 60 and the other at 150.
        if (Point)
            Point->Object().SetAngles({0, 0, 90 - yaw});
        if (PointLookAt)
            PointLookAt->Object().SetAngles({0, 0, 180 - yaw});
    }
    if (MiniMapTexture && MiniMapTexture->Texture()) {
        // This sets mapPos, which resetPortalPos reads; in the other order the icons would trail
        // the picture by a frame.
        resetPlayerPos();
        resetPortalPos();
    }
}

void UIInGameMiniMap::resetPlayerPos() {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    if (!own || currTerrainSize == Vec3(0))
        return;
    // The offset is the character's place negated: at (40, -25) on the picture, the picture moves
    // to (-40, 25), which brings that spot to the origin.
    mapPos = -map.Place(own->Object().Position());
    if (MiniMapTexture)
        MiniMapTexture->Object().SetPosition(mapPos);
}

// The ways out

void UIInGameMiniMap::setPortalIcons() {
    constexpr int32_t Door = 7; // of a waiting room
    // All icons are hidden first, as the new zone may have fewer portals than the one before.
    for (const Ref<Sprite>& icon : portalPosIcon) {
        icon->Object().SetPosition({0, 0, 0});
        icon->Object().SetActive(false);
    }
    // Cleared ahead of the early return, so that resetPortalPos has nothing left to move when no
    // portals can be read. Entry i here always belongs to icon i.
    portalPos.clear();
    const Ref<InGameManager> play = InGameManager::Instance();
    if (currTerrainSize == Vec3(0) || !play || !play->PORTAL)
        return;
    for (const PORTAL_DATA& portal : play->PORTAL) {
        if (portal.mIndex <= 0 || PortalIcons::IsHidden(portal.mMinimapIcon))
            continue;
        // Portals beyond the last icon are dropped: with five icons, the sixth portal to be shown
        // ends the method.
        if (int(portalPos.size()) == portalPosIcon.Length())
            return;
        // The number of portals stored so far is the index of the next icon, so it has to be read
        // before the push_back.
        Sprite& icon = *portalPosIcon[int(portalPos.size())];
        portalPos.push_back({map.Place({portal.mPos_X, 0, portal.mPos_Z}), portal.mMinimapIcon});
        PortalIcons::ShowSmall(icon, portal.mMinimapIcon);
        icon.Object().SetPosition(portalPos.back().place);
        icon.Object().SetActive(true);
        if (const Ref<Raid6thObjectManager> raid = Raid6thObjectManager::Running(); raid && portal.mMinimapIcon == Door)
            raid->Set6ThRaidDoorMInimapIocn(icon.Object());
    }
}

void UIInGameMiniMap::resetPortalPos() {
    for (int i = 0; i < int(portalPos.size()); ++i) {
        const auto& [place, kind] = portalPos[i];
        const Vec3 seen = mapPos + place;
        // Kinds that may leave sight scroll away with the picture; the others stop at the ring and
        // so point towards their portal.
        portalPosIcon[i]->Object().SetPosition(PortalIcons::LeavesSight(kind) ? seen : HeldInSight(seen));
        PortalIcons::TintSmall(*portalPosIcon[i], kind);
    }
}

// Limits each coordinate to that of the ring point in the same direction. With the marker at the
// origin, (120, 160) lies 200 away with cosine 0.6 and sine 0.8, so the limits are 48 and 64 and
// the icon is held at (48, 64). A nearer (30, 40) has the same limits and stays. For negative
// coordinates the larger value wins, so -120 becomes -48.
Vec3 UIInGameMiniMap::HeldInSight(const Vec3& place) const {
    constexpr float Ring = 80;
    const float angle = std::atan2(place.y - tPointPos.y, place.x - tPointPos.x);
    const auto hold = [](float at, float limit) { return at >= 0 ? std::min(at, limit) : std::max(at, limit); };
    return {hold(place.x, tPointPos.x + std::cos(angle) * Ring), hold(place.y, tPointPos.y + std::sin(angle) * Ring),
            0};
}

// The monsters around

bool UIInGameMiniMap::GetEmptyEnemyPoint(int32_t enemyIndex) {
    const auto follows = [enemyIndex](const Ref<UIMinimapEnemyPoint>& point) { return point->Follows(enemyIndex); };
    // In a siege zone the answer is false whatever the points hold, in line with the two methods
    // below, which do nothing there.
    return !Check_SiegeZone() && std::ranges::any_of(enemeyPoint, follows);
}

void UIInGameMiniMap::SetActiveEnemyPoint(int32_t enemyIndex) {
    if (Check_SiegeZone())
        return;
    // Takes the first free point without looking whether the monster has one already, so
    // GetEmptyEnemyPoint has to be asked first or the monster would occupy two.
    for (const Ref<UIMinimapEnemyPoint>& point : enemeyPoint)
        if (point->IsFree()) {
            point->SetActivePoints(enemyIndex);
            // POS is a place on the picture, so the offset is added: with mapPos (-40, 25), a POS
            // of (50, -20) is seen at (10, 5).
            return point->Object().SetPosition(mapPos + point->POS);
        }
}

void UIInGameMiniMap::UpdateEnemyPoint(int32_t enemyIndex, const Vec3& enemyPos) {
    if (Check_SiegeZone())
        return;
    for (const Ref<UIMinimapEnemyPoint>& point : enemeyPoint)
        if (point->Follows(enemyIndex)) {
            point->MoveTo(enemyPos);
            point->Object().SetPosition(mapPos + point->POS);
        }
}

// Has no siege check, unlike the methods above, so a point can be freed in any zone.
void UIInGameMiniMap::ResetEnemyPoint(int32_t enemyIndex) {
    for (const Ref<UIMinimapEnemyPoint>& point : enemeyPoint)
        if (point->Follows(enemyIndex))
            return point->Reset();
}

// The battle field

void UIInGameMiniMap::UpdateNowBarrierSize(const Vec3& pos, float radius) {
    map.ShowCircle(nowBarrierTexture, pos, radius);
}

void UIInGameMiniMap::UpdateNextBarrierSize(const Vec3& pos, float radius) {
    // The background appears only when ShowCircle returns true.
    if (map.ShowCircle(nextBarrierTexture, pos, radius))
        SET_ACTIVE_GAMEOBJECT(true, bgBarrier);
}

// Channels

void UIInGameMiniMap::ResetChannel() {
    SET_ACTIVE_GAMEOBJECT(false, Obj_Channel);
}

void UIInGameMiniMap::ResetChannelState() {
    setChannel();
}

void UIInGameMiniMap::setChannel() {
    // In an enemy zone during a stone war, or in a siege zone, only the first channel stays
    // selectable.
    const bool mayLeave =
        !IsEnemyLowLevelZoneInTribeStoneWar() && !IsEnemyHighLevelZoneInMonsterStoneWar() && !Check_SiegeZone();
    for (const Ref<UIChannelState>& channel : ChannelSet)
        SET_ACTIVE_GAMEOBJECT(false, channel);
    // An open peace channel is taken off the count because it gets its own entry below: six
    // channels then leave 0 to 4 for this loop.
    for (int32_t i = 0; i < Contents().ChannelCount - Contents().OpenPeaceChannel; ++i)
        ShowChannel(i, i == 0 || mayLeave);
    // Apart from mayLeave, the peace channel also needs time left on the character; without it the
    // entry is shown but cannot be chosen.
    if (Contents().OpenPeaceChannel)
        ShowChannel(PeaceChannel - 1, mayLeave && GET_CURRENT_AVATAR().mPeaceChannelTime > 0);
    if (channelGrid)
        channelGrid->Layout();
}

void UIInGameMiniMap::ShowChannel(int32_t index, bool selectable) {
    // Channels without an entry in ChannelSet are left out, so a larger ChannelCount does no harm.
    if (index >= ChannelSet.Length())
        return;
    ChannelSet[index]->SetChannelData(index, selectable);
    SET_ACTIVE_GAMEOBJECT(true, ChannelSet[index]);
}

void UIInGameMiniMap::OnClickSelectChannel() {
    PlayPressSound();
    if (!Global().mZONE_DATA.mActiveChannelChange || Contents().ChannelCount <= 0)
        return Global().SHOW_MESSAGE_1(12004);
    // Read before the menus are closed, since that may close this list too. Read afterwards, an
    // open list would look closed and the press would open it again.
    const bool opens = Obj_Channel && !Obj_Channel->Active();
    if (const Ref<UIInGame> screen = UIInGame::Instance()) {
        screen->CloseAllMinimapMenu();
        screen->onClickSelectChnnel();
    }
    SET_ACTIVE_GAMEOBJECT(opens, Obj_Channel);
}

void UIInGameMiniMap::OnClickActiveWorldMap() {
    if (IsHeldInPlace())
        return Global().SHOW_MESSAGE_1(100621);
    const Ref<UIInGame> screen = UIInGame::Instance();
    if (!screen)
        return;
    const Ref<UIMap> zoneMap = UIController::Find<UIMap>("UIMap");
    // An active large map is closed through the main menu's way back; in the remaining cases,
    // including a map not found, the menu is opened.
    if (zoneMap && zoneMap->Object().Active() && screen->Mainmenu)
        screen->Mainmenu->SetMenuBack();
    else
        screen->OpenMenuOnly();
}
