/*
 * Creates a problem report, lets the player describe it in a form and saves it through the
 * ReportingManager. The button, a hotkey and a game event all lead to Open, which creates the
 * report and then shows the form. Submitting checks the input, copies it into the report, saves
 * it, closes the form and shows a toast with the result. State is derived from CurrentUserReport,
 * the silent mode and two busy flags; it prevents a second report and controls the button.
 */
using System.Net.Mail;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The form for a problem report, over every scene. The report is saved in the data folder.</summary>
public partial class UIReportingPopup : UIComponent
{
    private const int MinSummaryLength = 10;
    private const int MinDescriptionLength = 20;

    /// <summary>Seconds for which a failure shows.</summary>
    private const float ErrorTime = 10;

    public bool IsHotkeyEnabled = true;

    /// <summary>While it is set, a report is created and kept without opening the form.</summary>
    public bool IsInSilentMode;

    /// <summary>
    /// Null until the first report is shown; afterwards the same form is used again.
    /// </summary>
    private UIWindowBase? _form;
    private InputField _summaryInput;
    private InputField _descriptionInput;
    private InputField _emailInput;
    private RichText _errorMessage;
    private Image _thumbnailViewer;
    /// <summary>
    /// Owned by this component: SetThumbnail destroys it before it shows the next one.
    /// </summary>
    private Texture? _thumbnail;
    private Button _submitButton;
    private Button _userReportButton;
    private ToastFace _errorPopup;
    private bool _isCreatingUserReport;
    private bool _isSubmitting;
    /// <summary>
    /// Cached from the preferences, because OnStep needs it at every step.
    /// </summary>
    private bool _shouldShowReportButton;

    public enum ReportFormState
    {
        Idle,
        CreatingUserReport,
        ShowingForm,
        SubmittingForm,
    }

    public GameEvent UserReportSubmitting { get; } = new();

    public ProblemReport? CurrentUserReport { get; private set; }

    /// <summary>
    /// A report kept in silent mode counts as idle, so the next one may replace it.
    /// </summary>
    public ReportFormState State => CurrentUserReport switch
    {
        null => _isCreatingUserReport ? ReportFormState.CreatingUserReport : ReportFormState.Idle,
        _ when IsInSilentMode => ReportFormState.Idle,
        _ => _isSubmitting ? ReportFormState.SubmittingForm : ReportFormState.ShowingForm,
    };

    public static void Register() => Assets.RegisterTemplate("Prefabs/ReportOverlay", Build);

    public bool IsSubmitting() => _isSubmitting;

    public void Open(bool takeScreenshot) => CreateUserReport(takeScreenshot).Forget();

    public async Task CreateUserReport(bool takeScreenshot)
    {
        // A request is dropped while another report is being created, filled in or submitted.
        if (State != ReportFormState.Idle)
            return;
        _isCreatingUserReport = true;
        try
        {
            var playerId = GameManager.Instance.UserData?.PlayerId ?? "";
            CurrentUserReport = await ReportingManager.Instance.CreateUserReport("Custom", playerId, "", "", takeScreenshot);
        }
        finally
        {
            // Reset even if the creation throws; otherwise the state would never return to idle
            // and no further report could start.
            _isCreatingUserReport = false;
        }
        // If no report came back, the state is idle again and no form opens.
        if (State == ReportFormState.ShowingForm)
            ShowForm();
    }

    public void OnSubmitButtonClicked()
    {
        // Only the first problem found is shown, and nothing is submitted until there is none.
        if (FindError() is { } key)
            _errorMessage.Text = LocalizationManager.GetLocalizedValue(key);
        else
            SubmitUserReport().Forget();
    }

    public void CancelUserReport()
    {
        CurrentUserReport = null;
        if (_form == null)
            return;
        _form.CloseIfOpen();
        // Clears the inputs only after the closing animation, so that the text doesn't vanish
        // before the player's eyes.
        this.WaitFor(Motions.PopupClose.Length, ClearForm);
    }

    public async Task SubmitUserReport()
    {
        // A second press during the save does nothing. The local variable holds on to the report,
        // even if CurrentUserReport is cleared meanwhile.
        if (_isSubmitting || _form == null || CurrentUserReport is not { } report)
            return;
        report.Summary = _summaryInput.Text;
        report.SetDescription(_descriptionInput.Text);
        report.Fields.Add(new("Email", _emailInput.Text));
        SetSubmitting(true);
        RaiseUserReportSubmitting();
        var isSaved = await ReportingManager.Instance.SubmitUserReport(report);
        // The form is used again, so its busy state has to end before it closes.
        SetSubmitting(false);
        CancelUserReport();
        var saved = LocalizationManager.GetLocalizedValue("UIReportingPopup_saved");
        if (isSaved)
            UISystem.ShowToast(string.Format(saved, RichText.Literal(ProblemReports.Folder)));
        else
            ShowError();
    }

    public virtual void RaiseUserReportSubmitting() => UserReportSubmitting.Raise();

    public void OnTryShowingUserReportFromMenu() => Open(takeScreenshot: false);

    public void OnUserConfigStored() => _shouldShowReportButton = Preferences.GetInt("ShowReportButton") == 1;

    protected override void OnWake()
    {
        OnUserConfigStored();
        // A static event, so OnDestroy must remove this handler, or the event would go on calling
        // a destroyed component.
        GameConfig.UserConfigStoredEvent += OnUserConfigStored;
        Listen(GameEvents.TryShowingUserReportPopup, OnTryShowingUserReportFromMenu);
    }

    protected override void OnStep()
    {
        if (IsHotkeyEnabled && Keyboard.IsHeld(Key.LeftShift) && Keyboard.IsHeld(Key.LeftAlt) && Keyboard.WasPressed(Key.B))
            Open(takeScreenshot: true);
        // The form outlives its scene, so it is on no scene's popup stack.
        if (Keyboard.WasPressed(Key.Escape) && _form != null && Keyboard.Reaches(_form.Object))
            _form.Dismiss();
        // The button is hidden while a report is created and while its form is open. During a
        // submission it shows, but can't be pressed.
        _userReportButton.Object.Active = _shouldShowReportButton && State is (ReportFormState.Idle or ReportFormState.SubmittingForm);
        _userReportButton.Interactable = State == ReportFormState.Idle;
    }

    protected override void OnDestroy() => GameConfig.UserConfigStoredEvent -= OnUserConfigStored;

    private void ShowForm()
    {
        // Has to come first, because building the form assigns the input, message and picture
        // fields used below.
        _form ??= AddForm();
        // The form outlives the restart that changes the language.
        foreach (var text in _form.Object.GetAllInChildren<LocalizedRichText>(includeInactive: true))
            text.Init().Forget();
        _errorMessage.Text = "";
        SetThumbnail(CurrentUserReport!);
        _form.Open();
        // The player has asked for it some frames ago.
        _form.HasOpenedByItself = false;
        _summaryInput.Focus();
        // An empty selection at the end puts the caret behind text that was kept from an earlier
        // opening.
        _summaryInput.Select(_summaryInput.Text.Length, _summaryInput.Text.Length);
    }

    private UIWindowBase AddForm()
    {
        var form = new UIWindowBase();
        BuildForm(form).SetParent(Object, keepPlace: false);
        // What was written stays for the next time.
        form.OnClose.Add(() => CurrentUserReport = null);
        return form;
    }

    /// <summary>The e-mail address stays for the next report.</summary>
    private void ClearForm()
    {
        _summaryInput.Text = "";
        _descriptionInput.Text = "";
    }

    private void SetSubmitting(bool isSubmitting)
    {
        _isSubmitting = isSubmitting;
        _form!.SetBusy(isSubmitting, _submitButton);
    }

    private void ShowError()
    {
        _errorPopup.Text = LocalizationManager.GetLocalizedValue("UIReportingPopup_failed");
        _errorPopup.FitToText();
        _errorPopup.Object.Active = true;
        // Stops the timer of an earlier error, which would hide this one too soon: for a second
        // error 8 seconds after the first, it would end after 2.
        StopAllRoutines();
        StartRoutine(ExtensionMethods.InvokeMethod(ErrorTime, ClearError));
    }

    private void ClearError() => _errorPopup.Object.Active = false;

    /// <summary>Shows the screenshot that goes with the report, if it has one.</summary>
    private void SetThumbnail(ProblemReport report)
    {
        // The old picture goes first. A report without a screenshot, or with one that can't be
        // decoded, then leaves the viewer empty.
        _thumbnail?.Destroy();
        _thumbnail = null;
        _thumbnailViewer.Sprite = Widgets.Nothing;
        if (report.Thumbnail is not { } file || Picture.Decode(file) is not { } picture)
            return;
        _thumbnail = new Texture("Thumbnail", picture);
        _thumbnailViewer.Sprite = new Sprite(_thumbnail.Name, _thumbnail);
    }

    /// <summary>
    /// Returns the text key of the first failed check, in the order summary, description, address,
    /// or null if all pass. Lengths count every character, spaces too: a summary of 9 fails, one of
    /// 10 passes.
    /// </summary>
    private string? FindError()
    {
        if (_summaryInput.Text.Length < MinSummaryLength)
            return "report_summaryTooShort";
        if (_descriptionInput.Text.Length < MinDescriptionLength)
            return "report_descriptionTooShort";
        // The parser also accepts a display name in front of an address. Comparing the parsed
        // address with the input lets only a bare address pass; an empty input fails, so the field
        // is required.
        var isAddress = MailAddress.TryCreate(_emailInput.Text, out var parsed) && parsed.Address == _emailInput.Text;
        return isAddress ? null : "report_invalidMail";
    }
}
