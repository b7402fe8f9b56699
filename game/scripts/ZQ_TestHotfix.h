#pragma once

#include "engine/core/Text.h"
#include "engine/scene/Component.h"
#include "game/scripts/Calc.h"

/// To see whether patches work on a device with keys. P adds 5 and 6, F loads the main script, M sends two
/// messages; the log shows what came of it. Add it to any scene.
class ZQ_TestHotfix : public engine::Component {
public:
    void OnCreated() override;
    void OnDestroyed() override;
    void Update() override;

private:
    void OnTestMsg(const engine::Text& msg);
    void OnTestMsg2(const engine::Text& msg, int iMsg);

    ZQ::Calc _calc;
};
