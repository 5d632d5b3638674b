// The buffs of a unit: their rounds, their icons, and how they change the look of the figure.
#include "game/controls/fighters/BattleBuffControls.h"
#include "game/controls/fighters/BattleRoleAnimation.h"
#include "game/controls/fighters/OptionalTextures.h"
#include "game/manager/DataManager.h"
#include "game/manager/FilterManager.h"
#include "game/utils/Logger.h"

namespace game {

namespace {

// This limit holds for the helpful and the harmful buffs separately. Permanent buffs don't count.
constexpr std::size_t MAX_BUFFS_OF_A_KIND = 5;
/// A buff with at least this number of rounds is permanent: its rounds are never counted down below this
/// number.
constexpr int PERMANENT_ROUNDS = 99;

// Returns a clone, because each buff on a unit counts down its own rounds and the shared record in
// `buffMap` must not change. An unknown id gives a blank buff, so that its rounds can still be
// counted.
Ref<BuffData> copyOfBuff(int id) {
    if (const auto found = DataManager::buffMap.find(id); found != DataManager::buffMap.end())
        return found->second->clone();
    const auto blank = make<BuffData>();
    blank->id = id;
    return blank;
}

// Returns a copy, so that callers can remove buffs from the original list while they go through
// this one.
BuffList newestFirst(const BuffList& list) {
    return {list.rbegin(), list.rend()};
}

}  // namespace

void BattleRoleAnimation::addBuff(const BattleActionData& status) {
    const Ref<BuffData> buff = copyOfBuff(status.status_id);
    buff->lessRound = status.status_round;
    // Permanent buffs go into their own list. They escape the limit and removeAllBuff(), and they
    // never tint the figure.
    if (buff->lessRound >= PERMANENT_ROUNDS) {
        permanentBuffs.push_back(buff);
    } else {
        BuffList& list = buff->useful == 1 ? helpfulBuffs : harmfulBuffs;
        list.push_back(buff);
        // A sixth buff pushes out the oldest of its kind, along with its icon, colours and state,
        // before the new one gets its own.
        if (list.size() > MAX_BUFFS_OF_A_KIND)
            removeBuffFrom(list, list.front());
        if (!buff->filter.empty()) {
            tintingBuffs.push_back(buff);
            addColorFilter(buff->filter);
        }
    }
    addBuffData(buff);
}

void BattleRoleAnimation::updateBuffRound() {
    for (BuffList* list : {&helpfulBuffs, &harmfulBuffs, &permanentBuffs})
        for (const Ref<BuffData>& buff : newestFirst(*list)) {
            // A buff with 2 rounds goes to 1 and stays, and at the next call it reaches 0 and is
            // removed. One with 101 rounds stops at 99 and stays until it is removed by other
            // means.
            if (buff->lessRound != PERMANENT_ROUNDS && buff->lessRound > 0)
                --buff->lessRound;
            if (buff->lessRound <= 0)
                removeBuffFrom(*list, buff);
        }
}

void BattleRoleAnimation::removeBuffByRound(const BattleActionData& status) {
    removeNewestBuff([&](const BuffData& buff) {
        // The same buff can be on the unit several times, so the rounds tell the copies apart.
        // They are compared with the rounds left now, so it matters whether updateBuffRound() has
        // already run.
        return buff.id == status.status_id && buff.lessRound == status.status_round;
    });
}

void BattleRoleAnimation::removeBuffByID(int id) {
    removeNewestBuff([&](const BuffData& buff) { return buff.id == id; });
}

void BattleRoleAnimation::removeAllBuff(bool useful, bool useless) {
    while (useful && !helpfulBuffs.empty())
        removeBuffFrom(helpfulBuffs, helpfulBuffs.back());
    while (useless && !harmfulBuffs.empty())
        removeBuffFrom(harmfulBuffs, harmfulBuffs.back());
    // Also drops the tints of buffs that stay, for example when only one kind is removed.
    // showNewestTint() then resets the figure and lets a clip paused by "gray" run again.
    tintingBuffs.clear();
    showNewestTint();
}

void BattleRoleAnimation::removeNewestBuff(const std::function<bool(const BuffData&)>& matches) {
    // The helpful list is searched first, then the harmful one, then the permanent one, each from
    // its newest buff. The search ends at the first match.
    for (BuffList* list : {&helpfulBuffs, &harmfulBuffs, &permanentBuffs})
        for (const Ref<BuffData>& buff : newestFirst(*list))
            if (matches(*buff))
                return removeBuffFrom(*list, buff);
}

// `buff` is taken by value, because callers pass an element of `list` itself. A reference to it
// would not survive the erase.
void BattleRoleAnimation::removeBuffFrom(BuffList& list, Ref<BuffData> buff) {
    std::erase(list, buff);
    removeColorFilter(buff);
    removeBuffData(buff);
}

// Icons ---------------------------------------------------------------------------------------------------

void BattleRoleAnimation::addBuffData(const Ref<BuffData>& buff) {
    tipData.buffs->append(buff);
    (buff->useful == 1 ? helpfulBuffIcons : harmfulBuffIcons)->addBuff(buff);
    // The harmful row sits below the helpful one, or takes its place when there are no helpful
    // icons.
    harmfulBuffIcons->setY(helpfulBuffIcons->length() > 0 ? -17 : -40);
    addLabelColor(buff);
    showState(*buff);
}

void BattleRoleAnimation::removeBuffData(const Ref<BuffData>& buff) {
    tipData.buffs->remove(buff);
    (buff->useful == 1 ? helpfulBuffIcons : harmfulBuffIcons)->removeBuff(buff.get());
    harmfulBuffIcons->setY(helpfulBuffIcons->length() > 0 ? -17 : -40);
    removeLabelColor(buff);
    // The state stays while another buff with the same id remains. The buff must already be out of
    // `tipData.buffs`, or it would find itself here.
    const auto isSameKind = [&](const Value& other) { return other.as<BuffData>()->id == buff->id; };
    if (std::ranges::none_of(tipData.buffs->items(), isSameKind))
        hideState(buff->id);
}

// Surrounds the figure with what the buff does to it, for example with flames. Most buffs only have an icon.
void BattleRoleAnimation::showState(const BuffData& buff) {
    constexpr double FRAMES_PER_SECOND = 8;
    std::vector<Ref<Texture>> frames = framesOf("battleEffect", "state/" + buff.res + "_");
    // One clip serves all buffs with the same id.
    if (frames.empty() || states.contains(buff.id))
        return;
    const auto state = make<FrameClip>(std::move(frames), FRAMES_PER_SECOND);
    addAt(state, indexOf(body_.get()) + 1)->place(-state->width() / 2, -state->height() / 2);
    // The clip only moves while a clock drives it.
    Clock::main().add(state->motion());
    states[buff.id] = state;
}

void BattleRoleAnimation::hideState(int buffId) {
    if (const auto state = states.extract(buffId))
        state.mapped()->dispose();
}

// Tints ---------------------------------------------------------------------------------------------------

void BattleRoleAnimation::addColorFilter(const std::string& name) {
    struct Tint {
        Ref<Filter> (*filter)();
        std::optional<Colour> overlayColour;
    };
    static const std::map<std::string, Tint> TINTS{{"red", {FilterManager::redFilter, 0xFFC0A8}},
                                                   {"green", {FilterManager::greenFilter, 0xC8FFB8}},
                                                   {"blue", {FilterManager::blueFilter, 0xB8D4FF}},
                                                   {"gray", {FilterManager::grayFilter, {}}}};
    const auto found = TINTS.find(name);
    // An unknown name is only logged; the current filter and overlay stay as they are.
    if (found == TINTS.end())
        return Logger::log("不存在的filter:" + name);
    setFilter(found->second.filter());
    body_->setColourOverlay(found->second.overlayColour);
    // A gray figure also freezes. showNewestTint() starts the clip again before it applies the
    // next tint.
    if (name == "gray")
        mc()->pause();
}

void BattleRoleAnimation::removeColorFilter(const Ref<BuffData>& buff) {
    // Removing a buff without a tint must not restart the clip or reset the filter.
    if (std::erase(tintingBuffs, buff) > 0)
        showNewestTint();
}

void BattleRoleAnimation::showNewestTint() {
    // Undo everything that addColorFilter() may have set, then apply only the newest tint left. If
    // red was followed by gray, the end of gray sets the clip going again and shows red.
    mc()->play();
    setFilter(nullptr);
    body_->setColourOverlay({});
    if (tintingBuffs.empty())
        showAwakenedGlow(quality);
    else
        addColorFilter(tintingBuffs.back()->filter);
}

}  // namespace game
