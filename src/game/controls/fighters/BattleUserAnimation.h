// A player's general on the board, with his wings and his name. He also shows his life and the seconds of his
// turn if the life bars at the top of the screen are switched off.
#pragma once

#include "game/controls/fighters/BattleRoleAnimation.h"
#include "game/records/battle/BattleUserData.h"

namespace game {

class BattleTalkPanel;

class BattleUserAnimation : public BattleRoleAnimation {
public:
    BattleUserAnimation(std::string_view resID, int wingID, KeyFrame defaultFrame, double fps = 12,
                        int dir = DIR_RIGHT);
    ~BattleUserAnimation() override;

    BattleUserData* userData() const { return userData_.get(); }
    /// Must be called before the general is shown.
    void setUserData(Ref<BattleUserData> data) { userData_ = std::move(data); }

    // The next four functions do nothing until the general is shown.
    void setName(std::string_view name);
    void setNameColor(Colour colour);
    void setHp(int hp);
    /// Shows how many seconds the player's turn still lasts; 0 hides the number.
    void setTime(int seconds);
    void talk(const std::string& msg);
    void stopTalking();

    void remove() override;

protected:
    /// His feet are above his name, and so higher than those of a soldier.
    double feetY() const override { return 21; }
    void initialize() override;
    void draw() override;
    void onDispose() override;
    void createLabel() override {}
    void addBuffData(const Ref<BuffData>&) override {}
    void removeBuffData(const Ref<BuffData>&) override {}
    void onDeadComplete() override {}

private:
    void addWing(const std::string& key, int wingID);
    void addDiamondCount();
    /// Returns the x for a part with this width. The part begins 40 pixels behind the general's middle and
    /// extends forwards.
    double outerX(double width) const { return side > 0 ? -40 : 40 - width; }

    /// The side of the board: 1 for the left, -1 for the right.
    const int side;
    Ref<BattleUserData> userData_;
    /// Holds all texts, and the pictures beside them.
    Ref<Container> labels;
    Ref<CustomLabel> lblName, lblTime;
    Ref<Quad> namePlate;
    Ref<Image> imgHp;
    Ref<BattleTalkPanel> talkPanel;
};

}  // namespace game
