// A ranking, the same everywhere: medals for the first three, one's own row in blue, and every value centred
// below the head of its column. The table is written once, for its heads and its rows.
//
//     const RankingTable table{
//         .row = {440, 36},
//         .columns = {{.head = text("rank"), .middle = 44, .field = "rank", .kind = RankingColumn::PLACE},
//                     {.head = text("name"), .middle = 160, .field = "nickname"},
//                     {.head = text("won"), .middle = 320, .value = &percentWon}},
//         .isOwn = [](const Value& row) { return row["id"].toInt() == DataManager::userData->id; }};
//     addHeads(this, table, 55, 100);
//     ranking = add(make<Ranking>(table), 55, 134, 440, 250);
//     ranking->setDataProvider(model<LanternModel>()->ranking);
//
// One's own standing below the list is a RankingRow with the same table.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Create.h"

namespace game {

struct RankingColumn {
    /// A career is shown by its arms.
    enum Kind { WORDS, PLACE, CAREER };

    std::string head = {};
    /// From the row's left edge.
    double middle = 0;
    /// Of the row's record.
    std::string field = {};
    Kind kind = WORDS;
    /// Where the value does not stand there as it is.
    std::function<Value(const Value& row)> value = {};
};

struct RankingTable {
    Point row;
    std::vector<RankingColumn> columns;
    std::function<bool(const Value& row)> isOwn = {};
    int fontSize = 20;
    /// Off where words have colours of their own, which need a dark row.
    bool hasColouredRows = true;
};

/// `x` is the rows' left edge.
void addHeads(Container* parent, const RankingTable& table, double x, double y);

class RankingRow : public BaseListItemRenderer {
public:
    explicit RankingRow(RankingTable table);

    bool isOwn() const;
    /// Crosses the row once with light.
    void shine();

protected:
    void initialize() override;
    void commitData() override;

    /// For a value that stands out: after the base's commitData().
    void restyle(std::size_t column, Ref<const TextFormat> format);
    const RankingTable table;

private:
    void showPlace(std::size_t column, int place);
    void showCareer(int career);

    Ref<NineSlice> plate;
    Ref<Image> medal, arms;
    std::vector<Ref<CustomLabel>> labels;
};

/// When new rows come, one's own shines once.
class Ranking : public List {
public:
    explicit Ranking(const RankingTable& table, Column layout = {.gap = 2})
        : Ranking(cells<RankingRow>(table), layout) {}
    /// For rows of an own class.
    explicit Ranking(CellFactory rows, Column layout = {.gap = 2});

    void setDataProvider(Ref<ListCollection> collection);

protected:
    void draw() override;

private:
    void expectRows() { isNew = true; }

    bool isNew = false;
};

}  // namespace game
