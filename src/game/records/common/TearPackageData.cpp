/*
 * Copies a pack by lists of field names: clone() fills a new record through copy(), then adds
 * texts, qualities and flags.
 */
#include "game/records/common/TearPackageData.h"

namespace game {

engine::Ref<TearPackageData> TearPackageData::clone() const {
    engine::Ref<TearPackageData> pack = engine::make<TearPackageData>();
    pack->copy(this);
    pack->copyFields(*this, {"firstOutput", "secondOutput", "thirdOutput", "firstQuality", "secondQuality",
                             "thirdQuality", "enable", "isYetTear", "first"});
    return pack;
}

// Fields outside this list, such as `type`, `id` and `price`, keep their values in the target.
void TearPackageData::copy(const TearPackageData* from) {
    if (from)
        copyFields(*from, {"discount", "package_type", "package_id", "package_name", "silverCoin", "goldCoin",
                           "diamondCoin", "signCount"});
}

}  // namespace game
