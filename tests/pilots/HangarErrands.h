#pragma once

#include "tests/pilots/LabErrands.h"

struct PlaneEtcInfo;

/// Does what a new player would do in the hangar between two battles: he spends his rewards. He buys each
/// plane as soon as he can, keeps missiles and shells that suit him, and puts the rest into upgrades,
/// technologies and equipment, a few at a time.
class HangarErrands {
public:
    HangarErrands(Newcomer& player, Diary& diary) : _player(player), _diary(diary) {}
    void Run();
    /// Also when he looks at one that he lacks.
    void TakeBestPlane();

    /// The next plane that he may buy. Those that are better than all he has come first. None when he has
    /// all.
    static const PlaneEtcInfo* FindNextPlane();

    /// What the plane that he flies still needed for its next level when he left the hangar's workshop.
    struct Lack {
        bool blueprints = false;
        bool gold = false;
    };
    const Lack& Lacking() const { return _lacking; }

private:
    void BuyPlane();
    void Show(const PlaneEtcInfo& plane);
    void Arm(const char* slot, const char* kind, int few);
    void ImproveAnotherPlane();
    void DevelopAnotherPlane();
    void UpgradePlane();
    static Lack FindLack(const engine::Text& plane, int levelsToPay = 1);
    static bool HasToWait(const engine::Text& plane);
    void LearnTechnologies();
    bool OpenTechnology();
    void UseBoosts();

    Newcomer& _player;
    Diary& _diary;
    Lack _lacking;
    LabErrands _lab{_player, _diary};
};
