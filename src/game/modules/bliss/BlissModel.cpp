/*
 * Turns the reply of "openBliss" into groups of reward entries and announces them with
 * "setBlissData". Both kinds of group pass their entries through addEntry, which also marks the
 * group when something can be claimed. After a successful claim the groups are requested again
 * instead of being changed locally.
 */
#include "game/modules/bliss/BlissModel.h"

#include <algorithm>

#include "game/base/Notices.h"
#include "game/net/cmd/BlissCmd.h"
#include "game/records/bliss/BlissDataVo.h"

namespace game::bliss {

namespace {

using Entry = VipShareFreeListVO;

void addEntry(BlissDataVo& group, Ref<Entry> entry) {
    // One ready entry is enough to mark the group. The mark is not cleared here, so otherwise the
    // value from the record remains.
    if (entry->get == Entry::READY)
        group.get = 1;
    group.awardList.push_back(std::move(entry));
}

Ref<BlissDataVo> vipGroup(const Value& groupData) {
    const auto group = groupData.to<BlissDataVo>();
    for (const auto& [list, isExtra] : {std::pair("free", 0), {"tax", 1}})
        for (const auto& entry : groupData[list].records<Entry>()) {
            // Entries without rewards are skipped before addEntry, so they cannot mark the group
            // as ready either.
            if (entry->reward.empty())
                continue;
            entry->isFeel = isExtra;
            addEntry(*group, entry);
        }
    return group;
}

Ref<BlissDataVo> goalGroup(const Value& groupData) {
    const auto group = groupData.to<BlissDataVo>();
    for (const auto& entry : groupData["reward"].records<Entry>()) {
        // The row renderer sees only the entry, and needs the type for its progress text.
        entry->type = group->type;
        addEntry(*group, entry);
    }
    return group;
}

}  // namespace

void BlissModel::initialize() {
    addRequest("openBliss", BlissCmd::OPEN_BLISS, &BlissModel::onOpen, {.success = SuccessIf::NotZero});
    addRequest("getAward", BlissCmd::GET_SHARE_REWARD, &BlissModel::onAward,
               {.success = SuccessIf::NotZero, .dropsRepeats = true, .reloadService = "openBliss"});
}

void BlissModel::onOpen(const Reply& reply) {
    std::vector<Ref<BlissDataVo>> newGroups;
    for (const Value& groupData : reply.value["listVO"])
        if (groupData.isObject())
            newGroups.push_back(vipGroup(groupData));
    for (const Value& groupData : reply.value["otherList"])
        if (groupData.isObject())
            newGroups.push_back(goalGroup(groupData));
    // The list is replaced before the event, so that listeners find the new groups.
    groups->replaceAll(newGroups);
    dispatch("setBlissData");
}

void BlissModel::onAward(const Reply& reply) {
    showMessageOf(reply);
    request("openBliss");
}

}  // namespace game::bliss
