#include "game/controls/windows/QuestionPopup.h"

#include "game/controls/IconText.h"
#include "game/controls/Ink.h"

namespace game {

namespace {

constexpr double MARGIN = 34, PADDING = 18, LINE_GAP = 10, LEAST_WELL = 130;
constexpr Point BUTTON{130, 60};

}  // namespace

QuestionPopup::QuestionPopup(QuestionText question)
    : question(std::move(question)), agree(button("blue48")), refuse(button("red48")) {
    setIsHasCloseButton(false);
}

void QuestionPopup::setQuestion(QuestionText asked) {
    question = std::move(asked);
    invalidate(Flag::Data);
}

void QuestionPopup::initialize() {
    Popup::initialize();
    well = add(panel(Panel::PANEL_TWO));
    words = add(make<Container>());
    add(refuse)->onTap(this, &QuestionPopup::onTapClose)->setName("cancel");
    add(agree)->onTap(this, &QuestionPopup::onTapConfirm)->setName("confirm");
}

void QuestionPopup::draw() {
    if (isInvalid(Flag::Data))
        arrange();
    Popup::draw();
}

double QuestionPopup::writeLines(double width) {
    words->clear();
    double y = 0;
    const auto write = [&](FontLook look, const std::string& line) {
        look.align = Align::Centre;
        const auto written = words->add(iconText(look, line), 0, y, width);
        written->validate();
        y += written->height() + LINE_GAP;
    };
    if (!question.title.empty())
        write({.size = 26, .colour = Ink::ACCENT, .bold = true}, question.title);
    for (const std::string& line : question.lines)
        write({.size = 22}, line);
    if (question.price)
        write({.colour = Ink::ACCENT, .bold = true}, priceText(*question.price, question.currency));
    return y - LINE_GAP;
}

void QuestionPopup::arrange() {
    const double inner = question.width - 2 * MARGIN;
    const double written = writeLines(inner - 2 * PADDING);
    const double wellHeight = std::max(LEAST_WELL, written + 2 * PADDING);
    well->place(MARGIN, MARGIN, inner, wellHeight);
    words->place(MARGIN + PADDING, MARGIN + std::floor((wellHeight - written) / 2));

    const double top = MARGIN + wellHeight + 16;
    refuse->setLabel(question.cancel.empty() ? text("map_close") : question.cancel);
    refuse->place(MARGIN + PADDING, top, BUTTON.x, BUTTON.y);
    agree->setLabel(question.confirm.empty() ? text("comfirm") : question.confirm);
    agree->place(question.width - MARGIN - PADDING - BUTTON.x, top, BUTTON.x, BUTTON.y);
    setSize(question.width, top + BUTTON.y + MARGIN);
}

void QuestionPopup::onTapConfirm() {
    const Ref<QuestionPopup> held(this);
    if (!question.staysOpen)
        removeFromParent();
    dispatch(CONFIRM);
}

}  // namespace game
