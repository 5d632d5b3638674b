// A button with a skin, an icon and a text. Each of them can look different in every state of the button.
//
//     btnBuy->onTap(this, &LanternView::buy);
//
// Raises "triggered" when the player taps the enabled button. A touch that scrolls or drags something is not
// a tap. Code can raise "triggered" too: then the button acts as if it was tapped. Raises "change" when
// isSelected() changes.
#pragma once

#include <array>
#include <optional>

#include "engine/display/Touch.h"
#include "engine/text/TextFormat.h"
#include "kit/Control.h"
#include "kit/Skin.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace kit {

using engine::Align;
using engine::TextFormat;

struct Margins {
    double top = 0;
    double right = 0;
    double bottom = 0;
    double left = 0;
    bool operator==(const Margins&) const = default;
};

class Button : public Control {
public:
    enum class State { Up, Down, Disabled, Selected, SelectedDisabled };

    Button();
    ~Button() override;

    /// Calls `function` at every tap, and returns the button:
    ///     btnBuy = add(button("blue48", "购买"), 20, 30)->onTap(this, &LanternView::buy);
    template <class Owner, class Function>
    Button* onTap(Owner* owner, Function function) {
        on("triggered", owner, std::move(function));
        return this;
    }

    const std::string& label() const { return label_; }
    void setLabel(std::string_view text);
    bool isSelected() const { return isSelected_; }
    void setSelected(bool selected);
    /// If true, every tap switches between selected and not selected.
    void setToggle(bool toggle) { this->isToggle = toggle; }
    void setEnabled(bool enabled) override;

    /// Replaces all skins with the three that most buttons need. A selected button looks like a pressed one.
    void setSkins(Skin up, Skin down = {}, Skin disabled = {});
    /// Functions with a `state` set the look for this state only. A state without a look of its own looks
    /// like a similar state. A pressed button is drawn darker, unless a skin of its own shows that it is
    /// pressed.
    void setSkin(State state, Skin skin);
    void setIcon(Ref<Texture> icon) { setIcon(State::Up, std::move(icon)); }
    void setIcon(State state, Ref<Texture> icon);
    void setFormat(Ref<const TextFormat> format) { setFormat(State::Up, std::move(format)); }
    void setFormat(State state, Ref<const TextFormat> format);
    void setLabelOffset(double x, double y) { setLabelOffset(State::Up, x, y); }
    void setLabelOffset(State state, double x, double y);
    /// Sets whether the label is markup. Otherwise it is shown exactly as it is written.
    void setMarkup(bool markup);

    void setMargins(Margins margins);
    /// Aligns the icon and the text between the left and the right margin.
    void setAlign(Align align);
    /// Sets the space between the icon and the text.
    void setGap(double gap);

    State state() const;

protected:
    void draw() override;

private:
    // Holds one optional value for each state.
    template <class T>
    struct StateValues {
        std::array<std::optional<T>, 5> values;
        T valueFor(State state) const;
    };

    template <class T>
    void setStateValue(StateValues<T>& stateValues, State state, T value);
    void onTouch(engine::Event& event);
    void onTriggered();
    void updateParts();
    void updateShade();
    void measure();
    void placeParts();

    std::string label_;
    bool isSelected_ = false;
    bool isToggle = false;
    bool hasMarkup = false;
    StateValues<Skin> skins;
    StateValues<Ref<Texture>> icons;
    StateValues<Ref<const TextFormat>> formats;
    StateValues<Point> labelOffsets;
    Margins margins;
    Align align = Align::Centre;
    double gap = 5;

    Ref<engine::Touch> currentTouch;
    bool isPressed = false;
    Ref<engine::NineSlice> background;
    Ref<engine::Image> icon;
    Ref<engine::Text> text;
};

}  // namespace kit
