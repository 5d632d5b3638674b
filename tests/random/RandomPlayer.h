// Taps, types, drags and closes whatever a finger could, while replies come late, twice, refused or never and
// the line is cut. What the game forgives (engine/core/Slip.h) fails the run on the way, and so does a second click
// that pays again. With ABSURD=1 in the environment replies also lack fields or bring nonsense.
#pragma once

#include <random>

#include "visits/Visit.h"

class RandomPlayer : public Visitor {
public:
    explicit RandomPlayer(unsigned seed);
    ~RandomPlayer();

    /// Opens the feature, and again whenever he has strayed from it. False when it has nothing to show.
    bool play(const Visit& visit, int steps);
    /// Lets the line come to rest, goes back to the city, and checks what must hold there.
    void check(const Visit& visit);
    /// His last steps, and what the server did to them.
    std::string diary(std::size_t lines) const;

private:
    void comeBack(const Visit& visit);
    void act();
    void runErrand(const Visit& visit);
    /// False when the last one was out of reach.
    bool tapInTurn(const std::vector<std::string>& names);
    void pause();
    void tapSomething(const Objects& targets);
    void dragSomething(const Objects& targets);
    void tapWithTwoFingers(const Objects& targets);
    void typeSomething();
    engine::Point pick(const Objects& targets, const std::string& deed);
    engine::Point anywhere();
    localserver::Mishap mishapOf(int dest, int cmd);
    void listenIn();
    engine::Value serve(const std::string& command, const localserver::Handlers::Handler& handler,
                        localserver::Player& player, const engine::Value& request);

    void mendLine();
    void checkNothingIsLeft(const Objects& before);
    void checkNothingGrows(const Visit& visit);

    unsigned below(std::size_t limit) { return static_cast<unsigned>(dice() % limit); }
    void note(const std::string& line);

    std::mt19937 dice;
    std::map<std::string, int> tries;
    /// When each request was paid for last, by all that it said.
    std::map<std::string, double> payments;
    std::vector<std::string> notes;
    Objects cityAlone;
    std::size_t errandsRun = 0;
    /// After a lost or refused reply the client may be behind, until it signs in again.
    bool isReplyLost = false;
};
