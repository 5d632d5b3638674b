/*
 * Builds the fixed parts of the page once and fills in what depends on the server in commitData().
 * The claim area and a message share the same place, and the status decides which of them is
 * visible. A tap on the button raises "getPayReward", setBtn() marks the reward as claimed, and
 * the next commitData() resets the button.
 */
#include "game/modules/awardCouple/AwardCoupleView.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/modules/awardCouple/AwardCoupleItemRenderer.h"
#include "game/net/cmd/AwardCoupleCmd.h"
#include "kit/List.h"

namespace game::awardCouple {

namespace {

constexpr double LEFT = 392, TABLE_WIDTH = 480;
constexpr int TABLE_ROWS = 4;

}  // namespace

void AwardCoupleView::initialize() {
    addPaintedBackdrop("wishing/wishing-girl", "awardCouple");
    centreOn(add(picture("duobei-big", "wordart")), {632, 26});
    add(label(20, Ink::PLAIN, text("awardCouple_title")), LEFT, 54);
    const auto caption = add(label(20, Ink::ACCENT, text("awardCouple_time")), LEFT, 114);
    // The caption must be laid out now, because its right edge decides where the period starts. If
    // it ends at x = 500, the period gets the remaining 372 up to the table's right edge at 872.
    caption->validate();
    const double periodX = caption->bounds().right();
    periodLabel = add(label(20, PERIOD_COLOUR), periodX, 114, LEFT + TABLE_WIDTH - periodX);
    createTable();
    add(label({.size = 18, .colour = 0xFFB83A, .align = Align::Centre}, text("awardCouple_tips2")), LEFT - 20,
        344, TABLE_WIDTH + 40);
    createClaimArea();
}

void AwardCoupleView::createTable() {
    add(panel(Panel::PANEL_EIGHTTEEN), LEFT, 148, TABLE_WIDTH, 188);
    const auto heading = add(make<AwardCoupleItemRenderer>(Ink::ACCENT), LEFT + 30, 154);
    // An odd rank keeps the heading free of the stripe.
    heading->setData({{"text", text("awardCouple_tips")}, {"rank", 1}});
    Value rows = Value::array();
    // Ranks count from 0 but the texts from 1: rank 0 shows "awardCouple_text1" with a stripe,
    // rank 3 shows "awardCouple_text4" without one.
    for (int rank = 0; rank < TABLE_ROWS; ++rank)
        rows.append({{"text", text("awardCouple_text" + std::to_string(rank + 1))}, {"rank", rank}});
    const auto table = add(make<List>(cells<AwardCoupleItemRenderer>(Ink::PLAIN), Column{.gap = 5}),
                           LEFT + 30, 190, 420, 140);
    table->setSelectable(false);
    table->setDataProvider(make<ListCollection>(rows));
}

void AwardCoupleView::createClaimArea() {
    rewardPanel = add(panel(Panel::PANEL_EIGHTTEEN), LEFT, 382, 344, 60);
    rewardLabel = add(iconText({.size = 22, .align = Align::Centre}), LEFT, 396, 344);
    btnClaim = add(button("red80", text("awardCouple_get")), LEFT + 352, 382, 130, 60)->onTap(this, [this] {
        dispatch("getPayReward");
    });
    btnClaim->setName("claimAward");
    messageLabel =
        add(label({.size = 22, .colour = Ink::ACCENT, .align = Align::Centre}), LEFT, 396, TABLE_WIDTH);
    // Nothing can be claimed until commitData() knows the status.
    setAllVisible(false, rewardPanel, rewardLabel, btnClaim);
}

void AwardCoupleView::commitData() {
    const int status = data()["status"].toInt();
    const bool canClaim = status == AwardCoupleCmd::DUE;
    periodLabel->setText(data()["stime"].toText() + "~" + data()["etime"].toText());
    setAllVisible(canClaim, rewardPanel, rewardLabel, btnClaim);
    // Undoes setBtn(), which may have disabled and relabelled the button since the last load.
    btnClaim->setEnabled(true);
    btnClaim->setLabel(text("awardCouple_get"));
    // Uses the table's column splitter to find the gap for the number. A text "A B" with times 3
    // becomes "A 3 B", followed by the award.
    const auto [textBeforeTimes, textAfterTimes] = columnsOf(text("awardCouple_info"));
    rewardLabel->setText(textBeforeTimes + " " + coloured(Ink::BAD, data()["times"].toText()) + " " +
                         textAfterTimes + "  #!g#" + data()["award"].toText());
    messageLabel->setVisible(!canClaim);
    // Every status except TAKEN selects the second text. That includes DUE, for which the label is
    // hidden anyway.
    messageLabel->setText(text(status == AwardCoupleCmd::TAKEN ? "awardCouple_tips3" : "awardCouple_tips4"));
}

void AwardCoupleView::setBtn() {
    // The button does not exist before createClaimArea() has run, so a call before that has
    // nothing to change.
    if (!btnClaim)
        return;
    btnClaim->setLabel(text("awardCouple_done"));
    btnClaim->setEnabled(false);
}

}  // namespace game::awardCouple
