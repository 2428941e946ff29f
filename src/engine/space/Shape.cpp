/*
 * Measures a shape over its pieces and finds shapes by the names that templates give.
 */
#include "engine/space/Shape.h"

#include "engine/scene/Template.h"
#include "engine/space/Faces.h"
#include "engine/space/Model.h"

namespace engine {

Vec3 Shape::Lowest() const {
    // Starts from a real piece, as starting from 0 would pull the origin into the bounds of shapes
    // that lie away from it.
    Vec3 lowest = pieces.empty() ? Vec3(0) : pieces[0].mesh->Lowest();
    for (const Piece& piece : pieces)
        lowest = glm::min(lowest, piece.mesh->Lowest());
    return lowest;
}

Vec3 Shape::Highest() const {
    Vec3 highest = pieces.empty() ? Vec3(0) : pieces[0].mesh->Highest();
    for (const Piece& piece : pieces)
        highest = glm::max(highest, piece.mesh->Highest());
    return highest;
}

std::shared_ptr<const Faces> Shape::Faces() const {
    // Built on first request, then shared; pieces changed afterwards would not show in it.
    if (!faces)
        faces = std::make_shared<engine::Faces>(*this);
    return faces;
}

Ref<Shape> Shape::Find(const std::string& name, AssetSource& home) {
    if (Ref<Shape> body = Body(name))
        return body;
    if (Ref<Model> model = home.Load<Model>(name))
        return model->FindShape({});
    // The whole name was no model, so the last part names a shape inside one: "props/cart/Wheel"
    // is Wheel in props/cart.
    const size_t slash = name.rfind('/');
    if (slash == name.npos)
        return nullptr;
    Ref<Model> model = home.Load<Model>(name.substr(0, slash));
    return model ? model->FindShape(name.substr(slash + 1)) : nullptr;
}

void ReadValue(Ref<Shape>& field, const Json& value, TemplateReader& reader) {
    std::string name;
    ReadValue(name, value, reader);
    field = Shape::Find(name, reader.Assets());
}

} // namespace engine
