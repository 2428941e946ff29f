/*
 * Turns a glTF file into a model of nodes, shapes, textures and clips, and builds scene objects
 * from it. GltfReader works in a fixed order, since later steps use earlier ones: surfaces, nodes,
 * shapes with their bones, clips, and last CompleteClips, which needs all clips and the pose at
 * rest. Places, turns and matrices are mirrored as they are read, and triangles change their order
 * to match. Model::Build then makes an object for each node, gives it a renderer if it has a
 * shape, and puts a ClipPlayer on the root if there are clips.
 */
#include "engine/space/Model.h"

#include "engine/draw/Texture.h"
#include "engine/scene/Copier.h"
#include "engine/scene/Template.h"
#include "engine/space/ClipPlayer.h"
#include "engine/space/ClipValue.h"
#include "engine/space/Gltf.h"
#include "engine/space/SkinnedRenderer.h"

#include <glm/gtc/type_ptr.hpp>

namespace engine {
namespace {

constexpr int DeepestTree = 60;
constexpr size_t MostBones = 256;
constexpr size_t MostCurves = 1'000'000;

// These files have x to the left when z is forward: everything is mirrored on its way in.

Vec3 Mirrored(const float* v) {
    return {-v[0], v[1], v[2]};
}
// Mirroring x keeps a turn about x and reverses those about y and z. The file's quarter turn about
// y, (0, 0.71, 0, 0.71) as x, y, z, w, becomes (0, -0.71, 0, 0.71).
Quat MirroredTurn(const float* v) {
    return glm::normalize(Quat(v[3], v[0], -v[1], -v[2]));
}
// The right mirror takes a mirrored point back to the file's space and the left one mirrors the
// result, so the matrix fits points that went through Mirrored.
Mat4 MirroredMatrix(const float* v) {
    const Mat4 mirror(Vec4(-1, 0, 0, 0), Vec4(0, 1, 0, 0), Vec4(0, 0, 1, 0), Vec4(0, 0, 0, 1));
    return mirror * glm::make_mat4(v) * mirror;
}

/// Colours are stored by the amount of light, and shown by how bright they look.
float Shown(float light) {
    // Half of the light, 0.5, is shown as about 0.73.
    return std::pow(Clamp01(light), 1 / 2.2f);
}
// Alpha is no amount of light, so it is only clamped.
Color ShownColor(const float* light) {
    return {Shown(light[0]), Shown(light[1]), Shown(light[2]), Clamp01(light[3])};
}

// Callers pass data() on without looking at the size, so a list of another length must fail here.
// The result is a temporary in these calls: its pointer holds only until the end of the statement.
std::vector<float> Floats(const Json& json, size_t count) {
    auto numbers = json.get<std::vector<float>>();
    if (numbers.size() != count || !std::ranges::all_of(numbers, [](float number) { return std::abs(number) < 1e9f; }))
        throw Failure("numbers of an unexpected kind: " + json.dump());
    return numbers;
}

// The cross product is as long as twice the triangle's area, so large faces count for more in a
// corner that they share. The indices must already be in their mirrored order, or the normals
// would point to the other side.
void SetNormals(std::vector<MeshVertex>& corners, const std::vector<uint32_t>& indices) {
    for (MeshVertex& corner : corners)
        corner.normal = Vec3(0);
    for (size_t i = 0; i + 2 < indices.size(); i += 3) {
        MeshVertex &a = corners[indices[i]], &b = corners[indices[i + 1]], &c = corners[indices[i + 2]];
        const Vec3 facing = glm::cross(b.position - a.position, c.position - a.position);
        for (MeshVertex* corner : {&a, &b, &c})
            corner->normal += facing;
    }
    for (MeshVertex& corner : corners)
        corner.normal = Direction(corner.normal);
}

/// As parts of 255 that add up to it.
void SetWeights(MeshVertex& corner, const float* weights) {
    // The first weight is not rounded but takes what the others leave, so the sum is exact: 0.5,
    // 0.25, 0.25 and 0 become 127, 64, 64 and 0. If the sum is 0, the first bone gets all 255.
    const float sum = weights[0] + weights[1] + weights[2] + weights[3];
    int left = 255;
    for (int i = 3; i > 0; --i) {
        const int weight = sum > 0 ? std::clamp(int(weights[i] / sum * 255 + 0.5f), 0, left) : 0;
        corner.weights[i] = uint8_t(weight);
        left -= weight;
    }
    corner.weights[0] = uint8_t(left);
}

/// What becomes a piece of a shape.
struct RawPiece {
    std::vector<MeshVertex> corners;
    std::vector<uint32_t> indices;
    Surface surface;
};

/// Files list all bones of a skeleton for each part: hair hangs on one to three of them. The fewer, the more equal
/// parts are drawn in one call.
void DropIdleBones(std::vector<Shape::Bone>& bones, std::vector<RawPiece>& pieces) {
    // Holds two things in turn: first a mark for each bone that some corner hangs on with a
    // weight, then that bone's new number.
    std::vector<uint8_t> places(bones.size()); // of those that stay
    for (const RawPiece& piece : pieces)
        for (const MeshVertex& corner : piece.corners)
            for (int i = 0; i < 4; ++i)
                places[corner.bones[i]] |= corner.weights[i] > 0;
    std::vector<Shape::Bone> moving;
    // exchange reads the mark and writes the new number in one step. If of four bones only 1 and 3
    // are used, places ends as 0, 0, 1, 1, and corners on bone 3 change to 1. The numbers fit a
    // byte, as ReadBones lets no more than 256 bones in.
    for (size_t bone = 0; bone < places.size(); ++bone)
        if (std::exchange(places[bone], uint8_t(moving.size())))
            moving.push_back(std::move(bones[bone]));
    // With no weight anywhere the bones stay as they are; an empty list would make Build treat the
    // shape as one without a skeleton.
    if (moving.empty())
        return;
    bones = std::move(moving);
    // Slots without weight go to bone 0, since the bone they named may be gone.
    for (RawPiece& piece : pieces)
        for (MeshVertex& corner : piece.corners)
            for (int i = 0; i < 4; ++i)
                corner.bones[i] = corner.weights[i] > 0 ? places[corner.bones[i]] : 0;
}

} // namespace

// Fills one model from one file. It translates between the file's numbers for nodes, materials and
// meshes and the model's own places.
class GltfReader {
public:
    // Members are set up in the order of their declaration, so `file` has to be declared before
    // `places`, which is sized by the file's nodes.
    GltfReader(Model& model, std::string_view bytes, AssetSource& home)
        : model(model), home(home), file(bytes, home), places(file.Count("nodes"), -1) {}

    void Read() {
        ReadSurfaces();
        ReadNodes();
        // Runs over the file's nodes, not the model's, because the mesh and skin are named there.
        // All nodes have their places by now, so a skin may name bones from anywhere in the tree.
        for (size_t i = 0; i < places.size(); ++i)
            if (places[i] >= 0)
                model.nodes[places[i]].shape = ReadShape(file.Root()["nodes"][i]);
        // Needs the final bone lists, after DropIdleBones has gone over each shape.
        LetSimplerBodyCast();
        for (int i = 0; i < file.Count("animations"); ++i)
            ReadClip(file.Root()["animations"][i]);
        CompleteClips();
    }

private:
    void ReadSurfaces();
    Ref<Texture> ReadTexture(const Json& use);
    void ReadNodes();
    void ReadNode(const Json& index, int parent, int depth);
    int ReadShape(const Json& node);
    RawPiece ReadPiece(const Json& primitive, size_t bones);
    std::vector<Shape::Bone> ReadBones(const Json& skin);
    void LetSimplerBodyCast();
    void ReadClip(const Json& animation);
    void CompleteClips();
    void ReadCurve(Clip& clip, const Json& channel, const Json& sampler);

    Model& model;
    AssetSource& home;
    Gltf file;
    // In the order of the file's materials, so that ReadPiece can use their numbers directly.
    std::vector<Surface> surfaces;
    std::vector<int> places; // of the file's nodes among the model's; -1 for those that no scene shows
    // By mesh and skin, with -1 for no skin: nodes that show the same pair share one shape.
    std::map<std::pair<int, int>, int> shapes;
};

void GltfReader::ReadSurfaces() {
    for (int i = 0; i < file.Count("materials"); ++i) {
        const Json& material = file.Root()["materials"][i];
        const Json look = material.value("pbrMetallicRoughness", Json::object());
        // Added even if the material says nothing about its look, or the numbers of those after it
        // would shift.
        Surface& surface = surfaces.emplace_back();
        if (look.contains("baseColorFactor")) {
            surface.color = ShownColor(Floats(look["baseColorFactor"], 4).data());
        }
        if (look.contains("baseColorTexture"))
            surface.texture = ReadTexture(look["baseColorTexture"]);
        const std::string mode = material.value("alphaMode", "OPAQUE");
        // A missing mode, and one that is neither BLEND nor MASK, counts as solid.
        surface.blend = mode == "BLEND" ? Surface::Transparent : mode == "MASK" ? Surface::Cutout : Surface::Solid;
        surface.bothSides = material.value("doubleSided", false);
        surface.lit = !material.value("extensions", Json::object()).contains("KHR_materials_unlit");
    }
}

// An image with a path of its own comes from the asset source. One that lies in a buffer or in a
// data URI is decoded here and belongs to the model, which is why InUse looks at the model's
// textures.
Ref<Texture> GltfReader::ReadTexture(const Json& use) {
    const Json& image = file.Item("images", file.Item("textures", use.at("index")).at("source"));
    const std::string uri = image.value("uri", "");
    if (!uri.empty() && !uri.starts_with("data:"))
        return home.Load<Texture>(uri);
    // With neither a uri nor a bufferView, Index gives -1 and View throws.
    const std::string bytes =
        uri.empty() ? std::string(file.View(file.Index(image, "bufferView", "bufferViews"))) : file.Data(uri);
    return model.textures.emplace_back(Texture::Read("", bytes, home)).get();
}

void GltfReader::ReadNodes() {
    if (file.Count("scenes") == 0)
        throw Failure("the model shows nothing");
    // A file that does not say which scene to show gets its first. Nodes outside of the chosen
    // scene keep -1 in `places`.
    const Json& scene = file.Item("scenes", file.Root().value("scene", Json(0)));
    for (const Json& index : scene.value("nodes", Json::array()))
        ReadNode(index, -1, 0);
}

void GltfReader::ReadNode(const Json& index, int parent, int depth) {
    const Json& json = file.Item("nodes", index);
    int& place = places[index.get<size_t>()];
    // A place that is already set means that the node has two parents or is its own ancestor. The
    // limit keeps the recursion from going too deep.
    if (place >= 0 || depth > DeepestTree)
        throw Failure("the objects form no tree");
    // Set before the children are read, so that a ring is noticed when it comes back here.
    place = int(model.nodes.size());
    Model::Node node;
    node.name = json.value("name", "node" + index.dump());
    node.parent = parent;
    if (json.contains("matrix")) {
        const Mat4 matrix = MirroredMatrix(Floats(json["matrix"], 16).data());
        // The matrix is taken apart: its last column is the position, and the other columns
        // without their scale give the rotation.
        node.position = Vec3(matrix[3]);
        node.scale = ScaleOf(matrix);
        // Keeps a scale of 0 from dividing by zero.
        const Vec3 size = glm::max(node.scale, Vec3(1e-9f));
        node.rotation = glm::normalize(
            glm::quat_cast(glm::mat3(Vec3(matrix[0]) / size.x, Vec3(matrix[1]) / size.y, Vec3(matrix[2]) / size.z)));
    }
    if (json.contains("translation"))
        node.position = Mirrored(Floats(json["translation"], 3).data());
    if (json.contains("rotation"))
        node.rotation = MirroredTurn(Floats(json["rotation"], 4).data());
    // Not mirrored: a scale along the axes is the same on both sides of the mirror.
    if (json.contains("scale"))
        node.scale = glm::make_vec3(Floats(json["scale"], 3).data());
    // Added before its children, so a parent always has the lower number. Build relies on it.
    model.nodes.push_back(std::move(node));
    const int own = place;
    for (const Json& child : json.value("children", Json::array()))
        ReadNode(child, own, depth + 1);
}

int GltfReader::ReadShape(const Json& node) {
    const int mesh = file.Index(node, "mesh", "meshes"), skin = file.Index(node, "skin", "skins");
    if (mesh < 0)
        return -1;
    // Looks the pair up and enters it in one step, with the number that the new shape will have.
    // Nothing may be added to model.shapes between here and the push_back below, or that number
    // would name another shape.
    const auto [known, fresh] = shapes.emplace(std::pair(mesh, skin), int(model.shapes.size()));
    if (!fresh)
        return known->second;
    auto shape = std::make_unique<Shape>();
    if (skin >= 0)
        shape->bones = ReadBones(file.Root()["skins"][skin]);
    std::vector<RawPiece> pieces;
    // A primitive without a mode is one of triangles in glTF. Points, lines, strips and fans are
    // left out.
    for (const Json& primitive : file.Root()["meshes"][mesh].at("primitives"))
        if (Gltf::Size(primitive, "mode", 4) == 4) // triangles
            pieces.push_back(ReadPiece(primitive, shape->bones.size()));
    // Only after all pieces are read: a bone that is idle in one may move another.
    if (!shape->bones.empty())
        DropIdleBones(shape->bones, pieces);
    for (RawPiece& piece : pieces)
        shape->pieces.push_back(
            {std::make_unique<Mesh>(std::move(piece.corners), std::move(piece.indices)), piece.surface});
    model.shapes.push_back(std::move(shape));
    return known->second;
}

std::vector<Shape::Bone> GltfReader::ReadBones(const Json& skin) {
    const Json& joints = skin.at("joints");
    // Corners name a bone by one byte, 0 to 255.
    if (joints.size() > MostBones)
        throw Failure("a part has more than 256 bones");
    std::vector<float> rests;
    if (const int accessor = file.Index(skin, "inverseBindMatrices", "accessors"); accessor >= 0)
        rests = file.Numbers<float>(accessor, 16);
    std::vector<Shape::Bone> bones;
    for (const Json& joint : joints) {
        // Called for its check, before the number is used as an index.
        file.Item("nodes", joint);
        const int place = places[joint.get<size_t>()];
        if (place < 0)
            throw Failure("a bone is no part of the tree");
        Shape::Bone& bone = bones.emplace_back();
        bone.name = model.nodes[place].name;
        // The file lists 16 numbers for each bone, in the order of the joints: the third bone
        // reads from 32 on. Bones past the end of a short list, or without one, keep the default.
        if (bones.size() * 16 <= rests.size())
            bone.fromRest = MirroredMatrix(&rests[(bones.size() - 1) * 16]);
    }
    return bones;
}

// Hands the meshes of the shape at "Far" to those at "Body" through CastAs, piece by piece in
// their order. The two skeletons may number their bones differently, so these are matched by name.
// All conditions are tested before the first call, so either all pieces get a partner or none
// does.
void GltfReader::LetSimplerBodyCast() {
    const Ref<Shape> body = model.FindShape("Body"), far = model.FindShape("Far");
    if (!body || !far || far->bones.empty() || far->pieces.size() != body->pieces.size())
        return;
    // For each bone of `far` its number in `body`: if `far` has hip and knee, and `body` has root,
    // hip and knee, this is 1, 2.
    std::vector<uint8_t> bones;
    for (const Shape::Bone& bone : far->bones) {
        const auto same = std::ranges::find(body->bones, bone.name, &Shape::Bone::name);
        if (same == body->bones.end())
            return;
        bones.push_back(uint8_t(same - body->bones.begin()));
    }
    for (size_t i = 0; i < body->pieces.size(); ++i)
        body->pieces[i].mesh->CastAs(*far->pieces[i].mesh, bones);
}

RawPiece GltfReader::ReadPiece(const Json& primitive, size_t bones) {
    const Json& attributes = primitive.at("attributes");
    // A missing attribute gives an empty list. The size tests below then leave the corner's
    // default, so only positions decide how many corners there are.
    const auto read = [&](const char* name, int width) {
        const int accessor = file.Index(attributes, name, "accessors");
        return accessor < 0 ? std::vector<float>() : file.Numbers<float>(accessor, width);
    };
    const std::vector<float> positions = read("POSITION", 3), normals = read("NORMAL", 3), uvs = read("TEXCOORD_0", 2),
                             lightUvs = read("TEXCOORD_1", 2), joints = read("JOINTS_0", 4),
                             weights = read("WEIGHTS_0", 4), colors = read("COLOR_0", 4);
    const size_t count = positions.size() / 3;
    std::vector<MeshVertex> corners(count);
    for (size_t i = 0; i < count; ++i) {
        MeshVertex& corner = corners[i];
        corner.position = Mirrored(&positions[3 * i]);
        // Normals are taken only if there is one for each position; otherwise all are computed at
        // the end.
        if (normals.size() == positions.size())
            corner.normal = Mirrored(&normals[3 * i]);
        if (uvs.size() >= 2 * count)
            corner.uv = {uvs[2 * i], uvs[2 * i + 1]};
        if (lightUvs.size() >= 2 * count)
            corner.lightUv = {lightUvs[2 * i], lightUvs[2 * i + 1]};
        if (colors.size() >= 4 * count)
            corner.color = VertexColor(ShownColor(&colors[4 * i]));
        // Without bones in the shape, or with too few joints or weights, the corner hangs on
        // nothing.
        if (bones == 0 || joints.size() < 4 * count || weights.size() < 4 * count)
            continue;
        SetWeights(corner, &weights[4 * i]);
        // Tested before the cast, as a float that does not fit a byte has no defined result there.
        // This also keeps DropIdleBones within its list.
        for (int j = 0; j < 4; ++j) {
            if (joints[4 * i + j] < 0 || joints[4 * i + j] >= float(bones))
                throw Failure("a corner hangs on a bone that the part lacks");
            corner.bones[j] = uint8_t(joints[4 * i + j]);
        }
    }

    std::vector<uint32_t> indices;
    // Without indices, three corners in a row form a triangle.
    if (const int accessor = file.Index(primitive, "indices", "accessors"); accessor >= 0)
        indices = file.Numbers<uint32_t>(accessor, 1);
    else
        for (uint32_t i = 0; i < count; ++i)
            indices.push_back(i);
    // Drops an unfinished triangle at the end: 8 indices become 6.
    indices.resize(indices.size() / 3 * 3);
    // Has to come before SetNormals, which uses the indices unchecked.
    if (std::ranges::any_of(indices, [&](uint32_t index) { return index >= count; }))
        throw Failure("a triangle names a corner that the mesh lacks");
    // Mirroring reverses the sense in which the corners go round, so 0, 1, 2 becomes 0, 2, 1 and
    // the front stays the front.
    for (size_t i = 0; i < indices.size(); i += 3)
        std::swap(indices[i + 1], indices[i + 2]);
    if (normals.size() != positions.size())
        SetNormals(corners, indices);

    const int material = file.Index(primitive, "material", "materials");
    return {std::move(corners), std::move(indices), material < 0 ? Surface() : surfaces[material]};
}

void GltfReader::ReadClip(const Json& animation) {
    auto clip = std::make_unique<Clip>();
    const Json& samplers = animation.at("samplers");
    // A channel without a sampler uses the first one; at() throws for one that is not there.
    for (const Json& channel : animation.at("channels"))
        ReadCurve(*clip, channel, samplers.at(Gltf::Size(channel, "sampler")));
    // Files cannot say how a motion goes on; one with this mark of ours does.
    if (animation.value("extras", Json::object()).value("loop", false))
        clip->wrap = Clip::Loop;
    // A motion without a name is called by its number: clip0, clip1 and so on.
    model.clips.emplace_back(animation.value("name", "clip" + std::to_string(model.clips.size())), std::move(clip));
}

void GltfReader::ReadCurve(Clip& clip, const Json& channel, const Json& sampler) {
    const std::string path = channel.at("target").at("path");
    const int node = file.Index(channel["target"], "node", "nodes");
    // Other paths, such as the weights of morph targets, have no value here. Their channels are
    // skipped, as are those for nodes that the scene does not show.
    const char* value = path == "translation" ? "at" : path == "rotation" ? "rotation" : path == "scale" ? "scale" : "";
    if (!*value || node < 0 || places[node] < 0)
        return;
    Clip::Curve curve;
    curve.on = model.nodes[places[node]].name;
    curve.name = value;
    curve.value = ClipValue::Find(value);
    // A sampler without input or output gives -1, which Numbers refuses.
    curve.times = file.Numbers<float>(file.Index(sampler, "input", "accessors"), 1);
    const int width = curve.value->numbers;
    const std::vector<float> numbers = file.Numbers<float>(file.Index(sampler, "output", "accessors"), width);
    const std::string way = sampler.value("interpolation", "LINEAR");
    // A curved one stores a tangent before and after each key: the keys alone are close enough.
    const size_t step = way == "CUBICSPLINE" ? 3 : 1;
    curve.way = way == "STEP" ? Clip::Curve::Step : Clip::Curve::Straight;
    // Later steps read the first and the last time and index the numbers unchecked, so an empty or
    // short list must fail here. Two keys may share a time.
    if (curve.times.empty() || numbers.size() < curve.times.size() * step * width ||
        !std::ranges::is_sorted(curve.times) || curve.times[0] < 0)
        throw Failure("a motion's keys are broken");
    for (size_t i = 0; i < curve.times.size(); ++i) {
        // With CUBICSPLINE step / 2 is 1 and picks the middle of three parts: key 2 of a
        // translation starts at (2 * 3 + 1) * 3 = 21. Otherwise it is 0, and the same key starts
        // at 6.
        const float* key = &numbers[(i * step + step / 2) * width];
        if (path == "translation") {
            curve.keys.emplace_back(Mirrored(key), 0);
        } else if (path == "rotation") {
            const Quat turn = MirroredTurn(key);
            curve.keys.emplace_back(turn.x, turn.y, turn.z, turn.w);
        } else {
            curve.keys.emplace_back(key[0], key[1], key[2], 0);
        }
    }
    // Taken before the cut below: a bone that keeps still for 2 seconds still makes the clip 2
    // seconds long.
    clip.length = std::max(clip.length, curve.times.back());
    // Most bones keep still for most of the time.
    if (std::ranges::all_of(curve.keys, [&](const Vec4& key) { return key == curve.keys[0]; })) {
        // Equal keys shrink to the first one with its time.
        curve.times.resize(1);
        curve.keys.resize(1);
    }
    curve.times.shrink_to_fit();
    curve.keys.shrink_to_fit();
    clip.curves.push_back(std::make_shared<Clip::Curve>(std::move(curve)));
}

namespace {
SceneObject* BuildModel(const std::string& file, AssetSource& home) {
    const Ref<Model> model = home.Load<Model>(file);
    if (!model)
        throw Failure("the model is broken");
    return model->Build();
}
// The constant is there so that both calls run while the program's statics are set up.
[[maybe_unused]] const bool known = Template::AddKind(".glb", BuildModel) && Template::AddKind(".gltf", BuildModel);
} // namespace

/// A motion leaves out what stays at rest; played after another that moves it, it must bring it back.
void GltfReader::CompleteClips() {
    // The pose at rest by node name and value, in the same form as the keys of ReadCurve. If two
    // nodes share a name, emplace keeps the first.
    std::map<std::pair<std::string, std::string>, Vec4> rests;
    for (const Model::Node& node : model.nodes) {
        const Quat& turn = node.rotation;
        rests.emplace(std::pair(node.name, "at"), Vec4(node.position, 0));
        rests.emplace(std::pair(node.name, "rotation"), Vec4(turn.x, turn.y, turn.z, turn.w));
        rests.emplace(std::pair(node.name, "scale"), Vec4(node.scale, 0));
    }
    std::set<std::pair<std::string, std::string>> moved;
    for (const auto& [name, clip] : model.clips)
        for (const auto& curve : clip->curves)
            moved.emplace(curve->on, curve->name);
    // Each clip ends up with a curve for each value that some clip moves: 300 such values in 40
    // clips make 12,000 curves. Checked before any are added.
    if (moved.size() * model.clips.size() > MostCurves)
        throw Failure("the model has too many motions");
    for (const auto& [name, clip] : model.clips) {
        // If one clip moves the hip and another the arm, the first gets a single key with the arm
        // at rest, and the second one with the hip at rest. rests.at finds them all, since
        // ReadCurve takes only names of the model's nodes and these three values.
        auto missing = moved;
        for (const auto& curve : clip->curves)
            missing.erase({curve->on, curve->name});
        for (const auto& [on, value] : missing)
            clip->curves.push_back(std::make_shared<Clip::Curve>(
                Clip::Curve{on, value, ClipValue::Find(value), Clip::Curve::Straight, {0}, {rests.at({on, value})}}));
    }
}

std::unique_ptr<Model> Model::Read(const std::string&, std::string_view bytes, AssetSource& home) {
    auto model = std::make_unique<Model>();
    GltfReader(*model, bytes, home).Read();
    return model;
}

// An empty name finds the first node that has a shape; nodes of that name without a shape are
// passed over.
Ref<Shape> Model::FindShape(std::string_view name) const {
    for (const Node& node : nodes)
        if (node.shape >= 0 && (name.empty() || node.name == name))
            return shapes[node.shape].get();
    return nullptr;
}

Ref<Clip> Model::FindClip(std::string_view name) const {
    for (const auto& [known, clip] : clips)
        if (known == name)
            return clip.get();
    return nullptr;
}

// Shapes, clips and textures are owned by the model but handed out as references of their own, so
// the model must stay while somebody holds one of them. Its own surfaces refer to its textures
// too, and these do not count: a texture worn by two pieces is idle with 2 references and in use
// with 3.
bool Model::InUse() const {
    const auto used = [](const Tracked& part) { return part.References() > 0; };
    std::map<const Texture*, int> own; // references from its own shapes
    for (const auto& shape : shapes)
        for (const Shape::Piece& piece : shape->pieces)
            ++own[piece.surface.texture.Get()];
    return Asset::InUse() || std::ranges::any_of(shapes, [&](const auto& shape) { return used(*shape); }) ||
           std::ranges::any_of(clips, [&](const auto& clip) { return used(*clip.second); }) ||
           std::ranges::any_of(textures, [&](const auto& each) { return each->References() > own[each.get()]; });
}

SceneObject* Model::Build() const {
    SceneObject* root = Copier::NewObject(AssetName(), nullptr);
    std::vector<SceneObject*> objects;
    for (const Node& node : nodes) {
        // The parent's object is already there, since parents stand before their children.
        SceneObject* object = Copier::NewObject(node.name, node.parent < 0 ? root : objects[node.parent]);
        object->SetPosition(node.position);
        object->SetRotation(node.rotation);
        object->SetScale(node.scale);
        objects.push_back(object);
    }
    // A second pass, because Bind gets the whole tree, and a bone may belong to a node that comes
    // after the one with the shape.
    for (size_t i = 0; i < nodes.size(); ++i) {
        if (nodes[i].shape < 0)
            continue;
        const Ref<Shape> shape = shapes[nodes[i].shape].get();
        if (shape->bones.empty()) {
            objects[i]->Add<MeshRenderer>().shape = shape;
            continue;
        }
        auto& renderer = objects[i]->Add<SkinnedRenderer>();
        renderer.shape = shape;
        renderer.Bind(*root);
        renderer.rootBone = renderer.Bones()[0];
    }
    if (!clips.empty()) {
        auto& player = root->Add<ClipPlayer>();
        for (const auto& [clipName, clip] : clips)
            player.Add(clip.get(), clipName);
        // The file's first motion is the current one at the start.
        player.SetCurrent(clips[0].first);
    }
    return root;
}

} // namespace engine
