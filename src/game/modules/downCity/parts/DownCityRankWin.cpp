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

constexpr int PLACES = 10;

RankingTable rankingTable() {
    const auto isOwn = [](const Value& row) {
        return row["nickname"].toText() == DataManager::userData->playerName;
    };
    return {.row = {530, 33},
            .columns = {{.head = text("downCity_paiming"),
                         .middle = 70,
                         .field = "order_num",
                         .kind = RankingColumn::PLACE},
                        {.head = text("downCity_jueseming"), .middle = 260, .field = "nickname"},
                        {.head = text("downCity_censhu"), .middle = 450, .field = "floor"}},
            .isOwn = isOwn};
}

}  // namespace

DownCityRankWin::DownCityRankWin() {
    refresh->on("change", this, [this] {
        if (time)
            time->setText(refresh->text());
    });
}

void DownCityRankWin::onDispose() {
    refresh->dispose();
    RecordPopup::onDispose();
}

void DownCityRankWin::initialize() {
    RecordPopup::initialize();
    setSize(600, 640);
    add(panel(Panel::PANEL_EIGHTTEEN), 25, 25, 550, 450);
    centreOn(add(picture("undertomb/rank-title", "modulesUI5")), {300, 56});
    addHeads(this, rankingTable(), 35, 84);
    ranking = add(make<Ranking>(rankingTable()), 35, 115, 530, 348);
    ranking->setSelectable(false);
    addOwnStanding();
}

void DownCityRankWin::addOwnStanding() {
    add(panel(Panel::PANEL_THREE), 25, 484, 550, 130);
    const auto addLine = [this](const std::string& caption, double y) {
        const auto written = add(label(22, Ink::ACCENT, caption), 45, y);
        written->validate();
        return add(label(22, 0xFFFFFF), 50 + written->width(), y);
    };
    place = addLine(text("downCity_nindepaiming"), 498);
    floors = addLine(text("downCity_censhu") + "：", 534);
    time = addLine(text("downCity_julichongzhi"), 570);
    add(button("blue48", text("downCity_jiangliliebiao")), 435, 530, 120, 60)->onTap(this, [] {
        CustomPopUpManager::show(make<DownCityTenAwardWin>().get());
    });
}

void DownCityRankWin::commitData() {
    const Value own = data()["self_list"];
    ranking->setDataProvider(make<ListCollection>(data()["order_list"]));
    place->setText(own["self_order"].toText());
    floors->setText(own["floor"].toText() + text("downCity_ceng"));
    refresh->start(std::max(0, data()["ctime"].toInt()));
}

// The rewards -----------------------------------------------------------------------------------------------

void DownCityTenAwardItemItemRender::initialize() {
    setSize(50, 80);
    icon = add(make<Image>());
    count = add(label({.size = 16, .bold = true, .align = Align::Centre}), 0, 52, 50);
    on("touch", this, [this](Event& event) {
        if (Touch::of(event).endedOver(*icon))
            ItemTip::show(DataManager::getItemByID(Value(data().text()).toInt()), {}, ItemTip::NO_BUTTONS);
    });
}

void DownCityTenAwardItemItemRender::commitData() {
    const std::string& entry = data().text();
    const std::size_t bar = entry.find('|');
    icon->setTexture(
        texture(DataManager::getItemByID(Value(entry.substr(0, bar)).toInt())->item_img, "items"));
    icon->place(0, 0, 50, 50);
    count->setText(bar == std::string::npos ? "" : entry.substr(bar + 1));
}

void DownCityTenAwardItemRender::initialize() {
    setSize(500, 80);
    place = add(label({.size = 26, .colour = onLeather(0xFF0000), .bold = true}), 8, 12);
    awards = add(make<List>(cells<DownCityTenAwardItemItemRender>(), Row{.gap = 5}), 110, 0, 390, 80);
    awards->setSelectable(false);
}

void DownCityTenAwardItemRender::commitData() {
    const auto row = data<DownCityTenAwardData>();
    place->setText(row ? row->rank : "");
    awards->setDataProvider(make<ListCollection>(row ? Value(row->award) : Value()));
}

void DownCityTenAwardWin::initialize() {
    Popup::initialize();
    setSize(560, 560);
    const auto title =
        add(label({.size = 36, .colour = Ink::ACCENT, .bold = true}, text("downCity_paihangjiangli")));
    centreOn(title, {280, 54});
    add(panel(Panel::PANEL_EIGHTTEEN), 22, 86, 516, 448);
    Value rows = Value::array();
    for (int place = 0; place < PLACES; ++place)
        rows.append(DataManager::getDownCityTenAwardById(place));
    const auto list = add(make<List>(cells<DownCityTenAwardItemRender>(), Column{}), 30, 94, 500, 432);
    list->setSelectable(false);
    list->setDataProvider(make<ListCollection>(rows));
}

}  // namespace game::downCity
