#include "game/modules/rank/part/RankCanvas.h"

#include "game/controls/Centre.h"
#include "game/controls/Ink.h"
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"

namespace game::rank {

namespace {

constexpr Point ROW{566, 44};
constexpr double TITLE_Y = 38, HEADS_Y = 64, ROWS_Y = 92, NOTICE_Y = 459, OWN_Y = 482;
constexpr int NO_CAREER = 50, BEST = 10;
constexpr std::size_t THIRD = 3, FOURTH = 4;

// The positions of the values in the list that makes up a row. Only the ranking by points has a mark.
enum { RANK, CAREER, NAME, VALUE, LAST_VALUE, MARK };

bool isOfPoints(const Value& row) {
    return row[MARK].text() == WorldRankInfoVO::POINTS_MARK;
}

// Returns whether the row is about two players. The two values of such a row are the career of the second
// player, a number above 50, and his name. The first ten ranks never show a second player.
bool hasPartner(const Value& row) {
    const int rank = row[RANK].toInt(), career = row[VALUE].toInt();
    const std::string last = row[LAST_VALUE].toText();
    const bool isNamed = !last.empty() && last != "0" && row[LAST_VALUE].toInt() == 0;
    return career > NO_CAREER && DataManager::careerMap.contains(career) && isNamed &&
           (rank < 1 || rank > BEST);
}

Value thirdOf(const Value& row) {
    return isOfPoints(row) || hasPartner(row) ? Value("") : row[VALUE];
}

Value fourthOf(const Value& row) {
    if (isOfPoints(row))
        return row[LAST_VALUE];
    const bool isBlank = hasPartner(row) || row[LAST_VALUE].toInt() == 0;
    return isBlank ? Value("") : Value(row[LAST_VALUE].toText() + "%");
}

RankingTable tableOf(const Value& heads) {
    const auto head = [&](int column) { return heads[column].toText(); };
    const auto at = [](int place) { return [place](const Value& row) { return row[place]; }; };
    return {
        .row = ROW,
        .columns = {{.head = head(0), .middle = 56, .kind = RankingColumn::PLACE, .value = at(RANK)},
                    {.middle = 143, .kind = RankingColumn::CAREER, .value = at(CAREER)},
                    {.head = head(1), .middle = 218, .value = at(NAME)},
                    {.head = head(2), .middle = 382, .value = &thirdOf},
                    {.head = head(3), .middle = 503, .value = &fourthOf}},
        .isOwn = [](const Value& row) { return row[NAME].toText() == DataManager::userData->playerName; }};
}

}  // namespace

RankDetailItemRenderer::RankDetailItemRenderer() : RankingRow(tableOf({})) {
}

void RankDetailItemRenderer::initialize() {
    RankingRow::initialize();
    partnerFlag = add(make<Image>());
    partner = add(make<CustomLabel>());
}

void RankDetailItemRenderer::commitData() {
    RankingRow::commitData();
    setAllVisible(hasPartner(data()), partnerFlag, partner);
    if (!hasPartner(data()))
        return;
    partnerFlag->setTexture(texture("career" + data()[VALUE].toText(), "cardParts"));
    partnerFlag->setScale((ROW.y - 6) / 50);
    centreOn(partnerFlag, {table.columns[THIRD].middle, ROW.y / 2});
    partner->setFormat(textFormat(table.fontSize, 0xFFFFFF));
    partner->setText(data()[LAST_VALUE].toText());
    centreOn(partner, {table.columns[FOURTH].middle - 40, ROW.y / 2});
}

void RankCanvas::initialize() {
    setSize(ROW.x, 530);
    title = add(label({.size = 34, .colour = Ink::ACCENT, .bold = true}));
    heads = add(make<Container>());
    rows = add(make<Ranking>(cells<RankDetailItemRenderer>()), 0, ROWS_Y, ROW.x + 5, 8 * (ROW.y + 2) - 2);
    rows->setName("rows");
    rows->setSelectable(false);
    notice = add(label({.size = 16, .colour = 0xB8A890, .align = Align::Centre}, text("rankNoctice")), 0,
                 NOTICE_Y, ROW.x);
    own = add(make<Container>(), 0, OWN_Y);
}

void RankCanvas::setData(const Ref<WorldRankingVO>& shown, const Ref<RankingDataVO>& ranked) {
    if (shown == category)
        return;
    category = shown;
    table = ranked;
    title->setText(category->item_name);
    centreOn(title, {ROW.x / 2, TITLE_Y});
    heads->removeAll();
    addHeads(heads.get(), tableOf(category->item_type), 0, HEADS_Y);
    rows->setDataProvider(make<ListCollection>(table->world_data));
    own->removeAll();
    if (category->item_id != WorldRankingVO::POINTS)
        showOwn();
}

void RankCanvas::showOwn() {
    own->add(picture("ranking/row-own", "ranking", {12, 12, 396, 30}), 0, 0, ROW.x, 42);
    const auto say = [this](double x, const std::string& caption, const std::string& value) {
        const auto line = own->add(
            paragraph({.size = 20, .colour = Ink::PLAIN}, caption + coloured(0x5AC8FF, value)), x, 8, 220);
        line->setTouchable(false);
    };
    const Value values = table->user_data, names = category->item_type;
    const auto caption = [&](int column) {
        return names[column].toText().empty() ? "" : names[column].toText() + ":";
    };
    const int rank = values[0].toInt(), rate = values[2].toInt();
    say(20, text("myRank"), rank ? std::to_string(rank) : "100+");
    say(240, caption(2), values[1].toText());
    say(430, caption(3), rate ? std::to_string(rate) + "%" : "");
}

}  // namespace game::rank
