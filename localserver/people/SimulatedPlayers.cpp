/*
 * Builds the fixed list of simulated players once, on first use, and finds entries in it by name
 * or id. Only id, name and sex are written down; the position in the table determines strength,
 * level, career and power. The lookups return pointers into this one list, which does not change
 * after it is built, so callers can keep them, for example for a delayed answer to an invitation.
 */
#include "localserver/people/SimulatedPlayers.h"

#include <algorithm>

#include "localserver/player/Experience.h"

namespace localserver {

namespace {

// The first entry gets this strength and each further one is weaker by 1, so the last of the 80
// entries still has 1.
constexpr int MAX_STRENGTH = 80;

struct Identity {
    int id;
    const char* name;
    int sex;
};
// The strongest player comes first. Never change an id, because real players have saved the ids of their friends.
// Don't make a name from the parts in nickname.xml: new players would be offered a name that is already taken.
constexpr Identity IDENTITIES[] = {
    {20001, "司马长风", 1}, {20010, "陈修远", 1},   {20019, "周沐阳", 1},   {20028, "李云舟", 1},
    {20037, "林清浅", 0},   {20046, "夏侯小乔", 0}, {20055, "沈知意", 0},   {20064, "苏念安", 0},
    {20065, "赵长空", 1},   {20074, "叶轻舟", 0},   {20003, "沈砚书", 1},   {20012, "王景行", 1},
    {20021, "欧阳云飞", 1}, {20030, "孙望川", 1},   {20039, "柳依依", 0},   {20048, "白芷柔", 0},
    {20049, "江映月", 0},   {20058, "蓝若溪", 0},   {20067, "罗一刀", 1},   {20076, "上官青岚", 0},
    {20005, "韩星野", 1},   {20014, "吴清河", 1},   {20023, "郑明远", 1},   {20032, "顾长安", 1},
    {20033, "乔安然", 0},   {20042, "梅傲寒", 0},   {20051, "慕容听雪", 0}, {20060, "傅雨薇", 0},
    {20069, "冯一鸣", 1},   {20078, "卢小满", 0},   {20007, "杨破晓", 1},   {20016, "秦无咎", 1},
    {20017, "朱思齐", 1},   {20026, "诸葛铁山", 1}, {20035, "孟时雨", 0},   {20044, "姚星辰", 0},
    {20053, "董青禾", 0},   {20062, "钱多多", 0},   {20071, "许慎言", 1},   {20080, "阮星眠", 0},
    {20009, "司马破军", 1}, {20018, "彭万里", 1},   {20027, "何问天", 1},   {20036, "钟灵秀", 0},
    {20045, "戴月归", 0},   {20054, "蔡文心", 0},   {20063, "田甜甜", 0},   {20072, "公孙子墨", 1},
    {20073, "霍云卿", 0},   {20002, "曹正阳", 1},   {20011, "任平生", 1},   {20020, "姜尚武", 1},
    {20029, "谢临风", 1},   {20038, "夏小荷", 0},   {20047, "莫忘忧", 0},   {20056, "丁香凝", 0},
    {20057, "程雪莹", 0},   {20066, "石敢当", 1},   {20075, "刘思雨", 0},   {20004, "范承志", 1},
    {20013, "苏牧野", 1},   {20022, "鲁大山", 1},   {20031, "袁飞扬", 1},   {20040, "甘棠梨", 0},
    {20041, "唐果果", 0},   {20050, "宋晚词", 0},   {20059, "何以晴", 0},   {20068, "雷震霄", 1},
    {20077, "谢微澜", 0},   {20006, "方既明", 1},   {20015, "熊铁柱", 1},   {20024, "唐怀远", 1},
    {20025, "宋清明", 1},   {20034, "韩素衣", 0},   {20043, "周若水", 0},   {20052, "冯笑笑", 0},
    {20061, "赵晴岚", 0},   {20070, "龙战野", 1},   {20079, "王小桃", 0},   {20008, "高远征", 1}};

std::vector<SimulatedPlayer> createSimulatedPlayers() {
    std::vector<SimulatedPlayer> players;
    for (const auto& [id, name, sex] : IDENTITIES) {
        // The size before push_back() is the index of the new entry. Index 1, for example, gets
        // strength 79, career 51 + 1 = 52 and power 79 * 130 = 10270. An entry inserted in the
        // middle would change these values for all entries after it. Only the level is capped at
        // MAX_LEVEL; strength and power are not.
        const int index = static_cast<int>(players.size()), strength = MAX_STRENGTH - index;
        players.push_back(
            {id, name, sex, std::min(strength, MAX_LEVEL), 51 + index % 3, strength * 130, strength});
    }
    return players;
}

}  // namespace

const std::vector<SimulatedPlayer>& simulatedPlayers() {
    static const std::vector<SimulatedPlayer> players = createSimulatedPlayers();
    return players;
}

const SimulatedPlayer* simulatedPlayerByName(std::string_view name) {
    // The spelling must match exactly. isNameTaken() compares look-alike keys instead, so it can
    // report a name as taken that is not found here.
    const auto found = std::ranges::find(simulatedPlayers(), name, &SimulatedPlayer::name);
    return found == simulatedPlayers().end() ? nullptr : &*found;
}

const SimulatedPlayer* simulatedPlayerById(int id) {
    const auto found = std::ranges::find(simulatedPlayers(), id, &SimulatedPlayer::id);
    return found == simulatedPlayers().end() ? nullptr : &*found;
}

}  // namespace localserver
