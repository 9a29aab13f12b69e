/*
 * Drives the running game through two menu journeys: first a new player name, then a new language.
 * The language change brings up another menu, and the name must still be there afterwards. Each
 * wait runs frames until the state that the next step needs.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Play.Tests;

public sealed class ProfileTests : PersonTest
{
    [Fact]
    public void APersonChangesNameAndLanguageAndTheNameOutlastsTheRestart()
    {
        // Random, so no earlier name can satisfy the wait below.
        var name = "N" + Guid.NewGuid().ToString("N")[..8];
        Launch();
        var firstMenu = Scenes.Find<UIClientOffline>();

        Driver.Tap("PlayerName");
        Driver.Tap("UIPlayerNameScreen/Name");
        Driver.Type(name);
        Driver.PressKey(Key.Enter);
        RunUntil(() => Driver.Find("UIPlayerNameScreen/Free") != null);
        Driver.Tap("UIPlayerNameScreen/Ok");
        RunUntil(() => User.DisplayName == name);

        Driver.Tap("Settings");
        Driver.Tap("UIOptionsPopup/Language");
        Driver.Tap("UILanguageSelectPopup/ES");
        Driver.Tap("RightButton");
        // An open menu alone could still be the old one.
        RunUntil(() => IsMenuOpen && Scenes.Find<UIClientOffline>() != firstMenu);

        Assert.Equal("ES", LocalizationManager.CurLanguage!.LanguageIsoCode);
        Assert.Equal(name, User.DisplayName);
        Assert.Empty(Errors);
    }
}
