/*
 * Lays out the shop page once, and fills in the rules, the points and the articles each time
 * commitData() runs. The list shows the `articles` collection, so new rows only have to be put
 * there. An "exchange" from a cell goes straight to the model.
 */
#include "game/modules/flipIntegral/FlipIntegralView.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/modules/flipIntegral/FlipIntegralItemRender.h"

namespace game::flipIntegral {

void FlipIntegralView::initialize() {
    addPaintedBackdrop("flipIntegral/nook", "flipIntegral");
    addPeriod(42, 22);
    add(label(22, Ink::ACCENT, text("activity_content")), 42, 64);
    rulesLabel = add(paragraph({.size = 20, .colour = Ink::PLAIN, .leading = 5}), 150, 65, 770);

    // These two boxes are added before the caption and the points, which therefore lie on top of
    // them.
    for (const double y : {362.0, 404.0})
        add(panel(Panel::PANEL_EIGHTTEEN), 46, y, 200, 36);
    add(label(22, Ink::ACCENT, text("activity_suoxujifen")), 62, 366);
    pointsLabel =
        add(paragraph({.size = 22, .colour = Ink::ACCENT}, text("activity_dangqianjifen")), 62, 408, 190);

    const auto articleList =
        add(make<List>(cells<FlipIntegralItemRender>(), Row{.gap = 27}), 262, 196, 630, 262);
    articleList->setName("articles");
    articleList->setSelectable(false);
    articleList->setDataProvider(articles);
    articleList->on("exchange", this,
                    [this](Event& event) { model()->exchange(event.data.as<FlipIntegralVO>()); });
}

void FlipIntegralView::commitData() {
    rulesLabel->setText(text("activity_flipIntegral_desc"));
    // The caption is repeated because setText() replaces the whole text, including the one from
    // initialize().
    pointsLabel->setText(text("activity_dangqianjifen") + coloured(Ink::BAD, data()["user_point"].toText()));
    articles->replaceAll(data()["turnCardExchangeVO"].records<FlipIntegralVO>());
}

}  // namespace game::flipIntegral
