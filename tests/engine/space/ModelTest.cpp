/*
 * Reads a small glTF model from memory and checks the objects, bones, clips, drawing and error
 * messages that come of it. ArmFile writes the file, OneModel hands it out as an asset, and the
 * tests either use it as it stands or replace pieces of its text first. Those pieces are found by
 * their exact wording, spaces included, so a change to the text in ArmFile must be carried over to
 * the tests.
 */
#include "engine/space/Model.h"

#include "engine/base/Encoding.h"
#include "engine/base/Text.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "engine/space/ClipPlayer.h"
#include "engine/space/SkinnedRenderer.h"

#include <glm/gtc/matrix_transform.hpp>
#include <gtest/gtest.h>

#include <cstring>

using namespace engine;

namespace {

/// One model file, as itself and as a template.
struct OneModel : AssetSource {
    std::string text;
    std::unique_ptr<Asset> model;
    Asset* Find(std::string_view name, std::string_view endings, Reader reader) override {
        if (endings != Model::Endings || name != "arm.gltf")
            return nullptr;
        // The model is read at the first request and then kept, so a test that changes the text
        // has to do so before anything asks for the model. The returned pointer belongs to this
        // object.
        if (!model)
            model = reader("arm.gltf", text, *this);
        return model.get();
    }
};

/// An arm of one triangle: two corners on the bone "Upper", one on "Fore", which a clip raises.
std::string ArmFile() {
    std::string data;
    // Appends the raw bytes of each value without padding, so the types of the arguments alone
    // decide the offsets that the accessors below name.
    const auto add = [&](auto... values) { (data.append(reinterpret_cast<const char*>(&values), sizeof values), ...); };
    add(0.f, 0.f, 0.f, 0.f, 1.f, 0.f, 1.f, 2.f, 0.f);                      // 0: places; x leads to the left in a file
    // Each number is four bytes, one per bone slot, lowest byte first: 0x00000001 puts bone 1 in
    // the first slot. In the same way 255 below gives the first slot the whole weight and the
    // others none.
    add(uint32_t(0x00000000), uint32_t(0x00000000), uint32_t(0x00000001)); // 36: bones
    add(255u, 255u, 255u);                                                 // 48: weights
    // The fourth index is not used; it fills 6 bytes up to 8, so that the floats after it start at
    // 68, a multiple of 4.
    add(uint16_t(0), uint16_t(1), uint16_t(2), uint16_t(0));               // 60: the triangle
    add(1.f, 0.f, 0.f, 0.f, 0.f, 1.f, 0.f, 0.f, 0.f, 0.f, 1.f, 0.f, 0.f, 0.f, 0.f, 1.f); // 68: at rest
    // Undoes the place of "Fore", which rests at y 1, hence the -1.
    add(1.f, 0.f, 0.f, 0.f, 0.f, 1.f, 0.f, 0.f, 0.f, 0.f, 1.f, 0.f, 0.f, -1.f, 0.f, 1.f);
    add(0.f, 1.f, 0.f, 1.f, 0.f, 1.f, 3.f, 0.f); // 196: times, then places of "Fore"
    // 14386 / 65535 is about 0.2195, and its root to the power 2.2 is about 0.502, which is 128 of
    // 255. The second corner's red is expected to arrive as that 128.
    const uint16_t full = 65535, half = 14386;   // by the amount of light
    add(full, full, full, full, half, full, uint16_t(0), full, full, full, full, full); // 228: the corners' colours
    return Replace(R"({
        "scenes": [ { "nodes": [0, 2] } ],
        "nodes": [ { "name": "Upper", "children": [1] }, { "name": "Fore", "translation": [0, 1, 0] },
                   { "name": "Arm", "mesh": 0, "skin": 0 } ],
        "skins": [ { "joints": [0, 1], "inverseBindMatrices": 4 } ],
        "meshes": [ { "primitives": [ { "attributes": { "POSITION": 0, "JOINTS_0": 1, "WEIGHTS_0": 2, "COLOR_0": 7 }, "indices": 3, "material": 0 } ] } ],
        "materials": [ { "doubleSided": true, "pbrMetallicRoughness": { "baseColorFactor": [1, 0, 0, 1] } } ],
        "animations": [ { "name": "raise", "samplers": [ { "input": 5, "output": 6 } ],
                          "channels": [ { "sampler": 0, "target": { "node": 1, "path": "translation" } } ] }, { "name": "rest", "samplers": [], "channels": [] } ],
        "accessors": [ { "bufferView": 0, "componentType": 5126, "count": 3, "type": "VEC3" },
                       { "bufferView": 0, "byteOffset": 36, "componentType": 5121, "count": 3, "type": "VEC4" },
                       { "bufferView": 0, "byteOffset": 48, "componentType": 5121, "normalized": true, "count": 3, "type": "VEC4" },
                       { "bufferView": 0, "byteOffset": 60, "componentType": 5123, "count": 3, "type": "SCALAR" },
                       { "bufferView": 0, "byteOffset": 68, "componentType": 5126, "count": 2, "type": "MAT4" },
                       { "bufferView": 0, "byteOffset": 196, "componentType": 5126, "count": 2, "type": "SCALAR" },
                       { "bufferView": 0, "byteOffset": 204, "componentType": 5126, "count": 2, "type": "VEC3" },
                       { "bufferView": 0, "byteOffset": 228, "componentType": 5123, "normalized": true, "count": 3, "type": "VEC4" } ],
        "bufferViews": [ { "buffer": 0, "byteLength": 252 } ],
        "buffers": [ { "byteLength": 252, "uri": "data:;base64,DATA" } ] })",
                   "DATA", ToBase64(data));
}

// Each test gets a home of its own, so a changed text or a model already read does not reach the
// next one.
class ModelTest : public testing::Test {
protected:
    void SetUp() override { home.text = ArmFile(); }
    OneModel home;
};

TEST_F(ModelTest, AFileIsATreeOfObjectsThatItsClipsMove) {
    SceneObject& arm = *Copy(*Template::Read("arm.gltf", home.text, home));
    EXPECT_EQ(arm.FindPath("Upper/Fore")->Position(), Vec3(0, 1, 0));
    Ref<SkinnedRenderer> renderer = arm.Child("Arm")->Get<SkinnedRenderer>();
    EXPECT_EQ(renderer->Bones()[1], arm.FindPath("Upper/Fore")); // in the copy, not in the stored tree
    // The third corner is (1, 2, 0) in the file; x changes its sign on reading. The clip's last
    // place for "Fore", (1, 3, 0), becomes (-1, 3, 0) in the same way.
    EXPECT_EQ(renderer->shape->pieces[0].mesh->Vertices()[2].position, Vec3(-1, 2, 0));
    EXPECT_EQ(renderer->shape->pieces[0].mesh->Vertices()[1].color, VertexColor(Color::Bytes(128, 255, 0)));
    EXPECT_EQ(renderer->Wears().color, (Color{1, 0, 0, 1}));
    EXPECT_TRUE(renderer->Wears().bothSides);

    Ref<ClipPlayer> player = arm.Get<ClipPlayer>();
    player->Show("raise", 1);
    EXPECT_EQ(arm.FindPath("Upper/Fore")->Position(), Vec3(-1, 3, 0));
    player->Show("rest", 0); // knows nothing of the bone, and still brings it back
    EXPECT_EQ(arm.FindPath("Upper/Fore")->Position(), Vec3(0, 1, 0));
}

TEST_F(ModelTest, PartsTakeTheBonesOfAnotherSkeletonByName) {
    SceneObject& part = *Copy(*Template::Read("arm.gltf", home.text, home));
    SceneObject& skeleton = Create("skeleton");
    SceneObject& upper = Create("Upper", Create("Bip01", skeleton));
    Ref<SkinnedRenderer> renderer = part.GetBelow<SkinnedRenderer>();
    const Ref<SceneObject> own = renderer->Bones()[1];

    // With true, a bone that the skeleton lacks stays the part's own; without it, as in the second
    // call, its slot is left empty. "Upper" is found although it lies two levels below.
    renderer->Bind(skeleton, true);
    EXPECT_EQ(renderer->Bones()[0], Ref<SceneObject>(upper));
    EXPECT_EQ(renderer->Bones()[1], own); // the skeleton has no "Fore"
    renderer->Bind(skeleton);
    EXPECT_FALSE(renderer->Bones()[1]);
    EXPECT_EQ(renderer->rootBone, Ref<SceneObject>(upper));

    // The part's own bones may go, and those of the skeleton may come back under the same names.
    Destroy(part.Child("Upper"));
    Create("Fore", upper);
    // The slot for "Fore" was empty after the last call and the part's own bone is destroyed, so
    // its name must have been kept apart from the bones.
    renderer->Bind(skeleton);
    EXPECT_EQ(renderer->Bones()[1], upper.Child("Fore"));
}

TEST_F(ModelTest, ASkeletonWithoutBonesLeavesThePartStiff) {
    home.text = Replace(home.text, "\"joints\": [0, 1]", "\"joints\": []");
    SceneObject& arm = *Copy(*Template::Read("arm.gltf", home.text, home));
    EXPECT_FALSE(arm.GetBelow<SkinnedRenderer>());
    // The corners still name bones and weights, but the mesh is shown whole by a plain renderer.
    EXPECT_EQ(arm.Child("Arm")->Get<MeshRenderer>()->shape->pieces[0].mesh->Vertices().size(), 3u);
}

TEST_F(ModelTest, TheSimplerBodyCastsTheShadowsOfBoth) {
    Renderer::Open("test", 100, 100, false);
    Renderer& renderer = *Renderer::Present();
    // Draws the arm twice in one picture, as "Body" and under the given name, and returns the
    // number of draw calls. As nothing but that name differs between two runs, a difference in the
    // count comes from the name.
    const auto drawsWith = [&](const std::string& other) {
        std::string file = Replace(ArmFile(), R"("nodes": [0, 2])", R"("nodes": [0, 2, 3])");
        file = Replace(file, R"({ "name": "Arm", "mesh": 0, "skin": 0 })",
                       R"({ "name": "Body", "mesh": 0, "skin": 0 }, { "name": ")" + other +
                           R"(", "mesh": 1, "skin": 0 })");
        // Copies the one mesh and adds it as mesh 1. The search for the end relies on the line
        // break and the eight spaces before "materials" in ArmFile.
        const size_t mesh = file.find(R"({ "primitives")"), end = file.find(" ],\n        \"materials\"");
        file.insert(end, ", " + file.substr(mesh, end - mesh));
        const auto model = Model::Read("body", file, home);
        renderer.BeginPicture({});
        renderer.BeginView(Mat4(1), glm::perspectiveLH_ZO(glm::radians(60.f), 1.f, 0.1f, 100.f), {0, 0, 1, 1}, {});
        // One matrix for each of the two bones; both move the body 5 ahead, into the view, which
        // looks along positive z.
        const std::vector<Mat4> bones(2, glm::translate(Mat4(1), {0, 0, 5}));
        for (const std::string& body : {std::string("Body"), other})
            renderer.DrawMesh(*model->FindShape(body)->pieces[0].mesh, {}, Mat4(1), bones);
        renderer.EndPicture();
        return renderer.Counted().draws;
    };
    // EXPECT rather than ASSERT, so that Close is reached even if the counts differ.
    EXPECT_EQ(drawsWith("Far"), drawsWith("Another") - 1) << "one call for both shadows";
    Renderer::Close();
}

TEST_F(ModelTest, BrokenFilesSayWhatIsWrong) {
    const struct {
        const char *what, *with, *reason;
    } cases[] = {
        {"\"nodes\": [0, 2]", "\"nodes\": [0, 7]", "no such entry in nodes"},
        {"\"nodes\": [0, 2]", "\"nodes\": [0, 1]", "no tree"},
        {"\"children\": [1]", "\"children\": [0]", "no tree"},
        {"\"joints\": [0, 1]", "\"joints\": [0]", "bone that the part lacks"},
        {"\"byteOffset\": 60", "\"byteOffset\": 48", "corner that the mesh lacks"},
        {"\"count\": 3, \"type\": \"VEC3\"", "\"count\": 99, \"type\": \"VEC3\"", "outside of the file"},
        {"\"byteLength\": 252 } ]", "\"byteLength\": 253 } ]", "outside of it"},
        {"\"componentType\": 5126, \"count\": 2, \"type\": \"SCALAR\"",
         "\"componentType\": 9, \"count\": 2, \"type\": \"SCALAR\"", "unexpected kind"},
        {"data:;base64,", "other.bin?", "no file other.bin"},
        {"\"scenes\"", "\"scene\"", "shows nothing"},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.with);
        const std::string text = Replace(home.text, test.what, test.with);
        // Without this, a phrase that ArmFile no longer contains would leave the file whole, and
        // the case would test nothing.
        ASSERT_NE(text, home.text);
        try {
            Model::Read("arm.gltf", text, home);
            ADD_FAILURE();
        } catch (const std::exception& failure) {
            EXPECT_NE(std::string(failure.what()).find(test.reason), std::string::npos) << failure.what();
        }
    }
}

} // namespace
