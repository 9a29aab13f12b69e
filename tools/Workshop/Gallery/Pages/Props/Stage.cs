using MonsterFive.Engine;

namespace MonsterFive.Workshop;

/// <summary>Monsters and arenas without a battle.</summary>
internal static class Stage
{
    /// <summary>An arena with a monster on each side.</summary>
    /// <param name="more">What else stands on each monster's place.</param>
    public static SceneObject Build(ArenaTheme theme, int own, int other, Func<SceneObject>? more = null)
    {
        var stage = Arena.BuildStage(theme);
        foreach (var (slot, monster) in new[] { ("Slot 0", BuildMonster(own, "back")), ("Slot 1", BuildMonster(other, "front")) })
        {
            monster.SetParent(stage.Find(slot), keepPlace: false);
            more?.Invoke().SetParent(stage.Find(slot), keepPlace: false);
        }
        return stage;
    }

    /// <summary>A monster in the first colours of its race.</summary>
    /// <param name="side">"front" or "back".</param>
    public static SceneObject BuildMonster(int race, string side)
    {
        var monster = Assets.Get<Template>($"Monsters/{race}_{side}")!.Make();
        var skin = Assets.Get<FamilySkinDef>("Visuals/base")!.SkinDefs[$"{race}"];
        MonsterColors.Of(skin, new()).ApplyTo(monster.Find("Sprite")!.Get<SpriteRenderer>()!.Material);
        return monster;
    }
}
