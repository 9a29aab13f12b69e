/*
 * Covers the popups reached from the menu: player name, trainer, volume, account, news, rating and
 * language. Most choices count only once the back end has answered, so the tests act, poll with
 * RunUntil and then compare User, Preferences or a label. OpenPopup waits until a popup stands
 * still, and Fill needs its field in view. Names and addresses that must be free are built from
 * new GUIDs, so repeated runs do not collide.
 */
using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

public class SettingsTests : ClientTest
{
    [Fact]
    public void ANameCountsOnlyOnceTheServerHasAcceptedIt()
    {
        Launch();
        var name = "N" + Guid.NewGuid().ToString("N")[..8];
        OpenPopup("PlayerName");
        Fill("UIPlayerNameScreen/Name", name);
        // Enter comes before any verdict on the name, so it must not submit it. When the name is
        // reported free, the player still has the old one.
        Driver.PressKey(Key.Enter);
        RunUntil(() => Driver.Find("UIPlayerNameScreen/Free") != null);
        Assert.NotEqual(name, User.DisplayName);

        Driver.Tap("UIPlayerNameScreen/Ok");
        RunUntil(() => User.DisplayName == name);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ANameIsCheckedWhileTypingAndAnEditTakesTheVerdictBack()
    {
        Launch();
        var name = "N" + Guid.NewGuid().ToString("N")[..8];
        OpenPopup("PlayerName");
        Driver.Type(name);
        RunUntil(() => Driver.Find("UIPlayerNameScreen/Free") != null);

        // Any edit takes the verdict back at once, and a new check follows. The trailing space is
        // dropped on saving: the stored name ends in "x".
        Driver.Type("x ");
        Assert.Null(Driver.Find("UIPlayerNameScreen/Free"));
        RunUntil(() => Driver.Find("UIPlayerNameScreen/Free") != null);

        Driver.Tap("UIPlayerNameScreen/Ok");
        RunUntil(() => User.DisplayName == name + "x");
    }

    [Fact]
    public void ANameThatIsTooShortIsExplainedAndCanBeFinishedWithTheKeysAlone()
    {
        Launch();
        var rest = Guid.NewGuid().ToString("N")[..8];
        OpenPopup("PlayerName");
        // The field starts empty, so Ok is refused at once. That the name ends as exactly "Al"
        // plus the rest confirms it.
        Driver.Tap("UIPlayerNameScreen/Ok");
        Assert.NotNull(Driver.Find("UIPlayerNameScreen/Refused"));
        Driver.Type("Al");
        Assert.Null(Driver.Find("UIPlayerNameScreen/Refused"));
        RunUntil(() => Driver.Find("UIPlayerNameScreen/Refused") != null);

        // Enter on a refused name must neither submit nor take the focus away, for the rest is
        // typed without another tap.
        Driver.PressKey(Key.Enter);
        Driver.Type(rest);
        RunUntil(() => Driver.Find("UIPlayerNameScreen/Free") != null);
        Driver.PressKey(Key.Enter);

        RunUntil(() => User.DisplayName == "Al" + rest);
    }

    [Fact]
    public void AVerdictStaysWhenTheTypingEnds()
    {
        Launch();
        OpenPopup("PlayerName");
        // Typing the present name is enough to be refused, without pressing Ok.
        Driver.Type(User.DisplayName);
        RunUntil(() => Driver.Find("UIPlayerNameScreen/Refused") != null);

        // Pressing outside the field ends the editing. That is not a change of the text, so the
        // verdict must stay.
        Driver.Press(Driver.GetMiddle(Driver.Find("UIPlayerNameScreen/Title")!));

        Assert.NotNull(Driver.Find("UIPlayerNameScreen/Refused"));
    }

    [Fact]
    public void ARudeNameIsCalledSo()
    {
        Launch();
        OpenPopup("PlayerName");
        // The check while typing only says whether a name is free, so this one passes it and is
        // refused on Ok. The random number keeps it from being already taken.
        Driver.Type($"Shit {Random.Shared.Next(1_000_000)}");
        RunUntil(() => Driver.Find("UIPlayerNameScreen/Free") != null);
        Driver.Tap("UIPlayerNameScreen/Ok");

        RunUntil(() => Driver.Find("UIPlayerNameScreen/Refused") != null);
        Assert.Null(Driver.Find("UIPlayerNameScreen/Free"));
        Assert.Equal(LocalizationManager.GetLocalizedValue("UIPlayerNameScreen_rude"), Read("UIPlayerNameScreen/Error"));
    }

    [Fact]
    public void ARefusalIsNotTakenForTheNameThatIsTypedMeanwhile()
    {
        Launch();
        OpenPopup("PlayerName");
        var screen = Scenes.Find<UIPlayerNameScreen>()!;
        // The handlers are called directly so that the request leaves with the first name and the
        // text changes before the answer. The refusal then belongs to an old name and must not
        // block the verdict on the new one.
        screen.OnPlayerNameValid("Shit");
        screen.OnOkbuttonClicked();
        Driver.Find("UIPlayerNameScreen/Name")!.Get<InputField>()!.Text = "N" + Guid.NewGuid().ToString("N")[..8];

        RunUntil(() => Driver.Find("UIPlayerNameScreen/Free") != null);
    }

    [Fact]
    public void ALateAnswerLeavesTheReopenedPopupAndItsTextAlone()
    {
        Launch();
        var name = "N" + Guid.NewGuid().ToString("N")[..8];
        var screen = Scenes.Find<UIPlayerNameScreen>()!;
        OpenPopup("PlayerName");
        Driver.Type(name);
        RunUntil(() => Driver.Find("UIPlayerNameScreen/Free") != null);
        // The popup is closed and reopened before any frame runs, so the answer arrives in a popup
        // that has been opened anew.
        screen.OnOkbuttonClicked();
        Reopen(screen);
        Driver.Type("Another");
        RunUntil(() => User.DisplayName == name);
        // The extra half second gives a late reaction time to show, such as closing the popup or
        // replacing its text.
        Driver.Wait(0.5);
        Assert.Equal("Another", Driver.Find("UIPlayerNameScreen/Name")!.Get<InputField>()!.Text);
        screen.Close();

        var popup = Scenes.Find<UIPlayerSkinPopup>()!;
        OpenPopup("Trainer");
        popup.OnNextTrainerButtonClick();
        // This confirms trainer 1. The reopened popup then browses on while the answer is still on
        // its way.
        popup.OnNextButtonClick();
        Reopen(popup);
        popup.OnPreviousTrainerButtonClick();
        // Browsing writes to trainerSkinID itself, so the value is noted to show that the late
        // answer leaves it alone.
        var browsed = User.trainerSkinID;
        var portrait = GameDataManager.Instance.GetSpriteForTrainer(1);
        // The portrait in the menu changes when the confirmed trainer is accepted, which marks the
        // arrival of the answer.
        RunUntil(() => Scenes.Find<UIClientOffline>()!.m_trainerImage.Sprite == portrait);
        Assert.Equal((true, browsed), (popup.IsOpen, User.trainerSkinID));
        popup.Close();
        // Closing without confirming drops the browsed trainer and returns to the accepted one.
        Assert.Equal(1, User.trainerSkinID);

        static void Reopen(UIWindowBase window)
        {
            window.Close();
            window.Open();
        }
    }

    [Fact]
    public void ASliderThatIsStillHeldWhenTheSettingsCloseStaysWhereItWas()
    {
        Launch();
        OpenPopup("Settings");
        var middle = Driver.GetMiddle(Driver.WaitFor("UIOptionsPopup/Music"));
        // The press is not released, so the slider is held while the popup closes.
        Driver.Press(middle);
        Driver.MoveTo(middle + new Vector2(20, 0));
        var volume = Preferences.GetInt("MusicVolume", -1);

        Driver.PressKey(Key.Escape);
        // If the slider still followed the pointer, this move would take it to zero.
        Driver.MoveTo(middle with { X = 0 });
        Driver.Release();

        // A value strictly between the ends proves that the first move was stored and that the
        // second one would have been noticed.
        Assert.InRange(volume, 1, 99);
        Assert.Equal(volume, Preferences.GetInt("MusicVolume", -1));
    }

    [Fact]
    public void RegisteringLinksTheAccountAndNeverLogsThePassword()
    {
        Launch();
        OpenPopup("Settings");
        OpenPopup("UIOptionsPopup/Account");
        Driver.Tap("ToRegister");
        // The form takes the keys at once.
        Driver.Type($"{Guid.NewGuid():N}@example.org");
        // Four letters are below the minimum of six, so the form answers with an error and the
        // account stays anonymous.
        Fill("Register/Password", "kite");
        Driver.Tap("Register/Submit");
        Assert.Contains("at least 6", Driver.Find("Register/Error")!.Get<RichText>()!.Text);

        Fill("Register/Password", "pickled-kite");
        Driver.Tap("Register/Submit");
        RunUntil(() => !User.isAnonymousLogin);
        Assert.DoesNotContain(Logged, line => line.Contains("pickled-kite"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void LoggingOutGivesANewAccountAndTheRightPasswordBringsTheOldOneBack()
    {
        var email = $"{Guid.NewGuid():N}@example.org";
        Launch();
        // Kept to tell the new account from the old one after logging out and to recognise the old
        // one when it returns.
        var playerId = User.PlayerId;
        OpenAccount();
        Driver.Tap("ToRegister");
        Submit("Register", email, "pickled-kite");
        RunUntil(() => !User.isAnonymousLogin);
        Restart();

        OpenAccount();
        Driver.Tap("Logout/Submit");
        // The menu is awaited as well as the new id, because the next step taps in it.
        RunUntil(() => IsMenuOpen && User.PlayerId != playerId);
        OpenAccount();
        Driver.Type(email);
        Fill("Login/Password", "wrong-");
        Driver.Tap("Login/Submit");
        RunUntil(() => Read("Login/Error") != "");
        Assert.Equal(LocalizationManager.GetLocalizedValue("InvalidEmailOrPassword"), Read("Login/Error"));

        // Typed without a tap: the failed login must leave the password field focused and empty.
        // Kept text would give "wrong-pickled-kite", which would be refused again.
        Driver.Type("pickled-kite");
        Driver.PressKey(Key.Enter);
        RunUntil(() => IsMenuOpen && User.PlayerId == playerId);
        Assert.DoesNotContain(Logged, line => line.Contains("pickled-kite"));
    }

    [Theory]
    [InlineData("Login", nameof(IOnlineService.LoginWithEmail))]
    [InlineData("Register", nameof(IOnlineService.AddUsernamePassword))]
    [InlineData("Recovery", nameof(IOnlineService.SendAccountRecoveryEmail))]
    public void TheAccountPopupKeepsItsPageUntilTheBackEndHasAnswered(string page, string request)
    {
        Launch();
        OpenAccount();
        // An anonymous player's popup opens on the login page; the others are reached by buttons
        // such as "ToRegister".
        if (page != "Login")
            Driver.Tap("To" + page);
        Fill($"{page}/Email", "ann@example.org");
        if (page != "Recovery")
            Fill($"{page}/Password", "pickled-kite");
        // Holds back the request that the tap sends and returns the delegate that answers it, so
        // the test decides how long the popup waits.
        var answer = HeldRequest.Hold<OnlineServiceErrorCode>(request, () => Driver.Tap($"{page}/Submit"));
        // While the login is pending, switching to another page must have no effect either, just
        // like the back key below.
        if (page == "Login")
            Driver.Tap("ToRegister");
        Driver.PressKey(Key.Escape);
        Driver.Wait(0.5);
        Assert.NotNull(Driver.Find(page));

        // A failed answer must release the popup: the error shows, and the back key that was
        // ignored before now closes it.
        answer(false, OnlineServiceErrorCode.Unknown);
        Assert.NotEqual("", Read($"{page}/Error"));
        Driver.PressKey(Key.Escape);
        Driver.Wait(0.5);
        Assert.Null(Driver.Find(page));
    }

    [Fact]
    public void RecoveryPromisesNoMailAndLeadsBackToTheLogin()
    {
        Launch();
        OpenAccount();
        Driver.Tap("ToRecovery");
        Fill("Recovery/Email", "ann@example.org");
        Driver.Tap("Recovery/Submit");
        RunUntil(() => Read("Recovery/Error") != "");

        Assert.Equal("We can't send a recovery e-mail to that address.", Read("Recovery/Error"));
        Driver.Tap("Recovery/Back");
        Assert.NotNull(Driver.Find("Login/Submit"));
    }

    [Theory]
    [InlineData("Ok", 1)]
    [InlineData("Close", 0)]
    public void ATrainerCountsOnlyOnceConfirmed(string button, int trainer)
    {
        Launch();
        Driver.Tap("Trainer");
        Driver.Tap("UIPlayerSkinPopup/Next");
        // A refresh of the player data between browsing and the decision must neither confirm the
        // browsed trainer nor lose it.
        MainMenuManager.Instance.OnUpdatePlayerData();
        Driver.Tap("UIPlayerSkinPopup/" + button);
        RunUntil(() => Driver.Find("UIPlayerSkinPopup") == null);
        Assert.Equal(trainer, User.trainerSkinID);
        Assert.Same(GameDataManager.Instance.GetSpriteForTrainer(trainer), Scenes.Find<UIClientOffline>()!.m_trainerImage.Sprite);

        // After the restart the trainer must come from what was stored, so Ok gives 1 again and
        // Close gives 0.
        Restart();
        Assert.Equal(trainer, User.trainerSkinID);
    }

    [Fact]
    public void ReadNewsIsStoredAsSeen()
    {
        Launch();
        RunUntil(() => Driver.Find("UnseenNews") != null);
        OpenPopup("UIClientOffline_news");
        Driver.Tap(Driver.GetMiddle(Driver.FindAll("Article")[0]));
        // This log line marks the end of the upload. Restarting before it could lose what was
        // read.
        RunUntil(() => Logged.Any(line => line.Contains("SeenNews uploaded")));
        Restart();
        RunUntilMenu();
        Assert.Single(User.SeenNews);
    }

    [Fact]
    public void EachSliderShowsAndStoresItsOwnVolume()
    {
        (string Slider, string Preference)[] cases = [("General", "MasterVolume"), ("Effects", "SoundVolume"), ("Music", "MusicVolume")];
        // Set before the launch, so the sliders have to take their first position from the stored
        // values: 40 becomes 0.4.
        foreach (var (_, preference) in cases)
            Preferences.SetInt(preference, 40);
        Launch();
        OpenPopup("Settings");

        foreach (var (name, preference) in cases)
        {
            var slider = Driver.Find("UIOptionsPopup/" + name)!;
            // Also guards against mixed-up sliders. If dragging the first one changed the second
            // one's preference, the second would no longer read 40 on its turn.
            Assert.Equal((0.4f, 40), (slider.Get<Slider>()!.Value, Preferences.GetInt(preference)));
            var middle = Driver.GetMiddle(slider);
            Driver.Drag(middle, middle with { X = 0 });
            Assert.Equal(0, Preferences.GetInt(preference, -1));
        }
    }

    /// <summary>
    /// The prompt's name is matched without regard to case. A prompt of "None" or an empty address
    /// is enough to prevent the popup.
    /// </summary>
    [Theory]
    [InlineData("CUSTOM", "https://store.example/", true)]
    [InlineData("native", "https://store.example/", true)]
    [InlineData("None", "https://store.example/", false)]
    [InlineData("Custom", "", false)]
    public void ADueRatingIsAskedForOnceIfAPromptIsChosenAndThereIsAStore(string prompt, string address, bool isAsked)
    {
        Launch();
        var popup = Scenes.Find<UIRateUsPopup>()!;
        GameConfig.SHOW_RATE_POPUP_CONFIG!.PopUpToShow = prompt;
        GameConfig.STORE_PAGE_ADDRESS = address;
        // No rating is due yet, so the event must leave the popup closed even with a valid prompt
        // and address.
        GameEvents.TryShowingRateUsPopup.Raise();
        Assert.False(popup.IsOpen);

        RateUsManager.Instance.ShouldShowRateUsPopUp = true;
        GameEvents.TryShowingRateUsPopup.Raise();
        // The mark that the popup was shown is set only if it really opened.
        Assert.Equal((isAsked, isAsked), (popup.IsOpen, RateUsManager.Instance.HasShownRateUsPopup));
        if (!isAsked)
            return;
        var opened = new List<Uri>();
        // The opener is static. It is replaced for one tap, so the address is recorded instead of
        // opened, and then put back.
        var opener = Application.AddressOpener;
        Application.AddressOpener = opened.Add;
        Driver.Tap("UIRateUsPopup/Rate");
        Application.AddressOpener = opener;
        // The second request must not open the popup again, since it has been shown already.
        GameEvents.TryShowingRateUsPopup.Raise();
        Assert.Equal([new Uri(address)], opened);
        Assert.False(popup.IsOpen);
    }

    [Fact]
    public void APlatformAccountThatCannotBeLinkedIsReported()
    {
        Launch();
        UIOptionsPopup.LinkAccount("no code");
        // The answer arrives later, and the logged line has text ahead of the message, hence the
        // comparison of its end.
        RunUntil(() => Errors.Any(line => line.EndsWith("Error linking Google account")));
    }

    [Fact]
    public void AnotherLanguageRestartsTheMenuInIt()
    {
        Launch();
        // The menu is open already, so IsMenuOpen alone would end the wait at once. A different
        // instance proves that it was rebuilt.
        var home = Scenes.Find<UIClientOffline>();
        OpenPopup("Settings");
        OpenPopup("UIOptionsPopup/Language");
        OpenPopup("UILanguageSelectPopup/ES");
        Driver.Tap("RightButton");
        RunUntil(() => IsMenuOpen && Scenes.Find<UIClientOffline>() != home);
        OpenPopup("Settings");
        Assert.Equal("Ajustes", Driver.Find("UIOptionsPopup/Title")!.Get<RichText>()!.Text);
    }

    /// <summary>What is in a popup moves while it opens, so a tap could miss.</summary>
    private void OpenPopup(string button)
    {
        Driver.Tap(button);
        Driver.Wait(1);
    }

    /// <summary>
    /// Throws if the label is not in view. An empty string means that it is there without a text.
    /// </summary>
    private static string Read(string label) => Driver.Find(label)!.Get<RichText>()!.Text;

    /// <summary>
    /// Goes from the menu through the settings. An anonymous player lands on the login page, a
    /// linked account gets the logout.
    /// </summary>
    private void OpenAccount()
    {
        Driver.Tap("Settings");
        Driver.Tap("UIOptionsPopup/Account");
    }

    /// <summary>
    /// The named page must be in view already, since its name is the first part of each path.
    /// </summary>
    private void Submit(string page, string email, string password)
    {
        Fill(page + "/Email", email);
        Fill(page + "/Password", password);
        Driver.Tap(page + "/Submit");
    }

    private void Fill(string field, string text)
    {
        Driver.Tap(field);
        Driver.Type(text);
    }
}
