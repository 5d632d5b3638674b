#include "game/modules/bossBattle/parts/BossBattlePopups.h"

#include "engine/core/Event.h"
#include "game/controls/Centre.h"
#include "game/controls/Ink.h"
#include "game/controls/cards/CardTip.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"

namespace game::bossBattle {

namespace {

Ref<NineSlice> plate() {
    return picture("boss/plate", ATLAS, {20, 20, 24, 24});
}

}  // namespace

// After an attack -------------------------------------------------------------------------------------------

BossBattleHurtPopup::BossBattleHurtPopup() {
    setIsHasCloseButton(false);
    setVisible(false);
    stay->on("change", this, &BossBattleHurtPopup::onSecond);
    stay->on("complete", this, &BossBattleHurtPopup::onTapClose);
    on("removedFromStage", stay.get(), &Countdown::stop);
}

void BossBattleHurtPopup::onDispose() {
    stay->dispose();
    RecordPopup::onDispose();
}

void BossBattleHurtPopup::initialize() {
    Atlases::keepFor(this, ATLAS);
    RecordPopup::initialize();
    setSize(520, 280);
    add(plate(), 36, 34, 448, 106);
    damage = add(iconText({.size = 24, .bold = true, .align = Align::Centre}), 46, 52, 428);
    status = add(label({.size = 20, .colour = Ink::GOOD, .bold = true, .align = Align::Centre}), 46, 98, 428);
    add(button("red48", text("guanbi")), 200, 152, 120, 56)->onTap(this, &BossBattleHurtPopup::onTapClose);
    count = add(label({.size = 18, .colour = Ink::PLAIN, .align = Align::Centre}), 36, 220, 448);
}

void BossBattleHurtPopup::commitData() {
    setVisible(true);
    damage->setText(text("bossBattle_hurt", coloured("#FFC860", data()["last_hurt"].toText())));
    const Value gained = data()["last_add_st"];
    const auto tell = [&](const char* what, const Value& percent) {
        status->setText(text("bossBattle_huodezhuangtai") + "：" + text(what) + "+" + percent.toText() + "%");
    };
    if (gained[2].toInt() != 0)
        tell("bossBattle_shanghai", gained[2]);
    else if (gained[1].toInt() != 0)
        tell("smelt_crit", gained[1]);
    else
        status->setText("");
    // The pop-up counts from 5 to 0, and closes one second after the 0.
    stay->start(6);
}

void BossBattleHurtPopup::onSecond() {
    if (count)
        count->setText(std::to_string(std::max(0, stay->secondsLeft() - 1)) + text("bossBattle_5sguanbi"));
}

// After the battle ------------------------------------------------------------------------------------------

void BossBattleTotlePopup::initialize() {
    Atlases::keepFor(this, ATLAS);
    RecordPopup::initialize();
    setSize(520, 320);
    add(label({.size = 26, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre},
              text("bossBattle_Bossjieshu")),
        36, 34, 448);
    add(plate(), 36, 76, 448, 138);
    damage = add(paragraph({.size = 20, .align = Align::Centre}), 56, 90, 408);
    silver = add(iconText({.size = 20, .bold = true, .align = Align::Centre}), 56, 172, 408);
    add(button("red48", text("guanbi")), 200, 226, 120, 56)->onTap(this, &BossBattleTotlePopup::onTapClose);
}

void BossBattleTotlePopup::commitData() {
    damage->setText(text("bossBattle_Bossjieshuleiji", data()["total_hurt"]) + data()["hurt_rate"].toText() +
                    "%");
    silver->setText(text("bossBattle_leiji") + "#!s#" + data()["get_silver"].toText());
}

// The rules -------------------------------------------------------------------------------------------------

void BossBattleRolePopup::initialize() {
    Atlases::keepFor(this, ATLAS);
    RecordPopup::initialize();
    setSize(590, 580);
    add(picture("boss/glimpse", ATLAS), 25, 20);
    centreOn(add(picture("boss/tittle", "modulesUI4")), {440, 162});
    const auto addText = [this](const char* caption, double y, const std::string& words = {}) {
        add(label({.size = 22, .colour = Ink::ACCENT, .bold = true}, text(caption)), 46, y);
        return add(paragraph({.size = 20, .colour = Ink::PLAIN, .leading = 4}, words), 70, y + 32, 464);
    };
    hours = addText("activity_time", 214);
    addText("bossBattle_jiangli", 282, text("bossBattle_daliang"));
    addText("onlineAct_content", 350, text("bossBattle_desc"));
    cards = add(button("blue48", "特殊卡牌"), 250, 500, 136, 54);
    cards->onTap(this, [this] { dispatch("getSpecialCardRequest"); });
    deck = add(button("red48", text("bossBattle_huodongkatao")), 402, 500, 136, 54);
    deck->onTap(this, [this] { dispatch("totle"); });
}

void BossBattleRolePopup::commitData() {
    constexpr int WITH_DECK = 2;
    std::string line;
    for (const Value& range : data()["time_list"])
        if (!range.toText().empty())
            line += (line.empty() ? "" : "    ") + range.toText();
    hours->setText(line);
    setAllVisible(data()["open_flag"].toInt() == WITH_DECK, deck, cards);
}

// Special cards ---------------------------------------------------------------------------------------------

void BossBattleAddDamagePopup::initialize() {
    Atlases::keepFor(this, ATLAS);
    RecordPopup::initialize();
    setSize(690, 580);
    add(picture("boss/glimpse", ATLAS), 25, 20, 640, 237);
    centreOn(add(picture("boss/extra-damage", "modulesUI4")), {512, 190});
    add(paragraph({.size = 20, .colour = Ink::PLAIN, .align = Align::Centre, .leading = 4},
                  text("bossBattle_addCardshuoming")),
        60, 264, 570);
    add(plate(), 50, 326, 590, 218);
    centreOn(add(picture("arrow-left", "sceneIcons")), {92, 432})->setTouchable(false);
    centreOn(add(picture("arrow-right", "sceneIcons")), {598, 432})->setTouchable(false);
    list = add(make<List>(cells<BossBattleAddDamageRenderer>(), Row{.gap = 50, .along = Side::Centre}), 135,
               340, 420, 190);
    list->setScrollBarsVisible(false);
    list->on("change", this, [this] {
        const Value chosen = list->selectedItem();
        list->clearSelection();
        if (!chosen.isNone())
            CardTip::show(DataManager::getCardByID(chosen["id"].toInt()));
    });
}

void BossBattleAddDamagePopup::commitData() {
    list->setDataProvider(make<ListCollection>(data()));
}

void BossBattleAddDamageRenderer::initialize() {
    setSize(104, 186);
    card = add(make<BaseCardItemRenderer>());
    card->setTouchable(false);
    factor = add(label({.size = 24, .bold = true, .align = Align::Centre}), -10, 150, 124);
}

void BossBattleAddDamageRenderer::commitData() {
    if (data().isNone())
        return;
    card->setData(DataManager::getCardByID(data()["id"].toInt()));
    factor->setFormat(textFormat(24, static_cast<Colour>(data()["color"].toInt()), true, Align::Centre));
    factor->setText(data()["damage"].toText() + text("bossBattle_cardDamage"));
}

}  // namespace game::bossBattle
