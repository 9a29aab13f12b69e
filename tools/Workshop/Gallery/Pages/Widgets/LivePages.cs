/*
 * Shows widgets that move or respond, on three pages of nine fields. Each page is built first,
 * collecting the faces through out parameters, and then the faces are filled and connected. Motion
 * and Notes replay their effects from a Repeater on the page, so each round must put its widgets
 * back to their starting state. Controls connects the widgets through their events instead, and
 * waits for the player.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;
using static MonsterFive.Caption;

namespace MonsterFive.Workshop;

/// <summary>Widgets at work: what moves, and what the player can move.</summary>
internal static class LivePages
{
    [Entry("Widgets", "Motion", Seconds = 1.6f)]
    public static SceneObject Motion()
    {
        var page = Samples.Page();
        FieldPage.Show(page, Plain("Coins fly to their counter, which counts"), 0,
            CounterFace.Build("gold", Place.At(0, 0, 300, 72), out var gold));
        FieldPage.Show(page, Plain("Lost health: a trail waits, then shrinks"), 1,
            BarFace.Build(Place.At(0, 0, 520, 60), out var health, hasTrail: true));
        FieldPage.Show(page, Plain("Energy: whole points shine"), 2, EnergyFace.Build(Place.At(0, 0, 520, 46), out var energy));
        FieldPage.Show(page, Plain("A chest that is ready hops"), 3, ChestSlotFace.Build(Place.At(0, 0, 188, 192), out var chest));
        FieldPage.Show(page, Plain("A skill that becomes ready swells"), 4, SkillFace.Build(Place.At(0, 0, 156, 174), out var skill));
        FieldPage.Show(page, Plain("Damage pops and rises"), 5, HitFace.Build(Place.At(0, 180, 200, 84), out var hit));
        // Select passes the element and its index to BuildRank, so the three names get the ranks
        // 0, 1 and 2.
        FieldPage.Show(page, Plain("Rows come in one after the other"), 6,
            Widgets.List(Place.At(0, 0, 520, 300), out var rows, 10, [.. new[] { "Tolla", "Oskel", "Ivenn" }.Select(BuildRank)]));
        FieldPage.Show(page, Plain("Candy counts up to a full bar"), 7, CandyBarFace.Build(Place.At(50, 20, 470, 52), out var candy, 32));
        var slidingText = Widgets.Text(Plain("It slides in from its tab's side."), Place.Inset(30, 0, 30, 0), out _);
        var sliding = Widgets.Panel(Place.At(0, 0, 520, 230), slidingText);
        FieldPage.Show(page, Plain("A page follows its tab"), 8, sliding);

        hit.Icon.Sprite = Samples.SkillIcon(1);
        hit.Amount.Text = "26";
        hit.Note.Text = "CRITICAL";
        // Added here so that the Repeater below can fetch it again with Get and play it once per
        // round.
        hit.Object.Add(new ClipPlayer(Motions.Damage));
        skill.Icon.Sprite = Samples.SkillIcon(3);
        skill.Cost.Text = "2";
        chest.Picture.Sprite = Assets.Get<Sprite>("Art/Chests/chest_1");
        chest.State = ChestState.Open;
        sliding.Add(new GroupFader());
        sliding.Add(new ClipPlayer(Motions.FromRight, Motions.FromLeft));
        var entering = rows.Add(new EnterInTurn());
        var coins = UIParticlesToTarget.Build("gold");
        coins.SetParent(page, keepPlace: false);

        // One round of all the motions. The tweens started here take 1.5, half of the Repeater's
        // interval, so they have ended before the next round sets the same values again.
        page.Add(new Repeater(3, () =>
        {
            coins.Active = true;
            GainFlight.PlayCurrency(1240, 35, coins.Get<ParticleSystem>()!, gold, new(960, 420, 0), gold.Icon.Position, "GoldAdded");
            // Back to 12 of 35 in each round, so that adding 23 lands exactly on a full bar.
            // Without the reset the second round would start from a bar that is already full.
            candy.Initialize(12, 35, enableTickSound: true, enableCompletionSound: true);
            candy.AddValue(23, 0.95f, 0.2f);
            Samples.Damage(health, 0.9f, 0.35f);
            page.Tween(1.5f, share => skill.Charge = share).Then(() =>
            {
                skill.State = SkillState.Ready;
                skill.Swell();
            });
            // Turns the share into points from 0 to 10: a share of 0.35 is 3.5 points, so the
            // value passes every whole point on its way.
            page.Tween(1.5f, share => energy.Value = share * 10);
            // Undoes the Ready of the round before. The Then above runs only when its tween has
            // ended, so it comes after this line although it is written earlier.
            skill.State = SkillState.Charging;
            hit.Object.Get<ClipPlayer>()!.Play();
            sliding.Get<ClipPlayer>()!.Play();
            // Off and on again makes the rows enter anew, since the component is still enabled
            // from the round before.
            entering.Enabled = false;
            entering.Enabled = true;
        }));
        return page;
    }

    [Entry("Widgets", "Controls")]
    public static SceneObject Controls()
    {
        var page = Samples.Page();
        FieldPage.Show(page, Plain("Text"), 0, Widgets.Input(Plain("Your name"), Place.At(0, 0, 520, 84), out _));
        FieldPage.Show(page, Plain("Password"), 1, Widgets.Input(Plain("Password"), Place.At(0, 0, 520, 84), out var password));
        FieldPage.Show(page, Plain("Several lines"), 2,
            Widgets.Input(Plain("Tell us more"), Place.At(0, 0, 520, 190), out _, isMultiline: true));
        FieldPage.Show(page, Plain("Slider"), 3, Widgets.Slider(Place.At(0, 24, 520, 32), out var slider),
            BarFace.Build(Place.At(0, 100, 520, 44), out var bar, Theme.Press));
        FieldPage.Show(page, Plain("Switch"), 4, Widgets.Switch(Place.At(0, 0, 120, 60), out var on),
            Widgets.Button(Plain("Locked by the switch"), Place.At(0, 90, 420, 92), out var locked));
        FieldPage.Show(page, Plain("Busy while it works"), 5,
            Widgets.Button(Plain("Sign up"), Place.At(0, 0, 420, 92), out var busy, ButtonStyle.Yes, "mail"));
        // The numbers start at 1 for the names and at 0 for the ranks, so "Player 1" is "#1".
        // Twenty rows are more than the 230 of height can show, which gives the list something to
        // scroll.
        FieldPage.Show(page, Plain("List"), 6,
            Widgets.List(Place.At(0, 0, 520, 230), out _, 10, [.. Enumerable.Range(1, 20).Select(i => BuildRank($"Player {i}", i - 1))]));
        FieldPage.Show(page, Plain("Grid"), 7,
            Widgets.Grid(Place.At(0, 0, 520, 230), out _, 96, 96, 10,
                [.. Assets.GetAll<Sprite>("Art/skillIcons_2").Select(icon => Widgets.Picture(icon, Place.Fill, out _))]));
        FieldPage.Show(page, Plain("Choices"), 8, [.. BuildChoices("Everyone", "Around me", "Friends")]);

        password.IsPassword = true;
        password.Text = "secret";
        // The handlers for slider and switch are added before the first values are set, so that a
        // change raised by those assignments reaches them as well. A slider at 0.4 then gives a
        // bar at 0.4 with a label of 40 percent, and the switch unlocks its button.
        slider.ValueChanged.Add(value => bar.Value = value);
        slider.ValueChanged.Add(value => bar.Label.Text = $"{value:P0}");
        slider.Value = 0.4f;
        on.ValueChanged.Add(isOn => locked.Interactable = isOn);
        on.IsOn = true;
        // No work is done here: the wait of 2 alone ends the busy state.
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
        var page = Samples.Page();
        FieldPage.Show(page, Plain("Tooltip above something"), 0, BuildTooltip(Place.At(260, 170), UITooltipSystem.PositionMode.Top));
        FieldPage.Show(page, Plain("Tooltip below something"), 1, BuildTooltip(Place.At(260, 20), UITooltipSystem.PositionMode.Bottom));
        FieldPage.Show(page, Plain("Tooltip left of something"), 2, BuildTooltip(Place.At(520, 90), UITooltipSystem.PositionMode.Left));
        FieldPage.Show(page, Plain("Badges"), 3,
            Widgets.Badge(Plain("2"), Place.At(0, 0, 50, 50), out _),
            Widgets.Badge(Plain("12"), Place.At(70, 0, 64, 50), out _),
            Widgets.Badge(Plain("!"), Place.At(154, 0, 50, 50), out _, Theme.Yes));
        FieldPage.Show(page, Plain("Timer"), 4, Widgets.Timer(Place.At(0, 0, 240, 48), out var timer));
        FieldPage.Show(page, Plain("Waiting"), 5, Widgets.Spinner(Place.At(0, 0, 120, 120)));
        FieldPage.Show(page, Plain("Prices"), 6,
            PriceFace.Build(Place.At(0, 0, 240, 64), out var price),
            PriceFace.Build(Place.At(260, 0, 240, 64), out var high),
            PriceFace.Build(Place.At(0, 90, 240, 90), out var offer, ButtonStyle.Press));
        FieldPage.Show(page, Plain("Buffs"), 7, BuffFace.Build(Place.At(0, 0, 96, 96), out var buff));
        FieldPage.Show(page, Plain("Cast"), 8, CastFace.Build(Place.At(0, 0, 520, 84), out var cast));

        timer.Text = "2d 4h";
        price.Show("250", "gold");
        high.Show("1 300", "gold", isAffordable: false);
        offer.Show("90", "gems");
        buff.Icon = Samples.SkillIcon(37);
        buff.Level.Text = "2";
        cast.Icon.Sprite = Samples.SkillIcon(26);
        cast.Name.Text = "Kiln Roar";
        cast.Cost.Text = "3";
        cast.IsTurbo = true;
        cast.Style.Sprite = Samples.StyleIcon("BattleTime");
        // Both tweens last 3, as long as the Repeater's interval, so buff and cast are in motion
        // the whole time. The buff runs down from 1 to 0 while the cast fills from 0 to 1. The
        // second toast comes 0.5 later, while the first is still up.
        page.Add(new Repeater(3, () =>
        {
            UISystem.ShowToast("A toast comes, stays for two seconds and goes");
            page.WaitFor(0.5f, () => UISystem.ShowToast("The next one pushes it up"));
            page.Tween(3, share => buff.TimeLeft = 1 - share);
            page.Tween(3, share => cast.Progress.Value = share);
        }));
        return page;
    }

    /// <summary>
    /// The point is where the tooltip points, and the tooltip takes its room on the given side of
    /// it. Callers therefore choose a point near the opposite edge of the field: 170 down for Top,
    /// 20 down for Bottom and 520 across for Left.
    /// </summary>
    private static UIObject BuildTooltip(Place point, UITooltipSystem.PositionMode side)
    {
        var item = TooltipFace.Build(point, out var tooltip, side);
        tooltip.Text = "A short sentence about the thing that it points at";
        return item;
    }

    /// <summary>
    /// Acts as a set of radio buttons, where the chosen one is the one that cannot be clicked. The
    /// first starts as chosen, since i &gt; 0 is false for it.
    /// </summary>
    private static IEnumerable<UIObject> BuildChoices(params string[] names)
    {
        var buttons = new List<Button>();
        foreach (var (i, name) in names.Index())
        {
            // The handler looks itself up as buttons[i], because button is not assigned until this
            // call returns. It runs on a later click, when the list is complete; the caller has to
            // enumerate to the end, as the last button is added after its yield.
            yield return Widgets.Choice(Plain(name), Place.At(0, i * 80, 300, 70), out var button,
                click: () => buttons.ForEach(other => other.Interactable = other != buttons[i]));
            buttons.Add(button);
            button.Interactable = i > 0;
        }
    }

    /// <summary>
    /// The rank i counts from 0. Rank 1 gives "#2" with a fame of 271 and is marked as the player's
    /// own row. Fame falls by 13 per rank and stays above zero up to rank 21; the longest list here
    /// ends at 19, with 37.
    /// </summary>
    private static UIObject BuildRank(string name, int i)
    {
        var item = RankRowFace.Build(Place.At(0, 0, 520, 82), out var row);
        row.Position.Text = $"#{i + 1}";
        row.Name.Text = name;
        row.Fame.Text = $"{284 - i * 13}";
        row.IsOwn = i == 1;
        return item;
    }
}
