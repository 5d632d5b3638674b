/*
 * Shows a question whose height follows its text. Both setQuestion() and the first build end in
 * draw(), where updateLayout() writes the lines, measures them and derives the panel, the buttons
 * and the size of the pop-up from the result. Cancel uses the closing path of the base class,
 * while confirm raises its own event.
 */
#include "game/controls/windows/QuestionPopup.h"

#include "game/controls/IconText.h"
#include "game/controls/Ink.h"

namespace game {

namespace {

constexpr double MARGIN = 34, PADDING = 18, LINE_GAP = 10, MIN_PANEL_HEIGHT = 130;
constexpr Point BUTTON_SIZE{130, 60};

}  // namespace

QuestionPopup::QuestionPopup(QuestionText question)
    : question(std::move(question)), btnConfirm(button("blue48")), btnCancel(button("red48")) {
    setIsHasCloseButton(false);
}

void QuestionPopup::setQuestion(QuestionText newQuestion) {
    question = std::move(newQuestion);
    invalidate(Flag::Data);
}

void QuestionPopup::initialize() {
    Popup::initialize();
    linesPanel = add(panel(Panel::PANEL_TWO));
    linesContainer = add(make<Container>());
    add(btnCancel)->onTap(this, &QuestionPopup::onTapClose)->setName("cancel");
    add(btnConfirm)->onTap(this, &QuestionPopup::onTapConfirm)->setName("confirm");
}

void QuestionPopup::draw() {
    // Must come before the base class draws: updateLayout() sets the size to which the frame is
    // then fitted.
    if (isInvalid(Flag::Data))
        updateLayout();
    Popup::draw();
}

double QuestionPopup::writeLines(double width) {
    // The old lines go first, so that writing again replaces them when the question changes.
    linesContainer->disposeChildren();
    double y = 0;
    const auto write = [&](FontOptions options, const std::string& line) {
        options.align = Align::Centre;
        const auto label = linesContainer->add(iconText(options, line), 0, y, width);
        label->validate();
        y += label->height() + LINE_GAP;
    };
    if (!question.title.empty())
        write({.size = 26, .colour = Ink::ACCENT, .bold = true}, question.title);
    for (const std::string& line : question.lines)
        write({.size = 22}, line);
    if (question.price)
        write({.colour = Ink::ACCENT, .bold = true}, priceText(*question.price, question.currency));
    // The last line added a gap that nothing follows, so it is taken off. With no text at all the
    // result is -10, which the minimum panel height absorbs.
    return y - LINE_GAP;
}

void QuestionPopup::updateLayout() {
    const double panelWidth = question.width - 2 * MARGIN;
    const double linesHeight = writeLines(panelWidth - 2 * PADDING);
    const double panelHeight = std::max(MIN_PANEL_HEIGHT, linesHeight + 2 * PADDING);
    linesPanel->place(MARGIN, MARGIN, panelWidth, panelHeight);
    linesContainer->place(MARGIN + PADDING, MARGIN + std::floor((panelHeight - linesHeight) / 2));

    const double top = MARGIN + panelHeight + 16;
    btnCancel->setLabel(question.cancelLabel.empty() ? text("map_close") : question.cancelLabel);
    btnCancel->place(MARGIN + PADDING, top, BUTTON_SIZE.x, BUTTON_SIZE.y);
    btnConfirm->setLabel(question.confirmLabel.empty() ? text("comfirm") : question.confirmLabel);
    btnConfirm->place(question.width - MARGIN - PADDING - BUTTON_SIZE.x, top, BUTTON_SIZE.x, BUTTON_SIZE.y);
    setSize(question.width, top + BUTTON_SIZE.y + MARGIN);
}

void QuestionPopup::onTapConfirm() {
    // Removal may release the last other reference, and dispatch() still needs the object.
    const Ref<QuestionPopup> keepAlive(this);
    if (!question.staysOpen)
        removeFromParent();
    dispatch(CONFIRM);
}

}  // namespace game
