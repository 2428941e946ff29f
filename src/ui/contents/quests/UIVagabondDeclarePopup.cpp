/*
 * Lets a character leave its tribe, either through a quest or at once. IsDeclaredQuestOffered
 * decides between the two, both for the text that ActivateUI shows and for what OnClickOK does. On
 * the quest's way, OK begins the quest at stage Open and declares at stage Done; on the other it
 * declares directly. The conditions are checked here before a T_DAY_QUEST request goes out, and a
 * failed one is told in red.
 */
#include "ui/contents/quests/UIVagabondDeclarePopup.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/Quests.h"
#include "rules/TribeZones.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

namespace {

using namespace QuestStage;
enum Wish : int32_t { BeginQuest = 3, DeclareAfterQuest = 5, Declare };

int32_t StageNow() {
    return GET_CURRENT_AVATAR().mDeclareQuestInfo[1];
}
bool IsVagabond() {
    return GET_CURRENT_AVATAR().mTribe[1] == 1;
}
// The level must be above MAX_GAP_LV; reaching it is not enough.
bool HasLevel() {
    return GET_CURRENT_AVATAR().mLevel > S15_GAME_DEF::MAX_GAP_LV;
}
// A single friend, a party, a guild or a pending guild name is enough to fail.
bool IsAlone() {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    return std::ranges::all_of(own.mFriendInfo, [](const std::string& name) { return name.empty(); }) &&
           own.mPartyName.empty() && own.mGuildName.empty() && own.mGuildNameForPermit.empty();
}

/// Whether all is well; otherwise the player hears why not.
bool Check(bool good, int32_t refusal) {
    if (!good)
        Global().SHOW_MESSAGE_2(refusal, Colours::Red);
    return good;
}
bool MayLeaveTribe() {
    // The second check is skipped when the first fails, so the player gets one message at a time.
    return Check(HasLevel(), 12189_text) && Check(IsAlone(), 12187_text);
}

} // namespace

DESCRIBE(UIVagabondDeclarePopup, UIObj, m_lbDescription, m_lbReward, OnClickOK, OnClickCancel);

void UIVagabondDeclarePopup::ActivateUI() {
    constexpr int32_t quest[] = {12191_text, 12197_text, 12196_text};
    const int32_t stage = StageNow();
    const bool offered = IsDeclaredQuestOffered(), rewarded = offered && stage == Done;
    Object().SetActive(true);
    // The stage itself is the index into the three texts, so the range test has to stand before
    // the access. Stages outside Open to Done get the general text.
    SET_LABEL_FIXCOLOR(m_lbDescription, VDStringTable::Get(!offered                         ? 12530_text
                                                           : stage >= Open && stage <= Done ? quest[stage]
                                                                                            : 12186_text));
    if (rewarded)
        SET_LABEL_FIXCOLOR(m_lbReward, VDStringTable::Get(12272));
    SET_ACTIVE_GAMEOBJECT(rewarded, m_lbReward);
}

void UIVagabondDeclarePopup::OnClickOK() {
    // Somebody who has left the tribe already gets no request, and the popup stays open.
    if (IsVagabond())
        return;
    if (IsDeclaredQuestOffered())
        VagabondQuestOnClickOk();
    else
        VagabondQuestOffClickOk();
}

void UIVagabondDeclarePopup::VagabondQuestOnClickOk() {
    constexpr int32_t Present[] = {1032}, Presents = 10;
    if (StageNow() == Done) {
        // A refusal here keeps the popup open, so the player can make room for the ten presents
        // and press OK again.
        if (!MayLeaveTribe() || !Check(HasRoomFor(Present, Presents), 10301_text))
            return;
        Network().T_DAY_QUEST(DeclareAfterQuest);
    } else if (StageNow() == Open && CanVagabondQuest()) {
        Network().T_DAY_QUEST(BeginQuest);
    }
    // Reached at each stage other than a refused Done, so the popup also closes when
    // CanVagabondQuest has said no.
    OnClickCancel();
}

void UIVagabondDeclarePopup::VagabondQuestOffClickOk() {
    if (!MayLeaveTribe())
        return;
    Network().T_DAY_QUEST(Declare);
    OnClickCancel();
}

bool UIVagabondDeclarePopup::CanVagabondQuest() const {
    // The story comes first, then the level, then the tribe and the general permission; the first
    // that fails speaks.
    return Check(IsLastQuestComplete(S15_GAME_DEF::MAX_SEONG_LV), 12232_text) && Check(HasLevel(), 12189_text) &&
           Check(!IsVagabond() && AVATAR_EXTENSIONS::IsVagobondQuestEnable(), 12186_text);
}

void UIVagabondDeclarePopup::OnClickCancel() {
    Object().SetActive(false);
}
