#pragma once

#include "game/hangar/pages/UGUICommonPlaneModel.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// The plane of each class that the player flew last.
class Person_Plane : public AbstractPage {
public:
    UIBinding::Collection<UGUICommonPlaneModel> PlaneList;

protected:
    void OnRefresh() override;
};
