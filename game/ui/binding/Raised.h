#pragma once

namespace UIBinding {

/// Keeps a flag set while it lives.
class Raised {
public:
    explicit Raised(bool& flag) : _flag(flag) { _flag = true; }
    Raised(const Raised&) = delete;
    ~Raised() { _flag = false; }

private:
    bool& _flag;
};

}  // namespace UIBinding
