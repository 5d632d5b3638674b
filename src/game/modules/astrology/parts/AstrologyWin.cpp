/*
 * Shows the divination and runs a series of one or ten. startSeries() sets the model's divineFlag,
 * blocks touches and bubbles the first request. Each result comes back through showDivination(),
 * which shows the reward and, after a pause, either requests the next divination or calls
 * removeFc() to unblock the window. The rewards stay in uncollectedRewards, which feeds the list,
 * until the player collects them or a reply replaces them.
 */
#include "game/modules/astrology/parts/AstrologyWin.h"

#include <algorithm>

#include "engine/display/Motion.h"
#include "game/controls/Currency.h"
#include "game/controls/Doors.h"
#include "game/controls/IconText.h"
#include "game/controls/Lights.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/DataManager.h"
#include "game/manager/LayerManager.h"
#include "game/modules/astrology/AstrologyModel.h"
#include "game/modules/astrology/items/AstrologyCells.h"
#include "game/records/common/UserData.h"

namespace game::astrology {

namespace {

/// The pause between two divinations of a series, and the pause after the last one.
constexpr double PAUSE_SECONDS = 0.6, LAST_PAUSE_SECONDS = 1;

/// Arranges the rewards in rows, on pages. Unlike TiledRows, it never centres a first row that is not full.
/// So a reward keeps its position when the next one is added.
class PagesFromLeft : public Layout {
public:
    void arrange(const std::vector<Point>& sizes, Point view) override {
        entryCount = static_cast<int>(sizes.size());
        std::vector<Point> fullRow = sizes;
        // Empty entries fill up the first row. With 3 rewards, the tiles arrange 7 entries and so
        // see a full row. With 7 or more, nothing is added.
        fullRow.resize(std::max(sizes.size(), COLUMNS));
        tiles->arrange(fullRow, view);
    }
    Rect boundsOf(int index) const override { return tiles->boundsOf(index); }
    Point totalSize() const override { return tiles->totalSize(); }
    Range entriesIn(const Rect& window) const override {
        const Range range = tiles->entriesIn(window);
        // Cuts off the added entries, for which no reward exists. With 3 rewards, a range from 0
        // to 7 becomes 0 to 3.
        return {std::min(range.first, entryCount), std::min(range.end, entryCount)};
    }
    Pages pages() const override { return tiles->pages(); }

private:
    static constexpr std::size_t COLUMNS = 7;

    const Ref<Layout> tiles = TiledRows{.gap = 20, .pages = Pages::Across};
    int entryCount = 0;
};

}  // namespace

AstrologyWin::AstrologyWin(AstrologyModel* model) : model(model) {
}

AstrologyWin::~AstrologyWin() = default;

void AstrologyWin::initialize() {
    setName("astrologyWin");
    setSize(934, 544);
    // The clock must exist before addStars(), which passes it to each star. The order of the calls
    // below is also the order of the layers, from back to front.
    sceneryClock = make<SceneryClock>(this, 15);
    addBackground();
    addMoneyBar();
    lstAstrology =
        add(make<List>(cells<AstrologyAwardItemRenderer>(), make<PagesFromLeft>()), 43, 70, 848, 316);
    lstAstrology->setName("lstAstrology");
    // While the list is empty, only the sky behind it is visible.
    lstAstrology->setEmptyNote(nullptr);
    lstAstrology->setSelectable(false);
    lstAstrology->setDataProvider(uncollectedRewards);
    addStars();
    addHighestStarButton();
}

void AstrologyWin::addBackground() {
    const auto sky = add(make<Container>());
    // The clip has the size of the background picture, so the parts of the wheel that reach beyond
    // it are not drawn.
    sky->setClip(sky->add(picture("divination/divination-bg", "divination"))->bounds());
    wheel = sky->add(picture("divination/wheel", "divination"), 467, 372);
    // With the pivot in its middle, the wheel turns in place around the point (467, 372).
    wheel->setPivot(wheel->width() / 2, wheel->height() / 2);
    sky->add(picture("divination/land", "divination"));
    sky->setTouchable(false);
}

void AstrologyWin::addMoneyBar() {
    add(make<Quad>(width(), 56, 0, 0.4));
    add(currencyIcon("S"), 20, 11);
    silverLabel = add(make<StyleLabel>(), 60, 13);
    silverLabel->setName("divinationSilver");
    silverLabel->setFormat(textFormat(20, 0xFFFFFF));
    // The first showSilver() then compares equal amounts, so opening the tab does not look like a
    // gain.
    silverLabel->setOldData(amountOwned("S"));
    showSilver();
    DataManager::userData->on("silver", this, &AstrologyWin::showSilver);
    for (std::size_t kind = 0; kind < CHIP_KINDS.size(); ++kind)
        chipCounters.push_back(add(make<ChipCounter>(CHIP_KINDS[kind], 1), 210 + 130.0 * double(kind), 10));
    btnClean = add(button("blue40", text("astrology_yijian")), 780, 6, 136, 46)
                   ->onTap(this, &AstrologyWin::onCollect);
    btnClean->setName("btnClean");
}

void AstrologyWin::addStars() {
    add(panel(Panel::PANEL_THREE), 6, 400, 922, 136);
    for (const StarLevel& level : STAR_LEVELS) {
        // The number of stars added so far serves as the index, so position and name must be
        // computed before the star is appended. The stars stand at 18, 156, 294 and so on, with
        // the names "star0", "star1", "star2".
        const double x = 18 + 138.0 * double(arrAstrologyItemRenderer.size());
        const std::string name = "star" + std::to_string(arrAstrologyItemRenderer.size());
        arrAstrologyItemRenderer.push_back(add(make<AstrologyItemRenderer>(level, *sceneryClock), x, 410));
        arrAstrologyItemRenderer.back()->setName(name);
        // Compares addresses, which works because the loop runs over references. An arrow leads to
        // the next star, so the last star has none.
        if (&level != &STAR_LEVELS.back())
            add(picture("divination/arrows", "divination"), x + 105, 440);
    }
    const auto addDivineButton = [this](const std::string& pictureName, int count, double x) {
        return add(pictureButton(pictureName + "-down", pictureName + "-normal", "", "divination"), x, 414)
            ->onTap(this, [=, this] { startSeries(count); });
    };
    btnAstrology = addDivineButton("divination", 1, 696);
    btnAstrology->setName("btnAstrology");
    addDivineButton("divination2", 10, 808)->setName("btnTenDraws");
}

void AstrologyWin::addHighestStarButton() {
    btnHighestStar = add(button("red40", text("astrology_zaohuan")), 572, 374, 100, 42)
                         ->onTap(this, &AstrologyWin::confirmTopStar);
    btnHighestStar->setName("btnTop");
    btnHighestStar->setVisible(areHiddenFeaturesShown());
    // Disabled until showStars() knows the current star, because confirmTopStar() needs it to find
    // the price.
    btnHighestStar->setEnabled(false);
    topStarPopup->on("upTop", this, [this] { bubble("upTopRequest"); });
}

void AstrologyWin::setData(const Value& reply) {
    // Parts that are absent from the reply keep what they show. After the purchase of the highest
    // star, for example, the model sends only "cur_star".
    if (reply.has("pieceInfoVO")) {
        for (std::size_t kind = 0; kind < chipCounters.size(); ++kind)
            chipCounters[kind]->setCount(reply["pieceInfoVO"][CHIP_KINDS[kind].type].toInt());
        // The last kind of chip is shown only if the player has some of it.
        chipCounters.back()->setVisible(reply["pieceInfoVO"][CHIP_KINDS.back().type].toInt() != 0);
    }
    showStars(reply);
    if (reply["listVO"].isArray())
        uncollectedRewards->replaceAll(reply["listVO"]);
}

void AstrologyWin::showDivination(const Value& reply) {
    // This comes before addReward(), because the reply may replace the whole list, and because the
    // spark starts from the star that is stored here.
    setData(reply);
    if (reply["resultVO"].isObject())
        addReward(reply["resultVO"]);
    // The model has already counted this result. In a series of ten, the first result finds 9 and
    // leads to the next request, and the tenth finds 0 and ends the series.
    if (model->divineFlag != 0)
        after(PAUSE_SECONDS, this, &AstrologyWin::requestNextDivination);
    else
        after(LAST_PAUSE_SECONDS, this, &AstrologyWin::removeFc);
}

// Shows the player's silver. The text blinks green if he has more silver than before, and otherwise red.
void AstrologyWin::showSilver() {
    silverLabel->fadeLabel(amountOwned("S"), amountOwned("S") > silverLabel->oldData().toInt());
}

void AstrologyWin::showStars(const Value& reply) {
    if (reply.has("baseVO"))
        starRecords = reply["baseVO"];
    currentStar = reply["cur_star"].toInt();
    int level = 0;
    for (const auto& star : arrAstrologyItemRenderer) {
        star->setPrice(starRecords[level]["need"].toInt());
        // The records are counted from 0, but "cur_star" from 1. So the price is read before level
        // is raised, and the comparison is made after it. A current star of 1 lights up the first
        // star.
        star->setCurrent(++level == currentStar);
    }
    // After the loop, level is the number of stars. With five stars, the button works from star 1
    // to star 4.
    btnHighestStar->setEnabled(currentStar > 0 && currentStar < level);
}

// Silver is shown among the rewards only for a moment, because the player has already received it. It is
// removed before the next reward is added, and at the end of a series. So the next reward takes its position,
// and no page stays empty.
void AstrologyWin::removeShownSilver() {
    if (!uncollectedRewards->isEmpty() && isSilver(uncollectedRewards->items().back()))
        uncollectedRewards->removeAt(uncollectedRewards->size() - 1);
}

void AstrologyWin::addReward(const Value& reward) {
    removeShownSilver();
    uncollectedRewards->append(reward);
    // The page count includes the new reward only after this layout. The second one, after
    // scrolling, brings the new cell into place, where animateSpark() looks for it.
    lstAstrology->validate();
    lstAstrology->scrollToPage(lstAstrology->pageCount() - 1);
    lstAstrology->validate();
    // The target angle is kept in its own field, so a turn that is still running does not falsify
    // the next one.
    rotateTo(wheel.get(), wheelAngle += 3, 0.25, ease::outBack);
    animateSpark();
}

void AstrologyWin::animateSpark() {
    const ListCell* cell = lstAstrology->cellAt(uncollectedRewards->size() - 1);
    // The spark is only decoration. It is left out if the list has no cell for the reward or the
    // star is outside the row.
    if (!cell || currentStar < 1 || currentStar > std::ssize(arrAstrologyItemRenderer))
        return;
    const Point from = arrAstrologyItemRenderer[static_cast<std::size_t>(currentStar - 1)]->bounds().centre();
    // The cell lies inside the scrolled list, so its bounds are converted to this window. The star
    // is a direct child and needs no conversion.
    const Point to = cell->boundsIn(*this).centre();
    const auto spark = add(light("spark", {90, 90}, 0xC0E0FF, 1), from.x, from.y);
    moveTo(spark.get(), to.x, to.y, 0.25)->onComplete(spark.get(), [gone = spark.get()] { gone->dispose(); });
}

// If the prices are not known, requests them instead.
void AstrologyWin::startSeries(int count) {
    if (starRecords.isNone())
        return model->request("OPEN_DIVINE_LIST");
    // Must be set before requestNextDivination(), which does nothing while the number is 0.
    model->divineFlag = count;
    CustomPopUpManager::addPopUp(inputBlock.get(), LayerManager::window(), true, true,
                                 CustomPopUpManager::blankOverlayFactory);
    requestNextDivination();
}

// The series may have ended since the last divination, because the connection was lost.
void AstrologyWin::requestNextDivination() {
    if (model->divineFlag != 0)
        bubble("divineDealRequest");
}

void AstrologyWin::removeFc() {
    removeShownSilver();
    // The pop-up may be gone already, or may never have been opened, since the model also ends the
    // series whenever the connection is lost.
    if (CustomPopUpManager::isPopUp(inputBlock.get()))
        CustomPopUpManager::removePopUp(inputBlock.get());
}

void AstrologyWin::onCollect() {
    // This is also true for an empty list. Silver does not count, because there is nothing left to
    // collect.
    if (std::ranges::all_of(uncollectedRewards->items(), isSilver)) {
        CustomAlert::show(text("astrology_dangqianmeiy"));
        return;
    }
    // Shows the new totals at once, without waiting for the reply. With 5 chips of a kind and 2
    // more among the rewards, the counter blinks to 7. This has to happen before the list is
    // emptied. When the reply arrives, the model loads the real state again.
    for (std::size_t kind = 0; kind < chipCounters.size(); ++kind) {
        const auto collectedCount = std::ranges::count_if(
            uncollectedRewards->items(),
            [&](const Value& reward) { return reward["type"].text() == CHIP_KINDS[kind].type; });
        chipCounters[kind]->setCountBlinking(Value(collectedCount + model->chipCounts[kind]).toInt());
    }
    uncollectedRewards->removeAll();
    bubble("getDivineAwardRequest");
}

void AstrologyWin::confirmTopStar() {
    CustomPopUpManager::show(topStarPopup.get());
    topStarPopup->show(text("astrology_chongding"),
                       text("tarde_huafei") + starRecords[currentStar - 1]["gold"].toText(),
                       text("tarde_quedinggoumai"), text("tarde_goumai"), "upTop", true);
}

}  // namespace game::astrology
