/*
 * Draws one ranking: title, column headers, rows and, except for the points ranking, the player's
 * own rank. The rows are plain lists of values whose meaning depends on their content, so small
 * functions decide for each row what its last two columns show. Rows about two players leave those
 * columns empty, and RankDetailItemRenderer puts the second player's emblem and name there.
 */
#include "game/modules/rank/part/RankCanvas.h"

#include <cmath>

#include "engine/text/Characters.h"
#include "game/controls/Centre.h"
#include "game/controls/Ink.h"
#include "game/manager/DataManager.h"
#include "game/records/common/CareerData.h"
#include "game/records/common/UserData.h"

namespace game::rank {

namespace {

constexpr Point ROW_SIZE{566, 44};
constexpr double TITLE_Y = 38, HEADERS_Y = 64, ROWS_Y = 92, NOTICE_Y = 459, MY_RANK_Y = 482;
constexpr int MAX_RANK_WITHOUT_PARTNER = 10;
// Indexes into the columns of rankingTable(), used for their centres. They equal FIRST_VALUE and
// SECOND_VALUE, which are positions in a row, only because the columns follow the same order.
constexpr std::size_t FIRST_VALUE_COLUMN = 3, SECOND_VALUE_COLUMN = 4;

// Each row is a list of values. These are their positions. Only rows of the ranking by points have a MARK.
enum { RANK, CAREER, NAME, FIRST_VALUE, SECOND_VALUE, MARK };

bool isInPointsRanking(const Value& row) {
    return row[MARK].text() == WorldRankInfoVO::POINTS_MARK;
}

// Returns whether the row is about two players. In such a row, the first value is the career of the second
// player, and the second value is his name. The first ten ranks never show a second player.
bool hasPartner(const Value& row) {
    const int rank = row[RANK].toInt(), career = row[FIRST_VALUE].toInt();
    // A name can begin with a number.
    const bool isName = std::isnan(row[SECOND_VALUE].toReal());
    // With a known career as first value and a name as second, rank 11 has a partner and rank 10
    // has not. A rank below 1 is not among the first ten and may have one.
    return career > CareerData::NO_CAREER && DataManager::careerMap.contains(career) && isName &&
           (rank < 1 || rank > MAX_RANK_WITHOUT_PARTNER) && !isInPointsRanking(row);
}

// A rate of 12 becomes "12%", and 0 becomes an empty text. A name is not a number, so the
// comparison fails and it gives an empty text too; this keeps a partner's name out of the ordinary
// column.
std::string rateText(const Value& rate) {
    return rate.toReal() > 0 ? rate.toText() + "%" : "";
}

// Empty for a partner's row, because his emblem is drawn at this place.
Value firstValueText(const Value& row) {
    return isInPointsRanking(row) || hasPartner(row) ? Value("") : row[FIRST_VALUE];
}

Value secondValueText(const Value& row) {
    return isInPointsRanking(row) ? row[SECOND_VALUE] : rateText(row[SECOND_VALUE]);
}

// The career column has no header, so the four headers belong to columns 0, 2, 3 and 4.
RankingTable rankingTable(const Value& headers) {
    const auto header = [&](int column) { return headers[column].toText(); };
    const auto valueAt = [](int position) { return [position](const Value& row) { return row[position]; }; };
    return {
        .rowSize = ROW_SIZE,
        .columns = {{.header = header(0), .centreX = 56, .kind = RankingColumn::RANK, .value = valueAt(RANK)},
                    {.centreX = 143, .kind = RankingColumn::CAREER, .value = valueAt(CAREER)},
                    {.header = header(1), .centreX = 245, .value = valueAt(NAME)},
                    {.header = header(2), .centreX = 382, .value = &firstValueText},
                    {.header = header(3), .centreX = 503, .value = &secondValueText}},
        .isMine = [](const Value& row) { return row[NAME].toText() == DataManager::userData->playerName; }};
}

}  // namespace

// The rows need only the positions and values of the table. RankCanvas draws the headers itself,
// so they stay empty here.
RankDetailItemRenderer::RankDetailItemRenderer() : RankingRow(rankingTable({})) {
}

void RankDetailItemRenderer::initialize() {
    RankingRow::initialize();
    partnerEmblem = add(make<Image>());
    lblPartnerName = add(make<CustomLabel>());
}

void RankDetailItemRenderer::commitData() {
    RankingRow::commitData();
    // Set in both directions, so that a renderer which gets another row does not keep the emblem
    // and name of the previous one.
    setAllVisible(hasPartner(data()), partnerEmblem, lblPartnerName);
    if (!hasPartner(data()))
        return;
    partnerEmblem->setTexture(texture("career" + data()[FIRST_VALUE].toText(), "cardParts"));
    // (44 - 6) / 50 = 0.76, so a picture 50 high becomes 38 high and leaves 3 free above and
    // below.
    partnerEmblem->setScale((ROW_SIZE.y - 6) / 50);
    centreOn(partnerEmblem, {table.columns[FIRST_VALUE_COLUMN].centreX, ROW_SIZE.y / 2});
    lblPartnerName->setFormat(textFormat(table.fontSize, 0xFFFFFF));
    writeCentred(lblPartnerName, data()[SECOND_VALUE].toText(), 154,
                 {table.columns[SECOND_VALUE_COLUMN].centreX - 20, ROW_SIZE.y / 2});
}

void RankCanvas::initialize() {
    setSize(ROW_SIZE.x, 530);
    lblTitle = add(label({.size = 34, .colour = Ink::ACCENT, .bold = true}));
    headers = add(make<Container>());
    // Room for eight rows with 2 between them and none after the last: 8 * 46 - 2 = 366. The list
    // ends at 92 + 366 = 458, just above the notice at 459.
    ranking = add(make<Ranking>(cells<RankDetailItemRenderer>()), 0, ROWS_Y, ROW_SIZE.x + 5,
                  8 * (ROW_SIZE.y + 2) - 2);
    ranking->setName("rows");
    ranking->setSelectable(false);
    lblNotice = add(label({.size = 16, .colour = 0xB8A890, .align = Align::Centre}, text("rankNoctice")), 0,
                    NOTICE_Y, ROW_SIZE.x);
    myRankRow = add(make<Container>(), 0, MY_RANK_Y);
}

void RankCanvas::setData(const Ref<WorldRankingVO>& newCategory, const Ref<RankingDataVO>& newTable) {
    // The same category record is not drawn twice. Each reply creates new records, so fresh
    // rankings still get through.
    if (newCategory == category)
        return;
    category = newCategory;
    table = newTable;
    lblTitle->setText(category->item_name);
    centreOn(lblTitle, {ROW_SIZE.x / 2, TITLE_Y});
    // Headers depend on the category and are built anew; without this, they would pile up over the
    // old ones. The same holds for the row of the player's own rank.
    headers->removeAll();
    addHeaders(headers.get(), rankingTable(category->item_type), 0, HEADERS_Y);
    ranking->setDataProvider(make<ListCollection>(table->world_data));
    myRankRow->removeAll();
    if (category->item_id != WorldRankingVO::POINTS_ID)
        showMyRank();
}

void RankCanvas::showMyRank() {
    myRankRow->add(picture("ranking/row-own", "ranking", {12, 12, 396, 30}), 0, 0, ROW_SIZE.x, 42);
    const auto addText = [this](double x, const std::string& caption, const std::string& value) {
        const auto line = myRankRow->add(
            paragraph({.size = 20, .colour = Ink::PLAIN}, caption + coloured(0x5AC8FF, escaped(value))), x, 8,
            220);
        line->setTouchable(false);
    };
    // The player's values are the rank and the two values, without career and name. Their
    // positions therefore differ from those of the headers: values[1] belongs to header 2, and
    // values[2] to header 3.
    const Value values = table->user_data, columnNames = category->item_type;
    // A column without a name gets no colon either.
    const auto caption = [&](int column) {
        return columnNames[column].toText().empty() ? "" : columnNames[column].toText() + ":";
    };
    const std::string rank = values[0].toText();
    // An empty rank or 0 is shown as "100+".
    addText(20, text("myRank"), rank.empty() || rank == "0" ? "100+" : rank);
    addText(240, caption(2), values[1].toText());
    addText(430, caption(3), rateText(values[2]));
}

}  // namespace game::rank
