#include "game/controls/Ranking.h"

#include <algorithm>

#include "engine/display/Motion.h"
#include "game/controls/Centre.h"
#include "game/controls/Ink.h"
#include "game/controls/Lights.h"
#include "game/manager/Atlases.h"

namespace game {

namespace {

constexpr Rect GRID{12, 12, 396, 30};
constexpr Colour OWN = 0x0099FF;
constexpr int NO_CAREER = 50;
constexpr int MEDALS = 3;

Ref<Texture> part(const std::string& name) {
    return texture("ranking/" + name, "ranking");
}

}  // namespace

void addHeads(Container* parent, const RankingTable& table, double x, double y) {
    for (const RankingColumn& column : table.columns) {
        const auto head = parent->add(label(table.fontSize, Ink::ACCENT, column.head));
        head->validate();
        head->place(std::floor(x + column.middle - head->width() / 2), y);
    }
}

RankingRow::RankingRow(RankingTable table) : table(std::move(table)) {
}

void RankingRow::initialize() {
    setSize(table.row.x, table.row.y);
    plate = add(make<NineSlice>(part("row-plain"), GRID));
    plate->place(0, 0, table.row.x, table.row.y);
    medal = add(make<Image>());
    arms = add(make<Image>());
    for (std::size_t i = 0; i < table.columns.size(); ++i)
        labels.push_back(add(make<CustomLabel>()));
}

bool RankingRow::isOwn() const {
    return table.isOwn && !data().isNone() && table.isOwn(data());
}

// A cell is reused for other entries, so set everything here that any entry can change.
void RankingRow::commitData() {
    const Colour ink = isOwn() ? OWN : 0xFFFFFF;
    plate->setTexture(part(isOwn() ? "row-own" : "row-plain"), GRID);
    medal->setVisible(false);
    arms->setVisible(false);
    for (std::size_t i = 0; i < labels.size(); ++i) {
        const RankingColumn& column = table.columns[i];
        const Value value = column.value ? column.value(data()) : data()[column.field];
        labels[i]->setVisible(column.kind != RankingColumn::CAREER);
        labels[i]->setFormat(textFormat(table.fontSize, ink));
        labels[i]->setText(value.toText());
        if (column.kind == RankingColumn::PLACE)
            showPlace(i, value.toInt());
        if (column.kind == RankingColumn::CAREER)
            showCareer(value.toInt());
        centreOn(labels[i], {column.middle, table.row.y / 2});
    }
}

void RankingRow::showPlace(std::size_t column, int place) {
    if (place < 1 || place > MEDALS)
        return;
    const std::string number = std::to_string(place);
    if (!isOwn() && table.hasColouredRows)
        plate->setTexture(part("row-" + number), GRID);
    labels[column]->setVisible(false);
    medal->setVisible(true);
    medal->setTexture(part("place-" + number));
    medal->adoptSize();
    medal->setScale(std::min(1.0, (table.row.y + 3) / medal->height()));
    centreOn(medal, {table.columns[column].middle, table.row.y / 2});
}

void RankingRow::showCareer(int career) {
    if (career <= NO_CAREER)
        return;
    const auto column = std::ranges::find(table.columns, RankingColumn::CAREER, &RankingColumn::kind);
    arms->setVisible(true);
    arms->setTexture(texture("career" + std::to_string(career), "cardParts"));
    arms->adoptSize();
    arms->setScale(std::min(1.0, (table.row.y - 6) / arms->height()));
    centreOn(arms, {column->middle, table.row.y / 2});
}

void RankingRow::restyle(std::size_t column, Ref<const TextFormat> format) {
    labels[column]->setFormat(std::move(format));
    centreOn(labels[column], {table.columns[column].middle, table.row.y / 2});
}

void RankingRow::shine() {
    const auto window = add(make<Container>());
    window->setTouchable(false);
    window->setClip(Rect{2, 2, table.row.x - 4, table.row.y - 4});
    Atlases::keepFor(window.get(), "lights");
    const double reach = table.row.y * 3;
    const auto streak =
        window->add(light("streak", {table.row.y * 2.4, reach}, 0xCFE4FF, 0.8), -reach, table.row.y / 2);
    streak->setRotation(-62);
    moveTo(streak.get(), table.row.x + reach, table.row.y / 2, 0.4)
        ->onComplete(window.get(), &Container::dispose);
}

Ranking::Ranking(CellFactory rows, Column layout) : List(std::move(rows), layout) {
}

void Ranking::setDataProvider(Ref<ListCollection> collection) {
    if (collection.get() == dataProvider())
        return;
    if (dataProvider())
        dataProvider()->off("reset", this, &Ranking::expectRows);
    if (collection)
        collection->on("reset", this, &Ranking::expectRows);
    expectRows();
    List::setDataProvider(std::move(collection));
}

void Ranking::draw() {
    List::draw();
    if (!isNew)
        return;
    for (const Ref<ListCell>& cell : shownCells())
        if (auto* row = dynamic_cast<RankingRow*>(cell.get()); row && row->isOwn()) {
            isNew = false;
            row->shine();
        }
}

}  // namespace game
