#pragma once

#include "engine/Engine.h"

#include <string>

class UIInfinityScrollView;

/// The book of attendance events. Its tabs say which was tapped; nothing fills it.
class UIAttendance : public Component {
public:
    enum class UI_ATTENDANCE_TYPE : int32_t {
        e_None,
        e_AttendanceBook,
        e_WeeklyConectReward,
        e_LevelAchive,
        e_ConectionKeep,
        e_SilverConsume,
        e_GoldConsume
    };

    Ref<SceneObject> AttendanceObj, EtcScrollViewObj;

    void SetEventListDlg(int32_t /*eventIndex*/) {} // no event has a page

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
};

class UIAttendanceBook : public Component {
public:
    Ref<Label> LBTitle;
    Ref<engine::Grid> Grid;

    static void Describe(Description& d);
};

/// Begins empty each time it is shown.
class UIAttendanceInfinityList : public Component {
public:
    Ref<UIInfinityScrollView> InfinityScrollView;

    static void Describe(Description& d);

private:
    void Hidden() override;
};

class UIAttendanceTab : public Component {
public:
    Ref<Label> LBTitle;
    Ref<engine::Button> EventTrigger;
    int32_t Index = 0;

    void SetAttendanceInfo(const std::string& title, int32_t eventIndex);
    void SetClickEvent();

    static void Describe(Description& d);
};

class AttendanceBookItem : public Component {
public:
    Ref<Label> LBCount;
    Ref<Sprite> USIcon, USCheck, USSelect;

    static void Describe(Description& d);
};
