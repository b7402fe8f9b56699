#pragma once

#include "tests/pilots/Diary.h"
#include "tests/pilots/Newcomer.h"

struct PlaneEtcInfo;

/// Does what a new player would do in the hangar between two battles: he spends his rewards. He buys each
/// plane as soon as he can, keeps the cheapest missiles and shells that cost something, and puts the rest
/// into upgrades and technologies, a few at a time.
class HangarErrands {
public:
    HangarErrands(Newcomer& player, Diary& diary) : _player(player), _diary(diary) {}
    void Run();

    /// The next plane that he may buy. Those that are better than all he has come first. None when he has
    /// all.
    static const PlaneEtcInfo* FindNextPlane();

private:
    void BuyPlane();
    void TakeBestPlane();
    void Show(const PlaneEtcInfo& plane);
    void Arm(const char* slot, const char* kind, int few);
    void ImproveAnotherPlane();
    void UpgradePlane();
    void LearnTechnologies();
    bool OpenTechnology();

    void FitEquipment();
    void MakePiece(int place);
    void FitPiece(int place);
    void ExchangeParts();
    void UseBoosts();

    Newcomer& _player;
    Diary& _diary;
};
