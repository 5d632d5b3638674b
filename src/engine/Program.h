// The running program: its window, its stage and its main loop.
#pragma once

#include "engine/display/Stage.h"
#include "engine/render/Picture.h"

union SDL_Event;

namespace engine {

class GlPainter;

/// Raises these events:
/// - "activate" when the program becomes visible again, and "deactivate" when it is hidden
/// - "back", "menu" and "home" for the keys of a phone. On a computer, Escape raises "back", and Home raises
///   "home".
/// - "escape" instead of "back" for the key Escape, if "escape" has a listener
///
/// While a text field has the focus, it receives all keys, and these key events are not raised. An error in a
/// listener, a timer, an animation or a drawing function goes to the error handler (see engine/core/Guard.h),
/// and the main loop goes on.
class Program : public Object {
public:
    /// On a phone the window always fills the screen. Without a display everything is drawn into memory. A
    /// later Program of the same process uses the window of the first one, with its old title and size.
    Program(const std::string& title, int windowWidth, int windowHeight);
    ~Program() override;

    /// The program that was created last, or null if it has ended.
    static Program* current();

    /// The root of everything that is drawn. At first it is as large as the window in pixels; setStageSize()
    /// changes its size.
    Stage& stage() { return *stage_; }
    /// How the stage fills the screen: `Stretched` covers all of it, and `Letterboxed` keeps the stage's
    /// proportions by adding black bars.
    enum class Fit { Stretched, Letterboxed };
    void setStageSize(double width, double height, Fit fit = Fit::Stretched);
    /// The size of the window in pixels.
    int screenWidth() const;
    int screenHeight() const;

    /// Runs the main loop until quit() is called. Then saves all stores (see Store.h), and returns the code
    /// that quit() received.
    int run();
    void quit(int code = 0);
    /// Does the work of one frame, except drawing: handles input, network, timers, animations and layout.
    /// `seconds` is the time by which animations and delayed calls advance.
    void runOnce(double seconds);
    /// Draws a frame if anything has changed and the program is visible. Returns true if it was drawn.
    bool draw();

    bool isActive() const { return isActive_; }
    /// If true, the screen does not switch itself off.
    void setKeepAwake(bool awake);
    /// Returns a picture of the stage, with one pixel for each stage unit.
    Picture picture();
    /// Creates a new painter, for a slow or a fast GPU. The program does this itself. Measurements call this
    /// function to use the other painter.
    void replacePainter(bool isSlowGpu);
    /// Converts an area of the stage into the system's coordinates, which windows and touches use.
    Rect stageToWindow(const Rect& stageArea) const;

protected:
    void onDispose() override;

private:
    void shutDown();
    void handleEvent(const SDL_Event& event);
    void handleTouch(const SDL_Event& event);
    void handleKey(const SDL_Event& event);
    void setActive(bool active);
    void restoreGpu();
    Rect stageViewport() const;
    Point windowToStage(double x, double y) const;

    Ref<Stage> stage_;
    std::unique_ptr<GlPainter> painter;
    Fit fit = Fit::Stretched;
    bool isActive_ = true;
    bool isRunning = true;
    int exitCode = 0;
};

}  // namespace engine
