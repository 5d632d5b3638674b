// The battle screen. It is built when its pictures are loaded, and plays the model's actions one after the
// other.
//
// Raises these events:
// - "BattleStart" when the screen is built
// - "OwnRound" when a turn of the viewer's side begins
// - "BeginCount" when any turn begins
// - "UserShuffle" when the player says whether he wants another first hand, "CompleteShuffle" when his time
//   for this answer is over. Both contain the data for the request.
// - "CardRefused" when the server refuses a card that the player has played
// - "Victory" or "Defeat", and then "ShowReward", when the result screen opens
// - "BattleFinish" with "win" or "lose", or without data if there was no result screen
//
// BattleActionPlayer raises "CardPlayed", "JoinAction", "WalkComplete" and "HitComplete" on this view. Also
// "SaveReport" bubbles from the result screen to this view.
#pragma once

#include "engine/display/Image.h"
#include "engine/time/Tween.h"
#include "game/controls/CustomButton.h"
#include "game/modules/battle/BattleModel.h"

namespace game {
struct BattleUserShuffle;
}

namespace game::battle {

class BattleActionPlayer;
class BattleBloodControls;
class BattleCardList;
class BattleDeadCardListPopup;
class BattleDestroyControl;
class BattleEffect;
class BattleFormation;
class BattleLoader;
class BattleMenuList;
class BattleShuffleCardConfirm;
class FinishScreen;

class BattleView : public ViewOf<BattleModel> {
public:
    BattleView();
    ~BattleView() override;

    void settle(Model* model, IAssetFactory* assets) override;

    /// Plays the next actions, unless one is still playing.
    void onDoAction();
    /// Closes the battle at once, even while an action is playing.
    void onClose();
    /// Shows the result screen, unless it is already open.
    void endBattle(const Ref<BattleResultData>& result);
    /// Enables or disables the button that ends the turn, and the button that starts the destroy mode.
    void setButtonEnabled(bool isEnabled);
    /// In destroy mode, a tap on a unit of the player, or of his simulated partner, removes this unit.
    void setDestroyMode(bool isOn);

    /// Stops the battle after the current action. To continue, clear this and call onDoAction().
    bool isStopping = false;

    // All parts are null until "BattleStart".
    Ref<BattleFormation> formation;
    Ref<BattleEffect> effect;
    Ref<BattleCardList> cardList;
    Ref<CustomButton> btnEndRound;
    Ref<CustomButton> btnMenu;
    Ref<CustomButton> btnManualOrAuto;
    Ref<BattleMenuList> menuList;
    Ref<BattleDestroyControl> destroyControl;
    /// Null until "BattleStart", and always null if the player has switched the life bars off.
    Ref<BattleBloodControls> bloodInfo;
    /// The result screen. Null until the battle has ended.
    Ref<FinishScreen> finishPanel;

protected:
    void onDispose() override;

private:
    /// The number of an action. finishAction() accepts only the number of the current action, and only once.
    using Ticket = unsigned;

    /// Converts seconds at normal speed into seconds at the speed of the battle.
    static double atBattleSpeed(double seconds) { return seconds / BattleModel::playRate; }

    // The parts of the screen.
    void loadPictures();
    void buildScreen();
    void addBoard();
    void addHand();
    void addButtons();
    void updateTransparency();
    void addChat();
    void addBloodInfo();
    void coverHandInDemonstration();
    void onMenu();
    void showDeadCards();

    // The actions.
    void initData();
    void nextAction();
    void beginAction(const Ref<BattleActionData>& action);
    void analysisAkListAction(const Ref<BattleActionData>& action, Ticket ticket);
    void finishAction(Ticket ticket);
    void endBattleAfter(double seconds, const Ref<BattleResultData>& result);

    // The turns.
    void listenToTurns();
    void swapAction(const BattleStatusData& status, Ticket ticket);
    void updatePlayerRecord(const BattleStatusData& status);
    void updateHand(const BattleStatusData& status, bool canPlay);
    void beginTurn();
    void showTurnBanner(Ticket ticket);
    void startCountDown();
    void endSendCardAction();
    void resetCountAction();
    void setDeploying(bool isOn);
    void updateHandLock();
    void onEndRound(Event& event);
    void onSendCard(Event& event);
    void onSecond();
    void onReadyUser(Event& event);
    void onAutoSwitched();

    // The question whether the player wants another first hand.
    void listenToShuffle();
    void addShuffleQuestion();
    void showShuffleQuestion();
    void answerShuffle(bool isWanted);
    void onShuffled(Event& event);
    void removeShuffleQuestion();
    void showWaitingSign();

    Ref<BattleLoader> loader;
    Ref<BattleActionPlayer> actionPlayer;
    Ref<Image> imgRoundFlag;
    Ref<Image> imgDeadRound;
    Ref<BattleDeadCardListPopup> deadCardList;
    Ref<BattleShuffleCardConfirm> shuffleCardConfirm;
    /// The newest offer, and the one that the player has accepted last.
    Ref<BattleUserShuffle> shuffleData, acceptedShuffle;
    /// Tells the player that others are still choosing their first hand.
    Ref<DisplayObject> waitingSign;

    bool isLoadedAsset = false;
    bool isAction = false;
    /// Whether nextAction() is running.
    bool isTakingActions = false;
    /// Whether the result is known. No more actions are played then.
    bool isResultKnown = false;
    /// The number of the current action.
    Ticket currentTicket = 0;
    /// Ends an action that takes too long.
    Ref<DelayedCall> watchdog;
    /// The side whose turn is shown, or 0 before the first turn.
    int side = 0;
    /// Whether it is the player's turn to play cards. While the server plays his cards, his hand is locked
    /// even if this is true.
    bool isDeploying = false;
};

}  // namespace game::battle
