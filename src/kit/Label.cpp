/*
 * Passes its settings to a text object, takes its natural size from it, then squeezes and aligns
 * it within the actual width.
 */
#include "kit/Label.h"

#include "engine/text/Text.h"

namespace kit {

Label::Label(std::string_view text, Ref<const TextFormat> format) : text_(text), format_(std::move(format)) {
    textObject = add(make<engine::Text>());
}

Label::~Label() = default;

void Label::setText(std::string_view text) {
    update(this, text_, std::string(text), Flag::Data);
}

void Label::setFormat(Ref<const TextFormat> format) {
    update(this, format_, std::move(format), Flag::Styles);
}

void Label::setMarkup(bool value) {
    update(this, hasMarkup, value, Flag::Styles);
}

void Label::setWrap(bool value) {
    update(this, isWrapped, value, Flag::Styles);
}

void Label::draw() {
    textObject->setFormat(format_);
    textObject->setMarkup(hasMarkup);
    textObject->setText(text_);
    textObject->setWrapWidth(isWrapped && hasFixedWidth() ? width() : 0);
    const Rect size = textObject->contentBounds();
    // Must come before width() is read below: without a set width, width() follows from this size.
    setNaturalSize(size.width, size.height);

    // A text 200 wide in a label of 150 is scaled to 0.75 and leaves no unused width. A centred
    // text 100 wide in 160 starts at 30.
    const double scale = isWrapped || size.width <= width() ? 1 : width() / size.width;
    textObject->setScaleX(scale);
    const Align align = textObject->format()->align;
    const double unusedWidth = width() - size.width * scale;
    textObject->setX(align == Align::Left ? 0 : align == Align::Centre ? unusedWidth / 2 : unusedWidth);
}

}  // namespace kit
