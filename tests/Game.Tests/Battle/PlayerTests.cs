/*
 * Checks what the local player may do with its team and skills, and how it follows what the server
 * sends. Requests go out through Local and are heard on ServedPlayers[0], while OnServer runs the
 * opposite direction. The outcome is read from Heard or from Team(), which joins the nicknames in
 * slot order, so "ABCDE" is the untouched team.
 */
namespace MonsterFive.Game.Tests;

public sealed class PlayerTests : BattleTest
{
    /// <summary>
    /// The rows also fix the order of the checks. Slot 2 holds C with no health and reports DEAD
    /// although input is off, and slot 1 reports the disabled input although the SPAWN state would
    /// prevent the change too. The later rows remove one obstacle at a time.
    /// </summary>
    [Theory]
    [InlineData(0, ChangeAvailability.NULL_MONSTER)]
    [InlineData(5, ChangeAvailability.NULL_MONSTER)]
    [InlineData(2, ChangeAvailability.DEAD)]
    [InlineData(1, ChangeAvailability.PLAYER_INPUT_DISABLED)]
    [InlineData(1, ChangeAvailability.MONSTER_NOT_IDLE, true)]
    [InlineData(1, ChangeAvailability.PREVENTED_BY_BUFF, true, StateTags.IDLE, true)]
    [InlineData(1, ChangeAvailability.AVAILABLE, true, StateTags.IDLE)]
    public void AMonsterChangesWhenNothingIsInTheWay(int slot, ChangeAvailability expected, bool input = false,
        StateTags state = StateTags.SPAWN, bool held = false)
    {
        EnterOnServer(state);
        Local.m_ForcedInputEnabled = input;
        if (held)
            Mine.BuffDebuffs.Add(new Hold());
        Assert.Equal(expected, Local.CanChangeMonster(slot));
    }

    [Fact]
    public void TheTeamFollowsTheServer()
    {
        Local.OnTeamChangedEvent += (from, to) => Heard.Add($"{from}>{to}");
        OnServer(() => ServedPlayers[0].TargetSwapDeadMonster(2));
        // C comes from slot 2 to the front and A, which stood there, goes to the back, so D and E
        // move up: ABCDE becomes CBDEA.
        Assert.Equal("CBDEA", Team());
        OnServer(() =>
        {
            ServedPlayers[0].TargetTeamMonstersSwapped(1, 7);
            ServedPlayers[0].TargetUpdateMonsterInTeam(4, CreateMonster("X"));
        });
        // Slot 7 is outside the team, so that swap leaves the order alone, yet its event is still
        // raised.
        Assert.Equal("CBDEX", Team());
        Assert.Equal("0>2 1>7", TakeHeard());
    }

    [Theory]
    [InlineData(1, 3, "ADCBE")]
    [InlineData(0, 1, "ABCDE")]
    [InlineData(1, 2, "ABCDE")]
    [InlineData(1, -1, "ABCDE")]
    public void OnlyLivingMonstersOfTheBenchTradePlaces(int from, int to, string team)
    {
        Local.SwapMonster(from, to);
        ServedPlayers[0].ChangeMonsterReceivedEvent += slot => Heard.Add($"change{slot}");
        Local.ChangeMonster(1);
        // The change request is sent after the swap and serves as a marker: once it is heard, a
        // swap that was sent has had its turn too. The empty OnServer call then gives the answer
        // time to come back.
        Exchange(() => Heard.Count == 1);
        OnServer(() => { });
        Assert.Equal(team, Team());
    }

    [Fact]
    public void SkillsThatCannotBeUsedAreNotAskedFor()
    {
        EnterOnServer(StateTags.IDLE);
        ServedPlayers[0].UseSkillReceivedEvent += (slot, _, timer) => Heard.Add($"{slot}:{timer}");
        Local.DoSkill(0, 0, false);
        Local.InputEnabled = true;
        Local.DoSkill(4, 0, false);
        Local.DoSkill(-1, 0, false);
        Local.DoSkill(1, 0, false);
        Local.DoSkill(3, 0, false);
        Mine.TimeScale = 0;
        Local.DoSkill(0, 0, false);
        Local.DoSkill(0, 0, -1f);
        // This is the one request that should get through. Being the last, it also proves that the
        // calls before it sent nothing.
        Local.DoSkill(2, 0, true);
        Exchange(() => Heard.Count > 0);
        Assert.Equal("2:0", TakeHeard());
    }

    [Fact]
    public void AForcedNameStands()
    {
        Local.OnNameSyncedEvent += () => Heard.Add(Local.PlayerName);
        Rename("Ann");
        Local.forcedPlayerName = true;
        Rename("Bob");
        Assert.Equal("Ann", TakeHeard());
        Assert.Equal("Ann", Local.PlayerName);
        Local.PlayerName = "Cat";
        Assert.Equal("Cat", Local.PlayerName);
        Assert.Empty(Heard);
    }

    [Fact]
    public void TheLocalTeamIsKnownUntilTheLocalPlayerGoes()
    {
        Theirs.OwnerPlayer!.Object.Destroy();
        Assert.Equal(0, Player.LocalPlayerTeam);
        Assert.True(Theirs.IsDestroyed);
        Local.Object.Destroy();
        Assert.Equal(-1, Player.LocalPlayerTeam);
    }

    private string Team() => string.Concat(Local.MonsterTeam!.Monsters.Select(monster => monster!.nickname));

    private void Rename(string name) => OnServer(() =>
    {
        ServedPlayers[0].m_PlayerName.Value = name;
        ServedPlayers[0].SendChanges();
    });

    private sealed class Hold : BuffControllerBase
    {
        public override bool CanChangeMonster(MonsterDataInBattle nextMonster) => false;
    }
}
