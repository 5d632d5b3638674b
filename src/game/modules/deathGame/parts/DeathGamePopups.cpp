/*
 * Builds the pop-ups of the feature on top of shared window classes. EnemyCardPopup creates its
 * empty controls in initialize() and fills them in commitData(). The question and the rules mainly
 * supply texts and decorations to the shared windows. The plates come from deathPlate(), so their
 * look is defined in one place.
 */
#include "game/modules/deathGame/parts/DeathGamePopups.h"

#include "engine/core/Event.h"
#include "game/controls/Centre.h"
#include "game/controls/Doors.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/controls/PageButtons.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/role/HeroFigure.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/records/deathGame/DeathGameEnemy.h"

namespace game::deathGame {

Ref<NineSlice> deathPlate() {
    return picture("deathGame/plate", ATLAS, {20, 20, 24, 24});
}

// The enemy's cards -----------------------------------------------------------------------------------------

void DeathGameCardItemRenderer::touchHandler(Event& event) {
    // Only the end of a touch counts, and a touch that another object has claimed opens no tip.
    const Touch& touch = Touch::of(event);
    if (!trackTouch(touch) || !touch.ended() || touch.isClaimedByOtherThan(this))
        return;
    CardTip::show(data());
    bubble("ShowCardTip", data());
}

void EnemyCardPopup::initialize() {
    Atlases::loadForWindow(this, ATLAS);
    RecordPopup::initialize();
    setSize(800, 380);
    const auto scene = add(make<Container>(), 22, 23);
    // The background starts at -121, -150 inside this container, so the clip shows only a section
    // of 238 by 334 from it.
    scene->setClip(Rect{0, 0, 238, 334});
    scene->add(picture("deathGame/background", ATLAS), -121, -150);
    // The portrait shows the player, not the enemy. As in the city, it opens the player's role window.
    btnPortrait = add(pictureButton("male_info_head", {}, {}, "scene"));
    centreOn(btnPortrait, {141, 130})->onTap(this, [] { openFeature("role"); })->setName("head");
    add(deathPlate(), 44, 236, 194, 94);
    nameLabel =
        add(label({.size = 26, .colour = Ink::PLAIN, .bold = true, .align = Align::Centre}), 52, 248, 178);
    levelLabel =
        add(label({.size = 22, .colour = Ink::PLAIN, .bold = true, .align = Align::Centre}), 44, 286, 194);

    add(deathPlate(), 262, 23, 474, 334);
    cardList =
        add(make<List>(cells<DeathGameCardItemRenderer>(), TiledRows{.gap = {15, 0}, .pages = Pages::Down}),
            264, 25, 470, 330);
    // The buttons are built for the list, so the list must exist first.
    add(make<PageButtons>(cardList.get()), 737, 105);
}

void EnemyCardPopup::commitData() {
    const auto enemy = data<DeathGameEnemy>();
    btnPortrait->setSkins(ownPortrait());
    nameLabel->setText(enemy->nick_name);
    levelLabel->setText(text("deathGame_level") + std::to_string(enemy->level));
    Value enemyCards = Value::array();
    // An id that occurs twice gives two entries, each with num 1, since equal cards are not
    // grouped. The card is copied first, so that setting num changes this entry and not the record
    // from DataManager.
    for (const Value& id : enemy->card_list) {
        const auto card = make<CardItemData>();
        card->copy(DataManager::getCardByID(id.toInt()).get());
        card->num = 1;
        enemyCards.append(card);
    }
    // The new collection replaces the whole content, so no cards of an earlier enemy remain.
    cardList->setDataProvider(make<ListCollection>(enemyCards));
}

// Questions and rules ---------------------------------------------------------------------------------------

QuestionText RecoverPopup::questionFor(int price) {
    // The price is formatted with the currency code "G", which is gold, and completes the second
    // line.
    return {.lines = {text("deathGame_recover_tips"), text("deathGame_huafei") + priceText(price, "G"),
                      text("deathGame_recover_sure")},
            .confirmLabel = text("deathGame_recover"),
            .cancelLabel = text("deathGame_cloes")};
}

void DeathGameRulePopup::show() {
    CustomPopUpManager::show(make<DeathGameRulePopup>().get());
}

// The title text is empty, as createTitleBackground() draws pictures in its place.
DeathGameRulePopup::DeathGameRulePopup() : RulesPopup("", numberedTexts("deathGame_rule", 8), {530, 480}) {
}

void DeathGameRulePopup::createTitleBackground() {
    Atlases::loadForWindow(this, ATLAS);
    add(picture("deathGame/glimpse", ATLAS), 25, 20);
    // The window is 530 wide, so x = 265 is its middle.
    centreOn(add(picture("deathGame/deathshow", "modulesUI5")), {265, 50});
}

Ref<DisplayObject> DeathGameRulePopup::createTextPanel() {
    return deathPlate();
}

}  // namespace game::deathGame
