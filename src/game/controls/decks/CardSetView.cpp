#include "game/controls/decks/CardSetView.h"

#include "game/controls/Doors.h"
#include "game/controls/PageTurner.h"
#include "game/controls/cards/CardModel.h"
#include "game/controls/cards/SortWin.h"
#include "game/controls/decks/CardSetKitDetailCanvas.h"
#include "game/controls/decks/DeckHalf.h"
#include "game/controls/decks/DeckTiles.h"
#include "game/controls/decks/KitChooser.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/records/common/UserData.h"

namespace game {

namespace {

constexpr int LEVEL_OF_SIDE_BUTTONS = 14;
// A red that can be read on the dark panel.
constexpr const char* TOO_FEW = "#FF8672";

CardSetModel& decks() {
    return CardSetModel::instance();
}

bool mayUseSideButtons() {
    if (DataManager::userData->level >= LEVEL_OF_SIDE_BUTTONS)
        return true;
    CustomAlert::show(text("provision_level_error", LEVEL_OF_SIDE_BUTTONS));
    return false;
}

void addWords(Container& parent, std::string_view name, double middle, double y) {
    const auto words = parent.add(picture(name, "wordart"));
    words->place(std::round(middle - words->width() / 2), y);
    words->setTouchable(false);
}

}  // namespace

CardSetView::CardSetView(std::vector<CardPickers::Kind> kinds)
    : pickers(make<CardPickers>(std::move(kinds))) {
}

CardSetView::~CardSetView() = default;

// Building --------------------------------------------------------------------------------------------------

void CardSetView::initialize() {
    Atlases::keepFor(this, "lights");
    setSize(960, 640);
    createCardBG();
    createImgBorder();
    createMiddle();
    kitHalf = add(make<DeckHalf>(0xFFA23C), 85, 60);
    pickHalf = add(make<DeckHalf>(0x4F8CFF), 502, 60);
    addWords(*this, "my-card", 244, 25);
    addWords(*this, "all-card", 714, 25);
    _lblMyKit = label("font24_bold", text("cardSet_wodekazu"));
    createCanvas();
    createLists();
    createSideButtons();
    createBorder();
    kitDetail = add(make<CardSetKitDetailCanvas>(), 0, 0, width(), height());
    kitDetail->setVisible(false);
    kitDetail->on("Close", this, [this] { kitDetail->setVisible(false); });
    listenToDecks();
    initData();
    showHeader();
}

void CardSetView::createCardBG() {
    add(panel(Panel::PANEL_ONE), 15, 15, 930, 610);
    add(panel(Panel::PANEL_TWENTY), 10, 13, 468, 617);
    add(panel(Panel::PANEL_TWENTY), 480, 13, 468, 617);
}

void CardSetView::createCanvas() {
    lblCurrNum = add(make<StyleLabel>("normal"), 105, 75, 35);
    lblCurrNum->setFormat(textFormat(20, 0xFFFFFF, true, Align::Centre));
    lblMaxNum = add(label({.size = 20, .bold = true}), 145, 75);
    btnAutoChooseCard = add(button("yellow48"), 215, 65, 110, 45)->onTap(this, &CardSetView::onAutoChoose);
    addWords(*btnAutoChooseCard, "title-auto", 55, 8);
    btnKitName = add(button("yellow48"), 335, 65, 115, 45)->onTap(this, &CardSetView::onOpenKitList);
    btnKitName->validate();
    btnKitName->setMargins({0, 8, 0, 4});
    btnKitName->setGap(0);
}

void CardSetView::createLists() {
    kitCardList = createList(cells<KitCardItemRenderer>(), 55, 30);
    pickCardList = createList(cells<PickCardItemRenderer>(), 465, 880);
    kitCardList->on("dragEnter", this, &CardSetView::onDragEnterKit);
    kitCardList->on("dragDrop", this, &CardSetView::onDragDropKit);
    pickCardList->on("dragEnter", this, &CardSetView::onDragEnterPick);
    pickCardList->on("dragDrop", this, &CardSetView::onDragDropPick);
    pickCardList->on("scroll", this, &CardSetView::showPageCount);
    add(pickers, 513, 65)->validate();
    pickers->on("change", this, &CardSetView::refilter);
    for (const auto& half : {kitHalf, pickHalf})
        add(half->shade, half->x(), half->y());
}

Ref<DropList> CardSetView::createList(CellFactory tiles, double x, double arrowsX) {
    const auto tile = [this, tiles = std::move(tiles)] {
        Ref<ListCell> cell = tiles();
        cell->on("ShowCardTip", this, &CardSetView::onCardTapped);
        return cell;
    };
    auto list = add(make<DropList>(tile, TiledRows{.gap = {15, 0}, .pages = Pages::Down}), x, 115, 440, 495);
    add(make<PageTurner>(list.get()), arrowsX, 390);
    watchCarrying(*list);
    return list;
}

void CardSetView::createSideButtons() {
    banner = add(picture("cardset/detail-skin", "modulesUI"), 25, 120);
    banner->on("touch", this, &CardSetView::onBanner);
    addWords(*this, "huodekapai", 53, 178);
    add(parchment(), 882, 87, 41, 73);
    const FontLook ink{.size = 24, .colour = 0x6E4D2E, .bold = true, .align = Align::Centre, .leading = -10};
    lblPickCardMaxPage = add(label(ink), 875, 90, 55);
    showPageCount();
    add(pictureButton("jinhua/lock", {}, {}, "scene"), 873, 161)
        ->onTap(this, &CardSetView::onLock)
        ->setName("lock");
    add(button("blue80"), 880, 295, 50, 80)->onTap(this, &CardSetView::onSort)->setName("sort");
    add(label({.size = 24, .bold = true, .align = Align::Centre}, text("cardSet_sort")), 890, 307, 30)
        ->setTouchable(false);
}

void CardSetView::listenToDecks() {
    kitChooser = make<KitChooser>(this, decks());
    // Cards can be moved while the list is up: they are saved before another deck is loaded.
    for (const char* wish : {"CreateKit", "DeleteKit"})
        kitChooser->on(wish, this, [this, wish](Event& event) {
            onSaveCard();
            raise(wish, event.data);
        });
    kitChooser->on("ChangeKit", this, &CardSetView::onChangeKit);
    decks().on("UpdateKitInfo", this, &CardSetView::showHeader);
    decks().on("SetOperateBtnEnable", this, &CardSetView::onSetOperateBtnEnable);
    decks().on("CreateKitSucc", this, [this] {
        isNeedShare = false;
        showHeader();
    });
    CardModel::instance().on("UpdateCardWithoutItem", this, [this] {
        if (isOnStage())
            refilter();
    });
    gameEvents().on("ConnectionLost", this, &CardSetView::onConnectionLost);
}

void CardSetView::initData() {
    pickCardList->setDataProvider(decks().pickCardCollection);
    kitCardList->setDataProvider(decks().kitCardCollection);
}

void CardSetView::onDispose() {
    if (kitChooser)
        kitChooser->dispose();
    TabWindow::onDispose();
}

// Showing ---------------------------------------------------------------------------------------------------

void CardSetView::showHeader() {
    const auto& kit = decks().currentKit;
    btnKitName->setLabel(kit ? kit->kit_name : "");
    btnKitName->setIcon(careerFlag(kit ? kit->career_id : 0));
    showCount();
    if (kitDetail->isVisible())
        kitDetail->fillData(decks().kitDetailData());
}

void CardSetView::showCount() {
    const int count = decks().kitCardNum();
    if (!std::exchange(isNeedShare, true))
        lblCurrNum->setOldData(std::to_string(count));
    lblCurrNum->fadeLabel(std::to_string(count), lblCurrNum->oldData().toInt() < count,
                          count < decks().lowerLimitNum ? TOO_FEW : "#ffffff");
    lblMaxNum->setText("/ " + std::to_string(decks().upperLimitNum));
}

void CardSetView::showPageCount() {
    if (lblPickCardMaxPage)
        lblPickCardMaxPage->setText(text("cardSet_gong") + "\n" + std::to_string(pickCardList->pageCount()) +
                                    "\n" + text("cardSet_page"));
}

void CardSetView::refilter() {
    const CardFilter filter = pickers->filter();
    decks().isAll = filter.withSpells;
    decks().pickCardSet(filter.career, filter.quality, pickExp, pickMaterial,
                        filter.withSpells && !CardSetModel::isBossBattle);
}

// What the player wants -------------------------------------------------------------------------------------

void CardSetView::raise(std::string_view wish, Value data) {
    decks().owner()->view()->dispatch(wish, std::move(data));
}

void CardSetView::onCardTapped(Event& event) {
    const auto card = event.data.as<CardItemData>();
    if (!card || card->status != 1)
        return;
    decks().markSeen(card->id);
    raise("setCardStatus", Value::object({{"cid", card->id}}));
}

void CardSetView::onOpenKitList() {
    if (!kitChooser->toggle())
        return;
    onSaveCard();
    raise("OpenKitList");
}

void CardSetView::onChangeKit(Event& event) {
    onSaveCard();
    raise("ChangeKit", event.data);
}

void CardSetView::onSaveCard() {
    if (decks().isNeedSave)
        raise("SaveCard", decks().saveRequest());
}

// The tutorial asks no questions.
void CardSetView::onAutoChoose() {
    if (DataManager::userData->is_newer)
        CustomAlert::show(text("cardSet_alert5"), true, {this, &CardSetView::autoChooseCard});
    else
        autoChooseCard(CustomAlert::OK);
}

void CardSetView::autoChooseCard(unsigned detail) {
    if (detail == CustomAlert::OK && decks().currentKit)
        raise("AutoChooseCard", Value::object({{"kid", decks().currentKit->kid}}));
}

void CardSetView::onOperateCardHandler(Event& event) {
    if (const auto* pressed = dynamic_cast<DisplayObject*>(event.currentTarget()))
        raise("OperateCard", Value::object({{"operateType", pressed->name()}}));
}

void CardSetView::onSetOperateBtnEnable() {
    if (const auto& state = decks().opereteButtonState; state.backwardButtonState || state.forwardButtonState)
        return;
    decks().allBackOperateRecordCard.clear();
    decks().allForOperateRecordCard.clear();
}

void CardSetView::onSort() {
    if (!mayUseSideButtons())
        return;
    const auto sorting = make<SortWin>();
    // Once the window is off the stage its pop-ups must not wait there for the next opening.
    once("removedFromStage", sorting.get(), &SortWin::removeFromParent);
    CustomPopUpManager::addPopUp(sorting.get(), this, true);
    onSaveCard();
}

// Leaving ---------------------------------------------------------------------------------------------------

void CardSetView::onLock() {
    if (!mayUseSideButtons())
        return;
    CardSetModel::isLockView = true;
    if (!openFeature("alchemy"))
        CardSetModel::isLockView = false;
}

void CardSetView::onBanner(Event& event) {
    if (!Touch::of(event).endedOver(*banner) || !openFeature("shop"))
        return;
    ModuleManager::tell("shop", "openPacks", Value::object({{"isNeedShine", true}}));
    dispatch("GuideOpenShop");
}

void CardSetView::onTriggeredClose() {
    const Ref<CardSetView> held(this);
    pickers->resetCareer();
    kitChooser->close();
    TabWindow::onTriggeredClose();
    onSaveCard();
    CardSetModel::leaveBossBattle();
}

void CardSetView::onConnectionLost() {
    if (!isOnStage())
        return;
    decks().keepUnsaved();
    CardSetModel::leaveBossBattle();
}

}  // namespace game
