#pragma once

#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Text.h"
#include "engine/scene/Routine.h"

namespace engine {

/// A request that runs in the background. A routine waits for it with `co_await request;`, other code asks
/// IsDone().
class HttpRequest : public Operation {
public:
    using Fields = std::vector<std::pair<std::string, std::string>>;

    /// The seconds after which a request ends with an error. 0 means no limit.
    static constexpr float DefaultTimeout = 60;
    /// A download ends with an error when nothing has come for so many seconds.
    static constexpr float LongestSilence = 10;
    /// Answers and files of more bytes are an error, whatever the server says of their size.
    static constexpr int64_t LongestAnswer = 1 << 26;
    static constexpr int64_t LargestFile = 1 << 30;

    static Ref<HttpRequest> Get(const std::string& address, float timeout = DefaultTimeout);
    static Ref<HttpRequest> PostForm(const std::string& address, const Fields& fields,
                                     float timeout = DefaultTimeout);
    static Ref<HttpRequest> PostJson(const std::string& address, const std::string& json,
                                     float timeout = DefaultTimeout);
    static Ref<HttpRequest> Post(const std::string& address, std::string body, const std::string& contentType,
                                 float timeout = DefaultTimeout);
    /// Downloads into a file, and only what it does not hold yet. The file is complete when there is no error
    /// text: here a status such as 404 is an error too, while 416 says that nothing was missing.
    static Ref<HttpRequest> Download(const std::string& address, const std::string& file,
                                     bool fromBeginning = false, int64_t largest = LargestFile);

    ~HttpRequest() override;

    bool IsDone() const override;
    /// Ends the request. Nothing is written to the file any more, and the request is done a moment later.
    void Abort();

    /// The status of the answer, such as 200; 0 while there is none.
    int Status() const;
    /// The text of the answer, whatever its status. Empty for downloads, and until the request is done.
    const std::string& Body() const;
    /// Why there is no answer; absent when there is one, whatever its status.
    Text ErrorText() const;

    /// How many bytes were received, and how many there are in all. The latter is 0 until it is known.
    int64_t ReceivedBytes() const;
    int64_t TotalBytes() const;

    struct Transfer;

private:
    explicit HttpRequest(std::shared_ptr<Transfer> transfer);

    std::shared_ptr<Transfer> _transfer;
};

}  // namespace engine
