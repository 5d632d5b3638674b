// A test screen with the pictures of a battle, for the parts around the board.
#pragma once

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/manager/Atlases.h"
#include "game/manager/LayerManager.h"
#include "game/modules/battle/BattleModel.h"
#include "game/support/GameScreen.h"

class BattleScreen : public GameScreen {
public:
    explicit BattleScreen(int width = 960) : GameScreen(width) {
        loadTables();
        game::battle::BattleModel::playRate = 1;
        battlefield = game::LayerManager::battle()->add(engine::make<kit::Control>(), 0, 0, width, 640);
        for (const char* atlas : {"battle", "battleHD", "scene-3101"})
            game::Atlases::loadForWindow(battlefield.get(), atlas);
        battlefield->add(game::picture("scene-3101", "scene-3101"), (width - 1136) / 2, -64, 1136, 768);
    }

    /// From now on, records these events of `source`.
    void recordEvents(engine::Object& source, std::initializer_list<const char*> events) {
        for (const char* type : events)
            source.on(type, battlefield.get(), [this](engine::Event& event) {
                eventTypes += (eventTypes.empty() ? "" : " ") + event.type;
                lastData = event.data;
            });
    }
    /// Returns the types of the events that were recorded since the last call.
    std::string takeEvents() { return std::exchange(eventTypes, ""); }

    engine::Ref<kit::Control> battlefield;
    /// The data of the last recorded event.
    engine::Value lastData;

private:
    std::string eventTypes;
};
