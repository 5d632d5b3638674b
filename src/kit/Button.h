// A button: a skin, a text and an icon, each with its own look for every state.
//
//     buy->onTap(this, &LanternView::buy);
//
// "triggered" is a complete tap while it is enabled; raised by hand it presses the button all the same. A
// touch that became a scroll or a drag presses nothing. "change" follows every change of isSelected.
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

    /// Calls on every tap. Gives the button back: buy = add(button("购买"), 20, 30)->onTap(this, &View::buy);
    template <class Owner, class Function>
    Button* onTap(Owner* owner, Function function) {
        on("triggered", owner, std::move(function));
        return this;
    }

    const std::string& label() const { return caption; }
    void setLabel(std::string_view text);
    bool isSelected() const { return selected; }
    void setSelected(bool selected);
    /// Every tap toggles isSelected.
    void setToggle(bool toggle) { this->toggle = toggle; }
    void setEnabled(bool enabled) override;

    /// The usual three. A selected button looks like a pressed one.
    void setSkins(Skin up, Skin down = {}, Skin disabled = {});
    /// A state without a look of its own falls back to the nearest one that has, and finally to Up.
    /// Without a pressed skin the whole button darkens under the finger.
    void setSkin(State state, Skin skin);
    void setIcon(Ref<Texture> icon) { setIcon(State::Up, std::move(icon)); }
    void setIcon(State state, Ref<Texture> icon);
    void setFormat(Ref<const TextFormat> format) { setFormat(State::Up, std::move(format)); }
    void setFormat(State state, Ref<const TextFormat> format);
    void setLabelOffset(double x, double y) { setLabelOffset(State::Up, x, y); }
    void setLabelOffset(State state, double x, double y);
    void setMarkup(bool markup);

    void setMargins(Margins margins);
    /// Where icon and text stand between the margins.
    void setAlign(Align align);
    /// Between icon and text.
    void setGap(double gap);

    State state() const;

protected:
    void draw() override;

private:
    // One value a state, or none.
    template <class T>
    struct Looks {
        std::array<std::optional<T>, 5> own;
        T in(State state) const;
    };

    template <class T>
    void setLook(Looks<T>& looks, State state, T look);
    void onTouch(engine::Event& event);
    void onTriggered();
    void showParts();
    void showPress();
    void measure();
    void layout();

    std::string caption;
    bool selected = false;
    bool toggle = false;
    bool markup = false;
    Looks<Skin> skins;
    Looks<Ref<Texture>> icons;
    Looks<Ref<const TextFormat>> formats;
    Looks<Point> offsets;
    Margins margins;
    Align align = Align::Centre;
    double gap = 5;

    Ref<engine::Touch> finger;
    bool pressed = false;
    Ref<engine::NineSlice> background;
    Ref<engine::Image> icon;
    Ref<engine::Text> text;
};

}  // namespace kit
