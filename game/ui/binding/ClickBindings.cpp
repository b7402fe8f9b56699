#include "game/ui/binding/ClickBindings.h"

#include "engine/scene/Time.h"
#include "game/ui/pages/AbstractPage.h"

using engine::Time;

void ClickBinding::Bind() {
    _action = FindAction(Path, Params);
    if (auto* button = Beside(Button)) button->Clicked.Add({this, &ClickBinding::Click});
}

void ClickBinding::Unbind() {
    _action = nullptr;
    if (Button) Button->Clicked.Remove({this, &ClickBinding::Click});
}

void ClickBinding::Click() {
    const auto action = _action;  // the method may destroy this button
    if (!action || Block || AbstractPage::IsMovingAround(*Object())) return;
    if (IsMeant(Time::SinceStart())) action();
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
