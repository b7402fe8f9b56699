#pragma once

#include "engine/scene/Routine.h"
#include "game/common/MonoSingleton.h"
#include "game/tutorial/TutorialMgr.h"
#include "game/tutorial/hangar_guide/HangarGuideState.h"
#include "game/tutorial/hangar_guide/HangarGuiderUICtl.h"

/// Leads a new player from his first look at the hangar into his first mission. He can open other pages
/// meanwhile: the guide goes on when he does what the present step waits for.
class HangarGuider : public MonoSingleton<HangarGuider> {
public:
    HangarGuideState CurHGState() const { return curHGState; }
    void EnterState(HangarGuideState state);
    /// Ends this step, if it is the present one, and leads on to the next.
    void CompleteState(HangarGuideState state);

protected:
    void Construct() override;

private:
    void OnStartWork(TutorialStage stage);
    void OnStopWork();
    void OnError();
    void OnPageBringIn(engine::Text page);
    void OnPageDismiss(engine::Text page);
    void OnTapAttack() { CompleteState(HangarGuideState::ZN4_A03_WaitTapAttack); }

    engine::Routine EnterStateDelay(HangarGuideState state, float delay);
    /// Ends the present step. Pages call it when they close.
    engine::Callable<void()> Continue();
    void Tell(const std::vector<engine::Text>& lines);
    void AskName();

    /// Takes note of what the player has opened, and points the finger at what he can tap there.
    void Follow();
    engine::Routine PointFinger(float delay);
    void WarnTapBuilding();
    void PointAt(std::string_view pageName, std::string_view control);
    void PointAt(const AbstractPage& page, const engine::SceneObject* control);
    void HideFinger();

    HangarGuideState curHGState = HangarGuideState::None;
    engine::Ref<HangarGuiderUICtl> uiCtrl;
};
