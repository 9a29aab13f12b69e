/*
 * Builds the home page, from the player card down to the chest row and the battle button.
 * BuildHomePage calls the other builders, and out arguments put the parts that are needed later
 * into fields of the class. The popups must be built first, since click handlers such as
 * PlayerNameScreen.Open are bound to their instances here, and the news badge subscribes to
 * _newsPopup.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIClientOffline
{
    /// <summary>
    /// Shared by the timer and the tutorial panel, so that one takes exactly the place of the
    /// other.
    /// </summary>
    private static readonly Place SeasonPlace = Place.At(600, 30, 420, 56);

    /// <summary>Replaces the season's timer during the tutorial.</summary>
    public UITutorialProgressPanel TutorialProgressPanel;

    public UIPlayerNameScreen PlayerNameScreen;
    public UIPlayerSkinPopup PlayerSkinPopup;

    /// <param name="badge">Lies on the button's corner.</param>
    private static UIObject BuildSideButton(string icon, Caption caption, Action click, params SceneObject[] badge) =>
        new(icon, Place.At(0, 0, 136, 120))
    {
        Children =
        [
            Widgets.IconButton(icon, Place.At(22, 0, 92, 88), click, size: 44).Named(caption.Text),
            Widgets.Text(caption, Place.At(0, 90, 136, 30), 24, Color.White, Alignment.Middle, outlined: true).Named("Caption"),
            .. badge,
        ],
    };

    /// <summary>
    /// Must run before the gains are built, which take _dailyChestPanel and _battleButton from
    /// here.
    /// </summary>
    private UIObject BuildHomePage() => Widgets.Page("HomePage",
    [
        HomeTeam.Build(out _team),

        BuildPlayerCard(editName: PlayerNameScreen.Open, chooseTrainer: PlayerSkinPopup.Open),

        _seasonTimer = Widgets.Shape(Boxes.Pill, SeasonPlace,
            Widgets.Icon("timer", Place.At(16, 8, 40, 40)),
            Widgets.Text(Caption.None, Place.At(64, 0, 340, 56), 26, Color.White, Alignment.Middle)
                .With(new UISeasonTimerText { displayMode = UISeasonTimerText.DisplayMode.Long })).Named("Season"),

        UITutorialProgressPanel.Build(SeasonPlace, out TutorialProgressPanel).Inactive(),
        BuildSideButtons(),
        BuildChestRow(),
        BotsSwitch.Build(Place.At(1500, 776, 396, 60), out _bots),
        Widgets.Button("UIClientOffline_battle", Place.At(1316, 852, 580, 204), out _battleButton, ButtonStyle.Big, "battle", 90,
            ToBattleOnClick)
            .Named("BattleButton"),
    ]);

    private UIObject BuildPlayerCard(Action editName, Action chooseTrainer)
    {
        // The plate begins at 66, behind the portrait, which is 132 wide. Its contents therefore
        // start at 77 or later: 66 + 77 = 143, just clear of the portrait.
        var plate = Widgets.Shape(Boxes.Dark, Place.At(66, 12, 454, 108),
            Widgets.Value(Place.At(79, 5, 356, 44), out m_playerNameText, 40, Alignment.MiddleLeft),
            Widgets.Icon("fame", Place.At(77, 51, 44, 44)),
            Widgets.Heading(Caption.None, Place.At(127, 52, 80, 42), out _playerFameText, 34, Theme.Fame, outlined: true),
            Widgets.Text(Caption.None, Place.At(215, 53, 222, 42), out _arenaLevelText, 28, Theme.Soft));
        return new("Player", Place.At(24, 20, 520, 132))
        {
            Children =
            [
                Widgets.Pressable(plate, editName).Named("PlayerName"),
                // Shows during the tutorial, which hides the trainer.
                Widgets.Shape(Boxes.Frame, Place.At(0, 0, 132, 132), PortraitFace.BuildSilhouette(Place.At(0, 0, 120, 120)))
                    .With(new Mask()),
                Widgets.Pressable(PortraitFace.Build(Place.At(0, 0, 132, 132), out m_trainerImage), chooseTrainer).Named("Trainer"),
            ],
        };
    }

    /// <summary>
    /// The height fits four buttons of 120 with three gaps of 20: 480 + 60 = 540. Another button
    /// needs more height.
    /// </summary>
    private UIObject BuildSideButtons()
    {
        var contact = BuildSideButton("contact", "UIClientOffline_contact", ShowContactPopup);
        // Read once, while the page is built, so an address has to be known by then for the button
        // to show.
        contact.Active = UIContactPopup.HasAddress;
        return new("SideButtons", Place.At(1782, 136, 136, 540))
        {
            Components = [new VerticalLayout { Spacing = 20 }],
            Children =
            [
                BuildSideButton("ranking", "UIClientOffline_ranking", ShowLeaderboardPopup),

                BuildSideButton("news", "UIClientOffline_news", ShowNewsPopup, BuildNewsBadge()),

                contact,
                BuildSideButton("report", "UIClientOffline_report", ShowReportPopup),
            ],
        };
    }

    /// <summary>
    /// The badge spans 86 to 132 and the icon button 22 to 114, so it straddles the button's right
    /// edge, and -14 lifts it over the top.
    /// </summary>
    private UIObject BuildNewsBadge()
    {
        var badge = UINotificationCounter.Build(Place.At(86, -14, 46, 46), out var counter).Named("UnseenNews");
        _newsPopup.SeenNewsUpdatedEvent.Add(counter.OnNotificationAmountChanged);
        return badge;
    }

    /// <summary>
    /// The chest slots are 204 apart, 188 for the slot and 16 for the gap: 18, 222, 426. They are
    /// written into _battleChestSlots by index, so that array must exist already with room for
    /// three.
    /// </summary>
    private UIObject BuildChestRow() => Widgets.Shape(Boxes.Glass, Place.At(24, 828, 1264, 228),
        UIChestSlot.Build(Place.At(18, 18, 188, 192), _chestActionsPopup, out _battleChestSlots[0]).Named("Chest1"),
        UIChestSlot.Build(Place.At(222, 18, 188, 192), _chestActionsPopup, out _battleChestSlots[1]).Named("Chest2"),
        UIChestSlot.Build(Place.At(426, 18, 188, 192), _chestActionsPopup, out _battleChestSlots[2]).Named("Chest3"),
        UIEggSlot.Build(Place.At(638, 18, 188, 192), _eggActionsPopup, m_eggOpeningWindow, out _eggSlot).Named("Egg"),
        UIDailyChestPanel.Build(Place.At(850, 18, 200, 192), out _dailyChestPanel).Named("DailyChest"),
        UIAdChestSlot.Build(Place.At(1066, 18, 180, 192), _chestActionsPopup, out _adChestSlot).Named("AdChest")).Named("Chests");
}
