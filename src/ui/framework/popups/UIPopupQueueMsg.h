#pragma once

#include "engine/Engine.h"

#include <deque>

class UIPopUpCommonIconMsg;
class UIPopUpCommonMsg2;
class UIPopUpCommonMsg3;
struct DIALOG_INFO;

/// Feeds one kind of notice: when a text has gone, and there is a line for it, the next of its queue comes.
class UIPopupQueueMsg : public Component {
public:
    int32_t NoticeIndex = 1;                // 1 the banner, 2 the line, 3 who speaks, 4 the low banner
    Ref<UIPopUpCommonMsg2> PopupMsg;        // of 1 and 4
    Ref<UIPopUpCommonMsg3> PopupMsg2;       // of 2
    Ref<UIPopUpCommonIconMsg> PopupIconMsg; // of 3

    static void Describe(Description& d);

private:
    void Frame() override;
    void LetSpeak(std::deque<DIALOG_INFO>& lines);
};
