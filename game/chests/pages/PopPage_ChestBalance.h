#pragma once

#include "engine/scene/Routine.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Label.h"
#include "game/chests/pages/ChestBalanceItemModel.h"
#include "game/chests/pages/ChestPage.h"
#include "game/ui/binding/Collection.h"

/// Shows all that the player got together. The rewards appear one by one, faster with each tap. Then a tap
/// closes the page.
class PopPage_ChestBalance : public ChestPage {
public:
    struct Params {
        std::vector<RewardContentItem> rewardContent;
        engine::Callable<void()> handle = {};
        bool isChest = false;
        bool rnd = false;  // whether the rewards were drawn by chance
    };

    UIBinding::Collection<ChestBalanceItemModel> BalanceList;
    UIBinding::BoolProperty IsChest;
    UIBinding::BoolProperty HasWeapon;
    UIBinding::BoolProperty ShowTip;

    engine::Ref<engine::SceneObject> list;
    engine::Ref<engine::Label> tapTxt;

    void OnTapClose();

protected:
    void OnBringIn() override;

private:
    engine::Routine Create();
    void ShowItem(int index);
    void OnAminComplete();

    engine::Ref<engine::Sequence> tweenSequence;
    float timeScale = 1;
};
