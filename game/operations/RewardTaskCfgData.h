/*
 * Gives each activity with tasks a table type of its own. They share the reading of rows and the
 * lookup by time or id from PeriodCfgData, and differ only in the config name that its LoadConfig
 * asks for.
 */
#pragma once

#include "game/operations/RewardTaskPeriod.h"

// The tables of the activities with tasks.

using CommonActivityRwdCfgData = PeriodCfgData<RewardTaskPeriod>;

// A class for each table, since the alias alone is abstract: it lacks the name.
class DailyFestivalFightRwdCfgData : public CommonActivityRwdCfgData {
protected:
    // LoadConfig gets this through a virtual call, so it has to run on the finished object, not
    // from a base constructor.
    const char* GetConfigFileName() const override { return "dailyFFRwd"; }
};
class SumFestivalFightRwdCfgData : public CommonActivityRwdCfgData {
protected:
    const char* GetConfigFileName() const override { return "sumFFRwd"; }
};
class BigFightRwdCfgData : public CommonActivityRwdCfgData {
protected:
    const char* GetConfigFileName() const override { return "bigFightRwd"; }
};
class DailyRechargeRwdCfgData : public CommonActivityRwdCfgData {
protected:
    const char* GetConfigFileName() const override { return "dailyRechargeRwd"; }
};
class SumRechargeRwdCfgData : public CommonActivityRwdCfgData {
protected:
    const char* GetConfigFileName() const override { return "sumRechargeRwd"; }
};
class DailyConsumeRwdCfgData : public CommonActivityRwdCfgData {
protected:
    const char* GetConfigFileName() const override { return "dailyConsumeRwd"; }
};
class SumConsumeRwdCfgData : public CommonActivityRwdCfgData {
protected:
    const char* GetConfigFileName() const override { return "sumConsumeRwd"; }
};
