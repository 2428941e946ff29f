/*
 * Moves waiting texts from the global queues to the notices that show them, at most one a frame
 * for each feeder. Frame picks queue and notice by NoticeIndex; 1 and 4 share a kind of banner but
 * have queues of their own. A speaker's lines go through LetSpeak, which holds them back while a
 * window is open.
 */
#include "ui/framework/popups/UIPopupQueueMsg.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "ui/framework/popups/NoticePlace.h"
#include "ui/framework/popups/NoticeStrip.h"
#include "ui/framework/popups/UIPopUpCommonIconMsg.h"
#include "ui/framework/popups/UIPopUpCommonMsg2.h"
#include "ui/framework/popups/UIPopUpCommonMsg3.h"

using namespace engine;

DESCRIBE(UIPopupQueueMsg, Component, NoticeIndex, PopupMsg, PopupMsg2, PopupIconMsg);

namespace {

template <class Notice, class Text>
void ShowNext(const SceneObject& feeder, const Ref<Notice>& notice, std::deque<Text>& queue) {
    if (!notice || notice->IsExcuteMsg() || queue.empty())
        return;
    // A feeder with no strip above it is not held back by room.
    if (const Ref<NoticeStrip> strip = feeder.GetAbove<NoticeStrip>(); strip && !strip->HasRoom())
        return;
    // Taken out before the pop, which destroys the front element.
    const Text next = std::move(queue.front());
    queue.pop_front();
    notice->SetMessage(next);
}

} // namespace

void UIPopupQueueMsg::Frame() {
    S01_GLOBAL_OBJECT& global = Global();
    switch (NoticeIndex) {
    case 1:
        return ShowNext(Object(), PopupMsg, global.Queue_Msg);
    case 2:
        return ShowNext(Object(), PopupMsg2, global.Queue_Msg2);
    case 3:
        return LetSpeak(global.Queue_Icon_Msg);
    case 4:
        return ShowNext(Object(), PopupMsg, global.Queue_Msg4);
    }
}

/// He stands where windows lie. Behind one he waits, and says again what it has cut short.
void UIPopupQueueMsg::LetSpeak(std::deque<DIALOG_INFO>& lines) {
    if (!NoticePlace::InWindow())
        return ShowNext(Object(), PopupIconMsg, lines);
    if (!PopupIconMsg || !PopupIconMsg->IsExcuteMsg())
        return;
    // At the front again, the interrupted line comes before those that waited behind it. The test
    // above keeps a line that has already ended from being repeated.
    lines.push_front(PopupIconMsg->Line());
    PopupIconMsg->SetEnabled(false);
}
