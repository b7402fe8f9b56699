/*
 * Decides by a class's reflected name whether scripts may refer to it. Three constant lists are
 * searched first, then ZQ_LuaHotfixConfig is asked, so a class that can be patched is accepted
 * here without being listed a second time.
 */
#include "game/scripts/ZQ_LuaGenConfig.h"

#include <unordered_set>

#include "game/scripts/ZQ_LuaHotfixConfig.h"

using namespace engine;

namespace {

// clang-format off

const std::unordered_set<std::string_view> LuaCallHost_EngineAndSys = {
    "Vector2", "Vector3", "Vector4", "Quaternion", "Color", "Ray", "Bounds", "Curve", "CurveKey", "Random",
    "Time", "Json", "HttpRequest", "SceneObject", "Component", "Assets", "TextAsset", "AnimationClip",
    "ParticleSystem", "ObjectRenderer", "SkinnedMeshRenderer",
};

const std::unordered_set<std::string_view> LuaCallHost_Tween = {"Animate", "Tween", "Sequence", "TweenAnimation"};

// Some of these, such as "UIDataUtils" and "Client", are in the hotfix lists as well; either entry
// alone is enough.
const std::unordered_set<std::string_view> LuaCallHost = {
    "Messenger", "MessengerExtensions", "Debugger", "KTools::Invoker", "LuaEnvManager", "DataUtil",
    "TimeEx", "ZQ::Utils", "ZQ::CastHelper", "UIDataUtils", "LanguageManager", "AV", "Client",
    "UserProfile", "Cost", "CostHelper", "PlaneEtcInfoMgr", "PlaneAttrMgr", "PlaneRecordMgr",
    "EquipmentDataMgr", "EquipmentRecordIndexDetail", "TeamPvpBonusDataMgr", "TeamPvpBonusRecordMgr",
    "PlayerControl5", "FlyControl", "FlightAcceleration", "BattlefieldUnitsMgr", "BattlefieldMsgNotifier",
    "BulletMove", "UnitManager",
};

// clang-format on

}  // namespace

/// Patches have to name the classes that they change.
bool ZQ_LuaGenConfig::Contains(const ClassInfo& type) {
    // Names must match in full, with their namespace: the entry "ZQ::Utils" does not cover a plain
    // "Utils". One hit is enough, so the order of the tests does not change the result.
    return LuaCallHost_EngineAndSys.contains(type.name) || LuaCallHost_Tween.contains(type.name) ||
           LuaCallHost.contains(type.name) || ZQ_LuaHotfixConfig::Contains(type);
}
