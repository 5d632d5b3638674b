// The sensible player in front of the real client: all he does, he does with taps and drags. Only battles are
// decided as soon as they have begun, as they would end with the computer's moves.
#pragma once

#include "game/modules/newGuide/Pupil.h"
#include "game/sensible/Sensible.h"

class AtTheScreen : public game::newGuide::Pupil, public Sensible {
public:
    AtTheScreen();

    void learn() override;
    void rest(double hours) override;
    /// Client and server tell the same of him.
    void expectAgreement();

protected:
    localserver::Server& world() override { return server(); }
    localserver::Player& self() override { return player(); }

    bool fight(int stage) override;
    bool visitDungeon(int dungeon) override;
    bool openPack(int pack) override;
    void fillDeck() override;
    void wear(const engine::Value& piece) override;
    void strengthen(const engine::Value& piece) override;
    bool upgrade(int card) override;
    void dissolveSpares() override;
    void sweep(int stage, int count) override;
    void collectSweep() override;
    bool eat() override;
    bool buyStamina() override;
    void claim() override;
    void beginDay() override;

private:
    struct House;
    static const std::vector<House>& houses();

    /// Goes wherever he has not been yet.
    void visitHouses();
    void visit(const House& house);
    void digUnderground();
    void joinGuild();
    /// Reads what is new, follows the guide as far as it leads, and closes what is open.
    void returnToCity();
    void enterHouse(const char* feature);
    bool pressIfThere(const char* name);
    /// To what he is asked, if anything.
    void agree();
    void claimAll();
    /// Packages, army pay and achievements.
    void collectForLevels();
    void openPage(int activity);
    void openMap();
    void choose(int stage);
    bool hurry(const std::function<bool()>& condition, double seconds = 60);
    bool endBattle(const localserver::Fighter& enemy);

    std::map<std::string, int> visitsToday;
    int levelCollected = 0;
};
