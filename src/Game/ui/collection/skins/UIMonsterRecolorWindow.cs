using System.Collections;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Celebrates a roll of colours on the editor's preview while the back end draws them, and then offers another.</summary>
public sealed partial class UIMonsterRecolorWindow : UIWindowBase
{
    private const string MonsterAnimation = "Recolor";
    private const float AnimationDuration = 3.5f;
    private const float SoundFXDelay = 0.4f;
    private const float FadeOutMusicTime = 3;

    /// <summary>Seconds between two checks for a late answer.</summary>
    private const float PollInterval = 1;

    private MonsterViewRenderController _monsterViewRenderController;
    private RecolorStageFace _stage;
    private UIObject _buttons;
    private PriceFace _reRollAgainButton;

    private MonsterData _monsterData;
    private MonsterSkinData _skinConfig;
    private FamilySkinDef _familySkindef;
    private int _chromaOption;
    private Action<bool> _callback;

    /// <summary>Opens the window and rolls.</summary>
    /// <param name="callback">After each roll's animation, with whether the option has new colours.</param>
    public void Initialize(MonsterData monsterData, MonsterSkinData skinConfig, FamilySkinDef familySkinDef, int chromaOption,
        Action<bool> callback)
    {
        _monsterData = monsterData;
        _skinConfig = skinConfig;
        _familySkindef = familySkinDef;
        _chromaOption = chromaOption;
        _callback = callback;
        Open();
        ReRoll();
    }

    public void ReRoll() => StartRoutine(Roll());

    public void AgainOnClick()
    {
        if (_familySkindef.CheckReRollPrice())
            ReRoll();
    }

    public void CancelOnClick() => Close();

    protected override void OnVanished()
    {
        Assets.UnloadUnused();
        _stage.Stop();
    }

    /// <summary>Without an answer it waits until the lost connection restarts the game.</summary>
    private IEnumerator Roll()
    {
        SetRolling(true);
        _stage.Swirl(AnimationDuration);
        _monsterViewRenderController.AnimateMonster(MonsterAnimation);
        AudioManager.Instance.PlayOneShot("Recolor_start");
        AudioManager.Instance.FadeOutMusic(FadeOutMusicTime);
        var view = _monsterViewRenderController.MonsterView;
        bool? success = null;
        MainMenuManager.Instance.RecolorMonster(_chromaOption, _monsterData, _familySkindef, answer => success = answer);

        yield return Wait.ForSeconds(SoundFXDelay);
        AudioManager.Instance.PlayOneShot("Recolor_end", volume: 4);
        // A monster that had its back turned has only now been loaded from the front.
        if (_monsterViewRenderController.MonsterView != view)
            _monsterViewRenderController.AnimateMonster(MonsterAnimation);
        yield return Wait.ForSeconds(AnimationDuration - SoundFXDelay);
        while (success == null)
            yield return Wait.ForSeconds(PollInterval);
        Finish(success.Value);
    }

    private void Finish(bool success)
    {
        var formerLook = new MonsterSkinData(_skinConfig);
        (_monsterViewRenderController.MonsterView as MonsterView2D)?.ReleaseCachedMonsterSkinImage();
        _monsterViewRenderController.AnimateMonster("Idle");
        _callback(success);
        GameDataUtils.ReleaseCachedMonsterSkinHeadTexture(formerLook);
        if (success)
            _stage.Reveal(LocalizationManager.GetLocalizedValue("UIMonsterRecolorWindow_done"));
        else
            _stage.Fail(LocalizationManager.GetLocalizedValue("UIMonsterRecolorWindow_failed"));
        _reRollAgainButton.Show(CounterFace.Format(_familySkindef.ColorReRollPrice), "stones", _familySkindef.CanPayReRoll());
        SetRolling(false);
    }

    private void SetRolling(bool isRolling)
    {
        _buttons.Active = !isRolling;
        MayClose = !isRolling;
    }
}
