/*
 * Holds the one word filter of the game, which Init prepares anew and Filter uses as soon as it is
 * ready.
 */
#include "game/chat/FilterWordManager.h"

#include "game/chat/FilterWords.h"
#include "game/common/assets/ABManager.h"

using namespace engine;

void FilterWordManager::Init() {
    const auto list = GameFramework::ABManager::LoadAsset<FilterWords>("filterwords", "FilterWords");
    *_filter = {};
    // The job takes its own copy of the words.
    if (list) *_filter = Prepared<KeyWordFilter>([words = list->Words] { return KeyWordFilter(words); });
}

Text FilterWordManager::Filter(const Text& text, bool& containFilterWorld) {
    containFilterWorld = false;
    return _filter->IsReady() ? (*_filter)->Replace(text, containFilterWorld) : text;
}
