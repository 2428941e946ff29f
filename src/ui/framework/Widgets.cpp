/*
 * Helpers without state of their own that fill widgets, switch and place scene objects, and turn
 * places and names from one form into another. Those that take a widget or object check it first,
 * so that a caller can pass on a field its template left empty.
 */
#include "ui/framework/Widgets.h"

#include "engine/base/Encoding.h"
#include "engine/base/Failure.h"
#include "engine/base/Text.h"
#include "engine/draw/Atlas.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/Camera.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/Scenes.h"

using namespace engine;

namespace {

constexpr int WorldLayer = 0, ScreenLayer = 8;

Color InBytes(const Color& color) {
    return FromBytes(ToBytes(color));
}

} // namespace

void UtilitySetting::SET_SPRITE(const Ref<Sprite>& sprite, std::string_view spriteName) {
    if (sprite)
        sprite->SetSprite(spriteName);
}

void UtilitySetting::SET_SPRITE(const Ref<Sprite>& sprite, const Ref<Atlas>& atlas, std::string_view spriteName) {
    if (!sprite)
        return;
    // Atlas first, so that the name is set with the atlas it belongs to already in place.
    sprite->SetAtlas(atlas);
    sprite->SetSprite(spriteName);
}

void UtilitySetting::SET_SPRITE_COLOR(const Ref<Sprite>& sprite, const Color& color) {
    if (sprite)
        sprite->SetTint(InBytes(color));
}

void UtilitySetting::SET_LABEL(const Ref<Label>& label, std::string_view text, const Color& color) {
    if (!label)
        return;
    label->SetText(text);
    label->SetTint(InBytes(color));
}

void UtilitySetting::SET_LABEL_FIXCOLOR(const Ref<Label>& label, std::string_view text) {
    if (label)
        label->SetText(text);
}

void UtilitySetting::SetSkillOptionData(const Ref<Label>& label, std::string_view text, bool isShow,
                                        const Color& color) {
    SET_LABEL(label, text, color);
    SET_ACTIVE_GAMEOBJECT(isShow, label);
}

void UtilitySetting::SetSkillOptionData_FixColor(const Ref<Label>& label, std::string_view text, bool isShow,
                                                 const Color&) {
    // The label's own tint goes through SET_LABEL and back, rounded to bytes there. The check
    // comes before Tint is read from the label.
    if (label)
        SetSkillOptionData(label, text, isShow, label->Tint());
}

void UtilitySetting::SET_ENABLE_BOXCOLLIDER(bool isEnable, const Ref<Component>& area) {
    if (area)
        area->SetEnabled(isEnable);
}

void UtilitySetting::SET_ACTIVE_GAMEOBJECT(bool isActive, const Ref<SceneObject>& object) {
    if (object)
        object->SetActive(isActive);
}

void UtilitySetting::SET_ACTIVE_GAMEOBJECT(bool isActive, const Ref<Component>& onObject) {
    // Switches the whole object that bears the component, where SET_ENABLE_BOXCOLLIDER switches
    // the component alone.
    if (onObject)
        onObject->Object().SetActive(isActive);
}

void UtilitySetting::AttachObj(const Ref<SceneObject>& child, const Ref<SceneObject>& parent) {
    if (child && !child->Parent())
        child->Attach(parent);
}

void UtilitySetting::AttachObj(const Ref<SceneObject>& child, const Ref<SceneObject>& parent, const Vec3& position,
                               const Quat& rotation, const Vec3& scale) {
    if (!child)
        return;
    // Unlike the overload above, this one attaches a child that has a parent already.
    child->Attach(parent, position);
    child->SetRotation(rotation);
    child->SetScale(scale);
}

void UtilitySetting::SetPosObj(const Ref<SceneObject>& object, const Vec3& position, const Quat& rotation) {
    // Returning here skips the scale as well, so an object already in place keeps the one it has.
    if (!object || object->WorldPosition() == position)
        return;
    object->SetWorldPosition(position);
    object->SetWorldRotation(rotation);
    object->SetScale(1);
}

void UtilitySetting::SetTransformPosObj(const Ref<SceneObject>& object, const Vec3& position, const Quat& rotation) {
    // Done before the place is compared, so an object that is already there loses its parent, too.
    if (object && object->Parent())
        object->SetParent(nullptr, true);
    SetPosObj(object, position, rotation);
}

Ref<SceneObject> UtilitySetting::FindChildByName(std::string_view name, const Ref<SceneObject>& object) {
    return object ? object->Find(name) : nullptr;
}

Vec3 UtilitySetting::Get2DUIPos(const Vec3& world) {
    const Ref<Camera> scene = Camera::ForLayer(WorldLayer), screens = Camera::ForLayer(ScreenLayer);
    // Goes by way of the screen: the scene's camera gives the point on it, the other camera turns
    // that into a place of its own world. With either camera missing the place comes back
    // unchanged.
    return scene && screens ? screens->ScreenToWorld(scene->WorldToScreen(world)) : world;
}

std::string UtilitySetting::EncodingPlayerPrefs_Hangeul(std::string_view hangeul) {
    // Base64 leaves plain ASCII characters: "Hi" becomes "SGk=".
    return ToBase64(hangeul);
}

std::string UtilitySetting::DecodingPlayerPrefs_Hangeul(std::string_view keyName) {
    try {
        return FromBase64(keyName);
    } catch (const Failure&) {
        // An encoded empty text gives the same result, so a caller can't tell the two apart.
        return {};
    }
}

std::string UtilitySetting::GetUIPath(E_SCENE_TYPE sceneType, std::string_view panelName) {
    // Read by the number of the scene type, so the order must follow E_SCENE_TYPE, and a type must
    // lie between 0 and 5.
    static constexpr std::string_view Names[] = {"NONE", "CI", "PATCH", "TITLE", "PLAY", "MAX"};
    return GetUIPath(Names[int32_t(sceneType)], panelName);
}

std::string UtilitySetting::GetUIPath(std::string_view sceneName, std::string_view panelName) {
    // "PLAY" and "Bag" give "PLAY/BagPanel".
    return Format("{0}/{1}Panel", sceneName, panelName);
}
