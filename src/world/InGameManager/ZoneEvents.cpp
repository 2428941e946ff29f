/*
 * Handles what happens while the player is in a zone: thrown dice, boards that appear or vanish,
 * an unfinished purchase, the guerilla shop and the answers to questions about special zones.
 * These handlers do not call one another; they work from the global object, the stored settings
 * and the actor pools. The purchase check is also a step of R_ZONE_2_OK.
 */
#include "actors/player/PlayerActor.h"
#include "actors/world/NPCActor.h"
#include "assets/AssetLoad.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/ZoneMove.h"
#include "data/PlacesAndPeople.h"
#include "engine/base/Text.h"
#include "engine/device/Settings.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "records/G_SHOP_GUERILLA_INFO.h"
#include "rules/CurrentCharacter.h"
#include "ui/economy/store/IAPManager.h"
#include "ui/framework/UIController.h"
#include "world/InGameManager.h"

using namespace engine;

namespace {

void ThrowDie(SceneObject& ground, int32_t die, int32_t value) {
    // Die 1 with value 3 asks for "Dice_001_03". If that model is missing, this die is left out
    // and the other is still thrown.
    const Ref<SceneObject> model = AssetLoad::CreateDropItem(Format("Dice_00{0}_0{1}", die, value));
    if (!model)
        return;
    model->SetName("Dice");
    model->Attach(ground);
    if (const Ref<ClipPlayer> motion = model->Get<ClipPlayer>())
        motion->Play();
}

void ClearPopups() {
    if (const Ref<UIController> screens = UIController::Instance())
        screens->ClearAllPopup();
}

} // namespace

void InGameManager::DiceMiniGame(int32_t objindex, int32_t uniqueIndex, const Array<int32_t>& dices) {
    // One who has just left still shows what he threw.
    const auto player = std::ranges::find_if(Players, [&](const Ref<PlayerActor>& player) {
        return player && player->ObjectIndex == objindex && player->UniqueNumber == uniqueIndex;
    });
    if (player == Players.end())
        return;
    SceneObject& ground = Create("Roll Dice");
    ground.SetWorldPosition((*player)->Object().WorldPosition());
    ground.SetWorldRotation((*player)->Object().WorldRotation());
    // The dice are attached to this object, so they disappear together with it.
    Destroy(ground, 5);
    // The values count from 0, the models from 1: {0, 4} shows Dice_001_01 and Dice_002_05. A
    // shorter array throws fewer dice, and from a longer one only two are used.
    for (int32_t die = 1; die <= 2 && die <= dices.Length(); ++die)
        ThrowDie(ground, die, dices[die - 1] + 1);
}

void InGameManager::ChangeDeclareBoardState() {
    const Array<int32_t>& open = Global().mEnableVagabond;
    int32_t changed = 0;
    for (const Ref<NPCActor>& npc : Npcs) {
        // The distance from FirstBoard is the index into the open list: FirstBoard + 2 goes by
        // open[2]. An actor not in use gets -1 and is skipped like any NPC that is no board.
        const int32_t board = npc->mValidState ? npc->NpcInfo.mIndex - SpecialPerson::FirstBoard : -1;
        if (board < 0 || board >= open.Length())
            continue;
        npc->ForceActivateRenderer(open[board] > 0);
        if (++changed == 2) // so many at a time
            return;
    }
}

void InGameManager::checkIAPpreOrderData() {
    S01_GLOBAL_OBJECT& global = Global();
    const std::string buyer = Settings().Text("IAP_BUYER_AVATAR_NAME");
    // The stored purchase belongs to the avatar that began it. Under another name, or with none
    // stored, the purchase info is reset instead of taken over.
    if (buyer.empty() || buyer != UtilitySetting::GET_CURRENT_AVATAR().mAvatarName)
        global.InitPurchaseInfo();
    else {
        global.Set_mBUY_GOLD_MONEY_SIZE(Settings().Int("IAP_BUY_GOLD_SIZE", -1));
        global.Set_mBUY_PRODUCT_ID(Settings().Text("IAP_PRODUCT_ID"));
        global.Set_mBUY_PURCHASE_TOKEN(Settings().Text("IAP_PURCHASE_TOKEN"));
    }
    // Comes after both branches, so that it finds the purchase info either restored or reset.
    IAPManager::Instance().ResumeInZone();
}

void InGameManager::CheckGuerillaShop() {
    S01_GLOBAL_OBJECT& global = Global();
    // One active entry is enough; an empty list means closed.
    const bool open = std::ranges::any_of(global.mG_SHOP_GUERILLA_INFO.mSHOP_GUERILLA_INFO_LIST,
                                          &SHOP_GUERILLA_INFO::CheckShopTimeActive);
    // Without this return the message would come at each check and not only when the shop opens or
    // closes.
    if (open == global.GuerillaShopActive())
        return;
    global.SHOW_BROADCAST_MESSAGE_POPUP(open ? 95 : 96);
    global.SetGuerillaShopActive(open);
    global.SetMainMenuTwinkle(open);
    global.SetGuerillaShopMenuTwinkle(open);
}

// What the player answers when he is asked about such a zone

void InGameManager::OnEventZoneEnterOK() {
    ClearPopups();
    Network().T_ZONE_1(ZoneMove::ToWinterIsle, SpecialZone::WinterIsle, 0);
}

void InGameManager::OnEventZoneEnterCancel() {
    UIController::ClosePopup();
}

// This pair answers for LanternHollow, the pair above for WinterIsle, though the names do not
// tell. Agreeing clears all popups before the move is requested; declining calls ClosePopup and
// sends nothing.
void InGameManager::onConfirmCallback() {
    ClearPopups();
    Network().T_ZONE_1(ZoneMove::ThroughPortal, SpecialZone::LanternHollow, 0);
}

void InGameManager::onCancelCallback() {
    UIController::ClosePopup();
}
