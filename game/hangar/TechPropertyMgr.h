#pragma once

#include "game/config/DataMgrSingleton.h"
#include "game/hangar/TechPropertyData.h"

/// The icon and name of a technology.
struct TechEtc {
    engine::Text TechIcon;
    engine::Text TechName;  // a key for LocalizeUtils::GetTechName
};

/// Knows the effects of technologies. For positions that a tree lacks they are empty.
class TechPropertyMgr : public DataMgrSingleton<TechPropertyMgr> {
public:
    const TechProperty& GetTechProperty(PlaneNature nature, int techPos) const;
    TechEtc GetTechEtc(PlaneNature nature, int techPos) const;

protected:
    void LoadConfig() override;

private:
    engine::Ref<TechPropertyData> _techPropertyData;
};
