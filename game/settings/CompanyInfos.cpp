/*
 * Picks the first text for Simplified Chinese and the second for any other language.
 */
#include "game/settings/CompanyInfos.h"

#include "game/common/LanguageManager.h"

engine::Text CompanyInfos::Choose(const engine::Text& chinese, const engine::Text& english) {
    return LanguageManager::IsChineseSimplified() ? chinese : english;
}
