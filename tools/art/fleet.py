"""The paints of all planes, by the names that planeCode.json gives them: the model, or the model and a letter."""

from paints import Paint

# The colours above, below, of the accent, and of nose and frames; then a pattern with its colours.
FLEET = {
    # C: plain and cheerful
    "Kite": Paint("#EEF1F4 #AEBFCE #F6B42C #3A6EA8"),
    "Swallow": Paint("#B9C7D2 #E6ECF0 #2FA36B #2C5B48", "split #D9E2E8 #2FA36B"),
    "Bumble": Paint("#E2913A #F3DDB5 #8E3B22 #5A2C1C"),
    "Wasp": Paint("#5E8C3A #C9D59A #E9E04C #24381C", "tiger #3B6128"),
    "Wren": Paint("#2FA6B8 #E4F3F2 #FF6F91 #1D4F66", "chevron #F2FBFA #FF6F91"),
    "Heron": Paint("#FFF3DC #E9CFA0 #FF8A1F #8A4A1C", "split #FFB43A"),
    # B: working colours
    "Kite_B": Paint("#3E6B62 #A9C0B4 #7C5CC4 #1F3B3A", "cloud #2B5049 #5B8A78"),
    "Lance": Paint("#4A2B52 #9A85A0 #E0417A #23142B", "splinter #33203C #63406B"),
    "Titan": Paint("#7F8894 #B9C0C8 #F04A3E #3A424E", "splinter #646D7A #98A1AC"),
    "Thorn": Paint("#9A7B50 #D6C6A4 #E8572A #3F3022", "tiger #5E4830"),
    "Wren_B": Paint("#E8F1F7 #A9C6DA #2479D0 #23486E", "feather #6FB0E0"),
    "Petrel": Paint("#1F3F77 #8DA2C4 #FF8A1F #14264A", "fade #F08A4B"),
    "Badger": Paint("#F6EBD6 #D9C7A6 #D8353F #7A2430", "split #F2D9B8 #D8353F"),
    "Wasp_B": Paint("#B04CA6 #F0D3EA #FFE27A #4E1F5C", "cloud #8C3390 #DC8CCB"),
    "Manta": Paint("#E8B13A #8A6A2C #2B2B33 #3A2E1E", "feather #B87A1C", shine=0.8, sheen="#FFE9A8"),
    # A: sharper, with some gloss
    "Osprey": Paint("#F2F5F8 #9DB2C8 #1F4FA3 #16305E", "chevron #1F4FA3 #E8413A", shine=0.6),
    "Scythe": Paint("#26384F #5A7088 #FFC533 #141E2C", "tiger #152235", shine=0.6),
    "Bastion": Paint("#6C7A6A #A9B3A0 #E8413A #2E3A30", "splinter #4E5C50 #8A967F"),
    "Mallet": Paint("#DCEAF4 #9FB8CC #2AA7E0 #3A5670", "splinter #B4D2E6 #7FB2D4", shine=0.6),
    "Marlin": Paint("#0E4C63 #9CC7CC #36D6C0 #082B3C", "chevron #0A3448 #36D6C0", shine=0.6),
    "Osprey_B": Paint("#F29A1E #F6D9A0 #B3202E #5A1620", "fade #C8342C", shine=0.7, sheen="#FFD890"),
    "Ember": Paint("#231F2B #4B3B3E #FF8A1F #120F18", "fade #7A2218", shine=0.7, sheen="#FFB060"),
    # S: pearl and light
    "Aurora": Paint(
        "#14205A #3C5A96 #59F0B4 #0B1238", "chevron #1C5E8C #59F0B4", shine=0.8, sheen="#4F9FD0", glow=0.4
    ),
    "Trident": Paint(
        "#2C3358 #7C86B4 #6FE3FF #14172E", "splinter #1B2040 #5B6CB0", shine=0.8, sheen="#7A86E0", glow=0.5
    ),
    "Sailfin": Paint(
        "#DCE6EE #9DB6CB #2B8FE0 #3B5470", "feather #8FB2CC", shine=1.0, sheen="#9FE0FF", glow=0.15
    ),
    "Anvil": Paint("#3B4048 #5E646D #FF7A2A #1B1E24", "hexagon #2B2F36 #565D68", shine=0.7, glow=0.6),
    "Crescent": Paint(
        "#1B2A5E #7B8FC4 #F2F0DC #0E1738", "fade #8FA6E0", shine=1.0, sheen="#C9D4FF", glow=0.25
    ),
    "Spear": Paint(
        "#FBF6E8 #DCC68C #FFB21F #8A5A14", "chevron #F4D27A #FF8A1F", shine=1.0, sheen="#FFE7A0", glow=0.35
    ),
    "Halo": Paint("#7A4A2A #C79A66 #8FD14A #3C2414", "tiger #5E3620", shine=0.9, sheen="#FFCF8A", glow=0.3),
    "Condor": Paint(
        "#1F56B8 #DDE6F2 #FFC533 #122C66", "split #F2F5FA #FFC533", shine=0.9, sheen="#9CC8FF", glow=0.1
    ),
    # S2: beyond everything
    "Ibis": Paint("#3B2270 #8A6FB8 #FF9A5A #1E1140", "fade #E0567A", shine=1.2, sheen="#FFB0D8", glow=0.6),
    "Atlas": Paint(
        "#0F2D6B #5470A8 #FFD45E #081A42", "stars #2F66C0 #FFF3C4", shine=1.2, sheen="#8FC4FF", glow=0.4
    ),
    "Comet": Paint(
        "#16122B #4A3C78 #5FF0FF #0B0918", "stars #7A2FB8 #DDF8FF", shine=1.2, sheen="#D08CFF", glow=0.9
    ),
    # X: for celebrations
    "Badger_B": Paint("#D3303A #F4F7FA #FFFFFF #7A1620", "stars #E8636A #FFFFFF", shine=0.8),
    "Swallow_B": Paint(
        "#FFF4DA #F2CF8E #FF7A1F #7A3A14", "fade #FFB347", shine=0.8, sheen="#FFD890", glow=0.3
    ),
    # Bosses: dark, with red or poison
    "Badger_Z": Paint("#5A2018 #2E1A18 #FF8A1F #1E0E0C", "tiger #2B1512", glow=0.5),
    "Mallet_Z": Paint("#39424C #20262E #F04A3E #14181E", "chevron #262D35 #F04A3E", glow=0.3),
    "Marlin_Z": Paint("#BFD8E6 #7C98AC #4FE0FF #2B4254", "splinter #8FB4CA #E4F4FB", glow=0.5),
    "Thorn_Z": Paint("#2B2B2E #4C4A48 #E8C62A #141416", "chevron #1C1C1F #E8C62A"),
    "Ibis_Z": Paint("#1E1E26 #58585F #E0304A #0E0E14", "split #F0F0F0 #E0304A", glow=0.3),
    "Bastion_Z": Paint("#4C5054 #2A2D30 #F04A3E #17191C", "hexagon #3A3E42 #6A4038", glow=0.4),
    "Sailfin_Z": Paint("#0E3A3C #1E2A2C #7CF03A #061C1E", "feather #072426", glow=0.6),
    "Crescent_Z": Paint("#5C1220 #2B0C12 #F2F2F2 #1A060A", "fade #1A0A10", shine=0.9, glow=0.1),
    "Anvil_Z": Paint("#E4EBF0 #8C9AA6 #F04A3E #3A4650", "hexagon #C4D0D8 #FFFFFF", glow=0.4),
    "Manta_Z": Paint("#101216 #1C1F26 #F04A3E #08090C", shine=0.9, sheen="#5A6A8C", glow=0.9),
    "Atlas_Z": Paint("#1C2A3A #0E141C #35F0C0 #0A1018", "hexagon #121C28 #2C6A6A", shine=0.9, glow=0.8),
    "Comet_Z": Paint("#DCF1F4 #7FA9B8 #5BE3D0 #2A1F4D", "fade #6A5AA8", shine=1.0, sheen="#5BE3D0", glow=1.0),
}

# No player flies these, and no page shows them.
BOSSES = {name for name in FLEET if name.endswith("_Z")}
# These are offered one by one, with a large picture.
ON_OFFER = ("Heron", "Wasp_B", "Osprey_B", "Ember", "Spear")
