using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

/// <summary>Gives a test of the interface a page and a driver.</summary>
public abstract class UITest : GameTest
{
    protected UITest()
    {
        UISystem.Register();
        AudioManager.Instance.InitOneShotShource();
    }

    protected Driver Player { get; } = new();

    /// <summary>Whether a sound that was played by name is audible.</summary>
    protected static bool IsSounding => Scenes.FindAll<AudioSource>().Any(source => source.IsPlaying);

    public override void Dispose()
    {
        Player.Dispose();
        base.Dispose();
    }

    protected static UIObject Show(params SceneObject[] items)
    {
        var page = new UIObject("Page", Place.Fill) { Components = [new Canvas()], Children = items };
        Scenes.Add(page);
        Step();
        return page;
    }

    /// <summary>How much of a picture is to be seen, from 0 to 1.</summary>
    protected static float GetOpacity(Graphic picture)
    {
        var opacity = picture.IsActiveAndEnabled ? 1f : 0;
        for (SceneObject? item = picture.Object; item != null; item = item.Parent)
            opacity *= item.Get<GroupFader>()?.Alpha ?? 1;
        return opacity;
    }

    /// <summary>The home screen out of sight and silent, for its popup stack and for driving tooltips.</summary>
    protected static UIClientOffline AddHiddenHome()
    {
        var home = Scenes.Add(UIClientOffline.Build()[0]);
        home.Get<Canvas>()!.Enabled = false;
        Step();
        home.GetInChildren<AudioSource>()!.Stop();
        return home.Get<UIClientOffline>()!;
    }

    /// <summary>A plain rectangle that takes hits.</summary>
    protected static UIObject Area(string name, Place place, params Component[] components) =>
        new(name, place) { Components = [new HitArea(), .. components] };
}
