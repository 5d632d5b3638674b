// One player of the game: what he owns, and the line to his client while he plays.
#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/core/Record.h"
#include "engine/time/Timer.h"

namespace localserver {

using namespace engine;

class Player;
class Session;
enum class Deed;
struct Done;
using DeedEars = std::vector<std::function<void(Player& player, const Done& done)>>;

class Player : public Object {
public:
    /// `kept` is what the file holds of him; an empty one is filled as he goes.
    Player(int id, std::string account, Value kept, std::shared_ptr<const DeedEars> deedEars = nullptr);

    const int id;
    /// The account that signed in on the web.
    const std::string account;

    /// The record that his client shows: name, level, currencies, flags.
    Value user() const { return kept["user"]; }
    int number(std::string_view field) const { return user()[field].toInt(); }
    std::string name() const { return user()["playerName"].toText(); }

    /// What a feature keeps of him: an object that is there from the first call on, and is saved with him.
    ///     Value lanterns = player.own("lanterns");
    ///     lanterns.set("lit", true);
    Value own(std::string_view feature);
    const Value& all() const { return kept; }

    /// What he is in the middle of, such as a battle; it is not saved.
    Ref<Object> engaged;

    // These change his record, and his client hears of it after the reply.
    void set(std::string_view field, int value);
    void add(std::string_view field, int amount);
    /// False, and nothing is taken, when he has too little.
    bool spend(std::string_view field, int amount);

    /// The copies of a card that he holds; a negative number takes some away.
    void addCard(int card, int number);
    int cards(int card);
    /// What lies in his bag, one entry for each kind.
    void addItem(int item, int number);
    int items(int item);

    /// Tells whoever counts deeds; see Deeds.h.
    void did(Deed deed, int what = 0, int times = 1);

    /// Tells his client something unasked. Nothing happens while he is away, or has no character yet.
    void push(int dest, int cmd, Value value);
    /// Does something after so many seconds.
    template <class Function>
    void later(double seconds, Function function) {
        make<Timer>(seconds * 1000, this, std::move(function), 1)->start();
    }
    bool isOnline() const { return static_cast<bool>(session); }

private:
    friend class Session;
    friend class Players;

    Value hold(std::string_view what, std::string_view field, int id, int number);

    Value kept;
    // What he owns may have changed since he was saved.
    mutable bool isUnsaved = false;
    const std::shared_ptr<const DeedEars> deedEars;
    Weak<Session> session;
};

}  // namespace localserver
