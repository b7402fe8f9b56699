/*
 * Looks a config file up as a text asset named with the prefix "config:", and returns a null Text
 * when none is found.
 */
#include "game/common/ConfigDataHelper.h"

#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"

using namespace engine;

Text ConfigDataHelper::ReadFileContent(std::string_view fileName) {
    const auto file = Assets::Find<TextAsset>("config:" + std::string(fileName));
    return file ? Text(file->text) : nullptr;
}
