/*
 * Starts one HTTP request through the base class: any data that is present, even an empty text,
 * makes it a form POST.
 */
#include "game/common/SimpleRequestWrapper.h"

using namespace engine;

bool SimpleRequestWrapper::Communicate(const Text& url, const Text& postData, Callback callback) {
    if (!CanStart()) return false;
    constexpr float ForEver = 0;
    Run(postData.IsNone() ? HttpRequest::Get(url, ForEver)
                          : HttpRequest::Post(url, postData, "application/x-www-form-urlencoded", ForEver),
        std::move(callback));
    return true;
}
