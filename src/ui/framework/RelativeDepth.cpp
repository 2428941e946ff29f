/*
 * Raises the widgets of this object by the depth of a widget above it, at the start, when shown or
 * each frame, as _Excute says. C_Widgets remembers the depth each had of its own, and ClearCache
 * gives it back.
 */
#include "ui/framework/RelativeDepth.h"

#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Widget.h"

DESCRIBE(RelativeDepth, Component, _Excute, _SetOnce);

Ref<Widget> RelativeDepth::Parent() {
    // The search starts at the parent object, so a widget on this very object is not taken for its
    // own parent.
    if (const Ref<SceneObject> above = Object().Parent(); !_Parent && above)
        _Parent = above->GetAbove<Widget>();
    if (!_Parent)
        SetEnabled(false);
    return _Parent;
}

void RelativeDepth::SetDepth(bool useCachedWidget) {
    const Ref<Widget> parent = Parent();
    if (!parent)
        return;
    SetEnabled(true);
    if (C_Widgets.empty() || !useCachedWidget)
        WidgetCaching();
    for (const auto& [widget, own] : C_Widgets)
        if (widget)
            widget->SetDepth(parent->Depth() + own);
    if (_SetOnce)
        SetEnabled(false);
}

void RelativeDepth::WidgetCaching() {
    // Own depths must be restored before they are read. A widget of 3 under a parent of 10 stands
    // at 13; read as it is, it would be cached as 13 and land at 23.
    ClearCache();
    for (const Ref<Widget>& widget : Object().All<Widget>())
        C_Widgets.emplace_back(widget, widget->Depth());
}

void RelativeDepth::ClearCache() {
    for (const auto& [widget, own] : std::exchange(C_Widgets, {}))
        if (widget)
            widget->SetDepth(own);
}

void RelativeDepth::Started() {
    if (_Excute == ExecuteType::OnStart)
        SetDepth();
}

void RelativeDepth::Shown() {
    if (_Excute == ExecuteType::OnEnable)
        SetDepth();
}

void RelativeDepth::Frame() {
    if (_Excute == ExecuteType::OnUpdate)
        SetDepth();
}

void RelativeDepth::Destroyed() {
    ClearCache();
}
