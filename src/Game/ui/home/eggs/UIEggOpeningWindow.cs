using System.Collections;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Presents a hatching: the egg shakes until the back end has said what is in it, and bursts. The window closes by itself.
/// </summary>
public sealed partial class UIEggOpeningWindow : UIComponent
{
    /// <summary>Seconds after which the hatching sound cracks the shell.</summary>
    private const float CrackTime = 1.45f;

    /// <summary>Seconds for which it shows. A late answer adds its delay, so that the monster is always seen as long.</summary>
    public float lifeTime = 6;

    private readonly ClipPlayer _motion = new(Shake, Tremble, Hatch, Leave);

    private MonsterViewRenderController _monsterViewRenderController;
    private RawImage _monsterViewImage;
    private RichText _rewardText;
    private Image _eggImage;
    private UIObject _hatchling;
    private bool _isMonsterReady;

    public GameEvent OnStarted { get; } = new();

    /// <summary>A monster has hatched and was seen. An egg that stays shut does not raise it.</summary>
    public GameEvent OnFinished { get; } = new();

    public Sprite? EggSprite { set => _eggImage.Sprite = value; }

    public void Show()
    {
        OnStarted.Raise();
        StopAllRoutines();
        _isMonsterReady = false;
        _rewardText.Text = "";
        _monsterViewImage.Enabled = false;
        _eggImage.Object.Active = true;
        _hatchling.Active = false;
        Object.Active = true;
        AudioManager.Instance.PlayOneShot("EvolutionOrHatch", Object, fadeOutMusic: true);
        StartRoutine(Present());
    }

    /// <summary>Closes at once, for an egg that does not hatch.</summary>
    public void Hide()
    {
        Object.Active = false;
        _monsterViewRenderController.Hide();
    }

    public void SetData(string monsterRaceID)
    {
        AnalyticsEvents.EggOpened.Raise();
        var raceName = GameDataManager.Instance.MonsterDefs[monsterRaceID].name;
        _rewardText.Text = DataUtils.SafeFormatDescription(LocalizationManager.GetLocalizedValue("EggOpenText"), raceName);
        // The newest comes last. Older ones of its race may wear other colours.
        SetupMonsterView(GameManager.Instance.UserData.MonsterPool.Last(monster => monster.monsterRaceID == monsterRaceID)).Forget();
    }

    public async Task SetupMonsterView(MonsterData monsterData)
    {
        _monsterViewImage.Enabled = false;
        _monsterViewRenderController.Show();
        try
        {
            await _monsterViewRenderController.SetMonster(monsterData.SelectedSkinData, GameDataUtils.SpriteOrientation.FRONT);
            _monsterViewImage.Enabled = _monsterViewRenderController.MonsterView != null;
        }
        finally
        {
            // The egg waits for this, so it is set even if the picture could not be loaded.
            _isMonsterReady = true;
        }
    }

    public void OnMonsterAppeared() => _monsterViewRenderController.PlayMonsterViewSound("Spawn");

    // The preview is an object of the 3D world, so it cannot stand below a canvas.
    protected override void OnWake()
    {
        Scenes.Add(MonsterViewRenderController.Build(out _monsterViewRenderController, PreviewSize));
        _monsterViewRenderController.Hide();
        _monsterViewImage.Texture = _monsterViewRenderController.Texture;
    }

    protected override void OnDestroy() => _monsterViewRenderController.Object.Destroy();

    private IEnumerator Present()
    {
        _motion.Play(Shake.Name);
        yield return Wait.ForSeconds(CrackTime);
        if (!_isMonsterReady)
        {
            _motion.Play(Tremble.Name);
            yield return Wait.Until(() => _isMonsterReady);
        }
        _eggImage.Object.Active = false;
        _hatchling.Active = true;
        _motion.Play(Hatch.Name);
        yield return Wait.ForSeconds(lifeTime - CrackTime - Leave.Length);
        _motion.Play(Leave.Name);
        yield return Wait.ForSeconds(Leave.Length);

        Log.Info("EggOpeningWindow animation finished");
        OnFinished.Raise();
        Hide();
        GameEvents.TryShowingRateUsPopup.Raise();
    }
}
