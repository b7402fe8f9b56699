/*
 * Sorts a plane into one state for the hangar and puts its unlock condition into words. StateOf
 * asks the player's record first and the catalogue after it, and the first match decides.
 * LockCondition and ExplainLock share Describe, which picks the label or the explanation through a
 * member pointer.
 */
#include "game/hangar/PlaneOffer.h"

#include "game/common/LanguageManager.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

namespace {

/// The keys of the texts for a PlaneUnlockType.
struct UnlockTexts {
    const char* label;
    const char* explanation;
};
// Indexed by the value of PlaneUnlockType, so the rows have to follow the order of that enum. The
// type date has no row; Describe returns before it could serve as an index.
constexpr UnlockTexts TextsOfUnlockTypes[] = {
    {"LevelLock", "UnlockCond_level"},     {"AchievementLock", "UnlockCond_achi"},
    {"DefeatBossLock", "UnlockCond_boss"}, {"MedalLock", "UnlockCond_medal"},
    {"MedalCLock", "UnlockCond_medalC"},   {"MedalBLock", "UnlockCond_medalB"},
    {"MedalALock", "UnlockCond_medalA"},   {"MedalSLock", "UnlockCond_medalS"}};

/// The text of this kind; absent for a plane without a condition.
Text Describe(const Text& planeCode, const char* UnlockTexts::* text) {
    const PlaneEtcInfo* plane = PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(planeCode);
    if (!plane || plane->UnlockType == PlaneUnlockType::date) return nullptr;
    const UnlockTexts& texts = TextsOfUnlockTypes[static_cast<size_t>(plane->UnlockType)];
    return LanguageManager::GetValue(texts.*text, plane->UnlockArg);
}

}  // namespace

PlaneState PlaneOffer::StateOf(const Text& planeCode) {
    const PlaneEtcInfoMgr& catalogue = *PlaneEtcInfoMgr::Inst();
    if (PlaneRecordMgr::Inst()->IsPlaneOwned(planeCode)) return PlaneState::Owner;
    if (catalogue.IsPlaneUnlocked(planeCode)) return PlaneState::CanBuy;
    // Tested before the push planes, so a plane that is both counts as CanBuyEarly.
    if (catalogue.CanAdvanceBuy(planeCode)) return PlaneState::CanBuyEarly;
    if (catalogue.IsPushPlane(planeCode)) return PlaneState::Featured;
    return PlaneState::Locked;
}

Text PlaneOffer::LockCondition(const Text& planeCode) { return Describe(planeCode, &UnlockTexts::label); }

void PlaneOffer::ExplainLock(const Text& planeCode) {
    UGUIDialogPage::Show("PlaneLockedTitle", Describe(planeCode, &UnlockTexts::explanation), nullptr, {"Ok"});
}
