/*
 * Shows one starter at a time and lets two buttons step through the list in a circle. Each step
 * writes name and description at once, while the monster's picture is loaded without being
 * awaited. The start button stores the index in the menu's linker, where the confirmation and the
 * request to the back end read it.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The player browses the starters and picks one. Entered again, it shows the last one.</summary>
public sealed class Tutorial0_StarterElection : TutorialStateBase
{
    /// <summary>
    /// Not reset on entry, which is what brings the last starter back.
    /// </summary>
    private int _selectedStarter;
    private StarterInfo[] _startersInfo;

    private StarterPickFace Face => menuSceneLinker.tutorial1_PickYourMonsterScreen;

    public void OnNextMonsterButtonClick() => Browse(1);

    public void OnPreviousMonsterButtonClick() => Browse(-1);

    public async Task SetupMonsterView(string monsterRaceId)
    {
        var preview = Face.monsterViewRenderController;
        preview.Show();
        // Without a loaded monster there is no sound and no entrance, and the image is not
        // switched on.
        if (!await preview.SetMonster(StarterInfo.GetBaseSkin(monsterRaceId), GameDataUtils.SpriteOrientation.FRONT))
            return;
        preview.PlayMonsterViewSound("Spawn");
        Face.starterRawImage.Enabled = true;
        Face.PopUpMonster();
    }

    protected override void OnStateEnter()
    {
        menuSceneLinker.ShowOnly(Face.Object);
        _startersInfo = StarterInfo.GetAll();
        Face.starterRawImage.Enabled = false;
        ShowSelected();
        Listen(Face.previousStarterButton.Click, OnPreviousMonsterButtonClick);
        Listen(Face.nextStarterButton.Click, OnNextMonsterButtonClick);
        Listen(Face.startButton.Click, Choose);
        Listen(Face.settingsButton.Click, menuSceneLinker.SettingsPopup.Open);
        Face.startButton.Object.Active = true;
        Face.startButtonLoadingEffect.Active = false;
    }

    protected override void OnStateExit()
    {
        ClearButton(Face.startButton.Object);
        Face.Object.Active = false;
    }

    private void Browse(int step)
    {
        // The length is added because a remainder in C# keeps its sign: with 3 starters, back from
        // 0 gives (0 - 1 + 3) % 3 = 2, and forward from 2 gives 6 % 3 = 0.
        _selectedStarter = (_selectedStarter + step + _startersInfo.Length) % _startersInfo.Length;
        ShowSelected();
    }

    private void ShowSelected()
    {
        var starter = _startersInfo[_selectedStarter];
        var raceId = $"{starter.monsterRaceId}";
        Face.starterNameText.Text = RichText.Literal(GameDataManager.Instance.MonsterDefs[raceId].name);
        Face.starterDescriptionText.Text = starter.description;
        SetupMonsterView(raceId).Forget();
    }

    private void Choose()
    {
        // Stored before the report, since the next state may read it as soon as it is entered.
        menuSceneLinker.selectedStarter = _selectedStarter;
        ReportDone();
    }
}
