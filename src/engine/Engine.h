#pragma once

#include "engine/base/Array.h"
#include "engine/base/DateTime.h"
#include "engine/base/Maths.h"
#include "engine/scene/Component.h"

// What the game's own headers name of the engine, under its plain names:
//
//     class UIDeadPopup : public Component {
//     public:
//         Ref<Label> LBTitle, LBTime;
//         static void Describe(Description& d);
//
// A source file includes the headers of what it uses more closely than by name.

namespace engine {
class Atlas;
class AudioSource;
class Button;
class Callback;
class Camera;
class Clip;
class ClipPlayer;
class Grid;
class Label;
class Material;
class Panel;
class ParticleEffect;
class Picture;
class ProgressBar;
class ScrollBar;
class ScrollView;
class SkinnedRenderer;
class Slider;
class SoundClip;
class Sprite;
class Template;
class TextAsset;
class TextInput;
class TextList;
class Texture;
class Toggle;
class TouchArea;
class Tween;
class Widget;
class WrappingRows;
} // namespace engine

using engine::Array, engine::Ref, engine::Color, engine::Vec2, engine::Vec3, engine::Quat;
using engine::Atlas, engine::Clip, engine::Material, engine::SoundClip, engine::Template, engine::TextAsset,
    engine::Texture;
using engine::AudioSource, engine::Camera, engine::ClipPlayer, engine::ParticleEffect, engine::SkinnedRenderer;
using engine::Button, engine::Grid, engine::Label, engine::Panel, engine::Picture, engine::ProgressBar,
    engine::ScrollBar, engine::ScrollView, engine::Slider, engine::Sprite, engine::TextInput, engine::TextList,
    engine::Toggle, engine::TouchArea, engine::Tween, engine::Widget, engine::WrappingRows;
using engine::Callback, engine::Component, engine::Description, engine::Routine, engine::SceneObject;
using engine::DateTime, engine::TimeSpan;

// The kinds of field that most classes have are made once, in Engine.cpp: each would cost a file 0.03 s.
// clang-format off
#define ENGINE_COMMON_KINDS(kind)                                                                                      \
    kind(bool) kind(float) kind(int32_t) kind(std::string) kind(Array<int32_t>)                                        \
    kind(Ref<SceneObject>) kind(Ref<Button>) kind(Ref<Grid>) kind(Ref<Label>) kind(Ref<Panel>) kind(Ref<ProgressBar>)  \
    kind(Ref<ScrollView>) kind(Ref<Slider>) kind(Ref<Sprite>) kind(Ref<TextInput>) kind(Ref<Toggle>)                   \
    kind(Array<Ref<SceneObject>>) kind(Array<Ref<Button>>) kind(Array<Ref<Label>>) kind(Array<Ref<Sprite>>)
// clang-format on
namespace engine {
struct FieldKind;
template <class T> const FieldKind& KindOf();
#define ENGINE_MADE_ONCE(Type) extern template const FieldKind& KindOf<Type>();
ENGINE_COMMON_KINDS(ENGINE_MADE_ONCE)
#undef ENGINE_MADE_ONCE
} // namespace engine
