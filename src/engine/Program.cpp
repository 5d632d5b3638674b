#include "engine/Program.h"

#include <SDL.h>

#include <cmath>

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

constexpr double FRAME = 1.0 / 60;
// A longer frame counts as this long, so that animations continue smoothly after an interruption.
constexpr double LONGEST_FRAME = 0.25;
constexpr std::int64_t MOUSE = -1;

Program* runningProgram = nullptr;
SDL_Window* window = nullptr;
struct {
    std::string title;
    int width, height;
} wanted;

bool isPhone() {
    const std::string_view platform = SDL_GetPlatform();
    return platform == "Android" || platform == "iOS";
}

void startSystem() {
    keepFreedMemory();
    SDL_SetHint(SDL_HINT_ORIENTATIONS, "LandscapeLeft LandscapeRight");
    SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1");
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
    if (SDL_Init(SDL_INIT_VIDEO) == 0)
        return;
    log(std::string("no display, drawing into memory: ") + SDL_GetError());
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    if (SDL_Init(SDL_INIT_VIDEO) != 0)
        throw std::runtime_error(SDL_GetError());
}

void openWindow() {
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    for (const SDL_GLattr channel : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE})
        SDL_GL_SetAttribute(channel, 8);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    const unsigned flags = SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI |
                           (isPhone() ? SDL_WINDOW_FULLSCREEN : SDL_WINDOW_RESIZABLE);
    window = SDL_CreateWindow(wanted.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                              wanted.width, wanted.height, flags);
    if (!window || !SDL_GL_CreateContext(window))
        throw std::runtime_error(std::string("no window with OpenGL ES 3: ") + SDL_GetError());
    SDL_GL_SetSwapInterval(1);
    SDL_StopTextInput();
    gpu::started();
    // At the end, the graphics driver may be gone before the last pictures are destroyed. From then on they
    // must not call it.
    std::atexit(gpu::stopped);
}

// Opens the window for the first Program of this process. Later ones use the same window, so that their
// pictures stay on the GPU.
void askForWindow(const std::string& title, int width, int height) {
    const bool isFirst = wanted.width == 0;
    if (isFirst) {
        startSystem();
        wanted = {title, width, height};
    }
    // Without a display, the window is only created when somebody needs the picture.
    if (std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen")
        gpu::awaitFirstLook(openWindow);
    else if (isFirst)
        openWindow();
}

Point pixelSize() {
    if (!window)
        return {double(wanted.width), double(wanted.height)};
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(window, &width, &height);
    return {double(width), double(height)};
}

// The number of pixels for one unit of the system's coordinates.
double density() {
    int width = 0;
    SDL_GetWindowSize(window, &width, nullptr);
    return width > 0 ? pixelSize().x / width : 1;
}

// Seconds since an unknown moment, for measuring time.
double seconds() {
    return double(SDL_GetPerformanceCounter()) / double(SDL_GetPerformanceFrequency());
}

// Returns the name of a key as the event "key" contains it (see Keyboard.h), or "" for other keys.
std::string keyName(const SDL_Keysym& key) {
    const std::string shift = key.mod & KMOD_SHIFT ? "shift+" : "";
    const bool control = key.mod & (KMOD_CTRL | KMOD_GUI);
    const auto named = [&](const char* name) { return shift + (control ? "control+" : "") + name; };
    switch (key.sym) {
        case SDLK_BACKSPACE:
            return named("backspace");
        case SDLK_DELETE:
            return named("delete");
        case SDLK_LEFT:
            return named("left");
        case SDLK_RIGHT:
            return named("right");
        case SDLK_UP:
            return named("up");
        case SDLK_DOWN:
            return named("down");
        case SDLK_HOME:
            return named("home");
        case SDLK_END:
            return named("end");
        case SDLK_TAB:
            return named("tab");
        case SDLK_ESCAPE:
        case SDLK_AC_BACK:
            return named("escape");
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
            return named("enter");
        default:
            return control && key.sym >= SDLK_a && key.sym <= SDLK_z
                       ? named(std::string(1, static_cast<char>(key.sym)).c_str())
                       : "";
    }
}

Point mouse() {
    int x = 0, y = 0;
    SDL_GetMouseState(&x, &y);
    return {double(x), double(y)};
}

// Returns the event for a key of a phone, or for the key that replaces it on a computer. Returns null for
// every other key.
const char* phoneKey(int key) {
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
    askForWindow(title, windowWidth, windowHeight);
    runningProgram = this;
    ownStage = make<Stage>(pixelSize().x, pixelSize().y);
    DisplayObject::requestFrame();
}

Program::~Program() {
    end();
}

void Program::end() {
    ownStage->dispose();
    if (runningProgram == this)
        runningProgram = nullptr;
}

void Program::onDispose() {
    end();
    Object::onDispose();
}

Program* Program::current() {
    return runningProgram;
}

int Program::screenWidth() const {
    return int(pixelSize().x);
}

int Program::screenHeight() const {
    return int(pixelSize().y);
}

void Program::setStageSize(double width, double height, Fit newFit) {
    fit = newFit;
    ownStage->setWidth(width);
    ownStage->setHeight(height);
    DisplayObject::requestFrame();
}

Rect Program::viewport() const {
    const Point screen = pixelSize();
    if (fit == Fit::Stretched)
        return {0, 0, screen.x, screen.y};
    const double scale = std::min(screen.x / ownStage->width(), screen.y / ownStage->height());
    const double width = std::round(ownStage->width() * scale),
                 height = std::round(ownStage->height() * scale);
    return {std::floor((screen.x - width) / 2), std::floor((screen.y - height) / 2), width, height};
}

Point Program::fromWindow(double x, double y) const {
    const Rect view = viewport();
    return {(x * density() - view.x) * ownStage->width() / view.width,
            (y * density() - view.y) * ownStage->height() / view.height};
}

Rect Program::toWindow(const Rect& onStage) const {
    const Rect view = viewport();
    const double scaleX = view.width / ownStage->width(), scaleY = view.height / ownStage->height();
    return {(view.x + onStage.x * scaleX) / density(), (view.y + onStage.y * scaleY) / density(),
            onStage.width * scaleX / density(), onStage.height * scaleY / density()};
}

int Program::run() {
    const Ref<Program> held(this);
    double last = seconds();
    while (running) {
        const double now = seconds();
        turn(std::min(now - last, LONGEST_FRAME));
        last = now;
        draw();
        // If drawing has already waited for the screen, no time is left here.
        const double left = FRAME - 0.001 - (seconds() - now);
        if (running && left > 0)
            SDL_Delay(static_cast<unsigned>(left * 1000));
    }
    Store::flushAll();
    return exitCode;
}

void Program::quit(int code) {
    running = false;
    exitCode = code;
}

void Program::turn(double seconds) {
    // Deliver the results first. So work that begins below never delivers its result in the same frame.
    Background::deliver();
    SDL_Event event;
    while (SDL_PollEvent(&event))
        guarded([&] { handle(event); });
    guarded(HttpRequest::pollAll);
    guarded(TcpClient::pollAll);
    guarded(Timer::fireDue);
    guarded([&] { Clock::main().advance(seconds); });
    guarded([&] { ownStage->validateAll(); });
    // Drawing frees these textures too, but a hidden program does not draw.
    gpu::freeDropped();
}

bool Program::draw() {
    gpu::start();
    if (!painter)
        paintFor(gpu::isSlow());
    if (!active || !DisplayObject::takeDrawingRequest())
        return false;
    guarded([&] { painter->paint(*ownStage, viewport(), screenWidth(), screenHeight()); });
    SDL_GL_SwapWindow(window);
    return true;
}

Picture Program::picture() {
    gpu::start();
    if (!painter)
        paintFor(gpu::isSlow());
    ownStage->validateAll();
    return painter->picture(*ownStage, int(std::lround(ownStage->width())),
                            int(std::lround(ownStage->height())));
}

void Program::handle(const SDL_Event& event) {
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
        case SDL_MOUSEWHEEL:
            return ownStage->turnWheel(fromWindow(mouse().x, mouse().y),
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
                ownStage->touchBegan(MOUSE, fromWindow(event.button.x, event.button.y));
            return;
        case SDL_MOUSEMOTION:
            return ownStage->touchMoved(MOUSE, fromWindow(event.motion.x, event.motion.y));
        case SDL_MOUSEBUTTONUP:
            if (event.button.button == SDL_BUTTON_LEFT)
                ownStage->touchEnded(MOUSE, fromWindow(event.button.x, event.button.y));
            return;
        case SDL_FINGERDOWN:
            // Ignore a second finger. It could press buttons that the first finger is about to remove.
            if (ownStage->touches().empty())
                ownStage->touchBegan(finger.fingerId, fromWindow(finger.x * width, finger.y * height));
            return;
        case SDL_FINGERMOTION:
            return ownStage->touchMoved(finger.fingerId, fromWindow(finger.x * width, finger.y * height));
        case SDL_FINGERUP:
            return ownStage->touchEnded(finger.fingerId, fromWindow(finger.x * width, finger.y * height));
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
    } else if (const char* key = phoneKey(event.key.keysym.sym); key && !event.key.repeat) {
        dispatch(key);
    }
}

void Program::setActive(bool value) {
    if (active == value)
        return;
    active = value;
    if (!active)
        ownStage->cancelTouches();
    DisplayObject::requestFrame();
    dispatch(active ? "activate" : "deactivate");
    // A phone may end a hidden program without a warning.
    if (!active)
        Store::flushAll();
}

void Program::restoreGpu() {
    log("the GPU has lost its memory, all pictures are sent again");
    gpu::started();
    paintFor(gpu::isSlow());
}

void Program::paintFor(bool isSlowGpu) {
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
