// The sensible player in front of the real client: everything happens with taps and drags. In the first
// battles, the server plays his cards and he watches. In later battles, the test calculates the winner and
// ends the battle at once.
#pragma once

#include "game/modules/newGuide/Pupil.h"
#include "game/sensible/Sensible.h"

struct Errand;

class AtTheScreen : public game::newGuide::Pupil, public Sensible {
public:
    AtTheScreen();

    void learn() override;
    /// The number of the day, from 1.
    int day() const { return today; }
    /// Checks that client and server have the same data of the player.
    void expectAgreement();
    /// The names of all features that the player has not used yet.
    std::vector<std::string> neverUsed() const;

    /// savedState() returns what the server's file does not contain, and continueFrom() continues with it in
    /// a later run.
    engine::Value keep();
    void comeBack(const engine::Value& kept);

    // Functions with which the player uses the client -------------------------------------------------------

    /// Reads all messages, follows the guide while it is active, and closes all windows.
    void returnToCity();
    void enterHouse(const char* feature);
    void openPage(int activity);
    /// Presses a control if a finger can reach it. `place` is its name, its path or its label. Returns false
    /// if there is none.
    bool pressIfThere(const std::string& place);
    /// Presses these controls one after the other, and leaves out those that can't be pressed.
    void follow(const std::vector<std::string>& taps);
    /// Decides the battle that has begun, and leaves it. `own` is the player's fighter, if he does not fight
    /// with his usual deck and full life. Returns true if the player wins.
    bool fightOn(const localserver::Fighter* own = nullptr);
    /// Lets the server play the player's cards, and watches until the end. Returns true if the player wins.
    bool watchFight();
    bool upgrade(int card) override;
    /// Uses or opens the items in the bag, and sells those that the player will never need.
    void tidyBag();
    /// Buys the most expensive goods that the player can pay for in the open shop, but first one that is in
    /// `needed`. Returns false if he can't buy anything.
    bool buyBest(int purse, const std::set<int>& needed = {});
    /// Lets time pass until the condition is true, but not longer than `seconds`. Returns whether it is true.
    bool hurry(const std::function<bool()>& condition, double seconds = 60);

protected:
    localserver::Server& world() override { return server(); }
    localserver::Player& self() override { return player(); }

    void signInAgain() override;
    bool fight(int stage) override;
    bool visitDungeon(int dungeon) override;
    bool openPack(int pack) override;
    void fillDeck() override;
    void wear(const engine::Value& piece) override;
    void strengthen(const engine::Value& piece) override;
    void dissolveSpares() override;
    void sweep(int stage, int count) override;
    void collectSweep() override;
    bool eat() override;
    bool buyStamina() override;
    void claim() override;
    bool runErrand() override;
    void beginDay() override;

private:
    static bool isToldAStory();
    /// Returns the control with this name, path or label, or null if a finger can't press it.
    const kit::Control* reachable(const std::string& place);
    /// Observes the server's replies, and records which features they show as used.
    void listen();
    void enter();
    void keepPictures();
    int lastUse(const char* what) const;
    bool isDue(const Errand& errand);
    void look(const Errand& errand);
    void claimAll();
    /// Claims level packages, army pay and achievements.
    void collectForLevels();
    void openMap();
    void choose(int stage);
    bool endBattle(const localserver::Fighter& enemy, const localserver::Fighter* own = nullptr);
    void leaveBattle();
    void findPartner();
    void drawCards();
    /// Returns the cell of this piece after scrolling to it, or null if the list does not contain the piece.
    kit::ListCell* cellOf(kit::List& places, const engine::Value& piece);
    bool isNeeded(const engine::Value& entry);
    void useOrSell(const engine::Value& entry);
    void openBoxes(const engine::Value& boxes);
    bool buyPlaces();
    static bool hasHero(int card);

    const engine::Ref<engine::Container> shelf = engine::make<engine::Container>();
    int today = 1;
    int levelCollected = 0;
    /// The last day on which the player tried a visit, and on which he really used a feature. The key is the
    /// name.
    std::map<std::string, int> tried, usedOn;
};
