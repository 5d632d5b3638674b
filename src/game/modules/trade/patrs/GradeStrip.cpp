/*
 * Keeps one record per grade in a list, and moves the highlight by changing the grey flag of these
 * records. setGrade() stores the starting grade and highlights it at once; runToGrade() starts a
 * timer, whose ticks move the highlight on until onTick() raises "complete". Call setGrade()
 * before runToGrade(), because a run starts at the grade stored there.
 */
#include "game/modules/trade/patrs/GradeStrip.h"

#include "game/manager/DataManager.h"
#include "game/manager/FilterManager.h"
#include "game/records/trade/TradeExpData.h"
#include "game/records/trade/TradeStateData.h"

namespace game::trade {

bool isGrade(int grade) {
    return grade >= 1 && grade <= TradeStateData::MAX_QUALITY;
}

TradeListNode::TradeListNode() {
    add(panel(Panel::PANEL_THREE), 0, 0, 142, 176);
    landscape = add(make<Image>(), 4, 4);
    caravan = add(make<Image>(), 4, 4);
    add(picture("undertomb/label", "modulesUI5"), 11, 136);
}

void TradeListNode::show(int grade, bool isGrey) {
    landscape->setTexture(texture("trade/trade-bg-" + std::to_string(grade), "caravan"));
    caravan->setTexture(texture("trade/s_car_" + std::to_string(grade), "caravan"));
    setFilter(isGrey ? FilterManager::disabledFilter() : nullptr);
}

void TradeListRenderer::initialize() {
    setSize(142, 176);
    gradePicture = add(make<TradeListNode>());
    experienceLabel = add(make<CustomLabel>(), 11, 139, 120);
    selectionFrame = add(picture("arenaRank/selected", "modulesUI", {20, 20, 24, 24}), 0, 0, 142, 176);
}

void TradeListRenderer::commitData() {
    if (data().isNone())
        return;
    const bool isGrey = data()["refresh"].toBool();
    // index() counts from 0, grades from 1.
    gradePicture->show(index() + 1, isGrey);
    experienceLabel->setFormat(textFormat(20, isGrey ? 0xC8C8C8 : 0xFFDF80, true, Align::Centre));
    experienceLabel->setText(data()["exp"].toText() + "EXP");
}

void TradeListRenderer::draw() {
    BaseListItemRenderer::draw();
    selectionFrame->setVisible(isSelected());
}

void GradeStrip::initialize() {
    setSize(862, 176);
    for (int grade = 1; isGrade(grade); ++grade) {
        // A grade without a row shows 0 experience. All cells start grey.
        const auto row = DataManager::getTradeExpByID(grade);
        grades->append({{"exp", row ? row->exp : 0}, {"refresh", true}});
    }
    const auto list = add(make<List>(cells<TradeListRenderer>(), Row{.gap = 2}), 0, 0, width(), height());
    list->setScrolling(Scrolling::Off);
    list->setDataProvider(grades);
}

void GradeStrip::setGrade(int grade) {
    firstGrade = grade;
    highlightGrade(grade);
}

void GradeStrip::runToGrade(int grade) {
    targetGrade = grade;
    // A call during a run only replaces the target; the highlight goes on from where it is.
    if (playTimer->isRunning())
        return;
    nextGrade = firstGrade;
    hasReachedTop = false;
    playTimer->start();
}

void GradeStrip::onTick() {
    // From grade 2 to 4, the highlight passes 2, 3, 4, 5, 6, then 2 and 3, and stops as nextGrade
    // is 4. From 4 to 2, it passes 4, 5, 6 and stops.
    if (!isGrade(targetGrade) || !isGrade(firstGrade) || (hasReachedTop && targetGrade <= nextGrade)) {
        // Stopped before the event, so that a listener can start another run at once.
        playTimer->stop();
        return dispatch("complete");
    }
    highlightGrade(nextGrade);
    if (!isGrade(++nextGrade)) {
        nextGrade = firstGrade;
        hasReachedTop = true;
    }
}

void GradeStrip::highlightGrade(int grade) {
    currentGrade_ = grade;
    // The count starts at 1 for the first record, so a grade of 0 matches none and greys every
    // cell.
    int recordGrade = 0;
    for (Value record : grades->items())
        record.set("refresh", ++recordGrade != grade);
    grades->updateAll();
}

}  // namespace game::trade
