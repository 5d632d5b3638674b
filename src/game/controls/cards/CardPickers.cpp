/*
 * Offers three linked lists and turns their selected rows into a CardFilter. The chosen kind
 * decides which rows the third list has, so onKind() refills that list whenever the kind changes.
 * Every choice ends in onPicked(), which raises "change" unless isSelecting is set. Code that
 * changes several lists in a row sets this flag first, so that listeners hear of the result once.
 */
#include "game/controls/cards/CardPickers.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/cards/CardModel.h"
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"

namespace game {

namespace {

constexpr int MAX_STARS = 5;
/// The text and the filter of each kind, in the order of CardPickers::Kind.
constexpr struct {
    const char* textKey;
    // All, Soldiers and Spells share Normal; what separates them is the career and includesSpells,
    // which filter() adds.
    CardFilter::Kind filter = CardFilter::Kind::Normal;
} KINDS[] = {{"cardSet_all"},
             {"cardSet_soldier"},
             {"cardSet_skill"},
             {"cardSet_exp", CardFilter::Kind::Experience},
             {"awaken_hero", CardFilter::Kind::Hero},
             {"awaken_elite", CardFilter::Kind::Elite},
             {"awaken_material", CardFilter::Kind::Material},
             {"awaken_awakeAfter", CardFilter::Kind::Awakened}};

// Searches from the last row upwards and stops at row 0 at the latest, so an unknown value selects
// the first row. For quality 3 in the rows 0 to 5, it goes from 5 to 3.
void selectRow(PickerList& picker, std::string_view field, int value) {
    int row = picker.dataProvider()->size() - 1;
    while (row > 0 && picker.dataProvider()->at(row)[field].toInt() != value)
        --row;
    picker.setSelectedIndex(row);
}

}  // namespace

void PickListItemRenderer::draw() {
    const int quality = std::clamp(data()["quality"].toInt(), 0, MAX_STARS);
    button().setFormat(
        textFormat(22, readableOnLeather(static_cast<Colour>(DataManager::CARD_COLOR[quality])), true));
    LabelCell::draw();
    // The stars are created in the first draw and reused later; a new quality changes only which
    // of them are visible.
    while (static_cast<int>(stars.size()) < MAX_STARS) {
        stars.push_back(add(picture("map/big-star", "modulesUI")));
        stars.back()->setTouchable(false);
    }
    // With stars 20 wide, the step is 25: they start at 125, 150, 175, 200 and 225, and the
    // natural width is 260.
    const double step = stars[0]->width() + 5, start = 125;
    for (int i = 0; i < MAX_STARS; ++i) {
        stars[i]->place(start + i * step, (height() - stars[i]->height()) / 2);
        stars[i]->setVisible(i < quality);
    }
    setNaturalSize(start + MAX_STARS * step + 10, height());
}

CardPickers::CardPickers(std::vector<Kind> kinds) : kinds(std::move(kinds)) {
}

void CardPickers::initialize() {
    setSize(347, 45);
    isSelecting = true;
    qualityPicker = add(make<PickerList>("text"), 0, 0, 105, 45);
    qualityPicker->setCellFactory(cells<PickListItemRenderer>());
    qualityPicker->setDataProvider(CardModel::qualityPickData());
    kindPicker = add(make<PickerList>(), 121, 0, 105, 45);
    careerPicker = add(make<PickerList>("text"), 242, 0, 105, 45);

    auto kindTexts = make<ListCollection>();
    for (const Kind kind : kinds)
        kindTexts->append(text(KINDS[static_cast<int>(kind)].textKey));
    kindPicker->setDataProvider(kindTexts);
    qualityPicker->on("change", this, [this] { onPicked(true); });
    kindPicker->on("change", this, &CardPickers::onKind);
    careerPicker->on("change", this, [this] { onPicked(); });
    isSelecting = false;
    // isSelecting is false again, so this call fills the third list and also raises the first
    // "change".
    onKind();
}

void CardPickers::select(int newQuality, Kind newKind, std::optional<int> newCareer) {
    validate();
    isSelecting = true;
    selectRow(*qualityPicker, "quality", newQuality);
    const auto found = std::ranges::find(kinds, newKind);
    kindPicker->setSelectedIndex(found == kinds.end() ? 0 : static_cast<int>(found - kinds.begin()));
    // Called directly because the third list must be refilled even if the kind stays the same;
    // this also drops the earlier career.
    onKind();
    if (newCareer)
        selectRow(*careerPicker, "career", *newCareer);
    isSelecting = false;
    onPicked();
}

CardPickers::Kind CardPickers::kind() const {
    // Without a selected row, the first kind counts, so `kinds` must not be empty.
    return kinds[static_cast<std::size_t>(std::max(0, kindPicker->selectedIndex()))];
}

// Fills the list of armies or careers for the chosen kind of cards. For spells, the player's own career is
// selected first.
void CardPickers::onKind() {
    // Keeps the earlier value, so that a call from select() stays silent to the end, while a
    // choice by the player raises one "change" after the refill.
    const bool wasSelecting = std::exchange(isSelecting, true);
    if (kind() == Kind::Spells) {
        careerPicker->setDataProvider(CardModel::skillCareerPickData());
        // Row 0 is ALL_SPELLS, 50, so career 52 is row 2. This relies on the list having a row for
        // every career before it.
        careerPicker->setSelectedIndex(DataManager::userData->career_id - CardFilter::ALL_SPELLS);
    } else {
        careerPicker->setDataProvider(kind() == Kind::Experience ? CardModel::expCareerPickData()
                                                                 : CardModel::armyCareerPickData());
    }
    isSelecting = wasSelecting;
    onPicked();
}

void CardPickers::onPicked(bool isQualityPicked) {
    if (!isSelecting)
        dispatch("change", isQualityPicked);
}

CardFilter CardPickers::filter() const {
    return {.career = careerPicker->selectedItem()["career"].toInt(),
            .quality = qualityPicker->selectedItem()["quality"].toInt(),
            .kind = KINDS[static_cast<int>(kind())].filter,
            .includesSpells = kind() == Kind::All};
}

}  // namespace game
