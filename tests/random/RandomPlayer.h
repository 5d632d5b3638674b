// Taps, types and drags at random. Meanwhile, replies of the server come late, twice or never, requests are
// refused, and the connection is lost. The test fails if the game notices a developer's mistake (see
// engine/core/Mistakes.h), or if a double click pays twice. With ABSURD=1 in the environment, replies also
// lack fields or contain absurd values.
#pragma once

#include <random>

#include "visits/Visit.h"

class RandomPlayer : public Visitor {
public:
    explicit RandomPlayer(unsigned seed);
    ~RandomPlayer();

    /// Opens the feature, and does the given number of random actions. If the player has left the feature for
    /// some time, he goes back to it. Returns false if the feature has nothing to show.
    bool play(const Visit& visit, int steps);
    /// Restores the connection, goes back to the city, and runs all checks.
    void check(const Visit& visit);
    /// Returns the last lines of the diary. They contain the player's actions, and what happened to the
    /// server's replies.
    std::string diary(std::size_t lines) const;

private:
    void returnToFeature(const Visit& visit);
    void doRandomAction();
    void runNextTapSequence(const Visit& visit);
    /// Taps the objects with these names or labels one after the other, and skips those that he can't reach.
    /// Returns whether the last one was reached.
    bool tapInTurn(const std::vector<std::string>& names);
    void waitRandomTime();
    void tapSomething(const Objects& targets);
    void dragSomething(const Objects& targets);
    void tapWithTwoFingers(const Objects& targets);
    void typeSomething();
    engine::Point chooseTarget(const Objects& targets, const std::string& action);
    engine::Point randomPoint();
    localserver::RequestFault chooseMishap(game::Command command);
    void watchRequests();
    engine::Value answerAndCheck(game::Command command, const localserver::Handlers::Handler& handler,
                                 localserver::Player& player, const engine::Value& request);

    void restoreConnection();
    void checkNothingIsLeft(const Objects& formerObjects);
    void checkNothingGrows(const Visit& visit);

    unsigned randomBelow(std::size_t limit) { return static_cast<unsigned>(dice() % limit); }
    void addToDiary(const std::string& line);

    std::mt19937 dice;
    std::map<std::string, int> useCounts;
    /// When the player last paid with each request, in milliseconds. The key is the request with all its
    /// data.
    std::map<std::string, double> paymentTimes;
    std::vector<std::string> diaryLines;
    /// The objects that lay over the city before the player opened the feature.
    Objects initialObjects;
    std::size_t sequencesRun = 0;
    /// True after a lost or refused reply. The client's data may be out of date until it signs in again.
    bool isReplyLost = false;
};
