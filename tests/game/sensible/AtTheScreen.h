// The sensible player in front of the real client: all he does, he does with taps and drags. He lets the
// computer fight for him, and looks on while he is new. Later battles are decided as soon as they have begun,
// as they would end.
#pragma once

#include "game/modules/newGuide/Pupil.h"
#include "game/sensible/Sensible.h"

struct Errand;

class AtTheScreen : public game::newGuide::Pupil, public Sensible {
public:
    AtTheScreen();

    void learn() override;
    /// From 1.
    int day() const { return today; }
    /// Client and server tell the same of him.
    void expectAgreement();
    /// The features of the game that he has never used.
    std::vector<std::string> neverUsed() const;

    /// All that is left of him besides the server's file, and how he comes back from it.
    engine::Value keep();
    void comeBack(const engine::Value& kept);

    // How he gets about, for his errands -------------------------------------------------------------------------

    /// Reads what is new, follows the guide as far as it leads, and closes what is open.
    void returnToCity();
    void enterHouse(const char* feature);
    void openPage(int activity);
    /// By its name, its path or its label.
    bool pressIfThere(const std::string& place);
    /// One after the other; what can't be pressed is left out.
    void follow(const std::vector<std::string>& taps);
    /// Whatever battle has begun, to its end. Without a fighter he fights with all that he has.
    bool fightOn(const localserver::Fighter* own = nullptr);
    /// The computer plays for him, and he looks on. Whether he has won.
    bool watchFight();
    bool upgrade(int card) override;
    /// Uses and opens what the bag holds, and sells what he will never need.
    void tidyBag();
    /// The dearest article of the shop that is open, but first one that he needs; false when he can pay for none.
    bool buyBest(int purse, const std::set<int>& needed = {});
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
    /// Null when a finger would not press it.
    const kit::Control* reachable(const std::string& place);
    /// Lets the server tell whenever it grants something that counts as using a feature.
    void listen();
    void enter();
    void keepPictures();
    int lastUse(const char* what) const;
    bool isDue(const Errand& errand);
    void look(const Errand& errand);
    void claimAll();
    /// Packages, army pay and achievements.
    void collectForLevels();
    void openMap();
    void choose(int stage);
    bool endBattle(const localserver::Fighter& enemy, const localserver::Fighter* own = nullptr);
    void leaveBattle();
    void findPartner();
    void drawCards();
    /// Scrolled into sight; null when it is not there.
    kit::ListCell* cellOf(kit::List& places, const engine::Value& piece);
    bool isNeeded(const engine::Value& entry);
    void useOrSell(const engine::Value& entry);
    void openBoxes(const engine::Value& boxes);
    bool buyPlaces();
    static bool hasHero(int card);

    const engine::Ref<engine::Container> shelf = engine::make<engine::Container>();
    int today = 1;
    int levelCollected = 0;
    /// By the errand, and by what it makes use of: the last day.
    std::map<std::string, int> tried, usedOn;
};
