#pragma once

/// A unit that the computer commands.
class INpcAction {
public:
    virtual ~INpcAction() = default;
    /// How strong it is: a row of the tables of its kind.
    virtual int GetGrade() const = 0;
};
