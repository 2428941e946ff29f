/*
 * Holds the client's message methods and the mapping from a numbered event type to one call of
 * RecordEvent. The templates in the class turn their arguments into an array of TextValue and pass
 * it on to ShowText or ShowBroadcast.
 */
#include "core/S01_GLOBAL_OBJECT.h"

#include "engine/base/Log.h"
#include "engine/device/Analytics.h"

using namespace engine;

// The span points into an array that lives only for the caller's statement, so it must not be kept
// after the return.
void S01_GLOBAL_OBJECT::ShowText(int32_t, std::span<const TextValue>) {
    NOT_BUILT();
}

void S01_GLOBAL_OBJECT::ShowBroadcast(int32_t, std::span<const TextValue>) {
    NOT_BUILT();
}

void S01_GLOBAL_OBJECT::SHOW_MESSAGE_1(const std::string&) {
    NOT_BUILT();
}

void S01_GLOBAL_OBJECT::SHOW_MESSAGE_2(const std::string&, float, float, float, float) {
    NOT_BUILT();
}

void S01_GLOBAL_OBJECT::SHOW_MESSAGE_2(const std::string&, float, float, float, float, float) {
    NOT_BUILT();
}

void S01_GLOBAL_OBJECT::SHOW_GAUGE(float, const std::string&) {
    NOT_BUILT();
}

void S01_GLOBAL_OBJECT::SHOW_MESSAGE_3(const std::string&) {
    NOT_BUILT();
}

void S01_GLOBAL_OBJECT::SHOW_MESSAGE_4(const std::string&) {
    NOT_BUILT();
}

void S01_GLOBAL_OBJECT::SHOW_LOW_MESSAGE(const std::string&) {
    NOT_BUILT();
}

void S01_GLOBAL_OBJECT::SHOW_ICON_MESSAGE(const DIALOG_INFO&) {
    NOT_BUILT();
}

void S01_GLOBAL_OBJECT::SHOW_BROADCAST_MESSAGE(const BROADCAST_MESSAGE_DATA&, const std::string&) {
    NOT_BUILT();
}

void S01_GLOBAL_OBJECT::SHOW_BROADCAST_MESSAGE_BY_STRING_POPUP(int32_t, const std::string&) {
    NOT_BUILT();
}

// The key code is the second argument for types 0 and 5 and the first for 1 to 4: type 4 with "A"
// records "A", "IAP_PURCHASING", 1. Other types record nothing.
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
        // Both branches are wrapped because the conditional needs one common type.
        return RecordEvent("Error", keyCode, e ? TextValue(e->what()) : TextValue(1));
    }
}
