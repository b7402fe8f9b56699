#pragma once

#include "game/config/DataMgrSingleton.h"
#include "game/hangar/TechPropertyData.h"

/// How a technology looks.
struct TechEtc {
    engine::Text TechIcon;
    engine::Text TechName;  // for LocalizeUtils::GetTechName
};

/// What technologies do. Where a tree has none, nothing.
class TechPropertyMgr : public DataMgrSingleton<TechPropertyMgr> {
public:
    const TechProperty& GetTechProperty(PlaneNature nature, int techPos) const;
    TechEtc GetTechEtc(PlaneNature nature, int techPos) const;

protected:
    void LoadConfig() override;

private:
    engine::Ref<TechPropertyData> _techPropertyData;
};
