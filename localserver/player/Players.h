// All players of the server, and the data that features keep for all players together. Both are in memory and
// in one file.
#pragma once

#include <map>
#include <set>

#include "engine/core/Guard.h"
#include "localserver/player/Player.h"

struct sqlite3;

namespace localserver {

class Players {
public:
    /// `file` is the path of the players' file; ":memory:" saves nothing. Throws if the file cannot be read:
    /// otherwise new players would overwrite the old ones.
    explicit Players(const std::string& file);
    ~Players();
    Players(const Players&) = delete;
    Players& operator=(const Players&) = delete;

    /// Returns whether the saved data of this account can't be read. The data stays in the file for a repair.
    /// Until then, nobody can sign in with the account.
    bool isDamaged(const std::string& account) const;
    /// Creates a new token, with which the account can open a connection to the game. The earlier token is no
    /// longer valid. An account without a character always gets the same token.
    std::string createToken(const std::string& account);
    /// Returns the token that is valid for the account now.
    std::string tokenOf(const std::string& account) const;

    bool hasCharacter(const std::string& account) const;
    /// Returns the player of an account. For a new account it creates a player, who has no name yet.
    Ref<Player> findOrCreate(const std::string& account);
    /// Removes a player who has left without creating a character.
    void forget(const Player& player);
    /// Returns the player with this id, or null if there is none or the token is not his. Use this for web
    /// requests, because anybody can write any player's id into them.
    Ref<Player> byIdAndToken(int id, const std::string& token) const;
    // These functions return null if there is no such player.
    Ref<Player> byId(int id) const;
    Ref<Player> byName(const std::string& name) const;
    const std::vector<Ref<Player>>& all() const { return all_; }

    /// Returns whether the file can be written now. If the last attempt to save failed, this first tries it
    /// again.
    bool canSave();
    /// Returns false if the file could not be written. Then saveChanged() tries it again.
    bool save(const Player& player);
    /// Makes the next call of saveChanged() save this player.
    void markUnsaved(const Player& player) { player.isUnsaved = true; }
    /// Saves all changed players, and the changed data for all players together. Returns false and saves
    /// nothing if this fails.
    bool saveChanged();

    /// Returns the data that a feature keeps for all players together: an object, which the first call
    /// creates. The next call of saveChanged() saves it.
    ///     Value guilds = server.players.sharedData("guilds");
    Value sharedData(const std::string& feature);

    /// Adds a function that is called whenever any player has done something. It can't refuse.
    void addDeedListener(DeedListeners::value_type listener) {
        deedListeners->push_back(guarded(std::move(listener)));
    }

private:
    void load();
    void loadSharedData();
    /// Runs `write` in a transaction, so the file gets all of its changes or none. Returns false if it got
    /// none.
    template <class Write>
    bool runTransaction(Write write);
    bool writePlayer(const Player& player);
    Ref<Player> byAccount(const std::string& account) const;

    struct CloseDatabase {
        void operator()(sqlite3* database) const;
    };
    std::unique_ptr<sqlite3, CloseDatabase> database;
    // The last attempt to write the file failed.
    bool hasSavingFailed = false;
    std::vector<Ref<Player>> all_;
    std::vector<std::string> damagedAccounts;
    std::map<std::string, Value> sharedDataByFeature;
    /// The features whose shared data may have changed since it was last saved.
    std::set<std::string> unsavedFeatures;
    /// The tokens of accounts without a saved token are made from this text and the name of the account.
    std::string tokenSecret;
    const std::shared_ptr<DeedListeners> deedListeners = std::make_shared<DeedListeners>();
    int nextId;
};

}  // namespace localserver
