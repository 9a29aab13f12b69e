using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Lets the player choose a name that nobody else has.</summary>
public sealed partial class UIPlayerNameScreen : UIWindowBase
{
    /// <summary>Seconds without typing after which the name is checked (debouncing).</summary>
    private const double TypingPause = 0.6;

    /// <summary>The same for a name that is still too short, so that a slow typist does not see an error at every letter.</summary>
    private const double ShortNamePause = 2;

    public Action? PlayerNameSetUp;

    private InputField _inputField;
    private RichText _errorMessage;
    private UIObject _loadingEffect;
    private UIObject _correctIcon;
    private UIObject _errorIcon;
    private Button _nextButton;

    /// <summary>The typed name without blanks around it, once it is known to be free.</summary>
    private string? _selectedName;

    /// <summary>The name whose verdict shows or is being fetched.</summary>
    private string? _checkedName;

    private double? _checkTime;

    /// <summary>Counts the edits, so that the answer for an older text is ignored.</summary>
    private int _edit;

    public void OnNameEntered(string newName)
    {
        var name = newName.Trim();
        if (newName == "" || name == _checkedName)
            return;
        ClearVerdict();
        _checkedName = name;
        switch (PlayerNames.Check(name))
        {
            case PlayerNames.Fault.TooShort:
                ShowError("UIPlayerNameScreen_tooShort");
                break;
            case PlayerNames.Fault.TooLong:
                ShowError("UIPlayerNameScreen_tooLong");
                break;
            case PlayerNames.Fault.Undrawable:
                ShowError("UIPlayerNameScreen_undrawable");
                break;
            default:
                LookUp(name);
                break;
        }
    }

    public void OnPlayerNameValid(string newName)
    {
        _selectedName = newName;
        _correctIcon.Active = true;
        _nextButton.Interactable = true;
    }

    public void OnPlayerNameInvalid(string newName) => ShowError("UIPlayerNameScreen_taken");

    public void OnOkbuttonClicked() => RequestNameChange().Forget();

    public async Task RequestNameChange()
    {
        if (_selectedName is not { } name)
            return;
        var visit = Visit;
        _nextButton.Face.IsBusy = true;
        var refusal = DisplayNameErrorCodes.Ok;
        var isChanged = await ProfileChange.Send(async client =>
        {
            var response = await client.ChangeDisplayNameAsync(name);
            refusal = response?.ErrorCode ?? refusal;
            return response;
        });
        if (Scenes.Find<UIClientOffline>() is not { } home)
            return;
        if (isChanged)
        {
            GameManager.Instance.UserData.DisplayName = name;
            home.m_playerNameText.Text = RichText.Literal(name);
            PlayerNameSetUp?.Invoke();
        }
        else
        {
            Log.Error("Error setting player name in the tutorial");
        }
        if (visit == Visit)
            ShowOutcome(name, isChanged, refusal);
    }

    protected override void OnWake()
    {
        _inputField.EndEdit.Add(OnEndEdit);
        _inputField.ValueChanged.Add(OnTyped);
        _inputField.Submitted.Add(OnSubmitted);
        _nextButton.ClickRefused.Add(AskForName);
    }

    protected override void OnOpened()
    {
        _inputField.Text = "";
        _nextButton.Face.IsBusy = false;
        ClearVerdict();
        _inputField.Focus();
    }

    protected override void OnStep()
    {
        if (IsOpen && Clock.RealTime >= _checkTime)
            OnNameEntered(_inputField.Text);
    }

    /// <summary>A name that was refused for itself needs another one. Whatever else went wrong may work at the next try.</summary>
    private void ShowOutcome(string name, bool isChanged, DisplayNameErrorCodes refusal)
    {
        _nextButton.Face.IsBusy = false;
        if (isChanged)
        {
            Close();
            return;
        }
        // Another name has been typed meanwhile.
        if (name != _selectedName)
            return;
        if (refusal == DisplayNameErrorCodes.Ok)
        {
            _errorMessage.Text = LocalizationManager.GetLocalizedValue("ProfileChange_failed");
            return;
        }
        ClearVerdict();
        _checkedName = name;
        ShowError(refusal == DisplayNameErrorCodes.ProfaneDisplayName ? "UIPlayerNameScreen_rude" : "UIPlayerNameScreen_taken");
        _inputField.Focus();
    }

    private void OnEndEdit(string text)
    {
        if (!IsBeingLeft)
            OnNameEntered(text);
    }

    private void OnTyped(string text)
    {
        ClearVerdict();
        if (text != "")
            _checkTime = Clock.RealTime + (PlayerNames.Check(text) == PlayerNames.Fault.TooShort ? ShortNamePause : TypingPause);
    }

    /// <summary>Enter confirms a name that is known to be free. With any other, the field keeps the focus.</summary>
    private void OnSubmitted(string text)
    {
        if (_nextButton.Interactable)
        {
            OnOkbuttonClicked();
            return;
        }
        _inputField.Focus();
        _inputField.Select(text.Length, text.Length);
    }

    /// <summary>Answers a click on the button before there is a name.</summary>
    private void AskForName()
    {
        _inputField.Focus();
        if (PlayerNames.Check(_inputField.Text) == PlayerNames.Fault.TooShort)
            ShowError("UIPlayerNameScreen_tooShort");
    }

    private void LookUp(string name)
    {
        var edit = _edit;
        _loadingEffect.Active = true;
        OnlineServiceHelper.Instance.ClientGetUserAccountInfo(name, (success, account) =>
        {
            if (edit != _edit)
                return;
            _loadingEffect.Active = false;
            if (!success)
            {
                _checkedName = null;
                ShowError("UIPlayerNameScreen_notChecked");
            }
            else if (account == null)
                OnPlayerNameValid(name);
            else
                OnPlayerNameInvalid(name);
        });
    }

    private void ClearVerdict()
    {
        _edit++;
        _checkTime = null;
        _selectedName = null;
        _checkedName = null;
        _errorMessage.Text = "";
        _loadingEffect.Active = false;
        _correctIcon.Active = false;
        _errorIcon.Active = false;
        _nextButton.Interactable = false;
    }

    private void ShowError(string key)
    {
        _errorIcon.Active = true;
        _errorMessage.Text = LocalizationManager.GetLocalizedValue(key);
    }
}
