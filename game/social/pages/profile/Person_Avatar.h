#pragma once

#include "engine/scene/Routine.h"
#include "engine/ui/ScrollView.h"
#include "game/social/pages/profile/AvatarModel.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// The avatars from which the player chooses his own: a page inside PopPage_Profile.
class Person_Avatar : public AbstractPage {
public:
    UIBinding::Collection<AvatarModel> FreeList;
    UIBinding::Collection<AvatarModel> RecommendList;
    UIBinding::Collection<AvatarModel> VipList;
    UIBinding::Collection<AvatarModel> FlagList;

    engine::Ref<engine::ScrollView> scroll;

protected:
    void OnBringIn() override;

private:
    engine::Routine CreateList();
    void RefreshSelect();
};
