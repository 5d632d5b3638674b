// Decides what the rules leave to chance. The same seed always gives the same battle.
#pragma once

#include <algorithm>
#include <random>
#include <vector>

namespace localserver {

class Luck {
public:
    explicit Luck(unsigned seed) : randomNumber(seed) {}

    /// Returns true with this probability in percent.
    bool happens(double percentage) { return static_cast<double>(randomNumber() % 10000) < percentage * 100; }
    template <class T>
    const T& oneOf(const std::vector<T>& list) {
        return list[randomNumber() % list.size()];
    }
    template <class T>
    void shuffle(std::vector<T>& list) {
        std::shuffle(list.begin(), list.end(), randomNumber);
    }

private:
    std::minstd_rand randomNumber;
};

}  // namespace localserver
