#pragma once

#include "engine/Engine.h"
#include "ui/framework/Scenes.h"

#include <string>
#include <string_view>

/// Widgets and scene objects. Every screen fills its template with these: what a template does not have is passed over
/// without a word.
namespace UtilitySetting {

void SET_SPRITE(const Ref<Sprite>& sprite, std::string_view spriteName);
void SET_SPRITE(const Ref<Sprite>& sprite, const Ref<Atlas>& atlas, std::string_view spriteName);
// Colours count in whole bytes, each to the nearest.
void SET_SPRITE_COLOR(const Ref<Sprite>& sprite, const Color& color);
void SET_LABEL(const Ref<Label>& label, std::string_view text, const Color& color = {}); // white
void SET_LABEL_FIXCOLOR(const Ref<Label>& label, std::string_view text);                 // keeps its colour
void SetSkillOptionData(const Ref<Label>& label, std::string_view text, bool isShow, const Color& color);
void SetSkillOptionData_FixColor(const Ref<Label>& label, std::string_view text, bool isShow, const Color& ignored);
void SET_ENABLE_BOXCOLLIDER(bool isEnable, const Ref<Component>& area);
void SET_ACTIVE_GAMEOBJECT(bool isActive, const Ref<SceneObject>& object);
void SET_ACTIVE_GAMEOBJECT(bool isActive, const Ref<Component>& onObject);

/// Leaves a child alone that has a parent already; SceneObject::Attach takes any.
void AttachObj(const Ref<SceneObject>& child, const Ref<SceneObject>& parent);
void AttachObj(const Ref<SceneObject>& child, const Ref<SceneObject>& parent, const Vec3& position,
               const Quat& rotation, const Vec3& scale);
/// To a place in the world, at scale 1. An object that is there already does not turn either.
void SetPosObj(const Ref<SceneObject>& object, const Vec3& position, const Quat& rotation);
/// The same, and takes it from its parent.
void SetTransformPosObj(const Ref<SceneObject>& object, const Vec3& position, const Quat& rotation);
/// The object itself or the first below it; missing when there is none.
Ref<SceneObject> FindChildByName(std::string_view name, const Ref<SceneObject>& object);
/// Where something in the world lies for the camera of the screens.
Vec3 Get2DUIPos(const Vec3& world);

// Any text as the name of a stored setting, and back; what is no such name gives an empty text.
std::string EncodingPlayerPrefs_Hangeul(std::string_view hangeul);
std::string DecodingPlayerPrefs_Hangeul(std::string_view keyName);
std::string GetUIPath(E_SCENE_TYPE sceneType, std::string_view panelName);
std::string GetUIPath(std::string_view sceneName, std::string_view panelName);

} // namespace UtilitySetting
