/*
 * Renders depths as seen from the sun and answers lookups against them. Cover fixes the covered
 * ball and the matrix toMap, which Sees and ToTexture read and whose radius Grain uses. So Cover
 * comes first in a pass, then Begin, then the draw calls.
 */
#include "engine/draw/ShadowMap.h"

#include <epoxy/gl.h>
#include <glm/gtc/matrix_transform.hpp>

namespace engine {
namespace {

constexpr int Side = 2048;
constexpr float Before = 4; // radii that the map reaches toward the sun

} // namespace

ShadowMap::ShadowMap() {
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_DEPTH_COMPONENT24, Side, Side);
    for (GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
        glTexParameteri(GL_TEXTURE_2D, filter, GL_LINEAR);
    for (GLenum edge : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
        glTexParameteri(GL_TEXTURE_2D, edge, GL_CLAMP_TO_EDGE);
    // Lookups return the outcome of a comparison, not a depth: 1 where the asked depth is at most
    // the stored one.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_FUNC, GL_LEQUAL);
    glGenFramebuffers(1, &frame);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, texture, 0);
}

ShadowMap::~ShadowMap() {
    glDeleteFramebuffers(1, &frame);
    glDeleteTextures(1, &texture);
}

void ShadowMap::Cover(const Vec3& centre, float newRadius, const Vec3& toSun) {
    // Must be set before Grain is called below, which works from the member. With radius 32 a
    // pixel is 64 / 2048 = 0.03125 wide, so 10.05 snaps to 10.03125.
    radius = newRadius;
    Mat4 turn = glm::mat4_cast(glm::conjugate(LookRotation(-toSun)));
    Vec3 middle = Vec3(turn * Vec4(centre, 1));
    // Whole pixels only, or the shadows' edges would crawl as the view moves.
    float grain = Grain().x;
    middle = {std::floor(middle.x / grain) * grain, std::floor(middle.y / grain) * grain, middle.z};
    // What stands between the sun and the ball casts into it, too.
    toMap = glm::orthoLH_ZO(middle.x - radius, middle.x + radius, middle.y - radius, middle.y + radius,
                            middle.z - Before * radius, middle.z + radius) *
            turn;
}

bool ShadowMap::Sees(const Vec3& middle, float size) const {
    const Vec3 place(toMap * Vec4(middle, 1));
    // The ball's size in map units: sideways 2 units span 2 radii, in depth 1 unit spans 5. With
    // radius 10, a ball of 5 widens the limits by 0.5 and 0.1.
    const float aside = 1 + size / radius, deep = size / (radius * (1 + Before));
    return std::abs(place.x) <= aside && std::abs(place.y) <= aside && place.z >= -deep && place.z <= 1 + deep;
}

void ShadowMap::Begin() {
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glViewport(0, 0, Side, Side);
    // glClear obeys the depth mask, so old depths would stay if an earlier draw had left it off.
    glDepthMask(true);
    glClear(GL_DEPTH_BUFFER_BIT);
}

Mat4 ShadowMap::ToTexture() const {
    return glm::scale(glm::translate(Mat4(1), {0.5f, 0.5f, 0}), {0.5f, 0.5f, 1}) * toMap;
}

Vec2 ShadowMap::Grain() const {
    return {2 * radius / Side, 1.f / Side};
}

} // namespace engine
