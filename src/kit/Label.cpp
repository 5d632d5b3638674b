#include "kit/Label.h"

#include "engine/text/Text.h"

namespace kit {

Label::Label(std::string_view text, Ref<const TextFormat> format) : content(text), look(std::move(format)) {
    shown = add(make<engine::Text>());
}

Label::~Label() = default;

void Label::setText(std::string_view text) {
    update(this, content, std::string(text), Flag::Data);
}

void Label::setFormat(Ref<const TextFormat> format) {
    update(this, look, std::move(format), Flag::Styles);
}

void Label::setMarkup(bool value) {
    update(this, markup, value, Flag::Styles);
}

void Label::setWrap(bool value) {
    update(this, wrapping, value, Flag::Styles);
}

void Label::draw() {
    shown->setFormat(look);
    shown->setMarkup(markup);
    shown->setText(content);
    shown->setWrapWidth(wrapping && hasOwnWidth() ? width() : 0);
    const Rect size = shown->contentBounds();
    setNaturalSize(size.width, size.height);

    const Align align = shown->format()->align;
    const double room = width() - size.width;
    shown->setX(align == Align::Left ? 0 : align == Align::Centre ? room / 2 : room);
}

}  // namespace kit
