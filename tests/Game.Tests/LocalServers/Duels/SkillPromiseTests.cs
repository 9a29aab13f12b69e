namespace MonsterFive.Game.Tests;

/// <summary>
/// Each skill in a duel: what it takes and heals must stand in its text, as one step's amount or as the total. Either may be given in
/// percent of the health that a monster has, could have or lacks.
/// </summary>
public sealed class SkillPromiseTests : DuelTest
{
    private const int AttributeLevel = 3;
    private const int Health = 600;
    private const int MaxHealth = 1000;

    /// <summary>Long enough for all that a skill leaves behind.</summary>
    private const float Seconds = 20;

    private readonly List<(string Source, int Amount)> _amounts = [];

    [Theory]
    [MemberData(nameof(EverySkillTests.Rows), MemberType = typeof(EverySkillTests))]
    public void ASkillDoesWhatItsTextSays(string name)
    {
        LoadTexts("en");
        Start(adjust: monster =>
        {
            (monster.curHP, monster.maxHP) = (Health, MaxHealth);
            foreach (var attribute in Enum.GetValues<MonsterDef.Attribute>())
                monster.attributeLevels[attribute] = new(AttributeLevel);
        });
        var row = Row(name);
        var slot = row.isTurbo ? 3 : 2;
        Own.Equip(Claws, CinderSpit, slot == 2 ? row.id : MindNudge, slot == 3 ? row.id : KilnRoar);
        var said = GetAmounts(new SkillDescription(row, Own.Served.ModifiableAttributes).GetText());
        Watch(Own);
        Watch(Enemy);
        // Those that copy have nothing to copy here.
        if (!Own.Served.CanUseSkill(slot, 1) || row.controllerScript == nameof(DeceiveSkill))
            return;

        Own.Use(slot);
        Play(Seconds);

        // Liquorice names the price of a step, and the beam's text leaves its number to that of the charge.
        if (name is "Liquorice" or EnergyBlast.BeamName)
            return;
        foreach (var source in _amounts.Where(entry => entry.Amount > 0).GroupBy(entry => entry.Source, entry => entry.Amount))
        {
            Assert.True(
                said.Contains(source.First()) || said.Contains(source.Sum()),
                $"{name} says {string.Join(", ", said)}, does {string.Join(", ", source)}");
        }
    }

    private static List<float> GetAmounts(string text)
    {
        var shares =
            from before in text.Split('%')[..^1]
            from percentage in ContentPromiseTests.GetNumbers(before).TakeLast(1)
            from health in new[] { Health, MaxHealth, MaxHealth - Health }
            select MathF.Round(health * percentage / 100);
        return [.. ContentPromiseTests.GetNumbers(text), .. shares];
    }

    private void Watch(DuelSide side) => side.Served.EventDamageReceived += data =>
        _amounts.Add(($"{side == Own} {data.skillOrBuffId} {data.amount > 0}", Math.Abs(data.amount)));
}
