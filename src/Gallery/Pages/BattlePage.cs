/*
 * Composes a battle screen with sample values: an arena stage, and a canvas page that becomes its
 * child. BuildPage first creates the widgets, whose faces come back through out variables, then
 * fills those faces, and last adds a repeater that replays one hit. The small helpers build the
 * widgets that occur several times. Printed numbers and bars are set separately, so whoever
 * changes one must change the other.
 */
using MonsterFive.Engine;
using static MonsterFive.Caption;

namespace MonsterFive.Gallery;

/// <summary>A battle as its players see it: an arena below a page of widgets.</summary>
internal static class BattlePage
{
    [Entry("Screens", "Battle", Seconds = 0.3f)]
    public static SceneObject Build()
    {
        var stage = Stage.Build(ArenaTheme.All[0], own: 1, other: 7);
        BuildPage().SetParent(stage);
        return stage;
    }

    private static UIObject BuildPage()
    {
        // What is inside a shape is placed relative to it: the right panel starts at x 1068, so
        // its signs at 10 begin at 1078, in line with the cast on the page below.
        var page = new UIObject("Page", Place.Fill)
        {
            Components = [new Canvas()],
            Children =
            [
                Widgets.Shape(Boxes.Glass, Place.At(24, 16, 828, 132),
                [
                    Widgets.Heading(Plain("Marla"), Place.At(20, 6, 230, 48), 36, Color.White, outlined: true),
                    Fame(256, "160"),
                    .. Signs(536, "alive", "alive", "alive", "alive", "defeated"),
                    Health("Ovenkin", "102 / 141", Theme.Health, out var own),
                ]),
                Buff(34, 37, 0.6f), Buff(110, 33, 0.35f),

                Widgets.Shape(Boxes.Dark with { Radius = 32 }, Place.At(870, 16, 180, 100),
                    Widgets.Heading(Plain("1:35"), Place.Fill, 62, Color.White, Alignment.Middle, outlined: true)),

                Widgets.Shape(Boxes.Glass, Place.At(1068, 16, 828, 132),
                [
                    Widgets.Heading(Plain("Oskel"), Place.At(578, 6, 230, 48), 36, Color.White, Alignment.MiddleRight, outlined: true),
                    Fame(432, "172"),
                    .. Signs(10, "alive_enemy", "alive_enemy", "defeated", "defeated", "defeated"),
                    Health("Jarrimp", "50 / 163", Theme.Foe, out var other),
                ]),
                CastFace.Build(Place.At(1078, 160, 440, 84), out var cast),
                Buff(1822, 34, 0.8f),
                HitFace.Build(Place.At(1140, 352, 200, 84), out var number),

                Widgets.Shape(Boxes.Glass with { Radius = 34 }, Place.At(896, 762, 1000, 294),
                    Widgets.Choice(Plain("Skills"), Place.At(16, 88, 146, 86), out var skills, 32),
                    Widgets.Choice(Plain("Team"), Place.At(16, 190, 146, 86), out _, 32),
                    Widgets.Icon("energy", Place.At(26, 8, 64, 64)),
                    Widgets.Heading(Plain("2"), Place.At(94, 12, 62, 56), 52, Color.White, Alignment.Middle, outlined: true),
                    EnergyFace.Build(Place.At(184, 16, 800, 46), out var energy),
                    Skill(190, 1, 2), Skill(397, 3, 2), Skill(604, 2, 3, 0.7f), Skill(811, 26, 3, 0.45f, isTurbo: true)),
            ],
        };
        // The bar takes a share, not points: the printed 102 / 141 is about 0.72.
        own.Value = 0.72f;
        // Energy is given in points. 2.1 fits the printed 2, and against the third skill's cost of
        // 3 it makes the 0.7 which that skill is charged.
        energy.Value = 2.1f;
        cast.Icon.Sprite = Samples.SkillIcon(7);
        cast.Name.Text = "Brine Shot";
        cast.Cost.Text = "2";
        cast.Progress.Value = 0.62f;
        number.Icon.Sprite = Samples.SkillIcon(1);
        number.Amount.Text = "26";
        number.Note.Text = "CRITICAL";
        // Skills is the choice already made, so it cannot be pressed; Team can.
        skills.Interactable = false;
        // The player sits on the object of the whole hit, so that icon, amount and note move as
        // one.
        var hit = number.Object.Add(new ClipPlayer(Motions.Damage));
        // Each round hits the enemy's bar and replays the number with it. The 0.31 passed last
        // agrees with the printed 50 / 163.
        page.Add(new Repeater(3, () =>
        {
            Samples.Damage(other, 0.53f, 0.31f);
            hit.Play();
        }));
        return page;
    }

    private static UIObject Fame(float x, string fame) => new("Fame", Place.At(x, 6, 140, 48))
    {
        Children = [Widgets.Icon("fame", Place.At(0, 4, 40, 40)), Widgets.Heading(Plain(fame), Place.At(46, 0, 90, 48), 30, Theme.Fame)],
    };

    /// <summary>
    /// Five signs, 57 apart and 54 wide, end at 536 + 4 * 57 + 54 = 818, just inside the panel's
    /// width of 828.
    /// </summary>
    private static IEnumerable<UIObject> Signs(float x, params string[] icons) =>
        icons.Select((icon, i) => Widgets.Icon(icon, Place.At(x + i * 57, 2, 54, 54)));

    /// <summary>
    /// The bar is the first child, so that the texts lie over it.
    /// </summary>
    private static UIObject Health(string name, string points, Color color, out BarFace bar) => new("Health", Place.At(10, 62, 808, 60))
    {
        Children =
        [
            BarFace.Build(Place.Fill, out bar, color, hasTrail: true),
            Widgets.Heading(Plain(name), Place.At(28, 0, 220, 60), 34, Color.White, outlined: true),
            Widgets.Heading(Plain("Lv 3"), Place.At(256, 0, 90, 60), 28, Color.White, outlined: true),
            Widgets.Heading(Plain(points), Place.At(606, 0, 176, 60), 34, Color.White, Alignment.MiddleRight, outlined: true),
        ],
    };

    /// <summary>
    /// The fixed y of 160 puts buffs just below the glass panels, which end at 16 + 132 = 148.
    /// </summary>
    private static UIObject Buff(float x, int icon, float rest)
    {
        var item = BuffFace.Build(Place.At(x, 160, 64, 64), out var buff);
        buff.Icon = Samples.SkillIcon(icon);
        buff.TimeLeft = rest;
        return item;
    }

    /// <summary>
    /// Leaving out the charge makes the skill ready. Any number makes it charging, even 0, so a
    /// ready skill must not be given a charge of 1.
    /// </summary>
    private static UIObject Skill(float x, int icon, int cost, float? charge = null, bool isTurbo = false)
    {
        var item = SkillFace.Build(Place.At(x, 88, 168, 188), out var face);
        face.Icon.Sprite = Samples.SkillIcon(icon);
        face.Cost.Text = $"{cost}";
        face.IsTurbo = isTurbo;
        face.State = charge == null ? SkillState.Ready : SkillState.Charging;
        face.Charge = charge ?? 0;
        if (isTurbo)
            face.Style.Sprite = Samples.StyleIcon("BattleTime");
        return item;
    }
}
