// A test screen with the board of a battle, its effects and a BattleActionPlayer. There is no server, no hand
// and no buttons.
#pragma once

#include "game/controls/Create.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/manager/LayerManager.h"
#include "game/modules/battle/BattleModel.h"
#include "game/modules/battle/board/BattleActionPlayer.h"
#include "game/modules/battle/board/BattleEffect.h"
#include "game/modules/battle/board/BattleFormation.h"
#include "game/records/battle/ActionStatus.h"
#include "game/records/common/SettingData.h"
#include "game/records/generated/CardsAndItems.h"
#include "game/support/GameScreen.h"
#include "support/LogCapture.h"

namespace game::battle {

using Act = ActionStatus;
using Step = Ref<BattleActionData>;
using Changes = std::initializer_list<std::pair<std::string_view, Value>>;

/// The id of a skill.
constexpr int FIRE = 8;

// Each member with an initializer is built before the constructor's body runs, in the order of
// declaration. That is why `settings` holds the values from before the body changes them, and why
// `screen` already exists when load() needs it.
class Board : public GameScreen {
public:
    /// The ids of the players on the left and on the right.
    static constexpr int LEFT = 1, RIGHT = 2;
    static constexpr double FRAME_SECONDS = 1.0 / 60;

    // Puts the shared settings into a known state, loads the atlases and only then builds the
    // background, the formation and the player from them. `rows` is the number of rows of the
    // grid, and `field` names both the atlas and the picture of the background.
    explicit Board(int rows = 3, const std::string& field = "scene-3101") : GameScreen(1136, 640) {
        loadTables();
        DataManager::settingData->isShowBattleGrid = DataManager::settingData->isShake = true;
        DataManager::settingData->isShowBlood = false;
        BattleModel::playRate = 1;
        model->isAttack = true;
        model->ownerID = LEFT;
        model->akUsers = {user(LEFT, "云中龙", 0, 0x00FF00)};
        model->dfUsers = {user(RIGHT, "江东女王", 9, 0xFF0000)};
        load({field, "battle", "battleEffect"});
        const Ref<Image> background = screen->add(game::picture(field, field), 0, -64);
        formation = make<BattleFormation>(rows, 10);
        formation->settle(model.get(), nullptr);
        // Keeps the middle of the grid at y = 310 for any number of rows: a formation 300 high
        // would begin at 160.
        screen->add(formation, 90, 310 - formation->height() / 2);
        // The effects share the origin of the formation, so a point of the grid means the same
        // place in both. They are added later and so lie in front of the units.
        screen->add(effect, formation->x(), formation->y());
        effect->setFixedBackground(background.get());
        actionPlayer = make<BattleActionPlayer>(
            BattleActionPlayer::Parts{model.get(), screen.get(), formation.get(), effect.get()});
    }
    // The play rate, the drop mode and the settings outlive this board, so they are put back for
    // the next test. A test may therefore change them without cleaning up.
    ~Board() {
        close();
        BattleModel::playRate = BattleModel::infoData->dorpCardType = 1;
        *DataManager::settingData = settings;
    }

    // Stops the player before the screen goes, because the player works on the formation and
    // effects inside it. A test may call this early; the destructor then calls it a second time.
    void close() {
        actionPlayer->dispose();
        screen->dispose();
    }

    // Loading goes on while frames run, so this steps the screen until the callback comes. The
    // limit of 3000 frames ends the wait if it never does.
    void load(const std::vector<std::string>& atlases) {
        bool isLoaded = false;
        Atlases::loadAllFor(atlases, screen.get(), [&] { isLoaded = true; });
        for (int frames = 0; !isLoaded && frames < 3000; ++frames)
            step();
    }

    /// Adds a unit with an attack of 10 and a life of 40, and returns its record. Card 0 stands for a
    /// general.
    Step addUnit(int card, int owner, int row, int column) {
        if (card != 0)
            load({DataManager::getCardByID(card)->res});
        // The increment comes first, so units get the tids 1, 2, 3 and so on. figure() finds a
        // unit by this number.
        const Step unit = Value::object({{"id", card},
                                         {"tid", ++lastTid},
                                         {"userid", owner},
                                         {"pos_y", row},
                                         {"pos_x", column},
                                         {"ak_demage", 10},
                                         {"hp", 40},
                                         {"stay_flag", true},
                                         {"card_type", card == 0 ? 0 : 1}})
                              .to<BattleActionData>();
        unit->direction = owner == LEFT ? 1 : -1;
        formation->joinAction(unit);
        return unit;
    }

    /// Returns a step with the values of the unit's record, except for `changes`.
    static Step createStep(const Step& unit, int code, Changes changes = {}, BattleActions targets = {}) {
        // A copy, so that `changes` do not reach the unit's own record. The values in it are those
        // that the record has at this moment.
        const Step step = make<BattleActionData>(*unit);
        step->action = code;
        step->df_list = std::make_shared<BattleActions>(std::move(targets));
        // The wrapper refers to the same record as `step`, so setting a field by its name changes
        // the step that is returned.
        Value fields(step);
        for (const auto& [name, value] : changes)
            fields.set(name, value);
        return step;
    }

    // Returns at once, so that a test can look at the board in the middle of an action. The count
    // is reset first, in case the action ends within play().
    void beginAction(const Step& action) {
        endCount = 0;
        actionPlayer->play(action, {screen.get(), [this] { ++endCount; }});
    }
    /// Plays an action to its end. Returns the seconds that this took.
    double play(const Step& action) {
        beginAction(action);
        int frames = 0;
        // Gives up after 600 frames, so an action that never ends yields 10 seconds instead of a
        // hang. One that ends after 90 frames yields 1.5.
        for (; endCount == 0 && frames < 600; ++frames)
            step();
        return frames * FRAME_SECONDS;
    }

    // Searches anew on each call and gives null once the unit has been removed. label() needs a
    // unit that is still there.
    BattleRoleAnimation* figure(const Step& unit) const { return formation->findAnimation(unit->tid); }
    CustomLabel* label(const Step& unit, const char* name) const {
        return figure(unit)->find<CustomLabel>(name);
    }
    Point onStage(int row, int column) const {
        return formation->toStage(BattleFormation::getPos(row, column));
    }

    LogCapture log;
    const SettingData settings = *DataManager::settingData;
    const Ref<BattleModel> model = make<BattleModel>();
    const Ref<Container> screen = LayerManager::battle()->add(make<Container>());
    const Ref<BattleEffect> effect = make<BattleEffect>();
    Ref<BattleFormation> formation;
    Ref<BattleActionPlayer> actionPlayer;
    /// How often the current action has reported its end.
    int endCount = 0;

private:
    static Ref<BattleUserData> user(int id, const char* name, int column, Colour colour) {
        const auto data = make<BattleUserData>();
        data->id = id;
        data->name = name;
        data->pos_x = column;
        data->name_color = colour;
        return data;
    }

    int lastTid = 0;
};

inline Value skills(std::initializer_list<Value> ids) {
    return Value::array(ids);
}

}  // namespace game::battle
