#pragma once

#include "engine/Engine.h"
#include "engine/scene/EnumNames.h"

#include <utility>
#include <vector>

/// When a RelativeDepth does its work.
enum class ExecuteType : int32_t { OnStart, OnEnable, OnUpdate };
template <> inline constexpr std::string_view engine::EnumNames<ExecuteType>[] = {"start", "enable", "update"};

/// Draws all widgets of its object and below over the nearest widget above: their own depths count from that one's.
class RelativeDepth : public Component {
public:
    Ref<Widget> Parent(); // missing, and this switched off, when there is none
    bool IsReady() const { return !_SetOnce || Enabled(); }

    void SetDepth() { SetDepth(false); }
    /// With the widgets known from before, or with those that are there now.
    void SetDepth(bool useCachedWidget);
    void WidgetCaching();
    void ClearCache(); // gives the widgets their own depths back

    static void Describe(Description& d);

private:
    void Started() override;
    void Shown() override;
    void Frame() override;
    void Destroyed() override;

    ExecuteType _Excute = ExecuteType::OnEnable;
    bool _SetOnce = true;
    Ref<Widget> _Parent;
    std::vector<std::pair<Ref<Widget>, int>> C_Widgets; // with their own depths
};
