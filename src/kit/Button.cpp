#include "kit/Button.h"

#include "engine/core/Event.h"
#include "engine/display/Filter.h"
#include "engine/display/Image.h"
#include "engine/text/Text.h"

namespace kit {

using engine::Touch;

// Looks for the value of this state first, and then for those of similar states.
template <class T>
T Button::Looks<T>::in(State state) const {
    using enum State;
    static const std::array<std::vector<State>, 5> nearest{
        {{Up}, {Down, Up}, {Disabled, Up}, {Selected, Up}, {SelectedDisabled, Disabled, Selected, Up}}};
    for (State candidate : nearest[static_cast<std::size_t>(state)])
        if (const auto& look = own[static_cast<std::size_t>(candidate)])
            return *look;
    return {};
}

Button::Button() {
    on("touch", this, &Button::onTouch);
    on("triggered", this, &Button::onTriggered);
}

Button::~Button() = default;

void Button::setLabel(std::string_view value) {
    update(this, caption, std::string(value), Flag::Data);
}

void Button::setSelected(bool value) {
    if (update(this, selected, value, Flag::Selected))
        dispatch("change");
}

void Button::setEnabled(bool enabled) {
    if (!enabled)
        pressed = false;
    Control::setEnabled(enabled);
}

template <class T>
void Button::setLook(Looks<T>& looks, State state, T look) {
    auto& own = looks.own[static_cast<std::size_t>(state)];
    if (own == look)
        return;
    own = std::move(look);
    invalidate(Flag::Styles);
}

void Button::setSkins(Skin up, Skin down, Skin disabled) {
    skins.own = {};
    if (down) {
        setSkin(State::Down, down);
        setSkin(State::Selected, std::move(down));
    }
    if (disabled)
        setSkin(State::Disabled, std::move(disabled));
    setSkin(State::Up, std::move(up));
}

void Button::setSkin(State state, Skin skin) {
    setLook(skins, state, std::move(skin));
}

void Button::setIcon(State state, Ref<Texture> texture) {
    setLook(icons, state, std::move(texture));
}

void Button::setFormat(State state, Ref<const TextFormat> format) {
    setLook(formats, state, std::move(format));
}

void Button::setLabelOffset(State state, double x, double y) {
    setLook(offsets, state, Point{x, y});
}

void Button::setMarkup(bool value) {
    update(this, markup, value, Flag::Styles);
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

Button::State Button::state() const {
    if (!isEnabled())
        return selected ? State::SelectedDisabled : State::Disabled;
    if (selected)
        return State::Selected;
    return pressed ? State::Down : State::Up;
}

void Button::onTouch(engine::Event& event) {
    const Ref<Touch> touch(&Touch::of(event));
    if (touch->began() && !finger)
        finger = touch;
    if (touch != finger)
        return;
    const bool over = !touch->isLostTo(this) && touch->isOver(*this);
    update(this, pressed, over && !touch->ended(), Flag::State);
    if (!touch->ended())
        return;
    finger = nullptr;
    if (over && isEnabled())
        dispatch("triggered");
}

void Button::onTriggered() {
    if (toggle)
        setSelected(!selected);
}

void Button::draw() {
    showParts();
    showPress();
    measure();
    layout();
}

void Button::showParts() {
    const State now = state();
    if (const Skin skin = skins.in(now); skin || background) {
        if (!background)
            background = addAt(make<engine::NineSlice>(), 0);
        skin.dress(*background);
    }
    if (const auto picture = icons.in(now); picture || icon) {
        if (!icon)
            icon = addAt(make<engine::Image>(), background ? 1 : 0);
        icon->setTexture(picture);
        icon->adoptSize();
    }
    if (!caption.empty() || text) {
        if (!text)
            text = addAt(make<engine::Text>(), (background ? 1 : 0) + (icon ? 1 : 0));
        text->setMarkup(markup);
        text->setFormat(formats.in(now));
        text->setText(caption);
    }
}

void Button::showPress() {
    constexpr float SHADE = 0.7f;
    static const Ref<engine::Filter> shade = make<engine::ColourFilter>(
        engine::ColourMatrix{SHADE, 0, 0, 0, 0, 0, SHADE, 0, 0, 0, 0, 0, SHADE, 0, 0, 0, 0, 0, 1, 0});
    const bool hasPressedSkin = state() == State::Down && skins.in(State::Down) != skins.in(State::Up);
    const bool isShaded = pressed && isEnabled() && !hasPressedSkin;
    // A button with another filter, such as a glow, keeps that filter. Then only its skin is drawn darker.
    DisplayObject* face =
        filter() && filter() != shade ? static_cast<DisplayObject*>(background.get()) : this;
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{this, background.get()})
        if (part && (!part->filter() || part->filter() == shade))
            part->setFilter(isShaded && part == face ? shade : nullptr);
}

namespace {

/// The sizes of the icon and the text, and the gap between them.
struct Face {
    Point icon;
    Point text;
    double gap;

    Point size() const { return {icon.x + gap + text.x, std::max(icon.y, text.y)}; }
};

Face faceOf(const engine::Image* icon, const engine::Text* text, double gap) {
    Face face{};
    if (icon)
        face.icon = {icon->contentBounds().width, icon->contentBounds().height};
    if (text && !text->text().empty())
        face.text = {text->contentBounds().width, text->contentBounds().height};
    face.gap = face.icon.x > 0 && face.text.x > 0 ? gap : 0;
    return face;
}

}  // namespace

// Always measures the skin of State::Up, so that the button keeps its size while it is pressed.
void Button::measure() {
    const Point face = faceOf(icon.get(), text.get(), gap).size();
    const Skin skin = skins.in(State::Up);
    setNaturalSize(std::max(skin.width(), face.x + margins.left + margins.right),
                   std::max(skin.height(), face.y + margins.top + margins.bottom));
}

void Button::layout() {
    if (background)
        background->place(0, 0, width(), height());
    const double room = width() - margins.left - margins.right;
    Face face = faceOf(icon.get(), text.get(), gap);
    // A text that is too long is drawn smaller, so that it fits into the button.
    const double textRoom = room - face.icon.x - face.gap;
    const double fit = face.text.x > textRoom && textRoom > 0 ? textRoom / face.text.x : 1;
    face.text = face.text * fit;

    const Point size = face.size();
    const double free = room - size.x;
    const double left = margins.left + (align == Align::Left ? 0 : align == Align::Right ? free : free / 2);
    const double top = margins.top + (height() - margins.top - margins.bottom - size.y) / 2;
    const auto topOf = [&](Point part) { return top + (size.y - part.y) / 2; };
    if (icon)
        icon->place(left, topOf(face.icon));
    if (text) {
        const Point offset = offsets.in(state());
        text->setScale(fit);
        text->place(left + face.icon.x + face.gap + offset.x, topOf(face.text) + offset.y);
    }
}

}  // namespace kit
