// The screen of the city: houses, buttons, the player's panel, and what comes and goes with the hour.
//
// Every tap ends as "TapNavition" with a name, which the controller leads to its feature.
// SceneView.cpp builds the screen, SceneViewTime.cpp moves it along with the clock,
// SceneViewGuide.cpp follows the player's level, and SceneViewChat.cpp shows what is said.
#pragma once

#include <set>

#include "engine/time/Timer.h"
#include "engine/time/Tween.h"
#include "game/base/View.h"
#include "game/controls/ButtonGlow.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomFlag.h"
#include "game/controls/CustomLabel.h"
#include "kit/List.h"

namespace game {
class ChatButton;
class NewGuideArrow;
}  // namespace game

namespace game::scene {

class EventIcons;
class SceneBuild;
class SceneCenterBroadCastPanel;
class SceneChatPanel;
class SceneUserInfoPanel;

class SceneView : public View {
public:
    SceneView();
    ~SceneView() override;

    // What the controller shows and hides, and the guide points at.
    Ref<CustomButton> btnWar, btnAdventure, btnShop, btnActivity, btnFirstPay, btnLuckyDraw, btnHelper;
    /// The light around the first purchase; null when there is nothing to light up.
    Ref<ButtonGlow> mcFirstPay;
    Ref<ButtonGlow> mcProvisions;
    Ref<SceneUserInfoPanel> userPanel;
    Ref<SceneCenterBroadCastPanel> centerBroadCastPanel;
    Ref<SceneChatPanel> ChatPanel;
    Ref<Container> feaNavtionHorizontal;
    Ref<List> listNavition;
    SceneBuild* getBuildByName(std::string_view name) const;

    // Two offers with a countdown.
    Ref<CustomButton> btnBoxComsume, btnRecruit;
    Ref<CustomLabel> lblTime, lblRecriut;
    int mt = 0;
    int rescuitT = 0;
    Ref<Timer> timer, rescuitTimer;
    /// By the name of its button; 0 seconds hide it.
    void showOffer(std::string_view name, int seconds);

    // Lights and dots follow the player's record and other features' news.
    void changeAdventure();
    void changeMcActivity();
    void changeMonth();
    void changeFirstPay();
    void changeShop();
    void changeProvisions();
    void changeLuckyDrawMC(bool show);

    /// The server's time of day, such as "13:05", with every heartbeat.
    void updateTimeHandler(const std::string& time);
    const std::string& timeText() const { return serverTime; }

    // Where a new player goes next.
    void showWarLight();
    void hideWarLight();
    void showWarArrow();
    void hideWarArrow();

    /// A house appears, or a feature without one counts as open.
    void openBuild(const std::string& name);
    /// The guide runs, so that nothing else points anywhere.
    void setIsGuide(bool isGuide) { guided = isGuide; }

    // There is a line in the chat that the player may not have seen.
    void showChatLight();
    void hideChatLight() { isChatLighting = false; }

    /// Slides the chat board in and out whenever it is "triggered".
    Ref<ChatButton> chatButton;
    bool isOpenChat() const { return isBoardOpen; }

protected:
    void initialize() override;
    void onDispose() override;

private:
    void createBackground();
    void createNavition();
    void createSideBar();
    void createButtons();
    void createOffers();
    void createLights();
    void listenToFeatures();
    Ref<CustomButton> addButton(const char* name, const char* texture, double x, double y, Container* parent);
    void raise(const std::string& name);
    void onSelectNavition();
    void onTapScale();
    void placeTicker(double y);
    void slideBars(double barX, double sideY, double degrees, double seconds);

    void createTimeIcons();
    void onReturn();
    void onTick(int& seconds, Timer& timer, CustomButton& button, CustomLabel& label);
    void stopOffers();
    Tween* slideOffer(DisplayObject& offer, double x);
    void openActivity(const std::string& name);

    void createChat();
    void createChatBoard();
    void onChatText(Event& event);
    void openChat();
    void slideChat();

    void listenToLevel();
    void onLevel(Event& event);
    void onGrown();
    void checkReachedLevel();
    void onGuideActionComplete(Event& event);
    void explainNext();
    void checkOpenBuild(int level);
    void onPiece(Event& event);

    std::vector<Ref<SceneBuild>> builds;
    std::set<std::string, std::less<>> openNames;
    Ref<CustomButton> btnScale, btnMonth, btnProvisions;
    Ref<Container> sideBar;
    bool areBarsAway = false;
    Ref<ButtonGlow> mcActivity, mcMonth, mcWar;
    Ref<CustomFlag> adventureDot, shopDot, luckyDrawDot;

    std::string serverTime;
    double leftAt = 0;
    Ref<EventIcons> icons;
    Ref<NewGuideArrow> warArrow;
    Ref<Tween> arrowSlide;
    std::vector<Ref<Tween>> barSlides, offerSlides;

    Ref<Control> chatBoard;
    std::vector<Ref<Tween>> chatSlides;
    bool isBoardOpen = false;
    bool isChatLighting = false;

    bool guided = false;
    /// Until he is signed in again.
    bool isLineLost = false;
    int reachedLevel = 0;
};

}  // namespace game::scene
