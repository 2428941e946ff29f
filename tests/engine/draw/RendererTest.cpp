/*
 * Draws small scenes through the one Renderer and checks single pixels of the result, or the
 * number of draw calls and uploads. A test adds a view to the picture that SetUp has begun, draws
 * quads or meshes, ends the picture, and only then reads it with Shot or Counted. Tests that need
 * several pictures or another background begin their own. Window, renderer and the global sight
 * and clock are shared by the suite, so what a test changes there stays changed unless it puts it
 * back.
 */
#include "Shot.h"

#include "engine/base/Clock.h"
#include "engine/base/Failure.h"
#include "engine/draw/Shelf.h"
#include "engine/draw/Sight.h"
#include "engine/draw/Window.h"

#include <SDL.h>
#include <epoxy/gl.h>
#include <glm/gtc/matrix_transform.hpp>
#include <gtest/gtest.h>

using namespace engine;

namespace {

// Shot::At answers the other way round, as 0xRRGGBB: Red is read back as 0xFF0000.
constexpr uint32_t White = 0xFFFFFFFF, Red = 0xFF0000FF, HalfBlue = 0x80FF0000; // alpha first, red last

// Keeps one window for all its tests, since only the picture is begun anew for each.
class RendererTest : public testing::Test {
protected:
    // Window and flat view have the same size, so that the coordinates given to AddBox are those
    // asked of Shot::At.
    static constexpr int Size = 100;

    static void SetUpTestSuite() { Renderer::Open("test", Size, Size, false); }
    static void TearDownTestSuite() { Renderer::Close(); }

    // Several tests call BeginPicture again without ending this one, so a picture that is under
    // way must bear being begun anew.
    void SetUp() override { renderer.BeginPicture({0, 0, 0, 1}); }

    /// Looks straight ahead: a unit is a pixel, 0,0 the lower left corner, z from -500 to 500.
    void LookFlat() {
        // The view is left-handed and has no camera of its own, so a smaller z is nearer: a box at
        // -100 covers one at 0.
        renderer.BeginView(Mat4(1), glm::orthoLH_ZO(0.f, float(Size), 0.f, float(Size), -500.f, 500.f), {0, 0, 1, 1},
                           {});
    }
    // Appends one quad, whose index for DrawQuads is the number of boxes added before it. The
    // second texture coordinate is 0 at the upper edge, so the first row of a texture's pixels
    // ends up on top.
    static void AddBox(QuadBuffer& quads, float x, float y, float width, float height, uint32_t color, float z = 0) {
        quads.Change().insert(quads.Change().end(), {{{x, y, z}, {0, 1}, color},
                                                     {{x, y + height, z}, {0, 0}, color},
                                                     {{x + width, y + height, z}, {1, 0}, color},
                                                     {{x + width, y, z}, {1, 1}, color}});
    }
    // Its lower left corner, not its middle, lies at the origin, and its normals point to the
    // viewer of LookFlat. The corners have no texture coordinates; a test that needs them sets
    // them itself.
    static Mesh Square(float side) {
        Vec3 back(0, 0, -1);
        return Mesh({{{0, 0, 0}, back}, {{0, side, 0}, back}, {{side, side, 0}, back}, {{side, 0, 0}, back}},
                    {0, 1, 2, 0, 2, 3});
    }

    // Filled when a test's fixture is made, which is after SetUpTestSuite has opened the renderer.
    // Before that there would be nothing to refer to.
    Renderer& renderer = *Renderer::Present();
};

TEST_F(RendererTest, FlatPicturesCoverBlendAndWearTheirTexture) {
    // Red above green, so that a picture upside down would show.
    auto texture = Texture::FromPixels(1, 2, 4, std::vector<uint8_t>{255, 0, 0, 255, 0, 255, 0, 255});
    // The plain boxes cover 10 to 50 and 30 to 70 both ways, so they overlap from 30 to 50.
    QuadBuffer plain, worn;
    AddBox(plain, 10, 10, 40, 40, Red);
    AddBox(plain, 30, 30, 40, 40, HalfBlue);
    AddBox(worn, 80, 10, 10, 80, White);
    LookFlat();
    // The two numbers are the first quad and how many follow from there, so both boxes go into one
    // call.
    renderer.DrawQuads(plain, 0, 2, {}, Mat4(1), {});
    renderer.DrawQuads(worn, 0, 1, *texture, Mat4(1), {}, 0.5f);
    renderer.EndPicture();

    Shot shot("flat");
    EXPECT_EQ(shot.At(20, 20), 0xFF0000u);
    // Blue with an alpha of 128 leaves 127 of the 255 red below it: 0x7F and 0x80.
    EXPECT_EQ(shot.At(40, 40), 0x7F0080u);
    EXPECT_EQ(shot.At(60, 60), 0x000080u);
    // The opacity of 0.5 turns 255 into 127.5, which comes out as 0x80. The box reaches from y 10
    // to 90, so 80 lies in the red upper half of the texture and 20 in the green lower one.
    EXPECT_EQ(shot.At(85, 80), 0x800000u);
    EXPECT_EQ(shot.At(85, 20), 0x008000u);
    EXPECT_EQ(shot.At(5, 5), 0u);
}

TEST_F(RendererTest, NestedClipRegionsShowWhereTheyOverlapAndFadeSoftly) {
    QuadBuffer quads;
    AddBox(quads, 0, 0, 100, 100, White);
    // A region has a matrix, a middle and a size, and the matrix leads from the picture into the
    // region's own space. The outer one spans x 10 to 70 and y 10 to 90. For the inner one the
    // point 50,50 becomes 0,0, so it spans x 10 to 90 and y 30 to 70.
    ClipRegion outer{Mat4(1), {40, 50}, {60, 80}}, inner{glm::translate(Mat4(1), {-50, -50, 0}), {0, 0}, {80, 40}};
    inner.softness = {0, 10};
    LookFlat();
    renderer.DrawQuads(quads, 0, 1, {}, Mat4(1), std::vector{outer, inner});
    renderer.EndPicture();

    Shot shot("clips"); // seen: x from 10 to 70, y from 30 to 70 with soft ends
    EXPECT_EQ(shot.At(11, 50), 0xFFFFFFu);
    EXPECT_EQ(shot.At(8, 50), 0u);
    EXPECT_EQ(shot.At(68, 50), 0xFFFFFFu);
    EXPECT_EQ(shot.At(71, 50), 0u);
    EXPECT_EQ(shot.At(50, 72), 0u);
    // The softness of 10 lies inside the edge at 70: 5 pixels in, at 65, half of the white is
    // left, and at 58, 12 pixels in, all of it.
    EXPECT_NEAR(int(shot.At(50, 65) & 0xFF), 128, 20);
    EXPECT_EQ(shot.At(50, 58), 0xFFFFFFu);
}

TEST_F(RendererTest, EachAreaOfAPictureIsCutByItsOwnRegions) {
    QuadBuffer quads;
    AddBox(quads, 0, 0, 100, 100, Red);
    AddBox(quads, 0, 0, 100, 100, White);
    LookFlat();
    // Both quads fill the picture and come from one buffer, so only the regions tell the two calls
    // apart. Were the calls joined under one set of regions, red or white would show in the wrong
    // strip.
    renderer.DrawQuads(quads, 0, 1, {}, Mat4(1), std::vector{ClipRegion{Mat4(1), {20, 50}, {20, 100}}});
    renderer.DrawQuads(quads, 1, 1, {}, Mat4(1), std::vector{ClipRegion{Mat4(1), {70, 50}, {20, 100}}});
    renderer.EndPicture();

    Shot shot("areas"); // red from 10 to 30, white from 60 to 80
    for (const auto& [x, color] : {std::pair(5, 0u), {20, 0xFF0000u}, {35, 0u}, {55, 0u}, {70, 0xFFFFFFu}, {85, 0u}})
        EXPECT_EQ(shot.At(x, 50), color) << x;
}

TEST_F(RendererTest, NearerSolidPartsHideFlatPicturesAndSeeThroughPartsComeLast) {
    Mesh square = Square(60);
    QuadBuffer screen;
    AddBox(screen, 0, 0, 100, 100, 0xFF00FF00);
    Surface solid{.color = {1, 0, 0, 1}, .lit = false},
        glass{.color = {0, 0, 1, 0.5f}, .blend = Surface::Transparent, .lit = false};
    LookFlat();
    renderer.DrawQuads(screen, 0, 1, {}, Mat4(1), {});
    // The glass is handed over before the solid square that lies behind it. Drawn in that order,
    // the red could not shine through it at 50,50, so the renderer has to keep see-through parts
    // until the solid ones are done.
    renderer.DrawMesh(square, glass, glm::translate(Mat4(1), {40, 40, -200}));
    renderer.DrawMesh(square, solid, glm::translate(Mat4(1), {0, 0, -100}));
    renderer.DrawMesh(square, solid, glm::translate(Mat4(1), {0, 40, 100})); // behind the screen
    renderer.EndPicture();

    Shot shot("depth");
    EXPECT_EQ(shot.At(20, 20), 0xFF0000u);
    // The second red square covers this place too, but at z 100 it is behind the green screen at
    // 0.
    EXPECT_EQ(shot.At(20, 80), 0x00FF00u);
    EXPECT_EQ(shot.At(50, 50), 0x7F0080u);
    // No solid square reaches this corner, so the glass mixes with the green screen instead.
    EXPECT_EQ(shot.At(80, 80), 0x007F80u);
}

TEST_F(RendererTest, SoftPartsFadeBeforeSolidOnes) {
    Mesh square = Square(100);
    // Softness is the distance to the solid part behind at which a see-through part reaches its
    // full strength. The hard surface leaves it out and must not fade, however near it is.
    Surface wall{.color = {0, 0, 1, 1}, .lit = false},
        soft{.color = {1, 0, 0, 1}, .blend = Surface::Transparent, .lit = false, .softness = 40},
        hard{.color = {0, 1, 0, 1}, .blend = Surface::Transparent, .lit = false};
    LookFlat();
    renderer.DrawMesh(square, wall, Mat4(1));
    renderer.DrawMesh(square, soft, glm::translate(Mat4(1), {0, 60, -10})); // a quarter of its way before the wall
    renderer.DrawMesh(square, soft, glm::translate(Mat4(1), {0, -60, -50}));
    renderer.DrawMesh(square, hard, glm::translate(Mat4(1), {80, 0, -1}));
    renderer.DrawMesh(square, hard, glm::translate(Mat4(1), {0, 0, 1})); // behind it
    renderer.EndPicture();

    Shot shot("soft");
    // The upper soft square is 10 before the wall: 10 / 40 is a quarter, and a quarter of 255 is
    // about 64. The lower one is 50 before it, more than 40, and shows fully.
    EXPECT_NEAR(int(shot.At(50, 80) >> 16), 64, 2);
    EXPECT_EQ(shot.At(50, 20), 0xFF0000u);
    // The soft squares leave y from 40 to 60 free, so only the wall and the hard square behind it
    // meet here, and the wall must win.
    EXPECT_EQ(shot.At(50, 50), 0x0000FFu);
    // Only 1 before the wall, yet pure green, as it has no softness.
    EXPECT_EQ(shot.At(90, 50), 0x00FF00u);
}

TEST_F(RendererTest, BonesCarryTheirCorners) {
    // The upper corners hang on bone 120, which stands higher and to the right.
    Mesh mesh = Square(20);
    std::vector<MeshVertex> corners = mesh.Vertices();
    // Corners 1 and 2 are the upper ones of Square. The lower ones keep bone 0, whose matrix
    // changes nothing.
    corners[1].bones[0] = corners[2].bones[0] = 120;
    mesh.Change(corners, mesh.Indices());
    // A bone's number is its index here, so bone 120 needs 121 matrices.
    std::vector<Mat4> bones(121, Mat4(1));
    bones[120] = glm::translate(Mat4(1), {40, 60, 0});
    LookFlat();
    renderer.DrawMesh(mesh, {.lit = false}, Mat4(1), bones);
    renderer.EndPicture();

    Shot shot("bones");
    EXPECT_EQ(shot.At(10, 5), 0xFFFFFFu);
    // The upper edge now runs from 40,80 to 60,80 and the lower one stays at 0 to 20. At y 76 the
    // slanted shape spans x 38 to 58, which holds 50 but not the 10 of the next check.
    EXPECT_EQ(shot.At(50, 76), 0xFFFFFFu);
    EXPECT_EQ(shot.At(10, 70), 0u);
    // Three corners allow the indices 0 to 2, so 3 has to be refused when the mesh is made.
    EXPECT_THROW(Mesh({{}, {}, {}}, {0, 1, 3}), Failure);
}

TEST_F(RendererTest, EqualPartsTakeOneCallWhateverTheirPlaceAndColour) {
    constexpr int Side = 18, Deep = 4; // 1296 parts, more than any shader sees at once
    Mesh square = Square(4);
    // Neighbours differ in colour, so a part that took the colour or place of another in the
    // shared call would show.
    const auto colorOf = [](int x, int y) { return (x + y) % 2 ? Color{1, 0, 0, 1} : Color{0, 0, 1, 1}; };
    LookFlat();
    // The squares are 4 wide and 5 apart, so they never touch sideways. The four in a stack lie
    // one behind the other in one colour, and the changing depth keeps the stacks from lying in
    // one plane.
    for (int y = 0; y < Side; ++y)
        for (int x = 0; x < Side; ++x)
            for (int z = 0; z < Deep; ++z)
                renderer.DrawMesh(square, {.color = colorOf(x, y), .lit = false},
                                  glm::translate(Mat4(1), {x * 5, y * 5, (x * 7 + y) % 100 + z}));
    renderer.EndPicture();
    // The limit is a small number rather than one, as the parts may be split into a few calls; one
    // call for each part would be 1296.
    EXPECT_LE(renderer.Counted().draws, 4);
    Shot shot("equal");
    // The 2 leads to the middle of each square, away from edges that may be smoothed.
    for (int y = 0; y < Side; ++y)
        for (int x = 0; x < Side; ++x)
            ASSERT_EQ(shot.At(x * 5 + 2, y * 5 + 2), (x + y) % 2 ? 0xFF0000u : 0x0000FFu) << x << ", " << y;
}

TEST_F(RendererTest, EqualPartsWithBonesTakeOneCallWhateverSmallPictureTheyWear) {
    const uint32_t colors[] = {0xFF0000, 0x00FF00, 0x0000FF};
    std::vector<std::unique_ptr<Texture>> pictures;
    // Each texture is of one colour, so any pixel taken from a neighbour on a shared texture would
    // be seen.
    for (const uint32_t color : colors) {
        std::vector<uint8_t> pixels;
        for (int i = 0; i < 32 * 16; ++i)
            pixels.insert(pixels.end(), {uint8_t(color >> 16), uint8_t(color >> 8), uint8_t(color), 255});
        pictures.push_back(Texture::FromPixels(32, 16, 4, pixels));
    }
    const Mesh square = Square(20);
    std::vector<MeshVertex> corners = square.Vertices();
    // Square gives no texture coordinates; dividing by its side of 20 makes them run from 0 to 1.
    for (MeshVertex& corner : corners)
        corner.uv = Vec2(corner.position) / 20.f;
    // The rounds show 1, 2, 3, 3 and 3 squares, so new textures join those that an earlier picture
    // has already used.
    int shown = 0;
    for (const float often : {1.f, 2.f, 4.f, 8.f, 30.f}) { // the more often, the smaller the copies that show
        shown = std::min(shown + 1, 3);
        // Coordinates up to 30 repeat the texture across the square. On a shared texture the
        // repeat must stay within its own part, or the other colours would creep in.
        std::vector<MeshVertex> tiled = corners;
        for (MeshVertex& corner : tiled)
            corner.uv *= often;
        Mesh mesh(tiled, square.Indices());
        renderer.BeginPicture({0, 0, 0, 1});
        LookFlat();
        // Shadows are switched off because a caster takes a further call, which would upset the
        // count below. The place comes from the single bone; the part's own matrix does nothing.
        for (int i = 0; i < shown; ++i)
            renderer.DrawMesh(mesh, {.texture = *pictures[size_t(i)], .lit = false, .castsShadow = false}, Mat4(1),
                              std::vector{glm::translate(Mat4(1), {30 * i, 0, 0})});
        renderer.EndPicture();
        EXPECT_EQ(renderer.Counted().draws, 2) << "with the smoothing of edges";
        Shot shot("shelved");
        for (int i = 0; i < shown; ++i)
            EXPECT_EQ(shot.At(30 * i + 10, 10), colors[i]) << often;
    }
}

TEST_F(RendererTest, EdgesOfModelsOnAScreenBlendWithThePanelBehindThemAndLettersStaySharp) {
    // The model lies at z 0 between the panel at 100 and the question at -100, and the letters at
    // -200 are in front of everything.
    QuadBuffer panel, question, letters; // a dark panel on a bright world, and a question that covers half of the model
    AddBox(panel, 0, 0, Size, Size, 0xFF200000, 100);
    AddBox(question, 0, 0, Size, 50, 0xFF200000, -100);
    for (int i = 0; i < 20; ++i) // as slanted as the model
        for (const float x : {20.f, 60.f})
            AddBox(letters, x + float(i), float(5 + i * 2), 10, 2, White, -200);
    Mesh model({{{10, 5, 0}}, {{30, 95, 0}}, {{50, 5, 0}}}, {0, 1, 2});
    renderer.BeginPicture({1, 1, 1, 1});
    LookFlat();
    // The model is handed over before the panel behind it. If its edges were blended at that
    // moment, they would mix with the white background.
    renderer.DrawMesh(model, {.color = {1, 0, 0, 1}, .lit = false, .bothSides = true}, Mat4(1));
    renderer.DrawQuads(panel, 0, 1, {}, Mat4(1), {});
    renderer.DrawQuads(question, 0, 1, {}, Mat4(1), {});
    renderer.DrawQuads(letters, 0, letters.Quads(), {}, Mat4(1), {});
    renderer.EndPicture();

    Shot shot("outline");
    int between = 0;
    for (int y = 0; y < Size; ++y)
        for (int x = 0; x < Size; ++x) {
            const uint32_t color = shot.At(x, y);
            // The question ends at y 50, so the rows from 48 to 52 are left out. Above them only
            // the white world has any green: red and the panel's 0x000020 have none, so a trace of
            // green means that an edge was mixed with the wrong background.
            if (y > 52) {
                EXPECT_EQ(color & 0xFF00, 0u) << x << ", " << y << " shows the world behind the panel";
                // Counts the pixels that are neither pure model nor pure panel, which only
                // smoothing can make.
                between += color != 0xFF0000 && color != 0x000020;
            } else if (y < 48) {
                // Letters are stepped like the model's edge, but here a mixed colour is an error:
                // each pixel is either white or the panel's colour.
                EXPECT_TRUE(color == 0xFFFFFF || color == 0x000020) << x << ", " << y;
            }
        }
    EXPECT_GT(between, 25) << "smooth";
}

// Puts 64 textures on one shelf, 16 at a time, and wants them all on the same board. The old ones
// are deleted through OpenGL alone; nothing here tells the shelf of it.
TEST_F(RendererTest, PicturesThatHaveEndedMakeRoomOnTheShelf) {
    constexpr int many = 16, side = 8;
    Shelf shelf;
    uint32_t board = 0;
    std::array<uint32_t, many> before{};
    for (int journey = 0; journey < 4; ++journey) {
        std::array<uint32_t, many> pictures{}; // their numbers are new: those of the last journey are taken
        glGenTextures(many, pictures.data());
        glDeleteTextures(many, before.data());
        for (const uint32_t picture : pictures) {
            glBindTexture(GL_TEXTURE_2D, picture);
            // The pixels stay undefined, as only the number of the board is looked at.
            glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, side, side, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
            const uint32_t taken = shelf.Put(picture, side, side).texture;
            // The first answer sets the board that all later ones are compared with; 0 means none
            // yet, as OpenGL gives no texture that number.
            board = board ? board : taken;
            EXPECT_EQ(taken, board) << journey;
        }
        before = pictures;
    }
    glDeleteTextures(many, before.data());
}

TEST_F(RendererTest, LoosePicturesShareACallAndLieOverEachOtherAllTheSame) {
    const auto red = Texture::FromPixels(1, 1, 4, std::vector<uint8_t>{255, 0, 0, 255});
    const auto blue = Texture::FromPixels(1, 1, 4, std::vector<uint8_t>{0, 0, 255, 255});
    const auto lay = [&](const Texture& texture, float x, float z) { // 2 wide and high
        // The corners have no texture coordinates. These textures are a single pixel, so any place
        // on them gives the same colour.
        const MeshVertex corners[] = {{{x - 1, -1, z}}, {{x - 1, 1, z}}, {{x + 1, 1, z}}, {{x + 1, -1, z}}};
        renderer.DrawLoose(corners,
                           {.texture = const_cast<Texture&>(texture), .blend = Surface::Transparent, .lit = false});
    };
    const auto drawsOf = [&](float last) {
        renderer.BeginPicture({0, 0, 0, 1});
        // With 90 degrees the view is as wide to each side as it is deep: at a depth of 8 it
        // reaches from -8 to 8, so a square at x 6 is still seen.
        renderer.BeginView(Mat4(1), glm::perspectiveLH_ZO(glm::radians(90.f), 1.f, 0.1f, 100.f), {0, 0, 1, 1}, {});
        // Ten red squares from depth 20 to 11 come first, then blue at 9 and red at 8: far to
        // near, with the texture changing twice.
        for (int i = 0; i < 10; ++i)
            lay(*red, -6, float(20 - i));
        lay(*blue, 0, 9);
        lay(*red, last, 8);
        renderer.EndPicture();
        return renderer.Counted().draws;
    };
    // In the first picture the last red square stands beside the blue one, in the second right
    // before it. One call must do for both, and it must keep the order within itself. Each Shot
    // reads the picture that drawsOf has just ended.
    EXPECT_EQ(drawsOf(6), 1);
    EXPECT_EQ(Shot("beside").At(50, 50), 0x0000FFu);
    EXPECT_EQ(drawsOf(0), 1);
    EXPECT_EQ(Shot("above").At(50, 50), 0xFF0000u) << "the nearer one stays on top";
}

TEST_F(RendererTest, WhatCastsNoShadowIntoTheViewIsDrawnOnce) {
    Mesh square = Square(1);
    const auto drawsWith = [&](const Vec3& place) {
        renderer.BeginPicture({});
        // The far plane at 500 keeps both places in view, so the square is drawn in either
        // picture.
        renderer.BeginView(Mat4(1), glm::perspectiveLH_ZO(glm::radians(60.f), 1.f, 0.1f, 500.f), {0, 0, 1, 1}, {});
        renderer.DrawMesh(square, {}, glm::translate(Mat4(1), place));
        renderer.EndPicture();
        return renderer.Counted().draws;
    };
    // Comparing two pictures cancels out whatever calls both have in common. The one left over is
    // the near square's drawing into the shadow map; at 200 it must be spared.
    EXPECT_EQ(drawsWith({0, 0, 20}), drawsWith({0, 0, 200}) + 1);
}

TEST_F(RendererTest, LeavesDoNotHideWhatTheCameraLooksAt) {
    Mesh square = Square(8);
    const auto look = [&](float sight, Surface::Blend blend) {
        renderer.BeginPicture({0, 0, 0, 1});
        renderer.BeginView(Mat4(1), glm::perspectiveLH_ZO(glm::radians(90.f), 1.f, 0.1f, 100.f), {0, 0, 1, 1}, {});
        // The sight runs from the camera at the origin to a point straight ahead, and a sight of 0
        // has no length. It is global and outlives the picture, so it is emptied again after each
        // one; otherwise later tests would lose parts of their cutout surfaces.
        KeepSightFree({0, 0, 0}, {0, 0, sight});
        // The square reaches from -4 to 4 at a depth of 4, which fills a view of 90 degrees
        // exactly. So both the middle and the side of the picture lie on it.
        renderer.DrawMesh(square, {.color = {1, 0, 0, 1}, .blend = blend, .lit = false},
                          glm::translate(Mat4(1), {-4, -4, 4}));
        renderer.EndPicture();
        KeepSightFree({}, {});
        return Shot("leaves");
    };
    EXPECT_NE(look(0, Surface::Cutout).At(50, 50), 0u);
    EXPECT_NE(look(8, Surface::Solid).At(50, 50), 0u);
    // The sight ends at 2, before the square at 4, so nothing is in the way and nothing may be
    // cut.
    EXPECT_NE(look(2, Surface::Cutout).At(50, 50), 0u) << "they stand behind it";
    const Shot before = look(8, Surface::Cutout);
    EXPECT_EQ(before.At(50, 50), 0u);
    EXPECT_NE(before.At(5, 50), 0u) << "at the side they stay";
}

TEST_F(RendererTest, ALightMapStandsInForTheSun) {
    auto map = Texture::FromPixels(2, 1, 4, std::vector<uint8_t>{255, 0, 0, 255, 0, 0, 255, 255});
    Mesh square = Square(100);
    LookFlat();
    // The surface is not unlit as in the flat tests, so a blue without any other shade proves that
    // the map's light alone was taken. Any share of the first pixel would add red.
    renderer.DrawMesh(square, {.lightMap = *map, .onLightMap = {0, 0, 0.9f, 0.5f}}, Mat4(1)); // its last pixel alone
    renderer.EndPicture();
    EXPECT_EQ(Shot("light map").At(50, 50), 0x0000FFu);
}

TEST_F(RendererTest, TheSunCastsShadowsAndTheFogSwallowsWhatIsFar) {
    // Seen from above, with north up: a plate floats over wide ground, and the sun stands in the west.
    Mesh square = Square(1);
    Mat4 upward = glm::mat4_cast(FromAngles({90, 0, 0}));
    // The light falls to the east and down at 45 degrees, so a shadow lies as far east as its
    // caster is high. The ground is about 20 away from the camera and stays free of a fog that
    // begins at 25.
    Lighting light{.direction = {1, -1, 0}, .fog = {1, 0, 1, 1}, .fogStart = 25, .fogEnd = 60};
    Mat4 view = glm::lookAtLH(Vec3(0, 20, 0), Vec3(0, 0, 0), Vec3(0, 0, 1));
    auto look = [&](bool casts) {
        renderer.BeginPicture({0, 0, 0, 1});
        renderer.BeginView(view, glm::perspectiveLH_ZO(glm::radians(60.f), 1.f, 0.1f, 100.f), {0, 0, 1, 1}, light);
        // Turns the upright square flat, with its face up and the given corner in the south-west.
        auto lay = [&](Vec3 corner, float side, bool castsShadow) {
            renderer.DrawMesh(square, {.color = {0.5f, 0.5f, 0.5f, 1}, .castsShadow = castsShadow},
                              glm::scale(glm::translate(Mat4(1), corner) * upward, Vec3(side)));
        };
        lay({-40, 0, -40}, 80, false);
        lay({-2, 4, -2}, 4, casts);
        renderer.EndPicture();
        return Shot(casts ? "shadow" : "no shadow");
    };
    Shot with = look(true), without = look(false);
    auto bright = [](const Shot& shot, int x, int y) { return int(shot.At(x, y) >> 8 & 0xFF); };
    EXPECT_GT(bright(with, 35, 50), 100) << "the sunny side";
    // From a height of 20, 60 degrees show about 11.5 units to each side, or 4.3 pixels a unit.
    // The plate spans x -2 to 2 at height 4, so its shadow lies from 2 to 6, with its middle at 50
    // + 4 * 4.3 = 67. Pixel 35 is open ground west of the plate.
    EXPECT_LT(bright(with, 67, 50), bright(with, 35, 50) * 3 / 4) << "the plate's shadow lies in the east";
    // Without the caster both places must match, so the difference above comes from the shadow and
    // not from the light's angle.
    EXPECT_NEAR(bright(without, 67, 50), bright(without, 35, 50), 3);

    renderer.BeginPicture({0, 0, 0, 1});
    renderer.BeginView(Mat4(1), glm::perspectiveLH_ZO(glm::radians(60.f), 1.f, 0.1f, 100.f), {0, 0, 1, 1}, light);
    renderer.DrawSky({.color = {0, 0, 1, 1}});
    // At a depth of 70 the square is beyond the fog's end at 60 and must be of the fog's colour
    // alone. It covers the lower left quarter of the view, so the top of the picture is left to
    // the sky.
    renderer.DrawMesh(square, {}, glm::scale(glm::translate(Mat4(1), {-80, -80, 70}), Vec3(80)));
    renderer.EndPicture();
    Shot far("far");
    EXPECT_EQ(far.At(20, 20), 0xFF00FFu);
    EXPECT_NE(far.At(50, 99), 0u) << "the sky";
}

TEST_F(RendererTest, ASimplerMeshCastsTheShadowOfOneWithBones) {
    // The length shortens the plate from its far end, and all four corners hang on one bone. A
    // shorter plate laid flat covers only the southern part.
    const auto plate = [](float length, uint8_t bone) {
        std::vector<MeshVertex> corners = Square(1).Vertices();
        for (MeshVertex& corner : corners) {
            corner.position.y *= length;
            corner.bones[0] = bone;
        }
        return Mesh(std::move(corners), {0, 1, 2, 0, 2, 3});
    };
    Mesh whole = plate(1, 1), half = plate(0.5f, 0), ground = Square(1);
    const Mat4 upward = glm::mat4_cast(FromAngles({90, 0, 0}));
    const auto at = [&](const Vec3& corner, float side) {
        return glm::scale(glm::translate(Mat4(1), corner) * upward, Vec3(side));
    };
    const auto lookFromAbove = [&] {
        renderer.BeginPicture({0, 0, 0, 1});
        renderer.BeginView(glm::lookAtLH(Vec3(0, 20, 0), Vec3(0), Vec3(0, 0, 1)),
                           glm::perspectiveLH_ZO(glm::radians(60.f), 1.f, 0.1f, 100.f), {0, 0, 1, 1},
                           {.direction = {1, -1, 0}});
        renderer.DrawMesh(ground, {.castsShadow = false}, at({-40, 0, -40}, 80));
        // The part's own matrix and bone 0 change nothing; bone 1 alone lays the whole plate above
        // the ground.
        renderer.DrawMesh(whole, {}, Mat4(1), std::vector{Mat4(1), at({-2, 4, -2}, 4)});
        renderer.EndPicture();
        return Shot("caster");
    };
    const auto isDark = [](const Shot& shot, int y) {
        // Pixel 67 lies in the plate's shadow and 35 on sunny ground, so each row is compared with
        // itself.
        return (shot.At(67, y) & 0xFF) < (shot.At(35, y) & 0xFF) * 3 / 4;
    };
    const Shot before = lookFromAbove();
    EXPECT_TRUE(isDark(before, 45) && isDark(before, 55));
    // The list says which bone of the whole plate each bone of the simpler one follows: its bone 0
    // takes the matrix of bone 1. Without that the half would stay upright at the origin.
    whole.CastAs(half, {1});
    const Shot after = lookFromAbove();
    EXPECT_TRUE(isDark(after, 45));
    // Row 45 is a little south of the middle and 55 a little north. The half plate covers only the
    // south, so the northern part of the shadow must go although the plate itself is still drawn
    // whole.
    EXPECT_FALSE(isDark(after, 55));
}

TEST_F(RendererTest, WaterShowsItsBedAndMovesByItself) {
    Mesh square = Square(40);
    const Mat4 flat = glm::mat4_cast(FromAngles({90, 0, 0})),
               view = glm::lookAtLH(Vec3(0, 9, -9), Vec3(0), Vec3(0, 1, 0));
    // The bed lies one unit under the water, and only its red differs between the pictures, so any
    // change has to come through the water.
    const auto look = [&](float bed) {
        renderer.BeginPicture({0, 0, 0, 1});
        renderer.BeginView(view, glm::perspectiveLH_ZO(glm::radians(60.f), 1.f, 0.1f, 100.f), {0, 0, 1, 1}, {});
        renderer.DrawMesh(square, {.color = {bed, 0, 0, 1}, .lit = false},
                          glm::translate(Mat4(1), {-20, -1, -20}) * flat);
        renderer.DrawMesh(square, {.color = {0.2f, 0.5f, 0.6f, 0.5f}, .blend = Surface::Water},
                          glm::translate(Mat4(1), {-20, 0, -20}) * flat);
        renderer.EndPicture();
        return Shot("water").pixels;
    };
    const std::vector<uint8_t> now = look(1);
    // The water moves by the frame clock alone. While that stands still, two pictures must agree
    // to the last byte, or the two comparisons that follow would prove nothing.
    EXPECT_TRUE(look(1) == now);
    EXPECT_FALSE(look(0) == now);
    AdvanceFrameClock(0.7f);
    EXPECT_FALSE(look(1) == now);

    // Under a plate, while something soft makes all see-through parts compare their depths themselves.
    renderer.BeginPicture({0, 0, 0, 1});
    renderer.BeginView(view, glm::perspectiveLH_ZO(glm::radians(60.f), 1.f, 0.1f, 100.f), {0, 0, 1, 1}, {});
    const auto lay = [&](float height, const Surface& surface) {
        renderer.DrawMesh(square, surface, glm::translate(Mat4(1), {-20, height, -20}) * flat);
    };
    // The plate is one unit above the water and the soft part one below it. Both see-through parts
    // are drawn after the plate and must find themselves hidden by it, so the middle stays pure
    // green.
    lay(1, {.color = {0, 1, 0, 1}, .lit = false});
    lay(0, {.color = {0.2f, 0.5f, 0.6f, 0.5f}, .blend = Surface::Water});
    lay(-1, {.blend = Surface::Transparent, .softness = 1});
    renderer.EndPicture();
    EXPECT_EQ(Shot("covered water").At(50, 50), 0x00FF00u);
}

TEST_F(RendererTest, GoesOnWhenTheSystemGivesAnotherContext) {
    auto texture = Texture::FromPixels(1, 1, 4, std::vector<uint8_t>{0, 255, 0, 255});
    QuadBuffer quads;
    AddBox(quads, 0, 0, 50, 100, White);
    Mesh square = Square(50);
    const auto draw = [&] {
        renderer.BeginPicture({0, 0, 0, 1});
        LookFlat();
        // Texture, quads and mesh are all made before the context goes, and the same objects are
        // drawn with the next one.
        renderer.DrawQuads(quads, 0, 1, *texture, Mat4(1), {});
        renderer.DrawMesh(square, {.color = {1, 0, 0, 1}}, glm::translate(Mat4(1), {50, 0, 0}));
        renderer.EndPicture();
        return Shot("context").pixels;
    };
    const std::vector<uint8_t> before = draw();
    SDL_Window* window = SDL_GL_GetCurrentWindow();
    // With the context go the textures, buffers and shaders in it. The picture has been ended and
    // read by then, so none is under way.
    SDL_GL_DeleteContext(SDL_GL_GetCurrentContext());
    ASSERT_TRUE(SDL_GL_CreateContext(window));
    // The renderer learns of the change only through this event, and PumpWindow must take it from
    // the queue before the next drawing.
    SDL_Event lost{.type = SDL_RENDER_DEVICE_RESET};
    SDL_PushEvent(&lost);
    PumpWindow();
    // Equal pictures show that everything was sent to the new context again from what the program
    // itself keeps.
    EXPECT_EQ(draw(), before);
}

TEST_F(RendererTest, LargePicturesAreUnpackedBesideTheFrames) {
    std::string png;
    {
        // The renderer makes its own large PNG, all in blue. The size has to be put back, as the
        // later tests count on a window of 100.
        renderer.Resize(300, 300);
        renderer.BeginPicture({0, 0, 1, 1});
        renderer.EndPicture();
        png = renderer.TakePng();
        renderer.Resize(Size, Size);
    }
    // Reading wants a source for further assets; this one finds nothing, so the textures must get
    // by on the bytes given.
    struct : AssetSource {
        Asset* Find(std::string_view, std::string_view, Reader) override { return nullptr; }
    } nowhere;
    const auto whole = Texture::Read("whole", png, nowhere);
    // Cut off in the middle, the data still has its beginning but cannot be unpacked whole.
    // Reading it must give a texture all the same, not a failure.
    const auto half = Texture::Read("half", std::string_view(png).substr(0, png.size() / 2), nowhere);
    // The size must be known at once, before anything has been drawn with the texture.
    EXPECT_EQ(whole->Width(), 300);
    QuadBuffer quads;
    AddBox(quads, 0, 0, 50, 100, White);
    AddBox(quads, 50, 0, 50, 100, White);
    renderer.BeginPicture({0, 0, 0, 1});
    LookFlat();
    renderer.DrawQuads(quads, 0, 1, *whole, Mat4(1), {});
    renderer.DrawQuads(quads, 1, 1, *half, Mat4(1), {});
    renderer.EndPicture();
    Shot shot("unpacked");
    EXPECT_EQ(shot.At(20, 50), 0x0000FFu);
    EXPECT_EQ(shot.At(80, 50), 0u) << "one that is broken shows nothing";
}

TEST_F(RendererTest, WhatChangesAllTheTimeShowsAsItWasWhenItWasDrawn) {
    // Refills the same buffer with a column of boxes and draws it, so a buffer used twice in a
    // picture has changed between its two drawings.
    const auto show = [&](QuadBuffer& quads, float x, int height) {
        quads.Change().clear();
        for (int i = 0; i < height; ++i)
            AddBox(quads, x, float(10 * i), 10, 10, White);
        LookFlat();
        renderer.DrawQuads(quads, 0, height, {}, Mat4(1), {});
    };
    QuadBuffer quads, others;
    // The heights repeat after 4 and after 3 pictures, so 12 pictures go through every pair of
    // them.
    for (int picture = 0; picture < 12; ++picture) {
        const int heights[] = {1 + picture % 4, 9 - picture % 3, 2};
        renderer.BeginPicture({0, 0, 0, 1});
        show(quads, 0, heights[0]);
        show(others, 10, heights[1]);
        // The first column must keep its own height although its buffer now holds only two boxes.
        show(quads, 20, heights[2]); // once more
        renderer.EndPicture();
        Shot shot("changes");
        for (int i = 0; i < 3; ++i) {
            // Looks at the middle of the column's top box and at the place right above it. With a
            // height of 9 these are y 85 and 95, still within the picture.
            EXPECT_EQ(shot.At(10 * i + 5, 10 * heights[i] - 5), 0xFFFFFFu) << picture << ": " << i;
            EXPECT_EQ(shot.At(10 * i + 5, 10 * heights[i] + 5), 0u) << picture << ": " << i;
        }
    }
}

TEST_F(RendererTest, WhatStaysTheSameIsSentOnce) {
    auto texture = Texture::FromPixels(2, 2, 1, std::vector<uint8_t>{255, 0, 0, 0});
    QuadBuffer quads;
    AddBox(quads, 0, 0, 10, 10, White);
    auto draw = [&] {
        LookFlat();
        renderer.DrawQuads(quads, 0, 1, *texture, Mat4(1), {});
        renderer.EndPicture();
        // The count is read before the next picture begins. That next picture is begun here
        // because SetUp has done so only for the first round.
        int uploads = renderer.Counted().uploads;
        renderer.BeginPicture({});
        return uploads;
    };
    // One upload for the quads and one for the texture; after that both are already there.
    EXPECT_EQ(draw(), 2);
    EXPECT_EQ(draw(), 0);
    // Changes a single pixel of the texture, so the texture has to be sent again, but not the
    // quads.
    texture->Update(0, 1, 1, 1, std::vector<uint8_t>{9});
    EXPECT_EQ(draw(), 1);
}

} // namespace
