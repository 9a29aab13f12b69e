using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The toolbox of the tutorial's states: narrator, grey screen, hands, hints, and the ways to other scenes and steps.</summary>
public sealed partial class TutorialUtils : UIComponent
{
    /// <summary>Canvas units between the fingertip and a wide button's right edge.</summary>
    private const float HandInset = 24;

    public Clip clickMeAnimation = TutorialMotions.ClickMe;

    /// <summary>Replaces the usual search screen before the first battle.</summary>
    public UIObject TutorialMatchmakingScreen;
    public UIObject TutorialMatchmakingScreenLoadingEffect;
    public Button TutorialBattleButton;
    public UIObject greyScreen;
    public CharacterManager characterManager;
    public UIObject HandPointer;
    public UIObject HandDrag;

    /// <summary>For each element raised above the grey screen, the action that puts it back.</summary>
    private readonly Dictionary<UIObject, Action> _undoRaise = [];

    private UIObject? _highLightedElement;
    private UIObject? _invitingElement;

    public static bool IsInArena => Scenes.Find<BattleView>() != null;

    public static UIMatchmakingScreen MatchmakingScreen => UIPermanentCanvas.Instance.MatchmakingScreen;

    /// <summary>The way on from a speech over the grey screen.</summary>
    public UIObject greyScreenNextButton => characterManager.NextButton;

    /// <summary>None in an arena.</summary>
    public TutorialMenuSceneLinker? MenuSceneLinker => field.IsNullOrDestroyed() ? field = Scenes.Find<TutorialMenuSceneLinker>() : field;

    public static void GoToMenuScene() => Scenes.Load(MenuScene.Name);

    /// <inheritdoc cref="CharacterManager.DisplayMessage"/>
    public void CharacterDisplaysText(string localizationCode, float textHeight, Action? callback, bool autoExecuteCallback)
    {
        characterManager.CleanButtonsArea();
        characterManager.DisplayMessage(localizationCode, textHeight, callback, autoExecuteCallback);
    }

    public void CharacterDisplaysTextWithOptions(string localizationCode, float textHeight, Action? callback) =>
        characterManager.DisplayMessageWithOptions(localizationCode, textHeight, callback);

    public void CharacterHide(Action? callback = null) => characterManager.Hide(callback);

    /// <summary>Shows the grey screen with one element above it, or with none.</summary>
    public void HighLightElement(UIObject? go)
    {
        if (go != null && go == _highLightedElement)
        {
            Log.Error("[TUTORIAL] - trying to highlight an already highlighted element " + go.Name);
            return;
        }
        if (greyScreen.Get<UIOnClickBypassSelective>() is not { } blocker)
        {
            Log.Error("[HighLightElement] - greyScreen doesn't have an UIOnClickBypassSelective component");
            return;
        }
        greyScreen.Active = true;
        blocker.allowedElement = go;
        if (go != null && !_undoRaise.ContainsKey(go))
            _undoRaise[go] = RaiseAboveGreyScreen(go);
        _highLightedElement = go;
    }

    /// <summary>Takes the grey screen away, but only for the element that it was shown with.</summary>
    public void DisableHighLight(UIObject? go)
    {
        if (go != _highLightedElement)
            return;
        _highLightedElement = null;
        // Still above the shade while that fades out, but below the popup that opens in its place.
        if (go != null && _undoRaise.ContainsKey(go))
            go.Get<Canvas>()!.Order = CanvasOrder.Popups;
        greyScreen.Active = false;
    }

    public void ShowPointerOver(SceneObject go) => ShowOver(HandPointer, go);

    public void HidePointer() => HandPointer.Active = false;

    /// <summary>Lets an element pulse, with the hand on it whenever nothing covers it. The rest of the screen stays usable.</summary>
    public void InviteTap(UIObject element)
    {
        _invitingElement = element;
        PlayAnimationOnElement(element);
    }

    public void EndInvitation()
    {
        if (_invitingElement == null)
            return;
        StopAnimationOnElement(_invitingElement);
        HidePointer();
        _invitingElement = null;
    }

    public void ShowDragOver(SceneObject go) => ShowOver(HandDrag, go);

    public void HideHandDrag() => HandDrag.Active = false;

    /// <param name="animation">None: the pulse that invites a tap.</param>
    public void PlayAnimationOnElement(SceneObject go, Clip? animation = null) => go.CustomPlayAnimation(animation ?? clickMeAnimation);

    /// <inheritdoc cref="PlayAnimationOnElement"/>
    public void StopAnimationOnElement(SceneObject go, Clip? animation = null) => go.StopLoopAnimation(animation ?? clickMeAnimation);

    /// <param name="hint">A key of the language files.</param>
    public void ShowTutorialHint(string hint, Place? place = null)
    {
        var tip = MenuSceneLinker!.TutorialTip;
        tip.Put(place ?? TutorialMenuSceneLinker.ChestTipPlace);
        tip.Active = true;
        tip.GetInChildren<RichText>()!.Text = LocalizationManager.GetLocalizedValue(hint);
    }

    public void HideTutorialHint()
    {
        var tip = MenuSceneLinker!.TutorialTip;
        tip.GetInChildren<RichText>(includeInactive: true)!.Text = "";
        tip.Active = false;
    }

    public void WaitFor(float seconds, Action callback) => Object.WaitFor(seconds, callback);

    /// <summary>Closes the open popups, the topmost first. Call it only while no rewards are shown: those end by themselves.</summary>
    public void DisableAllPopups()
    {
        foreach (var popup in MenuSceneLinker!.Popups.Children.Reverse())
            popup.Get<UIWindowBase>()?.CloseIfOpen();
    }

    /// <summary>Searches the tutorial's opponent behind the tutorial's own screen.</summary>
    public void GoToBattle()
    {
        if (MenuSceneLinker is not { } linker)
        {
            Log.Error("[TutorialUtils] - Couldn't find a TutorialMenuSceneLinker object in the scene");
            return;
        }
        linker.ShowOnly(null);
        ShowSearch();

        var game = GameManager.Instance;
        Listen(MatchMakerManager.Instance.OnMatchmakeStateChangeEvent, OnMatchmakeStateChange);
        MatchmakingScreen.customDisabled = true;
        MatchMakerManager.Instance.StartMatchmaking(game.ClientSessionToken, GameMode.OneVSOne, partyPass: "", partyMembersCount: 0,
            game.UserData.ignoreBots);
        MatchmakingScreen.customDisabled = false;
    }

    /// <summary>Shows the tutorial's search screen as it looks while the search runs.</summary>
    public void ShowSearch()
    {
        TutorialMatchmakingScreen.Active = true;
        TutorialBattleButton.Object.Active = false;
        TutorialMatchmakingScreenLoadingEffect.Active = true;
    }

    /// <summary>Moves the client's own copy of the progress on, and starts that step.</summary>
    public void AdvanceToNextTutorial()
    {
        var user = GameManager.Instance.UserData;
        var isLastStep = user.tutorialProgress == TutorialSteps.All.Count - 1;
        user.tutorialProgress = isLastStep || user.IsTutorialFinished ? UserData.TutorialFinished : user.tutorialProgress + 1;
        Object.Get<TutorialManager>()!.Initialize();
    }

    protected override void OnStep()
    {
        if (_invitingElement == null)
            return;
        if (HitTest.Top(_invitingElement.GetScreenPosition())?.IsWithin(_invitingElement) == true)
            ShowInvitingHand(_invitingElement);
        else
            HidePointer();
    }

    /// <summary>At the right end of a wide button: in its middle the glove would cover the figures above.</summary>
    private void ShowInvitingHand(UIObject element)
    {
        ShowPointerOver(element);
        if (element.Width > 2 * element.Height)
            HandPointer.AnchoredPosition += Vector2.UnitX * (element.Width / 2 - HandInset);
    }

    /// <returns>The action that undoes it.</returns>
    private static Action RaiseAboveGreyScreen(UIObject element)
    {
        if (element.Get<Canvas>() is not { } own)
            return element.Add(new Canvas { Order = CanvasOrder.TutorialHighlight }).Destroy;
        var formerOrder = own.Order;
        own.Order = CanvasOrder.TutorialHighlight;
        return () => own.Order = formerOrder;
    }

    private void PutElementsBack()
    {
        foreach (var undo in _undoRaise.Values)
            undo();
        _undoRaise.Clear();
    }

    private static void ShowOver(UIObject hand, SceneObject target)
    {
        if (target is not UIObject element)
        {
            Log.Error("[TUTORIAL] - can't show the pointer over an object without a rect transform: " + target.Name);
            return;
        }
        hand.SetScreenPosition(element.GetScreenPosition());
        hand.Active = true;
    }

    /// <summary>The tutorial's search screen has no way back, so a search that is refused leads to the alert and a restart.</summary>
    private void OnMatchmakeStateChange(bool success, ClientMatchmakeResponse? response)
    {
        var isRefused = !success || response?.Status == PlayerMatchmakingStatus.INAVLID_TICKET;
        if (isRefused && TutorialMatchmakingScreen.Active)
            GameEvents.AlertAndRestart(NetErrorCode.MATCHMAKER_ERROR);
    }
}
