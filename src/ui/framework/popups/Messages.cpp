/*
 * Turns texts, string codes and broadcast rows into notices, and passes analytics events on. Plain
 * and coloured messages go straight to their box, while the others wait in queues of the global
 * object, each with its own limit. Texts are written to the journal when they are asked for, not
 * when they appear. Without a UIController, messages are dropped.
 */
#include "core/S01_GLOBAL_OBJECT.h"

#include "core/Debug.h"
#include "core/VDStringTable.h"
#include "data/BROADCAST_MESSAGE_DATA.h"
#include "data/DIALOG_INFO.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Journal.h"
#include "engine/base/Limited.h"
#include "engine/device/Analytics.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/UICommonGauge.h"
#include "ui/framework/popups/UIPopUpCommonIconMsg.h"
#include "ui/framework/popups/UIPopUpCommonMsg.h"
#include "ui/framework/popups/UIPopUpCommonMsg2.h"
#include "ui/framework/popups/UIPopUpCommonMsg3.h"

using namespace engine;

namespace {

constexpr size_t MostWaiting = 30; // of each kind of notices

/// Missing where there are no screens.
template <class Box> Ref<Box> Find(Ref<Box> UIController::*box) {
    // The pointer to a member lets one function serve boxes of different types. The result is
    // empty both without a UIController and when that box is not set, so callers need a single
    // test.
    const Ref<UIController> screens = UIController::Instance();
    return screens ? (*screens).*box : Ref<Box>();
}

// Gives back the reference it was given, so that it can wrap an argument in place. The result
// lives no longer than the message.
const std::string& Noted(const std::string& message) {
    Journal("notice", message);
    return message;
}

// Null for an unknown index, which is logged; the callers then show nothing.
const BROADCAST_MESSAGE_DATA* FindBroadcast(int32_t index) {
    const BROADCAST_MESSAGE_DATA* found = Data().mBROADCAST_MESSAGE_DATA.Find(index);
    if (!found)
        Debug::LogFormat("not find key with mBROADCAST_MESSAGE_DATA / index = {0}", index);
    return found;
}

// Without values the text goes out as it stands, and FormatValues never sees it.
std::string Filled(const std::string& text, std::span<const TextValue> values) {
    return values.empty() ? text : FormatValues(text, values);
}

} // namespace

void S01_GLOBAL_OBJECT::ShowText(int32_t localeCode, std::span<const TextValue> values) {
    SHOW_MESSAGE_1(Filled(VDStringTable::Get(localeCode), values));
}

void S01_GLOBAL_OBJECT::SHOW_MESSAGE_1(const std::string& tMessage) {
    // Noted is called inside the branch, so a message without a box leaves no entry in the journal
    // either.
    if (const auto box = Find(&UIController::PopUpCommonMsg))
        box->SetMessage(Noted(tMessage));
}

void S01_GLOBAL_OBJECT::SHOW_MESSAGE_2(int32_t localeCode, const Color& color) {
    SHOW_MESSAGE_2(VDStringTable::Get(localeCode), color.r, color.g, color.b, color.a);
}

void S01_GLOBAL_OBJECT::SHOW_MESSAGE_2(const std::string& tMessage, float colr_r, float colr_g, float colr_b,
                                       float colr_a) {
    if (const auto box = Find(&UIController::PopUpCommonMsg))
        box->SetMessage(Noted(tMessage), {colr_r, colr_g, colr_b, colr_a});
}

void S01_GLOBAL_OBJECT::SHOW_MESSAGE_2(const std::string& tMessage, float colr_r, float colr_g, float colr_b,
                                       float colr_a, float yPosition) {
    // Only this overload hands the box a height; the other two leave the place to the box.
    if (const auto box = Find(&UIController::PopUpCommonMsg))
        box->SetMessage(Noted(tMessage), {colr_r, colr_g, colr_b, colr_a}, yPosition);
}

void S01_GLOBAL_OBJECT::SHOW_GAUGE(float delaySecond, const std::string& title) {
    if (const auto gauge = Find(&UIController::commonGauge))
        gauge->SetActive(true, delaySecond, title);
}

void S01_GLOBAL_OBJECT::SHOW_MESSAGE_3(const std::string& tMessage) {
    // The box is only tested for: the text goes into the queue, and without a box it is dropped.
    // The next two work alike, each with its own box and queue.
    if (Find(&UIController::PopUpCommonMsg2))
        AddLimited(Queue_Msg, Noted(tMessage), MostWaiting);
}

void S01_GLOBAL_OBJECT::SHOW_MESSAGE_4(const std::string& tMessage) {
    if (Find(&UIController::PopUpCommonMsg3))
        AddLimited(Queue_Msg2, Noted(tMessage), MostWaiting);
}

void S01_GLOBAL_OBJECT::SHOW_LOW_MESSAGE(const std::string& tMessage) {
    if (Find(&UIController::PopUpCommonMsg4))
        AddLimited(Queue_Msg4, Noted(tMessage), MostWaiting);
}

void S01_GLOBAL_OBJECT::SHOW_ICON_MESSAGE(const DIALOG_INFO& msgData) {
    const Ref<UIController> screens = UIController::Instance();
    if (!screens)
        return;
    // This box is loaded at its first use. The message is queued afterwards in either case,
    // without another look at the box.
    if (!screens->PopUpCommonIconMsg)
        screens->LoadCommonIconMsgPopup();
    // Called for the journal entry alone; the queue takes the whole record, not its text.
    Noted(VDStringTable::Get(msgData.mDescription));
    AddLimited(Queue_Icon_Msg, msgData, MostWaiting);
}

void S01_GLOBAL_OBJECT::ShowBroadcast(int32_t index, std::span<const TextValue> values) {
    if (const BROADCAST_MESSAGE_DATA* broadcast = FindBroadcast(index))
        SHOW_BROADCAST_MESSAGE(*broadcast, Filled(broadcast->GetStringMessage(), values));
}

void S01_GLOBAL_OBJECT::SHOW_BROADCAST_MESSAGE_BY_STRING_POPUP(int32_t index, const std::string& message) {
    // The caller's text replaces that of the row, but the row is still needed: with an unknown
    // index nothing shows, though the text is at hand.
    if (const BROADCAST_MESSAGE_DATA* broadcast = FindBroadcast(index))
        SHOW_BROADCAST_MESSAGE(*broadcast, message);
}

// The place of keyCode depends on the type: second in types 0 and 5, first in 1 to 4, so type 3
// records keyCode, "RE_VISIT", 1. Other types do nothing, and the exception matters to type 5
// only.
void S01_GLOBAL_OBJECT::SetFirebaseLogEvent(int32_t type, const std::string& keyCode, const std::exception* e) {
    switch (type) {
    case 0:
        return RecordEvent("FIRST_CONNENCT", keyCode, 1);
    case 1:
        return RecordEvent(keyCode, "LEVEL_ACHIEVE_COMPLETE ", 1); // the makers know it with the blank
    case 2:
        return RecordEvent(keyCode, "FIRST_IAP_PURCHASING", 1);
    case 3:
        return RecordEvent(keyCode, "RE_VISIT", 1);
    case 4:
        return RecordEvent(keyCode, "IAP_PURCHASING", 1);
    case 5:
        Debug::LogErrorFormat("{0}: {1}", keyCode, e ? e->what() : "it failed"); // wherever nobody counts events, too
        // Both branches are wrapped in TextValue because a text and a number have no common type
        // for the conditional.
        return RecordEvent("Error", keyCode, e ? TextValue(e->what()) : TextValue(1));
    }
}
