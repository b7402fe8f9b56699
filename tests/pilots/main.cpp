/*
 * Runs the experiment that the first argument names and prints its results, mostly as a Markdown
 * table. A function for each experiment typically prints the heading, builds a list of jobs, often
 * one for each row, and gives them to RunAll. RunAll forks a process for each job and prints the
 * texts that come back through pipes, in the order of the list. What a job changes in memory is
 * lost with its process, so a job must return all that it has to tell. Jobs copy their parameters,
 * because the loops that build them are over before they run.
 */
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <functional>
#include <iostream>
#include <thread>

#include "engine/data/Format.h"
#include "engine/reflect/TextConversion.h"
#include "engine/system/Files.h"
#include "game/analytics/StatisticsFile.h"
#include "game/battle/tutorial/TutorialController.h"
#include "game/boot/Level2.h"
#include "game/config/GameModeHelper.h"
#include "game/config/MissionFacts.h"
#include "game/tutorial/TutorialMgr.h"
#include "tests/pilots/CopiedFlight.h"
#include "tests/pilots/Dive.h"
#include "tests/pilots/Duel.h"
#include "tests/pilots/EqualPlayers.h"
#include "tests/pilots/Evening.h"
#include "tests/pilots/Fight.h"
#include "tests/pilots/FirstDays.h"
#include "tests/pilots/FriendsGame.h"
#include "tests/pilots/ImpatientPlayer.h"
#include "tests/pilots/Missions.h"
#include "tests/pilots/Pupil.h"
#include "tests/pilots/Regular.h"
#include "tests/pilots/Rogue.h"
#include "tests/pilots/RogueHour.h"
#include "tests/pilots/Spectator.h"
#include "tests/pilots/Stranger.h"
#include "tests/pilots/TouchCounter.h"
#include "tests/pilots/Traveller.h"
#include "tests/pilots/UnluckyBeginner.h"
#include "tests/pilots/Versus.h"

using namespace engine;

namespace {

/// Levels at which missions are measured.
constexpr int MissionLevels[] = {1, 5, 10, 20, 30, 40, 50, 60};

// Goes to the error stream when the first argument is unknown or missing, or when "days" lacks its
// folder. The word "friend" is left out on purpose of this list, since main expects it from an
// evening and not from a person.
constexpr const char* Usage =
    "pilots duels [COUNT]       who stays behind whom, every fifth grade against its neighbour\n"
    "pilots fights [COUNT]      how fast every fifth grade shoots down itself and an average player\n"
    "pilots terrains [MINUTES]  what eight pilots fly into, over each terrain\n"
    "pilots missions [COUNT [LEVEL]]\n"
    "                           how an average player fares in each kind of mission, by level\n"
    "pilots chances [COUNT]     the same for weak, usual and strong planes, as chances.json\n"
    "pilots waves [COUNT]       how far he gets against Doctor Ghost, by level\n"
    "pilots officers [COUNT [STAGE]]\n"
    "                           how he fares in each stage against an enemy officer, also when he comes "
    "prepared\n"
    "pilots versus [COUNT [LEVEL]]\n"
    "                           how he fares against virtual players, by level\n"
    "pilots challenges [COUNT [LEVEL]]\n"
    "                           the same for the three challenges\n"
    "pilots leaving [COUNT]     whether a team fares alike when who is out watches it or goes home\n"
    "pilots equals [COUNT]      how equal players fare against each other when one's device is slow\n"
    "pilots copies [MINUTES]   how well another device shows a plane, by the connection\n"
    "pilots dives              whether \"Pull up!\" comes in time, by plane and dive\n"
    "pilots flight [COUNT]      how long the first flight takes for who does only what the screen asks\n"
    "pilots beginning           the same, from the first login to the first attack on the map\n"
    "pilots unlucky [COUNT [SEED]]\n"
    "                           whether he gets there when the game is killed, the server is gone, or else\n"
    "pilots firsthour           what a new player has after each step of his first hour\n"
    "pilots firstweek           the same for each session of his first week\n"
    "pilots firstmonth [DATE [DAYS]]\n"
    "                           what he gets a day from where, from that date on, by how long he plays\n"
    "pilots purses [DATE [DAYS]]\n"
    "                           what he has after each day, from that date on, and what one has who pays\n"
    "pilots days FOLDER [DAYS]  ninety days of three players. The folder keeps their evenings: go on after "
    "the last "
    "one, or delete some to live them again\n"
    "pilots impatient [HOURS [SEED]]\n"
    "                           whether the game withstands a player who taps at random, an hour for each "
    "seed\n"
    "pilots stranger [HOURS [SEED [MINUTES]]]\n"
    "                           whether a new player can always go on who crashes, is called away and taps "
    "ahead of the server\n"
    "pilots month [PLAYERS [SEED]]\n"
    "                           whether a player gets what he has earned, paid or been promised, however he "
    "leaves and whenever he comes back\n"
    "pilots friends [EVENINGS [SEED [MINUTES]]]\n"
    "                           whether friends can spend whole evenings together, whatever befalls their "
    "games\n"
    "pilots rogue [COUNT [SEED]]\n"
    "                           what a changed game gets from the server, which it sends so many random "
    "requests\n"
    "pilots roguehour [MINUTES [SEED]]\n"
    "                           what he gets in his first hour, and whom he harms in rooms and chats\n"
    "Behind any of these, --statistics FOLDER keeps there what players would report: see tools/analysis.py\n";

// Set by main before anything is forked, so that each job inherits it. There it gets a part named
// after the process, which keeps jobs from writing to the same place.
std::string statistics;  // the folder; empty for none

/// What a job tells, or the error that it ends with.
std::pair<Text, bool> Try(const std::function<Text()>& job) try {
    // The flag says whether the job was done, and becomes the exit status of its process. The text
    // of an error takes the place of the job's row, so the other rows still appear in order.
    return {job(), true};
} catch (const Error& error) {
    // Only Error is turned into text. Any other exception ends the process abnormally, which the
    // parent also counts as a failure.
    return {Text(error.what()) + "\n", false};
}

/// Runs each job in a process with its own files, since a process can have only one engine. All cores are
/// used. The lines are printed in the order of the jobs. When one fails, so does the program at its end.
void RunAll(const std::vector<std::function<Text()>>& jobs) {
    bool hasFailed = false;
    // Waits for any child, not for a certain one. A status other than 0 covers both a failed job
    // and a process killed by a signal. When no child is left, wait gives -1 and the status stays
    // 0, so nothing counts as failed and the result is false.
    const auto awaitOne = [&hasFailed] {
        int status = 0;
        const bool hasEnded = wait(&status) > 0;
        hasFailed |= status != 0;
        return hasEnded;
    };
    // The reading ends of the pipes, in the order of the jobs. This order, not the one in which
    // processes end, decides how rows are printed.
    std::vector<int> answers;
    std::cout.flush();  // or each process prints the heading, too
    for (const auto& job : jobs) {
        // The size counts jobs started so far. With 8 cores, the first eight start at once, and
        // from the ninth on one must end before another begins, so that at most eight run. If the
        // number of cores is unknown, the library gives 0 and the jobs run one after another.
        // Nothing is read during this loop, so a job's text has to fit into the buffer of its
        // pipe.
        if (answers.size() >= std::thread::hardware_concurrency()) awaitOne();
        int ends[2];
        if (pipe(ends) != 0) throw Error("a pipe cannot be opened");
        if (fork() == 0) {
            // The number of the process makes the folder unique among those running, so that jobs
            // do not share saved games.
            const std::string folder = std::filesystem::temp_directory_path() / std::to_string(getpid());
            Files::Delete(folder);  // of a process that had the same number, and was killed
            Files::SetFolders(folder, Files::InstalledFolder(), folder);
            if (!statistics.empty()) GA::StatisticsFile::Open(statistics + "/" + std::to_string(getpid()));
            const auto [line, isDone] = Try(job);
            // The files go before the text is sent: all that outlives the job is its text and, if
            // asked for, its statistics.
            Files::Delete(folder);
            const auto written = write(ends[1], line.Str().data(), line.Str().size());
            // Unlike exit, _exit runs no destructors of static objects and flushes no streams that
            // were inherited from the parent. The status is 1 if the text could not be written or
            // the job failed.
            _exit(written < 0 || !isDone);
        }
        // The parent must give up its writing end, or read would never see the end of the text.
        // Closing it before the next fork also keeps later children from inheriting it.
        close(ends[1]);
        answers.push_back(ends[0]);
    }
    // Reading blocks until the process has closed its end, so a quick job's row waits for those
    // before it. Flushing after each one shows finished rows while later jobs still run.
    for (const int answer : answers) {
        char text[4096];
        for (ssize_t size; (size = read(answer, text, sizeof text)) > 0;) std::cout.write(text, size);
        std::cout.flush();
    }
    // Collects the children that the first loop did not wait for. The verdict below is complete
    // only after this.
    while (awaitOne()) {
    }
    // This leaves the program at once, so whatever the caller would do after RunAll happens only
    // if all jobs have succeeded.
    if (hasFailed) std::exit(1);
}

// Lets two grades meet so often and gives a row of means per duel, the lower grade first. Two
// duels in a row share a seed but swap places, so that an advantage of the first place falls to
// both: duels 6 and 7 use seed 3, once with the lower grade first, once with the higher. An even
// count keeps this balance.
Text CompareNeighbours(int lower, int higher, int count) {
    Battlefield field("Pages");
    Score low, high;
    for (int duel = 0; duel < count; ++duel) {
        Random::Shared().Seed(static_cast<uint32_t>(duel / 2));
        const bool isSwapped = duel % 2 == 1;
        auto [first, second] =
            isSwapped ? Duel(field, higher, lower).Fight() : Duel(field, lower, higher).Fight();
        // In a swapped duel the first result belongs to the higher grade, so the results are
        // swapped back before they are added.
        low.Add(isSwapped ? second : first);
        high.Add(isSwapped ? first : second);
    }
    // A double, so that the division in the next line cannot drop fractions of whole sums.
    const double all = count;
    const auto both = [all](double a, double b) { return Format("{0:F1} / {1:F1}", a / all, b / all); };
    return Format("| {0} / {1} | {2} | {3} | {4} | {5} | {6} |\n", lower, higher,
                  both(low.behind, high.behind), both(low.longest, high.longest),
                  both(low.inSight, high.inSight), both(low.bullets, high.bullets),
                  both(low.missiles, high.missiles));
}

void ShowDuels(int count) {
    std::cout << "| grades | behind | longest | in sight | bullets | missiles |\n|---|---|---|---|---|---|\n";
    std::vector<std::function<Text()>> jobs;
    // Gives eight rows, from 1 / 5 over 5 / 10 to 35 / 40. Grade 0 only keeps the steps even, and
    // is raised to 1.
    for (int lower = 0; lower < 40; lower += 5)
        jobs.push_back([=] { return CompareNeighbours(std::max(lower, 1), lower + 5, count); });
    RunAll(jobs);
}

// Sums up the fights of one pairing at one frame rate. As in the duels, two fights in a row share
// a seed and differ only in the last argument of Fight: fights 4 and 5 both use seed 2, with false
// and then true.
Text CompareInFights(Fight::First who, int grade, int framesPerSecond, int count) {
    Battlefield field("Pages");
    Success first, second;
    for (int fight = 0; fight < count; ++fight) {
        Random::Shared().Seed(static_cast<uint32_t>(fight / 2));
        // Run takes the length of a frame in seconds, so 60 frames per second become about 0.017.
        const auto now =
            Make<Fight>(field, who, grade, fight % 2 == 1)->Run(1 / static_cast<float>(framesPerSecond));
        first.Add(now.first);
        second.Add(now.second);
    }
    // Applies one measure to both sides, so that a column holds the first side's value before the
    // second's.
    const auto both = [&](auto value) { return Format("{0} / {1}", value(first), value(second)); };
    // A dash stands for a mean of nothing, such as the seconds to a kill for a side without wins.
    // The quickest win is no sum, so the row passes a comparison as its divisor: 1 shows the value
    // as it is, 0 gives the dash. For hits, 57 of 200 bullets give 100 * 57 / 200 = 28.5.
    const auto mean = [](double sum, int of) { return of > 0 ? Format("{0:F1}", sum / of) : Text("-"); };
    const Text name = who == Fight::First::Player ? Text("player") : ToText(grade);
    return Format("| {0} / {1} | {2} | {3} | {4} | {5} | {6} | {7} | {8} |\n", name, grade, framesPerSecond,
                  both([](const Success& side) { return side.wins; }),
                  both([&](const Success& side) { return mean(side.seconds, side.wins); }),
                  both([&](const Success& side) { return mean(side.quickest, side.wins > 0); }),
                  both([&](const Success& side) { return mean(100.0 * side.bulletHits, side.bullets); }),
                  both([&](const Success& side) { return mean(side.missiles, count); }),
                  both([&](const Success& side) { return mean(side.evaded, count); }));
}

void ShowFights(int count) {
    std::cout << "| who | frames | wins | seconds to kill | quickest | hits of 100 | missiles | evaded |\n"
                 "|---|---|---|---|---|---|---|---|\n";
    std::vector<std::function<Text()>> jobs;
    // Two kinds of first side, nine grades and two frame rates make 36 rows. Grade 0 is raised to
    // 1 here, too.
    for (const auto who : {Fight::First::Pilot, Fight::First::Player})
        for (int grade = 0; grade <= 40; grade += 5)
            for (const int frames : {30, 60})
                jobs.push_back([=] { return CompareInFights(who, std::max(grade, 1), frames, count); });
    RunAll(jobs);
}

// Lets eight pilots fly over one terrain and adds up what their counters have noticed. The
// counters are attached before the first step, so that nothing is missed.
Text FlyOver(const char* terrain, double minutes) {
    Battlefield field(terrain);
    std::vector<TouchCounter*> counters;
    for (const AIPlaneAction* plane : field.AddMany(8))
        counters.push_back(plane->Object()->Add<TouchCounter>());
    // Time is counted in frames of the simulation, not by a clock, so a slow computer takes longer
    // but measures the same span.
    for (double time = 0; time < minutes * 60; time += Battlefield::FrameTime) field.Step();
    int land = 0, planes = 0;
    for (const TouchCounter* counter : counters) {
        land += counter->withLand;
        planes += counter->withPlanes;
    }
    // When two planes touch, the counters of both notice it, so half the sum is the number of
    // collisions.
    return Format("{0}: {1} times into land or sea, {2} times into each other\n", terrain, land, planes / 2);
}

void ShowTerrains(double minutes) {
    std::vector<std::function<Text()>> jobs;
    // The names go to Battlefield as they stand. Copying the bare pointer into the job is enough,
    // since string literals last as long as the program.
    for (const char* terrain : {"HL", "HG", "HM", "XS", "HY", "DXG"})
        jobs.push_back([=] { return FlyOver(terrain, minutes); });
    RunAll(jobs);
}

/// Averages of many battles.
struct Average {
    // Each report adds its share to the fields, so they are finished means after the constructor
    // and need no division by whoever reads them.
    double wins = 0;  // per cent
    double seconds = 0, firstPlane = 0, kills = 0, damage = 0, gold = 0;

    // The fight is given its number, with which callers choose a terrain or tell the first ones
    // apart. If 3 of 12 are won, each victory adds 100 / 12, together 25 per cent. Kills and gold
    // are cast first, so that dividing them cannot round down. With a count of 0 nothing is fought
    // and all means stay 0.
    Average(int count, const std::function<MissionReport(int)>& fight) {
        for (int i = 0; i < count; ++i) {
            const MissionReport report = fight(i);
            wins += report.isWon ? 100.0 / count : 0;
            seconds += report.seconds / count;
            firstPlane += report.firstPlane / count;
            kills += static_cast<double>(report.kills) / count;
            damage += report.damage / count;
            gold += static_cast<double>(report.gold) / count;
        }
    }
};

// One player flies all missions of a row, one after another. The terrain changes with the number
// of the mission, so 12 missions lead twice over each of six, and a count that 6 divides weighs
// them equally.
Text FightMissions(GameMode mode, int level, int count) {
    const auto missions = Make<Missions>(level);
    const Average average(count, [&](int i) { return missions->Fly(mode, static_cast<TerrainName>(i % 6)); });
    return Format("| {0} | {1} | {2:F0} | {3:F0} | {4:F0} | {5:F0} |\n", ToText(mode), level, average.wins,
                  average.seconds, 100 * average.damage, average.gold);
}

/// Shows the results of missions, for one level or for all.
void ShowMissions(int count, int onlyLevel) {
    std::cout << "| mission | level | won of 100 | seconds | damage taken, of 100 | gold |\n"
                 "|---|---|---|---|---|---|\n";
    // A level outside MissionLevels, such as 15, matches nothing: the list stays empty and only
    // the heading is printed. 0 stands for all levels.
    std::vector<std::function<Text()>> jobs;
    for (const MissionFacts& mission : MissionFacts::All())
        for (const int level : MissionLevels)
            if (onlyLevel == 0 || level == onlyLevel)
                jobs.push_back([=] { return FightMissions(mission.mode, level, count); });
    RunAll(jobs);
}

// Gives one row without a comma or a line break, because only the caller knows whether it is the
// first. Columns are the mode's number, the level, the power, the victories of 100 and the
// seconds.
Text MeasureChances(GameMode mode, int level, int improvements, int count) {
    const auto missions = Make<Missions>(level, improvements);
    const Average average(count, [&](int i) { return missions->Fly(mode, static_cast<TerrainName>(i % 6)); });
    return Format("    [{0}, {1}, {2:F1}, {3:F0}, {4:F0}]", static_cast<int>(mode), level,
                  Missions::Power(mode), average.wins, average.seconds);
}

/// Writes rows of a list: the mode, the level, how strong the plane is, and the result.
void ShowChances(int count) {
    std::vector<std::function<Text()>> jobs;
    for (const MissionFacts& mission : MissionFacts::All())
        for (const int level : {1, 10, 20, 30, 45, 60})
            for (const int improvements : {10, 50, 100}) {
                // Chosen while the list is built, not when the job runs, since a job in its own
                // process cannot know its place. As RunAll keeps the order, the first text opens
                // the list and the others put a comma before themselves.
                const char* before = jobs.empty() ? "[\n" : ",\n";
                jobs.push_back(
                    [=] { return before + MeasureChances(mission.mode, level, improvements, count); });
            }
    RunAll(jobs);
    // Closes the list. This is reached only if no job has failed, as RunAll leaves the program
    // otherwise.
    std::cout << "\n]\n";
}

// Reports the mean of the waves together with their range, since a mean alone hides how much they
// vary: 3, 4 and 4 waves are shown as 3.7 and "3 to 4".
Text FightWaves(int level, int count) {
    const auto missions = Make<Missions>(level);
    // The fewest start at the greatest number, so that the first report replaces it whatever it
    // is.
    int waves = 0, fewest = std::numeric_limits<int>::max(), most = 0;
    double seconds = 0, gold = 0;
    for (int i = 0; i < count; ++i) {
        const MissionReport report = missions->Fly(GameMode::DrGhost, static_cast<TerrainName>(i % 6));
        waves += report.waves;
        fewest = std::min(fewest, report.waves);
        most = std::max(most, report.waves);
        seconds += report.seconds;
        gold += report.gold;
    }
    // The factor 1.0 keeps the mean from being an integer division. The seconds are divided twice,
    // for the mean and then for minutes: 12 flights of 43200 seconds in all give 60 minutes.
    return Format("| {0} | {1:F1} | {2} to {3} | {4:F1} | {5:F0} |\n", level, 1.0 * waves / count, fewest,
                  most, seconds / count / 60, gold / count);
}

void ShowWaves(int count) {
    std::cout << "| level | waves passed | from | minutes | gold |\n|---|---|---|---|---|\n";
    std::vector<std::function<Text()>> jobs;
    for (const int level : {3, 5, 10, 15, 20, 25, 30})
        jobs.push_back([=] { return FightWaves(level, count); });
    RunAll(jobs);
}

// A row for one stage. The caller gives no level: Versus sets it from the event and the stage, and
// the row asks for it afterwards.
Text FightOfficer(GameMode event, int stage, bool isPrepared, int count) {
    const auto missions = Make<Versus>(event, stage, isPrepared);
    const bool isForTwo = GameModeHelper::GetPlayerNumber(event, stage) > 1;
    // A stage for two is fought with a virtual player, which takes no terrain from here. One for a
    // single player is flown like any mission, over changing terrains.
    const Average average(count, [&](int i) {
        return isForTwo ? missions->FightOfficer(event, stage)
                        : missions->Fly(event, static_cast<TerrainName>(i % 6));
    });
    return Format("| {0} | {1} | {2} | {3} | {4:F0} | {5:F0} | {6:F0} | {7:F0} |\n", ToText(event), stage,
                  missions->Level(), isPrepared ? "prepared" : "average", average.wins, average.seconds,
                  100 * average.damage, average.gold);
}

void ShowOfficers(int count, int onlyStage) {
    std::cout << "| officer | stage | level | player | won of 100 | seconds | damage taken, of 100 | gold |\n"
                 "|---|---|---|---|---|---|---|---|\n";
    std::vector<std::function<Text()>> jobs;
    // The numbers are how many stages each officer has. Ten and twelve stages, each average and
    // prepared, make 44 rows. Asking for stage 11 leaves the two rows of the second officer. The
    // job copies the event by name, since not every compiler lets a lambda capture a structured
    // binding by default.
    for (const auto& [event, stages] : {std::pair(GameMode::ColSato, 10), {GameMode::LtGenVictor, 12}})
        for (int stage = 1; stage <= stages; ++stage)
            for (const bool isPrepared : {false, true})
                if (onlyStage == 0 || stage == onlyStage)
                    jobs.push_back(
                        [=, event = event] { return FightOfficer(event, stage, isPrepared, count); });
    RunAll(jobs);
}

// A new player starts with no former battles, any other with 100. Damage is not turned into per
// cent as for missions, because this table counts it in planes' worth of armour, which can exceed
// one.
Text FightOthers(GameMode mode, int level, bool isNew, int count) {
    const auto battles = Make<Versus>(level, isNew ? 0 : 100);
    const Average average(count, [&](int) { return battles->Fight(mode); });
    return Format("| {0} | {1} | {2} | {3:F0} | {4:F0} | {5:F0} | {6:F1} | {7:F1} |\n", ToText(mode), level,
                  isNew ? "first ones" : "later ones", average.wins, average.seconds, average.firstPlane,
                  average.damage, average.kills);
}

/// Shows the results of battles against others, for one level or for all.
void ShowVersus(int count, int onlyLevel) {
    std::cout
        << "| mode | level | battles | won of 100 | seconds | with the first plane | planes' armour lost "
           "| planes shot down |\n|---|---|---|---|---|---|---|---|\n";
    std::vector<std::function<Text()>> jobs;
    for (const int level : {2, 6, 10, 20, 30, 45, 60}) {
        // Only the levels of this list can be asked for. Any other skips all rows and leaves the
        // bare heading.
        if (onlyLevel != 0 && level != onlyLevel) continue;
        for (const GameMode mode :
             {GameMode::PHOTON_VER_1V1, GameMode::PHOTON_VER_2V2, GameMode::PHOTON_VER_4V4}) {
            // The same player fights all battles of a row, so after a few of them he is no longer
            // new. That is why at most three count as first ones, even if more are asked for.
            jobs.push_back([=] { return FightOthers(mode, level, true, std::min(count, 3)); });
            jobs.push_back([=] { return FightOthers(mode, level, false, count); });
        }
    }
    RunAll(jobs);
}

/// How a team fares when one of its players is out after so many seconds.
Text CompareSpectators(GameMode mode, int level, int seconds, int count) {
    // Makes a row's random draws repeatable without giving all rows the same: out after 40 seconds
    // at level 20 takes seed 60.
    Random::Shared().Seed(static_cast<uint32_t>(seconds + level));
    const auto player = Make<Spectator>(level);
    struct {
        int battles = 0, won = 0, lost = 0;
        double seconds = 0;
    } watched, left;
    // Watching and going home take turns, so each gets half of the 2 * count battles and both are
    // spread evenly over the player's career.
    for (int i = 0; i < 2 * count; ++i) {
        const bool goesHome = i % 2 == 1;
        const auto ending = player->Fight(mode, seconds, goesHome);
        // A battle without an ending is left out of both sums and not repeated. The row therefore
        // shows how many battles it really rests on.
        if (!ending) continue;
        auto& sum = goesHome ? left : watched;
        ++sum.battles;
        sum.won += ending->outcome > 0;
        sum.lost += ending->outcome < 0;
        sum.seconds += ending->seconds;
    }
    const auto text = [](const auto& sum) {
        // Battles that are neither won nor lost show as the difference: "9 won, 8 lost of 18" had
        // one. The divisor is at least 1, so that a side without battles shows 0 seconds rather
        // than dividing by zero.
        return Format("{0} won, {1} lost of {2}, {3:F0} seconds", sum.won, sum.lost, sum.battles,
                      sum.seconds / std::max(sum.battles, 1));
    };
    return Format("| {0} | {1} | {2} | {3} | {4} |\n", ToText(mode), level, seconds, text(watched),
                  text(left));
}

void ShowSpectators(int count) {
    std::cout << "| mode | level | out after seconds | he watches | he goes home |\n|---|---|---|---|---|\n";
    std::vector<std::function<Text()>> jobs;
    // Only modes with teams are compared, since somebody who is out needs comrades who fight on.
    // Two modes, three levels and three moments make 18 rows.
    for (const GameMode mode : {GameMode::PHOTON_VER_2V2, GameMode::PHOTON_VER_4V4})
        for (const int level : {6, 20, 45})
            for (const int seconds : {5, 40, 80})
                jobs.push_back([=] { return CompareSpectators(mode, level, seconds, count); });
    RunAll(jobs);
}

// Measures a challenge for a player with 100 former battles. The victories are passed anew to each
// battle, so all battles of a row are asked for with the same number, whether the one before was
// won or lost.
Text FightChallenge(GameMode mode, int level, int victories, int count) {
    const auto battles = Make<Versus>(level, 100);
    Text scores = "";
    const Average average(count, [&](int i) {
        const MissionReport report = battles->Fight(mode, victories);
        // Only the first six scores are listed, to keep the row short, while the means take in all
        // battles. The function has run for each battle when Average is built, so the text is
        // complete before the row is written.
        if (i < 6) scores += " " + report.score;
        return report;
    });
    return Format("| {0} | {1} | {2} | {3:F0} | {4:F0} |{5} |\n", ToText(mode), level, victories,
                  average.wins, average.seconds, scores);
}

/// Shows the results of challenges, for one level or for all.
void ShowChallenges(int count, int onlyLevel) {
    std::cout << "| challenge | level | victories before | won of 100 | seconds | scores "
                 "|\n|---|---|---|---|---|---|\n";
    // Three challenges, three levels and three numbers of victories make 27 rows. With one of the
    // three levels given, nine remain. Any other level gives none.
    std::vector<std::function<Text()>> jobs;
    for (const GameMode mode : {GameMode::CLG_SC, GameMode::CLG_BB, GameMode::CLG_SDW})
        for (const int level : {10, 20, 30})
            for (const int victories : {0, 3, 6})
                if (onlyLevel == 0 || level == onlyLevel)
                    jobs.push_back([=] { return FightChallenge(mode, level, victories, count); });
    RunAll(jobs);
}

// Both players go through the whole series in one EqualPlayers, which gets the two frame rates and
// the seed. Each column shows the first player before the second, in the order of the rates in the
// first column.
Text CompareRates(const std::array<int, 2>& framesPerSecond, int count, uint32_t seed) {
    const auto [first, second] = EqualPlayers(framesPerSecond, seed).Fight(count);
    const auto both = [&](auto value) { return Format("{0} / {1}", value(first), value(second)); };
    using Success = EqualPlayers::Success;
    return Format("| {0} / {1} | {2} | {3} | {4} | {5} | {6} |\n", framesPerSecond[0], framesPerSecond[1],
                  both([](const Success& player) { return player.victories; }),
                  both([](const Success& player) { return player.missiles; }),
                  both([](const Success& player) { return player.missileHits; }),
                  both([](const Success& player) { return Format("{0:F1}", player.missileDamage); }),
                  both([](const Success& player) { return Format("{0:F1}", player.cannonDamage); }));
}

/// Each line has so many duels.
void ShowEquals(int count) {
    std::cout << "| frames | victories | missiles | hits | planes' worth of damage by them | by cannons |\n"
                 "|---|---|---|---|---|---|\n";
    std::vector<std::function<Text()>> jobs;
    // Each pair of rates comes in both orders, so that an effect of the frame rate can be told
    // from one of being first: the former changes sides between the two rows, the latter does not.
    // The seed is the first rate, so it differs from row to row.
    for (const std::array<int, 2> frames : {std::array{15, 144}, {144, 15}, {30, 60}, {60, 30}})
        jobs.push_back([=] { return CompareRates(frames, count, static_cast<uint32_t>(frames[0])); });
    RunAll(jobs);
}

// Fly takes seconds, hence the factor 60. Lost packets and guesses are shares of 1 and become per
// cent in the row: a loss of 0.05 is shown as 5.
Text CopyFlight(const Connection& connection, double minutes) {
    const Likeness copy = CopiedFlight(connection).Fly(60 * minutes);
    return Format("| {0} + {1} | {2:F0} | {3:F2} | {4:F1} | {5:F2} | {6:F2} | {7:F1} |\n", connection.delay,
                  connection.jitter, 100 * connection.loss, copy.lateness, copy.aside, copy.jerk,
                  copy.realJerk, 100 * copy.guessed);
}

void ShowCopies(double minutes) {
    std::cout << "| milliseconds | lost of 100 | seconds late | aside | jerk | real jerk | guessed of 100 |\n"
                 "|---|---|---|---|---|---|---|\n";
    std::vector<std::function<Text()>> jobs;
    // The first connection has neither delay nor loss. It shows how much a copy differs even then,
    // and the others are to be read against it. The second adds a little delay but still loses
    // nothing; from the third on, 5 of 100 packets are lost.
    for (const Connection connection : {Connection{0, 0, 0},
                                        {15, 5, 0},
                                        {15, 30, 0.05f},
                                        {50, 30, 0.05f},
                                        {100, 60, 0.05f},
                                        {150, 100, 0.05f},
                                        {300, 150, 0.05f}})
        jobs.push_back([=] { return CopyFlight(connection, minutes); });
    RunAll(jobs);
}

// The columns must keep the order of the heading in ShowDives, since nothing but their place
// connects them. One Dive serves all attempts of a plane.
Text MeasureDives(const char* plane) {
    Dive dive(plane);
    Text line = Format("| {0} |", plane);
    // Steeper dives start higher, from 5 degrees at 100 metres to 90 degrees at 1400, so the
    // columns show pairs of angle and height and not the effect of the angle alone.
    for (const auto& [angle, height] : {std::pair(5, 100), {15, 250}, {30, 500}, {60, 1000}, {90, 1400}})
        line +=
            Format(" {0:F1} |", dive.TimeToReact(static_cast<float>(height), static_cast<float>(angle), 0));
    // The last column starts in level flight at 500 metres. Only here is the last argument 1, for
    // the plane that is pushed down.
    line += Format(" {0:F1} |", dive.TimeToReact(500, 0, 1));
    return line + "\n";
}

void ShowDives() {
    std::cout << "| plane | 5 degrees | 15 | 30 | 60 | 90 | pushed down from 500 m |\n"
                 "|---|---|---|---|---|---|---|\n";
    std::vector<std::function<Text()>> jobs;
    for (const char* plane : {"C01", "B03", "A03", "S08"})
        jobs.push_back([=] { return MeasureDives(plane); });
    RunAll(jobs);
}

/// Seconds of the first flight.
struct FlightTimes {
    double all = 0;
    double fight = 0;  // from the enemy's arrival to his end
};

// Starts the tutorial and waits through it lesson by lesson while the pupil flies. It returns only
// when the hangar is open again, so that it can be called repeatedly with the same player.
FlightTimes LearnToFly(Newcomer& player) {
    TutorialController::LearnHowToFight();
    player.WaitFor("the flight", &TutorialController::Exist);
    FlightTimes seconds;
    // Read after the flight has begun, so that loading it does not count.
    const double start = player.Minutes();
    while (TutorialController::Exist()) {
        // The lesson is remembered before waiting, since its end is noticed by the state becoming
        // another one. Its name goes into the message, so that a failure tells where the pupil got
        // stuck.
        const auto lesson = TutorialController::CurFTState();
        const double begin = player.Minutes();
        player.WaitFor(
            "the end of " + ToText(lesson).Str(), [=] { return TutorialController::CurFTState() != lesson; },
            5);
        // Only this lesson counts as the fight. If it never comes, the time stays 0. Minutes() is
        // in minutes of the game, hence the factor 60.
        if (lesson == FightTutorialState::e10_FindEnemy) seconds.fight = (player.Minutes() - begin) * 60;
    }
    // Taken before waiting for the hangar, so the way back is not part of the flight.
    seconds.all = (player.Minutes() - start) * 60;
    player.WaitFor("the hangar", &Level2::IsOpen);
    return seconds;
}

// Repeats the flight with one newcomer and one pupil, and gives the mean and the longest time. The
// two maxima are taken apart and may come from different flights.
Text LearnToFly(Pupil::Means means, float slowness, int count) {
    const auto player = Make<Newcomer>();
    auto* pupil = player->LetFly<Pupil>();
    pupil->means = means;
    pupil->slowness = slowness;
    FlightTimes sum, most;
    for (int i = 0; i < count; ++i) {
        const FlightTimes now = LearnToFly(*player);
        sum = {sum.all + now.all, sum.fight + now.fight};
        most = {std::max(most.all, now.all), std::max(most.fight, now.fight)};
    }
    return Format("| {0} | {1:F1} | {2:F0} | {3:F0} | {4:F0} | {5:F0} |\n", ToText(means), slowness,
                  sum.all / count, most.all, sum.fight / count, most.fight);
}

void ShowFlight(int count) {
    std::cout << "| with | seconds to react | seconds | most | of them the fight | most |\n"
                 "|---|---|---|---|---|---|\n";
    // Three ways to steer and three delays make nine rows, each with so many flights.
    std::vector<std::function<Text()>> jobs;
    for (const auto means : {Pupil::Means::Fingers, Pupil::Means::Keys, Pupil::Means::Tilt})
        for (const float slowness : {0.5f, 1.5f, 4.0f})
            jobs.push_back([=] { return LearnToFly(means, slowness, count); });
    RunAll(jobs);
}

/// The seconds that a new player needs from the login to his first flight's end, and to his first attack.
Text BeginPlaying(Pupil::Means means, float slowness) {
    const auto player = Make<Newcomer>(Newcomer::Beginning::FirstFlight);
    auto* pupil = player->LetFly<Pupil>();
    pupil->means = means;
    pupil->slowness = slowness;
    // Gives the time since the player's beginning, not since the last call, so the second result
    // includes the first. The limit of 15 minutes is also counted from the beginning: who reaches
    // the hangar after 6 has 9 left for the attack. The condition is asked again after the loop,
    // as that ends for either reason.
    const auto secondsUntil = [&](const char* what, const std::function<bool()>& isThere) {
        while (!isThere() && player->Minutes() < 15) player->Wait(0.1f);
        if (!isThere()) throw Error(std::string("a beginner waits in vain for ") + what);
        return player->Minutes() * 60;
    };
    // Both times are taken in statements of their own, because they let the game go on and must
    // happen in this order. Arguments of one call could be evaluated in another.
    const double flight = secondsUntil("the hangar", &Level2::IsOpen);
    const double attack = secondsUntil(
        "his first mission", [] { return TutorialMgr::Inst()->IsComplete(TutorialStage::EnterBattlefield); });
    return Format("| {0} | {1:F1} | {2:F0} | {3:F0} |\n", ToText(means), slowness, flight, attack);
}

void ShowBeginning() {
    std::cout
        << "| with | seconds to react | until the hangar | until the first attack |\n|---|---|---|---|\n";
    std::vector<std::function<Text()>> jobs;
    for (const auto means : {Pupil::Means::Fingers, Pupil::Means::Keys, Pupil::Means::Tilt})
        for (const float slowness : {0.5f, 1.5f, 4.0f})
            jobs.push_back([=] { return BeginPlaying(means, slowness); });
    RunAll(jobs);
}

void ShowPurses(const DateTime& firstDay, int days) {
    std::cout << "| who | day | dollars | level | gold | diamonds | plane | planes |\n"
                 "|---|---|---|---|---|---|---|---|\n";
    std::vector<std::function<Text()>> jobs;
    // The same days are lived twice, by somebody who pays and by somebody who does not. Each
    // starts as a new player in the hangar, so that the two differ in nothing else set here.
    for (const bool pays : {false, true})
        jobs.push_back([=] {
            const auto player = Make<Newcomer>(Newcomer::Beginning::Hangar, 0, firstDay);
            return FirstDays(player, pays).SaveUp(days, pays ? "pays" : "does not pay");
        });
    RunAll(jobs);
}

void ShowIncome(const DateTime& firstDay, int days) {
    std::cout << "| minutes a day | source | gold | diamonds | things | worth | of 100 |\n"
                 "|---|---|---|---|---|---|---|\n";
    std::vector<std::function<Text()>> jobs;
    for (const FirstDays::Habit& habit :
         {FirstDays::Habit{{20}, 10, false}, {{20}, 20, false}, {{8, 13, 20}, 20, false}})
        jobs.push_back([=] {
            // Minutes from the hour at which a newcomer's clock starts to his first session. With
            // sessions at 8, 13 and 20 only the 8 matters here, and the game begins when he first
            // sits down.
            const double start = 60 * (habit.hours.front() - Newcomer::FirstHour);
            const auto player = Make<Newcomer>(Newcomer::Beginning::Hangar, start, firstDay);
            // Three sessions of 20 minutes make 60 a day, which labels his rows. The three habits
            // thus appear as 10, 20 and 60.
            const size_t minutes = habit.hours.size() * static_cast<size_t>(habit.minutes);
            return FirstDays(player).Earn(days, habit, ToText(minutes));
        });
    RunAll(jobs);
}

/// The last day of which the folder has the evening; 0 for none.
int LastEvening(const std::string& folder) {
    // Names are compared as numbers, so that 10 comes after 9. A name that does not begin with a
    // number counts as 0 and changes nothing. Gaps are not noticed: with the evenings 1, 2 and 5
    // the answer is 5, so whoever wants to live the third again must delete all from it on.
    int last = 0;
    if (std::filesystem::exists(folder))
        for (const auto& evening : std::filesystem::directory_iterator(folder))
            last = std::max(last, std::atoi(evening.path().filename().c_str()));
    return last;
}

/// Counts the evenings by what the plane that he flies needed for its next level.
Text CountLacks(const char* name, const std::string& files, int days) {
    // Each day adds to exactly one of these, so that together they give the number of days.
    int blueprints = 0, gold = 0, both = 0, neither = 0;
    for (int day = 1; day <= days; ++day) {
        const std::string file = files + "/" + std::to_string(day) + "/evening.json";
        // A file that is missing or is not JSON is replaced by an empty Json at this point.
        const Json evening = Json::Parse(Files::Read(file).value_or("")).value_or(Json());
        const bool lacksBlueprints = evening["lacksBlueprints"] == Json(true);
        const bool lacksGold = evening["lacksGold"] == Json(true);
        // The nested conditions choose the counter itself, and the increment then works on it.
        // Lacking blueprints but not gold adds to blueprints, lacking both adds only to both.
        ++(lacksBlueprints ? (lacksGold ? both : blueprints) : lacksGold ? gold : neither);
    }
    return Format("| {0} | {1} | {2} | {3} | {4} |\n", name, blueprints, gold, both, neither);
}

// Brings one player up to the given day and then counts his evenings from the folder. Since the
// results are read from there and not from memory, a run can be broken off and continued.
Text LiveOn(const char* name, const FirstDays::Habit& habit, bool pays, const std::string& folder, int to) {
    const std::string files = folder + "/" + name;
    const int last = LastEvening(files);
    // Nothing is left to live, so no engine is started. If the folder already has 95 evenings and
    // 90 are asked for, only the first 90 are counted.
    if (last >= to) return CountLacks(name, files, to);
    if (last > 0) {
        // This is the temporary folder that RunAll gave the process, not the one with the
        // evenings. It is emptied so that nothing of it mixes with the saved game, and filled
        // before the player is made, who is to find that game there.
        Files::Delete(Files::PersistentFolder());
        std::filesystem::copy(files + "/" + std::to_string(last), Files::PersistentFolder(),
                              std::filesystem::copy_options::recursive);
    }
    // The first day stays the same in every run, and the number of evenings already lived tells
    // where to go on. After evening 30 he continues with 31.
    FirstDays(Make<Regular>(last, DateTime(2027, 2, 1)), pays).LiveOn(last + 1, to, habit, files);
    return CountLacks(name, files, to);
}

/// Lets three players go on after the last evening that the folder has.
void ShowDays(const std::string& folder, int to) {
    std::cout << "| evenings on which his plane lacked | blueprints | gold | both | neither |\n"
                 "|---|---|---|---|---|\n";
    // The names are also those of the subfolders that keep the evenings, so changing one makes its
    // player start anew. They must match the habits: three sessions of 40 minutes are two hours,
    // two of 30 are one.
    RunAll(
        {[=] { return LiveOn("ten minutes a day", {{20}, 10, false, true}, false, folder, to); },
         [=] { return LiveOn("two hours a day", {{8, 13, 20}, 40, false, true}, false, folder, to); },
         [=] { return LiveOn("an hour a day, and pays", {{13, 20}, 30, false, true}, true, folder, to); }});
}

void ShowUnlucky(int count, int firstSeed) {
    std::vector<std::function<Text()>> jobs;
    // Seeds follow one another from the first, so a single case can be repeated: a count of 1 with
    // seed 7 plays just that one.
    for (int seed = firstSeed; seed < firstSeed + count; ++seed)
        jobs.push_back([=] { return UnluckyBeginner::Begin(seed); });
    RunAll(jobs);
}

template <class Player>
Text PlayAtRandom(int seed, int minutes) {
    Random::Shared().Seed(static_cast<uint32_t>(seed));  // the server draws his id
    // Made as the kind that was asked for but held as RandomPlayer, through which the rest of the
    // function works for all kinds. He gets the seed as well, besides the shared generator.
    const Ref<RandomPlayer> player = Make<Player>(static_cast<uint32_t>(seed));
    try {
        player->Play(minutes);
        return Format("seed {0}: all is well\n", seed);
    } catch (const Error& error) {
        // The error is thrown again with the seed, the minute and his last deeds, which a reader
        // needs to find and repeat it. Try then prints it in place of the row.
        throw Error(Format("seed {0}, minute {1:F0}: {2}\n{3}", seed, player->Minutes(), error.what(),
                           player->LastDeeds()));
    }
}

/// Lets a player live several hours, each with another seed.
template <class Player>
void ShowHours(int hours, int firstSeed, int minutes = 60) {
    // With 3 hours and a first seed of 5, the seeds are 5, 6 and 7. The length can differ from an
    // hour: for "month", main passes 150 * 24 * 60 = 216000 minutes, which are 150 days.
    std::vector<std::function<Text()>> jobs;
    for (int seed = firstSeed; seed < firstSeed + hours; ++seed)
        jobs.push_back([=] { return PlayAtRandom<Player>(seed, minutes); });
    RunAll(jobs);
}

void ShowFriends(int evenings, int firstSeed, int minutes) {
    // One job for each evening. The games that an evening starts are processes of its own, which
    // RunAll neither counts nor awaits, so more processes than cores may run.
    std::vector<std::function<Text()>> jobs;
    for (int seed = firstSeed; seed < firstSeed + evenings; ++seed)
        jobs.push_back([=] { return Evening(static_cast<uint32_t>(seed)).Spend(minutes); });
    RunAll(jobs);
}

Text Cheat(double minutes, int seed) {
    // The report is asked for only after the time is spent. If an error ends the hour early, Try
    // prints that error and no report.
    RogueHour rogue(static_cast<uint32_t>(seed));
    rogue.Spend(minutes);
    return rogue.Report();
}

}  // namespace

/// Lets computer pilots fight without a window, to measure how good they are.
int main(int count, char** arguments) {
    // The option must come last and after a command. Taking 2 from the count hides it from all
    // that follows: in "pilots duels 10 --statistics out" the count falls from 5 to 3, and the
    // folder is argument 3 + 1. This must precede the lines below, which ask the count what was
    // given.
    if (count > 3 && arguments[count - 2] == std::string_view("--statistics"))
        statistics = arguments[(count -= 2) + 1];
    const std::string what = count > 1 ? arguments[1] : "";
    // A missing argument gives 0, as does one that is no number. The commands take their usual
    // amount for anything that is not above 0.
    const int amount = count > 2 ? std::atoi(arguments[2]) : 0;
    // The same argument as the amount, read as a date. Only "firstmonth" and "purses" use it, and
    // they ignore the amount.
    const std::string firstDay = count > 2 ? arguments[2] : "2027-02-01";
    // The third argument is a level, a stage, a seed or a number of days, depending on the
    // command. Where it is a level or a stage, 0 stands for all, and that is also what a missing
    // one gives.
    if (what == "duels")
        ShowDuels(amount > 0 ? amount : 200);
    else if (what == "fights")
        ShowFights(amount > 0 ? amount : 100);
    else if (what == "terrains")
        ShowTerrains(amount > 0 ? amount : 10);
    else if (what == "missions")
        ShowMissions(amount > 0 ? amount : 12, count > 3 ? std::atoi(arguments[3]) : 0);
    else if (what == "chances")
        ShowChances(amount > 0 ? amount : 12);
    else if (what == "dives")
        ShowDives();
    else if (what == "flight")
        ShowFlight(amount > 0 ? amount : 5);
    else if (what == "beginning")
        ShowBeginning();
    else if (what == "unlucky")
        ShowUnlucky(amount > 0 ? amount : 30, count > 3 ? std::atoi(arguments[3]) : 0);
    else if (what == "waves")
        ShowWaves(amount > 0 ? amount : 12);
    else if (what == "officers")
        ShowOfficers(amount > 0 ? amount : 12, count > 3 ? std::atoi(arguments[3]) : 0);
    else if (what == "versus")
        ShowVersus(amount > 0 ? amount : 12, count > 3 ? std::atoi(arguments[3]) : 0);
    else if (what == "challenges")
        ShowChallenges(amount > 0 ? amount : 12, count > 3 ? std::atoi(arguments[3]) : 0);
    else if (what == "leaving")
        ShowSpectators(amount > 0 ? amount : 20);
    else if (what == "equals")
        ShowEquals(amount > 0 ? amount : 25);
    else if (what == "copies")
        ShowCopies(amount > 0 ? amount : 3);
    else if (what == "firsthour")
        RunAll({[] {
            // The comma drops what LiveAnHour returns, and the job itself gives an empty text, so
            // RunAll prints nothing for it. The first week is handled alike.
            return FirstDays(Make<Newcomer>(Newcomer::Beginning::FirstFlight)).LiveAnHour(), Text();
        }});
    else if (what == "firstweek")
        RunAll({[] { return FirstDays(Make<Newcomer>()).LiveAWeek(), Text(); }});
    else if (what == "firstmonth")
        ShowIncome(DateTime::Parse(firstDay).value(), count > 3 ? std::atoi(arguments[3]) : 30);
    else if (what == "purses")
        ShowPurses(DateTime::Parse(firstDay).value(), count > 3 ? std::atoi(arguments[3]) : 7);
    else if (what == "days" && count > 2)
        ShowDays(arguments[2], count > 3 ? std::atoi(arguments[3]) : 90);
    else if (what == "impatient")
        ShowHours<ImpatientPlayer>(amount > 0 ? amount : 8, count > 3 ? std::atoi(arguments[3]) : 1);
    else if (what == "stranger")
        ShowHours<Stranger>(amount > 0 ? amount : 8, count > 3 ? std::atoi(arguments[3]) : 1,
                            count > 4 ? std::atoi(arguments[4]) : 60);
    else if (what == "month")
        ShowHours<Traveller>(amount > 0 ? amount : 8, count > 3 ? std::atoi(arguments[3]) : 1, 150 * 24 * 60);
    else if (what == "friends")
        ShowFriends(amount > 0 ? amount : 8, count > 3 ? std::atoi(arguments[3]) : 1,
                    count > 4 ? std::atoi(arguments[4]) : 20);
    else if (what == "friend" && count > 2)  // a game that an evening has started
        FriendsGame::Run(amount);
    else if (what == "rogue")
        RunAll({[=] {
            // Read within the job, which has copied the count and the arguments. Without a seed he
            // takes 1, so that two plain runs use the same one.
            const int seed = count > 3 ? std::atoi(arguments[3]) : 1;
            // Even a single job goes through RunAll, for it gets its own files there, and an error
            // becomes a printed line and a failed exit status.
            return Rogue(static_cast<uint32_t>(seed)).Try(amount > 0 ? amount : 3000);
        }});
    else if (what == "roguehour")
        RunAll({[=] { return Cheat(amount > 0 ? amount : 60, count > 3 ? std::atoi(arguments[3]) : 1); }});
    else
        return std::cerr << Usage, 2;
}
