using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.TestKit;

/// <summary>What a player sees and does on the team page.</summary>
public static class TeamPage
{
    public static UIMonsterPoolPanel Pool => Scenes.Find<UIMonsterPoolPanel>()!;

    /// <summary>Unique ids by slot; an empty text for an empty one.</summary>
    public static string[] Members => Scenes.Find<UIMonsterTeamPanel>()!.GetMonstersUIds();

    /// <summary>The whole pool, scrolled out of view or not.</summary>
    public static List<MonsterCollectionData> PoolEntries =>
    [
        .. Pool.CellData
            .Cast<PoolDataColumn>()
            .SelectMany(column => new[] { column.dataTop, column.dataBottom })
            .OfType<MonsterCollectionData>(),
    ];

    public static UIMonsterElementPanel CellOf(string monsterUID) =>
        Pool.MonsterPoolElementPanels.Single(cell => cell.Object.ActiveInHierarchy && cell.MonsterData?.monsterUID == monsterUID);

    public static void OpenTeamPage(this Driver driver)
    {
        driver.Tap("TeamTab");
        driver.Wait(0.3);
    }

    /// <summary>Lifts a monster out of the pool, which takes a move upwards, and keeps holding it.</summary>
    public static void Lift(this Driver driver, string monsterUID)
    {
        var start = Driver.GetMiddle(CellOf(monsterUID).Object);
        driver.Press(start);
        // On a fast monitor, a slow hand moves by a pixel a frame, and by some of them sideways.
        driver.MoveTo(start + new Vector2(0, 9.5f), seconds: 0);
        driver.MoveTo(start + new Vector2(4, 9.5f), seconds: 0);
        driver.MoveTo(start + new Vector2(0, 60));
    }

    /// <param name="slot">From 1.</param>
    public static void DragIntoTeam(this Driver driver, string monsterUID, int slot)
    {
        driver.Lift(monsterUID);
        driver.MoveTo(Driver.GetMiddle(Driver.Find($"Member{slot}")!));
        driver.Release();
    }

    /// <summary>Opens the editor on a member of the team, and waits until its tabs stand still.</summary>
    public static void EditMember(this Driver driver, int slot)
    {
        driver.Tap($"Member{slot}");
        driver.Wait(0.4);
    }

    /// <summary>In the open editor.</summary>
    public static void OpenColorsTab(this Driver driver)
    {
        driver.Tap("ColoursTab");
        driver.WaitFor("Customization/Turn");
        driver.Wait(0.4);
    }

    /// <summary>In the open editor, for a monster that is one level short of its evolution.</summary>
    public static void LevelUpAndEvolve(this Driver driver)
    {
        driver.Tap("UIMonsterEditorPopup/LevelUp");
        driver.WaitUntil(() => Driver.Find("UILevelUpWindow/Continue") != null, "the new level");
        driver.Tap(Screen.Size / 2);
        driver.Tap("UIMonsterEditorPopup/Evolve");
        driver.WaitFor("UIMonsterEditorPopup/LevelUp");
    }

    public static void ChooseSkin(this Driver driver, string skinId)
    {
        var cells = Scenes.FindAll<UISkinCollectionElementPanel>();
        driver.Tap(Driver.GetMiddle(cells.Single(cell => cell.Skin!.familySkinDef.Id == skinId).Object));
    }
}
