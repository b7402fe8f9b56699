/*
 * Chooses the loading logo, first by store channel, then by language.
 */
#include "game/settings/GameLogo.h"

#include "game/common/GameConfig.h"
#include "game/common/LanguageManager.h"

engine::Text GameLogo::GetLoadingLogo() {
    // The channel goes first: its logo is the same in every language.
    if (GameFramework::GameConfigExtensions::IsStarloomChannel()) return "LoadingIcon_Starloom";
    if (LanguageManager::IsChineseSimplified()) return "LoadingIcon_SCH";
    // Simplified Chinese has returned above, so what is still Chinese here is Traditional.
    return LanguageManager::IsChinese() ? "LoadingIcon_TCH" : "LoadingIcon_EN";
}
