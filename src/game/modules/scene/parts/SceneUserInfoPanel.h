// The panel in the corner of the city, with the player's portrait, name, level, money and stamina.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/CustomButton.h"
#include "game/controls/StyleLabel.h"

namespace game {
struct LevelUpData;
}

namespace game::scene {

class LevelUpPanel;
class OrderTipWin;

/// Raises "TapUserInfo" or "TapPay" when the player wants to open a feature. The data is the name of the
/// door, as in SceneController.cpp.
class SceneUserInfoPanel : public Control {
public:
    SceneUserInfoPanel();
    ~SceneUserInfoPanel() override;

    LevelUpPanel* levelUpPanel() const { return levelUpPanel_.get(); }
    /// Updates the sound button. It looks muted only while both music and sound effects are off.
    void updateSoundButton();

protected:
    void initialize() override;
    void draw() override;

private:
    /// A number that blinks when it grows or shrinks.
    struct Amount {
        Ref<StyleLabel> label;
        int value = 0;
        void show(int newValue, const std::string& text);
    };

    void addPortrait();
    void addNameBox(double x, double y);
    /// Adds a box with an icon, an amount and a plus button. `door` is the name of the feature that the plus
    /// button opens. If it is empty, the button offers stamina.
    Ref<Container> addAmount(Amount& amount, const char* icon, const char* door, double x, double y);
    void addVipBox(double x, double y);
    void addSoundButton(double x, double y);
    void toggleSound();
    void buyStamina();
    void onUpdateValue(Event& event);
    void setLevelGains(int oldLevel);
    void showLevelUpAfterRewards();
    void showLevelUp();
    void onTapStamina(Event& event);
    void onTapVip(Event& event);

    Ref<CustomLabel> playerNameLabel, levelLabel;
    Amount gold, silver, stamina;
    Ref<Container> vip;
    Ref<engine::Image> vipLevelIcon;
    Ref<CustomButton> btnPortrait, btnSound;
    const Ref<LevelUpPanel> levelUpPanel_;
    const Ref<OrderTipWin> staminaTip;
    const Ref<LevelUpData> levelGains;
    int lastLevel;
};

}  // namespace game::scene
