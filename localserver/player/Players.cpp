#include "localserver/player/Players.h"

#include <sqlite3.h>

#include <random>

#include "engine/core/Log.h"
#include "engine/io/Digest.h"
#include "engine/io/Json.h"
#include "localserver/people/SimulatedPlayers.h"

namespace localserver {

namespace {

constexpr int FIRST_PLAYER_ID = 10001;
constexpr std::size_t SECRET_LENGTH = 32;
// How long to wait for a file that another program has locked, in milliseconds. Meanwhile nobody gets an
// answer, so the long time is only for the start and the end of the server.
constexpr int LOCK_TIMEOUT_MILLISECONDS = 500, LONG_LOCK_TIMEOUT_MILLISECONDS = 4000;

/// An SQL statement. bind() sets its parameters in their order.
class Statement {
public:
    Statement(sqlite3* database, const char* text) : database(database) {
        sqlite3_prepare_v2(database, text, -1, &statement, nullptr);
    }
    ~Statement() { sqlite3_finalize(statement); }
    Statement(const Statement&) = delete;
    Statement& operator=(const Statement&) = delete;

    Statement& bind(const std::string& text) {
        sqlite3_bind_text(statement, ++parameterCount, text.data(), static_cast<int>(text.size()),
                          SQLITE_TRANSIENT);
        return *this;
    }
    /// Reads the next row. Returns false after the last row, and throws if the rest cannot be read.
    bool nextRow() {
        const int result = step();
        if (result != SQLITE_ROW && result != SQLITE_DONE)
            throw std::runtime_error("the players' file can't be read");
        return result == SQLITE_ROW;
    }
    /// Runs the statement. Returns true if it succeeded without returning a row.
    bool run() { return step() == SQLITE_DONE; }
    int number(int column) { return sqlite3_column_int(statement, column); }
    std::string text(int column) {
        const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, column));
        return text ? std::string(text, static_cast<std::size_t>(sqlite3_column_bytes(statement, column)))
                    : "";
    }

private:
    int step() {
        const int result = sqlite3_step(statement);
        if (result != SQLITE_ROW && result != SQLITE_DONE)
            log(std::string("players' file: ") + sqlite3_errmsg(database));
        return result;
    }

    sqlite3* database;
    sqlite3_stmt* statement = nullptr;
    int parameterCount = 0;
};

std::string randomSecret() {
    std::random_device random;
    std::string secret;
    while (secret.size() < SECRET_LENGTH)
        secret += "0123456789abcdef"[random() % 16];
    return secret;
}

/// Returns `id` or, if it belongs to a simulated player, the next id that does not.
int firstFreeId(int id) {
    while (simulatedPlayerById(id))
        ++id;
    return id;
}

template <class Condition>
Ref<Player> findIn(const std::vector<Ref<Player>>& players, Condition condition) {
    const auto found = std::find_if(players.begin(), players.end(), condition);
    return found == players.end() ? nullptr : *found;
}

}  // namespace

Players::Players(const std::string& file) : nextId(FIRST_PLAYER_ID) {
    sqlite3* opened = nullptr;
    sqlite3_open(file.c_str(), &opened);
    database.reset(opened);
    sqlite3_busy_timeout(database.get(), LONG_LOCK_TIMEOUT_MILLISECONDS);
    Statement(database.get(), "PRAGMA synchronous = OFF").nextRow();
    // With a write-ahead log, the server can write the file while other programs read it. While the server
    // runs, a plain copy of the file can be damaged: use `sqlite3 players.db ".backup copy.db"`.
    Statement(database.get(), "PRAGMA journal_mode = WAL").run();
    sqlite3_wal_autocheckpoint(database.get(), 1);
    Statement(database.get(),
              "CREATE TABLE IF NOT EXISTS player (id INTEGER PRIMARY KEY, account TEXT, kept TEXT)")
        .nextRow();
    Statement(database.get(), "CREATE TABLE IF NOT EXISTS common (feature TEXT PRIMARY KEY, kept TEXT)")
        .nextRow();
    load();
    loadSharedData();
    Value signIn = sharedData("signIn");
    if (!signIn.has("secret"))
        signIn.set("secret", randomSecret());
    tokenSecret = signIn["secret"].toText();
    sqlite3_busy_timeout(database.get(), LOCK_TIMEOUT_MILLISECONDS);
}

Players::~Players() {
    sqlite3_busy_timeout(database.get(), LONG_LOCK_TIMEOUT_MILLISECONDS);
    saveChanged();
}

void Players::CloseDatabase::operator()(sqlite3* database) const {
    sqlite3_close(database);
}

void Players::load() {
    Statement rows(database.get(), "SELECT id, account, kept FROM player ORDER BY id");
    std::vector<std::pair<std::string, Value>> playersWithTakenId;
    while (rows.nextRow()) {
        nextId = rows.number(0) + 1;
        const auto data = parseJson(rows.text(2));
        if (!data || !data->isObject()) {
            log("players' file: row " + rows.text(0) + " can't be read and is left as it is");
            damagedAccounts.push_back(rows.text(1));
        } else if ((*data)["user"]["playerName"].toText().empty()) {
            // Older servers also saved accounts without a character.
            continue;
        } else if (simulatedPlayerById(rows.number(0))) {
            playersWithTakenId.emplace_back(rows.text(1), *data);
        } else {
            all_.push_back(make<Player>(rows.number(0), rows.text(1), *data, deedListeners));
        }
    }
    // Older servers sometimes gave a player the id of a simulated player, so that the two were mixed up. Such
    // a player gets a new id.
    for (const auto& [account, data] : playersWithTakenId) {
        nextId = firstFreeId(nextId);
        data["user"].set("id", nextId);
        all_.push_back(make<Player>(nextId++, account, data, deedListeners));
        if (save(*all_.back()))
            Statement(database.get(), "DELETE FROM player WHERE account = ? AND id <> ?")
                .bind(account)
                .bind(std::to_string(all_.back()->id))
                .run();
    }
}

bool Players::isDamaged(const std::string& account) const {
    return std::find(damagedAccounts.begin(), damagedAccounts.end(), account) != damagedAccounts.end();
}

void Players::loadSharedData() {
    Statement rows(database.get(), "SELECT feature, kept FROM common");
    std::vector<std::string> unreadableFeatures;
    while (rows.nextRow())
        if (const auto data = parseJson(rows.text(1)); data && data->isObject())
            sharedDataByFeature.emplace(rows.text(0), *data);
        else
            unreadableFeatures.push_back(rows.text(0));
    for (const std::string& feature : unreadableFeatures) {
        log("players' file: " + feature + " can't be read; what was there is kept as 'lost " + feature + "'");
        Statement(database.get(),
                  "UPDATE OR REPLACE common SET feature = 'lost ' || feature WHERE feature = ?")
            .bind(feature)
            .run();
    }
}

template <class Write>
bool Players::runTransaction(Write write) {
    const auto run = [&](const char* command) { return Statement(database.get(), command).run(); };
    const auto tryOnce = [&] {
        if (!run("BEGIN IMMEDIATE"))
            return false;
        if (write() && run("COMMIT"))
            return true;
        if (!sqlite3_get_autocommit(database.get()))
            run("ROLLBACK");
        return false;
    };
    bool isSaved = tryOnce();
    if (!isSaved && sqlite3_errcode(database.get()) != SQLITE_BUSY) {
        // The disk may be full. Moving the log into the file frees the space that the log has taken.
        run("PRAGMA wal_checkpoint(TRUNCATE)");
        isSaved = tryOnce();
    }
    // After a failure, do not wait for the file any more until it can be written again. Otherwise every
    // request would wait.
    if (hasSavingFailed == isSaved)
        sqlite3_busy_timeout(database.get(), isSaved ? LOCK_TIMEOUT_MILLISECONDS : 0);
    hasSavingFailed = !isSaved;
    return isSaved;
}

bool Players::writePlayer(const Player& player) {
    return Statement(database.get(), "INSERT OR REPLACE INTO player VALUES (?, ?, ?)")
        .bind(std::to_string(player.id))
        .bind(player.account)
        .bind(toJson(player.savedData()))
        .run();
}

bool Players::canSave() {
    return hasSavingFailed ? saveChanged() : runTransaction([] { return true; });
}

bool Players::save(const Player& player) {
    player.isUnsaved = !runTransaction([&] { return writePlayer(player); });
    return !player.isUnsaved;
}

bool Players::saveChanged() {
    std::vector<Ref<Player>> changed;
    std::ranges::copy_if(all_, std::back_inserter(changed), [](const Ref<Player>& player) {
        return player->isUnsaved && !player->name().empty();
    });
    if (changed.empty() && unsavedFeatures.empty() && !hasSavingFailed)
        return true;
    const bool isSaved = runTransaction([&] {
        return std::ranges::all_of(changed,
                                   [&](const Ref<Player>& player) { return writePlayer(*player); }) &&
               std::ranges::all_of(unsavedFeatures, [&](const std::string& feature) {
                   return Statement(database.get(), "INSERT OR REPLACE INTO common VALUES (?, ?)")
                       .bind(feature)
                       .bind(toJson(sharedDataByFeature[feature]))
                       .run();
               });
    });
    if (!isSaved)
        return false;
    for (const Ref<Player>& player : changed)
        player->isUnsaved = false;
    unsavedFeatures.clear();
    return true;
}

Value Players::sharedData(const std::string& feature) {
    unsavedFeatures.insert(feature);
    return sharedDataByFeature.emplace(feature, Value::object()).first->second;
}

// The token of an account without a character is not saved: tokenOf() calculates it.
std::string Players::createToken(const std::string& account) {
    if (hasCharacter(account)) {
        const Ref<Player> player = byAccount(account);
        player->own("signIn").set("token", randomSecret());
        save(*player);
    }
    return tokenOf(account);
}

std::string Players::tokenOf(const std::string& account) const {
    const Ref<Player> player = byAccount(account);
    const std::string savedToken = player ? player->own("signIn")["token"].toText() : "";
    return savedToken.empty() ? md5(account + tokenSecret) : savedToken;
}

Ref<Player> Players::byIdAndToken(int id, const std::string& token) const {
    const Ref<Player> player = byId(id);
    return player && token == tokenOf(player->account) ? player : nullptr;
}

bool Players::hasCharacter(const std::string& account) const {
    const Ref<Player> player = byAccount(account);
    return player && !player->name().empty();
}

Ref<Player> Players::byAccount(const std::string& account) const {
    return findIn(all_, [&](const auto& player) { return player->account == account; });
}

Ref<Player> Players::findOrCreate(const std::string& account) {
    if (auto player = byAccount(account))
        return player;
    nextId = firstFreeId(nextId);
    return all_.emplace_back(make<Player>(nextId++, account, Value(), deedListeners));
}

void Players::forget(const Player& player) {
    std::erase_if(all_, [&](const Ref<Player>& one) { return one.get() == &player; });
}

Ref<Player> Players::byId(int id) const {
    return findIn(all_, [&](const auto& player) { return player->id == id; });
}

Ref<Player> Players::byName(const std::string& name) const {
    return findIn(all_, [&](const auto& player) { return player->name() == name; });
}

}  // namespace localserver
