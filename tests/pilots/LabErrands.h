#pragma once

#include "game/equipment/EquipmentRecordIndexDetail.h"
#include "tests/pilots/Diary.h"
#include "tests/pilots/Newcomer.h"

/// Works in the laboratory: the plane in the hangar gets the best equipment that the player has or can make,
/// and it is strengthened before he flies. What he can't use becomes gears again.
class LabErrands {
public:
    LabErrands(Newcomer& player, Diary& diary) : _player(player), _diary(diary) {}
    /// `flies` tells whether he will fly this plane.
    void Run(bool flies);

private:
    void ExchangeParts();
    void Refit(int place);
    bool MakeBetter(int place, int level);
    void TakeOut(int place);
    void PutIn(int place, ptrdiff_t stored);
    void Strengthen(int place);
    void TakeApart();

    Newcomer& _player;
    Diary& _diary;
};
