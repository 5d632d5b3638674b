#include "game/modules/alchemy/smelting/SmeltWin.h"

#include "engine/core/Event.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Currency.h"
#include "game/controls/Doors.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/items/ItemTip.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/records/common/MeltingCardData.h"
#include "game/records/common/UserData.h"

namespace game::alchemy {

namespace {

constexpr int SLOTS = 5;
constexpr int MOST_REFRESHES = 12;
constexpr int GOLD_A_SLOT = 5;
constexpr int PRECIOUS = 4;
constexpr int VIP_FOR_FORCE = 2;
/// The pause between two requests for the shop, once its countdown has ended.
constexpr double PAUSE = 30;

int heldOf(const Value& holdings, int item) {
    for (const Value& entry : holdings)
        if (entry["item_id"].toInt() == item)
            return entry["cur_num"].toInt();
    return 0;
}

std::string duration(int seconds) {
    std::string words;
    const auto say = [&](int number, const char* unit) {
        if (number > 0)
            words += std::to_string(number) + text(unit);
    };
    say(seconds / 3600, "smelt_time_txt3");
    say(seconds / 60 % 60, "smelt_time_txt4");
    say(seconds % 60, "smelt_time_txt5");
    return words;
}

}  // namespace

// A material -------------------------------------------------------------------------------------------------

void CardStuffItemRenderer::initialize() {
    setSize(WIDTH, 28);
    icon = add(make<Image>());
    amount = add(label({.size = 18, .colour = Ink::PLAIN}), 38, 3);
}

void CardStuffItemRenderer::commitData() {
    if (data().isNone())
        return;
    icon->setTexture(texture(DataManager::getItemByID(data()["item_id"].toInt())->item_img, "items"));
    icon->setWidth(26);
    icon->setHeight(26);
    icon->place(4, 1);
    amount->setText(data()["existing_num"].toText() + text("smelt_/") + data()["cur_num"].toText());
}

// A slot of the shop ----------------------------------------------------------------------------------------

void SmeltWinItemRender::initialize() {
    setSize(WIDTH, 380);
    add(panel(Panel::PANEL_EIGHTTEEN), 0, 0, WIDTH, 380);
    closed = add(make<Container>());
    centreOn(closed->add(picture("hang/lock", "modulesUI")), {WIDTH / 2, 140});
    closed->add(paragraph({.size = 24, .colour = 0xFFE4AB, .align = Align::Centre},
                          std::to_string(20 + 8 * index) + text("smelt_open")),
                0, 200, WIDTH);
    filled = add(make<Container>());
    card = filled->add(make<TapCardItemRenderer>(), 36, 16);
    card->on("Tap", this, [](Event& event) { CardTip::show(event.data); });
    filled->add(label({.size = 20, .colour = Ink::ACCENT}, text("smletGuess_money")), 14, 163);
    currency = filled->add(make<Image>(), 72, 163);
    price = filled->add(label({.size = 20, .colour = Ink::PLAIN}), 104, 163);
    stuffHead = filled->add(label({.size = 16, .colour = Ink::ACCENT}, text("smelt_wouldNeed")), 14, 189);
    listStuff = filled->add(make<List>(cells<CardStuffItemRenderer>(), Column{}), 14, 210, WIDTH - 16, 84);
    listStuff->setSelectable(false);
    filled->add(pictureButton("caiquan/start", {}, {}, "modulesUI3"), 13, 294)
        ->onTap(this, [this] { dispatch("ClickToTellTheRule", shown); })
        ->setName("start" + std::to_string(index));
    filled->setVisible(false);
}

void SmeltWinItemRender::setData(Ref<MeltingVO> offer, const Value& holdings) {
    shown = std::move(offer);
    closed->setVisible(false);
    filled->setVisible(true);
    card->setData(DataManager::getCardByID(shown->cid));
    price->setText(std::to_string(shown->price));
    currency->setTexture(currencyIcon(shown->currency())->texture());
    currency->adoptSize();
    currency->setScale(0.8);
    auto stuff = make<ListCollection>();
    if (const auto recipe = DataManager::getMeltingCardById(shown->cid))
        for (const auto& material : recipe->item_Arr)
            stuff->append(Value::object({{"item_id", material->item_id},
                                         {"cur_num", material->cur_num},
                                         {"gold", material->gold},
                                         {"existing_num", heldOf(holdings, material->item_id)}}));
    stuffHead->setVisible(!stuff->isEmpty());
    listStuff->setDataProvider(stuff);
}

// The shop --------------------------------------------------------------------------------------------------

void SmeltWin::initialize() {
    for (int index = 0; index < SLOTS; ++index) {
        slots.push_back(add(make<SmeltWinItemRender>(index), 16 + index * 183, 62));
        slots.back()->validate();
        slots.back()->on("ClickToTellTheRule", this,
                         [this](Event& event) { onChoose(*event.data.as<MeltingVO>()); });
    }
    add(panel(Panel::PANEL_EIGHTTEEN), 16, 456, 908, 96);
    btnRefresh = add(button("red48", text("smelt_refresh")), 36, 474, 130, 56);
    btnRefresh->onTap(this, [this] { refresh(*btnRefresh, "refreshSmeltWin"); })->setName("btnRefresh");
    btnRefresh->setEnabled(false);
    count = add(label({.size = 22, .colour = Ink::PLAIN}, text("smelt_refresh_times")), 186, 474);
    time = add(label({.size = 20, .colour = Ink::GOOD}), 186, 506);
    add(currencyIcon("G"), 690, 488);
    forcePrice = add(label({.size = 22, .colour = 0xFFCC00}), 724, 488);
    btnForce = add(button("red48", text("smelt_forceRefresh")), 776, 474, 130, 56);
    btnForce->onTap(this, [this] { refresh(*btnForce, "forceRefreshSmeltWin"); })->setName("btnForce");

    countdown = make<Countdown>();
    countdown->on("change", this, &SmeltWin::showTime);
    countdown->on("complete", this, &SmeltWin::onExpired);
    on("addedToStage", this, [this] {
        if (isOverdue)
            askLater();
    });
}

void SmeltWin::setData(const Value& shop) {
    const Value& info = shop["meltingCardInfo"];
    countdown->stop();
    isOverdue = false;
    if (asking)
        asking->cancel();
    cardList = info["list"].records<MeltingVO>();
    itemMeltingArr = shop["itemMeltingVO"];
    forcePrice->setText(" " + std::to_string(GOLD_A_SLOT * std::ssize(cardList)));
    showSlots();
    showCount(info["count_time"].toInt());
    btnForce->setEnabled(true);
    if (const int seconds = info["etime"].toInt(); seconds > 0)
        countdown->start(seconds);
    showTime();
}

void SmeltWin::showSlots() {
    for (std::size_t slot = 0; slot < std::min(slots.size(), cardList.size()); ++slot)
        slots[slot]->setData(cardList[slot], itemMeltingArr);
}

void SmeltWin::showCount(int left) {
    count->setText(text("smelt_refresh_times") + std::to_string(left) + " / " +
                   std::to_string(MOST_REFRESHES));
    time->setVisible(left < MOST_REFRESHES);
    count->setY(time->isVisible() ? 474 : 488);
    btnRefresh->setEnabled(left > 0);
}

void SmeltWin::showTime() {
    time->setText(text("smelt_time_txt1") + duration(countdown->secondsLeft()) + text("smelt_time_txt2"));
}

// Does nothing more while the page is not shown, because the shop is loaded anyway when the page appears.
void SmeltWin::onExpired() {
    isOverdue = true;
    if (!isOnStage())
        return;
    dispatch("openSmeltingWin");
    askLater();
}

// Tries again after a pause, in case the server refuses the request.
void SmeltWin::askLater() {
    if (asking)
        asking->cancel();
    asking = after(PAUSE, this, &SmeltWin::onExpired);
}

void SmeltWin::changeSmeltCard(const Ref<MeltingVO>& offer, const Value& holdings) {
    itemMeltingArr = holdings;
    if (offer && offer->pos >= 0 && offer->pos < std::ssize(cardList))
        cardList[static_cast<std::size_t>(offer->pos)] = offer;
    showSlots();
}

bool SmeltWin::judgePurple() const {
    return std::ranges::any_of(
        cardList, [](const auto& offer) { return DataManager::getCardByID(offer->cid)->lv >= PRECIOUS; });
}

void SmeltWin::refresh(CustomButton& pressed, std::string event) {
    pressed.setEnabled(&pressed == btnForce.get() && DataManager::userData->vip_lv < VIP_FOR_FORCE);
    if (!judgePurple())
        return dispatch(event);
    CustomAlert::show(text("smelt_refreshAlert"), true,
                      {this, [this, button = &pressed, event](unsigned detail) {
                           if (detail == CustomAlert::OK)
                               return dispatch(event);
                           button->setEnabled(true);
                       }});
}

void SmeltWin::onChoose(const MeltingVO& offer) {
    playedFor = make<MeltingVO>(offer);
    if (amountOwned(offer.currency()) < offer.price)
        return offer.btype != 0 ? offerTopUp(text("shop_bugouhongzuan"))
                                : void(CustomAlert::show(text("smelt_yinbibugou")));
    dispatch("clickToOpenGuessChoose",
             Value::object({{"position", offer.pos}, {"num", itemMeltingArr[0]["cur_num"].toInt()}}));
}

}  // namespace game::alchemy
