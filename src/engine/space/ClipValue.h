#pragma once

#include "engine/base/Maths.h"

#include <string>
#include <string_view>

namespace engine {

class SceneObject;

/// Something of an object that a clip can move, by the name that clip files use.
struct ClipValue {
    std::string_view name;
    int numbers;  // in a key
    bool blends;  // else it changes at each key
    bool turning; // a rotation as x, y, z, w
    /// `field` is for values of components: "Class.field".
    void (*set)(SceneObject& object, const std::string& field, const Vec4& value);

    /// Null when there is no such value. A name with a dot is a number field that a component describes.
    static const ClipValue* Find(std::string_view name);
    Vec4 Mix(const Vec4& from, const Vec4& to, float part) const;
};

} // namespace engine
