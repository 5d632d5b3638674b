/*
 * Two loading displays that work the same way: the setters store a ratio or a tip and mark the
 * data as changed, and draw() carries the stored values into the children. Values may thus be set
 * before initialize() has created those children. LoadingBar fills the whole game area and also
 * shows a percentage, while LoadingAlert is only a strip with a tip.
 */
#include "game/controls/LoadingBar.h"

#include "game/controls/CoverImage.h"
#include "game/controls/Create.h"
#include "game/manager/GameConfig.h"

namespace game {

namespace {

/// NaN counts as nothing loaded.
double withinOne(double ratio) {
    // Comparisons with NaN are false, so it takes the same branch as negative values. 1.7 becomes
    // 1.
    return ratio > 0 ? std::min(ratio, 1.0) : 0;
}

}  // namespace

void LoadingBar::setRatio(double value) {
    update(this, ratio, withinOne(value), Flag::Data);
}

void LoadingBar::setTips(std::string_view value) {
    update(this, tips, std::string(value), Flag::Data);
}

void LoadingBar::initialize() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    // The view in which the packs were brought up to date, at a later hour.
    add(make<CoverImage>(GameConfig::getResourceUrl("loading-resource-bg.jpg"), width(), height()));
    add(make<Quad>(width(), height(), 0x000000, 0.75));
    // Rounding keeps the picture on whole pixels: in a width of 1000, 293.5 becomes 294.
    const Point girl{std::round((width() - 413) / 2), std::round((height() - 499) / 2)};
    add(pictureFile("loading-girl.png"), girl.x, girl.y, 413, 499);
    // Measured from the top of the girl's picture, so the bar and both labels move with it.
    const Point bar{(width() - 480) / 2, girl.y + 305};
    progressBar = add(make<ProgressBar>(), bar.x, bar.y, 480, 24);
    add(pictureFile("progress-bar.png"), bar.x - 20, bar.y - 5);
    ratioLabel = add(label(20, 0xFFFFFF), 0, bar.y + 52);
    tipsLabel = add(label(30, 0xFFFFFF), 0, bar.y + 190);
}

void LoadingBar::draw() {
    progressBar->setValue(ratio);
    // The cast cuts off decimals, so 0.999 shows 99% and 100% appears only when the ratio is 1.
    ratioLabel->setText(text("login_loadGame") + std::to_string(static_cast<int>(ratio * 100)) + "%");
    // The label must be laid out now, because the next line needs the width of the new text.
    ratioLabel->validate();
    ratioLabel->setX(progressBar->x() + (progressBar->width() - ratioLabel->width()) / 2 + 15);
    tipsLabel->setText(tips);
    // The tip's width changes with its text, so it is centred again after each change.
    centre(tipsLabel.get());
}

void LoadingAlert::setRatio(double value) {
    update(this, loaded, withinOne(value), Flag::Data);
}

void LoadingAlert::setTips(std::string_view value) {
    update(this, tips, std::string(value), Flag::Data);
}

void LoadingAlert::initialize() {
    setSize(600, 21);
    progressBar = add(make<ProgressBar>(), 0, 0, 600, 21);
    tipsLabel = add(make<Label>(), 0, 43);
}

void LoadingAlert::draw() {
    progressBar->setValue(loaded);
    tipsLabel->setText(tips);
    centre(tipsLabel.get());
}

}  // namespace game
