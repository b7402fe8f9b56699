#pragma once

#include "engine/core/Text.h"
#include "engine/scene/Component.h"
#include "game/scripts/Calc.h"

/// A tool that shows whether patches work on a device with a keyboard. P adds 5 and 6, F loads the main
/// script, M sends two messages; the results are in the log. Add it to any scene.
class ZQ_TestHotfix : public engine::Component {
public:
    void OnCreated() override;
    void Update() override;

private:
    void OnTestMsg(const engine::Text& msg);
    void OnTestMsg2(const engine::Text& msg, int iMsg);

    ZQ::Calc _calc;
};
