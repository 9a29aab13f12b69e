/*
 * Lays out the tutorial as a list in which a step's position is the progress value that selects
 * it, so inserting or moving an entry shifts the meaning of every later value, and FirstBattle
 * must stay the index of its step. TutorialManager looks up the entry for the current progress and
 * hands it to its state machine. The methods below build each step's graph of states and return
 * the entry state. Done carries a step forward through Chain, while the other flags add branches
 * and loops.
 */
using MonsterFive.Engine;
using static MonsterFive.TutorialFlags;

namespace MonsterFive;

/// <summary>The tutorial's script: the states of each step, and how they follow one another.</summary>
public static class TutorialSteps
{
    /// <summary>The one battle that the tutorial searches by itself, behind a screen of its own.</summary>
    public const int FirstBattle = 1;

    /// <summary>By the player's progress.</summary>
    public static IReadOnlyList<StepController> All { get; } =
    [
        new("0: choose a starter", ChooseStarter),
        new("1: the first skill", () => Fight(new Tutorial1_UseFirstSkill(), new Tutorial1_BeatEnemy())),
        new("2: the first chest", () => AtHome(battlesWon: 1, new Tutorial2_WaitingForChest(), new Tutorial_End())),
        new("3: level up", LevelUp),
        new("4: the second skill", () => HomeOrFight(battlesWon: 1, new Tutorial4_UseSecondSkill(), new Tutorial4_BeatEnemy())),
        new("5: a chest", () => OpenChest(battlesWon: 2)),
        new("6: the first egg", () => AtHome(battlesWon: 2, new Tutorial6_WaitingForEgg(), new Tutorial_End())),
        new("7: change and dodge", ChangeAndDodge),
        new("8: a name", () => AtHome(battlesWon: 3, new Tutorial8_IntroduceYourself(), new Tutorial8_ChooseName())),
        new("9: a chest", () => OpenChest(battlesWon: 3)),
        new("10: an egg", () => HatchEgg(battlesWon: 3)),
        new("11: a battle", () => HomeOrFight(battlesWon: 3, new Tutorial1_PostBattle())),
        new("12: a chest", () => OpenChest(battlesWon: 4)),
        new("13: an egg", () => HatchEgg(battlesWon: 4)),
        new("14: a battle", () => HomeOrFight(battlesWon: 4, new Tutorial1_PostBattle())),
        new("15: a chest", () => OpenChest(battlesWon: 5)),
        new("16: an egg", () => HatchEgg(battlesWon: 5)),
        new("17: a trainer", ChooseTrainer),
    ];

    /// <summary>
    /// Confirmation comes last in the chain and so gets no Done transition; it is left only by
    /// Cancel, back to the same election state, or by Accept, towards the battle.
    /// </summary>
    private static StepState ChooseStarter()
    {
        var election = new Tutorial0_StarterElection();
        var confirmation = new Tutorial0_StarterConfirmation();
        // Leaving it starts the next step, so the state behind it is never entered.
        var letsBattle = new Tutorial0_LetsBattle().On(Done, new StepState());
        confirmation.On(Cancel, election);
        confirmation.On(Accept, new Tutorial0_GoodChoice().On(Done, letsBattle));
        return Chain(new Tutorial0_Wellcome(), new Tutorial0_PrepareToChoose(), election, confirmation);
    }

    private static StepState LevelUp()
    {
        var select = new Tutorial3_SelectMonster();
        var levelUp = new Tutorial3_LevelUpMonster();
        var learned = new Tutorial3_YouLearnedANewSkill();
        // The entry is kept because select and levelUp, both in the middle of this chain, still
        // get their side branches below.
        var entry = AtHome(battlesWon: 1, new Tutorial3_GoToTeamBuilder(), select, levelUp, learned, new Tutorial_End());
        // A detour that ends in the same select object, so the player can leave and return any
        // number of times before Done leads on to levelUp.
        select.On(Cancel, Chain(new Tutorial3_ReturnToTeamBuilder(), select));
        levelUp.On(Cancel2, select);
        return entry;
    }

    /// <summary>
    /// The dodge state ends the chain and goes on with Done2, which entering a state does not
    /// clear, so a value set earlier would still count.
    /// </summary>
    private static StepState ChangeAndDodge() => HomeOrFight(
        battlesWon: 2,
        new Tutorial7_GoToTeamTab(),
        new Tutorial7_DragAndDropMonster(),
        new Tutorial7_UseDodgeSkill().On(Done2, new Tutorial7_BeatEnemy()));

    private static StepState ChooseTrainer() => AtHome(
        battlesWon: 5,
        new Tutorial17_HowDoYouLookLike(),
        new Tutorial17_ChooseSkin(),
        new Tutorial17_GoodLuck(),
        new Tutorial_End());

    private static StepState OpenChest(int battlesWon) => AtHome(battlesWon, new Tutorial_WaitingForChest(), new Tutorial_End());

    private static StepState HatchEgg(int battlesWon) => AtHome(battlesWon, new Tutorial_WaitingForEgg(), new Tutorial_End());

    /// <summary>In the menu the player presses the battle button; the arena then restarts the step.</summary>
    private static StepState HomeOrFight(int battlesWon, params StepState[] states) => new Tutorial_Start_Switch()
        .On(TutorialFlags.Battle, Fight(states))
        .On(Menu, new Tutorial_Start_Menu { allowBattleButton = true, academyBattlesWon = battlesWon });

    /// <summary>
    /// The start state is put in front, so the given states follow only once it reports Done.
    /// Unlike the menu branch of HomeOrFight, it leaves allowBattleButton unset.
    /// </summary>
    private static StepState AtHome(int battlesWon, params StepState[] states) =>
        Chain([new Tutorial_Start_Menu { academyBattlesWon = battlesWon }, .. states]);

    private static StepState Fight(params StepState[] states) => Chain([new Tutorial_Start_Battle(), .. states]);

    /// <summary>Lets each state lead to the next when it is done, and returns the first.</summary>
    private static StepState Chain(params StepState[] states)
    {
        // Starts at 1 because each pass links a state to its predecessor: three states get two
        // links, a single one none. The last state gets no Done transition here.
        for (var i = 1; i < states.Length; i++)
            states[i - 1].On(Done, states[i]);
        // Needs at least one state, since an empty array would throw here; AtHome and Fight ensure
        // it by prepending their start state.
        return states[0];
    }
}
