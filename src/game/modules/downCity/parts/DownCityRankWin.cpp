/*
 * Fills two windows: the ranking, with the player's own result and a countdown, and the rewards
 * for the ranks, which a button opens. The ranking window creates its parts in initialize() and
 * fills them from the server's reply in commitData(); from then on the countdown's "change" event
 * updates the remaining time. The reward window needs no reply. It collects its rows from
 * DataManager, and each row holds a nested list whose cells take apart one text each.
 */
#include "game/modules/downCity/parts/DownCityRankWin.h"

#include "game/controls/Centre.h"
#include "game/controls/Ink.h"
#include "game/controls/items/ItemTip.h"
#include "game/manager/DataManager.h"
#include "game/records/common/ItemData.h"
#include "game/records/common/UserData.h"
#include "game/records/downCity/DownCityTenAwardData.h"

namespace game::downCity {

namespace {

constexpr int REWARDED_RANKS = 10;

// Used both for the headers and for the rows. Both are placed at x = 35, so the same centreX
// values keep each header above its column. The field names are keys of the rows in `order_list`.
RankingTable rankingTable() {
    const auto isMine = [](const Value& row) {
        // The player's own row is recognised by the name, not by an id.
        return row["nickname"].toText() == DataManager::userData->playerName;
    };
    return {.rowSize = {530, 33},
            .columns = {{.header = text("downCity_paiming"),
                         .centreX = 70,
                         .field = "order_num",
                         .kind = RankingColumn::RANK},
                        {.header = text("downCity_jueseming"), .centreX = 260, .field = "nickname"},
                        {.header = text("downCity_censhu"), .centreX = 450, .field = "floor"}},
            .isMine = isMine};
}

}  // namespace

DownCityRankWin::DownCityRankWin() {
    // The countdown exists from construction on, but the label only from initialize() on. Hence
    // the check.
    resetCountdown->on("change", this, [this] {
        if (resetTimeLabel)
            resetTimeLabel->setText(resetCountdown->text());
    });
}

void DownCityRankWin::initialize() {
    RecordPopup::initialize();
    setSize(600, 640);
    add(panel(Panel::PANEL_EIGHTTEEN), 25, 25, 550, 450);
    centreOn(add(picture("undertomb/rank-title", "modulesUI5")), {300, 56});
    addHeaders(this, rankingTable(), 35, 84);
    ranking = add(make<Ranking>(rankingTable()), 35, 115, 530, 348);
    ranking->setSelectable(false);
    addMyRank();
}

// Creates the captions with empty labels beside them, which commitData() and the countdown fill.
void DownCityRankWin::addMyRank() {
    add(panel(Panel::PANEL_THREE), 25, 484, 550, 130);
    const auto addLine = [this](const std::string& caption, double y) {
        const auto captionLabel = add(label(22, Ink::ACCENT, caption), 45, y);
        // The caption must be laid out now, because its width decides where the value starts. A
        // caption that is 120 wide ends at 165, and its value starts at 170.
        captionLabel->validate();
        return add(label(22, 0xFFFFFF), 50 + captionLabel->width(), y);
    };
    rankLabel = addLine(text("downCity_nindepaiming"), 498);
    floorsLabel = addLine(text("downCity_censhu") + "：", 534);
    resetTimeLabel = addLine(text("downCity_julichongzhi"), 570);
    add(button("blue48", text("downCity_jiangliliebiao")), 435, 530, 120, 60)->onTap(this, [] {
        CustomPopUpManager::show(make<DownCityTenAwardWin>().get());
    });
}

void DownCityRankWin::commitData() {
    const Value myData = data()["self_list"];
    ranking->setDataProvider(make<ListCollection>(data()["order_list"]));
    rankLabel->setText(myData["self_order"].toText());
    floorsLabel->setText(myData["floor"].toText() + text("downCity_ceng"));
    // A negative time counts as 0.
    resetCountdown->start(std::max(0, data()["ctime"].toInt()));
}

// The rewards -----------------------------------------------------------------------------------------------

void DownCityTenAwardItemItemRender::initialize() {
    setSize(50, 80);
    icon = add(make<Image>());
    countLabel = add(label({.size = 16, .bold = true, .align = Align::Centre}), 0, 52, 50);
    on("touch", this, [this](Event& event) {
        if (Touch::of(event).endedOver(*icon))
            ItemTip::show(DataManager::getItemByID(Value(data().text()).toInt()), {}, ItemTip::NO_BUTTONS);
    });
}

void DownCityTenAwardItemItemRender::commitData() {
    const std::string& entry = data().text();
    // In "1111194|5" the separator is at 7, so the id is the first 7 characters and the number is
    // the text from 8 on. Without a separator the whole text is the id, and the number stays
    // blank.
    const std::size_t separator = entry.find('|');
    icon->setTexture(
        texture(DataManager::getItemByID(Value(entry.substr(0, separator)).toInt())->item_img, "items"));
    icon->place(0, 0, 50, 50);
    countLabel->setText(separator == std::string::npos ? "" : entry.substr(separator + 1));
}

void DownCityTenAwardItemRender::initialize() {
    setSize(500, 80);
    rankLabel = add(label({.size = 26, .colour = readableOnLeather(0xFF0000), .bold = true}), 8, 12);
    // The width of 390 has room for seven rewards: seven cells of 50 and six gaps of 5 take 380.
    rewardList = add(make<List>(cells<DownCityTenAwardItemItemRender>(), Row{.gap = 5}), 110, 0, 390, 80);
    rewardList->setSelectable(false);
}

void DownCityTenAwardItemRender::commitData() {
    const auto row = data<DownCityTenAwardData>();
    // Without a record, both parts are cleared, so that the row doesn't go on showing the rank and
    // the rewards it had before.
    rankLabel->setText(row ? row->rank : "");
    rewardList->setDataProvider(make<ListCollection>(row ? Value(row->award) : Value()));
}

void DownCityTenAwardWin::initialize() {
    Popup::initialize();
    setSize(560, 560);
    const auto title =
        add(label({.size = 36, .colour = Ink::ACCENT, .bold = true}, text("downCity_paihangjiangli")));
    centreOn(title, {280, 54});
    add(panel(Panel::PANEL_EIGHTTEEN), 22, 86, 516, 448);
    Value rows = Value::array();
    // The records are looked up by the ids 0 to 9.
    for (int index = 0; index < REWARDED_RANKS; ++index)
        rows.append(DataManager::getDownCityTenAwardById(index));
    // Ten rows of 80 need a height of 800, so only a little more than five of them fit into the
    // list at once.
    const auto list = add(make<List>(cells<DownCityTenAwardItemRender>(), Column{}), 30, 94, 500, 432);
    list->setSelectable(false);
    list->setDataProvider(make<ListCollection>(rows));
}

}  // namespace game::downCity
