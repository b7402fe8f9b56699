#pragma once

#include "engine/scene/Routine.h"
#include "game/hangar/pages/UILevelUpUnlockItem_UGUI.h"
#include "game/ui/pages/AbstractMode.h"

class PopPage_LevelUpPageModel : public AbstractMode {
public:
    UIBinding::IntProperty Level;
    UIBinding::Property<engine::Text> RewardDiamondAmount;
    UIBinding::Collection<UILevelUpUnlockItem_UGUI> UnlockItems;

    UIBinding::BoolProperty IsTweening;  // there is more to come, and the page stays

    void ShowLevel(int level);
    void OnTapClose() override;
};

/// The player has reached a new level: what he gets for it, and what is open to him now. It all comes one by
/// one, and cannot be closed before.
class PopPage_LevelUpPage : public PageWith<PopPage_LevelUpPageModel> {
public:
    struct Params {
        int level;
    };

protected:
    void OnBringIn() override;
    void OnFinishBringIn() override;
    void OnFinishDismiss() override;

private:
    engine::SceneObject* Container() const { return Object()->Find("Container"); }
    /// The reward, and what has been opened.
    std::vector<engine::SceneObject*> Entries() const;
    void HideAll();
    engine::Routine PlayTween();
    engine::Routine ShowStoryDialog();
    engine::Text StoryKey() const;
    void ShowRatePage();

    int level = 0;
};
