/*
 * Hands out the text of a file that Loader finds in the config bundle.
 */
#include "game/config/ConfigDataHelper.h"

#include "game/common/assets/Loader.h"

using namespace engine;

Text ConfigDataHelper::ReadFileContent(std::string_view fileName) {
    const auto file = Loader::ConfigLoader(fileName);
    return file ? Text(file->text) : nullptr;
}
