#include "game/ui/binding/ClickBindings.h"

#include "engine/scene/Time.h"
#include "game/ui/pages/AbstractPage.h"

using engine::Time;

namespace {

/// Seconds in which a player notices that something else is under his finger.
constexpr double Notice = 0.7;

}  // namespace

void ClickBinding::Bind() {
    _action = FindAction(Path, Params);
    Watch(Subject);
    if (auto* button = Beside(Button)) button->Clicked.Add({this, &ClickBinding::Click});
}

void ClickBinding::Unbind() {
    _action = nullptr;
    if (Button) Button->Clicked.Remove({this, &ClickBinding::Click});
}

/// A page that opens shows all that it has at once.
void ClickBinding::OnChange(bool) {
    if (!Subject.IsEmpty() && !AbstractPage::IsMovingAround(*Object())) _changed = Time::SinceStart();
}

void ClickBinding::Click() {
    const auto action = _action;  // the method may destroy this button
    if (!action || Block || AbstractPage::IsMovingAround(*Object())) return;
    const double now = Time::SinceStart();
    if (now >= _changed + Notice && IsMeant(now)) action();
}

bool UGUIOnClickBinding::IsMeant(double now) {
    if (now - _lastClickTime < ClickInterval) return false;
    _lastClickTime = now;
    return true;
}

bool UGUIDoubleClickBinding::IsMeant(double now) {
    const bool isSecond = now - _lastClickTime < ClickDuration;
    _lastClickTime = isSecond ? -1e9 : now;
    return isSecond;
}
