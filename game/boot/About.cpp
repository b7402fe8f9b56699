/*
 * Writes the build's details as text, one labelled value to a line.
 */
#include "game/boot/About.h"

#include "engine/data/Format.h"

using namespace engine;

Text About::ToString() const {
    return Format("Builder:{0}\nTime:{1}\nEngineVersion:{2}\nVersionCode:{3}\nCommitId:{4}", Builder,
                  BuildTime, EngineVersion, VersionCode, CommitId);
}
