// A player's general: figure and wings, his name, and life and time where no bar at the top shows them.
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

    BattleUserData* userData() const { return user.get(); }
    /// Before it is shown.
    void setUserData(Ref<BattleUserData> data) { user = std::move(data); }

    // Once it is shown.
    void setName(std::string_view name);
    void setNameColor(Colour colour);
    void setHp(int hp);
    /// The seconds left of his turn; 0 hides them.
    void setTime(int seconds);
    void talk(const std::string& msg);
    void hush();

    void remove() override;

protected:
    void initialize() override;
    void draw() override;
    void onDispose() override;
    void createLabel() override {}
    void addBuffData(const Ref<BuffData>&) override {}
    void removeBuffData(const Ref<BuffData>&) override {}
    void onDeadComplete() override {}

private:
    void addWing(const std::string& key, int wingID);
    void addBadge();
    /// The left edge of something so wide that stands on his outer side.
    double outerSide(double width) const { return side > 0 ? -40 : 40 - width; }

    const int side;
    Ref<BattleUserData> user;
    /// All that is to be read.
    Ref<Container> signs;
    Ref<CustomLabel> lblName, lblTime;
    Ref<Quad> namePlate;
    Ref<Image> imgHp;
    Ref<BattleTalkPanel> talkPanel;
};

}  // namespace game
