#pragma once

#include "engine/assets/Asset.h"

/// How all missiles fly: MissileComAttr.asset.
class MissileComAttr : public engine::Asset {
public:
    // A missile's top speed is that of its start and what it gains in SpeedUpTime seconds, but never more
    // than MaxSpeed.
    float SpeedUpTime = 0;
    float MaxSpeed = 0;

    // How long a missile flies straight on before it turns to its target: (distance - FormulaParamX) / the
    // weapon's ParamY, within these seconds.
    float FormulaParamX = 0;
    float RotateMinTime = 0;
    float RotateMaxTime = 0;
    /// How many seconds a missile drops from its plane.
    float MissileDownTime = 0.03f;

    // How strongly a missile steers changes from the values of its launch (Init…) to those near the target
    // (Last…) with the distance that is left, to the power of TracePreBasic + ability * TracePreDec.
    float TracePreBasic = 0;
    float TracePreDec = 0;
    // How far a missile aims ahead of its target: 1 is where they would meet. The …Mul are multiplied by the
    // weapon's ability.
    float LastBasicMul = 0;
    float LastMul = 0;
    float InitBasicMul = 0;
    float InitMul = 0;
    float InitDisMul = 0;  // makes it less for far targets
    /// How many times faster a missile turns at its launch.
    float InitTraceMul = 0;

    /// A missile loses its target when it has turned by its ability and so many degrees more.
    float MaxAngleAdd = 0;
    /// The square of the distance at which two enemy missiles destroy each other.
    float M2MTriggerSqrDis = 400;
};
