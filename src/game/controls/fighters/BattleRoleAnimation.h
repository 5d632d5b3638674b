// A soldier on the board: its figure on a shadow, attack and life below it, its buffs above.
#pragma once

#include "game/controls/Animation.h"
#include "game/controls/fighters/FighterBody.h"
#include "game/records/battle/BattleActionData.h"
#include "game/records/common/BuffData.h"
#include "game/records/common/CardData.h"
#include "kit/ListCollection.h"

namespace game {

class BattleBuffControls;
class CustomLabel;
class Motes;

using BuffList = std::vector<Ref<BuffData>>;

/// What the tip of a unit tells.
struct UnitTipData {
    Ref<CardData> card;
    std::string userName;
    /// Of BuffData, always the present ones; a tip may keep the list beyond the unit's end.
    Ref<ListCollection> buffs = make<ListCollection>();
};

class BattleRoleAnimation : public Animation {
public:
    /// The codes of BuffData::show.
    static constexpr int ATTACK_RAISED = 1, ATTACK_LOWERED = 2, HP_RAISED = 3, HP_LOWERED = 4;

    BattleRoleAnimation(std::string_view resID, KeyFrame defaultFrame, double fps = 12, int dir = DIR_RIGHT);
    ~BattleRoleAnimation() override;

    /// The last step that concerned it; null before the first.
    BattleActionData* data() const { return record.get(); }
    void setData(const Value& data) override;
    void SetQuality(int lv, int id);
    void setFilterType(int code);
    void setShadow(Ref<Texture> texture);
    /// A blue plate under the numbers of the player's own side, a red one under the enemy's: a figure that looks
    /// at the player does not tell whose it is.
    void showSide(bool isOwn);

    // Buffs.
    void addBuff(const BattleActionData& status);
    void updateBuffRound();
    void removeBuffByRound(const BattleActionData& status);
    void removeBuffByID(int id);
    void removeAllBuff(bool useful = true, bool useless = true);
    /// Colours that belong to no buff, and so never go.
    void setAttackColor(int type);
    void setHPColor(int type);

    // Motions.
    /// The layers for this unit's dust and sparks, in its own coordinates; null for none.
    void setSurroundings(Motes* ground, Motes* air);
    /// The speed of the replay, which the body follows.
    void setRate(double playRate) { rate = playRate; }
    FighterBody* body() const { return ownBody.get(); }
    /// Drops onto its place.
    void arrive();
    void walk(Point target, double speed);
    void leap(Point target, double speed);
    /// Dashes at five times the speed, with after-images.
    void shadowMove(Point target, double speed = SPEED);
    void throwBack(Point target, double speed);
    /// Plays its attack once: a blow from near, a shot from afar.
    void attack(bool isNear);
    /// For an attack that no skill pictures. A strike lunges towards the target's row; a shot lets go a little
    /// early, so that a dart is there at the contact.
    void aimAt(Point target);
    /// Faces backwards until the next arrival, or the end of the attack.
    void turnRound();
    /// No longer waits for the end of its attack.
    void giveUpAttack();
    void shake();
    /// Everything that shows a contact, in this very frame.
    void recoil(bool isCritical);
    /// The frames stand still while a blow sinks in.
    void holdStill(bool isCritical);
    void fall();
    /// Loses its labels and fades.
    virtual void remove();

    void setDir(int dir) override;
    void advanceTime(double seconds) override;

    /// What it was before a knock-back.
    Ref<BattleActionData> oriData;
    bool isInvert = false;
    UnitTipData tipData;

protected:
    void initialize() override;
    void draw() override;
    void onDispose() override;

    virtual Ref<CustomLabel> labelFactory();
    virtual void createLabel();
    virtual void layoutLabel();
    virtual void addBuffData(const Ref<BuffData>& buff);
    virtual void removeBuffData(const Ref<BuffData>& buff);
    virtual void onDeadComplete();

    Ref<CustomLabel> lblAttack, lblSplit, lblHp;

private:
    void drop(BuffList& list, Ref<BuffData> buff);
    void dropNewest(const std::function<bool(const BuffData&)>& matches);
    void addColorFilter(const std::string& name);
    void removeColorFilter(const Ref<BuffData>& buff);
    void showNewestTint();
    void addLabelColor(const Ref<BuffData>& entry);
    void removeLabelColor(const Ref<BuffData>& entry);
    void colourLabel(int code);

    void setOut(FighterBody::Motion motion);
    void onArrived();
    void onClipComplete();
    void standAgain();
    void showShadow();
    void hideShadow();
    void followBody();
    void accompany();
    void accompanyAttack();
    void leaveDust(double everyPixels);
    Point feet() const { return currPos() + Point{0, FighterBody::FEET}; }

    Ref<BattleActionData> record;
    /// The life at its first drawing; less than that shows red.
    std::optional<int> defaultHp;
    int quality = 0;

    // Oldest first.
    BuffList usefulBuff, uselessBuff, otherBuff;
    BuffList filterMap, attackColorMap, hpColorMap;
    Ref<BattleBuffControls> usefulBuffControls, uselessBuffControls;

    Ref<FighterBody> ownBody;
    Ref<Image> imgShadow, imgQualityFlag, imgPlate;
    Ref<Container> numbers, dashShadows;
    Ref<Animated> tweenShake;
    Weak<Motes> ground, air;
    double rate = 1;
    double stillFor = 0;
    Point setOutFrom;
    std::optional<Point> aim;
    int puffs = 0;
    bool isTravelling = false;
    bool isAttacking = false;
};

}  // namespace game
