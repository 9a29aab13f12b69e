/*
 * Turns a table of scenes into gallery pages, one for each row. All reads the rows from GetScenes
 * and wraps each in an Entry, whose callback runs Build when the page is wanted. Build works out
 * who uses what and when, puts the caster on the near or the far side, and stages the battle. Two
 * further pages stand outside the table because a row cannot describe them.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>Each skill with a rule of its own, used in a real battle by a monster that learns it.</summary>
internal static class SkillPages
{
    /// <summary>
    /// When the caster first acts. Times in Then and Answers count from the battle's zero, not from
    /// here, so an answer at 0.1 comes 0.2 before the skill.
    /// </summary>
    private const double Start = 0.3;
    /// <summary>
    /// These constants are the race numbers that StagedMonster takes, so a wrong value would put
    /// the skill on another monster.
    /// </summary>
    private const int Kilnard = 2;
    private const int Gonfallo = 5;
    private const int Brinjarl = 8;
    private const int Chartuft = 10;
    private const int Tambrawl = 11;
    private const int Quillurk = 12;

    /// <summary>
    /// The suffix keeps names apart where a skill has two rows: HotCoal gives "HotCoal" and
    /// "HotCoal taken". A new row should therefore not repeat both the skill and the side of
    /// another. Listing the pages builds no battle; each call of the callback builds a new one.
    /// </summary>
    [EntryTable]
    public static IEnumerable<Entry> All() =>
        from scene in GetScenes()
        let name = scene.IsEnemy ? scene.Skill + " taken" : scene.Skill
        select new Entry("Skills", name, scene.Seconds, () => Build(scene)) { StripStart = scene.StripStart };

    /// <summary>
    /// The page ends at PeakEnd, so a strip covers just the stretch from PeakStart to PeakEnd.
    /// </summary>
    [Entry("Skills", "Busiest battle", StripStart = BusiestBattle.PeakStart, Seconds = BusiestBattle.PeakEnd)]
    public static SceneObject Busiest() => BusiestBattle.Create().Build();

    /// <summary>Everything was cast before the client joined.</summary>
    [Entry("Skills", "After a rejoin", StripStart = 4, Seconds = 5.2f)]
    public static SceneObject AfterRejoin() =>
        new StagedBattle
        {
            OwnTeam = [new(Brinjarl, "Millstone", "Dumpling")],
            EnemyTeam = [new(Kilnard, "PepperPip", "EmberTide")],
            JoinTime = 4.2,
        }
            .At(Start, battle => battle.Own.Use("Millstone"))
            .At(Start, battle => battle.Enemy.Use("PepperPip"))
            .At(2, battle => battle.Own.Use("Dumpling"))
            .At(2, battle => battle.Enemy.Use("EmberTide"))
            .Build();

    /// <summary>
    /// The two bare numbers in a row are StripStart and Seconds: HotCoal with 1.6 and 2.4 is filmed
    /// from 1.6 to 2.4. A row that leaves them out gets 0.8 and 3. In each row Seconds lies beyond
    /// the last time in Then and Answers, so keep that when adding a use. A row with a Loadout must
    /// name its first use in Then, often at Start, since nothing is added for it.
    /// </summary>
    private static Scene[] GetScenes() =>
    [
        // Buffs and debuffs
        new(Kilnard, "Kindle", Seconds: 5),
        new(Kilnard, "LampOil", Seconds: 5.5f) { Then = [(2.8, "CinderSpit")] },
        new(Kilnard, "StokeUp"),
        new(Kilnard, "FiredClay"),
        new(Kilnard, "GlazeSplash", Seconds: 7),
        new(Kilnard, "BlowTheLid", Seconds: 4),
        new(Kilnard, "Earthquake", Seconds: 4.2f),
        new(Gonfallo, "HighKite", Seconds: 3.6f) { Answers = [(Start, "InkBlot")] },
        new(Gonfallo, "SecondWind", Seconds: 5),
        new(Gonfallo, "KeenHem"),
        new(Gonfallo, "StaticCling", Seconds: 7) { Then = [(2.8, "Claws")] },
        new(Gonfallo, "TravelLight"),
        new(Gonfallo, "Thunderhead", Seconds: 5.6f),
        new(Gonfallo, "Slipstream") { Answers = [(Start, "InkBlot")] },
        new(Gonfallo, "LemonDrop"),
        new(Brinjarl, "LidOn") { Answers = [(Start, "InkBlot")] },
        new(Brinjarl, "Nibble"),
        new(Brinjarl, "SyrupShot", Seconds: 3.6f),
        new(Brinjarl, "PolishedGlass", Seconds: 3.6f) { Answers = [(Start, "InkBlot")] },
        new(Brinjarl, "Dumpling", Seconds: 7),
        new(Brinjarl, "Ferment", Seconds: 5) { Then = [(2.8, "Ferment")] },
        new(Brinjarl, "WaxSeal"),
        new(Brinjarl, "MintDrop", Seconds: 5),
        new(Chartuft, "Stargaze"),
        new(Chartuft, "DrowsyDust", Seconds: 5),
        new(Chartuft, "SilkThread", Seconds: 3.6f),
        new(Chartuft, "Moonbeam", Seconds: 3.6f),
        new(Chartuft, "NightLight"),
        new(Chartuft, "CradleHum"),
        new(Chartuft, "StarShower", Seconds: 4.5f),
        new(Tambrawl, "Heckle"),
        new(Tambrawl, "SlowMarch"),
        new(Tambrawl, "WildBeat"),
        new(Tambrawl, "SteadyTempo"),
        new(Tambrawl, "BassDrop", Seconds: 3.8f),
        new(Tambrawl, "Reverb", Seconds: 6.5f),
        new(Tambrawl, "Encore"),
        new(Quillurk, "Scribble"),
        new(Quillurk, "Blotter"),
        new(Quillurk, "Liquorice"),
        new(Quillurk, "PuppyEyes"),
        new(Quillurk, "RedInk"),
        new(Quillurk, "FinePrint"),

        // Orbs, areas and seeds
        new(Kilnard, "HotCoal", 1.6f, 2.4f),
        new(Kilnard, "HotCoal", 1.6f, 4.8f) { IsEnemy = true },
        new(Brinjarl, "BrineBead", 1.4f, 4.2f),
        new(Gonfallo, "BallLightning", 1.4f, 3.9f) { Answers = [(2.8, "CinderSpit")] },
        new(Tambrawl, "Millstone", 1.4f, 4.6f) { Answers = [(1.4, "CinderSpit")] },
        new(Quillurk, "InkBomb", 2.8f, 6.1f),
        new(Chartuft, "MoonBounce", 1.9f, 2.7f),
        new(Chartuft, "MoonBounce", 1.9f, 5.4f) { IsEnemy = true },
        new(Brinjarl, "GoodStir", 0.8f, 4) { Answers = [(0.1, "CinderSpit")] },
        new(Brinjarl, "PepperPip", 1.5f, 6),
        new(Brinjarl, "PepperPip", 1.5f, 6) { IsEnemy = true },
        new(Chartuft, "Conjunction", 2, 5),
        new(Chartuft, "Conjunction", 2, 5) { IsEnemy = true },
        new(Kilnard, "EmberTide", 1.7f, 5.4f) { Then = [(2.8, "EmberTide")] },
        new(Kilnard, "EmberTide", 1.7f, 4.5f) { IsEnemy = true },

        // Moves and techniques
        new(Tambrawl, "DrumParade", 1.8f, 6.6f),
        new(Tambrawl, "DrumParade", 1.8f, 6.6f) { IsEnemy = true },
        new(Tambrawl, "BarrelRoll", 1.3f, 3),
        new(Tambrawl, "OffbeatKick", 1.4f, 3.2f),
        new(Kilnard, "EnergyBlast", 0.8f, 6.9f) { Then = [(1.4, "EnergyBlast"), (2.5, "EnergyBlast"), (5.5, "EnergyBlastBeam")] },
        new(Kilnard, "BoilOver", 1.2f, 7.4f) { Answers = [(1, "CinderSpit"), (3.3, "CinderSpit")], Then = [(5.6, "BoilOver")] },
        new(Kilnard, "LastEmber", 1.4f, 3.2f),
        new(Kilnard, "BakedToACrisp", 1.6f, 3.2f),
        new(Kilnard, "FinalFiring", 1.4f, 3.4f),
        new(Gonfallo, "Bullseye", 1.2f, 2.6f) { Then = [(1.4, "Bullseye")] },
        new(Gonfallo, "PinTheTail", 1.2f, 3) { Then = [(1.4, "PinTheTail")] },
        new(Gonfallo, "KiteDive", 1.2f, 3.5f) { Answers = [(0.5, "CinderSpit")] },
        new(Gonfallo, "KiteDive", 1.2f, 3.5f) { IsEnemy = true },
        new(Gonfallo, "ShadowStitch", 1.2f, 2.5f),
        new(Gonfallo, "LightningRod", 1.8f, 5.2f) { Then = [(2.6, "LightningRod")] },
        new(Brinjarl, "RootCellar", 1.4f, 4.6f),
        new(Brinjarl, "PickleFork", 1.9f, 3.3f),
        new(Brinjarl, "BayLeaves", 1.6f, 3.4f),
        new(Brinjarl, "GoodRinse", 1.6f, 4.4f) { Answers = [(0.1, "BadOmen")], Then = [(2.2, "GoodRinse")] },
        new(Chartuft, "FullStop", 0.5f, 1.9f) { Then = [(0.6, "FullStop")] },
        new(Chartuft, "FarThought", 1.5f, 2.8f),
        new(Chartuft, "CountIn", 1, 3.6f),
        new(Chartuft, "Watermark", 1.2f, 3.6f) { Answers = [(1, "CinderSpit")] },
        new(Quillurk, "InkyBoo", 0.8f, 2) { Answers = [(0.5, "CinderSpit")] },
        new(Quillurk, "LifeLeech", 1.5f, 5),

        // Copies
        new(Quillurk, "Forgery", 2.5f, 5.6f) { Loadout = ["Forgery"], Answers = [(0.1, "CinderSpit")], Then = [(2.6, "CinderSpit")] },
        new(Quillurk, "Forgery", 2.9f, 6.6f) { Loadout = ["Forgery"], Answers = [(0.1, "Claws")], Then = [(3, "Claws")], IsEnemy = true },
        new(Quillurk, "FalseCover", 0.8f, 3.2f)
            { Loadout = ["MindNudge", "CinderSpit", "FalseCover"], Then = [(Start, "FalseCover")], IsEnemy = true },
        new(Tambrawl, "GuestSolo", 0.25f, 4.4f)
            { Loadout = ["GuestSolo"], Bench = [new(Kilnard, "KilnRoar")], Then = [(Start, "KilnRoar")] },
        new(Chartuft, "Afterglow", 2.5f, 4.4f) { Loadout = ["Afterglow", "MindNudge"], Then = [(Start, "MindNudge"), (2.6, "MindNudge")] },
    ];

    /// <summary>
    /// Works out the caster's uses first, because its loadout can follow from them, then the teams,
    /// then the timed actions.
    /// </summary>
    private static SceneObject Build(Scene scene)
    {
        // Without a Loadout the scene's own skill is put before Then: EnergyBlast is used at 0.3,
        // 1.4 and 2.5, and EnergyBlastBeam at 5.5. With a Loadout only Then counts, so Afterglow's
        // row uses MindNudge at 0.3 and 2.6 and never calls Use for Afterglow.
        var uses = scene.Loadout == null ? scene.Then.Prepend((Time: Start, scene.Skill)) : scene.Then;
        // Repeated taps need just one slot, hence Distinct. The EnergyBlast row ends up with that
        // single skill, as the beam is filtered out; LampOil's gets LampOil and CinderSpit.
        var skills = scene.Loadout ?? [.. uses.Select(use => use.Skill).Where(IsDealt).Distinct()];
        // The caster leads its team, since it is the one that must act; the bench follows.
        StagedMonster[] casters = [new(scene.Race, skills), .. scene.Bench];
        // The opponent is monster 7 in all rows. It holds each answering skill once, even if used
        // twice as in BoilOver, and has no skills when there are no answers.
        StagedMonster[] others = [new(7, [.. scene.Answers.Select(answer => answer.Skill).Distinct()])];
        // IsEnemy only swaps the teams here; the two loops below must pick their sides by the same
        // flag, or skills would go to a monster that lacks them.
        var staged = new StagedBattle { OwnTeam = scene.IsEnemy ? others : casters, EnemyTeam = scene.IsEnemy ? casters : others };
        // Each pass has its own time and skill, so the stored action keeps the right one when it
        // runs later.
        foreach (var (time, skill) in uses)
            staged.At(time, battle => (scene.IsEnemy ? battle.Enemy : battle.Own).Use(skill));
        // Answers are queued after all the caster's uses, even when they come earlier: GoodStir's
        // answer at 0.1 is added after the use at 0.3. The order of the At calls is therefore not
        // the order of time.
        foreach (var (time, skill) in scene.Answers)
            staged.At(time, battle => (scene.IsEnemy ? battle.Own : battle.Enemy).Use(skill));
        return staged.Build();
    }

    /// <summary>The beam replaces its charge in that slot by itself.</summary>
    private static bool IsDealt(string skill) => skill != "EnergyBlastBeam";

    /// <summary>
    /// One row of the table. IsEnemy moves the whole scene to the other side: Then and Bench stay
    /// with the caster, and Answers with its opponent. The array members other than Loadout default
    /// to empty, so Build can go through them without null checks; a null Loadout means that the
    /// slots are derived from the uses.
    /// </summary>
    private sealed record Scene(int Race, string Skill, float StripStart = 0.8f, float Seconds = 3)
    {
        /// <summary>The far monster uses the skill.</summary>
        public bool IsEnemy { get; init; }

        /// <summary>The caster's slots, for a skill that works through others. It then uses only what <see cref="Then"/> says.</summary>
        public string[]? Loadout { get; init; }

        /// <summary>
        /// Further monsters of the caster's team, for a skill that needs a teammate. GuestSolo's
        /// caster holds only GuestSolo, while the benched Kilnard holds the KilnRoar that the row
        /// then uses.
        /// </summary>
        public StagedMonster[] Bench { get; init; } = [];

        /// <summary>What the caster uses next, or further taps on the same slot.</summary>
        public (double Time, string Skill)[] Then { get; init; } = [];

        /// <summary>What the other monster does.</summary>
        public (double Time, string Skill)[] Answers { get; init; } = [];
    }
}
