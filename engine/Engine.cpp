#include "engine/Engine.h"

#include "engine/animation/Animation.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/Log.h"
#include "engine/physics/Physics.h"
#include "engine/render/Drawing.h"
#include "engine/render/ParticleSystem.h"
#include "engine/scene/DelayedCalls.h"
#include "engine/scene/Graveyard.h"
#include "engine/scene/Lifecycle.h"
#include "engine/scene/Routines.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/threads/MainThread.h"
#include "engine/tween/Tweens.h"

namespace engine {

Engine::Engine() { Time::Reset(); }

Engine::~Engine() {
    Scenes::TellQuit();
    Scenes::Reset();
    Tweens::KillAll();
    Lifecycle::Reset();
    Routines::Reset();
    DelayedCalls::Reset();
    Drawing::Reset();
    Graveyard::BreakCircles();
}

void Engine::Step(float seconds, float longestStep) {
    Time::BeginFrame(seconds, longestStep);
    Log::Deliver();
    MainThread::Run();
    Scenes::ApplyPending();

    Lifecycle::StartPending();
    Lifecycle::UpdateAll();
    Routines::ResumeFrame();
    DelayedCalls::Run();

    Tweens::Step();
    Animation::StepAll();
    ParticleSystem::UpdateAll();
    Physics::Step();
    Routines::ResumeFixedStep();
    Lifecycle::StartPending();
    Lifecycle::LateUpdateAll();
    Lifecycle::StartPending();

    Drawing::Frame();
    Audio::Step(Time::UnscaledDelta());
    Routines::ResumeFrameEnd();
    Lifecycle::DestroyPending();
}

}  // namespace engine
