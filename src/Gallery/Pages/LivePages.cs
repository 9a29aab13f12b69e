/*
 * Shows widgets in use on three pages of nine fields each. Each page follows the same order:
 * BuildPage makes the canvas, Show puts widgets into numbered fields, and only then are the faces
 * from the out variables filled and wired up. Motion and Notes end with a repeater that replays
 * their movements every 3 seconds, while Controls waits for the player. Fields run three to a row,
 * so field 4 stands at x 56 + 630 = 686, y 32 + 340 = 372.
 */
using MonsterFive.Engine;
using static MonsterFive.Caption;

namespace MonsterFive.Gallery;

/// <summary>Widgets at work: what moves, and what the player can move.</summary>
internal static class LivePages
{
    [Entry("Widgets", "Motion", Seconds = 0.5f)]
    public static SceneObject Motion()
    {
        var page = BuildPage("Motion");
        Show(page, Plain("A coin flies to its counter, which counts"), 0, Widgets.Counter("gold", Place.At(0, 0, 300, 72), out var gold));
        Show(page, Plain("Lost health: a trail waits, then shrinks"), 1, Widgets.Bar(Place.At(0, 0, 520, 60), out var health, hasTrail: true));
        Show(page, Plain("Energy: whole points shine"), 2, Widgets.Energy(Place.At(0, 0, 520, 46), out var energy));
        Show(page, Plain("A chest that is ready hops"), 3, Widgets.ChestSlot(Place.At(0, 0, 188, 192), out var chest));
        Show(page, Plain("A skill that becomes ready swells"), 4, Widgets.Skill(Place.At(0, 0, 156, 174), out var skill));
        Show(page, Plain("Damage pops and rises"), 5, Widgets.Hit(Place.At(0, 130, 200, 84), out var icon, out var amount, out var note));
        Show(page, Plain("Rows come in one after the other"), 6,
            Widgets.List(Place.At(0, 0, 520, 300), out var rows, 10, [.. new[] { "Tolla", "Oskel", "Ivenn" }.Select(BuildRank)]));
        Show(page, Plain("A popup comes up"), 7, new UIObject("Popup", Place.At(0, 0, 520, 230))
        {
            Components = [new PopupMotion()],
            Children =
            [
                Widgets.Panel(),
                Widgets.Title(Plain("Hello!")),
                Widgets.Button(Plain("Good"), Place.Bottom(0, 30), () => { }, ButtonStyle.Yes),
            ],
        });
        Show(page, Plain("A page follows its tab"), 8,
            Widgets.Panel(Place.At(0, 0, 520, 230), Widgets.Text(Plain("It slides in from its tab's side."), Place.Inset(30, 0, 30, 0), out _)));

        gold.Value = 1240;
        icon.Sprite = Samples.SkillIcon(1);
        amount.Text = "26";
        note.Text = "CRITICAL";
        // The parent is the whole hit, so the clip moves the amount and the note along with the
        // icon.
        icon.Object.Parent!.Add(new ClipPlayer(Motions.Damage));
        skill.Icon.Sprite = Samples.SkillIcon(3);
        skill.Cost.Text = "2";
        chest.Picture.Sprite = Assets.Get<Sprite>("Art/Chests/chest_1");
        chest.State = ChestState.Open;
        // Finds the panel of the last field: child 1 of what Show adds is the field under the
        // heading, and child 0 of that is the panel. Fields 7 and 8 must therefore stay the last
        // two shown, and both lookups must come before the repeater adds coins to the page.
        var sliding = (UIObject)page.Children[^1].Children[1].Children[0];
        sliding.Add(new GroupFader());
        sliding.Add(new ClipPlayer(Motions.FromRight, Motions.FromLeft));
        var entering = rows.Add(new EnterInTurn());
        // This is the field around the popup, not the popup itself. Switching it off and on takes
        // the popup with it and leaves the heading visible.
        var popup = page.Children[^2].Children[1];

        page.Add(new Repeater(3, () =>
        {
            var coin = Widgets.Icon("gold", Place.At(540, 240, 64, 64));
            coin.SetParent(page, keepPlace: false);
            // The coin is destroyed on arrival, or one more would stay on the page each round. The
            // counter rises only then, so the first coin takes it from 1240 to 1270.
            Motions.Fly(coin, (UIObject)gold.Object.Children[1]).Then(() =>
            {
                coin.Destroy();
                gold.Value += 30;
            });
            // Reset puts the bar back to 0.9 before the drop to 0.35, so that each round has the
            // same loss for the trail to show.
            health.Reset(0.9f);
            health.Value = 0.35f;
            // One tween drives both: halfway, at share 0.5, energy is 5 and the charge 0.5. It
            // ends after 1.5 seconds, well before the next round, so the skill is seen ready for a
            // while.
            page.Tween(1.5f, share => (energy.Value, skill.Charge) = (share * 10, share)).Then(() => skill.State = SkillState.Ready);
            skill.State = SkillState.Charging;
            icon.Object.Parent!.Get<ClipPlayer>()!.Play();
            sliding.Get<ClipPlayer>()!.Play();
            // Both are still on from the round before, so they go off first; setting them to true
            // alone would change nothing and start no motion.
            popup.Active = entering.Enabled = false;
            popup.Active = entering.Enabled = true;
        }));
        return page;
    }

    [Entry("Widgets", "Controls")]
    public static SceneObject Controls()
    {
        var page = BuildPage("Controls");
        Show(page, Plain("Text"), 0, Widgets.Input(Plain("Your name"), Place.At(0, 0, 520, 84), out _));
        Show(page, Plain("Password"), 1, Widgets.Input(Plain("Password"), Place.At(0, 0, 520, 84), out var password));
        Show(page, Plain("Several lines"), 2, Widgets.Input(Plain("Tell us more"), Place.At(0, 0, 520, 190), out _, isMultiline: true));
        Show(page, Plain("Slider"), 3, Widgets.Slider(Place.At(0, 24, 520, 32), out var slider),
            Widgets.Bar(Place.At(0, 100, 520, 44), out var bar, Theme.Press));
        Show(page, Plain("Switch"), 4, Widgets.Switch(Place.At(0, 0, 120, 60), out var on),
            Widgets.Button(Plain("Locked by the switch"), Place.At(0, 90, 420, 92), out var locked));
        Show(page, Plain("Busy while it works"), 5, Widgets.Button(Plain("Sign up"), Place.At(0, 0, 420, 92), out var busy, ButtonStyle.Yes, "mail"));
        Show(page, Plain("List"), 6,
            Widgets.List(Place.At(0, 0, 520, 230), out _, 10, [.. Enumerable.Range(1, 20).Select(i => BuildRank($"Player {i}", i - 1))]));
        Show(page, Plain("Grid"), 7,
            Widgets.Grid(Place.At(0, 0, 520, 230), out _, 96, 96, 10,
                [.. Assets.GetAll<Sprite>("Art/skillIcons_2").Select(icon => Widgets.Picture(icon, Place.Fill, out _))]));
        Show(page, Plain("Choices"), 8, [.. BuildChoices("Everyone", "Around me", "Friends")]);

        password.IsPassword = true;
        password.Text = "secret";
        // Both handlers are added before the first values are set, so that the bar and the locked
        // button can follow those too. At 0.4 the label reads 40 percent.
        slider.ValueChanged.Add(value => (bar.Value, bar.Label.Text) = (value, $"{value:P0}"));
        slider.Value = 0.4f;
        on.ValueChanged.Add(isOn => locked.Interactable = isOn);
        on.IsOn = true;
        // Stands in for real work: the button shows that it is busy for 2 seconds after a click,
        // then returns to normal.
        busy.Click.Add(() =>
        {
            busy.Face.IsBusy = true;
            busy.WaitFor(2, () => busy.Face.IsBusy = false);
        });
        return page;
    }

    [Entry("Widgets", "Notes")]
    public static SceneObject Notes()
    {
        const string hint = "A short sentence about the thing that it points at";
        var page = BuildPage("Notes");
        Show(page, Plain("Tooltip above something"), 0, Widgets.Tooltip(Plain(hint), Place.At(0, 0, 420, 130), out _));
        Show(page, Plain("Tooltip below something"), 1, Widgets.Tooltip(Plain(hint), Place.At(0, 60, 420, 130), out _, isBelow: true));
        Show(page, Plain("Toast"), 2, Widgets.Toast(Plain("It comes, stays for two seconds and goes"), Place.At(0, 60, 560, 68), out var toast));
        Show(page, Plain("Badges"), 3, Widgets.Badge(Plain("2"), Place.At(0, 0, 50, 50), out _),
            Widgets.Badge(Plain("12"), Place.At(70, 0, 64, 50), out _), Widgets.Badge(Plain("!"), Place.At(154, 0, 50, 50), out _, Theme.Yes));
        Show(page, Plain("Timer"), 4, Widgets.Timer(Place.At(0, 0, 240, 48), out var timer));
        Show(page, Plain("Waiting"), 5, Widgets.Spinner(Place.At(0, 0, 120, 120)));
        Show(page, Plain("Prices"), 6, Widgets.Price(Place.At(0, 0, 240, 64), out var price), Widgets.Price(Place.At(260, 0, 240, 64), out var high),
            Widgets.Price(Place.At(0, 90, 240, 90), out var offer, ButtonStyle.Press));
        Show(page, Plain("Buffs"), 7, Widgets.Buff(Place.At(0, 0, 96, 96), out var buff));
        Show(page, Plain("Cast"), 8, Widgets.Cast(Place.At(0, 0, 520, 84), out var cast));

        timer.Text = "2d 4h";
        price.Show("250", "gold");
        high.Show("1300", "gold", isAffordable: false);
        offer.Show("90", "gems");
        buff.Icon = Samples.SkillIcon(37);
        buff.Level.Text = "2";
        cast.Icon.Sprite = Samples.SkillIcon(26);
        cast.Name.Text = "Kiln Roar";
        cast.Cost.Text = "3";
        cast.Style.Sprite = Samples.StyleIcon("BattleTime");
        // The clip and its fader go on the toast's parent, so that the toast moves and fades as a
        // whole.
        var line = toast.Object.Parent!;
        line.Add(new GroupFader());
        line.Add(new ClipPlayer(Motions.Toast));
        page.Add(new Repeater(3, () =>
        {
            line.Get<ClipPlayer>()!.Play();
            // The tween lasts as long as the repeater's interval, so the buff runs out and the
            // cast fills up just as the next round begins.
            page.Tween(3, share => (buff.Rest, cast.Progress.Value) = (1 - share, share));
        }));
        return page;
    }

    /// <summary>
    /// Yields choices of which one at a time is taken, shown by its button being disabled. The code
    /// after a yield runs only when the next item is asked for, so the caller has to enumerate to
    /// the end, as the spread in Controls does. Otherwise the last button would be missing from the
    /// list.
    /// </summary>
    private static IEnumerable<UIObject> BuildChoices(params string[] names)
    {
        var buttons = new List<Button>();
        foreach (var (i, name) in names.Index())
        {
            // The handler looks at the list when clicked, by which time it holds all the buttons.
            // A click on the third disables that one and enables the first two.
            yield return Widgets.Choice(Plain(name), Place.At(0, i * 80, 300, 70), out var button,
                click: () => buttons.ForEach(other => other.Interactable = other != buttons[i]));
            buttons.Add(button);
            // The first choice starts as the one taken.
            button.Interactable = i > 0;
        }
    }

    /// <summary>
    /// The index counts from 0: i = 1 gives #2, a fame of 284 - 13 = 271 and the look of the
    /// player's own row. At i = 19, the last in Controls, fame is still 37.
    /// </summary>
    private static UIObject BuildRank(string name, int i)
    {
        var item = Widgets.RankRow(Place.At(0, 0, 520, 82), out var row);
        row.Position.Text = $"#{i + 1}";
        row.Name.Text = name;
        row.Fame.Text = $"{284 - i * 13}";
        row.IsOwn = i == 1;
        return item;
    }

    /// <summary>
    /// The ground is the first child, so that the fields added later lie over it.
    /// </summary>
    private static UIObject BuildPage(string title) => new(title, Place.Fill) { Components = [new Canvas()], Children = [Widgets.Ground()] };

    /// <summary>Nine fields, each with a heading.</summary>
    private static void Show(UIObject page, Caption caption, int field, params SceneObject[] items) =>
        new UIObject(caption.Text, Place.At(56 + field % 3 * 630, 32 + field / 3 * 340, 560, 320))
        {
            Children =
            [
                Widgets.Text(caption, Place.At(0, 0, 560, 44), 28, Theme.Soft),
                new UIObject("Field", Place.Inset(0, 60, 0, 0)) { Children = items },
            ],
        }.SetParent(page, keepPlace: false);
}
