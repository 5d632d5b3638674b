/*
 * Draws ranking rows and their headers from one RankingTable, so that both use the same column
 * centres. For each record, commitData() resets the row, fills the labels, and swaps a label for a
 * medal or an emblem where the column asks for it. Ranking remembers that its data was replaced,
 * and its draw() lets the player's own row shine as soon as that row is among the visible cells.
 */
#include "game/controls/Ranking.h"

#include <algorithm>

#include "engine/display/Motion.h"
#include "game/controls/Centre.h"
#include "game/controls/Ink.h"
#include "game/controls/Lights.h"
#include "game/manager/Atlases.h"
#include "game/records/common/CareerData.h"

namespace game {

namespace {

// All row backgrounds share this grid, so a new picture has to fit it as well.
constexpr Rect ROW_GRID{12, 12, 396, 30};
constexpr Colour MY_ROW_COLOUR = 0x0099FF;
// Raising this needs further "place-" and "row-" pictures, because their names are built from the
// rank.
constexpr int LAST_MEDAL_RANK = 3;
/// The space on both sides of a column's centre that long texts of the columns beside it leave free. It is
/// enough for the emblem of a career.
constexpr double MIN_HALF_WIDTH = 22;

Ref<Texture> rankingTexture(const std::string& name) {
    return texture("ranking/" + name, "ranking");
}

}  // namespace

void addHeaders(Container* parent, const RankingTable& table, double x, double y) {
    for (const RankingColumn& column : table.columns) {
        const auto header = parent->add(label(table.fontSize, Ink::ACCENT, column.header));
        // The width is needed for centring, and it is only known after the layout.
        header->validate();
        header->place(std::floor(x + column.centreX - header->width() / 2), y);
    }
}

RankingRow::RankingRow(RankingTable table) : table(std::move(table)) {
}

void RankingRow::initialize() {
    setSize(table.rowSize.x, table.rowSize.y);
    rowBackground = add(make<NineSlice>(rankingTexture("row-plain"), ROW_GRID));
    rowBackground->place(0, 0, table.rowSize.x, table.rowSize.y);
    // There is one medal and one emblem per row, so a table can have at most one RANK and one
    // CAREER column.
    medal = add(make<Image>());
    careerEmblem = add(make<Image>());
    // Career columns get a label too, though it stays hidden, so that labels[i] belongs to
    // columns[i].
    for (std::size_t i = 0; i < table.columns.size(); ++i)
        labels.push_back(add(make<CustomLabel>()));
}

bool RankingRow::isMine() const {
    // Without an isMine function or a record, no row counts as the player's own.
    return table.isMine && !data().isNone() && table.isMine(data());
}

// A cell is reused for other entries, so set everything here that any entry can change.
void RankingRow::commitData() {
    const Colour textColour = isMine() ? MY_ROW_COLOUR : 0xFFFFFF;
    rowBackground->setTexture(rankingTexture(isMine() ? "row-own" : "row-plain"), ROW_GRID);
    medal->setVisible(false);
    careerEmblem->setVisible(false);
    for (std::size_t i = 0; i < labels.size(); ++i) {
        const RankingColumn& column = table.columns[i];
        const Value value = column.value ? column.value(data()) : data()[column.field];
        // Shows a label again that showMedal() hid for an earlier entry. This has to come before
        // the call of showMedal() below.
        labels[i]->setVisible(column.kind != RankingColumn::CAREER);
        labels[i]->setFormat(textFormat(table.fontSize, textColour));
        labels[i]->setText(value.toText());
        if (column.kind == RankingColumn::RANK)
            showMedal(i, value.toInt());
        if (column.kind == RankingColumn::CAREER)
            showCareer(value.toInt());
        // Comes last because the fit depends on both the text and the format.
        placeLabel(i);
    }
}

void RankingRow::showMedal(std::size_t column, int rank) {
    // Other ranks, such as 0 or 4, keep their number as text.
    if (rank < 1 || rank > LAST_MEDAL_RANK)
        return;
    const std::string number = std::to_string(rank);
    // The player's own row stays blue even with a medal.
    if (!isMine() && table.hasColouredRows)
        rowBackground->setTexture(rankingTexture("row-" + number), ROW_GRID);
    labels[column]->setVisible(false);
    medal->setVisible(true);
    medal->setTexture(rankingTexture("place-" + number));
    medal->adoptTextureSize();
    // A medal may be 3 pixels taller than the row. In a row of 36, a picture 52 high is scaled by
    // 39 / 52 = 0.75, and one of 39 or less isn't enlarged.
    medal->setScale(std::min(1.0, (table.rowSize.y + 3) / medal->height()));
    centreOn(medal, {table.columns[column].centreX, table.rowSize.y / 2});
}

void RankingRow::showCareer(int career) {
    if (career <= CareerData::NO_CAREER)
        return;
    const auto column = std::ranges::find(table.columns, RankingColumn::CAREER, &RankingColumn::kind);
    careerEmblem->setVisible(true);
    careerEmblem->setTexture(texture("career" + std::to_string(career), "cardParts"));
    careerEmblem->adoptTextureSize();
    careerEmblem->setScale(std::min(1.0, (table.rowSize.y - 6) / careerEmblem->height()));
    centreOn(careerEmblem, {column->centreX, table.rowSize.y / 2});
}

void RankingRow::setColumnFormat(std::size_t column, Ref<const TextFormat> format) {
    labels[column]->setFormat(std::move(format));
    // The new format can change the width of the text, so the label must be fitted again.
    placeLabel(column);
}

void RankingRow::placeLabel(std::size_t column) {
    const auto& columns = table.columns;
    // The columns must be in order from left to right. With centres at 44, 160 and 320, the middle
    // text may reach from 66 to 298. The nearer side is 94 away, so it gets 188 pixels and stays
    // centred.
    const double centreX = columns[column].centreX,
                 left = column > 0 ? columns[column - 1].centreX + MIN_HALF_WIDTH : 0,
                 right = column + 1 < columns.size() ? columns[column + 1].centreX - MIN_HALF_WIDTH
                                                     : table.rowSize.x;
    fitWidth(labels[column], 2 * std::min(centreX - left, right - centreX));
    centreOn(labels[column], {centreX, table.rowSize.y / 2});
}

void RankingRow::shine() {
    const auto clipArea = add(make<Container>());
    clipArea->setTouchable(false);
    clipArea->setClip(Rect{2, 2, table.rowSize.x - 4, table.rowSize.y - 4});
    Atlases::loadForWindow(clipArea.get(), "lights");
    // In a row 36 high, the streak is 108 long. It starts 108 pixels left of the row and ends as
    // far beyond its right edge, and the clip area hides it outside the row.
    const double streakLength = table.rowSize.y * 3;
    const auto streak = clipArea->add(light("streak", {table.rowSize.y * 2.4, streakLength}, 0xCFE4FF, 0.8),
                                      -streakLength, table.rowSize.y / 2);
    streak->setRotation(-62);
    // Disposing of the clip area at the end keeps repeated calls from piling up containers in the
    // row.
    moveTo(streak.get(), table.rowSize.x + streakLength, table.rowSize.y / 2, 0.4)
        ->onComplete(clipArea.get(), &Container::dispose);
}

Ranking::Ranking(CellFactory factory, Column layout) : List(std::move(factory), layout) {
    setEmptyText(text("common_noRanking"));
}

void Ranking::setDataProvider(Ref<ListCollection> collection) {
    // Setting the same collection again neither adds a second listener nor starts the light.
    if (collection.get() == dataProvider())
        return;
    // The old collection must be released before List takes the new one, while dataProvider()
    // still returns the old one.
    if (dataProvider())
        dataProvider()->off("reset", this, &Ranking::markRowsNew);
    if (collection)
        collection->on("reset", this, &Ranking::markRowsNew);
    markRowsNew();
    List::setDataProvider(std::move(collection));
}

void Ranking::draw() {
    List::draw();
    // The flag stays set until the player's row is visible. If that row is far down the list, the
    // light waits for a later draw that finds it.
    if (!hasNewRows)
        return;
    // Cells that aren't a RankingRow are skipped, since the factory can supply other classes.
    for (const Ref<ListCell>& cell : visibleCells())
        if (auto* row = dynamic_cast<RankingRow*>(cell.get()); row && row->isMine()) {
            hasNewRows = false;
            row->shine();
        }
}

}  // namespace game
