#include "ui/contents/raids/UI6thRaid.h"

#include "engine/base/Log.h"

void UI6thRaid::VisibleRaidUI(bool) {
    NOT_BUILT();
}
void UI6thRaid::SetBoss(UIRaidBoss) {
    NOT_BUILT();
}
void UI6thRaid::ResetBossBuffIcons(int32_t) {
    NOT_BUILT();
}
void UI6thRaid::UpdateBossBuffIcons(bool, int32_t) {
    NOT_BUILT();
}
void UI6thRaid::AddStone(int32_t) {
    NOT_BUILT();
}
void UI6thRaid::RemoveStone(int32_t) {
    NOT_BUILT();
}
void UI6thRaid::AddFlower(int32_t) {
    NOT_BUILT();
}
void UI6thRaid::RemoveFlower(int32_t) {
    NOT_BUILT();
}
void UI6thRaid::StartSkillCollTime(int32_t) {
    NOT_BUILT();
}
