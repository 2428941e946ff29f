/*
 * Estimates the server's time as its last answer plus the seconds counted since. UpdateServerTime
 * sets the base, CountSecond then adds one a second, and UpdateElapsedTime replaces the count with
 * the difference of the device's clock, which makes up for ticks that were missed.
 */
#include "core/InGameTimeManager.h"

#include "engine/base/Clock.h"
#include "engine/scene/Stage.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/TribeZones.h"

using namespace engine;

InGameTimeManager& InGameTimeManager::Instance() {
    return Lasting<InGameTimeManager>("InGameTimeManager");
}

bool InGameTimeManager::GetServerTime() {
    const bool sent = Network().T_SERVER_TIME() == 1;
    // A request that did not go out brings no answer to set isUpdate again, so the count must go
    // on.
    if (sent)
        isUpdate = false;
    return sent;
}

void InGameTimeManager::UpdateServerTime(int32_t serverTime) {
    isUpdate = true;
    ServerTime = serverTime;
    ClientTime = GetLocalTimeToSeconds();
    if (FirstClientTime == 0)
        FirstClientTime = ClientTime;
    ClientElapsedTime = 0;
}

void InGameTimeManager::UpdateElapsedTime() {
    ClientElapsedTime = GetLocalTimeToSeconds() - ClientTime;
}

int32_t InGameTimeManager::GetLocalTimeToSeconds() const {
    return int32_t(UtcNow().Unix());
}

DateTime InGameTimeManager::GetNowServerDateTime() const {
    return DateTime::FromUnix(double(ServerTime) + ClientElapsedTime + UtilitySetting::GetGMTByCountry() * 3600);
}

int32_t InGameTimeManager::GetRemainTime(int32_t time) const {
    // With ServerTime 1000 and 20 seconds counted, a time of 1050 gives 30.
    return time - ServerTime - ClientElapsedTime;
}

TimeSpan InGameTimeManager::Get_PastTime(int32_t dateSecond) {
    UpdateElapsedTime();
    // The remaining time is negative for a past date, so the sign is turned.
    return TimeSpan::Seconds(-GetRemainTime(dateSecond));
}

void InGameTimeManager::Shown() {
    CallEvery(&InGameTimeManager::CountSecond, 1, 1);
}

void InGameTimeManager::Hidden() {
    CancelCalls(&InGameTimeManager::CountSecond);
}

void InGameTimeManager::FocusChanged(bool gained) {
    if (gained)
        UpdateElapsedTime();
}

void InGameTimeManager::CountSecond() {
    if (isUpdate)
        ++ClientElapsedTime;
}
