#pragma once

#include "game/common/Dictionaries.h"
#include "game/config/DataMgrSingleton.h"

/// The looks of planes by their codes: which art a plane has, and where it stands in the hangar. What
/// planeCode.json does not list is named after the plane itself. A code such as C01_B is a
/// variant of C01.
class PlaneCodeMgr : public DataMgrSingleton<PlaneCodeMgr> {
public:
    /// The name of a plane's art. Several planes may share it.
    engine::Text GetPlaneName(const engine::Text& planeCode) const;
    engine::Text GetBossPlaneName(const engine::Text& unitCode) const;

    // Templates and pictures. Variants share the first two.
    engine::Text GetPlaneTemplateName(const engine::Text& planeName) const;
    engine::Text GetPlaneShadowTexture(const engine::Text& planeName) const;
    engine::Text GetPlaneTexture(const engine::Text& planeCode) const;
    engine::Text GetPlaneBlueprintTexture(const engine::Text& planeCode) const;
    /// Some planes carry a missile in a form of their own.
    engine::Text GetMissileTemplateNameWithPlaneCode(const engine::Text& planeCode,
                                                     const engine::Text& missileName) const;

    // The model in the hangar.
    engine::Vector3 GetPlaneDisplayPosition_3DHangar(const engine::Text& planeCode) const;
    engine::Vector3 GetGetPlaneDisplayRotation_3DHangar(const engine::Text& planeCode) const;
    /// Each variant is a little larger than the one before.
    float GetPlaneDisplayScale(const engine::Text& planeCode) const;

    // What hangs below the wings.
    engine::Vector3 GetPlanePodPosition(const engine::Text& podName) const;
    engine::Vector3 GetPlaneMissileScale(const engine::Text& missileName) const;

protected:
    void LoadConfig() override;

private:
    StringStringDictionary _planeNameDic;
    StringStringDictionary _planeTemplateDic;
    engine::OrderedMap<engine::Text, StringStringDictionary> _missileTemplateDic;
    StringStringDictionary _planeShadowDic;
    StringStringDictionary _planeDisplayPositionDic_3DHangar;
    StringStringDictionary _planeDisplayRotationDic_3DHangar;
    StringStringDictionary _planeDisplayScaleDic;
    StringStringDictionary _planePodPositionDic;
    StringStringDictionary _planeMissileScaleDic;
    StringStringDictionary _planeTextureDic;
    StringStringDictionary _planeBlueprintDic;
    StringStringDictionary _bossPlaneDict;
};
