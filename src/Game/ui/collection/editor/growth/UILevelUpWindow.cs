/*
 * Plays a level-up while the back end decides whether it is granted. Initialize resets the window,
 * starts the Reveal routine and sends the request, and the two then run side by side. They meet in
 * _isGranted, which OnAnswer sets and Reveal polls once the candy bar has had time to drain. After
 * that Reveal shows the new level, the two value rows and an unlocked skill or style, one after
 * another, and ends by setting readyToClose, which lets a tap close the window. On a refusal
 * OnAnswer closes the window instead, and OnClosed stops the waiting routine.
 */
using System.Collections;
using MonsterFive.Engine;
using static MonsterFive.LocalizationManager;

namespace MonsterFive;

/// <summary>Asks the back end for a level-up, and reveals what it brings. A refusal closes it before anything is revealed.</summary>
public sealed partial class UILevelUpWindow : UIWindowBase, IPointerClickHandler
{
    /// <summary>
    /// Reveal opens by waiting for both drain times, 1 + 1 = 2 seconds, so a fast answer does not
    /// change the level while the bar is still emptying.
    /// </summary>
    private const float DrainDelay = 1;
    private const float DrainTime = 1;

    /// <summary>Seconds until the leaping monster has left the place of the first row.</summary>
    private const float MakeRoomTime = 0.2f;
    private const float ValueRowTime = 0.75f;
    /// <summary>
    /// Nothing waits for this count: the next row may already appear while the number is still
    /// climbing.
    /// </summary>
    private const float CountTime = 0.35f;
    private const float UnlockRowTime = 0.5f;

    private UIAnimatedProgressBar _progressBar;
    private RichText _monsterNameText;
    private RichText _mosnterLevelText;
    private GainRowFace _healthInfo;
    private GainRowFace _attrPointsInfo;
    private GainRowFace _skillInfo;
    private GainRowFace _styleInfo;
    private UIObject _burst;
    private UIObject _content;
    private UIObject _continueHint;
    /// <summary>
    /// Reset before the request goes out, because Reveal would take a grant left from the last
    /// level-up for the new one.
    /// </summary>
    private bool _isGranted;

    /// <summary>The reveal is over: a tap or the back key closes the window.</summary>
    public bool readyToClose
    {
        get;
        private set
        {
            // The hint and the permission to close follow the flag, so set this property and not
            // MayClose alone.
            field = value;
            _continueHint.Active = value;
            MayClose = value;
        }
    }

    private static GameDataManager Data => GameDataManager.Instance;

    /// <param name="monsterData">Still at its old level.</param>
    public void Initialize(MonsterData monsterData, int hpBonus, int attrBonus, Action<bool>? levelUpCallback)
    {
        var race = Data.MonsterDefs[monsterData.monsterRaceID];
        readyToClose = false;
        _isGranted = false;
        _burst.Active = false;
        _monsterNameText.Text = RichText.Literal(race.name);
        ShowLevel(monsterData.level, Color.White);
        foreach (var row in new[] { _healthInfo, _attrPointsInfo, _skillInfo, _styleInfo })
            row.Hide();
        DrainCandy(monsterData);
        _content.CustomPlayAnimation(WindUp, ClipEnd.Stop);
        AudioManager.Instance.PlayOneShot("LevelUp", Object, fadeOutMusic: true);
        // A reveal left from an earlier level-up has to end first, or two of them would write to
        // the same rows.
        StopAllRoutines();
        // The old level is handed over as a number, so the reveal still counts from it if the
        // monster's data changes when the answer comes.
        StartRoutine(Reveal(race, monsterData.level, hpBonus, attrBonus));
        // The editor below shows the new level as soon as it is known.
        MainMenuManager.Instance.LevelUpMonster(
            monsterData.monsterUID, success => RunCovered(Motions.PopupOpen.Length, () => OnAnswer(success, levelUpCallback)));
    }

    public void OnPointerClick(PointerEvent eventData)
    {
        if (readyToClose && IsOpen)
            Close();
    }

    protected override void OnClosed()
    {
        StopAllRoutines();
        // Sets the bar up again at the value it has reached, cut to a whole number: closed at
        // 20.7, it stays at 20.
        _progressBar.Initialize((int)_progressBar.curValue, (int)_progressBar.maxValue);
    }

    private void OnAnswer(bool isGranted, Action<bool>? callback)
    {
        _isGranted = isGranted;
        // On a refusal the window closes before the callback runs.
        if (!isGranted)
            Close();
        callback?.Invoke(isGranted);
    }

    private static IEnumerator RevealValue(GainRowFace row, int old, int bonus)
    {
        row.Reveal($"{old}", increment: $"+{bonus}");
        yield return Wait.ForSeconds(ValueRowTime);
        // The ceiling keeps the count in whole points: with old 120 and bonus 15, a share of 0.5
        // gives 127.5 and shows 128, and a share of 1 gives 135.
        row.Object.Tween(CountTime, share => row.Value.Text = $"{MathF.Ceiling(old + bonus * share)}", key: "HPtext");
    }

    /// <summary>The first skill that comes free with this level, or else the first that can be bought from it on.</summary>
    private static MonsterSkillDef? GetUnlockedSkill(MonsterDef race, int level) =>
        Data.MonsterSkillDefs.Where(row => row.MonsterRaceID == race.monsterRaceID && row.MinLevel == level).MinBy(row => row.Price > 0);

    /// <summary>
    /// The level has to match exactly, so styles learnt earlier are not announced again. The result
    /// is null if nothing is learnt now or the style's id is unknown.
    /// </summary>
    private static BattleStyleDef? GetUnlockedStyle(MonsterDef race, int level) =>
        Data.StyleLearningDefs.Find(row => row.MonsterRaceID == race.monsterRaceID && row.MinLevel == level) is { } unlocked
            ? Data.BattleStyleDefs.Find(style => style.id == unlocked.StyleId)
            : null;

    private void DrainCandy(MonsterData monster)
    {
        // Without a price for this monster the bar is left as it is.
        if (Data.GetLevelUpPrice(monster) is not { } price)
            return;
        var candy = (int)price.Candy;
        // The bar starts full, with the price as both value and maximum, and then loses the whole
        // price: 50 of 50 runs down to 0.
        _progressBar.Initialize(candy, candy, enableTickSound: true);
        _progressBar.AddValue(-candy, DrainTime, DrainDelay);
    }

    private void ShowLevel(int level, Color color)
    {
        _mosnterLevelText.Text = $"{GetLocalizedValue("level")} {level}";
        _mosnterLevelText.Color = color;
    }

    private IEnumerator Reveal(MonsterDef race, int oldLevel, int hpBonus, int attrBonus)
    {
        yield return Wait.ForSeconds(DrainDelay + DrainTime);
        // A refusal does not end this loop; the routine is stopped from OnClosed.
        while (!_isGranted)
            yield return Wait.ForNextFrame();

        var newLevel = oldLevel + 1;
        ShowLevel(newLevel, Theme.GoodNews);
        _content.CustomPlayAnimation(Leap, ClipEnd.Stop);
        _burst.Active = true;
        AudioManager.Instance.PlayOneShot("LevelCompleted", Object);
        yield return Wait.ForSeconds(MakeRoomTime);
        // The base value is taken at the old level and the bonus counts up on top of it. Yielding
        // the nested routine holds the next row back until this one has started its count.
        yield return StartRoutine(RevealValue(_healthInfo, Data.GetMaxHealth(race, oldLevel), hpBonus));
        yield return StartRoutine(RevealValue(_attrPointsInfo, Data.GetTotalAttributePoints(race, oldLevel), attrBonus));
        // The row, and the pause after it, are left out if no skill starts at this level or its
        // definition is not found.
        if (GetUnlockedSkill(race, newLevel) is { } unlocked && Data.SkillDefs.TryGetValue(unlocked.SkillId, out var skill))
        {
            _skillInfo.CaptionKey = unlocked.Price > 0 ? "UILevelUpWindow_skillForSale" : "UILevelUpWindow_skill";
            _skillInfo.Icon.Sprite = Data.GetIconForSkill(skill.id);
            _skillInfo.Reveal(GetLocalizedValue(skill.localizedName));
            yield return Wait.ForSeconds(UnlockRowTime);
        }
        if (GetUnlockedStyle(race, newLevel) is { } style)
        {
            _styleInfo.Icon.Sprite = Data.GetSpriteForStyle(style.id);
            _styleInfo.Reveal(GetLocalizedValue(style.displayName));
            yield return Wait.ForSeconds(UnlockRowTime);
        }
        // Comes last, since a tap is ignored until this is set.
        readyToClose = true;
    }
}
