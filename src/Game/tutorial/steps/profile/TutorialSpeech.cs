namespace MonsterFive;

/// <summary>Base of the states in which the narrator only speaks, over the grey screen, until the player taps.</summary>
/// <param name="key">Of the language files.</param>
public abstract class TutorialSpeech(string key) : TutorialStateBase
{
    protected override void OnStateEnter()
    {
        ShowGreyScreen();
        SayAndWaitForTap(key, OnTapped, raise: 50);
    }

    private void OnTapped() => tutorialUtils.CharacterHide(Finish);

    private void Finish()
    {
        ClearButton(tutorialUtils.greyScreenNextButton);
        ReportDone();
        HideGreyScreen();
    }
}

public sealed class Tutorial8_IntroduceYourself() : TutorialSpeech("Tutorial8_IntroduceYourself");

public sealed class Tutorial17_HowDoYouLookLike() : TutorialSpeech("Tutorial17_HowDoYouLookLike");
