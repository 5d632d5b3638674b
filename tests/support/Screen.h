// A running program for tests. The test moves the time, touches the screen like a player, and can save
// pictures.
//
//     Screen screen(960, 640);
//     screen.stage().add(make<ShopWindow>());
//     screen.step(0.5);
//     screen.tap("buy");
//     screen.save("shop");      // build/pictures/shop.png
#pragma once

#include <gtest/gtest.h>

#include <source_location>

#include "engine/Program.h"

/// The line of a test that calls a function. If the function fails, the report names this line. Callers never
/// pass it.
using Caller = std::source_location;

/// What a finger touches: a point of the stage, an object, a text on the screen, or the name of an object.
class TapTarget {
public:
    TapTarget(engine::Point point) : point(point) {}
    TapTarget(double x, double y) : point{x, y} {}
    TapTarget(const engine::DisplayObject* object) : object(object) {}
    template <class T>
    TapTarget(const engine::Ref<T>& object) : object(object.get()) {}
    TapTarget(const char* name, Caller caller = Caller::current()) : name(name), caller(caller) {}

private:
    friend class Screen;

    engine::Point point;
    engine::Ref<const engine::DisplayObject> object;
    std::string name;
    Caller caller;
};

namespace engine {
class Text;
}

class Screen {
public:
    explicit Screen(double width = 960, double height = 640);
    virtual ~Screen();

    engine::Stage& stage() { return program->stage(); }
    engine::Program& runningProgram() { return *program; }

    /// Runs the program for some seconds, in frames of 1/60 second. Runs at least one frame.
    void step(double seconds = 0);
    /// Like step(), but in frames of a tenth of a second, which is faster.
    void passSeconds(double seconds);
    /// Runs one frame. `seconds` is the time since the last one.
    void runOnce(double seconds);
    /// Called before each frame of step().
    std::function<void()> beforeFrame;

    /// Taps like a player, who first waits until a new pop-up accepts touches.
    void tap(const TapTarget& target);
    /// Taps immediately, as in the second half of a double click.
    void tapImmediately(const TapTarget& target);
    /// Waits until all new pop-ups accept touches. Only necessary if a test moves the fingers itself.
    void awaitPopUps();
    /// Touches the target for some seconds.
    void hold(const TapTarget& target, double seconds);
    void drag(const TapTarget& from, const TapTarget& to, double seconds = 0.2);
    void type(const char* text, Caller caller = Caller::current());

    /// Returns the first object with this name. If there is none, the test fails.
    engine::DisplayObject* find(std::string_view name, Caller caller = Caller::current());
    template <class T>
    T* find(std::string_view name, Caller caller = Caller::current()) {
        return dynamic_cast<T*>(find(name, caller));
    }

    /// Returns whether the player can read this text on the screen now.
    [[nodiscard]] bool isReadable(std::string_view text);

    engine::Picture picture();
    /// Returns the colour at a point of the stage, as 0xRRGGBB.
    engine::Colour colourAt(double x, double y);
    /// Saves a picture of the stage as NAME.png in the folder `pictureFolder`.
    void save(const std::string& name);
    inline static std::string pictureFolder = "build/pictures/";
    /// Compares the stage with tests/pictures/NAME.png, and saves the new picture in build/pictures.
    testing::AssertionResult looksLike(const std::string& name);

protected:
    /// Waits for work in the background, before each frame. So a test does not depend on the speed of the
    /// computer.
    virtual void awaitBackgroundWork();
    /// Returns whether something hides the object. Tests of the game override this function to look for
    /// pop-ups.
    virtual bool isCovered(const engine::DisplayObject&) { return false; }

private:
    const engine::Text* findText(const engine::Container& container,
                                 const std::function<bool(const std::string&)>& fits);
    void press(engine::Point point, double seconds);
    engine::Point locate(const TapTarget& target);

    engine::Ref<engine::Program> program;
};
