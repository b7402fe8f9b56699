/*
 * Fills the scene with a copy of each open plane for viewing. PlaneEtcInfoMgr says which planes
 * there are, PlaneCodeMgr gives their names and models, and an object already in the scene can
 * lend a copy its place.
 */
#include "game/battle/workbench/GetAllPlane.h"

#include "engine/core/Log.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Scenes.h"
#include "game/battle/flight/effects/RudderAnimation.h"
#include "game/common/assets/Loader.h"
#include "game/config/PlaneCodeMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/planes/PlaneMaterialLoader.h"

using namespace engine;

void GetAllPlane::GetAllPlanes() {
    const PlaneCodeMgr& looks = *PlaneCodeMgr::Inst();
    for (const PlaneEtcInfo& plane : PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfoList()) {
        if (!plane.IsOpen) continue;
        const Text name = looks.GetPlaneName(plane.ID), model = looks.GetPlaneTemplateName(name);
        Log::Info(plane.ID + " " + model);
        // Searched by the template's name, while the copy is called by the plane's name. Planes
        // that share a model thus also share a place.
        const SceneObject* place = Scenes::FindObject(model);
        const auto made = Loader::PlayerPlaneTemplateLoader(model);
        if (!made) {
            Log::Error(plane.ID + "&" + name + " 没有");
            continue;
        }
        SceneObject* copy = Instantiate(made->root, Object());
        copy->SetName(name);
        // The paint goes by the plane's name, since one model can serve several planes.
        if (auto* paint = copy->GetInChildren<PlaneMaterialLoader>()) paint->Load(name, false);
        if (!place) continue;
        copy->SetPosition(place->Position());
        copy->SetRotation(place->Rotation());
        copy->SetLocalScale(place->LocalScale());
    }
}

void GetAllPlane::DestroyRudderAnimation() {
    for (auto* rudder : Scenes::FindAll<RudderAnimation>()) rudder->Object()->Remove(rudder);
}
