using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Base of the states that run in an arena.</summary>
public abstract class TutorialBattleState : TutorialStateBase
{
    /// <summary>None until the monsters stand.</summary>
    protected Battle? m_battle;

    /// <summary>The local player; none until the monsters stand.</summary>
    protected Player? mPlayer;

    protected TutorialBattleState() => targetSceneName = BattleSceneName;

    /// <summary>Finds battle and player, names both sides and hides their fame: at once if the monsters stand, else when they do.</summary>
    protected void PrepareBattle(Action then)
    {
        if (Scenes.Find<Battle>() is { AllMonstersReady: true })
            OnAllMonstersReady();
        else
            Listen(BattleEvents.ClientOnAllMonstersReady, OnAllMonstersReady);

        void OnAllMonstersReady()
        {
            m_battle = Scenes.Find<Battle>()!;
            mPlayer = m_battle.Players?.Find(player => player.TeamNumber == Player.LocalPlayerTeam);
            ForceName(mPlayer, "YouPlayerName");
            ForceName(m_battle.Players?.Find(player => player.TeamNumber != Player.LocalPlayerTeam), "TutorialOpponentName");
            foreach (var panel in Scenes.FindAll<UIBattlePlayerInfoPanel>())
                panel.famePanel.Active = false;
            then();
        }
    }

    private static void ForceName(Player? player, string key)
    {
        player?.PlayerName = LocalizationManager.GetLocalizedValue(key);
        player?.forcedPlayerName = true;
    }
}
