#include "kit/PageIndicator.h"

#include "engine/display/Image.h"

namespace kit {

namespace {

// The number of pages follows from what the server sends, so it needs a limit.
constexpr int MOST_DOTS = 100;

}  // namespace

PageIndicator::PageIndicator() {
    on("touch", this, &PageIndicator::onTouch);
}

void PageIndicator::setPageCount(int count) {
    update(this, pages, std::clamp(count, 0, MOST_DOTS), Flag::Data);
    setSelectedIndex(selected);
}

void PageIndicator::setSelectedIndex(int index) {
    if (update(this, selected, std::clamp(index, 0, std::max(0, pages - 1)), Flag::Selected))
        dispatch("change");
}

void PageIndicator::setSymbols(Ref<Texture> other, Ref<Texture> selected) {
    update(this, normal, std::move(other), Flag::Styles);
    update(this, current, std::move(selected), Flag::Styles);
}

void PageIndicator::setGap(double value) {
    update(this, gap, value, Flag::Styles);
}

void PageIndicator::setMargins(Margins value) {
    update(this, margins, value, Flag::Styles);
}

double PageIndicator::pitch() const {
    return gap + std::max(normal ? normal->width() : 0, current ? current->width() : 0);
}

void PageIndicator::onTouch(engine::Event& event) {
    const auto& touch = engine::Touch::of(event);
    if (!touch.endedOver(*this) || touch.isLostTo(this) || !pitch())
        return;
    const double rowStart = (width() - pages * pitch() + gap) / 2;
    const int aimed = static_cast<int>(std::floor((touch.in(*this).x - rowStart + gap / 2) / pitch()));
    setSelectedIndex(selected + (aimed > selected) - (aimed < selected));
}

void PageIndicator::draw() {
    for (; static_cast<int>(dots.size()) > pages; dots.pop_back())
        dots.back()->dispose();
    while (static_cast<int>(dots.size()) < pages)
        dots.push_back(add(make<engine::Image>()));

    const double tallest = std::max(normal ? normal->height() : 0, current ? current->height() : 0);
    const double length = pages ? pages * pitch() - gap : 0;
    setNaturalSize(length + margins.left + margins.right, tallest + margins.top + margins.bottom);
    double left = (width() - length) / 2;
    for (int i = 0; i < pages; ++i, left += pitch()) {
        auto& dot = *dots[static_cast<std::size_t>(i)];
        dot.setTexture(i == selected ? current : normal);
        dot.adoptSize();
        dot.place(left + (pitch() - gap - dot.width()) / 2, (height() - dot.height()) / 2);
    }
}

}  // namespace kit
