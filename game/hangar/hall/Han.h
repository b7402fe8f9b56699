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

/// The stand in the hangar. It shows one plane at a time, of those that the player has or could buy. The
/// hangar's pages are about this plane, and hear "ChangePlane" when it changes.
class Han : public MonoSingleton<Han> {
public:
    engine::Ref<engine::SceneObject> stand;
    engine::Ref<ShadowManager> shadowManager;
    engine::Ref<::PlanePendantMgr> PlanePendantMgr;

    /// The plane that is shown; absent before the first one.
    engine::Text CurrentPlaneCode() const;
    /// Shows a plane, even if it was not in the hangar before. While the player is led to his first battle,
    /// he could not choose another one: then it must be his.
    void FocusPlane(const engine::Text& planeCode);
    void LoadPlane(const engine::Text& planeCode);

    /// The planes of a category that the hangar shows, in its order.
    const std::vector<engine::Text>& GetDisplayPlanes(PlaneCategory category) const;
    /// Updates the list after the player got a plane.
    void RefreshShowPlaneNames();
    static void SortPlaneDisplayOrder(std::vector<engine::Text>& planes);
    static int CalcSortWeight(const engine::Text& planeCode);

    /// The planes that the player could buy and has looked at.
    const RememberedNames& GetSeenUnlockPlanes() const { return seenUnlockPlanes; }

    /// Whether the plane turns by itself in the close-up.
    static bool AutoRotate() { return *_autoRotate; }
    static void SwitchAutoRotate();

    void SetVisibility(bool isVisible) { Object()->SetActive(isVisible); }  // for scripts
    /// Switches the hangar's camera off and on, for pages that cover it. It is on again when each page that
    /// has switched it off has switched it on.
    void Active3DCamera(bool isActive);
    /// The parent of the planes' models.
    engine::SceneObject* PlanePivotTrans();

    void OnEnabled() override;
    void Start() override;

protected:
    void Construct() override {}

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
    std::vector<engine::Text> showPlanes;  // the planes of all categories
    engine::Ref<Keeper> currentPlaneKeeper;
    engine::Ref<engine::SceneObject> planePivotTrans;
    std::unordered_map<engine::Text, engine::Ref<Keeper>> _planes;  // each is created when it is first shown
    engine::Ref<engine::Camera> cam3D;
    int _covers = 0;
    engine::Ref<engine::Tween> _arrival;
};

namespace MessengerName {

/// The player has chosen another category in the hangar.
inline constexpr GameEvent<PlaneCategory> MSG_ChangeCategory{"ChangeCategory"};

}  // namespace MessengerName
