"""The people of the story, as SVG: from the chest up, light from the upper left."""

INK = "#12243B"
SKIN = {"fair": ("#FFD9B8", "#EDB08A"), "tan": ("#EDB98C", "#CF9263"), "pale": ("#D9ECF2", "#A3C4D6")}
HEAD = "M172 186C170 96 342 96 340 186L334 262C328 306 292 346 256 346C220 346 184 306 178 262Z"


def shape(d, fill, width=8):
    return f'<path d="{d}" fill="{fill}" stroke="{INK}" stroke-width="{width}"/>'


def tone(d, fill, opacity=1):
    return f'<path d="{d}" fill="{fill}" opacity="{opacity}"/>'


def line(d, width=8, colour=INK, opacity=1):
    return f'<path d="{d}" fill="none" stroke="{colour}" stroke-width="{width}" opacity="{opacity}"/>'


def dot(x, y, r, fill, opacity=1):
    return f'<circle cx="{x}" cy="{y}" r="{r}" fill="{fill}" opacity="{opacity}"/>'


def both(content):
    """Draws the content on both sides of the face."""
    return content + f'<g transform="translate(512 0) scale(-1 1)">{content}</g>'


def portrait(*parts):
    return (
        '<svg xmlns="http://www.w3.org/2000/svg" width="512" height="512" viewBox="0 0 512 512">'
        f'<clipPath id="head"><path d="{HEAD}"/></clipPath>'
        f'<g stroke-linecap="round" stroke-linejoin="round">{"".join(parts)}</g></svg>\n'
    )


def head(skin, blush=0.35):
    light, dark = SKIN[skin]
    return (
        shape("M214 300V392L256 430L298 392V300Z", dark)
        + both(shape("M178 206C150 196 146 262 184 264Z", light))
        + shape(HEAD, light)
        + f'<g clip-path="url(#head)">{tone("M300 90C326 190 316 290 236 350H360V90Z", dark, 0.6)}'
        + both(dot(208, 270, 20, "#F0806A", blush)) + "</g>"
    )


def eyes(iris, brow, lid=0, angry=0, wide=1.0):
    """`lid` closes them from above, `angry` lowers the brows towards the nose."""
    white = f"M190 224C198 {208 - 6 * wide} 226 {208 - 6 * wide} 236 226C226 {240 + 4 * wide} 200 {240 + 4 * wide} 190 224Z"
    return both(
        tone(white, "#FFFFFF") + dot(215, 224, 12, iris) + dot(215, 224, 6, INK)
        + line(f"M187 224C198 {206 - 6 * wide + lid} 226 {206 - 6 * wide + lid} 238 {226 + lid / 2}", 8)
        + line(f"M184 {190 + angry / 4}C198 {178 + angry / 3} 218 {180 + angry / 2} 238 {188 + angry}", 12, brow)
    ) + dot(211, 219, 4, "#FFFFFF") + dot(293, 219, 4, "#FFFFFF")


NOSE = line("M256 236L248 272C252 280 262 280 266 274", 6, INK, 0.7)
SHOULDERS = "M214 376L128 408C76 428 52 470 48 520H464C460 470 436 428 384 408L298 376L256 424Z"


def uniform(cloth, dark, collar, trim):
    return (
        shape(SHOULDERS, cloth)
        + tone("M384 412C430 430 452 470 456 516H340L300 404Z", dark, 0.8)
        + line("M256 430V520", 6)
        + both(shape("M214 372L256 428L222 470L176 396Z", collar) + line("M186 398L224 454", 5, trim))
    )


def epaulettes(colour, fringe):
    return both(
        "".join(line(f"M{x} {460 - x // 8}v20", 7, fringe) for x in range(66, 146, 12))
        + shape("M58 450C70 420 120 400 152 408L156 428C122 426 86 440 62 464Z", colour, 7)
    )


def medals(*colours):
    return "".join(
        line(f"M{292 + 27 * i} 456v16", 11, colour) + dot(292 + 27 * i, 484, 10, "#FFC533")
        for i, colour in enumerate(colours)
    )


def teammate():
    """Our own flight controller: red hair, a headset, always in good spirits."""
    hair, shade = "#F0703A", "#C24E22"
    return portrait(
        shape("M150 200C130 70 382 70 362 200C376 270 384 330 352 372C330 390 182 390 160 372C128 330 136 270 150 200Z", shade),
        uniform("#2479D0", "#1B5FA8", "#4FB0F7", "#FFFFFF"),
        head("fair", 0.5),
        eyes("#2E8F6B", shade, wide=1.8),
        NOSE,
        tone("M222 294C240 304 272 304 290 292C284 324 230 326 222 294Z", "#FFFFFF"),
        line("M218 292C240 306 272 306 294 290", 7),
        line("M228 308C244 326 272 324 284 306", 6),
        shape("M160 232C138 96 250 66 300 92C372 100 368 190 352 236C346 196 330 168 300 152C262 184 204 190 184 176C172 192 164 210 160 232Z", hair),
        line("M300 152C284 140 268 132 250 130", 6, shade),
        line("M196 122C214 104 240 98 262 102", 10, "#FFA672"),
        line("M156 214C140 60 372 60 356 214", 14, "#DCE6EF"),
        line("M148 214C130 48 382 48 364 214", 5),
        both(shape("M140 200H172V264H140C124 250 124 214 140 200Z", "#FFC533")),
        line("M152 264C156 312 184 330 214 326", 7),
        dot(218, 326, 11, INK),
        shape("M104 452L132 440L160 452L132 464Z", "#FFC533", 5),
    )


BEARD = (
    "M176 250C190 286 214 274 236 284C248 276 264 276 276 284C298 274 322 286 336 250"
    "C354 330 330 404 290 424L256 452L222 424C182 404 158 330 176 250Z"
)


def ironbeard(cap, cloth=("#7A2630", "#571820", "#B23A3A"), patch=False):
    """General Ironbeard: whatever he wears, there is the beard."""
    grey, dark, light = "#8493A6", "#5D6C80", "#B9C6D4"
    cloth, shade, collar = cloth
    return portrait(
        uniform(cloth, shade, collar, "#FFC533"),
        epaulettes("#FFC533", "#E08A00"),
        medals("#F04A3E", "#4FB0F7", "#3DBB62"),
        head("tan", 0.6),
        eyes("#6B4A2B", dark, lid=8, angry=20, wide=0.6),
        (line("M176 180L340 236", 9) + shape("M276 206H334C336 246 316 256 302 254C286 252 276 236 276 206Z", INK)) if patch else "",
        shape(BEARD, grey),
        tone("M330 270C340 330 322 394 288 416L262 440C300 390 318 330 330 270Z", dark, 0.8),
        "".join(line(d, 6, dark) for d in ("M214 330C216 370 228 396 240 410", "M298 330C296 370 284 396 272 410", "M256 340V424")),
        line("M192 292C192 320 198 344 206 358", 8, light),
        tone("M232 306C246 300 266 300 280 306C270 322 242 322 232 306Z", "#7A2630"),
        shape("M256 284C238 270 206 276 186 300C212 304 238 304 256 294C274 304 300 304 326 300C306 276 274 270 256 284Z", light),
        shape("M240 230C236 256 230 270 242 280C252 286 262 286 272 280C282 270 276 256 272 230", SKIN["tan"][0], 7),
        cap,
    )


def peaked_cap(top, dark, badge="#FFC533"):
    return (
        shape("M140 134C116 70 190 36 256 36C322 36 396 70 372 134L340 170H172Z", top)
        + tone("M330 48C386 70 386 110 366 134L338 164L300 168Z", dark, 0.8)
        + shape("M168 148C220 130 292 130 344 148V178C292 162 220 162 168 178Z", dark)
        + shape("M164 176C220 158 292 158 348 176C332 206 300 192 256 192C212 192 180 206 164 176Z", INK)
        + line("M186 184C226 172 270 172 300 176", 6, "#54708F")
        + shape("M256 66L268 94L298 96L275 114L283 144L256 127L229 144L237 114L214 96L244 94Z", badge, 6)
    )


def flying_cap():
    """Leather and goggles."""
    return (
        shape("M164 250C140 90 190 56 256 56C322 56 372 90 348 250L330 262C336 214 330 186 316 176C276 164 236 164 196 176C182 186 176 214 182 262Z", "#8A5A33")
        + tone("M310 70C366 100 356 190 346 246L332 258C338 190 336 120 310 70Z", "#5F3B1E", 0.9)
        + line("M256 60V164", 6, "#5F3B1E")
        + line("M160 134C220 106 292 106 352 134", 14, INK)
        + both(shape("M190 108C214 96 246 100 250 118C250 146 222 158 200 154C178 150 172 120 190 108Z", "#8CCBFF")
               + line("M196 130C200 120 210 114 220 114", 7, "#FFFFFF"))
    )


def fur_hat():
    return (
        shape("M150 176C126 70 190 40 256 40C322 40 386 70 362 176Z", "#DCE6EF")
        + tone("M322 56C376 90 372 140 360 172H320Z", "#A9BACB", 0.9)
        + both(shape("M176 160C146 160 136 230 154 288C182 292 190 250 186 196Z", "#DCE6EF"))
        + shape("M146 186C140 146 152 120 180 124C200 104 230 106 256 112C282 106 312 104 332 124C360 120 372 146 366 186C330 172 300 176 256 176C212 176 182 172 146 186Z", "#FFFFFF")
        + shape("M256 116L276 140L256 166L236 140Z", "#2F8FE8", 6)
    )


def parade_helmet():
    """Gold, with a plume."""
    return (
        shape("M256 60C240 10 300 -4 372 20C430 40 436 110 412 170C400 120 360 90 300 84Z", "#8E5CF0")
        + line("M290 50C350 46 390 76 404 120", 7, "#CDB5FF")
        + shape("M156 190C140 90 190 48 256 48C322 48 372 90 356 190C300 168 212 168 156 190Z", "#FFC533")
        + tone("M316 68C364 100 360 150 352 182L320 174C332 130 330 100 316 68Z", "#E08A00", 0.9)
        + line("M184 140C190 108 208 86 232 78", 11, "#FFF0B8")
        + shape("M148 192C210 162 302 162 364 192L352 212C300 186 212 186 160 212Z", "#E08A00")
        + shape("M256 84L276 116L256 150L236 116Z", "#8E5CF0", 6)
    )


def sato():
    """Colonel Sato: exact, polite, a white lock and a red scarf."""
    hair = "#1E2A3C"
    return portrait(
        uniform("#27364D", "#18233A", "#3C4F68", "#F04A3E"),
        head("fair", 0.15),
        shape("M190 356C220 384 292 384 322 356L340 396C300 432 212 432 172 396Z", "#F04A3E"),
        shape("M300 404L372 430L392 506L340 488L318 512Z", "#F04A3E"),
        tone("M300 420C312 412 328 402 338 394L324 366C318 372 306 378 296 380Z", "#A92A22", 0.8),
        line("M330 436L352 478", 6, "#A92A22"),
        eyes("#3A2A20", hair, lid=7, angry=12, wide=0.7),
        NOSE,
        line("M226 306C246 302 270 302 292 296", 8),
        line("M244 324C252 327 262 327 270 324", 5, INK, 0.5),
        line("M312 244L326 290", 6, "#C9705A"),
        shape("M168 222C150 100 196 54 270 58C350 62 366 130 344 222C340 190 336 166 322 146C290 152 236 144 214 128C190 148 178 180 168 222Z", hair),
        shape("M214 128C216 96 236 74 262 66C250 90 250 112 262 138C242 138 226 134 214 128Z", "#FFFFFF", 6),
        line("M292 84C316 94 330 112 334 134", 8, "#54708F"),
        both(shape("M100 440L132 424L140 438L108 454Z", "#FFC533", 5)),
    )


def victor():
    """General Victor: white cloth, much gold, and no doubt about himself."""
    hair, shade = "#F6D27A", "#D19B3C"
    return portrait(
        uniform("#F4F8FC", "#B9C9DA", "#2B5278", "#FFC533"),
        epaulettes("#FFC533", "#E08A00"),
        medals("#8E5CF0", "#F04A3E", "#2479D0"),
        line("M150 430C176 488 220 494 252 472", 9, "#FFC533"),
        head("fair", 0.3),
        eyes("#2479D0", shade, lid=9, angry=-2, wide=0.8),
        NOSE,
        line("M228 308C250 314 280 308 296 288", 8),
        shape("M256 288C242 276 222 282 208 270C212 292 236 300 256 294C276 300 300 292 304 270C290 282 270 276 256 288Z", hair, 6),
        '<circle cx="299" cy="224" r="31" fill="#FFFFFF" fill-opacity="0.25" stroke="#E08A00" stroke-width="8"/>',
        line("M328 236C346 290 346 340 330 400", 4, "#E08A00"),
        shape("M172 214C156 176 158 150 176 138C150 84 214 30 290 44C372 36 388 110 340 146C346 170 344 196 340 214C334 186 326 166 314 156C270 164 214 160 196 148C182 168 176 190 172 214Z", hair),
        tone("M330 60C368 84 356 126 330 142C300 150 270 148 250 144C300 136 334 110 330 60Z", shade, 0.9),
        line("M196 108C210 80 244 66 280 68", 11, "#FFF0B8"),
    )


def ghost():
    """Doctor Ghost: nobody has seen the eyes behind the glasses."""
    return portrait(
        shape("M256 20C120 20 92 150 108 300C80 380 40 440 24 520H488C472 440 432 380 404 300C420 150 392 20 256 20Z", "#3B2A6B"),
        tone("M330 34C420 80 414 200 404 300C432 380 462 440 480 512H400C384 380 398 160 330 34Z", "#271A4D", 0.9),
        shape("M256 66C160 66 138 160 146 290C150 372 190 420 256 430C322 420 362 372 366 290C374 160 352 66 256 66Z", "#150E2E"),
        uniform("#DCEFF2", "#9DC0CC", "#F4FBFC", "#5BE3D0"),
        head("pale", 0),
        both(shape("M176 190C140 170 132 130 150 104C160 124 170 128 182 126C176 104 186 84 206 76C206 96 214 106 226 110C204 130 186 156 176 190Z", "#F4FBFC", 7)),
        both(line("M186 190C200 180 222 182 238 196", 9, "#7FA3B8")),
        line("M238 226H274", 9),
        both('<circle cx="212" cy="228" r="37" fill="#5BE3D0" stroke="#12243B" stroke-width="9"/>'
             '<circle cx="212" cy="228" r="22" fill="#C9FFF6"/>'),
        line("M190 214C196 204 206 200 214 200", 7, "#FFFFFF") + line("M278 214C284 204 294 200 302 200", 7, "#FFFFFF"),
        line("M252 262V278M262 262V278", 5, INK, 0.6),
        line("M206 296C230 324 284 324 308 292", 8),
        "".join(line(f"M{x} {y}v14", 5) for x, y in ((228, 304), (246, 309), (266, 309), (286, 303))),
    )


PEOPLE = {
    "Story_Teammate": teammate,
    "Story_Boss": lambda: ironbeard(peaked_cap("#7A2630", "#571820")),
    "Story_Boss_Common": lambda: ironbeard(flying_cap(), ("#6C5A3C", "#4C3F2A", "#C9A368")),
    "Story_Boss_Rare": lambda: ironbeard(fur_hat(), ("#2B5278", "#1B3A5E", "#A9C4DC")),
    "Story_Boss_Epic": lambda: ironbeard(parade_helmet(), ("#4B2E8C", "#321C66", "#8E5CF0"), patch=True),
    "Story_ColSato": sato,
    "Story_LtGenVictor": victor,
    "Story_DrGhost": ghost,
}


def make(folder):
    folder.mkdir(parents=True, exist_ok=True)
    for name, draw in PEOPLE.items():
        (folder / f"{name}.svg").write_text(draw())
