#include "engine/Program.h"

#include <SDL.h>

#include <cmath>
#include <cstdlib>

#include "engine/Keyboard.h"
#include "engine/core/Background.h"
#include "engine/core/Guard.h"
#include "engine/core/Log.h"
#include "engine/core/Memory.h"
#include "engine/io/Http.h"
#include "engine/io/Store.h"
#include "engine/io/TcpClient.h"
#include "engine/render/GlPainter.h"
#include "engine/render/Gpu.h"
#include "engine/time/Clock.h"
#include "engine/time/Timer.h"

namespace engine {

namespace {

constexpr double FRAME_SECONDS = 1.0 / 60;
// A longer frame counts as this long, so that animations continue smoothly after an interruption.
constexpr double MAX_FRAME_SECONDS = 0.25;
constexpr std::int64_t MOUSE_TOUCH_ID = -1;

Program* runningProgram = nullptr;
SDL_Window* window = nullptr;
struct {
    std::string title;
    int width, height;
} requestedWindow;

bool isPhone() {
    const std::string_view platform = SDL_GetPlatform();
    return platform == "Android" || platform == "iOS";
}

bool isWindowInvisible() {
    return std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen";
}

void startSystem() {
    keepFreedMemory();
    SDL_SetHint(SDL_HINT_ORIENTATIONS, "LandscapeLeft LandscapeRight");
    SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1");
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
    // Otherwise we would only get parts of a long text while it is being composed.
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
    const bool hasDriver = SDL_Init(SDL_INIT_VIDEO) == 0;
    // If no display can be opened, SDL may choose an invisible window. Accept it only from users who want it.
    if (hasDriver && (SDL_GetHint(SDL_HINT_VIDEODRIVER) || !isWindowInvisible()))
        return;
    std::string message = "The game can't open a window on this display:";
    for (const char* name : {"DISPLAY", "WAYLAND_DISPLAY", "SDL_VIDEODRIVER"}) {
        const char* value = std::getenv(name);
        message += std::string(" ") + name + "=" + (value ? value : "");
    }
    throw std::runtime_error(message + (hasDriver ? "" : std::string(". ") + SDL_GetError()));
}

void openWindow() {
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    for (const SDL_GLattr channel : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE})
        SDL_GL_SetAttribute(channel, 8);
    // Without a GPU, the driver compiles each shader for the format of the pixels that it draws. With the alpha
    // channel, the window has the same format as our render targets. A phone would draw such a window more slowly.
    SDL_GL_SetAttribute(SDL_GL_ALPHA_SIZE, isPhone() ? 0 : 8);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    // Our colours are already made for the screen. Some versions of SDL would otherwise choose a window that
    // converts them once more, and everything would look washed out.
    SDL_GL_SetAttribute(SDL_GL_FRAMEBUFFER_SRGB_CAPABLE, 0);
    const unsigned flags = SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI |
                           (isPhone() ? SDL_WINDOW_FULLSCREEN : SDL_WINDOW_RESIZABLE);
    window = SDL_CreateWindow(requestedWindow.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                              requestedWindow.width, requestedWindow.height, flags);
    if (!window || !SDL_GL_CreateContext(window))
        throw std::runtime_error(std::string("no window with OpenGL ES 3: ") + SDL_GetError());
    SDL_GL_SetSwapInterval(1);
    SDL_StopTextInput();
    gpu::contextCreated();
    // When the program ends, the graphics driver can be unloaded before the last pictures are destroyed.
    // After contextLost(), the pictures no longer call the driver.
    std::atexit(gpu::contextLost);
}

// Opens the window for the first Program of this process. Later ones use the same window, so that the
// pictures stay on the GPU.
void prepareWindow(const std::string& title, int windowWidth, int windowHeight) {
    const bool isFirst = requestedWindow.width == 0;
    if (isFirst) {
        startSystem();
        requestedWindow = {title, windowWidth, windowHeight};
    }
    // Without a display, the window is only created when something must really be drawn.
    if (isWindowInvisible())
        gpu::startWhenNeeded(openWindow);
    else if (isFirst)
        openWindow();
}

Point windowSizeInPixels() {
    if (!window)
        return {double(requestedWindow.width), double(requestedWindow.height)};
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(window, &width, &height);
    return {double(width), double(height)};
}

// The number of pixels for one unit of the system's coordinates.
double pixelsPerUnit() {
    int width = 0;
    SDL_GetWindowSize(window, &width, nullptr);
    return width > 0 ? windowSizeInPixels().x / width : 1;
}

// Seconds since an unknown moment, for measuring time.
double currentSeconds() {
    return double(SDL_GetPerformanceCounter()) / double(SDL_GetPerformanceFrequency());
}

// Returns the name of a key as the event "key" contains it (see Keyboard.h), or "" for other keys.
std::string keyName(const SDL_Keysym& key) {
    const std::string shift = key.mod & KMOD_SHIFT ? "shift+" : "";
    const bool hasControl = key.mod & (KMOD_CTRL | KMOD_GUI);
    const auto withModifiers = [&](const char* name) {
        return shift + (hasControl ? "control+" : "") + name;
    };
    switch (key.sym) {
        case SDLK_BACKSPACE:
            return withModifiers("backspace");
        case SDLK_DELETE:
            return withModifiers("delete");
        case SDLK_LEFT:
            return withModifiers("left");
        case SDLK_RIGHT:
            return withModifiers("right");
        case SDLK_UP:
            return withModifiers("up");
        case SDLK_DOWN:
            return withModifiers("down");
        case SDLK_HOME:
            return withModifiers("home");
        case SDLK_END:
            return withModifiers("end");
        case SDLK_TAB:
            return withModifiers("tab");
        case SDLK_ESCAPE:
        case SDLK_AC_BACK:
            return withModifiers("escape");
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
            return withModifiers("enter");
        default:
            return hasControl && key.sym >= SDLK_a && key.sym <= SDLK_z
                       ? withModifiers(std::string(1, static_cast<char>(key.sym)).c_str())
                       : "";
    }
}

Point mousePosition() {
    int x = 0, y = 0;
    SDL_GetMouseState(&x, &y);
    return {double(x), double(y)};
}

// Returns the event for a key of a phone, or for the key that replaces it on a computer. Returns null for
// every other key.
const char* phoneKeyEvent(int key) {
    switch (key) {
        case SDLK_AC_BACK:
        case SDLK_ESCAPE:
            return "back";
        case SDLK_MENU:
            return "menu";
        case SDLK_AC_HOME:
        case SDLK_HOME:
            return "home";
        default:
            return nullptr;
    }
}

}  // namespace

Program::Program(const std::string& title, int windowWidth, int windowHeight) {
    prepareWindow(title, windowWidth, windowHeight);
    runningProgram = this;
    stage_ = make<Stage>(windowSizeInPixels().x, windowSizeInPixels().y);
    DisplayObject::requestFrame();
}

Program::~Program() {
    shutDown();
}

void Program::shutDown() {
    stage_->dispose();
    if (runningProgram == this)
        runningProgram = nullptr;
}

void Program::onDispose() {
    shutDown();
    Object::onDispose();
}

Program* Program::current() {
    return runningProgram;
}

int Program::screenWidth() const {
    return int(windowSizeInPixels().x);
}

int Program::screenHeight() const {
    return int(windowSizeInPixels().y);
}

void Program::setStageSize(double width, double height, Fit newFit) {
    fit = newFit;
    stage_->setWidth(width);
    stage_->setHeight(height);
    DisplayObject::requestFrame();
}

Rect Program::stageViewport() const {
    const Point screen = windowSizeInPixels();
    if (fit == Fit::Stretched)
        return {0, 0, screen.x, screen.y};
    const double scale = std::min(screen.x / stage_->width(), screen.y / stage_->height());
    const double width = std::round(stage_->width() * scale), height = std::round(stage_->height() * scale);
    return {std::floor((screen.x - width) / 2), std::floor((screen.y - height) / 2), width, height};
}

Point Program::windowToStage(double x, double y) const {
    const Rect viewport = stageViewport();
    return {(x * pixelsPerUnit() - viewport.x) * stage_->width() / viewport.width,
            (y * pixelsPerUnit() - viewport.y) * stage_->height() / viewport.height};
}

Rect Program::stageToWindow(const Rect& stageArea) const {
    const Rect viewport = stageViewport();
    const double scaleX = viewport.width / stage_->width(), scaleY = viewport.height / stage_->height();
    return {(viewport.x + stageArea.x * scaleX) / pixelsPerUnit(),
            (viewport.y + stageArea.y * scaleY) / pixelsPerUnit(), stageArea.width * scaleX / pixelsPerUnit(),
            stageArea.height * scaleY / pixelsPerUnit()};
}

int Program::run() {
    const Ref<Program> keepAlive(this);
    double lastFrameStart = currentSeconds();
    while (isRunning) {
        const double frameStart = currentSeconds();
        runOnce(std::min(frameStart - lastFrameStart, MAX_FRAME_SECONDS));
        lastFrameStart = frameStart;
        draw();
        // If drawing has already waited for the screen, no time remains.
        const double remainingSeconds = FRAME_SECONDS - 0.001 - (currentSeconds() - frameStart);
        if (isRunning && remainingSeconds > 0)
            SDL_Delay(static_cast<unsigned>(remainingSeconds * 1000));
    }
    Store::flushAll();
    return exitCode;
}

void Program::quit(int code) {
    isRunning = false;
    exitCode = code;
}

void Program::runOnce(double seconds) {
    // Deliver the results first. So work that begins in this frame never delivers its result in the same
    // frame.
    Background::deliverResults();
    SDL_Event event;
    while (SDL_PollEvent(&event))
        runGuarded([&] { handleEvent(event); });
    runGuarded(HttpRequest::pollAll);
    runGuarded(TcpClient::pollAll);
    runGuarded(Timer::fireDue);
    runGuarded([&] { Clock::main().advance(seconds); });
    runGuarded([&] { stage_->validateAll(); });
    // Free the GPU's memory of textures that are no longer used. Drawing does this too, but a hidden program
    // does not draw.
    gpu::freeDropped();
}

bool Program::draw() {
    gpu::start();
    if (!painter)
        replacePainter(gpu::isSlow());
    if (!isActive_ || !DisplayObject::takeDrawingRequest())
        return false;
    runGuarded([&] { painter->paint(*stage_, stageViewport(), screenWidth(), screenHeight()); });
    SDL_GL_SwapWindow(window);
    return true;
}

Picture Program::picture() {
    gpu::start();
    if (!painter)
        replacePainter(gpu::isSlow());
    stage_->validateAll();
    return painter->pictureOf(*stage_, int(std::lround(stage_->width())), int(std::lround(stage_->height())));
}

void Program::handleEvent(const SDL_Event& event) {
    switch (event.type) {
        case SDL_QUIT:
            return quit();
        case SDL_APP_WILLENTERBACKGROUND:
            return setActive(false);
        case SDL_APP_DIDENTERFOREGROUND:
            return setActive(true);
        case SDL_RENDER_DEVICE_RESET:
            return restoreGpu();
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_MINIMIZED)
                setActive(false);
            else if (event.window.event == SDL_WINDOWEVENT_RESTORED)
                setActive(true);
            return DisplayObject::requestFrame();
        case SDL_TEXTINPUT:
            if (const Ref<Object> receiver{Keyboard::receiver()})
                receiver->dispatch("typed", event.text.text);
            return;
        case SDL_TEXTEDITING:
            if (const Ref<Object> receiver{Keyboard::receiver()})
                receiver->dispatch("composing", event.edit.text);
            return;
        case SDL_TEXTEDITING_EXT: {
            const std::unique_ptr<char, void (*)(void*)> text(event.editExt.text, SDL_free);
            if (const Ref<Object> receiver{Keyboard::receiver()})
                receiver->dispatch("composing", text.get());
            return;
        }
        case SDL_MOUSEWHEEL:
            return stage_->turnWheel(windowToStage(mousePosition().x, mousePosition().y),
                                     double(event.wheel.preciseX - event.wheel.preciseY));
        case SDL_KEYDOWN:
            return handleKey(event);
        default:
            return handleTouch(event);
    }
}

void Program::handleTouch(const SDL_Event& event) {
    int width = 0, height = 0;
    SDL_GetWindowSize(window, &width, &height);
    const SDL_TouchFingerEvent& finger = event.tfinger;
    switch (event.type) {
        case SDL_MOUSEBUTTONDOWN:
            if (event.button.button == SDL_BUTTON_LEFT)
                stage_->touchBegan(MOUSE_TOUCH_ID, windowToStage(event.button.x, event.button.y));
            return;
        case SDL_MOUSEMOTION:
            return stage_->touchMoved(MOUSE_TOUCH_ID, windowToStage(event.motion.x, event.motion.y));
        case SDL_MOUSEBUTTONUP:
            if (event.button.button == SDL_BUTTON_LEFT)
                stage_->touchEnded(MOUSE_TOUCH_ID, windowToStage(event.button.x, event.button.y));
            return;
        case SDL_FINGERDOWN:
            // Ignore a second finger. It could press buttons that the first finger is about to remove.
            if (stage_->touches().empty())
                stage_->touchBegan(finger.fingerId, windowToStage(finger.x * width, finger.y * height));
            return;
        case SDL_FINGERMOTION:
            return stage_->touchMoved(finger.fingerId, windowToStage(finger.x * width, finger.y * height));
        case SDL_FINGERUP:
            return stage_->touchEnded(finger.fingerId, windowToStage(finger.x * width, finger.y * height));
        default:
            return;
    }
}

void Program::handleKey(const SDL_Event& event) {
    if (const Ref<Object> receiver{Keyboard::receiver()}) {
        if (const std::string name = keyName(event.key.keysym); !name.empty())
            receiver->dispatch("key", name);
    } else if (event.key.keysym.sym == SDLK_ESCAPE && !event.key.repeat && hasListener("escape")) {
        dispatch("escape");
    } else if (const char* key = phoneKeyEvent(event.key.keysym.sym); key && !event.key.repeat) {
        dispatch(key);
    }
}

void Program::setActive(bool value) {
    if (isActive_ == value)
        return;
    isActive_ = value;
    if (!isActive_)
        stage_->cancelTouches();
    DisplayObject::requestFrame();
    dispatch(isActive_ ? "activate" : "deactivate");
    // Save everything now, because a phone may end a hidden program without a warning.
    if (!isActive_)
        Store::flushAll();
}

void Program::restoreGpu() {
    log("the GPU has lost its memory, all pictures are sent again");
    gpu::contextCreated();
    replacePainter(gpu::isSlow());
}

void Program::replacePainter(bool isSlowGpu) {
    painter = std::make_unique<GlPainter>(isSlowGpu);
    DisplayObject::requestFrame();
}

void Program::setKeepAwake(bool awake) {
    if (awake)
        SDL_DisableScreenSaver();
    else
        SDL_EnableScreenSaver();
}

}  // namespace engine
