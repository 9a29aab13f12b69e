/*
 * Runs one evolution from the payment to the fade-out. StartEvolution opens the window, starts the
 * timeline and places the order through Purse.Buy; animation and answer then go their own ways. A
 * grant leads to Evolve, which rewrites the monster's data and sets _isGranted. The timeline calls
 * WaitForAnswer shortly before the flash and stops there if the grant is not in yet, until Evolve
 * sets it going again. A refusal leads to Fail, which closes the window and raises an alert.
 */
using MonsterFive.Engine;
using static MonsterFive.GameDataUtils;

namespace MonsterFive;

/// <summary>Asks the back end for an evolution, and changes the monster in a flash of light. It closes by itself.</summary>
public sealed partial class UIMonsterEvolutionWindow : UIComponent, IPointerClickHandler
{
    private const float FadeTime = 0.25f;

    private readonly Timeline _timeline = new(Evolution);
    private readonly UIWindowBase _window = new();

    private MonsterViewRenderController _monsterViewRenderController;
    private MonsterData _monsterData;
    private UIObject _burst;
    private RichText _evolutionText;
    private UIObject _screen;
    private bool _isGranted;

    private static GameDataManager Data => GameDataManager.Instance;

    public void StartEvolution(MonsterData monsterData, Action<bool>? callback)
    {
        _monsterData = monsterData;
        _isGranted = false;
        _burst.Active = false;
        Object.Active = true;
        _window.Open();
        // Taps do nothing from here until the timeline calls AllowClosing.
        _window.MayClose = false;
        _screen.Get<GroupFader>()!.Alpha = 0;
        _screen.FadeTo(1, FadeTime, Ease.OutQuad);
        // An earlier run may have been refused while paused, which leaves the speed at 0.
        _timeline.Speed = 1;
        _timeline.Play(Evolution.Name);
        AudioManager.Instance.Play("EvolutionOrHatch", Object, fadeOutMusic: true);
        Purse.Buy(Currencies.Gold, Data.GetDueEvolution(monsterData)?.gold ?? 0,
            // The editor below shows the new race as soon as it is known.
            order: answer => MainMenuManager.Instance.EvolveMonster(
                monsterData.monsterUID, success => _window.RunCovered(FadeTime, () => answer(success))),
            answered: success =>
            {
                // If the window is gone when the answer comes, the monster's data stays as it is
                // and the callback is not called.
                if (IsDestroyed)
                    return;
                if (success)
                    Evolve();
                else
                    Fail();
                // Runs after Evolve, so on success the callback already finds the new race in the
                // monster.
                callback?.Invoke(success);
            });
    }

    public void OnAnimationRequestsViewChange()
    {
        // Reads the skin data whose race Evolve has changed, which is why the timeline must not
        // get here before the grant.
        _monsterViewRenderController.SetMonster(_monsterData.SelectedSkinData, SpriteOrientation.FRONT).Forget();
        _burst.Active = true;
    }

    public void OnAnimationRequestsMonsterAnimation(string animationName) => _monsterViewRenderController.AnimateMonster(animationName);

    public void OnAnimationRequestsMonsterSound(string soundName) => _monsterViewRenderController.PlayMonsterViewSound(soundName);

    public void OnPointerClick(PointerEvent data) => FadeOut();

    /// <summary>While the answer is late, the animation pauses before its flash, so that it never reveals the old race.</summary>
    private void WaitForAnswer() => _timeline.Speed = _isGranted ? 1 : 0;

    private void AllowClosing() => _window.MayClose = true;

    private void FadeOut()
    {
        if (!_window.MayClose)
            return;
        // Taken back at once, so that another tap or the timeline's own call at 5.4 s does not
        // start a second fade.
        _window.MayClose = false;
        _screen.FadeTo(0, FadeTime, Ease.InQuad).Then(_window.CloseIfOpen);
    }

    private void Evolve()
    {
        // Looked up before the race changes below, since the lookup is given the same monster.
        var evolution = Data.GetDueEvolution(_monsterData)!;
        var oldRace = Data.MonsterDefs[evolution.monsterRaceID];
        var newRace = Data.MonsterDefs[evolution.evoMonsterRaceID];
        _evolutionText.Text = string.Format(LocalizationManager.GetLocalizedValue("evolution_text"), oldRace.name, newRace.name);
        _monsterData.monsterRaceID = newRace.monsterRaceID;
        // Only a monster that still bears its race's name is renamed; a nickname chosen by the
        // player stays.
        if (_monsterData.nickName == oldRace.name)
            _monsterData.nickName = newRace.name;
        _monsterData.raceOrder = newRace.raceOrder;
        _monsterData.SelectedSkinData.monsterRaceId = newRace.monsterRaceID;
        // If the grant comes before 1.2 s, WaitForAnswer finds this flag set and does not pause;
        // if it comes later, the speed below ends the pause.
        _isGranted = true;
        _timeline.Speed = 1;
    }

    private void Fail()
    {
        _window.Close();
        Log.Error("Error evolving monster");
        GameEvents.AlertAndRestart(NetErrorCode.ONLINESERVICE_LOGIC_ERROR);
    }
}
