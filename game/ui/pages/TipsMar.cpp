/*
 * Hands messages to the TextTip if there is one, translating toast texts and delaying reward tips
 * on the way.
 */
#include "game/ui/pages/TipsMar.h"

#include "game/common/LanguageManager.h"
#include "game/ui/pages/TextTip.h"
#include "game/ui/widgets/TextColors.h"

using namespace engine;

void TipsMar::Create(const Text& txt, Color color) {
    if (!TextTip::Exist()) return;
    if (color == Color(1, 0, 0)) color = TextColors::Bad;
    TextTip::Inst()->Create(LanguageManager::GetValue(txt), color);
}

void TipsMar::CreateRewardTip(const Text& icon, const Text& txt, const Vector3& startPos, float delay,
                              const Callable<void()>& onComplete, float iconScale) {
    if (!TextTip::Exist()) {
        if (onComplete) onComplete();
        return;
    }
    // Captures copies, since the caller's texts and callback may be gone when the delay ends.
    const auto show = [=, tip = TextTip::Inst()] {
        tip->CreateRewardTip(icon, txt, startPos, onComplete, iconScale);
    };
    // The delay runs on the TextTip itself, which the captured pointer also names.
    TextTip::Inst()->CallLater(show, delay);
}
