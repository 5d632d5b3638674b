// All players of the server, in memory and in one file.
#pragma once

#include <map>
#include <set>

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

    /// Returns whether the saved data of this account cannot be read. The data stays in the file, so that
    /// somebody can repair it. Until then, nobody can sign in with the account.
    bool isDamaged(const std::string& account) const;
    /// Creates the token with which an account can open a connection to the game. An account without a
    /// character always gets the same token, because nothing is saved for it.
    std::string signIn(const std::string& account);
    /// Returns the token that is valid for the account now.
    std::string tokenOf(const std::string& account) const;

    bool hasCharacter(const std::string& account) const;
    /// Returns the player of an account. For a new account it creates a player, who has no name yet.
    Ref<Player> of(const std::string& account);
    /// Removes a player who has left without creating a character.
    void forget(const Player& player);
    /// Returns the player with this id, or null if the token is not his. Use this for web requests, because
    /// anybody can write any player's id into them.
    Ref<Player> whoAsks(int id, const std::string& token) const;
    /// Returns null if there is no such player.
    Ref<Player> byId(int id) const;
    Ref<Player> byName(const std::string& name) const;
    const std::vector<Ref<Player>>& all() const { return players; }

    /// Returns whether the file can be written now. If the last attempt to save failed, this first tries it
    /// again.
    bool canSave();
    /// Returns false if the file could not be written. Then saveChanged() tries it again.
    bool save(const Player& player);
    /// Makes the next call of saveChanged() save this player.
    void touch(const Player& player) { player.isUnsaved = true; }
    /// Saves everything that may have changed, for single players and for all together. Returns false if this
    /// fails; then nothing is saved.
    bool saveChanged();

    /// Returns the data that a feature keeps for all players together: an object, which the first call
    /// creates. The next call of saveChanged() saves it.
    ///     Value guilds = server.players.sharedData("guilds");
    Value common(const std::string& feature);

    /// Adds a function that is called whenever any player has done something.
    void hearDeeds(DeedEars::value_type ear) { deedEars->push_back(std::move(ear)); }

private:
    void load();
    void loadCommon();
    /// Runs `write` in a transaction: the file takes either all its changes or none. Returns whether it took
    /// them.
    template <class Write>
    bool transact(Write write);
    bool write(const Player& player);
    Ref<Player> byAccount(const std::string& account) const;

    struct Close {
        void operator()(sqlite3* database) const;
    };
    std::unique_ptr<sqlite3, Close> database;
    // The last attempt to write the file failed.
    bool isFailing = false;
    std::vector<Ref<Player>> players;
    std::vector<std::string> damaged;
    std::map<std::string, Value> shared;
    /// The features whose shared data may have changed since it was last saved.
    std::set<std::string> touched;
    /// The tokens of accounts without a character are made from this text.
    std::string secret;
    const std::shared_ptr<DeedEars> deedEars = std::make_shared<DeedEars>();
    int nextId;
};

}  // namespace localserver
