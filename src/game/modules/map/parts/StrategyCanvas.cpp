/*
 * Shows battles as rows with a button that asks the battle module for the report. The list is tied
 * to one collection in initialize(), and each new record only replaces the contents of that
 * collection, which the rows then present.
 */
#include "game/modules/map/parts/StrategyCanvas.h"

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/manager/ModuleManager.h"

namespace game::map {

namespace {

class StrategyButton : public BaseListItemRenderer {
    void initialize() override {
        setSize(508, 50);
        add(panel(Panel::PANEL_FIFTEEN), 0, 0, 508, 50);
        nickname = add(label("font24"), 16, 7);
        level = add(label("font24"), 236, 7);
        career = add(make<Image>(), 330, 3);
        career->setScale(0.9);
        add(button("blue48", text("map_see")), 404, 2, 100, 46)->onTap(this, &StrategyButton::replay);
    }
    void commitData() override {
        const auto battle = data<MapStrategyVO>();
        nickname->setText(battle->nickname);
        level->setText(std::to_string(battle->level) + text("map_lv"));
        // The texture's name is built from the id: career_id 2 needs a texture called "flag2".
        career->setTexture(texture("flag" + std::to_string(battle->career_id)));
    }
    // Passes on only the key of the report, not the battle itself.
    void replay() { ModuleManager::tell("battle", "Report", data<MapStrategyVO>()->report_key); }

    Ref<CustomLabel> nickname, level;
    Ref<Image> career;
};

}  // namespace

void StrategyCanvas::initialize() {
    Popup::initialize();
    setSize(590, 480);
    addCentred(picture("invite-bg", "sceneIcons"), 22);
    centreOn(add(picture("gonglve", "wordart")), {295, 48});
    add(panel(Panel::PANEL_TWO), 29, 88, 532, 362);
    add(make<List>(cells<StrategyButton>(), TiledRows{.gap = 10}), 41, 100, 508, 338)
        ->setDataProvider(battles);
}

// Must change the existing collection and not create another, because the list was given this one.
void StrategyCanvas::commitData() {
    battles->replaceAll(data<FightReportVO>()->recent);
}

}  // namespace game::map
