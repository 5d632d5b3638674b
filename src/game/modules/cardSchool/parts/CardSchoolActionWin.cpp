#include "game/modules/cardSchool/parts/CardSchoolActionWin.h"

#include "game/controls/Doors.h"
#include "game/controls/decks/CardSetModel.h"
#include "game/modules/cardSchool/items/SchoolCells.h"

namespace game::cardSchool {

namespace {

constexpr int FIRST_LESSON = 1001;
constexpr double SCROLLING = 0.2;
constexpr struct {
    const char *heading, *field;
} ROWS[] = {{"cardSchool_hexinkapai", "core_list"},
            {"cardSchool_beixuankapai", "alter_list"},
            {"cardSchool_jinengkapai", "skill_list"}};

}  // namespace

void CardSchoolActionWin::initialize() {
    setSize(960, 575);
    for (std::size_t i = 0; i < rows.size(); ++i) {
        const double y = 26 + 177.0 * i;
        add(panel(Panel::PANEL_TWO), 20, y, 632, 175);
        add(label({.size = 20, .colour = 0xFFAE00, .bold = true}, text(ROWS[i].heading)), 30, y + 10);
        rows[i] = add(cardRow(), 134, y + 6, 480, 170);
    }
    add(picture("arrow-left", "sceneIcons"), 100, 262, 28, 36);
    add(picture("arrow-right", "sceneIcons"), 618, 262, 28, 36);
    lessons = add(make<List>(cells<CardSchoolActionItemRenderer>(), Column{.gap = 5}), 666, 28, 274, 220);
    lessons->on("change", this, [this] {
        if (lessons->selectedIndex() >= 0)
            setData(lessons->selectedItem());
    });
    add(panel(Panel::PANEL_TWO), 658, 250, 280, 305);
    motto = add(paragraph({.size = 20, .colour = 0xFFE4AB, .bold = true}), 673, 280, 250);
    build = add(button("blue48", text("cardSchool_shengchengkatao")), 758, 485, 150, 60)->onTap(this, [this] {
        if (!shown.isNone())
            bubble("newCardSetUpRequest", aboutSeries(shown));
    });
    toEditor = add(button("red48", text("cardSchool_qianwangkazu")), 758, 485, 150, 60)
                   ->onTap(this, &CardSchoolActionWin::goToDeck);
    toEditor->setVisible(false);
}

int CardSchoolActionWin::indexShown() const {
    return std::clamp(shown["type_id"].toInt() - FIRST_LESSON, 0,
                      std::max(0, lessons->dataProvider()->size() - 1));
}

// Shows the deck again if its data has changed, for example the numbers of owned copies.
void CardSchoolActionWin::setCollegeListData(Ref<ListCollection> decks) {
    lessons->setDataProvider(decks);
    if (const Value deck = decks->at(indexShown()); deck != shown)
        setData(deck);
}

void CardSchoolActionWin::setSelectedIndex() {
    lessons->setSelectedIndex(indexShown());
    lessons->scrollToStart(SCROLLING);
    rows[1]->scrollToStart(SCROLLING);
}

void CardSchoolActionWin::setData(const Value& deck) {
    shown = deck;
    for (std::size_t i = 0; i < rows.size(); ++i)
        rows[i]->dataProvider()->replaceAll(deck[ROWS[i].field]);
    rows[1]->scrollToStart(SCROLLING);
    motto->setText(seriesOf(deck)->desc);
    build->setVisible(true);
    toEditor->setVisible(false);
}

// The server gives the new deck the name of its series, so the deck is found by this name.
void CardSchoolActionWin::goToDeck() {
    CardSetModel& decks = CardSetModel::instance();
    const std::string name = seriesOf(shown)->name;
    for (const Value& deck : decks.allKitCollection->items())
        if (deck["kit_name"].text() == name)
            decks.switchTo(deck["tid"].toInt());
    openFeature(CardSetModel::FEATURE);
}

void CardSchoolActionWin::onSetBtnVisble() {
    build->setVisible(false);
    toEditor->setVisible(true);
}

}  // namespace game::cardSchool
