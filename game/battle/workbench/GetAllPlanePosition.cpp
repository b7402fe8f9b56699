/*
 * Writes a JSON report of the mounts on each plane in the asset folder. It copies the planes into
 * the scene below a temporary object, reads the local positions of the mounts listed in the table,
 * and removes all copies together before it logs the report.
 */
#include "game/battle/workbench/GetAllPlanePosition.h"

#include "engine/assets/Template.h"
#include "engine/core/Log.h"
#include "engine/data/Json.h"
#include "engine/scene/Instantiate.h"
#include "game/common/ValueUtils.h"
#include "game/common/assets/ABManager.h"

using namespace engine;

namespace {

// The name is searched for in the model, and the key stands for it in the report: "DC" is reported
// as "弹仓".
struct Mount {
    const char* name;
    const char* key;
};
constexpr Mount Mounts[] = {{"DC", "弹仓"}, {"CannonGun", "机炮1"}, {"CannonGun2", "机炮2"}, {"EL", "EL"},
                            {"ER", "ER"},   {"ERS", "ERS"},         {"ELS", "ELS"},          {"ERX", "ERX"},
                            {"ELX", "ELX"}, {"EM", "EM"},           {"EM2", "EM2"},          {"TL", "TL"},
                            {"TR", "TR"},   {"ML0", "ML0"},         {"MR0", "MR0"},          {"ML1", "ML1"},
                            {"MR1", "MR1"}};

}  // namespace

void GetAllPlanePosition::GetPosition() {
    const Ref<SceneObject> planes = SceneObject::Create("Temp");
    Json report;
    for (const auto& made : GameFramework::ABManager::LoadAllAssets<Template>("plane/playerprefab")) {
        const SceneObject* plane = Instantiate(made->root, planes);
        Json places(Json::Object{});
        // A mount that the plane lacks is left out of its entry, without a message.
        for (const auto& [name, key] : Mounts)
            if (const SceneObject* mount = plane->Find(name))
                places.Set(key, ZQ::ValueUtils::Vector3ToString2(mount->LocalPosition()));
        report.Set(plane->Name(), places);
    }
    // The copies hang below this object, so they go with it.
    planes->Destroy();
    Log::Info(report.Write());
}
