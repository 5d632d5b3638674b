/*
 * Shows the reward tiers as lists for day, week and month. The lists take their entries from
 * collections of the model, and a cell fills itself from its entry in commitData().
 * TierItemRenderer handles the tier name and the money, and calls showReward() of the subclass for
 * the item or card, which also tells it where the money begins. The descriptions do not come from
 * the collections but from arenaAwardData, which showTexts() reads.
 */
#include "game/modules/arena/parts/ArenaPointPopup.h"

#include "engine/core/Event.h"
#include "game/controls/Centre.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/items/ItemTip.h"
#include "game/manager/DataManager.h"
#include "game/records/role/RoleItemData.h"

namespace game::arena {

namespace {

// Indexed by the tier's type minus 1. The upper limit in commitData() follows the length of this
// table.
constexpr Colour TIER_COLOURS[] = {0xFF0000, 0xFAFA01, 0xC600FF, 0x00AEFF, 0x80C200, 0xFFFFFF};
constexpr double CELL_WIDTH = 108;
/// The height of one amount of money. Three of them fit below an item or a card.
constexpr double AMOUNT_HEIGHT = 20;

}  // namespace

void TierItemRenderer::initialize() {
    lblTier = add(label({.size = 16, .bold = true}));
    // The order here is the order of the amounts from top to bottom.
    for (const auto& [field, icon] :
         {std::pair{"awardS", "silver-icon"}, {"awardG", "red-diamond"}, {"awardM", "star-icon"}})
        moneyAmounts.push_back({field, add(label("font18")), add(picture(icon, "sceneIcons"))});
}

void TierItemRenderer::commitData() {
    // Keeps the index inside the table: type 0 counts as 1, and type 9 as 6.
    const int tier = std::clamp(data()["type"].toInt(), 1, static_cast<int>(std::size(TIER_COLOURS)));
    lblTier->setFormat(textFormat(16, readableOnLeather(TIER_COLOURS[tier - 1]), true));
    lblTier->setText(data()["awardD"].toText());
    centreOn(lblTier, {CELL_WIDTH / 2, 11});
    // For an item the money begins at 112, so three amounts of 20 end at 172, exactly the height
    // of that cell.
    double y = showReward();
    for (const MoneyAmount& money : moneyAmounts) {
        const int amount = data()[money.field].toInt();
        // An amount of zero takes up no line. With 50, 0 and 3, the first stands at 112 and the
        // third directly below it at 132.
        setAllVisible(amount != 0, money.lblAmount, money.icon);
        if (amount == 0)
            continue;
        money.lblAmount->setText(std::to_string(amount));
        // The label is aligned to the right by hand, so its width must be current. It ends at 108
        // - 30 = 78, which is 4 before the icon at 82.
        money.lblAmount->validate();
        money.icon->place(CELL_WIDTH - 26, y, AMOUNT_HEIGHT, AMOUNT_HEIGHT);
        money.lblAmount->place(CELL_WIDTH - 30 - money.lblAmount->width(), y - 2);
        y += AMOUNT_HEIGHT;
    }
}

void ArenaPointRewardItemRenderer::initialize() {
    setSize(CELL_WIDTH, 172);
    TierItemRenderer::initialize();
    itemBackground = add(picture("unlock-bg", "sceneIcons"));
    centreOn(itemBackground, {CELL_WIDTH / 2, 64});
    item = add(make<TapItemItemRenderer>());
    centreOn(item, {CELL_WIDTH / 2, 64});
    lblCount = add(label({.size = 22, .bold = true, .align = Align::Right}), 10, 74, CELL_WIDTH - 32);
    item->on(ControlsEvent::TAP, this,
             [](Event& event) { ItemTip::show(event.data, {}, ItemTip::NO_BUTTONS); });
}

double ArenaPointRewardItemRenderer::showReward() {
    const int id = data()["itemId"].toInt(), number = data()["num"].toInt();
    // An id of 0 means a tier without an item, which shows only its name and money.
    setAllVisible(id != 0, itemBackground, item);
    lblCount->setText(number > 1 ? std::to_string(number) : "");
    if (id != 0) {
        const auto itemData = make<RoleItemData>();
        itemData->num = number;
        itemData->copy(DataManager::getItemByID(id).get());
        item->setData(itemData);
    }
    // The same value with or without an item, so that the money lines up across the cells of a
    // list.
    return 112;
}

void ArenaPointCardItemRenderer::initialize() {
    setSize(CELL_WIDTH, 200);
    TierItemRenderer::initialize();
    card = add(make<TapCardItemRenderer>(), 12, 24);
    // Fits the card into 108 - 24 = 84, which leaves 12 free on both sides.
    card->setScale((CELL_WIDTH - 24) / BaseCardItemRenderer::WIDTH);
    // The id is read at the time of the tap, so the tip matches the entry that the cell holds
    // then.
    card->on(ControlsEvent::TAP, this,
             [this] { CardTip::show(DataManager::getCardByID(data()["awardC"].toInt())); });
}

double ArenaPointCardItemRenderer::showReward() {
    card->setData(DataManager::getCardByID(data()["awardC"].toInt()));
    // The top position of the card, its scaled height and a gap of 2. It follows the card's scale
    // if the cell width changes.
    return 24 + BaseCardItemRenderer::HEIGHT * card->scaleY() + 2;
}

void ArenaPointPopup::initialize() {
    const ArenaModel& arena = *model();
    // Day and week stand one above the other on the left and end at 528, as does the month on the
    // right, whose width leaves a margin of 6.
    const Rect day{6, 6, 480, 258}, week{6, 270, 480, 258}, month{492, 6, width() - 498, 522};
    addPeriod("jingji/txt-meiri", day, arena.arenaDayAwardCollection);
    addPeriod("jingji/txt-meizhou", week, arena.arenaWeekAwardCollection);
    addMonth(month);
    const FontOptions smallFormat{.size = 16, .colour = Ink::PLAIN, .align = Align::Centre};
    lblDay = add(paragraph(smallFormat), day.x + 14, day.bottom() - 44, day.width - 28);
    lblWeek = add(paragraph(smallFormat), week.x + 14, week.bottom() - 44, week.width - 28);
    // Starts higher than the other two, because showTexts() adds another line to this text.
    lblMonth = add(paragraph(smallFormat), month.x + 14, month.bottom() - 60, month.width - 28);
    // The texts are read whenever the popup comes onto the stage, so they show arenaAwardData as
    // it is then.
    on("addedToStage", this, &ArenaPointPopup::showTexts);
}

void ArenaPointPopup::addPeriod(const char* title, Rect area, Ref<ListCollection> tiers) {
    add(panel(Panel::PANEL_THREE), area.x, area.y, area.width, area.height);
    centreOn(add(picture(title, "scene")), {area.x + area.width / 2, area.y + 24});
    const auto list = add(
        make<List>(cells<ArenaPointRewardItemRenderer>(), Row{.gap = 6, .horizontal = EntryAlign::Centre}),
        area.x + 8, area.y + 46, area.width - 16, 172);
    list->setSelectable(false);
    list->setDataProvider(std::move(tiers));
}

void ArenaPointPopup::addMonth(Rect area) {
    add(panel(Panel::PANEL_THREE), area.x, area.y, area.width, area.height);
    centreOn(add(picture("jingji/txt-meiyue", "scene")), {area.x + area.width / 2, area.y + 24});
    double y = area.y + 44;
    // The cards of the month come in two collections, one for each line. The lists begin at 50 and
    // 260, and the second ends at 468, where the description starts.
    for (const auto& half : {model()->arenaMonthAwardCollection1, model()->arenaMonthAwardCollection2}) {
        const auto list = add(
            make<List>(cells<ArenaPointCardItemRenderer>(), Row{.gap = 8, .horizontal = EntryAlign::Centre}),
            area.x + 8, y, area.width - 16, 208);
        list->setSelectable(false);
        list->setDataProvider(half);
        y += 210;
    }
}

void ArenaPointPopup::showTexts() {
    const Value& texts = model()->arenaAwardData;
    lblDay->setText(texts["dayTime"].toText() + texts["dayDesc"].toText());
    lblWeek->setText(texts["weekTime"].toText() + texts["weekDesc"].toText());
    lblMonth->setText(texts["monthTime"].toText() + texts["monthDesc"].toText() + "\n" +
                      text("arena_activeDesc"));
}

}  // namespace game::arena
