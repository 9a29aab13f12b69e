using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public sealed class RemoteCallTests
{
    /// <summary>A wrong name or kind would go unnoticed between our own client and server, but not with another one.</summary>
    [Theory]
    [InlineData(typeof(Battle), "D3EA00A9 ED06ED89 C23805F0 323F135E 59543174 E64B489B 7DD07A99")]
    [InlineData(typeof(Player), "59DE776B 19DAC4C6 F1691449 D53166F2 4116EC8B D01B6AAB EB766BC4 565CD47D 9CB17976 AECDA063 D4772853")]
    [InlineData(typeof(MonsterController), "202FCFE7 A31B4556 886A7D8E FDFDD190 A8DEBA0E 50181599 ADF2F1D9 650B9B0D E40B4E7B C13A571F " +
        "654884C7 CCCA7007 76C47DB5 0207C98B 5A2F985E 4343AFCC 0BEB2CD3")]
    public void AllCallsHaveTheirIdentifiers(Type type, string identifiers)
    {
        Activator.CreateInstance(type);
        Assert.DoesNotContain(identifiers.Split(' '), identifier => RemoteCall.Find(Convert.ToUInt32(identifier, 16)) == null);
    }
}
