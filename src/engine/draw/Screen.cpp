/*
 * Opens a window with an OpenGL ES 3 context, or does without one through SDL's offscreen driver,
 * and draws on images of its own. There are two colour images that share one depth texture, and
 * now says which of them is drawn on. A picture starts with Begin, which refits the images to the
 * window, may swap images through Turn or lend out the depths through OpenDepth, and ends with
 * Show, which copies the current image to the window. TakePng reads that same image.
 */
#include "engine/draw/Screen.h"

#include "engine/base/Failure.h"
#include "engine/base/Log.h"

#include <SDL.h>
#include <epoxy/gl.h>
#include <png.h>

namespace engine {
namespace {

constexpr const char* WithoutDisplay = "offscreen";
constexpr uint32_t Parts = SDL_INIT_VIDEO | SDL_INIT_GAMECONTROLLER;

bool StartVideo(const char* driver) {
    // The override priority also beats a driver that is set in the environment, so the fallback
    // takes effect.
    if (driver)
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, driver, SDL_HINT_OVERRIDE);
    return SDL_InitSubSystem(Parts) == 0;
}

/// How many times as large as asked for a window is: it fills two thirds of a large desktop, and leaves room for its
/// title bar on a small one.
float Growth(int width, int height) {
    SDL_Rect desktop;
    if (SDL_GetDisplayUsableBounds(0, &desktop) != 0)
        return 1;
    const float fits = std::min(float(desktop.w) / float(width), float(desktop.h) / float(height));
    // Asked for 800 by 600 on a usable 1920 by 1080, fits is 1.8 and the result max(1, 1.2) = 1.2;
    // on a usable 800 by 600, fits is 1 and the result 0.9.
    return std::max(std::min(1.f, fits * 0.9f), fits * 2 / 3);
}

[[noreturn]] void Fail(const std::string& what) {
    throw Failure(what + ": " + SDL_GetError());
}

} // namespace

Screen::Screen(const std::string& title, int width, int height, bool visible) {
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"); // or the click that comes back from elsewhere is lost
    SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
    SDL_SetHint(SDL_HINT_ORIENTATIONS, "LandscapeLeft LandscapeRight");
    if (!StartVideo(visible ? nullptr : WithoutDisplay) && !StartVideo(WithoutDisplay))
        Fail("there is neither a display nor a way to draw without one");
    // Goes by the driver that did start, not by the wish. The string_view makes this a comparison
    // of letters instead of addresses.
    this->visible = SDL_GetCurrentVideoDriver() != std::string_view(WithoutDisplay);
    if (visible && !this->visible)
        Log("there is no display: the program runs without a window");
    try {
        OpenWindow(title, width, height);
    } catch (...) {
        // No destructor runs for an object whose constructor throws, so what StartVideo began is
        // ended here.
        SDL_QuitSubSystem(Parts);
        throw;
    }
}

void Screen::OpenWindow(const std::string& title, int width, int height) {
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    // The window itself needs no depths: Show copies nothing but colours to it.
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    const float growth = visible ? Growth(width, height) : 1;
    window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                              ToInt(float(width) * growth), ToInt(float(height) * growth),
                              SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!window)
        Fail("no window opens");
    context = SDL_GL_CreateContext(window);
    if (!context) {
        SDL_DestroyWindow(window);
        Fail("the graphics card offers no OpenGL ES 3");
    }
    SDL_GL_SetSwapInterval(0); // or a covered window would hold up the frames, and with them the connection
    SDL_StopTextInput();
    MakeImage();
}

Screen::~Screen() {
    DropImage();
    SDL_GL_DeleteContext(context);
    SDL_DestroyWindow(window);
    SDL_QuitSubSystem(Parts);
}

void Screen::MakeImage() {
    SDL_GL_GetDrawableSize(window, &width, &height);
    // A texture cannot have a side of 0, which a window may report.
    width = std::max(width, 1);
    height = std::max(height, 1);
    glGenFramebuffers(2, frames);
    glGenFramebuffers(2, open);
    glGenTextures(2, colors);
    glGenTextures(1, &depth);
    glBindTexture(GL_TEXTURE_2D, depth);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_DEPTH_COMPONENT24, width, height);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
    for (int i = 0; i < 2; ++i) {
        glBindTexture(GL_TEXTURE_2D, colors[i]);
        glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, width, height);
        // The order matters: frames[i] comes last and stays bound, so the depths attached after
        // this loop go to it and not to open[i]. Both frames get the same depth texture, which is
        // why Turn keeps the depths.
        for (uint32_t frame : {open[i], frames[i]}) {
            glBindFramebuffer(GL_FRAMEBUFFER, frame);
            glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, colors[i], 0);
        }
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, depth, 0);
    }
    if (glCheckFramebufferStatus(GL_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE)
        throw Failure("the graphics card cannot draw on an image");
}

void Screen::DropImage() {
    glDeleteFramebuffers(2, frames);
    glDeleteFramebuffers(2, open);
    glDeleteTextures(2, colors);
    glDeleteTextures(1, &depth);
}

void Screen::BeginAnew() {
    // The old numbers died with their context, so MakeImage overwrites them without DropImage.
    context = SDL_GL_GetCurrentContext();
    MakeImage();
}

bool Screen::Minimised() const {
    return visible && SDL_GetWindowFlags(window) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN);
}

void Screen::Resize(int newWidth, int newHeight) {
    SDL_SetWindowSize(window, newWidth, newHeight);
    FitImage();
}

void Screen::FitImage() {
    int nowWidth = 0, nowHeight = 0;
    SDL_GL_GetDrawableSize(window, &nowWidth, &nowHeight);
    // A size of 0 keeps the old image. Storage made by glTexStorage2D cannot change its size, so a
    // new size means new textures, and what was drawn is lost.
    if (nowWidth > 0 && nowHeight > 0 && (nowWidth != width || nowHeight != height)) {
        DropImage();
        MakeImage();
    }
}

void Screen::Begin() {
    FitImage();
    Bind();
}

void Screen::Bind() const {
    glBindFramebuffer(GL_FRAMEBUFFER, frames[now]);
}

uint32_t Screen::Turn() {
    // From 0 this goes to 1 and returns colors[0], the image drawn so far. Its colours are not
    // copied to the other one, which still holds whatever was there.
    now = 1 - now;
    Bind();
    return colors[1 - now];
}

uint32_t Screen::OpenDepth() {
    // Reading a texture that is also attached to the bound framebuffer is undefined, hence the one
    // without depths.
    glBindFramebuffer(GL_FRAMEBUFFER, open[now]);
    return depth;
}

void Screen::Show() {
    if (!visible) {
        glFlush();
        return;
    }
    glBindFramebuffer(GL_READ_FRAMEBUFFER, frames[now]);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    SDL_GL_SwapWindow(window);
}

std::string Screen::TakePng() {
    std::vector<uint8_t> pixels(size_t(width) * height * 4);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, frames[now]);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    // Solid parts leave an opacity of 0 in the image, so without this they would be see-through in
    // the PNG.
    for (size_t i = 3; i < pixels.size(); i += 4)
        pixels[i] = 255;

    png_image png{.version = PNG_IMAGE_VERSION,
                  .width = png_uint_32(width),
                  .height = png_uint_32(height),
                  .format = PNG_FORMAT_RGBA,
                  .flags = PNG_IMAGE_FLAG_FAST};
    // This is an upper bound; the write below puts the true length into size, and the string is
    // cut to it.
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(png);
    std::string bytes(size, '\0');
    // A negative stride: the card's first row is the lowest.
    if (!png_image_write_to_memory(&png, bytes.data(), &size, 0, pixels.data(), -width * 4, nullptr))
        throw Failure(png.message);
    bytes.resize(size);
    return bytes;
}

} // namespace engine
