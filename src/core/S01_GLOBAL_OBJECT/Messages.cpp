#include "core/S01_GLOBAL_OBJECT.h"

#include "engine/base/Log.h"

using namespace engine;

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

void S01_GLOBAL_OBJECT::SetFirebaseLogEvent(int32_t, const std::string&, const std::exception*) {
    NOT_BUILT();
}
