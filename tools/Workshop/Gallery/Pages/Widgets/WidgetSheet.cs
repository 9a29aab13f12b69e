/*
 * Lays the game's widgets out on one gallery page, in states that are set by hand so that they can
 * be compared at a glance. Build joins the groups that the helper methods return, and places them
 * by fixed page coordinates, so a widget that grows or moves can run into a neighbour from another
 * method. The helpers build a face, take its controls through the out parameter and fill them with
 * sample values. No game data stands behind these, so texts, fractions and flags that belong
 * together have to be kept in step here.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;
using static MonsterFive.Caption;

namespace MonsterFive.Workshop;

/// <summary>All widgets on one page.</summary>
internal static class WidgetSheet
{
    /// <summary>
    /// IsLight is judged by hand and tells BuildSwatch to write in dark ink instead of white. The
    /// position in this array decides the position on the page, six to a row.
    /// </summary>
    private static readonly (Color Color, bool IsLight)[] Swatches =
    [
        (Theme.Night, false), (Theme.NightRaised, false), (Theme.NightHigher, false),
        (Theme.Ink, false), (Theme.Paper, true), (Theme.PaperShade, true),
        (Theme.Press, true), (Theme.Yes, true), (Theme.Danger, false), (Theme.Calm, false), (Theme.Gold, true), (Theme.Energy, false),
    ];

    /// <summary>
    /// Shots.Take draws only the frame at Seconds: at 30 frames a second that is frame 63, after 62
    /// undrawn ones. It falls 0.3 s after the 1.8 s period of the health bar's Repeater, so
    /// changing either number changes which moment of the damage is pictured.
    /// </summary>
    [Entry("Widgets", "Sheet", Seconds = 2.1f)]
    public static SceneObject Build() => Samples.Page(
    [
        .. Swatches.Select(BuildSwatch),
        .. Assets.GetAll<Sprite>("Art/attributeIcons").Select(
            (icon, i) => Widgets.Picture("Art/attributeIcons/" + icon.Name, Place.At(24 + i * 48.4f, 178, 48, 48))),

        Widgets.Heading(Plain("Title 64"), Place.At(836, 14, 330, 76), 64, Color.White, outlined: true),
        Widgets.Heading(Plain("Heading 40"), Place.At(836, 92, 330, 46), 40, Color.White),
        Widgets.Heading(Plain("Value 34"), Place.At(836, 140, 160, 42), 34, Color.White, outlined: true),
        Widgets.Text(Plain("Text 28"), Place.At(836, 182, 140, 44), 28, Color.White),
        Widgets.Text(Plain("Smallest 24"), Place.At(986, 184, 180, 42), 24, Theme.Soft),

        .. BuildButtons(ButtonStyle.Press, 18), .. BuildButtons(ButtonStyle.Yes, 104),
        .. BuildButtons(ButtonStyle.Danger, 190), .. BuildButtons(ButtonStyle.Calm, 276),
        .. BuildPanel(), .. BuildBars(), .. BuildRows(), .. BuildMonsters(), .. BuildSkills(), .. BuildNotes(),
    ]);

    /// <summary>
    /// Column is i % 6 and row is i / 6: swatch 7 lands in column 1, row 1, at x 154, y 98. Two
    /// rows end at y 168, just above the icons at 178; a thirteenth colour would start a third row
    /// on top of them. The label is the six characters after the first one of ToHex, which must
    /// therefore give at least seven.
    /// </summary>
    private static UIObject BuildSwatch((Color Color, bool IsLight) swatch, int i) => Widgets.Shape(
        new() { Radius = 16, Border = 4, BorderColor = Theme.NightInk, Fill = swatch.Color },
        Place.At(24 + i % 6 * 130, 20 + i / 6 * 78, 124, 70),
        Widgets.Heading(Plain(swatch.Color.ToHex()[1..7]), Place.Inset(-4, -4, -4, -4), 25, swatch.IsLight ? Theme.Ink : Color.White,
            Alignment.Middle));

    private static IEnumerable<UIObject> BuildButtons(ButtonStyle style, float y)
    {
        (string Name, ControlState State)[] states =
        [
            ("Normal", ControlState.Normal),
            ("Hover", ControlState.Hovered),
            ("Pressed", ControlState.Pressed),
            ("Off", ControlState.Off),
        ];
        // The index sets the column: 143 apart and 138 wide leaves a gap of 5. With the busy
        // button in column 4 the row runs from x 1186 to 1896.
        foreach (var (i, (name, state)) in states.Index())
        {
            var item = Widgets.Button(Plain(name), Place.At(1186 + i * 143, y, 138, 74), out var button, style, size: 26);
            // No pointer is on the button, so its state comes from a Pose that is added to the
            // button's own object.
            item.Add(new Pose(button, state));
            yield return item;
        }
        // Busy is not among the control states above but a flag on the ButtonFace, so this button
        // is made apart from the loop. The lookup relies on Widgets.Button having put a ButtonFace
        // on the object.
        var busy = Widgets.Button(Plain("Busy"), Place.At(1186 + 4 * 143, y, 138, 74), out _, style, size: 36);
        busy.Get<ButtonFace>()!.IsBusy = true;
        yield return busy;
    }

    private static IEnumerable<UIObject> BuildPanel()
    {
        // The list returned below names a background before what lies on it: the panel before the
        // tabs, the field before its caret and check mark, the well and the card before their
        // texts. Keep that order when adding widgets.
        var panel = Widgets.Panel(Place.At(24, 318, 510, 334));
        var chosen = Widgets.Tab(Plain("Chosen"), Place.At(48, 248, 180, 75), out var tab);
        // The chosen tab is the one that cannot be pressed; "Other" keeps its default and shows
        // the contrast.
        tab.Interactable = false;
        var name = Widgets.Input(Plain("Name"), Place.At(50, 344, 458, 76), out var field);
        field.Text = "Marla";
        // The caret is a sibling of the field, not its child, so its place is in page coordinates:
        // x 153 and y 367 to 401 lie inside the field, which spans 50 to 508 and 344 to 420.
        // TakesHits is off so that it does not catch the pointer in front of the field.
        var caret = new UIObject("Caret", Place.At(153, 367, 4, 34))
        {
            Components = [new Image { Color = Theme.Press, TakesHits = false }, new CaretPose(field)],
        };
        var volume = Widgets.Slider(Place.At(118, 450, 390, 32), out var slider);
        slider.Value = 0.62f;
        var on = Widgets.Switch(Place.At(284, 514, 104, 52), out var @switch);
        @switch.IsOn = true;
        return
        [
            panel, chosen, Widgets.Tab(Plain("Other"), Place.At(238, 248, 180, 75), out _),
            Widgets.Badge(Plain("2"), Place.At(390, 234, 50, 50), out _),
            name, caret, Widgets.Icon("check", Place.At(440, 356, 52, 52)),
            Widgets.Icon("settings", Place.At(50, 440, 52, 52)), volume,
            Widgets.Text(Plain("Switch"), Place.At(50, 512, 240, 56)), on, Widgets.Switch(Place.At(404, 514, 104, 52), out _),
            Widgets.Shape(Boxes.Well, Place.At(50, 580, 224, 52)), Widgets.Text(Plain("Well"), Place.At(50, 583, 224, 50), 24, Theme.Dim,
                Alignment.Middle),
            Widgets.Shape(Boxes.Card, Place.At(284, 580, 224, 54)), Widgets.Text(Plain("Card"), Place.At(284, 583, 224, 46), 24, Theme.Dim,
                Alignment.Middle),
        ];
    }

    private static IEnumerable<UIObject> BuildBars()
    {
        var health = BarFace.Build(Place.At(562, 248, 594, 56), out var healthBar, hasTrail: true);
        // Repeats the blow every 1.8 s, so that the trail can be seen moving more than once. The
        // end value 0.48 goes with the heading "68 / 141" below, as 68 / 141 is about 0.482; the
        // heading is fixed text and does not follow the bar.
        health.Add(new Repeater(1.8f, () => Samples.Damage(healthBar, 0.7f, 0.48f)));
        var candy = BarFace.Build(Place.At(604, 320, 552, 44), out var candyBar, Theme.Candy, 30);
        // The bar takes a fraction and its label a separate text, so both are written by hand: 22
        // / 35 is about 0.63.
        candyBar.Value = 0.63f;
        candyBar.Label.Text = "22/35";
        var energy = EnergyFace.Build(Place.At(562, 380, 594, 46), out var energyBar);
        // Unlike the bars around it, this one takes an amount of energy and not a fraction of one.
        energyBar.Value = 6.4f;
        var casting = CastFace.Build(Place.At(562, 442, 400, 84), out var cast);
        cast.Icon.Sprite = Samples.SkillIcon(7);
        cast.Name.Text = "Brine Shot";
        cast.Cost.Text = "2";
        cast.Progress.Value = 0.62f;
        var good = BuffFace.Build(Place.At(984, 450, 68, 68), out var focus);
        focus.Icon = Samples.SkillIcon(37);
        focus.TimeLeft = 0.6f;
        focus.Level.Text = "2";
        var bad = BuffFace.Build(Place.At(1072, 450, 68, 68), out var scorch);
        scorch.Icon = Samples.SkillIcon(33);
        scorch.TimeLeft = 0.35f;
        // The gold counter gets an action that does nothing, and the fame counter gets none, so
        // both ways of building one are on the page.
        var gold = CounterFace.Build("gold", Place.At(562, 550, 270, 64), out var goldCounter, () => { });
        goldCounter.Value = 1240;
        var fame = CounterFace.Build("fame", Place.At(850, 550, 180, 64), out var fameCounter);
        fameCounter.Value = 160;
        return
        [
            health, Widgets.Heading(Plain("Health"), Place.At(584, 248, 300, 56), 32, Color.White, outlined: true),
            Widgets.Heading(Plain("68 / 141"), Place.At(960, 248, 176, 56), 32, Color.White, Alignment.MiddleRight, outlined: true),
            Widgets.Icon("candy", Place.At(556, 312, 60, 60)), candy, energy, casting, good, bad, gold, fame,
            Widgets.Badge(Plain("!"), Place.At(1050, 556, 50, 50), out _), Widgets.Spinner(Place.At(1104, 552, 58, 58)),
        ];
    }

    private static IEnumerable<UIObject> BuildRows()
    {
        var request = FriendFace.BuildRequest(Place.At(1186, 376, 710, 108), out var dorrim);
        dorrim.Name.Text = "Dorrim";
        var friend = FriendFace.Build(Place.At(1186, 496, 710, 108), out var ivenn);
        ivenn.Name.Text = "Ivenn";
        // State can be null on a FriendFace, hence the assertion; the request row above sets only
        // a name.
        ivenn.State!.Text = "Online";
        ivenn.State.Color = Theme.GoodNews;
        var arena = ArenaRowFace.Build(Place.At(1186, 616, 710, 58), out var garden);
        garden.Name.Text = "Tea Garden";
        garden.FameRange.Text = "0 - 199";
        var rank = RankRowFace.Build(Place.At(1186, 684, 710, 76), out var marla);
        marla.Position.Text = "#4";
        marla.Name.Text = "Marla";
        marla.Fame.Text = "160";
        marla.IsOwn = true;
        return [request, friend, arena, rank];
    }

    private static IEnumerable<UIObject> BuildMonsters()
    {
        var ready = MonsterCellFace.Build(Place.At(24, 684, 304, 170), out var first);
        Samples.Show(first.Head, 1);
        first.Level.Text = "Level 3";
        // CanGrow is not worked out from the candy here: 35 of 35 is full, so the flag is set to
        // match, while the second cell with 11 of 20 leaves it off.
        first.Candy.Initialize(35, 35);
        first.CanGrow = true;
        var used = MonsterCellFace.Build(Place.At(344, 684, 304, 170), out var second);
        Samples.Show(second.Head, 11);
        second.Level.Text = "Level 2";
        second.Candy.Initialize(11, 20);
        second.IsInTeam = true;
        var locked = MonsterCellFace.Build(Place.At(664, 684, 304, 170), out var third);
        Samples.Show(third.Head, 7);
        // A locked cell gets neither level nor candy, which shows the face without them.
        third.IsLocked = true;
        return [ready, used, locked];
    }

    private static IEnumerable<UIObject> BuildSkills()
    {
        yield return Skill(30, 1, 2, SkillState.Ready);
        yield return Skill(214, 4, 4, SkillState.Charging, 0.55f);
        yield return Skill(398, 3, 2, SkillState.Blocked);
        yield return Skill(592, 26, 3, SkillState.Charging, 0.45f, isTurbo: true);
        yield return Skill(794, 26, 3, SkillState.Ready, isTurbo: true);

        static UIObject Skill(float x, int icon, int cost, SkillState state, float charge = 0, bool isTurbo = false)
        {
            var item = SkillFace.Build(Place.At(x, 876, 156, 174), out var face);
            face.Icon.Sprite = Samples.SkillIcon(icon);
            // Of the five samples only the last glows: the fourth is turbo too, but still
            // charging.
            face.Glows = isTurbo && state == SkillState.Ready;
            face.Cost.Text = $"{cost}";
            face.State = state;
            // Charge is given only for the samples in the Charging state. The ready and blocked
            // ones pass 0, so a charge of 0 does not mean that a skill is not ready.
            face.Charge = charge;
            face.IsTurbo = isTurbo;
            if (isTurbo)
                face.Style.Sprite = Samples.StyleIcon("BattleTime");
            return item;
        }
    }

    private static UIObject BuildTooltip()
    {
        // The place is a point without a size; LargestWidth limits how wide the text may make the
        // tooltip.
        var item = TooltipFace.Build(Place.At(1080, 1002), out var tooltip, UITooltipSystem.PositionMode.Top);
        tooltip.LargestWidth = 180;
        tooltip.Text = "Tooltip: one sentence about what it points at";
        return item;
    }

    /// <summary>
    /// The popup is imitated with loose widgets on a panel. Its close button, at x 1830 to 1902 and
    /// y 846 to 918, sticks out over the panel's top right corner at 1896, 862 on purpose. Three
    /// captions here are bare strings and not wrapped in Plain like the sample texts.
    /// </summary>
    private static IEnumerable<UIObject> BuildNotes() =>
    [
        BuildTooltip(),
        ToastFace.Build(Plain("Toast: goes by itself after 2 s"), Place.At(1186, 776, 710, 68), out _),
        Widgets.Panel(Place.At(1186, 862, 710, 194)),
        Widgets.Heading("ExitAppTitle", Place.At(1216, 874, 560, 54)),
        Widgets.Text(Plain("Popup: title, text and answers"), Place.At(1216, 930, 270, 100), 26, Theme.Dim, wraps: true),
        Widgets.IconButton("close", Place.At(1830, 846, 72, 72), out _, ButtonStyle.Danger, 32),
        Widgets.Button("No", Place.At(1500, 944, 170, 86), out _, ButtonStyle.Calm),
        Widgets.Button("UIExitAppPopup_leave", Place.At(1690, 944, 180, 86), out _, ButtonStyle.Danger),
    ];
}
