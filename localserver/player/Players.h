// All players of the server, in memory and in one file.
#pragma once

#include <map>
#include <set>

#include "localserver/player/Player.h"

struct sqlite3;

namespace localserver {

class Players {
public:
    /// ":memory:" keeps nothing. Throws when the file can't be read: new players would take the places of the old.
    explicit Players(const std::string& file);
    ~Players();
    Players(const Players&) = delete;
    Players& operator=(const Players&) = delete;

    /// Its row in the file can't be read. The row stays as it is for whoever mends it, and nobody signs in.
    bool isDamaged(const std::string& account) const;
    /// The token with which an account may now open a game socket. Of one without a character nothing is kept.
    std::string signIn(const std::string& account);
    std::string tokenOf(const std::string& account) const;

    bool hasCharacter(const std::string& account) const;
    /// The player of an account; a new one, without a name yet, when it has none.
    Ref<Player> of(const std::string& account);
    /// For whoever leaves without having made a character.
    void forget(const Player& player);
    /// On the web, where anybody can write anybody's number: null unless the token is that player's.
    Ref<Player> whoAsks(int id, const std::string& token) const;
    /// Null when there is none.
    Ref<Player> byId(int id) const;
    Ref<Player> byName(const std::string& name) const;
    const std::vector<Ref<Player>>& all() const { return players; }

    /// Whether the file takes anything now. It first gets what it could not take before.
    bool canSave();
    /// False when the file could not take it; `saveChanged` tries again.
    bool save(const Player& player);
    /// He is saved with the next call of `saveChanged`.
    void touch(const Player& player) { player.isUnsaved = true; }
    /// Saves what may have changed, players and what is kept for everybody: all of it or, when false, nothing.
    bool saveChanged();

    /// What a feature keeps for everybody: an object that is there from the first call on. It is saved after
    /// the request in which it was asked for.
    ///     Value guilds = server.players.common("guilds");
    Value common(const std::string& feature);

    /// Called for everything that any player does.
    void hearDeeds(DeedEars::value_type ear) { deedEars->push_back(std::move(ear)); }

private:
    void load();
    void loadCommon();
    /// All that `write` does is done, or nothing.
    template <class Write>
    bool transact(Write write);
    bool write(const Player& player);
    Ref<Player> byAccount(const std::string& account) const;

    struct Close {
        void operator()(sqlite3* database) const;
    };
    std::unique_ptr<sqlite3, Close> database;
    // The file did not take what it was given last.
    bool isFailing = false;
    std::vector<Ref<Player>> players;
    std::vector<std::string> damaged;
    std::map<std::string, Value> shared;
    /// Those that may have changed since they were saved.
    std::set<std::string> touched;
    /// Makes the tokens of accounts of which nothing is kept.
    std::string secret;
    const std::shared_ptr<DeedEars> deedEars = std::make_shared<DeedEars>();
    int nextId;
};

}  // namespace localserver
