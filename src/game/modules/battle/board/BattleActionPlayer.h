// Plays one action of the battle at a time: what a unit or a card does, and what happens to its targets.
//
//     player->play(action, {this, [this, ticket] { finishAction(ticket); }});
//
// An action is over when it no longer waits for anything, such as the arrival of a unit. Every wait has a
// time limit, so that every action ends. All waits end when the BattleActionPlayer is disposed.
#pragma once

#include <map>

#include "engine/display/Geometry.h"
#include "game/records/battle/BattleActionData.h"
#include "game/utils/Basics.h"

namespace engine {
class DisplayObject;
}

namespace game {
class Animation;
class BattleRoleAnimation;
struct ActiveSkillData;
}  // namespace game

namespace game::battle {

class BattleBloodControls;
class BattleCardList;
class BattleEffect;
class BattleFormation;
class BattleModel;

class BattleActionPlayer : public Object {
public:
    using Action = Ref<BattleActionData>;

    /// The parts of the screen. They must live until the BattleActionPlayer is disposed.
    struct Parts {
        BattleModel* model = nullptr;
        /// The BattleActionPlayer raises "CardPlayed", "JoinAction", "WalkComplete" and "HitComplete" on this
        /// object.
        Object* screen = nullptr;
        BattleFormation* formation = nullptr;
        BattleEffect* effect = nullptr;
        /// `hand` and `lifeBars` may be null.
        BattleCardList* hand = nullptr;
        BattleBloodControls* lifeBars = nullptr;
    };

    explicit BattleActionPlayer(const Parts& parts) : parts(parts) {}

    /// Plays an action and then calls `onDone` once, unless the BattleActionPlayer is disposed before.
    /// `onDone` may be called before play() returns. An action of an unknown kind is skipped.
    void play(const Action& action, Callback<> onDone);
    /// Plays a step that happens to the target of an action. If the step brings a unit or throws it back, the
    /// current action waits until the unit is in its place.
    void playTargetStep(const Action& action);

protected:
    void onDispose() override;

private:
    using Skills = std::vector<int>;
    using Continuation = std::function<void()>;

    void begin(const Action& action);
    /// Makes the current action wait until the returned function is called, which also calls `then`. The
    /// caller must call it once.
    Continuation awaited(Continuation then = {});
    void endWait();
    /// Continues the current action after this number of seconds at normal speed.
    void wait(double seconds, Continuation then = {});
    bool playInstant(const Action& action);
    void playTargetSteps(const BattleActions& targets);
    void playTargetStepsSoon(const Action& action);
    void playDelayedSteps(int tid);
    /// Calls `then` when `source` raises the event. If the event doesn't come, calls `then` shortly after
    /// `expectedSeconds`.
    void callOnEvent(Object& source, std::string_view event, double expectedSeconds, Continuation then);
    void callOnArrival(Animation& mover, Continuation then);
    void dispatchOnScreen(std::string_view event);

    // Entrances, movements and attacks.
    void effectAction(const BattleActionData& data, const std::string& type, bool isInvert = false);
    void showSkills(const Skills& skills, const std::string& type, Point pos, int direction);
    void playEffectSound(const BattleActionData& data, const std::string& type);
    void showSendCardEffect(const BattleActionData& data, double secondsWithoutCard, Continuation then);
    void joinAction(const Action& data);
    void waitForArrival(BattleRoleAnimation* unit);
    void attackAction(const Action& data);
    void delayAttackAction(const BattleActions& targets, const Skills& skills, Point from,
                           bool isCopySkillID);
    bool trackAction(const Action& data, const Skills& skills, Point start, bool isCopySkillID,
                     Continuation onLanded);
    void hitAction(const Action& data, bool shake);
    void repulseAction(const Action& data);
    void hpChangeAction(const Action& data);
    void showHitEffects(const BattleActionData& data);
    int applyStep(BattleRoleAnimation& unit, const Action& data);
    void showLifeChange(const Action& data, int change);
    bool shouldShakeScreen(const BattleActionData& data, int change) const;
    void updateLifeBar(const BattleActionData& data);
    void checkDead(const Action& data);

    // Skills.
    void autoSkillAction(const Action& data);
    void delayAutoSkill(const Action& data);
    void activeSkillAction(const Action& data);
    void showArea(const Action& data, const ActiveSkillData& skill);
    void playSpellSteps(const Action& data, Point origin);
    void swapPosAction(const BattleActions& targets);
    void delayMultiAttackAction(const Action& data);
    void multiHitAction(const BattleActions& targets);
    void showSecondDamageNum(const Action& data);

    // States of units, and cards.
    void changeState(BattleRoleAnimation& unit, const Action& data);
    void treatAction(const Action& data);
    void addCardAction(const BattleActionData& data);
    bool updateCardAction(const BattleActionData& data);
    void deadCardAction(const BattleActionData& data);

    const Parts parts;
    /// Called when the current action is over.
    Callback<> onDone;
    int actionNumber = 0, waitCount = 0;
    /// If there are any, the action plays them when it no longer waits for anything.
    Continuation finalSteps;
    /// The steps that must wait because their unit is still entering the board or being thrown back, or
    /// because a projectile is flying to it. The key is the unit's `tid`.
    std::map<int, BattleActions> delayedSteps;
    /// The `tid` of the unit whose attack is being shown and has not hit yet, or 0.
    int attackerId = 0;
    std::vector<Weak<DisplayObject>> flyingCards;
};

}  // namespace game::battle
