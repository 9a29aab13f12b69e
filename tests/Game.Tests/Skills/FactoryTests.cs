/*
 * Checks how the style, condition and buff factories map names to classes: further names can be
 * added, while names already in use and abstract classes are refused.
 */
namespace MonsterFive.Game.Tests;

public sealed class FactoryTests : GameTest
{
    [Fact]
    public void AStyleCanBeGivenAFurtherNameThatIsFree()
    {
        StyleFactory.Register<LowHPStyle>("Desperate");
        Assert.IsType<LowHPStyle>(StyleFactory.Create("Desperate"));
        // The class name VictoriousStyle is already in use, so registering it for another class
        // throws.
        Assert.Throws<ArgumentException>(() => StyleFactory.Register<LowHPStyle>(nameof(VictoriousStyle)));
    }

    [Fact]
    public void AConditionKeepsItsFurtherNameAndItsCase()
    {
        AIConditionFactory.RegisterEffectType<Caster_HasBuff>("Buffed");
        // Initialising after the registration must not drop the added name.
        AIConditionFactory.Initialize();
        Assert.IsType<Caster_HasBuff>(AIConditionFactory.Create("Buffed"));
        Assert.Null(AIConditionFactory.Create("buffed"));
        Assert.Contains("Unsupported AICondition type: buffed", Logged[^1]);
    }

    [Fact]
    public void AnAbstractClassIsNeitherFoundNorTaken()
    {
        // Looking up an abstract class gives null, while registering one throws.
        Assert.Null(BuffDebuffFactory.Create(nameof(ToggleBuff)));
        var error = Assert.Throws<ArgumentException>(() => BuffDebuffFactory.RegisterEffectType<ToggleBuff>("Toggle"));
        Assert.Equal("Cannot create instance of interface or abstract class", error.Message);
    }
}
