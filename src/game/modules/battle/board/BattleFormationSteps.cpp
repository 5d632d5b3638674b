// Shows the steps of the battle on the board.
#include <algorithm>

#include "game/controls/fighters/BattleFactory.h"
#include "game/controls/fighters/OptionalTextures.h"
#include "game/controls/fighters/ParticleLayer.h"
#include "game/manager/Atlases.h"
#include "game/manager/DataManager.h"
#include "game/modules/battle/BattleModel.h"
#include "game/modules/battle/board/BattleFormation.h"
#include "game/records/battle/ActionStatus.h"
#include "game/records/battle/CardType.h"
#include "game/records/battle/DropTipType.h"
#include "game/records/generated/Skills.h"
#include "game/utils/Logger.h"

namespace game::battle {

namespace {

// How fast units walk and how fast they are thrown back, in pixels per second at normal speed.
constexpr double WALK_SPEED = 300, REPULSE_SPEED = 800;
constexpr double SECONDS_BEFORE_FADE = 0.4;

bool isDash(const BattleActionData& data) {
    // The server may use this second kind of charge, although the table of skills does not contain it.
    constexpr int OTHER_CHARGE = 285;
    return std::ranges::any_of(data.skill_id,
                               [](int skill) { return skill == Skill::CHARGE || skill == OTHER_CHARGE; });
}

/// Returns whether the unit strikes its target instead of shooting at it. A unit with a blade always strikes.
/// A general has no card: he strikes only if the target is in the next column or nearer.
bool isStrike(const BattleRoleAnimation& unit, double distance) {
    constexpr const char* BLADE_DAMAGE = "1";
    return unit.tipData.card ? unit.tipData.card->damage_type == BLADE_DAMAGE : distance <= 1;
}

}  // namespace

BattleRoleAnimation* BattleFormation::joinAction(const Ref<BattleActionData>& data) {
    if (const Ref<BattleRoleAnimation> oldUnit = findAnimation(data->tid)) {
        std::erase(generals, oldUnit);
        oldUnit->dispose();
    }
    const Ref<BattleRoleAnimation> unit = units[data->tid] = createFigure(*data);
    const Ref<BattleUserData> owner = model()->getUserData(data->userid);
    const Point position = getPos(*data);
    unit->place(position.x, position.y);
    unit->setEffectLayers(groundLayer.get(), airLayer.get());
    unit->setRate(playRate());
    if (data->card_type != CardType::HERO)
        unit->tipData.card = DataManager::getCardByID(data->id);
    unit->tipData.userName = owner ? owner->name : "";
    placeUnit(*unit, data);
    // Draw the unit before the next step, which may be a hit: the first life that the unit shows counts as
    // its full life.
    unit->validate();
    if (auto* general = dynamic_cast<BattleUserAnimation*>(unit.get())) {
        general->setNameColor(general->userData()->name_color);
        general->setName(general->userData()->name);
    }
    return unit.get();
}

Ref<BattleRoleAnimation> BattleFormation::createFigure(const BattleActionData& data) {
    if (data.card_type != CardType::HERO) {
        loadMissingPictures(DataManager::getCardByID(data.id)->res);
        return BattleFactory::createRoleAnimation(data, (data.direction > 0) == model()->isAttack);
    }
    Ref<BattleUserData> user = model()->getUserData(data.userid);
    if (!user) {
        user = make<BattleUserData>();
        user->id = data.userid;
    }
    addCellPicture(cellOf(data));
    return generals.emplace_back(BattleFactory::createUserAnimation(user, data.direction));
}

// A skill can bring in a unit whose card is in nobody's deck. Only the pictures of the decks were loaded before
// the battle.
void BattleFormation::loadMissingPictures(const std::string& atlas) {
    if (framesOf(atlas, AnimationStatus::STAND).empty())
        Atlases::loadForWindow(pictureKeeper.get(), atlas);
}

void BattleFormation::placeUnit(BattleRoleAnimation& unit, const Ref<BattleActionData>& data) {
    const Cell cell = cellOf(*data);
    clearCellOf(data->tid);
    occupants[cell] = data;
    unit.setData(data);
    if (Container* layer = rowLayers[static_cast<std::size_t>(cell.row)].get(); unit.parent() != layer)
        layer->add(&unit);
    unit.body()->setFigureScale(0.99 + 0.05 * (cell.row - (rowCount_ - 1) / 2.0));
}

// Searches for the unit and not for its cell, because another unit may already stand on the cell.
void BattleFormation::clearCellOf(int tid) {
    std::erase_if(occupants, [&](const auto& occupant) { return occupant.second->tid == tid; });
}

void BattleFormation::faceColumn(BattleRoleAnimation& unit, int column) {
    unit.endAttack();
    const int from = unit.data()->pos_x;
    if (unit.data()->direction > 0 ? column < from : column > from)
        unit.faceBackwards();
}

BattleRoleAnimation* BattleFormation::walkAction(const Ref<BattleActionData>& data, bool isSwapPos) {
    BattleRoleAnimation* unit = getAnimation(data->tid, true);
    if (!unit)
        return findOrLog(data->tid, "场上不存在的士兵移动,tid:");
    faceColumn(*unit, isSwapPos ? unit->data()->pos_x : data->pos_x);
    placeUnit(*unit, data);
    const double speed = WALK_SPEED * playRate();
    if (isDash(*data))
        unit->shadowMove(getPos(*data), speed);
    else if (isSwapPos)
        unit->move(getPos(*data), speed);
    else
        unit->walk(getPos(*data), speed);
    return unit;
}

BattleRoleAnimation* BattleFormation::repulseAction(const Ref<BattleActionData>& data) {
    BattleRoleAnimation* unit = findOrLog(data->tid, "场上不存在的士兵被击退,tid:");
    if (!unit)
        return nullptr;
    unit->oriData = unit->data();
    placeUnit(*unit, data);
    unit->throwBack(getPos(*data), REPULSE_SPEED * playRate());
    return unit;
}

BattleRoleAnimation* BattleFormation::flyAction(const Ref<BattleActionData>& data) {
    BattleRoleAnimation* unit = getAnimation(data->tid, true);
    if (!unit)
        return nullptr;
    faceColumn(*unit, data->pos_x);
    placeUnit(*unit, data);
    unit->leap(getPos(*data), WALK_SPEED * playRate());
    return unit;
}

BattleRoleAnimation* BattleFormation::attackAction(const Ref<BattleActionData>& data, bool isPlay) {
    BattleRoleAnimation* unit = getAnimation(data->tid, true);
    if (!unit)
        return findOrLog(data->tid, "场上不存在的士兵攻击,tid:");
    unit->setData(data);
    if (isPlay) {
        const BattleActionData& target = data->df_list->empty() ? *data : *data->df_list->front();
        // If the target is thrown back, the step contains the cell where it will land. Face its current cell
        // instead.
        const BattleRoleAnimation* targetUnit = findAnimation(target.tid);
        const int column =
            targetUnit && target.action == ActionStatus::REPULSE ? targetUnit->data()->pos_x : target.pos_x;
        faceColumn(*unit, column);
        unit->attack(isStrike(*unit, std::abs(double(column) - data->pos_x)));
    }
    return unit;
}

BattleRoleAnimation* BattleFormation::hitAction(const Ref<BattleActionData>& data, bool shake) {
    BattleRoleAnimation* unit = findOrLog(data->tid, "场上不存在的士兵被攻击,tid:");
    if (unit && shake) {
        unit->shake();
        // A unit that loses no life has dodged the blow.
        if (data->hp < unit->data()->hp)
            unit->showHit(data->cr_flag);
    }
    return unit;
}

BattleRoleAnimation* BattleFormation::buffAction(const Ref<BattleActionData>& data) {
    BattleRoleAnimation* unit = findOrLog(data->tid, "场上不存在的士兵获得buff,tid:");
    if (unit) {
        unit->setData(data);
        unit->addBuff(*data);
    }
    return unit;
}

void BattleFormation::showDeathOfGeneral(Point feet) {
    for (const double size : {1.6, 2.8})
        groundLayer->addRing(feet, size);
    airLayer->addSparks(feet, 0, 26, 900);
    for (const int side : {-1, 1}) {
        airLayer->addStones(feet, side);
        airLayer->addDust(feet + Point{44.0 * side, 0}, 4, 16, 1.3, 200.0 * side);
    }
}

BattleRoleAnimation* BattleFormation::deadAction(const Ref<BattleActionData>& data) {
    BattleRoleAnimation* unit = findAnimation(data->tid);
    if (!unit)
        return nullptr;
    Logger::log("tid:" + std::to_string(data->tid) + "已阵亡");
    if (data->action != ActionStatus::DISAPPEAR)
        unit->fall();
    if (data->card_type == CardType::HERO)
        showDeathOfGeneral(unit->feet());
    after(SECONDS_BEFORE_FADE / playRate(), unit, &BattleRoleAnimation::remove);
    units.erase(data->tid);
    clearCellOf(data->tid);
    if (isDestroy)
        showDropTips(model()->isWithNPC ? DropTipType::FRIEND_ARMY : DropTipType::OWN_ARMY);
    return unit;
}

}  // namespace game::battle
