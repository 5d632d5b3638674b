#include "game/controls/windows/LoadServiceBar.h"

#include "game/controls/Create.h"
#include "game/controls/Single.h"
#include "game/controls/windows/CustomPopUpManager.h"

namespace game {

namespace {

constexpr double UNSEEN = 0.3;
constexpr double TIME_OUT = 20;
constexpr double DOT_INTERVAL = 500;
constexpr int MOST_DOTS = 5;

}  // namespace

LoadServiceBar& LoadServiceBar::instance() {
    return single<LoadServiceBar>();
}

LoadServiceBar::LoadServiceBar() : dotTimer(make<Timer>(DOT_INTERVAL, this, &LoadServiceBar::addDot)) {
    on("removedFromStage", this, &LoadServiceBar::rest);
}

void LoadServiceBar::initialize() {
    setSize(500, 120);
    spinner = add(frameClip("loading", "loadService", 12), 50, 0);
    spinner->setY((height() - spinner->height()) / 2);
    tipLabel = add(label("font32"), 210, 0);
}

void LoadServiceBar::show(std::string_view tip) {
    if (!CustomPopUpManager::isPopUp(this)) {
        PopUps::show(this, {.overlay = CustomPopUpManager::blankOverlayFactory(), .debounced = false});
        if (!isOnStage())
            return;
        setAlpha(0);
        unseen = after(UNSEEN, this, &LoadServiceBar::appear);
        timeOut = after(TIME_OUT, this, &LoadServiceBar::hide);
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
void LoadServiceBar::rest() {
    for (const auto& call : {unseen, timeOut})
        if (call)
            call->cancel();
    dotTimer->stop();
    Clock::main().remove(spinner->motion());
}

void LoadServiceBar::addDot() {
    dotCount = dotCount < MOST_DOTS ? dotCount + 1 : 0;
    invalidate(Flag::Data);
}

void LoadServiceBar::draw() {
    BaseAlert::draw();
    tipLabel->setText(tips + std::string(static_cast<std::size_t>(dotCount), '.'));
    tipLabel->validate();
    tipLabel->setY(std::floor((height() - tipLabel->height()) / 2));
}

}  // namespace game
