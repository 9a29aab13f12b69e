using System.Reflection.Metadata;
using MonsterFive.Engine;
using MonsterFive.TestKit;

[assembly: MetadataUpdateHandler(typeof(MonsterFive.Workshop.Browser))]

namespace MonsterFive.Workshop;

/// <summary>
/// Navigation through the gallery: a menu of all pages, Escape back to it, the arrow keys to the next and previous page. Under
/// "dotnet watch run --project tools/Workshop -- gallery" the open page is rebuilt after every edit.
/// </summary>
public sealed class Browser : Component
{
    private const string Menu = "Gallery";

    /// <summary>Loads what pages need, then shows one of them or the menu.</summary>
    public static async Task Open(Entry? first = null)
    {
        await Samples.Load();
        Entries.Register();
        Scenes.Register(Menu, () => [GalleryMenu.Build()]);
        Scenes.Keep(Scenes.Add(new SceneObject("Browser") { Components = [new Browser()] }));
        if (first != null)
            Show(first);
        else
            ShowMenu();
    }

    public static void ShowMenu() => Scenes.Load(Menu);

    /// <summary>Opens a page and shows its name for a moment.</summary>
    public static void Show(Entry entry) =>
        Scenes.Load(entry.Address).OnCompleted(_ => UISystem.ShowToast(RichText.Literal($"{entry.Group}: {entry.Name}")));

    protected override void OnStep()
    {
        if (Alert.Current != null)
            return;
        if (Keyboard.WasPressed(Key.Escape) && Scenes.Current != Menu)
            ShowMenu();
        else if (Keyboard.WasPressed(Key.Right))
            Turn(1);
        else if (Keyboard.WasPressed(Key.Left))
            Turn(-1);
    }

    /// <summary>Called by the runtime after a hot reload.</summary>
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
                Show(pages[(i + direction + pages.Count) % pages.Count]);
        }
    }
}
