#pragma once

#include "game/common/Dictionaries.h"
#include "game/config/DataMgrSingleton.h"

/// The looks of planes by their codes: which art a plane has, and where it stands in the hangar. For planes
/// that planeCode.json does not list, it has the plane's own code. A code such as C01_B is a variant of C01.
class PlaneCodeMgr : public DataMgrSingleton<PlaneCodeMgr> {
public:
    /// The name under which the plane's art is stored. Several planes may share it.
    engine::Text GetPlaneName(const engine::Text& planeCode) const;
    engine::Text GetBossPlaneName(const engine::Text& unitCode) const;

    // The names of templates and pictures. Variants share the first two with their plane.
    engine::Text GetPlaneTemplateName(const engine::Text& planeName) const;
    engine::Text GetPlaneShadowTexture(const engine::Text& planeName) const;
    engine::Text GetPlaneTexture(const engine::Text& planeCode) const;
    engine::Text GetPlaneBlueprintTexture(const engine::Text& planeCode) const;
    /// The missile's template; some planes have one of their own.
    engine::Text GetMissileTemplateNameWithPlaneCode(const engine::Text& planeCode,
                                                     const engine::Text& missileName) const;

    // The place, rotation and scale of the plane's model in the hangar.
    engine::Vector3 GetPlaneDisplayPosition_3DHangar(const engine::Text& planeCode) const;
    engine::Vector3 GetGetPlaneDisplayRotation_3DHangar(const engine::Text& planeCode) const;
    /// The scale of the model. Each variant is a little larger than the one before.
    float GetPlaneDisplayScale(const engine::Text& planeCode) const;

    // The places of missiles and pods below the wings.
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
