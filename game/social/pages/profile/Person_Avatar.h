#pragma once

#include "engine/scene/Routine.h"
#include "engine/ui/ScrollView.h"
#include "game/social/AvatarCfgData.h"
#include "game/social/pages/profile/AvatarModel.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// The avatars from which the player chooses his own: a page inside PopPage_Profile.
class Person_Avatar : public AbstractPage {
public:
    using List = UIBinding::Collection<AvatarModel>;
    List FreeList;
    List RecommendList;
    List VipList;
    List FlagList;

    engine::Ref<engine::ScrollView> scroll;

protected:
    void OnBringIn() override;

private:
    engine::Routine CreateList();
    static void RefreshModel(AvatarType type, List& list);
    void RefreshSelect();
};
