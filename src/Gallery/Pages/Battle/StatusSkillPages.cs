/*
 * Turns a table of scenes into gallery entries, each a short staged battle between two monsters.
 * The table gives the caster, its skill, the length and, where the skill needs it, an answer by
 * the enemy or a second skill. All makes an entry from each row, and Build turns a row into teams
 * and timed actions.
 */
using MonsterFive.Engine;

namespace MonsterFive.Gallery;

/// <summary>Each skill whose character lies in its buff, used by a monster that learns it.</summary>
internal static class StatusSkillPages
{
    private const double Start = 0.3;
    private const int Kilnard = 2;
    private const int Gonfallo = 5;
    private const int Brinjarl = 8;
    private const int Chartuft = 10;
    private const int Tambrawl = 11;
    private const int Quillurk = 12;

    /// <summary>
    /// Each entry holds a call to Build rather than its result, so making the list stages no
    /// battle.
    /// </summary>
    [EntryTable]
    public static IEnumerable<Entry> All() =>
        from scene in GetScenes()
        select new Entry("Status skills", scene.Skill, scene.Seconds, () => Build(scene)) { StripStart = 0.8f };

    /// <summary>
    /// A row without a length lasts 3 seconds. A row with Then has to last longer than 2.8 seconds,
    /// when the second skill is used; Ferment, for example, has 5.
    /// </summary>
    private static Scene[] GetScenes() =>
    [
        new(Kilnard, "Kindle", 5),
        new(Kilnard, "LampOil", 5.5f) { Then = "CinderSpit" },
        new(Kilnard, "StokeUp"),
        new(Kilnard, "FiredClay"),
        new(Kilnard, "GlazeSplash", 7),
        new(Kilnard, "BlowTheLid", 4),
        new(Kilnard, "Earthquake", 4.2f),
        new(Gonfallo, "HighKite", 3.6f) { Answer = "InkBlot" },
        new(Gonfallo, "SecondWind", 5),
        new(Gonfallo, "KeenHem"),
        new(Gonfallo, "StaticCling", 7) { Then = "Claws" },
        new(Gonfallo, "TravelLight"),
        new(Gonfallo, "Thunderhead", 5.6f),
        new(Gonfallo, "Slipstream") { Answer = "InkBlot" },
        new(Gonfallo, "LemonDrop"),
        new(Brinjarl, "LidOn") { Answer = "InkBlot" },
        new(Brinjarl, "Nibble"),
        new(Brinjarl, "SyrupShot", 3.6f),
        new(Brinjarl, "PolishedGlass", 3.6f) { Answer = "InkBlot" },
        new(Brinjarl, "Dumpling", 7),
        new(Brinjarl, "Ferment", 5) { Then = "Ferment" },
        new(Brinjarl, "WaxSeal"),
        new(Brinjarl, "MintDrop", 5),
        new(Chartuft, "Stargaze"),
        new(Chartuft, "DrowsyDust", 5),
        new(Chartuft, "SilkThread", 3.6f),
        new(Chartuft, "Moonbeam", 3.6f),
        new(Chartuft, "NightLight"),
        new(Chartuft, "CradleHum"),
        new(Chartuft, "StarShower", 4.5f),
        new(Tambrawl, "Heckle"),
        new(Tambrawl, "SlowMarch"),
        new(Tambrawl, "WildBeat"),
        new(Tambrawl, "SteadyTempo"),
        new(Tambrawl, "BassDrop", 3.8f),
        new(Tambrawl, "Reverb", 6.5f),
        new(Tambrawl, "Encore"),
        new(Quillurk, "Scribble"),
        new(Quillurk, "Blotter"),
        new(Quillurk, "Liquorice"),
        new(Quillurk, "PuppyEyes"),
        new(Quillurk, "RedInk"),
        new(Quillurk, "FinePrint"),
    ];

    private static SceneObject Build(Scene scene)
    {
        // Then and Answer go into the teams as well as into the schedule below, so that each
        // monster has the skill it is told to use. Where a row names none, Claws takes the slot
        // but is not scheduled.
        var staged = new StagedBattle
        {
            OwnTeam = [new(scene.Race, scene.Skill, scene.Then ?? "Claws")],
            EnemyTeam = [new(1, scene.Answer ?? "Claws")],
        };
        staged.At(Start, battle => battle.Own.Use(scene.Skill));
        // The answer shares the caster's start time, so that the two skills meet: HighKite and
        // InkBlot are both used at 0.3.
        if (scene.Answer is { } answer)
            staged.At(Start, battle => battle.Enemy.Use(answer));
        if (scene.Then is { } next)
            staged.At(2.8, battle => battle.Own.Use(next));
        return staged.Build();
    }

    private sealed record Scene(int Race, string Skill, float Seconds = 3)
    {
        /// <summary>What the enemy uses at the same time.</summary>
        public string? Answer { get; init; }

        /// <summary>What the caster uses next.</summary>
        public string? Then { get; init; }
    }
}
