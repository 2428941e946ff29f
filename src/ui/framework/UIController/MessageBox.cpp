/*
 * Puts every question to the player into one shared box. Most public methods pass a form of
 * UIPopUpCommon with its values to Ask or AskPlayers; these get the box from BoxForQuestion, which
 * records the community types and has loadPopupObj make the box if it is missing, and then call
 * the form on it. ClearPopup ends the round: it resets the types, destroys the box and tells
 * QuestionsOfOthers.
 */
#include "ui/framework/UIController.h"

#include "core/VDStringTable.h"
#include "engine/ui/AnswersClick.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/QuestionsOfOthers.h"
#include "ui/framework/popups/UICommonGauge.h"
#include "ui/framework/popups/UIPopUpCommon.h"

using namespace engine;

namespace {

// Equals the default arguments of BoxForQuestion and the starting values of both type fields.
constexpr int32_t None = -1; // of the kinds of community popups

/// Fills the message box, made if need be, with one of its forms.
template <class Form, class... Values>
void AskPlayers(UIController& screens, int32_t requestType, int32_t responseType, Form form, const Values&... values) {
    // The form is a pointer to a member function, called on the box with the values unchanged.
    // Without a box nothing is called, and the callbacks go nowhere.
    if (const Ref<UIPopUpCommon> box = screens.BoxForQuestion(requestType, responseType))
        ((*box).*form)(values...);
}
/// The same for what concerns no other player.
template <class Form, class... Values> void Ask(UIController& screens, Form form, const Values&... values) {
    // Passing None twice also wipes the types of an earlier question: after a community request of
    // type 3, an ordinary question sets both fields to -1, and both IsActiveCommunity checks
    // answer false.
    AskPlayers(screens, None, None, form, values...);
}

} // namespace

Ref<UIPopUpCommon> UIController::loadPopupObj() {
    // A box that is there is used again, so a new form is filled into the same object. The result
    // stays missing when the template or its UIPopUpCommon is missing, and the next call tries
    // again.
    if (!popup)
        if (const Ref<SceneObject> made = Make("UIPopUpCommon", PopupRoot, {0, 0, QUIT_POPUP_Z_POS}))
            popup = made->Get<UIPopUpCommon>();
    return popup;
}

Ref<UIPopUpCommon> UIController::BoxForQuestion(int32_t requestType, int32_t responseType) {
    // Told before the box is looked up or made, so it hears of the question even if no box can be
    // had.
    QuestionsOfOthers::BoxIsTaken();
    if (AnswersClick())
        EndQuickPresses(PlaceOfClick()); // "yes" may be there now
    // The types change only once there is a box to which they can belong. Both are written each
    // time, so a request and a response are never marked together unless a caller passes both.
    if (loadPopupObj()) {
        CurrActiveCommunityRequestPopupType = requestType;
        CurrActiveCommunityResponsePopupType = responseType;
    }
    return popup;
}

// The order matters. The types are reset and popup is emptied before BoxIsCleared, so a waiting
// question that is asked from there gets a new box and keeps its own types, instead of landing in
// the destroyed one. Without a box, QuestionsOfOthers is not told.
void UIController::ClearPopup() {
    if (!popup)
        return;
    CurrActiveCommunityRequestPopupType = CurrActiveCommunityResponsePopupType = None;
    Destroy(popup->Object());
    popup = {};
    QuestionsOfOthers::BoxIsCleared();
}

/// Whoever closes his own question means no other: what a friend asks meanwhile stays.
void UIController::ClosePopup() {
    const Ref<UIController> screens = Instance();
    // While another player's question is open this does nothing, so the buttons of such a question
    // have to call ClearPopup itself.
    if (screens && !QuestionsOfOthers::IsOpen())
        screens->ClearPopup();
}

void UIController::SetActiveQAPopup(QA_POPUP_TYPE type, const std::string& targetName,
                                    const Callback& onConfirmCallback, const Callback& onCancelCallback) {
    // The type is recorded as a response, so IsActiveCommunityResponsePopup answers true while
    // this question is open.
    AskPlayers(*this, None, int32_t(type), &UIPopUpCommon::SetActiveQAPopup, type, targetName, onConfirmCallback,
               onCancelCallback);
}

void UIController::SetLevelCombatEnterPopup(QA_POPUP_TYPE type, const std::string& targetName,
                                            const Callback& onConfirmCallback, const Callback& onCancelCallback) {
    // Fills the same form as SetActiveQAPopup but takes the box directly, so both community types
    // keep their present values.
    QuestionsOfOthers::BoxIsTaken();
    if (const Ref<UIPopUpCommon> box = loadPopupObj())
        box->SetActiveQAPopup(type, targetName, onConfirmCallback, onCancelCallback);
}

void UIController::SetActiveCommunityRequestPopup(int32_t type, const std::string& targetAvatarName,
                                                  const Callback& onConfirmCallback, const Callback& onCancelCallback) {
    // The type is passed twice: first to be recorded as the request under way, then for the form
    // itself.
    AskPlayers(*this, type, None, &UIPopUpCommon::SetActiveCommunityRequestPopup, type, targetAvatarName,
               onConfirmCallback, onCancelCallback);
}

void UIController::SetActiveCommunityResponsePopup(int32_t type, const std::string& requesterAvatarName,
                                                   const Callback& onConfirmCallback,
                                                   const Callback& onCancelCallback) {
    AskPlayers(*this, None, type, &UIPopUpCommon::SetActiveCommunityResponsePopup, type, requesterAvatarName,
               onConfirmCallback, onCancelCallback);
}

void UIController::SetChangeRequestPopupState(int32_t type) {
    // Without this test a call that comes after the box was closed would open a new one. With it,
    // the open box is kept and only its form changes.
    if (popup)
        AskPlayers(*this, type, None, &UIPopUpCommon::SetChagneRequestPopupState, type);
}

// Asks for the box as well as the type, so a type left behind without a box does not count.
bool UIController::IsActiveCommunityRequestPopup() const {
    return popup && CurrActiveCommunityRequestPopupType != None;
}

bool UIController::IsActiveCommunityResponsePopup() const {
    return popup && CurrActiveCommunityResponsePopupType != None;
}

void UIController::OpenCommonPopup(int32_t titleStrCode, int32_t msgStrCode, const Color& msgColor,
                                   const Callback& onConfirmCallback, const Callback& onCancelCallback) {
    // Both codes are turned into text here, and the overload for strings does the rest.
    OpenCommonPopup(VDStringTable::Get(titleStrCode), VDStringTable::Get(msgStrCode), msgColor, onConfirmCallback,
                    onCancelCallback);
}

void UIController::OpenCommonPopup(const std::string& name, const std::string& msg, const Color& msgColor,
                                   const Callback& onConfirmCallback, const Callback& onCancelCallback) {
    Ask(*this, &UIPopUpCommon::OpenCommonPopup, name, msg, msgColor, onConfirmCallback, onCancelCallback);
    // Ask returns nothing, so popup shows whether there is a box. The gauge is hidden after the
    // form has been filled, so the form cannot bring it back.
    if (popup)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, popup->Guage);
}

void UIController::OnBuyConfirmPopup(const std::string& titleStr, const std::string& contentStr,
                                     const std::string& bottomStr, const Callback& onConfirmCallback,
                                     const Callback& onCancelCallback) {
    // Calls a different form from SetActive_ConfirmPopup, though both take three texts and two
    // callbacks; the two cannot be swapped freely.
    Ask(*this, &UIPopUpCommon::SetActiveConfrimPopup, titleStr, contentStr, bottomStr, onConfirmCallback,
        onCancelCallback);
}

void UIController::SetActive_ConfirmPopup(const std::string& title, const std::string& centerMsg,
                                          const std::string& bottomMsg, const Callback& onConfirmCallback,
                                          const Callback& onCancelCallback) {
    Ask(*this, &UIPopUpCommon::SetActive_ConfirmPopup, title, centerMsg, bottomMsg, onConfirmCallback,
        onCancelCallback);
}

void UIController::SetActive_OneButtonPopup(const std::string& title, const std::string& centerMsg,
                                            const std::string& bottomMsg, const Callback& onConfirmCallback) {
    // This form gets no cancel callback, so whatever must happen afterwards belongs in
    // onConfirmCallback.
    Ask(*this, &UIPopUpCommon::SetActiveOneButtonPopup, title, centerMsg, bottomMsg, onConfirmCallback);
}

void UIController::SetActive_EventExchangePopup(const std::string& msg, const Callback& onConfirmCallback,
                                                const Callback& onCancelCallback) {
    Ask(*this, &UIPopUpCommon::SetActive_EventExchangePopup, msg, onConfirmCallback, onCancelCallback);
}

void UIController::CommonPopup(int32_t type, const std::string& name, int32_t parameter,
                               const Callback& onConfirmCallback, const Callback& onCancelCallback) {
    // Set before the box is filled, so the form and the confirming action find the new value.
    // ClearPopup does not reset it, and the other questions here leave it alone, so it holds the
    // value of the latest CommonPopup.
    Parameter = parameter;
    Ask(*this, &UIPopUpCommon::SetActiveCommonPopup, type, name, onConfirmCallback, onCancelCallback);
}

void UIController::GuildPopup(GUILD_POPUP_TYPE type, const std::string& name, const Callback& onConfirmCallback,
                              const Callback& onCancelCallback) {
    Ask(*this, &UIPopUpCommon::SetActiveGuildCommonPopup, type, name, onConfirmCallback, onCancelCallback);
}

void UIController::OutLawPopupOpen(int32_t type, const Callback& onConfirmCallback, const Callback& onCancelCallback) {
    Ask(*this, &UIPopUpCommon::SetActiveOutLawPopup, type, onConfirmCallback, onCancelCallback);
}

void UIController::SetActiveSoulAnimalTrainerPopup(int32_t popupType, int32_t costGold,
                                                   const Callback& onConfirmCallback,
                                                   const Callback& onCancelCallback) {
    Ask(*this, &UIPopUpCommon::setActiveSoulAnimalTrainerPopup, popupType, costGold, onConfirmCallback,
        onCancelCallback);
}

void UIController::SetActiveCharDeletePopup(const Callback& onConfirmCallback, const Callback& onCancelCallback) {
    Ask(*this, &UIPopUpCommon::SetActiveCHARDeletePopup, onConfirmCallback, onCancelCallback);
}

void UIController::SetActiveLeaderSelectPopup(const Callback& onConfirmCallback, const Callback& onCancelCallback) {
    Ask(*this, &UIPopUpCommon::SetActiveSelectLeaderCharacterPopup, onConfirmCallback, onCancelCallback);
}

void UIController::SetActiveServerTransferPopup(const Callback& onConfirmCallback, const Callback& onCancelCallback) {
    Ask(*this, &UIPopUpCommon::SetActiveServerTransferPopup, onConfirmCallback, onCancelCallback);
}

void UIController::SetActiveBundleVersionRestartPopup(const Callback& onConfirmCallback) {
    // As with the one-button form, only a confirming action is handed over.
    Ask(*this, &UIPopUpCommon::SetActiveRestartPopup, onConfirmCallback);
}

void UIController::SetActiveKickRaidPopup() {
    // Clears an open box first, so that the notice does not inherit what an earlier form left in
    // it.
    if (popup)
        ClearAllPopup();
    if (const Ref<UIPopUpCommon> box = loadPopupObj())
        box->SetActiveRaidKickPopup();
}
