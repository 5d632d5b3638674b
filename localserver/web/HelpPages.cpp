/*
 * Builds two help pages as HTML from the game's own tables and constants, so that they follow
 * changes in the data. helperPage() shows daily opening hours and what each level unlocks;
 * sourcesPage() shows where cards and equipment come from, grouped by ThingsBySource. Both put
 * their rows together with row(), section() and page(). addHelpPages() registers a route for each,
 * and the text is built anew for each request.
 */
#include "localserver/web/HelpPages.h"

#include <map>

#include "game/controls/OpenLevels.h"
#include "game/manager/DataManager.h"
#include "game/records/common/CardData.h"
#include "game/records/common/ItemData.h"
#include "game/records/common/ProvenanceData.h"
#include "game/records/common/WorldMapData.h"
#include "localserver/Hours.h"
#include "localserver/Server.h"
#include "localserver/arena/ArenaRoom.h"
#include "localserver/player/CardPacks.h"
#include "localserver/player/Experience.h"

namespace localserver {

using game::DataManager;

namespace {

constexpr const char* PAGE_HEAD =
    "<!DOCTYPE html><meta charset='utf-8'><meta name='viewport' content='width=device-width'><style>"
    "body{margin:0 auto;max-width:46em;padding:1em;background:#2a1a10;color:#fff4dc;font:16px/1.7 sans-serif}"
    "h1,h2{color:#ffdf80}h1{text-align:center}table{width:100%;border-collapse:collapse}"
    "td{padding:.4em .6em;border-top:1px solid #6b4a2a;vertical-align:top}td:first-child{white-space:nowrap;"
    "color:#ffdf80}span{display:inline-block;margin-right:.8em}small{color:#c8b088}</style>";

std::string row(const std::string& left, const std::string& right) {
    return "<tr><td>" + left + "</td><td>" + right + "</td></tr>";
}

std::string section(const std::string& title, const std::string& rows) {
    return "<h2>" + title + "</h2><table>" + rows + "</table>";
}

std::string page(const std::string& title, const std::string& content) {
    // The parentheses make the title a std::string first. Without them, two character pointers
    // would be added, which doesn't compile.
    return PAGE_HEAD + ("<title>" + title + "</title><h1>" + title + "</h1>") + content;
}

// The page for the button 小助手 --------------------------------------------------------------------------

std::string clockText(int minute) {
    // `minute` counts from midnight. 605 gives hour 10 and minutes "5", and the single digit gets
    // a leading zero: "10:05".
    const std::string minutes = std::to_string(minute % 60);
    return std::to_string(minute / 60) + (minutes.size() < 2 ? ":0" : ":") + minutes;
}

template <class AllHours>
std::string hoursText(const AllHours& allHours) {
    std::string text;
    // Takes any container of begin and end minutes. The periods 600 to 720 and 1080 to 1200 become
    // "10:00–12:00、18:00–20:00".
    for (const auto& [begin, end] : allHours)
        text += (text.empty() ? "" : "、") + clockText(begin) + "–" + clockText(end);
    return text;
}

std::string openLevelRows() {
    std::multimap<int, std::string> namesByLevel;
    // Entries above the highest level are left out, as no player could reach them. Levels below 1
    // are listed under 1, where players begin.
    for (const game::OpenLevel& building : game::OPEN_LEVELS)
        if (building.level <= MAX_LEVEL)
            namesByLevel.emplace(std::max(1, building.level), game::captionOf(building.name));
    // A multimap keeps equal keys in the order of insertion, so within a level the buildings stand
    // before the chapters.
    for (const auto& [id, chapter] : DataManager::worldMap)
        namesByLevel.emplace(chapter->open_level,
                             "冒险" + chapter->name + "【" + chapter->setStarName + "】");
    std::string rows;
    // The outer loop has no step of its own, because the inner one moves `next` past all entries
    // of the level. Levels 1, 1 and 5 thus give two rows, the first with two names.
    for (auto next = namesByLevel.begin(); next != namesByLevel.end();) {
        const int level = next->first;
        std::string names;
        for (; next != namesByLevel.end() && next->first == level; ++next)
            names += "<span>" + next->second + "</span>";
        rows += row(std::to_string(level) + "级", names);
    }
    return rows;
}

std::string helperPage() {
    // hoursText() expects a container, so a single period is wrapped in an array.
    const std::string hoursRows =
        row(hoursText(std::array{Hours{ARENA_OPENING_MINUTE, ARENA_CLOSING_MINUTE}}),
            "遭遇战开放（" + std::to_string(MIN_ARENA_LEVEL) + "级起）") +
        row(hoursText(MEAL_HOURS), "活动里的体力大餐，每餐恢复体力") +
        row(hoursText(DIAMOND_RACE_HOURS), "历练里的钻石争夺，挖蓝钻") +
        row(hoursText(std::array{WORLD_BOSS_HOURS}), "历练里的Boss战，全服一起讨伐");
    return page("小助手",
                section("每天什么时候有什么", hoursRows) + section("几级开放什么", openLevelRows()));
}

// The page for the button 攻略 ----------------------------------------------------------------------------

/// Cards or pieces of equipment, sorted by their sources, such as a chapter of the campaign or a shop. The
/// chapters come first, in the order in which the player reaches them.
class ThingsBySource {
public:
    // Makes an empty entry for each chapter before anything is added, which fixes their order at
    // the top. Other sources follow in the order in which they first appear.
    ThingsBySource() {
        for (const auto& [id, chapter] : DataManager::worldMap)
            thingsAt("冒险" + chapter->name);
    }

    void add(const std::vector<std::string>& sources, const std::string& name, int quality) {
        // A thing with several sources is listed under each of them.
        for (const std::string& source : sources)
            thingsAt(source).emplace(-quality, name);
    }

    std::string rows() const {
        std::string all;
        // Chapters that give nothing still have the entry from the constructor, and are skipped
        // here.
        for (const auto& [source, things] : thingsBySource)
            if (!things.empty())
                all += row(source + explanationOf(source), namesOf(things));
        return all;
    }

private:
    /// The names of the things by their negative quality, so that the best come first.
    using Things = std::multimap<int, std::string>;

    // The reference holds only until the next call, since adding a source can move the vector's
    // elements.
    Things& thingsAt(const std::string& source) {
        const auto known = std::ranges::find(thingsBySource, source, &std::pair<std::string, Things>::first);
        return known == thingsBySource.end() ? thingsBySource.emplace_back(source, Things()).second
                                             : known->second;
    }
    static std::string explanationOf(const std::string& source) {
        for (const auto& [id, way] : DataManager::provenanceMap)
            if (way->name == source)
                return "<br><small>" + way->desc + "</small>";
        // A source without an entry in the table is shown by its name alone.
        return "";
    }
    static std::string namesOf(const Things& things) {
        std::string names;
        for (const auto& [quality, name] : things) {
            // Room for "#", six hexadecimal digits and the closing zero. A colour of 0xFF00 is
            // padded to "#00FF00".
            char colour[8];
            // The key is the negative quality, so the sign is turned back to get the index of the
            // colour.
            std::snprintf(colour, sizeof colour, "#%06X", DataManager::CARD_COLOR[-quality]);
            names += "<span style='color:" + std::string(colour) + "'>" + name + "</span>";
        }
        return names;
    }

    // A vector of pairs instead of a map, because a map would sort the sources by name and lose
    // the order of the chapters.
    std::vector<std::pair<std::string, Things>> thingsBySource;
};

std::string sourcesPage() {
    ThingsBySource cards, equipment;
    for (const auto& [id, card] : DataManager::cardMap)
        if (card->grade == 1 && isOriginalForm(*card))
            cards.add(card->source, card->name, card->lv);
    // Items whose `equip_type` is 0 or less are not equipment and stay off the page.
    for (const auto& [id, item] : DataManager::itemMap)
        if (item->equip_type > 0)
            equipment.add(item->source, item->item_name, item->quality);
    return page("攻略", section("卡牌从哪里来", cards.rows()) + section("装备从哪里来", equipment.rows()));
}

}  // namespace

void addHelpPages(Server& server) {
    for (const auto& [path, makePage] :
         {std::pair("/page/helper", &helperPage), {"/page/guide", &sourcesPage}})
        server.web.route(path, [makePage = makePage](const WebRequest&) {
            return WebAnswer{makePage(), 200, "text/html; charset=utf-8"};
        });
}

}  // namespace localserver
