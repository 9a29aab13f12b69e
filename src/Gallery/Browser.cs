using System.Reflection.Metadata;
using MonsterFive.Engine;

[assembly: MetadataUpdateHandler(typeof(MonsterFive.Gallery.Browser))]

namespace MonsterFive.Gallery;

/// <summary>
/// Lets people leaf through the gallery: a menu of all pages, Escape back to it, the arrow keys to the neighbours. Under
/// "dotnet watch" the open page is made anew after every edit.
/// </summary>
public sealed class Browser : Component
{
    private const string Menu = "Gallery";

    /// <summary>Loads what pages need, then shows the menu.</summary>
    public static async Task Open()
    {
        await Samples.Load();
        Entries.Register();
        Scenes.Register(Menu, () => [GalleryMenu.Build()]);
        Scenes.Keep(Scenes.Add(new SceneObject("Browser") { Components = [new Browser()] }));
        Scenes.Load(Menu);
    }

    protected override void OnStep()
    {
        if (Keyboard.WasPressed(Key.Escape))
            Scenes.Load(Menu);
        else if (Keyboard.WasPressed(Key.Right))
            Turn(1);
        else if (Keyboard.WasPressed(Key.Left))
            Turn(-1);
    }

    /// <summary>Called by the runtime after the code of the running program has changed.</summary>
    internal static void UpdateApplication(Type[]? _) => MainThread.Post(() =>
    {
        Entries.Refresh();
        Entries.Register();
        Scenes.Load(Scenes.Current);
    });

    private static void Turn(int direction)
    {
        var pages = Entries.All;
        for (var i = 0; i < pages.Count; i++)
        {
            if (pages[i].Address == Scenes.Current)
                Scenes.Load(pages[(i + direction + pages.Count) % pages.Count].Address);
        }
    }
}
