#pragma once

#include "engine/assets/Asset.h"

/// How all missiles fly: MissileComAttr.asset.
class MissileComAttr : public engine::Asset {
public:
    // The top speed: how many seconds of its acceleration a missile is faster than at its start, and the
    // most.
    float SpeedUpTime = 0;
    float MaxSpeed = 0;

    // How long it flies straight on before it turns to its target: (distance - FormulaParamX) / the weapon's
    // ParamY, within these seconds.
    float FormulaParamX = 0;
    float RotateMinTime = 0;
    float RotateMaxTime = 0;
    /// How long it drops from its plane.
    float MissileDownTime = 0.03f;

    // It goes from the values of its launch to those near the target with the distance that is left, to the
    // power of TracePreBasic + ability * TracePreDec.
    float TracePreBasic = 0;
    float TracePreDec = 0;
    // How far it aims ahead of the target: 1 is where they would meet. The ability adds to it.
    float LastBasicMul = 0;
    float LastMul = 0;
    float InitBasicMul = 0;
    float InitMul = 0;
    float InitDisMul = 0;  // less from far away
    /// How many times faster it turns at its launch.
    float InitTraceMul = 0;

    /// It loses its target when it has turned by its ability and so many degrees more.
    float MaxAngleAdd = 0;
    /// Two enemy missiles destroy each other from so near.
    float M2MTriggerSqrDis = 400;
};
