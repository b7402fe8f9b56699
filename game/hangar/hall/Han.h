#pragma once

#include "engine/input/GestureRecognizer.h"
#include "engine/render/Camera.h"
#include "engine/tween/Tween.h"
#include "game/common/GameEvent.h"
#include "game/common/MonoSingleton.h"
#include "game/config/PlaneCategory.h"
#include "game/planes/PlanePendantMgr.h"
#include "game/planes/ShadowManager.h"
#include "game/player/RememberedNames.h"

/// The stand in the hangar. It shows one plane at a time: those that the player has, and those that he could
/// buy. What it shows is the plane that the hangar's pages are about; "ChangePlane" tells of the next one.
class Han : public MonoSingleton<Han> {
public:
    engine::Ref<engine::SceneObject> stand;
    engine::Ref<ShadowManager> shadowManager;
    engine::Ref<::PlanePendantMgr> PlanePendantMgr;

    /// Absent before the first plane is shown.
    engine::Text CurrentPlaneCode() const;
    /// Shows a plane, also one that is new to the hangar.
    void FocusPlane(const engine::Text& planeCode);
    void LoadPlane(const engine::Text& planeCode);

    /// What the hangar has of a category, in its order.
    const std::vector<engine::Text>& GetDisplayPlanes(PlaneCategory category) const;
    /// After the player got a plane.
    void RefreshShowPlaneNames();
    static void SortPlaneDisplayOrder(std::vector<engine::Text>& planes);
    static int CalcSortWeight(const engine::Text& planeCode);

    /// Planes that he could buy and has looked at.
    const RememberedNames& GetSeenUnlockPlanes() const { return seenUnlockPlanes; }

    /// Whether the close-up turns by itself.
    static bool AutoRotate() { return *_autoRotate; }
    static void SwitchAutoRotate();

    void SetVisibility(bool isVisible) { Object()->SetActive(isVisible); }
    /// For pages that cover the hangar: each that switches it off has to switch it on again. It is on when
    /// all have.
    void Active3DCamera(bool isActive);
    /// What the planes hang on.
    engine::SceneObject* PlanePivotTrans();

    void OnEnabled() override;
    void Start() override;
    void OnDisabled() override;

protected:
    void Construct() override {}
    void Release() override {}

private:
    using Keeper = PlayerPlaneTemplateHierarchyKeeper;

    void OnSwip(engine::SwipeGesture* gesture);
    void OnChangeCategory(PlaneCategory category);
    void OnClickDotToChangePlane(int place);
    void OnOwnPlanesCntChange();

    bool IsSwipeMeant(const engine::SwipeGesture& gesture) const;
    void TurnIn(float side);
    void PlaySwitchClip() const;
    Keeper* MakePlane(const engine::Text& planeCode);
    void Dress(const engine::Text& planeCode);
    void TellOfNewPlane(const engine::Text& planeCode);

    inline static engine::PerRun<bool> _autoRotate;
    int lastOwnPlanesCnt = 0;
    RememberedNames seenUnlockPlanes{"SeenUnlockPlanes"};
    PlaneCategory currentCategory = PlaneCategory::None;
    engine::OrderedMap<PlaneCategory, std::vector<engine::Text>> CategoryAndPlanes;
    std::vector<engine::Text> showPlanes;  // of all categories
    engine::Ref<Keeper> currentPlaneKeeper;
    engine::Ref<engine::SceneObject> planePivotTrans;
    std::unordered_map<engine::Text, engine::Ref<Keeper>> _planes;  // each is made when it is first shown
    engine::Ref<engine::Camera> cam3D;
    int _covers = 0;
    engine::Ref<engine::Tween> _arrival;
};

namespace MessengerName {

/// The player chose another category in the hangar.
inline constexpr GameEvent<PlaneCategory> MSG_ChangeCategory{"ChangeCategory"};

}  // namespace MessengerName
