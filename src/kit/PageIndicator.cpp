/*
 * Shows a centred row of dots, one for each page, and moves the selection by one page when tapped.
 * The setters store values and mark what has changed, and draw() then creates, removes and places
 * the dots. onTouch() repeats the row calculation of draw(), so both must change together.
 */
#include "kit/PageIndicator.h"

#include "engine/display/Image.h"

namespace kit {

namespace {

// The number of pages follows from what the server sends, so it needs a limit.
constexpr int MAX_DOTS = 100;

}  // namespace

PageIndicator::PageIndicator() {
    on("touch", this, &PageIndicator::onTouch);
}

void PageIndicator::setPageCount(int count) {
    update(this, pageCount_, std::clamp(count, 0, MAX_DOTS), Flag::Data);
    // Clamps the selection to the new count: with index 4, a change from 5 pages to 3 selects 2
    // and raises "change".
    setSelectedIndex(selectedIndex_);
}

void PageIndicator::setSelectedIndex(int index) {
    if (update(this, selectedIndex_, std::clamp(index, 0, std::max(0, pageCount_ - 1)), Flag::Selected))
        dispatch("change");
}

void PageIndicator::setDots(Ref<Texture> unselected, Ref<Texture> selected) {
    update(this, normalDot, std::move(unselected), Flag::Styles);
    update(this, selectedDot, std::move(selected), Flag::Styles);
}

void PageIndicator::setGap(double value) {
    update(this, gap, value, Flag::Styles);
}

void PageIndicator::setMargins(Margins value) {
    update(this, margins, value, Flag::Styles);
}

double PageIndicator::dotDistance() const {
    // The wider texture counts, so the dots keep their distance whichever is selected.
    return gap + std::max(normalDot ? normalDot->width() : 0, selectedDot ? selectedDot->width() : 0);
}

void PageIndicator::onTouch(engine::Event& event) {
    const auto& touch = engine::Touch::of(event);
    if (!touch.endedOver(*this) || touch.isClaimedByOtherThan(this) || !dotDistance())
        return;
    // The last dot has no gap after it. With width 200, 5 pages, distance 20 and gap 6, the row
    // starts at 53, and a tap at 75 gives (75 - 53 + 3) / 20, so index 1.
    const double rowStart = (width() - pageCount_ * dotDistance() + gap) / 2;
    const int tappedIndex =
        static_cast<int>(std::floor((touch.positionIn(*this).x - rowStart + gap / 2) / dotDistance()));
    // One step towards the tap: from 3, a tap on 1 selects 2. setSelectedIndex() stops steps
    // beyond the ends.
    setSelectedIndex(selectedIndex_ + (tappedIndex > selectedIndex_) - (tappedIndex < selectedIndex_));
}

void PageIndicator::draw() {
    for (; static_cast<int>(dots.size()) > pageCount_; dots.pop_back())
        dots.back()->dispose();
    while (static_cast<int>(dots.size()) < pageCount_)
        dots.push_back(add(make<engine::Image>()));

    const double tallest =
        std::max(normalDot ? normalDot->height() : 0, selectedDot ? selectedDot->height() : 0);
    // Without pages, the formula would give a negative length.
    const double length = pageCount_ ? pageCount_ * dotDistance() - gap : 0;
    setNaturalSize(length + margins.left + margins.right, tallest + margins.top + margins.bottom);
    double left = (width() - length) / 2;
    for (int i = 0; i < pageCount_; ++i, left += dotDistance()) {
        auto& dot = *dots[static_cast<std::size_t>(i)];
        dot.setTexture(i == selectedIndex_ ? selectedDot : normalDot);
        dot.adoptTextureSize();
        // Centres a narrower dot in the space of the wider one, using the size adopted just
        // before.
        dot.place(left + (dotDistance() - gap - dot.width()) / 2, (height() - dot.height()) / 2);
    }
}

}  // namespace kit
