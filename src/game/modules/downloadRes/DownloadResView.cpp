/*
 * Builds the screen once in initialize(); afterwards only the three lines of text and the bar
 * change. The setters hand a new value to update() with Flag::Data, and draw() copies the stored
 * values into the controls. The timer chooses a new tip every 7 seconds, and that tip takes the
 * same path.
 */
#include "game/modules/downloadRes/DownloadResView.h"

#include "game/controls/CoverImage.h"
#include "game/controls/Create.h"
#include "game/manager/DataManager.h"
#include "game/manager/GameConfig.h"

namespace game::downloadRes {

namespace {

constexpr double TIP_INTERVAL_MILLISECONDS = 7000;
constexpr double BAR_WIDTH = 690, BAR_HEIGHT = 30;

}  // namespace

DownloadResView::DownloadResView() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
}

void DownloadResView::initialize() {
    // The bar and all three lines are placed relative to this height. The dark strip starts 165
    // above the lower edge, which is 9 above the state line.
    const double barY = height() - 120;
    add(make<Quad>(width(), height(), 0x000000));
    add(make<CoverImage>(GameConfig::getResourceUrl("loading-resource-bg.jpg"), width(), height()));
    add(make<Quad>(width(), 165, 0x000000, 0.45), 0, height() - 165);
    bar = add(make<ProgressBar>(), (width() - BAR_WIDTH) / 2, barY, BAR_WIDTH, BAR_HEIGHT);
    stateLine = add(label("font24"), 0, barY - 36);
    countLine = add(label("font24"), 0, barY + 34);
    tipLine = add(label(30, 0xFFFFFF), 0, barY + 64);

    tipTimer = make<Timer>(TIP_INTERVAL_MILLISECONDS, this, &DownloadResView::showRandomTip);
    tipTimer->start();
    showRandomTip();
}

void DownloadResView::showRandomTip() {
    setTips(DataManager::randomTip());
}

void DownloadResView::showLine(CustomLabel& line, const std::string& words) {
    line.setText(words);
    centreHorizontally(&line);
}

void DownloadResView::setStateLabel(const std::string& words) {
    update(this, stateText, words, Flag::Data);
}

void DownloadResView::setProgress(double value) {
    update(this, progress, value, Flag::Data);
}

void DownloadResView::setAssetsNumData(const std::string& words) {
    update(this, countText, words, Flag::Data);
}

void DownloadResView::setTips(const std::string& words) {
    update(this, tipText, words, Flag::Data);
}

void DownloadResView::stopTips() {
    // The timer exists only after initialize(), so an earlier call does nothing.
    if (tipTimer)
        tipTimer->stop();
}

void DownloadResView::draw() {
    showLine(*stateLine, stateText);
    showLine(*countLine, countText);
    showLine(*tipLine, tipText);
    bar->setValue(progress);
}

}  // namespace game::downloadRes
