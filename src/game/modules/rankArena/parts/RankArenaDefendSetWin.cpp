#include "game/modules/rankArena/parts/RankArenaDefendSetWin.h"

#include "engine/core/Event.h"
#include "engine/display/DragDrop.h"
#include "game/controls/AmountText.h"
#include "game/controls/Ink.h"
#include "game/controls/fighters/BattleFactory.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/rankArena/RankArenaModel.h"
#include "game/modules/rankArena/itemRenderer/RankArenaCardItemRenderer.h"
#include "game/modules/rankArena/parts/RankArenaPlaces.h"

namespace game::rankArena {

namespace {

constexpr int LINES = 4;
constexpr Point HERO{161, 296};
constexpr double PLACES_X = 262, PLACES_Y = 205;

}  // namespace

RankArenaDefendSetWin::RankArenaDefendSetWin(View& window, RankArenaModel& arena)
    : window(window), arena(arena) {
}

RankArenaDefendSetWin::~RankArenaDefendSetWin() = default;

void RankArenaDefendSetWin::initialize() {
    Atlases::keepFor(this, "arenaDefence");
    Atlases::keepFor(this, "battle");
    addBoard();
    addRack();
    add(panel(Panel::PANEL_EIGHTTEEN), 22, 440, 916, 178);
    for (int line = 0; line < LINES; ++line)
        add(paragraph({.size = 20, .colour = Ink::PLAIN},
                      text("rankArena_arrDesc" + std::to_string(line), "<font color='#ff6a5a'>", "</font>")),
            44, 456 + line * 38, 880);
    purchase->on("addPlace", this, [this] { window.dispatch("addSoldierPosRequest"); });
    arena.on("ResetUserAnimation", this, &RankArenaDefendSetWin::showHero);
    arena.on("openSoldierListResult", this, &RankArenaDefendSetWin::showSoldierList);
    arena.on("saveBattleSoldierResult", this, &RankArenaDefendSetWin::showPlaced);
    if (!arena.isHasDesignData)
        return;
    showHero();
    showSoldierList();
}

void RankArenaDefendSetWin::addBoard() {
    add(picture("arenaRank/assign-bg", "arenaDefence"), 21, 80);
    add(panel(Panel::PANEL_EIGHTTEEN), 110, 90, 244, 42);
    count = add(label({.size = 20, .colour = Ink::PLAIN, .align = Align::Centre}, text("rankArena_placed")),
                110, 98, 244);
    add(panel(Panel::PANEL_EIGHTTEEN), 118, 352, 86, 26);
    life = add(label({.size = 18, .align = Align::Centre}), 118, 353, 86);
    btnAdd = add(button(CustomButton::ADD), 360, 88)->onTap(this, &RankArenaDefendSetWin::onAddPlace);
    btnAdd->setName("btnAddPlace");
    btnAdd->setVisible(false);
    for (int i = 0; i < DesignInfoVO::SLOTS; ++i) {
        places[i] = add(make<RankArenaDropQuad>(i + 1), PLACES_X, PLACES_Y + i * RankArenaDropQuad::HEIGHT);
        places[i]->on("dragDrop", this, [this, i](Event& event) {
            save(i + 1, Drag::of(event)["RankArenaCard"]["id"].toInt());
        });
    }
}

void RankArenaDefendSetWin::addRack() {
    rack = add(make<List>(cells<RankArenaCardItemRenderer>(), TiledRows{.gap = 7, .pages = Pages::Across}));
    rack->place(465, 240, 437, 142);
    rack->setScrollBarsVisible(false);
    rack->setName("rack");
    rack->setDataProvider(arena.designCardCollection);
    rack->on("CardLifted", this, [this] { setPlacesOpen(true); });
    rack->on("CardSettled", this, [this] { setPlacesOpen(false); });
    for (const auto& [name, x, way] : {std::tuple{"arrow-left", 424, -1}, {"arrow-right", 902, 1}})
        add(pictureButton(name, "", "", "sceneIcons"), x, 283)
            ->onTap(this, [this, way] { turnPage(way); })
            ->setName(name);
}

void RankArenaDefendSetWin::turnPage(int way) {
    rack->scrollToPage(std::clamp(rack->pageIndex() + way, 0, rack->pageCount() - 1), 0.25);
}

void RankArenaDefendSetWin::showSoldierList() {
    btnAdd->setVisible(arena.userInfo->max < DesignInfoVO::SLOTS);
    if (hero) {
        hero->setName(arena.userInfo->nickname);
        hero->setNameColor(0x7EFF5A);
    }
    life->setText(std::to_string(arena.userInfo->hp));
    showPlaced();
}

void RankArenaDefendSetWin::showHero() {
    if (hero)
        hero->dispose();
    const UserInfoVO& player = *arena.userInfo;
    const auto general = make<BattleUserData>();
    general->img_id = std::to_string(player.career_id) + "-" + std::to_string(player.sex);
    general->onload_item = player.wingID;
    hero = add(BattleFactory::createUserAnimation(general, Animation::DIR_RIGHT), HERO.x, HERO.y);
    hero->setTouchable(false);
}

// Each soldier has an atlas of its own, which may have to be loaded first.
void RankArenaDefendSetWin::showPlaced() {
    count->setText(text("rankArena_huanjunshu") + std::to_string(arena.designInfo->placed()) + "/" +
                   std::to_string(arena.userInfo->max));
    std::vector<std::string> pictures;
    for (int i = 0; i < DesignInfoVO::SLOTS; ++i) {
        const int card = arena.designInfo->at(i + 1);
        if (soldiers[i] && soldiers[i]->card != card)
            std::exchange(soldiers[i], nullptr)->dispose();
        if (card)
            pictures.push_back(DataManager::getCardByID(card)->res);
    }
    Atlases::needAll(pictures, this, &RankArenaDefendSetWin::buildSoldiers);
}

void RankArenaDefendSetWin::buildSoldiers() {
    for (int i = 0; i < DesignInfoVO::SLOTS; ++i) {
        const int card = arena.designInfo->at(i + 1);
        if (card == 0 || soldiers[i])
            continue;
        soldiers[i] = add(make<RankArenaDragSoldier>(i + 1, *DataManager::getCardByID(card)), places[i]->x(),
                          places[i]->y());
        soldiers[i]->on("CompleteSoldierDrag", this, [this, i] { save(i + 1, 0); });
    }
}

// Lets the free slots accept a card while the player drags one. The server checks whether he has bought the
// slot.
void RankArenaDefendSetWin::setPlacesOpen(bool isCarrying) {
    for (const auto& place : places)
        place->setDropable(isCarrying && arena.designInfo->at(place->slot) == 0);
}

// Only sends the request. The board changes when the server has accepted it.
void RankArenaDefendSetWin::save(int slot, int card) {
    const auto wanted = arena.designInfo->clone();
    wanted->at(slot) = card;
    window.dispatch("saveBattleSoldierRequest", wanted);
}

void RankArenaDefendSetWin::onAddPlace() {
    CustomPopUpManager::show(purchase.get());
    purchase->show(text("rankArena_zengjia1ge"), text("rankArena_cost") + priceAmount(arena.placePrice),
                   text("rankArena_sure"), text("rankArena_add"), "addPlace", true, {}, "S");
}

void RankArenaDefendSetWin::onDispose() {
    purchase->dispose();
    Control::onDispose();
}

}  // namespace game::rankArena
