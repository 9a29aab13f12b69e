using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The header row of an arena in the ranking.</summary>
public sealed partial class ArenaRowFace : UIComponent
{
    private RichText _name;
    private RichText _fameRange;

    public RichText Name => _name;

    public RichText FameRange => _fameRange;
}
