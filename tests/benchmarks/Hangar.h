/*
 * Brings a logged-in player into the hangar scene and steps the engine until it is ready, so that
 * a benchmark only has to build a Hangar and measure calls of Step.
 */
#pragma once

#include "engine/Engine.h"
#include "game/Startup.h"
#include "game/boot/Level2.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/pages/AutoPopPageManager.h"
#include "game/player/UserProfile.h"
#include "tests/game/SentRequests.h"

/// The hangar of a player with two planes, when nothing moves.
class Hangar {
public:
    Hangar() {
        Startup::Open("Level2_3D");
        AutoPopPageManager::LeaveOut();
        UserProfile::Inst()->LogIn(77);
        UserProfile::Inst()->SetLevel(5);
        PlaneRecordMgr::Inst()->LoadOwnerPlanesRecord(R"(["C01", "C02"])");
        // Takes at least 100 steps, and more until the level is open.
        for (int i = 0; i < 100 || !Level2::IsOpen(); ++i) Step();
    }
    void Step() { _engine.Step(1 / 30.0f); }

private:
    engine::Engine _engine;
    SentRequests _requests;
};
