/*
 * Builds three pick lists side by side, for quality, kind and career, and turns their selections
 * into a CardFilter. Quality and career rows are objects that carry a text and the number that
 * filter() reads back. Choosing a kind refills the career list. While code fills the lists, the
 * flag `choosing` mutes their events, so a refill ends in a single "change".
 */
#include "game/controls/CardPickers.h"

#include "game/controls/Create.h"
#include "game/manager/DataManager.h"
#include "game/records/common/CareerData.h"
#include "game/records/common/UserData.h"

namespace game {

namespace {

constexpr int HIGHEST_QUALITY = 5;
constexpr int LAST_ARMY = 5;
constexpr int LAST_SPELL_CAREER = 53;

Ref<ListCollection> qualities() {
    auto rows = make<ListCollection>();
    for (int quality = 0; quality <= HIGHEST_QUALITY; ++quality) {
        const std::string key = quality == 0 ? "quality_all" : "quality_" + std::to_string(quality);
        rows->append(Value::object({{"text", text(key)}, {"quality", quality}}));
    }
    return rows;
}

// The first row carries `first` under the label `all`. Ids without profession data get no row, so
// filter() reads the id from the row and not from its index.
Ref<ListCollection> careers(std::string_view all, int first, int last) {
    auto rows = make<ListCollection>();
    rows->append(Value::object({{"text", text(all)}, {"career", first}}));
    for (int id = first + 1; id <= last; ++id)
        if (const auto career = DataManager::getProfessionDataById(id))
            rows->append(Value::object({{"text", career->name}, {"career", id}}));
    return rows;
}

}  // namespace

void PickListItemRenderer::draw() {
    // A quality of 7 is drawn as 5, which keeps the index into CARD_COLOR between 0 and 5.
    const int quality = std::clamp(data()["quality"].toInt(), 0, HIGHEST_QUALITY);
    face().setFormat(textFormat(22, static_cast<Colour>(DataManager::CARD_COLOR[quality]), true));
    LabelCell::draw();
    // Only the first draw creates stars; later draws place the same five again and show as many as
    // the quality says.
    while (static_cast<int>(stars.size()) < HIGHEST_QUALITY) {
        stars.push_back(add(picture("map/big-star", "modulesUI")));
        stars.back()->setTouchable(false);
    }
    const double step = stars[0]->width() + 5, start = 125;
    for (int i = 0; i < HIGHEST_QUALITY; ++i) {
        stars[i]->place(start + i * step, (height() - stars[i]->height()) / 2);
        stars[i]->setVisible(i < quality);
    }
    setNaturalSize(start + HIGHEST_QUALITY * step + 10, height());
}

CardPickers::CardPickers(Kinds kinds) : kinds(kinds) {
}

void CardPickers::initialize() {
    setSize(347, 45);
    choosing = true;
    quality = add(make<PickerList>("text"), 0, 0, 105, 45);
    quality->setCellFactory(cells<PickListItemRenderer>());
    quality->setDataProvider(qualities());
    type = add(make<PickerList>(), 121, 0, 105, 45);
    career = add(make<PickerList>("text"), 242, 0, 105, 45);

    auto types = make<ListCollection>();
    if (kinds == Kinds::All)
        types->append(text("cardSet_all"));
    types->append(text("cardSet_soldier"));
    if (kinds != Kinds::Soldiers)
        types->append(text("cardSet_skill"));
    type->setDataProvider(types);
    quality->on("change", this, &CardPickers::onPicked);
    type->on("change", this, &CardPickers::onKind);
    career->on("change", this, &CardPickers::onPicked);
    choosing = false;
    // The career list has no rows until this call. `choosing` is already false here, so the call
    // also raises the first "change".
    onKind();
}

CardPickers::Kind CardPickers::kind() const {
    // Without the "all" row the list starts at soldiers, so index 0 must become kind 1.
    return static_cast<Kind>(type->selectedIndex() + (kinds == Kinds::All ? 0 : 1));
}

// The player's own calling comes first; the others are one tap away.
void CardPickers::onKind() {
    // The old value is put back instead of false, so that events stay muted if a caller had
    // already muted them.
    const bool outer = std::exchange(choosing, true);
    if (kind() == SPELL) {
        career->setDataProvider(careers("career_all", CardFilter::ALL_SPELLS, LAST_SPELL_CAREER));
        // The index is the id minus the id of the first row, which fits only while careers() skips
        // no id before it.
        career->setSelectedIndex(DataManager::userData->career_id - CardFilter::ALL_SPELLS);
    } else {
        career->setDataProvider(careers("race_all", 0, LAST_ARMY));
    }
    choosing = outer;
    onPicked();
}

void CardPickers::onPicked() {
    if (!choosing)
        dispatch("change");
}

CardFilter CardPickers::filter() const {
    return {.career = career->selectedItem()["career"].toInt(),
            .quality = quality->selectedItem()["quality"].toInt(),
            .kind = CardFilter::Kind::Normal,
            .withSpells = kind() == ALL};
}

}  // namespace game
