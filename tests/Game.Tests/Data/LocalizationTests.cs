using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class LocalizationTests : GameTest
{
    [Theory]
    [InlineData("key,\"word\"", "key", "word")]
    [InlineData("key,one, two", "key", "one, two")]
    [InlineData("key,one\\ntwo", "key", "one\ntwo")]
    [InlineData("key,5", "key", "")]
    [InlineData("no comma", null, null)]
    public void LinesSplitAtTheirFirstComma(string line, string? key, string? text) =>
        Assert.Equal<string?[]>([key, text], LocalizationManager.LineSplitter(line));

    [Theory]
    [InlineData("es", "Fuego", 0)]
    [InlineData("EN", "Fire", 0)]
    [InlineData("fr", "Fire", 1)]
    public void TheChosenLanguageOrEnglishIsLoaded(string code, string fire, int complaints)
    {
        Preferences.SetText("UI_Language", code);
        Assert.True(Ask<bool>(LocalizationManager.LoadLocalizationAssets));
        Assert.Equal(fire, LocalizationManager.GetLocalizedValue("Fire"));
        Assert.Equal("! nothing - Localized text not found", LocalizationManager.GetLocalizedValue("nothing"));
        Assert.Equal("!  - Localized text not found", LocalizationManager.GetLocalizedValue(null, null));
        Assert.False(LocalizationManager.HasLocalizedValue(null));
        Assert.Equal(complaints, Logged.Count);
    }

    [Fact]
    public void ChoosingALanguageIsKeptForTheNextStart()
    {
        Preferences.SetText("UI_Language", "en");
        Ask<bool>(LocalizationManager.LoadLocalizationAssets);
        var told = new List<string>();
        LocalizationManager.OnLanguageChanged += told.Add;
        LocalizationManager.SetLanguage("EN");
        LocalizationManager.SetLanguage("ES");
        LocalizationManager.OnLanguageChanged -= told.Add;
        Assert.Equal("ES", Assert.Single(told));
        LocalizationManager.LoadLocalizationAssets(_ => { });
        Step();
        Assert.Equal("Fire", LocalizationManager.GetLocalizedValue("Fire"));
        Ask<bool>(LocalizationManager.LoadLocalizationAssets);
        Assert.Empty(Logged);
        Assert.Equal("Fuego", LocalizationManager.GetLocalizedValue("Fire"));
    }

    [Fact]
    public void APlainLabelTakesItsTextWhenItStarts()
    {
        Preferences.SetText("UI_Language", "es");
        Ask<bool>(LocalizationManager.LoadLocalizationAssets);
        var label = new RichText { Font = Font.FromFile(Files.FullPath("Assets/Fonts/Baloo2")) };
        Scenes.Add(new UIObject("label", Place.At(0, 0, 200, 50)) { Components = [label, new LocalizedText { key = "Fire" }] });
        Step();
        Assert.Equal("Fuego", label.Text);
    }

    [Fact]
    public void LabelsTakeTheirTextAndASizeThatFits()
    {
        Preferences.SetText("UI_Language", "en");
        Ask<bool>(LocalizationManager.LoadLocalizationAssets);
        var text = new LocalizedRichText { key = "Electric" };
        var label = new RichText { Font = Font.FromFile(Files.FullPath("Assets/Fonts/Baloo2")), FontSize = 40 };
        var item = new UIObject("label", Place.At(0, 0, 60, 50)) { Active = false, Components = [label, text] };
        Scenes.Add(item);
        text.Init().Forget();
        Assert.Equal("Electric", label.Text);

        // Shown, hidden and shown again before it has found its size.
        item.Active = true;
        Step(2);
        item.Active = false;
        item.Active = true;
        Step(6);
        Assert.False(label.AutoSize);
        Assert.InRange(label.FontSize, 20, 39);

        item.Active = false;
        item.Active = true;
        item.Destroy();
        Step(6);
        Assert.Empty(Logged);
    }
}
