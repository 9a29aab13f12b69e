using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>What a player does in the menu, by taps and drags. All but <see cref="ReachHome"/> begin on the home page.</summary>
internal sealed class Errands(HeadlessClient client)
{
    /// <summary>For sale to the first race from level 3.</summary>
    private const int SkillForSale = 2;

    /// <summary>Seconds in which a page slides in or a popup opens.</summary>
    private const double MotionTime = 0.5;

    private Driver Driver => client.Driver;

    private static UserData User => GameManager.Instance.UserData;

    public static bool IsUntrained(MonsterData monster) =>
        monster is { monsterRaceID: "1", level: 3, totalCandy: >= 100, learnedSkills: [] };

    /// <summary>Closes what the menu opens by itself. A chest that was paid for has to be among that, since no slot shows it.</summary>
    public void ReachHome()
    {
        client.WaitUntil(IsHome, "the home page, with every bought chest opened");

        bool IsHome()
        {
            Driver.Wait(MotionTime);
            if (Driver.Find(nameof(UIChestOpenWindow)) != null)
                Driver.CollectChest();
            else if (Whereabouts.IsBattleButtonInReach)
                return !User.Chests.Exists(chest => chest.Type == ChestData.ChestType.Shop);
            else
                Driver.PressKey(Key.Escape);
            return false;
        }
    }

    public void VisitPages()
    {
        string[] tabs = ["TeamTab", "FriendsTab", "ShopTab", "HomeTab"];
        foreach (var tab in Enumerable.Repeat(tabs, 10).SelectMany(names => names))
            Open(tab);
    }

    public void OpenChests()
    {
        while (User.Chests.Exists(chest => chest.Type == ChestData.ChestType.Battle))
        {
            Hurry("Chests/Chest1", isRunning: () => User.ChestUnlocking != "", "UIChestActionsPopup/Unlock", "UIChestActionsPopup/Open");
            Driver.CollectChest();
            ReachHome();
        }
    }

    public void HatchEggs()
    {
        while (User.Eggs.Count > 0)
        {
            Hurry("Chests/Egg", isRunning: () => User.EggUnlocking != null, "UIEggActionsPopup/Unlock", "UIEggActionsPopup/Accelerate");
            Driver.WatchHatching();
            ReachHome();
        }
    }

    /// <summary>Runs until it is killed.</summary>
    public void GoShopping()
    {
        Open("ShopTab");
        for (var end = Clock.GameTime + Driver.Timeout; Clock.GameTime < end;)
        {
            Driver.Tap("shop_chests/Chest_40/Price");
            Driver.Tap("UIShopConfirmationPopup/Buy");
            Driver.CollectChest();
        }
    }

    public void EditTeam()
    {
        var monster = User.MonsterPool.Find(IsUntrained)!;
        Driver.OpenTeamPage();
        ScrollTo(monster);
        Driver.DragIntoTeam(monster.monsterUID, slot: 1);
        Driver.Drag("Member2", "Member5");
        Driver.EditMember(1);
        Open("SkillsTab");
        var skill = $"SkillsPage/Pool/Skill{SkillForSale}";
        Driver.Tap(skill);
        Driver.Tap("UISkillInfoPopup/Learn");
        Driver.Drag(skill, "SkillsPage/Slot1");
        Driver.LevelUpAndEvolve();
        Open("AttributesTab");
        Driver.Tap("Grid/1/Raise");
        Driver.Tap("UIMonsterEditorPopup/Close");
        Open("HomeTab");
    }

    private void Open(string name)
    {
        Driver.Tap(name);
        Driver.Wait(MotionTime);
    }

    /// <summary>Starts the countdown of a chest or egg unless one runs, and skips the rest for gems.</summary>
    private void Hurry(string slot, Func<bool> isRunning, string start, string pay)
    {
        if (!isRunning())
        {
            Open(slot);
            Driver.Tap(start);
            client.WaitUntil(isRunning, "its time to start");
            ReachHome();
        }
        Open(slot);
        Driver.Tap(pay);
    }

    private void ScrollTo(MonsterData monster)
    {
        client.WaitUntil(IsInView, "the monster in the pool", everyFrame: () => Driver.Scroll(TeamPage.Pool.Object.Name, -1));
        Driver.Wait(MotionTime);

        bool IsInView()
        {
            Driver.Wait(MotionTime);
            return TeamPage.Pool.MonsterPoolElementPanels.Any(cell =>
                cell.Object.ActiveInHierarchy && cell.MonsterData == monster && Driver.IsInReach(cell.Object));
        }
    }
}
