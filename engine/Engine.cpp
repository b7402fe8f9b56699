/*
 * Runs each frame as one fixed sequence of calls to static subsystems, and resets them when the
 * engine ends. The class has no fields, so all state lives in those subsystems. In a frame, time
 * is set first, then input is handled, then game code updates. Tweens, animations, particles and
 * physics follow, and layout, drawing and audio come last.
 */
#include "engine/Engine.h"

#include "engine/animation/Animation.h"
#include "engine/assets/Bundle.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "engine/input/GestureRecognizer.h"
#include "engine/input/Input.h"
#include "engine/physics/Physics.h"
#include "engine/render/Drawing.h"
#include "engine/render/ParticleSystem.h"
#include "engine/scene/DelayedCalls.h"
#include "engine/scene/Graveyard.h"
#include "engine/scene/Lifecycle.h"
#include "engine/scene/Routines.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/system/System.h"
#include "engine/threads/MainThread.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/KeyFinger.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pointers.h"

namespace engine {

Engine::Engine() {
    Time::Reset();
    Input::Reset();
}

// UnloadAll gives up only the bundles' own list, so an asset that something still refers to lives
// on until that reference goes.
Engine::~Engine() {
    Scenes::TellQuit();
    Scenes::Reset();
    Tweens::KillAll();
    Pointers::Reset();
    KeyFinger::Reset();
    GestureRecognizer::Reset();
    Layout::Reset();
    Lifecycle::Reset();
    Routines::Reset();
    DelayedCalls::Reset();
    Drawing::Reset();
    System::Reset();
    RunEnd::Reach();
    Bundle::UnloadAll();
    Graveyard::BreakCircles();
}

void Engine::Step(float seconds, float longestStep) {
    // This must come first: the input step below already reads this frame's delta, and so do the
    // animations.
    Time::BeginFrame(seconds, longestStep);
    MainThread::Run();
    Scenes::ApplyPending();

    Input::BeginFrame(Time::UnscaledDelta());
    KeyFinger::Handle();
    Pointers::Handle();
    GestureRecognizer::UpdateAll();

    Lifecycle::StartPending();
    Lifecycle::UpdateAll();
    Routines::ResumeFrame();
    DelayedCalls::Run();

    Tweens::Step();
    Animation::StepAll();
    ParticleSystem::UpdateAll();
    Physics::Step();
    Routines::ResumeFixedStep();
    // Updates and routines may have added components since the first call, so pending starts are
    // run again around the late updates.
    Lifecycle::StartPending();
    Lifecycle::LateUpdateAll();
    Lifecycle::StartPending();
    Tweens::ShowNew();

    Canvas::FitAll();
    Layout::Run();
    Canvas::RefreshAll();
    Drawing::Frame();
    Audio::Step();
    Routines::ResumeFrameEnd();
    Lifecycle::DestroyPending();
}

}  // namespace engine
