// The running program: its window, its stage, and the turn in which everything happens.
#pragma once

#include "engine/display/Stage.h"
#include "engine/render/Picture.h"

union SDL_Event;

namespace engine {

class GlPainter;

/// Raises "activate" and "deactivate" when the player comes and goes, and "back", "menu" and "home" for the
/// keys of a phone. Errors from whatever runs in a turn go to the handler of engine/core/Guard.h.
class Program : public Object {
public:
    /// On a phone the window is the whole screen. Without a display everything is drawn into memory.
    Program(const std::string& title, int windowWidth, int windowHeight);
    ~Program() override;

    static Program* current();

    /// Until its size is set the stage is as large as the screen.
    Stage& stage() { return *ownStage; }
    enum class Fit { Stretched, Letterboxed };
    void setStageSize(double width, double height, Fit fit = Fit::Stretched);
    /// In pixels.
    int screenWidth() const;
    int screenHeight() const;

    /// Turns until quit(), and gives its code.
    int run();
    void quit(int code = 0);
    /// Input, sockets and web, timers, frame clock, layout; without the drawing.
    void turn(double seconds);
    /// Draws if anything has changed. True when it did.
    bool draw();

    bool isActive() const { return active; }
    void setKeepAwake(bool awake);
    /// The stage as it looks now, one pixel for each of its units.
    Picture picture();
    /// It starts with the way that suits the GPU; measurements also try the other.
    void paintFor(bool isSlowGpu);
    /// From the stage to where the system counts its touches and windows.
    Rect toWindow(const Rect& onStage) const;

protected:
    void onDispose() override;

private:
    void end();
    void handle(const SDL_Event& event);
    void handleTouch(const SDL_Event& event);
    void handleKey(const SDL_Event& event);
    void setActive(bool active);
    void restoreGpu();
    Rect viewport() const;
    Point fromWindow(double x, double y) const;

    Ref<Stage> ownStage;
    std::unique_ptr<GlPainter> painter;
    Fit fit = Fit::Stretched;
    bool active = true;
    bool running = true;
    int exitCode = 0;
};

}  // namespace engine
