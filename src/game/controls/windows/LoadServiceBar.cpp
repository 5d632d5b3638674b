/*
 * Shows one shared waiting bar that blocks touches while it is still transparent. show() starts
 * one delay that makes it visible and another that closes it. Every removal from the stage stops
 * both delays, the dots and the spinner, whether it comes from hide() or from elsewhere.
 */
#include "game/controls/windows/LoadServiceBar.h"

#include "game/controls/Create.h"
#include "game/controls/SharedInstance.h"
#include "game/controls/windows/CustomPopUpManager.h"

namespace game {

namespace {

constexpr double HIDDEN_SECONDS = 0.3;
constexpr double TIMEOUT_SECONDS = 20;
constexpr double DOT_INTERVAL_MILLISECONDS = 500;
constexpr int MAX_DOTS = 5;

}  // namespace

LoadServiceBar& LoadServiceBar::instance() {
    return sharedInstance<LoadServiceBar>();
}

LoadServiceBar::LoadServiceBar()
    : dotTimer(make<Timer>(DOT_INTERVAL_MILLISECONDS, this, &LoadServiceBar::addDot)) {
    on("removedFromStage", this, &LoadServiceBar::stopAnimations);
}

void LoadServiceBar::initialize() {
    setSize(500, 120);
    spinner = add(frameClip("loading", "loadService", 12), 50, 0);
    spinner->setY((height() - spinner->height()) / 2);
    tipLabel = add(label("font32"), 210, 0);
}

void LoadServiceBar::show(std::string_view tip) {
    // A repeated call does not restart the delays. If show() is called at 0 and again at 15
    // seconds, the bar still closes at 20.
    if (!CustomPopUpManager::isPopUp(this)) {
        PopUps::show(this, {.overlay = CustomPopUpManager::blankOverlayFactory(), .isDebounced = false});
        // If the bar did not reach the stage, no delay may start, because no removal would follow
        // to cancel it.
        if (!isOnStage())
            return;
        setAlpha(0);
        appearCall = after(HIDDEN_SECONDS, this, &LoadServiceBar::appear);
        timeoutCall = after(TIMEOUT_SECONDS, this, &LoadServiceBar::hide);
    }
    tips = tip.empty() ? text("lianjiezhong") : std::string(tip);
    dotCount = 0;
    invalidate(Flag::Data);
}

void LoadServiceBar::appear() {
    setAlpha(1);
    Clock::main().add(spinner->motion());
    dotTimer->start();
}

void LoadServiceBar::hide() {
    if (CustomPopUpManager::isPopUp(this))
        removeFromParent();
}

// This must also happen when a lost connection has closed all pop-ups, so hide() is not the right place for
// it.
void LoadServiceBar::stopAnimations() {
    for (const auto& call : {appearCall, timeoutCall})
        if (call)
            call->cancel();
    dotTimer->stop();
    Clock::main().remove(spinner->motion());
}

void LoadServiceBar::addDot() {
    // The dots go from 0 to 5 and then start again, so one round takes six steps, or 3 seconds.
    dotCount = dotCount < MAX_DOTS ? dotCount + 1 : 0;
    invalidate(Flag::Data);
}

void LoadServiceBar::draw() {
    BaseAlert::draw();
    // The label keeps its left edge, so the text does not move while dots are added.
    tipLabel->setText(tips + std::string(static_cast<std::size_t>(dotCount), '.'));
    tipLabel->validate();
    tipLabel->setY(std::floor((height() - tipLabel->height()) / 2));
}

}  // namespace game
