// Plays one action of the battle at a time: what a unit or a card does, and what happens to its targets.
//
//     player->play(action, {this, [this, ticket] { finishAction(ticket); }});
//
// Every wait has a time limit, so that every action ends. All waits end when the BattleActionPlayer is
// disposed.
#pragma once

#include <map>
#include <set>

#include "engine/display/Geometry.h"
#include "game/base/Basics.h"
#include "game/records/battle/BattleActionData.h"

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
    /// Plays a step that happens to the target of an action. Nothing waits for its end.
    void playTargetStep(const Action& action);

protected:
    void onDispose() override;

private:
    /// A function object that calls `onDone` only once, even if it is called several times. Without a
    /// callback, it does nothing.
    class OnceCallback {
    public:
        OnceCallback() = default;
        explicit OnceCallback(Callback<> onDone) : onDone(std::make_shared<Callback<>>(std::move(onDone))) {}
        void operator()() const;

    private:
        std::shared_ptr<Callback<>> onDone;
    };
    /// The time in which projectiles fly to the targets of an action, and the targets are thrown back.
    struct TargetPhase;
    using Phase = std::shared_ptr<TargetPhase>;
    using Skills = std::vector<int>;
    using Continuation = std::function<void()>;

    bool playInstant(const Action& action);
    void playTargetSteps(const BattleActions& targets);
    void playTargetStepsSoon(const Action& action);
    /// Calls `then` after this number of seconds at normal speed.
    void callLater(double seconds, Continuation then);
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
    void joinAction(const Action& data, const OnceCallback& endAction);
    void endWithArrival(BattleRoleAnimation* unit, const OnceCallback& endAction);
    void attackAction(const Action& data, const OnceCallback& endAction);
    static Phase createPhase(const BattleActions& targets, const OnceCallback& endAction);
    void delayAttackAction(const BattleActions& targets, const Skills& skills, Point from, bool isCopySkillID,
                           const OnceCallback& endAction);
    bool trackAction(const Action& data, const Skills& skills, Point start, bool isCopySkillID,
                     Continuation onLanded);
    void playInPhase(const Action& target, const Phase& phase);
    void playWaitingSteps(int tid, const Phase& phase);
    void checkTrack(const Phase& phase);
    void hitAction(const Action& data, bool shake);
    void repulseAction(const Action& data, const Phase& phase);
    void hpChangeAction(const Action& data);
    void showHitEffects(const BattleActionData& data);
    int applyStep(BattleRoleAnimation& unit, const Action& data);
    void showLifeChange(const Action& data, int change);
    bool shouldShakeScreen(const BattleActionData& data, int change) const;
    void updateLifeBar(const BattleActionData& data);
    void checkDead(const Action& data);

    // Skills.
    void autoSkillAction(const Action& data, const OnceCallback& endAction);
    void delayAutoSkill(const Action& data);
    void activeSkillAction(const Action& data, const OnceCallback& endAction);
    void showArea(const Action& data, const ActiveSkillData& skill);
    void playSpellSteps(const Action& data, Point origin, const OnceCallback& endAction);
    void swapPosAction(const BattleActions& targets, const OnceCallback& endAction);
    void listRepulseAction(const BattleActions& targets, const OnceCallback& endAction);
    void delayMultiAttackAction(const Action& data, const OnceCallback& endAction);
    void multiHitAction(const BattleActions& targets, const OnceCallback& endAction);
    void showSecondDamageNum(const Action& data);

    // States of units, and cards.
    void changeState(BattleRoleAnimation& unit, const Action& data);
    void treatAction(const Action& data);
    void addCardAction(const BattleActionData& data);
    bool updateCardAction(const BattleActionData& data);
    void deadCardAction(const BattleActionData& data);

    const Parts parts;
    /// The `tid` of the unit whose attack is being shown and has not hit yet, or 0.
    int attackerId = 0;
    std::vector<Weak<DisplayObject>> flyingCards;
};

struct BattleActionPlayer::TargetPhase {
    OnceCallback endAction;
    /// The `tid` of each unit to which a projectile is flying.
    std::set<int> trackMap;
    /// The `tid` of each unit that is being thrown back. A unit that is thrown back twice is listed twice.
    std::multiset<int> repulseMap;
    /// For the `tid` of a unit, the steps that wait until a projectile has reached the unit, or until the
    /// unit has landed.
    std::map<int, BattleActions> trackDfMap;
    /// Steps that change the graveyard. They are played last, in the server's order.
    BattleActions graveyardSteps;
};

}  // namespace game::battle
