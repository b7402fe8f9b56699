#pragma once

namespace UIBinding {

/// Keeps a flag true as long as this object lives.
class Raised {
public:
    explicit Raised(bool& flag) : _flag(flag) { _flag = true; }
    Raised(const Raised&) = delete;
    ~Raised() { _flag = false; }

private:
    bool& _flag;
};

}  // namespace UIBinding
