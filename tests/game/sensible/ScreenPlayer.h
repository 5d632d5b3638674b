// The sensible player in front of the real client: everything happens with taps and drags. In the first
// battles and against the world boss, the server plays his cards and he watches. In other battles, the test
// calculates the winner and ends the battle at once.
#pragma once

#include "game/modules/newGuide/Pupil.h"
#include "game/sensible/SensiblePlayer.h"

struct FeatureVisit;

class ScreenPlayer : public game::newGuide::Pupil, public SensiblePlayer {
public:
    ScreenPlayer();

    void playGuide() override;
    /// The number of the day, from 1.
    int day() const { return day_; }
    /// Checks that client and server have the same data of the player.
    void expectSameData();
    /// The names of all features that the player has not used yet.
    std::vector<std::string> unusedFeatures() const;

    /// savedState() returns what the server's file does not contain, and continueFrom() continues with it in
    /// a later run.
    engine::Value savedState();
    void continueFrom(const engine::Value& saved);

    // Functions with which the player uses the client -------------------------------------------------------

    /// Reads all messages, follows the guide while it is active, and closes all windows.
    void returnToCity();
    void openFeatureFromCity(const char* feature);
    void openPage(int activity);
    /// Presses a control if a finger can reach it. `target` is its name, its path or its label. Returns false
    /// if there is none.
    bool pressIfReachable(const std::string& target);
    /// Presses these controls one after the other, and leaves out those that can't be pressed.
    void pressAll(const std::vector<std::string>& taps);
    /// Decides the battle that has begun, and leaves it. `own` is the player's fighter, if he does not fight
    /// with his usual deck and full life. Returns true if the player wins.
    bool decideBattle(const localserver::Fighter* own = nullptr);
    /// Lets the server play the player's cards, and watches until the end. Returns true if the player wins.
    bool watchBattle();
    bool upgradeCard(int card) override;
    /// Uses or opens the items in the bag, sells those that the player will never need, and buys slots if too
    /// few are free.
    void tidyBag();
    /// Buys the most expensive goods that the player can pay for in the open shop, but first one that is in
    /// `needed`. Returns false if he can't buy anything.
    bool buyMostExpensive(int money, const std::set<int>& needed = {});
    /// Lets time pass until the condition is true, but not longer than `seconds`. Returns whether it is true.
    bool passUntil(const std::function<bool()>& condition, double seconds = 60);

protected:
    localserver::Server& gameServer() override { return server(); }
    localserver::Player& serverPlayer() override { return player(); }

    void signInAgain() override;
    bool fight(int mission) override;
    bool visitDungeon(int dungeon) override;
    bool openPack(int pack) override;
    void fillDeck() override;
    void wearPiece(const engine::Value& piece) override;
    void strengthenPiece(const engine::Value& piece) override;
    void decomposeSpareCards() override;
    void sweep(int mission, int count) override;
    void collectSweep() override;
    bool eatMeal() override;
    bool buyStamina() override;
    void claimRewards() override;
    bool visitNextFeature() override;
    void claimDailyRewards() override;

private:
    static bool isStoryShown();
    /// Returns the control with this name, path or label, or null if a finger can't press it.
    const kit::Control* reachableControl(const std::string& target);
    /// Observes the server's replies, and records which features they show as used.
    void recordUses();
    void enterCity();
    void keepPicturesLoaded();
    int dayOfLastUse(const char* feature) const;
    bool isDue(const FeatureVisit& visit);
    void visitWindow(const FeatureVisit& visit);
    void pressAllClaims();
    /// Claims level packages, army pay and achievements.
    void claimForLevels();
    void openMap();
    void selectMission(int mission);
    bool endBattleAgainst(const localserver::Fighter& enemy, const localserver::Fighter* own = nullptr);
    void leaveBattle();
    void invitePartner();
    void turnOverCards();
    /// Returns the cell of this piece after scrolling to it, or null if the list does not contain the piece.
    kit::ListCell* scrollToCell(kit::List& list, const engine::Value& piece);
    bool isNeeded(const engine::Value& entry);
    void useOrSell(const engine::Value& entry);
    void openBoxes(const engine::Value& boxes);
    bool buyBagSlots();
    static bool hasHero(int card);

    const engine::Ref<engine::Container> pictureOwner = engine::make<engine::Container>();
    int day_ = 1;
    int levelOfLastClaim = 0;
    /// `lastTries` holds the last day on which the player visited a feature, and `lastUses` the last day on
    /// which he could really use it. The key is the feature's name.
    std::map<std::string, int> lastTries, lastUses;
};
