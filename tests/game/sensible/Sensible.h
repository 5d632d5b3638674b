// Somebody who does what seems sensible: fights the next stage, and when he loses, first sees to his deck, his
// cards and his equipment. What he decides is here; whether it is done on paper or at the screen, elsewhere.
#pragma once

#include <map>
#include <set>

#include "localserver/Server.h"
#include "localserver/battle/Fight.h"

class Sensible {
public:
    virtual ~Sensible() = default;

    /// From the first story to the end of the tutorial.
    virtual void learn() = 0;
    /// One sitting of so many minutes.
    void play(double minutes);
    /// He sleeps, and comes back the next evening.
    void rest();
    /// What has become of him since the last line.
    void write(const std::string& day);

    int level() { return self().number("level"); }
    /// Of the whole campaign, from 0 to 70.
    int stagesWon();
    bool hasWonCampaign();
    double minutesPlayed() const { return minutes; }
    /// In which minute a house, a dungeon or a duty opened to him, by its level.
    const std::map<int, int>& milestones() const { return reached; }
    localserver::Player& who() { return self(); }

protected:
    static constexpr int SILVER_PACK = 1, GOLD_PACK = 3;
    /// The evening's meal and its race are still on then, and the world's boss comes before he goes.
    static constexpr int COMES_AT = 19 * 60 + 40;

    virtual localserver::Server& world() = 0;
    virtual localserver::Player& self() = 0;

    virtual void signInAgain() = 0;

    // What he does; false when it did not work, or he lost.
    virtual bool fight(int stage) = 0;
    virtual bool visitDungeon(int dungeon) = 0;
    virtual bool openPack(int pack) = 0;
    virtual void fillDeck() = 0;
    virtual void wear(const engine::Value& piece) = 0;
    virtual void strengthen(const engine::Value& piece) = 0;
    virtual bool upgrade(int card) = 0;
    virtual void dissolveSpares() = 0;
    virtual void sweep(int stage, int count) = 0;
    virtual void collectSweep() = 0;
    virtual bool eat() = 0;
    virtual bool buyStamina() = 0;
    /// Tasks and whatever else is ready.
    virtual void claim() = 0;
    /// Whatever else the game has for him; false when he has seen it all today.
    virtual bool runErrand() = 0;
    /// What there is once a day.
    virtual void beginDay() = 0;

    /// The clock goes on while he thinks, reads and looks on.
    void spend(double time);
    /// Whether he would win, and how long that takes; spends it.
    bool decideFight(const localserver::Fighter& own, const localserver::Fighter& enemy);
    void use(const std::string& what) { ++used[what]; }
    void countFight(bool wins);

    /// His time so far, for a later run.
    engine::Value keepCount() const;
    void takeCount(const engine::Value& kept);

private:
    void nextDeed();
    void campaign();
    void improve();
    bool spendSilver();
    bool dress();
    bool forge();
    int owedToDemon();
    bool raiseCards(int saved);
    void tryFreePacks();
    void tryDungeon();
    void findStamina();
    void wait();
    void startSweep();

    double minutes = 0, untilMinute = 0, sweptUntil = 0;
    /// In which he found nothing to do.
    double idle = 0;
    int defeats = 0, fights = 0, lost = 0;
    /// Dungeons that have beaten him today.
    std::set<int> tooHard;
    std::map<std::string, int> used;
    std::map<int, int> reached;
};
