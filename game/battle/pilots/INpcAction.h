#pragma once

/// A unit that the computer commands.
class INpcAction {
public:
    virtual ~INpcAction() = default;
    /// The unit's grade: a row of the tables for its kind.
    virtual int GetGrade() const = 0;
};
