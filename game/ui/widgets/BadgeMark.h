#pragma once

#include "engine/assets/Template.h"
#include "engine/scene/Routine.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/ui/pages/Mark.h"

namespace UIMark {

/// A hint mark with a round badge on the upper right corner of its button. Subclasses say how many things
/// wait.
class BadgeMark : public Mark {
public:
    BadgeMark();

    /// The badge's distance from that corner.
    engine::Vector2 Pos;

protected:
    void Create() override;
    /// The mark is refreshed at the end of the frame, after all changes of that frame.
    void Refresh(RefreshType type) override;

    /// How many things wait for the player; 0 hides the badge.
    virtual int Count() = 0;
    /// The key of a text that says what is counted, for buttons with room for it.
    virtual const char* Name() const { return ""; }
    /// When more things wait, the badge shows this number and a "+".
    virtual int Most() const { return 99; }
    virtual const char* Badge() const { return GREEN; }
    /// A picture that the badge shows in place of the number.
    virtual const char* Sign() const { return ""; }

private:
    engine::Routine LookLater();
    void LookAgain();
    void Show(int count);

    // What is shown.
    int _count = 0;
    std::string_view _badge;
    engine::Ref<engine::Image> _bg;
    engine::Ref<engine::Label> _txt;
};

}  // namespace UIMark
