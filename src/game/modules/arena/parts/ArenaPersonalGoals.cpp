/*
 * Shows two halves with a row for each period, or an invitation to fight in their place.
 * initialize() ties the lists to the award collections of the model, so the rewards themselves
 * arrive through those collections. The two model events change only texts and visibility. Both
 * handlers begin with reset(), which hides the marks, notes and special texts, so nothing from an
 * earlier answer stays visible.
 */
#include "game/modules/arena/parts/ArenaPersonalGoals.h"

#include "engine/core/Event.h"
#include "game/controls/Backdrop.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"

namespace game::arena {

namespace {

// The order must match the rows of PeriodAwards, because addHalf() uses the row number as index.
// The word is also part of the picture name, as in "arena/day-reward".
constexpr const char* PERIODS[] = {"day", "week", "month"};
constexpr double HALF_WIDTH = 456, ROW_HEIGHT = 136, HALF_Y = 80;

}  // namespace

// Moves the picture up, to make room for the number below it.
void ArenaPersonalAwardItemRenderer::layout() {
    // The shift below is relative, so it counts on the base class to place the parts afresh each
    // time. Otherwise they would climb by 12 more at every layout.
    BaseAwardItemRenderer::layout();
    imgCardBack->setVisible(false);
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{imgBg.get(), item.get(), base.get()})
        part->setY(part->y() - 12);
}

void ArenaPersonalAwardItemRenderer::commitData() {
    BaseAwardItemRenderer::commitData();
    // "5" becomes "×5", while an empty caption stays empty instead of showing a lone sign.
    if (!lblCaption->text().empty())
        lblCaption->setText("×" + lblCaption->text());
    // The new text changes the width of the label, which must be up to date before the next line
    // uses it to centre the caption at the bottom edge.
    lblCaption->validate();
    lblCaption->place((width() - lblCaption->width()) / 2, height() - lblCaption->height());
}

void ArenaPersonalGoals::initialize() {
    addFightInvitation();
    currentHalf = addHalf(8, model()->currentAwards);
    nextHalf = addHalf(width() - HALF_WIDTH - 8, model()->nextAwards);
    lblFirstRank = add(paragraph({.size = 20, .colour = Ink::PLAIN, .bold = true, .align = Align::Centre}),
                       width() - HALF_WIDTH + 22, 240, HALF_WIDTH - 60);
    // The tags are passed as parameters, so the translated text decides which words they enclose:
    // the first pair is for large text, the second for a smaller line below it.
    lblFirstRank->setText(text("arena_personalRank1", "<font size='28' color='#FF7060'>", "</font>",
                               "<br/><font size='20' color='#FFAE00'>", "</font>"));
    // Must come after both halves, the invitation and the label for the first rank are created,
    // because it touches them all.
    reset();
    model()->on("getRankAwardResult", this, &ArenaPersonalGoals::showAwards);
    model()->on("zeroDataResult", this, [this] {
        // reset() also hides the invitation, so it has to run before the invitation is shown.
        reset();
        showInvitation(true);
    });
}

void ArenaPersonalGoals::addFightInvitation() {
    fightInvitation = add(make<Container>());
    addBackdrop(*fightInvitation, {"arena", "arena/hall"}, {8, 8, width() - 16, height() - 18}, 0xFFFFFF);
    const double middle = width() / 2;
    for (const auto& [ring, x, y] : {std::tuple{"arena/ring0-fight", middle - 290, 150.0},
                                     {"arena/ring1-fight", middle + 290, 150.0},
                                     {"arena/ring2-fight", middle, 235.0}})
        centreOn(fightInvitation->add(picture(ring, "arena")), {x, y});
    fightInvitation->add(panel(Panel::PANEL_EIGHTTEEN), middle - 350, height() - 140, 700, 96);
    fightInvitation
        ->add(paragraph({.size = 22, .colour = Ink::ACCENT, .align = Align::Centre}), middle - 330,
              height() - 122, 660)
        ->setText(text("arena_personalZero"));
}

ArenaPersonalGoals::Half ArenaPersonalGoals::addHalf(double x, const ArenaModel::PeriodAwards& awards) {
    Half half;
    half.heading = add(paragraph({.size = 20, .colour = Ink::ACCENT, .align = Align::Centre}), x + 10, 12,
                       HALF_WIDTH - 20);
    half.panel = add(make<Container>(), x, HALF_Y);
    half.panel->add(panel(Panel::PANEL_THREE), 0, 0, HALF_WIDTH, 3 * ROW_HEIGHT + 16);
    for (std::size_t row = 0; row < awards.size(); ++row) {
        // Row 0 begins at 8, row 1 at 144 and row 2 at 280. The panel height of 3 * 136 + 16
        // leaves the same margin of 8 below the last row.
        const double y = 8 + static_cast<double>(row) * ROW_HEIGHT;
        // Each row adds exactly two marks, the shine and then the arrows, so row r owns the
        // entries 2r and 2r + 1. showAwards() depends on this.
        half.highlights.push_back(half.panel->add(picture("arena/rank-shine", "modulesUI2")));
        centreOn(half.highlights.back(), {HALF_WIDTH / 2, y + ROW_HEIGHT / 2})->setAlpha(0.5);
        half.highlights.push_back(half.panel->add(picture("arena/rank-arrows", "modulesUI2"), 8, y + 4));
        const auto title =
            half.panel->add(picture(std::string("arena/") + PERIODS[row] + "-reward", "modulesUI"));
        title->setScale(0.62);
        centreOn(title, {66, y + ROW_HEIGHT / 2});
        const auto list = half.panel->add(make<List>(cells<ArenaPersonalAwardItemRenderer>(), Row{.gap = 4}),
                                          128, y + 9, 316, ROW_HEIGHT - 16);
        list->setSelectable(false);
        list->setScrollBarsVisible(false);
        list->setDataProvider(awards[row]);
        const auto note = half.panel->add(label({.size = 20, .colour = Ink::PLAIN}));
        note->setText(text("arena_personalNone"));
        // The note is stored with the same collection that the list shows, so showAwards() can
        // tell from it whether the row is empty.
        half.notes.emplace_back(awards[row], centreOn(note, {286, y + ROW_HEIGHT / 2}));
        if (row > 0)
            half.panel->add(picture("copy/light-line", "modulesUI"), 10, y - 2)->setWidth(HALF_WIDTH - 20);
    }
    return half;
}

void ArenaPersonalGoals::reset() {
    currentHalf.heading->setText(text("arena_personalLeftDesc"));
    nextHalf.heading->setText("");
    lblFirstRank->setVisible(false);
    showInvitation(false);
    // The braces copy both halves, but the copies hold references to the same controls, so the
    // changes reach the screen.
    for (const Half& half : {currentHalf, nextHalf}) {
        for (const auto& mark : half.highlights)
            mark->setVisible(false);
        for (const auto& [awards, note] : half.notes)
            note->setVisible(false);
    }
}

// The server sends no rewards if the player will get none. In this case, the page shows an invitation to
// fight instead of empty rows.
void ArenaPersonalGoals::showInvitation(bool expectsNoReward) {
    fightInvitation->setVisible(expectsNoReward);
    // The label for the first rank is not part of this switch. Callers run reset() first to hide
    // it.
    setAllVisible(!expectsNoReward, currentHalf.heading, currentHalf.panel, nextHalf.heading, nextHalf.panel);
}

void ArenaPersonalGoals::showAwards(Event& event) {
    reset();
    // Emptiness is read at this moment, so the model must have filled its collections before it
    // raises the event.
    for (const Half& half : {currentHalf, nextHalf})
        for (const auto& [awards, note] : half.notes)
            note->setVisible(awards->isEmpty());
    nextHalf.heading->setText(
        text("arena_personalRightDesc", coloured("#AEFF00", std::to_string(event.data["score"].toInt()))));
    // Each digit names a row, counted from 1. "13" lights the marks 0 and 1 for the day and 4 and
    // 5 for the month, and other characters are skipped.
    for (const char row : event.data["light"].toText())
        if (row >= '1' && row <= '3')
            for (int mark = 0; mark < 2; ++mark)
                nextHalf.highlights[static_cast<std::size_t>((row - '1') * 2 + mark)]->setVisible(true);
    // There is no better rank than the first, so the right half gives its place to the
    // congratulating label.
    const bool isFirst = event.data["myRank"].toInt() == 1;
    lblFirstRank->setVisible(isFirst);
    setAllVisible(!isFirst, nextHalf.panel, nextHalf.heading);
}

}  // namespace game::arena
