/*
 * Builds and updates the two loading displays. The setters pass a new value or text to the shared
 * bar and label and mark the data invalid, so that the next draw centres the texts again. The
 * full-screen display also writes the percentage; the strip-shaped one shows only the bar and the
 * tip.
 */
#include "game/controls/windows/LoadingBar.h"

#include "game/controls/CoverImage.h"
#include "game/controls/Create.h"
#include "game/manager/GameConfig.h"

namespace game {

void LoadingProgress::setRatio(double ratio) {
    progressBar->setValue(ratio);
    invalidate(Flag::Data);
}

void LoadingProgress::setTips(std::string_view tips) {
    tipsLabel->setText(tips);
    invalidate(Flag::Data);
}

LoadingBar::LoadingBar() : LoadingProgress(label(30, 0xFFFFFF)) {
}

void LoadingBar::initialize() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    // The landscape of the update screen, but darker.
    add(make<CoverImage>(GameConfig::getResourceUrl("loading-resource-bg.jpg"), width(), height()));
    add(make<Quad>(width(), height(), 0x000000, 0.3));
    const Point girlPosition{std::round((width() - 413) / 2), std::round((height() - 499) / 2)};
    add(pictureFile("loading-girl.png"), girlPosition.x, girlPosition.y, 413, 499);
    // The bar follows the top edge of the picture: in a height of 699 the picture starts at 100
    // and the bar at 405.
    const Point barPosition{(width() - 480) / 2, girlPosition.y + 305};
    add(progressBar, barPosition.x, barPosition.y, 480, 24);
    add(pictureFile("progress-bar.png"), barPosition.x - 20, barPosition.y - 5);
    ratioLabel = add(label(20, 0xFFFFFF), 0, barPosition.y + 52);
    add(tipsLabel, 0, barPosition.y + 190);
}

void LoadingBar::draw() {
    LoadingProgress::draw();
    // The cast drops the fraction, so a ratio of 0.999 still shows 99%.
    ratioLabel->setText(text("login_loadGame") + std::to_string(static_cast<int>(ratio() * 100)) + "%");
    // Validated now, because centring needs the width of the new text.
    ratioLabel->validate();
    ratioLabel->setX(progressBar->x() + (progressBar->width() - ratioLabel->width()) / 2 + 15);
}

void LoadingAlert::initialize() {
    setSize(600, 21);
    add(progressBar, 0, 0, 600, 21);
    add(tipsLabel, 0, 43);
}

}  // namespace game
