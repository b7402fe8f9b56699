#pragma once

#include "engine/scene/Routine.h"
#include "engine/ui/ScrollView.h"
#include "game/hangar/PlaneAttrCalc.h"
#include "game/hangar/pages/PlaneAttrModel.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/binding/UGUIMonoContext.h"

/// A panel with all values of the plane in the hangar.
class UGUIPlaneDetailPage : public UGUIMonoContext {
public:
    UIBinding::Property<engine::Text> PlaneName;
    UIBinding::Property<engine::Text> Class;
    UIBinding::Property<engine::Text> Type;
    UIBinding::Property<engine::Text> TypeIcon;
    UIBinding::Property<engine::Text> Level;
    UIBinding::Property<engine::Text> TechProgress;
    // The attributes in which the plane is better than others.
    UIBinding::Collection<PlaneAttrModel> MainAttr;
    UIBinding::Collection<PlaneAttrModel> DetailAttr;  // all values; invisible rows separate the groups

    engine::Ref<engine::ScrollView> scroll;

    void OnEnabled() override { Refresh(); }
    void Refresh();

private:
    void RefreshMainAttr();
    engine::Routine RefreshDetailAttr();
    void ResetContentSize();

    engine::Text planeCode;
    PlaneAttrCalc attrCalc;
};
