// A unit on the battle board: its figure with a shadow, its attack and life below, and the icons of its buffs
// above.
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
class ParticleLayer;

using BuffList = std::vector<Ref<BuffData>>;

/// The data that the player sees after a tap on a unit.
struct UnitTipData {
    /// Null for a general.
    Ref<CardData> card;
    std::string userName;
    /// The unit's current buffs, as BuffData. The list can still be visible after the unit is gone.
    Ref<ListCollection> buffs = make<ListCollection>();
};

class BattleRoleAnimation : public Animation {
public:
    /// The values of BuffData::show. Each one colours the attack or the life of a unit.
    static constexpr int ATTACK_RAISED = 1, ATTACK_LOWERED = 2, HP_RAISED = 3, HP_LOWERED = 4;

    BattleRoleAnimation(std::string_view resID, KeyFrame defaultFrame, double fps = 12, int dir = DIR_RIGHT);
    ~BattleRoleAnimation() override;

    /// Returns the last step of the battle that concerned this unit, or null before the first one.
    BattleActionData* data() const { return data_.get(); }
    void setData(const Value& data) override;
    /// Adds a frame for a card of quality 4 or higher, and a glow if the card is also awakened.
    void SetQuality(int cardQuality, int cardId);
    /// Gives the figure the glow of an awakened card with this `hero_type`. Other numbers change nothing.
    void showAwakenedGlow(int heroType);
    /// Lets the unit stand in the flames of its card. Without a texture, does nothing.
    void showFlames(Ref<Texture> texture);
    void setShadow(Ref<Texture> texture);
    /// Shows a plate under the attack and life: blue for the player's own side, red for the enemy's. The
    /// figure alone does not show whose unit it is.
    void showSide(bool isOwn);

    void addBuff(const BattleActionData& status);
    void updateBuffRound();
    void removeBuffByRound(const BattleActionData& status);
    void removeBuffByID(int id);
    /// Removes the buffs that help the unit (`useful`), those that harm it (`useless`), or both, but no
    /// permanent buffs. The figure loses the colours of all buffs.
    void removeAllBuff(bool useful = true, bool useless = true);
    /// The next two functions colour the attack or the life. `type` is one of the values from ATTACK_RAISED
    /// to HP_LOWERED. Unlike the colour of a buff, this colour is never removed.
    void setAttackColor(int type);
    void setHPColor(int type);

    /// Sets the layers on which this unit shows its dust and sparks. Both layers must use the same
    /// coordinates as the unit. With null, the unit shows none.
    void setEffectLayers(ParticleLayer* ground, ParticleLayer* air);
    /// Sets the speed factor of the battle. It applies from the unit's next motion on.
    void setRate(double playRate) { rate = playRate; }
    FighterBody* body() const { return body_.get(); }
    /// Returns the place on the board where the unit stands.
    Point feet() const { return currPos() + Point{0, feetY()}; }
    /// Plays the entrance: the unit drops onto its cell.
    void arrive();
    void walk(Point target, double speed);
    void leap(Point target, double speed);
    /// Moves at five times `speed`, followed by pale copies of the figure.
    void shadowMove(Point target, double speed = SPEED);
    void throwBack(Point target, double speed);
    /// Plays the attack once: a strike if the target is near, otherwise a shot.
    void attack(bool isNear);
    /// Aims the attack that has just begun at `target`: a strike leans towards the target, and a shot sends a
    /// dart. Call this only if no skill shows a projectile of its own.
    void aimAt(Point target);
    /// Turns the unit backwards until it arrives or its attack ends.
    void faceBackwards();
    /// Ends the animation of an attack early. Does nothing if the unit isn't attacking.
    void endAttack();
    void shake();
    /// Shows at once that the unit has been hit, with a motion, a white flash, a short pause, light and
    /// sparks.
    void showHit(bool isCritical);
    /// Pauses the animation for a moment when a hit lands. A critical hit pauses it longer.
    void pauseForHit(bool isCritical);
    void fall();
    /// Removes the labels and fades the figure out. After that, the figure is disposed, unless it is a
    /// general.
    virtual void remove();

    void setDir(int dir) override;
    void advanceTime(double seconds) override;

    /// The unit's last step before it was thrown back. Null if that has never happened.
    Ref<BattleActionData> oriData;
    /// Whether the unit faces backwards.
    bool isInvert = false;
    UnitTipData tipData;

protected:
    /// Returns the distance from the unit's position down to its feet, in pixels.
    virtual double feetY() const { return FighterBody::FEET; }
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
    void removeBuffFrom(BuffList& list, Ref<BuffData> buff);
    void removeNewestBuff(const std::function<bool(const BuffData&)>& matches);
    void showState(const BuffData& buff);
    void hideState(int buffId);
    void addColorFilter(const std::string& name);
    void removeColorFilter(const Ref<BuffData>& buff);
    void showNewestTint();
    void addLabelColor(const Ref<BuffData>& entry);
    void removeLabelColor(const Ref<BuffData>& entry);
    void colourLabel(int code);

    void startMove(FighterBody::Motion motion);
    void onArrived();
    void onClipComplete();
    void returnToStand();
    /// Shows the pale copies of the figure that follow it during a dash.
    void showShadow();
    void hideShadow();
    /// Updates the shadow on the ground.
    void updateShadow();
    void addMotionEffects();
    void addAttackEffects();
    void leaveDust(double pixelsBetweenPuffs);

    /// The `res` of the unit's card, or the `img_id` of a general.
    const std::string res;
    Ref<BattleActionData> data_;
    /// The life that was shown first. The number becomes red as soon as the life is lower.
    std::optional<int> initialHp;
    int quality = 0;

    // The buffs on the unit, the oldest first. Permanent buffs are only in `permanentBuffs`.
    BuffList helpfulBuffs, harmfulBuffs, permanentBuffs;
    /// The buffs that colour the figure, the attack and the life, the oldest first.
    BuffList tintingBuffs, attackColourBuffs, hpColourBuffs;
    Ref<BattleBuffControls> helpfulBuffIcons, harmfulBuffIcons;
    /// The flames, the ice and so on that surround the figure, by the id of their buff.
    std::map<int, Ref<FrameClip>> states;

    Ref<FighterBody> body_;
    Ref<Image> imgShadow, imgQualityFlag, imgPlate;
    Ref<Container> numbers, dashCopies;
    Ref<Animated> shakeTween;
    Weak<ParticleLayer> groundLayer, airLayer;
    double rate = 1;
    double pauseSecondsLeft = 0;
    Point moveStart;
    std::optional<Point> aimPoint;
    int dustCount = 0;
    bool isTravelling = false;
    bool isAttacking = false;
};

}  // namespace game
