/*
 * Turns touches into "triggered" events and shows the button's state with a skin, an icon and a
 * label. Setters store values and mark the button as changed; draw() then picks the values for the
 * current state. One touch at a time drives isPressed, and a toggle button changes its selection
 * in answer to "triggered". The parts are created when they are first needed, and their order
 * among the children is background, icon, text.
 */
#include "kit/Button.h"

#include "engine/core/Event.h"
#include "engine/display/Filter.h"
#include "engine/display/Image.h"
#include "engine/text/Text.h"

namespace kit {

using engine::Touch;

// Looks for the value of this state first, and then for those of similar states.
template <class T>
T Button::StateValues<T>::valueFor(State state) const {
    using enum State;
    // The number of the state selects the row, so the rows must follow the order of State. A
    // selected and disabled button prefers the value for Disabled to the one for Selected.
    static const std::array<std::vector<State>, 5> fallbacks{
        {{Up}, {Down, Up}, {Disabled, Up}, {Selected, Up}, {SelectedDisabled, Disabled, Selected, Up}}};
    for (State candidate : fallbacks[static_cast<std::size_t>(state)])
        if (const auto& value = values[static_cast<std::size_t>(candidate)])
            return *value;
    return {};
}

Button::Button() {
    on("touch", this, &Button::onTouch);
    on("triggered", this, &Button::onTriggered);
}

Button::~Button() = default;

void Button::setLabel(std::string_view value) {
    update(this, label_, std::string(value), Flag::Data);
}

void Button::setSelected(bool value) {
    if (update(this, isSelected_, value, Flag::Selected))
        dispatch("change");
}

void Button::setEnabled(bool enabled) {
    // Without this, a button that is disabled under the player's finger could still look pressed
    // when it is enabled again.
    if (!enabled)
        isPressed = false;
    Control::setEnabled(enabled);
}

template <class T>
void Button::setStateValue(StateValues<T>& stateValues, State state, T value) {
    auto& oldValue = stateValues.values[static_cast<std::size_t>(state)];
    if (oldValue == value)
        return;
    oldValue = std::move(value);
    invalidate(Flag::Styles);
}

void Button::setSkins(Skin up, Skin down, Skin disabled) {
    // Clears the skins of an earlier call, so that a state without a new skin falls back to the
    // new ones. The skin for Down also serves as the one for Selected.
    skins.values = {};
    if (down) {
        setSkin(State::Down, down);
        setSkin(State::Selected, std::move(down));
    }
    if (disabled)
        setSkin(State::Disabled, std::move(disabled));
    setSkin(State::Up, std::move(up));
}

void Button::setSkin(State state, Skin skin) {
    setStateValue(skins, state, std::move(skin));
}

void Button::setIcon(State state, Ref<Texture> texture) {
    setStateValue(icons, state, std::move(texture));
}

void Button::setFormat(State state, Ref<const TextFormat> format) {
    setStateValue(formats, state, std::move(format));
}

void Button::setLabelOffset(State state, double x, double y) {
    setStateValue(labelOffsets, state, Point{x, y});
}

void Button::setMarkup(bool value) {
    update(this, hasMarkup, value, Flag::Styles);
}

void Button::setMargins(Margins value) {
    update(this, margins, value, Flag::Styles);
}

void Button::setAlign(Align value) {
    update(this, align, value, Flag::Styles);
}

void Button::setGap(double value) {
    update(this, gap, value, Flag::Styles);
}

// Being disabled outranks being selected, which outranks being pressed. A selected button
// therefore never reports Down, even under a finger.
Button::State Button::state() const {
    if (!isEnabled())
        return isSelected_ ? State::SelectedDisabled : State::Disabled;
    if (isSelected_)
        return State::Selected;
    return isPressed ? State::Down : State::Up;
}

void Button::onTouch(engine::Event& event) {
    const Ref<Touch> touch(&Touch::of(event));
    // The first finger keeps the button until it is lifted; other fingers are ignored meanwhile.
    if (touch->began() && !currentTouch)
        currentTouch = touch;
    if (touch != currentTouch)
        return;
    // The press ends when the finger leaves the button or another object claims the touch, and
    // returns if the finger comes back. Only the position at the end decides about "triggered".
    const bool isOver = !touch->isClaimedByOtherThan(this) && touch->isOver(*this);
    update(this, isPressed, isOver && !touch->ended(), Flag::State);
    if (!touch->ended())
        return;
    // Cleared before the event, so that listeners find the button without a running touch.
    currentTouch = nullptr;
    if (isOver && isEnabled())
        dispatch("triggered");
}

void Button::onTriggered() {
    // Reacts to the event and not to the touch, so code that dispatches "triggered" also toggles
    // the button.
    if (isToggle)
        setSelected(!isSelected_);
}

void Button::draw() {
    // The order matters: measure() reads the contents that updateParts() has set, and placeParts()
    // needs the size that results from measure().
    updateParts();
    updateShade();
    measure();
    placeParts();
}

void Button::updateParts() {
    const State currentState = state();
    // An existing part is updated even if this state has no value for it; otherwise the look of
    // the previous state would remain.
    if (const Skin skin = skins.valueFor(currentState); skin || background) {
        if (!background)
            background = addAt(make<engine::NineSlice>(), 0);
        skin.applyTo(*background);
    }
    if (const auto picture = icons.valueFor(currentState); picture || icon) {
        if (!icon)
            icon = addAt(make<engine::Image>(), background ? 1 : 0);
        icon->setTexture(picture);
        icon->adoptTextureSize();
    }
    if (!label_.empty() || text) {
        if (!text)
            text = addAt(make<engine::Text>(), (background ? 1 : 0) + (icon ? 1 : 0));
        text->setMarkup(hasMarkup);
        text->setFormat(formats.valueFor(currentState));
        text->setText(label_);
    }
}

void Button::updateShade() {
    static const Ref<engine::Filter> shade = engine::ColourFilter::dimmed(0.7);
    // The shade replaces a missing skin for Down: valueFor() then falls back to the skin for Up,
    // and both are equal. A selected button is shaded too, because its state is not Down.
    const bool hasPressedSkin =
        state() == State::Down && skins.valueFor(State::Down) != skins.valueFor(State::Up);
    const bool isShaded = isPressed && isEnabled() && !hasPressedSkin;
    // A button with another filter, such as a glow, keeps that filter. Then only its skin is drawn darker.
    DisplayObject* shadedPart =
        filter() && filter() != shade ? static_cast<DisplayObject*>(background.get()) : this;
    // Visits both parts, so that the shade also disappears from the one that no longer carries it.
    // Filters other than the shade are left alone.
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{this, background.get()})
        if (part && (!part->filter() || part->filter() == shade))
            part->setFilter(isShaded && part == shadedPart ? shade : nullptr);
}

namespace {

/// The sizes of the icon and the text, and the gap between them.
struct ButtonContent {
    Point icon;
    Point text;
    double gap;

    Point size() const { return {icon.x + gap + text.x, std::max(icon.y, text.y)}; }
};

ButtonContent buttonContentOf(const engine::Image* icon, const engine::Text* text, double gap) {
    ButtonContent result{};
    if (icon)
        result.icon = {icon->contentBounds().width, icon->contentBounds().height};
    if (text && !text->text().empty())
        result.text = {text->contentBounds().width, text->contentBounds().height};
    // The gap counts only between two visible things, so an icon or a text alone is centred
    // exactly.
    result.gap = result.icon.x > 0 && result.text.x > 0 ? gap : 0;
    return result;
}

}  // namespace

// Always measures the skin of State::Up, so that the button keeps its size while it is pressed.
void Button::measure() {
    // With a skin 80 wide, an icon of 20, a gap of 5, a text of 70 and margins of 4 on each side,
    // the button becomes 103 wide.
    const Point contentSize = buttonContentOf(icon.get(), text.get(), gap).size();
    const Skin skin = skins.valueFor(State::Up);
    setNaturalSize(std::max(skin.width(), contentSize.x + margins.left + margins.right),
                   std::max(skin.height(), contentSize.y + margins.top + margins.bottom));
}

void Button::placeParts() {
    if (background)
        background->place(0, 0, width(), height());
    const double availableWidth = width() - margins.left - margins.right;
    ButtonContent content = buttonContentOf(icon.get(), text.get(), gap);
    // An icon that is wider than the button is drawn smaller, so that it stays inside the rim of the skin.
    constexpr double RIM = 6;
    // An icon of 100 on a button of 60 gets the scale 48 / 100 = 0.48.
    const double iconScale =
        background && content.icon.x > width() ? std::max(0.0, width() - 2 * RIM) / content.icon.x : 1;
    content.icon = content.icon * iconScale;
    // A text that is too long is drawn smaller, so that it fits into the button.
    const double maxTextWidth = availableWidth - content.icon.x - content.gap;
    // If 66 remain beside the icon, a text of 132 is drawn at half size. If nothing remains, the
    // text keeps its size, since a scale of 0 or less would be useless.
    const double textScale =
        content.text.x > maxTextWidth && maxTextWidth > 0 ? maxTextWidth / content.text.x : 1;
    content.text = content.text * textScale;

    const Point size = content.size();
    const double unusedWidth = availableWidth - size.x;
    const double left = margins.left + (align == Align::Left    ? 0
                                        : align == Align::Right ? unusedWidth
                                                                : unusedWidth / 2);
    const double top = margins.top + (height() - margins.top - margins.bottom - size.y) / 2;
    // The taller part fills size.y, and the other one is centred beside it.
    const auto topOf = [&](Point part) { return top + (size.y - part.y) / 2; };
    if (icon) {
        icon->setScale(iconScale);
        icon->place(left, topOf(content.icon));
    }
    if (text) {
        // The offset moves only the text. It does not count in measure(), so a label that shifts
        // when pressed changes neither the icon's place nor the button's size.
        const Point offset = labelOffsets.valueFor(state());
        text->setScale(textScale);
        text->place(left + content.icon.x + content.gap + offset.x, topOf(content.text) + offset.y);
    }
}

}  // namespace kit
