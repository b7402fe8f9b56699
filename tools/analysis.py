#!/usr/bin/env python3
"""Shows what the statistics tell: where new players stop, what they buy first, which missions are lost.

    tools/analysis.py [FOLDER...]

The game keeps them in its folder, which is looked at unless another one is given, with all folders in it. So put those
of many players into one. `pilots firstweek --statistics FOLDER` lets somebody play for a week.
"""

import csv
import json
import os
import re
import sys
from collections import defaultdict
from datetime import datetime
from pathlib import Path
from statistics import median

ASSETS = Path(__file__).parents[1] / "assets"

# The steps of the first flight and of the first minutes in the hangar, in their order.
STEPS = {
    "欢迎新飞行员等提示信息": "begins the first flight",
    "选择重力感应": "steers by tilting the device",
    "进行校准": "begins to calibrate",
    "完成校准": "has calibrated",
    "左倾设备向左飞": "tilts to the left",
    "右倾设备向右飞": "tilts to the right",
    "选择虚拟摇杆": "steers with the stick",
    "左滑手柄向左飞": "flies to the left",
    "右滑手柄向右飞": "flies to the right",
    "上滑手柄向上飞": "climbs",
    "向左横滚机动": "rolls to the left",
    "向右横滚机动": "rolls to the right",
    "向下后滚翻": "loops",
    "发射导弹": "fires a missile",
    "发射机炮": "fires the cannon",
    "击落敌机": "shoots down the enemy",
    "点跳过教程": "leaves out the rest",
    "点击返回机库": "taps the way to the hangar",
    "回到机库": "is in the hangar",
    "杰西卡欢迎界面": "is welcomed",
    "欢迎界面与取名提示点继续": "hears that he needs a name",
    "输入名字点确定": "has a name",
    "飞机和奖励提示点确定": "has seen his gifts",
    "点击地图按钮": "opens the map",
    "点击防卫关卡": "taps his first mission",
    "点击攻击按钮": "attacks",
}

# What else the game says. Names of things come from its own tables.
WORDS = {
    "付费改名": "new name",
    "购买头像": "avatar",
    "兑换": "diamonds for missing: ",
    "扩充战队": "room in the team",
    "创建战队": "new team",
    "购买金币包": "pack of gold",
    "购买武器": "weapon",
    "购买商店补给箱": "supply box",
    "购买原型模块": "module",
    "购买原型装备": "boost",
    "购买装备": "equipment",
    "普通购买飞机": "plane",
    "提前购买飞机": "plane before its level",
    "购买飞机": "plane",
    "购买蓝图": "blueprints",
    "购买": "buys",
    "升级科技": "technology",
    "升级飞机": "plane's level",
    "级别挑战赛报名": "entry to a cup",
    "积分挑战赛报名": "entry to the score challenge",
    "常规付费活动报名": "entry",
    "限时付费活动报名": "entry",
    "制造装备": "builds",
    "强化装备": "strengthens",
    "拆卸装备": "takes off",
    "安装装备": "fits",
    "天": " days",
    # Technologies stand behind what the plane is good at.
    "敏捷": "technology of an agile plane",
    "攻击": "technology of an attacking plane",
    "防御": "technology of a defending plane",
    "均衡": "technology of a balanced plane",
}


class Translation:
    """Chinese names to those that the English player reads."""

    def __init__(self):
        texts = json.loads((ASSETS / "languages/English.json").read_text())
        names = (ASSETS / "encrypted/scriptableconfig/GameAnalysName.asset").read_text()
        self._words = {name: texts.get(key, key) for key, name in re.findall(r'(\w+) = "(.+?)"', names)}
        self._words |= STEPS | WORDS
        self._known = re.compile("|".join(sorted(map(re.escape, self._words), key=len, reverse=True)))

    def __call__(self, text):
        text = re.sub(r"_(\d+)级", r", from level \1", text).replace("_", ": ", 1).replace("_", ", ")
        return self._known.sub(lambda word: self._words[word[0]], text)


english = Translation()


class Row:
    def __init__(self, cells):
        self.time = datetime.fromisoformat(cells["time"])
        self.kind, self.name = cells["kind"], cells["name"]
        self.parameter, self.value = cells["parameter"], cells["value"]


def read(folders):
    """The rows of each player, in their order. On two devices he counts as two players."""
    players = defaultdict(list)
    for folder in folders:
        # "statistics.old.csv" comes last by name, and was written first.
        for file in sorted(Path(folder).rglob("statistics*.csv"), reverse=True):
            with open(file, encoding="utf-8-sig", newline="") as table:
                for cells in csv.DictReader(table):
                    if cells["value"] is not None:  # else a power failure cut the row off
                        players[file.parent, cells["player"]].append(Row(cells))
    return list(players.values())


def show(title, columns, rows):
    if not rows:
        return
    print(f"\n## {title}\n\n| {' | '.join(columns)} |\n|{'---|' * len(columns)}")
    for row in rows:
        print(f"| {' | '.join(map(str, row))} |")


def share(part, all_of_them):
    return round(100 * part / all_of_them)


def show_steps(players):
    """Who never did the first step began before these statistics."""
    minutes = defaultdict(list)
    for rows in players:
        done = {}
        for row in rows:
            if row.kind == "mission completed":
                done.setdefault(row.name, row.time)
        begin = done.get(next(iter(STEPS)))
        for step, time in done.items() if begin else ():
            minutes[step].append((time - begin).total_seconds() / 60)
    beginners = max(map(len, minutes.values()), default=0)
    show(
        "Where new players stop: their first steps",
        ["step", "players", "of 100", "after minutes"],
        [
            (english(step), len(minutes[step]), share(len(minutes[step]), beginners), f"{median(minutes[step]):.1f}")
            for step in [*STEPS, *(minutes.keys() - STEPS)]
            if minutes[step]
        ],
    )


def level_of(row):
    if row.kind == "level":
        return int(row.name)
    return int(row.value) if row.kind == "account" and row.parameter == "level" else 0


def show_stay(players):
    levels = [max(map(level_of, rows)) for rows in players]
    days = [(rows[-1].time.date() - rows[0].time.date()).days + 1 for rows in players]
    lines = []
    for what, highest, steps in (
        ("plays on day", days, (1, 2, 3, 7, 14, 30, 60)),
        ("reaches level", levels, (2, 3, 4, 5, 7, 10, 15, 20, 30, 40, 50, 60)),
    ):
        for step in steps:
            count = sum(value >= step for value in highest)
            if count:
                lines.append((f"{what} {step}", count, share(count, len(players))))
    show("Where new players stop: how far they come", ["what he does", "players", "of 100"], lines)


def show_purchases(title, players, name_of):
    """By the place that a purchase has among all different ones of a player."""
    places = defaultdict(list)
    for rows in players:
        different = dict.fromkeys(name for name in map(name_of, rows) if name)
        for place, name in enumerate(different, 1):
            places[name].append(place)
    often = sorted(places.items(), key=lambda entry: (-len(entry[1]), median(entry[1])))[:20]
    show(
        title,
        ["what", "players", "of 100", "as their purchase number"],
        [
            (english(name), len(found), share(len(found), len(players)), f"{median(found):.0f}")
            for name, found in sorted(often, key=lambda entry: median(entry[1]))
        ],
    )


def spent_on(row):
    """The statistics count each level of a plane as something else."""
    return row.parameter == "细节" and row.name.startswith("消耗") and re.sub(r"_\d+级$", "", row.value)


def paid_with_diamonds(row):
    return row.kind == "purchase" and row.name


def place_of_mission(number, unit):
    """Levels count five by five."""
    if unit != "级":
        return number, f"{ {'阶段': 'stage', '波': 'wave', '胜场': 'victories'}[unit] } {number}"
    first = (number - 1) // 5 * 5 + 1
    return first, f"level {first} to {first + 4}"


def battle_of(row):
    """Its name, its place among those of this name, and its result or its seconds. None for other rows."""
    if mission := re.fullmatch("任务关卡-(.+)胜率", row.name):
        number, unit, what = re.fullmatch(r"(\d+)(\D+),(胜率|耗时)", row.parameter).groups()
        return mission[1], place_of_mission(int(number), unit), row.value
    if versus := re.fullmatch("联机对战-(.+)各勋章区间胜率", row.name):
        low, high = re.findall(r"\d+", row.parameter)
        return versus[1], (int(low), f"{low} medals and more"), row.value
    return None


def show_battles(players):
    battles = defaultdict(list)
    for rows in players:
        for name, place, value in filter(None, map(battle_of, rows)):
            battles[name, place].append(value)
    lines = []
    for (name, (_, place)), values in sorted(battles.items()):
        seconds = [int(value) for value in values if value.isdigit()]
        results = [value.split("-")[-1] for value in values if not value.isdigit()]
        won = share(results.count("胜利"), len(results))
        lines.append((english(name), place, len(results), won, f"{median(seconds):.0f}" if seconds else ""))
    show("Which missions are lost", ["mission", "where", "flown", "won of 100", "seconds"], lines)


def main(folders):
    players = read(folders or [Path(os.environ.get("XDG_DATA_HOME") or "~/.local/share").expanduser() / "aircombat"])
    if not players:
        sys.exit("There are no statistics: play first.")
    print(f"{len(players)} players")
    show_steps(players)
    show_stay(players)
    show_purchases("What they buy first", players, spent_on)
    show_purchases("What they pay with diamonds first", players, paid_with_diamonds)
    show_battles(players)


if __name__ == "__main__":
    main(sys.argv[1:])
