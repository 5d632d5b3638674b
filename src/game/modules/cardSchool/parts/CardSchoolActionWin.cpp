/*
 * Shows one deck at a time and keeps it in shownDeck, which the rows, the description and the
 * buttons follow. setData() is the only place that changes it, whether the deck comes from a tap
 * in the list or from setCollegeListData(). The build button bubbles a request for the deck's
 * series. onSetBtnVisble() then swaps it for the editor button, until the next setData() swaps
 * them back.
 */
#include "game/modules/cardSchool/parts/CardSchoolActionWin.h"

#include "game/controls/Doors.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/modules/cardSchool/items/SchoolCells.h"

namespace game::cardSchool {

namespace {

constexpr int FIRST_DECK_TYPE = 1001;
constexpr double SCROLL_SECONDS = 0.2;
// The rows from top to bottom, each with the key of its heading and the entry's field that holds
// its cards. The loops run over cardRows, so both arrays need the same length.
constexpr struct {
    const char *headingKey, *field;
} ROWS[] = {{"cardSchool_hexinkapai", "core_list"},
            {"cardSchool_beixuankapai", "alter_list"},
            {"cardSchool_jinengkapai", "skill_list"}};

}  // namespace

void CardSchoolActionWin::initialize() {
    setSize(960, 575);
    for (std::size_t i = 0; i < cardRows.size(); ++i) {
        const double y = 26 + 177.0 * i;
        add(panel(Panel::PANEL_TWO), 20, y, 632, 175);
        add(label({.size = 20, .colour = 0xFFAE00, .bold = true}, text(ROWS[i].headingKey)), 30, y + 10);
        cardRows[i] = add(createCardRow(), 134, y + 6, 480, 170);
    }
    add(picture("arrow-left", "sceneIcons"), 100, 262, 28, 36);
    add(picture("arrow-right", "sceneIcons"), 618, 262, 28, 36);
    deckList = add(make<List>(cells<CardSchoolActionItemRenderer>(), Column{.gap = 5}), 666, 28, 274, 220);
    // An index below 0 means that no deck is selected; the shown deck then stays.
    deckList->on("change", this, [this] {
        if (deckList->selectedIndex() >= 0)
            setData(deckList->selectedItem());
    });
    add(panel(Panel::PANEL_TWO), 658, 250, 280, 305);
    descriptionLabel = add(paragraph({.size = 20, .colour = 0xFFE4AB, .bold = true}), 673, 280, 250);
    btnBuild =
        add(button("blue48", text("cardSchool_shengchengkatao")), 758, 485, 150, 60)->onTap(this, [this] {
            if (!shownDeck.isNone())
                bubble("newCardSetUpRequest", seriesRequestData(shownDeck));
        });
    // Both buttons have the same place, so only one of them may be visible at a time.
    btnOpenEditor = add(button("red48", text("cardSchool_qianwangkazu")), 758, 485, 150, 60)
                        ->onTap(this, &CardSchoolActionWin::openBuiltDeck);
    btnOpenEditor->setVisible(false);
}

// Expects the decks in the order of their ids and without gaps: `type_id` 1003 gives index 2.
// Lower ids than 1001 give 0. The inner max() keeps the upper bound at 0 for an empty list,
// because std::clamp must not get an upper bound below the lower one.
int CardSchoolActionWin::shownDeckIndex() const {
    return std::clamp(shownDeck["type_id"].toInt() - FIRST_DECK_TYPE, 0,
                      std::max(0, deckList->dataProvider()->size() - 1));
}

// Shows the first deck at the first call. Later, updates the shown deck, but only if the server has sent the
// decks again: two values are equal only if they share the same object.
void CardSchoolActionWin::setCollegeListData(Ref<ListCollection> decks) {
    // The list must have the new decks first, because shownDeckIndex() takes their number from it.
    deckList->setDataProvider(decks);
    if (const Value deck = decks->at(shownDeckIndex()); deck != shownDeck)
        setData(deck);
}

void CardSchoolActionWin::setSelectedIndex() {
    deckList->setSelectedIndex(shownDeckIndex());
    deckList->scrollToStart(SCROLL_SECONDS);
    cardRows[1]->scrollToStart(SCROLL_SECONDS);
}

void CardSchoolActionWin::setData(const Value& deck) {
    shownDeck = deck;
    for (std::size_t i = 0; i < cardRows.size(); ++i)
        cardRows[i]->dataProvider()->replaceAll(deck[ROWS[i].field]);
    cardRows[1]->scrollToStart(SCROLL_SECONDS);
    descriptionLabel->setText(seriesOf(deck)->desc);
    // The new deck starts with the build button again, so onSetBtnVisble() has an effect only if
    // it is called after setData().
    btnBuild->setVisible(true);
    btnOpenEditor->setVisible(false);
}

// The server gives the new deck the name of its series, so the deck is found by this name.
void CardSchoolActionWin::openBuiltDeck() {
    CardSetModel& deckModel = CardSetModel::instance();
    const std::string name = seriesOf(shownDeck)->name;
    // If no deck has this name, the editor opens without a switch.
    for (const Value& deck : deckModel.allKitCollection->items())
        if (deck["kit_name"].text() == name)
            deckModel.switchTo(deck["tid"].toInt());
    openFeature(CardSetModel::FEATURE);
}

void CardSchoolActionWin::onSetBtnVisble() {
    btnBuild->setVisible(false);
    btnOpenEditor->setVisible(true);
}

}  // namespace game::cardSchool
