#pragma once

#include "engine/scene/Routine.h"
#include "game/hangar/pages/UILevelUpUnlockItem_UGUI.h"
#include "game/ui/pages/AbstractMode.h"

class PopPage_LevelUpPageModel : public AbstractMode {
public:
    UIBinding::IntProperty Level;
    UIBinding::Property<engine::Text> RewardDiamondAmount;
    UIBinding::Collection<UILevelUpUnlockItem_UGUI> UnlockItems;

    UIBinding::BoolProperty IsTweening;  // whether more is to be shown, so that the page can't be closed yet

    /// Shows the new level, and what it and the others that he has gained with it have opened.
    void ShowLevel(int level, int gained);
    void OnTapClose() override;
};

/// Shows that the player has reached a new level: first his reward, and then what is open to him now, one by
/// one. The page can't be closed before its end.
class PopPage_LevelUpPage : public PageWith<PopPage_LevelUpPageModel> {
public:
    struct Params {
        int level;
        int gained = 1;  // how many levels at once
    };

protected:
    void OnBringIn() override;
    void OnFinishBringIn() override;
    void OnFinishDismiss() override;

private:
    engine::SceneObject* Container() const { return Object()->Find("Container"); }
    /// The elements for the reward and for everything that has opened.
    std::vector<engine::SceneObject*> Entries() const;
    void HideAll();
    engine::Routine PlayTween();
    engine::Routine ShowStoryDialog();
    engine::Text StoryKey() const;
    void ShowRatePage();

    int level = 0;
};
