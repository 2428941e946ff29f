#include "engine/draw/Shader.h"

#include "engine/base/Failure.h"

#include <epoxy/gl.h>

namespace engine {

// One source holds both halves: VERTEX is set for the first.

const char* const QuadSource = R"(
uniform mat4 toPicture;
#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 color;
uniform float fade;
#ifdef CLIPS
uniform vec4 clipRows[2 * CLIPS];
out vec2 inClip[CLIPS];
#endif
out vec2 spot;
out vec4 tint;

void main() {
    vec4 place = toPicture * vec4(position, 1);
    gl_Position = vec4(place.xy, 2.0 * place.z - place.w, place.w);
    spot = uv;
    float opacity = color.a * fade;
    tint = vec4(color.rgb * opacity, opacity);
#ifdef CLIPS
    for (int i = 0; i < CLIPS; ++i)
        inClip[i] = vec2(dot(clipRows[2 * i], vec4(position, 1)), dot(clipRows[2 * i + 1], vec4(position, 1)));
#endif
}
#else
uniform sampler2D picture;
#ifdef CLIPS
uniform vec2 clipEdges[CLIPS];
in vec2 inClip[CLIPS];
#endif
in vec2 spot;
in vec4 tint;
out vec4 result;

void main() {
    result = texture(picture, spot) * tint;
#ifdef CLIPS
    for (int i = 0; i < CLIPS; ++i) {
        vec2 inside = clamp((1.0 - abs(inClip[i])) * clipEdges[i], 0.0, 1.0);
        result *= min(inside.x, inside.y);
    }
#endif
}
#endif
)";

const char* const MeshSource = R"(
#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 uv;
layout(location = 3) in vec4 color;
#ifdef SKINNED
layout(location = 4) in uvec4 bones;
layout(location = 5) in vec4 weights;
layout(std140) uniform Bones { mat4 toWorld[256]; };
#else
uniform mat4 toWorld;
uniform mat3 normals;
#endif
uniform mat4 toPicture;
uniform vec4 tint;
out vec2 spot;
out vec4 paint;
out vec3 place;
out vec3 facing;

void main() {
#ifdef SKINNED
    mat4 pose = toWorld[bones.x] * weights.x + toWorld[bones.y] * weights.y +
                toWorld[bones.z] * weights.z + toWorld[bones.w] * weights.w;
    place = (pose * vec4(position, 1)).xyz;
    facing = mat3(pose) * normal;
#else
    place = (toWorld * vec4(position, 1)).xyz;
    facing = normals * normal;
#endif
    vec4 seen = toPicture * vec4(place, 1);
    gl_Position = vec4(seen.xy, 2.0 * seen.z - seen.w, seen.w);
    spot = uv;
    paint = color * tint;
}
#else
uniform sampler2D picture;
uniform vec3 eye;
uniform vec3 sun;
uniform vec3 sunLight;
uniform vec3 sky;
uniform vec3 fog;
uniform vec2 fogRange;
in vec2 spot;
in vec4 paint;
in vec3 place;
in vec3 facing;
out vec4 result;

// Light adds up in squared colours, which is close to how it does in nature.
vec3 Light(vec3 surface) {
    vec3 up = normalize(gl_FrontFacing ? facing : -facing);
    vec3 toEye = normalize(eye - place);
    float open = 0.5 + 0.5 * up.y;
    float lit = clamp((dot(up, sun) + 0.3) / 1.3, 0.0, 1.0);
    float rim = pow(1.0 - clamp(dot(up, toEye), 0.0, 1.0), 4.0) * open;
    vec3 ground = 0.4 * sky + 0.05 * sunLight;
    vec3 light = mix(ground, sky, open) + sunLight * lit * lit + sky * rim;
    return sqrt(surface * surface * light);
}

void main() {
    vec4 wears = texture(picture, spot);
#ifdef CUTOUT
    if (wears.a < 0.5)
        discard;
#endif
    vec3 colour = wears.rgb / max(wears.a, 0.004) * paint.rgb;
    float opacity = wears.a * paint.a;
#ifdef LIT
    colour = Light(colour);
#endif
    float far = smoothstep(fogRange.x, fogRange.y, distance(place, eye));
#ifdef GLOWING
    result = vec4(colour * opacity * (1.0 - far), 0);
#else
    colour = mix(colour, fog, far);
#ifdef TRANSPARENT
    result = vec4(colour * opacity, opacity);
#else
    result = vec4(colour, 1);
#endif
#endif
}
#endif
)";

namespace {

constexpr const char* Names[] = {"toPicture", "toWorld", "normals",  "fade", "clipRows", "clipEdges", "tint",
                                 "eye",       "sun",     "sunLight", "sky",  "fog",      "fogRange",  "toShadow"};
static_assert(std::size(Names) == size_t(Told::Count));

uint32_t Compile(GLenum kind, const char* source, const std::string& switches) {
    std::string head = "#version 300 es\nprecision highp float;\nprecision highp int;\n" + switches;
    if (kind == GL_VERTEX_SHADER)
        head += "#define VERTEX\n";
    const char* parts[] = {head.c_str(), source};
    uint32_t shader = glCreateShader(kind);
    glShaderSource(shader, 2, parts, nullptr);
    glCompileShader(shader);
    int done = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &done);
    if (done)
        return shader;
    char reason[1000] = "";
    glGetShaderInfoLog(shader, sizeof reason, nullptr, reason);
    throw Failure(std::string("the graphics card refuses a shader: ") + reason);
}

} // namespace

Shader::Shader(const char* source, const std::string& switches) : program(glCreateProgram()) {
    for (GLenum kind : {GL_VERTEX_SHADER, GL_FRAGMENT_SHADER}) {
        uint32_t half = Compile(kind, source, switches);
        glAttachShader(program, half);
        glDeleteShader(half);
    }
    glLinkProgram(program);
    for (size_t i = 0; i < places.size(); ++i)
        places[i] = glGetUniformLocation(program, Names[i]);
}

Shader::~Shader() {
    glDeleteProgram(program);
}

void Shader::Use() const {
    glUseProgram(program);
}

} // namespace engine
