/*
 * Gathers the cards that the missions of each chapter give, and shows them in a list with one row
 * for each chapter that has some. chaptersWithCards() walks through the chapters, and cardsOf()
 * turns the missions of one into an array of entries. That array is the data of a row, which hands
 * it on to its own horizontal list, with one entry for each cell. The list is filled in
 * initialize(), so the window does not follow later changes of the game data.
 */
#include "game/modules/map/parts/RewardCanvas.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/manager/DataManager.h"
#include "game/modules/map/MapModel.h"
#include "game/modules/map/items/MapAwardItemRenderer.h"
#include "game/records/common/NpcAwardData.h"
#include "game/records/common/NpcInfoData.h"
#include "game/records/map/NpcAwardItemData.h"

namespace game::map {

namespace {

constexpr int MAX_CHAPTERS = 28;
constexpr double ROW_WIDTH = 482;

/// A card, and below it the chapter and the mission that give it, such as "2-3".
class RewardItemRender : public MapAwardItemRenderer {
    void initialize() override {
        MapAwardItemRenderer::initialize();
        missionLabel = add(label({.size = 20, .bold = true, .align = Align::Centre}), 0, 166, width());
    }
    // Unwraps the entry, so that the base class gets the plain award. Without an entry it gets
    // null.
    Ref<BaseAwardData> dataVO() const override {
        const auto entry = data<NpcAwardItemData>();
        return entry ? entry->baseAward : nullptr;
    }
    void commitData() override {
        MapAwardItemRenderer::commitData();
        // Chapters count from FIRST_CHAPTER: the map id FIRST_CHAPTER + 1 and node 3 give "2-3".
        // Without an entry, the label keeps its text.
        if (const auto entry = data<NpcAwardItemData>())
            missionLabel->setText(std::to_string(entry->chapter - MapModel::FIRST_CHAPTER + 1) + "-" +
                                  std::to_string(entry->node));
    }

    Ref<CustomLabel> missionLabel;
};

/// The cards of one chapter. The data is an array of NpcAwardItemData.
class MapAwardCanvasItemRender : public BaseListItemRenderer {
    void initialize() override {
        setSize(ROW_WIDTH, 246);
        add(panel(Panel::PANEL_TWO), 0, 26, ROW_WIDTH, 220);
        add(picture("flag", "sceneIcons"), 0, 0);
        title = add(label("font24_bold"), 30, 8);
        cards = add(make<List>(cells<RewardItemRender>(), Row{.gap = 30}), 14, 42, ROW_WIDTH - 28, 198);
    }
    void commitData() override {
        // The entries of a row share one chapter, so the first stands for all. It exists, because
        // chaptersWithCards() leaves out empty arrays. An unknown chapter gets an empty title.
        const auto chapter = DataManager::getWorldMapByID(data()[0]["chapter"].toInt());
        title->setText(chapter ? chapter->name : "");
        cards->setDataProvider(make<ListCollection>(data()));
    }

    Ref<CustomLabel> title;
    Ref<List> cards;
};

// Numbers each mission by its place in the vector, also when earlier ones give nothing: if only
// the second mission has a card, its node is 2. A mission with two cards adds two entries with the
// same number.
Value cardsOf(const std::vector<Ref<NpcInfoData>>& missions) {
    Value cards = Value::array();
    for (int index = 0; index < std::ssize(missions); ++index) {
        const auto awards = DataManager::getNpcAwardMapByID(missions[index]->id);
        if (!awards)
            continue;
        // Only the first group of awards is searched.
        for (const auto& award : awards->AwardArr.front()) {
            if (award->type != "card")
                continue;
            const auto entry = make<NpcAwardItemData>();
            entry->chapter = missions[index]->map_id;
            entry->node = index + 1;
            entry->baseAward = award;
            cards.append(entry);
        }
    }
    return cards;
}

Ref<ListCollection> chaptersWithCards() {
    const auto rows = make<ListCollection>();
    int chapterCount = 0;
    // The count rises before the comparison and includes chapters without cards. The 28th chapter
    // is therefore still read, and from the 29th on an empty value takes the place of the cards
    // and adds no row.
    for (const auto& [id, missions] : DataManager::chapterMap)
        if (const Value cards = ++chapterCount <= MAX_CHAPTERS ? cardsOf(missions) : Value();
            !cards.isEmpty())
            rows->append(cards);
    return rows;
}

}  // namespace

void RewardCanvas::initialize() {
    Window::initialize();
    setSize(530, 630);
    addCentred(picture("invite-bg", "sceneIcons"), 16);
    centreOn(add(picture("yulan", "wordart")), {265, 42});
    const auto list =
        add(make<List>(cells<MapAwardCanvasItemRender>(), Column{.gap = 20}), 24, 84, ROW_WIDTH, 526);
    list->setScrolling(Scrolling::Off, Scrolling::On);
    list->setScrollBarsVisible(false);
    list->setDataProvider(chaptersWithCards());
}

}  // namespace game::map
