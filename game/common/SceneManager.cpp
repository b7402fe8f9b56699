/*
 * Keeps one present manager for each Instances record and a queue of heirs behind it. Construct
 * runs when a manager becomes the present one at its creation or by succession, and Release when
 * the present one is destroyed.
 */
#include "game/common/SceneManager.h"

#include "engine/core/Log.h"
#include "engine/reflect/ClassInfo.h"
#include "engine/scene/Scenes.h"

using namespace engine;

void SceneManager::OnCreated() {
    Instances& all = All();
    if (!all.present) all.present = this;
    // Find may have made this manager the present one before its creation ran; it must still be
    // constructed here.
    if (all.present == this)
        Construct();
    else
        all.heirs.push_back(this);
}

void SceneManager::OnDestroyed() {
    Instances& all = All();
    std::erase(all.heirs, this);
    // A dying heir only leaves the queue; it was never constructed, so it isn't released.
    if (all.present.Last() != this) return;
    Release();
    all.present = nullptr;
    if (all.heirs.empty() || Scenes::IsQuitting()) return;
    // The heir that has waited longest takes over.
    all.present = all.heirs.front();
    all.heirs.erase(all.heirs.begin());
    all.present->Construct();
}

SceneManager* SceneManager::Find(Instances& all) {
    if (Scenes::IsQuitting()) {
        Log::Warning("Application Quit ");
        return nullptr;
    }
    if (!all.present)
        Scenes::Visit(false, [&](SceneObject& object) {
            // Managers that share an Instances record belong together, so comparing its address
            // picks the right class.
            for (SceneManager* manager : object.GetAll<SceneManager>())
                if (!all.present && &manager->All() == &all) all.present = manager;
            return all.present != nullptr;
        });
    return all.present;
}

void SceneManager::TellMissing(const std::type_info& type) {
    if (!Scenes::IsQuitting())
        Log::Error("No instance of " + TypeName(type) +
                   ", if you want auto create please use InstAC (AutoCreate) or inherit MonoSingletonAC");
}

SceneObject* SceneManager::CreateTemporary(const std::type_info& type) {
    Log::Warning("No instance of " + TypeName(type) + ", a temporary one is created.");
    return SceneObject::Create("A Temp Instance of " + TypeName(type));
}
