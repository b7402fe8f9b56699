#pragma once

#include "engine/assets/Template.h"
#include "engine/scene/Routine.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/ui/pages/Mark.h"

namespace UIMark {

/// A hint mark with a round badge on the upper right corner of its button. Each kind says how many things
/// wait.
class BadgeMark : public Mark {
public:
    BadgeMark();

    /// Moves the badge away from the corner.
    engine::Vector2 Pos;

protected:
    void Create() override;
    /// Looks again at the end of the frame: what else changes in it is seen, too.
    void Refresh(RefreshType type) override;

    static RefreshType With(RefreshType types, RefreshType more) {
        return static_cast<RefreshType>(static_cast<int>(types) | static_cast<int>(more));
    }

    /// 0 when nothing waits.
    virtual int Count() = 0;
    virtual const char* Badge() const { return GREEN; }
    /// A picture on the badge in place of the number.
    virtual const char* Sign() const { return ""; }

private:
    engine::Routine LookLater();
    void Show(int count);

    engine::Ref<engine::Image> _bg;
    engine::Ref<engine::Label> _txt;
};

}  // namespace UIMark
