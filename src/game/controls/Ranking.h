// A ranking list that looks the same in all features: medals for the first three ranks, the player's own row
// in blue, and every value centred below the header of its column. A single RankingTable describes both the
// headers and the rows.
//
//     const RankingTable table{
//         .rowSize = {440, 36},
//         .columns = {{.header = text("rank"), .centreX = 44, .field = "rank", .kind = RankingColumn::RANK},
//                     {.header = text("name"), .centreX = 160, .field = "nickname"},
//                     {.header = text("won"), .centreX = 320, .value = &percentWon}},
//         .isMine = [](const Value& row) { return row["id"].toInt() == DataManager::userData->id; }};
//     addHeaders(this, table, 55, 100);
//     ranking = add(make<Ranking>(table), 55, 134, 440, 250);
//     ranking->setDataProvider(model()->ranking);
//
// To show the player's own rank below the list, add a RankingRow with the same table.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Create.h"

namespace game {

struct RankingColumn {
    /// How a column shows its value: as text, as a medal for the first three ranks, or as the emblem of a
    /// career.
    enum Kind { WORDS, RANK, CAREER };

    std::string header = {};
    /// The distance of the column's centre from the left edge of the row, in pixels.
    double centreX = 0;
    /// The field of the row's record that contains the value.
    std::string field = {};
    Kind kind = WORDS;
    /// Computes the value from the row's record. It is used instead of `field`.
    std::function<Value(const Value& row)> value = {};
};

struct RankingTable {
    Point rowSize;
    std::vector<RankingColumn> columns;
    std::function<bool(const Value& row)> isMine = {};
    int fontSize = 20;
    /// Whether the first three rows have coloured backgrounds. Turn this off if the texts have colours of
    /// their own, which are only readable on a dark row.
    bool hasColouredRows = true;
};

/// Adds the headers of the columns. `x` is the left edge of the rows.
void addHeaders(Container* parent, const RankingTable& table, double x, double y);

class RankingRow : public BaseListItemRenderer {
public:
    explicit RankingRow(RankingTable table);

    bool isMine() const;
    /// Lets a light move across the row once.
    void shine();

protected:
    void initialize() override;
    void commitData() override;

    /// Changes the format of one column. Call it after commitData() of this class.
    void setColumnFormat(std::size_t column, Ref<const TextFormat> format);
    const RankingTable table;

private:
    /// Centres a text below the header of its column. A text that would leave the row or cover the
    /// next column is squeezed.
    void placeLabel(std::size_t column);
    void showMedal(std::size_t column, int rank);
    void showCareer(int career);

    Ref<NineSlice> rowBackground;
    Ref<Image> medal, careerEmblem;
    std::vector<Ref<CustomLabel>> labels;
};

/// The list of a ranking. Whenever the whole list is replaced, a light moves across the player's own row.
class Ranking : public List {
public:
    explicit Ranking(const RankingTable& table, Column layout = {.gap = 2})
        : Ranking(cells<RankingRow>(table), layout) {}
    /// For cells of a class that is derived from RankingRow.
    explicit Ranking(CellFactory factory, Column layout = {.gap = 2});

    void setDataProvider(Ref<ListCollection> collection);

protected:
    void draw() override;

private:
    void markRowsNew() { hasNewRows = true; }

    bool hasNewRows = false;
};

}  // namespace game
