/*
 * Holds the GLSL text for flat quads, meshes, the sky and the smoothing of edges, and builds
 * programs from such text. The constructor compiles one text twice, as vertex and as fragment
 * half, with the caller's switches put in front to choose the variant; then it links, looks up the
 * uniforms in the order of Names and ties samplers to fixed texture slots. Use has to come before
 * uniforms are set or draws are made with the program. The texts depend on each other through the
 * opacity they write: solid meshes leave 0, the sky leaves 1, and the smoothing tells edges by it.
 */
#include "engine/draw/Shader.h"

#include "engine/base/Failure.h"

#include <epoxy/gl.h>
#include <numeric>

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

// Matrix own serves an instance: with first 10 and each 3, instance 2 reads toWorld[16], and
// SKINNED adds its bone numbers to that. The bottom row of a pose is no part of the transform but
// carries the tint, or with MAPPED the scale and offset of the light map, so place takes only xyz.
// Normals turn by cross products of the columns, which keeps them square to surfaces under uneven
// scale; a mirroring pose has them flipped back. SKINNED and LOOSE both claim attribute 4 and
// exclude each other. Solid parts write opacity 0, which SmoothSource looks for.
const char* const MeshSource = R"(
#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 uv;
layout(location = 3) in vec4 color;
#ifdef MAPPED
layout(location = 6) in vec2 lightUv;
out vec2 lightSpot;
#endif
#ifdef SKINNED
layout(location = 4) in uvec4 bones;
layout(location = 5) in vec4 weights;
#endif
#ifdef LOOSE
layout(location = 4) in uvec4 marks;
flat out uint worn;
out float covers;
#endif
#ifdef SHELVED
flat out float layer;
#endif
uniform int first;
uniform int each;
layout(std140) uniform Matrices { mat4 toWorld[MATRICES]; };
uniform mat4 toPicture;
uniform mat4 toShadow;
uniform vec2 shadowGrain;
#ifdef MAPPED
uniform vec4 tint;
#endif
out vec2 spot;
out vec4 paint;
out vec3 place;
out vec3 facing;
out vec3 inShadow;
#ifdef SOFT
uniform float softness;
out float soft;
#endif

void main() {
    int own = first + gl_InstanceID * each;
#ifdef SKINNED
    uvec4 at = bones + uint(own);
    mat4 pose = toWorld[at.x] * weights.x + toWorld[at.y] * weights.y +
                toWorld[at.z] * weights.z + toWorld[at.w] * weights.w;
#else
    mat4 pose = toWorld[own];
#endif
#ifdef LOOSE
    worn = marks.x;
    covers = normal.y;
#endif
#if defined(LOOSE) && defined(SOFT)
    soft = normal.x;
#elif defined(SOFT)
    soft = softness;
#endif
    place = (pose * vec4(position, 1)).xyz;
    // Directions that stand on surfaces turn like these, whatever the scale; their length does not matter.
    vec3 right = cross(pose[1].xyz, pose[2].xyz);
    facing = mat3(right, cross(pose[2].xyz, pose[0].xyz), cross(pose[0].xyz, pose[1].xyz)) * normal;
    if (dot(pose[0].xyz, right) < 0.0)
        facing = -facing;
#if defined(SHADOW) && defined(SKINNED)
    // As wide as a pixel of the map at least, or the shadow of a blade would fall into pieces.
    place += normalize(facing) * 0.6 * shadowGrain.x;
#endif
    vec4 seen = toPicture * vec4(place, 1);
    gl_Position = vec4(seen.xy, 2.0 * seen.z - seen.w, seen.w);
    spot = uv;
#ifdef MAPPED
    lightSpot = lightUv * vec2(pose[0].w, pose[1].w) + vec2(pose[2].w, pose[3].w);
#endif
#ifndef MAPPED
    vec4 tint = vec4(pose[0].w, pose[1].w, pose[2].w, pose[3].w);
#endif
#ifdef SHELVED
    layer = tint.a;
#endif
    paint = color * tint;
    // A little above the surface, so that it does not lie in its own shadow.
    inShadow = (toShadow * vec4(place + normalize(facing) * 2.0 * shadowGrain.x, 1)).xyz;
}
#else
uniform highp sampler2DShadow shadows;
uniform vec3 eye;
uniform vec3 sun;
uniform vec3 sunLight;
uniform vec3 sky;
uniform vec3 fog;
uniform vec2 fogRange;
uniform vec2 shadowGrain;
in vec2 spot;
in vec4 paint;
in vec3 place;
in vec3 facing;
in vec3 inShadow;
out vec4 result;

/// How much of the sun reaches four places around, so many pixels of the map away.
float Reached(vec2 away) {
    vec2 one = away * shadowGrain.y, other = vec2(-one.y, one.x);
    return 0.25 * (texture(shadows, inShadow + vec3(one, 0)) + texture(shadows, inShadow - vec3(one, 0)) +
                   texture(shadows, inShadow + vec3(other, 0)) + texture(shadows, inShadow - vec3(other, 0)));
}

float Sunlit() {
    vec2 fromEdge = 0.5 - abs(inShadow.xy - 0.5);
    float known = clamp(min(fromEdge.x, fromEdge.y) * 10.0, 0.0, 1.0);
    if (known <= 0.0 || inShadow.z >= 1.0)
        return 1.0;
    float lit = Reached(vec2(1.9));
    if (lit > 0.0 && lit < 1.0) // only edges are worth a closer look
        lit = (lit + Reached(vec2(2.1, 0.4)) + Reached(vec2(0.5, 1.2)) + Reached(vec2(0.6, -0.2))) * 0.25;
    return mix(1.0, lit, known);
}

#ifdef WAVES
uniform float time;

/// Ripples of several lengths, each on its own way; far ones melt into a mirror.
vec3 Up() {
    vec2 slope = vec2(0);
    float often = 1.3, grain = length(fwidth(place.xz)); // what is smaller than a pixel would flicker
    for (int i = 0; i < 6; ++i) {
        vec2 way = vec2(cos(float(i) * 2.4), sin(float(i) * 2.4));
        float seen = 1.0 - smoothstep(0.4, 1.8, often * grain);
        slope += way * seen * cos(dot(way, place.xz) * often + time * 1.7 * sqrt(often));
        often *= 1.55;
    }
    slope *= 0.07;
    return normalize(vec3(slope.x, 1, slope.y));
}

/// What a surface of water shows of the sky and of the sun, and how much of it.
vec4 Mirrored() {
    vec3 up = Up(), toEye = normalize(eye - place);
    vec3 back = reflect(-toEye, up);
    float sheen = 0.08 + 0.7 * pow(1.0 - clamp(dot(up, toEye), 0.0, 1.0), 3.0);
    float glint = 0.8 * smoothstep(0.988, 0.999, dot(back, sun));
    return vec4(mix(mix(sqrt(sky), fog, 0.7), vec3(1), glint), max(sheen, glint));
}
#else
vec3 Up() {
    return normalize(gl_FrontFacing ? facing : -facing);
}
#endif

#ifdef MAPPED
uniform sampler2D lightMap;
in vec2 lightSpot;
vec3 Light(vec3 surface) {
    vec3 light = texture(lightMap, lightSpot).rgb;
#ifdef SHADED
    light *= 0.6 + 0.4 * Sunlit(); // what moves still casts its shadow
#endif
    return surface * light;
}
#else
// Light adds up in squared colours, which is close to how it does in nature.
vec3 Light(vec3 surface) {
    vec3 up = Up();
    vec3 toEye = normalize(eye - place);
    float open = 0.5 + 0.5 * up.y;
    float lit = clamp((dot(up, sun) + 0.25) / 1.25, 0.0, 1.0);
    float rim = pow(1.0 - clamp(dot(up, toEye), 0.0, 1.0), 4.0) * open;
#ifdef SHADED
    // Where light only grazes, the map's pixels would draw stripes, and there is little to take away.
    float meets = smoothstep(0.02, 0.22, dot(up, sun));
    if (meets > 0.0)
        lit *= mix(1.0, Sunlit(), meets);
#endif
    vec3 ground = 0.5 * sky + 0.1 * sunLight;
    vec3 light = mix(ground, sky, open) + sunLight * lit * lit + sky * rim;
    return sqrt(surface * surface * light);
}
#endif

#ifdef SOFT
uniform highp sampler2D depths;
uniform vec3 toDistance;
in float soft;

float Distance(float depth) {
    return toDistance.z > 0.0 ? toDistance.y / (depth - toDistance.x) : (depth - toDistance.y) / toDistance.x;
}

/// How much shows before the solid parts behind: less where they are near, nothing where they are nearer.
float Free() {
    float room = Distance(texelFetch(depths, ivec2(gl_FragCoord.xy), 0).r) - Distance(gl_FragCoord.z);
    return clamp(room / max(soft, 0.0001), 0.0, 1.0);
}
#endif

#if defined(CUTOUT) && !defined(SHADOW) && !defined(SKINNED)
uniform vec3 sight[2];

/// The nearer to the line of sight, the fewer pixels remain.
bool InSight() {
    float size = dot(sight[1], sight[1]);
    if (size == 0.0)
        return false;
    float part = clamp(dot(place - sight[0], sight[1]) / size, 0.0, 1.0);
    float grain = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715))));
    return smoothstep(0.8, 2.4, distance(place, sight[0] + part * sight[1])) <= grain;
}
#endif

#ifdef LOOSE
uniform sampler2D pictures[8];
flat in uint worn;
in float covers; // 0 for what only adds light

vec4 Wears() {
    vec2 x = dFdx(spot), y = dFdy(spot);
    switch (worn) {
    case 0u: return textureGrad(pictures[0], spot, x, y);
    case 1u: return textureGrad(pictures[1], spot, x, y);
    case 2u: return textureGrad(pictures[2], spot, x, y);
    case 3u: return textureGrad(pictures[3], spot, x, y);
    case 4u: return textureGrad(pictures[4], spot, x, y);
    case 5u: return textureGrad(pictures[5], spot, x, y);
    case 6u: return textureGrad(pictures[6], spot, x, y);
    default: return textureGrad(pictures[7], spot, x, y);
    }
}
#elif defined(SHELVED)
uniform highp sampler2DArray picture;
flat in float layer;

vec4 Wears() {
    return texture(picture, vec3(spot, layer));
}
#else
uniform sampler2D picture;

vec4 Wears() {
    return texture(picture, spot);
}
#endif

void main() {
    vec4 wears = Wears();
#ifdef CUTOUT
    if (wears.a < 0.5)
        discard;
#if !defined(SHADOW) && !defined(SKINNED)
    if (InSight())
        discard;
#endif
#endif
#ifndef SHADOW
    vec3 colour = wears.rgb / max(wears.a, 0.004) * paint.rgb;
    float opacity = wears.a * paint.a;
#ifdef LIT
    colour = Light(colour);
#endif
#ifdef WAVES
    vec4 mirrored = Mirrored();
    colour = mix(colour, mirrored.rgb, mirrored.a);
    opacity = mix(opacity, 1.0, mirrored.a);
#endif
#ifdef SOFT
    opacity *= Free();
#endif
    float far = smoothstep(fogRange.x, fogRange.y, distance(place, eye));
#ifdef LOOSE
    result = vec4(mix(colour, fog * covers, far) * opacity, opacity * covers);
#elif defined(GLOWING)
    result = vec4(colour * opacity * (1.0 - far), 0);
#else
    colour = mix(colour, fog, far);
#ifdef TRANSPARENT
    result = vec4(colour * opacity, opacity);
#else
    result = vec4(colour, 0); // for the smoothing of edges
#endif
#endif
#endif
}
#endif
)";

// Needs no vertex buffer: vertices 0, 1 and 2 land on (-1, -1), (3, -1) and (-1, 3), one triangle
// that covers the whole picture. Its depth is 1, the farthest there is, so a depth test of GL_LESS
// would reject it against depths cleared to 1. With TEXTURED, a look straight up reads row 0 of
// the picture and a level one row 0.5. The level of detail is fixed at 0 because atan jumps from
// one side of the picture to the other, and there an automatic choice would pick a far too small
// level and show a seam.
const char* const SkySource = R"(
#ifdef VERTEX
uniform mat4 toWorld; // from the picture
uniform vec3 eye;
out vec3 way;

void main() {
    vec2 corner = vec2(gl_VertexID == 1 ? 3 : -1, gl_VertexID == 2 ? 3 : -1);
    gl_Position = vec4(corner, 1, 1);
    vec4 far = toWorld * vec4(corner, 1, 1);
    way = far.xyz / far.w - eye;
}
#else
uniform sampler2D picture;
uniform vec4 tint;
uniform vec3 fog;
uniform vec3 sun;
uniform vec3 sunLight;
in vec3 way;
out vec4 result;

void main() {
    vec3 to = normalize(way);
#ifdef TEXTURED
    vec2 spot = vec2(atan(to.x, to.z) / 6.2831853 + 0.5, acos(to.y) / 3.1415927);
    vec3 colour = textureLod(picture, spot, 0.0).rgb * tint.rgb;
    float haze = smoothstep(0.1, 0.0, to.y);
#else
    vec3 colour = tint.rgb;
    float haze = exp(-5.0 * max(to.y - 0.02, 0.0));
#endif
    colour = mix(colour, fog, haze);
    float toSun = max(dot(to, sun), 0.0);
    colour += sunLight * (0.15 * pow(toSun, 8.0) + 0.25 * pow(toSun, 200.0));
    result = vec4(colour, 1);
}
#endif
)";

// Softens the steps along slanted edges: where the brightness jumps, it looks along the edge. Only solid parts have
// such edges, and they alone leave no opacity in the picture, until something covers them.
const char* const SmoothSource = R"(
#ifdef VERTEX
void main() {
    gl_Position = vec4(gl_VertexID == 1 ? 3 : -1, gl_VertexID == 2 ? 3 : -1, 0, 1);
}
#else
uniform sampler2D picture;
out vec4 result;

float Bright(vec4 pixel) {
    return dot(pixel.rgb, vec3(0.3, 0.59, 0.11));
}

void main() {
    ivec2 place = ivec2(gl_FragCoord.xy), last = textureSize(picture, 0) - 1;
    ivec2 before = max(place - 1, 0), after = min(place + 1, last);
    vec4 own = texelFetch(picture, place, 0);
    vec4 a = texelFetch(picture, ivec2(before.x, after.y), 0), b = texelFetch(picture, after, 0);
    vec4 c = texelFetch(picture, before, 0), d = texelFetch(picture, ivec2(after.x, before.y), 0);
    result = vec4(own.rgb, 1);
    if (min(own.a, min(min(a.a, b.a), min(c.a, d.a))) > 0.5)
        return;
    float middle = Bright(own);
    vec4 corners = vec4(Bright(a), Bright(b), Bright(c), Bright(d));
    float low = min(middle, min(min(corners.x, corners.y), min(corners.z, corners.w)));
    float high = max(middle, max(max(corners.x, corners.y), max(corners.z, corners.w)));
    if (high - low < max(0.04, high * 0.12))
        return;
    vec2 pixel = 1.0 / vec2(last + 1), spot = gl_FragCoord.xy * pixel;
    vec2 along = vec2(corners.z + corners.w - corners.x - corners.y, corners.x + corners.z - corners.y - corners.w);
    along /= min(abs(along.x), abs(along.y)) + 0.03 * (corners.x + corners.y + corners.z + corners.w) + 0.008;
    along = clamp(along, -8.0, 8.0) * pixel;
    vec3 near = 0.5 * (textureLod(picture, spot - along / 6.0, 0.0).rgb + textureLod(picture, spot + along / 6.0, 0.0).rgb);
    vec3 wide = 0.5 * near + 0.25 * (textureLod(picture, spot - along / 2.0, 0.0).rgb +
                                     textureLod(picture, spot + along / 2.0, 0.0).rgb);
    float bright = dot(wide, vec3(0.3, 0.59, 0.11));
    result = vec4(bright < low || bright > high ? near : wide, 1);
}
#endif
)";

namespace {

// The order counts: the constructor puts the place of Names[i] into places[i], so toPicture has
// index 0 and toWorld index 1, and the list must follow Told in order as well as in length. An
// array such as clipRows goes by its bare name, which stands for its first element. In MeshSource
// toWorld sits in a uniform block and has no place; SkySource has it as a plain uniform.
constexpr const char* Names[] = {"toPicture", "toWorld",     "first",      "each",     "fade", "clipRows", "clipEdges",
                                 "tint",      "eye",         "sun",        "sunLight", "sky",  "fog",      "fogRange",
                                 "toShadow",  "shadowGrain", "toDistance", "softness", "time", "sight"};
// Catches a name that is missing or one too many, but not two that changed places; those would
// send values to the wrong uniform.
static_assert(std::size(Names) == size_t(Told::Count));

// Compiles one half and returns its number, which the caller then owns. If the driver refuses the
// text, its own message goes into the Failure, since the fault may lie in just one combination of
// switches.
uint32_t Compile(GLenum kind, const char* source, const std::string& switches) {
    // The version has to be the very first line, so it cannot stand in the sources, and the
    // switches must follow it. They are whole lines that end in a line break, or the VERTEX line
    // would run into the last one. Some carry a number: "#define CLIPS 2\n" makes room for four
    // clipRows, and MeshSource does not compile without a value for MATRICES. The float precision
    // is needed because fragment shaders in GLSL ES have no default for it.
    std::string head = "#version 300 es\nprecision highp float;\nprecision highp int;\n" + switches;
    if (kind == GL_VERTEX_SHADER)
        head += "#define VERTEX\n";
    // OpenGL joins the two strings as if they were one text. Without lengths it reads each up to
    // its closing zero, and it keeps a copy, so head may go afterwards.
    const char* parts[] = {head.c_str(), source};
    uint32_t shader = glCreateShader(kind);
    glShaderSource(shader, 2, parts, nullptr);
    glCompileShader(shader);
    int done = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &done);
    if (done)
        return shader;
    // A longer message is cut to 999 letters and the closing zero; the empty start keeps the text
    // valid if the driver writes nothing.
    char reason[1000] = "";
    glGetShaderInfoLog(shader, sizeof reason, nullptr, reason);
    throw Failure(std::string("the graphics card refuses a shader: ") + reason);
}

} // namespace

// Needs a current context, and leaves the new program in use, so whoever relied on another one has
// to call Use on it again. Both halves get the same switches, because what the vertex half hands
// over, such as lightSpot with MAPPED, must be declared alike in the fragment half.
Shader::Shader(const char* source, const std::string& switches) : program(glCreateProgram()) {
    for (GLenum kind : {GL_VERTEX_SHADER, GL_FRAGMENT_SHADER}) {
        uint32_t half = Compile(kind, source, switches);
        glAttachShader(program, half);
        // This only marks the half for deletion: it lives on while it is attached, and goes when
        // the destructor deletes the program.
        glDeleteShader(half);
    }
    // The attributes have their locations written in the sources, so none need to be bound before
    // this step.
    glLinkProgram(program);
    // Places exist only after linking. A uniform that the switches cut out, or that the program
    // does not use, gets -1, and OpenGL silently ignores values set at -1; so the same list of
    // names serves all four sources.
    for (size_t i = 0; i < places.size(); ++i)
        places[i] = glGetUniformLocation(program, Names[i]);
    // glUniform calls act on the program in use, so this has to come before the slots are set.
    glUseProgram(program);
    // Samplers start at slot 0, where picture stays as far as this constructor goes. A shadow
    // sampler left there too would share a slot with a sampler of another type, and OpenGL refuses
    // to draw with that. Sources without these samplers yield -1, and the call does nothing.
    glUniform1i(glGetUniformLocation(program, "shadows"), ShadowSlot);
    glUniform1i(glGetUniformLocation(program, "depths"), DepthSlot);
    glUniform1i(glGetUniformLocation(program, "lightMap"), LightMapSlot);
    // One slot for each entry of pictures in MeshSource, which has eight; an entry without a
    // number of its own would stay at slot 0. The shader chooses among them by a switch, since
    // GLSL ES 3.00 allows only constant indices into an array of samplers, and takes the
    // derivatives before it, because they are undefined inside such a branch.
    int slots[LoosePictures];
    // Numbers them in a row: FirstLooseSlot, FirstLooseSlot + 1 and so on, so these slots must not
    // overlap with the three above.
    std::iota(std::begin(slots), std::end(slots), FirstLooseSlot);
    glUniform1iv(glGetUniformLocation(program, "pictures"), LoosePictures, slots);
}

Shader::~Shader() {
    // Frees the two halves as well, which have been marked for deletion since they were attached.
    // The context that made the program has to be current.
    glDeleteProgram(program);
}

void Shader::Use() const {
    // A program keeps its uniforms while others are in use, so the slots set in the constructor
    // still hold after this.
    glUseProgram(program);
}

} // namespace engine
