// Shows the skills of units, the spells of players, and attacks that hit several times.
#include <set>

#include "game/manager/DataManager.h"
#include "game/manager/SoundManager.h"
#include "game/modules/battle/BattleModel.h"
#include "game/modules/battle/board/BattleActionPlayer.h"
#include "game/modules/battle/board/BattleEffect.h"
#include "game/modules/battle/board/BattleFormation.h"
#include "game/modules/battle/board/Steps.h"
#include "game/records/battle/ActionStatus.h"
#include "game/records/common/ActiveSkillData.h"
#include "game/utils/Logger.h"

namespace game::battle {

using Act = ActionStatus;

namespace {

/// Values of ActiveSkillData::effect_type. They say where a spell shows its effect: on each target, on every
/// cell of its area, or once in the middle of the area. With any other value, the effect appears once on each
/// cell that has a target.
constexpr int ON_EACH_TARGET = 0, ON_EVERY_CELL = 2, ONCE_IN_MIDDLE = 3;
/// When an attack hits the same unit again, the lost life is shown after this delay. The delay is the same at
/// every battle speed.
constexpr double SECOND_NUMBER_DELAY_SECONDS = 0.3;

// The step has no unit of its own, only a cell and the spell's id. Its direction is the opposite
// of the spell's.
Ref<BattleActionData> createCellEffect(Cell cell, const BattleActionData& spell) {
    const auto effect = make<BattleActionData>();
    effect->action = Act::EFFECT;
    effect->pos_y = cell.row;
    effect->pos_x = cell.column;
    effect->skill_id = {spell.id};
    effect->direction = -spell.direction;
    return effect;
}

}  // namespace

// Both waits are part of this action: the target steps begin after the first one, and the second
// one starts only once they have begun. The lambda copies `data`, so the step outlives this call.
void BattleActionPlayer::autoSkillAction(const Action& data) {
    effectAction(*data, BattleEffect::RELEASE);
    wait(0.5, [this, data] {
        delayAutoSkill(data);
        wait(0.5);
    });
}

// Some steps pass through both calls. A BUFF step is played and then handed to hpChangeAction(), a
// HIT step goes to hpChangeAction() alone, and a TREAT step ends after playTargetStep().
void BattleActionPlayer::delayAutoSkill(const Action& data) {
    for (const Action& target : *data->df_list) {
        addSkills(*target, data->skill_id);
        const int code = target->action;
        if (code == Act::TREAT || code == Act::UPDATE_CARD || code == Act::REMOVE_BUFF || code == Act::BUFF)
            playTargetStep(target);
        if (code == Act::TREAT)
            continue;
        // A missing unit is only logged, so the remaining targets still get their steps.
        if (parts.formation->findAnimation(target->tid))
            hpChangeAction(target);
        else
            Logger::log("被使用自动技能的士兵不存在,tid:" + std::to_string(target->tid));
    }
}

// Spells --------------------------------------------------------------------------------------------------

void BattleActionPlayer::activeSkillAction(const Action& data) {
    // The wait applies if the card isn't in the viewer's hand. It shrinks with the battle speed:
    // at a rate of 2 it is 0.25.
    showSendCardEffect(*data, 0.5 / BattleModel::playRate, awaited([this, data] {
        const Ref<BattleUserData> caster = parts.model->getUserData(data->userid);
        const Ref<ActiveSkillData> skill = DataManager::getActiveSkillDataByID(data->id);
        // Work on a copy here. showArea() later reads `pos_x` and `pos_y` of the original step as
        // the corner of the area, so the caster's position must not overwrite them.
        BattleActionData general = *data;
        if (caster) {
            general.pos_x = caster->pos_x;
            general.pos_y = caster->pos_y;
            SoundManager::playEffect("skill-effect" + std::to_string(caster->sex));
        }
        const Point origin = parts.formation->getPos(general);
        playEffectSound(*data, BattleEffect::RELEASE);
        parts.effect->showSkillName(DataManager::getCardByID(data->id)->res, origin, data->direction);
        // This must come before showArea(), which takes the id away again when it draws the effect
        // itself.
        for (const Action& target : *data->df_list)
            addSkills(*target, {data->id});
        if (caster && skill && skill->effect_type != ON_EACH_TARGET)
            showArea(data, *skill);
        // This comes last because showArea() can still add steps to the list and change the skill
        // ids of its targets.
        playSpellSteps(data, origin);
    }));
}

// The text of `area` holds the columns, a comma and the rows. Without a comma, `find` returns
// npos, adding 1 wraps it to 0, and the whole text is read for the rows as well.
void BattleActionPlayer::showArea(const Action& data, const ActiveSkillData& skill) {
    const int boardRows = parts.formation->rowCount();
    const int columns = Value(skill.area).toInt();
    const int rows = std::min(boardRows, Value(skill.area.substr(skill.area.find(',') + 1)).toInt());
    // An area as high as the board must begin in row 0, so `pos_y` has no effect then. Otherwise
    // the first cell is only kept inside the board.
    Cell firstCell{std::clamp(data->pos_y, 0, rows == boardRows ? 0 : boardRows - 1),
                   std::clamp(data->pos_x, 0, BattleModel::COLUMNS - 1)};
    // Collected before any step is added, so it holds only the cells of real targets. Two targets
    // in the same cell count once.
    std::set<Cell> targetCells;
    for (const Action& target : *data->df_list)
        targetCells.insert({target->pos_y, target->pos_x});

    // Occupied cells are skipped below, because the steps of their targets already carry the
    // spell's id. An area as wide as the board is filled from column 1, so no step is added in
    // column 0.
    if (skill.effect_type == ON_EVERY_CELL) {
        if (columns == BattleModel::COLUMNS)
            firstCell.column = 1;
        // The area is cut off at the edges. With 2 rows from row 2 on a board of 3 rows, only row
        // 2 is filled.
        for (int row = firstCell.row; row < std::min(firstCell.row + rows, boardRows); ++row)
            for (int column = firstCell.column;
                 column < std::min(firstCell.column + columns, BattleModel::COLUMNS); ++column)
                if (!targetCells.contains({row, column}))
                    data->df_list->push_back(createCellEffect({row, column}, *data));
        return;
    }
    // From here on, the effect is drawn by showAt(), so the targets must lose the id or they would
    // still carry the same effect.
    for (const Action& target : *data->df_list)
        std::erase(target->skill_id, data->id);
    // Rows and columns can be fractions, because the middle of an area may lie between two cells.
    const auto showAt = [&](double row, double column) {
        showSkills({data->id}, BattleEffect::HIT, BattleFormation::getPos(row, column), 1);
    };
    // `pos_y` is the top row of the area. An area of 3 by 3 cells can begin above the board, in row -1.
    const double middleRow = skill.area == "3,3" ? std::clamp(data->pos_y, -1, boardRows - 2) + 1
                                                 : firstCell.row + rows / 2.0 - 0.5;
    // Half a cell is subtracted because whole numbers stand for the middles of cells. 3 columns
    // from column 0 give 0 + 1.5 - 0.5 = 1, and 2 rows from row 1 give 1.5, between rows 1 and 2.
    if (skill.effect_type == ONCE_IN_MIDDLE)
        return showAt(middleRow, firstCell.column + columns / 2.0 - 0.5);
    for (const Cell cell : targetCells)
        showAt(cell.row, cell.column);
}

// The first target decides how the whole list is played. showArea() adds its cell steps at the
// end, so a real target stays in front if there is one. An empty list counts as EFFECT, which
// keeps `front()` from being called on it.
void BattleActionPlayer::playSpellSteps(const Action& data, Point origin) {
    const BattleActions& targets = *data->df_list;
    switch (targets.empty() ? Act::EFFECT : targets.front()->action) {
        case Act::HIT:
            return delayAttackAction(targets, data->skill_id, origin, false);
        case Act::SWAP_POS:
            return swapPosAction(targets);
        case Act::REPULSE:
            return delayAttackAction(targets, {}, origin, false);
        default:
            playTargetSteps(targets);
    }
}

void BattleActionPlayer::swapPosAction(const BattleActions& targets) {
    BattleRoleAnimation* lastUnit = nullptr;
    for (const Action& target : targets) {
        // showArea() may have added the empty cells of the area to the targets.
        if (target->action == Act::EFFECT) {
            playTargetStep(target);
            continue;
        }
        Logger::log("tid:" + std::to_string(target->tid) + "位置互换");
        // Each walk replaces the previous result, so the arrival awaited below is that of the last
        // step that walks.
        lastUnit = parts.formation->walkAction(target, true);
    }
    if (lastUnit)
        callOnArrival(*lastUnit, awaited());
}

// Several hits --------------------------------------------------------------------------------------------

void BattleActionPlayer::delayMultiAttackAction(const Action& data) {
    // An empty list is tested first, because `front()` needs an element. If trackAction() returns
    // false, the hits are played at once; otherwise they are left to the callback it was given.
    const BattleActions& targets = *data->df_list;
    const auto playHits = [this, data] { multiHitAction(*data->df_list); };
    if (targets.empty() ||
        !trackAction(targets.front(), data->skill_id, parts.formation->getPos(*data), true, playHits))
        playHits();
}

// For the steps A HIT, A HIT, B HIT, the first hit on A and the hit on B are played in full, and
// the second hit on A only changes its life and shows a later number.
void BattleActionPlayer::multiHitAction(const BattleActions& targets) {
    std::set<std::pair<int, int>> playedSteps;
    for (const Action& target : targets) {
        const int tid = target->tid;
        // The pair is recorded even if the unit has delayed steps. While it has an entry in
        // `delayedSteps`, nothing counts as repeated and its steps go to playTargetStep().
        const bool isRepeated =
            !playedSteps.insert({tid, target->action}).second && !delayedSteps.contains(tid);
        if (isRepeated && target->action == Act::HIT) {
            showSecondDamageNum(target);
            continue;
        }
        if (isRepeated && target->action == Act::HP_CHANGE) {
            // Creates an empty entry before the step is played. The entry also stops further
            // repeats of this unit from starting another timer while it exists.
            delayedSteps[tid];
            wait(0.3, [this, tid] { playDelayedSteps(tid); });
        }
        playTargetStep(target);
    }
    wait(0.3);
}

// The life, the death check and the bar are updated at once; only the number and the shake come
// later. `change` is computed now and captured, so later steps can't alter the number shown.
void BattleActionPlayer::showSecondDamageNum(const Action& data) {
    BattleRoleAnimation* unit = isDisposed() ? nullptr : parts.formation->getAnimation(data->tid);
    if (!unit)
        return;
    const int change = applyStep(*unit, data);
    checkDead(data);
    updateLifeBar(*data);
    after(SECOND_NUMBER_DELAY_SECONDS, this, [this, data, change] {
        parts.effect->showNumberEffect(change, parts.formation->getPos(*data), data->direction);
        if (shouldShakeScreen(*data, change))
            parts.effect->showShake(data->direction);
    });
}

}  // namespace game::battle
