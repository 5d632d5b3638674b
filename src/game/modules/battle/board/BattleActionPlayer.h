// Shows what units and cards do: one step of the battle at a time, with all that it does to its targets.
//
//     player->play(action, {this, [this, ticket] { finish(ticket); }});
//
// Nothing here waits without a deadline, so that every step ends. Disposing cancels all that is still to come.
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

    /// All must live until the player is disposed.
    struct Parts {
        BattleModel* model = nullptr;
        /// Raises "CardPlayed", "JoinAction", "WalkComplete" and "HitComplete".
        Object* screen = nullptr;
        BattleFormation* formation = nullptr;
        BattleEffect* effect = nullptr;
        /// These two may be null.
        BattleCardList* hand = nullptr;
        BattleBloodControls* blood = nullptr;
    };

    explicit BattleActionPlayer(const Parts& parts) : parts(parts) {}

    /// Calls back exactly once, maybe before it returns; also for a code that it does not know.
    void play(const Action& action, Callback<> onDone);
    /// As something that another step brings about: nobody waits for it.
    void playTarget(const Action& action);

protected:
    void onDispose() override;

private:
    /// Ends one step. It may be called again without harm; an empty one ends nothing.
    class Next {
    public:
        Next() = default;
        explicit Next(Callback<> onDone) : onDone(std::make_shared<Callback<>>(std::move(onDone))) {}
        void operator()() const;

    private:
        std::shared_ptr<Callback<>> onDone;
    };
    /// The time in which a step's targets are reached by tracks and thrown back.
    struct TargetPhase;
    using Phase = std::shared_ptr<TargetPhase>;
    using Skills = std::vector<int>;
    using Then = std::function<void()>;

    bool playInstant(const Action& action);
    void playTargets(const BattleActions& targets);
    void playTargetsSoon(const Action& action);
    /// After so many seconds at the plain speed of the replay.
    void later(double seconds, Then then);
    void when(Object& source, std::string_view event, double expectedSeconds, Then then);
    void whenArrived(Animation& mover, Then then);
    void tell(std::string_view event);

    // Arrival, movement, blows.
    void effectAction(const BattleActionData& data, const std::string& type, bool isInvert = false);
    void showSkills(const Skills& skills, const std::string& type, Point pos, int direction);
    void playEffectSound(const BattleActionData& data, const std::string& type);
    void showSendCardEffect(const BattleActionData& data, double secondsWithoutCard, Then then);
    void joinAction(const Action& data, const Next& next);
    void endWithArrival(BattleRoleAnimation* unit, const Next& next);
    void attackAction(const Action& data, const Next& next);
    static Phase phaseOf(const BattleActions& targets, const Next& next);
    void delayAttackAction(const BattleActions& targets, const Skills& skills, Point from, bool isCopySkillID,
                           const Next& next);
    bool trackAction(const Action& data, const Skills& skills, Point start, bool isCopySkillID,
                     Then onLanded);
    void playInPhase(const Action& target, const Phase& phase);
    void playWaiting(int tid, const Phase& phase);
    void checkTrack(const Phase& phase);
    void hitAction(const Action& data, bool shake);
    void repulseAction(const Action& data, const Phase& phase);
    void hpChangeAction(const Action& data);
    void showMarks(const BattleActionData& data);
    int takeOver(BattleRoleAnimation& unit, const Action& data);
    void settleLife(const Action& data, int change);
    bool shakesScreen(const BattleActionData& data, int change) const;
    void updateBar(const BattleActionData& data);
    void checkDead(const Action& data);

    // Skills.
    void autoSkillAction(const Action& data, const Next& next);
    void delayAutoSkill(const Action& data);
    void activeSkillAction(const Action& data, const Next& next);
    void showArea(const Action& data, const ActiveSkillData& skill);
    void playSpellTargets(const Action& data, Point origin, const Next& next);
    void swapPosAction(const BattleActions& targets, const Next& next);
    void listRepulseAction(const BattleActions& targets, const Next& next);
    void delayMultiAttackAction(const Action& data, const Next& next);
    void multiHitAction(const BattleActions& targets, const Next& next);
    void showSecondDamageNum(const Action& data);

    // States of units, and cards.
    void changeState(BattleRoleAnimation& unit, const Action& data);
    void treatAction(const Action& data);
    void addCardAction(const BattleActionData& data);
    bool updateCardAction(const BattleActionData& data);
    void deadCardAction(const BattleActionData& data);

    const Parts parts;
    /// Who deals the blow that is being shown.
    int striker = 0;
    std::vector<Weak<DisplayObject>> flyingCards;
};

struct BattleActionPlayer::TargetPhase {
    Next next;
    /// The units to which a track flies, and those that are being thrown back.
    std::set<int> trackMap;
    std::multiset<int> repulseMap;
    /// What waits for either, by unit.
    std::map<int, BattleActions> trackDfMap;
    /// The graveyard has the server's order, whoever is hit first.
    BattleActions burials;
};

}  // namespace game::battle
