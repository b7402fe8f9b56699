#pragma once

#include "engine/ui/Label.h"
#include "game/battle/hud/ConnectionBadge.h"
#include "game/battle/hud/LockRectMove.h"
#include "game/battle/units/UnitManager.h"

/// The frame that follows a unit on the HUD: what kind it is, its name and armour, and how far a missile has
/// locked on to it.
class TargetRect : public engine::Component {
public:
    // One of these frames is shown.
    engine::Ref<engine::SceneObject> RectNormal;
    engine::Ref<engine::SceneObject> RectBoss;
    engine::Ref<engine::SceneObject> RectBattery;
    engine::Ref<engine::SceneObject> RectFriend;

    engine::Ref<engine::SceneObject> RankIconObj;     // for the enemies' bosses
    engine::Ref<engine::SceneObject> TriangleTarget;  // for units that the mission is about
    engine::Ref<engine::SceneObject> ScoreObj;        // how many points an enemy brings
    engine::Ref<engine::Image> ScoreSprite;
    engine::Ref<engine::Label> ScoreText;
    engine::Ref<ConnectionBadge> NetworkState;
    engine::Ref<engine::Label> AliasText;
    engine::Ref<engine::Image> BloodBarBKG;
    engine::Ref<engine::Image> BloodBar;
    std::vector<engine::Color> BloodColors;  // for friends, from no armour to all of it
    engine::Color OpponentColor;

    void InitTarget(UnitManager* unit);
    /// Follows the unit on the screen. False when the unit is dead.
    bool UpdateTargetRect();

    void ShowName(bool isShown) { AliasText->SetEnabled(isShown); }
    /// Whether the names of both could not be read, if the other one's is shown.
    bool Covers(const TargetRect& other) const;

    /// Whether the frame or the name lies on the clock or the score.
    bool IsBehindStatus() const;

    void Locking(float distance, float time);
    void Locked();
    void UnLock();

private:
    void ChooseFrame();
    void SetAlias();
    void ShowWorth();
    void SetBlood(float progress);
    void Follow();
    void Hide();

    engine::Ref<UnitManager> _unitManager;
    engine::Ref<LockRectMove> _lockRectMove;  // none for friends
    float _blood = -1;
};
