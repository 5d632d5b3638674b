// One player: his saved data, and the connection to his client while he is online.
#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/core/Record.h"
#include "engine/time/Timer.h"
#include "game/net/Command.h"
#include "game/records/common/UserData.h"
#include "game/records/generated/CardsAndItems.h"

namespace localserver {

using namespace engine;
using game::Card;
using game::Item;

class Player;
class Session;
enum class Deed;
struct DeedEvent;
using DeedListeners = std::vector<std::function<void(Player& player, const DeedEvent& event)>>;

/// The name of a field in Player::userData().
using UserField = FieldName<game::UserData>;

class Player : public Object {
public:
    /// `data` is what the players' file contains about him. For a new player it is empty.
    Player(int id, std::string account, Value data,
           std::shared_ptr<const DeedListeners> deedListeners = nullptr);

    const int id;
    /// The account with which the player has signed in on the web.
    const std::string account;

    /// The data that the client shows: the player's name, level, currencies and so on.
    Value userData() const { return savedData_["user"]; }
    /// Returns a number from userData().
    int number(UserField field) const { return userData()[field].toInt(); }
    std::string name() const { return userData()["playerName"].toText(); }

    /// Returns the data that a feature keeps for this player: an object, which the first call creates.
    /// Changes that a request of this player makes are saved after it. After any other change, call
    /// Players::markUnsaved() or Players::save().
    ///     Value lanterns = player.own("lanterns");
    ///     lanterns.set("lit", true);
    Value own(std::string_view feature);
    /// Everything that is saved for the player.
    const Value& savedData() const { return savedData_; }

    /// The battle that the player is fighting, or null. It is not saved.
    Ref<Object> currentBattle;

    // These functions change userData(), and push the new value to the client.
    void set(UserField field, int value);
    /// Earned silver also counts as a deed.
    void add(UserField field, int amount);
    /// Returns false and takes nothing if the player has less than `amount`. Some activities reward players
    /// for spending. If they should ignore a payment, use invest() instead.
    bool spend(UserField field, int amount);
    /// Like spend(), but refuses the request if the player has less than `amount`.
    void pay(UserField field, int amount);

    /// Adds copies of a card, or takes copies away if `number` is negative. Pushes the new number to the
    /// client. New copies also count as a deed.
    void addCard(int card, int number);
    /// Like addCard(), but never counts as a deed. For example, an upgrade exchanges a card for its next grade,
    /// which is not a new card.
    void changeCardCount(int card, int number);
    /// Returns how many copies of a card the player has.
    int cardCount(int card);
    /// Adds items of one kind, or takes items away if `number` is negative. If the bag is too full for them,
    /// they are sent by mail.
    void addItem(int item, int number);
    /// Returns how many items of one kind are in the bag.
    int itemCount(int item);

    /// Records that the player has done something, and calls the listeners. Deeds.h explains the parameters.
    void recordDeed(Deed deed, int detail = 0, int times = 1);

    /// Sends a push to the player's client. Does nothing if the player is offline or has no character yet.
    void push(game::Command command, Value value);
    /// Calls `function` once, after this number of seconds.
    template <class Function>
    void callLater(double seconds, Function function) {
        make<Timer>(seconds * 1000, this, std::move(function), 1)->start();
    }
    bool isOnline() const { return static_cast<bool>(session); }

private:
    friend class Session;
    friend class Players;

    /// Changes the number of copies of one card, and returns the card's entry. Without copies, the entry is
    /// removed from the list. `feature` is the key of the data that contains the list, and `idField` the
    /// field of an entry that contains the id.
    Value changeCount(std::string_view feature, std::string_view idField, int id, int number);

    Value savedData_;
    // Something may have changed since the player was last saved.
    mutable bool isUnsaved = false;
    const std::shared_ptr<const DeedListeners> deedListeners;
    Weak<Session> session;
};

}  // namespace localserver
