/*
 * Builds a badge from a template and keeps its number and picture current. Refresh either
 * schedules a look at the end of the frame or, once per second, compares at once; both end in
 * Show, which records what it displays. Create must run first, because Show uses the parts found
 * there.
 */
#include "game/ui/widgets/BadgeMark.h"

#include "engine/assets/Bundle.h"
#include "engine/data/Format.h"
#include "engine/scene/Instantiate.h"
#include "engine/ui/LineLayout.h"
#include "game/common/LanguageManager.h"
#include "game/ui/binding/ImageBindings.h"

using namespace engine;

namespace UIMark {

namespace {
constexpr float TextMargin = 18;  // a number's is in the template
}  // namespace

BadgeMark::BadgeMark() {
    for (const RefreshType type : {RefreshType::Enable, RefreshType::Click, RefreshType::UserProfileUpdate})
        refreshType = With(refreshType, type);
}

void BadgeMark::Create() {
    SceneObject* badge = Instantiate(Assets::Find<Template>("HintBadge")->root, Object());
    auto* frame = badge->Get<Rectangle>();
    frame->SetAnchoredPosition(frame->AnchoredPosition() + Pos);
    _bg = badge->Get<Image>();
    _txt = badge->GetInChildren<Label>(true);
    if (*Name()) badge->Get<RowLayout>()->SetPadding({.left = TextMargin, .right = TextMargin});
    auto* icon = badge->Child(1)->Get<Image>();
    const bool hasSign = *Sign() != 0;
    if (hasSign) UIBinding::ShowPicture(icon, Sign());
    icon->Object()->SetActive(hasSign);
    _txt->Object()->SetActive(!hasSign);
    // The badge stays hidden until the first Show finds a count above zero.
    badge->SetActive(false);
}

void BadgeMark::Refresh(RefreshType type) {
    // A badge changes only when something has happened.
    if (type == RefreshType::Update || type == RefreshType::Disable) return;
    if (type == RefreshType::UpdatePerSec) return LookAgain();
    // Stopping the waiting routine first merges several refreshes in one frame into a single
    // count.
    StopRoutines("Look");
    StartRoutine(LookLater(), "Look");
}

Routine BadgeMark::LookLater() {
    co_await EndOfFrame();
    Show(Count());
}

/// Mostly nothing has changed since the last look.
void BadgeMark::LookAgain() {
    const int count = Count();
    if (count != _count || Badge() != _badge) Show(count);
}

void BadgeMark::Show(int count) {
    _count = count;
    // Both values are stored even when the badge gets hidden, so LookAgain does not call Show
    // again for an unchanged count of 0. The view does not own its text, so Badge() must return a
    // string that lives on, such as a literal.
    _badge = Badge();
    _bg->Object()->SetActive(count > 0);
    if (count <= 0) return;
    UIBinding::ShowPicture(_bg.Get(), Text(_badge));
    // With Most() at 99, a count of 99 shows "99" and 100 shows "99+". A named text gets the full
    // count instead.
    const Text number = count > Most() ? Format("{0}+", Most()) : Format("{0}", count);
    _txt->SetText(*Name() ? LanguageManager::GetValue(Name(), count) : number);
}

}  // namespace UIMark
