#include "game/boot/console/Job.h"

#include "engine/data/Format.h"
#include "game/common/TimeFormatter.h"

using namespace engine;

namespace CLI {

Text Result::ToString() const {
    return Format("{0} [{1}]\n{2}", TimeFormatter::DeviceTime(), _logType, _msg);
}

void Job::Run(ExecuteJob execute, Text eof) const {
    Result result = Result::Error("ExecuteJob is null");
    try {
        if (execute) result = execute(*this);
    } catch (const std::exception& error) {
        Log::Exception(error);
        result = Result::Error(error.what());
    }
    Stream->Write(result.ToString() + eof);
}

}  // namespace CLI
