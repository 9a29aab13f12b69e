/*
 * Lays out two gallery pages that put the larger widgets side by side in their different states,
 * filled with fixed sample values. The helpers share one pattern: a face's Build method returns
 * the object to place and hands out the face, through which the helper then sets texts, pictures
 * and flags. Most helpers fix the height of their row and take just the x position, so a row is
 * moved in its helper and a single widget in the page's list.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;
using static MonsterFive.Caption;

namespace MonsterFive.Workshop;

/// <summary>The larger widgets, in all their states.</summary>
internal static class CardPages
{
    [Entry("Widgets", "Home and team")]
    public static SceneObject HomeAndTeam() => Samples.Page(
    [
        .. BuildMainTabs(),
        Chest(184, ChestState.Open), Chest(388, ChestState.Waiting),
        Chest(592, ChestState.Locked), Chest(804, ChestState.Waiting, isEgg: true),
        Chest(1016, ChestState.Counting), Chest(1232, ChestState.Timed), Chest(1436, ChestState.Empty),
        TeamCell(184, 1, canLevelUp: true), TeamCell(531, 4), TeamCell(878, 10),
        TeamCell(1225, 7, isLocked: true), MonsterCellFace.BuildSlot(Place.At(1572, 256, 324, 424)),
        Trainer(184), Standing(440, 1), Standing(740, 4), Bench(1080, 4, 0.9f), Bench(1284, 10, 1, isBlocked: true), Bench(1488, 12, 0),
    ]);

    [Entry("Widgets", "Shop and skills")]
    public static SceneObject ShopAndSkills() => Samples.Page(
    [
        Item(32, "Small chest", "400", "gold"),
        Item(356, "Grand chest", "160", "gems", isAffordable: false),
        MonsterItem(680),
        Item(1004, "Large chest", "70", "gems", isSold: true),
        Item(1328, "Free chest", "0", "gold", hasTimer: true),
        Widgets.Panel(Place.At(32, 420, 1264, 270)),
        SkillCell(72, 1), SkillCell(312, 17, cell => cell.IsEquipped = true), SkillCell(552, 2, cell => cell.Price = 150),
        SkillCell(792, 21, Lock), SkillCell(1032, 26, cell => cell.IsTurbo = true),
        SkillCellFace.BuildSlot(Place.At(1340, 466, 176, 176)),
        Loot(32, Plain("x 14"), 1), Loot(323, Plain("x 8"), 11),
        Loot(614, Plain(""), "Art/Eggs/Egg_03"), Loot(905, Plain("+ 110"), "Art/Icons/gold"), LevelUp(),
    ]);

    /// <summary>
    /// An iterator, so its body runs while the caller enumerates it and not at the call itself.
    /// </summary>
    private static IEnumerable<UIObject> BuildMainTabs()
    {
        yield return Widgets.MainTab("home", Plain("Home"), Place.At(0, 184), out var home);
        yield return Widgets.MainTab("team", Plain("Team"), Place.At(0, 344), out _);
        yield return Widgets.MainTab("friends", "UIFriendScreen_friends", Place.At(0, 504), out _, out var friends,
            badge: Widgets.Badge(Plain("2"), out _));
        yield return Widgets.MainTab("shop", Plain("Shop"), Place.At(0, 664), out var shop);
        // These lines follow the last yield, so they run when the caller asks for a fifth element.
        // The spread in HomeAndTeam does so by reading to the end; a caller that stopped after
        // four tabs would leave the lock and the note unset.
        shop.Interactable = false;
        shop.Face.IsLocked = true;
        home.Interactable = false;
        friends.Note = "(3 online)";
    }

    /// <summary>
    /// Times, price and count are the same whatever the state, so two slots differ in position,
    /// state, egg flag and picture alone. That makes the effect of the state easy to compare along
    /// the row.
    /// </summary>
    private static UIObject Chest(float x, ChestState state, bool isEgg = false)
    {
        var item = ChestSlotFace.Build(Place.At(x, 24, 188, 192), out var slot, emptyCaption: "UIChestSlot_empty");
        slot.IsEgg = isEgg;
        slot.State = state;
        slot.Picture.Sprite = Assets.Get<Sprite>(isEgg ? "Art/Eggs/Egg_01" : "Art/Chests/chest_1");
        slot.TimeLeft.Show(new(1, 24, 0));
        slot.Price.Show(9);
        slot.Timer.Show(new(18, 5, 0));
        slot.Count.Value = 0.7f;
        slot.Count.Label.Text = "7 / 10";
        return item;
    }

    private static UIObject TeamCell(float x, int race, bool canLevelUp = false, bool isLocked = false)
    {
        var item = MonsterCellFace.Build(Place.At(x, 256, 324, 424), out var cell);
        Samples.Show(cell.Head, race);
        cell.Level.Text = "Level 3";
        // The candy bar and CanGrow are set separately and have to agree: 35 of 35 goes with a
        // cell that can grow, 14 of 35 with one that cannot.
        cell.Candy.Initialize(canLevelUp ? 35 : 14, 35);
        cell.CanGrow = canLevelUp;
        cell.IsLocked = isLocked;
        return item;
    }

    private static UIObject Trainer(float x)
    {
        var item = PortraitFace.Build(Place.At(x, 740, 220, 220), out var image, Theme.Gold);
        image.Sprite = Assets.Get<Sprite>("Art/Trainers/trainer_0");
        return item;
    }

    private static UIObject Standing(float x, int race)
    {
        var item = StandingMonster.Build(Place.At(x, 730, 254, 254), out var monster);
        // Forget lets the page be returned without awaiting the monster. The race is passed on as
        // text, so 4 becomes "4".
        monster.Show(new("", "base") { monsterRaceId = $"{race}" }).Forget();
        return item;
    }

    /// <summary>
    /// Health is a share from 0 to 1, and energy is shown at half of it: 0.9 gives 0.45. A health
    /// of 0 also draws the head as fallen.
    /// </summary>
    private static UIObject Bench(float x, int race, float health, bool isBlocked = false)
    {
        var item = BenchFace.Build(Place.At(x, 760, 188, 186), out var face);
        Samples.Show(face.Head, race, isFallen: health == 0);
        face.Style.Sprite = Samples.StyleIcon("Impatient");
        face.Health.Value = health;
        face.Energy.Value = health / 2;
        // Fallen is tested before blocked, so a monster with no health shows as fallen even if
        // isBlocked is set. The exact comparison with 0 works because callers pass the literal 0;
        // a tiny remainder would count as alive.
        if (health == 0)
            face.ShowFallen();
        else if (isBlocked)
            face.ShowBlocked();
        else
            face.ShowReady();
        return item;
    }

    private static UIObject Item(float x, string name, string price, string currency, bool isAffordable = true, bool isSold = false,
        bool hasTimer = false)
    {
        var card = ShopItemFace.Build(Place.At(x, 32, 304, 350), out var item);
        item.Name.Text = name;
        item.Picture.Sprite = Assets.Get<Sprite>("Art/Chests/chest_4");
        item.HasInfo = !hasTimer;
        // Switches the timer's parent, so whatever else sits under that parent comes and goes with
        // the text. The info mark is set to the opposite, which means that a card has one or the
        // other.
        item.Timer.Object.Parent!.Active = hasTimer;
        item.IsSold = isSold;
        item.Sold.Text = "Sold out";
        item.Timer.Text = "8h 12m";
        item.Price.Show(price, currency, isAffordable);
        return card;
    }

    /// <summary>
    /// Differs from Item in that it fills the head and the candy bar instead of Picture, and sets
    /// IsMonster to go with them. The bar stands at 14 of 35, which is 40 percent.
    /// </summary>
    private static UIObject MonsterItem(float x)
    {
        var card = ShopItemFace.Build(Place.At(x, 32, 304, 350), out var item);
        Samples.Show(item.Head, 4);
        item.Name.Text = "EXP x25";
        item.IsMonster = true;
        item.Candy.Initialize(14, 35);
        item.Price.Show("250", "gold");
        return card;
    }

    private static UIObject SkillCell(float x, int icon, Action<SkillCellFace>? change = null)
    {
        var item = SkillCellFace.Build(Place.At(x, 466, 176, 176), out var cell);
        cell.Icon.Sprite = Samples.SkillIcon(icon);
        // Runs after the icon is set, so a change can override it as well as add flags, a price or
        // a lock.
        change?.Invoke(cell);
        return item;
    }

    private static void Lock(SkillCellFace cell)
    {
        cell.IsLocked = true;
        cell.Level.Text = "Lv 5";
    }

    private static UIObject LevelUp()
    {
        var item = Widgets.CostlyButton(Plain("Level up"), Place.At(1260, 788, 568, 160), out _, out var price);
        price.Text = "8 500";
        return item;
    }

    /// <summary>
    /// The type of the third argument chooses between the two Loot methods: a number is a race and
    /// draws a monster's head, as in Loot(32, ..., 1), while a string is the path of a sprite, as
    /// in Loot(614, ..., "Art/Eggs/Egg_03").
    /// </summary>
    private static UIObject Loot(float x, Caption caption, int race)
    {
        var item = LootFace.BuildForMonster(caption, Place.At(x, 740, 267, 254), out var head);
        Samples.Show(head, race);
        return item;
    }

    private static UIObject Loot(float x, Caption caption, string picture)
    {
        var item = LootFace.Build(caption, Place.At(x, 740, 267, 254), out var image);
        image.Sprite = Assets.Get<Sprite>(picture);
        return item;
    }
}
