#include "ui/framework/popups/UIPopupQueueMsg.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "data/DIALOG_INFO.h"
#include "engine/scene/Description.h"
#include "ui/framework/popups/UIPopUpCommonIconMsg.h"
#include "ui/framework/popups/UIPopUpCommonMsg2.h"
#include "ui/framework/popups/UIPopUpCommonMsg3.h"

using namespace engine;

DESCRIBE(UIPopupQueueMsg, Component, NoticeIndex, PopupMsg, PopupMsg2, PopupIconMsg);

namespace {

template <class Notice, class Text> void ShowNext(const Ref<Notice>& notice, std::deque<Text>& queue) {
    if (!notice || notice->IsExcuteMsg() || queue.empty())
        return;
    const Text next = std::move(queue.front());
    queue.pop_front();
    notice->SetMessage(next);
}

} // namespace

void UIPopupQueueMsg::Frame() {
    S01_GLOBAL_OBJECT& global = Global();
    switch (NoticeIndex) {
    case 1:
        return ShowNext(PopupMsg, global.Queue_Msg);
    case 2:
        return ShowNext(PopupMsg2, global.Queue_Msg2);
    case 3:
        return ShowNext(PopupIconMsg, global.Queue_Icon_Msg);
    case 4:
        return ShowNext(PopupMsg, global.Queue_Msg4);
    }
}
