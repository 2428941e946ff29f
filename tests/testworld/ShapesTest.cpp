#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScreenPlace.h"
#include "engine/ui/ScreenRoot.h"
#include "engine/ui/ScrollBar.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TallLength.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/WindowScale.h"
#include "tests/testworld/EachLayout.h"

using namespace engine;

namespace {

/// In lengths of the design, from the middle of the picture.
struct Box {
    Vec2 low, high;

    bool Empty() const { return low.x >= high.x || low.y >= high.y; }
    Box Within(const Box& other) const { return {glm::max(low, other.low), glm::min(high, other.high)}; }
    bool LiesIn(const Box& other) const {
        const Box both = Within(other);
        return Empty() || (both.low == low && both.high == high);
    }
};

std::ostream& operator<<(std::ostream& out, const Box& box) {
    return out << "from " << int(box.low.x) << ", " << int(box.low.y) << " to " << int(box.high.x) << ", "
               << int(box.high.y);
}

Box Placed(const SceneObject& object, const Vec4& box) {
    const Vec2 a(object.ToWorld({box.x, box.y, 0})), b(object.ToWorld({box.z, box.w, 0}));
    return {glm::min(a, b), glm::max(a, b)};
}

Box BoxOf(const Widget& widget) {
    return Placed(widget.Object(), widget.Bounds());
}

/// What it clips.
Box Region(const Panel& panel) {
    const Vec4 clip = panel.ClipRegion();
    const Vec2 half = Vec2(clip.z, clip.w) / 2.f;
    return Placed(panel.Object(), {Vec2(clip) - half, Vec2(clip) + half});
}

Ref<Panel> PanelAbove(const SceneObject& object) {
    const Ref<SceneObject> above = object.Parent();
    return above ? above->GetAbove<Panel>() : nullptr;
}

/// Without what panels clip away.
Box Seen(const Widget& widget) {
    Box box = BoxOf(widget);
    for (Ref<Panel> panel = widget.Object().GetAbove<Panel>(); panel; panel = PanelAbove(panel->Object())) {
        if (panel->Clips())
            box = box.Within(Region(*panel));
    }
    return box;
}

/// Whether its place in the picture is known: that of a part, from which screens are made, is not, nor that of what
/// waits in a closed drawer.
bool IsPlaced(const SceneObject& object) {
    for (const SceneObject* at = &object; at; at = at->Parent().Get())
        if (at->Name() == "drawer")
            return false;
    return object.GetAbove<ScreenPlace>() || object.GetAbove<WindowScale>();
}

/// A button's caption that has given way to an icon.
bool IsGone(const SceneObject& object) {
    const Ref<Label> label = object.Get<Label>();
    return label && label->Text().empty() && !object.Active() && object.Name() == "label";
}

/// Calls `visit(layout, name)` with every layout as it stands in pictures of all shapes.
template <class Visit> void EachShape(Visit visit) {
    EachLayout([&](const Template& layout, const std::filesystem::path& path) {
        const SceneObject& root = layout.Root();
        for (const Vec2 shape : {Vec2(1280, 720), Vec2(1728, 720), Vec2(720, 1280), Vec2(480, 1056), Vec2(768, 1024)}) {
            SetScreenSize(shape);
            for (const Ref<WindowScale>& window : root.All<WindowScale>())
                window->Fit();
            for (const Ref<ScreenPlace>& place : root.All<ScreenPlace>())
                place->Fit();
            for (const Ref<TallLength>& length : root.All<TallLength>())
                length->Fit();
            visit(root, path.stem().string() + " in " + std::to_string(int(shape.x)) + " x " +
                            std::to_string(int(shape.y)) + ": ");
        }
    });
}

/// Texts are as large as their labels at most, in whatever language.
TEST(ShapesTest, WhatCanBePressedOrReadLiesInsideThePicture) {
    constexpr float Rim = 2; // of pictures, which is empty
    int seen = 0;
    EachShape([&](const SceneObject& root, const std::string& where) {
        const Vec2 half = ScreenRoot::VisibleSize() / 2.f + Rim;
        for (const Ref<Widget>& widget : root.All<Widget>()) {
            const SceneObject& object = widget->Object();
            const bool matters = object.Get<Button>() || object.Get<Toggle>() || object.Get<Label>();
            if (!matters || !IsPlaced(object) || IsGone(object))
                continue;
            EXPECT_TRUE(Seen(*widget).LiesIn({-half, half})) << where << object.Path() << " reaches " << Seen(*widget);
            ++seen;
        }
    });
    EXPECT_GT(seen, 10'000);
}

/// A sheet that is shorter than an upright page stands at its foot.
TEST(ShapesTest, WhatOpensOverALongPageLeavesItsFirstRowsFree) {
    EachShape([&](const SceneObject& root, const std::string& where) {
        for (const Ref<Sprite>& frame : root.All<Sprite>()) {
            const Ref<TallLength> longer = frame->Object().Get<TallLength>();
            if (frame->SpriteName() != "window" || !longer || longer->by == 0)
                continue;
            const Box page = BoxOf(*frame);
            for (const Ref<Sprite>& sheet : frame->Object().Parent()->All<Sprite>()) {
                const Box box = BoxOf(*sheet);
                if (sheet->SpriteName() == "window" && sheet != frame) {
                    EXPECT_LE(box.low.y - page.low.y, page.high.y - box.high.y + 1)
                        << where << sheet->Object().Path() << " reaches " << box << " on " << page;
                }
            }
        }
    });
}

/// A list has a panel of its own, which takes every touch within its clip.
TEST(ShapesTest, NoListLiesOverTheBarBesideIt) {
    int seen = 0;
    EachShape([&](const SceneObject& root, const std::string& where) {
        for (const Ref<ScrollBar>& bar : root.All<ScrollBar>()) {
            const Ref<SceneObject> page = bar->Object().Parent();
            if (!page)
                continue;
            for (const Ref<SceneObject>& beside : page->Children()) {
                const Ref<Panel> list = beside->Get<Panel>();
                if (!list || !list->Clips() || !beside->Active())
                    continue;
                const Box both = BoxOf(*bar->Background()).Within(Region(*list));
                EXPECT_LT(std::min(both.high.x - both.low.x, both.high.y - both.low.y), 1) << where << beside->Path();
                ++seen;
            }
        }
    });
    EXPECT_GT(seen, 100);
}

} // namespace
