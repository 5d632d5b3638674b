// The screen of the city, with its buildings, its buttons and the player's panel.
//
// A tap on an open building or on the button of a feature raises "TapNavition" with its name, and the
// controller opens the feature. SceneView.cpp creates the screen. SceneViewTime.cpp contains the parts that
// change with time, SceneViewGuide.cpp reacts to new levels, and SceneViewChat.cpp shows the chat.
#pragma once

#include <set>

#include "engine/time/Tween.h"
#include "game/base/View.h"
#include "game/controls/ButtonGlow.h"
#include "game/controls/Countdown.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomFlag.h"
#include "game/controls/CustomLabel.h"
#include "game/modules/scene/SceneModel.h"
#include "kit/List.h"

namespace game {
class ChatButton;
class NewGuideArrow;
}  // namespace game

namespace game::scene {

class TimedFeatureIcons;
class SceneBuild;
class SceneCenterBroadCastPanel;
class SceneChatPanel;
class SceneUserInfoPanel;

class SceneView : public ViewOf<SceneModel> {
public:
    SceneView();
    ~SceneView() override;

    // Controls that other classes can use, such as the controller and the guide.
    Ref<CustomButton> btnWar, btnAdventure, btnShop, btnActivity, btnFirstPay, btnLuckyDraw, btnHelper;
    /// The light around btnFirstPay. Null if the player had already claimed the reward for his first top-up
    /// when the city was created, or if there was no data about this reward.
    Ref<ButtonGlow> mcFirstPay;
    Ref<ButtonGlow> provisionsGlow;
    Ref<SceneUserInfoPanel> userPanel;
    Ref<SceneCenterBroadCastPanel> centerBroadCastPanel;
    Ref<SceneChatPanel> ChatPanel;
    Ref<Container> feaNavtionHorizontal;
    Ref<List> listNavition;
    SceneBuild* getBuildByName(std::string_view name) const;

    // Two buttons that are shown for a limited time, and their countdowns: the box for players who spend
    // gold, and the recruitment of a hero.
    Ref<CustomButton> btnBoxComsume, btnRecruit;
    Ref<CustomLabel> lblTime, lblRecriut;
    const Ref<Countdown> timer = adopt(make<Countdown>()), rescuitTimer = adopt(make<Countdown>());
    /// Shows the button with this name for a number of seconds. 0 hides it.
    void showTimedButton(std::string_view name, int seconds);

    // Functions that update lights, badges and buttons from the player's data and from other features.
    void changeAdventure();
    void changeMcActivity();
    void changeMonth();
    void changeFirstPay();
    void changeShop();
    void changeProvisions();
    void changeLuckyDrawMC(bool show);

    /// Takes the server's time of day, such as "13:05", which arrives with every heartbeat. Shows the
    /// features that are open at this time, and tells the activities window whether a meal is being served.
    void updateTimeHandler(const std::string& time);
    /// Removes the icon of the meal that the player has eaten.
    void finishMeal();
    const std::string& timeText() const { return timeText_; }

    // A light and an arrow that show a new player the way to the campaign.
    void showWarLight();
    void hideWarLight();
    void showWarArrow();
    void hideWarArrow();

    /// Unlocks a building. For a feature without a building, only notes that it is open.
    void openBuild(const std::string& name);
    /// True prevents the city from showing its own arrow during a lesson of the guide.
    void setIsGuide(bool isGuide) { isGuideRunning = isGuide; }

    // These functions remember whether the chat has a message that the player has not seen. The city does not
    // show this at the moment.
    void showChatLight();
    void hideChatLight() { isChatLighting = false; }

    /// The handle of the chat board. A tap on it opens or closes the board.
    Ref<ChatButton> chatButton;
    bool isOpenChat() const { return isOpenChat_; }

protected:
    void initialize() override;
    void onDispose() override;

private:
    void createBackground();
    void createNavition();
    void createSideBar();
    void createButtons();
    void createTimedButtons();
    void createLights();
    void listenToFeatures();
    Ref<CustomButton> addButton(const char* name, const char* texture, double x, double y, Container* parent);
    void raiseTap(const std::string& name);
    void onSelectNavition();
    void onTapFoldBars();
    void showChatPanelAt(double y);
    void slideBars(double barX, double sideY, double degrees, double seconds);

    void createTimeIcons();
    void stopButtonSlides();
    Tween* slideButton(DisplayObject& button, double x);
    /// Opens the feature to which an icon of TimedFeatureIcons belongs. For "活动", shows the page with the
    /// meals.
    void openActivity(const std::string& name);

    void createChat();
    void createChatBoard();
    void onChatText(Event& event);
    void openChatWindow();
    void toggleChatBoard();

    void listenToLevel();
    void onLevel(Event& event);
    void onBattleOver();
    void checkReachedLevel();
    void onGuideActionComplete(Event& event);
    void beginNextLesson();
    void checkOpenBuild(int level);
    void onPiece(Event& event);

    std::vector<Ref<SceneBuild>> buildings;
    std::set<std::string, std::less<>> openFeatureNames;
    Ref<CustomButton> btnFoldBars, btnMonth, btnProvisions;
    Ref<Container> sideBar;
    bool areBarsFolded = false;
    Ref<ButtonGlow> activityGlow, monthGlow, warGlow;
    Ref<CustomFlag> adventureBadge, shopBadge, luckyDrawBadge;

    std::string timeText_;
    Ref<TimedFeatureIcons> timedFeatureIcons;
    Ref<NewGuideArrow> warArrow;
    Ref<Tween> warArrowSlide;
    std::vector<Ref<Tween>> barSlides, buttonSlides;

    Ref<Control> chatBoard;
    std::vector<Ref<Tween>> chatSlides;
    bool isOpenChat_ = false;
    bool isChatLighting = false;

    bool isGuideRunning = false;
    /// True from the loss of the connection until the player has signed in again.
    bool isConnectionLost = false;
    /// The player's newest level. checkReachedLevel() opens its features.
    int reachedLevel = 0;
};

}  // namespace game::scene
