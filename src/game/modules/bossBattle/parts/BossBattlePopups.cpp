/*
 * Builds the pop-ups around the boss battle: the damage of an attack, the final result, the rules,
 * and the special cards. Each creates its parts in initialize() and fills them from data() in
 * commitData(), so new data changes the contents without building them again. The first three read
 * fields of the boss's state, and the last gets the list of cards that the model has put together.
 * Wishes of the player, such as opening the deck, leave the rules as events, which BossBattleView
 * passes on.
 */
#include "game/modules/bossBattle/parts/BossBattlePopups.h"

#include "engine/core/Event.h"
#include "game/controls/Centre.h"
#include "game/controls/Ink.h"
#include "game/controls/cards/CardTip.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/BossBattleCmd.h"

namespace game::bossBattle {

namespace {

Ref<NineSlice> makePlate() {
    return picture("boss/plate", ATLAS, {20, 20, 24, 24});
}

}  // namespace

// After an attack -------------------------------------------------------------------------------------------

BossBattleHurtPopup::BossBattleHurtPopup() {
    setIsHasCloseButton(false);
    // The pop-up stays hidden until commitData() has something to show.
    setVisible(false);
    closeCountdown->on("change", this, &BossBattleHurtPopup::showSecondsLeft);
    closeCountdown->on("complete", this, &BossBattleHurtPopup::onTapClose);
    // However the pop-up is closed, its countdown must stop. Otherwise it could later close the
    // pop-up after it has been opened again.
    on("removedFromStage", closeCountdown.get(), &Countdown::stop);
}

void BossBattleHurtPopup::initialize() {
    Atlases::loadForWindow(this, ATLAS);
    RecordPopup::initialize();
    setSize(520, 280);
    add(makePlate(), 36, 34, 448, 106);
    damageLabel = add(iconText({.size = 24, .bold = true, .align = Align::Centre}), 46, 52, 428);
    bonusLabel =
        add(label({.size = 20, .colour = Ink::GOOD, .bold = true, .align = Align::Centre}), 46, 98, 428);
    add(button("red48", text("guanbi")), 200, 152, 120, 56)->onTap(this, &BossBattleHurtPopup::onTapClose);
    secondsLabel = add(label({.size = 18, .colour = Ink::PLAIN, .align = Align::Centre}), 36, 220, 448);
}

void BossBattleHurtPopup::commitData() {
    setVisible(true);
    damageLabel->setText(text("bossBattle_hurt", coloured("#FFC860", data()["last_hurt"].toText())));
    // Item 2 is the new damage bonus and item 1 the new critical rate. [0, 0, 5] shows 5% more
    // damage. If both are set, only the damage is shown, and if both are 0, the line stays empty.
    const Value newBonuses = data()["last_add_st"];
    const auto showBonus = [&](const char* captionKey, const Value& percent) {
        bonusLabel->setText(text("bossBattle_huodezhuangtai") + "：" + text(captionKey) + "+" +
                            percent.toText() + "%");
    };
    if (newBonuses[2].toInt() != 0)
        showBonus("bossBattle_shanghai", newBonuses[2]);
    else if (newBonuses[1].toInt() != 0)
        showBonus("smelt_crit", newBonuses[1]);
    else
        bonusLabel->setText("");
    // The pop-up counts from 5 to 0, and closes one second after the 0.
    closeCountdown->start(6);
}

void BossBattleHurtPopup::showSecondsLeft() {
    // The countdown is one second ahead of the text: 6 seconds left are shown as 5, and 1 as 0.
    // The label is missing until initialize() has run.
    if (secondsLabel)
        secondsLabel->setText(std::to_string(std::max(0, closeCountdown->secondsLeft() - 1)) +
                              text("bossBattle_5sguanbi"));
}

// After the battle ------------------------------------------------------------------------------------------

void BossBattleTotlePopup::initialize() {
    Atlases::loadForWindow(this, ATLAS);
    RecordPopup::initialize();
    setSize(520, 320);
    add(label({.size = 26, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre},
              text("bossBattle_Bossjieshu")),
        36, 34, 448);
    add(makePlate(), 36, 76, 448, 138);
    damageLabel = add(paragraph({.size = 20, .align = Align::Centre}), 56, 90, 408);
    silverLabel = add(iconText({.size = 20, .bold = true, .align = Align::Centre}), 56, 172, 408);
    add(button("red48", text("guanbi")), 200, 226, 120, 56)->onTap(this, &BossBattleTotlePopup::onTapClose);
}

void BossBattleTotlePopup::commitData() {
    // The total damage is inserted into the text, but the share is added after it, so the
    // translated text must end where the percentage belongs.
    damageLabel->setText(text("bossBattle_Bossjieshuleiji", data()["total_hurt"]) +
                         data()["hurt_rate"].toText() + "%");
    silverLabel->setText(text("bossBattle_leiji") + "#!s#" + data()["get_silver"].toText());
}

// The rules -------------------------------------------------------------------------------------------------

void BossBattleRolePopup::initialize() {
    Atlases::loadForWindow(this, ATLAS);
    RecordPopup::initialize();
    setSize(590, 580);
    add(picture("boss/glimpse", ATLAS), 25, 20);
    centreOn(add(picture("boss/tittle", "modulesUI4")), {440, 162});
    // Adds a heading and, 32 below it, an indented paragraph: a heading at 214 has its text at
    // 246. The paragraph is returned for texts that are only known later, such as the hours.
    const auto addText = [this](const char* caption, double y, const std::string& words = {}) {
        add(label({.size = 22, .colour = Ink::ACCENT, .bold = true}, text(caption)), 46, y);
        return add(paragraph({.size = 20, .colour = Ink::PLAIN, .leading = 4}, words), 70, y + 32, 464);
    };
    hoursLabel = addText("activity_time", 214);
    addText("bossBattle_jiangli", 282, text("bossBattle_daliang"));
    addText("onlineAct_content", 350, text("bossBattle_desc"));
    btnSpecialCards = add(button("blue48", "特殊卡牌"), 250, 500, 136, 54);
    btnSpecialCards->onTap(this, [this] { dispatch("getSpecialCardRequest"); });
    btnDeck = add(button("red48", text("bossBattle_huodongkatao")), 402, 500, 136, 54);
    // BossBattleView answers "totle" by requesting the player's deck, just as it does for the deck
    // button in its own window.
    btnDeck->onTap(this, [this] { dispatch("totle"); });
}

void BossBattleRolePopup::commitData() {
    // Empty ranges are skipped, and the gap is only put between two ranges. "10:00", "" and
    // "20:00" become "10:00    20:00".
    std::string hoursText;
    for (const Value& range : data()["time_list"])
        if (!range.toText().empty())
            hoursText += (hoursText.empty() ? "" : "    ") + range.toText();
    hoursLabel->setText(hoursText);
    // The deck and the special cards are offered only for this one flag. For any other flag, both
    // buttons are hidden.
    setAllVisible(data()["open_flag"].toInt() == BossBattleCmd::CLOSED_WITH_DECK, btnDeck, btnSpecialCards);
}

// Special cards ---------------------------------------------------------------------------------------------

void BossBattleAddDamagePopup::initialize() {
    Atlases::loadForWindow(this, ATLAS);
    RecordPopup::initialize();
    setSize(690, 580);
    add(picture("boss/glimpse", ATLAS), 25, 20, 640, 237);
    centreOn(add(picture("boss/extra-damage", "modulesUI4")), {512, 190});
    add(paragraph({.size = 20, .colour = Ink::PLAIN, .align = Align::Centre, .leading = 4},
                  text("bossBattle_addCardshuoming")),
        60, 264, 570);
    add(makePlate(), 50, 326, 590, 218);
    // The arrows only hint that the list can be scrolled, so they let touches through.
    centreOn(add(picture("arrow-left", "sceneIcons")), {92, 432})->setTouchable(false);
    centreOn(add(picture("arrow-right", "sceneIcons")), {598, 432})->setTouchable(false);
    cardList = add(
        make<List>(cells<BossBattleAddDamageRenderer>(), Row{.gap = 50, .horizontal = EntryAlign::Centre}),
        135, 340, 420, 190);
    cardList->setScrollBarsVisible(false);
    cardList->on("change", this, [this] {
        // Take the card before the selection is cleared. Clearing it lets the player tap the same
        // card again. If that raises "change" once more, no card is selected then, and the check
        // below ignores it.
        const Value chosen = cardList->selectedItem();
        cardList->clearSelection();
        if (!chosen.isNone())
            CardTip::show(DataManager::getCardByID(chosen["id"].toInt()));
    });
}

void BossBattleAddDamagePopup::commitData() {
    cardList->setDataProvider(make<ListCollection>(data()));
}

void BossBattleAddDamageRenderer::initialize() {
    setSize(104, 186);
    card = add(make<BaseCardItemRenderer>());
    // Touches must reach the cell, not the card, so that the list can select the entry.
    card->setTouchable(false);
    factorLabel = add(label({.size = 24, .bold = true, .align = Align::Centre}), -10, 150, 124);
}

void BossBattleAddDamageRenderer::commitData() {
    // A cell without an entry has no id to look up, so it keeps its contents.
    if (data().isNone())
        return;
    card->setData(DataManager::getCardByID(data()["id"].toInt()));
    // The model has given each card the colour of its group, so cards with the same damage factor
    // have the same colour.
    factorLabel->setFormat(textFormat(24, static_cast<Colour>(data()["color"].toInt()), true, Align::Centre));
    factorLabel->setText(data()["damage"].toText() + text("bossBattle_cardDamage"));
}

}  // namespace game::bossBattle
