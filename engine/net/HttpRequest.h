#pragma once

#include <atomic>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Text.h"
#include "engine/scene/Routine.h"

namespace engine {

/// One request, on a thread besides the main one. Ask it every frame, or wait in a routine: `co_await
/// request;`.
class HttpRequest : public Operation {
public:
    using Fields = std::vector<std::pair<std::string, std::string>>;

    /// In real seconds; the request then ends with an error. 0 waits for ever.
    static constexpr float DefaultTimeout = 60;
    /// In bytes. More is an error, whatever the server says of the size.
    static constexpr int64_t LongestAnswer = 1 << 26;
    static constexpr int64_t LargestFile = 1 << 30;

    static Ref<HttpRequest> Get(const std::string& address, float timeout = DefaultTimeout);
    static Ref<HttpRequest> PostForm(const std::string& address, const Fields& fields,
                                     float timeout = DefaultTimeout);
    static Ref<HttpRequest> PostJson(const std::string& address, const std::string& json,
                                     float timeout = DefaultTimeout);
    static Ref<HttpRequest> Post(const std::string& address, std::string body, const std::string& contentType,
                                 float timeout = DefaultTimeout);
    /// Into a file; what it holds already is not asked for again. It is complete when there is no error text:
    /// here a status such as 404 is an error too, while 416 says that nothing was missing. Ends with an error
    /// when nothing has come for the default time-out.
    static Ref<HttpRequest> Download(const std::string& address, const std::string& file,
                                     bool fromBeginning = false, int64_t largest = LargestFile);

    ~HttpRequest() override;

    bool IsDone() const override;
    /// Nothing is written to the file any more; done a moment later.
    void Abort();

    /// 0 when there was no answer.
    int Status() const;
    /// Whatever the status; empty for downloads.
    const std::string& Body() const;
    /// Why there is no answer; absent when there is one, whatever its status.
    Text ErrorText() const;

    /// Of this request, while it runs too; the total is 0 until it is known.
    int64_t ReceivedBytes() const;
    int64_t TotalBytes() const;

    struct Transfer;

private:
    explicit HttpRequest(std::shared_ptr<Transfer> transfer);

    std::shared_ptr<Transfer> _transfer;
};

}  // namespace engine
