// A stage for tests: time passes by hand, fingers tap what they find, and pictures can be looked at.
//
//     Screen screen(960, 640);
//     screen.stage().add(make<ShopWindow>());
//     screen.step(0.5);
//     screen.tap("buy");
//     screen.save("shop");      // build/pictures/shop.png
#pragma once

#include <gtest/gtest.h>

#include "engine/Program.h"

/// Where a finger goes: a point of the stage, an object, the text that the player reads there, or a name.
class Place {
public:
    Place(engine::Point point) : point(point) {}
    Place(double x, double y) : point{x, y} {}
    Place(const engine::DisplayObject* object) : object(object) {}
    template <class T>
    Place(const engine::Ref<T>& object) : object(object.get()) {}
    Place(const char* name) : name(name) {}

private:
    friend class Screen;

    engine::Point point;
    engine::Ref<const engine::DisplayObject> object;
    std::string name;
};

namespace engine {
class Text;
}

class Screen {
public:
    explicit Screen(double width = 960, double height = 640);
    virtual ~Screen();

    engine::Stage& stage() { return program->stage(); }
    engine::Program& running() { return *program; }

    /// Frames and real time pass together; at least one frame.
    void step(double seconds = 0);
    /// The same in strides of a tenth of a second.
    void pass(double seconds);
    /// One turn of the program, so many seconds after the last.
    void turn(double seconds);
    /// Called before each frame of step().
    std::function<void()> beforeFrame;

    /// Like a player, a finger waits until what has just opened takes presses.
    void tap(const Place& place);
    /// The second half of a double click does not.
    void tapAtOnce(const Place& place);
    /// That wait alone, for tests that move their fingers themselves.
    void awaitPopUps();
    /// Lies on it for so long, and lifts.
    void hold(const Place& place, double seconds);
    void drag(const Place& from, const Place& to, double seconds = 0.2);
    void type(const char* text);

    /// The first object with that name; a test without it has failed.
    engine::DisplayObject* find(std::string_view name);
    template <class T>
    T* find(std::string_view name) {
        return dynamic_cast<T*>(find(name));
    }

    /// Whether the player reads this somewhere on the screen right now.
    [[nodiscard]] bool isReadable(std::string_view text);

    engine::Picture picture();
    /// The colour at a point of the stage, 0xRRGGBB.
    engine::Colour colourAt(double x, double y);
    /// Into build/pictures, unless the test has its own place for them.
    void save(const std::string& name);
    inline static std::string pictures = "build/pictures/";
    /// Compares with tests/pictures/NAME.png, and leaves what it saw in build/pictures.
    testing::AssertionResult looksLike(const std::string& name);

protected:
    /// Called before each turn, so that no test depends on how fast others work beside the program.
    virtual void awaitOthers();
    /// Whether something hides it. The engine alone knows of no windows.
    virtual bool isCovered(const engine::DisplayObject&) { return false; }

private:
    const engine::Text* findText(const engine::Container& container,
                                 const std::function<bool(const std::string&)>& fits);
    void press(engine::Point point, double seconds);
    engine::Point locate(const Place& place);

    engine::Ref<engine::Program> program;
};
