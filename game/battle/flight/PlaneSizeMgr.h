#pragma once

#include "game/common/Dictionaries.h"
#include "game/config/DataMgrSingleton.h"

/// How large planes are: width, height and length, by the names of their templates.
class PlaneSizeMgr : public DataMgrSingleton<PlaneSizeMgr> {
public:
    static constexpr engine::Vector3 DefaultSize{10, 3, 18};

    engine::Vector3 GetSize(const engine::Text& planeCode) const;

protected:
    void LoadConfig() override;

private:
    StringVector3Dictionary _sizes;
};
