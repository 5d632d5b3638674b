// The player's saved reports, as the server last sent them.
#pragma once

#include "game/base/Model.h"
#include "kit/ListCollection.h"

namespace game::report {

/// Raises "ShareSucceed" when a report has been shared.
class ReportModel : public Model {
public:
    void initialize() override;

    /// The reports, as ReportData records.
    const Ref<kit::ListCollection> reportCollection = make<kit::ListCollection>();

private:
    void onSave(const Reply& reply);
    void onList(const Reply& reply);
    void onDelete(const Reply& reply);
    void onShare(const Reply& reply);
};

}  // namespace game::report
