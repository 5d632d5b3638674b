#include "game/modules/smithy/parts/SmithyInherit.h"

#include "game/controls/Create.h"
#include "game/controls/Lights.h"
#include "game/modules/smithy/ForgeRules.h"
#include "game/modules/smithy/parts/Anvil.h"

namespace game::smithy {

namespace {

constexpr int LEAST_LEVEL = 10;

}  // namespace

void SmithyInherit::initialize() {
    addRoom("smithy/hearth-middle", "jichengtiaojian", 4);
    add(light("glow", {300, 260}, 0xFFA040, 0.4), 234, 190);
    add(picture("turn-right", "sceneIcons"), 206, 100);
    equipGripItem = add(make<ItemGrips>(), 44, 70);
    inheritGripItem = add(make<ItemGrips>(), 342, 70);
    sourceBox = add(make<InheritInfo>(), 10, 165);
    targetBox = add(make<InheritInfo>(), 308, 165);
    add(button("red48", text("jicheng")), 159, 335, 150, 62)
        ->onTap(this,
                [this] {
                    bubble("inheritRequest", Value::object({{"equipData", source}, {"inheritData", target}}));
                })
        ->setName("button_inherit");
    equipGripItem->setName("equipGripItem");
    inheritGripItem->setName("inheritGripItem");
    equipGripItem->on("TakeOut", this, [this] { giveBack(ToGrid::SetGridItem, source); });
    inheritGripItem->on("TakeOut", this, [this] { giveBack(ToGrid::ChargeInherit, target); });
    hold(nullptr, nullptr);
}

void SmithyInherit::onMessage(const Value& message) {
    const auto piece = message["data"].as<EquipData>();
    switch (codeOf<ToInherit>(message)) {
        case ToInherit::Equip:
            return source ? putInTarget(piece) : putInSource(piece);
        case ToInherit::AddItem:
            return hold(nullptr, target);
        case ToInherit::AddInherit:
            return hold(source, nullptr);
        case ToInherit::Clear:
            return hold(nullptr, nullptr);
    }
}

void SmithyInherit::putInSource(const Ref<EquipData>& chosen) {
    if (refuse(chosen->intensifyLv < LEAST_LEVEL ? "smithy_weigouji"
               : target                          ? inheritRefusal(*chosen, *target)
                                                 : nullptr))
        return;
    hold(chosen->clone(), target);
    tell(ToGrid::SetItem, chosen);
}

void SmithyInherit::putInTarget(const Ref<EquipData>& chosen) {
    if (refuse(inheritRefusal(*source, *chosen)))
        return;
    giveBack(ToGrid::ChargeInherit, target);
    hold(source, chosen->clone());
    tell(ToGrid::SetInherit, chosen);
}

void SmithyInherit::giveBack(ToGrid way, const Ref<EquipData>& piece) {
    if (piece)
        tell(way, piece);
}

void SmithyInherit::hold(Ref<EquipData> newSource, Ref<EquipData> newTarget) {
    source = std::move(newSource);
    target = std::move(newTarget);
    equipGripItem->setEquipData(source);
    inheritGripItem->setEquipData(target);
    sourceBox->setVisible(source != nullptr);
    targetBox->setVisible(source && target);
    if (source)
        sourceBox->settle(*source, source->intensifyLv);
    if (source && target)
        targetBox->settle(*target, inheritedLevel(*source, *target));
}

bool SmithyInherit::setInheritEquipData(const Value& result) {
    const auto heir = result["equip"].as<EquipData>();
    if (!source || !target || source->tid != result["tid1"].toInt() || target->tid != heir->tid)
        return false;
    showSuccessAnimation();
    hold(nullptr, heir->clone());
    giveBack(ToGrid::ChargeInherit, target);
    return true;
}

}  // namespace game::smithy
