// The battle screen. It is built when the pictures are there, and plays the model's actions one after the other.
//
// Raises "BattleStart" when it is built, "OwnRound" and "BeginCount" when a turn begins, "UserShuffle" and
// "CompleteShuffle" with the requests of the same purpose, "CardRefused", "ShowReward" when the last screen is up, and
// "BattleFinish" with "win", "lose" or nothing. The action player raises "CardPlayed", "JoinAction", "WalkComplete" and
// "HitComplete" on it; "SaveReport" bubbles up from the last screen.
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

class BattleView : public View {
public:
    BattleView();
    ~BattleView() override;

    void settle(Model* model, IAssetFactory* assets) override;

    /// Goes on with the next action, unless one is playing.
    void onDoAction();
    /// Ends the battle at once, with whatever is playing.
    void onClose();
    /// Shows the last screen, once.
    void endBattle(const Ref<BattleResultData>& result);
    /// Of ending the turn, and of the shovel.
    void setButtonEnabled(bool isEnabled);
    /// With the shovel a tap on a unit removes it.
    void setDestroyMode(bool isOn);

    /// No further action begins, until this is cleared and onDoAction() is called.
    bool isStopping = false;

    // All null until "BattleStart".
    Ref<BattleFormation> formation;
    Ref<BattleEffect> effect;
    Ref<BattleCardList> cardList;
    Ref<CustomButton> btnEndRound;
    Ref<CustomButton> btnMenu;
    Ref<CustomButton> btnManualOrAuto;
    Ref<BattleMenuList> menuList;
    Ref<BattleDestroyControl> destroyControl;
    /// Null too when the player has switched it off.
    Ref<BattleBloodControls> bloodInfo;
    Ref<FinishScreen> finishPanel;

protected:
    void onDispose() override;

private:
    /// Stands for one action of the chain. Only the present one can move the chain on, and only once.
    using Ticket = unsigned;

    BattleModel& battle() const { return *model<BattleModel>(); }
    /// So many seconds at the speed of the battle.
    static double paced(double seconds) { return seconds / BattleModel::playRate; }

    // The shell.
    void load();
    void build();
    void addBoard();
    void addHand();
    void addButtons();
    void revealBoard();
    void addChat();
    void addBloodInfo();
    void addTeaching();
    void onMenu();
    void showDeadCards();

    // The chain.
    void initData();
    void nextAction();
    void begin(const Ref<BattleActionData>& action);
    void analysisAkListAction(const Ref<BattleActionData>& action, Ticket ticket);
    void finish(Ticket ticket);
    void endAfter(double seconds, const Ref<BattleResultData>& result);

    // The turns.
    void followTurns();
    void swapAction(const BattleStatusData& status, Ticket ticket);
    void noteCounts(const BattleStatusData& status);
    void updateHand(const BattleStatusData& status, bool canPlay);
    void beginTurn();
    void showBanner(Ticket ticket);
    void startCountDown();
    void endSendCardAction();
    void resetCountAction();
    void setDeploying(bool isOn);
    void updateLock();
    void onEndRound(Event& event);
    void onSendCard(Event& event);
    void onSecond();
    void onReadyUser(Event& event);
    void onAutoSwitched();

    // The offer of another first hand.
    void followShuffle();
    void addShuffleOffer();
    void showShuffleOffer();
    void answerShuffle(bool isWanted);
    void onShuffled(Event& event);
    void removeShuffleOffer();
    void awaitOthers();

    Ref<BattleLoader> loader;
    Ref<BattleActionPlayer> player;
    Ref<Image> imgRoundFlag;
    Ref<Image> imgDeadRound;
    Ref<BattleDeadCardListPopup> deadCardList;
    Ref<BattleShuffleCardConfirm> shuffleCardConfirm;
    Ref<BattleUserShuffle> shuffleData;
    /// That the others still deal.
    Ref<DisplayObject> othersSign;

    bool isLoadedAsset = false;
    bool isAction = false;
    bool isPulling = false;
    /// The result is known: nothing more is played.
    bool isDecided = false;
    Ticket ticket = 0;
    Ref<DelayedCall> watchdog;
    /// Whose turn is shown; 0 before the first.
    int side = 0;
    /// The player may place cards.
    bool isDeploying = false;
};

}  // namespace game::battle
