#include "game/modules/bliss/BlissModel.h"

#include <algorithm>

#include "game/base/Say.h"
#include "game/net/cmd/BlissCmd.h"
#include "game/records/bliss/BlissDataVo.h"

namespace game::bliss {

namespace {

using Entry = VipShareFreeListVO;

void addEntry(BlissDataVo& group, Ref<Entry> entry) {
    if (entry->get == Entry::READY)
        group.get = 1;
    group.awardList.push_back(std::move(entry));
}

Ref<BlissDataVo> vipGroup(const Value& told) {
    const auto group = told.to<BlissDataVo>();
    for (const auto& [list, isExtra] : {std::pair("free", 0), {"tax", 1}})
        for (const auto& entry : told[list].records<Entry>()) {
            if (entry->reward.empty())
                continue;
            entry->isFeel = isExtra;
            addEntry(*group, entry);
        }
    return group;
}

Ref<BlissDataVo> goalGroup(const Value& told) {
    const auto group = told.to<BlissDataVo>();
    for (const auto& entry : told["reward"].records<Entry>()) {
        entry->type = group->type;
        addEntry(*group, entry);
    }
    return group;
}

}  // namespace

void BlissModel::initialize() {
    addService("openBliss", BlissCmd::DEST, BlissCmd::OPEN_BLISS, &BlissModel::onOpen,
               {.success = SuccessIf::NotZero});
    addService("getAward", BlissCmd::DEST, BlissCmd::GET_SHARE_REWARD, &BlissModel::onAward,
               {.success = SuccessIf::NotZero, .once = true, .asksAgain = "openBliss"});
}

void BlissModel::onOpen(const Reply& reply) {
    if (!reply.acceptedOrTold())
        return;
    std::vector<Ref<BlissDataVo>> found;
    for (const Value& told : reply.value["listVO"])
        if (told.isObject())
            found.push_back(vipGroup(told));
    for (const Value& told : reply.value["otherList"])
        if (told.isObject())
            found.push_back(goalGroup(told));
    groups->replaceAll(found);
    dispatch("setBlissData");
}

void BlissModel::onAward(const Reply& reply) {
    if (!reply.acceptedOrTold())
        return;
    sayMessageOf(reply);
    request("openBliss");
}

}  // namespace game::bliss
