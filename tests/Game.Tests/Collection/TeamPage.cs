using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

/// <summary>What a player sees and does on the team page.</summary>
public static class TeamPage
{
    public static UIMonsterPoolPanel Pool => Scenes.Find<UIMonsterPoolPanel>()!;

    /// <summary>Unique ids by slot; an empty text for an empty one.</summary>
    public static string[] Members => Scenes.Find<UIMonsterTeamPanel>()!.GetMonstersUIds();

    /// <summary>The whole list, also what is out of view.</summary>
    public static List<MonsterCollectionData> Entries =>
        [.. Pool.CellData.Cast<PoolDataColumn>().SelectMany(column => new[] { column.dataTop, column.dataBottom }).OfType<MonsterCollectionData>()];

    public static UIMonsterElementPanel CellOf(string monsterUID) =>
        Pool.MonsterPoolElementPanels.Single(cell => cell.Object.ActiveInHierarchy && cell.MonsterData?.monsterUID == monsterUID);

    public static Vector2 MiddleOf(UIObject item) => item.ToScreenPoint(item.LocalRect.Centre);

    public static void OpenTeamPage(this Driver driver)
    {
        driver.Tap("TeamTab");
        driver.Wait(0.3);
    }

    /// <summary>Lifts a monster out of the pool, which takes a move upwards, and keeps holding it.</summary>
    public static void Lift(this Driver driver, string monsterUID)
    {
        var start = MiddleOf(CellOf(monsterUID).Object);
        driver.Press(start);
        driver.MoveTo(start + new Vector2(0, 60));
    }

    /// <param name="slot">From 1.</param>
    public static void DragIntoTeam(this Driver driver, string monsterUID, int slot)
    {
        driver.Lift(monsterUID);
        driver.MoveTo(MiddleOf(Driver.Find($"Member{slot}")!));
        driver.Release();
    }

    /// <summary>In the open editor.</summary>
    public static void OpenColorsTab(this Driver driver)
    {
        driver.WaitFor("Customization/Turn");
        driver.Wait(0.4);
    }

    public static void ChooseSkin(this Driver driver, string skinId) =>
        driver.Tap(MiddleOf(Scenes.FindAll<UISkinCollectionElementPanel>().Single(cell => cell.Skin!.familySkinDef.Id == skinId).Object));
}
